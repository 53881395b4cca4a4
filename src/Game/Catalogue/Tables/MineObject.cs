using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Mine": what digging at one level of a mine costs and brings.</summary>
public sealed record MineObject
{
    [Piece]
    public string Uid { get; init; } = "";

    /// <summary>How often the mine is built anew before it reaches the next level; −1: for ever.</summary>
    [MayBeNegative]
    public int Loop { get; init; }

    /// <summary>Digs until the mine must be rebuilt.</summary>
    public int Size { get; init; }

    [Currency]
    public CurrencyObject? Price { get; init; }

    public MinMaxObject StepPiecesRange { get; init; }

    [Piece]
    public IReadOnlyList<WeightObject> StepPiecesRewards { get; init; } = [];

    [Currency]
    public IReadOnlyList<CurrencyObject> StepCurrencyRewards { get; init; } = [];

    /// <summary>They join the draw of the last dig before the mine must be rebuilt.</summary>
    [Piece]
    public IReadOnlyList<WeightObject> LastPiecesRewards { get; init; } = [];

    /// <summary>Seconds that each rebuilding takes longer than the one before.</summary>
    public int Delay { get; init; }

    /// <summary>Nobody reads it.</summary>
    public string LockedByMonument { get; init; } = "";
}
