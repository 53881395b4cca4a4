using System.Numerics;

namespace Engine;

/// <summary>A rectangle by its lower left corner and its size.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Center => new(X + (Width / 2), Y + (Height / 2));

    public Vector2 Size => new(Width, Height);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    public bool Touches(Rect other) => X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

    /// <summary>The smallest rectangle that holds all points.</summary>
    public static Rect Around(ReadOnlySpan<Vector2> points)
    {
        Vector2 least = points[0];
        Vector2 most = points[0];
        foreach (Vector2 point in points)
        {
            least = Vector2.Min(least, point);
            most = Vector2.Max(most, point);
        }
        return new Rect(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    /// <summary>The part that both have; without size if they have none.</summary>
    public Rect Common(Rect other)
    {
        float x = MathF.Max(X, other.X);
        float y = MathF.Max(Y, other.Y);
        return new Rect(x, y, MathF.Max(0, MathF.Min(Right, other.Right) - x), MathF.Max(0, MathF.Min(Top, other.Top) - y));
    }
}

/// <summary>Four distances from the edges of a rectangle.</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public float Width => Left + Right;

    public float Height => Top + Bottom;
}
