using System.Numerics;

namespace Engine.UI;

/// <summary>Tells the layout above what this object needs, beyond its size and content.</summary>
public sealed class LayoutItem : LayoutPart
{
    private Vector2? _min;
    private Vector2? _wish;
    private Vector2 _stretch;
    private bool _ignore;

    /// <summary>Never smaller than this; down to it the object gives way where room is short. A negative number leaves that direction alone.</summary>
    public Vector2? Min
    {
        get => _min;
        set => Set(ref _min, value);
    }

    /// <summary>Taken in place of its size and content. A negative number leaves that direction alone.</summary>
    public Vector2? Wish
    {
        get => _wish;
        set => Set(ref _wish, value);
    }

    /// <summary>Its share of the room that is left over; 0: none.</summary>
    public Vector2 Stretch
    {
        get => _stretch;
        set => Set(ref _stretch, value);
    }

    /// <summary>The layout above passes it over.</summary>
    public bool Ignore
    {
        get => _ignore;
        set => Set(ref _ignore, value);
    }

    internal LayoutNeed Change(LayoutNeed need, int axis)
    {
        if (_wish is { } wish && wish[axis] >= 0)
            need = new LayoutNeed(wish[axis], wish[axis]);
        if (_min is { } min && min[axis] >= 0)
            need = new LayoutNeed(min[axis], MathF.Max(min[axis], need.Wish));
        return need;
    }
}
