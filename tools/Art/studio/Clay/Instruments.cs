/*
 * Builds musical instruments and puts them into _makers with a size of their own. Flute, trumpet,
 * violin and post horn are modelled round their own origin and then passed through Laid; the
 * maracas place their two halves themselves, and the piano stands on y = 0 as built. Trumpet and
 * post horn share Brass and the bell from Horn, which opens along +x and ends one length from its
 * start, where the callers put the rim. The piano and the violin rest on outlines written as
 * distances, negative inside.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What stands and lies about where music is made.</summary>
static partial class Sculptures
{
    const uint Brass = 0xffbe32;

    static void Instruments()
    {
        _makers["maracas"] = _ => Maracas().Sized(1.3f);
        _makers["flute"] = _ => Laid(Flute(), .075f, MathF.PI / 2).Sized(1.25f);
        _makers["trumpet"] = _ => Laid(Trumpet(), .10f, .50f, 1.25f).Sized(1.25f);
        _makers["violin"] = _ => Laid(Violin(), .070f, 0).Sized(1.3f);
        _makers["piano"] = _ => Piano().Sized(1.4f);
        _makers["posthorn"] = _ => Laid(PostHorn(), .09f, .50f, 1.25f).Sized(1.25f);
    }

    /// <summary>A bell that opens along x.</summary>
    static Solid Horn(V from, float length, float wide, float mouth) =>
        Melt(
            .03f,
            Cone(V.Zero, wide, mouth * .52f, length * .66f, .004f).Turn(V.Zero, 0, 0, -MathF.PI / 2).Move(from),
            Cone(V.Zero, mouth * .50f, mouth, length * .36f, .010f).Turn(V.Zero, 0, 0, -MathF.PI / 2).Move(from + At(length * .64f, 0, 0))
        );

    static Sculpture Maracas()
    {
        // One rattle, upright, so that the pair differs only in colour and place.
        static Sculpture One(uint paint, uint band)
        {
            // The colours are worked out once here, not again for each point that the painter is
            // asked about.
            V plain = Colour.Light(paint),
                stripe = Colour.Light(band),
                white = Colour.Light(White);
            return new Sculpture()
                .Add(Rod(At(0, -.32f, 0), At(0, .08f, 0), .038f, .034f), 0xf0b060, .4f)
                .Add(Ball(At(0, -.33f, 0), .050f), band, .5f)
                .Add(
                    Egg(At(0, .185f, 0), At(.128f, .155f, .128f)),
                    p =>
                        MathF.Abs(p.Y - .185f) switch
                        {
                            < .032f => white,
                            < .070f => stripe,
                            _ => plain,
                        },
                    .6f
                );
        }
        // The two are turned .74 to either side of a common direction, so they cross; the second
        // lies .035 higher and rests over the first.
        return new Sculpture()
            .Add(One(0x2fb86a, 0xffc82e), At(.01f, .115f, .01f), 1, MathF.PI / 4 + .74f, 1.40f)
            .Add(One(0x2f8ff0, 0xffc82e), At(-.01f, .150f, -.01f), 1, MathF.PI / 4 - .74f, 1.52f);
    }

    static Sculpture Flute()
    {
        const uint wood = 0xf2b468,
            ivory = 0xfff4dc;
        var s = new Sculpture()
            .Add(Cylinder(At(0, -.36f, 0), .062f, .62f, .012f), wood, .5f)
            .Add(Cylinder(At(0, -.40f, 0), .078f, .070f, .020f), ivory, .5f)
            .Add(Cylinder(At(0, .125f, 0), .078f, .060f, .018f), ivory, .5f)
            .Add(Cone(At(0, .25f, 0), .066f, .036f, .14f, .014f), ivory, .5f)
            .Add(Box(At(0, .225f, .055f), At(.028f, .016f, .014f), .006f), 0x6a3030, .2f);
        // The holes run from -.27 to .042, below the ivory band at .125. They reach .068 out from
        // the axis, just past the wood's radius of .062, and so show as flat discs.
        for (int i = 0; i < 5; i++)
            s.Add(Egg(At(0, -.27f + i * .078f, .058f), At(.023f, .023f, .010f)), 0x6a3030, .2f);
        return s;
    }

    static Sculpture Trumpet()
    {
        const float pipe = .026f,
            high = .085f;
        // Points of a half circle: i = 0 is the upper pipe, i = 3 the outermost point, high away
        // from x, and i = 6 the lower pipe. The sign of side tells to which end it bulges.
        V Round(float x, int side, int i) => At(x + side * high * MathF.Sin(i * MathF.PI / 6), high * MathF.Cos(i * MathF.PI / 6), 0);
        // Seven points, 30 degrees apart, joined to a tube as thick as the pipes.
        Solid Turned(float x, int side) => Curve([.. Enumerable.Range(0, 7).Select(i => Round(x, side, i))], pipe, pipe);
        // The bends take the x where the lower pipe ends, .12 and -.15, so move them together. The
        // bell ends at .10 + .29 = .39, and the rim and the dark disc that closes it are set
        // there; they are made facing other ways and need their quarter turns before the move.
        var s = new Sculpture()
            .Add(Rod(At(-.35f, high, 0), At(.12f, high, 0), pipe), Brass, .8f)
            .Add(Rod(At(-.15f, -high, 0), At(.12f, -high, 0), pipe), Brass, .8f)
            .Add(Turned(.12f, 1), Brass, .8f)
            .Add(Turned(-.15f, -1), Brass, .8f)
            .Add(Horn(At(.10f, high, 0), .29f, pipe, .135f), Brass, .8f)
            .Add(Ring(V.Zero, .130f, .016f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(At(.388f, high, 0)), 0xffe08a, .8f)
            .Add(Disc(V.Zero, .108f, .006f, .003f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(At(.390f, high, 0)), 0xc8702a, .4f)
            .Add(Cone(V.Zero, .024f, .046f, .060f, .010f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(At(-.345f, high, 0)), 0xe8eefc, .8f);
        // The valves stand at -.095, -.013 and .069, between the two bends, and are long enough to
        // cross both pipes at .085 and -.085.
        for (int i = 0; i < 3; i++)
        {
            float x = -.095f + i * .082f;
            s.Add(Rod(At(x, -.125f, .012f), At(x, .115f, .012f), .036f), 0xffd468, .8f)
                .Add(Rod(At(x, .13f, .012f), At(x, .180f, .012f), .014f), 0xe8eefc, .8f)
                .Add(Ball(At(x, .195f, .012f), .032f), White, .7f);
        }
        return s;
    }

    static Sculpture Violin()
    {
        const uint dark = 0x4a2a4a;
        static float Far(float x, float y) => MathF.Sqrt(x * x + y * y);
        // The distance to the violin's outline, negative inside. It shapes the plate and is asked
        // again by the painter.
        static float Body(float x, float y)
        {
            // Two circles, the upper of radius .125 and the lower of .165. Where they are equally
            // near, h is 1; it falls to 0 once they differ by .05.
            float upper = Far(x, y - .035f) - .125f,
                lower = Far(x, y + .185f) - .165f,
                h = MathF.Max(.05f - MathF.Abs(upper - lower), 0) / .05f;
            // The smaller distance joins the circles, and h * h * .0125 fills the corner between
            // them. The maximum then cuts a circle of .058 out of both flanks for the waist, which
            // leaves the body .107 wide to either side at y = -.05.
            return MathF.Max(MathF.Min(upper, lower) - h * h * .0125f, .058f - Far(MathF.Abs(x) - .165f, y + .050f));
        }
        V top = Colour.Light(0xf58a32),
            side = Colour.Light(0xa84a24);
        // The light wood is only painted on the front and more than .010 inside the outline, so a
        // dark edge runs round it.
        var s = new Sculpture()
            .Add(Plate(Body, V.Zero, .056f, .37f, .022f), p => p.Z > .028f && Body(p.X, p.Y) < -.010f ? top : side, .7f)
            .Add(Box(At(0, .12f, .070f), At(.030f, .195f, .016f), .010f), dark, .5f)
            .Add(Rod(At(0, .14f, .03f), At(0, .33f, .045f), .032f), 0xc8602a, .5f)
            .Add(Melt(.02f, Box(At(0, .355f, .050f), At(.036f, .050f, .030f), .016f), Ball(At(0, .415f, .058f), .045f)), 0xc8602a, .5f)
            .Add(Plate(Polygon((-.030f, -.20f), (.030f, -.20f), (.018f, -.32f), (-.018f, -.32f)), At(0, 0, .070f), .014f, .35f, .008f), dark, .5f)
            .Add(Box(At(0, -.135f, .075f), At(.055f, .011f, .026f), .008f), 0xffe0a8, .4f);
        // Strings, sound holes and pegs are written once and mirrored by x. The holes lie at .056,
        // on the front of the body.
        foreach (int x in new[] { -1, 1 })
        {
            s.Add(Rod(At(x * .012f, -.22f, .096f), At(x * .012f, .30f, .090f), .006f), 0xfff4dc, .6f, .1f)
                .Add(
                    Lock(
                        [At(x * .068f, -.075f, .056f), At(x * .085f, -.12f, .056f), At(x * .080f, -.17f, .056f), At(x * .100f, -.205f, .056f)],
                        .012f,
                        .012f
                    ),
                    dark,
                    .2f
                );
            // Two heights on two sides give four pegs.
            foreach (float y in new[] { .335f, .380f })
                s.Add(Rod(At(0, y, .050f), At(x * .070f, y, .050f), .014f, .020f), dark, .5f);
        }
        return s;
    }

    static Sculpture Piano()
    {
        const uint white = 0xfdf8ff;
        // The outline from above, as a distance, so that case, board, band and lid can share one
        // shape.
        Func<float, float, float> outline = (x, z) =>
        {
            // A rectangle with corners rounded by .12, which reaches .29 in x and .22 in z.
            float a =
                MathF.Sqrt(
                    MathF.Max(0, MathF.Abs(x) - .17f) * MathF.Max(0, MathF.Abs(x) - .17f)
                        + MathF.Max(0, MathF.Abs(z) - .10f) * MathF.Max(0, MathF.Abs(z) - .10f)
                ) - .12f;
            // A slanted line takes off the back right corner: at (.2, -.2) it gives (.11 + .2 -
            // .22) * .8 = .072, outside, while (-.2, -.2) stays inside. The bare line has a slope
            // of 1.14; the .8 brings it to .91, so that it does not overstate the distance.
            return MathF.Max(a, (x * .55f - z - .22f) * .8f);
        };
        // Gives the outline a thickness of half up and down from y, with soft edges. A positive
        // grow widens it, a negative one draws it in.
        Solid Slab(float y, float half, float grow = 0) =>
            new(
                p =>
                {
                    // Both distances are drawn in by .012, and that amount is given back in the
                    // result, which rounds the edges without changing the size.
                    float a = outline(p.X, p.Z) - grow + .012f,
                        b = MathF.Abs(p.Y - y) - half + .012f;
                    return MathF.Min(MathF.Max(a, b), 0) + MathF.Sqrt(MathF.Max(a, 0) * MathF.Max(a, 0) + MathF.Max(b, 0) * MathF.Max(b, 0)) - .012f;
                },
                At(0, y, 0),
                .38f
            );
        var s = new Sculpture();
        foreach (var (x, z) in new[] { (-.22f, .14f), (.22f, .14f), (.02f, -.16f) })
            s.Add(Cone(At(x, 0, z), .022f, .038f, .20f, .006f), white, .6f).Add(Ball(At(x, .015f, z), .022f), Gold, .7f);
        // The case ends at .290 and the board, drawn in by .03, at .294, so the wood shows .004
        // above the white.
        s.Add(Slab(.235f, .055f), white, .7f).Add(Slab(.286f, .008f, -.03f), 0xe0a45e, .5f).Add(Slab(.180f, .010f, .008f), Gold, .6f);
        // The strings lie just over the board. Their far ends come forward by .014 a string, from
        // -.12 to -.008, to keep within the slanted side.
        for (int i = 0; i < 9; i++)
            s.Add(Rod(At(-.20f + i * .042f, .296f, .12f), At(-.16f + i * .036f, .296f, -.12f + i * .014f), .0035f), 0xfff3c0, .7f);
        s.Block(0, .205f, .255f, .52f, .035f, .10f, white, .01f).Block(0, .236f, .258f, .48f, .012f, .085f, 0xffffff, .004f);
        // Leaving out 2 and 6 of every seven gives the black keys their groups of two and three: 0
        // and 1, then 3, 4 and 5, then the same once more.
        for (int i = 0; i < 14; i++)
            if (i % 7 is not (2 or 6))
                s.Block(-.215f + i * .033f, .245f, .238f, .016f, .012f, .045f, 0x3a2a4a, .003f);
        // The lid turns about this line at the left edge, level with the top of the case; turned
        // about the origin it would leave the case.
        V hinge = At(-.27f, .295f, 0);
        s.Add(Slab(.300f, .010f, .01f).Turn(hinge, 0, 0, .80f), white, .7f).Add(Rod(At(.13f, .29f, .08f), At(.02f, .50f, .05f), .009f), Gold, .7f);
        return s.Add(Box(V.Zero, At(.13f, .062f, .008f), .006f).Turn(V.Zero, -.3f, 0, 0).Move(At(0, .335f, .175f)), 0xfff3dc);
    }

    static Sculpture PostHorn()
    {
        // The pipes and the bell leave the ring at its top, at y = coil, and the ribbon and tassel
        // hang from y = -coil, so a new radius carries them along. The tilt of .12 in the
        // mouthpiece follows the rise of its pipe, .035 over .28, and is not worked out from it.
        const float coil = .135f,
            pipe = .030f;
        return new Sculpture()
            .Add(Ring(V.Zero, coil, pipe).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(-.02f, 0, 0)), Brass, .8f)
            .Add(Rod(At(-.02f, coil, .01f), At(-.30f, coil + .035f, .02f), pipe, .020f), Brass, .8f)
            .Add(Cone(V.Zero, .022f, .046f, .060f, .010f).Turn(V.Zero, 0, 0, MathF.PI / 2 - .12f).Move(At(-.29f, coil + .034f, .02f)), 0xe8eefc, .8f)
            .Add(Horn(At(-.03f, coil, .012f), .36f, pipe, .125f), Brass, .8f)
            .Add(Ring(V.Zero, .121f, .016f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(At(.328f, coil, .012f)), 0xffe08a, .8f)
            .Add(Disc(V.Zero, .100f, .006f, .003f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(At(.330f, coil, .012f)), 0xc8702a, .4f)
            .Add(Rod(At(-.065f, -coil, 0), At(.025f, -coil, 0), .046f), 0xf0304a, .4f)
            .Add(Ball(At(-.02f, -coil - .065f, .010f), .040f), Gold, .6f)
            .Add(
                Rod(At(-.02f, -coil - .10f, 0), At(-.02f, -coil - .19f, -.015f), .036f, .056f).Rough(p => .006f * MathF.Cos(p.X * 190)),
                0xf0304a,
                .3f
            );
    }
}
