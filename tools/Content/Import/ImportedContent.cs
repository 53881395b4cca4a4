using Quillmere.Content.Texts;
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Takes what the imports make, and writes it once all of them have run without a mistake.</summary>
internal sealed class ImportedContent
{
    private readonly SortedDictionary<string, string> _tables = new(StringComparer.Ordinal);
    private readonly SortedDictionary<string, OrderedDictionary<string, string>> _texts = new(StringComparer.Ordinal);

    public void Add<T>(Table<T> table, IEnumerable<T> rows) => Add(table, rows.Select(row => ("", row)));

    /// <param name="rows">For tables that are maps: each row with its key.</param>
    public void Add<T>(Table<T> table, IEnumerable<(string Key, T Row)> rows) => _tables.Add(table.Name, TableText.Write(table, rows));

    /// <summary>Adds an English text. The first one stays if a key comes again.</summary>
    /// <param name="subject">The file that it belongs to, such as "pieces".</param>
    /// <returns>The key, for the row that shows the text; empty if there is nothing to say.</returns>
    public string AddText(string subject, string key, string english)
    {
        if (english.Length == 0)
            return "";
        if (!_texts.TryGetValue(subject, out OrderedDictionary<string, string>? texts))
            _texts.Add(subject, texts = []);
        texts.TryAdd(key, english);
        return key;
    }

    /// <summary>Writes the files that changed and returns their names.</summary>
    public IReadOnlyList<string> Save(Checkout checkout)
    {
        List<string> changed = [];
        foreach ((string name, string text) in _tables)
            Write(Path.Combine(checkout.Tables, name + ".json"), text);
        foreach ((string subject, OrderedDictionary<string, string> english) in _texts)
        {
            string path = Path.Combine(checkout.Texts, subject + ".tsv");
            TextFile file = TextFile.Read(path);
            file.TakeOver(english);
            Write(path, file.ToString());
        }
        return changed;

        void Write(string path, string text)
        {
            if (File.Exists(path) && File.ReadAllText(path) == text)
                return;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
            changed.Add(Path.GetRelativePath(checkout.Root, path));
        }
    }
}
