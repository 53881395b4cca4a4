namespace Engine.Drawing;

/// <summary>Opens the <see cref="HoleMask"/> above it over its rectangle while it is enabled. Touches pass through.</summary>
public sealed class Hole : Component
{
    private HoleMask? _mask;

    /// <summary>A pool of light in place of a rectangle: an ellipse with a wide, soft rim.</summary>
    public bool IsRound { get; set; }

    /// <summary>From 0 to 1: how much of the sheet it takes away. Touches pass at any value.</summary>
    public float Strength { get; set; } = 1;

    protected override void OnSwitchedOn()
    {
        _mask = Host.GetInParents<HoleMask>();
        if (_mask is null)
            Log.Warn($"\"{Name}\" is a hole in nothing. Put it below a HoleMask.");
        else
            _mask.Add(this);
    }

    protected override void OnSwitchedOff()
    {
        _mask?.Remove(this);
        _mask = null;
    }
}
