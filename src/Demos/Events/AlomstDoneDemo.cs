/*
 * Offers to buy the step that the player has nearly reached, first without and then with the
 * premium rewards, and checks that the purchase adds a step.
 */
namespace Quillmere.Demos;

/// <summary>The offer of a missing step: without the golden key, and with it.</summary>
public sealed class AlomstDoneDemo : RushDemo
{
    protected override void Open()
    {
        SetGems(100);
        Windows.AlomstDone(null, Begin(RushNames.Chest, tokens: 18)).Open();
    }

    protected override void Steps()
    {
        Step("with the key", () =>
        {
            Stage.Click("CloseBtn");
            Stage.Run(1);
            DataRush.Instance.SetLockPremiumReward(DataRush.Instance.MainSlot);
            Windows.AlomstDone(null, DataRush.Instance.MainSlot).Open();
        });
        Step("buys", () =>
        {
            Stage.Click("OpenBtn");
            // The first two steps take 12 tokens and the third ends at 20, so 18 tokens have noted
            // two steps, and the bought one makes three.
            Assert.That(DataRush.Instance.MainSlot.stepRewards, Has.Count.EqualTo(3));
        });
    }
}
