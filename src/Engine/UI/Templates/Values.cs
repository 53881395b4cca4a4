/*
 * Converts attribute text into values of a wanted type. Read tries three ways in turn: the Readers
 * table, the names of an enum, and a public static Parse(string) of the type itself. CanRead looks
 * for the same three ways without reading anything, and Read needs a type for which it is true.
 * Text that does not suit ends in an exception, which ValueReader catches and reports at the place
 * of the word.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Engine.UI;

/// <summary>Turns the words of an attribute into the value that its property wants.</summary>
internal static class Values
{
    /// <summary>
    /// Looked up by the exact type and before the other ways, so an entry here wins over a Parse
    /// method of that type.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, object>> Readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => text switch
        {
            "true" => true,
            "false" => false,
            _ => throw new FormatException($"\"{text}\" is neither true nor false"),
        },
        [typeof(int)] = text => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new FormatException($"\"{text}\" is no whole number"),
        [typeof(float)] = text => Curve.Number(text),
        [typeof(double)] = text => (double)Curve.Number(text),
        [typeof(Vector2)] = text => Vector(text),
        [typeof(Anchor)] = text => Anchor.Read(text),
        [typeof(Sides)] = text => Sides(text),
        [typeof(Sprite)] = Sprites.Get,
        [typeof(Mesh)] = Mesh.Load,
        [typeof(Look)] = text => Look.Named(text),
    };

    public static bool CanRead(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsEnum || Readers.ContainsKey(type) || ParseOf(type) is not null;
    }

    /// <exception cref="FormatException">The text does not suit; the message says why.</exception>
    public static object Read(Type type, string text)
    {
        // An int? is read as an int, because a boxed value fits both.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (Readers.TryGetValue(type, out Func<string, object>? reader))
            return reader(text);
        if (type.IsEnum)
        {
            // TryParse also accepts numbers, so IsDefined turns away those that no member has.
            return Enum.TryParse(type, text, ignoreCase: true, out object? value) && Enum.IsDefined(type, value)
                ? value
                : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Words(type))}");
        }
        // The invoker does not wrap what Parse throws, so ValueReader meets a FormatException
        // itself and not a TargetInvocationException.
        return MethodInvoker.Create(ParseOf(type)!).Invoke(null, text)!;
    }

    /// <summary>The words for an enum in templates.</summary>
    public static IEnumerable<string> Words(Type enumeration) =>
        Enum.GetNames(enumeration).Select(name => name.Any(char.IsLower) ? char.ToLowerInvariant(name[0]) + name[1..] : name);

    /// <summary>Two numbers, one for both, or words such as "left top".</summary>
    public static Vector2 Vector(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // TrueForAll is true for an empty array, so the length check sends blank text on to the
        // error below. A single word that is no anchor part makes all of them count as numbers.
        if (words.Length > 0 && Array.TrueForAll(words, word => Anchor.Part(word) is not null))
            return Anchor.Read(text).Pivot;
        return words.Length switch
        {
            1 => new Vector2(Curve.Number(words[0])),
            2 => new Vector2(Curve.Number(words[0]), Curve.Number(words[1])),
            _ => throw new FormatException($"\"{text}\" has {words.Length} numbers in place of two"),
        };
    }

    /// <summary>Left, top, right, bottom; two numbers are for the sides and for top and bottom, one is for all.</summary>
    public static Sides Sides(string text)
    {
        float[] numbers = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Curve.Number)];
        // "4 8" gives left 4, top 8, right 4 and bottom 8; none or three are refused.
        return numbers.Length switch
        {
            1 => new Sides(numbers[0], numbers[0], numbers[0], numbers[0]),
            2 => new Sides(numbers[0], numbers[1], numbers[0], numbers[1]),
            4 => new Sides(numbers[0], numbers[1], numbers[2], numbers[3]),
            _ => throw new FormatException($"\"{text}\" has {numbers.Length} numbers; write left, top, right and bottom"),
        };
    }

    /// <summary>
    /// A Parse that returns another type, even a base type, counts as none.
    /// </summary>
    private static MethodInfo? ParseOf(Type type) =>
        type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]) is { } parse && parse.ReturnType == type ? parse : null;
}
