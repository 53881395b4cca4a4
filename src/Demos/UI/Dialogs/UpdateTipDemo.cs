using CorvellGame;

namespace Quillmere.Demos;

/// <summary>There is a newer version of the game.</summary>
public sealed class UpdateTipDemo : WindowDemo
{
    private UIBase? _window;

    protected override void Open() => _window = UIUpdateTipLogic.Create(new VersionUpdate(currentVersion: "9.0.0"));

    protected override void Steps() => Step("closes", () =>
    {
        Stage.Click("CloseBtn");
        Assert.That(_window!.UIIsClose()); // Opened before the first step.
    });
}
