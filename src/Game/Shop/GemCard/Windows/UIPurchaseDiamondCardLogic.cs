/*
 * Fills two pages from the first two entries of an offer's ChildGroup and starts a store purchase
 * when a price is tapped. Create hands over the offer and the way the window was opened; OnCreate
 * uses them for the pages and for the report that the offer was shown. A tap on a price closes
 * nothing: SpecialOfferManager.AnnounceCard closes the window after delivery.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Sells the two cards of a special offer. It stays open until one is delivered.</summary>
public sealed class UIPurchaseDiamondCardLogic : UIPurchaseDiamondCard
{
    /// <summary>How the window came to open, as the reports name it.</summary>
    public const string ByItself = "auto";

    public const string ByPlayer = "click_icon";

    private SpecialOfferObject data = new();
    private string enterType = ByPlayer;
    private int btn_click;

    public static UIPurchaseDiamondCardLogic Create(SpecialOfferObject obj, string enterType = ByPlayer)
    {
        // OnCreate indexes ChildGroup and reads enterType, so both fields must be set before it
        // runs.
        UIPurchaseDiamondCardLogic window = CreateUI<UIPurchaseDiamondCardLogic>(CoreUILayer.Normal);
        (window.data, window.enterType) = (obj, enterType);
        return window;
    }

    public override void OnClose()
    {
        // A window that is already closed stops here, so closing it again sends no second report.
        if (UIIsClose())
            return;
        base.OnClose();
        // After a tap on a price the store's answer sends it.
        if (btn_click == 0)
            EventDefine.OFFER_PROCESS_DATA_SEND.Send();
    }

    protected override void OnCreate()
    {
        m_Title.Text = Texts.Get(data.Title);
        OnCreateContent(m_Card1, m_SmallButton, data.ChildGroup[0]);
        OnCreateContent(m_Card2, m_BigButton, data.ChildGroup[1]);
        m_Reminder.IsOn = DataSpecialOffer.Instance.GetItem(data.Uid) is { checkbox: true };
        // The report gets 2 if the window opened by itself, and 1 for any other enterType.
        EventDefine.OFFER_PROCESS_DATA_SET.Send(GamingData.OfferProcessData.Shown(enterType == ByItself ? 2 : 1, data.Uid).WithWalletAndWorkers());
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.BtnTipsIcon)
            UIMessageBoxLogic.Create(Texts.Get(data.Desc), MeessageType.None);
    }

    protected override void OnToggleChanged(string name, bool isOn)
    {
        // Saved before the event goes out, so that a listener reads the new value. While no card
        // is bought, a tick keeps the badge's dot off until ResetDay clears it.
        DataSpecialOffer.Instance.SetItemCheckboxStatus(data.Uid, isOn);
        EventDefine.UPDATE_SPECIAL_ICON_TIPS.Send(data.Uid);
    }

    private void OnCreateContent(GemCardPage page, PriceButton button, string cardUid)
    {
        OfferObject card = OfferManager.Instance.GetOfferObject(cardUid) ?? throw new InvalidOperationException($"The table \"Offers\" lacks \"{cardUid}\".");
        page.Show(card);
        button.ShowProduct(card.PurchaseKey);
        AddButtonClick(button, () => Buy(card));
    }

    private void Buy(OfferObject card)
    {
        IAPManager.Instance.BuyProductID(card.PurchaseKey);
        OfferReports.Progress(card.PurchaseKey, enterType, "buy");
        btn_click = 1;
    }
}
