using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long a player looks at the title picture, without the waits that let it breathe.</summary>
internal static class StartBenchmark
{
    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        List<double> frames = [];
        Measure.Time("start until the island stands", aim: 1, times: 1, () =>
        {
            WarmUp.Begin();
            frames = StartGame(stage);
        });
        Console.WriteLine($"    its longest frames, ms: {string.Join(", ", frames.Index().OrderByDescending(frame => frame.Item).Take(6).Order().Select(frame => $"{frame.Item:0} (no. {frame.Index})"))}");
        stage.Restart();
        Measure.Time("    again", aim: 0.5, times: 1, () => StartGame(stage));
    }

    /// <summary>Returns the work of each frame, in milliseconds.</summary>
    private static List<double> StartGame(Stage stage)
    {
        List<double> frames = [];
        Init.Start();
        while (!GameManager.Instance.enterGame)
            frames.Add(Measure.Work(1, stage.Frame).First);
        return frames;
    }
}
