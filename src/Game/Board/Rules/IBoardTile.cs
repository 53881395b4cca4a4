namespace Quillmere;

/// <summary>What the rules of the board need to know of a tile.</summary>
public interface IBoardTile
{
    GridCell Cell { get; }

    /// <summary>See <see cref="TileFog"/>.</summary>
    int FogStatus { get; }

    /// <summary>Kept for a piece that is on its way.</summary>
    bool Locked { get; }

    /// <summary>False while no path leads here.</summary>
    bool IsAvailable { get; }

    /// <summary>What stands here; null: nothing.</summary>
    IBoardPiece? Occupant { get; }
}
