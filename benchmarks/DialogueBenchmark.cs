using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for a dialogue with three figures.</summary>
internal static class DialogueBenchmark
{
    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Init.Start();
        while (!GameManager.Instance.enterGame)
            stage.Frame();
        Measure.Time("the dialogue, until its first line is seen", aim: 0.05, times: 10, () =>
        {
            UIStoryLogic dialogue = UIStoryLogic.Create(["2_ClearFog"]);
            stage.Frame();
            dialogue.Host.Destroy();
        });
    }
}
