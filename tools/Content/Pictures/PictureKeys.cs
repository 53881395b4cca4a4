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

    /// <summary>Parts of the interface that the studio draws around a picture of the table.</summary>
    private static readonly Dictionary<string, string> Inside = new()
    {
        ["diagram:chest"] = "CH2_A",
        ["diagram:order"] = "RC_A",
        ["diagram:build"] = "A4",
        ["diagram:holm"] = "E99_B5",
        ["diagram:merge"] = "PR_C3",
        ["plate:season"] = "icon_season",
    };

    private readonly IReadOnlyDictionary<string, Recipe> _recipes = Recipe.Load(kit);
    private readonly string _version = kit.Version;
    private readonly Dictionary<string, string> _known = [];

    /// <summary>The pictures that there must be because of the table; the studio makes more by itself.</summary>
    public IEnumerable<string> Wanted =>
    [
        .. _recipes.Keys,
        .. _recipes.Keys.Where(Sketched.Includes).Select(PictureNames.SketchOf),
        .. _recipes.Keys.Where(PictureNames.IsCastle).SelectMany(PictureNames.SitesOf),
    ];

    public string FolderOf(string name, string otherwise) => _recipes.TryGetValue(name, out Recipe? recipe) ? recipe.Folder : otherwise;

    public string Of(string name, string folder)
    {
        if (!_known.TryGetValue(name, out string? key))
            _known[name] = key = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', PartsOf(name, folder)))))[..Length];
        return key;
    }

    private IEnumerable<string> PartsOf(string name, string folder)
    {
        yield return _version;
        if (_recipes.TryGetValue(name, out Recipe? recipe))
        {
            // The folder decides how large a picture stands on its tile.
            yield return recipe.Folder;
            yield return recipe.Source;
            foreach ((string kind, string what) in recipe.Layers)
                yield return KeyOfLayer(kind, what);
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
        else if (name == "badge_fog_mana")
        {
            yield return Of("img_potion", folder);
        }
    }

    private string KeyOfLayer(string kind, string what) => kind switch
    {
        "same" => Of(what, ""),
        "emoji" => HashOf(kit.Emoji(what.Split(':')[0])),
        "ui" => Inside.TryGetValue(what.TrimEnd('2'), out string? inside) ? Of(inside, "") : "",
        _ => "",
    };

    /// <summary>The last house of a letter; the sites of its castle fill with it.</summary>
    private string HighestOf(char letter) =>
        _recipes.Keys.Where(name => name[0] == letter && int.TryParse(name.AsSpan(1), out _)).MaxBy(name => int.Parse(name.AsSpan(1)))
        ?? throw new InvalidDataException($"The castle of the letter {letter} has no houses in {kit.Recipes}.");

    private static string HashOf(string file) => File.Exists(file) ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))) : "";
}
