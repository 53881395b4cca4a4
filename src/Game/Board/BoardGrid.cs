using System.Numerics;

namespace Quillmere;

/// <summary>A cell as the map's files count: x to the right and y downwards, from 0.</summary>
public readonly record struct GridCell(int x, int y)
{
    public GridCell Step(int right, int down) => new(x + right, y + down);
}

/// <summary>The two sums between the island's cells and its places in the world. Nobody else does them.</summary>
public static class BoardGrid
{
    /// <summary>Columns of the island; the designer counts his rows from the other end.</summary>
    public const int Columns = 40;

    /// <summary>A piece stands so far below the middle of its tile, and its picture that much higher.</summary>
    public const float Foot = 45;

    /// <summary>The middle of the four tiles of a castle or a mine, from its place.</summary>
    public const float MiddleOfFour = 95.7f;

    private const float HalfWidth = 90.51f;
    private const float HalfHeight = 50.69f;
    private const float Top = 2027.6f;

    /// <summary>The middle of a tile.</summary>
    public static Vector2 ToWorld(GridCell cell) => Between(cell.x - cell.y, cell.x + cell.y);

    /// <summary>A place that lies so many half tiles to the right of the first cell's middle, and so many below it.</summary>
    public static Vector2 Between(float across, float down) => new(across * HalfWidth, Top - (down * HalfHeight));

    /// <summary>Where a place lies in the grid, between its cells too.</summary>
    public static Vector2 ToGrid(Vector2 world)
    {
        float across = world.X / HalfWidth;
        float down = (Top - world.Y) / HalfHeight;
        return new Vector2((across + down) / 2, (down - across) / 2);
    }

    public static GridCell CellAt(Vector2 world)
    {
        Vector2 place = ToGrid(world);
        return new GridCell((int)MathF.Round(place.X), (int)MathF.Round(place.Y));
    }

    public static GridCell ToCell(PositionObject designer) => new(designer.X - 1, Columns - designer.Y);

    public static PositionObject ToDesigner(GridCell cell) => new(cell.x + 1, Columns - cell.y);

    /// <summary>The four cells below a castle or a mine; the first, the lower right one, is its own.</summary>
    public static GridCell[] FourCells(GridCell anchor) => [anchor, anchor.Step(0, -1), anchor.Step(-1, 0), anchor.Step(-1, -1)];
}
