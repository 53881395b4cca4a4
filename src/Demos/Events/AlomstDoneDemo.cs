namespace Quillmere.Demos;

/// <summary>The offer of a missing step.</summary>
public sealed class AlomstDoneDemo : RushDemo
{
    protected override void Open() => Windows.AlomstDone(null, Begin(RushNames.Chest, tokens: 9)).Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
