/*
 * Opens the window, clicks the mask and, after a second for it to close, checks that none is left.
 */
namespace Quillmere.Demos;

/// <summary>What a magic ball is for.</summary>
public sealed class MagicBallPopUpDemo : IslandDemo
{
    protected override void Open() => UIMagicBallPopUpLogic.Create();

    protected override void Steps() => Step("was read", () =>
    {
        Stage.Click("Mask");
        Stage.Run(1);
        Assert.That(Stage.All<UIMagicBallPopUpLogic>(), Is.Empty);
    });
}
