using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Benchmarks;

/// <summary>Times something and prints it beside its aim.</summary>
internal static partial class Measure
{
    private const int ProcessClock = 2;
    private const int ThreadClock = 3;

    /// <param name="what">The label of the line.</param>
    /// <param name="aim">Seconds.</param>
    /// <param name="times">How often it runs.</param>
    /// <param name="action">What is timed.</param>
    public static void Time(string what, double aim, int times, Action action) => Print(what, aim, Clock(times, action));

    /// <summary>Prints times beside their aim in seconds, which the median has to keep.</summary>
    public static void Print(string what, double aim, Times times) => Print(what, aim, times, times.Median);

    /// <summary>The same for frames, where the slow ones are what a player notices: the 99th percentile has to keep the aim too.</summary>
    public static void PrintFrames(string what, double aim, Times times) => Print(what, aim, times, times.Percentile(99));

    /// <summary>Runs something several times, by the clock on the wall.</summary>
    public static Times Clock(int times, Action action) => Repeat(times, action, static () => Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency);

    /// <summary>Like <see cref="Clock"/>, but counts only the time in which this thread really worked.</summary>
    public static Times Work(int times, Action action) => Repeat(times, action, static () => Read(ThreadClock));

    /// <summary>Like <see cref="Work"/>, with all other threads of the program.</summary>
    public static Times WorkOfAll(int times, Action action) => Repeat(times, action, static () => Read(ProcessClock));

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

    private static void Print(string what, double aim, Times times, double judged)
    {
        string others = times.Count == 1 ? "" : $"first {times.First,8:0.00}   99th {times.Percentile(99),8:0.00}";
        Console.WriteLine($"{what,-44} {times.Median,9:0.00} ms   {others,-30}   aim {aim * 1000} ms{(judged > aim * 1000 ? "   MISSED" : "")}");
    }

    private static Times Repeat(int times, Action action, Func<double> now)
    {
        var taken = new double[times];
        for (int i = 0; i < times; i++)
        {
            double start = now();
            action();
            taken[i] = now() - start;
        }
        return new Times(taken);
    }

    /// <summary>In milliseconds.</summary>
    private static double Read(int clock)
    {
        _ = ReadClock(clock, out TimeSpec time);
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
