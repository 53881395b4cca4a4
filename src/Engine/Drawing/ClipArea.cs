using System.Numerics;

namespace Engine.Drawing;

/// <summary>Nothing below is seen or touched outside this rectangle.</summary>
public sealed class ClipArea : Component
{
    private ClipArea? _above;
    private Canvas? _canvas;

    /// <summary>The part of the window that this area and all around it leave open, in whole pixels.</summary>
    internal Rect Open
    {
        get
        {
            Rect own = RectTransform.AreaNow.Under(Transform.WorldMatrix * _canvas!.Eye.View); // Whoever draws has found it below a canvas.
            float left = MathF.Round(own.X);
            float bottom = MathF.Round(own.Y);
            var whole = new Rect(left, bottom, MathF.Round(own.Right) - left, MathF.Round(own.Top) - bottom);
            return _above is null ? whole : whole.Common(_above.Open);
        }
    }

    internal void StandIn(Canvas canvas, ClipArea? above)
    {
        _canvas = canvas;
        _above = above;
    }

    /// <summary>Whether a point of the screen lies inside this area and all around it.</summary>
    internal bool IsOpenAt(Vector2 screenPoint) =>
        RectTransform.AreaNow.HoldsUnder(Transform.WorldMatrix * _canvas!.Eye.View, screenPoint) && (_above is null || _above.IsOpenAt(screenPoint));

    private protected override void OnEnabledChanged() => World.Current.DrawingChanged(Host);
}
