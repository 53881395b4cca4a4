/*
 * Opens the update tip, clicks its close button, and asks the window whether it is closed.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>There is a newer version of the game.</summary>
public sealed class UpdateTipDemo : WindowDemo
{
    protected override void Open() => UIUpdateTipLogic.Create(new VersionUpdate(currentVersion: "9.0.0"));

    protected override void Steps() => Step("closes", () =>
    {
        Stage.Click("CloseBtn");
        // The window must still be found here, so this checks its state and not its absence.
        Assert.That(Stage.All<UIUpdateTipLogic>().Single().UIIsClose());
    });
}
