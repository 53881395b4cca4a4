using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;
using Engine.Assets;

namespace Quillmere;

/// <summary>
/// The one rule for damage in saved records. A value is damaged if its class cannot hold it (a wrong type, a null where none
/// may be, a number or a letter that is none, what <see cref="OwnedAttribute"/> forbids), or if only the good copy has it.
/// What the good copy has in the same place takes over; failing that, a member keeps its default and an item is dropped.
/// So is an item that is left without its name. All else in the record stays as new as it is.
/// </summary>
internal sealed partial class RecordMender
{
    /// <summary>Takes the place of half a letter. The game's own texts never hold it.</summary>
    private const char NoLetter = '\0';

    private static readonly ConcurrentDictionary<JsonPropertyInfo, OwnedAttribute?> Marks = new();
    private static readonly ConcurrentDictionary<JsonTypeInfo, JsonPropertyInfo[]> NamingMembers = new();

    private readonly List<string> _damage = [];
    private bool _hasLost;

    /// <param name="type">The class of the record.</param>
    /// <param name="text">As it was saved; empty if there is none.</param>
    /// <param name="good">The same record in the good copy; empty if there is none.</param>
    public static MendedRecord Mend(Type type, string text, string good)
    {
        if (text.Length == 0 && good.Length == 0)
            return new MendedRecord("", [], HasLost: false);
        var mender = new RecordMender();
        JsonNode? record = mender.Mended(Parse(text), Parse(good), Json.ShapeOf(type), owned: null, "the whole text");
        return new MendedRecord(record?.ToJsonString() ?? "", mender._damage, mender._hasLost);
    }

    /// <summary>An escaped letter: a whole pair, a half without its other half, or any other.</summary>
    [GeneratedRegex(@"\\(?:u[dD][89abAB]..\\u[dD][c-fC-F]..|(?<half>u[dD][89a-fA-F]..)|.)")]
    private static partial Regex Escaped();

