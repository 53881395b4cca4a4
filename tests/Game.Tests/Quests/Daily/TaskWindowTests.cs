/*
 * Plays the task window with the mouse through TaskWindow and compares what it shows with the
 * saved data of the user, the day, the week and the ships. FinishDay makes the daily tasks
 * claimable, BeginWeek unlocks the weekly tab, and Kill and SleepUntil test what survives a sudden
 * end or a change of date. BeginWeek restarts the game, so it has to come before the window is
 * opened. Claims are checked twice where it matters: once for the payment and once for not paying
 * again.
 */
using System.Globalization;
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Core;
using Game.Tests.Play;
using Quillmere;

namespace Game.Tests.Quests.Daily;

/// <summary>The task window, opened by its button: claims, gifts, the two pages and midnight.</summary>
public sealed class TaskWindowTests
{
    private const string WholeList = QuestManager.DailyClearAll;

    private BoardStage _game = null!;
    private TaskWindow _tasks = null!;

    private Stage Stage => _game.Stage;

    private static DataQuestDaily Day => DataQuestDaily.Instance;

    private static DataQuestWeekly Week => DataQuestWeekly.Instance;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// One text for each ship, with its loot separated by spaces. Two gifts in one ship give a
    /// single text with two names, while two ships would give two texts.
    /// </summary>
    private static IEnumerable<string> Ships => DataShip.Instance.GetShipList().Select(ship => string.Join(' ', ship.loots.Keys));

