using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere;

/// <summary>A parcel for the player, in which something is made good.</summary>
public sealed class CompensationObject
{
    [JsonConverter(typeof(TextOrNumber))]
    public string UniqueID { get; set; } = "";

    [JsonConverter(typeof(TextOrNumber))]
    public string CreateDate { get; set; } = "";

    /// <summary>The computers that get it, or "ALL".</summary>
    public List<string>? UserIDGroup { get; set; }

    public List<ItemObject> items { get; set; } = [];

    /// <summary>Names the text that goes with it.</summary>
    public string ShowText { get; set; } = "";

    internal bool IsFor(string deviceId) => UserIDGroup is { } group && (group.Contains("ALL") || group.Contains(deviceId));

    /// <summary>Whoever writes the list may leave out the quotation marks.</summary>
    private sealed class TextOrNumber : JsonConverter<string>
    {
        public override string Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? reader.GetInt64().ToString(CultureInfo.InvariantCulture) : reader.GetString() ?? "";

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }
}

/// <summary>Asks some computers for a copy of their island, mostly because somebody wrote to us that something is wrong with it.</summary>
public sealed class ForceUserUploadObject
{
    public int UniqueID { get; set; }

    public List<string> UserIDGroup { get; set; } = [];
}
