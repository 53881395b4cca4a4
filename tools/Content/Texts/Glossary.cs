using System.Text.RegularExpressions;

namespace Quillmere.Content.Texts;

/// <summary>How people and things are called in each language, so that a player meets one name for each.</summary>
internal sealed class Glossary
{
    private readonly (Regex Word, string[] Names)[] _names;

    private Glossary(IEnumerable<string[]> rows) =>
        _names =
        [
            // Longer ones first, or the "Nib" in "Red Nib" would count.
            .. rows.OrderByDescending(names => names[0].Length)
                // "Coral Pink" is a colour and not Coral.
                .Select(names => (new Regex($@"\b{Regex.Escape(names[0])}\b(?! [A-Z])"), names)),
        ];

    /// <param name="path">A table with a column for each language. Words without a capital letter are advice for translators only.</param>
    public static Glossary Read(string path) =>
        new(File.Exists(path) ? File.ReadLines(path).Skip(1).Select(line => line.Split('\t')).Where(names => char.IsUpper(names[0][0])) : []);

    /// <summary>Names in an English text whose translation does not have them, each with what it should say.</summary>
    public IEnumerable<(string Word, string Translated)> Missing(string english, string text, int language)
    {
        foreach ((Regex word, string[] names) in _names)
        {
            if (!word.IsMatch(english))
                continue;
            english = word.Replace(english, "");
            // A new language has its names later.
            if (names.ElementAtOrDefault(language) is { } name && !text.Contains(name, StringComparison.OrdinalIgnoreCase))
                yield return (names[0], name);
        }
    }
}
