namespace Quillmere.Demos;

/// <summary>The main screen on its fullest day: both token buttons, a boost day, the gem card and more and more offers.</summary>
public sealed class CrowdedFrameDemo : RushDemo
{
    protected override void Open()
    {
        Begin(RushNames.Chest, tokens: 7);
        Begin(DataRush.TutorialIsland, tokens: 3);
        ShowButtons(true);
        BoostDayDemo.Begin(BoostDay.FastEnergy);
        GemCardDemo.ShowOffer();
    }

    protected override void Steps()
    {
        foreach (int count in (int[])[5, 9])
        {
            Step($"{count} offers", () =>
            {
                foreach (OfferObject offer in OfferManager.Instance.offerObjects.Where(offer => offer is { Duration: > 0, Field: OfferObject.MainField }).Take(count))
                    OfferDemo.Begin(offer.Uid);
                Stage.Run(1);
                Assert.That(Stage.All<OfferButton>(), Has.Count.EqualTo(count));
            });
        }
        Step("ends", () =>
        {
            foreach (OfferObject offer in OfferManager.Instance.offerObjects)
                DataOffer.Instance.DelOffer(offer.Uid);
            BoostDayDemo.Begin(null);
            DataRush.Instance.ResetData(clearActivity: true, clearEvent: true);
            ShowButtons(false);
        });
    }
}
