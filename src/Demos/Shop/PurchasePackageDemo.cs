namespace Quillmere.Demos;

/// <summary>Offers of each friend, with four things and with one, with a countdown and without.</summary>
public sealed class PurchasePackageDemo : OfferDemo
{
    protected override void Open() => Show("StarterPack1");

    protected override void Steps()
    {
        Step("only now", () => ShowNext("RushGnomePack1"));
        Step("one thing", () => ShowNext(OfferNames.SecondEventEnergy));
        Step("for the kitchen", () =>
        {
            DataGameOrder.Instance.InsertNewOrder("NPC_B", "RC_K");
            ShowNext(OfferNames.ForOrders[0]);
            Assert.That(Stage.All<OfferReward>(), Has.Count.EqualTo(3));
        });
        Step("ends", EndOffers);
    }

    private void ShowNext(string uid)
    {
        EndOffers();
        Show(uid);
        Stage.Frame();
    }
}
