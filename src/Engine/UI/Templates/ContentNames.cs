/*
 * Checks names that templates mention and lists those there are. MustExist looks a name up
 * directly where its kind has a lookup and otherwise searches the list from All, which also
 * supplies the near names for the error. Several kinds are asked of services of World.Current, so
 * a world must be there.
 */
using Engine.Assets;
using Engine.Drawing;
using Engine.Drawing.Text;
using Engine.Motion;

namespace Engine.UI;

/// <summary>Knows the names of all that templates can name.</summary>
internal static class ContentNames
{
    /// <exception cref="FormatException">There is no such thing.</exception>
    /// <exception cref="ContentException">There is, but something in its file is wrong.</exception>
    public static void MustExist(ContentKind kind, string name)
    {
        // A scene is a template below SceneFolder, named without that folder; here the folder is
        // put back before the lookup. A kind that neither switch knows ends in the
        // ArgumentOutOfRangeException of All.
        bool exists = kind switch
        {
            ContentKind.Sprite => Sprites.Find(name) is not null,
            ContentKind.Text => Texts.Find(name) is not null,
            ContentKind.Template => Templates.Has(name),
            ContentKind.Scene => Templates.Has(TemplateFiles.SceneFolder + name),
            // Reading it also tells whether it is right.
            ContentKind.Controller => World.Current.Service<Controllers>().Get(name) is not null,
            _ => All(kind).Contains(name),
        };
        if (!exists)
            throw new FormatException($"there is no {kind.ToString().ToLowerInvariant()} \"{name}\"; near it: {NearNames.To(name, All(kind))}");
    }

    /// <summary>
    /// Scene names are cut to what follows SceneFolder, so they match what MustExist takes.
    /// </summary>
    public static IEnumerable<string> All(ContentKind kind) => kind switch
    {
        ContentKind.Sprite => World.Current.Service<SpriteShelf>().ByName.Keys,
        ContentKind.Sound => World.Current.Service<SoundFiles>().Names,
        ContentKind.Text => World.Current.Service<TextTables>().Keys,
        ContentKind.Font => World.Current.Service<FontList>().All.Select(font => font.Name),
        ContentKind.Look => World.Current.Service<NamedLooks>().Names,
        ContentKind.Template => TemplateFiles.Names,
        ContentKind.Controller => Controllers.Names,
        ContentKind.Scene => TemplateFiles.Names.Where(name => name.StartsWith(TemplateFiles.SceneFolder, StringComparison.Ordinal)).Select(name => name[TemplateFiles.SceneFolder.Length..]),
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };
}
