namespace Quillmere;

/// <summary>A cell of the map, ground or sea.</summary>
/// <param name="Cell">Its place in the grid.</param>
/// <param name="grass">Its ground; null: the sea.</param>
public sealed record MapTile(GridCell Cell, Grass? grass)
{
    public int x => Cell.x;

    public int y => Cell.y;
}

/// <summary>The ground of a tile and the fog over it.</summary>
/// <param name="color">What grows there; see <see cref="CorvellGame.Define.GrassType"/>.</param>
public sealed class Grass(int color)
{
    public int color { get; } = color;

    /// <summary>The area that it belongs to; empty for the starting area.</summary>
    public string areaId { get; set; } = "";

    /// <summary>See <see cref="TileFog"/>.</summary>
    public int fogStatus { get; set; }
}

/// <summary>How thick the fog on a tile is.</summary>
public static class TileFog
{
    /// <summary>The sea and the bridges of an event island, where no piece can stand.</summary>
    public const int NoGround = -1;

    public const int None = 0;

    /// <summary>Thin: it may be cleared, and one sees what stands there.</summary>
    public const int Thin = 1;

    public const int Thick = 2;
}
