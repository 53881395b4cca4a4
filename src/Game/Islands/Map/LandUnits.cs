using System.Numerics;

namespace Quillmere;

/// <summary>The sums between the units of an event island's files and saves and those of the board. Nobody else does them.</summary>
public static class LandUnits
{
    private const float Scale = 100;

    /// <summary>Where the island's zero lies on the board: at the upper corner of the first cell.</summary>
    private static readonly Vector2 Origin = new(0, 2078.3f);

    public static GridCell ToCell(PositionObject fileCell) => new(-fileCell.Y, -fileCell.X);

    public static PositionObject ToFile(GridCell cell) => new(-cell.y, -cell.x);

    /// <summary>For a length, such as the size of the camera.</summary>
    public static float ToBoard(float length) => length * Scale;

    public static Vector2 ToBoard(Vector2 place) => (place * Scale) + Origin;

    /// <summary>For a place of the island's row, whose third number has no effect.</summary>
    public static Vector2 ToBoard(Vector3 place) => ToBoard(new Vector2(place.X, place.Y));

    /// <inheritdoc cref="ToBoard(float)"/>
    public static float ToLand(float length) => length / Scale;

    public static Vector2 ToLand(Vector2 place) => (place - Origin) / Scale;
}
