/*
 * Goes through the texts of all rows and languages and tests each different letter once against
 * the fonts of the opened game. A letter that a font lacks is reported where it first occurs.
 */
using System.Text;
using Engine;
using Engine.Assets;
using Engine.Backends;
using Engine.Drawing.Text;
using Quillmere.Content.Check;
using Quillmere.Tables;

namespace Quillmere.Content.Texts;

/// <summary>Every letter of every text can be shown in every font.</summary>
internal static class Letters
{
    public static void Check(Checkout checkout, IReadOnlyList<TextRow> rows, Mistakes mistakes)
    {
        using GameHost game = TemplateCheck.Open(checkout);
        if (!ContentFiles.Has(FontList.File))
            return;
        // Fonts with the same faces in the same order would give the same answers, so one of them
        // is enough.
        Font[] fonts = [.. World.Current.Service<FontList>().All.DistinctBy(font => string.Join(' ', font.Faces.Select(face => face.GetHashCode())))];
        HashSet<Rune> seen = [];
        foreach (TextRow row in rows)
        {
            for (int language = 0; language < row.Texts.Count; language++)
            {
                // Add is true only the first time, which filters out known letters. Runes keep a
                // surrogate pair together as one letter.
                foreach (Rune letter in row.Texts[language].EnumerateRunes().Where(seen.Add))
                {
                    // One face that has the letter is enough for a font. Only the first font
                    // without it is named.
                    if (Array.Find(fonts, font => !font.Faces.Any(face => face.File.Has(letter.Value))) is { } font)
                        mistakes.Add(row.File, row.Line, row.ColumnOf(language), $"The font \"{font.Name}\" has no \"{letter}\" (U+{letter.Value:X4}).");
                }
            }
        }
    }
}
