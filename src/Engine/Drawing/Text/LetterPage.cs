using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>A texture that fills with letters. They stand in rows of like height, because texts of all sizes take turns.</summary>
internal sealed class LetterPage : Page
{
    public const int Size = 1024;

    /// <summary>So that smaller copies of the texture do not mix neighbours.</summary>
    private const int Gap = 2;

    /// <summary>Parts of textures have whole eights of pixels.</summary>
    private const int Step = 8;

    /// <summary>Width and height of the largest letter that has room.</summary>
    public const int Largest = Size - Gap;

    private readonly IBackend _backend = World.Current.Backend;
    private readonly List<Row> _rows = [];

    public LetterPage() => Texture = _backend.CreateTexture(Size, Size, repeat: false, isMask: true);

    public override int Texture { get; }

    public void GiveBack() => _backend.DeleteTexture(Texture);

    /// <summary>Adds a letter; null if it has no room left. The place counts from 0 to 1.</summary>
    public Rect? Add(LetterMask mask)
    {
        // Each letter brings its own empty border, because a new texture may hold anything.
        int width = WithGap(mask.Width);
        int height = WithGap(mask.Height);
        if (FindRow(width, height) is not { } row)
            return null;

        var part = new TexturePart(Texture, row.End, row.Top, width, height, pixels => Write(mask, width, pixels));
        _backend.FillTexture(part);
        _backend.Await(part);
        var place = new Rect((row.End + (Gap / 2f)) / Size, (row.Top + (Gap / 2f)) / Size, (float)mask.Width / Size, (float)mask.Height / Size);
        row.End += width;
        return place;
    }

    /// <summary>The row of least height that has room. Where it would waste much of that, a new one is begun, as long as the page has room below.</summary>
    private Row? FindRow(int width, int height)
    {
        Row? best = null;
        foreach (Row row in _rows)
        {
            if (row.Height >= height && row.End + width <= Size && (best is null || row.Height < best.Height))
                best = row;
        }
        int top = _rows.Count == 0 ? 0 : _rows[^1].Top + _rows[^1].Height;
        if (best?.Height <= height + Step || width > Size || top + height > Size)
            return best;
        _rows.Add(new Row(top, height));
        return _rows[^1];
    }

    private static int WithGap(int length) => (length + Gap + Step - 1) / Step * Step;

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

    private sealed class Row(int top, int height)
    {
        public int Top { get; } = top;

        public int Height { get; } = height;

        /// <summary>Of its last letter.</summary>
        public int End { get; set; }
    }
}
