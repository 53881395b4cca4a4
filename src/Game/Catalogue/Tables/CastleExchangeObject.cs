namespace Quillmere;

/// <summary>One row of "CastleExchange": the coins for a building of this level that no castle needs any more.</summary>
public sealed record CastleExchangeObject
{
    public int level { get; init; }

    public int coin { get; init; }
}
