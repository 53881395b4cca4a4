/*
 * Gathers the lines of a folder's .tsv files in one table, found by the key in their first cell.
 * Read fills it file by file and hands what is wrong to the caller's Mistakes instead of stopping,
 * so one run can report several.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Texts;

/// <summary>All texts that players read, from all files.</summary>
internal sealed class TextTable
{
    /// <summary>The columns of every file, after the key.</summary>
    public static IReadOnlyList<string> Languages => Engine.Assets.Texts.Languages;

    private readonly OrderedDictionary<string, TextRow> _rows = new(StringComparer.Ordinal);

    /// <summary>
    /// Builds a new set at each call; keep the result when asking repeatedly.
    /// </summary>
    public IReadOnlySet<string> Keys => _rows.Keys.ToHashSet(StringComparer.Ordinal);

    public IReadOnlyList<TextRow> Rows => _rows.Values;

    /// <param name="shownAs">The folder as messages name it.</param>
    public static TextTable Read(string folder, string shownAs, Mistakes mistakes)
    {
        TextTable table = new();
        // The fixed order decides which of two equal keys in different files counts as the first.
        foreach (string path in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
        {
            string file = $"{shownAs}/{Path.GetFileName(path)}";
            foreach ((int i, string line) in File.ReadLines(path).Index().Skip(1))
            {
                string[] cells = line.Split('\t');
                if (cells.Length > Languages.Count + 1)
                    mistakes.Add(file, i + 1, 1, $"This line has {cells.Length} columns. They are key {string.Join(' ', Languages)}, with a tab between two.");
                // Short lines are filled up with "" and surplus cells dropped, so there is one
                // text per language, as English and ColumnOf expect.
                TextRow row = new(file, i + 1, cells[0], [.. Languages.Select((_, language) => cells.ElementAtOrDefault(language + 1) ?? "")]);
                if (!table._rows.TryAdd(row.Key, row))
                    mistakes.Add(file, i + 1, 1, $"There is a text \"{row.Key}\" already, in {table._rows[row.Key].File}({table._rows[row.Key].Line}).");
            }
        }
        return table;
    }
}
