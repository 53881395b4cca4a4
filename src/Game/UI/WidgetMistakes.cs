using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Logs what a window looks for in vain, with the name that was probably meant. Each mistake once, because it may recur in every frame.</summary>
internal sealed class WidgetMistakes : Singleton<WidgetMistakes>
{
    private readonly HashSet<string> _reported = [];

    public static void MissingPath(UIBase window, Transform from, string path) =>
        Report($"{window.Name} has nothing at \"{path}\" from \"{from.Name}\"", NearNames.To(path, PathsBelow<Transform>(from)));

    public static void WrongKind<T>(UIBase window, SceneObject found)
        where T : Component
    {
        // Whoever sets the text of a button means the label in it.
        string[] inside = [.. PathsBelow<T>(found.Transform).Select(path => $"{found.Name}/{path}")];
        IEnumerable<string> candidates = inside.Length > 0 ? inside : window.Host.GetAll<T>(inactive: true).Select(widget => widget.Name).Distinct();
        Report($"\"{found.Name}\" in {window.Name} is no {typeof(T).Name}", NearNames.To(found.Name, candidates));
    }

    private static void Report(string mistake, string near)
    {
        if (Instance._reported.Add(mistake))
            Log.Error(new InvalidOperationException(near.Length == 0 ? $"{mistake}." : $"{mistake}; near it: {near}"), "Reaching a widget");
    }

    /// <summary>The paths to all objects that have a <typeparamref name="T"/>.</summary>
    private static IEnumerable<string> PathsBelow<T>(Transform from)
        where T : Component
    {
        foreach (Transform child in from.Children)
        {
            if (child.Host.Get<T>() != null)
                yield return child.Name;
            foreach (string path in PathsBelow<T>(child))
                yield return $"{child.Name}/{path}";
        }
    }
}
