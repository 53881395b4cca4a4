/*
 * Follows a player to the event island, both when it comes with a level and when the calendar
 * announces and opens the next one. The tests move the clock with Restart and PlayThrough, and
 * CloseWindows dismisses what appears until a condition holds; the list it returns shows what the
 * player got to see. Slot is the saved event, and IsPointedAtTravel tells that the arrow is up.
 * FollowTheHosts leads from there to the island, and PlayToTheEnd fills the save with progress, so
 * that a fresh island can be told from a used one.
 */
using CorvellGame;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Game.Tests.Events;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

/// <summary>How the event island comes to a player: first with a level, then with the calendar.</summary>
public sealed class CalendarVisitTests
{
    /// <summary>
    /// PlayToTheEnd saves this rule as the current one, and the next island must not start with it.
    /// </summary>
    private const string LateRule = "A8";

    private static readonly string[] Extras = [EventCalendar.RushExtra, EventCalendar.IslandExtra];

    private EventStage _game = null!;

    private Stage Stage => _game.Stage;

    private static RushDataSave Slot => DataRush.Instance.EventSlot;

    private static bool IsPointedAtTravel => UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIGuideTaskTipLogic);

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void Level_7_brings_the_hosts_and_the_arrow_that_leads_to_them([Values] bool isKilled)
    {
        // One level below the first that has an event, so the experience granted next is what
        // brings it.
        _game = new EventStage(EventStage.Monday, level: RushManager.FirstLevel - 1, Extras);
        _game.CloseWindows();
        Assert.That(Slot.HasEvent, Is.False);

        // UpdateExp takes a difference, hence the goal minus what the player already has.
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(RushManager.FirstLevel) - DataUser.Instance.dataUserSave.exp, onlyData: false);
        if (isKilled)
        {
            // Stops while the story is still on stage, so the hosts have to be called again after
            // the restart.
            _game.CloseWindows(until: () => Stage.All<UIStoryLogic>().Count > 0);
            _game.Restart();
        }

        FollowTheHosts();
        // 86,400 seconds are a day. The tolerance of 0.01 days is 864 seconds, room for the time
        // played since the event began.
        Assert.That(Utils.SecondsUntil(Slot.endTime) / 86_400.0, Is.EqualTo(3).Within(0.01));
        _game.Restart();
        Assert.That(_game.CloseWindows(), Is.Empty, "Who has been there is not called again.");
    }

    [Test]
    public void Who_is_killed_under_the_arrow_sees_it_again_but_does_not_hear_the_hosts_twice()
    {
        _game = new EventStage(EventStage.Monday, extras: Extras);
        DataRush.Instance.CreateNewActivityTest(Name);
        _game.CloseWindows(until: () => IsPointedAtTravel);
        _game.Restart();
        // The tuple is evaluated from left to right, so the arrow is looked for after the windows
        // are closed. A count of 0 means that no story came before it.
        Assert.That((_game.CloseWindows(until: () => IsPointedAtTravel).Count, IsPointedAtTravel), Is.EqualTo((0, true)));
    }

    [Test]
    public void An_arrow_that_outlasts_its_holm_does_not_count_for_the_next()
    {
        _game = new EventStage(EventStage.Monday, extras: Extras);
        DataRush.Instance.CreateNewActivityTest(Name);
        _game.CloseWindows(until: () => IsPointedAtTravel);
        _game.PlayThrough(Utils.TimeStampToDateTime(Slot.endTime));
        RushManager.Instance.ActivityExpire(false, true);
        EventStage.Return();
        Assert.That(Slot.delayPrepareTime, Is.Positive, "The next one is announced.");
        // The old arrow closes only after the next event is announced. If that counted as a visit
        // to the new one, its story would be missing below.
        UIManager.Instance.CloseUI(ModuleEnum.UIGuideTaskTipLogic);
        _game.PlayThrough(EventStage.Monday.Date.AddDays(4));
        Assert.That(_game.CloseWindows(until: () => IsPointedAtTravel), Does.Contain(ModuleEnum.UIStoryLogic));
    }

    [Test]
    public void The_calendar_gives_notice_on_Thursday_and_brings_a_fresh_island_on_Friday()
    {
        _game = new EventStage(EventStage.Monday, extras: Extras);
        DataRush.Instance.CreateNewActivityTest(Name);
        FollowTheHosts();
        // Taken right after the arrival, before PlayToTheEnd changes anything, as the measure for
        // the next island.
        List<string> fresh = OnBoard;
        PlayToTheEnd();

        // Monday plus 17 days is the Thursday two weeks later; one more day makes the Friday.
        DateTime thursday = EventStage.Monday.AddDays(14 + 3);
        _game.Restart(at: thursday);
        Assert.That(_game.CloseWindows(until: () => IsPointedAtTravel), Does.Contain(ModuleEnum.UIActivityTokenPrepareLogic).And.No.Member(ModuleEnum.UIGuideTaskTipLogic));
        Assert.That(Stage.All<Button>().Any(button => button.Name == "TravelBtn"), Is.False, "It is not there yet.");

        _game.Restart(at: thursday.AddDays(1));
        FollowTheHosts();
        Assert.That(OnBoard, Is.EqualTo(fresh));
        // PlayToTheEnd left 40 tokens and cleared every area, so 0 and 1 can only come from a new
        // start.
        Assert.That((Slot.token, Saved.GetClearedAreaCount()), Is.EqualTo((0, 1)));
        Assert.That(EventChangeManager.Instance.CurrentChests.Where(chest => LandProgress.IsOpened(chest.Itemid)), Is.Empty);
        Assert.That(Slot.RuleA?.RuleId, Is.Not.Null.And.Not.EqualTo(LateRule));
    }

    [Test]
    public void Who_comes_home_on_the_day_of_the_next_notice_finds_no_way_to_that_island_yet()
    {
        _game = new EventStage(EventStage.Monday, extras: Extras);
        DataRush.Instance.CreateNewActivityTest(Name);
        FollowTheHosts();
        // Goes on second by second until the arrival is over and no window waits to open. The
        // limit of 30 turns a hang into a failure.
        for (int seconds = 0; Land.IsArriving || UIManager.Instance.WaitOpenUICount() > 0; seconds++)
        {
            Assert.That(seconds, Is.LessThan(30), "The arrival never ends.");
            _game.CloseWindows();
            Stage.Run(1);
        }

        _game.PlayThrough(Utils.TimeStampToDateTime(Slot.endTime));
        for (int i = 0; i < 3; i++)
        {
            _game.CloseWindows(until: () => Stage.All<UIMainLoadingLogic>().Count > 0);
            Stage.Run(SecondsOfTrip);
        }

        // A current map means that the player is home, and a positive delayPrepareTime that the
        // next event is announced but not open.
        Assert.That((UIMap.Current != null, Slot.delayPrepareTime > 0), Is.EqualTo((true, true)));
        Assert.That(Stage.All<Button>().Any(button => button.Name == "TravelBtn"), Is.False);
    }

    /// <summary>
    /// Writes the progress straight into the save instead of playing for it. The Friday test checks
    /// that areas, chests, tokens and rule are reset, so each step here gives one of its checks
    /// something to find.
    /// </summary>
    private static void PlayToTheEnd()
    {
        Sweep();
        foreach (AreaObject area in Land.areaList)
            Saved.ClearArea(area.Uid);
        foreach (EventSpecialChestModel chest in EventChangeManager.Instance.CurrentChests)
            DataRush.Instance.SetSpecialChestRewardCompleteList(chest.Itemid);
        DataRush.Instance.SetSuperChestRewardCompleted(true);
        // Single throws unless exactly one rule has the id. Without that, a renamed rule would let
        // the later check pass for nothing.
        DataRush.Instance.SetRuleAData(EventChangeManager.Instance.ExchangeRules.SelectMany(row => row.Rules).Single(rule => rule.RuleId == LateRule));
        DataRush.Instance.UpdateToken(40, Slot, onlyData: true);
    }

    /// <summary>Reads whatever comes, and clicks where the arrows point, until the island is in sight.</summary>
    private void FollowTheHosts()
    {
        // The story has to be among the windows closed before the arrow appears, which the next
        // line checks together with the arrow itself.
        List<ModuleEnum> seen = _game.CloseWindows(until: () => IsPointedAtTravel);
        Assert.That((seen.Contains(ModuleEnum.UIStoryLogic), IsPointedAtTravel), Is.EqualTo((true, true)), string.Join(' ', seen));
        Stage.Click("TravelBtn");
        Stage.Run(1);
        Stage.Click("Island2/GoBtn");
        Stage.Run(SecondsOfTrip);
    }
}
