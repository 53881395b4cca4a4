/*
 * Holds a colour as four floats, not premultiplied; nothing limits them to 0 to 1 until Packed
 * turns them into the bytes that quads carry.
 */
using System.Globalization;

namespace Engine.Drawing;

/// <summary>A colour with its opacity, each from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);

    public static Color Black => new(0, 0, 0);

    public static Color Clear => new(0, 0, 0, 0);

    /// <summary>One colour seen through the other.</summary>
    public static Color operator *(Color left, Color right) => new(left.R * right.R, left.G * right.G, left.B * right.B, left.A * right.A);

    /// <summary>Reads "#rrggbb" or "#rrggbbaa".</summary>
    public static Color Parse(string text)
    {
        if (text is not ['#', ..] || text.Length is not (7 or 9) || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            throw new FormatException($"\"{text}\" is no colour; write #rrggbb or #rrggbbaa.");
        // Six digits carry no opacity, so they move up a byte and get 255: "#ff8000" becomes
        // 0xff8000ff, which is opaque.
        if (text.Length == 7)
            value = (value << 8) | 255;
        return new Color((value >> 24) / 255f, ((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f);
    }

    public static Color Mix(Color from, Color to, float part) => new(
        float.Lerp(from.R, to.R, part), float.Lerp(from.G, to.G, part), float.Lerp(from.B, to.B, part), float.Lerp(from.A, to.A, part));

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Premultiplied, red in the lowest byte, as a <see cref="Corner"/> wants it.</summary>
    internal uint Packed(float alpha = 1)
    {
        float all = A * alpha;
        // Opacity goes into each channel before rounding: white at an alpha of 0.5 gives 0.5 * 255
        // + 0.5 = 128 in all four bytes, 0x80808080.
        return Byte(R * all) | (Byte(G * all) << 8) | (Byte(B * all) << 16) | (Byte(all) << 24);

        // Without the clamp, a channel above 1 would spill into the bits of its neighbour.
        static uint Byte(float value) => (uint)((Math.Clamp(value, 0, 1) * 255) + 0.5f);
    }
}
