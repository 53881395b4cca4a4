namespace Quillmere;

/// <summary>One row of "QuestCondition": what must have happened before some quests appear.</summary>
public sealed record QuestConditionObject
{
    public string Id { get; init; } = "";

    /// <summary>Each has a "Type" and a "Value"; all of them must hold. The value of "TutorialStep" is not read.</summary>
    public IReadOnlyList<OrderedDictionary<string, string>> Conditions { get; init; } = [];

    /// <summary>Quests, or the scenes of an event.</summary>
    public IReadOnlyList<string> QuestUnlock { get; init; } = [];

    public bool SilentComplete { get; init; }
}
