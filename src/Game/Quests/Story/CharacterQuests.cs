using Engine;

namespace Quillmere;

/// <summary>The quests that end with a new character. His own window hands them in, after he has spoken.</summary>
public static class CharacterQuests
{
    /// <summary>The first of all for a character who has none.</summary>
    public static string QuestOf(string obid) =>
        QuestManager.characterList.FirstOrDefault(questId => questId.Contains(obid, StringComparison.Ordinal), QuestManager.characterList[0]);

    /// <summary>Null: the quest is no character's.</summary>
    public static string? CharacterOf(string questId) =>
        QuestManager.characterList.Contains(questId) ? QuestManager.Instance.GetQuest(questId)?.pieceObid : null;

    public static bool IsClaimable(string questId) => DataQuest.Instance.CheckQuestState(questId) == QuestStatus.Claimable;

    /// <summary>Queues the character's window, unless it is open or waits already.</summary>
    public static void Welcome(string obid)
    {
        if (App.Has(StoryManager.Extra) && !IsBeingWelcomed(obid))
            Windows.CharacterUnlocked(obid).Push();
    }

    /// <summary>A character who was there before is in reach again: a quest that still waits is handed in like any other.</summary>
    public static void HandInLate(string obid)
    {
        string questId = QuestOf(obid);
        if (App.Has(StoryManager.Extra) && IsClaimable(questId) && CharacterOf(questId) is { } owner && !IsBeingWelcomed(owner))
            Windows.TaskCompleted(questId).Open();
    }

    private static bool IsBeingWelcomed(string obid) => UIManager.Instance.IsExistUIWith(ModuleEnum.UICharacterUnlockedLogic, obid);
}
