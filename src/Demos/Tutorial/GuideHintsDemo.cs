/*
 * Shows the hints one after the other, each in place of the last, and ends with the order window.
 */
namespace Quillmere.Demos;

/// <summary>The hints at the lower edge, also over the order window.</summary>
public sealed class GuideHintsDemo : LessonSceneDemo
{
    protected override void Open() => Popup("UIGuide1_Cans", 2);

    protected override void Steps()
    {
        Step("fog", () => Popup("UIGuide1_Mist", 14));
        Step("obstacle", () => Popup("UIGuide1_Cut", 16));
        Step("building", () => Popup("UIGuide1_Ink", 17));
        Step("view", () => Popup("UIGuide1_Look", 19));
        Step("harvest", () =>
        {
            // The hint is up before the order window opens, so the two are seen together.
            Popup("UIGuide1_Harvest", 13);
            Windows.Order().Open();
        });
    }
}
