using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmere.Art;

/// <summary>Where a layer goes: offsets in hundredths of the picture's side, y upwards, and its size as a part of that side.</summary>
readonly record struct Place(float X, float Y, float Size);

/// <summary>One layer of a picture: "kind:what", then perhaps "!tint:colour" and "@x,y,size;x,y,size".</summary>
sealed partial record Layer(string Kind, string What, uint? Tint, IReadOnlyList<Place> Places)
{
    static readonly string[] Kinds = ["clay", "emoji", "bust", "emblem", "same", "ui", "size"];

    /// <summary>What a recipe names, the lowest layer first. "size:96" is among them, though it paints nothing.</summary>
    public static IEnumerable<Layer> AllOf(string source) => source.Split('+').Select(text => Parse(text.Trim()));

    static Layer Parse(string text)
    {
        if (Form().Match(text) is not { Success: true } match)
            throw new RecipeException($"'{text}' is no layer. One looks like 'clay:house:3', 'emoji:26a1!tint:35d0ff' or 'emblem:anchor@-2,10,.3'.");
        string kind = match.Groups["kind"].Value;
        if (!Kinds.Contains(kind))
            throw new RecipeException($"There is no kind of layer '{kind}'", kind, Kinds);
        return new(
            kind,
            match.Groups["what"].Value,
            match.Groups["tint"] is { Success: true } tint ? Convert.ToUInt32(tint.Value, 16) : null,
            match.Groups["places"] is { Success: true } places ? [.. places.Value.Split(';').Select(PlaceOf)] : []
        );
    }

    static Place PlaceOf(string text) =>
        text.Split(',').Select(NumberOf).ToArray() switch
        {
            [var x, var y] => new(x, y, 1),
            [var x, var y, var size] => new(x, y, size),
            _ => throw new RecipeException($"The place '{text}' must be two numbers or three."),
        };

    static float NumberOf(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw new RecipeException($"'{word}' is no number.");

    [GeneratedRegex(@"^(?<kind>\w+):(?<what>[^\s!@]+)(!tint:(?<tint>[0-9a-f]{6}))?(@(?<places>\S+))?$")]
    private static partial Regex Form();
}
