/*
 * Shows an islet's picture, texts and price, and sells it through one of two buttons, chosen by
 * its currency. Create gives a window only while the current board holds the islet enclosed, and
 * OnClick tests that again before it acts. A crystal purchase is paid and the islet opened right
 * here; a money purchase only asks the store and leaves the window open. btn_click tells OnClose
 * of that request, so that it leaves out its own event.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Sells an islet: for crystals at once, or for money through the store, whose order <see cref="MapManager"/> delivers.</summary>
public sealed class UIPurchaseIslandLogic : UIPurchaseIsland
{
    private const int OpenedByPlayer = 1;

    private string areaId = "";
    /// <summary>
    /// 0 until the store has been asked, then 1.
    /// </summary>
    private int btn_click;

    /// <summary>
    /// Looked up anew at each use; an unknown id throws.
    /// </summary>
    private Area Islet => MapManager.Instance.GetAreaById(areaId) ?? throw new InvalidOperationException($"There is no area \"{areaId}\".");

    private static int Crystals => DataUser.Instance.dataUserSave.crystal;

    /// <returns>Null unless the islet waits to be bought.</returns>
    public static UIPurchaseIslandLogic? Create(string areaId)
    {
        if (BoardWhereItWaits(areaId) == null)
            return null;
        UIPurchaseIslandLogic window = CreateUI<UIPurchaseIslandLogic>(CoreUILayer.Popup);
        window.areaId = areaId;
        return window;
    }

    public override void OnClose()
    {
        // A second close must not send the event again.
        if (UIIsClose())
            return;
        base.OnClose();
        // After a tap on the price the store's answer sends it.
        if (btn_click == 0)
            EventDefine.OFFER_PROCESS_DATA_SEND.Send();
    }

    protected override void OnCreate()
    {
        Area islet = Islet;
        // The empty name stands for the showing itself; later reports name "close" or "buy".
        ReportProgress("");
        m_Title.Text = Texts.Get($"window.offer.title.{areaId}");
        m_Desc.Text = Texts.Get($"window.offer.desc.{areaId}");
        m_Picture.Sprite = MapManager.PictureOfIslet(areaId);
        // An islet priced in a currency other than crystals or cash shows neither button.
        m_DiamondBtn.Active = islet.currency == Define.Currency.CRYSTAL;
        m_DiamondBtn.Show(Define.Currency.CRYSTAL, islet.price, owned: Crystals);
        m_BuyBtn.Active = islet.currency == Define.Currency.CASH;
        if (m_BuyBtn.Active)
            m_BuyBtn.ShowProduct(islet.purchaseKey);
        EventDefine.OFFER_PROCESS_DATA_SET.Send(GamingData.OfferProcessData.Shown(OpenedByPlayer, islet.purchaseKey).WithWalletAndWorkers());
    }

    protected override void OnClick(string name)
    {
        // The islet may have been opened or the board left since the window appeared; then any
        // click just closes it.
        UIMap? board = BoardWhereItWaits(areaId);
        if (board == null)
            OnClose();
        else if (name == Buttons.DiamondBtn)
            BuyForCrystals(board);
        else if (name == Buttons.BuyBtn)
            BuyForMoney();
    }

    protected override void ActiveClose() => ReportProgress("close");

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_Speaker.Host.Require<Animator>().Play("effects_UIcharacter_out");
        base.CloseAnimator(m);
    }

    private static UIMap? BoardWhereItWaits(string areaId)
    {
        UIMap? board = UIMap.Current;
        return board != null && board.IsEnclosedIslet(areaId) ? board : null;
    }

    private void BuyForCrystals(UIMap board)
    {
        // Owning exactly the price is enough.
        if (Crystals < Islet.price)
        {
            // If only a tip was shown, the window stays open for another try.
            if (Shortage.OfCrystals())
                OnClose();
            return;
        }
        GamingData.WorkerRubyTiming.Send("main");
        DataUser.Instance.UpdateCrystal(-Islet.price, onlyData: false, Define.CurrencyChangeType.ISLAND, areaId);
        MapManager.OpenIslet(board, areaId);
        AudioManager.PlaySound("mist_lift");
        OnClose();
    }

    private void BuyForMoney()
    {
        IAPManager.Instance.BuyProductID(Islet.purchaseKey);
        ReportProgress("buy");
        btn_click = 1;
    }

    private void ReportProgress(string button)
    {
        // Islets without a store product are left out of the offer reports.
        if (Islet.purchaseKey.Length > 0)
            OfferReports.Progress(Islet.purchaseKey, "click_icon", button);
    }
}
