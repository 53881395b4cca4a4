namespace Quillmere.Demos;

/// <summary>The offer of the premium rewards.</summary>
public sealed class GoldenKeyDemo : RushDemo
{
    protected override void Open() => Windows.GoldenKey(null, Begin(RushNames.Chest)).Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
