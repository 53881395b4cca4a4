namespace Quillmere.Demos;

/// <summary>The day before a rush.</summary>
public sealed class ActivityTokenPrepareDemo : RushDemo
{
    protected override void Open() => Windows.ActivityTokenPrepare(Begin(RushNames.Chest, isPreparing: true)).Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
