using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A payment that has failed, and one that the player has cancelled.</summary>
public sealed class PurchaseFailDemo : WindowDemo
{
    protected override void Open() => UIPurchaseFailLogic.Create();

    protected override void Steps() => Step("cancelled", () =>
    {
        Stage.Click("OkBtn");
        Stage.Run(1.2f);
        UIPurchaseFailLogic.Create("window.purchase.cancel.text");
        Stage.Frame();
        Assert.That(Stage.Text("Desc"), Is.EqualTo(Texts.Get("window.purchase.cancel.text")));
    });
}
