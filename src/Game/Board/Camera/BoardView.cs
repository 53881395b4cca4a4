using System.Numerics;

namespace Quillmere;

/// <summary>How far the player can look.</summary>
public static class BoardView
{
    public static Vector2 MIN { get; } = new(-2000, -1400);

    public static Vector2 MAX { get; } = new(1800, 1600);

    /// <summary>
    /// The nearest place from which one may look. The game itself may show something further out; from there the player moves
    /// back as he likes, but not on.
    /// </summary>
    /// <param name="place">Where he wants to look from.</param>
    /// <param name="from">Where he does now.</param>
    public static Vector2 Keep(Vector2 place, Vector2 from) => Vector2.Clamp(place, Vector2.Min(MIN, from), Vector2.Max(MAX, from));
}
