using Engine;

namespace Quillmere;

/// <summary>
/// Short waits of what is on the screen, in real time and to the millisecond. What is saved or promised to the player
/// counts by <see cref="CorvellGame.Utils.GetTimeStamp"/>.
/// </summary>
public sealed class TimerManager : Singleton<TimerManager>
{
    private const int NoTimer = -1;
    private const int Milliseconds = 1000;

    /// <summary>Frames are added up in floating point; a tick that lacks less than this is due.</summary>
    private const double Tolerance = 1e-6;

    private readonly Dictionary<int, Timer> _timers = [];
    private readonly List<Timer> _due = [];
    private TimerWheels? _wheels;
    private double _seconds;
    private int _lastId;

    /// <summary>Null while the game ends.</summary>
    private static TimerManager? Running => App.Manager<TimerManager>();

    private long Now => (long)((_seconds + Tolerance) * Milliseconds);

    /// <summary>Runs <paramref name="handler"/> once. Before <see cref="Init"/> it does nothing and returns -1.</summary>
    /// <returns>The timer's id.</returns>
    /// <param name="delay">Seconds.</param>
    /// <param name="handler">Gets the timer's id.</param>
    public static int Add(float delay, Action<int> handler) => Add(delay, 0, id =>
    {
        handler(id);
        return false;
    });

    /// <summary>Runs <paramref name="handler"/> after <paramref name="delay"/> seconds and then every <paramref name="cycle"/> seconds, as long as it returns true.</summary>
    /// <inheritdoc cref="Add(float, Action{int})"/>
    public static int Add(float delay, float cycle, Func<int, bool> handler)
    {
        TimerManager? manager = Running;
        return manager != null && manager._wheels is { } wheels ? manager.Start(wheels, delay, cycle, handler) : NoTimer;
    }

    /// <summary>Ends a timer. An id that is over or unknown is ignored.</summary>
    public static void Delete(int id)
    {
        TimerManager? manager = Running;
        if (manager != null && manager._timers.Remove(id, out Timer? timer))
            timer.Delete();
    }

    /// <summary>Ends the timers of the whole game.</summary>
    public static void DeleteAll()
    {
        TimerManager? manager = Running;
        if (manager == null)
            return;
        foreach (int id in manager._timers.Keys.ToArray())
            Delete(id);
    }

    /// <summary>Whether the timer will run again.</summary>
    public static bool IsExist(int id)
    {
        TimerManager? manager = Running;
        return manager != null && manager._timers.ContainsKey(id);
    }

    /// <summary>Timers can be added from now on.</summary>
    public void Init() => _wheels ??= new TimerWheels();

    /// <summary>Lets time pass and runs everything that falls due in it, in order.</summary>
    public void Tick(float seconds)
    {
        if (_wheels is null)
            return;
        _seconds += seconds;
        _wheels.TurnTo(Now, _due);

        // What a handler adds waits for the next tick, so nothing joins this list meanwhile.
        foreach (Timer timer in _due)
        {
            if (timer.IsDeleted)
                continue;
            if (Call(timer) && timer.Cycle > 0 && !timer.IsDeleted)
                _wheels.Add(timer, Now + timer.Cycle, Now);
            else
                _timers.Remove(timer.Id);
        }
        _due.Clear();
    }

    protected override void OnFrame() => Tick(Time.RealDelta);

    /// <summary>Computed in single precision, because as a double 0.29f seconds would be 289 milliseconds.</summary>
    private static long InMilliseconds(float seconds)
    {
        return (long)Math.Clamp(seconds * Milliseconds, 0, TimerWheels.LongestDelay);
    }

    /// <summary>Returns whether the timer runs again. One whose handler throws does not.</summary>
    private static bool Call(Timer timer)
    {
        try
        {
            return timer.Handler(timer.Id);
        }
        catch (Exception error)
        {
            Log.Error(error, "A timer ended");
            return false;
        }
    }

    private int Start(TimerWheels wheels, float delay, float cycle, Func<int, bool> handler)
    {
        var timer = new Timer(++_lastId, InMilliseconds(cycle), handler);
        _timers.Add(timer.Id, timer);
        wheels.Add(timer, Now + InMilliseconds(delay), Now);
        return timer.Id;
    }
}
