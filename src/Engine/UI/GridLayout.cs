/*
 * Counts the columns and rows that the children fill, and derives both the needed room and the
 * places from that. Measure and Arrange take their columns from ColumnsIn, so height and places
 * agree for the same width. The width must be settled first, since it decides how many rows there
 * are.
 */
using System.Numerics;

namespace Engine.UI;

/// <summary>Places children in cells of one size, row by row from the top left.</summary>
public sealed class GridLayout() : LayoutGroup(align: new Vector2(0.5f, 1))
{
    // Widths are added up in floating point; a cell that lacks less than this fits.
    private const float Tolerance = 0.01f;

    private Vector2 _cell = new(100, 100);
    private Vector2 _gap;
    private int _columns;

    public Vector2 Cell
    {
        get => _cell;
        set => Set(ref _cell, value);
    }

    /// <summary>Free room between two cells.</summary>
    public Vector2 Gap
    {
        get => _gap;
        set => Set(ref _gap, value);
    }

    /// <summary>0: as many as fit.</summary>
    public int Columns
    {
        get => _columns;
        set => Set(ref _columns, value);
    }

    internal override LayoutNeed Measure(List<LayoutBox> items, int axis, float width)
    {
        if (axis == 1)
        {
            float height = Length(axis, Rows(items, ColumnsIn(width)));
            return new LayoutNeed(height, height);
        }
        // With free columns the least is one column, and the wish is all items in one row.
        return _columns > 0
            ? new LayoutNeed(Length(axis, _columns), Length(axis, _columns))
            : new LayoutNeed(Length(axis, Math.Min(1, items.Count)), Length(axis, items.Count));
    }

    internal override void Arrange(List<LayoutBox> items, int axis, Vector2 size)
    {
        int columns = ColumnsIn(size.X);
        int cells = axis == 0 ? Math.Min(columns, items.Count) : Rows(items, columns);
        // The used cells are aligned as one block, so a last row that is not full starts at the
        // same left edge.
        float start = PaddingBefore(axis) + ((size[axis] - Length(axis, cells)) * AlignFromStart(axis));
        for (int i = 0; i < items.Count; i++)
        {
            int cell = axis == 0 ? i % columns : i / columns;
            items[i].Place(axis, start + (cell * (_cell[axis] + _gap[axis])), _cell[axis]);
        }
    }

    private static int Rows(List<LayoutBox> items, int columns) => (int)Math.Ceiling(items.Count / (double)columns);

    /// <summary>
    /// Cells have one gap fewer than their number, so a gap is added before dividing: 320 without
    /// padding, cells of 100 and gaps of 10 give 330 / 110 = 3. At least 1, or Rows would divide by
    /// zero.
    /// </summary>
    private int ColumnsIn(float width) =>
        _columns > 0 ? _columns : Math.Max(1, (int)((width - PaddingOf(0) + _gap.X + Tolerance) / (_cell.X + _gap.X)));

    private float Length(int axis, int cells) =>
        PaddingOf(axis) + (cells * _cell[axis]) + (Math.Max(0, cells - 1) * _gap[axis]);
}
