namespace Engine;

/// <summary>
/// Marks a text as the name of something in the content. A name written out in code or in a template is then looked up
/// by the build, so that a misspelt one is found before the game runs.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Property | AttributeTargets.Field)]
public sealed class ContentNameAttribute(ContentKind kind) : Attribute
{
    public ContentKind Kind { get; } = kind;

    /// <summary>The folder that the name is counted from, such as "Prefabs/{folder}/". Braces stand for another parameter.</summary>
    public string Below { get; set; } = "";

    /// <summary>A regular expression for names that are not looked up, because the code turns them into others first.</summary>
    public string Except { get; set; } = "";
}

/// <summary>What a name in the content stands for.</summary>
public enum ContentKind
{
    Sprite,
    Sound,

    /// <summary>The key of a text that players read.</summary>
    Text,
    Font,
    Look,
    Template,
    Controller,
    Scene,
}
