/*
 * Starts a tree's wait of 600 seconds at the present time, opens the bubble over it, and checks
 * that the time shown has changed after two seconds.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A tree that bears again.</summary>
public sealed class CollectTipsDemo : IslandDemo
{
    protected override void Open()
    {
        var tree = (UIPlant)Put("PR_C4");
        (tree.Plant.startCollectTime, tree.Plant.castTime) = (Utils.GetTimeStamp(), 600);
        UICollectTipsLogic.Create(tree);
    }

    protected override void Steps() => Step("counts down", () =>
    {
        string before = Stage.Text("UICollectTips/CollectBtn/Time");
        Stage.Run(2);
        Assert.That(Stage.Text("UICollectTips/CollectBtn/Time"), Is.Not.EqualTo(before));
    });
}
