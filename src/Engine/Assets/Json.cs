using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine.Assets;

/// <summary>Reads and writes records. Missing members keep what the constructor set, unknown ones are ignored.</summary>
public static class Json
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static T Read<T>(string text) =>
        JsonSerializer.Deserialize<T>(text, Options) ?? throw new JsonException($"The text holds no {typeof(T).Name}.");

    /// <summary>Compact, members in the order of their declaration.</summary>
    public static string Write(object value) => JsonSerializer.Serialize(value, value.GetType(), Options);
}
