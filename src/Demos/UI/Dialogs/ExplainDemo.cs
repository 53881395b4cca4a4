/*
 * Opens an explanation with a callback that sets a flag, and checks that a click on the close
 * button runs it.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A paragraph that explains something.</summary>
public sealed class ExplainDemo : IslandDemo
{
    private bool _read;

    protected override void Open() => UIExplainLogic.Create(Texts.Get("window.weeklytask.explain.content"), () => _read = true);

    protected override void Steps() => Step("was read", () =>
    {
        Stage.Click("CloseBtn");
        Assert.That(_read);
    });
}
