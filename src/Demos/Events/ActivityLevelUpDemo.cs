namespace Quillmere.Demos;

/// <summary>The first step of a rush.</summary>
public sealed class ActivityLevelUpDemo : RushDemo
{
    protected override void Open() => Windows.ActivityLevelUp(1, Begin(RushNames.Chest, tokens: 9)).Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
