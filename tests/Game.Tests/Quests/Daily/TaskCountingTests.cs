/*
 * Tests which game messages advance which daily and weekly tasks, and by what amount. Cases pairs
 * each action with the tasks it should move; the main test gives out all tasks afresh, performs
 * the action and compares Progress with the expected gains. The other tests cover spending by
 * currency, the lesson and level that counting waits for, and restarts, which must not count
 * anything. Named turns the short names, such as D1 and W3, into task ids throughout.
 */
using CorvellGame;
using Game.Tests.Play;
using Game.Tests.Quests.Story;
using Quillmere;
using static CorvellGame.Define;
using static Game.Tests.Quests.Daily.TaskStage;

namespace Game.Tests.Quests.Daily;

/// <summary>Which message moves which task of the day and of the week, and by how much.</summary>
public sealed class TaskCountingTests
{
    private const string Weekly = "Weekly_Quest_";

    /// <summary>What happens, the tasks that it moves (D of the day, W of the week), and what each gains.</summary>
    private static readonly (string What, Action Send, string Moved, int By)[] Cases =
    [
        ("a merge", EventDefine.MERGE.Send, "D1 D21 W3", 1),
        ("a merge of 9", () => EventDefine.SUPER_MERGE.Send(9), "D9 D13 D20 W13 W24", 1),
        ("a merge of 10", () => EventDefine.SUPER_MERGE.Send(10), "D9 D13 D20 W13 W24", 2),
        ("a merge of mana", EventDefine.MERGE_MANA.Send, "D7 W8", 1),
        ("a merge of 10 mana", () => EventDefine.SUPER_MERGE_MANA.Send(10), "D22 W17", 2),
        ("an order", EventDefine.COMPLETE_ORDER_REWARDED.Send, "D2 D14 W1 W23", 1),
        ("a cut", () => QuestStage.Do(QuestSubType.HIT_TREE), "D3 D12 W4 W25", 1),
        ("a cleared obstacle", () => QuestStage.Do(QuestSubType.KILL_TREE), "", 0),
        ("a harvest", () => QuestStage.Do(QuestSubType.COLLECT_INGREDIENT), "D4 D16 W5", 1),
        ("a chest", () => QuestStage.Do(QuestSubType.OPEN_CHEST), "D5 D18 W6", 1),
        ("the free chest", () => QuestStage.Do(QuestSubType.OPEN_CHEST, "CH_Free"), "D5 D11 D18 W6 W22", 1),
        ("a job", EventDefine.USE_WORKER.Send, "D6 D17 W7", 1),
        ("a mine", () => QuestStage.Do(QuestSubType.USE_MINE), "D24 W16", 1),
        ("a castle", () => EventDefine.USE_CASTLE.Send((Castle)PieceFactory.CreateKnown("AM")), "W18", 1),
        ("the story's message of a castle", () => QuestStage.Do(QuestSubType.USE_MONUMENT), "", 0),
        ("a resource of level 3", () => QuestStage.Do(QuestSubType.CREATE_PIECE, "HL3_B"), "W19", 1),
        ("a resource of level 2", () => QuestStage.Do(QuestSubType.CREATE_PIECE, "HL2_B"), "", 0),
        ("a purchase", () => EventDefine.BUY_PURCHASEINMARKET.Send(""), "D10 W10", 1),
        ("a firefly", EventDefine.COLLECT_FIRE_FLY.Send, "D19 W12 W20", 1),
        ("bonus energy", EventDefine.BONUS_ENERGY.Send, "W11", 1),
        ("a whole list", EventDefine.COMPLETE_DAILY_TASK.Send, "W2", 1),
        ("coins come", () => User.UpdateCoin(700, onlyData: true, default), "D8 W9", 700),
        ("coins go", () => User.UpdateCoin(-30, onlyData: true, default), "D15 D25 W14", 30),
        ("gems come", () => User.UpdateCrystal(7, onlyData: true, default), "D23 W21", 7),
        ("gems go", () => User.UpdateCrystal(-7, onlyData: true, default), "", 0),
        ("energy comes", () => User.UpdateEnergy(5, onlyData: true, default), "", 0),
        ("energy goes", () => User.UpdateEnergy(-5, onlyData: true, default), "W15", 5),
        ("a magic ball", () => EventDefine.CURRENCY_SPEND.Send(1, Define.Currency.UNKNOW), "", 0),
    ];

    private static DataUser User => DataUser.Instance;

    private static string[] AllTasks =>
        [.. QuestManager.Instance.quests.Where(entry => entry.Value.questType is QuestType.DAILY or QuestType.WEEKLY).Select(entry => entry.Key)];

    /// <summary>
    /// Lists just the tasks that have moved, as "Daily_1 1", so an unexpected gain shows up as an
    /// extra entry and an empty list means that nothing counted.
    /// </summary>
    private static List<string> Progress => [.. AllRecords.Where(record => record.curValue > 0).Select(record => $"{record.questId} {record.curValue}")];

