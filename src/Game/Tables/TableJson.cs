using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quillmere.Tables;

/// <summary>How rows are read and written in files that people edit: exact names, and nothing that says no more than a missing member.</summary>
internal static class TableJson
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { UseSmallLettersForVectors, LeaveOutWhatIsNotSet } },
    };

    private static void UseSmallLettersForVectors(JsonTypeInfo type)
    {
        if (type.Type != typeof(Vector2) && type.Type != typeof(Vector3))
            return;
        foreach (JsonPropertyInfo member in type.Properties)
            member.Name = member.Name.ToLowerInvariant();
    }

    private static void LeaveOutWhatIsNotSet(JsonTypeInfo type)
    {
        // Small values such as cells and ranges are always written whole.
        if (type.Kind is not JsonTypeInfoKind.Object || type.Type.IsValueType || type.CreateObject?.Invoke() is not { } untouched)
            return;
        foreach (JsonPropertyInfo member in type.Properties)
        {
            if (member.AttributeProvider is MemberInfo info && info.GetCustomAttribute<JsonIgnoreAttribute>() is not null)
                continue;
            object? missing = member.Get?.Invoke(untouched);
            member.ShouldSerialize = (_, value) => !SaysTheSame(value, missing);
        }
    }

    private static bool SaysTheSame(object? value, object? missing) =>
        Equals(value, missing) || (value is IEnumerable entries and not string && missing is not null && !entries.Cast<object>().Any());
}
