using System.Text.RegularExpressions;

namespace Quillmere.Content.Pictures;

/// <summary>Names that follow from other names.</summary>
internal static partial class PictureNames
{
    private const string Sketch = "_sketch";
    private const int HousesOfCastle = 4;

    /// <summary>The pencil drawing of what waits to be built.</summary>
    public static string SketchOf(string picture) => picture + Sketch;

    public static string? BaseOfSketch(string picture) => picture.EndsWith(Sketch, StringComparison.Ordinal) ? picture[..^Sketch.Length] : null;

    public static bool IsCastle(string picture) => ChainTops.Letters.Any(letter => picture == Castle.GetObid(letter));

    /// <summary>The castle's place with none to four houses on it.</summary>
    public static IEnumerable<string> SitesOf(string castle) => Enumerable.Range(0, HousesOfCastle + 1).Select(houses => $"{castle}_site_{houses}");

    public static string? CastleOfSite(string picture) => Site().Match(picture) is { Success: true } match ? match.Groups[1].Value : null;

    /// <summary>A single tile of the ground. The studio paints it among the tile looks and once more among the icons.</summary>
    public static bool IsGroundTile(string picture) => picture.StartsWith("main_tile_", StringComparison.Ordinal);

    [GeneratedRegex(@"^(\wM)_site_[0-4]$")]
    private static partial Regex Site();
}
