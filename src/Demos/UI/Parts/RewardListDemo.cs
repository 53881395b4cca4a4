/*
 * Shows reward lists of different lengths and checks the layout by the slots' bounds. Build shows
 * three fixed rewards, which the first step reads; after that the private Show replaces the list
 * with a given count and measures it. The expected scale tells whether the list had to shrink: 7
 * rewards keep 1, while 23 go down to 0.7.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>A few rewards, more than a row holds, more than the list holds, and none.</summary>
public sealed class RewardListDemo : Demo
{
    private RewardList Rewards => Stage.Find<RewardList>("Rewards");

    protected override void Build()
    {
        Templates.Make("Prefabs/Demos/RewardList");
        Rewards.Show([ShownReward.Of(Define.Currency.COIN, 250), new(Sprites.Get("CH1_A")), new(Sprites.Get("A3"), 2)]);
    }

    protected override void Steps()
    {
        Step("tells amounts above one", () => Assert.That(Rewards.Slots.Select(slot => slot.Amount.Text), Is.EqualTo(["×250", "", "×2"])));
        Step("takes two rows", () => Show(7, scale: 1));
        Step("shrinks", () => Show(23, scale: 0.7f));
        Step("shows one", () => Show(1, scale: 1));
        Step("shows none", () =>
        {
            Rewards.Show([]);
            Assert.That(Stage.All<RewardSlot>(), Is.Empty);
        });
    }

    private void Show(int count, float scale)
    {
        Rewards.Show(Enumerable.Range(1, count).Select(amount => ShownReward.Of(Define.Currency.CRYSTAL, amount)));

        Rect[] slots = [.. Stage.All<RewardSlot>().Select(slot => slot.RectTransform.BoundsIn(Rewards.Transform))];
        // Bounds are taken in the list's own space and compared with half its size, as distances
        // from its middle; 0.01 allows for rounding.
        Vector2 half = (Rewards.RectTransform.Size / 2) + new Vector2(0.01f);
        // Two slots on the same spot would share a centre and lower this count.
        Assert.That(slots.DistinctBy(slot => slot.Center).Count(), Is.EqualTo(count));
        Assert.That(slots.All(slot => slot.Right <= half.X && slot.Top <= half.Y), "All are inside.");
        // Slots with equal Y form a row, and centres that average 0 put the row in the middle.
        Assert.That(slots.GroupBy(slot => slot.Y).Select(row => row.Average(slot => slot.Center.X)), Is.All.EqualTo(0).Within(0.01), "Each row is centred.");
        Assert.That(Rewards.Slots[0].Transform.LocalScale.X, Is.EqualTo(scale).Within(0.01));
    }
}
