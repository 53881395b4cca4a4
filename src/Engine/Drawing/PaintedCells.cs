using System.Numerics;

namespace Engine.Drawing;

/// <summary>Remembers which batch was the last to paint in each part of the window, so that quads which do not meet can change places.</summary>
internal sealed class PaintedCells
{
    private const int CellSize = 32;
    private const int Nothing = -1;

    private int[] _newest = [];
    private int _columns;
    private int _rows;

    public void Begin(int windowWidth, int windowHeight)
    {
        _columns = (windowWidth / CellSize) + 1;
        _rows = (windowHeight / CellSize) + 1;
        if (_newest.Length < _columns * _rows)
            _newest = new int[_columns * _rows];
        Array.Fill(_newest, Nothing);
    }

    /// <summary>The cells that a rectangle of pixels may touch.</summary>
    public Cells Under(Vector2 least, Vector2 most) => new(Cell(least.X, _columns), Cell(least.Y, _rows), Cell(most.X, _columns), Cell(most.Y, _rows));

    /// <summary>The last batch that painted in any of these cells; below 0 if none did.</summary>
    public int Newest(in Cells cells)
    {
        int newest = Nothing;
        for (int row = cells.Bottom; row <= cells.Top; row++)
        {
            foreach (int batch in Row(row, cells))
                newest = Math.Max(newest, batch);
        }
        return newest;
    }

    public void Paint(in Cells cells, int batch)
    {
        for (int row = cells.Bottom; row <= cells.Top; row++)
            Row(row, cells).Fill(batch);
    }

    private static int Cell(float pixel, int count) => Math.Clamp((int)pixel / CellSize, 0, count - 1);

    private Span<int> Row(int row, in Cells cells) => _newest.AsSpan((row * _columns) + cells.Left, cells.Right - cells.Left + 1);

    /// <summary>A rectangle of cells, both ends included.</summary>
    internal readonly record struct Cells(int Left, int Bottom, int Right, int Top);
}
