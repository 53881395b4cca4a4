using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Quest"; its id is the key under which it stands.</summary>
public sealed record QuestObject
{
    [TextKey]
    public string DescHint { get; init; } = "";

    [Picture]
    public string DescIcon { get; init; } = "";

    [TextKey]
    public string DescMessage { get; init; } = "";

    [TextKey]
    public string DescTitle { get; init; } = "";

    /// <summary>"Main", or the group of daily and weekly quests from which it is drawn.</summary>
    public string Group { get; init; } = "";

    /// <summary>What the goal is about. Empty means any piece. Leaving it out is not the same: some goals then count nothing.</summary>
    public string? PieceObid { get; init; }

    /// <summary>What it counts.</summary>
    public string SubType { get; init; } = "";

    [Goods]
    public IReadOnlyList<CurrencyObject> Reward { get; init; } = [];

    public int TargetMax { get; init; }

    public int TargetMin { get; init; }

    public int TargetValue { get; init; }

    public string Type { get; init; } = "";

    /// <summary>Recurring quests: "A" is easy, "B" pays more.</summary>
    public string DiffGroup { get; init; } = "";
}
