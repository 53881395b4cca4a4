using Engine.Assets;

namespace Quillmere.Content;

/// <summary>The folders that the program works in.</summary>
/// <param name="Root">The checkout.</param>
internal sealed record Checkout(string Root)
{
    public const string TableFolder = "tables";

    /// <summary>What people edit.</summary>
    public string Content => Path.Combine(Root, "content");

    public string Tables => Path.Combine(Content, TableFolder);

    public string Texts => Path.Combine(Content, "texts");

    /// <summary>All that the build makes.</summary>
    public string Artifacts => Path.Combine(Root, "artifacts");

    /// <summary>Finished, as the studio has painted them.</summary>
    public string Pictures => Path.Combine(Content, PictureIndex.Folder);

    /// <summary>What the game reads.</summary>
    public string Packed => Path.Combine(Artifacts, "content");

    /// <summary>The checkout around a folder; null outside of any.</summary>
    public static Checkout? Around(string folder)
    {
        for (string? root = Path.GetFullPath(folder); root is not null; root = Path.GetDirectoryName(root))
        {
            if (File.Exists(Path.Combine(root, "Quillmere.slnx")))
                return new Checkout(root);
        }
        return null;
    }
}
