/*
 * Shows the three offers for an extra worker one after another in the same kind of window. Open
 * begins with the trial, and Show replaces whichever window is open with the next.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The trial, the cheaper offer that follows it, and the regular one.</summary>
public sealed class ExtraWorkerBuyDemo : IslandDemo
{
    protected override void Open() => Windows.ExtraWorkerBuy(ExtraWorkerOffers.Trial).Open();

    protected override void Steps()
    {
        Step("after the trial", () => Show(ExtraWorkerOffers.AfterTrial));
        Step("at the regular price", () =>
        {
            Show(ExtraWorkerOffers.Regular);
            Assert.That(Stage.Text("BuyBtn/Text"), Is.EqualTo(Texts.Get("window.extra.worker.buy.btn", 7)));
        });
    }

    private void Show(int offer)
    {
        // A window must be open here. It gets 1.2 seconds to leave, so that later clicks and texts
        // meet only the new one.
        Stage.Click("CloseBtn");
        Stage.Run(1.2f);
        Windows.ExtraWorkerBuy(offer).Open();
        Stage.Run(0.6f);
    }
}
