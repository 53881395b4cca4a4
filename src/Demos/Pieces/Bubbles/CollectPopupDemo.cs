namespace Quillmere.Demos;

/// <summary>A button over a piece that can be picked up.</summary>
public sealed class CollectPopupDemo : IslandDemo
{
    private bool _collected;

    protected override void Open() => UICollectPopupLogic.Create(Put("Soft8"), () => _collected = true);

    protected override void Steps() => Step("picks it up", () =>
    {
        Stage.Click("CollectBtn");
        Assert.That(_collected);
    });
}
