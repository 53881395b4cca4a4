/*
 * Every unlock pass ends by testing the event's scenes against the event's own records, and queues
 * those that hold as story windows without quests.
 */
using static CorvellGame.Define;

namespace Quillmere;

/// <content>The scenes of an event island.</content>
public sealed partial class StoryManager
{
    /// <summary>Queues each scene whose condition holds, once in an event.</summary>
    public void CheckEventStory()
    {
        if (!IsTold || GameManager.Instance.currentLandName == GameManager.MainLand || QuestManager.Instance.EventStoryConditions is not { } scenes)
            return;
        foreach (QuestCondition condition in scenes.eventConditions)
        {
            if (!Holds(condition, HoldsOnEventLand))
                continue;
            foreach (string id in condition.unlockQuests)
            {
                // The pass repeats twice a second, so a scene that still waits in a window, but is
                // not yet in DataRush, must not be pushed again.
                if (!DataRush.Instance.IsExistStory(id) && !UIManager.Instance.IsExistUIWith(ModuleEnum.UIStoryLogic, id))
                    Windows.Story([], id, isTask: false).Push(isDue: () => RushIsland.IsShown);
            }
        }
    }

    /// <summary>
    /// Triggers without a case count as met, unlike in HoldsAtHome: a condition of PLAYER_LEVEL and
    /// FOG_CLEARED depends here on the fog alone.
    /// </summary>
    private static bool HoldsOnEventLand(QuestTriggerType trigger, string value) => trigger switch
    {
        QuestTriggerType.FOG_CLEARED => DataEventLand.Instance.IsClearArea(value),
        QuestTriggerType.PIECE_UNLOCKED => DataEventLand.Instance.GetCollectionById(value) is not null,
        QuestTriggerType.PIECE_NOT_UNLOCKED => DataEventLand.Instance.GetPieceById(value) is null,
        QuestTriggerType.NEW_EVENT => DataRush.Instance.GetOpenAnimationEnd() || LandManager.Instance.NeedReturnToStartPos,
        QuestTriggerType.SUPER_CHEST_OPENED => DataRush.Instance.GetSuperChestRewardCompleted(),
        _ => true,
    };
}
