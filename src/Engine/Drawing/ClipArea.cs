using System.Numerics;

namespace Engine.Drawing;

/// <summary>Nothing below is seen or touched outside this rectangle.</summary>
public sealed class ClipArea : Component
{
    private ClipArea? _above;
    private Canvas? _canvas;

    /// <summary>The part of its rectangle that is open, 0 to 1 from the lower left corner; null: all of it.</summary>
    public Rect? Part { get; set; }

    /// <summary>The part of the window that this area and all around it leave open, in whole pixels.</summary>
    internal Rect Open
    {
        get
        {
            Rect own = Area.Under(Transform.WorldMatrix * _canvas!.Eye.View); // Whoever draws has found it below a canvas.
            float left = MathF.Round(own.X);
            float bottom = MathF.Round(own.Y);
            var whole = new Rect(left, bottom, MathF.Round(own.Right) - left, MathF.Round(own.Top) - bottom);
            return _above is null ? whole : whole.Common(_above.Open);
        }
    }

    private Rect Area
    {
        get
        {
            Rect all = RectTransform.AreaNow;
            return Part is { } part ? new Rect(all.X + (part.X * all.Width), all.Y + (part.Y * all.Height), part.Width * all.Width, part.Height * all.Height) : all;
        }
    }

    internal void StandIn(Canvas canvas, ClipArea? above)
    {
        _canvas = canvas;
        _above = above;
    }

    /// <summary>Whether a point of the screen lies inside this area and all around it.</summary>
    internal bool IsOpenAt(Vector2 screenPoint) =>
        Area.HoldsUnder(Transform.WorldMatrix * _canvas!.Eye.View, screenPoint) && (_above is null || _above.IsOpenAt(screenPoint));

    private protected override void OnEnabledChanged() => World.Current.DrawingChanged(Host);
}
