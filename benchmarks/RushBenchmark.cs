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
        using var stage = new Stage();
        Island.Arrive(stage);
        Look(stage, "a frame without token sprites");
        for (int i = 0; i < Sprites; i++)
        {
            Vector2 place = Camera.Main.Transform.Position + new Vector2(((i % 5) - 2) * 120, ((i / 5) - 2) * 100);
            RushManager.Instance.rushActivitySpriteList.Show(new ActivitySpriteData { obid = RushManager.FiveTokens, spriteIndex = i, x = place.X, y = place.Y });
        }
        Look(stage, $"a frame with {Sprites} token sprites");
        for (int i = 0; i < Fireflies; i++)
        {
            Vector2 place = Camera.Main.Transform.Position + new Vector2((i * 70) - 520, 300);
            FireflySprite.Create<UIFireflySprite>("effects_magicspirit", place, UIControl.Shown.uiGameCanvas);
        }
        Look(stage, $"a frame with these and {Fireflies} fireflies", settle: 3);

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

    private static void Look(Stage stage, string what, float settle = 10)
    {
        stage.Run(settle);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
            stage.Frame();
        long garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        Measure.PrintFrames($"{what} ({garbage} bytes of garbage)", aim: 0.002, Measure.Work(Frames, stage.Frame));
    }
}
