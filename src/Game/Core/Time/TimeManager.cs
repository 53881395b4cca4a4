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
    private const double Patience = 3;

    /// <summary>Frames are added up in floating point; a second that lacks less than this is over.</summary>
    private const double Tolerance = 1e-6;

    private const string MovedOnKey = "clock_moved_on";

    private NetworkTime? _request;
    private int _movedOn;
    private double _unixSeconds;
    private double _setAt;

    /// <summary>Told once, when the time is known. Before that the clock shows what the computer thinks.</summary>
    public Signal OnTimeInitialized { get; } = new();

    /// <summary>Whole seconds since 1970.</summary>
    public long Timestamp => _movedOn + (long)Math.Floor(_unixSeconds + Computer.Uptime - _setAt + Tolerance);

    /// <summary>What the server has to say, for tests that wait for it.</summary>
    internal Task Answer => _request?.Answer ?? Task.CompletedTask;

    /// <summary>
    /// Lets the clock jump, for tries. It stays ahead in later runs too, or jobs that have begun since would lie in the future.
    /// </summary>
    public void MoveOn(TimeSpan time)
    {
        _movedOn += (int)time.TotalSeconds;
        Preferences.Set(MovedOnKey, _movedOn);
    }

    protected override void OnAdded()
    {
        _movedOn = Preferences.GetInt(MovedOnKey);
        SetTime(Computer.UtcNow);
        Run(FindTime());
    }

    protected override void OnDestroy() => _request?.Dispose();

    private IEnumerator<Wait> FindTime()
    {
        if (Settings.NtpServer.Length > 0 && !Computer.IsTimeChosen)
        {
            using var request = new NetworkTime(Settings.NtpServer);
            _request = request;
            double start = Computer.Uptime;
            yield return Wait.Until(() => request.Answer.IsCompleted || Computer.Uptime - start >= Patience);
            if (request.Answer is { IsCompletedSuccessfully: true, Result: { } time })
            {
                SetTime(time);
            }
            else
            {
                SetTime(Computer.UtcNow);
                Log.Warn("NTP is using device time.");
            }
        }
        else
        {
            // Whoever made the clock begins to listen in this frame.
            yield return Wait.Frame;
        }
        OnTimeInitialized.Send();
    }

    private void SetTime(DateTime time)
    {
        _unixSeconds = (time - DateTime.UnixEpoch).TotalSeconds;
        _setAt = Computer.Uptime;
    }
}
