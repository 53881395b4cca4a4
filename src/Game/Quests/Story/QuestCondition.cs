using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Lets some quests, or scenes of an event island, appear once all of its <paramref name="conditions"/> hold. Without any it never does.</summary>
public sealed record QuestCondition(string id, List<(QuestTriggerType Trigger, string Value)> conditions, List<string> unlockQuests, bool silentComplete);

/// <summary>When the scenes of the event island <paramref name="id"/> are played.</summary>
public sealed record EventStoryCondition(string id, List<QuestCondition> eventConditions);
