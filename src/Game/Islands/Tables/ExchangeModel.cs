namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbexchange": which swaps come with which area of an event island.</summary>
public sealed record ExchangeModel
{
    public int Id { get; init; }

    public string Name { get; init; } = "";

    public bool IsChange { get; init; }

    /// <summary>All areas, in the order in which they open.</summary>
    public IReadOnlyList<FogRules> AreaRules { get; init; } = [];
}

public sealed record FogRules
{
    public string FogUid { get; init; } = "";

    public IReadOnlyList<RuleWeight> RulesWeights { get; init; } = [];
}

/// <summary>How likely a swap is from this area on; 0 withdraws it.</summary>
public sealed record RuleWeight
{
    public string RuleId { get; init; } = "";

    public int Weights { get; init; }
}
