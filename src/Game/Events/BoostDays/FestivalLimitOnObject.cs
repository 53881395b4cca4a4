namespace Quillmere;

/// <summary>The remote switch of the boost days.</summary>
public sealed record FestivalLimitOnObject
{
    /// <summary>The day of the week; 0 is Sunday.</summary>
    public int week { get; init; }

    /// <summary>Boost days run only at 1.</summary>
    public int on { get; init; }

    /// <summary>The names of the days, which take turns in this order.</summary>
    public IReadOnlyList<string> activitylist { get; init; } = [];

    public bool RunsOn(DayOfWeek day) => on == 1 && week == (int)day && activitylist.Count > 0;

    /// <summary>The first of the list follows its last, and whatever is not in it.</summary>
    public string After(string last) => activitylist[(activitylist.ToList().IndexOf(last) + 1) % activitylist.Count];
}
