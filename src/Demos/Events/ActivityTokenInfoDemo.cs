/*
 * Opens the token window for one event after another and compares its text with the one for that
 * kind of event. Open shows the chest rush, and the loop goes through the other three and the
 * holm.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>How each rush pays, and the holm.</summary>
public sealed class ActivityTokenInfoDemo : RushDemo
{
    protected override void Open() => Windows.ActivityTokenInfo(Begin(RushNames.Chest)).Open();

    protected override void Steps()
    {
        foreach ((string name, string deed) in new[] { (RushNames.Order, "order"), (RushNames.Gnome, "building"), (RushNames.Merge, "merge"), (DataRush.TutorialIsland, "holm") })
        {
            Step(deed, () =>
            {
                // The window before is closed and given a second, so that "Deed" is read from the
                // new one.
                Stage.Click("OpenBtn");
                Stage.Run(1);
                Windows.ActivityTokenInfo(Begin(name)).Open();
                Stage.Frame();
                Assert.That(Stage.Text("Deed"), Is.EqualTo(Texts.Get($"window.event.token.how.{deed}")));
            });
        }
        Step("closes", () => Stage.Click("CloseBtn"));
    }
}
