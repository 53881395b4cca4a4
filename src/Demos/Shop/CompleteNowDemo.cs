using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A dish that needs another two hours, and one that is almost ready.</summary>
public sealed class CompleteNowDemo : IslandDemo
{
    private int _finished;

    protected override void Open() => Offer(seconds: 2 * 3600);

    protected override void Steps()
    {
        Step("goes on cooking", () =>
        {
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
            Assert.That(_finished, Is.EqualTo(2));
        });
    }

    private void Offer(int seconds) => UICompleteNowLogic.Create(seconds, () => _finished++, isDay: false);
}
