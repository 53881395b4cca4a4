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
    private const uint InAllChannels = 0x01010101;

    /// <summary>Units from the edge of the hole to where the sheet is whole.</summary>
    private const float Softness = 28;

    /// <summary>Units; less in small holes.</summary>
    private const float CornerRadius = 40;

    /// <summary>The rim of a round hole reaches so many times as far as the hole itself.</summary>
    private const float RoundReach = 1.45f;

    private readonly byte[] _pixels = new byte[Width * Height * BytesInPixel];
    private readonly List<HoleShape> _holes = [];
    private Rect _area;

    public int Texture { get; } = World.Current.Backend.CreateTexture(Width, Height, repeat: false);

    /// <param name="area">The sheet.</param>
    /// <param name="holes">Their areas lie on it.</param>
    public void Cut(in Rect area, ReadOnlySpan<HoleShape> holes)
    {
        if (area == _area && holes.SequenceEqual(CollectionsMarshal.AsSpan(_holes)))
            return;
        _area = area;
        _holes.Clear();
        _holes.AddRange(holes);
        Array.Fill(_pixels, byte.MaxValue);
        foreach (HoleShape hole in holes)
            Cut(hole);
        World.Current.Backend.UpdateTexture(Texture, 0, 0, Width, Height, _pixels);
    }

    private void Cut(in HoleShape hole)
    {
        Vector2 unitsInPixel = _area.Size / new Vector2(Width, Height);
        Vector2 half = hole.Area.Size / 2;
        Vector2 reach = hole.IsRound ? half * RoundReach : half + new Vector2(Softness);
        // From the upper left corner of the sheet, like its pixels.
        var middle = new Vector2(hole.Area.Center.X - _area.X, _area.Top - hole.Area.Center.Y);
        int left = Math.Max(0, (int)((middle.X - reach.X) / unitsInPixel.X));
        int right = Math.Min(Width, 1 + (int)((middle.X + reach.X) / unitsInPixel.X));
        int top = Math.Max(0, (int)((middle.Y - reach.Y) / unitsInPixel.Y));
        int bottom = Math.Min(Height, 1 + (int)((middle.Y + reach.Y) / unitsInPixel.Y));
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(_pixels.AsSpan());
        for (int y = top; y < bottom; y++)
        {
            for (int x = left; x < right; x++)
            {
                ref uint pixel = ref pixels[(y * Width) + x];
                if (pixel == 0)
                    continue;
                Vector2 away = (new Vector2(x + 0.5f, y + 0.5f) * unitsInPixel) - middle;
                float part = Math.Clamp(hole.IsRound ? IntoRoundRim(away, half) : IntoSquareRim(away, half), 0, 1);
                float opacity = 1 - (hole.Strength * (1 - (part * part * (3 - (2 * part)))));
                // Multiplied, so that neighbouring holes melt into each other without a crease.
                pixel = (uint)((byte)pixel * opacity) * InAllChannels;
            }
        }
    }

    /// <summary>0 at the edge of the ellipse, 1 where the sheet is whole.</summary>
    private static float IntoRoundRim(Vector2 away, Vector2 half) => ((away / half).Length() - 1) / (RoundReach - 1);

    /// <summary>The same for a rectangle with round corners.</summary>
    private static float IntoSquareRim(Vector2 away, Vector2 half)
    {
        float radius = MathF.Min(CornerRadius, MathF.Min(half.X, half.Y));
        Vector2 beyond = Vector2.Abs(away) - half + new Vector2(radius);
        return (Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - radius) / Softness;
    }
}

/// <summary>A <see cref="Hole"/> as its sheet sees it.</summary>
internal readonly record struct HoleShape(Rect Area, bool IsRound, float Strength);

/// <summary>Textures are never freed, so unused sheets are kept here for reuse.</summary>
internal sealed class HoleSheets
{
    private readonly Stack<HoleSheet> _free = new();

    public HoleSheet Take() => _free.TryPop(out HoleSheet? sheet) ? sheet : new HoleSheet();

    public void GiveBack(HoleSheet sheet) => _free.Push(sheet);
}
