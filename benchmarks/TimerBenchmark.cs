using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What the countdowns of a busy screen cost.</summary>
internal static class TimerBenchmark
{
    private const int Timers = 1000;
    private const int Frames = 10_000;

    public static void Run()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        TimerManager timers = TimerManager.Instance;
        timers.Init();
        for (int i = 0; i < Timers; i++)
            TimerManager.Add(i / (float)Timers, 1, _ => true);
        // Once through all places of a round, so that each has the room it needs.
        RunFrames(timers);

        long before = GC.GetAllocatedBytesForCurrentThread();
        RunFrames(timers);
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        Measure.Time($"{Frames} frames with {Timers} running timers", aim: 1, times: 5, () => RunFrames(timers));
        Console.WriteLine($"{"their garbage",-44} {garbage,8} bytes   aim 0{(garbage > 0 ? "   MISSED" : "")}");
    }

    private static void RunFrames(TimerManager timers)
    {
        for (int i = 0; i < Frames; i++)
            timers.Tick(1 / 60f);
    }
}