    [SetUp]
    public void Start()
    {
        _game = new BoardStage(tasks: true);
        _tasks = new TaskWindow(Stage);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void Eight_claims_pay_what_the_rows_show_and_the_ninth_brings_the_ship()
    {
        BoardStage.LayOut();
        FinishDay();
        UITaskDailyLogic window = _tasks.Open();
        float zoom = Camera.Main.Size;
        // The index equals the number of claims already made: 0 before the first click and 7
        // before the eighth, so the counter in the last row reads from 0/8 to 7/8 here.
        foreach ((int paid, TaskRow row) in window.m_Tasks.Where(row => !row.IsWholeList).Index())
        {
            Assert.That(Stage.Text($"{WholeList}/Image/Image/Num"), Does.EndWith($">{paid}</color>/8"));
            Assert.That(window.m_Tasks[8].m_RewardBtn.Active, Is.False);
            // Read right before the click, so the difference is the payment of this row alone.
            int before = Owned(row);
            _tasks.Click(row.Name, "RewardBtn");
            Assert.That(Owned(row) - before, Is.EqualTo(int.Parse(row.m_Amount.Text, CultureInfo.InvariantCulture)), row.Name);
            Assert.That((row.m_RewardBtn.Active, row.m_Finished.Active), Is.EqualTo((false, true)));
        }
        Assert.That(Camera.Main.Size, Is.EqualTo(zoom), "the wheel belongs to the list");

        _tasks.Click(WholeList, "RewardBtn");
        Stage.Run(2);
        Assert.That(TaskWindow.IsOpen, Is.False);
        Stage.Click("ContinueBtn");
        Stage.Run(3);
        Stage.Click("UIShip/RewardBtn");
        Stage.Run(3);
        Assert.That(BoardStage.Island.Pieces.Select(piece => piece.obid), Has.One.EqualTo(QuestManager.Instance.dailyClearRewards[0].Currency));

        window = _tasks.Open();
        Assert.That(window.m_AllComplete.Host.IsActiveInScene, "below level 6 the window stays on the day");
        Assert.That(window.m_Days.Select(day => day.m_Finished.Active), Is.EqualTo([true, false, false, false, false]));
        // With today's list finished, no day is marked as the current one any more.
        Assert.That(window.m_Days.Any(day => day.m_CurDay.Active), Is.False);

        // The icon of the row tells which purse to look into: coins for the coin picture, energy
        // for any other.
        static int Owned(TaskRow row) => row.m_Coin.Sprite == Sprites.Get("img_coin") ? User.coin : User.curEnergy;
    }

    [Test]
    public void A_simple_player_claims_a_day_and_unloads_its_ship()
    {
        FinishDay();
        // The player gets no hint about the window; one minute of play has to be enough to claim
        // all nine rows and empty the ship.
        var player = new SimplePlayer(_game);
        player.Play(TimeSpan.FromMinutes(1));
        Assert.That(Day.GetAllQuestWithNoReward(), Is.Empty);
        Assert.That(player.Done, Does.ContainKey("unloading a ship"));
        Assert.That(Ships, Is.Empty);
    }

    [Test]
    [Category("Long")]
    public void Play_on_the_board_fills_the_first_list_within_an_hour()
    {
        // Without the points of the story the island never grows.
        _game.Dispose();
        // The stage made by Start must be disposed before a second one is built, and End disposes
        // this one. The field _tasks still belongs to the first stage, so this test leaves it
        // alone.
        _game = new BoardStage(story: true, tasks: true);
        Stage.FramesPerSecond = 15;
        var player = new SimplePlayer(_game);
        // Stops as soon as the whole list is claimed, or after 60 rounds of one minute.
        for (int minute = 0; minute < 60 && !Day.CheckQuestRewarded(WholeList); minute++)
            player.Play(TimeSpan.FromMinutes(1));
        Assert.That(player.Errors, Is.Empty);
        // Open tasks are listed with their counters, so a failure shows how far each one got.
        Assert.That(Day.GetAllQuestWithNoReward().Select(task => $"{task.questId} {task.curValue}/{task.targetValue}"), Is.Empty);
    }

    [Test]
    public void Killed_after_a_claim_and_after_the_ship_both_are_paid_once()
    {
        FinishDay();
        int coins = User.coin + QuestManager.Instance.quests["Daily_1"].reward[Define.Currency.COIN];
        _tasks.Open();
        _tasks.Click("Daily_1", "RewardBtn");
        Kill();
        Assert.That((User.coin, Day.CheckQuestRewarded("Daily_1")), Is.EqualTo((coins, true)));

        // On a full board the ship cannot unload. Its loot must stay in it after the click below,
        // neither lost nor doubled by the kill.
        BoardStage.FillUp();
        _tasks.Open();
        _tasks.ClaimDay();
        Kill();
        Stage.Click("UIShip/RewardBtn");
        Stage.Run(2);
        Assert.That(Ships, Is.EqualTo([QuestManager.Instance.dailyClearRewards[0].Currency]), "the board is full");
        Assert.That((Day.CheckQuestRewarded(WholeList), Day.GetDayRewardCount()), Is.EqualTo((true, 2)));
    }

    [TestCase("DailyTaskToggle")]
    [TestCase("WeeklyTaskToggle")]
    public void Midnight_closes_the_window_on_either_tab_and_brings_a_new_list(string tab)
    {
        // Comes first because the weekly tab is missing below its level, and because it restarts
        // the game.
        BeginWeek(tokens: 0);
        FinishDay();
        _tasks.Open();
        Stage.Click(tab);
        // After 1.5 of the 3 seconds the window must still be open. The next 4 seconds carry the
        // clock past midnight, and the window closes by itself.
        SleepUntil(secondsToMidnight: 3);
        Stage.Run(1.5f);
        Assert.That(TaskWindow.IsOpen);
        Stage.Run(4);
        Assert.That(TaskWindow.IsOpen, Is.False);
        Assert.That(_tasks.Open().m_Tasks.Select(row => row.m_FindBtn.Active), Has.Exactly(9).True);
    }

    /// <summary>
    /// Both days start at 0:30. The short one has 23 hours, so 22:30 are left, and the long one 25,
    /// so 24:30 are left. The few seconds until the label is read bring the minutes down to 29.
    /// </summary>
    [TestCase(3, 28, "22:29:")]
    [TestCase(10, 31, "24:29:")]
    public void The_clock_counts_to_midnight_also_on_a_day_of_23_or_25_hours(int month, int day, string left)
    {
        Stage.Sleep(TimeZoneInfo.ConvertTimeToUtc(new DateTime(2027, month, day, 0, 30, 0), Zones.Berlin) - Stage.Now);
        Stage.Zone = Zones.Berlin;
        Stage.Run(1.5f);
        Assert.That(_tasks.Open().m_Time.Label.Text, Does.Contain(left));
    }

    [Test]
    public void A_list_that_is_replaced_behind_the_window_closes_it()
    {
        _tasks.Open();
        // The date stays the same here, so the window has to notice the new list itself, and
        // within a single frame.
        Day.ResetNewQuest();
        Stage.Frame();
        Assert.That(TaskWindow.IsOpen, Is.False);
    }

    [Test]
    public void The_week_comes_at_level_six_with_an_arrow_and_two_pages_once()
    {
        Assert.That(_tasks.Open().m_WeeklyTaskToggle.Active, Is.False);
        _tasks.Close();
        Stage.Run(2);
        BeginWeek(tokens: 0, hasReadPages: false);
        UITaskDailyLogic window = _tasks.Open();
        Assert.That(window.m_ArrowTip.Children, Is.Not.Empty);

        Stage.Click("WeeklyTaskToggle");
        Stage.Run(0.6f);
        UIGuideWeeklyTaskLogic pages = Stage.All<UIGuideWeeklyTaskLogic>().Single();
        // The button of a page is locked at first, so a hasty click cannot skip the words. At 0.6
        // seconds it is still locked on the first page, and after the click on it the second page
        // starts locked too.
        Assert.That((pages.m_NextBtn.Interactable, window.m_ArrowTip.Children.Count), Is.EqualTo((false, 0)));
        Stage.Run(0.6f);
        // Opening the pages is not enough to count as having read them.
        Assert.That(Week.GetWeeklyTutorial(), Is.False);
        Stage.Click("NextBtn");
        Assert.That((pages.m_Words.Text, pages.m_NextBtn.Interactable), Is.EqualTo((Texts.Get("tips.guide.weeklytask.2"), false)));
        Stage.Run(0.6f);
        Stage.Click("NextBtn");
        Stage.Run(1.5f);
        Assert.That(window.m_WeeklyTop.Host.Get<Canvas>(), Is.Null, "nothing stays above other windows");

        // Reading the pages must have been saved: after the restart neither the arrow nor the
        // pages come back.
        Kill();
        Assert.That(_tasks.Open().m_ArrowTip.Children, Is.Empty);
        Stage.Click("WeeklyTaskToggle");
        Assert.That(Stage.All<UIGuideWeeklyTaskLogic>(), Is.Empty);
    }

    [TestCase(39, false)]
    [TestCase(40, true)]
    public void A_claim_that_brings_the_fortieth_token_opens_the_first_gift(int tokens, bool isOpen)
    {
        QuestDailyData task = Week.datasave.questList[1];
        // The week starts short by exactly the reward of this task, so the claim lands on the
        // number of the test case. With a reward of 10 and a case of 40 it would start at 30.
        BeginWeek(tokens - QuestManager.Instance.quests[task.questId].reward[Define.Currency.WeeklyToken]);
        // Set after BeginWeek, so that the restart is already over when the task becomes
        // claimable.
        Week.SetQuestState(task.questId, QuestStatus.Claimable);
        UITaskDailyLogic window = _tasks.Open();
        Assert.That(window.m_WeeklyPoint.Active);
        Stage.Click("WeeklyTaskToggle");
        _tasks.Click(task.questId, "RewardBtn");
        Stage.Run(1);
        // The point on the weekly tab stood for the claimable task. It goes out with the claim
        // even when a gift has just opened.
        Assert.That((window.m_Tokens.Text, window.m_WeeklyPoint.Active, window.m_Gifts[0].m_Rays.Active), Is.EqualTo(($"{tokens}/200", false, isOpen)));
        Assert.That(window.m_GreenFill.Fill, Is.EqualTo(tokens / 200f).Within(0.001));

        int coins = User.coin;
        // Clicked twice on purpose: the second click must not pay again, and at 39 tokens neither
        // click pays.
        Stage.Click("Reward1");
        Stage.Click("Reward1");
        Assert.That(User.coin - coins, Is.EqualTo(isOpen ? Gift(0).Amount : 0));
        Assert.That(Stage.All<GiftShip>(), Is.Empty);
    }

    [TestCase("button")]
    [TestCase("mask")]
    [TestCase("Escape")]
    [TestCase("Show me")]
    [TestCase("midnight")]
    public void Two_gifts_share_a_ship_that_is_announced_once(string wayOut)
    {
        // 160 tokens reach the fourth gift, so the second and the fourth can both be taken.
        BeginWeek(tokens: 160);
        UITaskDailyLogic window = _tasks.Open();
        Stage.Click("WeeklyTaskToggle");
        Stage.Click("Reward2");
        Stage.Click("Reward4");
        Stage.Run(1);
        Assert.That(Stage.All<GiftShip>().Single().m_RewardList.Slots, Has.Count.EqualTo(2));

        // Each way out is a different path through the code, and all must send the ship off
        // exactly once. The case "midnight" falls to the last arm.
        Action leave = wayOut switch
        {
            "button" => _tasks.Close,
            "mask" => () => new PlayersHand(Stage).TapAt(new Vector2(60, 540)),
            "Escape" => () => Stage.Press(Key.Escape),
            "Show me" => () => _tasks.Click(window.m_WeeklyTasks[1].Name, "FindBtn"),
            _ => () => SleepUntil(secondsToMidnight: 0),
        };
        leave();
        Stage.Run(4);
        Assert.That(Ships, Is.EqualTo([$"{Gift(1).Currency} {Gift(3).Currency}"]));
        // The small ship in the window is gone and one announcement is open; the next check makes
        // sure that no second one waits in the queue.
        Assert.That((Stage.All<GiftShip>().Count, Stage.All<UIShipRewardLogic>().Count), Is.EqualTo((0, 1)));
        Assert.That(UIManager.Instance.GetQueueUI(ModuleEnum.UIShipRewardLogic), Is.Null);
    }

    [Test]
    public void Killed_while_a_gift_hops_its_ship_lies_at_the_island()
    {
        BeginWeek(tokens: 80);
        _tasks.Open();
        Stage.Click("WeeklyTaskToggle");
        Stage.Click("Reward2");
        // Follows the click without letting time run, so the gift must be in the saved ships
        // before its animation ends.
        Kill();
        Assert.That(Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));
        _tasks.Open();
        Stage.Click("WeeklyTaskToggle");
        // The gift has been taken already, so this click must not add a second ship.
        Stage.Click("Reward2");
        Assert.That(Ships, Is.EqualTo([Gift(1).Currency]));
    }

