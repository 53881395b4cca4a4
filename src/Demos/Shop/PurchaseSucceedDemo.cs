/*
 * Buys the smallest and then the largest ruby pack, and checks after each that the success window
 * is open.
 */
namespace Quillmere.Demos;

/// <summary>The smallest gem pack, and the largest with its coins.</summary>
public sealed class PurchaseSucceedDemo : IslandDemo
{
    protected override void Open() => Buy(IAPManager.XS_RUBY_PACK);

    protected override void Steps() => Step("the vault", () =>
    {
        Stage.Click("OpenBtn");
        Stage.Run(2);
        Buy(IAPManager.XXL_RUBY_PACK);
    });

    private void Buy(string product)
    {
        Stage.Purchase(product);
        // Purchase has already run 1.4 seconds after the choice, so the check comes 2.4 seconds
        // after it.
        Stage.Run(1);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIPurchaseSucceedLogic));
    }
}
