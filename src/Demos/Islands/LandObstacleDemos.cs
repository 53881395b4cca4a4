/*
 * Plays with a thistle and with fireflies on an emptied holm. The first demo leads one thistle
 * through its cuts, with Tap as the repeated move; the second skips ahead by setting the cut count
 * and waits for the timed cut. The third spreads fireflies over the view and catches the first.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A thistle of the holm, from its first cut to the offer of its last.</summary>
public sealed class LandRemoveObstacleDemo : LandDemo
{
    private ObstaclePiece? _thistle;

    protected override void Open()
    {
        SailToEmptyHolm();
        DataEventLand.Instance.UpdateEnergy(30, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _thistle = (ObstaclePiece)PutOnLand("E99_OB3_A");
        Tap();
    }

    protected override void Steps()
    {
        Step("is cut", () => Stage.Click("ClickBtn"));
        Step("gives its loot", Tap);
        Step("offers its last cut", () =>
        {
            // Repeats the round of the earlier steps, which is tap, cut and tap for the loot; the
            // tap after that brings the offer.
            Tap();
            Stage.Click("ClickBtn");
            Tap();
            Tap();
        });
    }

    private void Tap()
    {
        if (_thistle != null)
            _thistle.OpenUI();
        Stage.Run(1);
    }
}

/// <summary>The last cut of a thistle, which takes a while.</summary>
public sealed class LandRemoveObstacleTimeDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        DataEventLand.Instance.UpdateEnergy(30, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        var thistle = (ObstaclePiece)PutOnLand("E99_OB3_A");
        // Set before StartCut, so that the cut which begins is already the last one, with its
        // waiting time.
        thistle.Obstacle.cutTimes = 2;
        thistle.StartCut();
    }

    protected override void Steps()
    {
        Step("its last seconds are free", () =>
        {
            // Lets the span of the free seconds pass, then runs the game for a second so that the
            // free button can appear before the next step clicks it.
            Stage.Sleep(TimeSpan.FromSeconds(ConstantsManager.FreeSeconds));
            Stage.Run(1);
        });
        Step("holds a chest", () => Stage.Click("FreeBtn"));
    }
}

/// <summary>A wave of fireflies that has reached the holm.</summary>
public sealed class LandFireflyDemo : LandDemo
{
    protected override void Open()
    {
        SailToEmptyHolm();
        FireflyManager.Instance.CreatetEventFirefly(0);
        // Spreads them around the middle of the view: index 0 is 320 to the left and 120 up, index
        // 1 is 160 to the left and 180 up, and index 2 is straight above the middle.
        foreach ((int i, UILandFireflySprite firefly) in Stage.All<UILandFireflySprite>().Index())
            firefly.Transform.Position = Camera.Main.Transform.Position + new Vector2(160 * (i - 2), 120 + (60 * (i % 2)));
    }

    protected override void Steps() => Step("one is caught", () => Stage.All<UILandFireflySprite>()[0].OnPointerClick());
}
