using CorvellGame;

namespace Quillmere;

/// <content>Takes the price of a row of the market, and of an early refill.</content>
public sealed partial class UIShopLogic
{
    protected override void OnClick(string name)
    {
        if (name == Buttons.RefreshBtn)
            OfferRefresh();
    }

    /// <param name="deliver">Runs in the frame of the payment.</param>
    private static void PayCoins(MarketObject row, Action deliver)
    {
        if (!CanPay(row, User.coin, Tip.NotEnoughCoins))
            return;
        AnnouncePurchase();
        string reportedPiece = row.TabType is "Supplies" or "Building" ? row.Obid : "";
        DataUser.Instance.UpdateCoin(-row.Cost, onlyData: false, Define.CurrencyChangeType.SHOP, row.Uid, reportedPiece);
        deliver();
    }

    /// <summary>Asks first, except for the goods of an event island.</summary>
    /// <param name="icon">The picture in the question.</param>
    /// <inheritdoc cref="PayCoins"/>
    private void PayCrystals(MarketObject row, string icon, Action deliver)
    {
        bool asks = row.TabType != "Island";
        if (!asks)
            Pay();
        else if (CanPay(row, User.crystal, Tip.NotEnoughGems))
            Windows.SpendDiamondBox2(WhileShown(Pay), row.Cost, row.Amount, icon).Open();

        void Pay()
        {
            if (!CanPay(row, User.crystal, Tip.NotEnoughGems))
                return;
            if (asks)
                GamingData.WorkerRubyTiming.Send("main");
            AnnouncePurchase();
            DataUser.Instance.UpdateCrystal(-row.Cost, onlyData: false, Define.CurrencyChangeType.SHOP, row.Uid);
            deliver();
        }
    }

    /// <summary>Tells the player if he cannot.</summary>
    private static bool CanPay(int price, int owned, Tip shortage)
    {
        if (owned >= price)
            return true;
        GameManager.Instance.ShowTip(shortage);
        return false;
    }

    /// <summary>For the goods of an event island the offers hear of it too.</summary>
    private static bool CanPay(MarketObject row, int owned, Tip shortage)
    {
        if (CanPay(row.Cost, owned, shortage))
            return true;
        if (row.TabType == "Island")
            ShowSupplyPack();
        return false;
    }

    private static void AnnouncePurchase()
    {
        AudioManager.PlaySound("Exchange");
        EventDefine.BUY_PURCHASEINMARKET.Send("");
    }

    /// <param name="delay">Seconds until the market refills; 0: it just has.</param>
    private void UpdateRefreshTime(int delay)
    {
        if (!IsShown)
            return;
        ShowRefreshTime();
        if (delay < 1)
            UpdateCapacity();
    }

    private void ShowRefreshTime()
    {
        int delay = Math.Max(0, ConstantsManager.Instance.CalShopDelay());
        m_Time.ShowStill(delay);
        m_RefreshBtn.Show(Define.Currency.CRYSTAL, ConstantsManager.Instance.CalShopRefreshDiamond(delay), owned: User.crystal);
    }

    private void UpdateCapacity()
    {
        if (CurrentTab is { Refills: true })
            UpdateCurrentTab();
    }

    /// <summary>The gem shop lies on a lower layer, where this window would hide it.</summary>
    private void GoToGemShop()
    {
        if (IsShown)
            OnClose();
        Shortage.OfCrystals(waitsForShopButton: false);
    }

    private void OfferRefresh()
    {
        int delay = ConstantsManager.Instance.CalShopDelay();
        if (delay <= 0)
            return;
        int price = ConstantsManager.Instance.CalShopRefreshDiamond(delay);
        long period = DataShop.Instance.GetRefreshTime();
        if (User.crystal < price)
            Windows.SpendNotDiamondBox(GoToGemShop).Open();
        else
            Windows.SpendDiamondBox(WhileShown(Refresh), price, "window.shop.refresh.ask").Open();

        void Refresh()
        {
            bool refillsByItself = DataShop.Instance.GetRefreshTime() != period || ConstantsManager.Instance.CalShopDelay() <= 0;
            if (refillsByItself || !CanPay(price, User.crystal, Tip.NotEnoughGems))
                return;
            GamingData.WorkerRubyTiming.Send("main");
            DataShop.Instance.ClearCapacity();
            DataUser.Instance.UpdateCrystal(-price, onlyData: false, Define.CurrencyChangeType.SPEEDUP, "shopLeft");
            AudioManager.PlaySound("Exchange");
            UpdateRefreshTime(0);
            EventDefine.SHOP_REDPOINT.Send();
        }
    }
}
