namespace Quillmere.Demos;

/// <summary>An event island that has just begun.</summary>
public sealed class RushEventIslandActivityDemo : RushDemo
{
    protected override void Open()
    {
        Begin(DataRush.TutorialIsland);
        Windows.RushEventIslandActivity(isShowArrow: false).Open();
    }

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
