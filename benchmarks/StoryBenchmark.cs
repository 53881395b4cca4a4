using CorvellGame;
using Engine.Testing;
using Quillmere;

namespace Benchmarks;

/// <summary>What the quests cost at the end of the story, when all of them are in the record.</summary>
internal static class StoryBenchmark
{
    private const int Runs = 500;

    public static void Run() => Measure.OnCores(1, RunHere);

    private static void RunHere()
    {
        using var stage = new Stage();
        Island.Enter(stage);
        FillRecords();
        StoryManager story = StoryManager.Instance;
        story.CheckQuest();

        Measure.Print("an unlock pass", aim: 0.0002, Measure.Work(Runs, () => story.CheckQuest()));
        long garbage = Garbage.Of(() => story.CheckQuest());
        Console.WriteLine($"{"its garbage",-44} {garbage,8} bytes   aim 0{(garbage > 0 ? "   MISSED" : "")}");

        // The dearest merge: five pieces of mana, with a running quest for each of its messages.
        foreach (string questId in (string[])["Recurring_4", "611_SuperMatch", "631_MergeMana", "Recurring_12"])
        {
            DataQuest.Instance.RemoveQuestByQuestId(questId);
            DataQuest.Instance.CreateQuest(questId, targetValue: Runs + 1);
        }
        MergeObject made = Island.NewPiece("Mana2");
        Measure.Print("what the quests add to a merge", aim: 0.001, Measure.Work(Runs, () =>
        {
            EventDefine.PIECE_CREATED.Send(made);
            EventDefine.PIECE_CREATED.Send(made);
            EventDefine.SUPER_MERGE.Send(5);
            EventDefine.MERGE.Send();
            EventDefine.SUPER_MERGE_MANA.Send(5);
            EventDefine.MERGE_MANA.Send();
        }));
    }

    private static void FillRecords()
    {
        DataUser.Instance.dataUserSave.exp = LevelManager.Instance.levelConfig.Take(30).Sum(level => level.exp);
        DataUser.Instance.SetRewardedLevel(30);
        LevelManager.Instance.SetLevelData();
        foreach (Area area in MapManager.Instance.areas)
            DataMap.Instance.ClearArea(area.areaId);
        foreach ((string questId, Quest quest) in QuestManager.Instance.quests.Where(entry => entry.Value.questType is Define.QuestType.STORY))
        {
            DataQuest.Instance.CreateQuest(questId, quest.DrawTarget());
            DataQuest.Instance.SetQuestState(questId, QuestStatus.Rewarded);
            if (PieceFactory.Create(quest.pieceObid ?? "") is { } piece)
                DataCollection.Instance.UpdateCollection(piece);
        }
    }
}
