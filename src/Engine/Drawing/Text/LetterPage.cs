using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>A texture that fills with letters, row by row.</summary>
internal sealed class LetterPage : Page
{
    public const int Size = 1024;

    /// <summary>So that smaller copies of the texture do not mix neighbours.</summary>
    private const int Gap = 2;

    /// <summary>Width and height of the largest letter that has room.</summary>
    public const int Largest = Size - Gap;

    private readonly IBackend _backend = World.Current.Backend;
    private int _x;
    private int _y;
    private int _rowHeight;

    public LetterPage() => Texture = _backend.CreateTexture(Size, Size, repeat: false, isMask: true);

    public override int Texture { get; }

    /// <summary>Forgets all letters.</summary>
    public void Clear() => (_x, _y, _rowHeight) = (0, 0, 0);

    /// <summary>Adds a letter; null if it has no room left. The place counts from 0 to 1.</summary>
    public Rect? Add(LetterMask mask)
    {
        // Each letter brings its own empty border, which also wipes out what an earlier one left there.
        int width = WithGap(mask.Width);
        int height = WithGap(mask.Height);
        if (_x + width > Size)
            (_x, _y, _rowHeight) = (0, _y + _rowHeight, 0);
        if (width > Size || _y + height > Size)
            return null;

        var part = new TexturePart(Texture, _x, _y, width, height, pixels => Write(mask, width, pixels));
        _backend.FillTexture(part);
        _backend.Await(part);
        var place = new Rect((_x + (Gap / 2f)) / Size, (_y + (Gap / 2f)) / Size, (float)mask.Width / Size, (float)mask.Height / Size);
        _x += width;
        _rowHeight = Math.Max(_rowHeight, height);
        return place;
    }

    /// <summary>Parts of textures have whole eights of pixels.</summary>
    private static int WithGap(int length) => (length + Gap + 7) / 8 * 8;

    private static void Write(LetterMask mask, int width, Span<byte> pixels)
    {
        const int BytesInPixel = 4;
        for (int y = 0; y < mask.Height; y++)
        {
            int target = (((y + (Gap / 2)) * width) + (Gap / 2)) * BytesInPixel;
            for (int x = 0; x < mask.Width; x++, target += BytesInPixel)
                pixels.Slice(target, BytesInPixel).Fill(mask.Pixels[(y * mask.Width) + x]);
        }
    }
}
