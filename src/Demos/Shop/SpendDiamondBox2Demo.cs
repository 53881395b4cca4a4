/*
 * Opens the question with a callback that sets a flag, then clicks the confirm button and checks
 * that the callback ran.
 */
namespace Quillmere.Demos;

/// <summary>Asks before something is bought for crystals.</summary>
public sealed class SpendDiamondBox2Demo : WindowDemo
{
    private bool _bought;

    protected override void Open() => UISpendDiamondBox2Logic.Create(() => _bought = true, diamond: 45, count: 3, icon: "CH3_A");

    protected override void Steps() => Step("buys it", () =>
    {
        Stage.Click("ConfirmBtn");
        Assert.That(_bought);
    });
}
