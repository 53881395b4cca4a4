using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbexchangerule": all swaps that the hosts of an event island offer.</summary>
public sealed record ExchangeRuleModel
{
    public int Id { get; init; }

    public string Name { get; init; } = "";

    public IReadOnlyList<Rule> Rules { get; init; } = [];
}

/// <summary>A swap: what a host wants and what he gives for it.</summary>
public sealed record Rule
{
    public string RuleId { get; init; } = "";

    /// <summary>"CharacterA" or "CharacterB".</summary>
    public string RuleType { get; init; } = "";

    public IReadOnlyList<RuleObject> Needs { get; init; } = [];

    public IReadOnlyList<RuleObject> Result { get; init; } = [];
}

public sealed record RuleObject
{
    [Piece]
    public string Uid { get; init; } = "";

    public int Amount { get; init; }
}
