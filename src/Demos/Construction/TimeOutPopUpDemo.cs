/*
 * Lets the window of a used-up worker play its countdown, and closes it with a tap on the mask.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A red worker is used up.</summary>
public sealed class TimeOutPopUpDemo : IslandDemo
{
    protected override void Open() => Windows.TimeOutPopUp().Open();

    protected override void Steps()
    {
        Step("runs out", () =>
        {
            Assert.That(Stage.Text("Text4"), Is.EqualTo("05:00"));
            // The five minutes on display run down to zero within these 2.5 seconds of the stage.
            Stage.Run(2.5f);
            Assert.That((Stage.Text("Text4"), Stage.Find<Image>("TimeBar/Fill").Fill), Is.EqualTo(("00:00", 0f)));
        });
        Step("was read", () =>
        {
            Stage.Click("Mask");
            // The window needs a moment to leave before the stage is searched for it.
            Stage.Run(1);
            Assert.That(Stage.All<UITimeOutPopUpLogic>(), Is.Empty);
        });
    }
}
