using CorvellGame;

namespace Quillmere;

/// <content>The two slots of the recurring quests. Each draws in the turn A, A, A, B.</content>
public sealed partial class StoryManager
{
    /// <summary>How many quests of pool A a slot finishes before it gets one of pool B.</summary>
    public const int recurringTaskTurnToBCount = 3;

    private readonly RecurringPools _pools = new();

    private static void FreeSlot(string questId)
    {
        DataQuest records = DataQuest.Instance;
        if (records.GetRecurringQuest1() == questId)
        {
            records.SetRecurringQuest1("");
            records.SetRecurringQuest1Index(NextIndex(records.GetRecurringQuest1Index()));
        }
        if (records.GetRecurringQuest2() == questId)
        {
            records.SetRecurringQuest2("");
            records.SetRecurringQuest2Index(NextIndex(records.GetRecurringQuest2Index()));
        }
    }

    private static int NextIndex(int index) => index < recurringTaskTurnToBCount ? index + 1 : 0;

    private void FillSlots()
    {
        DataQuest records = DataQuest.Instance;
        if (string.IsNullOrWhiteSpace(records.GetRecurringQuest1()))
            DistributeTaskList(records.GetRecurringQuest1Index(), static questId => DataQuest.Instance.SetRecurringQuest1(questId));
        if (string.IsNullOrWhiteSpace(records.GetRecurringQuest2()))
            DistributeTaskList(records.GetRecurringQuest2Index(), static questId => DataQuest.Instance.SetRecurringQuest2(questId));
    }

    /// <summary>Fills one slot. It stays empty while the pool of its turn has nothing.</summary>
    private void DistributeTaskList(int recurringIndex, Action<string> putIntoSlot)
    {
        DataQuest records = DataQuest.Instance;
        if ((recurringIndex < recurringTaskTurnToBCount ? _pools.DrawA(records.GetLastRecurringQuest()) : _pools.DrawB()) is not var (questId, goal))
            return;
        putIntoSlot(questId);
        records.SetLastRecurringQuest(goal);
        CreateNewQuest(questId);
        EventDefine.UPDATE_TASK.Send([questId]);
    }
}
