namespace Quillmere;

/// <summary>The table "EventCalendar": what runs when, unless a server sends a schedule of its own.</summary>
public sealed record EventCalendarObject
{
    public IReadOnlyList<WeeklyEventObject> Weekly { get; init; } = [];

    /// <summary>0 is Sunday, 6 Saturday.</summary>
    public int BoostWeekday { get; init; }

    /// <summary>One a week, in this order.</summary>
    public IReadOnlyList<string> BoostDays { get; init; } = [];

    public IReadOnlyList<YearlyEventObject> Seasons { get; init; } = [];
}

/// <summary>A rush or an event island that comes every second week.</summary>
public sealed record WeeklyEventObject
{
    public string Name { get; init; } = "";

    /// <summary>"Main" or "EventIsland".</summary>
    public string Slot { get; init; } = "";

    /// <summary>0: in even weeks; 1: in odd ones.</summary>
    public int Week { get; init; }

    /// <summary>The prepare day. 0 is Sunday, 6 Saturday; weeks begin on Monday.</summary>
    public int Weekday { get; init; }

    /// <summary>With the prepare day.</summary>
    public int Days { get; init; }

    /// <summary>Days from the Monday of an even week to the prepare day.</summary>
    internal int FirstDay => (Week * 7) + ((Weekday + 6) % 7);
}

/// <summary>A season that begins on the same date each year.</summary>
public sealed record YearlyEventObject
{
    public string Name { get; init; } = "";

    public int Month { get; init; }

    public int Day { get; init; }

    public int Days { get; init; }
}
