using SkiaSharp;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>Puts flat pictures on a cushion or rug: what cannot stand by itself lies across it.</summary>
static class Resting
{
    const float Thickness = 5; // of what lies, in units
    const float Slope = .6f; // a little more than that of the ground, because a cushion is round

    static readonly SKSamplingOptions Smooth = new(SKCubicResampler.Mitchell);

    /// <summary>Lays a picture on its back, as the board sees it, and gives it some thickness. Its foot is the middle of its underside.</summary>
    public static Picture Laid(Picture p)
    {
        int width = p.Image.Width,
            height = (int)(p.Image.Height * Slope),
            thick = (int)(Thickness * p.Density);
        var image = Pixels.Draw(width, height + thick, canvas =>
        {
            for (int low = thick; low >= 0; low--)
            {
                using var side = new SKPaint();
                if (low > 0)
                    side.ColorFilter = SKColorFilter.CreateLighting(Ink(Mix(0xc8b4d4, 0x806c98, (float)low / thick)), SKColors.Black);
                canvas.DrawImage(p.Image, SKRect.Create(0, low, width, height), Smooth, side);
            }
        });
        return new(image, width / 2f, height / 2f + thick, p.Density);
    }

    /// <summary>Lays a picture that <see cref="Laid"/> made across a sculpture with a seat. Its ends reach over the edge, and throw their shadow on the ground.</summary>
    public static Picture Across(Picture carrier, Picture p, IReadOnlyList<Place> places) =>
        On(carrier, places, (canvas, drop) => Lay(canvas, p, drop));

    /// <summary>Stands a picture on a sculpture with a seat.</summary>
    public static Picture Upon(Picture carrier, Picture p, IReadOnlyList<Place> places) =>
        On(carrier, places, (canvas, drop) => Stand(canvas, WithRoundFoot(p), drop));

    /// <param name="places">None for the seat's middle; else how far from it.</param>
    /// <param name="draw">Gets the canvas with the seat at its origin, and how high that is above the ground.</param>
    static Picture On(Picture carrier, IReadOnlyList<Place> places, Action<SKCanvas, float> draw)
    {
        SKRect seat = carrier.Seat ?? throw new ArgumentException("Nothing can rest on this.");
        var place = places.FirstOrDefault();
        float room = seat.Width;
        using var image = Pixels.Draw((int)(carrier.Image.Width + room * 2), (int)(carrier.Image.Height + room * 2), canvas =>
        {
            canvas.DrawImage(carrier.Image, room, room, SKSamplingOptions.Default);
            canvas.Translate(room + seat.MidX + place.X / 100 * seat.Width, room + seat.MidY - place.Y / 100 * seat.Width);
            draw(canvas, carrier.FootY - seat.MidY);
        });
        using var bitmap = SKBitmap.FromImage(image);
        var result = Picture.Trim(bitmap, carrier.FootX + room, carrier.FootY + room, carrier.Density);
        SKRect figure = Picture.Filled(bitmap, 200);
        figure.Offset(result.FootX - carrier.FootX - room, result.FootY - carrier.FootY - room);
        return result with { Body = figure };
    }

    static void Lay(SKCanvas canvas, Picture p, float drop)
    {
        canvas.Translate(-p.FootX, -p.FootY);
        void Shadow(float right, float down, float soft, SKColor colour, SKBlendMode mode)
        {
            using var paint = new SKPaint
            {
                BlendMode = mode,
                ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn),
                ImageFilter = SKImageFilter.CreateBlur(soft * p.Density, soft * p.Density),
            };
            canvas.DrawImage(p.Image, right, down, Smooth, paint);
        }
        Shadow(drop * .4f, drop, 4, Ink(0x14322e, .30f), SKBlendMode.DstOver);
        Shadow(3 * p.Density, 3 * p.Density, 2, Ink(0x2e1a4a, .50f), SKBlendMode.SrcATop);
        canvas.DrawImage(p.Image, 0, 0, Smooth);
    }

    static void Stand(SKCanvas canvas, Picture p, float drop)
    {
        var foot = Footing.Of(p);
        // The lower edge of what is wide lies far in front of its middle.
        canvas.Translate(-foot.Body.MidX, -foot.Ground + foot.Half * .15f + drop);
        foot.Shade(canvas, SKBlendMode.DstOver);
        canvas.Translate(0, -drop);
        foot.Shade(canvas, SKBlendMode.SrcATop, .7f);
        canvas.DrawImage(p.Image, 0, 0, Smooth);
    }

    /// <summary>Rounds the lower edge: the thing is seen from above, and sinks in a little.</summary>
    static Picture WithRoundFoot(Picture p)
    {
        float width = p.Image.Width,
            low = p.Image.Height,
            round = width * .10f;
        return p with
        {
            Image = Pixels.Draw(p.Image.Width, p.Image.Height, canvas =>
            {
                using var kept = Brush.Shape(b =>
                {
                    b.AddRect(new SKRect(0, 0, width, low - round));
                    b.AddOval(new SKRect(0, low - round * 2, width, low));
                });
                canvas.ClipPath(kept, SKClipOperation.Intersect, true);
                canvas.DrawImage(p.Image, 0, 0, SKSamplingOptions.Default);
            }),
        };
    }
}
