using Engine;

namespace Quillmere;

/// <summary>Runs named in-game notices when their time has come, counted in real seconds, so also through a pause.</summary>
public sealed class GamingNotificationManager : Singleton<GamingNotificationManager>
{
    private const string PollTag = "onCalTime";

    private readonly OrderedDictionary<string, NoticeObj> objs = [];

    public void Init()
    {
        objs.Clear();
        Routine.StopTagged(PollTag);
        Run(OnCalTime(), PollTag);
    }

    /// <summary>Replaces a notice of the same id.</summary>
    public void OnRegistEvent(string id, float time, Action? cb) => objs[id] = new NoticeObj(time, cb, Computer.Uptime);

    public void OnDeleteEvent(string id) => objs.Remove(id);

    private IEnumerator<Wait> OnCalTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (objs.Count > 0)
                RunWhatIsDue();
        }
    }

    private void RunWhatIsDue()
    {
        // Taken out first, because a callback may register or delete notices.
        KeyValuePair<string, NoticeObj>[] due = [.. objs.Where(notice => notice.Value.initStartTime + notice.Value.delay <= Computer.Uptime)];
        foreach ((string id, _) in due)
            objs.Remove(id);
        foreach ((string id, NoticeObj notice) in due)
        {
            if (notice.cb is { } callback)
                News.Tell(callback, id);
        }
    }

    private sealed record NoticeObj(float delay, Action? cb, double initStartTime);
}
