namespace Quillmere.Demos;

/// <summary>The main screen over the island.</summary>
public sealed class FrameDemo : IslandDemo
{
    protected override void Open()
    {
        // It is there from the start on.
    }

    protected override void Steps() => Step("explains the shovel", () =>
    {
        Stage.Click("RemoveBtn");
        Assert.That(Stage.All<UIRemoveTileLogic>(), Has.Count.EqualTo(1));
    });
}
