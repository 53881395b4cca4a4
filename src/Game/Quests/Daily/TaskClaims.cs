using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>
/// Pays what the tasks have earned, and reports it. Each claim asks the record first, because midnight may have replaced the
/// list behind an open window. Record and pay change in one frame, and so they are saved together.
/// </summary>
public static class TaskClaims
{
    private const string WholeList = QuestManager.DailyClearAll;

    /// <summary>The list that a task belongs to.</summary>
    public static ITaskRecords ListOf(Quest task) => task.questType is Define.QuestType.WEEKLY ? DataQuestWeekly.Instance : DataQuestDaily.Instance;

    /// <summary>Pays a claimable task of the day or of the week. The last of the day makes <see cref="QuestManager.DailyClearAll"/> claimable.</summary>
    /// <param name="questId">The task.</param>
    /// <param name="place">Where in the window the icons set off.</param>
    /// <returns>False: nothing was due.</returns>
    public static bool ClaimTask(string questId, Vector2 place)
    {
        if (questId == WholeList || QuestManager.Instance.GetQuest(questId) is not { } task
            || ListOf(task).GetByQuestId(questId) is not { status: QuestStatus.Claimable } record)
        {
            return false;
        }
        ListOf(task).SetQuestState(questId, QuestStatus.Rewarded);
        foreach ((Define.Currency currency, int amount) in task.reward)
            Pay(currency, amount, place);
        bool isDaily = task.questType is Define.QuestType.DAILY;
        if (isDaily && DataQuestDaily.Instance.IsEveryTaskRewarded)
            DataQuestDaily.Instance.SetQuestState(WholeList, QuestStatus.Claimable);
        GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_DAILY_TASK, AttributionEvents.AF_DAILY_TASK);
        QuestHandIn.Report(questId, isDaily ? "daily" : "weekly", record.targetValue);
        return true;
    }

    /// <summary>Stores the gift for the whole list of the day in a new ship, and moves the cycle on.</summary>
    /// <returns>The number of the ship, which the caller announces; null: nothing was due.</returns>
    public static int? ClaimDayShip()
    {
        DataQuestDaily day = DataQuestDaily.Instance;
        if (day.GetByQuestId(WholeList) is not { status: QuestStatus.Claimable } record)
            return null;
        IReadOnlyList<CurrencyObject> gifts = QuestManager.Instance.dailyClearRewards;
        // The debug panel can offer the ship again after the last of the cycle.
        int shipIndex = DataShip.Instance.UpdateShip(Loot(gifts[Math.Min(day.GetDayRewardCount(), gifts.Count) - 1]));
        day.SetQuestState(WholeList, QuestStatus.Rewarded);
        GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_DAILY_TASK_ALL, AttributionEvents.AF_DAILY_TASK_ALL);
        EventDefine.COMPLETE_DAILY_TASK.Send();
        QuestHandIn.Report(WholeList, "daily", record.targetValue);
        return shipIndex;
    }

    /// <summary>Pays a gift of the week that is open: a currency into the wallet, pieces into a ship.</summary>
    /// <param name="index">The gift, from 0 on.</param>
    /// <param name="place">Where in the window the icons of a currency set off.</param>
    /// <param name="shipIndex">The ship that takes pieces, which the caller announces. If there is none yet, the number of a new one is put here.</param>
    /// <returns>What was paid; null: nothing was due.</returns>
    public static CurrencyObject? ClaimGift(int index, Vector2 place, ref int? shipIndex)
    {
        if (QuestWeeklyManager.GetGiftState(index) != QuestStatus.Claimable
            || QuestWeeklyManager.Instance.GetWeeklyStep(QuestWeeklyManager.Template).ElementAtOrDefault(index) is not { Rewards: [var gift, ..] })
        {
            return null;
        }
        DataQuestWeekly.Instance.SetWeeklyStep(QuestWeeklyManager.GiftName(index), true);
        if (Define.ToCurrency(gift.Currency) is var currency and not Define.Currency.UNKNOW)
            Pay(currency, gift.Amount, place);
        else if (shipIndex is { } ship && DataShip.Instance.GetShipDataByIndex(ship) is not null)
            DataShip.Instance.UpdateShipLooks(ship, Loot(gift));
        else
            shipIndex = DataShip.Instance.UpdateShip(Loot(gift));
        return gift;
    }

    private static Dictionary<string, int> Loot(CurrencyObject gift) => new() { [gift.Currency] = gift.Amount };

    private static void Pay(Define.Currency currency, int amount, Vector2 place)
    {
        if (currency is Define.Currency.WeeklyToken)
            DataQuestWeekly.Instance.SetWeeklyToken(amount);
        else
            GameManager.Instance.PlayCurrencyAnimateWithUI(currency, amount, place, Define.CurrencyChangeType.QUEST);
    }
}
