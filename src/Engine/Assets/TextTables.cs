using System.Globalization;
using System.Text;

namespace Engine.Assets;

/// <summary>Reads the files of texts: a row for each key, a column for each language.</summary>
internal sealed class TextTables
{
    private const string Folder = "texts";

    private static readonly string[] Header = ["key", "English", "French", "German", "Portuguese", "Simplified", "Taiwan"];

    public static readonly IReadOnlyList<string> Languages = Header[1..];

    // The fonts lack the narrow space that French asks for, but their usual one is narrow enough. This kind of it keeps a number in one line.
    private static readonly NumberFormatInfo WithSpaces = new() { NumberGroupSeparator = "\u00A0", NumberDecimalSeparator = "," };
    private static readonly NumberFormatInfo WithPoints = new() { NumberGroupSeparator = ".", NumberDecimalSeparator = "," };

    private static readonly string[] TraditionalChinese = ["TW", "HK", "MO", "Hant"];

    private readonly HashSet<string> _missing = [];
    private Dictionary<string, string[]>? _rows;
    private int _column;

    public TextTables()
    {
        _column = Array.IndexOf(Header, Preferences.Get(Texts.LanguagePreference));
        if (_column < 1)
            _column = Array.IndexOf(Header, LanguageFor(World.Current.Backend.Locales));
    }

    public Signal LanguageChanged { get; } = new();

    public IEnumerable<string> Keys => (_rows ??= ReadAll()).Keys;

    public string Language
    {
        get => Header[_column];
        set
        {
            int column = Array.IndexOf(Header, value);
            if (column < 1)
                throw new ArgumentException($"There is no language \"{value}\", only {string.Join(", ", Languages)}.", nameof(value));
            if (column == _column)
                return;
            _column = column;
            Preferences.Set(Texts.LanguagePreference, value);
            LanguageChanged.Send();
        }
    }

    /// <summary>How the chosen language writes numbers. The program runs without .NET's data about that.</summary>
    public NumberFormatInfo Numbers => Language switch
    {
        "French" => WithSpaces,
        "German" or "Portuguese" => WithPoints,
        _ => NumberFormatInfo.InvariantInfo,
    };

    /// <summary>
    /// The letters of all texts in the chosen language, the most frequent first. Those that stand there only once or twice are
    /// left out: the name of another language would need its whole font.
    /// </summary>
    public IEnumerable<int> Letters => (_rows ??= ReadAll()).Values
        .SelectMany(row => (TextOf(row) ?? "").EnumerateRunes())
        .Where(letter => !Rune.IsControl(letter))
        .CountBy(letter => letter.Value)
        .Where(letter => letter.Value > 2)
        .OrderByDescending(letter => letter.Value)
        .Select(letter => letter.Key);

    /// <summary>The first one that there is; else English.</summary>
    public static string LanguageFor(IEnumerable<string> locales) => locales.Select(LanguageFor).FirstOrDefault(static language => language is not null) ?? Languages[0];

    public string? Find(string key) => (_rows ??= ReadAll()).TryGetValue(key, out string[]? row) ? TextOf(row) : null;

    /// <summary>Stands in for a text that does not exist.</summary>
    public string Missing(string key)
    {
        if (_missing.Add(key))
            Log.Warn($"There is no text \"{key}\".");
        return key;
    }

    private string? TextOf(string[] row)
    {
        if (_column < row.Length && row[_column].Length > 0)
            return row[_column];
        return row.Length > 1 ? row[1] : null;
    }

    private static string? LanguageFor(string locale)
    {
        bool isTraditional = TraditionalChinese.Any(place => locale.Contains(place, StringComparison.Ordinal));
        return locale[..Math.Min(2, locale.Length)] switch
        {
            // "C" stands for texts as they were written.
            "en" or "C" or "C." => "English",
            "fr" => "French",
            "de" => "German",
            "pt" => "Portuguese",
            "zh" => isTraditional ? "Taiwan" : "Simplified",
            _ => null,
        };
    }

    private static Dictionary<string, string[]> ReadAll()
    {
        var rows = new Dictionary<string, string[]>();
        foreach (string path in ContentFiles.List(Folder, ".tsv"))
        {
            using var reader = new StreamReader(ContentFiles.Open(path));
            if (reader.ReadLine() is not { } header || !header.Split('\t').SequenceEqual(Header))
                throw new ContentException($"{path}(1,1): error: A file of texts begins with the line \"{string.Join(' ', Header)}\", with tabs between the words.");
            while (reader.ReadLine() is { } line)
            {
                string[] row = line.Replace("\\n", "\n", StringComparison.Ordinal).Split('\t');
                rows[row[0]] = row;
            }
        }
        return rows;
    }
}
