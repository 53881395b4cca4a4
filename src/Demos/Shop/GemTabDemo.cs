namespace Quillmere.Demos;

/// <summary>The market's page of gem packs, which no tab leads to.</summary>
public sealed class GemTabDemo : IslandDemo
{
    protected override void Open()
    {
        Windows.Shop(ShopTab.Gems).Open();
        Stage.Frame();
        UIShopLogic market = Stage.All<UIShopLogic>().Single();
        market.m_Gems.Active = true;
        market.InitGems(true);
    }

    protected override void Steps() => Step("asks for the first pack", () =>
    {
        Stage.Click("Gems/Card1/BuyBtn");
        Stage.Choose(TestStoreChoice.Buy);
        Stage.Click("OpenBtn");
    });
}
