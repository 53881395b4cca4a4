/*
 * Models the fair's rides and stalls from simple solids and enters their builders in the shared
 * _makers table through Fair(). Each builder starts an empty sculpture and adds parts to it,
 * mostly in loops that mirror a side with -1 and 1 or step round a circle. Horse is a helper that
 * adds one finished horse to the carousel it is given. Many parts are joined only by matching
 * coordinates, so moving one usually means moving its neighbours.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the fair is made of, most of it large enough to ride on.</summary>
static partial class Sculptures
{
    /// <summary>
    /// The makers run only when called. Where Sized is applied, it acts on the finished model, so
    /// the measurements inside those builders are the ones before scaling.
    /// </summary>
    static void Fair()
    {
        _makers["slide"] = _ => Slide();
        _makers["swing"] = _ => Swing().Sized(1.15f);
        _makers["ridinghorse"] = _ => RidingHorse();
        _makers["puppets"] = _ => Puppets().Sized(1.15f);
        _makers["carousel"] = _ => Carousel().Sized(1.1f);
        _makers["ferriswheel"] = _ => FerrisWheel();
        _makers["wonderpark"] = _ => WonderPark().Sized(1.08f);
    }

    /// <summary>Its ladder stands behind, its chute comes down to the lower right.</summary>
    static Sculpture Slide()
    {
        const uint red = 0xf0483c,
            blue = 0x3f9af0;
        // The line of the chute from top to bottom. Both the floor and the side rails are built
        // from it, so a changed point moves them together.
        V[] way = [At(-.22f, .50f, 0), At(-.08f, .49f, 0), At(.22f, .13f, 0), At(.40f, .075f, 0)];
        var s = new Sculpture();
        for (int i = 0; i < 3; i++)
        {
            V along = way[i + 1] - way[i];
            // Each piece is modelled level at the origin, tilted to the slope and then moved to
            // the middle of its stretch. The extra .012 at each end makes neighbours overlap at
            // the bends. The first stretch runs (.14, -.01), so its half length is about .082 and
            // its tilt about -.07.
            s.Add(
                Box(V.Zero, At(along.Length() / 2 + .012f, .016f, .120f), .014f)
                    .Turn(V.Zero, 0, 0, MathF.Atan2(along.Y, along.X))
                    .Move((way[i] + way[i + 1]) / 2),
                0xfff0d0,
                .5f
            );
        }
        foreach (int side in new[] { -1, 1 })
        {
            float z = side * .125f;
            // The rail's middle lies .135 from the centre line, just outside the floor's half
            // width of .120, and its thickness closes the gap.
            s.Add(Lock([.. way.Select(at => at + At(0, .035f, side * .135f))], .038f, .038f), red, .5f)
                .Add(Rod(At(-.40f, .02f, z), At(-.24f, .50f, z), .026f), blue, .5f)
                .Add(Lock([At(-.24f, .50f, z), At(-.19f, .70f, z), At(-.06f, .66f, z), At(-.04f, .52f, z)], .026f, .026f), blue, .5f)
                .Add(Rod(At(-.07f, .02f, z), At(-.07f, .48f, z), .026f), blue, .5f);
        }
        for (int i = 1; i < 5; i++)
            s.Add(Rod(At(-.40f + i * .034f, .02f + i * .10f, -.125f), At(-.40f + i * .034f, .02f + i * .10f, .125f), .022f), 0xffc23a, .4f);
        return s;
    }

    static Sculpture Swing()
    {
        var s = new Sculpture();
        foreach (int k in new[] { -1, 1 })
        {
            s.Add(Rod(At(k * .27f, .62f, 0), At(k * .31f, 0, .21f), .027f), 0xc98a52)
                .Add(Rod(At(k * .27f, .62f, 0), At(k * .31f, 0, -.21f), .027f), 0xc98a52)
                .Add(Rod(At(k * .295f, .24f, -.13f), At(k * .295f, .24f, .13f), .018f), 0xc98a52);
        }
        s.Add(Rod(At(-.33f, .635f, 0), At(.33f, .635f, 0), .033f), 0xd59a62);
        foreach (int k in new[] { -1, 1 })
        {
            s.Add(Rod(At(k * .14f, .62f, 0), At(k * .14f, .20f, .05f), .009f), 0xf2dca8);
            for (int i = 0; i < 5; i++)
            {
                // The steps follow the rope, which comes forward by .05 while it drops .42, or
                // about .010 for each .085.
                V at = At(k * .14f, .58f - i * .085f, .005f + i * .010f);
                // The factor i % 2 * 2 - 1 is -1 for even and 1 for odd steps, so the leaves
                // change sides down the rope.
                s.Add(Egg(at + At(.02f * (i % 2 * 2 - 1), 0, .01f), At(.030f, .014f, .022f)), 0x6cc04a);
                if (i % 2 == 0)
                    Rose(s, at + At(0, 0, .025f), .034f, i % 4 == 0 ? 0xff6f9fu : 0xffd23au);
            }
        }
        s.Add(Box(At(0, .19f, .055f), At(.185f, .022f, .075f), .016f), 0xf0483c, .4f);
        foreach (int k in new[] { -1, 1 })
            Rose(s, At(k * .32f, .66f, 0), .045f, 0xff6f9f);
        return s;
    }

    static Sculpture RidingHorse()
    {
        const uint white = 0xfff6ee,
            mane = 0xff9a2e;
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .30f, .060f, .020f), 0xf0408a, .4f)
            .Add(Cylinder(At(0, .050f, 0), .265f, .030f, .010f), Gold, .6f)
            .Add(Cylinder(At(0, .07f, 0), .027f, .86f, .010f), Stripes(Gold, 0xfff0b0, p => p.Y * 9 + MathF.Atan2(p.Z, p.X) / MathF.Tau), .8f)
            .Add(Ball(At(0, .95f, 0), .050f), Gold, .8f);
        // The body, neck, head and legs are melted as one solid, so no seams show. Each leg is two
        // rods that meet at a knee with the same point and the same radius; change both rods when
        // you move a knee.
        s.Add(
            Melt(
                .045f,
                Egg(At(0, .43f, 0), At(.215f, .120f, .110f)),
                Rod(At(.15f, .46f, 0), At(.25f, .66f, 0), .088f, .066f),
                Rod(At(.25f, .68f, 0), At(.385f, .615f, 0), .070f, .048f),
                Rod(At(.14f, .38f, .060f), At(.27f, .30f, .065f), .042f, .032f),
                Rod(At(.27f, .30f, .065f), At(.235f, .19f, .065f), .032f, .034f),
                Rod(At(.14f, .38f, -.060f), At(.20f, .24f, -.065f), .042f, .032f),
                Rod(At(.20f, .24f, -.065f), At(.15f, .15f, -.065f), .032f, .034f),
                Rod(At(-.15f, .38f, .060f), At(-.21f, .26f, .065f), .046f, .034f),
                Rod(At(-.21f, .26f, .065f), At(-.28f, .17f, .065f), .034f, .034f),
                Rod(At(-.15f, .38f, -.060f), At(-.17f, .25f, -.065f), .046f, .034f),
                Rod(At(-.17f, .25f, -.065f), At(-.24f, .15f, -.065f), .034f, .034f)
            ),
            white,
            .4f
        );
        s.Add(Lock([At(.27f, .755f, 0), At(.195f, .73f, 0), At(.145f, .64f, 0), At(.095f, .55f, 0)], .050f, .040f), mane, .3f)
            .Add(Lock([At(-.20f, .47f, 0), At(-.29f, .47f, 0), At(-.34f, .38f, 0), At(-.36f, .27f, 0)], .034f, .052f), mane, .3f)
            .Add(Egg(At(0, .49f, 0), At(.115f, .080f, .124f)), 0xf0408a, .4f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(.235f, .74f, side * .038f), At(.225f, .815f, side * .052f), .026f, .006f), white)
                .Add(Ball(At(.295f, .685f, side * .062f), .018f), Eye, .8f);
        return s;
    }

    static Sculpture Puppets()
    {
        // X - Z changes along the front wall and along the side walls alike, so one function gives
        // upright stripes on both. The added 20 keeps the count positive: the front left corner
        // gives -3.78 + 20, about 16.2.
        var stripes = Stripes(0xf0404a, White, p => (p.X - p.Z) * 9 + 20);
        var s = new Sculpture().Add(Box(At(0, .15f, 0), At(.25f, .15f, .17f), .02f), stripes, .25f).Block(0, .295f, .02f, .54f, .03f, .40f, Gold);
        foreach (int k in new[] { -1, 1 })
            s.Add(Box(At(k * .225f, .46f, 0), At(.030f, .17f, .16f), .015f), stripes, .25f);
        s.Add(Box(At(0, .46f, -.15f), At(.22f, .17f, .012f), .01f), 0x5a3a9a, .2f);
        for (int i = 0; i < 3; i++)
            s.Add(Ball(At(-.12f + i * .12f, .54f + .03f * (i % 2), -.135f), .012f), 0xfff0a0, .6f, .7f);
        s.Add(Gable(At(0, .625f, 0), .30f, .17f, .20f, .02f), 0xf0404a, .3f);
        for (int i = 0; i < 7; i++)
            s.Add(
                Ball(At(-.24f + i * .08f, .615f, .185f), .042f) & Box(At(-.24f + i * .08f, .59f, .185f), At(.05f, .035f, .02f), .004f),
                i % 2 == 0 ? Gold : 0xff7f5au,
                .3f
            );
        foreach (var (x, body, hat) in new[] { (-.09f, 0x4fa8f0u, 0xffd23au), (.10f, 0x6cc04au, 0xf0484au) })
        {
            // The foot of the puppet. It lies a little below the top of the gold shelf at .325, so
            // no gap shows, and every part of the puppet is placed from it.
            V at = At(x, .31f, .06f);
            s.Add(Cone(at, .062f, .032f, .11f, .012f), body, .2f)
                .Add(Ball(at + At(0, .150f, 0), .056f), 0xffdcb4, .2f)
                .Add(Cone(at + At(0, .185f, 0), .052f, .005f, .09f, .008f), hat, .3f)
                .Add(Ball(at + At(0, .285f, 0), .016f), White);
            foreach (int k in new[] { -1, 1 })
                s.Add(Ball(at + At(k * .020f, .158f, .050f), .009f), 0x2a1a3a, .8f).Add(Ball(at + At(k * .058f, .075f, .03f), .022f), 0xffdcb4);
            s.Add(Ball(at + At(0, .142f, .056f), .012f), 0xff8a7a);
        }
        return s.Flag(At(0, .78f, 0), Gold, .14f, .9f);
    }

    /// <summary>
    /// Adds one carousel horse with its pole to the given sculpture. The horse is modelled at the
    /// origin with its head towards +X, and the whole is turned and placed at the end. Its only eye
    /// is on the +Z side, which the carousel's turn brings to the outside.
    /// </summary>
    static void Horse(Sculpture s, V at, float turn, uint saddle)
    {
        var h = new Sculpture();
        h.Add(
            Melt(
                .03f,
                Egg(At(0, .13f, 0), At(.080f, .050f, .042f)),
                Rod(At(.055f, .14f, 0), At(.095f, .215f, 0), .032f, .026f),
                Rod(At(.095f, .22f, 0), At(.140f, .195f, 0), .026f, .018f)
            ),
            0xfffaf4,
            .4f
        );
        // Here x is the place along the body and k the side. Each side gets one front and one hind
        // leg.
        foreach (var (x, k) in new[] { (.05f, 1), (-.05f, -1), (.045f, -1), (-.055f, 1) })
            h.Add(Rod(At(x, .10f, k * .022f), At(x + .015f, .035f, k * .024f), .014f), 0xfffaf4, .4f);
        h.Add(Rod(At(.06f, .235f, 0), At(.035f, .16f, 0), .018f), 0xffb04a)
            .Add(Rod(At(-.08f, .15f, 0), At(-.115f, .08f, 0), .018f, .01f), 0xffb04a)
            .Add(Egg(At(-.005f, .168f, 0), At(.040f, .022f, .046f)), saddle, .5f)
            .Add(Ball(At(.125f, .212f, .022f), .006f), 0x2a1a3a)
            .Add(Rod(At(0, 0, 0), At(0, .40f, 0), .009f), Gold, .8f);
        s.Add(h, at, 1, turn);
    }

    static Sculpture Carousel()
    {
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .40f, .055f, .02f), 0xf0485a, .4f)
            .Add(Cylinder(At(0, .05f, 0), .375f, .03f, .01f), Gold, .6f)
            .Add(Cylinder(At(0, .075f, 0), .35f, .01f, .004f), 0xffe9c8)
            .Add(Cylinder(At(0, .08f, 0), .095f, .40f, .01f), Stripes(White, 0x8fd0ff, p => MathF.Atan2(p.Z, p.X) * 8 / MathF.Tau + p.Y * 4), .5f);
        for (int i = 0; i < 6; i++)
        {
            // The step of 1.047 is a sixth of a circle. Horse 1 stands at 45 degrees, midway
            // between +X and +Z. The same angle is used for place and turn, so each horse heads
            // along the rim and not outwards.
            float a = MathF.PI / 4 + (i - 1) * 1.047f;
            Horse(
                s,
                At(.245f * MathF.Sin(a), .07f + .035f * (i % 2), .245f * MathF.Cos(a)),
                a,
                i % 3 == 0 ? 0xf0485au
                    : i % 3 == 1 ? 0x4fa8f0u
                    : 0x9a6cf0u
            );
        }
        s.Add(Cylinder(At(0, .475f, 0), .405f, .050f, .015f), Gold, .6f);
        for (int i = 0; i < 18; i++)
        {
            // The hanging balls are shifted by .17, about half the step of .349, so they fall
            // between the lamps. Eighteen is even, so their two colours alternate without a break
            // all the way round.
            float a = i * MathF.Tau / 18;
            s.Add(Ball(At(.405f * MathF.Cos(a), .500f, .405f * MathF.Sin(a)), .018f), 0xfffbe0, .7f, .7f)
                .Add(Ball(At(.385f * MathF.Cos(a + .17f), .468f, .385f * MathF.Sin(a + .17f)), .034f), i % 2 == 0 ? 0xf0485au : 0xfff6e8u, .3f);
        }
        return s.Add(
                Cone(At(0, .52f, 0), .415f, .03f, .25f, .015f),
                Stripes(0xf0485a, 0xfff6e8, p => MathF.Atan2(p.Z, p.X) * 8 / MathF.Tau + .25f),
                .35f
            )
            .Add(Ball(At(0, .80f, 0), .045f), Gold, .8f)
            .Flag(At(0, .83f, 0), 0x4fa8f0, .14f, .9f);
    }

    static Sculpture FerrisWheel()
    {
        const float radius = .37f;
        V hub = At(0, .56f, 0);
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .34f, .050f, .018f), 0xf0485a, .3f)
            .Add(Cylinder(At(0, .045f, 0), .30f, .025f, .010f), 0xfff2dc, .3f);
        foreach (int side in new[] { -1, 1 })
        foreach (int foot in new[] { -1, 1 })
            s.Add(Rod(hub + At(0, 0, side * .125f), At(foot * .21f, .06f, side * .165f), .028f), 0xfff8ee, .4f);
        // A ring lies flat when made, so a quarter turn stands it up in the XY plane, where the
        // spokes and cabins are placed.
        s.Add(Ring(V.Zero, radius, .030f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(hub), 0xffb42a, .6f).Add(Disc(hub, .075f, .150f, .022f), Gold, .7f);
        uint[] colours = [0xf0485a, 0x3f9af0, 0x4fbf4a, 0x9a5cf0];
        for (int i = 0; i < 8; i++)
        {
            float a = i * MathF.Tau / 8;
            // Only the hanging point goes round the circle, while the boxes themselves are never
            // turned with it, so the cabins stay upright. The lowest point is at .19, its cabin
            // reaches down to .105, and the base ends at .07, so the wheel's radius has little
            // room to grow.
            V rim = hub + At(radius * MathF.Cos(a), radius * MathF.Sin(a), 0);
            s.Add(Rod(hub, rim, .016f), 0xffd878, .5f)
                .Add(Box(rim - At(0, .035f, 0), At(.078f, .050f, .095f), .036f), colours[i % 4], .5f)
                .Add(Box(rim + At(0, .045f, 0), At(.088f, .022f, .105f), .020f), 0xfff8ee, .4f);
        }
        // The wheel is modelled square to the axes, which keeps the sums above plain, and is
        // turned as a whole by adding it to a new sculpture.
        return new Sculpture().Add(s, V.Zero, 1, .45f);
    }

    static Sculpture WonderPark()
    {
        var s = new Sculpture().Block(0, 0, 0, .86f, .05f, .80f, 0xe4dcef).Block(0, .045f, -.05f, .80f, .02f, .66f, 0x8fd455);
        // the wheel behind the gate
        V hub = At(-.12f, .52f, -.22f);
        // Subtracting a smaller but thicker disc cuts right through and leaves a hoop between .265
        // and .30. It is turned by 45 degrees before it is moved, so that it turns about its own
        // centre.
        s.Add((Disc(V.Zero, .30f, .018f, .008f) - Disc(V.Zero, .265f, .05f, .004f)).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(hub), 0xffb04a, .4f)
            .Add(Disc(V.Zero, .05f, .03f, .01f).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(hub), Gold, .7f);
        for (int i = 0; i < 8; i++)
        {
            float a = i * MathF.Tau / 8;
            // The hoop's 45 degree turn is repeated here by hand: .7071 is its sine and cosine,
            // and the minus sign in Z matches its direction. A different turn above needs new
            // factors here. The radius .28 falls within the hoop.
            V rim = hub + At(.28f * MathF.Cos(a) * .7071f, .28f * MathF.Sin(a), -.28f * MathF.Cos(a) * .7071f);
            s.Add(Rod(hub, rim, .009f), White)
                .Add(Egg(rim - At(0, .04f, 0), At(.045f, .038f, .045f)), new uint[] { 0xf0485a, 0x4fa8f0, 0x6cc04a, 0xb46bff }[i % 4], .5f);
        }
        // The two struts go .14 along X and against it in Z, so they stay in the plane of the
        // turned wheel.
        s.Add(Rod(hub, At(-.26f, .05f, -.08f), .018f), White).Add(Rod(hub, At(.02f, .05f, -.36f), .018f), White);
        foreach (var (x, z) in new[] { (-.25f, .28f), (.25f, .28f) })
        {
            s.Add(
                    Cylinder(At(x, .05f, z), .085f, .42f, .015f),
                    Stripes(0xff5f7a, 0xfff6f0, p => p.Y * 8 + MathF.Atan2(p.Z - z, p.X - x) / MathF.Tau),
                    .4f
                )
                .Add(Cylinder(At(x, .455f, z), .105f, .035f, .012f), Gold, .6f)
                .Add(Cone(At(x, .485f, z), .12f, .01f, .20f, .012f), 0x35b8f0, .4f)
                .Add(Ball(At(x, .70f, z), .036f), 0xffd23a, .8f);
        }
        for (int i = 0; i < 9; i++)
        {
            // Nine balls over eight steps reach both ends of the half circle. The arch runs from x
            // -.20 to .20 and rises from .36 to .495, and its end balls sink partly into the
            // towers.
            float a = MathF.PI * i / 8;
            s.Add(Ball(At(.20f * -MathF.Cos(a), .36f + .135f * MathF.Sin(a), .30f), .052f), i % 2 == 0 ? 0xffd23au : 0xff8fb8u, .4f);
        }
        s.Add(Star(At(0, .53f, .36f), .085f, .022f, .01f), Gold, .7f, .1f);
        foreach (var (x, y, z, c) in new[] { (.33f, .52f, -.05f, 0xf0485au), (.39f, .62f, -.12f, 0xffd23au), (.30f, .66f, -.16f, 0x4fa8f0u) })
            s.Add(Egg(At(x, y, z), At(.062f, .075f, .062f)), c, .7f).Add(Rod(At(x, y - .07f, z), At(.34f, .10f, -.08f), .005f), White);
        return s;
    }
}
