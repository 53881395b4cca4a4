using CorvellGame;

namespace Quillmere;

/// <summary>What the Continue of a window that hands in a quest does.</summary>
internal static class QuestHandIn
{
    private const float SecondsBeforeNext = 2;

    /// <summary>Pays a claimable quest, and no other. The record and the wallet change in one frame, and so they are saved together.</summary>
    /// <param name="questId">The quest.</param>
    /// <param name="gifts">What the window shows; the icons fly from its cards.</param>
    public static void Pay(string questId, IEnumerable<(Define.Currency Currency, int Amount, RewardSlot Card)> gifts)
    {
        if (DataQuest.Instance.GetByQuestId(questId) is not { } record || !DataQuest.Instance.TryHandIn(questId))
            return;
        // Paid before anybody hears of it, or a listener that throws would cost the player his reward.
        foreach ((Define.Currency currency, int amount, RewardSlot card) in gifts)
            GameManager.Instance.PlayCurrencyAnimate(currency, amount, UIControl.UiToGamePosition(card.Icon.Transform.Position), Define.CurrencyChangeType.QUEST);
        if (questId == SeasonQuest.Id)
            SeasonQuest.MoveOn();
        EventDefine.UPDATE_TASK.Send([]);
        EventDefine.QUEST_REWARD.Send(questId);
        Report(questId, QuestManager.Instance.GetQuest(questId)?.questType is Define.QuestType.RECURRING ? "repeat" : "main", record.targetValue);
    }

    /// <summary>Presents again what is still unpaid, unless a quest is being handed in by then.</summary>
    /// <param name="seconds">From now on. The usual ones leave time to a window that has handed in a quest.</param>
    public static void PresentTheRest(float seconds = SecondsBeforeNext) => TimerManager.Add(seconds, static _ =>
    {
        if (!UIManager.Instance.IsExistUI(ModuleEnum.UITaskCompletedLogic))
            EventDefine.CHECK_TASK_COMPLETE.Send();
    });

    /// <summary>Tells the analytics that a quest or a task is paid.</summary>
    public static void Report(string questId, string type, int targetValue) => TAEvent.SendEvent(TAEvent.QUEST, new OrderedDictionary<string, object?>
    {
        ["quest_id"] = questId,
        ["quest_type"] = type,
        ["quest_status"] = 1,
        ["change_num"] = targetValue,
    });
}
