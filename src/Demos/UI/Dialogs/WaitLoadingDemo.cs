/*
 * Opens the waiting window, closes it from code and not by a click, and checks that it is
 * destroyed.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The veil of a short wait.</summary>
public sealed class WaitLoadingDemo : WindowDemo
{
    protected override void Open() => UIWaitLoadingLogic.Create();

    protected override void Steps() => Step("the answer is there", () =>
    {
        UIWaitLoadingLogic window = Stage.All<UIWaitLoadingLogic>().Single();
        window.OnClose();
        Assert.That(window.IsDestroyed);
    });
}
