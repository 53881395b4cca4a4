using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "PiecesMaking": what opening a castle's gate costs and brings.</summary>
public sealed record PiecesMakingObject
{
    /// <summary>Castle and level, such as "AM_1".</summary>
    public string Uid { get; init; } = "";

    /// <summary>Seconds until the gate can be opened again.</summary>
    public int Delay { get; init; }

    [Currency]
    public CurrencyObject? Price { get; init; }

    [Currency]
    public IReadOnlyList<CurrencyObject> StepRewards { get; init; } = [];

    public int PieceAmount { get; init; }

    [Piece]
    public IReadOnlyList<WeightObject> PieceWeights { get; init; } = [];

    /// <summary>Upgrade points that buy this level.</summary>
    public int UpgradePrice { get; init; }
}
