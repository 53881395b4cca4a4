using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "PiecesToUpgradeMonument": the upgrade points that a building adds to its castle.</summary>
public sealed record PiecesToUpgradeObject
{
    [Piece]
    public string Uid { get; init; } = "";

    public int UpgradePoints { get; init; }
}
