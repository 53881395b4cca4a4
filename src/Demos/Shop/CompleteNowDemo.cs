/*
 * Takes the window that cuts a wait short through its cases: closed, which finishes nothing; taken
 * for free near the end; run out by itself; and, for a house, shortened by an ad. The callback
 * given in Offer counts up _finished across the steps, so their order matters.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A dish that needs another two hours, one that is almost ready, and a house for which there is an ad.</summary>
public sealed class CompleteNowDemo : IslandDemo
{
    private int _finished;
    private UISketch? _house;

    protected override void Open() => Offer(seconds: 2 * 3600);

    protected override void Steps()
    {
        Step("goes on cooking", () =>
        {
            // 2 * 3600 seconds are two hours, so the price has to be twice the hourly one.
            Assert.That(Stage.Text("NeedDiamond"), Is.EqualTo($"{2 * ConstantsManager.Instance.GetNumber("HourBasePrice")}"));
            Stage.Click("CloseBtn");
            Assert.That(_finished, Is.Zero);
        });
        Step("is free at the end", () => Offer(seconds: 30));
        Step("is taken at once", () =>
        {
            Assert.That(Stage.Text("NeedDiamond"), Is.EqualTo(Texts.Get("common.button.free")));
            Stage.Click("BuyBtn");
            Assert.That(_finished, Is.EqualTo(1));
        });
        Step("needs two seconds more", () => Offer(seconds: 3));
        Step("finishes by itself", () =>
        {
            Stage.Run(3);
            // One from the free finish before, one from the three seconds that have now run out.
            Assert.That(_finished, Is.EqualTo(2));
        });
        Step("is a house with an hour left", OfferHouse);
        Step("loses half an hour to an ad", () =>
        {
            var ads = ScriptedAds.Install();
            Stage.Click("ADBtn");
            ads.Finish();
            Assert.That(Stage.Text("AdText"), Is.EqualTo(Texts.Get("common.button.wait")));
        });
        Step("is stopped", () =>
        {
            Stage.Click("StopBtn");
            // Still null if the step that puts the house has not run.
            if (_house != null)
                _house.Tile.RemovePiece(destroy: true);
        });
    }

    private void OfferHouse()
    {
        DataVideo.Instance.ResetData();
        _house = (UISketch)Put("G8");
        _house.StartBuilding();
        _house.CheckBuildingTips();
    }

    private void Offer(int seconds) => UICompleteNowLogic.Create(seconds, () => _finished++, isDay: false);
}
