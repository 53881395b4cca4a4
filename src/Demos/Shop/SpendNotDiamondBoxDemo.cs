/*
 * Opens the window with a callback that sets a flag, and checks that a click on Ok runs it.
 */
namespace Quillmere.Demos;

/// <summary>The crystals are not enough.</summary>
public sealed class SpendNotDiamondBoxDemo : WindowDemo
{
    private bool _wantsMore;

    protected override void Open() => UISpendNotDiamondBoxLogic.Create(() => _wantsMore = true);

    protected override void Steps() => Step("wants more", () =>
    {
        Stage.Click("Ok");
        Assert.That(_wantsMore);
    });
}