    [TestCase("DailyTaskToggle", "QuestBtn", "window.dailytask.explain.content")]
    [TestCase("WeeklyTaskToggle", "WeeklyQuestBtn", "window.weeklytask.explain.content")]
    public void Each_tab_explains_itself(string tab, string button, string key)
    {
        BeginWeek(tokens: 0);
        _tasks.Open();
        Stage.Click(tab);
        Stage.Click(button);
        Stage.Run(1);
        Assert.That(Stage.All<UIExplainLogic>().Single().m_Desc.Text, Is.EqualTo(Texts.Get(key)));
    }

    /// <summary>
    /// Counts from zero while the buttons count from one: Gift(1) belongs to "Reward2".
    /// </summary>
    private static CurrencyObject Gift(int index) => QuestWeeklyManager.Instance.GetWeeklyStep(QuestWeeklyManager.Template)[index].Rewards[0];

    private static void FinishDay()
    {
        // Leaves out the row of the whole list, which has to fill up through the claims of the
        // others.
        foreach (QuestDailyData task in Day.GetAllQuest().Where(task => task.questId != WholeList))
            Day.SetQuestCurTargetValue(task.questId, task.targetValue);
    }

    /// <summary>The start takes the player to his level without its window.</summary>
    private void BeginWeek(int tokens, bool hasReadPages = true)
    {
        // All of these values have to be in place before Kill, because the start that follows
        // reads the level and the state of the week from them.
        User.exp = BoardStage.ExpOfLevel(DataQuestWeekly.FirstLevel);
        DataUser.Instance.SetRewardedLevel(DataQuestWeekly.FirstLevel);
        Week.SetWeeklyToken(tokens);
        Week.SetWeeklyTutorial(hasReadPages);
        Kill();
    }

    /// <summary>
    /// Takes the time of day in the game's own clock away from 24 hours. At 9:00:00 with 3 seconds
    /// to spare the sleep lasts 14:59:57. It suits days of 24 hours.
    /// </summary>
    private void SleepUntil(int secondsToMidnight) =>
        Stage.Sleep(TimeSpan.FromDays(1) - Utils.TimeStampToDateTime(Utils.GetTimeStamp()).TimeOfDay - TimeSpan.FromSeconds(secondsToMidnight));

    private void Kill()
    {
        Stage.Frame();
        _game.Restart(isKilled: true);
    }
}
