/*
 * Enters the island and fills the player's records as if the story were over, then times two
 * things: a pass of CheckQuest, and the events that a merge of five mana sends. FillRecords must
 * come before the first pass, so that the pass meets the finished story quests. The merge events
 * are timed twice, without and with the tasks of FillTasks, so the difference between the two
 * lines is what the tasks cost.
 */
using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What the quests cost at the end of the story, when all of them are in the record.</summary>
internal static class StoryBenchmark
{
    /// <summary>
    /// Also sets the targets below: at Runs + 1, a quest that gains one with each merge stands at
    /// 500 of 501 after a series, and so keeps running.
    /// </summary>
    private const int Runs = 500;

    public static void Run() => Measure.OnCores(1, RunHere);

    private static void RunHere()
    {
        using var stage = new Stage { DrawsEachFrame = true };
        Island.Enter(stage);
        FillRecords();
        StoryManager story = StoryManager.Instance;
        story.CheckQuest();

        Measure.Print("an unlock pass", aim: 0.0002, Measure.Work(Runs, () => story.CheckQuest()));
        // Measured after the timed passes, so that what only a first pass allocates is not
        // counted.
        long garbage = Garbage.Of(() => story.CheckQuest());
        Console.WriteLine($"{"its garbage",-44} {garbage,8} bytes   aim 0{(garbage > 0 ? "   MISSED" : "")}");

        // The dearest merge: five pieces of mana, with a running quest for each of its messages.
        foreach (string questId in (string[])["Recurring_4", "611_SuperMatch", "631_MergeMana", "Recurring_12"])
        {
            // A record that FillRecords may have left under this id goes first, so that the quest
            // starts afresh with the high target.
            DataQuest.Instance.RemoveQuestByQuestId(questId);
            DataQuest.Instance.CreateQuest(questId, targetValue: Runs + 1);
        }
        // Made once outside Merge, so that the times hold only the sending of events and not the
        // making of a piece.
        MergeObject made = Island.NewPiece("Mana2");
        Measure.Print("what the quests add to a merge", aim: 0.001, Measure.Work(Runs, Merge));
        FillTasks();
        Measure.Print("the same with the day's and the week's tasks", aim: 0.001, Measure.Work(Runs, Merge));

        void Merge()
        {
            EventDefine.PIECE_CREATED.Send(made);
            EventDefine.PIECE_CREATED.Send(made);
            EventDefine.SUPER_MERGE.Send(5);
            EventDefine.MERGE.Send();
            EventDefine.SUPER_MERGE_MANA.Send(5);
            EventDefine.MERGE_MANA.Send();
        }
    }

    /// <summary>All tasks of both tables run, twice as many as a player has, and no quest or task reaches its goal.</summary>
    private static void FillTasks()
    {
        DataQuestDaily.Instance.NewDailyQuest(OfType(Define.QuestType.DAILY));
        DataQuestWeekly.Instance.NewWeeklyQuest(OfType(Define.QuestType.WEEKLY));
        foreach (QuestDailyData record in DataQuestDaily.Instance.GetAllQuest().Concat(DataQuestWeekly.Instance.GetAllQuest()))
            record.targetValue = Runs + 1;
        // The first series has moved the quests on. From zero they have room for the second series
        // too.
        foreach (QuestData record in DataQuest.Instance.GetAllQuest())
            record.curValue = 0;

        static List<string> OfType(Define.QuestType type) => [.. QuestManager.Instance.quests.Where(entry => entry.Value.questType == type).Select(entry => entry.Key)];
    }

    private static void FillRecords()
    {
        DataUser.Instance.dataUserSave.exp = LevelManager.Instance.levelConfig.Take(30).Sum(level => level.exp);
        DataUser.Instance.SetRewardedLevel(30);
        LevelManager.Instance.SetLevelData();
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        // Each story quest is created with a drawn target and marked as rewarded at once. Where
        // the factory yields a piece for it, the collection gets that piece too.
        foreach ((string questId, Quest quest) in QuestManager.Instance.quests.Where(entry => entry.Value.questType is Define.QuestType.STORY))
        {
            DataQuest.Instance.CreateQuest(questId, quest.DrawTarget());
            DataQuest.Instance.SetQuestState(questId, QuestStatus.Rewarded);
            if (PieceFactory.Create(quest.pieceObid ?? "") is { } piece)
                DataCollection.Instance.UpdateCollection(piece);
        }
    }
}
