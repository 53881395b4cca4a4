using System.Globalization;
using System.Text;

namespace Engine.Assets;

/// <summary>The texts that a player reads, in the chosen language.</summary>
public static class Texts
{
    /// <summary>Among the preferences, what the player chose.</summary>
    public const string LanguagePreference = "language";

    /// <summary>All that one can choose.</summary>
    public static IReadOnlyList<string> Languages => TextTables.Languages;

    /// <summary>One of <see cref="Languages"/>; remembered. Labels with a key follow.</summary>
    public static string Language
    {
        get => Tables.Language;
        set => Tables.Language = value;
    }

    /// <summary>Told when another language was chosen.</summary>
    public static Signal LanguageChanged => Tables.LanguageChanged;

    /// <inheritdoc cref="TextTables.Letters"/>
    internal static IEnumerable<int> Letters => Tables.Letters;

    private static TextTables Tables => World.Current.Service<TextTables>();

    /// <summary>Fills {0}; without a text the key itself, logged once.</summary>
    public static string Get([ContentName(ContentKind.Text)] string key, params object[] values)
    {
        string text = Find(key) ?? Tables.Missing(key);
        return values.Length == 0 ? text : Fill(text, values);
    }

    /// <summary>What is not translated yet is English.</summary>
    public static string? Find([ContentName(ContentKind.Text)] string key) => Tables.Find(key);

    /// <summary>A number as the chosen language writes it: "5,000", or "5.000" in German. Whoever still shows it when the language changes writes it again.</summary>
    /// <param name="value">Of any type of number.</param>
    /// <param name="format">One of .NET; without it there are no decimals.</param>
    public static string Number<T>(T value, string format = "N0")
        where T : IFormattable => value.ToString(format, Tables.Numbers);

    /// <summary>Leaves a placeholder without a value as it is, because a wrong text must not stop the game.</summary>
    private static string Fill(string text, object[] values)
    {
        var filled = new StringBuilder(text.Length + 16);
        for (int at = 0; at < text.Length; at++)
        {
            if (text[at] == '{' && at + 2 < text.Length && text[at + 2] == '}' && text[at + 1] - '0' is >= 0 and var index && index < values.Length)
            {
                filled.Append(CultureInfo.InvariantCulture, $"{values[index]}");
                at += 2;
            }
            else
            {
                filled.Append(text[at]);
            }
        }
        return filled.ToString();
    }
}
