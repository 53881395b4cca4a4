/*
 * Shows two countdowns: Job stands at 3 seconds until the first step starts it, and Event runs at
 * once from 50 hours with its own format.
 */
using CorvellGame;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>A job of a few seconds, and an event of two days.</summary>
public sealed class CountdownDemo : Demo
{
    private int _ended;

    private Countdown Job => Stage.Find<Countdown>("Job");

    protected override void Build()
    {
        Templates.Make("Prefabs/Demos/Countdown");
        Job.ShowStill(3);
        Countdown days = Stage.Find<Countdown>("Event");
        // Set before the start, so that the first text already has this format.
        days.Format = Utils.GetWorkerDayTimeText;
        days.RunFor(50 * 3600);
    }

    protected override void Steps()
    {
        Step("begins", () =>
        {
            // Event has run since Build, so a little less than 50 hours is left, and the text is
            // that of 49.
            Assert.That((Stage.Text("Job/Time"), Stage.Text("Event/Time")), Is.EqualTo(("00:03", Utils.GetWorkerDayTimeText(49 * 3600))));
            Job.RunFor(3, ended: () => _ended++);
        });
        Step("ends once", () =>
        {
            // Runs a second longer than the job, so a second call at the end would be counted.
            Stage.Run(4);
            Assert.That((Stage.Text("Job/Time"), _ended), Is.EqualTo(("00:00", 1)));
        });
    }
}
