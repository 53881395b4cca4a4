using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>The badges over the first areas of the holm.</summary>
public sealed class LandFogUnlockDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        Camera.Main.Transform.Position = Stage.All<UILandFogUnlockLogic>()[0].Transform.Position;
    }

    protected override void Steps() => Step("stays for another flower", () =>
    {
        PutOnLand("E99_B2").ActualUnlockPiece();
        Assert.That(Stage.All<UILandClearFogLogic>(), Is.Empty);
    });
}

/// <summary>The button that takes the place of a badge whose flower is found.</summary>
public sealed class LandClearFogDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        PutOnLand("E99_B3").ActualUnlockPiece();
        Stage.Run(1.5f);
    }

    protected override void Steps() => Step("is cleared", () =>
    {
        Stage.Click("ClearFogBtn");
        Stage.Run(2.5f);
        Stage.Click("ContinueBtn");
        Stage.Run(3);
    });
}
