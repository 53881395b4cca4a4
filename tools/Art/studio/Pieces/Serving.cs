using SkiaSharp;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>Puts a flat picture of food on a plate, at the angle from which the houses are seen.</summary>
static class Serving
{
    // in units
    const int Thickness = 7, // of the plate's middle
        FootRoom = 42; // for what holds the food upright

    /// <param name="food">In any size.</param>
    /// <param name="height">
    /// Which part of its height is left. At 1 the food stands, and below that it lies and shows its edge. Above that its
    /// straight lower edge bulges towards the player, as that of a round thing does.
    /// </param>
    /// <param name="width">On the plate, in units; 0 fills the plate.</param>
    public static Picture On(Picture plate, SKBitmap food, float height, int width)
    {
        float scale = plate.Density,
            room = 60 * scale,
            middle = room + plate.FootX,
            ground = room + plate.FootY;
        using var flat = Lying(food, MathF.Min(height, 1), width, scale);
        using var figure = Bulging(flat, MathF.Max(height - 1, 0));
        float x = middle - figure.Width / 2f,
            y = ground - Thickness * scale + FootDepth(figure) - figure.Height;
        using var image = Pixels.Draw(plate.Image.Width + (int)room * 2, plate.Image.Height + (int)room * 2, canvas =>
        {
            canvas.DrawImage(plate.Image, room, room, SKSamplingOptions.Default);
            Shade(right: 5, down: 2, soft: 3.2f, .38f);
            Shade(right: 1, down: 1.6f, soft: 1.2f, .45f);
            canvas.DrawImage(figure, x, y, SKSamplingOptions.Default);

            // Only what is already painted is shaded: the shadow ends with the plate.
            void Shade(float right, float down, float soft, float strength)
            {
                using var paint = new SKPaint { BlendMode = SKBlendMode.SrcATop };
                paint.ImageFilter = SKImageFilter.CreateDropShadowOnly(right * scale, down * scale, soft * scale, soft * scale, Ink(0x2e2159, strength));
                canvas.DrawImage(figure, x, y, SKSamplingOptions.Default, paint);
            }
        });
        using var bitmap = SKBitmap.FromImage(image);
        var result = Picture.Trim(bitmap, middle, ground, scale);
        SKRect body = Picture.Filled(bitmap, 200),
            foot = SKRect.Create(middle - FootRoom * scale / 2, y + figure.Height - FootRoom * scale * .72f, FootRoom * scale, FootRoom * scale);
        body.Offset(result.FootX - middle, result.FootY - ground);
        foot.Offset(result.FootX - middle, result.FootY - ground);
        return result with { Body = body, Marks = [foot] };
    }

    /// <summary>Presses the picture flat and gives it an edge: the same outline, lower and darker.</summary>
    static SKImage Lying(SKBitmap food, float height, int width, float scale)
    {
        const int widest = 95,
            both = 170; // width and height together, so that a tall dish is no larger than a broad one
        var part = Picture.Filled(food, 20);
        float k = scale * (width > 0 ? (float)width / part.Width : MathF.Min(both / (part.Width + part.Height * height), (float)widest / part.Width)),
            wide = part.Width * k,
            high = part.Height * height * k,
            thick = (1 - height) * .22f * MathF.Min(wide, part.Height * k);
        using var whole = SKImage.FromBitmap(food);
        return Pixels.Draw((int)MathF.Ceiling(wide), (int)MathF.Ceiling(high + thick), canvas =>
        {
            for (float lower = thick; lower > 0; lower--)
                Draw(lower, null);
            if (thick > 0)
            {
                // The outline's own pixels would run down the edge as stripes: it takes their mean, and only its shape from them.
                using var dark = SKColorFilter.CreateColorMatrix([.82f, 0, 0, 0, 0, 0, .68f, 0, 0, 0, 0, 0, .68f, 0, .02f, 0, 0, 0, 40, 0]);
                using var soft = SKImageFilter.CreateBlur(4 * scale, 1.5f * scale);
                using var edge = new SKPaint { BlendMode = SKBlendMode.SrcATop, ImageFilter = SKImageFilter.CreateColorFilter(dark, soft) };
                Draw(thick, edge);
            }
            Draw(0, null);

            void Draw(float y, SKPaint? paint) =>
                canvas.DrawImage(whole, part, new SKRect(0, y, wide, y + high), new SKSamplingOptions(SKCubicResampler.Mitchell), paint);
        });
    }

    /// <summary>Lengthens the picture downwards, most of all in its middle.</summary>
    static SKImage Bulging(SKImage flat, float by) => Pixels.Draw(flat.Width, (int)MathF.Ceiling(flat.Height * (1 + by)), canvas =>
        {
            for (int x = 0; x < flat.Width; x++)
            {
                float aside = (x + .5f) / flat.Width * 2 - 1,
                    height = flat.Height * (1 + by * MathF.Sqrt(1 - aside * aside));
                canvas.DrawImage(flat, new SKRect(x, 0, x + 1, flat.Height), new SKRect(x, 0, x + 1, height), new SKSamplingOptions(SKFilterMode.Linear));
            }
        });

    /// <summary>How far what touches the plate reaches towards the player from its own middle.</summary>
    static float FootDepth(SKImage figure)
    {
        using var bitmap = SKBitmap.FromImage(figure);
        using var foot = new SKBitmap();
        bitmap.ExtractSubset(foot, new SKRectI(0, bitmap.Height * 2 / 3, bitmap.Width, bitmap.Height));
        return MathF.Min(Picture.Filled(foot, 100).Width * Board.HalfHeight / Board.HalfWidth, figure.Height) / 2;
    }
}
