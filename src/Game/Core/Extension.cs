using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace CorvellGame;

/// <summary>Extension methods for the engine's objects and for plain values.</summary>
public static class Extension
{
    /// <summary>The child at this path; an error if there is none.</summary>
    public static Transform Child(this SceneObject parent, string path)
    {
        Transform? child = parent.Transform.Child(path);
        return child != null ? child : throw new InvalidOperationException($"查找Transform为空：父节点{parent.Name}子节点{path}");
    }

    /// <summary>The child at this path, or null.</summary>
    public static Transform? Child(this Component parent, string path) => parent.Transform.Child(path);

    /// <summary>A list of records as a template writes it: the children that have this component, in their order.</summary>
    public static List<T> Records<T>(this Component parent)
        where T : Component => [.. parent.Transform.Children.Select(child => child.Host.Get<T>()).OfType<T>()];

    /// <summary>Lets a countdown run quickly from one number of seconds to another.</summary>
    public static Tween RollTimeText(this Label text, int oldValue, int newValue, float duration) =>
        Tween.Value(text, oldValue, newValue, duration, value => text.Text = Utils.GetTimeText((int)MathF.Floor(value)));

    /// <summary>Fades an object with everything below it.</summary>
    public static Tween DOAlpha(this Transform transform, float endValue, float duration) =>
        transform.Host.GetOrAdd<CanvasGroup>().FadeTo(endValue, duration);

    /// <summary>Destroys one object a frame, so that no frame is slow.</summary>
    public static IEnumerator<Wait> DestroyOneByOne(this SceneObject[] objects)
    {
        foreach (SceneObject each in objects)
        {
            each.Destroy();
            yield return Wait.Frame;
        }
    }

    /// <summary>The same entries in random order.</summary>
    public static OrderedDictionary<TKey, TValue> Shuffle<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> map)
        where TKey : notnull
    {
        KeyValuePair<TKey, TValue>[] entries = [.. map];
        App.Random.Shuffle(entries);
        return new OrderedDictionary<TKey, TValue>(entries);
    }

    /// <summary>The whole number in a text; an error if it is none.</summary>
    public static int ToInt(this string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>The direction a quarter turn to the left, of length 1.</summary>
    public static Vector2 GetVerticalVector(this Vector2 v) => Vector2.Normalize(new Vector2(-v.Y, v.X));
}
