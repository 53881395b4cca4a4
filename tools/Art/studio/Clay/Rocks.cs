/*
 * Builds heaps of stone, star stones and ice, in a form chosen by the number in the recipe.
 * Rocks() stores the makers; each builder fills one Sculpture and returns it. Chunk is the common
 * stone, and it takes its shape from the Random that the caller passes in. That Random is seeded
 * from the recipe's number, so the same number gives the same sculpture again. The order of the
 * draws is therefore part of the design: a stone added or moved in the order reshapes those after
 * it.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Stones of the meadow, stones that fell from the sky, and ice.</summary>
static partial class Sculptures
{
    static void Rocks()
    {
        _makers["rocks"] = r => SmallRocks(r.Number(1));
        // The size is read twice, once for the shape and once for the scale, and the gravel of
        // size 1 is enlarged more than the rest.
        _makers["boulder"] = r => (Boulders(r.Number(1))).Sized(r.Number(1) == 1 ? 1.2f : 1.1f);
        _makers["starstone"] = r => (StarStone(r.Number(1))).Sized(r.Number(1) == 1 ? 1.35f : 1.15f);
        _makers["ice"] = r => Ice(r.Number(1));
    }

    /// <summary>
    /// Draws one number as the seed of the shape. The centre is lifted by .55 of the height but the
    /// stone is stretched by 1.12, so its lower part sinks below the base and it doesn't seem to
    /// balance on a point. With size.Y = .085 the centre is at .047 and the half height is .095.
    /// </summary>
    static Solid Chunk(V at, V size, Random random) => Rock(at + At(0, size.Y * .55f, 0), size * 1.12f, random.Next(1000)).Grounded();

    static Sculpture SmallRocks(int seed)
    {
        // The seed alters only the shapes of the three stones; their places and sizes are fixed
        // below.
        var random = new Random(seed);
        var s = new Sculpture();
        foreach (var (x, z, k) in new[] { (0f, 0f, 1f), (.13f, .05f, .62f), (-.06f, .13f, .5f) })
            s.Add(Chunk(At(x, 0, z), At(.11f, .085f, .10f) * k, random), Rise(0xa79db4, 0xe2dbe8, 0, .15f), .12f);
        return s;
    }

    /// <summary>
    /// Size 1 is gravel, 2 and 3 are a few boulders, and any other number gives the great pile with
    /// a sign.
    /// </summary>
    static Sculpture Boulders(int size)
    {
        var random = new Random(size * 3);
        var s = new Sculpture();
        // The gradient ends near the top of the heap, so gravel needs a much lower end than
        // boulders. The great pile doesn't use this one but its own, up to .7.
        var colour = Rise(0x8f88a6, 0xdcd6e6, 0, size == 1 ? .12f : .42f);
        if (size == 1)
            for (int i = 0; i < 15; i++)
            {
                // A step of 2.4 radians is close to the golden angle, so pebbles don't line up in
                // spokes. The square root gives each the same share of the area: r grows from .04
                // for the first to .27 for the last.
                float a = i * 2.4f,
                    r = .28f * MathF.Sqrt((i + .3f) / 15);
                // The size is drawn before Chunk draws its seed, so two numbers go to each pebble,
                // in that order.
                s.Add(Chunk(At(r * MathF.Cos(a), 0, r * MathF.Sin(a)), At(1, .75f, .9f) * Next(random, .045f, .075f), random), colour, .12f);
            }
        else if (size == 2)
            foreach (var (x, z, k) in new[] { (-.03f, -.03f, .25f), (.25f, .03f, .090f) })
                s.Add(Chunk(At(x, 0, z), At(1, .95f, .90f) * k, random), colour, .12f);
        else if (size == 3)
            foreach (var (x, z, k) in new[] { (-.13f, -.10f, .25f), (.19f, -.02f, .18f), (.0f, .22f, .15f) })
                s.Add(Chunk(At(x, 0, z), At(1, .92f, .95f) * k, random), colour, .12f);
        else
        {
            // y lifts the upper stones onto the lower ones, at .20, .24 and .50. Nothing computes
            // that they touch, so a change to a lower stone means checking those above it. Add new
            // stones at the end to keep the shapes of the others.
            foreach (
                var (x, y, z, k) in new[]
                {
                    (-.20f, 0f, -.18f, .22f),
                    (.12f, 0f, -.22f, .18f),
                    (-.22f, 0f, .12f, .17f),
                    (.06f, 0f, .06f, .17f),
                    (.30f, 0f, .04f, .12f),
                    (.04f, 0f, .32f, .11f),
                    (-.06f, .24f, -.10f, .20f),
                    (.10f, .20f, -.06f, .12f),
                    (-.12f, .50f, -.14f, .13f),
                    (.30f, 0f, .28f, .07f),
                }
            )
                s.Add(Chunk(At(x, y, z), At(1, .90f, .95f) * k, random), Rise(0x8f88a6, 0xdcd6e6, 0, .7f), .12f);
            // The board is turned by 45 degrees to face the corner between +x and +z. The dark
            // stroke has no turn of its own: its ends are worked out to lie .011 and .014 in front
            // of the board's middle, close to its face at .012.
            s.Add(Rod(At(.24f, 0, .18f), At(.30f, .34f, .20f), .018f), Wood)
                .Add(Box(V.Zero, At(.105f, .058f, .012f), .012f).Turn(V.Zero, 0, MathF.PI / 4, -.22f).Move(At(.31f, .34f, .22f)), 0xffc83a, .2f)
                .Add(Rod(At(.30f, .365f, .245f), At(.335f, .315f, .215f), .011f), 0x5a3a4a);
        }
        return s;
    }

    /// <summary>
    /// Sizes 1 and 2 are loose speckled stones, 3 is a burst stone with crystals, and any other
    /// number is a ring of rocks round three crystals.
    /// </summary>
    static Sculpture StarStone(int size)
    {
        var random = new Random(size * 5);
        var s = new Sculpture();
        // Adds straight to s and draws from the shared random: one seed for the rock, then angle,
        // height and radius for each of seven flecks.
        void SpeckledRock(V at, float k)
        {
            // The gradient starts at the rock's own foot and grows with k, so small and large
            // rocks show the same range of colour.
            s.Add(Chunk(at, At(1, .92f, .96f) * k, random), Rise(0x2f2a78, 0x6a66d8, at.Y, at.Y + k * 1.6f), .35f);
            for (int i = 0; i < 7; i++)
            {
                // The flecks keep within 1.2 radians of the diagonal between +x and +z and above
                // the rock's middle, so none is spent on the back.
                float a = MathF.PI / 4 + Next(random, -1.2f, 1.2f),
                    up = Next(random, .05f, 1.1f);
                s.Add(
                    Ball(
                        at + At(0, k * .6f, 0) + At(MathF.Cos(up) * MathF.Sin(a), MathF.Sin(up) * .92f, MathF.Cos(up) * MathF.Cos(a)) * k * 1.02f,
                        k * Next(random, .05f, .11f)
                    ),
                    0xffdc6a,
                    .7f,
                    .5f
                );
            }
        }
        switch (size)
        {
            case 1:
                foreach (
                    var (x, z, k) in new[]
                    {
                        (-.14f, -.06f, .10f),
                        (.10f, -.10f, .085f),
                        (.02f, .12f, .09f),
                        (.20f, .08f, .065f),
                        (-.16f, .16f, .06f),
                    }
                )
                    SpeckledRock(At(x, 0, z), k);
                break;
            case 2:
                SpeckledRock(V.Zero, .23f);
                SpeckledRock(At(.24f, 0, .12f), .085f);
                break;
            case 3:
                // It has sunk into the earth and burst open: crystals grow out of its hollow.
                V middle = At(-.03f, .12f, -.03f),
                    heart = At(.15f, .41f, .15f);
                // The seed is fixed at 3, so a larger Hollow is the same shape with its surface
                // further out. The cut and its coloured rim match because of that.
                Solid Hollow(float more) => Rock(heart, At(.26f, .26f, .26f) + new V(more), 3, .05f);
                // This shell tells the colours apart. Outside it the stone has its dark crust;
                // within it, in the band round the cut, the stone is pale violet less than .040
                // under the outer skin and deep violet further in.
                var rim = Hollow(.035f);
                var crust = Rise(0x2f2a78, 0x6a66d8, 0, .5f);
                var stone = Rock(middle, At(.43f, .42f, .43f), 9, .05f).Grounded();
                s.Add(Egg(V.Zero, At(.46f, .075f, .46f)).Rough(p => .012f * Noise.Hills(p.X * 14, p.Z * 14)).Grounded(), 0x8a6a5c, .05f)
                    .Add(stone - Hollow(0), p => rim.Distance(p) > 0 ? crust(p) : Colour.Light(stone.Distance(p) > -.040f ? 0xb4a6ffu : 0x4a2ea0u), .35f);
                // side is counted from the diagonal between +x and +z, up from the horizontal.
                // Both are radians.
                foreach (var (side, up) in new[] { (-1.35f, .35f), (-1.7f, .95f), (3.0f, 1.15f), (-2.5f, 1.3f), (1.8f, 1.0f), (1.40f, .60f), (1.15f, .05f) })
                {
                    float turn = MathF.PI / 4 + side;
                    V way = At(MathF.Sin(turn) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(turn) * MathF.Cos(up)),
                        fleck = middle;
                    // Walks from the middle to the surface in steps of .005, so a fleck ends at
                    // most about one step outside. It needs middle to lie inside the stone;
                    // otherwise the walk ends at once and the fleck stays there.
                    while (stone.Distance(fleck) < 0)
                        fleck += way * .005f;
                    // Leaves out flecks that would sit on the broken edge or over the opening. A
                    // skipped fleck draws no radius, so shifting one across this limit also
                    // changes the later flecks and the two loose rocks.
                    if (rim.Distance(fleck) > .02f)
                        s.Add(Ball(fleck, Next(random, .018f, .030f)), 0xffdc6a, .7f, .5f);
                }
                // The crystals share a lean of .22 out of the hollow, and 1.8 times their own
                // offset spreads them into a fan. The one at (.08, -.10) points along (.364, 1,
                // .04).
                foreach (var (x, z, thick, high) in new[] { (-.01f, -.01f, .082f, .40f), (.08f, -.10f, .060f, .26f), (-.10f, .07f, .066f, .33f), (.10f, .00f, .056f, .20f), (.02f, .10f, .058f, .23f) })
                    s.Add(Crystal(At(.11f + x, .19f, .11f + z), At(.22f + x * 1.8f, 1, .22f + z * 1.8f), thick, high), 0xffd24a, .8f, .5f);
                foreach (var (x, z, k) in new[] { (.44f, .02f, .07f), (.02f, .45f, .055f) })
                    SpeckledRock(At(x, 0, z), k);
                break;
            default:
                // Twelve rocks stand 30 degrees apart, and i % 3 repeats the heights .12, .15 and
                // .18 so that the ring looks uneven.
                for (int i = 0; i < 12; i++)
                {
                    float a = i * MathF.Tau / 12;
                    s.Add(
                        Chunk(At(.35f * MathF.Cos(a), 0, .35f * MathF.Sin(a)), At(.13f, .12f + .03f * (i % 3), .12f), random),
                        Rise(0x5a4a8a, 0xa08fd0, 0, .25f),
                        .15f
                    );
                }
                s.Add(Egg(V.Zero, At(.33f, .10f, .33f)).Grounded(), 0x3a2a68, .2f);
                s.Add(Crystal(At(0, .04f, 0), At(.1f, 1, -.1f), .13f, .42f), 0xffe06a, .8f, .75f)
                    .Add(Crystal(At(-.12f, .03f, .06f), At(-.5f, 1, .2f), .075f, .26f), 0xffc23a, .8f, .7f)
                    .Add(Crystal(At(.12f, .03f, .05f), At(.5f, 1, .3f), .075f, .25f), 0xffc23a, .8f, .7f);
                break;
        }
        return s;
    }

    /// <summary>
    /// Size 1 is a snowdrift with a shrub, 2 a block of ice under snow, 3 a rock with icicles, and
    /// any other number a cluster of ice crystals.
    /// </summary>
    static Sculpture Ice(int size)
    {
        var s = new Sculpture();
        // Only the rock of size 3 draws from this; the other forms are fixed.
        var random = new Random(size);
        var frost = Rise(0x3f9ae8, 0xc8ecff, 0, .75f);
        if (size == 1)
        {
            // the wind has blown it into a crest, and left the tips of a shrub free
            s.Add(
                Melt(
                        .07f,
                        Egg(At(-.08f, 0, -.08f), At(.25f, .23f, .20f)),
                        Egg(At(.17f, 0, -.03f), At(.19f, .14f, .17f)),
                        Egg(At(-.06f, 0, .18f), At(.22f, .11f, .13f))
                    )
                    .Grounded(),
                Rise(0x7fb4ee, 0xf2f8ff, 0, .20f),
                .2f
            );
            // Twigs lean outwards because the tip's x is 1.3 times the foot's. The one at .18 ends
            // at x = .234, y = .32, with its berry .01 higher.
            foreach (var (x, z, high) in new[] { (.13f, .06f, .16f), (.18f, .03f, .22f), (.22f, .08f, .15f) })
                s.Add(Rod(At(x, .06f, z), At(x * 1.3f, .10f + high, z), .014f), 0x9a6142, .1f)
                    .Add(Ball(At(x * 1.3f, .11f + high, z), .030f), 0xf0384a, .6f);
            return s;
        }
        // The block spans y = .025 to .435, so its foot is in the snow. The cap is .007 wider on
        // each side, and the three eggs melted into it hang down the front and right faces as
        // drips.
        if (size == 2)
            return s.Add(Egg(V.Zero, At(.34f, .055f, .33f)).Grounded(), 0xeaf5ff, .2f)
                .Add(Box(At(-.02f, .23f, -.02f), At(.205f, .205f, .205f), .045f), Rise(0x2f96ec, 0x9fe0ff, 0, .42f), .9f, .12f)
                .Add(
                    Melt(
                        .04f,
                        Box(At(-.02f, .435f, -.02f), At(.212f, .035f, .212f), .034f),
                        Egg(At(.06f, .39f, .175f), At(.060f, .070f, .030f)),
                        Egg(At(-.12f, .40f, .175f), At(.040f, .050f, .030f)),
                        Egg(At(.175f, .39f, -.06f), At(.030f, .075f, .060f))
                    ),
                    0xf6fbff,
                    .25f
                )
                .Add(
                    Box(V.Zero, At(.065f, .065f, .065f), .020f).Turn(V.Zero, 0, .5f, 0).Move(At(.28f, .08f, .10f)),
                    Rise(0x4fb0f4, 0xb8eaff, 0, .14f),
                    .9f,
                    .12f
                );
        if (size == 3)
        {
            s.Add(Egg(V.Zero, At(.36f, .09f, .35f)).Grounded(), 0xeaf5ff, .2f)
                .Add(Chunk(V.Zero, At(.27f, .25f, .26f), random), Rise(0x8f88a6, 0xd0cbe0, 0, .4f), .12f)
                .Add(Egg(At(0, .36f, 0), At(.29f, .10f, .28f)), 0xf6fbff, .25f);
            for (int i = 0; i < 11; i++)
            {
                // Eleven icicles cover 1.65 radians to either side of the diagonal, a little over
                // half the edge; the back has none.
                float a = MathF.PI / 4 + (i - 5) * .33f;
                // Slightly inside the snow cap's half widths of .29 and .28, so the icicles grow
                // out of the snow.
                V top = At(.272f * MathF.Sin(a), .345f, .262f * MathF.Cos(a));
                // i * 7 % 3 runs 0, 1, 2 and over again, giving lengths of .12, .19 and .26. The
                // longest ends at y = .085, clear of the ground.
                s.Add(Rod(top, top - At(0, .12f + .07f * (i * 7 % 3), 0), .032f, .004f), Rise(0x7fd0ff, 0xe8f8ff, .1f, .36f), .9f, .15f);
            }
            return s;
        }
        // Tallest at the back and lowest towards +x +z, so the front ones don't hide the rest.
        // Each starts below the ground and leans away from the centre by .12 of its offset. The
        // .92 draws in places and thickness but not the height h.
        foreach (
            var (x, z, r, h) in new[]
            {
                (-.16f, -.16f, .20f, .86f),
                (.12f, -.20f, .17f, .66f),
                (-.22f, .12f, .16f, .60f),
                (.06f, .04f, .16f, .50f),
                (.29f, -.04f, .11f, .34f),
                (-.02f, .28f, .11f, .30f),
                (.24f, .22f, .09f, .22f),
            }
        )
            s.Add(Crystal(At(x, -.02f, z) * .92f, At(x * .12f, 1, z * .12f), r * .92f, h, .015f).Grounded(), frost, .85f, .10f);
        return s.Add(Egg(V.Zero, At(.49f, .07f, .49f)).Grounded(), 0xf2f8ff, .2f);
    }
}
