using System.Numerics;
using SkiaSharp;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>
/// Thick fog: one wide bank of billows that repeats like the sea, and the clumps that stand where it ends. Both are painted
/// alike, so that the edge grows out of the bank.
/// </summary>
static class Mist
{
    const int Width = 1488, // pixels, and units of the game; whole patches of the ground's pages
        Height = 1240;

    public const int Shapes = 4;

    const float Flat = .84f; // heads are so much lower than wide

    static readonly Vector3 Light = Vector3.Normalize(new(-.16f, -.82f, .54f)),
        SideLight = Vector3.Normalize(new(-.52f, -.66f, .54f)); // that of the pieces, for what is never mirrored

    /// <summary>The colours of a billow, from its shade to the light on it.</summary>
    readonly record struct Tone(Vector3 Shade, Vector3 Body, Vector3 Bright)
    {
        public static Tone Mix(in Tone a, in Tone b, float t) => new(Colour.Mix(a.Shade, b.Shade, t), Colour.Mix(a.Body, b.Body, t), Colour.Mix(a.Bright, b.Bright, t));
    }

    static readonly Tone Inside = new(Rgb(0xb4c1f6), Rgb(0xd6defd), Rgb(0xf6f8ff)),
        Rim = new(Rgb(0xa4b1ee), Rgb(0xe6ebff), Rgb(0xffffff));

    /// <summary>One of the round heads that melt into a billow, in units; how far its middle stands out towards the player.</summary>
    readonly record struct Head(Vector2 At, float Radius, float Near = 0);

    /// <param name="Heads">What it consists of.</param>
    /// <param name="Foot">One with a lower foot stands in front.</param>
    /// <param name="Bright">How much light it gets.</param>
    sealed record Billow(Head[] Heads, float Foot, float Bright)
    {
        public Billow Moved(float down) => this with { Heads = [.. Heads.Select(head => head with { At = head.At + new Vector2(0, down) })], Foot = Foot + down };
    }

    /// <summary>The calm inside, without transparency.</summary>
    public static SKBitmap Bank()
    {
        var paper = new Paper(Width, Height, 1, Vector2.Zero, repeats: true);
        paper.Fill(Inside.Shade);
        // Those at the lower border also stand behind those at the upper one.
        foreach (var billow in Billows().SelectMany(billow => new[] { billow.Moved(-Height), billow, billow.Moved(Height) }).OrderBy(billow => billow.Foot))
            paper.Lay(billow, _ => 0, (_, height) => Step(.95f, .15f, height), height => Step(-.45f, .6f, height));
        return paper.Finish();
    }

    /// <summary>
    /// What stands on a tile at the border, named after the side on which the land is open. Mirrored they do for the right. "alone"
    /// has open land on opposite sides, and is a heap that lies on its tile.
    /// </summary>
    public static IEnumerable<(string Name, Picture Picture)> Edges(float scale)
    {
        float wide = Board.HalfWidth / Board.HalfHeight;
        foreach (var (name, open, ground) in new (string, Vector2, float)[]
        {
            ("back", new(0, -1), -12),
            ("back_left", Vector2.Normalize(new(-1, -wide)), 10),
            ("left", new(-1, 0), -12),
            ("front_left", Vector2.Normalize(new(-1, wide)), 10),
            ("front", new(0, 1), -12),
        })
            for (int i = 1; i <= Shapes; i++)
                yield return ($"fog_{name}_{i}", Edge(HashCode(name) + i, open, ground, scale));
        for (int i = 1; i <= Shapes; i++)
            yield return ($"fog_alone_{i}", Heap(i, scale));

        static int HashCode(string name) => name.Sum(letter => letter) * 7;
    }

    /// <param name="seed">Each gives another shape.</param>
    /// <param name="open">Points to the open land. On the other side the billow runs into the bank.</param>
    /// <param name="solid">So far in that direction, from the middle of the tile, nothing may shine through.</param>
    /// <param name="scale">Pixels for one unit.</param>
    static Picture Edge(int seed, Vector2 open, float solid, float scale)
    {
        const float half = 220;
        var random = new Random(seed);
        var paper = new Paper((int)(2 * half * scale), (int)(2 * half * scale), scale, new(-half), repeats: false);
        // Closes the tile, whatever else grows out of it.
        List<Head> heads = [new(new(0, -4), 70), new(new(-62, 4), 42), new(new(62, 4), 42)];
        heads.AddRange(Growth(open, random));
        float Out(Vector2 place) => Vector2.Dot(place, open);
        // Along a straight coast an even end would draw a line.
        float Left(Vector2 place) => Step(solid - 66 - 30 * Noise.Hills(place.X / 46, place.Y / 46, seed), solid, Out(place));
        if (open.Y >= 0)
            paper.Shade(heads, place => Step(solid, solid + 40, Out(place)), new(0, 15));
        paper.Lay(new([.. heads], 0, 1), place => Step(-30, 75, Out(place)), (place, _) => Left(place), _ => 0);
        using var bitmap = paper.Finish();
        return Picture.Trim(bitmap, half * scale, half * scale, scale);
    }

