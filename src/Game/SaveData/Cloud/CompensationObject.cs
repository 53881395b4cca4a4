using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere;

/// <summary>A gift that makes up for something that went wrong for the player.</summary>
public sealed class CompensationObject
{
    /// <summary>Empty: the file has forgotten it, and nobody could tell whether the player has this one already.</summary>
    [JsonConverter(typeof(TextOrNumber))]
    public string UniqueID { get; set; } = "";

    [JsonConverter(typeof(TextOrNumber))]
    public string CreateDate { get; set; } = "";

    /// <summary>The computers that get it, or "ALL".</summary>
    public List<string>? UserIDGroup { get; set; }

    public List<ItemObject> items { get; set; } = [];

    /// <summary>Names the text that goes with it.</summary>
    public string ShowText { get; set; } = "";

    /// <summary>The items as a list of rewards. The file may say null for any of them.</summary>
    internal IEnumerable<KeyValuePair<string, int>> Rewards() => (items ?? []).OfType<ItemObject>().Select(item => KeyValuePair.Create(item.id, item.num));

    internal bool IsFor(string deviceId) => UserIDGroup is { } group && (group.Contains("ALL") || group.Contains(deviceId));

    /// <summary>Accepts a number too, because the list is written by hand. Null is an empty text.</summary>
    private sealed class TextOrNumber : JsonConverter<string>
    {
        public override bool HandleNull => true;

        public override string Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? reader.GetInt64().ToString(CultureInfo.InvariantCulture) : reader.GetString() ?? "";

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }
}

/// <summary>Asks certain computers to upload their save, mostly to look into a support request.</summary>
public sealed class ForceUserUploadObject
{
    public int UniqueID { get; set; }

    public List<string>? UserIDGroup { get; set; }
}
