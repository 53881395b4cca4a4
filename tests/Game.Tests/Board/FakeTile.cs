using Quillmere;

namespace Game.Tests.Board;

/// <summary>A tile without a scene.</summary>
internal sealed class FakeTile(GridCell cell) : IBoardTile
{
    public GridCell Cell => cell;

    public int FogStatus { get; set; }

    public bool Locked => false;

    public bool IsAvailable { get; init; } = true;

    public IBoardPiece? Occupant { get; set; }

    /// <summary>What stands for it on a drawn map.</summary>
    public char Sign { get; init; }
}
