using static CorvellGame.Define;

namespace Quillmere;

/// <summary>The recurring quests that one unlock pass may draw. It is filled anew for each pass, and keeps its memory.</summary>
internal sealed class RecurringPools
{
    private readonly List<(string QuestId, QuestSubType Goal)> _poolA = [];
    private readonly List<(string QuestId, QuestSubType Goal)> _poolB = [];

    /// <summary>The goals of the quests that run or wait for their hand-in.</summary>
    private readonly HashSet<QuestSubType> _refused = [];

    private readonly List<QuestSubType> _goals = [];

    public void Clear()
    {
        _poolA.Clear();
        _poolB.Clear();
        _refused.Clear();
    }

    public void Add(string questId, Quest quest, bool hasRecord)
    {
        if (hasRecord)
            _refused.Add(quest.subType);
        else if (quest.diffGroup == "A")
            _poolA.Add((questId, quest.subType));
        else if (quest.diffGroup == "B")
            _poolB.Add((questId, quest.subType));
    }

    /// <summary>Draws an easy quest, with another goal than the one that was drawn last.</summary>
    public (string QuestId, QuestSubType Goal)? DrawA(QuestSubType lastGoal) => Draw(_poolA, lastGoal);

    public (string QuestId, QuestSubType Goal)? DrawB() => Draw(_poolB, without: null);

    /// <summary>All goals are equally likely, however many quests have them.</summary>
    private (string QuestId, QuestSubType Goal)? Draw(List<(string QuestId, QuestSubType Goal)> pool, QuestSubType? without)
    {
        _goals.Clear();
        foreach ((_, QuestSubType goal) in pool)
        {
            if (goal != without && !_refused.Contains(goal) && !_goals.Contains(goal))
                _goals.Add(goal);
        }
        return _goals.Count == 0 ? null : DrawWithGoal(pool, _goals[RandomUtils.Range(0, _goals.Count - 1)]);
    }

    private (string QuestId, QuestSubType Goal) DrawWithGoal(List<(string QuestId, QuestSubType Goal)> pool, QuestSubType goal)
    {
        // The other slot may draw in the same pass.
        _refused.Add(goal);
        List<(string QuestId, QuestSubType Goal)> quests = pool.FindAll(quest => quest.Goal == goal);
        return quests[RandomUtils.Random(0, quests.Count - 1)];
    }
}
