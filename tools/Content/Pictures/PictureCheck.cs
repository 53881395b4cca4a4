using Quillmere.Tables;

namespace Quillmere.Content.Pictures;

/// <summary>The finished pictures are those that their recipes make.</summary>
internal static class PictureCheck
{
    private const int Named = 10;

    public static void Run(Checkout checkout, Mistakes mistakes)
    {
        ArtKit kit = ArtKit.In(checkout.Root);
        if (!File.Exists(kit.Recipes))
            return;
        IReadOnlyList<string> outdated = new Painter(checkout.Pictures, kit, new ArtStudio(kit, TextWriter.Null)).Outdated();
        if (outdated.Count > 0)
        {
            string names = string.Join(", ", outdated.Take(Named)) + (outdated.Count > Named ? " …" : "");
            mistakes.Note(Path.GetRelativePath(checkout.Root, kit.Recipes), 1, 1, $"{outdated.Count} finished pictures do not fit their recipes any more: {names}. The command \"paint\" paints them anew.");
        }
    }
}
