using System.Globalization;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// The game's clock. A time server tells it the time once; from then on it counts by itself, so that moving the
/// computer's clock moves nothing. Without a server it starts from the computer's clock. Ask it through
/// <see cref="CorvellGame.Utils.GetTimeStamp"/>.
/// </summary>
public sealed class TimeManager : Singleton<TimeManager>
{
    /// <summary>Seconds that the start of the game waits for a server.</summary>
    private const double LongestWait = 3;

    /// <summary>Frames are added up in floating point; a second that lacks less than this is over.</summary>
    private const double Tolerance = 1e-6;

    private const string MovedOnKey = "clock_moved_on";

    private Routine? _finding;
    private NetworkTime? _request;
    private long _movedOn;
    private double _unixSeconds;
    private double _setAt;
    private double _askedAt;
    private bool _isTimeInitialized;

    /// <summary>Sent once to each listener, when the time is known. Before that the clock follows the computer's.</summary>
    public Signal OnTimeInitialized { get; private set; } = new();

    /// <summary>The server gave no time, and the computer's clock has taken its place.</summary>
    public Signal OnTimeRequestError { get; } = new();

    /// <summary>Whoever sets it to true tells the listeners of <see cref="OnTimeInitialized"/>, if it was not known before.</summary>
    public bool IsTimeInitialized
    {
        get => _isTimeInitialized;
        set
        {
            if (_isTimeInitialized == value)
                return;
            _isTimeInitialized = value;
            if (!value)
                return;
            Signal waiting = OnTimeInitialized;
            OnTimeInitialized = new Signal();
            waiting.Send();
        }
    }

    /// <summary>Whole seconds since 1970.</summary>
    public long Timestamp => (long)Math.Floor(Seconds + Tolerance);

    /// <summary>Whole milliseconds since 1970.</summary>
    public double Milliseconds => Math.Floor((Seconds + Tolerance) * 1000);

    /// <summary>In world time.</summary>
    public DateTime Date => DateTime.UnixEpoch.AddSeconds(Seconds);

    /// <summary>The running request to the server, for tests to wait on.</summary>
    internal Task Answer => _request?.Answer ?? Task.CompletedTask;

    private double Seconds
    {
        get
        {
            _askedAt = Computer.Uptime;
            return _movedOn + _unixSeconds + _askedAt - _setAt;
        }
    }

    /// <summary>Seconds that the computer's clock has no hand in; only differences mean anything.</summary>
    public static double GetSystemUptime() => Computer.Uptime;

    /// <summary>
    /// Moves the clock ahead, for debugging. The offset is saved, or jobs begun since would lie in the future at the next start.
    /// </summary>
    public void MoveOn(TimeSpan time)
    {
        _movedOn += (long)time.TotalSeconds;
        Preferences.Set(MovedOnKey, _movedOn.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Asks for the time anew. The clock goes on meanwhile.</summary>
    public void Reset()
    {
        _finding?.Stop();
        Dispose();
        IsTimeInitialized = false;
        _finding = Run(FindTime());
    }

    /// <summary>Gives up waiting for the server.</summary>
    public void Dispose() => _request?.Dispose();

    /// <summary>Logs what the clock counts from.</summary>
    public void OnDebugTime()
    {
        Log.Error(string.Create(CultureInfo.InvariantCulture, $"lastSytemUptime: {_askedAt}"));
        Log.Error(string.Create(CultureInfo.InvariantCulture, $"updateTime: {_setAt}"));
        Log.Error(string.Create(CultureInfo.InvariantCulture, $"ntpDate: {DateTime.UnixEpoch.AddSeconds(_unixSeconds + _askedAt - _setAt)}"));
    }

    protected override void OnAdded()
    {
        _movedOn = long.TryParse(Preferences.Get(MovedOnKey), CultureInfo.InvariantCulture, out long movedOn) ? movedOn : 0;
        SetTime(Computer.UtcNow);
        _finding = Run(FindTime());
    }

    protected override void OnDestroy() => Dispose();

    private IEnumerator<Wait> FindTime()
    {
        if (Settings.NtpServer.Length > 0 && !Computer.IsTimeChosen)
        {
            using var request = new NetworkTime(Settings.NtpServer);
            _request = request;
            double start = Computer.Uptime;
            yield return Wait.Until(() => request.Answer.IsCompleted || Computer.Uptime - start >= LongestWait);
            if (request.Answer is { IsCompletedSuccessfully: true, Result: { } time })
            {
                SetTime(time);
                IsTimeInitialized = true;
            }
            else
            {
                SetTime(Computer.UtcNow);
                IsTimeInitialized = true;
                Log.Warn("NTP is using device time.");
                OnTimeRequestError.Send();
            }
        }
        else
        {
            // One frame later, so that the code that made this manager can begin to listen first.
            yield return Wait.Frame;
            IsTimeInitialized = true;
        }
    }

    private void SetTime(DateTime time)
    {
        _unixSeconds = (time - DateTime.UnixEpoch).TotalSeconds;
        _setAt = Computer.Uptime;
    }
}
