/*
 * Turns a frame's corners and batches into a Picture without a graphics card. Paint is the way in:
 * it makes a painter for one picture, draws, and copies the pixels out. Work narrows from Draw,
 * which shares out bands of rows, through DrawBand, which clips each batch to its band, to
 * DrawTriangle, which finds the covered pixels, samples, shades and blends. The bands write to one
 * pixel array but to separate rows, so they need no lock. Corners and clips count Y upwards and
 * rows count downwards, so both are flipped on the way.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Backends;

/// <summary>Draws quads on the processor, as the shader of the real window does on the graphics card.</summary>
internal sealed class QuadPainter
{
    private const int RowsInBand = 24;
    private const uint Black = 0xff000000;

    private readonly int _width;
    private readonly int _height;

    /// <summary>Red in the lowest byte, the upper row first.</summary>
    private readonly uint[] _pixels;

    private QuadPainter(int width, int height)
    {
        _width = width;
        _height = height;
        _pixels = new uint[width * height];
        // Starting opaque keeps each pixel opaque: under a front alpha of 128, Over leaves 127 of
        // the 255 beneath, and 128 + 127 is 255 again.
        Array.Fill(_pixels, Black);
    }

    public static Picture Paint(int width, int height, Corner[] corners, Batch[] batches, IReadOnlyDictionary<int, MemoryTexture> textures)
    {
        var painter = new QuadPainter(width, height);
        painter.Draw(corners, batches, textures);
        return new Picture(width, height, MemoryMarshal.AsBytes(painter._pixels.AsSpan()).ToArray());
    }

    /// <summary>Draws on all cores: each takes a band of the picture and goes through all quads.</summary>
    private void Draw(Corner[] corners, Batch[] batches, IReadOnlyDictionary<int, MemoryTexture> textures)
    {
        // Done once for each texture before the bands start, because they use the textures side by
        // side.
        foreach (int texture in batches.Select(batch => batch.Texture).Distinct())
            textures[texture].MakeSmallerCopies();
        // Rounded up so that a short last band is not lost: 100 rows give 123 / 24 = 5 bands, the
        // last with 4 rows. Within a band the batches keep their order, because each is blended
        // over what is already there.
        Parallel.For(0, (_height + RowsInBand - 1) / RowsInBand, band =>
        {
            foreach (Batch batch in batches)
                DrawBand(band * RowsInBand, corners, batch, textures[batch.Texture]);
        });
    }

    private void DrawBand(int top, Corner[] corners, in Batch batch, MemoryTexture texture)
    {
        // ClipY is counted from the bottom. With a height of 100, a ClipY of 10 and a ClipHeight
        // of 30, the clip covers rows 60 to 89.
        int clipBottom = _height - batch.ClipY;
        var area = new PixelArea(
            Left: Math.Max(0, batch.ClipX),
            Top: Math.Max(top, clipBottom - batch.ClipHeight),
            Right: Math.Min(_width, batch.ClipX + batch.ClipWidth),
            Bottom: Math.Min(Math.Min(_height, top + RowsInBand), clipBottom));
        if (area.Left >= area.Right || area.Top >= area.Bottom)
            return;

        Vector3? hue = batch.Hue == 0 ? null : PixelMath.HueShares(batch.Hue);
        for (int i = batch.First; i < batch.First + batch.Count; i += 4)
        {
            ReadOnlySpan<Corner> quad = corners.AsSpan(i, 4);
            float highest = _height - MathF.Max(MathF.Max(quad[0].Y, quad[1].Y), MathF.Max(quad[2].Y, quad[3].Y));
            float lowest = _height - MathF.Min(MathF.Min(quad[0].Y, quad[1].Y), MathF.Min(quad[2].Y, quad[3].Y));
            if (highest >= area.Bottom || lowest <= area.Top)
                continue;
            // The first corner's look counts for the whole quad. With 0, Shade skips greying and
            // light but still applies the colour.
            uint look = batch.IsPlain ? 0 : quad[0].Look;
            DrawTriangle(quad[0], quad[1], quad[2], texture, area, hue, look);
            DrawTriangle(quad[0], quad[2], quad[3], texture, area, hue, look);
        }
    }

    private void DrawTriangle(in Corner first, in Corner second, in Corner third, MemoryTexture texture, in PixelArea area, Vector3? hue, uint look)
    {
        Vector2 a = Place(first);
        Vector2 b = Place(second);
        Vector2 c = Place(third);
        Vector2 toB = b - a;
        Vector2 toC = c - a;
        // Twice the area, its sign telling which way the corners turn. Either sign draws, since
        // Slope divides by it and Cross sorts its ends; zero covers nothing and could not be
        // divided by.
        float surface = (toB.X * toC.Y) - (toB.Y * toC.X);
        if (surface == 0)
            return;

        var places = Slope.Over(a, toB, toC, surface, new Vector4(first.U, first.V, 0, 0), new Vector4(second.U, second.V, 0, 0), new Vector4(third.U, third.V, 0, 0));
        var sampler = new TextureSampler(texture, places.PerX, places.PerY);
        bool hasOneColor = first.Color == second.Color && first.Color == third.Color;
        Slope colors = hasOneColor
            ? default
            : Slope.Over(a, toB, toC, surface, PixelMath.Unpack(first.Color), PixelMath.Unpack(second.Color), PixelMath.Unpack(third.Color));

        int firstRow = Math.Max(area.Top, FirstPixelFrom(MathF.Min(a.Y, MathF.Min(b.Y, c.Y))));
        int endRow = Math.Min(area.Bottom, FirstPixelFrom(MathF.Max(a.Y, MathF.Max(b.Y, c.Y))));
        for (int y = firstRow; y < endRow; y++)
        {
            float middle = y + 0.5f;
            // Begins inside out, so that the first side crossed sets both ends and the second
            // widens them.
            float left = float.MaxValue;
            float right = float.MinValue;
            Cross(a, b, middle, ref left, ref right);
            Cross(b, c, middle, ref left, ref right);
            Cross(c, a, middle, ref left, ref right);
            int endColumn = Math.Min(area.Right, FirstPixelFrom(right));
            for (int x = Math.Max(area.Left, FirstPixelFrom(left)); x < endColumn; x++)
            {
                var pixel = new Vector2(x + 0.5f, middle);
                uint painted = sampler.At(places.At(pixel));
                // Fully transparent, so shading and blending would leave the pixel beneath as it
                // is.
                if (painted == 0)
                    continue;
                if (hue is { } shares)
                    painted = PixelMath.TurnHue(painted, shares);
                uint color = hasOneColor ? first.Color : PixelMath.Pack(colors.At(pixel));
                ref uint below = ref _pixels[(y * _width) + x];
                below = PixelMath.Over(PixelMath.Shade(painted, color, look), below);
            }
        }
    }

    /// <summary>From the upper left corner of the picture, on the fine grid to which graphics cards round.</summary>
    private Vector2 Place(in Corner corner)
    {
        const float StepsInPixel = 256;
        // Flips Y and rounds to 1/256 of a pixel: 10.3 becomes 2637 / 256, about 10.3008.
        return new Vector2(MathF.Round(corner.X * StepsInPixel), MathF.Round((_height - corner.Y) * StepsInPixel)) / StepsInPixel;
    }

    /// <summary>A pixel belongs to what covers its middle; on an edge, to what lies right of it or below.</summary>
    private static int FirstPixelFrom(float edge) => (int)MathF.Ceiling(edge - 0.5f);

    /// <summary>Widens the covered part of a row to where this side of the triangle crosses it.</summary>
    private static void Cross(Vector2 from, Vector2 to, float y, ref float left, ref float right)
    {
        // Always reckoned downwards, so that neighbours with a common side agree on it to the last digit.
        if (from.Y > to.Y)
            (from, to) = (to, from);
        // The lower end is left out, so a corner between an upper and a lower side counts once. A
        // level side always returns here, which keeps the division below from dividing by zero.
        if (y < from.Y || y >= to.Y)
            return;
        float x = from.X + ((y - from.Y) * (to.X - from.X) / (to.Y - from.Y));
        left = MathF.Min(left, x);
        right = MathF.Max(right, x);
    }

    /// <summary>
    /// Right and Bottom are the first column and row outside.
    /// </summary>
    private readonly record struct PixelArea(int Left, int Top, int Right, int Bottom);

    /// <summary>Values that change evenly over a triangle.</summary>
    private readonly record struct Slope(Vector2 Start, Vector4 AtStart, Vector4 PerX, Vector4 PerY)
    {
        /// <summary>
        /// Solves for the steps that lead from A's value to those of B and C. With toB (10, 0), toC
        /// (0, 5) and values rising by 20 and 15, surface is 50, PerX 100 / 50 = 2 and PerY 150 /
        /// 50 = 3.
        /// </summary>
        public static Slope Over(Vector2 start, Vector2 toB, Vector2 toC, float surface, Vector4 atA, Vector4 atB, Vector4 atC) => new(
            start,
            atA,
            (((atB - atA) * toC.Y) - ((atC - atA) * toB.Y)) / surface,
            (((atC - atA) * toB.X) - ((atB - atA) * toC.X)) / surface);

        public Vector4 At(Vector2 pixel) => AtStart + (PerX * (pixel.X - Start.X)) + (PerY * (pixel.Y - Start.Y));
    }
}
