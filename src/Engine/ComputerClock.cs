using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The state behind <see cref="Computer"/>.</summary>
internal sealed partial class ComputerClock
{
    /// <summary>Seconds. No frame takes so long, so the computer has slept.</summary>
    private const double LongestFrame = 60;

    private Func<double> _source = ReadUptime;
    private DateTime? _chosen;
    private double _chosenAt;

    public ComputerClock() => Look();

    /// <summary>What it was when the frame began.</summary>
    public double Uptime { get; private set; }

    /// <summary>Told from a gap between two frames, because a program gets no notice that the computer sleeps.</summary>
    public bool HasSlept => _source() - Uptime > LongestFrame;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    public bool IsChosen { get; set; }

    /// <summary>Once it was set it counts on from there.</summary>
    public DateTime UtcNow
    {
#pragma warning disable RS0030 // The one place that reads the system's clock.
        get => _chosen?.AddSeconds(Uptime - _chosenAt) ?? DateTime.UtcNow;
#pragma warning restore RS0030
        set => (_chosen, _chosenAt) = (value, Uptime);
    }

    /// <summary>The same in the player's zone.</summary>
    public DateTime Now
    {
        get => UtcNow + Zone.GetUtcOffset(UtcNow);
        set => UtcNow = DateTime.SpecifyKind(value - Zone.GetUtcOffset(DateTime.SpecifyKind(value, DateTimeKind.Unspecified)), DateTimeKind.Utc);
    }

    /// <summary>Takes over the time for a new frame.</summary>
    public void Look() => Uptime = _source();

    /// <summary>Counts by another clock than the system's.</summary>
    public void CountBy(Func<double> source)
    {
        _source = source;
        Look();
    }

    /// <summary>Of all clocks of a system only this one goes on while a portable computer sleeps and cannot be set.</summary>
    private static double ReadUptime()
    {
        const int LinuxBootTime = 7;
        const int MacMonotonic = 6;
        const double Nanoseconds = 1e9;
        const double Milliseconds = 1e3;
        if (OperatingSystem.IsWindows())
            return Environment.TickCount64 / Milliseconds;
        return ReadClock(OperatingSystem.IsLinux() ? LinuxBootTime : MacMonotonic, out TimeSpec time) == 0
            ? time.Seconds + (time.Nanoseconds / Nanoseconds)
            : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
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
