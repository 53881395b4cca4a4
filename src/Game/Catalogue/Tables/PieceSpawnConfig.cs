using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "piecesSpawn": what a creature of an event island drops.</summary>
public sealed record PieceSpawnConfig
{
    /// <summary>A family of "EventItemTemp".</summary>
    [PieceFamily]
    public string Uid { get; init; } = "";

    public int Index { get; init; }

    [Piece(Families = true)]
    public IReadOnlyList<CurrencyObject> SpawnPieces { get; init; } = [];
}
