/*
 * Turns the command line into properties, where null means that the player said nothing about it.
 * All lists the options, each with the action that checks and stores its value; a derived class
 * adds its own there, and WithHelp puts --help at the end. Read goes through the arguments from
 * left to right and runs the matching action, and Help prints the same list. A wrong argument ends
 * the reading with a FormatException, which Program.Run turns into a message and an exit code.
 */
using System.Globalization;
using Engine.Assets;

namespace Quillmere;

/// <summary>The options of the command line.</summary>
internal class Options
{
    /// <summary>Null: where the system expects saved games.</summary>
    public string? Data { get; private set; }

    /// <summary>Null: what came with the program.</summary>
    public string? Content { get; private set; }

    /// <summary>Null: as the screen has room.</summary>
    public (int Width, int Height)? Window { get; private set; }

    /// <summary>Null: as before.</summary>
    public string? Language { get; private set; }

    public DateTime? Now { get; private set; }

    /// <summary>
    /// Read goes on after --help, so a wrong argument behind it is still refused before the list
    /// would be printed.
    /// </summary>
    public bool WantsHelp { get; private set; }

    public string Help => string.Join(Environment.NewLine, WithHelp.Select(static option => $"  {option.Name + " " + option.Value,-20} {option.Meaning}"));

    protected virtual IReadOnlyList<Option> All =>
    [
        new("--data", "FOLDER", "keeps saved games in this folder", value => Data = Path.GetFullPath(value)),
        new("--content", "FOLDER", "takes tables, pictures and sounds from this folder", value => Content = ReadFolder(value)),
        new("--window", "WxH", "the size of the window in pixels, such as 1600x900", value => Window = ReadSize(value)),
        new("--language", "NAME", string.Join(", ", Texts.Languages), value => Language = ReadLanguage(value)),
        new("--now", "TIME", "begins at this local time, such as \"2026-03-29 23:59:30\"", value => Now = ReadTime(value)),
    ];

    private IReadOnlyList<Option> WithHelp => [.. All, new("--help", "", "this list", _ => WantsHelp = true)];

    /// <exception cref="FormatException">The message says which argument is wrong.</exception>
    public void Read(ReadOnlySpan<string> arguments)
    {
        IReadOnlyList<Option> all = WithHelp;
        while (arguments is [string name, .. ReadOnlySpan<string> rest])
        {
            Option option = all.FirstOrDefault(option => option.Name == name)
                ?? throw new FormatException($"There is no option \"{name}\"; near it: {NearNames.To(name, all.Select(static option => option.Name))}.");
            string value = "";
            if (option.Value.Length > 0)
            {
                // The next option is no value: "--data --help" is refused instead of naming a
                // folder "--help". An empty value stops here too, because Path.GetFullPath would
                // answer it with an ArgumentException, which Program.Run does not catch around
                // Read.
                if (rest is not [string given, .. ReadOnlySpan<string> others] || given is "" || given.StartsWith("--", StringComparison.Ordinal))
                    throw new FormatException($"After {name} comes {option.Value}: {option.Meaning}.");
                value = given;
                rest = others;
            }
            // The action checks the value before it stores it, so a bad one leaves Read from here,
            // while earlier arguments stay stored. An option that is given twice keeps its last
            // value.
            option.Take(value);
            arguments = rest;
        }
    }

    private static string ReadFolder(string folder) =>
        Directory.Exists(folder) ? Path.GetFullPath(folder) : throw new FormatException($"There is no folder \"{folder}\".");

    private static (int Width, int Height) ReadSize(string text)
    {
        const int Smallest = 100;
        const int Largest = 16384;
        // "1600x900" splits into two parts; "1600", "1600X900" and "1x2x3" do not. TryParse
        // returns false for a number too large for an int, so that ends in the same message as
        // 99x900, whose width is below Smallest.
        return text.Split('x') is [string width, string height]
            && int.TryParse(width, CultureInfo.InvariantCulture, out int x) && int.TryParse(height, CultureInfo.InvariantCulture, out int y)
            && x is >= Smallest and <= Largest && y is >= Smallest and <= Largest
            ? (x, y)
            : throw new FormatException($"\"{text}\" is no size for a window; 1600x900 would be one.");
    }

    private static string ReadLanguage(string name) => Texts.Languages.Contains(name)
        ? name
        : throw new FormatException($"There is no language \"{name}\", only {string.Join(", ", Texts.Languages)}.");

    private static DateTime ReadTime(string text)
    {
        // Near the ends of what the system can count, the game's own sums would fail.
        const int FirstYear = 2000;
        const int LastYear = 2999;
        // The time of day may be left out: "2026-03-29" means midnight at the start of that day.
        return DateTime.TryParseExact(text, ["yyyy-MM-dd HH:mm:ss", "yyyy-MM-dd HH:mm", "yyyy-MM-dd"], CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime time)
            && time.Year is >= FirstYear and <= LastYear
            ? time
            : throw new FormatException($"\"{text}\" is no time between {FirstYear} and {LastYear}; \"2026-03-29 23:59:30\" would be one.");
    }

    /// <param name="Name">With its dashes.</param>
    /// <param name="Value">The placeholder of its value; empty: it takes none.</param>
    /// <param name="Meaning">Its line in the help.</param>
    /// <param name="Take">Stores the value.</param>
    protected sealed record Option(string Name, string Value, string Meaning, Action<string> Take);
}
