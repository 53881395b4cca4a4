/*
 * Makes the single images that accompany the first lessons. Make picks one method by name and
 * wraps its SKImage in a UiPart; an unknown name throws. Pressing reshapes a picture it is given,
 * Boat sets a rower into a sculpted hull, Mouse is drawn from paths, and Shore is computed pixel
 * by pixel. The methods share no state.
 */
using System.Numerics;
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The pictures of the first lessons.</summary>
static class Lessons
{
    public static UiPart Make(string what, Func<string, Picture> picture) =>
        new(
            what switch
            {
                "press" => Pressing(picture("emoji:1f446").Image),
                "mouse" => Mouse(),
                "boat" => Boat(picture("bust:vessa")),
                "shore" => Shore(),
                _ => throw new RecipeException($"The lessons have no picture '{what}'."),
            },
            default,
            null
        );

    /// <summary>The finger is shortened, as it is when it points into the screen. Its tip stays where it was.</summary>
    static SKImage Pressing(SKImage hand) =>
        Pixels.Draw(hand.Width, hand.Height, canvas =>
        {
            // A hand 180 high gives tip 18, knuckle 54 and lost 20. Rows 18 to 54 are squeezed
            // into 18 to 34, and all below moves up by 20, leaving the last 20 rows undrawn. Keep
            // lost smaller than knuckle - tip, or the middle band would turn over.
            int tip = hand.Height / 10,
                knuckle = hand.Height * 3 / 10,
                lost = hand.Height / 9;
            Band(0, tip, 0, tip);
            Band(tip, knuckle, tip, knuckle - lost);
            Band(knuckle, hand.Height, knuckle - lost, hand.Height - lost);

            void Band(int top, int bottom, int newTop, int newBottom) =>
                canvas.DrawImage(hand, new SKRect(0, top, hand.Width, bottom), new SKRect(0, newTop, hand.Width, newBottom), Smooth, null);
        });

    static SKImage Mouse() =>
        Pixels.Draw(240, 360, canvas =>
        {
            using var body = Round(Rect(22, 16, 196, 310), 98);
            canvas.Mould(body, new(0xffffff, 0xd9ccf2, 0x8f78bc), 12, .9f, .1f);
            // The upright seam ends at 176 because the cross seam is there at its middle: 160 / 4
            // + 192 / 2 + 160 / 4. The slit is painted later and hides the seam behind the wheel.
            using var seams = Shape(b =>
            {
                b.MoveTo(120, 18);
                b.LineTo(120, 176);
                b.MoveTo(25, 160);
                b.QuadTo(120, 192, 215, 160);
            });
            canvas.Line(seams, Ink(0x8f78bc, .7f), 5);
            using var slit = Round(Rect(94, 52, 52, 100), 26);
            canvas.Fill(slit, Ink(0x4c3988));
            using var wheel = Round(Rect(101, 59, 38, 86), 19);
            canvas.Fill(wheel, Fade(59, 145, Ink(Tone.Orange.Bottom), Ink(Tone.Orange.Top), Ink(Tone.Orange.Lip)));
        });

    static SKImage Boat(Picture rower)
    {
        const float Scale = 5.6f,
            Middle = 450,
            Waterline = 650,
            RowerHeight = 500;
        var boat = Sculptures.Make("rowboat").Draw(new(MathF.PI / 4 - .5f, .20f), Scale, 0);
        return Pixels.Draw(900, 700, canvas =>
        {
            using (var shadow = new SKPaint { Color = Ink(0x1a5a9a, .35f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12) })
                canvas.DrawOval(Middle, Waterline, 360, 24, shadow);
            // Solves left so that the middle of the rower's body, not of the image, lands at x =
            // 434. With a body 250 high and MidX 120, k is 2 and left is 194. The body's height
            // must not be zero.
            float k = RowerHeight / rower.Body.Height,
                left = Middle - 16 - rower.Body.MidX * k,
                seat = Waterline - 118;
            canvas.DrawImage(
                rower.Image,
                new SKRect(left, seat - RowerHeight, left + rower.Image.Width * k, seat),
                Smooth,
                null
            );
            // The rower is already painted, so the hull covers its lower part. The clip is lifted
            // again before the foam, which has to cross the waterline.
            canvas.Save();
            canvas.ClipRect(Rect(0, 0, 900, Waterline)); // the rest of the hull is under water
            boat.Draw(canvas, Middle, Waterline + 7, Scale);
            canvas.Restore();
            // Ovals 66 wide at steps of 36 overlap into one strip from 160 to 730; i % 3 * 2
            // lowers them by 0, 2 or 4 to roughen it.
            for (int i = 0; i < 15; i++)
            {
                using var foam = Shape(b => b.AddOval(Rect(160 + i * 36, Waterline - 11 + i % 3 * 2, 66, 20), SKPathDirection.Clockwise));
                canvas.Fill(foam, Ink(0xf2fcff));
            }
        });
    }

    /// <summary>Sand, foam and water, from the top down. It is shown twice as wide.</summary>
    static SKImage Shore()
    {
        using var pixels = Pixels.Paint(1950, 300, (x, y) =>
        {
            // The edge of the water follows the line of the sand, 41 to 63 pixels below it, so the
            // beach never closes up.
            float sand = 22 + 18 * MathF.Sin(x * .008f),
                edge = sand + 52 + 7 * MathF.Sin(x * .031f) + 4 * MathF.Sin(x * .074f);
            Vector3 water = Mix(Rgb(0x58dfe4), Rgb(0x1c84dc), Step(0, 190, y - edge));
            water += new Vector3(.14f, .16f, .12f) * Step(.15f, .40f, Noise.Clouds(x * .014f, y * .05f, 3, 91));
            // Each mix covers the one before: sand that darkens over the last 30 pixels, white
            // from the edge, then water from 8 to 22 below it. At edge + 4 the pixel is still pure
            // foam. The alpha in the last line fades out whatever lies above the sand.
            Vector3 c = Mix(Rgb(0xfbe8b2), Rgb(0xe9c88a), Step(-30, 0, y - edge));
            c = Mix(c, Vector3.One, Step(-2, 1, y - edge));
            c = Mix(c, water, Step(8, 22, y - edge));
            return new(c, Step(-3, 3, y - sand));
        });
        return SKImage.FromBitmap(pixels);
    }
}
