/*
 * Turns a named emblem, kept as SVG path data, into a picture of a round medal. Of finds the
 * emblem, and Draw picks contrasting colours and models a gold ring, a field and a raised drawing.
 * For the drawing, Distances rasterises the paths and measures how far each cell is from the
 * nearest edge, and Sample reads that table between cells, so that Plate gets a smooth outline.
 * The table is worked out again for each Draw and nothing is cached.
 */
using SkiaSharp;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>A medal that says by its shape where a piece belongs. The drawings are SVG paths in a square of 100.</summary>
/// <param name="Tint">The colour of the place.</param>
/// <param name="Areas">Filled.</param>
/// <param name="Strokes">Drawn with a fat round pen.</param>
/// <param name="Grooves">Cut out of both with a thin one.</param>
sealed record Emblem(uint Tint, string Areas, string Strokes = "", string Grooves = "")
{
    /// <summary>
    /// Cells along each side of the raster. The time Distances takes grows with the number of cells
    /// times the number of edge points, so a finer grid soon gets much slower.
    /// </summary>
    const int Grid = 150;

    /// <summary>
    /// Circles are written as arcs that end .1 beside their start, because SVG drops an arc whose
    /// two ends coincide. A tiny line such as h.1 becomes a round dot as wide as the pen, thanks to
    /// the round caps. Y runs downwards in these paths.
    /// </summary>
    static readonly Dictionary<string, Emblem> Named = new()
    {
        // the thirteen places, A to M
        ["roof"] = new(0xe0a030, "M50 6L94 50H78V84H60V60H40V84H22V50H6Z M66 14h12v24h-12z"),
        ["ear"] = new(
            0x8a5a34,
            "M50 0Q68 18 50 38Q32 18 50 0Z M47 54Q18 54 18 24Q46 26 47 54Z M53 54Q82 54 82 24Q54 26 53 54Z "
                + "M47 82Q18 82 18 56Q46 55 47 82Z M53 82Q82 82 82 56Q54 55 53 82Z",
            "M50 92V76"
        ),
        ["anchor"] = new(0x2f8fe8, "M6 68L12 46L32 60Z M94 68L88 46L68 60Z", "M50 26V88 M33 39H67 M18 62Q26 88 50 88Q74 88 82 62 M50 8a9 9 0 1 0 .1 0"),
        ["hammer"] = new(0x1fa672, "M22 20Q46 0 64 18L94 46L76 66L48 38Q40 24 22 20Z M12 78L54 34L66 46L25 90Z"),
        ["flower"] = new(
            0xf05a8c,
            "M24 12L39 25L50 4L61 25L76 12V36Q76 60 50 60Q24 60 24 36Z M50 92Q20 92 14 64Q42 66 50 92Z M50 92Q80 92 86 64Q58 66 50 92Z",
            "M50 58V90"
        ),
        ["note"] = new(0xf0483a, "M25 60a16 14 0 1 0 .1 0Z M65 52a16 14 0 1 0 .1 0Z M34 18L78 10V30L34 38Z", "M36 72V22 M76 64V14"),
        ["star"] = new(0x4a48c8, "M50 0L64 33L99 36L72 59L80 94L50 75L20 94L28 59L1 36L36 33Z"),
        ["sweet"] = new(0xff9a8a, "M50 26a24 24 0 1 1 -.1 0Z M34 50L3 74V26Z M66 50L97 26V74Z", "", "M58 32Q42 44 44 68"),
        ["wheel"] = new(0x7f8aa0, "M50 38a12 12 0 1 0 .1 0Z", "M50 11a39 39 0 1 0 .1 0 M50 12V88 M17 31L83 69 M17 69L83 31"),
        ["cloud"] = new(0x2fc8d0, "M24 76a18 18 0 0 1 -2 -36a25 25 0 0 1 48 -6a21 21 0 0 1 6 42Z"),
        ["hat"] = new(0xffc81e, "M24 12H76L71 72H29Z", "M12 70Q50 88 88 70", "M24 57H76"),
        ["shield"] = new(0xa82848, "M50 6Q68 18 85 17Q90 72 50 97Q10 72 15 17Q32 18 50 6Z", "", "M28 58L50 36L72 58"),
        ["quill"] = new(0x8a4be0, "M88 8Q88 40 72 52L58 54L66 61Q52 76 28 72Q18 22 88 8Z", "M16 86L34 64", "M40 58L64 30"),

        // chests that belong to no place
        ["shell"] = new(0x2f6ad0, "M50 86L4 44Q14 10 50 10Q86 10 96 44Z M30 72H70V88H30Z", "", "M50 14V62 M22 24L40 62 M78 24L60 62"),
        ["helmet"] = new(0xffa52e, "M16 64Q16 22 42 20V14H58V20Q84 22 84 64Z", "M10 70H90", "M39 22V48 M61 22V48"),
        ["fish"] = new(0x2f9ae8, "M2 50Q34 2 72 42L94 24V76L72 58Q34 98 2 50Z", "", "M25 45h1"),
        ["acorn"] = new(0xd8742a, "M14 46Q14 16 50 16Q86 16 86 46Z M24 53H76Q76 84 50 97Q24 84 24 53Z", "M50 18L56 6"),
        ["snowflake"] = new(0x8fd0ff, "", "M50 6V94 M12 28L88 72 M12 72L88 28 M38 14L50 24L62 14 M38 86L50 76L62 86"),
        ["blossom"] = new(
            0xff8fc0,
            "M50 3a18 18 0 1 0 .1 0Z M78 24a18 18 0 1 0 .1 0Z M67 56a18 18 0 1 0 .1 0Z M33 56a18 18 0 1 0 .1 0Z M22 24a18 18 0 1 0 .1 0Z",
            "M50 50h.1"
        ),
        ["sprout"] = new(0x3f9548, "M48 58Q6 62 6 24Q46 20 48 58Z M52 48Q50 8 90 12Q92 50 52 48Z", "M50 50V84 M32 86H68"),
        ["petal"] = new(0xc89aff, "M50 92Q2 58 8 32Q22 2 50 28Q78 2 92 32Q98 58 50 92Z"),
        ["cup"] = new(0x2f8f9a, "M26 12H74Q76 58 50 62Q24 58 26 12Z M30 78H70V90H30Z", "M50 60V80 M26 24H12Q12 46 32 48 M74 24H88Q88 46 68 48"),
        ["crown"] = new(0xb03aa8, "M18 78L6 26L32 46L50 10L68 46L94 26L82 78Z"),
    };

