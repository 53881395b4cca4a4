using System.Numerics;

namespace Engine.Drawing;

/// <summary>The window, as the game sees it.</summary>
public static class Screen
{
    /// <summary>Windows are laid out for this size; it always fits.</summary>
    internal static readonly Vector2 Design = new(1920, 1080);

    /// <summary>Pixels.</summary>
    public static Vector2 Size
    {
        get
        {
            // A window may be shrunk to nothing, and no calculation here may divide by zero.
            (int width, int height) = World.Current.Backend.Window;
            return new Vector2(Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>Pixels for one canvas unit.</summary>
    public static float Ratio => MathF.Min(Size.X / Design.X, Size.Y / Design.Y);

    /// <summary>What no notch or rounded corner covers, in pixels.</summary>
    public static Rect SafeArea => new(0, 0, Size.X, Size.Y);
}
