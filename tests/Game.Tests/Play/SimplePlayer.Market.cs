using Quillmere;

namespace Game.Tests.Play;

/// <content>What the shop gives away, and its big pack of energy.</content>
internal sealed partial class SimplePlayer
{
    private UIFrameLogic MainScreen => _game.Stage.Find<UIFrameLogic>("UIFrame");

    private bool FetchFreeChest() => MainScreen.ShopIsActive() && Room > 0 && MarketManager.Instance.HasFreeChest() && GoShopping("fetching the morning gift", "ShopBtn", () =>
    {
        _hand.Click("SpecialToggle");
        _hand.Click("Special/RewardBtn");
    });

    /// <summary>Takes what is free. He tries the day's first big pack in any case, and buys more when he runs short.</summary>
    private bool FetchEnergy()
    {
        if (!MainScreen.ShopIsActive() || !MainScreen.m_AddEnergyBtn.Active)
            return false;
        if (User.freebigEnergyPack)
            return GoShopping("fetching the free pack", "AddEnergyBtn", () => _hand.Click("UIShop/Energy/BuyBtn"));
        if (User.freeScratchEnergyPack || ShopManager.Instance.GetEnergySlots() is { IsOpen: true })
        {
            return GoShopping("scratching a ticket", "AddEnergyBtn", () =>
            {
                _hand.Click("UIShop/Energy/ClaimedBtn");
                _hand.Click("Item2/Gift");
                _game.Stage.Run(2);
                _hand.Click("UIEnergyActivity/CloseBtn");
            });
        }
        int packPrice = ShopManager.BigPackPrice(ShopManager.Instance.originalPrice, User.bigEnergyPackCount);
        return User.coin >= packPrice && (User.bigEnergyPackCount == 0 || User.curEnergy < EnergyToSpare)
            && GoShopping("buying a big pack", "AddEnergyBtn", () => _hand.Click("UIShop/Energy/CoinBuyBtn"));
    }

    /// <summary>The shop is left open, to be closed like any window.</summary>
    private bool GoShopping(string move, string entrance, Action act) => Watch(move, _ => false, () =>
    {
        _hand.Click(entrance);
        // A window may have come between.
        if (FrontWindow is UIShopLogic)
            act();
    });
}
