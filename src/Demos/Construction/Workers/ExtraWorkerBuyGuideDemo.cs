using CorvellGame;

namespace Quillmere.Demos;

/// <summary>The hand at the plus of the workers' counter, which is pressed through the veil.</summary>
public sealed class ExtraWorkerBuyGuideDemo : IslandDemo
{
    protected override void Open()
    {
        DataExtraWorker.Instance.GetDataWorker().AddWorkerBtnActive = false;
        DataExtraWorker.Instance.OfferAfterMine(Define.BuildingType.B);
        Stage.Run(1);
    }

    protected override void Steps()
    {
        Step("the plus is pressed", () => Stage.Click("AddWorkerBtn"));
        Step("has made way for the offer", () =>
        {
            Assert.That(Stage.All<UIExtraWorkerBuyGuideLogic>(), Is.Empty);
            Stage.Click("CloseBtn");
        });
    }
}
