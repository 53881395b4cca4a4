using System.Diagnostics.CodeAnalysis;
using CorvellGame;
using Engine;

/// <summary>Makes an array longer or shorter by one.</summary>
public static class ArrayHelper
{
    /// <summary>Returns the new element; a missing array becomes one.</summary>
    public static T AddArrayElement<T>([NotNull] ref T[]? array, T item)
    {
        array = [.. array ?? [], item];
        return item;
    }

    /// <inheritdoc cref="AddArrayElement{T}(ref T[], T)"/>
    public static T AddArrayElement<T>([NotNull] ref T[]? array)
        where T : new() => AddArrayElement(ref array, new T());

    /// <summary>A place that the array does not have changes nothing.</summary>
    public static void DeleteArrayElement<T>(ref T[] array, int index)
    {
        if (index >= 0 && index < array.Length)
            array = Utils.RemoveAt(array, index);
        else
            Log.Warn($"invalid index in DeleteArrayElement: {index}");
    }
}
