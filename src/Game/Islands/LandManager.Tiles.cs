using System.Numerics;

namespace Quillmere;

/// <content>Questions about tiles, and who stands on them. "First" always means first in the order of the map.</content>
public sealed partial class LandManager
{
    private IEnumerable<TileData> OpenTiles => Tiles.All.Where(tile => tile.IsOpen);

    /// <summary>For a cell as the island's files name it, not for a column and a row.</summary>
    public TileData? GetTileDataByXY(int x, int y) => GetTileDataByInt3Pos(new PositionObject(x, y));

    /// <inheritdoc cref="GetTileDataByXY"/>
    public TileData? GetTileDataByInt3Pos(PositionObject cell) => _byCell.GetValueOrDefault(LandUnits.ToCell(cell));

    /// <summary>For a place in board units. The sea has tiles too.</summary>
    public TileData? GetTileDataByWorldPos(Vector2 worldPos) => _byCell.GetValueOrDefault(BoardGrid.CellAt(worldPos));

    public TileData? GetTileDataByTileIndex(int tileIndex) => _byCell.GetValueOrDefault(new GridCell(tileIndex % BoardGrid.Columns, tileIndex / BoardGrid.Columns));

    public TileData? GetTileDataByPiece(Piece piece) => piece.AttachTileData;

    /// <summary>The middle of a file's cell, in board units.</summary>
    public Vector2 Int3ToWorldPostion(PositionObject cell) => BoardGrid.ToWorld(LandUnits.ToCell(cell));

    public List<TileData> FindAllEmptyTileData() => [.. Tiles.Free];

    /// <summary>A tile that is kept for a piece still counts as room.</summary>
    public bool IsLandFull() => OpenTiles.All(tile => tile.Occupant is not null);

    /// <summary>Also one under fog.</summary>
    public Piece? GetPieceByObid(string obid) => Tiles.All.FirstOrDefault(tile => tile.Occupant?.obid == obid)?.Piece;

    public Piece? GetPieceActiveByObid(string obid) => Tiles.All.FirstOrDefault(tile => tile.Occupant is { IsAvailable: true } piece && piece.obid == obid)?.Piece;

    /// <summary>On open tiles.</summary>
    public int GetPieceNumByObid(string obid) => OpenTiles.Count(tile => tile.Occupant?.obid == obid);

    /// <summary>The first open tiles with this piece, at most so many.</summary>
    public List<TileData> GetPieceListByObid(string obid, int num) => [.. OpenTiles.Where(tile => tile.Occupant?.obid == obid).Take(num)];

    /// <summary>The open tiles whose piece is at the top of its chain.</summary>
    public List<TileData> GetPieceList() => [.. OpenTiles.Where(tile => tile.Occupant?.IsMaxLevel() == true)];

    /// <summary>What the creatures on these tiles have not dropped yet.</summary>
    public static OrderedDictionary<string, int> GiftsWaitingOn(IEnumerable<TileData> tiles) =>
        new(tiles.Select(tile => tile.Occupant).OfType<EventSpecialData>().SelectMany(creature => creature.loots).AggregateBy(gift => gift.Key, 0, (sum, gift) => sum + gift.Value));

    /// <summary>One name for each piece on an open tile that can merge.</summary>
    public List<string> GetLandAllMergablePiece() =>
        [.. OpenTiles.Select(tile => tile.Occupant).OfType<PieceData>().Where(piece => piece.LargestGroup > 0).Select(piece => piece.obid)];

    /// <summary>The nearest free tiles, the given one included; at least one is asked for. Of equally near ones the first comes first.</summary>
    public List<TileData> FindEmptyTileData(TileData tile, int count, IEnumerable<TileData>? exclude = null) =>
        [.. Tiles.FreeFrom(tile.Cell).Except(exclude ?? []).Take(Math.Max(1, count))];

    /// <summary>The nearest free tile; null if there is none, or if the given one is not available.</summary>
    public TileData? FindEmptyTileData(TileData tile, IEnumerable<TileData>? exclude = null) =>
        tile.IsAvailable ? FindEmptyTileData(tile, 1, exclude).FirstOrDefault() : null;

    /// <summary>The nearest free tile. Of equally near ones it takes the last.</summary>
    public TileData? GetTileDataWithMinDis(TileData startTile) => Tiles.Free.Reverse().MinBy(tile => BoardTiles<TileData>.Distance(tile.Cell, startTile.Cell));

    /// <inheritdoc cref="GetTileDataWithMinDis(TileData)"/>
    public TileData? GetTileDataWithMinDis(Vector2 position) => Tiles.Free.Reverse().MinBy(tile => Vector2.DistanceSquared(tile.PiecePlace, position));

    /// <summary>The piece of a tile leaves the island and the save at once; its picture jumps to the one who takes it.</summary>
    /// <param name="startTile">Where it stands.</param>
    /// <param name="endTile">Where its picture lands.</param>
    /// <param name="delay">Seconds until the jump.</param>
    public void MovePieceToChange(TileData startTile, TileData endTile, float delay = 0)
    {
        Piece? piece = startTile.Piece;
        if (piece == null)
            return;
        // The piece of a locked tile is still on its way there, and would go on with that.
        if (startTile.IsLocked)
        {
            startTile.RemovePiece();
            return;
        }
        startTile.RemovePiece(delay + PieceView.SecondsOfJump);
        piece.JumpAfter(delay, startTile, endTile);
    }

    /// <summary>The cells of a file, without those that the map does not have.</summary>
    private IEnumerable<TileData> TilesAt(IEnumerable<PositionObject> cells) => cells.Select(GetTileDataByInt3Pos).OfType<TileData>();
}
