/*
 * Shows the time left of a hired worker and confirms it, after which the window has to be gone.
 */
namespace Quillmere.Demos;

/// <summary>The time that is left of a trial.</summary>
public sealed class ExtraWorkerTimeDemo : IslandDemo
{
    protected override void Open()
    {
        // The trial is delivered only if nobody is hired, so a worker who is already there is
        // kept.
        if (!DataExtraWorker.Instance.IsHired)
            DataExtraWorker.Instance.Deliver(ExtraWorkerOffers.Trial);
        Windows.ExtraWorkerTime().Open();
        Stage.Run(1);
    }

    protected override void Steps()
    {
        Step("is confirmed", () => Stage.Click("OkBtn"));
        Step("is gone", () => Assert.That(Stage.All<UIExtraWorkerTimeLogic>(), Is.Empty));
    }
}
