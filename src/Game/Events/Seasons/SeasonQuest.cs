using CorvellGame;

namespace Quillmere;

/// <summary>
/// The one quest of a season. Each time it is paid it begins anew, asks for the season's next special and pays the next row of
/// "Season". Its entry in the catalogue is rewritten for that, so it is counted, shown and found like any other quest.
/// </summary>
public static class SeasonQuest
{
    /// <summary>The same in every season.</summary>
    public const string Id = "305_CreatePiece_SN_A";

    /// <summary>The level of the special that pays the first row.</summary>
    public const int FirstLevel = 2;

    private static DataSeason Record => DataSeason.Instance;

    private static SeasonManager.Season? NextRow => Record.HasSeason ? SeasonManager.Instance.Seasons.ElementAtOrDefault(Record.datasave.QuestIndex) : null;

    /// <summary>A built special is about to get into the codex. The first new one of a season begins the quest, and has earned its first row.</summary>
    public static void BeginWith(MergeObject special)
    {
        if (special.level < FirstLevel || DataCollection.Instance.GetCollectionById(special.obid) is not null
            || DataQuest.Instance.QuestIsExist(Id) || !SeasonManager.Instance.IsActiveSeason() || !Aim())
        {
            return;
        }
        Record.SetQuestId(Id);
        StoryManager.Instance.CreateCompleteQuest(Id);
    }

    /// <summary>The quest is being paid in this frame.</summary>
    public static void MoveOn()
    {
        Record.GetQuestReward();
        DataQuest.Instance.RemoveQuestByQuestId(Id);
        if (Aim())
            StoryManager.Instance.CreateNewQuest(Id);
    }

    /// <summary>At the start of the game the catalogue has the quest as its table has it.</summary>
    public static void Restore()
    {
        if (DataQuest.Instance.QuestIsExist(Id) && !Aim())
            Remove();
    }

    public static void Remove()
    {
        DataQuest.Instance.RemoveQuestByQuestId(Id);
        EventDefine.UPDATE_TASK.Send([]);
    }

    /// <returns>False: no season runs, or all rows are paid.</returns>
    private static bool Aim()
    {
        if (NextRow is not { } row)
            return false;
        OrderedDictionary<string, Quest> quests = QuestManager.Instance.quests;
        quests[Id] = quests[Id] with { pieceObid = $"SN_{Record.Letter}{FirstLevel + Record.datasave.QuestIndex}", reward = row.Rewards };
        return true;
    }
}
