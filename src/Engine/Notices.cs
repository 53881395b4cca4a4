namespace Engine;

/// <summary>Messages that the player's desktop shows while the game is minimised. Coming back drops them, shown or not.</summary>
public static class Notices
{
    /// <summary>The player clicked the notice with this id. The window comes back by itself.</summary>
    public static Signal<int> Clicked => Board.Clicked;

    private static NoticeBoard Board => World.Current.Service<NoticeBoard>();

    /// <summary>Replaces a notice with the same id that has not been shown yet.</summary>
    /// <param name="seconds">From now, by <see cref="Computer.Uptime"/>.</param>
    public static void Schedule(int id, double seconds, string title, string message) => Board.Schedule(id, Computer.Uptime + seconds, title, message);

    /// <summary>Drops those that are still to come, and takes the shown ones off the desktop.</summary>
    public static void Clear() => Board.Clear();
}

/// <summary>The state behind <see cref="Notices"/>.</summary>
internal sealed class NoticeBoard
{
    private readonly List<(int Id, double Due, string Title, string Message)> _pending = [];
    private readonly List<int> _shown = [];

    // Kept after a notice is removed: some desktops bring the window back before they report the click.
    private readonly Dictionary<int, int> _idsByNumber = [];
    private bool _wasRefused;

    public Signal<int> Clicked { get; } = new();

    public void Schedule(int id, double due, string title, string message)
    {
        _pending.RemoveAll(notice => notice.Id == id);
        int later = _pending.FindIndex(notice => notice.Due > due);
        _pending.Insert(later < 0 ? _pending.Count : later, (id, due, title, message));
    }

    public void Clear()
    {
        _pending.Clear();
        foreach (int number in _shown)
            World.Current.Backend.RemoveNotice(number);
        _shown.Clear();
    }

    public void ShowWhatIsDue()
    {
        while (_pending is [var notice, ..] && notice.Due <= Computer.Uptime)
        {
            _pending.RemoveAt(0);
            int number = World.Current.Backend.ShowNotice(notice.Title, notice.Message);
            if (number != 0)
            {
                _shown.Add(number);
                _idsByNumber[number] = notice.Id;
            }
            else if (!_wasRefused)
            {
                _wasRefused = true;
                Log.Warn("This desktop shows no notices.");
            }
        }
    }

    public void ReportClick(int number)
    {
        if (_idsByNumber.Remove(number, out int id))
            Clicked.Send(id);
    }
}
