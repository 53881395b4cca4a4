/*
 * Checks the names asked for against those the painter knows, paints them or else whatever is
 * outdated, and then saves the icon table. Content and recipe errors end as a printed message and
 * exit code 1; other exceptions pass through to the caller.
 */
using Engine.Assets;
using Quillmere.Art;

namespace Quillmere.Content.Pictures;

/// <summary>The command "paint".</summary>
internal static class PaintCommand
{
    /// <param name="checkout">Its folder.</param>
    /// <param name="names">Pictures to paint whatever their keys say; none: all that are out of date.</param>
    /// <param name="output">Told what happens.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(string checkout, IReadOnlyList<string> names, TextWriter output)
    {
        try
        {
            return Paint(checkout, names, output);
        }
        catch (Exception error) when (error is ContentException or RecipeException)
        {
            output.WriteLine(error.Message);
            return 1;
        }
    }

    private static int Paint(string checkout, IReadOnlyList<string> names, TextWriter output)
    {
        ArtKit kit = ArtKit.In(checkout);
        var painter = new Painter(Path.Combine(checkout, "content", PictureIndex.Folder), kit, new ArtStudio(kit, output));
        string[] known = [.. painter.Names];
        // One unknown name stops the run before anything is painted, even if the other names are
        // good.
        if (names.FirstOrDefault(name => !known.Contains(name)) is string unknown)
        {
            output.WriteLine($"There is no picture \"{unknown}\"; near it: {NearNames.To(unknown, known)}. New ones begin with a line in {kit.Recipes}.");
            return 1;
        }

        // The outdated names can include pictures that no recipe wants any more; Paint starts no
        // job for these.
        IReadOnlyList<string> wanted = names.Count > 0 ? names : painter.Outdated();
        if (wanted.Count > 0)
        {
            output.WriteLine($"{wanted.Count} pictures: {string.Join(' ', wanted.Take(10))}{(wanted.Count > 10 ? " …" : "")}");
            painter.Paint(wanted);
        }
        else
        {
            output.WriteLine("All pictures are up to date.");
        }
        // This runs even when no picture was painted, but not after an unknown name or an
        // exception.
        IconTable.Save(new Checkout(checkout));
        return 0;
    }
}
