using CorvellGame;
using static CorvellGame.Define;

namespace Quillmere;

/// <content>The unlock pass. It runs twice a second for ever, so it makes no garbage unless a quest appears.</content>
public sealed partial class StoryManager
{
    private const float SecondsBetweenPasses = 0.5f;
    private const int LastLessonBeforeQuests = 24;

    /// <summary>What a pass without new quests returns. Nobody adds to it.</summary>
    private readonly List<string> nullList = [];

    private int _checkTimer = -1;

    /// <summary>Creates the story quests whose conditions hold, and fills the free slots of the recurring quests.</summary>
    /// <returns>The story quests that this pass has created and that are not complete already.</returns>
    public List<string> CheckQuest()
    {
        if (GameManager.Instance.currentLandName != "Main")
            return nullList;
        List<string>? unlocked = FindUnlocked();
        FillSlots();
        if (unlocked is null)
            return nullList;

        // All records first: a quest that is complete at once starts another pass, which must not take the others for its own.
        foreach (string questId in unlocked)
            AddRecord(questId);
        List<string> complete = unlocked.FindAll(CountHeldPieces);
        foreach (string questId in complete)
            EventDefine.QUEST_COMPLETE.Send(questId);
        return [.. unlocked.Except(complete)];
    }

    private static bool Holds(QuestCondition condition, Func<QuestTriggerType, string, bool> holds)
    {
        foreach ((QuestTriggerType trigger, string value) in condition.conditions)
        {
            if (!holds(trigger, value))
                return false;
        }
        return condition.conditions.Count > 0;
    }

    private static bool HoldsAtHome(QuestTriggerType trigger, string value) => trigger switch
    {
        QuestTriggerType.TUTORIAL => GuideManager.Instance.IsGuideFinished() || GuideManager.Instance.curStep > LastLessonBeforeQuests,
        QuestTriggerType.QUEST_COMPLETED => DataQuest.Instance.CheckQuestFinished(value),
        QuestTriggerType.FOG_CLEARED => DataMap.Instance.IsClearArea(value),
        QuestTriggerType.PIECE_UNLOCKED => DataCollection.Instance.GetCollectionById(value) is not null,
        QuestTriggerType.PIECE_NOT_UNLOCKED => DataMap.Instance.GetPieceById(value) is null,
        QuestTriggerType.PLAYER_LEVEL => LevelManager.Instance.currentLevel >= Utils.ParserInt(value, int.MaxValue),
        QuestTriggerType.NEW_EVENT or QuestTriggerType.SUPER_CHEST_OPENED => true,
        QuestTriggerType.EVENT_GAME_IN_PROGRESS => DataSeason.Instance.GetEventGameInProgress() == value,
        _ => false,
    };

    /// <summary>Sorts the unlocked recurring quests into their pools.</summary>
    /// <returns>The unlocked story quests that have no record; null: there are none.</returns>
    private List<string>? FindUnlocked()
    {
        (QuestManager catalogue, DataQuest records) = (QuestManager.Instance, DataQuest.Instance);
        List<string>? unlocked = null;
        _pools.Clear();
        foreach (QuestCondition condition in catalogue.conditions)
        {
            if (!Holds(condition, HoldsAtHome))
                continue;
            foreach (string questId in condition.unlockQuests)
            {
                Quest? quest = catalogue.GetQuest(questId);
                if (quest?.questType is QuestType.RECURRING)
                    _pools.Add(questId, quest, hasRecord: records.QuestIsExist(questId));
                else if (quest?.questType is QuestType.STORY && !records.QuestIsExist(questId) && unlocked?.Contains(questId) != true)
                    (unlocked ??= []).Add(questId);
            }
        }
        return unlocked;
    }

    private void StartChecking()
    {
        TimerManager.Delete(_checkTimer);
        _checkTimer = TimerManager.Add(SecondsBetweenPasses, SecondsBetweenPasses, _ =>
        {
            AnnounceNewQuests();
            return true;
        });
        AnnounceNewQuests();
    }

    private void AnnounceNewQuests()
    {
        if (CheckQuest() is { Count: > 0 } newQuests)
            QueueDialogue(newQuests);
        CheckEventStory();
    }
}
