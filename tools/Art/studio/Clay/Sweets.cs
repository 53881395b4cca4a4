/*
 * Registers five desserts and a chocolate fountain in the _makers table and shapes them. Sweets
 * stores the lambdas, and each method returns a finished sculpture that already includes its own
 * plate, bowl or base. Heights therefore count from the ground, and most layers are placed from a
 * running or constant top. Trickle makes the runs of sauce and icing for Pancakes and
 * BirthdayCake.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Dishes for those who have eaten up, and a fountain of chocolate.</summary>
static partial class Sculptures
{
    const uint Caramel = 0xa8481a;

    static void Sweets()
    {
        _makers["sweetrice"] = _ => Facing(SweetRice());
        _makers["pancakes"] = _ => Facing(Pancakes());
        _makers["swirl"] = _ => Facing(Swirl());
        _makers["birthdaycake"] = _ => Facing(BirthdayCake());
        _makers["custard"] = _ => Facing(Custard());
        _makers["chocofountain"] = _ => ChocolateFountain().Sized(1.15f);
    }

    /// <summary>What runs over the rim of something round, from its top down its wall.</summary>
    static Solid Trickle(float angle, float top, float radius, float low, float lowRadius, float thick)
    {
        // Angle 0 points to the player and positive angles go to the right, towards +x.
        V aside = At(MathF.Sin(angle), 0, MathF.Cos(angle));
        // One rod runs from the axis almost to the rim and the other down the wall, and Melt
        // rounds the bend between them. A lowRadius greater than radius lets the run stand off the
        // wall as it falls.
        return Melt(
            .02f,
            Rod(At(0, top, 0), aside * (radius - .02f) + At(0, top - .01f, 0), thick),
            Rod(aside * radius + At(0, top - .02f, 0), aside * lowRadius + At(0, low, 0), thick * .9f)
        );
    }

    static Sculpture SweetRice()
    {
        var s = Bowl(.33f, .25f, 0x35b4a4, 0xfff4e0);
        V heap = At(0, .24f, 0),
            size = At(.285f, .20f, .285f);
        s.Add(Egg(heap, size), 0xfffaf0, .3f);
        // grains lie on the heap in all directions
        const int grains = 40;
        for (int i = 0; i < grains; i++)
        {
            // The heights go in even steps from .269 to .951, so the root is always of a positive
            // number. On a ball, even steps in height give each grain the same area, which keeps
            // them from crowding at the top.
            float up = .26f + .70f * (i + .5f) / grains,
                round = MathF.Sqrt(1 - up * up),
                a = i * 2.39996f;
            // The point on a ball of radius 1 is multiplied axis by axis with size, which puts it
            // on the surface of the flattened heap.
            V at = heap + At(MathF.Sin(a) * round, up, MathF.Cos(a) * round) * size;
            // Without the u on both numbers the choice between them would be an int, which does
            // not convert to uint by itself.
            s.Add(Egg(V.Zero, At(.044f, .020f, .020f)).Turn(V.Zero, 0, a * 3, 0).Move(at), i % 3 == 0 ? 0xf0dcc8u : 0xffffffu, .4f);
        }
        V top = heap + At(0, size.Y, 0);
        return s.Add(
                Melt(
                    .03f,
                    Egg(top - At(0, .01f, 0), At(.13f, .030f, .13f)),
                    Rod(top + At(.07f, -.02f, .08f), top + At(.09f, -.09f, .19f), .026f),
                    Rod(top + At(-.08f, -.02f, .06f), top + At(-.12f, -.06f, .15f), .024f)
                ),
                0xe88a1e,
                .9f,
                .05f
            )
            .Add(Ball(top + At(0, .050f, 0), .062f), Berry, .8f)
            .Add(Rod(top + At(0, .10f, 0), top + At(.04f, .17f, -.02f), .012f), 0x5a9a3a, .3f);
    }

    static Sculpture Pancakes()
    {
        var s = Make("plate");
        float top = .05f;
        foreach (var (x, z, radius) in new[] { (.01f, 0f, .300f), (-.015f, .01f, .290f), (.015f, -.01f, .295f), (0f, 0f, .280f) })
        {
            // The brown disc ends .003 above the pale one and is .012 narrower, so a pale rim
            // stays in view. The next pancake starts .002 below the disc's top, which leaves no
            // gap.
            s.Add(Cylinder(At(x, top, z), radius, .075f, .034f), 0xffd58a, .25f)
                .Add(Cylinder(At(x, top + .052f, z), radius - .012f, .026f, .012f), 0xd9823a, .3f);
            top += .076f;
        }
        // top is now the upper face of the stack, .05 + 4 * .076 = .354, and sauce and butter are
        // placed from it. The lower ends of the trickles are fixed heights, so they do not follow
        // when a pancake is added.
        return s.Add(
                Melt(
                    .04f,
                    Egg(At(0, top, 0), At(.200f, .022f, .200f)),
                    Trickle(-.75f, top, .29f, .22f, .305f, .040f),
                    Trickle(-.05f, top, .29f, .15f, .305f, .040f),
                    Trickle(.70f, top, .29f, .24f, .305f, .040f)
                ),
                Caramel,
                .9f
            )
            .Add(Box(V.Zero, At(.080f, .042f, .080f), .022f).Turn(V.Zero, 0, .5f, 0).Move(At(0, top + .050f, 0)), 0xffe24a, .5f, .08f);
    }

    /// <summary>Soft ice in a wafer that stands on its own foot.</summary>
    static Sculpture Swirl()
    {
        V light = Colour.Light(0xf4b45a),
            dark = Colour.Light(0xc87a34);
        V Wafer(V p)
        {
            // Two sets of slanting lines, one climbing to each side, cross in diamonds. A line is
            // dark where its sine is within .22 of zero, and lines repeat every π / 15 = .21 of
            // height.
            float around = MathF.Atan2(p.X, p.Z) * 3.2f,
                up = p.Y * 15;
            return MathF.Abs(MathF.Sin(around + up)) < .22f || MathF.Abs(MathF.Sin(around - up)) < .22f ? dark : light;
        }
        var s = new Sculpture()
            .Add(Cone(At(0, .01f, 0), .115f, .150f, .15f, .015f), Wafer, .2f)
            .Add(Cone(At(0, .155f, 0), .170f, .195f, .075f, .018f), Wafer, .2f);
        // one rope of ice, wound to a tip
        const int turns = 4,
            steps = 18;
        V On(int i)
        {
            // t goes from 0 to 1 over all 72 steps, while the radius shrinks to 0 and the height
            // climbs from .275 to .575. The cast matters, since whole division would give 0 until
            // the last step.
            float t = i / (float)(turns * steps),
                radius = .145f * (1 - t);
            return At(MathF.Sin(i * MathF.Tau / steps) * radius, .275f + .30f * t, -MathF.Cos(i * MathF.Tau / steps) * radius);
        }
        for (int turn = 0; turn < turns; turn++)
        {
            float thick = .078f - turn * .013f;
            // Each turn is melted by itself, because it has a colour of its own. Its last rod ends
            // at On((turn + 1) * steps), where the next turn begins, so the rope has no gap.
            s.Add(
                Melt(.004f, [.. Enumerable.Range(turn * steps, steps).Select(i => Rod(On(i), On(i + 1), thick))]),
                turn % 2 == 0 ? 0xff86b0u : 0xffe4ecu,
                .4f
            );
        }
        s.Add(Egg(At(.13f, .385f, .10f), At(.062f, .072f, .062f)), Berry, .7f)
            .Add(Star(V.Zero, .056f, .010f, .008f).Turn(V.Zero, -1.2f, 0, 0).Move(At(.13f, .452f, .10f)), 0x3fa83a, .3f);
        return Make("plate").Add(s, At(0, .05f, 0), 1.25f);
    }

    static Sculpture BirthdayCake()
    {
        const float radius = .275f,
            top = .325f;
        V cake = Colour.Light(0xf8c070),
            cream = Colour.Light(0xfff6e4);
        const uint icing = 0xff8ab4;
        // The cake is .05 shorter than top because it starts on the plate. The cream is only a
        // colour, between y = .143 and .187, so it has to move along when the heights change.
        var s = Make("plate")
            .Add(Cylinder(At(0, .05f, 0), radius, top - .05f, .03f), p => MathF.Abs(p.Y - .165f) < .022f ? cream : cake, .25f)
            .Add(Cylinder(At(0, top - .045f, 0), radius + .014f, .065f, .03f), icing, .5f);
        foreach (var (angle, low) in new[] { (-1.5f, .24f), (-1.0f, .20f), (-.5f, .25f), (0f, .19f), (.5f, .24f), (1.0f, .21f), (1.5f, .25f) })
            s.Add(Trickle(angle, top - .03f, radius, low, radius + .004f, .036f), icing, .5f);
        for (int i = 0; i < 9; i++)
        {
            float a = i * MathF.Tau / 9 + .2f;
            s.Add(Ball(At(MathF.Sin(a) * .225f, top + .022f, MathF.Cos(a) * .225f), .034f), White, .4f);
        }
        foreach (var (x, z, colour) in new[] { (-.12f, 0f, 0x3f9cf5u), (.12f, 0f, 0xffd02eu), (0f, .08f, 0x55c83cu) })
            s.Add(Rod(At(x, top, z), At(x, top + .15f, z), .028f), colour, .4f)
                .Add(Melt(.02f, Ball(At(x, top + .215f, z), .032f), Rod(At(x, top + .22f, z), At(x, top + .275f, z), .022f, .006f)), 0xffb41e, .3f, .5f);
        return s;
    }

    static Sculpture Custard()
    {
        const float top = .285f;
        // The slice has radius .105, so its lower edge is at top - .015, sunk in the caramel, and
        // it stands upright. Disc and Slice share this middle to keep the pattern centred.
        V lemon = At(.01f, top + .090f, -.02f),
            caramel = Colour.Light(Caramel),
            low = Colour.Light(0xffc83a),
            high = Colour.Light(0xffe88a);
        // The caramel's border waves by .012 around top - .050. Five whole waves meet at the back
        // without a step.
        return Make("plate")
            .Add(Cylinder(At(0, .05f, 0), .305f, .020f, .008f), Caramel, .9f)
            .Add(
                Melt(.03f, Cone(At(0, .07f, 0), .235f, .175f, top - .09f, .03f), Egg(At(0, top, 0), At(.185f, .028f, .185f))),
                p => p.Y > top - .050f + .012f * MathF.Sin(MathF.Atan2(p.X, p.Z) * 5) ? caramel : V.Lerp(low, high, p.Y / top),
                .7f
            )
            .Add(Disc(lemon, .105f, .022f, .010f), Slice(lemon, .105f, 0xffc81e, 0xfff08a), .4f);
    }

    static Sculpture ChocolateFountain()
    {
        const uint chocolate = 0x7a4028,
            light = 0xa05a38;
        var s = new Sculpture().Add(Cylinder(V.Zero, .36f, .05f, .02f), 0xffe0ec, .5f);
        foreach (var (y, r) in new[] { (.05f, .31f), (.24f, .215f), (.41f, .125f) })
        {
            s.Add(Cone(At(0, y, 0), r * .55f, r, .075f, .02f), 0xffa9c8, .5f)
                .Add(Ring(At(0, y + .078f, 0), r, .022f), 0xffd0e2, .5f)
                .Add(Cylinder(At(0, y + .05f, 0), r * .96f, .035f, .008f), chocolate, .95f);
            // The cast drops the fraction: radius .215 gives 9 flows and .125 gives 5. The lowest
            // tier has none, as no bowl lies beneath it. Flows from the others end in the
            // chocolate below: from y = .41 they reach .295 or .270, and that chocolate lies
            // between .29 and .325.
            int flows = (int)(r * 46);
            if (y > .06f)
                for (int i = 0; i < flows; i++)
                {
                    float a = i * MathF.Tau / flows;
                    s.Add(
                        Rod(
                            At(r * 1.04f * MathF.Cos(a), y + .085f, r * 1.04f * MathF.Sin(a)),
                            At(r * 1.08f * MathF.Cos(a), y - .115f - .025f * (i % 2), r * 1.08f * MathF.Sin(a)),
                            .024f
                        ),
                        i % 2 == 0 ? chocolate : light,
                        .9f
                    );
                }
            for (int i = 0; i < 3; i++)
            {
                // Twice the height is added to the angle, so the three berries sit further round
                // on each higher tier.
                float a = MathF.PI / 4 + (i - 1) * 1.15f + y * 2;
                V at = At(r * 1.0f * MathF.Sin(a), y + .118f, r * 1.0f * MathF.Cos(a));
                s.Add(Egg(at, At(.036f, .042f, .036f)), 0xf0304a, .5f).Add(Cone(at + At(0, .032f, 0), .026f, .004f, .016f, .004f), 0x6cc04a);
            }
        }
        return s.Add(Cylinder(V.Zero, .06f, .50f, .01f), 0xffa9c8, .5f)
            .Add(Ball(At(0, .54f, 0), .060f), chocolate, .95f)
            .Add(Egg(At(0, .62f, 0), At(.044f, .052f, .044f)), 0xf0304a, .5f)
            .Add(Cone(At(0, .66f, 0), .032f, .004f, .02f, .004f), 0x6cc04a);
    }
}
