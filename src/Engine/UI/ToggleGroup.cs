namespace Engine.UI;

/// <summary>Sees to it that of its toggles one at most is on. At first, and after a change by code, all may be off.</summary>
public sealed class ToggleGroup : Component
{
    private Toggle? _chosen;

    /// <summary>May a click switch off the one that is on?</summary>
    public bool AllowNone { get; set; }

    /// <summary>Switches the old one off, before the new one tells that it is on.</summary>
    internal void Choose(Toggle chosen)
    {
        Toggle? old = _chosen;
        _chosen = chosen;
        if (old != null && old != chosen && old.Group == this)
            old.IsOn = false;
    }
}
