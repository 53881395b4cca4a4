namespace Engine.UI;

/// <summary>The widgets that the <c>view</c> of a window's template lists.</summary>
public sealed class UIView : Component
{
    /// <summary>In the order of the list. An object without a component of its own is there as its rectangle.</summary>
    public IReadOnlyList<Component> Widgets { get; internal set; } = [];

    /// <summary>For each widget the name that the list gives it: its alias, or else its own.</summary>
    public IReadOnlyList<string> Names { get; internal set; } = [];

    public T Get<T>(int index)
        where T : Component
    {
        if (index < 0 || index >= Widgets.Count)
            throw new ArgumentOutOfRangeException(nameof(index), $"The view of \"{Name}\" lists {Widgets.Count} widgets; there is no number {index}.");
        return Widgets[index] as T
            ?? throw new InvalidOperationException($"Number {index} in the view of \"{Name}\" is {Widgets[index]}, and not a {typeof(T).Name}.");
    }
}
