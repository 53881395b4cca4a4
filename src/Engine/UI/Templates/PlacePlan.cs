using System.Numerics;

namespace Engine.UI;

/// <summary>The rectangle of an object, worked out from its attributes.</summary>
internal sealed record PlacePlan(Anchor Anchor, Vector2 Pivot, Vector2 Position, Vector2 SizeDelta)
{
    public Vector2 Scale { get; init; } = Vector2.One;

    public float Turn { get; init; }

    public int Order { get; init; }

    /// <param name="anchor">Where it hangs.</param>
    /// <param name="pivot">Null: goes along with the anchor.</param>
    /// <param name="at">From the anchor.</param>
    /// <param name="size">Counts where it does not stretch.</param>
    /// <param name="margin">Counts where it stretches.</param>
    public static PlacePlan For(Anchor anchor, Vector2? pivot, Vector2 at, Vector2 size, Sides margin)
    {
        Vector2 point = pivot ?? anchor.Pivot;
        if (anchor.IsWide)
        {
            size.X = -margin.Width;
            at.X += margin.Left + (size.X * point.X);
        }
        if (anchor.IsHigh)
        {
            size.Y = -margin.Height;
            at.Y += margin.Bottom + (size.Y * point.Y);
        }
        return new PlacePlan(anchor, point, at, size);
    }

    public void Apply(RectTransform to)
    {
        to.AnchorMin = Anchor.Min;
        to.AnchorMax = Anchor.Max;
        to.Pivot = Pivot;
        to.SizeDelta = SizeDelta;
        to.AnchoredPosition = Position;
        to.LocalScale = Scale;
        to.LocalRotation = Turn;
        to.Order = Order;
    }
}
