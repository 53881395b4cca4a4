using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "PiecesReproduction": how a plant bears.</summary>
public sealed record PiecesReproductionObject
{
    [Piece]
    public string Uid { get; init; } = "";

    /// <summary>Seconds until it can be harvested again.</summary>
    public int Delay { get; init; }

    /// <summary>Harvests until it withers.</summary>
    public int Limit { get; init; }

    [Currency]
    public CurrencyObject? StepReward { get; init; }

    /// <summary>What is harvested.</summary>
    [Piece]
    public string ReproductionId { get; init; } = "";

    public MinMaxObject ReproductionRange { get; init; }

    public MinMaxObject ExtraRange { get; init; }

    /// <summary>The row of "Obstacles" that clears the withered plant.</summary>
    [Piece]
    public string Obstacle { get; init; } = "";

    /// <summary>The player's level at which the plant retires; 0: never.</summary>
    public int EndLevel { get; init; }
}
