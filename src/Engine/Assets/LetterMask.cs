using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Assets;

/// <summary>How much of each pixel a letter covers, 0 to 255, the upper row first.</summary>
/// <param name="Left">From the start of the letter to the first column, in pixels.</param>
/// <param name="Top">From the baseline to the first row, downwards.</param>
/// <param name="Width">Columns.</param>
/// <param name="Height">Rows.</param>
internal sealed record LetterMask(int Left, int Top, int Width, int Height)
{
    public byte[] Pixels { get; } = new byte[Width * Height];

    /// <summary>The same letter drawn with a round pen, as its outline.</summary>
    /// <param name="radius">Of the pen, in pixels.</param>
    /// <param name="drop">How far the outline is drawn out downwards.</param>
    public LetterMask Widened(float radius, float drop)
    {
        int side = (int)MathF.Ceiling(radius);
        int below = side + (int)MathF.Ceiling(drop);
        var wide = new LetterMask(Left - side, Top - side, Width + (2 * side), Height + side + below);
        byte[] letter = new byte[wide.Pixels.Length];
        for (int y = 0; y < Height; y++)
            Pixels.AsSpan(y * Width, Width).CopyTo(letter.AsSpan(y * wide.Width));

        // The pen is a set of steps; the letter is laid over itself once for each. Its rows have room at the right, so a
        // step to the side is only another place in the same long row of bytes.
        for (int y = 0; y <= side + below; y++)
        {
            for (int x = 0; x <= 2 * side; x++)
            {
                float acrossPen = x - side;
                float alongPen = y - side - Math.Clamp(y - side, 0, drop);
                if ((acrossPen * acrossPen) + (alongPen * alongPen) <= radius * radius)
                    LayOver(wide.Pixels.AsSpan((y * wide.Width) + x), letter);
            }
        }
        return wide;
    }

    /// <summary>Half as wide and high; each pixel is the middle of four.</summary>
    public LetterMask Halved()
    {
        // The first column and row may lie between two of the larger pixels.
        int left = (int)MathF.Floor(Left / 2f);
        int top = (int)MathF.Floor(Top / 2f);
        int right = (int)MathF.Ceiling((Left + Width) / 2f);
        int bottom = (int)MathF.Ceiling((Top + Height) / 2f);
        var half = new LetterMask(left, top, right - left, bottom - top);
        for (int y = 0; y < half.Height; y++)
        {
            for (int x = 0; x < half.Width; x++)
            {
                int fromX = ((left + x) * 2) - Left;
                int fromY = ((top + y) * 2) - Top;
                half.Pixels[(y * half.Width) + x] = (byte)((At(fromX, fromY) + At(fromX + 1, fromY) + At(fromX, fromY + 1) + At(fromX + 1, fromY + 1) + 2) / 4);
            }
        }
        return half;
    }

    private int At(int x, int y) => x < 0 || y < 0 || x >= Width || y >= Height ? 0 : Pixels[(y * Width) + x];

    /// <summary>Each pixel becomes the fuller one of two. Optimised from the first call, because loading makes hundreds of letters.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void LayOver(Span<byte> target, ReadOnlySpan<byte> layer)
    {
        int length = Math.Min(target.Length, layer.Length);
        int i = 0;
        for (; i <= length - Vector<byte>.Count; i += Vector<byte>.Count)
            Vector.Max(new Vector<byte>(target[i..]), new Vector<byte>(layer[i..])).CopyTo(target[i..]);
        for (; i < length; i++)
            target[i] = Math.Max(target[i], layer[i]);
    }
}
