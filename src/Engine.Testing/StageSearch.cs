/*
 * Finds objects for a test by name or path, and works out where a touch reaches them. Matches
 * compares a path with an object's ancestors, and both Find and the search for a free point rely
 * on it. InTheWay decides whether a point reaches an object and otherwise gives the reason, which
 * ends up in the exception of the stricter FreePoint. Nothing is stored between calls, so answers
 * hold for the scene as it is now.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Engine.Testing;

/// <summary>Finds objects by name, and the point where a finger reaches them.</summary>
internal static class StageSearch
{
    public static T Find<T>(SceneObject root, string name)
        where T : Component
    {
        string[] path = name.Split('/');
        List<T> all = root.GetAll<T>();
        List<T> found = all.FindAll(component => Matches(component.Transform, path));
        if (found.Count == 0)
            throw new InvalidOperationException($"There is no active {typeof(T).Name} \"{name}\"; near it: {NearNames.To(name, all.Select(component => component.Name).Distinct())}");
        // The last match counts as the front one. Its window is null if it stands in no view; then
        // matches inside windows are dropped.
        SceneObject? window = WindowOf(found[^1]);
        found.RemoveAll(component => WindowOf(component) != window);
        return found.Count == 1
            ? found[0]
            : throw new InvalidOperationException($"There are {found.Count} active {typeof(T).Name}s \"{name}\": {string.Join(", ", found.Take(5).Select(PathOf))}. Write more of the path.");
    }

    /// <summary>A pixel where a touch reaches an object with this name, the front one first and its middle first; null if there is none.</summary>
    public static Vector2? FreePoint(SceneObject root, string name)
    {
        string[] path = name.Split('/');
        List<RectTransform> named = root.GetAll<RectTransform>().FindAll(rectangle => rectangle.Name == path[^1] && Matches(rectangle, path));
        // Tried as shares of height and width, nine points in all. In a 200 by 100 rectangle at
        // (0, 0) they begin with (100, 50), (30, 50), (170, 50), (100, 15).
        float[] parts = [0.5f, 0.15f, 0.85f];
        // Runs lazily, so the search ends at the first point that is free.
        IEnumerable<Vector2> open =
            from what in Enumerable.Reverse(named)
            from up in parts
            from right in parts
            let place = ToScreen(what, new Vector2(what.Area.X + (right * what.Area.Width), what.Area.Y + (up * what.Area.Height)))
            where InTheWay(what.Host, place) is null
            select place;
        // The cast makes an empty result null; without it, it would be (0, 0), which is a real
        // pixel.
        return open.Cast<Vector2?>().FirstOrDefault();
    }

    /// <summary>The middle of an object in pixels, if that is where a touch would reach it.</summary>
    public static Vector2 FreePoint(RectTransform what)
    {
        Vector2 middle = ToScreen(what, what.Area.Center);
        return InTheWay(what.Host, middle) is { } reason ? throw new InvalidOperationException($"\"{what.Name}\" cannot be clicked: {reason}.") : middle;
    }

    public static Vector2 ToScreen(RectTransform what, Vector2 local) => Camera.Of(what.Host).ToScreen(what.ToWorld(local));

    /// <summary>Why a touch at this point would not reach an object; null if it would.</summary>
    public static string? InTheWay(SceneObject what, Vector2 screenPoint)
    {
        if (!new Rect(0, 0, Screen.Size.X, Screen.Size.Y).Contains(screenPoint))
            return "it lies outside the window";
        SceneObject? front = Picker.Under(screenPoint) is [Graphic graphic, ..] ? graphic.Host : null;
        SceneObject? wanted = Pointer.PressedBy(what);
        // Both must lead to the same presser. If neither has one, the point still counts when
        // nothing is in front, or when the front graphic is the object itself or lies below it.
        if (wanted == Pointer.PressedBy(front) && (wanted != null || front == null || Holds(what, front)))
            return null;
        if (front == null)
            return "nothing there takes touches";
        return Holds(front, what) ? $"\"{front.Name}\" shows nothing of it there" : $"\"{front.Name}\" is in front of it";
    }

    public static string PathOf(Component component)
    {
        // Leaves out the topmost object, which has no parent: Buy in UIShop below the root gives
        // "UIShop/Buy".
        var names = new List<string>();
        for (Transform? at = component.Transform; at != null && at.Parent != null; at = at.Parent)
            names.Insert(0, at.Name);
        return string.Join('/', names);
    }

    /// <summary>
    /// The last name must be the object's own; the others must occur among its ancestors in this
    /// order, with gaps allowed. "UIShop/Buy" also fits UIShop/Panel/Buy.
    /// </summary>
    private static bool Matches(Transform at, string[] path)
    {
        if (at.Name != path[^1])
            return false;
        Transform? above = at.Parent;
        for (int i = path.Length - 2; i >= 0; i--)
        {
            while (above != null && above.Name != path[i])
                above = above.Parent;
            if (above == null)
                return false;
            // Moves on, so that one ancestor cannot stand for two names: "Row/Row/Buy" needs two
            // Rows.
            above = above.Parent;
        }
        return true;
    }

    private static SceneObject? WindowOf(Component component)
    {
        UIView? view = component.Host.GetInParents<UIView>();
        return view == null ? null : view.Host;
    }

    /// <summary>
    /// Begins at the inner object itself, so an object holds itself too.
    /// </summary>
    private static bool Holds(SceneObject outer, SceneObject inner)
    {
        for (Transform? at = inner.Transform; at != null; at = at.Parent)
        {
            if (at.Host == outer)
                return true;
        }
        return false;
    }
}
