/*
 * Visits the market twice as if on an event island: at level 4 to look at the chests, at level 20
 * to buy two. Each visit ends by closing the shop and swapping back to the main land.
 */
namespace Quillmere.Demos;

/// <summary>The two pages that the market has on an event island, at level 4 and at level 20.</summary>
public sealed class ShopEventDemo : IslandDemo
{
    private const string Chest = "E99_CH1_A";

    protected override void Open() => Visit(level: 4, coins: 300);

    protected override void Steps()
    {
        Step("chests", () => Stage.Click("EventLandToggle"));
        Step("comes back later", () =>
        {
            Stage.Click("UIShop/CloseBtn");
            GameManager.Instance.SwapLand(GameManager.MainLand);
            Visit(level: 20, coins: 5000);
        });
        Step("buys two chests", () =>
        {
            Stage.Click("EventLandToggle");
            Stage.Run(0.5f);
            Stage.Click("EventLand/Card1/CoinBuyBtn");
            Stage.Click("EventLand/Card3/BuyBtn");
        });
        Step("asks about one", () => Stage.Click("EventLand/Card2/Quest"));
        Step("goes home", () =>
        {
            Stage.Press(Engine.Key.Escape);
            Stage.Run(0.6f);
            Stage.Click("UIShop/CloseBtn");
            GameManager.Instance.SwapLand(GameManager.MainLand);
        });
    }

    private void Visit(int level, int coins)
    {
        MarketCustomer.Become(Stage, level, coins, crystals: 90);
        ScriptedAds.Install();
        // Before the shop opens, so that it finds this island and its chest already in place.
        ScriptedIsland.Enter(Chest);
        Windows.Shop(ShopTab.Energy).Open();
    }
}