    [Test]
    public void EveryTaskIsMovedByItsMessageAndByNoOther()
    {
        // The stage starts at the first level of the weekly tasks, because below it the W half of
        // the cases would stay at 0.
        using var tasks = new TaskStage(DataQuestWeekly.FirstLevel);
        foreach ((string what, Action send, string moved, int by) in Cases)
        {
            // Handing out the tasks again clears the gains of the previous case; otherwise the
            // amounts would add up from row to row.
            Give(AllTasks);
            send();
            // "D7 W8" with a gain of 1 expects exactly "Daily_7 1" and "Weekly_Quest_8 1". Cases
            // with an empty list expect no progress at all, which is how messages that must not
            // count are covered.
            Assert.That(Progress, Is.EquivalentTo(Named(moved).Select(questId => $"{questId} {by}")), what);
        }
        // A task added to the tables without a case fails here. The entry for the whole list is
        // the one task left out of the cases.
        Assert.That(AllTasks.Except(Cases.SelectMany(row => Named(row.Moved))), Is.EqualTo([WholeList]), "These have no case.");
    }

    [Test]
    public void OnlyTheWeekCountsSpentEnergyAndMagicBalls([Values("Energy", "Boost_CR")] string spent)
    {
        using var tasks = new TaskStage(DataQuestWeekly.FirstLevel);
        string[] spending = Named("D15 W14");
        // Points both spending tasks, which count coins in the cases above, at the tested
        // currency. The loop runs over the array of ids, so replacing entries does not disturb it.
        foreach (string questId in spending)
            QuestManager.Instance.quests[questId] = QuestStage.QuestOf(questId) with { pieceObid = spent };
        Give(spending);

        EventDefine.CURRENCY_SPEND.Send(1, ToCurrency(spent));

        // Both tasks now ask for the same currency and receive the same message, yet the weekly
        // one alone gains.
        Assert.That(Progress, Is.EqualTo([$"{Weekly}14 1"]));
    }

    [TestCase(23, 6, "", TestName = "Before the lesson about tasks nothing counts")]
    [TestCase(24, 5, "D1", TestName = "At level 5 the week counts nothing")]
    [TestCase(24, 6, "D1 W3", TestName = "At level 6 both count")]
    public void CountingWaits(int lesson, int level, string moved)
    {
        using var tasks = new TaskStage(level);
        Give(Named("D1 W3"));
        // Init reads the guide again from the save just written, so the finished lesson is in
        // force before the merge is sent.
        GameSaveData.Instance.Save(DataGuide.SaveName, new DataGuideSave { guideId = [lesson] });
        DataGuide.Instance.Init();

        EventDefine.MERGE.Send();

        // For an empty list of names this demands that neither task has moved, although both were
        // given.
        Assert.That(Progress, Is.EqualTo(Named(moved).Select(questId => $"{questId} 1")));
    }

    [Test]
    public void PlayMovesTheTasksAndTenRestartsMoveNone()
    {
        using var tasks = new TaskStage();
        new SimplePlayer(tasks.Game).Play(TimeSpan.FromMinutes(8));
        string[] played = Named("D1 D3 D4 D6 D9");
        Assert.That(played.Where(questId => RecordOf(questId).curValue == 0), Is.Empty);

        // Puts further pieces on the board, among them the castle and the free chest used in the
        // cases, so that every later restart has to load them without counting them as new or
        // used.
        foreach (string obid in (string[])["HL3_A", "AM", "MN_A1", "CH_Free"])
            DataMap.Instance.UpdatePieces(0, PieceFactory.CreateKnown(obid).Save(grassIndex: -1));
        QuestStage.Reach(DataQuestWeekly.FirstLevel);
        // The jobs that still run end here, and count once.
        tasks.Restart(() => tasks.Game.Stage.Now += TimeSpan.FromHours(1));
        // Spending the energy itself moves a weekly task, so it has to come before the tasks are
        // given out again.
        User.UpdateEnergy(-User.dataUserSave.curEnergy, onlyData: true, default);
        Give(AllTasks);
        for (int i = 0; i < 10; i++)
            tasks.Restart(() => tasks.Game.Stage.Now += TimeSpan.FromMinutes(10));

        // Shows that the ten restarts kept every record; without this, a lost list would also pass
        // the check for no progress.
        Assert.That(AllRecords.Count(), Is.EqualTo(AllTasks.Length));
        Assert.That(Progress, Is.Empty);
    }

    /// <summary>
    /// Turns "D1 W3" into "Daily_1" and "Weekly_Quest_3"; any first letter other than D means the
    /// week. Dropping empty entries makes "" an empty array, where an empty word would fail at
    /// task[0].
    /// </summary>
    private static string[] Named(string tasks) =>
        [.. tasks.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(task => (task[0] == 'D' ? "Daily_" : Weekly) + task[1..])];
}
