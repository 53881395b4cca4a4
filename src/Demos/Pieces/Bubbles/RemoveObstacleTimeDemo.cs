using CorvellGame;

namespace Quillmere.Demos;

/// <summary>Counts down while a worker works on a piece, and lets the player skip the end.</summary>
public sealed class RemoveObstacleTimeDemo : IslandDemo
{
    private bool _done;

    protected override void Open() => PieceWork.Begin(InView(Island.Pieces), Utils.GetTimeStamp(), length: 20, () => _done = true, showsTime: true);

    protected override void Steps() => Step("skips the end", () =>
    {
        Stage.Click("FreeBtn");
        Assert.That(_done);
    });
}
