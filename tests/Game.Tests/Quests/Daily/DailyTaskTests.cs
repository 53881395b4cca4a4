/*
 * Tests the daily task list from its change at midnight through its claims to the ship that
 * rewards a whole list, and the repair of odd saves. A test starts a TaskStage, brings tasks to
 * their goal with Finish or FinishTheDay, claims through Claim or TaskClaims.ClaimDayShip, and
 * moves on with NextDay or Restart. Results are read back from shared game state: Day for the list
 * and the gift count, DataUser for coins, InShips for the loot of the ships.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Game.Tests.Quests.Story;
using Quillmere;
using static CorvellGame.Define;
using static Game.Tests.Quests.Daily.TaskStage;

namespace Game.Tests.Quests.Daily;

/// <summary>The list of each day, its claims and the cycle of its ships.</summary>
public sealed class DailyTaskTests
{
    private const string Merging = "Daily_1";

    private static IReadOnlyList<CurrencyObject> Gifts => QuestManager.Instance.dailyClearRewards;

    private static int Coins => DataUser.Instance.dataUserSave.coin;

    [Test]
    public void SevenDaysBringTheFiveGiftsInTurnAndADayLeftOutChangesNothing()
    {
        using var tasks = new TaskStage();
        for (int day = 1; day <= 7; day++)
        {
            // Day 3 is left unfinished. Days 1, 2, 4, 5 and 6 bring gifts 1 to 5, and day 7 starts
            // again at gift 1, which makes six ships.
            if (day != 3)
            {
                FinishTheDay();
                Assert.That(TaskClaims.ClaimDayShip(), Is.Not.Null);
            }
            // Null covers two situations here: a second claim on the same day, and day 3, whose
            // list was not finished.
            Assert.That(TaskClaims.ClaimDayShip(), Is.Null);
            tasks.NextDay();
        }

        Assert.That(InShips, Is.EqualTo(Gifts.Append(Gifts[0]).Select(Loot)));
        Assert.That(Reports.Last("af_daily_task_all"), Is.Not.Null);
        Assert.That(Reports.Last("quest"), Does.Contain(WholeList).And.Contain("daily"));
    }

    [Test]
    public void AListenerThatThrowsCostsNoReward()
    {
        using var tasks = new TaskStage();
        EventDefine.QUEST_DAILY_REDPOINT.Listen(static () => throw new InvalidOperationException("broken"));
        string task = TasksOfDay[0];
        (int before, int reward) = (Coins, QuestStage.QuestOf(task).reward[Define.Currency.COIN]);
        Finish(task);
        Assert.That(Claim(task));
        Assert.That((Coins - before, RecordOf(task).status), Is.EqualTo((reward, QuestStatus.Rewarded)));
        // The listener's exception surfaces in a later frame, after Claim has returned with the
        // coins paid and the status set to Rewarded.
        Assert.That(tasks.Game.Stage.Frame, Throws.InvalidOperationException.With.Message.EqualTo("broken"));
    }

    [Test]
    public void TheFirstLevelsHaveOneListAndTheNextTwoAlternateAtMidnightOnly()
    {
        using var tasks = new TaskStage();
        // Each pair is a level and the index of the template expected on the next day. The restart
        // after each midnight must not advance the alternation: levels 6 and 7 give 1, 2, 1, 2,
        // not a skipped list.
        foreach ((int level, int template) in new[] { (5, 0), (5, 0), (6, 1), (6, 2), (7, 1), (7, 2) })
        {
            QuestStage.Reach(level);
            tasks.NextDay();
            tasks.Restart();
            Assert.That(Day.datasave.questList.Select(record => record.questId), Is.EqualTo(QuestManager.Instance.questTemplates[template].dailyTaskList.Append(WholeList)));
        }
    }

    [Test]
    public void FromLevelEightOnEachDayIsDrawn()
    {
        using var tasks = new TaskStage(level: 8);
        HashSet<string> seen = [];
        for (int day = 0; day < 10; day++)
        {
            tasks.NextDay();
            Assert.That(TasksOfDay, Is.Unique);
            // Takes the first letter of each task's group name, so a day must hold eight tasks in
            // this order of groups: three P, two E, two N and one H.
            Assert.That(string.Concat(TasksOfDay.Select(questId => $"{QuestStage.QuestOf(questId).group}"[0])), Is.EqualTo("PPPEENNH"));
            seen.UnionWith(TasksOfDay);
        }
        // Two fixed lists of eight could show at most 16 different tasks over the ten days, so
        // more than 16 proves a draw.
        Assert.That(seen, Has.Count.GreaterThan(16));
    }

    [Test]
    public void WhatIsNotClaimedByMidnightIsGone([Values] bool isClosed)
    {
        using var tasks = new TaskStage();
        DateTime midnight = tasks.Game.Stage.Now.Date.AddDays(1);
        Finish(Merging);
        // Stops four seconds before midnight to show that the task is still claimable then. The
        // day afterwards changes either during a restart at 7:00 or in the running game, as the
        // four seconds pass.
        tasks.SleepUntil(midnight.AddSeconds(-4));
        Assert.That(Day.CheckQuestFinished(Merging));

        if (isClosed)
            tasks.Restart(() => tasks.Game.Stage.Now = midnight.AddHours(7));
        else
            tasks.Game.Stage.Run(4);

        // The tuple is evaluated from left to right, so the coins are read after the attempted
        // claim. The same task is in the new list again, with its progress back at 0.
        Assert.That((Claim(Merging), Coins, RecordOf(Merging).curValue), Is.EqualTo((false, 0, 0)));
        Assert.That(Day.GetAllQuestWithDoing(), Has.Count.EqualTo(9));
    }

    [Test]
    public void KilledAfterAClaimItIsPaidOnce()
    {
        using var tasks = new TaskStage();
        Finish(Merging);
        Claim(Merging);
        tasks.Restart();
        Assert.That((Claim(Merging), Coins), Is.EqualTo((false, QuestStage.QuestOf(Merging).reward[Define.Currency.COIN])));

        tasks.NextDay();
        FinishTheDay();
        TaskClaims.ClaimDayShip();
        tasks.Restart();
        // The first claimed ship moves the gift count from 1 to 2, and the restart must keep that
        // 2 while bringing back one ship, not a second.
        Assert.That((TaskClaims.ClaimDayShip(), Day.GetDayRewardCount()), Is.EqualTo(((int?)null, 2)));
        Assert.That(InShips, Is.EqualTo([Loot(Gifts[0])]));
        Assert.That(tasks.Game.Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));
    }

    [Test]
    public void TheCoinsOfAClaimCanFinishAnotherTask()
    {
        const string Collecting = "Daily_8";
        using var tasks = new TaskStage();
        Give(Merging, "Daily_2", Collecting, WholeList);
        // Leaves the task one short of its goal, so the coins paid for Merging complete it.
        RecordOf(Collecting).curValue = RecordOf(Collecting).targetValue - 1;
        Finish(Merging);

        Claim(Merging);

        // The order is part of the check: the claimable task (2) comes first, those under way (1)
        // follow, and the claimed one (3) goes last.
        Assert.That(Day.GetAllQuest().Select(record => $"{record.questId} {record.status}"), Is.EqualTo(["Daily_8 2", "Daily_2 1", "Daily_ClearAll 1", "Daily_1 3"]));
    }

    [Test]
    public void AShipThatTheDebugPanelOffersAfterTheFifthIsTheFifth()
    {
        using var tasks = new TaskStage();
        Day.datasave.dayRewardCount = 5;
        Windows.GMDebug().Open();
        tasks.Game.Stage.Run(1);
        tasks.Game.Stage.Click("dailyTaskInputField");
        tasks.Game.Stage.Type(WholeList);
        tasks.Game.Stage.Click("dailyTaskAddBtn");

        TaskClaims.ClaimDayShip();

        Assert.That(InShips, Is.EqualTo([Loot(Gifts[^1])]));
    }

    [Test]
    public void ThinTablesGiveWhatTheyHave()
    {
        using var tasks = new TaskStage();
        OrderedDictionary<string, Quest> quests = QuestManager.Instance.quests;
        // Leaves a single EASY task and removes Merging. ToList completes the query before the
        // first removal, because the loop changes the dictionary that the query reads.
        foreach (string questId in quests.Keys.Where(questId => quests[questId].group is QuestGroup.EASY).Skip(1).Append(Merging).ToList())
            quests.Remove(questId);

        tasks.NextDay();
        Assert.That(TasksOfDay, Is.EqualTo(QuestManager.Instance.questTemplates[0].dailyTaskList.Where(quests.ContainsKey)));
        QuestStage.Reach(8);
        tasks.NextDay();
        // The usual 3 + 2 + 2 + 1 shrinks to six tasks; a short group is neither padded with
        // repeats nor filled from another group.
        Assert.That(TasksOfDay, Has.Count.EqualTo(2 + 1 + 2 + 1));
    }

    /// <summary>
    /// A record reads as id, goal, progress and status. For example, "Daily_1 9 -3 7" has a
    /// progress below 0 and an unknown status, so it becomes "9 0 1", under way; "Daily_2 5 5 0"
    /// has reached its goal and becomes claimable, 2. Of two records for one task, the claimed one
    /// stays, in the place of the first.
    /// </summary>
    [TestCase("Gone 1 0 1, 3_KillTree 3 0 1, Weekly_Quest_3 9 0 1, Daily_1 9 4 1, Daily_ClearAll 1 0 1", "Daily_1 9 4 1, Daily_ClearAll 1 0 1", TestName = "Unknown tasks are dropped")]
    [TestCase("Daily_1 9 9 2, Daily_2 5 0 1, Daily_1 9 9 3, Daily_ClearAll 1 0 1", "Daily_1 9 9 3, Daily_2 5 0 1, Daily_ClearAll 1 0 1", TestName = "A doubled task is not paid again")]
    [TestCase("Daily_10 0 0 1, Daily_ClearAll 0 5 1", "Daily_10 1 0 1, Daily_ClearAll 1 5 1", TestName = "A goal of 0 comes from the table")]
    [TestCase("Daily_1 9 -3 7, Daily_2 5 5 0, Daily_ClearAll 1 0 1", "Daily_1 9 0 1, Daily_2 5 5 2, Daily_ClearAll 1 0 1", TestName = "An odd status follows the progress")]
    [TestCase("Daily_1 9 9 3, Gone 1 0 1, Daily_ClearAll 1 0 1", "Daily_1 9 9 3, Daily_ClearAll 1 0 2", TestName = "A dropped last task does not hold back the ship")]
    [TestCase("Daily_1 9 0 1", "Daily_1 9 0 1, Daily_ClearAll 1 0 1", TestName = "A lost row of the ship comes back")]
    public void OddListsAreMended(string saved, string expected)
    {
        using var tasks = new TaskStage();

        // The save is replaced within the restart, so the list goes through the same loading and
        // mending as a player's save.
        tasks.Restart(() => Preferences.Set(DataQuestDaily.SaveName, Json.Write(new QuestDailyDataSave { questList = Read(saved) })));

        Assert.That(Day.datasave.questList, Is.EqualTo(Read(expected)).UsingPropertiesComparer());
        // The window may sort its rows, so only their content is compared, whereas the saved list
        // above must also match in order.
        Assert.That(OpenPastTheNotice(tasks).m_Tasks.Select(row => row.Record), Is.EquivalentTo(Day.datasave.questList));
    }

    [Test]
    public void OddCountsAreMended()
    {
        using var tasks = new TaskStage();
        Day.datasave.dayRewardCount = 8;
        Day.datasave.questTemplateCount = -3;
        Day.Save();
        Week.datasave.questList.Add(Week.datasave.questList[0]);
        Week.SetWeeklyToken(-50);

        tasks.Restart();

        // The tokens rise from -50 to 0, the doubled weekly task is dropped to leave 15, and the
        // gift count falls from 8 to 6, the value that follows the fifth gift.
        Assert.That((Week.GetWeeklyToken(), Week.GetAllQuest().Count, Day.GetDayRewardCount()), Is.EqualTo((0, 15, 6)));
        Assert.That(OpenPastTheNotice(tasks).m_Tokens.Text, Is.EqualTo("0/200"));
        // Level 6 is where the templates alternate, so the mended template count is put to use
        // here. The new day also takes the gift count from 6 back to 1.
        QuestStage.Reach(6);
        tasks.NextDay();
        Assert.That((Day.GetDayRewardCount(), TasksOfDay.Count), Is.EqualTo((1, 8)));
    }

    /// <summary>A save with values that cannot be is announced to the player first.</summary>
    private static UITaskDailyLogic OpenPastTheNotice(TaskStage tasks)
    {
        if (GameSaveData.Instance.Damaged.Count > 0)
        {
            tasks.Game.Stage.Press(Key.Escape);
            tasks.Game.Stage.Run(1);
        }
        return new TaskWindow(tasks.Game.Stage).Open();
    }

    /// <summary>
    /// Each record needs all four words, since a missing one fails on the array index.
    /// </summary>
    private static List<QuestDailyData> Read(string records) =>
    [
        .. from words in records.Split(", ").Select(record => record.Split(' '))
           select new QuestDailyData { questId = words[0], targetValue = Utils.ParserInt(words[1], 0), curValue = Utils.ParserInt(words[2], 0), status = Utils.ParserInt(words[3], 0) },
    ];
}
