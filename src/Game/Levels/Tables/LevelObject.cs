using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Level": what a level of the player takes, pays and brings into play.</summary>
public sealed record LevelObject
{
    public int Index { get; init; }

    public int OrdersDelay { get; init; }

    /// <summary>Dishes that come at this level have weight 1, those that go 0.</summary>
    [Piece]
    public IReadOnlyList<WeightObject> OrdersWeights { get; init; } = [];

    /// <summary>Seeds; a later level replaces a weight, and 0 takes the seed out.</summary>
    [Piece]
    public IReadOnlyList<WeightObject> PieceWeights { get; init; } = [];

    /// <summary>The experience from this level to the next.</summary>
    [Currency]
    public CurrencyObject? Price { get; init; }

    /// <summary>Ingredients; a later level replaces a weight, as with the seeds.</summary>
    [Piece]
    public IReadOnlyList<WeightObject> ResourcesWeights { get; init; } = [];

    /// <summary>Paid on leaving the level.</summary>
    [Currency]
    public IReadOnlyList<CurrencyObject> Rewards { get; init; } = [];

    public IReadOnlyList<OrderedDictionary<string, string>> HardOrders { get; init; } = [];
}
