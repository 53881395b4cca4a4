using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A card on its way, on its last day, and when it has run out.</summary>
public sealed class PurchaseWelfareEntranceDemo : GemCardDemo
{
    protected override void Open()
    {
        Own(size: 1, day: 3);
        Windows.PurchaseWelfareEntrance(Offer).Open();
    }

    protected override void Steps()
    {
        Step("claimed", () =>
        {
            Stage.Click("BtnReward");
            Stage.Run(3);
            Stage.Click($"{Offer.Uid}/Btn");
        });
        Step("the last day", () =>
        {
            Own(size: 0, day: 7);
            Assert.That(Stage.Text("Panel/Number"), Is.EqualTo(Texts.Get("window.card.left", 0)));
        });
        Step("run out", () => Own(size: 0, day: 8));
    }
}
