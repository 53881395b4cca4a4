using System.Security.Cryptography;
using System.Text;
using Quillmere.Art;

namespace Quillmere.Content.Pictures;

/// <summary>
/// Works out the key of each picture from all that it is painted from: its recipe and those it points to, the source
/// files in them, and the version of the studio.
/// </summary>
internal sealed class PictureKeys(ArtKit kit)
{
    private const int Length = 12;

    private readonly IReadOnlyDictionary<string, PictureRow> _table = PictureRow.Load(kit.Recipes);
    private readonly string _version = kit.Version;
    private readonly Dictionary<string, string> _known = [];

    /// <summary>The pictures that there must be because of the table; the studio makes more by itself.</summary>
    public IEnumerable<string> Wanted =>
    [
        .. _table.Keys,
        .. _table.Keys.Where(Sketched.Includes).Select(PictureNames.SketchOf),
        .. _table.Keys.Where(PictureNames.IsCastle).SelectMany(PictureNames.SitesOf),
    ];

    public string FolderOf(string name, string otherwise) => _table.TryGetValue(name, out PictureRow? row) ? row.Folder : otherwise;

    /// <summary>The key of a finished picture that is up to date.</summary>
    public string Of(PictureRecord picture)
    {
        string own = Of(picture.Name, picture.Folder);
        return picture.Inside is { } inside ? Join([own, .. inside.SelectMany(KeysOfLayers)]) : own;
    }

    /// <summary>What the recipes alone tell of it.</summary>
    private string Of(string name, string folder)
    {
        if (!_known.TryGetValue(name, out string? key))
            _known[name] = key = Join(PartsOf(name, folder));
        return key;
    }

    private static string Join(IEnumerable<string> parts) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts))))[..Length];

    private IEnumerable<string> PartsOf(string name, string folder)
    {
        yield return _version;
        if (_table.TryGetValue(name, out PictureRow? row))
        {
            // The folder decides how large a picture stands on its tile.
            yield return row.Folder;
            yield return row.Source;
            foreach (string key in KeysOfLayers(row.Source))
                yield return key;
        }
        else if (PictureNames.BaseOfSketch(name) is string finished)
        {
            yield return Of(finished, folder);
        }
        else if (PictureNames.CastleOfSite(name) is string castle)
        {
            yield return Of(castle, folder);
            yield return Of(HighestOf(castle[0]), folder);
        }
        else if (folder is PageFamilies.Island or PageFamilies.Holm)
        {
            yield return HashOf(kit.MapOf(folder));
        }
    }

    private IEnumerable<string> KeysOfLayers(string source) => Layer.AllOf(source).Select(layer => layer.Kind switch
    {
        "same" => Of(layer.What, ""),
        "emoji" => HashOf(kit.Emoji(layer.What.Split(':')[0])),
        _ => "",
    });

    /// <summary>The last house of a letter; the sites of its castle fill with it.</summary>
    private string HighestOf(char letter) =>
        _table.Keys.Where(name => name[0] == letter && int.TryParse(name.AsSpan(1), out _)).MaxBy(name => int.Parse(name.AsSpan(1)))
        ?? throw new InvalidDataException($"The castle of the letter {letter} has no houses in {kit.Recipes}.");

    private static string HashOf(string file) => File.Exists(file) ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))) : "";
}
