using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <content>Loot falls onto a board.</content>
public sealed partial class GameManager
{
    /// <summary>
    /// Puts loot onto free tiles, beside pieces of its kind. The giver keeps what is given back, and writes that down in the
    /// same frame.
    /// </summary>
    /// <returns>What found no tile.</returns>
    /// <param name="start">The tile that it comes from.</param>
    /// <param name="loots">By name; it stays as it is.</param>
    /// <param name="source">Why.</param>
    /// <param name="delay">Seconds until the pieces jump out. They are on their tiles and in the save at once.</param>
    /// <param name="dropPos">A place over the board from which it flies; null: it jumps from the tile.</param>
    public OrderedDictionary<string, int> LooksDrop(
        UIGrass start, IReadOnlyDictionary<string, int> loots, CreatePieceSource source = CreatePieceSource.Normal, float delay = 0, Vector2? dropPos = null)
    {
        UIMap board = start.Board;
        (List<string> units, OrderedDictionary<string, int> leftover) = CountOut(loots, board.GetEmptyGrassCount(), static obid => PieceFactory.Create(obid) is not null);
        // Equal pieces together, so that they land side by side.
        foreach (string obid in units.OrderBy(obid => obid[0]))
        {
            UIGrass? tile = board.FindEmptyGrass(start, obid, count: 1).FirstOrDefault();
            if (tile == null || !DealPieceGen(tile, obid, start, source, delay, dropPos))
                leftover[obid] = leftover.GetValueOrDefault(obid) + 1;
        }
        return leftover;
    }

    /// <summary>The same for what comes from no tile: it lands near a place. A ship's loot flies from there.</summary>
    /// <param name="dropPos">In the world; null: the middle of the view.</param>
    /// <inheritdoc cref="LooksDrop(UIGrass, IReadOnlyDictionary{string, int}, CreatePieceSource, float, Vector2?)"/>
    public OrderedDictionary<string, int> LooksDrop(Vector2? dropPos, IReadOnlyDictionary<string, int> loots, CreatePieceSource source, float delay = 0)
    {
        UIMap? board = UIMap.Current;
        Vector2 place = dropPos ?? Camera.Main.Transform.Position;
        UIGrass? nearest = board == null ? null : board.GetGrassWithMinDis(place);
        if (nearest != null)
            return LooksDrop(nearest, loots, source, delay, source == CreatePieceSource.OpenShip ? place : null);
        ShowTip(Tip.BoardIsFull);
        return new OrderedDictionary<string, int>(loots);
    }

    /// <summary>Puts loot onto the free tiles of the event island that are nearest to its start, in its own order.</summary>
    /// <inheritdoc cref="LooksDrop(UIGrass, IReadOnlyDictionary{string, int}, CreatePieceSource, float, Vector2?)"/>
    public OrderedDictionary<string, int> LandLooksDrop(
        TileData start, IReadOnlyDictionary<string, int> loots, CreatePieceSource source = CreatePieceSource.Normal, float delay = 0)
    {
        if (GameBoard.Shown is not LandBase board)
            return new OrderedDictionary<string, int>(loots);
        (List<string> units, OrderedDictionary<string, int> leftover) = CountOut(loots, board.GetEmptyGrassCount(), static obid => PieceDataFactory.Create(obid) is not null);
        foreach ((string obid, TileData tile) in units.Zip(LandManager.Instance.FindEmptyTileData(start, units.Count)))
        {
            NoteLoot(tile.Cell, obid);
            board.DropLoot(obid, tile, start, source, delay);
        }
        return leftover;
    }

    /// <summary>The same for what comes from no tile: it lands near a place.</summary>
    /// <inheritdoc cref="LooksDrop(Vector2?, IReadOnlyDictionary{string, int}, CreatePieceSource, float)"/>
    public OrderedDictionary<string, int> LandLooksDrop(Vector2? dropPos, IReadOnlyDictionary<string, int> loots, CreatePieceSource source, float delay = 0)
    {
        LandManager land = LandManager.Instance;
        Vector2 place = dropPos ?? Camera.Main.Transform.Position;
        TileData? nearest = land.GetTileDataByWorldPos(place) is { } below ? land.GetTileDataWithMinDis(below) : land.GetTileDataWithMinDis(place);
        if (nearest is not null)
            return LandLooksDrop(nearest, loots, source, delay);
        if (GameBoard.Shown is LandBase)
            ShowTip(Tip.BoardIsFull);
        return new OrderedDictionary<string, int>(loots);
    }

    /// <summary>Writes into the log where loot has come to lie.</summary>
    internal static void NoteLoot(GridCell cell, string obid) => Utils.DebugLog(EventDefine.DebugType.GAMEPLAY_INFO, $"Loot Piece:{cell.x}_{cell.y} {obid}");

    /// <summary>Parts loot into one name for each piece that finds room, and the rest. The player hears the former, and is told if nothing fits.</summary>
    private (List<string> Units, OrderedDictionary<string, int> Leftover) CountOut(IReadOnlyDictionary<string, int> loots, int room, Predicate<string> isKnown)
    {
        if (room == 0 && loots.Count > 0)
            ShowTip(Tip.BoardIsFull);
        var units = new List<string>();
        var leftover = new OrderedDictionary<string, int>();
        foreach ((string obid, int count) in loots)
        {
            if (!isKnown(obid))
            {
                Log.Error($"Nobody knows \"{obid}\", which should have fallen onto the island.");
                continue;
            }
            int fits = Math.Clamp(room - units.Count, 0, Math.Max(0, count));
            units.AddRange(Enumerable.Repeat(obid, fits));
            if (count > fits)
                leftover[obid] = count - fits;
        }
        if (units.Count > 0)
            AudioManager.PlaySound("pop");
        return (units, leftover);
    }

    /// <summary>Makes one piece of a drop; false if it found no room.</summary>
    private static bool DealPieceGen(UIGrass tile, string obid, UIGrass start, CreatePieceSource source, float delay, Vector2? dropPos)
    {
        bool jumpsNow = dropPos is null && delay <= 0;
        UIPiece? piece = PieceManager.Instance.CreatePieceById(obid, tile, jumpsNow ? start : null, source);
        if (piece == null)
            return false;
        NoteLoot(tile.Cell, obid);
        piece.FogUnLock(actualUnlock: true, isFly: true);
        if (dropPos is { } place)
        {
            piece.SetPositionToFlyer(place);
            piece.OnPieceFlyToGrass();
        }
        else if (!jumpsNow)
        {
            piece.JumpLater(start, delay);
        }
        return true;
    }
}
