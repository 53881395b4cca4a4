using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>A cell of an event island: what stands there, what covers it, and whether it may be used.</summary>
public sealed class TileData : IPieceTile
{
    private const int Grass = 1;
    private const int Bridge = 0x100;

    private int _fog;

    /// <param name="tileIndex">Its place in the map's "Data".</param>
    /// <param name="ground">The number that stands there.</param>
    /// <param name="sortOrder">How many tiles were made so far, with this one.</param>
    public TileData(int tileIndex, int ground, int sortOrder)
    {
        this.tileIndex = tileIndex;
        this.sortOrder = sortOrder;
        Cell = new GridCell(tileIndex % BoardGrid.Columns, tileIndex / BoardGrid.Columns);
        isGrass = (ground & 0xFF) == Grass;
        isBrige = (ground & 0xFF00) == Bridge;
    }

    /// <summary>Its fog is another, or it has become enclosed or free.</summary>
    public Signal Changed { get; } = new();

    public int tileIndex { get; }

    public int sortOrder { get; }

    public GridCell Cell { get; }

    /// <summary>The column.</summary>
    public int x => Cell.x;

    /// <summary>The row.</summary>
    public int y => Cell.y;

    /// <summary>The cell as the island's files name it.</summary>
    public PositionObject int3Pos => LandUnits.ToFile(Cell);

    /// <summary>Pieces can stand here.</summary>
    public bool isGrass { get; }

    /// <summary>A path leads over it.</summary>
    public bool isBrige { get; }

    /// <summary>Null outside all areas.</summary>
    public string? AreaId { get; internal set; }

    /// <summary>A piece that is put here leaves the tile that it had.</summary>
    public Piece? Piece
    {
        get;
        set
        {
            if (field != null)
                field.AttachTileData = null;
            field = value;
            if (value == null)
                return;
            value.LeaveTiles();
            value.AttachTileData = this;
        }
    }

    /// <summary>The picture of its fog, while a board shows it.</summary>
    public Fog? fog { get; set; }

    /// <summary>The data of its piece; null if it is empty.</summary>
    public PieceData? Occupant => Piece == null ? null : Piece.data;

    /// <summary>Kept for a piece that is on its way.</summary>
    public bool IsLocked { get; set; }

    /// <summary>No path leads here.</summary>
    public bool IsPurple { get; private set; }

    public bool IsAvailable => isGrass && !IsPurple;

    public int FogStatus => isGrass ? _fog : TileFog.NoGround;

    /// <summary>The player can reach it, whether or not a piece stands here.</summary>
    public bool IsOpen => FogStatus == TileFog.None && IsAvailable;

    /// <summary>Where a piece stands on it, in board units.</summary>
    public Vector2 PiecePlace => UIGame.FixGrassPosForPiece(BoardGrid.ToWorld(Cell));

    bool IBoardTile.Locked => IsLocked;

    bool IPieceTile.Locked { get => IsLocked; set => IsLocked = value; }

    int IPieceTile.Order => sortOrder;

    PieceView? IPieceTile.Piece => Piece;

    IBoardPiece? IBoardTile.Occupant => Occupant;

    /// <param name="fog">See <see cref="TileFog"/>.</param>
    public void SetFog(int fog)
    {
        if (_fog == fog)
            return;
        _fog = fog;
        Changed.Send();
    }

    public void RemoveFog() => SetFog(TileFog.None);

    public void SetPurple(bool isPurple)
    {
        bool isNew = IsPurple != isPurple;
        IsPurple = isPurple;
        // A piece that is told of its freedom counts as discovered, which one under fog must not.
        if (FogStatus == TileFog.None && Piece != null)
            Piece.SetPurple(isPurple);
        if (isNew)
            Changed.Send();
    }

    /// <summary>Takes its piece out of the save at once.</summary>
    /// <param name="delay">Seconds that the picture stays.</param>
    public void RemovePiece(float delay = 0)
    {
        IsLocked = false;
        Piece? piece = Piece;
        if (piece == null)
            return;
        Piece = null;
        DataEventLand.Instance.DestroyPiece(piece.data.objectIndex);
        piece.Leave(delay);
    }

    public override string ToString() => $"tileIndex {tileIndex} int3Pos {int3Pos.X},{int3Pos.Y}";
}
