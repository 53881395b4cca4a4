using CorvellGame;

namespace Quillmere;

/// <summary>The story quests and recurring quests that have appeared, and the two slots of the recurring ones.</summary>
public sealed class QuestDataSave
{
    /// <summary>In the order in which they appeared.</summary>
    [Owned]
    public List<QuestData> questList { get; set; } = [];

    /// <summary>The goal of the recurring quest that was drawn last.</summary>
    public Define.QuestSubType lastRecurringQuest { get; set; }

    /// <summary>How many quests the slot has finished in its turn of A, A, A, B.</summary>
    public int RecurringQuest1Index { get; set; }

    /// <inheritdoc cref="RecurringQuest1Index"/>
    public int RecurringQuest2Index { get; set; }

    /// <summary>The id of the slot's quest; empty: the slot is free.</summary>
    public string RecurringQuest1 { get; set; } = "";

    /// <inheritdoc cref="RecurringQuest1"/>
    public string RecurringQuest2 { get; set; } = "";

    /// <summary>Those that the player has not heard to their end, the oldest first.</summary>
    public List<QuestDialogue> dialogues { get; set; } = [];
}

/// <summary>What is said about a quest that is done, and then about the new ones.</summary>
public sealed class QuestDialogue
{
    /// <summary>Null: there is none.</summary>
    public string? completeQuest { get; set; }

    public List<string> newQuests { get; set; } = [];
}
