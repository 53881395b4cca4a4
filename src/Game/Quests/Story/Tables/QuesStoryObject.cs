namespace Quillmere;

/// <summary>One row of "EventStoryCondition": when the scenes of an event island are played.</summary>
public sealed record QuesStoryObject
{
    public string Id { get; init; } = "";

    public IReadOnlyList<QuestConditionObject> EventConditions { get; init; } = [];
}
