using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine.Assets;

/// <summary>A font file: the shapes and measures of its letters. All lengths are parts of the font size.</summary>
[SuppressMessage("Design", "CA1001", Justification = "The reader would only free a copy of the file, and it has none.")]
internal sealed unsafe class FontFile
{
    /// <summary>French puts this space before some marks. Few fonts have it, and half a normal space looks the same.</summary>
    private const int NarrowSpace = 0x202F;

    private readonly stbtt_fontinfo _info = new();
    private readonly byte[] _data; // Pinned, because the reader keeps a pointer into it.
    private readonly float _unit;
    private readonly Dictionary<int, (int Glyph, float Advance)> _letters = [];
    private readonly Dictionary<(int, int), float> _kernings = [];

    public FontFile(string path)
    {
        using Stream file = ContentFiles.Open(path);
        _data = GC.AllocateUninitializedArray<byte>((int)file.Length, pinned: true);
        file.ReadExactly(_data);
        fixed (byte* start = _data)
        {
            if (!HasWholeTables(_data) || stbtt_InitFont(_info, start, 0) == 0)
                throw new ContentException($"{path} is no font file that the game can read. It must be a TrueType font.");
        }
        _unit = stbtt_ScaleForMappingEmToPixels(_info, 1);
        Middle = MiddleOf(Has('国') ? '国' : 'H');
    }

    /// <summary>Half the height of its capitals and digits, or the middle of Chinese ones.</summary>
    public float Middle { get; }

    public bool Has(int letter) => Find(letter).Glyph != 0;

    /// <summary>How far the next letter lies from this one.</summary>
    public float Advance(int letter) => Find(letter).Advance;

    /// <summary>How much nearer two letters stand than others, such as A and V; mostly below 0.</summary>
    public float Kerning(int left, int right)
    {
        if (_kernings.TryGetValue((left, right), out float known))
            return known;
        float kerning = stbtt_GetGlyphKernAdvance(_info, Find(left).Glyph, Find(right).Glyph) * _unit;
        _kernings[(left, right)] = kerning;
        return kerning;
    }

    /// <summary>Paints a letter; null if nothing of it can be seen. May run on another thread.</summary>
    /// <param name="letter">Its code.</param>
    /// <param name="size">Of the font, in pixels.</param>
    /// <param name="shift">How far to the right of a whole pixel it begins.</param>
    public LetterMask? Paint(int letter, float size, float shift)
    {
        float scale = _unit * size;
        int glyph = GlyphOf(letter);
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBoxSubpixel(_info, glyph, scale, scale, shift, 0, &left, &top, &right, &bottom);
        if (right <= left || bottom <= top)
            return null;
        var mask = new LetterMask(left, top, right - left, bottom - top);
        stbtt_vertex* vertices;
        int count = stbtt_GetGlyphShape(_info, glyph, &vertices);
        try
        {
            new LetterShape(new ReadOnlySpan<stbtt_vertex>(vertices, count), scale, shift, mask).Paint();
            return mask;
        }
        finally
        {
            stbtt_FreeShape(_info, vertices);
        }
    }

    /// <summary>The font reader follows the file's offsets without checking them, so a damaged file would crash the game.</summary>
    private static bool HasWholeTables(ReadOnlySpan<byte> data)
    {
        const int HeaderLength = 12;
        const int EntryLength = 16;
        if (data.Length < HeaderLength)
            return false;
        int count = BinaryPrimitives.ReadUInt16BigEndian(data[4..]);
        if (data.Length < HeaderLength + (count * EntryLength))
            return false;
        for (int i = 0; i < count; i++)
        {
            ReadOnlySpan<byte> entry = data.Slice(HeaderLength + (i * EntryLength), EntryLength);
            if ((long)BinaryPrimitives.ReadUInt32BigEndian(entry[8..]) + BinaryPrimitives.ReadUInt32BigEndian(entry[12..]) > data.Length)
                return false;
        }
        return true;
    }

    private (int Glyph, float Advance) Find(int letter)
    {
        if (_letters.TryGetValue(letter, out (int, float) known))
            return known;
        int glyph = GlyphOf(letter);
        int advance, bearing;
        stbtt_GetGlyphHMetrics(_info, glyph, &advance, &bearing);
        return _letters[letter] = (glyph, advance * (letter == NarrowSpace ? _unit / 2 : _unit));
    }

    private int GlyphOf(int letter) => stbtt_FindGlyphIndex(_info, letter == NarrowSpace ? ' ' : letter);

    private float MiddleOf(int letter)
    {
        int left, bottom, right, top;
        stbtt_GetGlyphBox(_info, Find(letter).Glyph, &left, &bottom, &right, &top);
        return (bottom + top) * _unit / 2;
    }
}
