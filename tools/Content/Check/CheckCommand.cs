/*
 * Checks a checkout's content, prints what is wrong and returns an exit code. Run hands one
 * Mistakes to the checks in turn, so a mistake that one of them adds does not keep the later ones
 * from running. Texts, sounds and clip lengths are gathered first, because the tables are checked
 * against them.
 */
using Quillmere.Content.Pictures;
using Quillmere.Content.Texts;
using Quillmere.Tables;

namespace Quillmere.Content.Check;

internal static class CheckCommand
{
    /// <param name="checkout">Its content is checked.</param>
    /// <param name="output">Gets all mistakes.</param>
    /// <param name="withNotes">Also prints notes, which stop no build.</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(Checkout checkout, TextWriter output, bool withNotes = true)
    {
        Mistakes mistakes = new();
        TextTable texts = TextTable.Read(checkout.Texts, "content/texts", mistakes);
        new TextCheck(Glossary.Read(Path.Combine(checkout.Content, "glossary.tsv")), mistakes).Check(texts.Rows);
        Letters.Check(checkout, texts.Rows, mistakes);
        HashSet<string> sounds = Names(Path.Combine(checkout.Content, "sounds"), "*.ogg");
        // Names that the tables may refer to. A template goes by its path below the content
        // folder, without extension and with forward slashes: "ui/shop.xml" becomes "ui/shop".
        OtherContent others = new()
        {
            Texts = texts.Keys,
            Pictures = PictureList.Load(checkout.Pictures).Select(picture => picture.Name).ToHashSet(),
            Sounds = sounds,
            ClipSeconds = ControllerCheck.Run(checkout, sounds, mistakes),
            Templates = Directory.EnumerateFiles(checkout.Content, "*.xml", SearchOption.AllDirectories)
                .Select(file => Path.ChangeExtension(Path.GetRelativePath(checkout.Content, file), null).Replace('\\', '/'))
                .ToHashSet(),
            Products = Products(Path.Combine(checkout.Content, "CorvellSDKConfig", "puoducts.csv")),
        };
        GameContent.Read(checkout.Tables, "content/tables", others, mistakes).Check();
        TemplateCheck.Run(checkout, mistakes);
        PictureCheck.Run(checkout, mistakes);

        // Leaving out notes changes only what is printed; the exit code comes from HasErrors
        // either way.
        foreach (Mistake mistake in mistakes.All.Where(mistake => withNotes || !mistake.IsNote))
            output.WriteLine(mistake);
        return mistakes.HasErrors ? 1 : 0;
    }

    /// <summary>
    /// Looks only at files right in the folder, not below it, and drops their extension. A missing
    /// folder gives an empty set.
    /// </summary>
    private static HashSet<string> Names(string folder, string pattern) =>
        Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder, pattern).Select(file => Path.GetFileNameWithoutExtension(file))] : [];

    /// <summary>The second column of the store's list.</summary>
    private static HashSet<string> Products(string file) =>
        File.Exists(file) ? [.. File.ReadLines(file).Skip(1).Where(line => line.Contains(',')).Select(line => line.Split(',')[1])] : [];
}
