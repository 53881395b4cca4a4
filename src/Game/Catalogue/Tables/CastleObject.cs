using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Castle": how long a castle is built, and what its gate gives.</summary>
public sealed record CastleObject
{
    /// <summary>Castle and level, such as "AM_1".</summary>
    public string Uid { get; init; } = "";

    public int Delay { get; init; }

    public int PieceAmount { get; init; }

    [Piece]
    public IReadOnlyList<WeightObject> PieceWeights { get; init; } = [];

    [Currency]
    public CurrencyObject? Price { get; init; }

    [Currency]
    public IReadOnlyList<CurrencyObject> StepRewards { get; init; } = [];

    public int UpgradePrice { get; init; }
}
