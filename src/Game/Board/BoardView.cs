using System.Numerics;

namespace Quillmere;

/// <summary>How far the player can look.</summary>
public static class BoardView
{
    public static Vector2 MIN { get; } = new(-2000, -1400);

    public static Vector2 MAX { get; } = new(1800, 1600);

    /// <summary>The nearest place from which one may look.</summary>
    public static Vector2 Keep(Vector2 place) => Vector2.Clamp(place, MIN, MAX);
}
