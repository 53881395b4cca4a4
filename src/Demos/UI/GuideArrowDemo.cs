/*
 * Lets a message box point an arrow at its Yes button, then at No with the arrow turned by 180,
 * and checks that the arrow goes when the box is closed.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The arrow with which windows and lessons point at something.</summary>
public sealed class GuideArrowDemo : WindowDemo
{
    /// <summary>
    /// Single throws unless exactly one box is there.
    /// </summary>
    private UIMessageBoxLogic Box => Stage.All<UIMessageBoxLogic>().Single();

    protected override void Open()
    {
        UIMessageBoxLogic box = UIMessageBoxLogic.Create("Here it is!", MeessageType.YesAndNo);
        box.ShowGuideArrow(new(0, 60), box.m_Yes.Transform, 0);
    }

    protected override void Steps()
    {
        Step("points upwards", () => Box.ShowGuideArrow(new(0, -60), Box.m_No.Transform, 180));
        Step("goes with its window", () =>
        {
            Stage.Click("No");
            Assert.That(LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide).FindBelow("effects_UI_Arrowtip") == null);
        });
    }
}