    /// <summary>Fog with land all around: billows one before the other, down to the tile's near corner, so that it lies there with a body of its own.</summary>
    static Picture Heap(int seed, float scale)
    {
        const float half = 160;
        var random = new Random(seed * 31);
        float Near(float value) => value + 6 * (2 * random.NextSingle() - 1);
        int side = seed % 2 * 2 - 1;
        Head At(float x, float y, float radius, float near = 0) => new(new(side * Near(x), Near(y)), Near(radius), near);
        Billow[] billows =
        [
            new([At(-22, -46, 46), At(26, -36, 40), At(-56, -24, 34)], 0, 1),
            new([At(8, -16, 56), At(-62, 0, 40), At(64, 0, 38), At(-26, -12, 40, 6)], 1, .9f),
            new([At(-32, 18, 42), At(4, 28, 36, 8), At(38, 16, 40)], 2, .75f),
        ];
        var paper = new Paper((int)(2 * half * scale), (int)(2 * half * scale), scale, new(-half), repeats: false) { Light = SideLight };
        // Only what touches the ground: a shadow beside the top would let it hover.
        paper.Shade([.. billows[1].Heads[1..3], .. billows[2].Heads], _ => 1, new(13, 8));
        foreach (var billow in billows)
            paper.Lay(billow, _ => 1, (_, _) => 1, height => .8f * Step(0, 1.1f, height));
        using var bitmap = paper.Finish();
        return Picture.Trim(bitmap, half * scale, half * scale, scale);
    }

    /// <summary>Lets a billow bulge towards the open land.</summary>
    static IEnumerable<Head> Growth(Vector2 open, Random random)
    {
        float Next(float from, float to) => from + (to - from) * random.NextSingle();
        float bulk = Next(.8f, 1.15f);
        var large = new Head(open * Next(-4, 26) + new Vector2(Next(-26, 26), Next(-16, 6)), 76 * bulk);
        yield return large;
        foreach (var head in Face(large, random))
            yield return head;
        int count = random.Next(2, 5);
        for (int i = 0; i < count; i++)
        {
            float angle = MathF.PI * (i + Next(.1f, .9f)) / count;
            yield return new(new(-MathF.Cos(angle) * Next(48, 70), -8 - MathF.Sin(angle) * Next(22, 44)), Next(22, 40) * bulk);
        }
        yield return new(new(Next(-50, 50), Next(16, 30)), Next(28, 42));
    }

    static IEnumerable<Billow> Billows()
    {
        const int billows = 100;
        var random = new Random(11);
        float Next(float from, float to) => from + (to - from) * random.NextSingle();
        var found = new List<Head>();
        for (int i = 0; i < billows; i++)
        {
            // The best of many tries is far from all others, for its size.
            float radius = 56 + 94 * MathF.Pow(random.NextSingle(), 1.4f);
            var at = Enumerable
                .Range(0, 60)
                .Select(_ => new Vector2(random.NextSingle() * Width, random.NextSingle() * Height))
                .MaxBy(p => found.Select(q => Apart(p, q.At) / (radius + q.Radius)).DefaultIfEmpty().Min());
            found.Add(new(at, radius));
            var heads = new List<Head> { found[^1] };
            int count = 3 + (int)(radius / 22);
            for (int k = 0; k < count; k++)
            {
                float angle = MathF.PI * (k + Next(.1f, .9f)) / count,
                    reach = Next(.8f, 1.12f);
                heads.Add(new(at + new Vector2(-MathF.Cos(angle) * radius * reach, (.2f - .62f * reach * MathF.Sin(angle)) * radius), radius * Next(.3f, .6f)));
            }
            heads.AddRange(Face(found[^1], random));
            yield return new([.. heads], at.Y, Next(.45f, 1));
        }
    }

    /// <summary>Smaller heads in front of a large one, which would be bare without.</summary>
    static IEnumerable<Head> Face(Head large, Random random)
    {
        for (int i = 0; i < (int)(large.Radius / 38); i++)
        {
            var side = new Vector2(1.4f * random.NextSingle() - .7f, .55f * random.NextSingle() - .5f);
            yield return new(large.At + side * large.Radius, large.Radius * (.3f + .15f * random.NextSingle()), large.Radius * .72f * MathF.Sqrt(1 - side.LengthSquared()));
        }
    }

    /// <summary>The distance on screen, also across the border where the bank repeats.</summary>
    static float Apart(Vector2 p, Vector2 q)
    {
        var way = p - q;
        way -= new Vector2(Width * MathF.Round(way.X / Width), Height * MathF.Round(way.Y / Height));
        return (way * new Vector2(1, 1.5f)).Length();
    }

