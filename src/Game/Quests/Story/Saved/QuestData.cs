namespace Quillmere;

/// <summary>How far the player is with one story quest or recurring quest.</summary>
public sealed class QuestData : IQuestProgress
{
    [Owned]
    public string questId { get; set; } = "";

    /// <summary>The goal, fixed when the quest appeared.</summary>
    [Owned]
    public int targetValue { get; set; }

    [Owned]
    public int curValue { get; set; }

    /// <summary>A value of <see cref="QuestStatus"/>.</summary>
    [Owned(QuestStatus.Rewarded)]
    public int status { get; set; } = QuestStatus.Doing;
}

/// <summary>The states of every kind of quest, as they are saved.</summary>
public static class QuestStatus
{
    /// <summary>The quest has not appeared.</summary>
    public const int None = -1;

    public const int Doing = 1;

    /// <summary>The goal is reached, and the reward not yet paid.</summary>
    public const int Claimable = 2;

    public const int Rewarded = 3;
}
