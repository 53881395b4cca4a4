using System.Numerics;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What twenty token sprites in view add to a quiet frame.</summary>
internal static class RushBenchmark
{
    private const int Sprites = 20;
    private const int Frames = 600;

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
    }

    private static void Look(Stage stage, string what)
    {
        stage.Run(10);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
            stage.Frame();
        long garbage = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        Measure.PrintFrames($"{what} ({garbage} bytes of garbage)", aim: 0.002, Measure.Work(Frames, stage.Frame));
    }
}
