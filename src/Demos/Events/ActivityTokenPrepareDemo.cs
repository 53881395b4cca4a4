/*
 * Shows the window that announces an event, first for a rush and then for the holm, and checks
 * that it leaves when the time is up.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The day before a rush, and the last seconds before the holm.</summary>
public sealed class ActivityTokenPrepareDemo : RushDemo
{
    protected override void Open() => Windows.ActivityTokenPrepare(Begin(RushNames.Order, isPreparing: true)).Open();

    protected override void Steps()
    {
        Step("the holm", () =>
        {
            Stage.Click("OpenBtn");
            Stage.Run(1);
            RushDataSave slot = Begin(DataRush.TutorialIsland, isPreparing: true);
            // Begin puts the start nine hours ahead, so it is moved to 30 seconds from now, which
            // the next step can sit out.
            slot.delayPrepareTime = Utils.GetTimeStamp() + 30;
            DataRush.Instance.Save();
            Windows.ActivityTokenPrepare(slot).Open();
        });
        Step("goes by itself", () =>
        {
            // One second more than the wait set above.
            Stage.Run(31);
            Assert.That(Stage.All<UIActivityTokenPrepareLogic>(), Is.Empty);
        });
    }
}
