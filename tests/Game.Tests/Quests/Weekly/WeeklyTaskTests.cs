/*
 * Runs the weekly quests on a game stage and checks the draw of a week, the payment of claims, the
 * gifts for tokens and the end of a week. Each test creates its own TaskStage before it reads
 * Gifts, Coins or Week, because these look into singletons of the game. Restart between a deed and
 * its assertion shows what outlives a new start of the game.
 */
using System.Numerics;
using CorvellGame;
using Game.Tests.Quests.Daily;
using Game.Tests.Quests.Story;
using Quillmere;
using static Game.Tests.Quests.Daily.TaskStage;

namespace Game.Tests.Quests.Weekly;

/// <summary>The list of each week, its tokens and its gifts.</summary>
public sealed class WeeklyTaskTests
{
    /// <summary>
    /// A new list at each read, so the season test can keep the earlier one in a local and compare
    /// it with the present gifts.
    /// </summary>
    private static List<CurrencyObject> Gifts => [.. QuestWeeklyManager.Instance.GetWeeklyStep(QuestWeeklyManager.Template).Select(step => step.Rewards[0])];

    private static int Coins => DataUser.Instance.dataUserSave.coin;

    /// <summary>
    /// The last argument lists, in the order of the quest table, the quests that must not turn up
    /// at this level.
    /// </summary>
    [TestCase(7, false, "Weekly_Quest_18 Weekly_Quest_20")]
    [TestCase(7, true, "Weekly_Quest_20")]
    [TestCase(8, false, "Weekly_Quest_18")]
    public void AWeekHasFifteenTasksThatThePlayerCanDo(int level, bool hasCastle, string never)
    {
        using var tasks = new TaskStage(level);
        if (hasCastle)
            DataCollection.Instance.UpdateCollection(PieceFactory.CreateKnown("BM"));
        HashSet<string> seen = [];
        // One draw shows only 15 quests, so thirty are united; what is still unseen then counts as
        // impossible for this player.
        for (int week = 0; week < 30; week++)
        {
            Week.ResetNewQuest();
            List<string> drawn = [.. Week.GetAllQuest().Select(record => record.questId)];
            Assert.That(drawn, Is.Unique);
            // The last digits of the groups in drawn order: one quest of group 1, six of 2, seven
            // of 3 and one of 4.
            Assert.That(string.Concat(drawn.Select(questId => $"{QuestStage.QuestOf(questId).group}"[^1])), Is.EqualTo("122222233333334"));
            seen.UnionWith(drawn);
        }

        IEnumerable<string> all = QuestManager.Instance.quests.Keys.Where(questId => QuestStage.QuestOf(questId).questType is Define.QuestType.WEEKLY);
        Assert.That(all.Except(seen), Is.EqualTo(never.Split(' ')));
    }

    [Test]
    public void AClaimPaysTokensAndCoinsOnceAlsoOverAKill()
    {
        const string Fives = "Weekly_Quest_13";
        using var tasks = new TaskStage(DataQuestWeekly.FirstLevel);
        Give(Fives, WholeList);
        Assert.That(Claim(Fives), Is.False);
        Finish(Fives);

        // This claim pays; the one in the last assertion, after the restart, must return false and
        // add nothing.
        Claim(Fives);
        Assert.That(RecordOf(WholeList).status, Is.EqualTo(QuestStatus.Doing));
        tasks.Restart();

        OrderedDictionary<Define.Currency, int> reward = QuestStage.QuestOf(Fives).reward;
        // The tuple is evaluated from left to right, so a second payment would already show in the
        // tokens and coins. The sums are absolute, which needs a stage that begins without either.
        Assert.That((Claim(Fives), Week.GetWeeklyToken(), Coins), Is.EqualTo((false, reward[Define.Currency.WeeklyToken], reward[Define.Currency.COIN])));
    }

