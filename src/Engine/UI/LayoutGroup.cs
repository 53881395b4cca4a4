using System.Numerics;

namespace Engine.UI;

/// <summary>Places the children of its object. Inactive ones take no room.</summary>
public abstract class LayoutGroup : LayoutPart
{
    private Sides _padding;
    private Vector2 _align;

    private protected LayoutGroup(Vector2 align) => _align = align;

    /// <summary>Free room between the edges and the children.</summary>
    public Sides Padding
    {
        get => _padding;
        set => Set(ref _padding, value);
    }

    /// <summary>Where the children gather when there is room left: 0 left or bottom, 0.5 middle, 1 right or top.</summary>
    public Vector2 Align
    {
        get => _align;
        set => Set(ref _align, value);
    }

    /// <summary>The room that the children need, padding included.</summary>
    /// <param name="items">The children, measured along this axis.</param>
    /// <param name="axis">0: widths, 1: heights.</param>
    /// <param name="width">Of the whole object; known only when heights are asked for.</param>
    internal abstract LayoutNeed Measure(List<LayoutBox> items, int axis, float width);

    /// <summary>Places the children along one axis.</summary>
    internal abstract void Arrange(List<LayoutBox> items, int axis, Vector2 size);

    private protected float PaddingBefore(int axis) => axis == 0 ? _padding.Left : _padding.Top;

    private protected float PaddingOf(int axis) => axis == 0 ? _padding.Width : _padding.Height;

    /// <summary>How much of the room left over lies before the first child.</summary>
    private protected float AlignFromStart(int axis) => axis == 0 ? _align.X : 1 - _align.Y;
}

/// <summary>How much room something needs along one axis.</summary>
/// <param name="Least">Down to this it gives way where room is short.</param>
/// <param name="Wish">What it takes where there is enough.</param>
internal readonly record struct LayoutNeed(float Least, float Wish);
