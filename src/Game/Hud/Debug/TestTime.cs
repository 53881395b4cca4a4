using Engine;

namespace Quillmere;

/// <summary>Logs how far a budget of time reaches through steps of fixed cost. It changes nothing.</summary>
public sealed class TestTime : Component
{
    private static readonly int[] Costs = [0, 100, 190, 190, 190, 190, 190, 190, 190, 190, 200];

    /// <returns>The step that is reached, and how much of it the rest would pay, up to 1.</returns>
    internal static (int Step, float Part) Walk(int budget)
    {
        int step = 0;
        for (int i = 0; i < Costs.Length - 1; i++)
        {
            if (Costs[i] > budget)
                continue;
            budget -= Costs[i];
            step = i + 1;
        }
        return (step, Math.Min((float)budget / Costs[step], 1));
    }

    protected override void OnFirstFrame()
    {
        (int step, float part) = Walk(budget: 2000);
        Log.Info($"{step} {part}");
    }
}
