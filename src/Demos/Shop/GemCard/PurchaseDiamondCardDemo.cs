/*
 * Puts the offer's icon on the main screen, opens the window by clicking it, and checks that the
 * tips button brings up the offer's own description.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>Both cards, opened from their icon.</summary>
public sealed class PurchaseDiamondCardDemo : GemCardDemo
{
    protected override void Open()
    {
        ShowOffer();
        Stage.Frame();
        Stage.Click($"{Offer.Uid}/Btn");
    }

    protected override void Steps() => Step("explains", () =>
    {
        Stage.Click("Reminder");
        Stage.Click("BtnTipsIcon");
        Stage.Frame();
        Assert.That(Stage.Text("UIMessageBox/Content"), Is.EqualTo(Texts.Get(Offer.Desc)));
    });
}
