using System.Numerics;
using Engine;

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
    /// <param name="from">A place over the board from which it flies; null: it jumps from the tile.</param>
    public OrderedDictionary<string, int> LooksDrop(UIGrass start, IReadOnlyDictionary<string, int> loots, CreatePieceSource source = CreatePieceSource.Normal, Vector2? from = null)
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
            UIPiece? piece = tile == null ? null : PieceManager.Instance.CreatePieceById(obid, tile, from is null ? start : null, source);
            if (piece == null)
            {
                leftover[obid] = leftover.GetValueOrDefault(obid) + 1;
                continue;
            }
            piece.FogUnLock(actualUnlock: true, isFly: true);
            if (from is { } place)
            {
                piece.SetPositionToFlyer(place);
                piece.OnPieceFlyToGrass();
            }
        }
        if (units.Count > 0)
            AudioManager.PlaySound("pop");
        return leftover;
    }

    /// <summary>The same for what comes from no tile, such as a ship: it lands near the place that it flies from.</summary>
    /// <inheritdoc cref="LooksDrop(UIGrass, IReadOnlyDictionary{string, int}, CreatePieceSource, Vector2?)"/>
    public OrderedDictionary<string, int> LooksDrop(Vector2 from, IReadOnlyDictionary<string, int> loots, CreatePieceSource source)
    {
        UIMap? board = UIMap.Current;
        UIGrass? nearest = board == null ? null : board.GetGrassWithMinDis(from);
        if (nearest != null)
            return LooksDrop(nearest, loots, source, from);
        ShowTip(Tip.BoardIsFull);
        return new OrderedDictionary<string, int>(loots);
    }
}
