using System.Numerics;
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The puppet theatre: its frame and cloth, the layers of its two backdrops, and what plays in front of them.</summary>
static class TheatreScenery
{
    /// <summary>Layers of scenery repeat after the width of the stage, so that a film can travel along them.</summary>
    const int Wide = 1280;

    /// <summary>The audience sits low, and sees more of the walls than a player of the board does.</summary>
    static readonly Sculpture.View Seat = new(MathF.PI / 4, .2f);

    /// <summary>Pixels for one unit of the sandwich.</summary>
    const float Bread = 2.35f;

    public static UiPart Make(Recipe recipe) =>
        recipe.Text(1) switch
        {
            "frame" => Carved("proscenium", 1560, 810, 446),
            "board" => Carved("playboard", 1560, 170, 24),
            "curtain" => Cloth(680, 720, (x, y) => Velvet(x / 680f * 8 + .16f * Noise.Hills(x * .008f, y * .002f, 3), y, 712 + 5 * MathF.Sin(x / 680f * 8 * MathF.Tau) - y)),
            "drape" => Drape(),
            "valance" => Valance(),
            "sky" => Layer(16, 360, c => c.Fill(Round(Rect(-4, -4, 24, 368), 0), Fade(0, 360, Ink(0x4fa4f2), Ink(0x8fd2fa), Ink(0xd9f3ff), Ink(0xfff0c4)))),
            "hills" => Hills(),
            "meadow" => Ground(new(0xcdef76, 0x7cc444, 0x5aa53c), 0x5aa53c, [0xffffff, 0xffe06a, 0xffa9c4]),
            "shore" => Ground(new(0xfff4cc, 0xf3cf8a, 0xd9a06c), 0xd9a06c, [0xffffff, 0xffb59a, 0xc6bfd6]),
            "waves" => Waves(recipe.Colour(2, 0)),
            "shadow" => Layer(200, 60, c => c.Fill(Shape(b => b.AddOval(Rect(18, 14, 164, 32))), Ink(0x14322e, .34f), 6)),
            "mouth" => Mouth(),
            "gust" => Gust(),
            "sandwich" => Sandwich(recipe.Text(2)),
            "puppet" => Puppet(recipe.Text(2), recipe.Text(3)),
            "prop" => Cut(Prop(recipe)),
            "sketch" => Cut(Variants.Sketch(Prop(recipe))),
            _ => throw new RecipeException($"The theatre has no '{recipe.Text(1)}'."),
        };

    /// <summary>From "theatre:prop:300:house:1": a sculpture that is 300 pixels high, without a shadow, so that it can jump.</summary>
    static Picture Prop(Recipe recipe) => Sculpted(recipe.Rest(3), recipe.Number(2));

    /// <summary>A puppet stands on the middle of the lower edge, and its arm turns round the middle of the picture.</summary>
    static UiPart Puppet(string name, string part) =>
        UiPart.Draw(480, 480, new(2), null, canvas =>
        {
            const float scale = 3.61f; // that of the whole busts in other films
            Sculptures.Puppet(name, part).Draw(Sculpture.View.Portrait, scale, 0).Draw(canvas, 240, part == "" ? 480 : 240, scale);
        });

    static Picture Sculpted(string recipe, float high)
    {
        const float draft = .8f;
        var figure = Sculptures.Make(recipe);
        return figure.Draw(Seat, draft * high / figure.Draw(Seat, draft, 0).Body.Height, 0);
    }

    static UiPart Cut(Picture figure) => new(figure.Image, new(2), null);

    static UiPart Layer(int width, int height, Action<SKCanvas> draw) => UiPart.Draw(width, height, new(0), null, draw);

