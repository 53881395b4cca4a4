using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for the gem shop.</summary>
internal static class GemShopBenchmark
{
    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Arrive(stage);
        Measure.Time("the gem shop, until its cards are there", aim: 0.05, times: 10, () =>
        {
            UIGemShopLogic window = UIGemShopLogic.Create();
            stage.Frame();
            window.Host.Destroy();
        });
    }
}
