using System.Numerics;

namespace Quillmere.Demos;

/// <summary>The chain of a flower while a finger rests on it, then that of a creature which fog waits for.</summary>
public sealed class LandTouchLongPanelDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        PutOnLand("E99_B1").ActualUnlockPiece();
        Piece held = PutOnLand("E99_B2");
        held.ActualUnlockPiece();
        UILandTouchLongPanelLogic.Create(held.obid, held.Transform.Position, autoClose: true);
    }

    protected override void Steps()
    {
        Step("lets go", () =>
        {
            Stage.All<UILandTouchLongPanelLogic>().Single().DoClose();
            Stage.Run(1);
            Assert.That(Stage.All<UILandTouchLongPanelLogic>(), Is.Empty);
        });
        Step("taps thick fog", () => UILandTouchLongPanelLogic.Create("E_SP_TA4", Vector2.Zero, autoClose: false));
    }
}

/// <summary>The guide to the first flower that the player has not found.</summary>
public sealed class EventGuidePanelDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        foreach (string obid in (string[])["E99_B1", "E99_B2"])
            PutOnLand(obid).ActualUnlockPiece();
        Stage.Run(1);
        Stage.Click("EventGuideBtn");
    }

    protected override void Steps() => Step("is shown the way", () =>
    {
        Stage.Click("FindBtn");
        Stage.Run(1);
        Assert.That(Stage.All<UIEventGuidePanelLogic>(), Is.Empty);
    });
}
