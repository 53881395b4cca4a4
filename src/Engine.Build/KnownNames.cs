/*
 * Collects the names that code may use from the content files, grouped by kind. The constructor
 * reads each file once; Read chooses by the first folder of the path whether the names come from
 * the path itself or from the text inside. After that nothing changes, and Of only looks up.
 */
using System.Xml;
using System.Xml.Linq;
using Microsoft.CodeAnalysis;

namespace Engine.Build;

/// <summary>All names in the content files that the compiler got, by their kind.</summary>
internal sealed class KnownNames
{
    private readonly Dictionary<string, HashSet<string>> _names = [];

    public KnownNames(IEnumerable<AdditionalText> files, string folder, CancellationToken cancel)
    {
        foreach (AdditionalText file in files)
        {
            // Files outside the content folder give null and are skipped.
            if (ContentFolder.PathIn(folder, file) is { } path)
                Read(path, file, cancel);
        }
    }

    /// <summary>Null if the content has nothing of this kind, so that nobody can say what is wrong.</summary>
    public IReadOnlyCollection<string>? Of(string kind) => _names.TryGetValue(kind, out HashSet<string> names) ? names : null;

    private static IEnumerable<string> Lines(AdditionalText file, CancellationToken cancel) =>
        file.GetText(cancel)?.Lines.Select(line => line.ToString()) ?? [];

    private static IEnumerable<string> Elements(AdditionalText file, string element, CancellationToken cancel)
    {
        try
        {
            // Parse runs at once, inside the try, so broken or empty text is caught here. Elements
            // without a name attribute add nothing.
            return XElement.Parse(file.GetText(cancel)?.ToString() ?? "").Elements(element).Attributes("name").Select(name => name.Value);
        }
        catch (XmlException)
        {
            // Whoever reads the file tells what is wrong with it.
            return [];
        }
    }

    private void Read(string path, AdditionalText file, CancellationToken cancel)
    {
        // For "sounds/ui/click.ogg" this is "sounds/ui/click", and inFolder is "click".
        string name = ContentFolder.NameOf(path);
        string inFolder = name.Substring(name.LastIndexOf('/') + 1);
        // Takes the first folder with its slash. A file at the top has no slash, so -1 + 1 gives
        // length 0 and the cases for "".
        switch (path.Substring(0, path.IndexOf('/') + 1))
        {
            case "Scenes/":
                // A scene is known twice: by its bare name, and as a template by its path.
                Add("Scene", [inFolder]);
                Add("Template", [name]);
                break;
            case "Parts/" or "Prefabs/":
                Add("Template", [name]);
                break;
            case "sounds/":
                Add("Sound", [inFolder]);
                break;
            case "pictures/":
                // One picture a line: "name": { … }
                Add("Sprite", Lines(file, cancel).Where(line => line.StartsWith("\"", StringComparison.Ordinal)).Select(line => line.Split('"')[1]));
                break;
            case "texts/":
                // The first line is skipped, and the name is what stands before the first tab.
                Add("Text", Lines(file, cancel).Skip(1).Select(line => line.Split('\t')[0]));
                break;
            case "" when name == "Styles":
                Add("Look", Elements(file, "Look", cancel));
                break;
            case "" when name == "Fonts":
                Add("Font", Elements(file, "Font", cancel));
                break;
        }
    }

    private void Add(string kind, IEnumerable<string> names)
    {
        // Many files feed one kind, so the set is made once and later names join it; duplicates
        // merge.
        if (!_names.TryGetValue(kind, out HashSet<string> known))
            _names[kind] = known = [];
        known.UnionWith(names);
    }
}
