using Quillmere.Tables;

namespace Quillmere;

/// <summary>
/// One row of "Obstacles". An obstacle of level 6 is cut six times, and cut k takes price and loot from the row of level
/// k; so a row serves its own last cut and one cut of every higher level.
/// </summary>
public sealed record ObstacleObject
{
    [Piece(Families = true)]
    public string Uid { get; init; } = "";

    /// <summary>The level, where <see cref="Uid"/> is a family of an event island.</summary>
    public int Index { get; init; }

    /// <summary>The chest that the last cut gives in place of all other loot; empty for none.</summary>
    [Piece(Families = true)]
    public string ChestId { get; init; } = "";

    /// <summary>Seconds that the last cut takes.</summary>
    public int Delay { get; init; }

    public int PieceAmount { get; init; }

    /// <summary>How many character pieces drop.</summary>
    public MinMaxObject CharactersAmount { get; init; }

    /// <summary>How many mine resources ("HL…") drop.</summary>
    public MinMaxObject HoldersAmount { get; init; }

    /// <summary>How many seeds drop.</summary>
    public MinMaxObject ProductionAmount { get; init; }

    [Piece(Also = "Dynamic_A[12]", Families = true)]
    public IReadOnlyList<WeightObject> PieceWeights { get; init; } = [];

    [Currency]
    public CurrencyObject? Price { get; init; }

    [Currency]
    public IReadOnlyList<CurrencyObject> StepRewards { get; init; } = [];
}
