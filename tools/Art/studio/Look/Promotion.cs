/*
 * Paints a wide poster and a small rounded icon over the same sunburst: the poster with a title
 * and a row of dishes, the icon with the first dish alone.
 */
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>Poster and icon of Pie Parade, the made-up game that the demos of the advert library promote.</summary>
static class Promotion
{
    static readonly string[] Dishes = ["RC_A", "RC_D", "RC_G", "RC_K", "RC_N"];

    public static SKImage Poster(string pictures) => Pixels.Draw(1280, 720, canvas =>
        {
            Sunburst(canvas, 1280, 720);
            // Only the top of this huge circle is in the picture: a hill that peaks at 2480 - 1950
            // = 530 and falls to about 638 at both sides.
            canvas.Fill(Circle(640, 2480, 1950), Fade(520, 720, Ink(0x9be05a), Ink(0x4fb23a)));
            canvas.Text("Pie Parade", 640, 215, 170, SKColors.White, outline: 0xb0372a, width: 14, drop: 8);
            // Five dishes have their middles from 160 to 1120; a sixth would land at 1360, beyond
            // the right edge.
            for (int i = 0; i < Dishes.Length; i++)
                canvas.Icon(Dish(pictures, Dishes[i]), 160 + 240 * i, 520 - (i % 2 == 0 ? 0 : 90), 230, turn: i % 2 == 0 ? -8 : 10);
        });

    public static SKImage Icon(string pictures) => Pixels.Draw(192, 192, canvas =>
        {
            canvas.ClipPath(Round(Rect(0, 0, 192, 192), 42), antialias: true);
            Sunburst(canvas, 192, 192);
            canvas.Icon(Dish(pictures, Dishes[0]), 96, 96, 150);
        });

    static Picture Dish(string pictures, string name) => new(Shelf.Load(Path.Combine(pictures, "food", name + ".webp")), 0, 0, 1);

    static void Sunburst(SKCanvas canvas, float width, float height)
    {
        canvas.Fill(Round(Rect(0, 0, width, height), 0), Fade(0, height, Ink(0xffa53a), Ink(0xffe27a)));
        canvas.Fill(Star(width / 2, height * .6f, width, inner: .12f, points: 14, soft: 0), Ink(0xffffff, .22f));
    }
}
