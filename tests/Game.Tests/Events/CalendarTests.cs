/*
 * Checks the built-in calendar of rushes, islands, seasons and boost days, and how the game acts
 * on it. The first test asks EventCalendar directly for each day of eleven years. The second reads
 * it through FirebaseManager, where a stored server entry goes first. The others let an EventStage
 * play over midnight, restart or rise to level 7, and look at the windows, buttons and logged
 * events that follow.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Core;
using Quillmere;
using static Game.Tests.Events.EventStage;

namespace Game.Tests.Events;

public sealed class CalendarTests
{
    private static readonly ModuleEnum[] Announcing = [ModuleEnum.UIActivityTokenPrepareLogic, ModuleEnum.UIRushChestActivityLogic];

    [Test]
    public void TenYearsHaveTwoRushesAWeekAnIslandEveryOtherOneAndFourSeasonsAYear()
    {
        using var stage = new Stage { Zone = Zones.Berlin };
        // Two weeks from Monday to Sunday, counted from Monday 2024-01-01. For example, 2026-01-01
        // is 731 days later, and 731 % 14 is 3: the Thursday of the first week, with Chest.
        string[] fortnight = ["", "Chest", "Chest", "Chest", "Order", "Order", "Order", "", "Gnome", "Gnome", "Gnome", "Merge", "Merge", "Merge"];
        var seasonDays = new Dictionary<(int Year, string Name), int>();
        // Goes one year past the ten that are counted, so that a season that starts late in 2035
        // is seen to its end.
        for (var day = new DateOnly(2026, 1, 1); day.Year <= 2036; day = day.AddDays(1))
        {
            string expected = fortnight[(day.DayNumber - new DateOnly(2024, 1, 1).DayNumber) % fortnight.Length];
            EventConfigList rushes = EventCalendar.Instance.WeeklyOn(day, DataRush.ActivityType);
            // One second from either midnight, because RunningAt leaves out the exact start and
            // end. In Berlin this also covers the days of 23 and 25 hours.
            foreach (TimeOnly time in (TimeOnly[])[new(0, 0, 1), new(23, 59, 59)])
                Assert.That(string.Join(' ', RunningAt(rushes, day, time).Select(entry => entry.rushName)), Is.EqualTo(expected), $"{day} {time}");
            Assert.That(rushes.eventList, Has.Count.EqualTo(expected == "" ? 1 : 2), "today's and the next");
            bool hasIsland = RunningAt(EventCalendar.Instance.WeeklyOn(day, DataRush.EventType), day, new TimeOnly(12, 0)).Any();
            // The island is open from Thursday to Sunday of the first week in each fortnight.
            Assert.That(hasIsland, Is.EqualTo(expected is "Order" || (expected is "Chest" && day.DayOfWeek == DayOfWeek.Thursday)), $"{day}");

            EventConfig[] seasons = [.. RunningAt(EventCalendar.Instance.SeasonsOn(day), day, new TimeOnly(12, 0))];
            Assert.That(seasons, Has.Length.LessThan(2));
            // Counts the days under the year in which the season starts, so one that runs over New
            // Year is not split in two.
            foreach ((int, string) season in seasons.Select(entry => (Utils.TimeStampToDateTime(entry.Times?.Start ?? 0).Year, entry.rushName)))
                seasonDays[season] = seasonDays.GetValueOrDefault(season) + 1;
        }
        // Four seasons in each of ten years, 21 days long. Those that start outside these years
        // may be cut off by the loop and are left out.
        Assert.That(seasonDays.Where(season => season.Key.Year is >= 2026 and <= 2035).Select(season => season.Value), Is.EqualTo(Enumerable.Repeat(21, 40)));

        static IEnumerable<EventConfig> RunningAt(EventConfigList schedule, DateOnly day, TimeOnly time)
        {
            long now = Utils.DateTimeToTimeStamp(day.ToDateTime(time));
            // An entry without Times does not match the pattern and counts as not running.
            return schedule.eventList.Where(entry => entry.Times is (var start, var end) && start < now && now < end);
        }
    }

    [Test]
    public void ItAnswersForTheEntriesThatTheRemoteFileLacks()
    {
        using var stage = new Stage { Now = new DateTime(2026, 12, 26, 12, 0, 0) };
        string[] keys = [FireBaseDefine.RemoteConfigEventConfig, FireBaseDefine.RemoteConfigSeasonConfig, FireBaseDefine.RemoteConfigFestivalLimitAddition];
        // A stage without extras leaves the calendar out, so the fallback "" comes back.
        Assert.That(keys.Select(key => FirebaseManager.Instance.GetConfig(key, "")), Is.All.Empty, "for a test about something else");

        stage.Restart();
        stage.Extras = [EventCalendar.RushExtra, EventCalendar.SeasonExtra, EventCalendar.BoostDayExtra];
        // Only the first key gets a server's entry, and it wins over the calendar. The other two
        // must still be answered by the calendar.
        KeepRemote((keys[0], "the server's"));
        Assert.That(FirebaseManager.Instance.GetConfig(keys[0], ""), Is.EqualTo("the server's"));
        Assert.That(Json.Read<EventConfigList>(FirebaseManager.Instance.GetConfig(keys[1], "")).Running(Utils.GetTimeStamp())?.rushName, Is.EqualTo("SeasonC"));
        Assert.That(FirebaseManager.Instance.GetConfig(keys[2], ""), Does.StartWith("""{"week":6,"on":1,"activitylist":["FastEnergy","""));
    }

    [Test]
    public void AGameLeftRunningShowsEachNoticeStartAndEndOnce()
    {
        using var game = new EventStage(Monday, extras: [EventCalendar.RushExtra, EventCalendar.BoostDayExtra]);
        var week = new List<string>();
        for (int day = 1; day <= 7; day++)
        {
            game.PlayThrough(Monday.Date.AddDays(day));
            IEnumerable<int> windows = game.CloseWindows().Where(window => Announcing.Contains(window) || BoostDay.All.Any(boost => boost.Window == window)).Select(window => (int)window);
            // One text for each midnight from Tuesday to Monday: the running rush, the numbers of
            // the windows that opened and whether a token button is there. The 13 on Saturday is
            // the window of the first boost day. The following Monday has no rush, so its text
            // begins with a blank.
            week.Add($"{Slot.currentRush} {string.Join(' ', windows)} {(game.Stage.All<TokenButton>().Count > 0 ? "button" : "")}");
        }
        Assert.That(week, Is.EqualTo(["Chest 9 button", "Chest 10 button", "Chest  button", "Order 10 9 button", "Order 10 13 button", "Order  button", " 10 "]));
    }

    [Test]
    public void ThePrepareDayEndsAtMidnightAlsoWhenItHas25Hours()
    {
        var sunday = new DateTime(2027, 10, 31, 0, 30, 0);
        using var game = new EventStage(Monday);
        game.Restart(meanwhile: () =>
        {
            (game.Stage.Zone, game.Stage.Now) = (Zones.Berlin, sunday);
            KeepRemote((FireBaseDefine.RemoteConfigEventConfig, RushScheduleTests.Schedule(("Merge", "2027-10-31 00:00:00", "2027-11-03 00:00:00"))));
        });
        // From 00:30 to midnight are 23.5 hours by the clock, and the hour that comes twice makes
        // 24.5.
        Assert.That(Utils.SecondsUntil(Slot.delayPrepareTime) / 3600.0, Is.EqualTo(24.5).Within(0.01));
    }

    [Test]
    public void LevelSevenBringsTodaysRushOnce()
    {
        using var game = new EventStage(Monday.AddDays(3), level: 6);
        Assert.That(Slot.HasEvent, Is.False);
        Assert.That(game.Stage.All<TokenButton>(), Is.Empty);

        // Adds the missing experience while the game runs, so the rush must start without a
        // restart.
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(7) - DataUser.Instance.dataUserSave.exp, onlyData: false);
        Assert.That(RushManager.Instance.eventConfigList?.Running(Utils.GetTimeStamp())?.rushName, Is.EqualTo("Chest"), "not the stored schedule");
        Return();
        Assert.That(game.CloseWindows().Where(Announcing.Contains), Is.EqualTo([ModuleEnum.UIRushChestActivityLogic]), "on Thursday there is no notice");
        Assert.That(RushManager.Instance.IsActiveChest());
        Assert.That(DataRush.Instance.EventSlot.HasEvent, Is.False);

        // A second return must not log the start of the rush again.
        Return();
        game.Stage.Run(1);
        Assert.That(File.ReadLines(EventFile.Path).Count(line => line.Contains("\"festival_token_event\"", StringComparison.Ordinal)), Is.EqualTo(1));
        game.Restart();
        Assert.That(game.CloseWindows(), Is.Empty);
    }
}
