using CorvellGame;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>What a quest asks for and pays. It is known by its key in <see cref="QuestManager.quests"/>.</summary>
public sealed record Quest
{
    public string descHint { get; init; } = "";

    /// <summary>Empty: the picture of <see cref="pieceObid"/> stands for the quest.</summary>
    public string descIcon { get; init; } = "";

    public string descMessage { get; init; } = "";

    public string descTitle { get; init; } = "";

    public QuestGroup group { get; init; }

    /// <inheritdoc cref="QuestObject.PieceObid"/>
    public string? pieceObid { get; init; }

    public QuestSubType subType { get; init; }

    /// <summary>In the order of the table.</summary>
    public OrderedDictionary<Define.Currency, int> reward { get; init; } = [];

    public int targetMax { get; init; }

    public int targetMin { get; init; }

    /// <summary>0: the goal is drawn between <see cref="targetMin"/> and <see cref="targetMax"/>.</summary>
    public int targetValue { get; init; }

    public QuestType questType { get; init; }

    /// <inheritdoc cref="QuestObject.DiffGroup"/>
    public string diffGroup { get; init; } = "";

    /// <summary>The goal of a new record of this quest.</summary>
    public int DrawTarget() => targetValue > 0 ? targetValue : RandomUtils.Range(targetMin, targetMax);
}
