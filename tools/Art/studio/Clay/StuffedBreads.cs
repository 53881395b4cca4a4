/*
 * Registers six dishes of filled bread in the _makers table and shapes them. StuffedBreads stores
 * only lambdas, so a dish is built when its maker is called. A dish method piles coloured solids
 * up from about y = 0, and OnPlate then lifts the whole by .05 onto a plate and turns it. Add
 * changes the sculpture it is called on and hands it back, which is why loops drop its result
 * while chains go on with it. Up is +y, and +z points to the player.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Bread with something in it or on it; the player looks at what that is.</summary>
static partial class Sculptures
{
    const uint TomatoRed = 0xf03a2a,
        Lettuce = 0x5cc83a,
        Cheese = 0xffc81e,
        Crumb = 0xffe8be;

    /// <summary>
    /// Assigning by key lets a second maker of the same name replace the first without a word.
    /// Sized comes before OnPlate, so a food grows while its plate does not.
    /// </summary>
    static void StuffedBreads()
    {
        _makers["burger"] = _ => OnPlate(Burger());
        _makers["sandwich"] = _ => OnPlate(Sandwich(), -MathF.PI / 4);
        _makers["taco"] = _ => OnPlate(Taco().Sized(1.12f), -.22f, .09f);
        _makers["wrap"] = _ => OnPlate(Wrap(), 0, .03f);
        _makers["pocket"] = _ => OnPlate(Pocket(), -.18f, .08f);
        _makers["pizza"] = _ => OnPlate(Pizza().Sized(1.10f), -.30f, .04f);
    }

    /// <summary>Food that stands on y = 0 and looks at the player, on the plate that all dishes share.</summary>
    static Sculpture OnPlate(Sculpture food, float turn = 0, float near = 0) => Facing(Make("plate").Add(food, At(0, .05f, near), 1, turn));

    /// <summary>A round leaf with a curly rim that hangs down a little.</summary>
    static Solid Frill(V at, float radius, float waves = 9)
    {
        var leaf = Cylinder(At(0, -.013f, 0), radius, .026f, .012f);
        return new(
            p =>
            {
                var q = p - at;
                // far is 0 in the middle and 1 at the rim; the limit of 1.1 stops its cube from
                // growing without end outside. curl swings between -.044 and .004, so the rim
                // mostly hangs. waves has to be a whole number: Atan2 jumps from π to -π at the
                // back, and only whole waves meet there without a step.
                float far = MathF.Min(MathF.Sqrt(q.X * q.X + q.Z * q.Z) / radius, 1.1f),
                    curl = MathF.Sin(MathF.Atan2(q.X, q.Z) * waves) * .024f - .020f;
                // Cubing far keeps the middle flat and bends chiefly the rim. Shifting places by
                // different amounts stretches the field, so .7 lowers the result to make up for
                // the slopes; the surface, where it is zero, stays put.
                return leaf.Distance(q - At(0, curl * far * far * far, 0)) * .7f;
            },
            at,
            radius + .05f
        );
    }

    /// <summary>An outline that lies on its back: what was up is away from the player.</summary>
    static Solid Lying(Func<float, float, float> outline, float foot, float high, float edge) =>
        Plate(outline, V.Zero, high / 2, .5f, edge).Turn(V.Zero, -MathF.PI / 2, 0, 0).Move(At(0, foot + high / 2, 0));

    /// <summary>Seeds, grains or crumbs all over something round.</summary>
    /// <param name="place">How far from the middle each lies, and how high.</param>
    static Sculpture Strew(
        this Sculpture s,
        V middle,
        int count,
        Func<int, (float Far, float High)> place,
        Solid grain,
        Func<int, uint> colour,
        float gloss = .4f
    )
    {
        for (int i = 0; i < count; i++)
        {
            // This is the golden angle, about 137.5 degrees, which spreads the grains without
            // spokes, whatever their count.
            float a = i * 2.39996f;
            var (far, high) = place(i);
            // The grain has to be made round the origin: it is turned there and only then moved,
            // or the turn would swing it away from its place. The loop relies on Turn and Move
            // leaving grain itself unchanged.
            s.Add(grain.Turn(V.Zero, 0, a * 3, 0).Move(middle + At(MathF.Sin(a) * far, high, MathF.Cos(a) * far)), colour(i), gloss);
        }
        return s;
    }

    /// <summary>A place on a dome, from 0 at its foot to 1 on top.</summary>
    static (float Far, float High) OnDome(float up, V size) => (MathF.Sqrt(1 - up * up) * size.X, up * size.Y);

    /// <summary>One of many places on the upper side of a ring.</summary>
    static (float Far, float High) OnRing(int i, float radius, float wide, float high)
    {
        // The lean stays within .88 radians, about 50 degrees, of upright, so no place comes round
        // to the underside. For i = 0 it is 0, which gives the crest of the ring.
        float lean = MathF.Sin(i * 1.7f) * .88f;
        return (radius + MathF.Sin(lean) * wide, MathF.Cos(lean) * high);
    }

    static Sculpture Burger()
    {
        V bun = At(0, .240f, 0),
            size = At(.300f, .205f, .300f);
        // Turned by 45 degrees, the square has its corners .332 from the middle and its sides
        // .235, so only the corners reach past the patty's .298. Beyond .27 the sheet sinks 1.5
        // times the excess, which puts a corner at about .178 - .093 = .085. That slope stretches
        // the field by √(1 + 1.5²) = 1.8, and .55 takes this back.
        var slice = Box(V.Zero, At(.235f, .014f, .235f), .012f).Turn(V.Zero, 0, MathF.PI / 4, 0);
        // the corners of the cheese hang over the patty
        var cheese = new Solid(
            p => slice.Distance(p - At(0, .178f - MathF.Max(MathF.Sqrt(p.X * p.X + p.Z * p.Z) - .27f, 0) * 1.5f, 0)) * .55f,
            At(0, .15f, 0),
            .36f
        );
        // The box cuts the egg off flat at y = .24. Seed i sits at .97 - .05i of the dome's
        // height, so the first is at y = .439 and the fifteenth at .27 of the way up. More than 20
        // seeds would go below the foot, and more than 40 would make OnDome take the root of a
        // negative number.
        return new Sculpture()
            .Add(Cylinder(V.Zero, .270f, .095f, .042f), Rise(0xe8983e, 0xffd592, .02f, .09f), .35f)
            .Add(Cylinder(At(0, .080f, 0), .298f, .092f, .040f).Rough(p => .006f * MathF.Sin(p.X * 60) * MathF.Sin(p.Z * 60)), 0x84401f, .45f)
            .Add(cheese, Cheese, .6f)
            .Add(Cylinder(At(0, .186f, 0), .285f, .038f, .016f), TomatoRed, .7f)
            .Add(Frill(At(0, .238f, 0), .325f), Lettuce, .4f)
            .Add(Egg(bun, size) & Box(bun + At(0, .25f, 0), At(.4f, .25f, .4f), .01f), Rise(0xffc064, 0xd87a26, .25f, .42f), .6f)
            .Strew(bun, 15, i => OnDome(.97f - .05f * i, size), Egg(V.Zero, At(.024f, .012f, .016f)), _ => 0xfff2cc);
    }

    static Sculpture Sandwich() =>
        BareSandwich()
            .Add(Rod(At(0, .26f, 0), At(0, .46f, 0), .011f), 0xe0a052, .3f)
            .Add(Egg(At(0, .325f, 0), At(.060f, .052f, .060f)), 0x7fb82e, .8f)
            .Add(Ball(At(0, .415f, 0), .056f), Berry, .8f);

    /// <summary>Its corners look at the player and to both sides.</summary>
    static Sculpture BareSandwich()
    {
        // The square is built along the axes; its corners come to the front only through the turn
        // of -π/4 given in StuffedBreads and in Lunch. It has to stay a const, because the static
        // Slice cannot capture a local variable.
        const float half = .232f;
        V crumb = Colour.Light(Crumb),
            crust = Colour.Light(0xc87a34);
        // Crust begins at .210 from the middle. The colour follows the place and not the surface,
        // so a cut further in shows crumb, as the bites in Lunch do.
        V Bread(V p) => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Z)) > half - .022f ? crust : crumb;
        // The rounding stays below half the height even in a thin slice: .024 high gives .0108,
        // while bread of .080 is held at .03.
        static Solid Slice(float foot, float high, float grow = 0) =>
            Box(At(0, foot + high / 2, 0), At(half + grow, high / 2, half + grow), MathF.Min(.03f, high * .45f));
        return new Sculpture()
            .Add(Slice(0, .080f), Bread, .2f)
            .Add(Slice(.076f, .034f, .012f), 0xff8f9a, .5f)
            .Add(Slice(.106f, .024f, .022f), Cheese, .5f)
            .Add(Frill(At(0, .150f, 0), .325f, 11), Lettuce, .4f)
            .Add(Cylinder(At(-.075f, .150f, .115f), .135f, .040f, .016f), TomatoRed, .7f)
            .Add(Cylinder(At(.115f, .150f, -.075f), .135f, .040f, .016f), TomatoRed, .7f)
            .Add(Cylinder(At(.115f, .150f, .115f), .140f, .040f, .016f), TomatoRed, .7f)
            .Add(Slice(.188f, .085f), Bread, .2f);
    }

    /// <summary>Half a disc of maize bread; its round edge is up.</summary>
    static Solid Shell(float radius) =>
        Plate((x, y) => MathF.Max(MathF.Sqrt(x * x + y * y) - radius, -y - .06f), V.Zero, .020f, radius, .018f);

    static Sculpture Taco()
    {
        V maize = Colour.Light(0xffbe32),
            toast = Colour.Light(0xe8902a);
        V Toasted(V p) => V.Lerp(maize, toast, Colour.Step(.25f, .75f, MathF.Sin(p.X * 27 + 1) * MathF.Sin(p.Y * 31 + 2)));
        // The shells turn about the origin before they move: -.34 leans one back and .40 leans the
        // other towards the player, which opens a V. Shell keeps a strip of .06 below its middle,
        // and there the rod closes the fold.
        var s = new Sculpture()
            .Add(Shell(.315f).Turn(V.Zero, -.34f, 0, 0).Move(At(0, .055f, -.055f)), Toasted, .3f)
            .Add(Shell(.305f).Turn(V.Zero, .40f, 0, 0).Move(At(0, .055f, .055f)), Toasted, .3f)
            .Add(Rod(At(-.29f, .050f, 0), At(.29f, .050f, 0), .052f), Toasted, .3f)
            .Add(Egg(At(0, .185f, 0), At(.27f, .155f, .085f)), 0x8a4424, .4f);
        for (int i = 0; i < 9; i++)
        {
            // The leaves fan out from -1.32 to 1.32 radians, counted from straight up. Odd ones
            // lie .022 further out and .050 nearer to the player, so two rows fill each other's
            // gaps.
            float a = (i - 4) * .33f,
                far = .295f + (i % 2) * .022f;
            V at = At(MathF.Sin(a) * far, .055f + MathF.Cos(a) * far, i % 2 == 0 ? -.055f : -.005f);
            s.Add(
                Egg(V.Zero, At(.082f, .055f, .070f)).Rough(p => .010f * MathF.Sin(p.X * 70) * MathF.Sin(p.Z * 60)).Turn(V.Zero, 0, 0, -a).Move(at),
                i % 2 == 0 ? Lettuce : 0x8ee04au,
                .4f
            );
        }
        foreach (var (a, size) in new[] { (-.85f, .060f), (-.10f, .066f), (.62f, .062f) })
            s.Add(Ball(At(MathF.Sin(a) * .315f, .065f + MathF.Cos(a) * .315f, .050f), size), TomatoRed, .8f);
        foreach (float a in new[] { -.50f, -.38f, .28f, .98f })
            s.Add(Ball(At(MathF.Sin(a) * .325f, .070f + MathF.Cos(a) * .325f, .055f), .034f), 0xffe04a, .6f);
        return s;
    }

    /// <summary>A roll of thin bread, cut across: both halves stand in paper and show their filling.</summary>
    static Sculpture Wrap()
    {
        static Sculpture Half(float high)
        {
            const float radius = .165f;
            V bread = Colour.Light(0xffdca4),
                toast = Colour.Light(0xd88a44),
                paper = Colour.Light(White),
                stripe = Colour.Light(Berry);
            V Baked(V p) => V.Lerp(bread, toast, Colour.Step(.35f, .70f, MathF.Sin(p.X * 30 + 1) * MathF.Sin(p.Y * 34) * MathF.Cos(p.Z * 29)));
            // the cut looks up and at the player
            Solid Cut(float y) => Box(V.Zero, At(.4f, .3f, .4f), .001f).Turn(V.Zero, .55f, 0, 0).Move(At(0, y + .352f, 0));
            // The cut is the lower face of a box turned by .55 radians. That face is .3 from the
            // box's middle, which is .3 / cos .55 = .352 measured straight up, so the lift of y +
            // .352 makes it cross the axis of the roll exactly at y.
            V top = At(0, high, 0);
            // The roll starts .12 taller than high, because at the back the cut climbs .165 * tan
            // .55 = .101 above it. The paper of the shorter half ends at .127, just under the
            // lowest edge of its cut at .129.
            var s = new Sculpture()
                .Add(Cylinder(V.Zero, radius, high + .12f, .02f) - Cut(high), Baked, .25f)
                .Add(Cylinder(V.Zero, radius + .014f, high * .55f, .012f), p => p.Y > high * .55f - .045f ? stripe : paper, .3f);
            // A point on the cut, which falls by tan .55 = .61 for each 1 towards the player. A
            // new angle needs a new number here, a new .352 in Cut, and the same turn in Cut and
            // Filling.
            V On(float x, float z) => top + At(x, -z * .61f, z);
            Solid Filling(Solid solid, float x, float z) => solid.Turn(V.Zero, .55f, 0, 0).Move(On(x, z));
            s.Add(Filling(Frill(At(0, .012f, 0), radius - .026f, 7), 0, 0), Lettuce, .4f)
                .Add(
                    Filling(
                        Egg(V.Zero, At(.090f, .040f, .075f)).Rough(p => .006f * MathF.Sin(p.X * 70) * MathF.Sin(p.Z * 70)),
                        -.020f,
                        -.030f
                    ),
                    0x9a4a26,
                    .5f
                )
                .Add(Filling(Cylinder(V.Zero, .062f, .040f, .014f), .050f, .030f), TomatoRed, .7f)
                .Add(Filling(Cylinder(V.Zero, .040f, .044f, .010f), .050f, .030f), 0xff7a52, .7f);
            foreach (var (x, z) in new[] { (-.066f, .030f), (-.030f, .058f), (-.022f, .016f), (.030f, -.066f), (-.085f, -.012f) })
                s.Add(Filling(Ball(At(0, .030f, 0), .026f), x, z), Cheese, .6f);
            return s;
        }
        return new Sculpture().Add(Half(.33f), At(-.150f, 0, -.04f), 1, -.15f, .08f).Add(Half(.23f), At(.160f, 0, .12f), 1, .25f, .05f);
    }

    /// <summary>Half a flatbread, open above.</summary>
    static Sculpture Pocket()
    {
        V bread = Colour.Light(0xffc878),
            toast = Colour.Light(0xc06a26);
        V Grilled(V p) => V.Lerp(bread, toast, Colour.Step(.30f, .85f, MathF.Sin(p.X * 25 + p.Y * 8) * MathF.Sin(p.Y * 27 - p.X * 6 + 1)) * .75f);
        // The box keeps the egg between y = 0 and .280, which gives it a flat foot and a flat
        // upper face. The ring lies on that upper edge: multiplying z by 2.35 squeezes it to .312
        // / 2.35 = .133 deep, and .42 is about 1 / 2.35, to make up for the stretched field.
        var s = new Sculpture()
            .Add(Egg(At(0, .215f, 0), At(.335f, .290f, .150f)) & Box(At(0, .140f, 0), At(.5f, .140f, .5f), .02f), Grilled, .3f)
            .Add(Ring(V.Zero, .312f, .026f).Warped(p => p * At(1, 1, 2.35f), .42f).Move(At(0, .280f, 0)), 0xffe0a4, .3f);
        foreach (var (x, z, turn, colour) in new[]
        {
            (-.20f, -.04f, .5f, Lettuce), (-.07f, -.07f, .1f, 0x8ee04au), (.08f, -.07f, -.2f, Lettuce), (.21f, -.04f, -.6f, 0x8ee04au),
        })
            s.Add(
                Egg(V.Zero, At(.105f, .095f, .045f))
                    .Rough(p => .012f * MathF.Sin(p.X * 50) * MathF.Sin(p.Y * 50))
                    .Turn(V.Zero, -.2f, 0, turn)
                    .Move(At(x, .350f, z)),
                colour,
                .4f
            );
        // x serves as place and as turn in radians, so each slice looks slightly outwards to its
        // own side.
        foreach (float x in new[] { -.145f, .110f })
            s.Add(Disc(V.Zero, .085f, .020f, .012f).Turn(V.Zero, -.35f, x, 0).Move(At(x, .345f, .025f)), TomatoRed, .7f);
        foreach (var (x, y) in new[] { (-.235f, .310f), (-.02f, .325f), (.215f, .310f) })
            s.Add(Ball(At(x, y, .045f), .062f), 0x9a5226, .4f);
        return s.Add(
            Lock(
                [At(-.22f, .365f, .07f), At(-.12f, .350f, .110f), At(-.02f, .385f, .080f), At(.08f, .350f, .110f), At(.20f, .365f, .07f)],
                .020f,
                .020f
            ),
            White,
            .7f
        );
    }

    static Sculpture Pizza()
    {
        // The tip is at y = -.350 here; Lying turns y away from the player, so it ends up pointing
        // at him.
        var wedge = Polygon((0, -.350f), (.305f, .20f), (.16f, .265f), (-.16f, .265f), (-.305f, .20f));
        // Subtracting from the distance grows the outline and rounds its corners: .022 for the
        // dough but .014 for the cheese, so .008 of dough stays bare. Each rod starts near the
        // slanting edge, as the first does at x = -.175 where the edge is at -.172, and falls
        // outwards.
        var s = new Sculpture()
            .Add(Lying((x, y) => wedge(x, y) - .022f, 0, .050f, .018f), 0xe8a04a, .25f)
            .Add(
                Melt(
                    .025f,
                    Lying((x, y) => wedge(x, y) - .014f, .045f, .040f, .018f),
                    Rod(At(-.175f, .060f, .040f), At(-.195f, .020f, .060f), .028f),
                    Rod(At(-.085f, .060f, .210f), At(-.100f, .010f, .225f), .030f),
                    Rod(At(.120f, .060f, .145f), At(.145f, .015f, .160f), .030f)
                ),
                0xffc42a,
                .7f
            )
            .Add(Bent(At(-.300f, .075f, -.185f), At(0, .085f, -.370f), At(.300f, .075f, -.185f), .070f), Rise(0xf0b05a, 0xcc7428, .05f, .14f), .4f);
        // The inner disc ends at .110 and the outer at .104, so the lighter colour stands .006
        // proud and shows.
        foreach (var (x, z, size) in new[] { (-.120f, -.105f, .092f), (.115f, -.080f, .092f), (.000f, .090f, .086f) })
            s.Add(Cylinder(At(x, .078f, z), size, .026f, .012f), TomatoRed, .8f)
                .Add(Cylinder(At(x, .084f, z), size * .68f, .026f, .010f), 0xff7a52, .7f);
        foreach (var (x, z, turn) in new[] { (.005f, -.030f, .6f), (-.02f, .215f, -.5f), (.01f, -.17f, -.4f) })
            s.Add(Egg(V.Zero, At(.062f, .020f, .036f)).Turn(V.Zero, .2f, turn, .15f).Move(At(x, .105f, z)), 0x2fa03a, .5f);
        return s;
    }
}
