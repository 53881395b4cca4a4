using Engine.Assets;
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>A row of a designer's table.</summary>
internal sealed class DesignRow(string file, int line, string[] columns, string[] cells, Mistakes mistakes)
{
    /// <summary>The cell of a column; empty where the row ends before it.</summary>
    public DesignCell this[string column]
    {
        get
        {
            int i = Array.IndexOf(columns, column);
            if (i < 0)
                mistakes.Add(file, 1, 1, $"There is no column \"{column}\"; near it: {NearNames.To(column, columns)}");
            string text = i >= 0 && i < cells.Length ? cells[i].Trim() : "";
            int place = 1 + cells.Take(i).Sum(cell => cell.Length + 1);
            return new DesignCell(text, wrong => mistakes.Add(file, line, place, wrong));
        }
    }

    /// <summary>The row without an empty cell that somebody put in by mistake; the row itself once the design is mended.</summary>
    /// <param name="column">In which the cell stands.</param>
    public DesignRow WithoutSurplus(string column)
    {
        int i = Array.IndexOf(columns, column);
        return cells.Length > columns.Length && cells[i].Length == 0
            ? new DesignRow(file, line, columns, [.. cells[..i], .. cells[(i + 1)..]], mistakes)
            : this;
    }
}
