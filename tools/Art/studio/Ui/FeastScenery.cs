/*
 * Paints a wide landscape for a named feast, from back to front: sky and glow, far land, trees,
 * ground, bunting, drift and animals. Make looks up the feast and gets its figures through the
 * picture function, while Below shapes the land and Bunting hangs the flags. The tide takes
 * branches of its own, with a level sea and foam in place of hills and far trees.
 */
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The wide head of each feast's window: three of its animals in the weather of its season.</summary>
static class FeastScenery
{
    const int Wide = 1000,
        High = 320;

    /// <param name="Trees">Two kinds, as recipes.</param>
    /// <param name="Drift">What the wind carries, or what lies about.</param>
    /// <param name="Animals">Recipes too, from the left; the one in the middle is the largest.</param>
    sealed record Feast(uint[] Sky, Tone Far, Tone Ground, string[] Trees, string Drift, string[] Animals);

    /// <summary>
    /// Animals carry their full recipe, but trees and drift stand without the prefix, which Make
    /// adds. The first tree stands in front at both sides, the second on the hills.
    /// </summary>
    static readonly Dictionary<string, Feast> All = new()
    {
        ["tide"] = new([0x4fb0f6, 0xa8e4fc, 0xfff4d0], new(0x4fdbe6, 0x2f9fe4, 0x2f8fe4), new(0xfff4cc, 0xf3cf8a, 0xd9a06c), ["palm:4", "palm:2"], "1f41a", ["clay:crab", "clay:seal", "clay:turtle"]),
        ["leaf"] = new([0xff9f6a, 0xffd596, 0xfff2c8], new(0xf0b468, 0xd9864a, 0xd9864a), new(0xdcd66a, 0xb0a83e, 0x8f8a34), ["tree:f0301c", "tree:f2862c"], "1f341", ["clay:hedgehog", "clay:deer", "clay:owl"]),
        ["snow"] = new([0x4a62c8, 0x8fb0f0, 0xf0dcf6], new(0xd4e2fc, 0xa4bcee, 0xa4bcee), new(0xffffff, 0xd2e4fb, 0xa9c2ee), ["pine:3", "pine:3"], "2744-fe0f", ["clay:penguin", "clay:polarbear", "clay:rabbit"]),
        ["blossom"] = new([0x74c0f8, 0xc8ecff, 0xffe6f0], new(0xb4e6b4, 0x7cc8a0, 0x7cc8a0), new(0xcdef76, 0x7cc444, 0x5aa53c), ["tree:ff48d8", "tree:ff70e8"], "1f338", ["clay:chick", "clay:sheep", "clay:rooster"]),
    };

    public static UiPart Make(string name, Func<string, Picture> picture) =>
        UiPart.Draw(Wide, High, new(4), null, canvas =>
        {
            var feast = All.TryGetValue(name, out var known) ? known : throw new RecipeException($"There is no feast '{name}'", name, All.Keys);
            using var frame = Round(Rect(0, 0, Wide, High), 30);
            canvas.Save();
            canvas.ClipPath(frame, SKClipOperation.Intersect, true);
            canvas.Fill(frame, Fade(0, 210, [.. feast.Sky.Select(colour => Ink(colour))]));
            canvas.Fill(Circle(500, 160, 150), Ink(0xfffbe0, .7f), 46);
            bool isSea = name == "tide";
            canvas.Mould(Below(x => isSea ? 158 : 160 + 20 * MathF.Sin(x / 105 + 1) + 9 * MathF.Sin(x / 47)), feast.Far, 0, .6f, 0, 0);
            foreach (var (x, y, box) in isSea ? [] : new[] { (205f, 138f, 84f), (385, 136, 62), (625, 140, 70), (800, 128, 88) })
                canvas.Icon(picture("clay:" + feast.Trees[1]), x, y, box, 0);
            using var ground = Below(x => 222 + 9 * MathF.Cos((x - 500) / 150 + MathF.PI) + 3 * MathF.Sin(x / 41));
            // The ground is painted over the lower half of this line, so about 8 of its 16 remain
            // as foam along the shore.
            if (isSea)
                canvas.Line(ground, Ink(0xffffff, .85f), 16);
            canvas.Mould(ground, feast.Ground, 0, .7f, 0, isSea ? 0 : .14f);
            canvas.Icon(picture("clay:" + feast.Trees[0]), 78, 150, 240, 0);
            canvas.Icon(picture("clay:" + feast.Trees[0]), 925, 160, 220, 0);
            Bunting(canvas);
            var drift = picture("emoji:" + feast.Drift);
            // The fixed seed gives the same picture on each run. Every piece draws four numbers in
            // turn, for x, y, size and tilt, so one more call would shift all that follow.
            var random = new Random(7);
            for (int x = 40; x < Wide; x += isSea ? 130 : 62)
                canvas.Icon(drift, x + random.Next(-20, 20), isSea ? random.Next(276, 304) : random.Next(60, 300), random.Next(20, 36), .15f, random.Next(-40, 40));
            foreach (var (animal, (x, foot, box)) in feast.Animals.Zip(new[] { (285f, 284f, 150f), (500, 278, 200), (715, 284, 150) }))
            {
                var figure = picture(animal);
                canvas.Fill(Shape(b => b.AddOval(Rect(x - box * .42f, foot - 16, box * .84f, 26))), Ink(0x2a1650, .26f), 6);
                // The longer side of the figure fills the box, and the middle is raised by half
                // the drawn height to set the feet on the line. Twice as wide as high in a box of
                // 200, it is 100 high, so its middle lies at 278 - 50 = 228.
                canvas.Icon(figure, x, foot - box * figure.Body.Height / MathF.Max(figure.Body.Width, figure.Body.Height) / 2, box, .15f);
            }
            canvas.Restore();
            // Comes after the Restore, as the clip would cut off the outer half of the border.
            canvas.Sink(frame, 0x5b3a2e, .35f, 5);
            canvas.Line(frame, Ink(0xfff8e6), 5);
        });

    /// <summary>
    /// Runs 20 past the picture at the sides and below, so that the moulded edges there fall
    /// outside the frame and only the upper one shows.
    /// </summary>
    static SKPath Below(Func<float, float> line) =>
        Shape(b =>
        {
            b.MoveTo(-20, High + 20);
            for (int x = -20; x <= Wide + 20; x += 4)
                b.LineTo(x, line(x));
            b.LineTo(Wide + 20, High + 20);
            b.Close();
        });

    static void Bunting(SKCanvas canvas)
    {
        uint[] colours = [0xf2545b, 0xffc02e, 0x4fb0ff, 0x7cc444, 0xb07cf0];
        // Hangs in two bows: at 6 for x = 0, 500 and 1000, and down to 40 at 250 and 750. The
        // flags take their upper corners from it and so tilt with the rope, which is drawn last,
        // over their edges.
        static float Rope(float x) => 6 + 34 * MathF.Abs(MathF.Sin(x / Wide * MathF.Tau));
        for (int i = 0; i < 20; i++)
        {
            float x = 25 + i * 50;
            using var flag = Shape(b => { b.MoveTo(x - 17, Rope(x - 17)); b.LineTo(x + 17, Rope(x + 17)); b.LineTo(x, Rope(x) + 34); b.Close(); });
            canvas.Mould(flag, Tone.FromColour(colours[i % colours.Length]), 1, .4f, 0, .12f);
        }
        canvas.Line(Shape(b => { b.MoveTo(0, Rope(0)); for (int x = 5; x <= Wide; x += 5) b.LineTo(x, Rope(x)); }), Ink(0xfff8e6), 3);
    }
}
