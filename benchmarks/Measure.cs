using System.Diagnostics;

namespace Benchmarks;

/// <summary>Times something and prints it beside its aim.</summary>
internal static class Measure
{
    /// <param name="what">Is printed.</param>
    /// <param name="aim">Seconds.</param>
    /// <param name="times">The best of so many counts.</param>
    /// <param name="action">Is timed.</param>
    public static void Time(string what, double aim, int times, Action action)
    {
        double best = double.PositiveInfinity;
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        Console.WriteLine($"{what,-44} {best * 1000,9:0.00} ms   aim {aim * 1000} ms{(best > aim ? "   MISSED" : "")}");
    }
}
