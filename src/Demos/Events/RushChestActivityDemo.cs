namespace Quillmere.Demos;

/// <summary>A rush that has just begun.</summary>
public sealed class RushChestActivityDemo : RushDemo
{
    protected override void Open()
    {
        Begin(RushNames.Chest);
        Windows.RushChestActivity(isShowArrow: false).Open();
    }

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
