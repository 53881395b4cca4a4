using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <content>Loot falls onto the main island.</content>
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
        var leftover = new OrderedDictionary<string, int>();
        int room = board.GetEmptyGrassCount();
        if (room == 0 && loots.Count > 0)
            ShowTip(Tip.BoardIsFull);
        var units = new List<string>();
        foreach ((string obid, int count) in loots)
        {
            if (PieceFactory.Create(obid) is null)
            {
                Log.Error($"Nobody knows \"{obid}\", which should have fallen onto the island.");
                continue;
            }
            int fits = Math.Clamp(room - units.Count, 0, Math.Max(0, count));
            units.AddRange(Enumerable.Repeat(obid, fits));
            if (count > fits)
                leftover[obid] = count - fits;
        }
        // Equal pieces together, so that they land side by side.
        foreach (string obid in units.OrderBy(obid => obid[0]))
        {
            UIGrass? tile = board.FindEmptyGrass(start, obid, count: 1).FirstOrDefault();
            if (tile == null || !DealPieceGen(tile, obid, start, source, delay, dropPos))
                leftover[obid] = leftover.GetValueOrDefault(obid) + 1;
        }
        if (units.Count > 0)
            AudioManager.PlaySound("pop");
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

    /// <summary>Makes one piece of a drop; false if it found no room.</summary>
    private static bool DealPieceGen(UIGrass tile, string obid, UIGrass start, CreatePieceSource source, float delay, Vector2? dropPos)
    {
        bool jumpsNow = dropPos is null && delay <= 0;
        UIPiece? piece = PieceManager.Instance.CreatePieceById(obid, tile, jumpsNow ? start : null, source);
        if (piece == null)
            return false;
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
