/*
 * Keeps a texture's pixels, one uint for each, in levels that are made when first asked for.
 * Update writes into level 0 at once, while FillLater only queues a part; both mark the smaller
 * levels as stale. MakeSmallerCopies reads the queue, halves each level into the next and clears
 * the mark, so it has to run after a change before the pixels are used.
 */
using System.Runtime.InteropServices;

namespace Engine.Backends;

/// <summary>A texture in ordinary memory, with smaller copies for small sizes like those of a graphics card.</summary>
internal sealed class MemoryTexture(int width, int height, bool repeats)
{
    private readonly Level?[] _levels = new Level?[Batch.SmallestLevel + 1];
    private readonly List<TexturePart> _waiting = [];
    private bool _isStale = true;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public bool Repeats { get; } = repeats;

    public void Update(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (x < 0 || y < 0 || x + width > Width || y + height > Height)
            throw new ArgumentException($"{width} x {height} pixels at {x}, {y} do not fit into a texture of {Width} x {Height}.");
        if (rgba.Length != width * height * sizeof(uint))
            throw new ArgumentException($"{width} x {height} pixels have {width * height * sizeof(uint)} bytes, not {rgba.Length}.");

        uint[] target = Copy(0).Pixels;
        ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(rgba);
        // Rows lie Width apart in the target but width apart in the source: in a texture 8 wide, a
        // part at 2, 1 starts at index 10.
        for (int row = 0; row < height; row++)
            pixels.Slice(row * width, width).CopyTo(target.AsSpan(((y + row) * Width) + x));
        _isStale = true;
    }

    /// <summary>Reads the pixels of a part when they are first needed.</summary>
    public void FillLater(TexturePart part)
    {
        _waiting.Add(part);
        _isStale = true;
    }

    /// <summary>The whole texture for 0, each next one half as wide and high.</summary>
    public Level Copy(int level) => _levels[level] ??= new Level(Math.Max(1, Width >> level), Math.Max(1, Height >> level));

    public void MakeSmallerCopies()
    {
        if (!_isStale)
            return;
        ReadWhatWaits();
        // Must go upwards, as each level is made from the one before.
        for (int i = 1; i <= Batch.SmallestLevel; i++)
            Copy(i - 1).HalveInto(Copy(i));
        // Cleared last, because Update sets it again for each part that waited.
        _isStale = false;
    }

    private void ReadWhatWaits()
    {
        foreach (TexturePart part in _waiting)
        {
            var pixels = new byte[part.Width * part.Height * sizeof(uint)];
            part.Read(pixels);
            Update(part.X, part.Y, part.Width, part.Height, pixels);
        }
        _waiting.Clear();
    }

    internal sealed class Level(int width, int height)
    {
        public int Width { get; } = width;

        public int Height { get; } = height;

        public uint[] Pixels { get; } = new uint[width * height];

        /// <summary>
        /// Pointers have no bounds check, so half needs the size that Copy gives the next level.
        /// </summary>
        public unsafe void HalveInto(Level half)
        {
            fixed (uint* from = Pixels, to = half.Pixels)
                PixelMath.Halve(from, Width, Height, to);
        }
    }
}
