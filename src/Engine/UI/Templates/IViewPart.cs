namespace Engine.UI;

/// <summary>A component that is no window, but has a <c>view</c> of its own on its element: <c>&lt;OrderRow view="Dish=Img/Icon"&gt;</c>.</summary>
public interface IViewPart
{
    /// <summary>Runs while the template is made, before any <c>OnAdded</c>.</summary>
    /// <param name="widgets">In the order of the list.</param>
    /// <param name="names">For each widget its alias, or else its own name.</param>
    void Bind(IReadOnlyList<Component> widgets, IReadOnlyList<string> names);
}
