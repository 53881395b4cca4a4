namespace Quillmere.Demos;

/// <summary>All six gem packs, and the whole way of buying one.</summary>
public sealed class GemShopDemo : IslandDemo
{
    protected override void Open() => Windows.GemShop().Open();

    protected override void Steps()
    {
        Step("asks for the bag", () => Stage.Click("Gems2/Reward1/BtnBuy"));
        Step("pays", () => Stage.Choose(TestStoreChoice.Buy));
        Step("takes the gems", () =>
        {
            Stage.Click("OpenBtn");
            Stage.Run(1.2f);
            Assert.That(Stage.All<UIGemShopLogic>(), Is.Empty);
        });
    }
}