    /// <summary>
    /// Names are matched exactly, including case. An unknown one raises an exception that carries
    /// the name and the known keys.
    /// </summary>
    public static Emblem Of(string name) => Named.TryGetValue(name, out var emblem) ? emblem : throw new RecipeException($"There is no emblem '{name}'", name, Named.Keys);

    /// <summary>The medal as the player sees it: nearly from the front, so that nothing of the drawing is foreshortened.</summary>
    public Picture Draw(float scale)
    {
        // The square of 100 units is laid over .44 units of the model, centred on the medal.
        const float radius = .30f,
            drawing = .44f;
        var tint = Colour.Rgb(Tint);
        // Dark on pale or white on dark, so that the drawing stands out without colour too.
        bool isPale = tint.X * .30f + tint.Y * .59f + tint.Z * .11f > .6f;
        uint field = isPale ? Colour.Mix(Tint, 0xffffff, .72f) : Colour.Mix(Tint, 0x2e2159, .42f),
            ink = isPale ? Colour.Mix(Tint, 0x4a1a4a, .78f) : Parts.White;
        var distance = Distances();
        // Maps a point of the model to grid cells, with Y flipped because rows run downwards: the
        // centre (0, 0) becomes (75, 75). The sampled distance is in cells, so it is scaled back
        // by .44 / 150 to agree with the model's own lengths.
        float Outline(float x, float y) => Sample(distance, (x / drawing + .5f) * Grid, (.5f - y / drawing) * Grid) * drawing / Grid;
        return new Sculpture()
            .Add(Ring(V.Zero, radius - .024f, .026f).Turn(V.Zero, MathF.PI / 2, 0, 0), Parts.Gold, .7f, .25f)
            .Add(Disc(At(0, 0, -.016f), radius - .02f, .018f, .008f), field, .1f, .45f)
            .Add(Plate(Outline, V.Zero, .020f, radius, .010f), ink, .2f, .45f)
            .Draw(new(-.10f, .16f), scale, 0);
    }

