using System.Xml;
using System.Xml.Linq;

namespace Engine.Assets;

/// <summary>
/// Files that people edit and the game reads as they are: templates, styles, fonts, controllers. Where the game knows
/// the source folder they come from there, so that a change shows without packing anew.
/// </summary>
internal static class ContentFiles
{
    private static string Folder => World.Current.Folders.Source ?? World.Current.Folders.Content;

    /// <param name="path">From the content folder on, such as "Prefabs/UI/UIShop.xml"; so in all members.</param>
    public static bool Has(string path) => File.Exists(Whole(path));

    public static Stream Open(string path)
    {
        string whole = Whole(path);
        if (!File.Exists(whole))
            throw new ContentException($"There is no file \"{path}\" in {Folder}.");
        return File.OpenRead(whole);
    }

    /// <summary>The root of an XML file; its elements and attributes know their line.</summary>
    public static XElement ReadXml(string path)
    {
        using Stream file = Open(path);
        try
        {
            return XDocument.Load(file, LoadOptions.SetLineInfo).Root!; // A document without a root does not load.
        }
        catch (XmlException error)
        {
            throw new ContentException(path, error);
        }
    }

    /// <summary>All files below a folder that end like this, by name; none if there is no such folder.</summary>
    public static IReadOnlyList<string> List(string folder, string ending)
    {
        string whole = Whole(folder);
        if (!Directory.Exists(whole))
            return [];
        return
        [
            .. Directory.EnumerateFiles(whole, "*" + ending, SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(Folder, file).Replace('\\', '/'))
                .Order(StringComparer.Ordinal),
        ];
    }

    /// <summary>When the file was last written. Caches compare this to see whether they are out of date.</summary>
    public static DateTime ChangedAt(string path) => File.GetLastWriteTimeUtc(Whole(path));

    private static string Whole(string path) => Path.Combine(Folder, path);
}
