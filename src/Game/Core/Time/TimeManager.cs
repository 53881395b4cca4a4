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

    private NetworkTime? _request;
    private long _movedOn;
    private double _unixSeconds;
    private double _setAt;

    /// <summary>Sent once, when the time is known. Before that the clock follows the computer's.</summary>
    public Signal OnTimeInitialized { get; } = new();

    /// <summary>Whole seconds since 1970.</summary>
    public long Timestamp => _movedOn + (long)Math.Floor(_unixSeconds + Computer.Uptime - _setAt + Tolerance);

    /// <summary>The running request to the server, for tests to wait on.</summary>
    internal Task Answer => _request?.Answer ?? Task.CompletedTask;

    /// <summary>
    /// Moves the clock ahead, for debugging. The offset is saved, or jobs begun since would lie in the future at the next start.
    /// </summary>
    public void MoveOn(TimeSpan time)
    {
        _movedOn += (long)time.TotalSeconds;
        Preferences.Set(MovedOnKey, _movedOn.ToString(CultureInfo.InvariantCulture));
    }

    protected override void OnAdded()
    {
        _movedOn = long.TryParse(Preferences.Get(MovedOnKey), CultureInfo.InvariantCulture, out long movedOn) ? movedOn : 0;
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
            yield return Wait.Until(() => request.Answer.IsCompleted || Computer.Uptime - start >= LongestWait);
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
            // One frame later, so that the code that made this manager can begin to listen first.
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
