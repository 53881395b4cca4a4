using CorvellGame;
using Engine;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Keeps how far the player is with story quests and recurring quests.</summary>
public sealed class DataQuest() : QuestRecords<DataQuest, QuestDataSave, QuestData>(SaveName)
{
    public const string SaveName = "QuestDataSave";

    private static readonly string[] Obsolete = ["250_ConvertProduct", "251_ConvertProduct", "252_ConvertProduct", "253_ConvertProduct", "425_ConvertProduct"];

    /// <summary>The records of the save by their ids: the unlock pass asks for hundreds, twice a second.</summary>
    private readonly Dictionary<string, QuestData> _byId = [];

    private List<QuestDialogue> _cutOff = [];

    protected override Message<string> Changed => EventDefine.UPDATE_TASK_STATE;

    public override void InitData()
    {
        Load();
        ClearInvalidQuest();
        _cutOff = [.. _save.dialogues];
    }

    /// <summary>Holds the record against the catalogue, so that nothing in it can stop the story or block a slot.</summary>
    public void ClearInvalidQuest()
    {
        _byId.Clear();
        foreach (QuestData record in _save.questList)
        {
            if (!Mend(record))
                continue;
            // Of two records the one that got further counts, or a quest could be paid again.
            if (GetByQuestId(record.questId) is not { } other || (record.status, record.curValue).CompareTo((other.status, other.curValue)) > 0)
                _byId[record.questId] = record;
        }
        _save.questList.RemoveAll(record => GetByQuestId(record.questId) != record);
        _save.dialogues.ForEach(dialogue => dialogue.newQuests.RemoveAll(questId => !QuestIsExist(questId)));
        _save.dialogues.RemoveAll(dialogue => dialogue.newQuests.Count == 0 && !QuestIsExist(dialogue.completeQuest ?? ""));
        MendSlots();
        Save();
    }

    /// <returns>The new record, or the one that was there.</returns>
    public QuestData CreateQuest(string questId, int targetValue)
    {
        if (GetByQuestId(questId) is { } known)
            return known;
        var record = new QuestData { questId = questId, targetValue = targetValue };
        _save.questList.Add(record);
        _byId.Add(questId, record);
        Save();
        EventDefine.SEND_QUEST_SHOW_EVENT.Send(questId, targetValue);
        return record;
    }

    /// <summary>Keeps a dialogue until the player has heard it to its end.</summary>
    public void BeginDialogue(List<string> newQuests, string? completeQuest) =>
        Change(save => save.dialogues.Add(new QuestDialogue { completeQuest = completeQuest, newQuests = newQuests }));

    /// <summary>The player has seen the cards of these quests, or, if there are none, has heard what was to be said about the one that is done.</summary>
    public void EndDialogue(List<string> newQuests, string? completeQuest = null)
    {
        if (_save.dialogues.RemoveAll(IsMeant) > 0)
            Save();

        bool IsMeant(QuestDialogue dialogue) =>
            newQuests.Count > 0 ? dialogue.newQuests.Exists(newQuests.Contains) : dialogue.newQuests.Count == 0 && dialogue.completeQuest == completeQuest;
    }

    /// <summary>Those that were cut off when the game was closed the last time, each only once.</summary>
    public List<QuestDialogue> TakeCutOffDialogues()
    {
        List<QuestDialogue> cutOff = _cutOff;
        _cutOff = [];
        return cutOff;
    }

    /// <summary>The quest has appeared, but the player has not seen its card.</summary>
    public bool IsUntold(string questId) => _save.dialogues.Exists(dialogue => dialogue.newQuests.Contains(questId));

    public void RemoveQuestByQuestId(string questId)
    {
        if (_byId.Remove(questId, out QuestData? record))
            _save.questList.Remove(record);
        Save();
    }

    /// <summary>Marks a claimable quest as rewarded; a recurring one loses its record, so that it can come again.</summary>
    /// <returns>True: the caller pays the reward, in this frame. False: nothing is due.</returns>
    public bool TryHandIn(string questId)
    {
        if (CheckQuestState(questId) != QuestStatus.Claimable)
            return false;
        SetQuestState(questId, QuestStatus.Rewarded);
        if (IsRecurring(questId))
            RemoveQuestByQuestId(questId);
        return true;
    }

    public override QuestData? GetByQuestId(string questId) => _byId.GetValueOrDefault(questId);

