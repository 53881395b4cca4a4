using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The veil of a short wait.</summary>
public sealed class WaitLoadingDemo : WindowDemo
{
    private UIBase? _window;

    protected override void Open() => _window = UIWaitLoadingLogic.Create();

    protected override void Steps() => Step("the answer is there", () =>
    {
        _window!.OnClose(); // Opened before the first step.
        Assert.That(_window == null);
    });
}
