using System.Numerics;

namespace Engine;

/// <summary>The place of an object that has a size: anchored to its parent's rectangle, stretched with it or not.</summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private Vector2 _anchorMin = Middle;
    private Vector2 _anchorMax = Middle;
    private Vector2 _pivot = Middle;
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta;
    private Vector2 _size;
    private Vector2 _place;
    private bool _isStale = true;

    /// <summary>Where in the parent its lower left corner hangs; 0 to 1.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Change(ref _anchorMin, value);
    }

    /// <summary>Where in the parent its upper right corner hangs; 0 to 1.</summary>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Change(ref _anchorMax, value);
    }

    /// <summary>The point of its own rectangle that is placed, turned and scaled about; 0 to 1.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Change(ref _pivot, value);
    }

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            World.Current.SettleLayouts();
            return _anchoredPosition;
        }

        set
        {
            if (!float.IsFinite(value.X) || !float.IsFinite(value.Y))
                throw new ArgumentException($"\"{Name}\" was moved to {value}, which is no place.", nameof(value));
            MustLive();
            SetAnchoredPosition(value);
        }
    }

    /// <summary>How much larger it is than the area between its anchors; its size, where they are one point.</summary>
    public Vector2 SizeDelta
    {
        get
        {
            World.Current.SettleLayouts();
            return _sizeDelta;
        }
        set => Change(ref _sizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - (SizeDelta * _pivot);
        set
        {
            Vector2 change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - _pivot);
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + (SizeDelta * (Vector2.One - _pivot));
        set
        {
            Vector2 change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * _pivot;
        }
    }

    /// <summary>Width and height, whatever its anchors.</summary>
    public Vector2 Size
    {
        get
        {
            World.Current.SettleLayouts();
            return SizeNow;
        }

        set
        {
            World.Current.SettleLayouts();
            SizeDelta = value - (ParentArea.Size * (_anchorMax - _anchorMin));
        }
    }

    /// <summary>In its own coordinates, the pivot at 0, 0.</summary>
    public Rect Area
    {
        get
        {
            World.Current.SettleLayouts();
            return AreaNow;
        }
    }

    /// <summary>The size, without waiting for layouts.</summary>
    internal Vector2 SizeNow
    {
        get
        {
            Settle();
            return _size;
        }
    }

    /// <summary>The area, without waiting for layouts.</summary>
    internal Rect AreaNow
    {
        get
        {
            Vector2 size = SizeNow;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>What the layouts remember of this rectangle; null as long as none of them has to do with it.</summary>
    internal ILayoutBox? LayoutBox { get; set; }

    /// <summary>Size delta and anchored position as they stand, for layouts that are being worked out.</summary>
    internal (Vector2 SizeDelta, Vector2 AnchoredPosition) Now => (_sizeDelta, _anchoredPosition);

    internal override Vector2 PlaceInParent
    {
        get
        {
            Settle();
            return _place;
        }

        set
        {
            Settle();
            if (_place == value)
                return;
            _anchoredPosition += value - _place;
            _place = value;
            Moved();
        }
    }

    private Rect ParentArea => Parent is RectTransform parent ? parent.AreaNow : default;

    /// <summary>Covers its parent: anchors 0 and 1, no margins, scale 1.</summary>
    public void Fill()
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SizeDelta = Vector2.Zero;
        AnchoredPosition = Vector2.Zero;
        LocalScale = Vector2.One;
    }

    /// <summary>The smallest upright rectangle around it in another object's coordinates.</summary>
    public Rect BoundsIn(Transform space)
    {
        Rect area = Area;
        return Rect.Around(
        [
            space.ToLocal(ToWorld(new Vector2(area.X, area.Y))),
            space.ToLocal(ToWorld(new Vector2(area.Right, area.Y))),
            space.ToLocal(ToWorld(new Vector2(area.X, area.Top))),
            space.ToLocal(ToWorld(new Vector2(area.Right, area.Top))),
        ]);
    }

    /// <summary>Whether a point of the screen lies on it, as the camera of its canvas shows it.</summary>
    public bool Contains(Vector2 screenPoint) =>
        Area.Contains(ToLocal(World.Current.ScreenToWorld(Host, screenPoint))) && WorldMatrix.GetDeterminant() != 0; // Scaled to nothing.

    /// <summary>Gives it a width or a height, for a layout; its anchors must be one point in this direction.</summary>
    internal void SetLength(int axis, float length)
    {
        if (_sizeDelta[axis] == length)
            return;
        _sizeDelta[axis] = length;
        MarkStale();
    }

    /// <summary>Puts it where a layout wants it, whatever its anchors.</summary>
    /// <param name="axis">0: across, 1: downwards.</param>
    /// <param name="start">From the left or upper edge of the parent.</param>
    /// <param name="length">Its width or height.</param>
    internal void Place(int axis, float start, float length)
    {
        float room = ParentArea.Size[axis];
        float stretched = (_anchorMax[axis] - _anchorMin[axis]) * room;
        float fromLowerEdge = axis == 0 ? start : room - start - length;
        Vector2 place = _anchoredPosition;
        place[axis] = fromLowerEdge + (length * _pivot[axis]) - (_anchorMin[axis] * room) - (stretched * _pivot[axis]);

        SetLength(axis, length - stretched);
        SetAnchoredPosition(place);
    }

    private protected override void ParentChanged() => MarkStale();

    private void SetAnchoredPosition(Vector2 value)
    {
        if (_anchoredPosition == value)
            return;
        _anchoredPosition = value;
        if (!_isStale)
            _place = PlaceFor(ParentArea);
        Moved();
    }

    private void Change(ref Vector2 member, Vector2 value)
    {
        if (member == value)
            return;
        MustLive();
        member = value;
        MarkStale();
        World.Current.LayoutChanged(this);
    }

    /// <summary>Marks the size of this rectangle and of those that hang on it.</summary>
    private void MarkStale()
    {
        Moved();
        if (_isStale)
            return;
        _isStale = true;
        LayoutBox?.SizeChanged();
        for (int i = 0; i < Children.Count; i++)
            (Children[i] as RectTransform)?.MarkStale();
    }

    /// <summary>Works out size and place. Whoever is settled has a settled parent, so marking may stop at a stale one.</summary>
    private void Settle()
    {
        if (!_isStale)
            return;
        Rect parent = ParentArea;
        _size = (parent.Size * (_anchorMax - _anchorMin)) + _sizeDelta;
        _place = PlaceFor(parent);
        _isStale = false;
    }

    private Vector2 PlaceFor(Rect parent) =>
        new Vector2(parent.X, parent.Y) + (parent.Size * (_anchorMin + ((_anchorMax - _anchorMin) * _pivot))) + _anchoredPosition;
}
