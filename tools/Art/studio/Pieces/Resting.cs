using SkiaSharp;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>Puts flat pictures on a plate, a cushion or a rug. Their foot is the middle of what touches it.</summary>
static class Resting
{
    const float Depth = Board.HalfHeight / Board.HalfWidth / 2; // from the front of a round foot to its middle, as a part of its width

    static readonly SKSamplingOptions Smooth = new(SKCubicResampler.Mitchell);

    /// <summary>Lays a picture on its back: presses it flat, and gives it an edge with the same outline, lower and darker.</summary>
    /// <param name="height">Which part of its height is left.</param>
    public static Picture Lying(Picture p, float height)
    {
        int width = p.Image.Width,
            high = (int)(p.Image.Height * height),
            thick = (int)((1 - height) * .18f * MathF.Min(width, p.Image.Height));
        var image = Pixels.Draw(width, high + thick, canvas =>
        {
            for (int lower = thick; lower > 0; lower--)
                Draw(lower, null);
            // The outline's own pixels would run down the edge as stripes: it takes their mean, and only its shape from them.
            using var dark = SKColorFilter.CreateColorMatrix([.76f, 0, 0, 0, 0, 0, .64f, 0, 0, 0, 0, 0, .78f, 0, .03f, 0, 0, 0, 40, 0]);
            using var soft = SKImageFilter.CreateBlur(4 * p.Density, 1.5f * p.Density);
            using var edge = new SKPaint { BlendMode = SKBlendMode.SrcATop, ImageFilter = SKImageFilter.CreateColorFilter(dark, soft) };
            Draw(thick, edge);
            Draw(0, null);

            void Draw(int y, SKPaint? paint) => canvas.DrawImage(p.Image, SKRect.Create(0, y, width, high), Smooth, paint);
        });
        return new(image, width / 2f, image.Height - MathF.Min(high / 2f, width * Depth), p.Density);
    }

    /// <summary>Lengthens a picture that stands, most of all in its middle: a round thing bulges towards whoever looks down on it.</summary>
    public static Picture Standing(Picture p)
    {
        int width = p.Image.Width;
        float bulge = width * .08f;
        var image = Pixels.Draw(width, (int)MathF.Ceiling(p.Image.Height + bulge), canvas =>
        {
            using var smooth = new SKPaint { IsAntialias = true };
            for (int x = 0; x < width; x++)
            {
                float aside = (x + .5f) / width * 2 - 1,
                    low = p.Image.Height + bulge * MathF.Sqrt(1 - aside * aside);
                canvas.DrawImage(p.Image, SKRect.Create(x, 0, 1, p.Image.Height), SKRect.Create(x, 0, 1, low), new(SKFilterMode.Linear), smooth);
            }
        });
        return new(image, width / 2f, image.Height - Footing.Of(p).Width * Depth, p.Density);
    }

    /// <param name="place">How far from the middle of the seat.</param>
    public static Picture On(Picture carrier, Picture p, Place place)
    {
        SKRect seat = carrier.Seat ?? throw new ArgumentException("Nothing can rest on this.");
        float room = seat.Width,
            unit = carrier.Density,
            drop = carrier.FootY - seat.MidY;
        using var image = Pixels.Draw((int)(carrier.Image.Width + room * 2), (int)(carrier.Image.Height + room * 2), canvas =>
        {
            canvas.DrawImage(carrier.Image, room, room, SKSamplingOptions.Default);
            canvas.Translate(room + seat.MidX + place.X / 100 * seat.Width - p.FootX, room + seat.MidY - place.Y / 100 * seat.Width - p.FootY);
            // What reaches over the edge also shades the ground. Only what touches lies as far behind the foot as before it.
            Shadow(drop * .4f, drop, 4, Ink(0x14322e, .30f), SKBlendMode.DstOver, p.FootY * 2 - p.Image.Height);
            Shadow(5 * unit, 2 * unit, 3.2f, Ink(0x2e2159, .38f), SKBlendMode.SrcATop);
            Shadow(unit, 1.6f * unit, 1.2f, Ink(0x2e2159, .45f), SKBlendMode.SrcATop);
            canvas.DrawImage(p.Image, 0, 0, Smooth);

            void Shadow(float right, float down, float soft, SKColor colour, SKBlendMode mode, float top = 0)
            {
                using var filter = SKImageFilter.CreateDropShadowOnly(right, down, soft * unit, soft * unit, colour);
                using var paint = new SKPaint { BlendMode = mode, ImageFilter = filter };
                var part = new SKRect(0, MathF.Max(top, 0), p.Image.Width, p.Image.Height);
                canvas.DrawImage(p.Image, part, part, Smooth, paint);
            }
        });
        using var bitmap = SKBitmap.FromImage(image);
        var result = Picture.Trim(bitmap, carrier.FootX + room, carrier.FootY + room, carrier.Density);
        SKRect figure = Picture.Filled(bitmap, 200);
        figure.Offset(result.FootX - carrier.FootX - room, result.FootY - carrier.FootY - room);
        return result with { Body = figure };
    }
}
