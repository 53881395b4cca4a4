using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>
/// Shows the time that is left: "Parts/Countdown", or this element around any label. It reads the game's clock, so it is right
/// after a pause or sleep too. While it is hidden or its window closes it calls nobody; shown again, it catches up.
/// </summary>
public sealed class Countdown : Component
{
    private Running? _running;
    private long _shown;

    public required Label Label { get; init; }

    /// <summary>Writes the seconds, at first as "25:01:01". For days take <see cref="Utils.GetWorkerDayTimeText"/>. Set it before the start.</summary>
    public Func<int, string> Format { get; set; } = Utils.GetTimeText;

    /// <summary>By the clock, never below 0. While it does not run, what it shows.</summary>
    public long SecondsLeft => _running is null ? _shown : Math.Max(0, _running.End - Utils.GetTimeStamp());

    /// <summary>Counts down to a moment, in place of whatever it counted before.</summary>
    /// <param name="timeStamp">The end, in seconds since 1970.</param>
    /// <param name="ended">Runs once at the end. If that has passed, in the next frame and not within this call.</param>
    /// <param name="ticked">Gets the seconds left, at once and whenever they change. After a pause it skips some.</param>
    public void RunUntil(long timeStamp, Action? ended = null, Action<long>? ticked = null)
    {
        _running = new Running(timeStamp, ended, ticked);
        Write(SecondsLeft);
        ticked?.Invoke(_shown);
    }

    /// <summary>Like <see cref="RunUntil"/>, for so many seconds from now.</summary>
    public void RunFor(long seconds, Action? ended = null, Action<long>? ticked = null) => RunUntil(Utils.GetTimeStamp() + seconds, ended, ticked);

    /// <summary>Shows a time that stands still, such as the length of a job that has not begun. Whatever ran never ends.</summary>
    public void ShowStill(long seconds)
    {
        _running = null;
        Write(Math.Max(0, seconds));
    }

    // Late, so that one which was hidden is right in the frame that shows it again.
    protected override void OnLateFrame()
    {
        if (_running is not { } running)
            return;
        long left = SecondsLeft;
        if ((left == _shown && left > 0) || IsWindowClosing())
            return;
        if (left != _shown)
        {
            Write(left);
            running.Ticked?.Invoke(left);
        }
        // The handler may have started it anew or closed the window.
        if (left > 0 || !ReferenceEquals(_running, running) || IsDestroyed || IsWindowClosing())
            return;
        _running = null;
        running.Ended?.Invoke();
    }

    private bool IsWindowClosing()
    {
        UIBase? window = Host.GetInParents<UIBase>();
        return window != null && window.UIIsClose();
    }

    private void Write(long seconds)
    {
        _shown = seconds;
        Label.Text = Format(int.CreateSaturating(seconds));
    }

    private sealed record Running(long End, Action? Ended, Action<long>? Ticked);
}
