/*
 * Opens the tip for a card on day 1, then moves the card to day 8 and checks that the tip is gone.
 */
namespace Quillmere.Demos;

/// <summary>Points at the icon of a card of daily gems.</summary>
public sealed class GuideDailyTipDemo : GemCardDemo
{
    protected override void Open()
    {
        Own(size: 0, day: 1);
        Windows.GuideDailyTip(Offer.Uid).Open();
    }

    protected override void Steps() => Step("goes with the icon", () =>
    {
        // Without this, the last check would also pass if the tip had never opened.
        Assert.That(Stage.All<UIGuideDailyTipLogic>(), Is.Not.Empty);
        Own(size: 0, day: 8);
        SpecialOfferManager.Instance.OnGameStart();
        Stage.Frame();
        Assert.That(Stage.All<UIGuideDailyTipLogic>(), Is.Empty);
    });
}
