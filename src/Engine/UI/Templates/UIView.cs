namespace Engine.UI;

/// <summary>The widgets that the <c>view</c> of a window's template lists.</summary>
public sealed class UIView : Component
{
    /// <summary>For each widget the name that the list gives it: its alias, or else its own.</summary>
    public IReadOnlyList<string> Names { get; internal set; } = [];

    internal IReadOnlyList<Component> Widgets { get; set; } = [];

    /// <summary>In the order of the list. An object without a component of its own is there as its rectangle.</summary>
    public IReadOnlyList<Component> GetAll() => Widgets;

    /// <summary>Lists one more, by the name of its object. A window hears of it if it comes before its first frame.</summary>
    public void Add(Component component)
    {
        Widgets = [.. Widgets, component];
        Names = [.. Names, component.Name];
    }

    /// <summary>Empties the list.</summary>
    public void ClearComponent() => (Widgets, Names) = ([], []);

    public T Get<T>(int index)
        where T : Component
    {
        if (index < 0 || index >= Widgets.Count)
            throw new ArgumentOutOfRangeException(nameof(index), $"The view of \"{Name}\" lists {Widgets.Count} widgets; there is no number {index}.");
        return Widgets[index] as T
            ?? throw new InvalidOperationException($"Number {index} in the view of \"{Name}\" is {Widgets[index]}, and not a {typeof(T).Name}.");
    }
}
