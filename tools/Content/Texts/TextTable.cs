using Quillmere.Tables;

namespace Quillmere.Content.Texts;

/// <summary>All texts that players read, from all files.</summary>
internal sealed class TextTable
{
    private readonly HashSet<string> _keys = new(StringComparer.Ordinal);

    public IReadOnlySet<string> Keys => _keys;

    /// <param name="shownAs">What stands in front of a file's name where a mistake is told.</param>
    public static TextTable Read(string folder, string shownAs, Mistakes mistakes)
    {
        TextTable table = new();
        foreach (string path in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
        {
            string file = $"{shownAs}/{Path.GetFileName(path)}";
            foreach ((int i, string line) in File.ReadLines(path).Index().Skip(1))
            {
                string key = line.Split('\t')[0];
                if (!table._keys.Add(key))
                    mistakes.Add(file, i + 1, 1, $"There is a text \"{key}\" already.");
            }
        }
        return table;
    }
}
