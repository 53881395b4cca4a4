/*
 * Shows the market to a level 20 player: he buys from six stalls, looks into a chest, and earns
 * coins with an ad until the day's ads are used up. Steps share the ad bridge through _ads, which
 * Open installs before the shop.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The market at level 20, with full stalls and the ads.</summary>
public sealed class ShopFullDemo : IslandDemo
{
    /// <summary>
    /// Replaced in Open by the bridge that the game really uses; this first one never runs an ad.
    /// </summary>
    private ScriptedAds _ads = new();

    protected override void Open()
    {
        MarketCustomer.Become(Stage, level: 20, coins: 5000, crystals: 42);
        MarketCustomer.Know("A2", "A4", "A6");
        DataVideo.Instance.ResetData();
        _ads = ScriptedAds.Install();
        Windows.Shop(ShopTab.Materials).Open();
    }

    protected override void Steps()
    {
        Step("fills the boat", () =>
        {
            for (int card = 1; card <= 6; card++)
                Stage.Click($"Materials/Card{card}/CoinBuyBtn");
            Stage.Run(1);
        });
        Step("homes", () => Stage.Click("BuildingToggle"));
        Step("what a chest holds", () => Stage.Click("Buildings/Card1/Quest"));
        Step("wonders", () =>
        {
            Stage.Press(Engine.Key.Escape);
            Stage.Run(0.6f);
            Stage.Click("SpecialToggle");
        });
        Step("coins for a film", () =>
        {
            Stage.Click("CoinToggle");
            Stage.Run(0.6f);
            Stage.Click("Coins/Card4/AdBtn");
            _ads.Finish();
        });
        Step("no more films today", () =>
        {
            ADManager.Instance.UpdateDataVideo(AdPlaces.ShopFreeCoin);
            ADManager.Instance.UpdateDataVideo(AdPlaces.ShopFreeCoin);
            // The two views above went into the data alone, so the tab is redrawn by hand.
            Stage.All<UIShopLogic>()[0].UpdateCurrentTab();
            Stage.Run(0.6f);
            Assert.That(Stage.Text("Coins/Card4/NextTime"), Is.EqualTo(Texts.Get("window.shop.time.hint.am")));
        });
    }
}
