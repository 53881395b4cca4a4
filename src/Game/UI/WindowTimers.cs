using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>The timers that end with a window, by their tags.</summary>
internal sealed class WindowTimers
{
    /// <summary>Any number of timers may have this tag, but only one each other.</summary>
    public const string ForMany = "defaultTimerTag";

    private readonly Dictionary<string, List<int>> _ids = [];
    private bool _hasEnded;

    /// <summary>Starts a timer, unless the window is closing: then the answer is -1.</summary>
    public int Add(string tag, bool isLoop, Func<int> start)
    {
        if (_hasEnded)
            return -1;
        if (!_ids.TryGetValue(tag, out List<int>? ids))
            _ids[tag] = ids = [];
        if (tag != ForMany && ids.Count > 0)
        {
            if (isLoop)
                Log.Error($"不允许同一个标签出现多个计时器 tag={tag}");
            Delete(ids);
        }
        int id = start();
        ids.Add(id);
        return id;
    }

    public void End()
    {
        _hasEnded = true;
        foreach (List<int> ids in _ids.Values)
            Delete(ids);
    }

    private static void Delete(List<int> ids)
    {
        foreach (int id in ids)
            TimerManager.Delete(id);
        ids.Clear();
    }
}
