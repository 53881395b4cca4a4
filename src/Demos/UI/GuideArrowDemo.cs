using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The arrow with which windows and lessons point at something.</summary>
public sealed class GuideArrowDemo : WindowDemo
{
    private UIBase? _window;

    protected override void Open()
    {
        UIMessageBoxLogic box = UIMessageBoxLogic.Create("Here it is!", MeessageType.YesAndNo);
        box.ShowGuideArrow(new(0, 60), box.m_Yes.Transform, 0);
        _window = box;
    }

    protected override void Steps()
    {
        Step("points upwards", () => _window!.ShowGuideArrow(new(0, -60), _window.FindChild("Window/Buttons/No")!.Transform, 180)); // The box has both.
        Step("goes with its window", () =>
        {
            Stage.Click("No");
            Assert.That(UIBase.GetLayer(CoreUILayer.Guide)!.FindBelow("effects_UI_Arrowtip") == null);
        });
    }
}
