using System.Numerics;

namespace Quillmere;

/// <summary>The way of a jump: it bends so that it follows the diagonals of the board.</summary>
public static class JumpPath
{
    private const int Steps = 10;
    private const float Slope = 0.56f;
    private const float Tolerance = 10;

    public static List<Vector2> Points(Vector2 start, Vector2 end)
    {
        Vector2 bend = Bend(start, end);
        return [.. Enumerable.Range(1, Steps).Select(i => At((float)i / Steps, start, bend, end))];
    }

    /// <summary>The place that pulls at the way.</summary>
    public static Vector2 Bend(Vector2 start, Vector2 end)
    {
        Vector2 way = end - start;
        float rise = Slope * way.X;
        // On a diagonal it is straight.
        if (MathF.Abs(rise - way.Y) < Tolerance || MathF.Abs(-rise - way.Y) < Tolerance)
            return end;
        // Steep: straight up or down, and then along the diagonal.
        if (MathF.Abs(way.Y) > MathF.Abs(rise))
            return new Vector2(start.X, end.Y + MathF.Abs(rise));
        // Flat: downwards it leaves at the height of the start; upwards it follows the diagonal first.
        float side = MathF.Sign(way.X);
        float across = way.Y < 0
            ? way.X + (side * way.Y / Slope)
            : (way.X + (side * way.Y / Slope)) / 2;
        return start + new Vector2(across, way.Y < 0 ? 0 : Slope * MathF.Abs(across));
    }

    private static Vector2 At(float part, Vector2 start, Vector2 bend, Vector2 end) =>
        Vector2.Lerp(Vector2.Lerp(start, bend, part), Vector2.Lerp(bend, end, part), part);
}
