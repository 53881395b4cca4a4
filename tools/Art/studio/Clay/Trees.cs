/*
 * Registers the makers for the oak, the beach pieces and the firs, and builds them from tapered
 * rods, cones and eggs. The palm and pine makers choose a scene by the number in the request, and
 * a number without its own case gets the fullest scene or the snowy fir. Starfish, PalmTree and
 * Fir add to the Sculpture they are handed, so a scene creates one, lays its ground if it has any,
 * and passes it along.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>An old oak, palms on their beach, and firs.</summary>
static partial class Sculptures
{
    static void Trees()
    {
        _makers["tree"] = r => OldTree(r.Colour(1, 0x4c9a3a));
        _makers["palm"] = r =>
            (
                r.Number(1) switch
                {
                    1 => BeachGrass(),
                    2 => Driftwood(),
                    3 => LonePalm(),
                    _ => Palms(),
                }
            ).Sized(1.12f);
        // The number is read twice, for the scene and for the size, and both reads must agree: the
        // lone fir of case 1 gets 1.3, the other scenes 1.08.
        _makers["pine"] = r =>
            (
                r.Number(1) switch
                {
                    1 => Firs((0, 0, .42f)),
                    2 => Firs((-.08f, -.04f, .80f), (.34f, -.02f, .34f)),
                    3 => Firs((-.20f, -.20f, .84f), (.30f, -.12f, .62f), (-.06f, .30f, .48f)),
                    _ => GreatFir(),
                }
            ).Sized(r.Number(1) == 1 ? 1.3f : 1.08f);
    }

    static Sculpture OldTree(uint leaf)
    {
        var s = new Sculpture();
        // Trunk, roots and boughs are gathered in one list because a single Melt has to blend them
        // all; added one by one they would meet in hard seams.
        var bark = new List<Solid> { Cone(V.Zero, .13f, .095f, .44f, .03f) };
        for (int i = 0; i < 6; i++)
        {
            float a = i * MathF.Tau / 6 + .4f;
            bark.Add(Rod(At(.07f * MathF.Cos(a), .10f, .07f * MathF.Sin(a)), At(.24f * MathF.Cos(a), .008f, .24f * MathF.Sin(a)), .050f, .020f));
        }
        bark.Add(Rod(At(0, .34f, 0), At(.20f, .56f, -.05f), .055f, .03f));
        bark.Add(Rod(At(0, .34f, 0), At(-.14f, .56f, .16f), .050f, .03f));
        s.Add(Melt(.05f, [.. bark]).Grounded(), Rise(0x7a4a3a, 0xa9714a, 0, .45f), .1f);
        // The knot hole lies .082 * 1.414 = .116 from the axis, where the trunk cone is about .110
        // thick, so it sits at the bark. Its eggs are turned 45 degrees at the origin before the
        // move, which points their thin side outwards. The dark egg is smaller but deeper, .026
        // against .020, and so shows inside the pale rim.
        V hole = At(.082f, .25f, .082f);
        s.Add(Egg(V.Zero, At(.048f, .060f, .020f)).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(hole), 0xc08a5c)
            .Add(Egg(V.Zero, At(.032f, .044f, .026f)).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(hole), 0x3f2430, .05f);
        Crown(s, At(0, .80f, 0), At(.40f, .31f, .40f), leaf, 5, 46);
        Crown(s, At(.22f, .64f, .10f), At(.20f, .16f, .20f), leaf, 6, 18);
        return Crown(s, At(-.18f, .65f, .22f), At(.20f, .16f, .20f), leaf, 7, 18);
    }

    static Sculpture BeachGrass()
    {
        var s = new Sculpture().Add(Egg(V.Zero, At(.32f, .07f, .30f)).Grounded(), 0xf6dfa0, .1f);
        s.Grass(3, .03f, .14f, .50f, .062f, 0x5f9f48, 0xf2e67a).Grass(6, .09f, .42f, .41f, .062f, 0x5f9f48, 0xe4dc6a);
        return s.Add(Egg(At(.20f, .07f, .16f), At(.045f, .028f, .036f)), 0xffb7a8, .5f);
    }

    static Sculpture Driftwood()
    {
        var s = new Sculpture().Add(Egg(V.Zero, At(.38f, .06f, .34f)).Grounded(), 0xf6dfa0, .1f);
        const uint pale = 0xd9c4b0;
        s.Add(
            Melt(
                .05f,
                Rod(At(-.28f, .12f, -.06f), At(.24f, .13f, .12f), .085f, .065f),
                Rod(At(-.06f, .14f, .02f), At(-.16f, .34f, .10f), .045f, .024f),
                Rod(At(.10f, .14f, .07f), At(.22f, .30f, -.06f), .040f, .020f)
            ),
            p => V.Lerp(Colour.Light(0xb89c88), Colour.Light(pale), .5f + .5f * MathF.Sin(p.Y * 70 + p.X * 4)),
            .1f
        );
        // Five ribs fan out from one point, the outer ones lower and shorter. Comparing the
        // remainder with 0 also works for negative i, where -1 % 2 is -1. The u suffixes are
        // needed, since a choice between two int literals would not convert to uint.
        for (int i = -2; i <= 2; i++)
            s.Add(
                Rod(At(.14f, .05f, .26f), At(.14f + i * .030f, .095f - MathF.Abs(i) * .008f, .31f - MathF.Abs(i) * .012f), .018f, .022f),
                i % 2 == 0 ? 0xff9fa8u : 0xffd0c8u,
                .4f
            );
        return Starfish(s, At(-.06f, .065f, .27f), .09f, 0xff8a4a)
            .Add(Cone(V.Zero, .04f, .004f, .09f, .01f).Turn(V.Zero, 1.2f, .4f, 0).Move(At(.30f, .07f, .02f)), 0xfff2e0, .5f);
    }

    static Sculpture Starfish(Sculpture s, V at, float size, uint colour)
    {
        var arms = Enumerable
            .Range(0, 5)
            .Select(i =>
            {
                float a = i * MathF.Tau / 5 + .3f;
                return Rod(at, at + At(size * MathF.Cos(a), -.01f, size * MathF.Sin(a)), size * .32f, size * .13f);
            });
        return s.Add(Melt(.012f, [.. arms]), colour, .25f);
    }

    static void PalmTree(Sculpture s, V foot, V top, float size, int seed)
    {
        // Shifts the middle of the trunk back towards the foot by .18 of the lean, so it rises
        // steeply and then bows outwards. From x = -.04 to -.22 the midpoint -.13 becomes about
        // -.098. A trunk without lean stays straight.
        V bend = (foot + top) / 2 + At((foot.X - top.X) * .18f, 0, (foot.Z - top.Z) * .18f);
        s.Add(
            Melt(.04f, Rod(foot, bend, .052f * size, .044f * size), Rod(bend, top, .044f * size, .036f * size)),
            p => V.Lerp(Colour.Light(0x9a6a48), Colour.Light(0xd9a878), .5f + .5f * MathF.Sin(p.Y * 62)),
            .1f
        );
        // Eight fronds 45 degrees apart, each rising to m and drooping to e, widest at m where its
        // two rods share a radius. The seed turns the whole star by half a radian a step, so
        // neighbouring palms differ. Size scales fronds and thickness, while foot and top alone
        // set the height.
        for (int i = 0; i < 8; i++)
        {
            float a = i * MathF.Tau / 8 + seed * .5f,
                c = MathF.Cos(a),
                d = MathF.Sin(a);
            V m = top + At(c * .17f, .085f, d * .17f) * size,
                e = top + At(c * .33f, -.05f, d * .33f) * size;
            s.Add(
                Melt(.03f, Rod(top, m, .022f * size, .052f * size), Rod(m, e, .052f * size, .010f * size)),
                i % 2 == 0 ? 0x5fbf4au : 0x86d456u,
                .25f
            );
        }
        for (int i = 0; i < 3; i++)
            s.Add(Ball(top + At(.05f * MathF.Cos(i * 2.1f + .8f), -.045f, .05f * MathF.Sin(i * 2.1f + .8f)) * size, .042f * size), 0x9a5f3c, .4f);
    }

    static Sculpture LonePalm()
    {
        var s = new Sculpture().Add(Egg(V.Zero, At(.27f, .07f, .26f)).Grounded(), 0xf6dfa0, .1f);
        PalmTree(s, At(-.05f, .03f, .02f), At(.05f, .60f, -.06f), 1.25f, 2);
        return s.Add(Ball(At(.13f, .095f, .13f), .052f), 0x9a5f3c, .4f);
    }

    static Sculpture Palms()
    {
        var s = new Sculpture().Add(Egg(V.Zero, At(.36f, .08f, .34f)).Grounded(), 0xf6dfa0, .1f);
        PalmTree(s, At(-.04f, .03f, -.04f), At(-.22f, .88f, -.14f), 1.12f, 1);
        PalmTree(s, At(.05f, .03f, -.02f), At(.24f, .74f, -.12f), 1.0f, 2);
        PalmTree(s, At(.0f, .03f, .06f), At(.06f, .56f, .24f), .92f, 3);
        return s;
    }

    static Sculpture Firs(params (float X, float Z, float High)[] trees)
    {
        var s = new Sculpture();
        foreach (var (x, z, high) in trees)
            Fir(s, At(x, 0, z), high, false);
        return s;
    }

    /// <summary>Its skirt hangs high enough to show the trunk, and how that holds on to the earth.</summary>
    static void Fir(Sculpture s, V at, float high, bool snow)
    {
        Solid Root(int i) =>
            Rod(at + At(0, high * .07f, 0), at + At(MathF.Sin(i * 1.26f + .5f), 0, MathF.Cos(i * 1.26f + .5f)) * high * .15f, high * .045f, high * .026f);
        s.Add(
            Melt(high * .04f, [Cone(at, high * .085f, high * .060f, high * .40f, .01f), .. Enumerable.Range(0, 5).Select(Root)]).Grounded(),
            Rise(0x9a6242, 0xc08a5a, 0, high * .2f),
            .1f
        );
        int tiers = high < .5f ? 3 : 4;
        for (int i = 0; i < tiers; i++)
        {
            // All measures are shares of high. With four tiers step is .165; the top one starts at
            // .29 + 3 * .165 = .785 and is .286 tall, so the tip ends near 1.07 times high. h is
            // about twice step, which makes the skirts overlap. twist copies i because the lambdas
            // would share the loop's one i and see its last value if run after the loop.
            float step = .66f / tiers,
                y = high * (.29f + i * step),
                r = high * (.31f - i * .225f / tiers),
                h = high * (2.06f * step - i * .018f),
                twist = i;
            // Ruffles the skirt with nine waves around the trunk. The count must be whole: Atan2
            // jumps by a full turn behind the trunk, and a fraction of a wave would leave a seam
            // there.
            s.Add(
                Cone(at + At(0, y, 0), r, .008f, h, high * .028f)
                    .Rough(p => .010f * high * MathF.Sin(MathF.Atan2(p.Z - at.Z, p.X - at.X) * 9 + twist)),
                Rise(0x2a7a5a, i % 2 == 0 ? 0x63c065u : 0x58b560u, at.Y + y - .02f, at.Y + y + h * .8f),
                .15f
            );
            // The snow cone starts .36 of the way up, where the skirt has narrowed to about .64 r,
            // so its .74 r lies outside the green. It ends at .36 + .72 = 1.08 h and covers the
            // tip.
            if (snow)
                s.Add(
                    Cone(at + At(0, y + h * .36f, 0), r * .74f, .006f, h * .72f, high * .030f)
                        .Rough(p => .014f * high * MathF.Sin(MathF.Atan2(p.Z - at.Z, p.X - at.X) * 7 + twist * 2)),
                    0xf6faff,
                    .2f
                );
        }
    }

    static Sculpture GreatFir()
    {
        var s = new Sculpture();
        Fir(s, V.Zero, 1.20f, true);
        return s;
    }
}
