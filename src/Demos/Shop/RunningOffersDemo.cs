namespace Quillmere.Demos;

/// <summary>Six offers at once: their cards in the gem shop, and their buttons on the main screen.</summary>
public sealed class RunningOffersDemo : OfferDemo
{
    private static readonly string[] Offers = ["StarterPack1", OfferNames.StarterEnergy, "CompleteHero1", "RedWorkerPack", "StarterPack3", OfferNames.ForOrders[0]];

    protected override void Open()
    {
        Begin(Offers[0]);
        Begin(Offers[2]);
        Windows.GemShop().Open();
    }

    protected override void Steps()
    {
        Step("buttons", () =>
        {
            Stage.Click("UIGemShop/CloseBtn");
            foreach (string uid in Offers)
                Begin(uid);
        });
        Step("ends", EndOffers);
    }
}
