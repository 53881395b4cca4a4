namespace Quillmere.Demos;

/// <summary>Offers to cut an obstacle, and counts down while a worker does it.</summary>
public sealed class RemoveObstacleDemo : IslandDemo
{
    private UIObstacle _obstacle = null!;

    protected override void Open()
    {
        _obstacle = InView(Island.Pieces.OfType<UIObstacle>().Where(obstacle => obstacle.Obstacle.lastActiveTime == 0));
        UIRemoveObstacleLogic.Create(_obstacle);
    }

    protected override void Steps() => Step("sends a worker", () =>
    {
        Stage.Click("ClickBtn");
        Assert.That(_obstacle.Obstacle.lastActiveTime, Is.Positive);
    });
}
