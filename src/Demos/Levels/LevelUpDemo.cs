namespace Quillmere.Demos;

/// <summary>A new level and its gifts.</summary>
public sealed class LevelUpDemo : IslandDemo
{
    protected override void Open() => UILevelUpLogic.Create(3, 5);

    protected override void Steps() => Step("goes on", () =>
    {
        // The button is deaf for a second, which is just as long as the window has been open.
        Stage.Run(0.2f);
        Stage.Click("ContinueBtn");
        Stage.Run(1);
        Assert.That(Stage.All<UILevelUpLogic>(), Is.Empty);
    });
}
