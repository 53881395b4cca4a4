namespace Quillmere;

/// <summary>How far the player is with one task of the day or of the week.</summary>
public sealed class QuestDailyData : IQuestProgress
{
    [Owned]
    public string questId { get; set; } = "";

    /// <summary>The goal, fixed when the list was drawn.</summary>
    [Owned]
    public int targetValue { get; set; }

    /// <summary>May stand above the goal.</summary>
    [Owned(int.MaxValue)]
    public int curValue { get; set; }

    /// <summary>A value of <see cref="QuestStatus"/>.</summary>
    [Owned(QuestStatus.Rewarded)]
    public int status { get; set; } = QuestStatus.Doing;
}
