using SkiaSharp;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>Where an upright flat picture touches what it stands on, in pixels.</summary>
readonly record struct Footing(SKRectI Body, float Middle, float Width, float Unit)
{
    /// <summary>Half the width of its shadow.</summary>
    public float Half => Math.Clamp(Width * .54f, 13 * Unit, 62 * Unit);

    /// <summary>The height at which its middle touches the ground.</summary>
    public float Ground => Body.Bottom - Half * .30f;

    public static Footing Of(Picture p)
    {
        using var bitmap = SKBitmap.FromImage(p.Image);
        var body = Picture.Filled(bitmap, 100);
        int low = body.Bottom - Math.Max(2, body.Height / 9),
            left = bitmap.Width,
            right = 0;
        for (int y = low; y < body.Bottom; y++)
        for (int x = 0; x < bitmap.Width; x++)
            if (bitmap.GetPixel(x, y).Alpha > 100)
            {
                left = Math.Min(left, x);
                right = Math.Max(right, x);
            }
        return new(body, (left + right) / 2f, right - left, p.Density);
    }

    /// <summary>Draws a dark touch under the foot, and a soft shadow to the right.</summary>
    public void Shade(SKCanvas canvas)
    {
        using var cast = new SKPaint
        {
            IsAntialias = true,
            Color = Ink(0x14322e, .27f),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6 * Unit),
        };
        float reach = MathF.Min(Half * 1.0f, Body.Height * .42f);
        canvas.DrawOval(Middle + reach * .50f, Ground - Half * .05f, Half * .82f + reach * .30f, Half * .44f, cast);
        using var touch = new SKPaint
        {
            IsAntialias = true,
            Color = Ink(0x14322e, .40f),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.6f * Unit),
        };
        canvas.DrawOval(Middle + 2 * Unit, Ground, Half, Half * .40f, touch);
    }
}
