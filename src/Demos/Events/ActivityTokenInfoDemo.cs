namespace Quillmere.Demos;

/// <summary>How a rush pays.</summary>
public sealed class ActivityTokenInfoDemo : RushDemo
{
    protected override void Open() => Windows.ActivityTokenInfo(Begin(RushNames.Chest)).Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