    private static JsonNode? Parse(string text)
    {
        // With half a letter in it the text could be parsed, but its values could not be read.
        string readable = Escaped().Replace(text, static escaped => escaped.Groups["half"].Success ? @"\u0000" : escaped.Value);
        try
        {
            JsonNode? record = text.Length == 0 ? null : JsonNode.Parse(readable);
            CheckNames(record);
            return record;
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Throws for an object that holds a name twice, which parsing leaves to the first look into that object.</summary>
    private static void CheckNames(JsonNode? node)
    {
        if (node is JsonObject members)
        {
            foreach ((_, JsonNode? value) in members)
                CheckNames(value);
        }
        else if (node is JsonArray items)
        {
            foreach (JsonNode? item in items)
                CheckNames(item);
        }
    }

    private static bool Fits(JsonNode value, JsonTypeInfo shape, OwnedAttribute? owned)
    {
        if (shape.Kind != JsonTypeInfoKind.None)
            return shape.Kind == JsonTypeInfoKind.Enumerable ? value is JsonArray : value is JsonObject;
        try
        {
            // Most values of an island are whole numbers, and the serializer takes far longer to say so.
            object? read = shape.Type == typeof(int) && value is JsonValue plain && plain.TryGetValue(out int whole) ? whole : value.Deserialize(shape);
            return read switch
            {
                float number => float.IsFinite(number),
                double number => double.IsFinite(number),
                int number when owned is not null => number >= 0 && number <= owned.Most,
                long time when owned is not null => time >= 0,
                string name => IsReadable(name) && (owned is null || name.Length > 0),
                _ => true,
            };
        }
        catch (JsonException)
        {
            return false;
        }
    }

    private static bool IsReadable(string text) => !text.Contains(NoLetter, StringComparison.Ordinal);

    /// <summary>Names are read without regard to case.</summary>
    private static string? KeyOf(JsonObject? record, string member) =>
        record?.ContainsKey(member) == true ? member : record?.Select(entry => entry.Key).FirstOrDefault(key => key.Equals(member, StringComparison.OrdinalIgnoreCase));

    /// <returns>The value itself, mended within; or what takes its place; or null if nothing does.</returns>
    private JsonNode? Mended(JsonNode? value, JsonNode? good, JsonTypeInfo shape, OwnedAttribute? owned, string place)
    {
        if (value is null || !Fits(value, shape, owned))
        {
            _damage.Add(place);
            _hasLost |= good is null;
            return good is null ? null : Mended(good.DeepClone(), null, shape, owned, place);
        }
        if (shape.Kind == JsonTypeInfoKind.Object)
            MendMembers(value.AsObject(), good as JsonObject, shape);
        else if (shape is { Kind: JsonTypeInfoKind.Dictionary, ElementType: { } entry })
            MendMap(value.AsObject(), good as JsonObject, shape.KeyType, Json.ShapeOf(entry), owned);
        else if (shape is { Kind: JsonTypeInfoKind.Enumerable, ElementType: { } item })
            MendList(value.AsArray(), good as JsonArray, Json.ShapeOf(item), owned);
        return value;
    }

    private void MendMembers(JsonObject record, JsonObject? good, JsonTypeInfo shape)
    {
        // What is only computed is written, but never read.
        foreach (JsonPropertyInfo member in shape.Properties.Where(member => member.Set is not null || member.AssociatedParameter is not null))
        {
            string? key = KeyOf(record, member.Name);
            JsonNode? value = key is null ? null : record[key];
            JsonNode? kept = KeyOf(good, member.Name) is { } goodKey ? good?[goodKey] : null;
            JsonTypeInfo inner = Json.ShapeOf(member.PropertyType);
            OwnedAttribute? owned = OwnedOf(member);
            key ??= member.Name;
            if (value is null && IsHarmlessGap(record.ContainsKey(key), kept, member, inner))
            {
                if (!member.IsGetNullable)
                    record.Remove(key);
            }
            else if (Mended(value, kept, inner, owned, member.Name) is not { } mended)
            {
                record.Remove(key);
            }
            else if (mended != value)
            {
                record[key] = mended;
            }
        }
    }

    /// <summary>Records of older versions lack members, and hold null for an empty list or map.</summary>
    private static bool IsHarmlessGap(bool isNull, JsonNode? good, JsonPropertyInfo member, JsonTypeInfo shape)
    {
        if (isNull && member.IsGetNullable && OwnedOf(member) is null)
            return true;
        bool mayLack = !isNull || shape.Kind is JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary;
        // What is owned may have been filled since the good copy was taken, so its gap must not pass in silence.
        return mayLack && (good is null || (OwnedOf(member) is null && good is (JsonArray { Count: 0 } or JsonObject { Count: 0 })));
    }

    private static OwnedAttribute? OwnedOf(JsonPropertyInfo member) =>
        Marks.GetOrAdd(member, static member => member.AttributeProvider?.GetCustomAttributes(typeof(OwnedAttribute), inherit: false).FirstOrDefault() as OwnedAttribute);

    /// <summary>The owned texts of an item, which say what it is; null for each that is damaged.</summary>
    private static string?[] NamesOf(JsonNode? item, JsonTypeInfo shape) =>
    [
        .. from member in NamingMembers.GetOrAdd(shape, static shape => [.. shape.Properties.Where(member => member.PropertyType == typeof(string) && OwnedOf(member) is not null)])
           let key = KeyOf(item as JsonObject, member.Name)
           select key is not null && item?[key] is JsonValue value && value.TryGetValue(out string? name) && name.Length > 0 && IsReadable(name) ? name : null,
    ];

    /// <summary>The same item in the good copy. Items move up when one before them is used up, so the place alone would lead to a neighbour.</summary>
    private static JsonNode? TwinOf(JsonArray list, int index, JsonArray? good, JsonTypeInfo shape)
    {
        JsonNode? atSamePlace = good?.ElementAtOrDefault(index);
        string?[] names = NamesOf(list[index], shape);
        if (good is null || names.Length == 0)
            return atSamePlace;
        IEnumerable<JsonNode?> candidates = names.All(name => name is null) ? [atSamePlace] : good.Prepend(atSamePlace);
        return candidates.FirstOrDefault(candidate =>
        {
            string?[] theirs = NamesOf(candidate, shape);
            return candidate is not null
                && names.Zip(theirs).All(pair => pair.First is null || pair.First == pair.Second)
                && (names[0] is not null || list.All(other => NamesOf(other, shape)[0] != theirs[0]));
        });
    }

    /// <summary>An item without its name would be saved with an empty one, and be damage again at every start.</summary>
    private JsonNode? MendedItem(JsonNode? value, JsonNode? good, JsonTypeInfo shape, OwnedAttribute? owned, string place)
    {
        JsonNode? item = Mended(value, good, shape, owned, place);
        if (item is null || NamesOf(item, shape).All(name => name is not null))
            return item;
        _damage.Add(place);
        _hasLost = true;
        return null;
    }

    private void MendMap(JsonObject map, JsonObject? good, Type? keyType, JsonTypeInfo shape, OwnedAttribute? owned)
    {
        foreach ((string key, JsonNode? value) in map.ToList())
        {
            // Parsing alone would let NoLetter pass at the end of a number.
            bool isKey = IsReadable(key) && (keyType != typeof(int) || int.TryParse(key, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _));
            if (MendedItem(isKey ? value : null, good?[key], shape, owned, key) is not { } mended)
                map.Remove(key);
            else if (mended != value)
                map[key] = mended;
        }
    }

    private void MendList(JsonArray list, JsonArray? good, JsonTypeInfo shape, OwnedAttribute? owned)
    {
        for (int i = list.Count - 1; i >= 0; i--)
        {
            if (MendedItem(list[i], TwinOf(list, i, good, shape), shape, owned, "an item") is not { } mended)
                list.RemoveAt(i);
            else if (mended != list[i])
                list[i] = mended;
        }
    }
}

/// <summary>A record as its class can read it.</summary>
/// <param name="Text">Empty if there is no record.</param>
/// <param name="Damage">Where it was damaged, for the log.</param>
/// <param name="HasLost">The good copy could not make up for all of it.</param>
internal sealed record MendedRecord(string Text, IReadOnlyList<string> Damage, bool HasLost);
