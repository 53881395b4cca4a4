namespace Quillmere.Demos;

/// <summary>The sheet with all that can go wrong, and as players get it.</summary>
public sealed class TestStoreDemo : IslandDemo
{
    protected override void Open() => Show(IAPManager.EXTRA_WORKER2, canGoWrong: true);

    protected override void Steps()
    {
        Step("unfolds the faults", () => Stage.Click("MoreBtn"));
        Step("a pack, in a release", () =>
        {
            Stage.Click("CloseBtn");
            Show(IAPManager.STARTER_PACK_A, canGoWrong: false);
        });
    }

    private static void Show(string product, bool canGoWrong) => Windows.TestStore(product, IAPManager.PriceOf(product), canGoWrong, _ => { }).Open();
}
