using System.Numerics;

namespace Engine.Drawing;

/// <summary>Rectangles that were moved, turned and scaled.</summary>
internal static class RectPlacing
{
    /// <summary>The smallest upright rectangle around it, once it was placed so.</summary>
    public static Rect Under(this in Rect rect, in Matrix3x2 placing)
    {
        Vector2 center = Vector2.Transform(rect.Center, placing);
        float width = (MathF.Abs(placing.M11) * rect.Width) + (MathF.Abs(placing.M21) * rect.Height);
        float height = (MathF.Abs(placing.M12) * rect.Width) + (MathF.Abs(placing.M22) * rect.Height);
        return new Rect(center.X - (width / 2), center.Y - (height / 2), width, height);
    }

    /// <summary>Whether it covers a point, once it was placed so. What has no extent covers nothing.</summary>
    public static bool HoldsUnder(this in Rect rect, in Matrix3x2 placing, Vector2 point) =>
        Matrix3x2.Invert(placing, out Matrix3x2 back) && rect.Contains(Vector2.Transform(point, back));
}
