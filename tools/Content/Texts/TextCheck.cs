/*
 * Checks the rows of the text tables and reports to the shared list of mistakes. Each text that is
 * not empty is compared with its row's English text and with the limits that its key brings. Empty
 * translations are gathered afterwards, by file and language. Broken rules are added as mistakes,
 * while missing translations and names that differ from the glossary are only notes.
 */
using System.Text.RegularExpressions;
using Quillmere.Tables;

namespace Quillmere.Content.Texts;

/// <summary>Texts fit their places in every language, and say what the English ones say.</summary>
internal sealed partial class TextCheck(Glossary glossary, Mistakes mistakes)
{
    /// <summary>How many letters there is room for, by the keys.</summary>
    private static readonly (Regex Keys, int Most, string What)[] Lengths =
    [
        (Names(), 22, "A name"),
        (Buttons(), 14, "The text of a button"),
        (Tips(), 70, "A tip"),
        (Quests(), 60, "The text of a quest"),
        (Lines(), 190, "A line of dialogue"),
    ];

    /// <summary>What a text must contain in all languages, because the code pays that amount.</summary>
    private static readonly Dictionary<string, string> Promises = new() { ["window.advertisement.crash.desc"] = "50" };

    public void Check(IReadOnlyList<TextRow> rows)
    {
        foreach (TextRow row in rows)
        {
            // The row's translations are still checked; against an empty English text, any mark in
            // them is one too many.
            if (row.English.Length == 0)
                mistakes.Add(row.File, row.Line, row.ColumnOf(0), "A text needs its English words before anything else.");
            for (int language = 0; language < row.Texts.Count; language++)
            {
                if (row.Texts[language].Length > 0)
                    CheckText(row, language);
            }
        }
        NoteMissing(rows);
    }

    private void CheckText(TextRow row, int language)
    {
        string text = row.Texts[language];
        if (text != text.Trim())
            Report("There is a blank at its beginning or end.");
        // Marks come sorted, so "{1} {0}" matches "{0} {1}", but "{0} {0}" does not match "{0}":
        // the number of times counts too.
        if (!Marks(text).SequenceEqual(Marks(row.English)))
            Report($"The game fills in {string.Join(' ', Marks(row.English))}. The text must have exactly these, in any order.");
        if (Promises.TryGetValue(row.Key, out string? promise) && !text.Contains(promise, StringComparison.Ordinal))
            Report($"The game pays {promise} here, so the text must say so.");
        // The first entry whose pattern matches decides, so a key such as "piece.name.x.btn" may
        // have 22 letters and not 14. If none matches, Find returns a default tuple, whose Keys is
        // null. Marks are taken out before counting: "<b>Go</b> {0}" has length 3, with the blank.
        if (Array.Find(Lengths, length => length.Keys.IsMatch(row.Key)) is { Keys: not null } limit && Mark().Replace(text, "").Length is var length && length > limit.Most)
            Report($"{limit.What} has room for {limit.Most} letters, not for {length}.");
        if (language > 0)
        {
            foreach ((string word, string translated) in glossary.Missing(row.English, text, language))
                mistakes.Note(row.File, row.Line, row.ColumnOf(language), $"\"{word}\" is \"{translated}\" in {TextTable.Languages[language]}, and this text does not have it.");
        }

        void Report(string mistake) => mistakes.Add(row.File, row.Line, row.ColumnOf(language), $"{row.Key}, {TextTable.Languages[language]}: {mistake}");
    }

    /// <summary>One line for each file and language, and not one for each text.</summary>
    private void NoteMissing(IReadOnlyList<TextRow> rows)
    {
        foreach (IGrouping<string, TextRow> file in rows.GroupBy(row => row.File))
        {
            // Starts after English, whose absence Check has already added as a mistake. Each row
            // needs an entry for every language here, even if it is empty.
            for (int language = 1; language < TextTable.Languages.Count; language++)
            {
                TextRow[] missing = [.. file.Where(row => row.Texts[language].Length == 0)];
                // The note stands at the first row without a translation, in the order of the
                // rows.
                if (missing is [var first, ..])
                    mistakes.Note(file.Key, first.Line, first.ColumnOf(language), $"{missing.Length} texts are missing in {TextTable.Languages[language]}, from \"{first.Key}\" on. Players read them in English.");
            }
        }
    }

    /// <summary>Places that the game fills in, and tags.</summary>
    private static IEnumerable<string> Marks(string text) => Mark().Matches(text).Select(mark => mark.Value).Order(StringComparer.Ordinal);

    /// <summary>
    /// Takes one digit between braces, so "{0}" is a mark and "{10}" is not.
    /// </summary>
    [GeneratedRegex(@"\{\d\}|<[^<>]+>")]
    private static partial Regex Mark();

    [GeneratedRegex(@"^(piece|order)\.name\.")]
    private static partial Regex Names();

    /// <summary>
    /// Either the beginning or the end of the key is enough: "common.button.ok" matches, and so
    /// does "shop.btn".
    /// </summary>
    [GeneratedRegex(@"^common\.button\.|\.btn$")]
    private static partial Regex Buttons();

    [GeneratedRegex(@"^tips\.\d+$")]
    private static partial Regex Tips();

    [GeneratedRegex(@"^quest\..+\.text$")]
    private static partial Regex Quests();

    [GeneratedRegex(@"^story\.")]
    private static partial Regex Lines();
}
