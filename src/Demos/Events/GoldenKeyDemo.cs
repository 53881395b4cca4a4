/*
 * Gives the player 1000 gems, opens the offer for a fresh rush, and checks that buying sets the
 * premium flag of the main slot.
 */
namespace Quillmere.Demos;

/// <summary>The offer of the premium rewards.</summary>
public sealed class GoldenKeyDemo : RushDemo
{
    protected override void Open()
    {
        SetGems(1000);
        Windows.GoldenKey(null, Begin(RushNames.Chest)).Open();
    }

    protected override void Steps() => Step("buys", () =>
    {
        Stage.Click("OpenBtn");
        Assert.That(DataRush.Instance.MainSlot.isLockPremiumReward);
    });
}
