using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace CorvellGame;

/// <summary>Extension methods for the engine's objects and for plain values.</summary>
public static class Extension
{
    private const int CounterDigits = 9;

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
        text.TweenFloatTo(value => text.Text = Utils.GetTimeText((int)MathF.Floor(value)), oldValue, newValue, duration);

    /// <summary>Lets a number run from one value to another; with <paramref name="pad"/> it has nine digits, as a counter has.</summary>
    public static Tween RollText(this Label text, int oldValue, int newValue, float duration, bool pad = true) =>
        text.TweenFloatTo(value => text.Text = ((int)MathF.Floor(value)).ToString(CultureInfo.InvariantCulture).PadLeft(pad ? CounterDigits : 0, '0'), oldValue, newValue, duration);

    /// <summary>Sets all values between two numbers, one each frame, as long as the owner lives.</summary>
    public static Tween TweenFloatTo(this EngineObject owner, Action<float> setter, float startValue, float endValue, float duration) =>
        Tween.Value(owner, startValue, endValue, duration, setter);

    /// <summary>What fades an object with everything below it.</summary>
    public static CanvasGroup GetCanvasGroup(this Transform transform) => transform.Host.GetOrAdd<CanvasGroup>();

    /// <summary>Fades an object with everything below it.</summary>
    public static Tween DOAlpha(this Transform transform, float endValue, float duration) => transform.GetCanvasGroup().FadeTo(endValue, duration);

    /// <summary>The same at once.</summary>
    public static void SetAlpha(this Transform transform, float value) => transform.GetCanvasGroup().Alpha = value;

    /// <summary>Hangs an object below another, onto its pivot, upright and in its own size.</summary>
    public static void SetParent(this Transform child, Transform parent)
    {
        child.SetParent(parent, keepPlace: false);
        child.LocalPosition = Vector2.Zero;
        child.LocalRotation = 0;
        child.SetScale(1);
    }

    /// <summary>Puts a new copy of an object below another, as <see cref="SetParent"/> does.</summary>
    public static SceneObject AddChild(this Transform parent, SceneObject template)
    {
        SceneObject child = template.Copy(parent.Host);
        child.Transform.SetParent(parent);
        return child;
    }

    public static void DestroyChildren(this Transform transform)
    {
        foreach (Transform child in transform.Children.ToArray())
            child.Host.Destroy();
    }

    /// <summary>Its place in the coordinates of another object.</summary>
    public static Vector2 CulPositionRelativeTarget(this Transform self, Transform target) => self.PlaceIn(target);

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

    /// <summary>Puts a list into random order.</summary>
    public static void Shuffle<T>(this List<T> list) => App.Random.Shuffle(CollectionsMarshal.AsSpan(list));

    /// <summary>One of them, all equally often.</summary>
    public static T RandomItem<T>(this IReadOnlyList<T> items) => items[Utils.GetRandomInt(items.Count)];

    /// <summary>Empties a stream and leaves nothing of it in memory.</summary>
    public static void Clear(this MemoryStream stream)
    {
        Array.Clear(stream.GetBuffer());
        stream.SetLength(0);
    }

    /// <summary>The whole number in a text; an error if it is none.</summary>
    public static int ToInt(this string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <inheritdoc cref="ToInt"/>
    public static uint ToUint(this string text) => uint.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>The number in a text, with a point in every language; an error if it is none.</summary>
    public static float ToFloat(this string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    /// <summary>"true" or "false", in capitals or not; an error for anything else.</summary>
    public static bool ToBool(this string text) => bool.Parse(text);

    /// <summary>The direction a quarter turn to the left, of length 1.</summary>
    public static Vector2 GetVerticalVector(this Vector2 v) => Vector2.Normalize(new Vector2(-v.Y, v.X));
}
