using System.Numerics;

namespace Engine.Backends;

/// <summary>Sums with premultiplied colours of four bytes, two of them at a time.</summary>
internal static class PixelMath
{
    private const uint White = 0xffffffff;
    private const uint EveryOther = 0x00ff00ff;

    /// <param name="a">Shown where <paramref name="partOfB"/> is 0.</param>
    /// <param name="b">Shown where it is 256.</param>
    /// <param name="partOfB">Of 256.</param>
    public static uint Mix(uint a, uint b, uint partOfB)
    {
        if (a == b)
            return a;
        uint partOfA = 256 - partOfB;
        uint even = (((a & EveryOther) * partOfA) + ((b & EveryOther) * partOfB)) >> 8;
        uint odd = (((a >> 8) & EveryOther) * partOfA) + (((b >> 8) & EveryOther) * partOfB);
        return (even & EveryOther) | (odd & ~EveryOther);
    }

    public static uint Average(uint a, uint b, uint c, uint d)
    {
        const uint Half = 0x00020002;
        uint even = (a & EveryOther) + (b & EveryOther) + (c & EveryOther) + (d & EveryOther) + Half;
        uint odd = ((a >> 8) & EveryOther) + ((b >> 8) & EveryOther) + ((c >> 8) & EveryOther) + ((d >> 8) & EveryOther) + Half;
        return ((even >> 2) & EveryOther) | (((odd >> 2) & EveryOther) << 8);
    }

    /// <summary>Makes the copy of half the width and height that is shown at small sizes.</summary>
    public static unsafe void Halve(uint* pixels, int width, int height, uint* half)
    {
        int halfWidth = Math.Max(1, width / 2);
        int right = width > 1 ? 1 : 0;
        int below = height > 1 ? width : 0;
        Parallel.For(0, Math.Max(1, height / 2), y =>
        {
            uint* from = pixels + (2 * y * width);
            uint* to = half + (y * halfWidth);
            for (int x = 0; x < halfWidth; x++, from += 2)
                to[x] = Average(from[0], from[right], from[below], from[right + below]);
        });
    }

    /// <summary>Lays one colour over another.</summary>
    public static uint Over(uint front, uint back)
    {
        uint open = 255 - (front >> 24);
        if (open == 0)
            return front;
        uint even = Scale(back & EveryOther, open) + (front & EveryOther);
        uint odd = Scale((back >> 8) & EveryOther, open) + ((front >> 8) & EveryOther);
        return Limit(even) | (Limit(odd) << 8);
    }

    /// <summary>What the shader makes of a colour of the texture: greyed, then coloured, then lit.</summary>
    public static uint Shade(uint painted, uint color, uint look)
    {
        if (look >> 24 != 0)
            painted = Mix(painted, Grey(painted), Part(look >> 24));
        if (color != White)
            painted = Multiply(painted, color);
        if ((look & 0xffffff) != 0)
            painted = Light(painted, look);
        return painted;
    }

    /// <summary>For a turn of the hue: how much each of red, green and blue takes of itself, of the next and of the one before.</summary>
    public static Vector3 HueShares(float degrees)
    {
        (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(degrees));
        float all = (1 - cosine) / 3;
        float across = sine / MathF.Sqrt(3);
        return new Vector3(all + cosine, all - across, all + across);
    }

    /// <param name="painted">A colour of the texture.</param>
    /// <param name="shares">See <see cref="HueShares"/>.</param>
    public static uint TurnHue(uint painted, Vector3 shares)
    {
        Vector4 was = Unpack(painted);
        Vector3 turned = (was.AsVector3() * shares.X) + (new Vector3(was.Y, was.Z, was.X) * shares.Y) + (new Vector3(was.Z, was.X, was.Y) * shares.Z);
        return Pack(new Vector4(Vector3.Min(turned, new Vector3(was.W)), was.W));
    }

    public static Vector4 Unpack(uint color) => new(color & 255, (color >> 8) & 255, (color >> 16) & 255, color >> 24);

    public static uint Pack(Vector4 color)
    {
        color = Vector4.Clamp(color, Vector4.Zero, new Vector4(255)) + new Vector4(0.5f);
        return (uint)color.X | ((uint)color.Y << 8) | ((uint)color.Z << 16) | ((uint)color.W << 24);
    }

    private static uint Grey(uint color)
    {
        uint brightness = (((color & 255) * 77) + (((color >> 8) & 255) * 150) + (((color >> 16) & 255) * 29)) >> 8;
        return (brightness * 0x00010101) | (color & 0xff000000);
    }

    private static uint Multiply(uint color, uint by) =>
        Scale(color & 255, by & 255)
        | (Scale((color >> 8) & 255, (by >> 8) & 255) << 8)
        | (Scale((color >> 16) & 255, (by >> 16) & 255) << 16)
        | (Scale(color >> 24, by >> 24) << 24);

    /// <summary>Light falls only on what is there, and makes nothing brighter than white.</summary>
    private static uint Light(uint color, uint light)
    {
        uint alpha = color >> 24;
        uint lit = color & 0xff000000;
        for (int shift = 0; shift < 24; shift += 8)
        {
            uint before = (color >> shift) & 255;
            lit |= Math.Min(before + Scale((light >> shift) & 255, alpha), Math.Max(before, alpha)) << shift;
        }
        return lit;
    }

    /// <summary>Multiplies one byte, or two with a byte between them, by a part of 255; rounded.</summary>
    private static uint Scale(uint bytes, uint by)
    {
        uint product = (bytes * by) + 0x00800080;
        return ((product + ((product >> 8) & EveryOther)) >> 8) & EveryOther;
    }

    /// <summary>Two sums of bytes, cut off at 255.</summary>
    private static uint Limit(uint sums)
    {
        uint over = (sums >> 8) & 0x00010001;
        return (sums | (over * 255)) & EveryOther;
    }

    /// <summary>From a part of 255 to one of 256.</summary>
    private static uint Part(uint of255) => of255 + (of255 >> 7);
}
