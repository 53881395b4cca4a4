using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Pieces": what a piece costs, pays and needs.</summary>
public sealed record PieceObject
{
    [Piece]
    public string Uid { get; init; } = "";

    /// <summary>Seconds that building it takes; for the temporary worker, seconds that it stays.</summary>
    public int Delay { get; init; }

    /// <summary>The codex pays this once.</summary>
    [Currency]
    public IReadOnlyList<CurrencyObject> UnlockBonus { get; init; } = [];

    /// <summary>Paid whenever a merge makes the piece.</summary>
    [Currency]
    public IReadOnlyList<CurrencyObject> CreateRewards { get; init; } = [];

    [Currency]
    public CurrencyObject? ExchangePrice { get; init; }

    /// <summary>What a tap on the piece brings.</summary>
    [Currency]
    public CurrencyObject? SpawnResources { get; init; }
}
