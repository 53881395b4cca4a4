namespace Quillmere.Demos;

/// <summary>The fourth step of a rush, with a fifth still to be celebrated.</summary>
public sealed class ActivityLevelUpDemo : RushDemo
{
    protected override void Open() => Windows.ActivityLevelUp(4, Begin(RushNames.Chest, tokens: 40)).Open();

    protected override void Steps() => Step("goes on", () =>
    {
        Assert.That(Stage.Text("ActivityStep"), Is.EqualTo("4/12"));
        Stage.Run(0.5f);
        Stage.Click("ContinueBtn");
        Stage.Run(3);
        Assert.That(Stage.All<UIActivityLevelUpLogic>(), Is.Empty);
    });
}
