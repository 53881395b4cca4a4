using System.Xml.Linq;

namespace Quillmere.Content.Pictures;

/// <summary>The folder of the program that paints the pictures, with everything that it paints from.</summary>
/// <param name="Folder">Its own folder.</param>
internal sealed record ArtKit(string Folder)
{
    public string Design => Path.Combine(Folder, "design");

    /// <summary>The table with a recipe for each picture.</summary>
    public string Recipes => Path.Combine(Design, "pictures.tsv");

    /// <summary>The studio's version, raised by hand when it draws something differently.</summary>
    public string Version => XDocument.Load(Path.Combine(Folder, "Directory.Build.props")).Descendants("Version").Single().Value;

    /// <summary>The built studio, beside all other build output.</summary>
    public string Program => Path.Combine(Folder, "..", "..", "artifacts", "art", "bin", "ArtStudio", "release", "ArtStudio.dll");

    public static ArtKit In(string checkout) => new(Path.Combine(checkout, "tools", "Art"));

    public string Emoji(string code) => Path.Combine(Folder, "source", "emoji", code + ".webp");

    /// <summary>The map that an island's ground is baked from.</summary>
    public string MapOf(string groundFolder) =>
        groundFolder == PageFamilies.Holm ? Path.Combine(Design, "tables", "holm_map.txt") : Path.Combine(Design, "island.txt");
}
