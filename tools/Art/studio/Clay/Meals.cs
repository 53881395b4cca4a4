/*
 * Registers makers for cooked dishes and builds each from simple solids, with loops for whatever
 * is scattered over it. Meals stores the makers in the class's shared _makers table, and a dish is
 * built only when its maker is called, mostly wrapped by Facing or OnPlate. Repeated pieces come
 * from local functions, and composite ones are finished as sculptures of their own before they are
 * placed in the dish. Heights are mostly counted from a local rim, so that food rises with its
 * vessel. Scatter is computed from the loop index or a seeded Random, so a dish comes out the same
 * on each call.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Warm meals, and what is made of rice.</summary>
static partial class Sculptures
{
    /// <summary>
    /// Shared between dishes, so a change shows in several at once. Rice also colours the white of
    /// the egg in the skillet.
    /// </summary>
    const uint CarrotOrange = 0xff8418,
        Rice = 0xfffaf0;

    static void Meals()
    {
        _makers["stew"] = _ => Facing(Stew());
        _makers["skillet"] = _ => Facing(Skillet());
        _makers["curry"] = _ => Facing(Curry());
        _makers["lunchbox"] = _ => LunchBox();
        _makers["dumplings"] = _ => OnPlate(Dumplings().Sized(1.08f), 0, .02f);
        _makers["chickpeaballs"] = _ => OnPlate(ChickpeaBalls());
        _makers["cornparcels"] = _ => OnPlate(CornParcels());
        _makers["skewers"] = _ => OnPlate(Skewers(), .20f);
        _makers["riceparcel"] = _ => OnPlate(RiceParcel(), 0, .03f);
    }

    static Sculpture Stew()
    {
        const float radius = .315f,
            rim = .300f;
        const uint pot = 0x2f8ad8;
        // The broth ends at rim + .020 = .32, a little under the top of the ring at .332, so the
        // pot looks full without running over.
        var s = new Sculpture()
            .Add(Melt(.03f, Cylinder(V.Zero, radius - .02f, rim, .07f), Cylinder(At(0, .10f, 0), radius, rim - .10f, .03f)), pot, .7f)
            .Add(Ring(At(0, rim, 0), radius - .012f, .032f), 0xe8f4ff, .7f)
            .Add(Cylinder(At(0, rim - .01f, 0), radius - .03f, .030f, .005f), 0xe8681a, .9f, .08f);
        foreach (int side in new[] { -1, 1 })
            s.Add(
                Bent(
                    At(side * (radius - .02f), .22f, -.085f),
                    At(side * (radius + .17f), .23f, 0),
                    At(side * (radius - .02f), .22f, .085f),
                    .030f
                ),
                pot,
                .7f
            );
        // Slice and core take the same turn and move, so they stay concentric. The core is .004
        // taller, which is what makes it show on the cut face. The slices reach down to about .304
        // before tilting, below the broth's surface at .32, and so seem to float.
        foreach (var (x, z, turn) in new[] { (-.16f, .08f, .3f), (.02f, .17f, -.4f), (-.05f, -.08f, .1f), (.17f, .06f, .5f) })
            s.Add(Cylinder(At(0, -.03f, 0), .082f, .058f, .018f).Turn(V.Zero, .22f, 0, turn * .5f).Move(At(x, rim + .034f, z)), CarrotOrange, .7f)
                .Add(Cylinder(At(0, -.03f, 0), .036f, .062f, .008f).Turn(V.Zero, .22f, 0, turn * .5f).Move(At(x, rim + .034f, z)), 0xffb04a, .6f);
        // The turn is derived from x to make the pieces differ without another column of numbers:
        // -.19 gives -1.71 radians and .07 gives .63.
        foreach (var (x, z) in new[] { (-.19f, -.08f), (.07f, .04f), (.10f, -.15f) })
            s.Add(Box(V.Zero, At(.052f, .042f, .046f), .024f).Turn(V.Zero, .2f, x * 9, .2f).Move(At(x, rim + .030f, z)), 0xffe48a, .5f);
        foreach (var (x, z) in new[] { (-.07f, .10f), (.10f, .22f), (-.02f, .03f), (.20f, -.05f), (-.12f, -.17f) })
            s.Add(Ball(At(x, rim + .032f, z), .032f), 0x4fb83a, .6f);
        // the ladle leans against the rim
        return s.Add(Rod(At(.04f, rim, -.10f), At(.25f, rim + .30f, -.22f), .026f, .034f), 0xc8803e, .3f);
    }

    static Sculpture Skillet()
    {
        const uint iron = 0x4a3c70;
        const float rim = .115f;
        var s = new Sculpture()
            .Add(Cone(V.Zero, .285f, .350f, rim, .02f), iron, .5f)
            .Add(Ring(At(0, rim + .012f, 0), .350f, .028f), 0x6a5a98, .6f)
            .Add(Cylinder(At(0, rim, 0), .335f, .030f, .005f), 0xffb02a, .6f)
            .Add(
                Melt(
                    .04f,
                    Rod(At(.33f, rim, .10f), At(.41f, rim + .02f, .130f), .036f),
                    Rod(At(.42f, rim + .02f, .135f), At(.56f, rim + .040f, .185f), .050f)
                ),
                0xb8602e,
                .4f
            );
        for (int i = 0; i < 22; i++)
        {
            // Steps of the golden angle, about 137.5 degrees, with a distance that grows as a
            // square root spread the pieces evenly and without visible rows. The + 4 starts them
            // at .118 from the centre, under the egg, and i = 21 ends exactly at .295, inside the
            // sauce's .335. The f also keeps the division from being done in whole numbers.
            float a = i * 2.39996f,
                far = .295f * MathF.Sqrt((i + 4f) / 25);
            V at = At(MathF.Sin(a) * far, rim + .022f, MathF.Cos(a) * far);
            // Called twice for each slice, with the same tilt and place; the inner disc shows
            // because it is .004 higher. The tilt changes with i so that the slices don't lie
            // alike.
            Solid Round(float size, float high) => Cylinder(V.Zero, size, high, .010f).Turn(V.Zero, .12f, 0, .2f * MathF.Sin(i * 2)).Move(at);
            if (i % 4 == 0)
                s.Add(Round(.068f, .030f), TomatoRed, .7f).Add(Round(.046f, .034f), 0xff7a52, .7f);
            else if (i % 4 == 2)
                s.Add(Round(.058f, .034f), CarrotOrange, .7f).Add(Round(.026f, .038f), 0xffb85a, .6f);
            else
                s.Add(Ball(at + At(0, .012f, 0), .034f), i % 4 == 1 ? 0x3fae3au : 0x8ee04au, .6f);
        }
        return s.Add(
            Melt(
                .06f,
                Egg(At(-.03f, rim + .050f, .01f), At(.165f, .028f, .140f)),
                Egg(At(.07f, rim + .045f, .07f), At(.105f, .026f, .095f)),
                Egg(At(-.12f, rim + .045f, -.06f), At(.09f, .026f, .08f))
            ),
            Rice,
            .6f
        )
            .Add(Egg(At(-.02f, rim + .078f, .015f), At(.078f, .052f, .072f)), 0xffa01e, .9f, .05f);
    }

    /// <summary>Half of the deep plate is rice.</summary>
    static Sculpture Curry()
    {
        const float rim = .135f;
        var s = new Sculpture()
            .Add(Cone(V.Zero, .270f, .345f, rim, .02f), 0x35b4a4, .5f)
            .Add(Ring(At(0, rim + .010f, 0), .365f, .032f), 0xe0fff4, .6f)
            .Add(Cylinder(At(0, rim, 0), .345f, .030f, .01f), 0xe88a14, .95f, .08f);
        // The centre lies at rim height, so about half of the egg is sunk in the plate and only a
        // dome of rice rises from the sauce.
        V heap = At(-.115f, rim, -.070f),
            size = At(.205f, .180f, .190f);
        // The share given to OnDome runs from about .16 for the first grain to .96 for the last,
        // so it stays clear of 0 and 1. It uses the heap's own size, and the grains would leave
        // the surface if the two differed.
        s.Add(Egg(heap, size), Rice, .3f)
            .Strew(
                heap,
                34,
                i => OnDome(.15f + .82f * (i + .5f) / 34, size),
                Egg(V.Zero, At(.036f, .016f, .017f)),
                i => i % 3 == 0 ? 0xf4e2ccu : 0xffffffu
            );
        // It has the colour of the sauce in the plate and overlaps the heap, so the sauce seems to
        // lap against the rice.
        s.Add(
            Melt(.05f, Egg(At(.02f, rim + .055f, .02f), At(.12f, .050f, .11f)), Egg(At(.14f, rim + .02f, .05f), At(.18f, .045f, .18f))),
            0xe88a14,
            .95f,
            .08f
        );
        // The u makes the plain literals unsigned like CarrotOrange; the tuples need one common
        // type to form an array.
        foreach (var (x, y, z, colour) in new[]
        {
            (.07f, .060f, .06f, CarrotOrange), (.21f, .045f, -.03f, 0xffe07au), (.15f, .055f, .14f, CarrotOrange), (-.02f, .030f, .21f, 0xffe07au),
            (.15f, .040f, -.17f, CarrotOrange), (.25f, .025f, .09f, 0x9a4a26u), (-.15f, .020f, .20f, 0x9a4a26u),
        })
            s.Add(Box(V.Zero, At(.050f, .038f, .046f), .024f).Turn(V.Zero, .2f, x * 12, .2f).Move(At(x, rim + y, z)), colour, .7f);
        foreach (var (x, y, z) in new[]
        {
            (.14f, .080f, .035f), (.06f, .045f, .18f), (.23f, .045f, .18f), (.06f, .050f, -.12f), (-.07f, .030f, .27f),
        })
            s.Add(Ball(At(x, rim + y, z), .030f), 0x4fb83a, .6f);
        // The leaf follows the heap through size.Y. Its lower edge is .008 below the top of the
        // rice, so it doesn't hover.
        return s.Add(Egg(heap + At(0, size.Y + .012f, 0), At(.050f, .020f, .034f)), 0x3fae3a, .5f);
    }

    /// <summary>Lacquer with four compartments; its sides follow the tile's.</summary>
    static Sculpture LunchBox()
    {
        const float half = .300f,
            rim = .150f;
        const uint lacquer = 0xd8283c;
        // The hollow starts at y = .08 and leaves walls of .035. The dark sheet ends at .082, just
        // above that floor, so it is what shows between the food. The partitions reach .145 and
        // stay under the rim at .150; one runs the full width, the other divides only the back.
        var s = new Sculpture()
            .Add(
                Box(At(0, rim / 2, 0), At(half, rim / 2, half), .045f) - Box(At(0, rim + .03f, 0), At(half - .035f, .10f, half - .035f), .03f),
                lacquer,
                .8f
            )
            .Add(Box(At(0, .070f, 0), At(half - .03f, .012f, half - .03f), .005f), 0x3a2448, .4f)
            .Add(Box(At(0, .10f, -.02f), At(half - .03f, .045f, .014f), .008f), lacquer, .8f)
            .Add(Box(At(.03f, .10f, -.15f), At(.014f, .045f, .13f), .008f), lacquer, .8f);
        // rice with a plum, in front
        s.Add(Box(At(-.095f, .125f, .130f), At(.165f, .055f, .130f), .045f).Rough(p => .005f * MathF.Sin(p.X * 75) * MathF.Sin(p.Z * 75)), Rice, .3f)
            .Add(Ball(At(-.095f, .188f, .130f), .050f), Berry, .8f);
        // Eight steps of .785, an eighth of a turn each, lay the grains in an oval round the plum,
        // wider in x than in z as the bed of rice is.
        for (int i = 0; i < 8; i++)
            s.Add(
                Egg(At(-.095f + MathF.Sin(i * .785f) * .105f, .180f, .130f + MathF.Cos(i * .785f) * .085f), At(.016f, .008f, .016f)),
                0x3a2448,
                .3f
            );
        // broccoli
        foreach (var (x, z) in new[] { (.145f, .075f), (.205f, .150f), (.135f, .200f) })
            s.Add(Rod(At(x, .08f, z), At(x, .15f, z), .026f), 0xa8dc6a, .3f)
                .Add(
                    Melt(
                        .012f,
                        Ball(At(x, .185f, z), .050f),
                        Ball(At(x + .036f, .170f, z + .015f), .036f),
                        Ball(At(x - .036f, .172f, z + .010f), .036f),
                        Ball(At(x, .172f, z + .042f), .036f),
                        Ball(At(x + .005f, .172f, z - .040f), .036f)
                    ),
                    0x3fa83a,
                    .3f
                );
        // rolled omelette
        for (int i = 0; i < 3; i++)
            s.Add(Cylinder(At(-.215f + i * .090f, .075f, -.150f), .062f, .105f, .020f), Rise(0xffb82e, 0xffdc5a, .08f, .18f), .5f)
                .Add(Ring(At(-.215f + i * .090f, .180f, -.150f), .030f, .009f), 0xe8902a, .4f);
        // The star is tipped from upright to flat and set at .194, right at the top of the tomato:
        // .135 + .060 = .195.
        foreach (var (x, z) in new[] { (.110f, -.105f), (.215f, -.115f), (.160f, -.210f) })
            s.Add(Ball(At(x, .135f, z), .060f), TomatoRed, .8f)
                .Add(Star(V.Zero, .040f, .008f, .006f).Turn(V.Zero, -MathF.PI / 2, 0, 0).Move(At(x, .194f, z)), 0x3fa83a, .3f);
        return s;
    }

    /// <summary>Two pleated pockets with carrot, and a dark sauce to dip them in.</summary>
    static Sculpture Dumplings()
    {
        // Makes one pocket standing at the origin, so that each copy can be placed and sized as a
        // whole. The crest's outline is negative inside an ellipse and zero on its edge; the
        // factor .20 brings it near to a real distance, so (0, 0) gives -.20 and (.3, 0) gives
        // +.10.
        static Sculpture Dumpling()
        {
            // both edges of the dough are pressed together into a wavy crest
            var crest = Plate((x, y) => (MathF.Sqrt(x * x / (.200f * .200f) + y * y / (.250f * .250f)) - 1) * .20f, V.Zero, .024f, .26f, .020f)
                .Warped(p => p + At(0, 0, .018f * MathF.Sin(p.X * 62)), .7f)
                .Grounded();
            // The pleats use the crest's 62 along x, so folds and waves have the same spacing;
            // tilting the crest about x doesn't disturb that. Step lets the pleats fade in between
            // y = .07 and .15 and keeps the base smooth.
            return new Sculpture()
                .Add(
                    Egg(At(0, .070f, .020f), At(.185f, .110f, .125f))
                        .Grounded()
                        .Rough(p => .011f * MathF.Cos(p.X * 62) * Colour.Step(.07f, .15f, p.Y)),
                    Rise(0xb4520e, 0xffc468, .0f, .15f),
                    .8f
                )
                .Add(crest.Turn(V.Zero, -.22f, 0, 0), Rise(0xffc468, 0xd87a28, .17f, .26f), .5f);
        }
        var s = new Sculpture()
            .Add(Dumpling(), At(-.115f, 0, -.105f), 1.10f, .30f)
            .Add(Dumpling(), At(-.045f, 0, .140f), 1.15f, .12f)
            .Add(Bowl(.125f, .110f, 0x2f9ab8, 0x5a2416), At(.205f, 0, -.065f));
        // The paler core starts .004 higher and is .001 taller, so it stands .005 out of the
        // slice.
        foreach (var (x, z) in new[] { (.215f, .120f), (.160f, .195f) })
            s.Add(Cylinder(At(x, 0, z), .068f, .045f, .014f), CarrotOrange, .7f).Add(Cylinder(At(x, .004f, z), .030f, .046f, .008f), 0xffb85a, .6f);
        return s;
    }

    /// <summary>One is broken open and green inside; white sauce runs over the heap.</summary>
    static Sculpture ChickpeaBalls()
    {
        const float size = .125f;
        V crust = Colour.Light(0xa85a20),
            gold = Colour.Light(0xdc8a34);
        // The inner sine bends the stripes of the outer one. Crumbs multiplies three such waves,
        // one for each pair of axes, into an irregular pattern that stays between -1 and 1.
        static float Wave(float along, float across) => MathF.Sin(along * 56 + 2 * MathF.Sin(across * 31));
        static float Crumbs(V p) => Wave(p.X, p.Y) * Wave(p.Y, p.Z) * Wave(p.Z, p.X);
        Solid Round(V at) => Ball(at, size).Rough(p => .006f * Crumbs(p));
        // Colour and relief read the same Crumbs value at the same point, so the browning falls in
        // with the bumps. Moving a ball after it is roughened would part the two.
        V Fried(V p) => V.Lerp(gold, crust, Colour.Step(-.5f, .6f, Crumbs(p)));
        var s = new Sculpture().Add(Frill(At(0, .045f, 0), .320f, 8), Lettuce, .4f);
        foreach (var at in new[] { At(-.165f, .14f, .045f), At(-.065f, .14f, -.150f), At(.145f, .14f, -.105f), At(.015f, .285f, -.045f) })
            s.Add(Round(at), Fried, .3f);
        V broken = At(.085f, .14f, .135f);
        // The green face has the same tilt, -.45, as the box that breaks the ball open. That cut
        // lies .042 from the centre and is about .118 in radius; the disc sits at .045 with a
        // radius of .105, so a rim of crust stays visible round it.
        var cut = Disc(V.Zero, size - .020f, .012f, .008f).Turn(V.Zero, -.45f, 0, 0).Move(broken + At(0, .020f, .040f));
        s.Add(Round(broken) - Box(At(0, 0, .2f), At(.3f, .3f, .158f), .001f).Turn(V.Zero, -.45f, 0, 0).Move(broken), Fried, .3f)
            .Add(cut.Rough(p => .006f * Crumbs(p)), 0xa4d84a, .3f);
        return s.Add(
            Melt(
                .04f,
                Egg(At(.015f, .400f, -.040f), At(.090f, .026f, .085f)),
                Rod(At(-.03f, .385f, .01f), At(-.055f, .300f, .075f), .026f),
                Rod(At(.05f, .390f, .02f), At(.060f, .330f, .070f), .024f)
            ),
            0xfffaf0,
            .8f
        )
            .Add(Egg(At(.01f, .430f, -.035f), At(.046f, .016f, .028f)).Turn(At(.01f, .430f, -.035f), .2f, .5f, .2f), 0x3fae3a, .5f);
    }

    /// <summary>Maize dough in its own husk, tied with a ribbon; one is open.</summary>
    static Sculpture CornParcels()
    {
        static Sculpture Parcel(bool isOpen)
        {
            const float end = .165f;
            // The angle is taken round the length of the parcel, so the stripes run from end to
            // end.
            var husk = Stripes(0x86c43a, 0xb4e060, p => MathF.Atan2(p.Z, p.Y - .02f) * 3.2f);
            var body = Melt(.04f, Rod(At(-end, .105f, 0), At(end, .105f, 0), .095f), Egg(At(0, .105f, 0), At(.20f, .118f, .130f))).Grounded();
            var s = new Sculpture().Add(body, isOpen ? _ => Colour.Light(0xf0a818) : husk, .35f);
            // The open parcel is tied only at its right end; the other end is left free for the
            // maize.
            foreach (int side in isOpen ? [1] : new[] { -1, 1 }) // the husk spreads where it is tied
            {
                s.Add(Ring(V.Zero, .062f, .028f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(At(side * (end + .075f), .105f, 0)), Berry, .6f);
                V from = At(side * (end + .05f), .105f, 0),
                    to = At(side * (end + .165f), .130f, 0);
                s.Add(
                    Melt(.03f, Blade(from, to, .054f), Blade(from, to + At(0, -.02f, .085f), .054f), Blade(from, to - At(0, .02f, .085f), .054f)),
                    0xa4d850,
                    .3f
                );
            }
            if (!isOpen)
                return s;
            for (int row = 0; row < 6; row++)
            for (int i = 0; i < 8; i++)
            {
                // Rows lean towards the front: a runs from -.67 to 1.43 radians, where 0 is
                // straight up. wide draws the first two columns in, to .78 and .94, so that the
                // kernels follow the rounded end of the body instead of floating off it.
                float x = -.225f + i * .048f,
                    a = (row - 1.6f) * .42f,
                    wide = i == 0 ? .78f : i == 1 ? .94f : 1;
                s.Add(
                    Ball(At(x, .105f + MathF.Cos(a) * .112f * wide, MathF.Sin(a) * .122f * wide), .031f),
                    (i + row) % 3 == 0 ? 0xffe25au : 0xffc81eu,
                    .7f
                );
            }
            // The opened husk lies to both sides, from the tied end outwards and down; side
            // mirrors it in z.
            foreach (int side in new[] { -1, 1 })
                s.Add(
                    Lock(
                        [
                            At(.20f, .085f, side * .070f), At(.06f, .060f, side * .135f), At(-.09f, .045f, side * .165f),
                            At(-.22f, .060f, side * .190f),
                        ],
                        .070f,
                        .004f
                    ),
                    husk,
                    .3f
                );
            return s;
        }
        return new Sculpture().Add(Parcel(false), At(-.005f, .015f, -.150f), 1.02f, .22f).Add(Parcel(true), At(-.045f, .015f, .130f), 1.08f, .22f);
    }

    static Sculpture Skewers()
    {
        var s = new Sculpture();
        foreach (var (z, x) in new[] { (-.125f, .035f), (.125f, -.035f) })
        {
            s.Add(Rod(At(x - .42f, .120f, z), At(x + .40f, .120f, z), .016f), 0xd9a05a, .3f);
            // The pieces are .228 long but only .205 apart, so they press into each other. The
            // stick shows for about .10 at one end and .08 at the other.
            for (int i = -1; i <= 1; i++)
                s.Add(
                    Egg(At(x + i * .205f, .120f, z), At(.114f, .118f, .118f)),
                    (i, z < 0) switch { (-1, _) => 0xff8ab0u, (0, _) => 0xfff6e6u, _ => 0x6cc04au },
                    .7f
                );
        }
        return s;
    }

    /// <summary>Pressed into a triangle, in a belt of seaweed, with a plum; radish beside it.</summary>
    static Sculpture RiceParcel()
    {
        const float thick = .115f;
        // Taking .095 off the distance swells the triangle and rounds its corners: it then stands
        // from y = .005 to .48, and the belt below reuses the same outline.
        var outline = Polygon((-.205f, .10f), (.205f, .10f), (0, .385f));
        var s = new Sculpture().Add(Plate((x, y) => outline(x, y) - .095f, V.Zero, thick, .50f, .075f), Rice, .25f);
        // A fixed seed gives the same grains on each build. The draws are taken in order, so one
        // more or one less moves the grains that follow.
        var random = new Random(5);
        for (int i = 0; i < 46; i++)
        {
            // Eight rows climb from .05 to .40 with a little jitter. reach narrows with the
            // triangle, from .26 at y = .05 to about .046 at .40, which keeps the grains on the
            // front face.
            float y = .05f + .40f * (i % 8) / 8 + Next(random, -.01f, .02f),
                reach = MathF.Min(.26f, (.47f - y) * .66f),
                x = Next(random, -reach, reach);
            s.Add(
                Egg(V.Zero, At(.034f, .015f, .012f)).Turn(V.Zero, 0, 0, Next(random, 0, 3)).Move(At(x, y, thick - .004f)),
                i % 3 == 0 ? 0xf0dfccu : 0xffffffu,
                .4f
            );
        }
        for (int i = 0; i < 18; i++)
        {
            // These grains climb the right-hand slope in three files across its thickness. Each is
            // first turned by its own amount while flat, then tilted by -.95, the angle of the
            // line between the two end points; in the other order they would stick out of the
            // slope.
            V at = V.Lerp(At(.275f, .165f, 0), At(.085f, .430f, 0), (i + .5f) / 18) + At(0, 0, (i % 3 - 1) * .055f - .015f);
            s.Add(
                Egg(V.Zero, At(.034f, .012f, .015f)).Turn(V.Zero, 0, i * 2, 0).Turn(V.Zero, 0, 0, -.95f).Move(at),
                i % 4 == 0 ? 0xf0dfccu : 0xffffffu,
                .4f
            );
        }
        // Max keeps only what lies inside all the limits: .012 outside the rice, within .115 of
        // the middle and below y = .225. The extra .014 of thickness brings the belt out in front.
        s.Add(
                Plate((x, y) => MathF.Max(outline(x, y) - .107f, MathF.Max(MathF.Abs(x) - .115f, y - .225f)), V.Zero, thick + .014f, .50f, .02f),
                0x23503a,
                .6f
            )
            .Add(Ball(At(0, .315f, thick - .005f), .052f), Berry, .8f);
        // Rice, grains, belt and plum are placed as one finished piece, so they lean together,
        // while the radish is added outside it and keeps its own position.
        return new Sculpture().Add(s, At(-.02f, .005f, -.04f), 1, -.35f, .16f)
            .Add(Cylinder(At(.215f, 0, .165f), .085f, .035f, .014f), 0xffd83a, .7f)
            .Add(Cylinder(V.Zero, .085f, .035f, .014f).Turn(V.Zero, .25f, 0, .2f).Move(At(.130f, .030f, .225f)), 0xffe66a, .7f);
    }
}
