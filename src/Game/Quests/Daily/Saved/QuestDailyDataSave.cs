namespace Quillmere;

/// <summary>The tasks of the day, and where the player is in the cycle of ships.</summary>
public sealed class QuestDailyDataSave
{
    /// <summary>The time stamp at which the list was drawn.</summary>
    public long questTime { get; set; }

    /// <summary>How many ships of the cycle are taken, from 0 to 5.</summary>
    [Owned]
    public int dayRewardCount { get; set; }

    [Owned]
    public List<QuestDailyData> questList { get; set; } = [];

    /// <summary>How many lists came from the two templates that alternate.</summary>
    public int questTemplateCount { get; set; }
}
