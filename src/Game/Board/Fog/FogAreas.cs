using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>
/// Works out where the bank of thick fog lies: in few large rectangles, because such a one hides all that is below it and
/// costs no more than a small one. They end a little before the border of the tiles, which the clumps of the edge cover.
/// </summary>
internal static class FogAreas
{
    /// <summary>Quarters of a tile's width and height. Of the sixteen around its middle four lie in the tile, and eight by half.</summary>
    private const int Quarters = 4;

    /// <summary>Where the rectangles meet there must be no gap, so all corners are numbers that can be added without a rest.</summary>
    private const float Exact = 16;

    public static List<Rect> Find(IReadOnlyCollection<GridCell> tiles)
    {
        if (tiles.Count == 0)
            return [];
        int left = 2 * (tiles.Min(cell => cell.x - cell.y) - 1);
        int top = 2 * (tiles.Min(cell => cell.x + cell.y) - 1);
        int columns = (2 * (tiles.Max(cell => cell.x - cell.y) + 1)) - left;
        int rows = (2 * (tiles.Max(cell => cell.x + cell.y) + 1)) - top;
        int[,] halves = CountHalves(tiles, left, top, columns, rows);
        bool IsFull(int column, int row) => halves[column, row] == 2;

        // The large ones are looked for among squares of four quarters.
        var squares = new bool[columns / 2, rows / 2];
        var found = new List<Rect>();
        for (int row = 0; row < rows; row += 2)
        {
            for (int column = 0; column < columns; column += 2)
            {
                (int Column, int Row)[] full = [.. new[] { (column, row), (column + 1, row), (column, row + 1), (column + 1, row + 1) }.Where(quarter => IsFull(quarter.Item1, quarter.Item2))];
                squares[column / 2, row / 2] = full.Length == Quarters;
                if (full.Length < Quarters)
                    found.AddRange(full.Select(quarter => Place(quarter.Column, quarter.Row, 1, 1)));
            }
        }
        while (Largest(squares) is { Width: > 0 } next)
        {
            for (int row = next.Row; row < next.Row + next.Height; row++)
            {
                for (int column = next.Column; column < next.Column + next.Width; column++)
                    squares[column, row] = false;
            }
            found.Add(Place(2 * next.Column, 2 * next.Row, 2 * next.Width, 2 * next.Height));
        }
        return found;

        Rect Place(int column, int row, int width, int height)
        {
            Vector2 upperLeft = Corner(left + column, top + row);
            Vector2 lowerRight = Corner(left + column + width, top + row + height);
            return new Rect(upperLeft.X, lowerRight.Y, lowerRight.X - upperLeft.X, upperLeft.Y - lowerRight.Y);
        }
    }

    private static Vector2 Corner(int across, int down)
    {
        Vector2 place = BoardGrid.Between(across / 2f, down / 2f) * Exact;
        return new Vector2(MathF.Round(place.X), MathF.Round(place.Y)) / Exact;
    }

    /// <summary>How many halves of each quarter lie in one of the tiles.</summary>
    private static int[,] CountHalves(IEnumerable<GridCell> tiles, int left, int top, int columns, int rows)
    {
        var halves = new int[columns, rows];
        foreach (GridCell tile in tiles)
        {
            for (int down = 0; down < Quarters; down++)
            {
                for (int across = 0; across < Quarters; across++)
                {
                    bool isOuterColumn = across is 0 or Quarters - 1;
                    bool isOuterRow = down is 0 or Quarters - 1;
                    halves[(2 * (tile.x - tile.y - 1)) - left + across, (2 * (tile.x + tile.y - 1)) - top + down] += (isOuterColumn, isOuterRow) switch
                    {
                        (false, false) => 2,
                        (true, true) => 0,
                        _ => 1,
                    };
                }
            }
        }
        return halves;
    }

    /// <summary>The largest rectangle of squares that are set; without width if none is.</summary>
    private static (int Column, int Row, int Width, int Height) Largest(bool[,] squares)
    {
        (int Column, int Row, int Width, int Height) best = default;
        int columns = squares.GetLength(0);
        var heights = new int[columns + 1]; // The last one stays 0 and ends every rectangle.
        var rising = new Stack<(int Column, int Height)>();
        for (int row = 0; row < squares.GetLength(1); row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                if (column < columns)
                    heights[column] = squares[column, row] ? heights[column] + 1 : 0;
                int start = column;
                while (rising.TryPeek(out (int Column, int Height) last) && last.Height >= heights[column])
                {
                    start = rising.Pop().Column;
                    if (last.Height * (column - start) > best.Width * best.Height)
                        best = (start, row + 1 - last.Height, column - start, last.Height);
                }
                rising.Push((start, heights[column]));
            }
            rising.Clear();
        }
        return best;
    }
}
