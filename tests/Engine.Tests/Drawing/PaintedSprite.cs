using System.Numerics;
using Engine.Assets;

namespace Engine.Tests.Drawing;

/// <summary>Small pictures whose colours tell where each pixel went. One pixel of them is one of the small window.</summary>
internal static class PaintedSprite
{
    private const float PixelsPerUnit = 0.1f;

    /// <summary>Each letter is a pixel: r, g, b, w, or a dot for a clear one.</summary>
    public static Sprite Make(string[] rows, Sides border = default, Sides outside = default, Vector2? foot = null, Rect body = default, Rect? shown = null)
    {
        var size = new Vector2(rows[0].Length, rows.Length);
        return new Sprite("Painted", size, shown ?? new Rect(0, 0, size.X, size.Y), new Rect(0, 0, 1, 1), new PaintedPage(rows))
        {
            PixelsPerUnit = PixelsPerUnit,
            Border = border,
            Outside = outside,
            Foot = foot,
            Body = body,
        };
    }

    private sealed class PaintedPage : Page
    {
        public PaintedPage(string[] rows)
        {
            IBackend backend = World.Current.Backend;
            Texture = backend.CreateTexture(rows[0].Length, rows.Length, repeat: false);
            byte[] pixels = [.. rows.SelectMany(row => row).SelectMany(Rgba)];
            backend.UpdateTexture(Texture, 0, 0, rows[0].Length, rows.Length, pixels);
        }

        public override int Texture { get; }

        private static byte[] Rgba(char letter) => letter switch
        {
            'r' => [255, 0, 0, 255],
            'g' => [0, 255, 0, 255],
            'b' => [0, 0, 255, 255],
            'w' => [255, 255, 255, 255],
            _ => [0, 0, 0, 0],
        };
    }
}
