using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Shows one offer and sells it.</summary>
public sealed class UIPurchasePackageLogic : UIPurchasePackage
{
    /// <summary>The enter type of an offer that has just started.</summary>
    public const string ByItself = "auto";

    /// <summary>The enter type of an offer whose button was clicked.</summary>
    public const string ByButton = "click_icon";

    private const float LargestGoods = 1.45f;

    private OfferObject _offer = new();
    private IReadOnlyList<CurrencyObject> _goods = [];
    private string enterType = "";
    private bool _wasBuyClicked;

    public string uid => _offer.Uid;

    /// <returns>Null if the offer was deleted or bought while its window waited, and if an order pack that the kitchen does not need would open by itself.</returns>
    /// <param name="uid">The offer.</param>
    /// <param name="enterType"><see cref="ByItself"/> or <see cref="ByButton"/>.</param>
    public static UIPurchasePackageLogic? Create(string uid, string enterType)
    {
        if (DataOffer.Instance.GetOfferDataByUid(uid) is not { IsBought: false } || OfferManager.Instance.GetOfferObject(uid) is not { } offer)
            return null;
        if (enterType == ByItself && OrderPacks.IsNeedless(offer))
            return null;
        UIPurchasePackageLogic window = CreateUI<UIPurchasePackageLogic>(CoreUILayer.Normal);
        (window._offer, window._goods, window.enterType) = (offer, OrderPacks.GoodsOf(offer), enterType);
        DataOffer.Instance.NoteShown(uid);
        return window;
    }

    /// <summary>The window, if it is open on this offer.</summary>
    public static UIPurchasePackageLogic? Showing(string uid) =>
        UIManager.Instance.GetOpenedUI(ModuleEnum.UIPurchasePackageLogic) is UIPurchasePackageLogic window && window.uid == uid && !window.UIIsClose() ? window : null;

    /// <summary>An offer that has ended has no button to come back by, so the player is asked first.</summary>
    public override void OnClose()
    {
        if (!UIIsClose() && DataOffer.Instance.GetOfferDataByUid(uid) is { IsEnded: true, IsBought: false })
            Windows.PurchasePackagePopup("window.offer.notime.close", OfferPopupType.StayAndLeave).Open();
        else
            Leave();
    }

    /// <summary>Gives the offer up, and closes without asking.</summary>
    public void ForceClose()
    {
        if (UIIsClose())
            return;
        Leave();
        DataOffer.Instance.PassOffer(uid);
    }

    protected override void OnCreate()
    {
        OfferReports.Progress(_offer.PurchaseKey, enterType, "");
        m_Title.Key = _offer.Title;
        m_Desc.Key = _offer.Desc;
        if (_offer.Hero.Length > 0)
            m_Figure.Sprite = Sprites.Get(_offer.Hero);
        ShowTime();
        m_RewardItems.Show(_goods, (item, thing) => item.Show(thing));
        m_RewardList.Transform.SetScale(Math.Min(LargestGoods, m_Cloth.Size.X / (_goods.Count * m_RewardItems[0].RectTransform.Size.X)));
        m_Sale.Show(_offer.SaleDef);
        m_BuyBtn.ShowProduct(_offer.PurchaseKey);
        EventDefine.OFFER_PROCESS_DATA_SET.Send(GamingData.OfferProcessData.Shown(enterType == ByItself ? 2 : 1, _offer.PurchaseKey));
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.BuyBtn)
            return;
        _wasBuyClicked = true;
        OrderPacks.KeepForOrder(_offer, _goods);
        IAPManager.Instance.BuyProductID(_offer.PurchaseKey);
        OfferReports.Progress(_offer.PurchaseKey, enterType, "buy");
        OfferReports.Clicked(_offer, isPrice: true);
    }

    protected override void ActiveClose() => OfferReports.Progress(_offer.PurchaseKey, enterType, "close");

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_Character.Host.Require<Animator>().Play("effects_UIcharacter_out");
        base.CloseAnimator(m);
    }

    private void Leave()
    {
        if (!UIIsClose() && !_wasBuyClicked)
            EventDefine.OFFER_PROCESS_DATA_SEND.Send();
        base.OnClose();
    }

    private void ShowTime()
    {
        m_Timer.Active = _offer.Duration > 0;
        m_OnlyNow.Active = !m_Timer.Active;
        if (!m_Timer.Active)
            return;
        m_Timer.Format = static seconds => seconds > 0 ? Utils.GetTimeText(seconds) : "00:00:00";
        m_Timer.RunUntil(DataOffer.Instance.EndOf(_offer));
        if (m_Timer.SecondsLeft > 0)
            OfferReports.Exposed(_offer);
    }
}
