using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "QuestTemplate": the daily quests of a player's first days.</summary>
public sealed record QuestTemplateObject
{
    public string Id { get; init; } = "";

    public int MinLevel { get; init; }

    public int MaxLevel { get; init; }

    [Row("Quest")]
    public IReadOnlyList<string> DailyTaskList { get; init; } = [];
}
