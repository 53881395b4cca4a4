/*
 * Opens the tips window without beginning an event first, and closes it by its button.
 */
namespace Quillmere.Demos;

/// <summary>What the golden key does.</summary>
public sealed class ActivityTipsDemo : RushDemo
{
    protected override void Open() => Windows.ActivityTips().Open();

    protected override void Steps() => Step("closes", () => Stage.Click("CloseBtn"));
}
