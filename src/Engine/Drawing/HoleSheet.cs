using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// The texture of a <see cref="HoleMask"/>. Soft edges need few pixels, so it is small and painted on the processor,
/// and only when a hole has changed.
/// </summary>
internal sealed class HoleSheet
{
    private const int Width = 480;
    private const int Height = 270;
    private const int BytesInPixel = 4;

    /// <summary>Units from the edge of the hole to where the sheet is whole.</summary>
    private const float Softness = 28;

    /// <summary>Units; less in small holes.</summary>
    private const float CornerRadius = 40;

    private readonly byte[] _pixels = new byte[Width * Height * BytesInPixel];
    private readonly List<Rect> _holes = [];
    private Rect _area;

    public int Texture { get; } = World.Current.Backend.CreateTexture(Width, Height, repeat: false);

    /// <param name="area">The sheet.</param>
    /// <param name="holes">Rectangles on it.</param>
    public void Cut(in Rect area, ReadOnlySpan<Rect> holes)
    {
        if (area == _area && holes.SequenceEqual(CollectionsMarshal.AsSpan(_holes)))
            return;
        _area = area;
        _holes.Clear();
        _holes.AddRange(holes);
        Array.Fill(_pixels, byte.MaxValue);
        foreach (Rect hole in holes)
            Cut(hole);
        World.Current.Backend.UpdateTexture(Texture, 0, 0, Width, Height, _pixels);
    }

    private void Cut(in Rect hole)
    {
        Vector2 unitsInPixel = _area.Size / new Vector2(Width, Height);
        Vector2 half = hole.Size / 2;
        float radius = MathF.Min(CornerRadius, MathF.Min(half.X, half.Y));
        int left = Math.Max(0, (int)((hole.X - Softness - _area.X) / unitsInPixel.X));
        int right = Math.Min(Width, 1 + (int)((hole.Right + Softness - _area.X) / unitsInPixel.X));
        int top = Math.Max(0, (int)((_area.Top - hole.Top - Softness) / unitsInPixel.Y));
        int bottom = Math.Min(Height, 1 + (int)((_area.Top - hole.Y + Softness) / unitsInPixel.Y));
        for (int y = top; y < bottom; y++)
        {
            for (int x = left; x < right; x++)
            {
                var place = new Vector2(_area.X + ((x + 0.5f) * unitsInPixel.X), _area.Top - ((y + 0.5f) * unitsInPixel.Y));
                // How far it is from the edge of a rectangle with round corners.
                Vector2 beyond = Vector2.Abs(place - hole.Center) - half + new Vector2(radius);
                float distance = Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - radius;
                float part = Math.Clamp(distance / Softness, 0, 1);
                byte opacity = (byte)(255 * part * part * (3 - (2 * part)));
                Span<byte> pixel = _pixels.AsSpan(((y * Width) + x) * BytesInPixel, BytesInPixel);
                pixel.Fill(Math.Min(opacity, pixel[0]));
            }
        }
    }
}

/// <summary>Textures are never freed, so unused sheets are kept here for reuse.</summary>
internal sealed class HoleSheets
{
    private readonly Stack<HoleSheet> _free = new();

    public HoleSheet Take() => _free.TryPop(out HoleSheet? sheet) ? sheet : new HoleSheet();

    public void GiveBack(HoleSheet sheet) => _free.Push(sheet);
}