    /// <summary>What the billows are painted on, one before the other.</summary>
    sealed class Paper(int width, int height, float scale, Vector2 corner, bool repeats)
    {
        readonly Vector4[] _pixels = new Vector4[width * height]; // the opacity is multiplied in

        public Vector3 Light { get; init; } = Mist.Light;

        public void Fill(Vector3 colour) => Array.Fill(_pixels, new(colour, 1));

        /// <param name="billow">Its places count from the paper's corner.</param>
        /// <param name="rim">How much of the rim's colours a place has.</param>
        /// <param name="left">How much is left of the billow at a place, and at a height of it from -1 to 1, downwards.</param>
        /// <param name="sunk">How much of its light is lost at a height.</param>
        public void Lay(Billow billow, Func<Vector2, float> rim, Func<Vector2, float, float> left, Func<float, float> sunk)
        {
            const float melt = 9, // units by which heads run into one another
                shadow = 26; // so far reaches the shade on what stands behind
            float top = billow.Heads.Min(h => h.At.Y - h.Radius * Flat),
                bottom = billow.Heads.Max(h => h.At.Y + h.Radius * Flat);
            Vector2 least = (new Vector2(billow.Heads.Min(h => h.At.X - h.Radius), top) - new Vector2(shadow) - corner) * scale,
                most = (new Vector2(billow.Heads.Max(h => h.At.X + h.Radius), bottom) + new Vector2(shadow) - corner) * scale;
            Parallel.For((int)MathF.Floor(least.Y), (int)MathF.Ceiling(most.Y), y =>
            {
                for (int x = (int)MathF.Floor(least.X); x < most.X; x++)
                {
                    int column = x,
                        row = y;
                    if (repeats)
                        column = (x + width) % width;
                    if (column < 0 || row < 0 || column >= width || row >= height)
                        continue;
                    var place = new Vector2(x + .5f, y + .5f) / scale + corner;
                    float level = 2 * (place.Y - top) / (bottom - top) - 1,
                        seen = left(place, level);
                    if (seen <= 0)
                        continue;
                    float outside = float.MaxValue,
                        weights = 0;
                    var normal = Vector3.Zero;
                    foreach (var head in billow.Heads)
                    {
                        var p = (place - head.At) / head.Radius / new Vector2(1, Flat);
                        float away = p.Length();
                        outside = MathF.Min(outside, (away - 1) * head.Radius);
                        if (away >= 1)
                            continue;
                        float rise = MathF.Sqrt(1 - away * away),
                            weight = MathF.Exp((head.Near + rise * head.Radius - 60) / melt);
                        normal += new Vector3(p, rise) * weight;
                        weights += weight;
                    }
                    ref var below = ref _pixels[row * width + column];
                    float shade = .34f * seen * Step(shadow, 0, MathF.Max(outside, 0));
                    below = new(new Vector3(below.X, below.Y, below.Z) * Vector3.Lerp(Vector3.One, new(.78f, .82f, .97f), shade), below.W);
                    if (weights <= 0)
                        continue;
                    float alpha = Step(0, -1.6f, outside) * seen,
                        lit = Vector3.Dot(Vector3.Normalize(normal), Light);
                    var tone = Tone.Mix(Inside, Rim, rim(place));
                    var colour = Mix(Mix(tone.Shade, tone.Body, Step(-.5f, .5f, lit)), tone.Bright, Step(.35f, 1, lit) * billow.Bright);
                    colour = Mix(colour, Inside.Shade, sunk(level));
                    below = new Vector4(colour * alpha, alpha) + below * (1 - alpha);
                }
            });
        }

        /// <summary>The shadow that these heads throw on the land in front of them.</summary>
        /// <param name="aside">How far it falls.</param>
        public void Shade(List<Head> heads, Func<Vector2, float> left, Vector2 aside) =>
            Parallel.For(0, height, y =>
            {
                const float soft = 20;
                for (int x = 0; x < width; x++)
                {
                    var place = new Vector2(x + .5f, y + .5f) / scale + corner;
                    float outside = heads.Min(head => (((place - aside - head.At) / new Vector2(1, Flat)).Length() - head.Radius) * Flat + 8);
                    float alpha = .34f * Step(soft, -8, outside) * left(place);
                    _pixels[y * width + x] = new(Rgb(0x2c3f86) * alpha, alpha);
                }
            });

        public SKBitmap Finish() =>
            Pixels.Paint(width, height, (x, y) =>
            {
                var c = _pixels[y * width + x];
                return c.W <= 0 ? default : new(c.X / c.W, c.Y / c.W, c.Z / c.W, c.W);
            });
    }
}
