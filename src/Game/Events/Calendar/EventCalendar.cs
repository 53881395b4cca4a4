using System.Globalization;
using CorvellGame;
using Engine;
using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Writes from the local date the three schedules that a server would send, and has them sent again each day.</summary>
public sealed class EventCalendar : Singleton<EventCalendar>
{
    /// <summary>The name of rushes among the <see cref="App.Has">extras</see>. Without it the calendar lists none.</summary>
    public const string RushExtra = "rushes";

    /// <summary>The same for event islands, also for the first one, which comes with its level.</summary>
    public const string IslandExtra = "event islands";

    /// <summary>The same for seasons.</summary>
    public const string SeasonExtra = "seasons";

    /// <summary>The same for boost days.</summary>
    public const string BoostDayExtra = "boost days";

    /// <summary>An even week and an odd one.</summary>
    internal const int DaysOfCycle = 14;

    /// <summary>An event is selected only after its first second, so at midnight itself it is too early.</summary>
    private const int SecondsAfterMidnight = 2;

    /// <summary>Begins week 0. The week of the year would jump at New Year.</summary>
    private static readonly DateOnly FirstMonday = new(2024, 1, 1);

    private static readonly string[] Keys =
        [FireBaseDefine.RemoteConfigFestivalLimitAddition, FireBaseDefine.RemoteConfigEventConfig, FireBaseDefine.RemoteConfigSeasonConfig];

    private long _watchedSecond;
    private DateOnly? _sentDay;

    private static string[] ListedSlots =>
        [.. App.Has(RushExtra) ? [DataRush.ActivityType] : Array.Empty<string>(), .. App.Has(IslandExtra) ? [DataRush.EventType] : Array.Empty<string>()];

    private EventCalendarObject Table => field ??= GameTables.EventCalendar.Row();

    public void Init() => _ = Table;

    /// <summary>Today's text for an entry of the remote configuration; null if the calendar has none.</summary>
    public string? GetConfig(string key) => key switch
    {
        FireBaseDefine.RemoteConfigEventConfig when ListedSlots is [_, ..] slots => Json.Write(WeeklyOn(DayAt(Utils.GetTimeStamp()), slots)),
        FireBaseDefine.RemoteConfigSeasonConfig when App.Has(SeasonExtra) => Json.Write(SeasonsOn(DayAt(Utils.GetTimeStamp()))),
        FireBaseDefine.RemoteConfigFestivalLimitAddition when App.Has(BoostDayExtra) => Json.Write(new { week = Table.BoostWeekday, on = 1, activitylist = Table.BoostDays }),
        _ => null,
    };

    /// <summary>For each of these slots what runs on a day, and what comes next.</summary>
    public EventConfigList WeeklyOn(DateOnly day, params string[] slots)
    {
        DateOnly cycle = day.AddDays(-((((day.DayNumber - FirstMonday.DayNumber) % DaysOfCycle) + DaysOfCycle) % DaysOfCycle));
        return ScheduleOn(day,
            from entry in Table.Weekly
            where slots.Contains(entry.Slot)
            from shift in (int[])[-DaysOfCycle, 0, DaysOfCycle]
            select new Dates(entry.Name, entry.Slot, cycle.AddDays(shift + entry.FirstDay), entry.Days));
    }

    /// <summary>The season that runs on a day, and the next one.</summary>
    public EventConfigList SeasonsOn(DateOnly day) => ScheduleOn(day,
        from season in Table.Seasons
        from year in Enumerable.Range(day.Year - 1, 3)
        select new Dates(season.Name, DataRush.ActivityType, new DateOnly(year, season.Month, season.Day), season.Days));

    protected override void OnFrame()
    {
        if (!GameManager.Instance.enterGame || Utils.GetTimeStamp() == _watchedSecond)
            return;
        _watchedSecond = Utils.GetTimeStamp();
        DateOnly day = DayAt(_watchedSecond - SecondsAfterMidnight);
        bool isNewDay = _sentDay is { } sent && sent != day;
        _sentDay = day;
        if (isNewDay)
            FirebaseManager.Instance.Announce(Keys);
    }

    private static DateOnly DayAt(long timeStamp) => DateOnly.FromDateTime(Utils.TimeStampToDateTime(timeStamp));

    private static EventConfigList ScheduleOn(DateOnly day, IEnumerable<Dates> events) => new()
    {
        on = 1,
        eventList =
        [
            .. from slot in events.Where(dates => dates.End > day).OrderBy(dates => dates.Start).GroupBy(dates => dates.Slot)
               from dates in slot.Take(slot.First().Start <= day ? 2 : 1)
               select new EventConfig { rushName = dates.Name, startTime = Midnight(dates.Start), endTime = Midnight(dates.End), eventType = dates.Slot },
        ],
    };

    private static string Midnight(DateOnly day) => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) + " 00:00:00";

    private sealed record Dates(string Name, string Slot, DateOnly Start, int Days)
    {
        /// <summary>The first day on which it is over.</summary>
        public DateOnly End => Start.AddDays(Days);
    }
}
