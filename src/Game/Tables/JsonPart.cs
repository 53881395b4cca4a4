using System.Text;
using System.Text.Json;

namespace Quillmere.Tables;

/// <summary>A value of a JSON file with its position, so that a mistake can be reported with line and column.</summary>
internal sealed class JsonPart
{
    public required JsonTokenType Kind { get; init; }

    /// <summary>The name in front of it, if it is a member.</summary>
    public string Name { get; init; } = "";

    /// <summary>What a text says, or how a number is written.</summary>
    public string Text { get; init; } = "";

    /// <summary>In bytes from the beginning of the file: its name, else itself.</summary>
    public int Place { get; init; }

    public int Start { get; init; }

    public int End { get; private set; }

    /// <summary>Members of a record or entries of a list.</summary>
    public List<JsonPart> Parts { get; } = [];

    public JsonPart? Member(string name) => Parts.Find(part => part.Name == name);

    /// <summary>The first text or number inside this value that equals the given one.</summary>
    public JsonPart? Find(string text) => Text == text || Name == text ? this : Parts.Select(part => part.Find(text)).FirstOrDefault(found => found is not null);

    public static JsonPart Read(ReadOnlySpan<byte> json)
    {
        Utf8JsonReader reader = new(json);
        reader.Read();
        JsonPart whole = ReadPart(ref reader, "", (int)reader.TokenStartIndex);
        reader.Read(); // Refuses anything behind the end.
        return whole;
    }

    private static JsonPart ReadPart(ref Utf8JsonReader reader, string name, int place)
    {
        JsonPart part = new()
        {
            Kind = reader.TokenType,
            Name = name,
            Text = reader.TokenType switch
            {
                JsonTokenType.String => reader.GetString() ?? "",
                JsonTokenType.Number => Encoding.UTF8.GetString(reader.ValueSpan),
                _ => "",
            },
            Place = place,
            Start = (int)reader.TokenStartIndex,
        };
        if (reader.TokenType is JsonTokenType.StartObject)
        {
            while (reader.Read() && reader.TokenType is JsonTokenType.PropertyName)
            {
                string member = reader.GetString() ?? "";
                int start = (int)reader.TokenStartIndex;
                reader.Read();
                part.Parts.Add(ReadPart(ref reader, member, start));
            }
        }
        else if (reader.TokenType is JsonTokenType.StartArray)
        {
            while (reader.Read() && reader.TokenType is not JsonTokenType.EndArray)
                part.Parts.Add(ReadPart(ref reader, "", (int)reader.TokenStartIndex));
        }
        part.End = (int)reader.BytesConsumed;
        return part;
    }
}
