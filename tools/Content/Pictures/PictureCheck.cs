/*
 * Compares the finished pictures with their recipes without painting, and notes at most one
 * mistake, either the outdated pictures or the recipe error that stopped the comparison.
 */
using Quillmere.Art;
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
        try
        {
            // Only Outdated is called, so the studio paints nothing here.
            IReadOnlyList<string> outdated = new Painter(checkout.Pictures, kit, new ArtStudio(kit, TextWriter.Null)).Outdated();
            if (outdated.Count == 0)
                return;
            // With 12 outdated pictures, ten are named and "…" follows; with exactly ten there is
            // no "…".
            string names = string.Join(", ", outdated.Take(Named)) + (outdated.Count > Named ? " …" : "");
            Note($"{outdated.Count} finished pictures do not fit their recipes any more: {names}. The command \"paint\" paints them anew.");
        }
        catch (RecipeException mistake)
        {
            Note(mistake.Message);
        }

        void Note(string text) => mistakes.Note(Path.GetRelativePath(checkout.Root, kit.Recipes), 1, 1, text);
    }
}
