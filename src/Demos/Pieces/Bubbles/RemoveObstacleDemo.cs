namespace Quillmere.Demos;

/// <summary>Offers to cut a thicket, and counts down while a Nib does it.</summary>
public sealed class RemoveObstacleDemo : IslandDemo
{
    private UIObstacle _thicket = null!;

    protected override void Open()
    {
        _thicket = InView(Island.Pieces.OfType<UIObstacle>().Where(thicket => thicket.Obstacle.lastActiveTime == 0));
        UIRemoveObstacleLogic.Create(_thicket);
    }

    protected override void Steps() => Step("sends a Nib", () =>
    {
        Stage.Click("ClickBtn");
        Assert.That(_thicket.Obstacle.lastActiveTime, Is.Positive);
    });
}
