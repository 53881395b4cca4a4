namespace Quillmere;

/// <summary>The fixed daily quests of a player between two levels.</summary>
public sealed record QuestTemplate(string id, int minLevel, int maxLevel, IReadOnlyList<string> dailyTaskList);
