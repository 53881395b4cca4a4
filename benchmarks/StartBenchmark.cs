using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long a player looks at the title picture, without the waits that let it breathe.</summary>
internal static class StartBenchmark
{
    public static void Run()
    {
        using var stage = new Stage();
        Measure.Time("start until the island stands", aim: 1, times: 1, () =>
        {
            WarmUp.Begin();
            StartGame(stage);
        });
        stage.Restart();
        Measure.Time("    again", aim: 0.5, times: 1, () => StartGame(stage));
    }

    private static void StartGame(Stage stage)
    {
        Init.Start();
        while (!GameManager.Instance.enterGame)
            stage.Frame();
    }
}
