using Engine.Assets;
using Engine.Drawing;
using Engine.Drawing.Text;
using Engine.Motion;

namespace Engine.UI;

/// <summary>Looks up the names that templates hold as plain texts.</summary>
internal static class ContentNames
{
    /// <exception cref="FormatException">There is no such thing.</exception>
    public static void MustExist(ContentKind kind, string name)
    {
        switch (kind)
        {
            case ContentKind.Sprite:
                Sprites.Get(name);
                break;
            case ContentKind.Font:
                World.Current.Service<FontList>().Get(name);
                break;
            case ContentKind.Look:
                Look.Named(name);
                break;
            case ContentKind.Controller:
                World.Current.Service<Controllers>().Get(name);
                break;
            case ContentKind.Text when Texts.Find(name) is null:
                throw new FormatException($"there is no text \"{name}\"");
            case ContentKind.Template when !Templates.Has(name):
                throw new FormatException($"there is no template \"{name}\"; near it: {NearNames.To(name, TemplateFiles.Names)}");
        }
    }
}