    /// <param name="origin">How far the sculpture's origin lies below the upper edge.</param>
    static UiPart Carved(string recipe, int width, int height, int origin) =>
        UiPart.Draw(width, height, new(24), null, canvas =>
        {
            float scale = Sculptures.TheatrePixels / Sculpture.TileSide;
            using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 5, 8, 8, Ink(0x1d1440, .5f)) };
            Sculptures.Make(recipe).Draw(new(0, 0), scale, 0).Draw(canvas, width / 2f, origin, scale, shadow);
        });

    // ---- cloth

    static UiPart Cloth(int width, int height, Func<int, int, Vector4> colour) => new(SKImage.FromBitmap(Pixels.Paint(width, height, colour)), default, null);

    /// <param name="fold">Counts the folds; each whole number is a crease.</param>
    /// <param name="down">Pixels from the top, where the cloth hangs in the shade.</param>
    /// <param name="inside">Pixels to the hem, which is trimmed with gold.</param>
    static Vector4 Velvet(float fold, float down, float inside)
    {
        float part = fold - MathF.Floor(fold),
            round = MathF.Pow(MathF.Max(0, MathF.Sin(part * MathF.PI)), .7f),
            sheen = MathF.Exp(-MathF.Pow((part - .36f) * 5.5f, 2));
        var red = Mix(Mix(Rgb(0x7a1240), Rgb(0xe02c52), round), Rgb(0xff7a78), sheen * .5f);
        var gold = Mix(Mix(Rgb(0xb8701c), Rgb(0xffc02e), round), Rgb(0xffeea0), sheen * .7f);
        return new(Mix(Mix(red, gold, Step(11, 9, inside)), Rgb(0x4a0e3c), .45f * Step(190, -40, down)), Step(-.8f, .8f, inside));
    }

    /// <summary>The left curtain as it hangs when it is tied back.</summary>
    static UiPart Drape()
    {
        const int tie = 470;
        static float Reach(float y) => y < tie ? 40 + 110 * MathF.Pow(MathF.Cos(y / tie * MathF.PI / 2), .75f) : 40 + 38 * (1 - MathF.Exp((tie - y) / 70));
        using var cloth = Cloth(170, 720, (x, y) => Velvet(x / Reach(y) * 4, y, Reach(y) - x)).Image;
        return Layer(190, 720, canvas =>
        {
            using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(6, 0, 7, 7, Ink(0x2e2159, .4f)) };
            canvas.DrawImage(cloth, 0, 0, SKSamplingOptions.Default, shadow);
            canvas.Mould(Round(Rect(-10, tie - 9, 60, 18), 9), Tone.Gold, 2);
            canvas.Mould(Round(Rect(35, tie + 20, 22, 44), 10), Tone.Gold, 2);
            canvas.Mould(Circle(46, tie + 14, 11), Tone.Gold, 2);
        });
    }

    static UiPart Valance() =>
        Cloth(Wide, 76, (x, y) =>
        {
            float hem = 34 + 38 * MathF.Pow(MathF.Abs(MathF.Sin(x * MathF.PI * 7 / Wide)), .7f);
            return Velvet(y / hem * 3, 90 + 2 * y, hem - y);
        });

    // ---- backdrops

    /// <summary>All below a line, which must have the same height at both ends of the layer.</summary>
    static SKPath Below(Func<float, float> line, float bottom) =>
        Shape(b =>
        {
            b.MoveTo(-40, bottom + 40);
            for (int x = -40; x <= Wide + 40; x += 2)
                b.LineTo(x, line(x * MathF.Tau / Wide));
            b.LineTo(Wide + 40, bottom + 40);
            b.Close();
        });

    static UiPart Hills() =>
        Layer(Wide, 400, canvas =>
        {
            static float Far(float a) => 150 + 42 * MathF.Sin(2 * a + 1) + 16 * MathF.Sin(3 * a);
            static float Near(float a) => 232 + 30 * MathF.Sin(2 * a + 3.6f) + 12 * MathF.Sin(5 * a);
            void Plant(Func<float, float> line, float haze, params (string Recipe, int X, int High)[] things)
            {
                using var air = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Ink(0xd9f3ff, haze), SKBlendMode.SrcATop) };
                foreach (var (recipe, x, high) in things)
                {
                    var thing = Sculpted(recipe, high);
                    thing.Draw(canvas, x, line(x * MathF.Tau / Wide) + 8, thing.Density, air);
                }
            }
            Plant(Far, .42f, ("windmill", 1010, 112), ("pine:3", 420, 76), ("pine:3", 470, 60), ("tree", 200, 66), ("pine:3", 1120, 56));
            canvas.Mould(Below(Far, 400), new(0xb4e6b4, 0x7cc8a0, 0x7cc8a0), 0, .5f, 0, 0);
            Plant(Near, .2f, ("tree", 130, 120), ("bush:5fae3f:2", 230, 50), ("bush:5fae3f:2", 790, 46), ("tree", 1170, 104));
            canvas.Mould(Below(Near, 400), new(0xaee07a, 0x62b458, 0x62b458), 0, .5f, 0, .12f);
        });

    static UiPart Ground(Tone tone, uint marks, uint[] dots) =>
        Layer(Wide, 300, canvas =>
        {
            canvas.Mould(Below(a => 30 + 8 * MathF.Sin(2 * a) + 4 * MathF.Sin(5 * a + 1), 300), tone, 0, .7f, 0, .2f);
            var random = new Random(4);
            for (int i = 0; i < 70; i++)
            {
                float x = random.Next(20, Wide - 20),
                    y = random.Next(62, 290),
                    size = 2 + y / 70;
                canvas.Fill(Shape(b => b.AddOval(Rect(x - size * 2, y, size * 4, size * 1.2f))), Ink(marks, .3f), 1);
                if (i % 2 == 0)
                    canvas.Mould(Star(x, y - size / 2, size * 1.5f, .66f, 5, .5f), Tone.FromColour(dots[i % 3]), 1, .4f, 0, 0);
            }
        });

    /// <summary>A row of waves, as if it were sawn from a board.</summary>
    static UiPart Waves(uint colour) =>
        Layer(Wide, 220, canvas =>
        {
            using var row = Below(a => 16 + 26 * MathF.Pow(MathF.Sin(a * 5) * MathF.Sin(a * 5) + .02f, .6f), 220);
            canvas.Mould(row, Tone.FromColour(colour), 0, .5f, 0, .16f);
            canvas.Line(row, Ink(0xffffff, .9f), 5);
        });

    static UiPart Gust() =>
        Layer(300, 90, canvas =>
        {
            canvas.Line(Shape(b => { b.MoveTo(8, 66); b.CubicTo(80, 50, 150, 76, 236, 64); b.CubicTo(300, 54, 290, 6, 252, 10); b.CubicTo(226, 14, 230, 42, 252, 38); }), SKColors.White, 7);
            canvas.Line(Shape(b => { b.MoveTo(50, 40); b.CubicTo(100, 32, 140, 46, 190, 42); }), Ink(0xffffff, .7f), 5);
        });

    static UiPart Mouth() =>
        Layer(130, 90, canvas =>
        {
            using var lips = Round(Rect(2, 2, 126, 86), 42);
            canvas.Fill(lips, Ink(0x5a2a5a));
            canvas.ClipPath(lips, SKClipOperation.Intersect, true);
            canvas.Fill(Circle(65, 100, 42), Ink(0xff7a96));
            foreach (int x in new[] { 39, 67 })
                canvas.Fill(Round(Rect(x, -8, 24, 32), 7), SKColors.White);
        });

    /// <summary>However much is left of it, it stays in its place on the picture.</summary>
    static UiPart Sandwich(string bites) =>
        UiPart.Draw(224, 200, new(2), null, canvas => Sculptures.Make("lunch:" + bites).Draw(Seat, Bread, 0).Draw(canvas, 112, 100, Bread));
}
