namespace Quillmere;

/// <summary>Finds out which of the enclosed tiles have a path to open ground.</summary>
public static class Reachability
{
    /// <summary>The gate of the main island's starting area.</summary>
    public static GridCell MainGate { get; } = BoardGrid.ToCell(new PositionObject(24, 14));

    /// <summary>Those of the enclosed tiles that stay enclosed.</summary>
    /// <param name="tiles">The board.</param>
    /// <param name="enclosed">Until now, by place in the order of the tiles.</param>
    /// <param name="gate">Whoever gets here is out.</param>
    public static HashSet<T> Find<T>(BoardTiles<T> tiles, IEnumerable<T> enclosed, GridCell? gate = null)
        where T : class, IBoardTile
    {
        var closed = enclosed.ToHashSet();
        // From open ground inwards, so that each tile is looked at once however many are enclosed.
        var next = new Queue<T>(closed.Where(tile => tile.Cell == gate || tiles.Around(tile).Any(neighbour => !closed.Contains(neighbour) && IsPassable(neighbour))));
        var open = next.ToHashSet();
        while (next.TryDequeue(out T? tile))
        {
            // Something that cannot be moved is reached, but nobody gets past it.
            if (!IsPassable(tile))
                continue;
            foreach (T neighbour in tiles.Around(tile))
            {
                if (closed.Contains(neighbour) && open.Add(neighbour))
                    next.Enqueue(neighbour);
            }
        }
        closed.ExceptWith(open);
        return closed;
    }

    private static bool IsPassable(IBoardTile tile) => tile.FogStatus is TileFog.None or TileFog.NoGround && tile.Occupant is null or { isDragable: true };
}
