/*
 * Tests each row of the event calendar: weekly events, then seasons, then boost days. Both overlap
 * tests fold an entry's days into a cycle, two weeks or a year, and add them to a set made anew
 * for each row; a day already in it is a clash. An entry out of range is reported and claims no
 * days.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The calendar names only events that exist, and never two at a time for one slot.</summary>
internal sealed class EventCalendarCheck : ContentCheck
{
    /// <summary>No leap year: what fits into it fits into every year.</summary>
    private const int PlainYear = 2025;

    private const int DaysOfYear = 365;

    public override void Check(GameContent content)
    {
        foreach (TableRow<EventCalendarObject> row in content.Rows(GameTables.EventCalendar))
        {
            CheckWeekly(row, content);
            CheckSeasons(row);
            if (row.Value.BoostWeekday is < 0 or > 6)
                row.Report("A weekday is 0 for Sunday to 6 for Saturday.", nameof(EventCalendarObject.BoostWeekday));
            foreach (string day in row.Value.BoostDays)
                row.ExpectWord(nameof(EventCalendarObject.BoostDays), day, [.. BoostDay.Names]);
        }
    }

    private static void CheckWeekly(TableRow<EventCalendarObject> row, GameContent content)
    {
        const string Member = nameof(EventCalendarObject.Weekly);
        var taken = new HashSet<(string Slot, int Day)>();
        foreach (WeeklyEventObject entry in row.Value.Weekly)
        {
            // An unknown slot ends the entry here, since the choice of names below takes every
            // slot but the rush one for an event island.
            if (!row.ExpectWord(Member, entry.Slot, [DataRush.ActivityType, DataRush.EventType]))
                continue;
            row.ExpectWord(Member, entry.Name, entry.Slot == DataRush.ActivityType
                ? content.Keys(GameTables.RushActivity.Name).Intersect(RushNames.All)
                : content.Keys(GameTables.Activity.Name).Except([GameManager.MainLand]));
            // More days than the cycle would make an entry clash with itself. Days wrap: Week 1,
            // Weekday 0 gives FirstDay 13, so three days take 13, 0 and 1.
            if (entry is not { Week: 0 or 1, Weekday: >= 0 and <= 6, Days: >= 2 and <= EventCalendar.DaysOfCycle })
                row.Report("Week is 0 or 1, Weekday 0 to 6, and Days 2 to 14: the first day only announces the event.", Member, entry.Name);
            else if (!Enumerable.Range(entry.FirstDay, entry.Days).All(day => taken.Add((entry.Slot, day % EventCalendar.DaysOfCycle))))
                row.Report($"\"{entry.Name}\" overlaps another event of its slot, and a slot holds one at a time.", Member, entry.Name);
        }
    }

    private static void CheckSeasons(TableRow<EventCalendarObject> row)
    {
        const string Member = nameof(EventCalendarObject.Seasons);
        var taken = new HashSet<int>();
        foreach (YearlyEventObject season in row.Value.Seasons)
        {
            row.ExpectWord(Member, season.Name, SeasonCheck.Names);
            // The pattern comes first because DaysInMonth throws for a month outside 1 to 12. 29
            // February fails here. Twenty days from 20 December are days 354 to 373, which wrap to
            // end on 8, so they clash with a season in early January.
            if (season is not { Month: >= 1 and <= 12, Day: >= 1, Days: >= 1 and <= DaysOfYear } || season.Day > DateTime.DaysInMonth(PlainYear, season.Month))
                row.Report("A season begins on a date that every year has, and lasts a day to a year.", Member, season.Name);
            else if (!Enumerable.Range(new DateOnly(PlainYear, season.Month, season.Day).DayOfYear, season.Days).All(day => taken.Add(day % DaysOfYear)))
                row.Report($"\"{season.Name}\" overlaps another season, and only one runs at a time.", Member, season.Name);
        }
    }
}
