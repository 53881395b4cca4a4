using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the fair is made of, large enough to ride on.</summary>
static partial class Sculptures
{
    static void Fair()
    {
        _makers["slide"] = _ => Slide();
        _makers["ridinghorse"] = _ => RidingHorse();
        _makers["ferriswheel"] = _ => FerrisWheel();
    }

    /// <summary>Its ladder stands behind, its chute comes down to the lower right.</summary>
    static Sculpture Slide()
    {
        const uint red = 0xf0483c,
            blue = 0x3f9af0;
        V[] way = [At(-.22f, .50f, 0), At(-.08f, .49f, 0), At(.22f, .13f, 0), At(.40f, .075f, 0)];
        var s = new Sculpture();
        for (int i = 0; i < 3; i++)
        {
            V along = way[i + 1] - way[i];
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
            s.Add(Lock([.. way.Select(at => at + At(0, .035f, side * .135f))], .038f, .038f), red, .5f)
                .Add(Rod(At(-.40f, .02f, z), At(-.24f, .50f, z), .026f), blue, .5f)
                .Add(Lock([At(-.24f, .50f, z), At(-.19f, .70f, z), At(-.06f, .66f, z), At(-.04f, .52f, z)], .026f, .026f), blue, .5f)
                .Add(Rod(At(-.07f, .02f, z), At(-.07f, .48f, z), .026f), blue, .5f);
        }
        for (int i = 1; i < 5; i++)
            s.Add(Rod(At(-.40f + i * .034f, .02f + i * .10f, -.125f), At(-.40f + i * .034f, .02f + i * .10f, .125f), .022f), 0xffc23a, .4f);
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
        s.Add(Ring(V.Zero, radius, .030f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(hub), 0xffb42a, .6f).Add(Disc(hub, .075f, .150f, .022f), Gold, .7f);
        uint[] colours = [0xf0485a, 0x3f9af0, 0x4fbf4a, 0x9a5cf0];
        for (int i = 0; i < 8; i++)
        {
            float a = i * MathF.Tau / 8;
            V rim = hub + At(radius * MathF.Cos(a), radius * MathF.Sin(a), 0);
            s.Add(Rod(hub, rim, .016f), 0xffd878, .5f)
                .Add(Box(rim - At(0, .035f, 0), At(.078f, .050f, .095f), .036f), colours[i % 4], .5f)
                .Add(Box(rim + At(0, .045f, 0), At(.088f, .022f, .105f), .020f), 0xfff8ee, .4f);
        }
        return new Sculpture().Add(s, V.Zero, 1, .45f);
    }
}
