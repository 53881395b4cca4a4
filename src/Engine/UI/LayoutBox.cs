using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>What the layouts remember of one rectangle, and what they work out for it along one axis at a time.</summary>
internal sealed class LayoutBox(RectTransform rectangle) : ILayoutBox
{
    private readonly List<LayoutBox> _items = [];
    private LayoutGroup? _group;
    private FitToContent? _fit;
    private LayoutItem? _item;

    // A layout overwrites the size that the object was given. To know it again next time, both are kept.
    private Vector2 _ownSize;
    private Vector2 _placedSize = new(float.NaN, float.NaN);

    public RectTransform Rectangle => rectangle;

    /// <summary>Something about it changed since it was last laid out.</summary>
    public bool IsWaiting { get; set; }

    /// <summary>It stands in line to be laid out.</summary>
    public bool IsQueued { get; set; }

    /// <summary>Along the axis that is being worked out.</summary>
    public LayoutNeed Need { get; private set; }

    /// <summary>Its share of the room left over, along the axis that is being worked out.</summary>
    public float Stretch { get; private set; }

    public bool HasGroup => _group is { Enabled: true };

    private bool HasLayout => HasGroup || _fit is { Enabled: true };

    private bool TakesPart => rectangle.Host.Active && _item is not { Enabled: true, Ignore: true };

    public static LayoutBox Of(RectTransform rectangle)
    {
        if (rectangle.LayoutBox is LayoutBox known)
            return known;
        var box = new LayoutBox(rectangle);
        rectangle.LayoutBox = box;
        return box;
    }

    public void Add(LayoutPart part)
    {
        _group = part as LayoutGroup ?? _group;
        _fit = part as FitToContent ?? _fit;
        _item = part as LayoutItem ?? _item;
    }

    public void Remove(LayoutPart part)
    {
        _group = ReferenceEquals(_group, part) ? null : _group;
        _fit = ReferenceEquals(_fit, part) ? null : _fit;
        _item = ReferenceEquals(_item, part) ? null : _item;
    }

    void ILayoutBox.SizeChanged()
    {
        if (HasLayout)
            World.Current.LayoutChanged(rectangle);
    }

    /// <summary>The highest object whose layout a change of this one can reach; null if it reaches none.</summary>
    public LayoutBox? Top()
    {
        LayoutBox? top = HasLayout ? this : null;
        LayoutBox at = this;
        while (at.TakesPart && at.Rectangle.Parent is RectTransform { LayoutBox: LayoutBox { HasGroup: true } above })
        {
            at = above;
            top = above;
        }
        return top;
    }

    /// <summary>Sizes and places this object's children, and theirs: first all widths, then all heights.</summary>
    public void LayOut()
    {
        Collect();
        for (int axis = 0; axis < 2; axis++)
        {
            Measure(axis);
            if (_fit is { Enabled: true } && _fit.Follows(axis))
            {
                rectangle.SetLength(axis, Need.Wish);
                _placedSize[axis] = rectangle.Now.SizeDelta[axis];
            }
            Arrange(axis);
        }
    }

    /// <summary>Puts it where the layout above wants it.</summary>
    /// <param name="axis">0: across, 1: downwards.</param>
    /// <param name="start">From the left or upper edge of the parent.</param>
    /// <param name="length">Its width or height.</param>
    public void Place(int axis, float start, float length)
    {
        rectangle.Place(axis, start, length);
        _placedSize[axis] = rectangle.Now.SizeDelta[axis];
    }

    private void Collect()
    {
        _items.Clear();
        if (!HasGroup)
            return;
        for (int i = 0; i < rectangle.Children.Count; i++)
        {
            if (rectangle.Children[i] is not RectTransform child)
                continue;
            LayoutBox item = Of(child);
            if (!item.TakesPart)
                continue;
            _items.Add(item);
            item.Collect();
        }
    }

    private void Measure(int axis)
    {
        foreach (LayoutBox item in _items)
            item.Measure(axis);

        bool fits = _fit is { Enabled: true } && _fit.Follows(axis);
        bool stretches = rectangle.AnchorMin[axis] != rectangle.AnchorMax[axis];
        if (fits && stretches)
            throw new InvalidOperationException($"\"{rectangle.Name}\" fits its {(axis == 0 ? "width" : "height")} to its content and also stretches with \"{rectangle.Parent?.Name}\". Take one of the two away.");

        float own = stretches ? 0 : OwnLength(axis);
        LayoutNeed need = fits || own <= 0 ? NeedOfContent(axis, mustHaveContent: fits) : new LayoutNeed(own, own);
        if (fits)
            need = _fit!.Limit(need, axis);
        bool hasItem = _item is { Enabled: true };
        Need = hasItem ? _item!.Change(need, axis) : need;
        Stretch = MathF.Max(stretches ? 1 : 0, hasItem ? _item!.Stretch[axis] : 0);
    }

    private void Arrange(int axis)
    {
        if (_items.Count == 0)
            return;
        _group!.Arrange(_items, axis, rectangle.SizeNow);
        foreach (LayoutBox item in _items)
            item.Arrange(axis);
    }

    /// <summary>The length that the object was given by whoever made or changed it, not by a layout.</summary>
    private float OwnLength(int axis)
    {
        float now = rectangle.Now.SizeDelta[axis];
        if (now != _placedSize[axis])
            _ownSize = _ownSize.WithElement(axis, now);
        return _ownSize[axis];
    }

    private LayoutNeed NeedOfContent(int axis, bool mustHaveContent)
    {
        float width = axis == 0 ? 0 : rectangle.SizeNow.X;
        if (HasGroup)
            return _group!.Measure(_items, axis, width);

        for (int i = 0; i < rectangle.Host.Components.Count; i++)
        {
            if (rectangle.Host.Components[i] is not IMeasured content || !rectangle.Host.Components[i].Enabled)
                continue;
            float wish = axis == 0 ? content.WishedWidth : content.WishedHeight(width);
            return new LayoutNeed(axis == 0 && content.GivesWay ? 0 : wish, wish);
        }
        return mustHaveContent
            ? throw new InvalidOperationException($"\"{rectangle.Name}\" fits its size to its content, but has no text, picture or layout. Give it a RowLayout or ColumnLayout, or a size of its own.")
            : default;
    }
}
