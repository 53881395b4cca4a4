using System.Numerics;

namespace Quillmere;

/// <summary>The tiles of a board, found by their cell.</summary>
public sealed class BoardTiles<T>
    where T : class, IBoardTile
{
    private static readonly (int Right, int Down)[] Sides = [(0, -1), (1, 0), (0, 1), (-1, 0)];

    private readonly Dictionary<GridCell, T> _byCell;
    private readonly T[] _byRow;
    private readonly Vector2[] _middles;

    /// <param name="all">In the order in which saved pieces name them.</param>
    public BoardTiles(IReadOnlyList<T> all)
    {
        All = all;
        _byCell = all.ToDictionary(tile => tile.Cell);
        _byRow = [.. all.OrderBy(tile => tile.Cell.y).ThenBy(tile => tile.Cell.x)];
        _middles = [.. all.Select(tile => BoardGrid.ToWorld(tile.Cell))];
    }

    public IReadOnlyList<T> All { get; }

    /// <summary>Where their middles lie in the world.</summary>
    public ReadOnlySpan<Vector2> Middles => _middles;

    /// <summary>Null: the sea.</summary>
    public T? At(GridCell cell) => _byCell.GetValueOrDefault(cell);

    /// <summary>The tiles above, right, below and left.</summary>
    public IEnumerable<T> Around(T tile)
    {
        foreach ((int right, int down) in Sides)
        {
            if (At(tile.Cell.Step(right, down)) is { } neighbour)
                yield return neighbour;
        }
    }

    /// <summary>The tiles below a castle or a mine that stands here; fewer than four at the coast.</summary>
    public IEnumerable<T> FourFrom(T anchor) => BoardGrid.FourCells(anchor.Cell).Select(At).OfType<T>();

    /// <summary>A piece may be put here.</summary>
    public static bool IsFree(T tile) =>
        tile.FogStatus == TileFog.None && !tile.Locked && tile.IsAvailable && tile.Occupant is null;

    /// <summary>Row after row.</summary>
    public IEnumerable<T> Free => _byRow.Where(IsFree);

    /// <summary>All free tiles, the nearest first. Distance is counted in the grid: on the flattened screen a corner would be nearer than a side.</summary>
    public IEnumerable<T> FreeFrom(GridCell start) => Free.OrderBy(tile => Distance(tile.Cell, start));

    public static int Distance(GridCell one, GridCell other)
    {
        (int x, int y) = (one.x - other.x, one.y - other.y);
        return (x * x) + (y * y);
    }
}
