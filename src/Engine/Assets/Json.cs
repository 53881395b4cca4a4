using System.Buffers;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Engine.Assets;

/// <summary>Reads and writes records. Missing members keep what the constructor set, unknown ones are ignored.</summary>
public static class Json
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        // One NaN or infinity must not keep a whole record from being saved.
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals | JsonNumberHandling.AllowReadingFromString,
        // Some of these files are written by hand.
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { SortMembers, LetMembersBeRead } },
    };

    public static T Read<T>(string text) => (T)Read(text, typeof(T));

    public static object Read(string text, Type type) =>
        JsonSerializer.Deserialize(text, type, Options) ?? throw new JsonException($"The text holds no {type.Name}.");

    /// <summary>Compact, members in the order of their declaration, those of a base class first.</summary>
    public static string Write(object value) => JsonSerializer.Serialize(value, value.GetType(), Options);

    /// <summary>The same as UTF-8.</summary>
    public static void Write(object value, IBufferWriter<byte> target)
    {
        using var writer = new Utf8JsonWriter(target, new JsonWriterOptions { Encoder = Options.Encoder });
        JsonSerializer.Serialize(writer, value, value.GetType(), Options);
    }

    /// <summary>Prepares the serializer for a class, which takes far longer than reading one. May be called from any thread.</summary>
    public static void Prepare(Type type) => _ = ShapeOf(type);

    /// <summary>The members or items of a class, as they are read and written.</summary>
    public static JsonTypeInfo ShapeOf(Type type)
    {
        // The options cache nothing until they are read-only.
        Options.MakeReadOnly();
        return Options.GetTypeInfo(type);
    }

    /// <summary>The serializer alone would write properties before fields, and a base class last.</summary>
    private static void SortMembers(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        JsonPropertyInfo[] sorted = [.. type.Properties.OrderBy(DepthOfClass).ThenBy(PlaceInClass)];
        type.Properties.Clear();
        foreach (JsonPropertyInfo member in sorted)
            type.Properties.Add(member);
    }

    private static int DepthOfClass(JsonPropertyInfo member)
    {
        int depth = 0;
        for (Type? at = (member.AttributeProvider as MemberInfo)?.DeclaringType; at is not null; at = at.BaseType)
            depth++;
        return depth;
    }

    /// <summary>Fields are numbered as they were declared, and so is the hidden field behind a property. What is only computed comes last.</summary>
    private static int PlaceInClass(JsonPropertyInfo member) => FieldOf(member)?.MetadataToken ?? int.MaxValue;

    /// <summary>Without this, a property whose setter is private or missing would be written but never read.</summary>
    private static void LetMembersBeRead(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo member in type.Properties)
        {
            if (member.Set is null && member.AssociatedParameter is null && FieldOf(member) is { } field)
                member.Set = field.SetValue;
        }
    }

    /// <summary>The field itself, or the hidden one behind a property; null for what is only computed.</summary>
    private static FieldInfo? FieldOf(JsonPropertyInfo member)
    {
        var declared = member.AttributeProvider as MemberInfo;
        return declared as FieldInfo
            ?? declared?.DeclaringType?.GetField($"<{declared.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);
    }
}
