using System.Diagnostics;
using static SDL.SDL3;

namespace Engine.Backends;

/// <summary>
/// Keeps frames from coming faster than the screen shows them. Showing a frame usually waits for the screen by itself;
/// some drivers do not, and a frame that looks like the one before is not shown at all.
/// </summary>
internal sealed class FramePacer(DesktopWindow window)
{
    /// <summary>A little short of a whole frame, so that it never holds up a driver that does wait.</summary>
    private const double PartOfFrame = 0.95;
    private const double Nanoseconds = 1e9;

    private long _lastFrame;

    private double SecondsOfFrame => Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds;

    public void Wait()
    {
        double left = (PartOfFrame / window.RefreshRate) - SecondsOfFrame;
        if (left > 0)
            SDL_DelayNS((ulong)(left * Nanoseconds));
        _lastFrame = Stopwatch.GetTimestamp();
    }
}
