using System.Numerics;

namespace Engine.Drawing;

/// <summary>Cuts a piece out of a rectangle as from a cake: from twelve o'clock on, with the clock.</summary>
internal static class Pie
{
    /// <summary>A rectangle with two cuts has at most six.</summary>
    public const int MostCorners = 6;

    /// <summary>Writes the corners of the piece and returns their number.</summary>
    /// <param name="cake">The rectangle.</param>
    /// <param name="center">Where all cuts begin.</param>
    /// <param name="part">How much of it, 0 to 1.</param>
    /// <param name="half">0: what of the piece lies in the right half; 1: in the left one. Each of the two bends outwards only.</param>
    /// <param name="corners">Where the corners go.</param>
    public static int Cut(in Rect cake, Vector2 center, float part, int half, Span<Vector2> corners)
    {
        const int All = 4;
        if (part <= half / 2f)
            return 0;
        corners[0] = new Vector2(cake.X, cake.Y);
        corners[1] = new Vector2(cake.Right, cake.Y);
        corners[2] = new Vector2(cake.Right, cake.Top);
        corners[3] = new Vector2(cake.X, cake.Top);
        int count = KeepSide(corners, All, center, half == 0 ? Vector2.UnitX : -Vector2.UnitX);
        if (part >= (half + 1) / 2f)
            return count;
        (float sin, float cos) = MathF.SinCos(part * MathF.Tau);
        return KeepSide(corners, count, center, new Vector2(-cos, sin));
    }

    /// <summary>Cuts off what lies behind the line through a point; <paramref name="side"/> stands upright on that line.</summary>
    private static int KeepSide(Span<Vector2> corners, int count, Vector2 point, Vector2 side)
    {
        Span<Vector2> kept = stackalloc Vector2[MostCorners];
        int keptCount = 0;
        for (int i = 0; i < count; i++)
        {
            Vector2 from = corners[i];
            Vector2 to = corners[(i + 1) % count];
            float before = Vector2.Dot(from - point, side);
            float after = Vector2.Dot(to - point, side);
            if (before >= 0)
                kept[keptCount++] = from;
            if (before >= 0 != after >= 0)
                kept[keptCount++] = Vector2.Lerp(from, to, before / (before - after));
        }
        kept[..keptCount].CopyTo(corners);
        return keptCount;
    }
}
