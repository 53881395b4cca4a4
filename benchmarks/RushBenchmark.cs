using System.Numerics;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What twenty token sprites and eight fireflies in view add to a quiet frame, and how long the player waits for the track.</summary>
internal static class RushBenchmark
{
    private const int Sprites = 20;
    private const int Fireflies = 8;
    private const int Frames = 600;
    private const double ThreeFrames = 0.05;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        Look(stage, "a frame without token sprites");
        for (int i = 0; i < Sprites; i++)
        {
            Vector2 place = Camera.Main.Transform.Position + new Vector2(((i % 5) - 2) * 120, ((i / 5) - 2) * 100);
            RushManager.Instance.rushActivitySpriteList.Show(new ActivitySpriteData { obid = RushManager.FiveTokens, spriteIndex = i, x = place.X, y = place.Y });
        }
        Look(stage, $"a frame with {Sprites} token sprites");
        // What is made once in a run of the game is no garbage, so the second wave is the one to compare.
        foreach (string wave in new[] { "first", "second" })
        {
            UIFireflySprite[] flying = [.. Enumerable.Range(0, Fireflies).Select(SendFirefly)];
            Vector2 start = flying[0].Transform.Position;
            Look(stage, $"a frame with these and a {wave} wave of {Fireflies} fireflies", settle: 3);
            if (flying[0].Transform.Position == start || !Array.TrueForAll(flying, firefly => firefly.IsFlying))
                throw new InvalidOperationException("The fireflies did not fly all the time.");
            Array.ForEach(flying, firefly => firefly.Leave());
        }

        (DataRush.Instance.MainSlot.currentRush, DataRush.Instance.MainSlot.token) = (RushNames.Chest, 60);
        RushManager.Instance.LoadRushData();
        foreach (string when in new[] { "for the first time", "again" })
        {
            UIManager.Instance.CloseUI(ModuleEnum.UIRushChestActivityLogic);
            stage.Run(2);
            Measure.Time($"the track opens {when}", ThreeFrames, times: 1, () =>
            {
                Windows.RushChestActivity(isShowArrow: false).Open();
                stage.Frame();
            });
        }
        Look(stage, "a frame with the track");
    }

    private static UIFireflySprite SendFirefly(int number) => FireflySprite.Create<UIFireflySprite>(
        "effects_magicspirit", Camera.Main.Transform.Position + new Vector2((number * 70) - 520, 300), UIControl.Shown.uiGameCanvas);

    private static void Look(Stage stage, string what, float settle = 10)
    {
        stage.Run(settle);
        (int littering, long most) = (0, 0);
        for (int i = 0; i < Frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            stage.Frame();
            long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
            (littering, most) = (littering + Math.Sign(garbage), Math.Max(most, garbage));
        }
        // Frames are counted, because an average would hide the sprites among the clocks that tick each second.
        Measure.PrintFrames($"{what} (garbage in {littering} of {Frames}, {most} bytes at most)", aim: 0.002, Measure.Work(Frames, stage.Frame));
    }
}
