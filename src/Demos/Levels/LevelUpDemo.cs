namespace Quillmere.Demos;

/// <summary>A new level and its gifts.</summary>
public sealed class LevelUpDemo : IslandDemo
{
    protected override void Open() => UILevelUpLogic.Create(3, 5);

    protected override void Steps() => Step("goes on", () =>
    {
        Stage.Click("ContinueBtn");
        Stage.Run(1);
        Assert.That(Stage.All<UILevelUpLogic>(), Is.Empty);
    });
}
