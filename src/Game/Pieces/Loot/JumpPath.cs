using System.Numerics;

namespace Quillmere;

/// <summary>The way of a jump: it bends so that it follows the diagonals of the board.</summary>
public static class JumpPath
{
    private const int Steps = 10;
    private const int StepsOfThrow = 30;
    private const float Slope = 0.56f;
    private const float Tolerance = 10;

    public static List<Vector2> Points(Vector2 start, Vector2 end) => GetBeizerList(start, Bend(start, end), end, Steps);

    /// <summary>The arc of what is thrown onto the board. It always leaves to the right.</summary>
    public static List<Vector2> Throw(Vector2 start, Vector2 end) =>
        GetBeizerList(start, new Vector2(start.X + (MathF.Abs(end.X - start.X) / 3), MathF.Max(start.Y, end.Y) + 200), end, StepsOfThrow);

    /// <summary>Points of a quadratic curve: without its start, with its end.</summary>
    public static List<Vector2> GetBeizerList(Vector2 startPoint, Vector2 controlPoint, Vector2 endPoint, int segmentNum) =>
        [.. Enumerable.Range(1, segmentNum).Select(i => CalculateCubicBezierPoint((float)i / segmentNum, startPoint, controlPoint, endPoint))];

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

    private static Vector2 CalculateCubicBezierPoint(float part, Vector2 start, Vector2 bend, Vector2 end) =>
        Vector2.Lerp(Vector2.Lerp(start, bend, part), Vector2.Lerp(bend, end, part), part);
}
