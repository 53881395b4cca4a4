namespace Quillmere.Tables;

/// <summary>The member names something that no table holds.</summary>
public abstract class OutsideAttribute(string what, Func<OtherContent, IReadOnlySet<string>> names) : NamesAttribute
{
    public override string What => what;

    public override bool IsKnown(string name, GameContent content) => names(content.Others).Contains(name);

    public override IEnumerable<string> Known(GameContent content) => names(content.Others);
}

/// <summary>The member is the key of a text that players read.</summary>
public sealed class TextKeyAttribute() : OutsideAttribute("text", others => others.Texts);

/// <summary>The member names pictures.</summary>
public sealed class PictureAttribute() : OutsideAttribute("picture", others => others.Pictures);

/// <summary>The member names a sound or a piece of music.</summary>
public sealed class SoundAttribute() : OutsideAttribute("sound", others => others.Sounds);

/// <summary>The member is the key of something that the store sells for money.</summary>
public sealed class ProductAttribute() : OutsideAttribute("product", others => others.Products);

/// <summary>The member names a template, such as a window or an effect.</summary>
public sealed class TemplateAttribute : NamesAttribute
{
    /// <summary>Stands in front of the name, as in "Prefabs/Effects/".</summary>
    public string Folder { get; init; } = "";

    public override string What => "template";

    public override bool IsKnown(string name, GameContent content) => content.Others.Templates.Contains(Folder + name);

    public override IEnumerable<string> Known(GameContent content) =>
        content.Others.Templates.Where(template => template.StartsWith(Folder, StringComparison.Ordinal)).Select(template => template[Folder.Length..]);
}
