using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A tip that stays.</summary>
public sealed class TipsDemo : WindowDemo
{
    private UITipsLogic? _tip;

    protected override void Open() => _tip = UITipsLogic.Create(Texts.Get("tips.2"));

    protected override void Steps() => Step("goes", () =>
    {
        Assert.That(Stage.Text("UITips/Content"), Is.EqualTo(Texts.Get("tips.2")));
        _tip!.OnClose();
    });
}