    [Test]
    public void TheTaskOfWholeListsCountsShipsAndNotTasks()
    {
        const string Lists = "Weekly_Quest_2";
        using var tasks = new TaskStage(DataQuestWeekly.FirstLevel);
        Give("Daily_1", "Daily_2", WholeList, Lists);

        // Finishing the day's tasks leaves the count at zero; claiming the day's ship raises it to
        // one.
        FinishTheDay();
        Assert.That(RecordOf(Lists).curValue, Is.Zero);
        TaskClaims.ClaimDayShip();

        Assert.That(RecordOf(Lists).curValue, Is.EqualTo(1));
        Assert.That(RecordOf(Lists).targetValue, Is.LessThanOrEqualTo(7), "A week has no more lists.");
    }

    [Test]
    public void EachFortyTokensOpenAGiftAndThoseForTheBoardShareAShip()
    {
        using var tasks = new TaskStage(DataQuestWeekly.FirstLevel);
        int? ship = null;
        Week.SetWeeklyToken(39);
        Assert.That(Take(0), Is.False);
        // SetWeeklyToken adds: 39 and 1 make the 40 that open gift 0, while gift 1 stays shut.
        Week.SetWeeklyToken(1);
        Assert.That((Take(1), Take(0), Take(0), Coins, ship), Is.EqualTo((false, true, false, Gifts[0].Amount, (int?)null)));

        Week.SetWeeklyToken(500);
        // Gift 5 is refused although 540 tokens are far more than six times forty.
        Assert.That((Take(1), Take(3), Take(5)), Is.EqualTo((true, true, false)));
        tasks.Restart();

        Assert.That((Take(1), Take(3)), Is.EqualTo((false, false)));
        // Both claims pass the same ship by reference, so one entry holds both gifts.
        Assert.That(InShips, Is.EqualTo([$"{Loot(Gifts[1])} and {Loot(Gifts[3])}"]));

        bool Take(int gift) => TaskClaims.ClaimGift(gift, Vector2.Zero, ref ship) is not null;
    }

    [TestCase("2031-06-08 23:59", "2031-06-09 00:00", true, TestName = "Monday renews all but the tutorial")]
    [TestCase("2031-06-09 00:01", "2031-06-15 23:59", false, TestName = "Sunday night still belongs to the week")]
    [TestCase("2031-12-31 12:00", "2032-01-01 12:00", false, TestName = "New Year's Day on a Thursday renews nothing")]
    [TestCase("2032-01-04 12:00", "2032-01-05 12:00", true, TestName = "The Monday after it does")]
    [TestCase("2031-06-11 12:00", "2031-06-04 12:00", true, TestName = "An earlier week is a new one too")]
    public void AWeekEndsOnSundayNight(DateTime left, DateTime back, bool isNew)
    {
        using var tasks = new TaskStage(DataQuestWeekly.FirstLevel);
        tasks.SleepUntil(left);
        Finish(Week.GetAllQuest()[0].questId);
        Week.SetWeeklyToken(86);
        Week.SetWeeklyStep("Reward1", true);
        Week.SetWeeklyTutorial(true);

        // The clock jumps within the restart, so the change of week has to be noticed on coming
        // back.
        tasks.Restart(() => tasks.Game.Stage.Now = back);

        Assert.That((Week.GetAllCompleteQuest().Count, Week.GetWeeklyToken(), Week.GetWeeklyStep("Reward1")), Is.EqualTo(isNew ? (0, 0, false) : (1, 86, true)));
        Assert.That((Week.GetAllQuest().Count, Week.GetWeeklyTutorial()), Is.EqualTo((15, true)));
    }

    [Test]
    public void TheFourthGiftIsTheChestOfASeasonThatBeganBeforeTheWeekAndStillRuns()
    {
        using var tasks = new TaskStage();
        List<CurrencyObject> usual = Gifts;
        DataSeason.Instance.datasave.currSeason = "SeasonA";
        // A season that begins within the week leaves the gifts alone; seven days later only index
        // 3 changes.
        tasks.NextDay(7);
        DataSeason.Instance.SetIsShowActivityTutorial(true);
        Assert.That(Gifts, Is.EqualTo(usual));

        tasks.NextDay(7);
        Assert.That(Gifts.Select(gift => gift.Currency), Is.EqualTo(usual.Select((gift, i) => i == 3 ? "SN_CH1_A" : gift.Currency)));

        DataSeason.Instance.ResetData();
        Assert.That(Gifts, Is.EqualTo(usual));
    }
}
