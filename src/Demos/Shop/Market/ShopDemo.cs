/*
 * Walks a level 4 player through the market: he empties a fruit stall, buys a chest, looks at two
 * more tabs, refills the stalls and leaves. Open sets up level, purse, codex and ads before the
 * window, and the refill step relies on the stall emptied in the first.
 */
using Engine.Assets;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>The market of a player who has just found it: he buys fruit and a chest, and looks at the other tabs.</summary>
public sealed class ShopDemo : IslandDemo
{
    protected override void Open()
    {
        MarketCustomer.Become(Stage, level: 4, coins: 300, crystals: 90);
        MarketCustomer.Know("A2", "A4");
        ScriptedAds.Install();
        Windows.Shop(ShopTab.Materials).Open();
    }

    protected override void Steps()
    {
        Step("buys all of a fruit", () =>
        {
            // Three purchases have to bring the number left to 0.
            for (int i = 0; i < 3; i++)
                Stage.Click("Materials/Card1/CoinBuyBtn");
            Assert.That(Stage.Text("Materials/Card1/Left"), Is.EqualTo(Texts.Get("window.shop.resitem.left", 0)));
            Stage.Run(0.5f);
        });
        Step("buys a chest", () =>
        {
            Stage.Click("BuildingToggle");
            Stage.Run(0.5f);
            Stage.Click("Buildings/Card1/CoinBuyBtn");
            Stage.Run(0.5f);
        });
        Step("wonders", () => Stage.Click("SpecialToggle"));
        Step("coins", () => Stage.Click("CoinToggle"));
        Step("asks for a refill", () =>
        {
            Stage.Click("MaterialToggle");
            Stage.Click("RefreshBtn");
        });
        Step("is full again", () =>
        {
            Stage.Click("Ok");
            // This stall was sold out in the first step, so a working button shows the refill.
            Assert.That(Stage.Find<Button>("Materials/Card1/CoinBuyBtn").Interactable);
        });
        Step("leaves", () =>
        {
            Stage.Click("UIShop/CloseBtn");
            Stage.Run(1);
            Assert.That(Stage.All<UIShipLogic>(), Is.Not.Empty);
        });
    }
}