    /// <summary>For each point of the grid, the distance to the drawing's edge; negative inside.</summary>
    float[,] Distances()
    {
        using var image = Pixels.Draw(Grid, Grid, canvas =>
        {
            // Scales the pens along with the paths: a stroke of 12 becomes 18 cells wide and a
            // groove of 8 becomes 12.
            canvas.Scale(Grid / 100f);
            void Put(string data, float pen, SKBlendMode mode)
            {
                using var path = SKPath.ParseSvgPathData(data);
                using var paint = new SKPaint
                {
                    IsStroke = pen > 0,
                    StrokeWidth = pen,
                    StrokeCap = SKStrokeCap.Round,
                    StrokeJoin = SKStrokeJoin.Round,
                    BlendMode = mode,
                };
                canvas.DrawPath(path, paint);
            }
            // The order matters: Clear wipes out whatever is already there, so the grooves have to
            // come after both the areas and the strokes.
            Put(Areas, 0, SKBlendMode.SrcOver);
            Put(Strokes, 12, SKBlendMode.SrcOver);
            Put(Grooves, 8, SKBlendMode.Clear);
        });
        using var bitmap = SKBitmap.FromImage(image);
        // Read once into a local, since the property builds a new array each time it is read and
        // IsInside runs many thousands of times.
        var pixels = bitmap.Pixels;
        // Only coverage counts, not colour. Points off the image are outside, which lets the loops
        // below look one step past its border.
        bool IsInside(int x, int y) => x is >= 0 and < Grid && y is >= 0 and < Grid && pixels[y * Grid + x].Alpha > 127;
        var edge = new List<SKPoint>();
        // Starting at -1 compares the first row and column with the outside, so a shape that
        // touches the border still gets an edge there. Each edge point lies halfway between two
        // differing neighbours.
        for (int y = -1; y < Grid; y++)
        for (int x = -1; x < Grid; x++)
        {
            if (IsInside(x, y) != IsInside(x + 1, y))
                edge.Add(new(x + .5f, y));
            if (IsInside(x, y) != IsInside(x, y + 1))
                edge.Add(new(x, y + .5f));
        }
        var distances = new float[Grid, Grid];
        for (int y = 0; y < Grid; y++)
        for (int x = 0; x < Grid; x++)
        {
            // Squared distances are compared and the root is taken once at the end. A single
            // filled cell gets -.5 and the cell beside it +.5, so zero falls midway between them.
            // With no edge at all, every cell would keep a huge positive value and count as
            // outside.
            float nearest = float.MaxValue;
            foreach (var point in edge)
                nearest = MathF.Min(nearest, (point.X - x) * (point.X - x) + (point.Y - y) * (point.Y - y));
            distances[x, y] = MathF.Sqrt(nearest) * (IsInside(x, y) ? -1 : 1);
        }
        return distances;
    }

    static float Sample(float[,] grid, float x, float y)
    {
        // The limit 148.999 keeps i + 1 and j + 1 at 149 or below, the last valid index.
        float u = Math.Clamp(x, 0, Grid - 1.001f),
            v = Math.Clamp(y, 0, Grid - 1.001f),
            beyond = MathF.Max(MathF.Abs(x - u), MathF.Abs(y - v));
        int i = (int)u,
            j = (int)v;
        return beyond + float.Lerp(float.Lerp(grid[i, j], grid[i + 1, j], u - i), float.Lerp(grid[i, j + 1], grid[i + 1, j + 1], u - i), v - j);
    }
}
