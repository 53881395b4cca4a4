using System.Numerics;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Makes the square cells of a grid as large as its room allows, so that a few things leave no empty field.</summary>
public sealed class FillingGrid : Component
{
    /// <summary>What can be seen without scrolling.</summary>
    public Vector2 Room { get; set; }

    /// <summary>The height of what stands over each grid.</summary>
    public float Heading { get; set; }

    /// <summary>More things than fit at this size scroll.</summary>
    public float SmallestCell { get; set; }

    public float LargestCell { get; set; }

    /// <param name="cells">How many are to fit.</param>
    /// <param name="grids">So many grids share the room, one below the other.</param>
    public void Fill(int cells, int grids = 1)
    {
        GridLayout grid = Host.Require<GridLayout>();
        float height = (Room.Y / grids) - Heading;
        float side = SmallestCell;
        for (int columns = 1; columns <= cells; columns++)
        {
            int rows = (cells + columns - 1) / columns;
            side = Math.Max(side, Math.Min(((Room.X + grid.Gap.X) / columns) - grid.Gap.X, ((height + grid.Gap.Y) / rows) - grid.Gap.Y));
        }
        grid.Cell = new Vector2(MathF.Floor(Math.Min(side, LargestCell)));
    }
}
