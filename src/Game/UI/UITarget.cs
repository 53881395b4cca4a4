using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>
/// What a window wants to reach. Nobody makes one: hand over a widget (or any other component), an object, a path in the
/// window such as "Content/Icon", or an index of its view.
/// </summary>
public readonly struct UITarget
{
    private readonly object? _what;
    private readonly int _index;

    private UITarget(object? what, int index = -1)
    {
        _what = what;
        _index = index;
    }

    public static implicit operator UITarget(Component? component) => new(component);

    public static implicit operator UITarget(SceneObject? sceneObject) => new(sceneObject);

    public static implicit operator UITarget(string path) => new(path);

    public static implicit operator UITarget(int index) => new(null, index);

    /// <summary>The object that is meant, or one below it. Null if one of them is missing.</summary>
    internal SceneObject? FindIn(UIBase window, string? path)
    {
        SceneObject? found = _what switch
        {
            string inWindow => Below(window, inWindow),
            Component component => component == null ? null : component.Host,
            SceneObject sceneObject => sceneObject,
            _ => _index < 0 ? null : window.WidgetAt(_index).Host,
        };
        if (path is null || found == null)
            return found;
        return Below(found.Transform, path);

        SceneObject? Below(Component from, string to)
        {
            Transform? child = from.Child(to);
            if (child != null)
                return child.Host;
            WidgetMistakes.MissingPath(window, from.Transform, to);
            return null;
        }
    }
}
