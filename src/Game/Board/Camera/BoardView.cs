using System.Numerics;

namespace Quillmere;

/// <summary>How far the player can look on the main island.</summary>
public static class BoardView
{
    public static Vector2 MIN { get; } = new(-2000, -1400);

    public static Vector2 MAX { get; } = new(1800, 1600);
}
