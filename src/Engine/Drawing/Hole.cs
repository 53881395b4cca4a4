namespace Engine.Drawing;

/// <summary>Opens the <see cref="HoleMask"/> above it over its rectangle while it is enabled. Touches pass through.</summary>
public sealed class Hole : Component
{
    private HoleMask? _mask;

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
