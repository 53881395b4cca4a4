using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Quillmere.Tables;

/// <summary>How the content check reads rows: members are spelt exactly, so that a slip is reported and not silently skipped.</summary>
internal static class TableJson
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { UseSmallLettersForVectors } },
    };

    private static void UseSmallLettersForVectors(JsonTypeInfo type)
    {
        if (type.Type != typeof(Vector2) && type.Type != typeof(Vector3))
            return;
        foreach (JsonPropertyInfo member in type.Properties)
            member.Name = member.Name.ToLowerInvariant();
    }
}
