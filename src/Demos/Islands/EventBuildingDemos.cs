using CorvellGame;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A flower that is being built: the offer, the countdown, and the window that sells the rest.</summary>
public sealed class EventBuildingDemo : LandDemo
{
    private const string Sketch = "E99_B6Fake";

    private static EventBuildingPiece Flower => LandManager.Instance.Tiles.All.Select(tile => tile.Piece).OfType<EventBuildingPiece>().Single(piece => piece.obid == Sketch);

    protected override void Open()
    {
        SailToEmptyHolm();
        SetGems(20);
        DataEventLand.Instance.UpdateEnergy(30, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        PutOnLand(Sketch);
        Flower.CheckBuildingTips();
    }

    protected override void Steps()
    {
        Step("is half built", () =>
        {
            Stage.Click("BuidlingBtn");
            Stage.Sleep(TimeSpan.FromSeconds(Flower.GetCastTime() / 2));
            Stage.Run(2);
        });
        Step("can be finished now", () => Flower.CheckBuildingTips());
        Step("goes on growing", () => Stage.Click("CloseBtn"));
    }
}

/// <summary>The badge over an area of the holm, and the button that takes its place when its flower is found.</summary>
public sealed class LandFogDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        Camera.Main.Transform.Position = Stage.All<UILandFogUnlockLogic>()[0].Transform.Position;
    }

    protected override void Steps()
    {
        Step("its flower is found", () =>
        {
            PutOnLand("E99_B3").ActualUnlockPiece();
            Stage.Run(1);
        });
        Step("is cleared", () =>
        {
            Stage.Click("ClearFogBtn");
            Stage.Run(2.5f);
            Stage.Click("ContinueBtn");
            Stage.Run(3);
        });
    }
}
