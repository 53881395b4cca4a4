namespace Quillmere.Demos;

/// <summary>All that is said about an offer: the thanks, what a thing is, the question before it goes, and that nothing was paid.</summary>
public sealed class PurchasePackagePopupDemo : OfferDemo
{
    protected override void Open()
    {
        Stage.Purchase(Begin(OfferNames.EventSupply).PurchaseKey);
        Stage.Run(1);
    }

    protected override void Steps()
    {
        Step("explains a thing", () =>
        {
            Dismiss("OkBtn");
            Show("CoinSpeedUpPack");
            Stage.Run(1);
            Stage.Click("RewardItem2/BtnQuest");
        });
        Step("was not paid", () =>
        {
            Dismiss("OkBtn");
            Stage.Click("BuyBtn");
            Stage.Choose(TestStoreChoice.NotNow);
        });
        Step("asks", () =>
        {
            Dismiss("OkBtn");
            Stage.Click("UIPurchasePackage/CloseBtn");
        });
        Step("lets it go", () =>
        {
            Dismiss("LeaveBtn");
            Assert.That(DataOffer.Instance.isOfferPass("CoinSpeedUpPack"));
        });
    }

    private void Dismiss(string button)
    {
        Stage.Click(button);
        Stage.Run(2);
    }
}
