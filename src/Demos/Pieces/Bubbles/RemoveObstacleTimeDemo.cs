namespace Quillmere.Demos;

/// <summary>Counts down while a worker makes the last cut, and lets the player skip the end.</summary>
public sealed class RemoveObstacleTimeDemo : IslandDemo
{
    private MergeObject? _obstacle;

    protected override void Open()
    {
        var piece = (UIObstacle)Put("OB3_A");
        _obstacle = piece.data;
        piece.Obstacle.cutTimes = 2;
        piece.StartCut();
    }

    protected override void Steps() => Step("skips the end", () =>
    {
        Stage.Click("FreeBtn");
        Assert.That(_obstacle?.loots.Count, Is.Positive);
    });
}
