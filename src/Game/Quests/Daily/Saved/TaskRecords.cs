using CorvellGame;
using Engine;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>What the keepers of the day's and of the week's tasks do alike with their lists.</summary>
public abstract class TaskRecords<T, TSave>(string name) : QuestRecords<T, TSave, QuestDailyData>(name), ITaskRecords
    where T : TaskRecords<T, TSave>, new()
    where TSave : class, new()
{
    protected abstract List<QuestDailyData> Records { get; }

    protected sealed override Message<string> Changed => EventDefine.UPDATE_DAILY_TASK_STATE;

    public sealed override QuestDailyData? GetByQuestId(string questId) => Records.Find(record => record.questId == questId);

    public List<QuestDailyData> GetAllQuest() => [.. With(QuestStatus.Claimable), .. With(QuestStatus.Doing), .. With(QuestStatus.Rewarded)];

    public virtual List<QuestDailyData> GetAllQuestWithDoing() => With(QuestStatus.Doing);

    public List<QuestDailyData> GetAllQuestWithNoReward() => Records.FindAll(record => record.status != QuestStatus.Rewarded);

    public List<QuestDailyData> GetAllCompleteQuest() => With(QuestStatus.Claimable);

    public List<QuestDailyData> GetAllCompleteAndRewardedQuest() => With(QuestStatus.Rewarded);

    /// <returns>A value of <see cref="QuestStatus"/>.</returns>
    public int GetQuestStateByQuestId(string questId) => GetByQuestId(questId)?.status ?? QuestStatus.None;

    /// <summary>It is claimable. Unlike in <see cref="DataQuest"/>, a rewarded one does not count.</summary>
    public bool CheckQuestFinished(string questId) => GetQuestStateByQuestId(questId) == QuestStatus.Claimable;

    public bool CheckQuestRewarded(string questId) => GetQuestStateByQuestId(questId) == QuestStatus.Rewarded;

    public override void SetQuestState(string questId, int status)
    {
        base.SetQuestState(questId, status);
        TellOfList();
    }

    public sealed override bool SetQuestCurTargetValue(string questId, int curValue)
    {
        if (!DataGuide.Instance.GetCanCalDaily())
            return false;
        bool isReached = base.SetQuestCurTargetValue(questId, curValue);
        TellOfList();
        return isReached;
    }

    /// <summary>Something in the list may be claimable now, or no longer.</summary>
    protected static void TellOfList() => News.Tell(EventDefine.QUEST_DAILY_REDPOINT.Send, nameof(EventDefine.QUEST_DAILY_REDPOINT));

    protected void AddRecords(List<string> questIds)
    {
        foreach (string questId in questIds)
        {
            if (QuestManager.Instance.GetQuest(questId) is { } quest)
                Records.Add(new QuestDailyData { questId = questId, targetValue = quest.DrawTarget() });
            else
                Log.Warn($"There is no task \"{questId}\". It is left out of the list.");
        }
        Save();
    }

    /// <summary>Holds a loaded list against the catalogue, so that each of its tasks can be shown, finished and paid once.</summary>
    protected void MendRecords(QuestType type)
    {
        Records.RemoveAll(record => !Mend(record, type));
        // Of two records the one that got further counts, or a task could be paid again.
        List<QuestDailyData> kept =
            [.. Records.GroupBy(record => record.questId).Select(same => same.OrderByDescending(record => (record.status, record.curValue)).First())];
        Records.Clear();
        Records.AddRange(kept);
    }

    /// <returns>False: the record has to go.</returns>
    private static bool Mend(QuestDailyData record, QuestType type)
    {
        if (QuestManager.Instance.GetQuest(record.questId) is not { } quest || quest.questType != type)
        {
            DataQuest.NoteUnknown(record.questId, record.status);
            return false;
        }
        if (record.targetValue < 1)
            record.targetValue = quest.DrawTarget();
        if (record.status < QuestStatus.Claimable)
            record.status = record.curValue >= record.targetValue && record.questId != QuestManager.DailyClearAll ? QuestStatus.Claimable : QuestStatus.Doing;
        return true;
    }

    private List<QuestDailyData> With(int status) => Records.FindAll(record => record.status == status);
}
