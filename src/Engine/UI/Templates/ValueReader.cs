using Engine.Assets;

namespace Engine.UI;

/// <summary>Reads values and reports those that do not suit, so that reading can go on.</summary>
internal sealed class ValueReader(ICollection<TemplateError> errors)
{
    /// <summary>Null if the value does not suit; that is reported then.</summary>
    public object? Read(Type type, Written written, ContentKind? content = null)
    {
        try
        {
            object value = Values.Read(type, written.Value);
            if (content is { } kind)
                ContentNames.MustExist(kind, written.Value);
            return value;
        }
        catch (Exception error) when (error is FormatException or ArgumentException or InvalidOperationException or KeyNotFoundException or ContentException)
        {
            errors.Add(error.Place() ?? written.Error(error.Message));
            return null;
        }
    }

    /// <summary>The value of one attribute, if it is there and suits.</summary>
    public T Read<T>(Dictionary<string, Written> attributes, string name, T otherwise) =>
        attributes.TryGetValue(name, out Written? written) && Read(typeof(T), written) is T value ? value : otherwise;

    /// <summary>The words of an attribute as an array of the wanted type; without those that do not suit.</summary>
    public Array ReadAll(Type itemType, Written written, ContentKind? content)
    {
        object[] items = [.. written.Words().Select(word => Read(itemType, word, content)).OfType<object>()];
        Array array = Array.CreateInstance(itemType, items.Length);
        items.CopyTo(array, 0);
        return array;
    }
}
