namespace Quillmere.Demos;

/// <summary>Offers to cut an obstacle, and counts down while a worker does it.</summary>
public sealed class RemoveObstacleDemo : IslandDemo
{
    private Obstacle? _obstacle;

    protected override void Open()
    {
        UIObstacle piece = InView(Island.Pieces.OfType<UIObstacle>().Where(obstacle => obstacle.Obstacle.lastActiveTime == 0));
        _obstacle = piece.Obstacle;
        UIMiniPopup.Instance.Show(piece);
    }

    protected override void Steps() => Step("sends a worker", () =>
    {
        Stage.Click("ClickBtn");
        Assert.That(_obstacle?.lastActiveTime, Is.Positive);
    });
}
