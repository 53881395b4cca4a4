/*
 * Fills _makers with six plated cakes and biscuits and builds their models. A maker does nothing
 * until it is called; it then runs one builder and hands the result to OnPlate, in the mooncake's
 * case after Sized. The builders share no changing state: they melt, cut and turn solids, which
 * are distance functions, and add them with their colours to a fresh Sculpture. Strawberry is a
 * common part, set on top of both the shortcake and the waffle.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Cakes and biscuits.</summary>
static partial class Sculptures
{
    const uint Chocolate = 0x6a2e1e;

    /// <summary>
    /// The makers ignore their argument, so one of these names gives the same shape with every
    /// call.
    /// </summary>
    static void Pastries()
    {
        _makers["cookies"] = _ => OnPlate(Cookies());
        _makers["shortcake"] = _ => OnPlate(Shortcake(), 0, .02f);
        _makers["waffle"] = _ => OnPlate(Waffle(), -MathF.PI / 4);
        _makers["icedrings"] = _ => OnPlate(IcedRings());
        _makers["fortune"] = _ => OnPlate(FortuneBiscuit(), 0, .04f);
        _makers["mooncake"] = _ => OnPlate(MoonCake().Sized(1.14f), -MathF.PI / 4);
    }

    /// <summary>A strawberry that stands on its tip, its leaves up.</summary>
    static Sculpture Strawberry(float size)
    {
        // The lower ball ends at 1 - .45 - .45 = .10 of size above zero, so the origin marks the
        // tip. Callers place the berry by that point, slightly sunk into the cream.
        V at = At(0, size, 0);
        return new Sculpture()
            .Add(
                Melt(
                    size * .6f,
                    Egg(at + At(0, size * .15f, 0), At(size * .90f, size * .75f, size * .90f)),
                    Ball(at - At(0, size * .45f, 0), size * .45f)
                ),
                Berry,
                .8f
            )
            .Add(Star(V.Zero, size * .95f, .010f, .008f).Turn(V.Zero, -MathF.PI / 2, 0, 0).Move(at + At(0, size * .88f, 0)), 0x3fa83a, .3f)
            .Add(Rod(at + At(0, size * .85f, 0), at + At(size * .15f, size * 1.35f, 0), size * .13f), 0x5a9a3a, .3f)
            .Strew(at, 10, i => OnDome(.55f - i * .13f, At(.90f, .80f, .90f) * size), Ball(V.Zero, size * .09f), _ => 0xffe08a);
    }

    static Sculpture Cookies()
    {
        static Sculpture Cookie()
        {
            const float radius = .225f;
            V dough = Colour.Light(0xf2ac56),
                edge = Colour.Light(0xc87430);
            // The chips' distance from the middle grows with the square root of i, which spreads
            // them evenly by area: i = 0 gives about .041 and i = 8 about .199, inside the radius
            // of .225.
            return new Sculpture()
                .Add(
                    Melt(.03f, Cylinder(V.Zero, radius, .070f, .034f), Egg(At(0, .050f, 0), At(radius * .9f, .040f, radius * .9f)))
                        .Rough(p => .006f * MathF.Sin(p.X * 45) * MathF.Sin(p.Z * 43)),
                    p => V.Lerp(dough, edge, Colour.Step(.15f, .23f, MathF.Sqrt(p.X * p.X + p.Z * p.Z))),
                    .3f
                )
                .Strew(
                    At(0, .078f, 0),
                    9,
                    i => (radius * .92f * MathF.Sqrt((i + .35f) / 9), -.0025f * i),
                    Box(V.Zero, At(.036f, .026f, .030f), .014f).Turn(V.Zero, .2f, 0, .2f),
                    _ => Chocolate,
                    .7f
                );
        }
        // The pile rises in steps of .080 while a dome reaches about .090, so each cookie sinks a
        // little into the one below.
        return new Sculpture()
            .Add(Cookie(), At(-.075f, 0, -.085f))
            .Add(Cookie(), At(-.060f, .080f, -.075f), 1, 1)
            .Add(Cookie(), At(-.085f, .160f, -.085f), 1, 2)
            .Add(Cookie(), At(.110f, .105f, .120f), 1, .55f, -.80f);
    }

    static Sculpture Shortcake()
    {
        // The outline's second coordinate is minus z: its first point is the tip below, its second
        // the corner. Move them together, or the berries leave the cut face.
        var wedge = Polygon((-.36f, -.12f), (.16f, -.27f), (.27f, -.14f), (.31f, .01f), (.28f, .16f));
        // Taking grow off the distance pushes the outline outwards, so the cream bulges past the
        // sponge.
        Solid Layer(float foot, float high, float grow) => Lying((x, y) => wedge(x, y) - grow, foot, high, .016f);
        V tip = At(-.36f, 0, .12f),
            corner = At(.16f, 0, .27f);
        var s = new Sculpture()
            .Add(Layer(0, .115f, 0), 0xffc468, .2f)
            .Add(Layer(.105f, .055f, .010f), 0xfffaf0, .4f)
            .Add(Layer(.160f, .105f, 0), 0xffc468, .2f)
            .Add(Layer(.250f, .055f, .014f), 0xfffaf0, .5f);
        // The berries sit along the cut from tip to corner, at .26, .45, .64 and .83 of the way.
        // The turn of -.28 follows that face, whose slope is atan(.15 / .52), and .135 is the
        // height of the lower cream.
        for (int i = 0; i < 4; i++)
            s.Add(
                Egg(V.Zero, At(.052f, .034f, .022f)).Turn(V.Zero, 0, -.28f, 0).Move(V.Lerp(tip, corner, .26f + i * .19f) + At(0, .135f, .008f)),
                Berry,
                .7f
            );
        foreach (var (x, z) in new[] { (.165f, .190f), (.235f, .095f), (.260f, -.010f), (.235f, -.110f) })
            s.Add(Melt(.02f, Ball(At(x, .315f, z), .048f), Ball(At(x, .352f, z), .026f)), 0xfffaf0, .5f);
        // The upper cream ends at .250 + .055 = .305, so a foot at .292 buries the tip.
        return s.Add(Strawberry(.098f), At(.06f, .292f, .040f), 1, .4f);
    }

    static Sculpture Waffle()
    {
        const float half = .245f,
            cell = .1225f;
        V golden = Colour.Light(0xf2a846),
            deep = Colour.Light(0xb85e1c);
        // Distance from the middle of the cell that x falls in, from 0 to .06125. The cell is half
        // of half, which makes four across.
        static float Pit(float x) => MathF.Abs(x - (MathF.Floor(x / cell) + .5f) * cell);
        static Solid Iron(float foot)
        {
            var whole = Box(At(0, foot + .050f, 0), At(half, .050f, half), .030f);
            // The copy keeps the box's other members. The new Distance calls whole, not itself, so
            // it does not recurse.
            return whole with
            {
                Distance = p =>
                {
                    // Negative inside a square .080 wide in each cell and above foot + .062. The
                    // box ends at foot + .100, so the pits are .038 deep, with ribs of .0425
                    // between them.
                    float aside = MathF.Max(Pit(p.X), Pit(p.Z)) - .040f,
                        pit = MathF.Max(aside, foot + .062f - p.Y);
                    return MathF.Max(whole.Distance(p), -pit) * .8f;
                },
            };
        }
        // Takes the same foot as Iron, because the colour depends on height within one waffle. A
        // pit's floor gets (.062 - .05) / .045, about .27 of the way from deep to golden; the
        // ribs' tops are golden.
        Func<V, V> Baked(float foot) => p => V.Lerp(deep, golden, Math.Clamp((p.Y - foot - .05f) / .045f, 0, 1));
        var s = new Sculpture()
            .Add(new Sculpture().Add(Iron(0), Baked(0), .35f), V.Zero, 1, .30f)
            .Add(Iron(.098f), Baked(.098f), .35f);
        V top = At(0, .195f, 0);
        // The rods run in pairs: one crosses the top to an edge at .245, the next starts at its
        // end and drops down the side.
        s.Add(
            Melt(
                .04f,
                Egg(top, At(.150f, .030f, .150f)),
                Rod(top + At(.05f, 0, .10f), top + At(.06f, -.01f, .245f), .030f),
                Rod(top + At(.06f, -.01f, .245f), top + At(.06f, -.11f, .255f), .030f),
                Rod(top + At(.10f, 0, -.02f), top + At(.245f, -.01f, -.04f), .030f),
                Rod(top + At(.245f, -.01f, -.04f), top + At(.255f, -.08f, -.04f), .030f)
            ),
            0xc8203e,
            .9f
        );
        s.Add(
            Melt(
                .04f,
                Egg(top + At(-.02f, .045f, -.02f), At(.115f, .055f, .115f)),
                Egg(top + At(-.02f, .095f, -.02f), At(.070f, .045f, .070f))
            ),
            0xfffaf0,
            .5f
        );
        s.Add(Strawberry(.068f), top + At(-.035f, .105f, -.035f));
        foreach (var (x, z) in new[] { (.105f, .035f), (.035f, .115f), (-.105f, .090f), (.110f, -.085f) })
            s.Add(Ball(top + At(x, .045f, z), .046f), 0x4a5ad8, .6f);
        return s;
    }

    /// <summary>One lies under chocolate, the other leans on it under sugar.</summary>
    static Sculpture IcedRings()
    {
        const float wide = .155f,
            thick = .098f;
        static Sculpture Iced(uint colour)
        {
            V at = At(0, thick, 0);
            // Thicker than the dough by .010, and by another .006 once the cut below is rounded;
            // the sprinkles lie at .015, just within its surface.
            var icing = Ring(at, wide, thick + .010f);
            // the icing ends in waves
            static float Rim(V p) => p.Y - thick - .005f - .020f * MathF.Sin(MathF.Atan2(p.X, p.Z) * 6);
            uint[] colours = [0xffffff, 0xffe04a, 0x4fc8ff, 0x8ee04a];
            // The icing is kept where Rim is positive, above a line with six waves. Subtracting
            // .006 after the cut rounds its edge.
            return new Sculpture()
                .Add(Ring(at, wide, thick), Rise(0xd8842e, 0xffc878, .03f, .12f), .35f)
                .Add(icing with { Distance = p => MathF.Max(icing.Distance(p), -Rim(p) * .8f + .010f) - .006f }, colour, .9f)
                .Strew(
                    at,
                    22,
                    i => OnRing(i, wide, thick + .015f, thick + .015f),
                    Rod(At(-.016f, 0, 0), At(.016f, 0, 0), .010f),
                    i => colours[i % 4]
                );
        }
        return new Sculpture().Add(Iced(Chocolate), At(-.075f, 0, -.095f)).Add(Iced(0xff6aa6), At(.065f, .120f, .105f), 1, .30f, -.78f);
    }

    /// <summary>A folded biscuit with its slip of paper, one end dipped in chocolate.</summary>
    static Sculpture FortuneBiscuit()
    {
        static Solid Wing(int side) =>
            Melt(
                .06f,
                Rod(At(side * .060f, .215f, -.050f), At(side * .195f, .155f, .010f), .145f, .120f),
                Rod(At(side * .195f, .155f, .010f), At(side * .240f, .085f, .165f), .120f, .035f)
            );
        V paper = Colour.Light(0xfffdf6),
            ink = Colour.Light(Berry),
            dark = Colour.Light(Chocolate),
            low = Colour.Light(0xd07a24),
            high = Colour.Light(0xffca6a);
        // Only the wing on the positive side gets past .185: its end gives .240 + .165 * .35,
        // about .30.
        V Dipped(V p) => p.X + p.Z * .35f > .185f + .014f * MathF.Sin(p.Y * 40 + p.Z * 25) ? dark : V.Lerp(low, high, Math.Clamp(p.Y * 3.2f, 0, 1));
        var slip = new Sculpture().Add(
            Box(V.Zero, At(.052f, .008f, .185f), .006f),
            p => MathF.Abs(p.X) < .016f && MathF.Abs(p.Z - .085f) < .060f ? ink : paper,
            .2f
        );
        return new Sculpture()
            .Add(Melt(.012f, Wing(-1), Wing(1)).Grounded(), Dipped, .6f)
            .Add(slip, At(.050f, .055f, .230f), 1, .42f, .12f);
    }

    /// <summary>A quarter is cut out, down to the yolk.</summary>
    static Sculpture MoonCake()
    {
        const float radius = .285f,
            high = .185f;
        V crust = Colour.Light(0x9a4818),
            light = Colour.Light(0xd07a2a),
            paste = Colour.Light(0x8a3428),
            yolk = Colour.Light(0xffae1e);
        // Kept smooth for Filled, which measures depth from it; the flutes go into a copy.
        var whole = Cylinder(V.Zero, radius, high, .034f);
        // The sine's absolute value is zero at twelve angles, and there the surface is .012
        // deeper.
        var fluted = whole with { Distance = p => (whole.Distance(p) + .012f * (1 - MathF.Abs(MathF.Sin(MathF.Atan2(p.X, p.Z) * 6)))) * .85f };
        var cut = Box(At(.5f, 0, .5f), At(.5f, .5f, .5f), .001f).Move(At(.012f, 0, .012f));
        V Filled(V p)
        {
            // Depths beyond .030 come to light only on the cut faces, so paste and yolk need no
            // solids of their own.
            bool isInside = whole.Distance(p) < -.030f;
            return !isInside ? V.Lerp(crust, light, Colour.Step(.10f, high, p.Y))
                : ((p - At(.02f, high * .48f, .02f)) * At(1, 1.35f, 1)).Length() < .110f ? yolk
                : paste;
        }
        var s = new Sculpture().Add(fluted - cut, Filled, .45f);
        // a flower was pressed into the lid
        var flower = new List<Solid>();
        for (int i = 0; i < 6; i++)
        {
            // The .75 puts the first petal at 45 degrees, wholly inside the missing quarter, so
            // the cut leaves five.
            float a = (i + .75f) * MathF.Tau / 6;
            flower.Add(Egg(V.Zero, At(.062f, .020f, .070f)).Turn(V.Zero, 0, a, 0).Move(At(MathF.Sin(a) * .135f, high, MathF.Cos(a) * .135f)));
        }
        return s.Add(Melt(.006f, [.. flower]) - cut, 0xeaa04c, .5f);
    }
}
