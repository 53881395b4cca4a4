using System.Numerics;

namespace Engine.Backends;

/// <summary>Tells how much a frame asks of a graphics card, whatever the computer is busy with.</summary>
internal static class Overdraw
{
    /// <summary>How often each pixel of the window is painted, on average. A quad counts with the upright rectangle around it.</summary>
    public static double Of(ReadOnlySpan<Corner> corners, (int Width, int Height) window)
    {
        var whole = new Rect(0, 0, window.Width, window.Height);
        double pixels = 0;
        for (int i = 0; i < corners.Length; i += 4)
        {
            Rect painted = Rect.Around([Place(corners[i]), Place(corners[i + 1]), Place(corners[i + 2]), Place(corners[i + 3])]).Common(whole);
            pixels += painted.Width * painted.Height;
        }
        return pixels / (whole.Width * whole.Height);
    }

    private static Vector2 Place(in Corner corner) => new(corner.X, corner.Y);
}
