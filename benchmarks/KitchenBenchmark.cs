using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>How long the player waits for the kitchen while all its places are taken.</summary>
internal static class KitchenBenchmark
{
    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Init.Start();
        while (!GameManager.Instance.enterGame)
            stage.Frame();
        foreach ((char friend, string dish) in "ABCDEF".Zip(["RC_A", "RC_D", "RC_B", "RC_F", "RC_K", "RC_C"]))
            DataGameOrder.Instance.InsertNewOrder($"NPC_{friend}", dish);
        Measure.Time("the kitchen, until it is seen", aim: 0.05, times: 10, () =>
        {
            UIOrderLogic kitchen = UIOrderLogic.Create();
            stage.Frame();
            kitchen.Host.Destroy();
        });
        Measure.Time("the kitchen and its recipe book, until that is seen", aim: 0.05, times: 10, () =>
        {
            UIOrderLogic kitchen = UIOrderLogic.Create();
            stage.Frame();
            kitchen.m_RecipesToggle.IsOn = true;
            stage.Frame();
            kitchen.Host.Destroy();
        });
    }
}
