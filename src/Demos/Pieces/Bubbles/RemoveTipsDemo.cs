using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A withered plant, and what it takes to clear it away.</summary>
public sealed class RemoveTipsDemo : IslandDemo
{
    protected override void Open() => UIRemoveTipsLogic.Create((UIPlant)Put("PR_A4"), new ObstacleConfig(new ObstacleObject { Delay = 45 }));

    protected override void Steps() => Step("offers a worker", () => Assert.That(Stage.Text("UIRemoveTips/Time"), Is.EqualTo(Utils.GetTimeText(45))));
}
