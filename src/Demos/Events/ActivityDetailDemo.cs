/*
 * Opens the detail window without beginning an event first, and closes it by its button.
 */
namespace Quillmere.Demos;

/// <summary>How an island pays.</summary>
public sealed class ActivityDetailDemo : RushDemo
{
    protected override void Open() => Windows.ActivityDetail().Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
