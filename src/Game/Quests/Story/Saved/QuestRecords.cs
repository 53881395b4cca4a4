using Engine;

namespace Quillmere;

/// <summary>How far the player is with a quest or a task.</summary>
public interface IQuestProgress
{
    int targetValue { get; }

    int curValue { get; set; }

    /// <summary>A value of <see cref="QuestStatus"/>.</summary>
    int status { get; set; }
}

/// <summary>What the keepers of quests and of tasks do alike. Each change is saved before anybody hears of it.</summary>
public abstract class QuestRecords<T, TSave, TRecord>(string name) : Keeper<T, TSave>(name)
    where T : QuestRecords<T, TSave, TRecord>, new()
    where TSave : class, new()
    where TRecord : class, IQuestProgress
{
    /// <summary>Tells the id of a record that has changed.</summary>
    protected abstract Message<string> Changed { get; }

    public abstract TRecord? GetByQuestId(string questId);

    public bool QuestIsExist(string questId) => GetByQuestId(questId) is not null;

    public virtual void SetQuestState(string questId, int status) => Change(questId, record => record.status = status);

    /// <summary>Stores the whole progress.</summary>
    /// <returns>The goal is reached.</returns>
    public virtual bool SetQuestCurTargetValue(string questId, int curValue)
    {
        bool isReached = false;
        Change(questId, record =>
        {
            record.curValue = curValue;
            isReached = curValue >= record.targetValue;
            if (isReached)
                record.status = QuestStatus.Claimable;
        });
        return isReached;
    }

    private void Change(string questId, Action<TRecord> change)
    {
        TRecord? record = GetByQuestId(questId);
        if (record is not null)
            change(record);
        Save();
        if (record is not null)
            News.Tell(() => Changed.Send(questId), questId);
    }
}
