using System.Numerics;

namespace Engine.Backends;

/// <summary>Reads between the pixels of a texture, or of one of its smaller copies. Mixing two copies would cost the far view a third more.</summary>
internal readonly struct TextureSampler
{
    private const float One = 256;

    private readonly MemoryTexture.Level _level;
    private readonly bool _repeats;

    /// <param name="texture">With its smaller copies made.</param>
    /// <param name="perX">How far the place in the texture moves from one pixel of the screen to the next on the right.</param>
    /// <param name="perY">The same for the next below.</param>
    public TextureSampler(MemoryTexture texture, Vector4 perX, Vector4 perY)
    {
        var size = new Vector2(texture.Width, texture.Height);
        float step = MathF.Max((new Vector2(perX.X, perX.Y) * size).Length(), (new Vector2(perY.X, perY.Y) * size).Length());
        _level = texture.Copy(Batch.LevelFor(step));
        _repeats = texture.Repeats;
    }

    /// <param name="place">X and Y from 0 to 1, from the upper left corner of the texture.</param>
    public uint At(Vector4 place)
    {
        MemoryTexture.Level level = _level;
        const int Half = 128;
        int x = (int)MathF.Floor(place.X * level.Width * One) - Half;
        int y = (int)MathF.Floor(place.Y * level.Height * One) - Half;
        int left = Inside(x >> 8, level.Width);
        int right = Inside((x >> 8) + 1, level.Width);
        int above = Inside(y >> 8, level.Height) * level.Width;
        int below = Inside((y >> 8) + 1, level.Height) * level.Width;
        uint partOfRight = (uint)(x & 255);
        return PixelMath.Mix(
            PixelMath.Mix(level.Pixels[above + left], level.Pixels[above + right], partOfRight),
            PixelMath.Mix(level.Pixels[below + left], level.Pixels[below + right], partOfRight),
            (uint)(y & 255));
    }

    private int Inside(int place, int size)
    {
        if ((uint)place < (uint)size)
            return place;
        if (!_repeats)
            return place < 0 ? 0 : size - 1;
        int rest = place % size;
        return rest < 0 ? rest + size : rest;
    }
}
