namespace Quillmere;

/// <summary>The tasks of the day or of the week, for those who treat both alike.</summary>
public interface ITaskRecords
{
    QuestDailyData? GetByQuestId(string questId);

    /// <summary>Claimable ones first and rewarded ones last, otherwise as they were drawn.</summary>
    List<QuestDailyData> GetAllQuest();

    /// <summary>Those that play can move.</summary>
    List<QuestDailyData> GetAllQuestWithDoing();

    /// <summary>The claimable ones.</summary>
    List<QuestDailyData> GetAllCompleteQuest();

    /// <summary>The rewarded ones.</summary>
    List<QuestDailyData> GetAllCompleteAndRewardedQuest();

    void SetQuestState(string questId, int status);

    /// <summary>Stores the whole progress, unless the lessons have not yet come to the tasks.</summary>
    /// <returns>The goal is reached.</returns>
    bool SetQuestCurTargetValue(string questId, int curValue);
}
