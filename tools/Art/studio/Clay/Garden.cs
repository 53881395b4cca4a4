/*
 * Builds garden tools, plants and small buildings as sculptures, and Garden() registers their
 * makers in the shared _makers table, which must happen before the keys are looked up. Larger
 * pieces are mostly laid out by loops that space posts, slats or flowers evenly, while helpers
 * such as Rose, Crown and PalmTree add their parts straight to the sculpture passed in. Parts that
 * touch are made to overlap a little, so that joints show no gaps.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What a gardener works with, and what he is proud of.</summary>
static partial class Sculptures
{
    static void Garden()
    {
        // The one maker here that uses its argument: any text other than the empty string makes
        // the can dry, which changes the water's colour and leaves out the drops.
        _makers["wateringcan"] = r => Facing(WateringCan(isDry: r.Text(1, "dry") != "")).Sized(1.3f);
        _makers["shovel"] = _ => Facing(Shovel()).Sized(1.4f);
        _makers["flowerbed"] = _ => FlowerBed().Sized(1.1f);
        _makers["bench"] = _ => Bench().Sized(1.2f);
        _makers["rosearch"] = _ => RoseArch().Sized(1.15f);
        _makers["pavilion"] = _ => Pavilion().Sized(1.12f);
        _makers["greenhouse"] = _ => Greenhouse().Sized(1.12f);
        _makers["sundial"] = _ => Sundial().Sized(1.3f);
    }

    static Sculpture WateringCan(bool isDry)
    {
        const uint green = 0x3fb96a;
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .155f, .25f, .03f), green, .6f)
            .Add(Ring(At(0, .245f, 0), .152f, .018f), 0x6fdc8a, .6f)
            .Add(Ring(At(0, .075f, 0), .156f, .012f), 0x6fdc8a, .6f)
            .Add(Cylinder(At(0, .20f, 0), .14f, .035f, .005f), isDry ? 0x2a7a4cu : 0x5ac8ff, .9f, .3f);
        s.Add(Rod(At(.13f, .09f, 0), At(.34f, .33f, 0), .036f, .026f), green, .6f)
            .Add(Cone(V.Zero, .030f, .070f, .05f, .008f).Turn(V.Zero, 0, 0, -.75f).Move(At(.34f, .33f, 0)), 0x6fdc8a, .6f);
        // The handle is a full ring with the can's space cut out of it. The cutter's radius, .15,
        // is smaller than the can's .155, so the cut ends stay hidden inside the wall.
        s.Add(Ring(V.Zero, .135f, .021f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(-.10f, .27f, 0)) - Cylinder(V.Zero, .15f, .24f, .02f), green, .6f);
        foreach (var (x, y) in isDry ? [] : new[] { (.42f, .25f), (.47f, .30f), (.44f, .17f), (.38f, .21f) })
            s.Add(Ball(At(x, y, .01f), .018f), 0x7fdcff, .95f, .35f);
        return s.Add(Egg(At(-.02f, .14f, .152f), At(.045f, .045f, .012f)), 0xffe06a, .4f).Add(Ball(At(-.02f, .14f, .162f), .018f), 0xff9a3a, .4f);
    }

    static Sculpture Shovel()
    {
        // Blade, shaft and grip are modelled upright along y and then leaned alike, which keeps
        // them in one line.
        Solid Lean(Solid solid) => solid.Turn(V.Zero, 0, 0, -.42f).Move(At(-.12f, .02f, 0));
        // The blade's outline is a rounded square, .11 half wide and centred on y = .13. Below the
        // centre an extra .28 for each unit of depth is added to the distance, which narrows it
        // downwards: at x = 0 the lower edge rises from .02 to about .044.
        var s = new Sculpture().Add(
            Lean(
                Plate(
                    (x, y) =>
                        MathF.Sqrt(
                            MathF.Max(0, MathF.Abs(x) - .055f) * MathF.Max(0, MathF.Abs(x) - .055f)
                                + MathF.Pow(MathF.Max(0, MathF.Abs(y - .13f) - .055f), 2)
                        )
                        - .055f
                        + MathF.Max(0, .13f - y) * .28f,
                    V.Zero,
                    .018f,
                    .26f,
                    .012f
                )
            ),
            0xc9d2e6,
            .85f
        );
        s.Add(Lean(Rod(At(0, .20f, 0), At(0, .48f, 0), .026f)), 0xe0a45e, .25f).Add(Lean(Cylinder(At(0, .22f, 0), .034f, .05f, .008f)), Gold, .7f);
        return s.Add(
            Lean(
                Melt(
                    .02f,
                    Rod(At(0, .46f, 0), At(-.075f, .56f, 0), .025f),
                    Rod(At(0, .46f, 0), At(.075f, .56f, 0), .025f),
                    Rod(At(-.085f, .57f, 0), At(.085f, .57f, 0), .030f)
                )
            ),
            0xf0483c,
            .5f
        );
    }

    static Sculpture FlowerBed()
    {
        var s = new Sculpture().Add(Egg(V.Zero, At(.38f, .08f, .27f)).Grounded(), 0x8a5a40, .05f);
        for (int i = 0; i < 22; i++)
        {
            float a = i * MathF.Tau / 22;
            s.Add(Egg(At(.395f * MathF.Cos(a), .025f, .285f * MathF.Sin(a)), At(.050f, .042f, .050f)), i % 3 == 0 ? 0xcfc8dau : 0xe6e0ecu, .15f);
        }
        uint[] colours = [0xf0384a, 0xffd23a, 0x9a5cff];
        // The rows hold 5, 6 and 5 flowers, which sets each row half a step off the next. The same
        // count is worked out again as n to centre the row, so change both together.
        for (int row = 0; row < 3; row++)
        for (int i = 0; i < 6 - (row + 1) % 2; i++)
        {
            int n = 6 - (row + 1) % 2;
            V at = At((i - (n - 1) / 2f) * .115f, .07f, (row - 1) * .135f + .03f);
            // Stems shorten from .16 at the back to .11 in front, so the front rows don't hide the
            // others.
            float high = .16f - .025f * row;
            s.Add(Rod(at, at + At(0, high, 0), .012f), 0x5aa848)
                .Add(Blade(at, at + At(.055f, .085f, .03f), .022f), 0x6cc04a, .2f)
                .Add(Blade(at, at + At(-.055f, .075f, .03f), .022f), 0x6cc04a, .2f)
                .Flower(at + At(0, high + .008f, .004f), colours[row], 1.55f, row == 1 ? 0xf08a2au : Gold);
        }
        return s;
    }

    static Sculpture Bench()
    {
        const uint white = 0xfffaf2;
        var s = new Sculpture();
        foreach (float x in new[] { -.26f, .26f })
        {
            s.Add(Rod(At(x, 0, .14f), At(x, .30f, .13f), .022f), white, .3f)
                .Add(Rod(At(x, 0, -.12f), At(x, .46f, -.15f), .022f), white, .3f)
                .Add(Rod(At(x, .29f, -.12f), At(x, .29f, .15f), .020f), white, .3f)
                .Add(Ball(At(x, .295f, .155f), .028f), Gold, .7f);
        }
        for (int i = 0; i < 4; i++)
            s.Block(0, .165f, -.09f + i * .065f, .60f, .026f, .052f, white, .01f);
        // t runs from -1 to 1, and 1 - t * t makes the bars tallest in the middle: .45 at the
        // ends, .525 at the centre.
        for (int i = 0; i < 9; i++)
        {
            float t = (i - 4) / 4f;
            s.Add(Rod(At(t * .22f, .19f, -.135f), At(t * .22f, .45f + .075f * (1 - t * t), -.155f), .013f), white, .3f);
        }
        // Eight straight pieces make the curved rail, each starting where the last one ended. It
        // follows the bars' curve slightly higher, .46 at the ends and .545 in the middle; its
        // radius of .024 takes in their tops.
        for (int i = 0; i < 8; i++)
        {
            float a = (i - 4) / 4f,
                b = (i - 3) / 4f;
            s.Add(Rod(At(a * .26f, .46f + .085f * (1 - a * a), -.155f), At(b * .26f, .46f + .085f * (1 - b * b), -.155f), .024f), white, .3f);
        }
        // The cushion turns about its own centre, which is therefore written twice; move both.
        return s.Add(Box(At(-.14f, .245f, -.02f), At(.095f, .080f, .035f), .032f).Turn(At(-.14f, .245f, -.02f), -.35f, .15f, 0), 0xff8fb8, .2f)
            .Add(Box(At(.14f, .215f, .02f), At(.11f, .026f, .085f), .024f), 0x9fe0ff, .2f);
    }

    static Sculpture RoseArch()
    {
        var s = new Sculpture();
        var random = new Random(6);
        foreach (float z in new[] { -.11f, .11f })
        {
            foreach (int k in new[] { -1, 1 })
                s.Add(Rod(At(k * .25f, 0, z), At(k * .25f, .42f, z), .030f), 0x4fa048, .2f);
            var arc = Ring(V.Zero, .25f, .030f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .42f, z));
            // Keeps only the part of the ring above y = .41, as the larger of two distances is
            // their overlap. Cutting at .41, not .42, lets the arch run into the posts. The ring's
            // own distance is held in a variable for the new function to call.
            var distance = arc.Distance;
            s.Add(arc with { Distance = p => MathF.Max(distance(p), .41f - p.Y) }, 0x4fa048, .2f);
        }
        for (int i = 0; i < 46; i++)
        {
            // t walks along the whole arch: up the left post until .28, over the top until .72,
            // then down the right post. At t = .5 the angle is a quarter turn past the left end,
            // which gives x = 0 and y = .68.
            float t = (i + .5f) / 46,
                z = Next(random, -.15f, .15f);
            V at =
                t < .28f ? At(-.25f, t / .28f * .42f, z)
                : t > .72f ? At(.25f, (1 - t) / .28f * .42f, z)
                : At(-.26f * MathF.Cos((t - .28f) / .44f * MathF.PI), .42f + .26f * MathF.Sin((t - .28f) / .44f * MathF.PI), z);
            at += At(Next(random, -.02f, .02f), Next(random, 0, .02f), 0);
            // Two leaf clumps, then a rose. Only the clumps draw a radius from random, so changing
            // this rhythm also shifts the places that follow.
            if (i % 3 != 2)
                s.Add(Ball(at, Next(random, .048f, .064f)), i % 2 == 0 ? 0x6cc04au : 0x8ad455u, .15f);
            else
                Rose(s, at + At(0, .03f, .03f), .052f, i % 2 == 0 ? 0xff6f9fu : 0xff9fc4u);
        }
        // The pales rise from .20 at the sides to .26 in the middle one.
        for (int i = 0; i < 5; i++)
            s.Block(-.15f + i * .075f, .02f, .11f, .050f, .20f + .03f * (2 - Math.Abs(i - 2)), .022f, White, .01f);
        return s.Block(0, .08f, .125f, .38f, .028f, .016f, White).Block(0, .16f, .125f, .38f, .028f, .016f, White);
    }

    static Sculpture Pavilion()
    {
        var s = new Sculpture().Add(Cylinder(V.Zero, .37f, .045f, .015f), Stone).Add(Cylinder(At(0, .04f, 0), .33f, .04f, .012f), White);
        for (int i = 0; i < 6; i++)
        {
            float a = i * MathF.Tau / 6 + .26f;
            s.Add(Cylinder(At(.27f * MathF.Cos(a), .075f, .27f * MathF.Sin(a)), .027f, .38f, .006f), White, .35f)
                .Add(Cylinder(At(.27f * MathF.Cos(a), .43f, .27f * MathF.Sin(a)), .040f, .03f, .006f), Gold, .6f);
        }
        // The dome is an egg cut by a box whose underside, .79 - .30 = .49, is the egg's middle,
        // so just the upper half remains. The slab reaches .50 and hides the cut edge. The stripes
        // follow the angle about the y axis, 12 units to a full turn.
        s.Add(Cylinder(At(0, .455f, 0), .34f, .045f, .015f), White)
            .Add(
                Egg(At(0, .49f, 0), At(.335f, .22f, .335f)) & Box(At(0, .79f, 0), At(.5f, .30f, .5f), .001f),
                Stripes(0xff8fb8, 0xffa9ca, p => MathF.Atan2(p.Z, p.X) * 12 / MathF.Tau),
                .4f
            )
            .Add(Ball(At(0, .735f, 0), .048f), Gold, .8f);
        return s.Block(-.02f, .08f, -.02f, .16f, .085f, .16f, White).Flower(At(-.02f, .19f, -.02f), 0xff5f8a, 2.2f);
    }

    static Sculpture Greenhouse()
    {
        const uint frame = 0x3f9a72;
        var s = new Sculpture().Block(0, 0, 0, .76f, .075f, .60f, 0xe0c0a0, .02f).Block(0, .07f, 0, .68f, .03f, .52f, 0x8a5a40);
        // plants in front of bright panes: the glass itself is left out, its light stays
        s.Add(Box(At(-.345f, .26f, 0), At(.010f, .19f, .26f), .006f), 0xc9f2ff, .9f, .35f)
            .Add(Box(At(0, .26f, -.265f), At(.345f, .19f, .010f), .006f), 0xc9f2ff, .9f, .35f);
        PalmTree(s, At(-.16f, .08f, -.05f), At(-.17f, .38f, -.06f), .58f, 1);
        PalmTree(s, At(.20f, .08f, -.12f), At(.21f, .34f, -.12f), .50f, 2);
        // Crown and Dots get the same centre and size so that the fruit sits on its bush; move
        // them as a pair.
        Crown(s, At(.03f, .23f, .10f), At(.10f, .09f, .10f), 0x58ae4a, 3, 14);
        Dots(s, At(.03f, .23f, .10f), At(.10f, .09f, .10f), 0xff9a2e, 6, 5, .020f);
        Crown(s, At(.24f, .19f, .13f), At(.08f, .07f, .08f), 0x58ae4a, 4, 12);
        Dots(s, At(.24f, .19f, .13f), At(.08f, .07f, .08f), 0xff9a2e, 5, 6, .018f);
        foreach (float x in new[] { -.35f, -.117f, .117f, .35f })
        foreach (float z in new[] { -.27f, .27f })
            s.Add(Rod(At(x, .07f, z), At(x, .45f, z), .014f), frame, .3f);
        foreach (float x in new[] { -.35f, .35f })
            s.Add(Rod(At(x, .07f, 0), At(x, .45f, 0), .014f), frame, .3f);
        foreach (float y in new[] { .45f })
        {
            foreach (float z in new[] { -.27f, .27f })
                s.Add(Rod(At(-.35f, y, z), At(.35f, y, z), .016f), frame, .3f);
            foreach (float x in new[] { -.35f, .35f })
                s.Add(Rod(At(x, y, -.27f), At(x, y, .27f), .016f), frame, .3f);
        }
        // The rafters rise .21 over a depth of .27, a slope of about .66, and their midpoint is y
        // .555, z .135. The roof panes use those numbers, so a change of pitch must be carried
        // over to them.
        foreach (float x in new[] { -.35f, -.117f, .117f, .35f })
        foreach (float k in new[] { -1f, 1f })
            s.Add(Rod(At(x, .45f, k * .27f), At(x, .66f, 0), .014f), frame, .3f);
        s.Add(Rod(At(-.37f, .665f, 0), At(.37f, .665f, 0), .020f), Gold, .6f);
        // roof panes that catch the sky
        foreach (int i in new[] { 0, 1, 2 })
            s.Add(
                Box(V.Zero, At(.100f, .005f, .150f), .004f).Turn(V.Zero, -.66f, 0, 0).Move(At(-.234f + i * .234f, .555f, -.135f)),
                0xb4ecff,
                .95f,
                .3f
            );
        // A single pane on the front slope, turned the opposite way to those behind and set in the
        // left bay.
        return s.Add(Box(V.Zero, At(.100f, .005f, .150f), .004f).Turn(V.Zero, .66f, 0, 0).Move(At(-.234f, .555f, .135f)), 0xd4f6ff, .95f, .3f)
            .Panel(Side.Front, .0f, .11f, .285f, .08f, .035f, .012f, frame);
    }

    static Sculpture Sundial()
    {
        // Each tier starts a little below the top of the one beneath. On the column, the sine of
        // five times the angle, taken without its sign, repeats ten times around and meets itself
        // without a seam.
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .20f, .045f, .015f), Stone)
            .Add(Cylinder(At(0, .04f, 0), .155f, .035f, .012f), 0xe0d9ea)
            .Add(Cone(At(0, .07f, 0), .105f, .075f, .21f, .01f).Rough(p => -.006f * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * 5))), 0xe8e2f0, .15f)
            .Add(Cylinder(At(0, .275f, 0), .215f, .045f, .015f), 0xe0d9ea);
        s.Add(Cylinder(At(0, .315f, 0), .195f, .022f, .008f), Gold, .7f).Add(Cylinder(At(0, .328f, 0), .160f, .014f, .004f), 0xffe08a, .6f);
        for (int i = 0; i < 12; i++)
        {
            float a = i * MathF.Tau / 12;
            s.Add(Ball(At(.135f * MathF.Cos(a), .343f, .135f * MathF.Sin(a)), i % 3 == 0 ? .015f : .009f), 0x8a4f33, .4f);
        }
        // The slanting rod and its upright share the upper end (.06, .50, -.06), which the ball
        // caps; move the three together.
        s.Add(Rod(At(-.09f, .345f, .09f), At(.06f, .50f, -.06f), .018f), Gold, .7f)
            .Add(Rod(At(.06f, .50f, -.06f), At(.06f, .34f, -.06f), .014f), Gold, .7f)
            .Add(Ball(At(.06f, .505f, -.06f), .026f), Gold, .8f);
        return s.Flower(At(.20f, .02f, .16f), 0xff8fb8, 1.3f).Flower(At(.16f, .02f, .22f), 0xffffff, 1.1f);
    }
}
