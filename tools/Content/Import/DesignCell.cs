using System.Globalization;

namespace Quillmere.Content.Import;

/// <summary>
/// A cell of a designer's table and the ways to read it. What cannot be read is reported and comes back empty, so that
/// one import tells all mistakes.
/// </summary>
internal sealed class DesignCell(string text, Action<string> report)
{
    public string Text { get; } = text;

    public bool IsEmpty => Text.Length == 0;

    /// <summary>"yes" or "no"; an empty cell is a no.</summary>
    public bool Flag
    {
        get
        {
            if (Text is not ("yes" or "no" or ""))
                Report($"Here yes or no is expected, not \"{Text}\".");
            return Text is "yes";
        }
    }

    /// <summary>A whole number; an empty cell is 0.</summary>
    public int Number => IsEmpty ? 0 : NumberIn(Text);

    /// <summary>"28800 43200".</summary>
    public IReadOnlyList<int> Numbers => [.. Words.Select(NumberIn)];

    /// <summary>A number such as 0.12; an empty cell is 0.</summary>
    public float Fraction
    {
        get
        {
            if (IsEmpty)
                return 0;
            if (!float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
                Report($"Here a number such as 0.12 is expected, not \"{Text}\".");
            return number;
        }
    }

    /// <summary>"1-2".</summary>
    public MinMaxObject Range
    {
        get
        {
            if (IsEmpty)
                return default;
            if (Text.Split('-') is [string min, string max])
                return new MinMaxObject(NumberIn(min), NumberIn(max));
            Report($"Here a range such as 1-2 is expected, not \"{Text}\".");
            return default;
        }
    }

    /// <summary>"7-11:5 12-17:5": hours of the day, and how often something may happen within them.</summary>
    public IReadOnlyList<LifeTimeObject> Hours =>
    [
        .. Pairs().Select(pair => (Range: new DesignCell(pair.Name, report).Range, Limit: pair.Number))
            .Select(hours => new LifeTimeObject(hours.Range.Min, hours.Range.Max, hours.Limit)),
    ];

    /// <summary>"24,9".</summary>
    public PositionObject Cell => IsEmpty ? default : CellIn(Text);

    /// <summary>"24,9 25,9".</summary>
    public IReadOnlyList<PositionObject> Cells => [.. Words.Select(CellIn)];

    /// <summary>"A1 A2".</summary>
    public IReadOnlyList<string> Words => WordsIn(Text);

    /// <summary>"Coins 20"; null for an empty cell.</summary>
    public CurrencyObject? Amount => Amounts is [CurrencyObject first, ..] ? first : null;

    /// <summary>"Coins 20 Energy 5" or "CH1_TR 1 ; Soft2 3".</summary>
    public IReadOnlyList<CurrencyObject> Amounts
    {
        get
        {
            string[] words = WordsIn(Text.Replace(';', ' '));
            if (words.Length % 2 != 0)
            {
                Report($"Here names and amounts such as Coins 20 are expected, not \"{Text}\".");
                return [];
            }
            return [.. words.Chunk(2).Select(pair => new CurrencyObject { Currency = pair[0], Amount = NumberIn(pair[1]) })];
        }
    }

    /// <summary>"PlayerLevel 7 + FogCleared Fog 6_1".</summary>
    public IReadOnlyList<(string Name, string Value)> Conditions =>
    [
        .. Text.Split('+', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(condition => condition.Split(' ', 2))
            .Select(words => (words[0], words.Length > 1 ? words[1] : "")),
    ];

    /// <summary>"A1:60 A2:25" as pieces and how many there are of each.</summary>
    public IReadOnlyList<CurrencyObject> Counts => [.. Pairs().Select(pair => new CurrencyObject { Currency = pair.Name, Amount = pair.Number })];

    /// <summary>"A1:60 A2:25" as pieces and how likely each is.</summary>
    public IReadOnlyList<WeightObject> Weights => [.. Pairs().Select(pair => new WeightObject { Uid = pair.Name, Weight = pair.Number })];

    /// <summary>"A1 @ 24,9 25,9 ; B1 @ 3,4".</summary>
    public OrderedDictionary<string, IReadOnlyList<PositionObject>> Places
    {
        get
        {
            OrderedDictionary<string, IReadOnlyList<PositionObject>> places = [];
            foreach (string entry in Text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                if (entry.Split('@', StringSplitOptions.TrimEntries) is not [string piece, string cells])
                    Report($"Here a piece and its cells such as A1 @ 24,9 are expected, not \"{entry}\".");
                else if (!places.TryAdd(piece, [.. WordsIn(cells).Select(CellIn)]))
                    Report($"\"{piece}\" stands here twice. Put its cells together.");
            }
            return places;
        }
    }

    public void Report(string mistake) => report(mistake);

    private static string[] WordsIn(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private IEnumerable<(string Name, int Number)> Pairs()
    {
        foreach (string word in Words)
        {
            int colon = word.LastIndexOf(':');
            if (colon > 0)
                yield return (word[..colon], NumberIn(word[(colon + 1)..]));
            else
                Report($"Here a name and a number such as A1:60 are expected, not \"{word}\".");
        }
    }

    private PositionObject CellIn(string word)
    {
        if (word.Split(',') is [string x, string y])
            return new PositionObject(NumberIn(x), NumberIn(y));
        Report($"Here a cell such as 24,9 is expected, not \"{word}\".");
        return default;
    }

    private int NumberIn(string word)
    {
        if (int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
            return number;
        Report($"Here a whole number is expected, not \"{word}\".");
        return 0;
    }
}