    /// <summary>Those that are not yet rewarded, the newest first.</summary>
    public List<QuestData> GetAllQuest() => [.. _save.questList.Where(record => record.status != QuestStatus.Rewarded).Reverse()];

    public List<QuestData> GetAllCompleteQuest() => _save.questList.FindAll(record => record.status == QuestStatus.Claimable);

    public List<QuestData> GetAllCompleteQuestAndRewarded() => _save.questList.FindAll(record => record.status == QuestStatus.Rewarded);

    /// <returns>A value of <see cref="QuestStatus"/>.</returns>
    public int CheckQuestState(string questId) => GetByQuestId(questId)?.status ?? QuestStatus.None;

    /// <summary>Its goal is reached, whether it is paid or not.</summary>
    public bool CheckQuestFinished(string questId) => CheckQuestState(questId) > QuestStatus.Doing;

    public bool CheckQuestRewarded(string questId) => CheckQuestState(questId) == QuestStatus.Rewarded;

    public QuestSubType GetLastRecurringQuest() => _save.lastRecurringQuest;

    public void SetLastRecurringQuest(QuestSubType questType) => Change(save => save.lastRecurringQuest = questType);

    public string GetRecurringQuest1() => _save.RecurringQuest1;

    public void SetRecurringQuest1(string questId) => Change(save => save.RecurringQuest1 = questId);

    public string GetRecurringQuest2() => _save.RecurringQuest2;

    public void SetRecurringQuest2(string questId) => Change(save => save.RecurringQuest2 = questId);

    public int GetRecurringQuest1Index() => _save.RecurringQuest1Index;

    public void SetRecurringQuest1Index(int index) => Change(save => save.RecurringQuest1Index = index);

    public int GetRecurringQuest2Index() => _save.RecurringQuest2Index;

    public void SetRecurringQuest2Index(int index) => Change(save => save.RecurringQuest2Index = index);

    /// <summary>On a new day both slots begin their turn anew.</summary>
    public void ResetData() => Change(save => save.RecurringQuest1Index = save.RecurringQuest2Index = 0);

    /// <summary>Notes that a loaded record is dropped.</summary>
    internal static void NoteUnknown(string questId, int status)
    {
        string line = $"This game does not know the quest \"{questId}\". It is dropped.";
        // Only a claimable quest owes the player something.
        if (status == QuestStatus.Claimable)
            GameSaveData.Instance.NoteLoss(line);
        else
            Log.Warn(line);
    }

    private static bool IsRecurring(string questId) => QuestManager.Instance.GetQuest(questId)?.questType is QuestType.RECURRING;

    /// <returns>False: the record has to go.</returns>
    private static bool Mend(QuestData record)
    {
        if (Obsolete.Contains(record.questId) || QuestManager.Instance.GetQuest(record.questId) is not { questType: QuestType.STORY or QuestType.RECURRING } quest)
        {
            NoteUnknown(record.questId, record.status);
            return false;
        }
        if (record.targetValue < 1)
            record.targetValue = quest.DrawTarget();
        if (record.status < QuestStatus.Claimable)
            record.status = record.curValue >= record.targetValue ? QuestStatus.Claimable : QuestStatus.Doing;
        // The record of a paid recurring quest would block its goal for good.
        return !(quest.questType is QuestType.RECURRING && record.status == QuestStatus.Rewarded);
    }

    /// <summary>A slot holds a recurring quest that runs, or nothing. One that runs without a slot gets a free one.</summary>
    private void MendSlots()
    {
        List<string> running = [.. _save.questList.Where(record => record.status == QuestStatus.Doing).Select(record => record.questId).Where(IsRecurring)];
        bool isFirstHeld = running.Remove(_save.RecurringQuest1);
        bool isSecondHeld = running.Remove(_save.RecurringQuest2);
        if (!isFirstHeld)
            _save.RecurringQuest1 = running.FirstOrDefault("");
        if (!isSecondHeld)
            _save.RecurringQuest2 = running.Find(questId => questId != _save.RecurringQuest1) ?? "";
        _save.RecurringQuest1Index = Math.Clamp(_save.RecurringQuest1Index, 0, StoryManager.recurringTaskTurnToBCount);
        _save.RecurringQuest2Index = Math.Clamp(_save.RecurringQuest2Index, 0, StoryManager.recurringTaskTurnToBCount);
    }
}
