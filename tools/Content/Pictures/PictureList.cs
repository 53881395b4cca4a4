/*
 * Keeps the records of the finished pictures in a JSON object whose keys are the pictures' names.
 * A record's own Name is left out of the JSON, so Save writes it as the key and Load puts it back
 * from there. Both use the same options, so what one writes the other can read.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere.Content.Pictures;

/// <summary>The list "pictures.json": one finished picture a line. The order means nothing to the game.</summary>
public static class PictureList
{
    private const string FileName = "pictures.json";

    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <param name="folder">The folder of the finished pictures.</param>
    public static IReadOnlyList<PictureRecord> Load(string folder)
    {
        string path = Path.Combine(folder, FileName);
        // No file counts as an empty list, but a file that holds only "null" is an error.
        if (!File.Exists(path))
            return [];
        using FileStream file = File.OpenRead(path);
        OrderedDictionary<string, PictureRecord> records = JsonSerializer.Deserialize<OrderedDictionary<string, PictureRecord>>(file, Options)
            ?? throw new InvalidDataException($"{path} holds no list of pictures.");
        return [.. records.Select(entry => entry.Value with { Name = entry.Key })];
    }

    public static void Save(string folder, IEnumerable<PictureRecord> records)
    {
        // The name goes between the quotes as it is, so it must need no escaping. The options do
        // not indent, which keeps each record on one line.
        IEnumerable<string> lines = records.Select(record => $"\"{record.Name}\": {JsonSerializer.Serialize(record, Options)}");
        File.WriteAllText(Path.Combine(folder, FileName), $"{{\n{string.Join(",\n", lines)}\n}}\n", new UTF8Encoding(false));
    }

    /// <summary>The file of a finished picture.</summary>
    public static string FileOf(string folder, PictureRecord record) => Path.Combine(folder, record.Folder, record.Name + ".webp");
}
