/*
 * Plays the track window of a rush: a normal prize is claimed, the key is bought, and a premium
 * prize is claimed with it. The other three rushes then follow in the same window, each begun in
 * the main slot in place of the one before.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A rush with two steps behind it: a claim, the golden key, and then the heads of the other rushes.</summary>
public sealed class RushChestActivityDemo : RushDemo
{
    private RushDataSave _slot = new();

    protected override void Open()
    {
        SetGems(500);
        _slot = Begin(RushNames.Chest, tokens: 15);
        Windows.RushChestActivity(isShowArrow: false).Open();
    }

    protected override void Steps()
    {
        Step("claims", () =>
        {
            // The first two steps take 12 of the 15 tokens, which leaves 3 of the 8 for the third.
            Assert.That((Stage.Text("Progress/Text"), Stage.Text("CurIndex")), Is.EqualTo(("3/8", "3")));
            Stage.Click("UIActivityItem1/NormalItem/Card");
            Stage.Find<Image>("UIActivityItem1/NormalItem/Finished");
        });
        Step("buys the key", () =>
        {
            Stage.Click("BuyPremiumRewards");
            Stage.Run(1);
            Stage.Click("OpenBtn");
            Stage.Run(1);
            Stage.Click("UIActivityItem2/PremiumItem/Card");
            // Two steps with a normal and a premium prize each make four. One of each kind has
            // been claimed, so two are left.
            Assert.That(RushManager.Instance.TrackOf(_slot).Unclaimed, Has.Count.EqualTo(2));
        });
        // The tokens show a track at its beginning, on its way, and with far more than a step asks
        // for.
        foreach ((string rush, int tokens) in new[] { (RushNames.Order, 0), (RushNames.Gnome, 60), (RushNames.Merge, 9999) })
        {
            Step(rush, () =>
            {
                // The old window goes before Begin replaces the data in the slot.
                CloseTrack();
                Begin(rush, tokens);
                Windows.RushChestActivity(isShowArrow: false).Open();
            });
        }
        Step("closes", CloseTrack);
    }
}
