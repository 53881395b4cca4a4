/*
 * Opens a tip and keeps hold of it, so that the first step can close it before the game manager
 * shows another.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A tip that stays, and one that goes by itself.</summary>
public sealed class TipsDemo : IslandDemo
{
    private UITipsLogic? _tip;

    protected override void Open() => _tip = UITipsLogic.Create(Texts.Get("tips.2"));

    protected override void Steps()
    {
        Step("goes", () =>
        {
            Assert.That(Stage.Text("UITips/Content"), Is.EqualTo(Texts.Get("tips.2")));
            _tip!.OnClose();
        });
        Step("another rises", () =>
        {
            // Checked before the new tip is asked for, which could otherwise be counted as the old
            // one.
            Assert.That(Stage.All<UITipsLogic>(), Is.Empty);
            GameManager.Instance.ShowTip(Tip.BoardIsFull);
        });
    }
}
