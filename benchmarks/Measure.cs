using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Benchmarks;

/// <summary>Times something and prints it beside its aim.</summary>
internal static partial class Measure
{
    /// <param name="what">The label of the line.</param>
    /// <param name="aim">Seconds.</param>
    /// <param name="times">How often it runs; the shortest time counts.</param>
    /// <param name="action">What is timed.</param>
    public static void Time(string what, double aim, int times, Action action) => Print(what, aim, Best(times, action));

    /// <summary>Prints a time beside its aim.</summary>
    /// <param name="what">The label of the line.</param>
    /// <param name="aim">Seconds.</param>
    /// <param name="milliseconds">The measured time.</param>
    public static void Print(string what, double aim, double milliseconds) =>
        Console.WriteLine($"{what,-44} {milliseconds,9:0.00} ms   aim {aim * 1000} ms{(milliseconds > aim * 1000 ? "   MISSED" : "")}");

    /// <summary>The shortest of several times, in milliseconds: the others were disturbed by something.</summary>
    public static double Best(int times, Action action)
    {
        double best = double.PositiveInfinity;
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }

    /// <summary>Lets the program use only so many cores meanwhile, where the system allows that.</summary>
    public static void OnCores(int count, Action action)
    {
        if (!OperatingSystem.IsLinux() && !OperatingSystem.IsWindows())
        {
            action();
            return;
        }
        using var process = Process.GetCurrentProcess();
        nint before = process.ProcessorAffinity;
        process.ProcessorAffinity = (1 << count) - 1;
        action();
        process.ProcessorAffinity = before;
    }

    /// <summary>Like <see cref="Best"/>, but counts only the time in which this thread really worked.</summary>
    public static double BestWork(int times, Action action)
    {
        double best = double.PositiveInfinity;
        for (int i = 0; i < times; i++)
        {
            double start = WorkOfThisThread();
            action();
            best = Math.Min(best, WorkOfThisThread() - start);
        }
        return best;
    }

    /// <summary>In milliseconds.</summary>
    private static double WorkOfThisThread()
    {
        const int Thread = 3;
        _ = ReadClock(Thread, out TimeSpec time);
        return (time.Seconds * 1e3) + (time.Nanoseconds / 1e6);
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out TimeSpec time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct TimeSpec
    {
        public readonly nint Seconds;
        public readonly nint Nanoseconds;
    }
}
