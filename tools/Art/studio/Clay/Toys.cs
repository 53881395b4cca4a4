/*
 * Models four prizes out of simple solids and files them by name in the shared _makers table. Toys
 * stores functions, so a prize is not modelled until its maker is called, and Toys must run before
 * one of its keys is looked up. A builder starts a Sculpture and chains Add calls, which pair a
 * solid with a colour or with a function that picks the colour from a point. The dolls and the
 * teddy pass through Facing before Sized; the die and the donkey do not.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the fair gives away.</summary>
static partial class Sculptures
{
    static void Toys()
    {
        _makers["die"] = _ => Die().Sized(1.3f);
        _makers["nestingdoll"] = _ => Facing(NestingDolls()).Sized(1.4f);
        _makers["teddy"] = _ => Facing(Teddy()).Sized(1.4f);
        _makers["paperdonkey"] = _ => PaperDonkey().Sized(1.45f);
    }

    static Sculpture Die()
    {
        const float half = .165f,
            apart = .085f,
            pip = .036f;
        V middle = At(0, half, 0);
        var s = new Sculpture().Add(Box(middle, new V(half), .050f), White, .5f);
        // Lays pips on the face that side, a positive unit axis, points to. Abs keeps up positive
        // whichever way the cross product falls: for Y, the cross with X gives -Z and becomes Z.
        // An egg is centred on the surface and squashed to a quarter along side, so a .036 pip
        // stands .009 proud.
        void Pips(V side, uint colour, float size, params (int X, int Y)[] places)
        {
            V along = side.X > 0 ? V.UnitZ : V.UnitX,
                up = V.Abs(V.Cross(side, along));
            foreach (var (x, y) in places)
                s.Add(Egg(middle + side * half + (along * x + up * y) * apart, (V.One - side * .75f) * size), colour, .5f);
        }
        Pips(V.UnitY, 0x3a2c70, pip, (-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1));
        Pips(V.UnitZ, 0x3a2c70, pip, (-1, 1), (0, 0), (1, -1));
        Pips(V.UnitX, 0xf0304a, pip * 1.7f, (0, 0));
        return s;
    }

    /// <summary>The smaller one has already come out.</summary>
    static Sculpture NestingDolls() =>
        new Sculpture().Add(Doll(0xf0304a, 0x2f8ff0), At(-.04f, 0, -.04f), 1, -.05f).Add(Doll(0x35a8f0, 0xf0304a), At(.165f, 0, .10f), .50f, .10f);

    static Sculpture Doll(uint scarf, uint apron)
    {
        V cloth = Colour.Light(scarf),
            skin = Colour.Light(0xffd9b0),
            hair = Colour.Light(0x7a4030),
            cheek = Colour.Light(0xff8a80),
            lace = Colour.Light(White),
            belly = Colour.Light(apron);
        V face = At(0, .405f, .10f);
        // Colours a point by its position, so its limits follow the body and head eggs below and
        // must move with them. The back of the head skips the face test and gets cloth from the z
        // test further down.
        V Paint(V p)
        {
            if (p.Z > 0 && p.Y > .30f)
            {
                // Scales the face oval to a unit circle: far below 1 is face, 1 to 1.5 its lace
                // border. Hair is tested first, down to y = .35 in the middle; then Abs(x) lets
                // one circle about (.62, -.32) paint both cheeks.
                float x = p.X / .078f,
                    y = (p.Y - face.Y) / .080f,
                    far = x * x + y * y;
                if (far < 1)
                    return y > .35f + .35f * MathF.Abs(x) - .25f * x * x ? hair
                        : (MathF.Abs(x) - .62f) * (MathF.Abs(x) - .62f) + (y + .32f) * (y + .32f) < .045f ? cheek
                        : skin;
                return far < 1.5f ? lace : cloth;
            }
            float ax = p.X / .135f,
                ay = (p.Y - .15f) / .125f,
                round = ax * ax + ay * ay;
            return p.Z < 0 || round > 1.25f ? cloth
                : round > .95f ? lace
                : belly;
        }
        var s = new Sculpture().Add(
            Melt(.07f, Egg(At(0, .155f, 0), At(.185f, .190f, .185f)), Egg(At(0, .395f, 0), At(.125f, .125f, .125f))).Grounded(),
            Paint,
            .6f
        );
        foreach (int x in new[] { -1, 1 })
            s.Add(Egg(At(x * .030f, .400f, .122f), At(.011f, .015f, .009f)), Eye, .8f);
        // Five petals 72 degrees apart, the first straight up at (0, .197). The middle added after
        // them lies .010 further forward, so it is not lost among them.
        for (int i = 0; i < 5; i++)
            s.Add(Egg(At(MathF.Sin(i * MathF.Tau / 5) * .042f, .155f + MathF.Cos(i * MathF.Tau / 5) * .042f, .182f), At(.028f, .028f, .016f)), Gold, .4f);
        return s.Add(Egg(At(0, .155f, .192f), At(.024f, .024f, .016f)), 0xfff8ee, .4f)
            .Add(Egg(At(0, .352f, .122f), At(.015f, .008f, .010f)), 0xe0304a, .5f);
    }

    /// <summary>It sits and shows its soles.</summary>
    static Sculpture Teddy()
    {
        const uint fur = 0xc9783c,
            light = 0xffd9a0;
        V head = At(0, .405f, .025f);
        var s = new Sculpture()
            .Add(Egg(At(0, .165f, 0), At(.140f, .165f, .125f)).Grounded(), fur, .15f)
            .Add(Egg(At(0, .165f, .055f), At(.095f, .115f, .085f)), light, .15f)
            .Add(Egg(head, At(.155f, .130f, .130f)), fur, .15f)
            .Add(Egg(head + At(0, -.035f, .105f), At(.068f, .050f, .055f)), light, .15f)
            .Add(Egg(head + At(0, -.008f, .158f), At(.026f, .018f, .016f)), Eye, .8f)
            .Add(Rod(head + At(-.022f, -.055f, .154f), head + At(.022f, -.055f, .154f), .006f), 0x7a4030, .2f);
        foreach (int x in new[] { -1, 1 })
        {
            // The pads must reach past the feet to show: the foot egg ends at z = .175 + .010 +
            // .045 = .230, its pad at .175 + .042 + .020 = .237.
            V foot = At(x * .125f, .070f, .175f);
            s.Add(Ball(head + At(x * .062f, .030f, .118f), .017f), Eye, .9f)
                .Add(Egg(head + At(x * .115f, .105f, -.01f), At(.056f, .056f, .034f)), fur, .15f)
                .Add(Egg(head + At(x * .113f, .102f, .016f), At(.034f, .034f, .022f)), light, .15f)
                .Add(Rod(At(x * .115f, .250f, .01f), At(x * .180f, .155f, .085f), .048f, .054f), fur, .15f)
                .Add(Melt(.03f, Rod(At(x * .085f, .070f, .04f), foot, .062f), Egg(foot + At(0, .012f, .01f), At(.068f, .074f, .045f))), fur, .15f)
                .Add(Egg(foot + At(0, .014f, .042f), At(.046f, .052f, .020f)), light, .15f)
                .Add(Egg(At(x * .052f, .288f, .120f), At(.048f, .032f, .026f)).Turn(At(x * .052f, .288f, .120f), 0, 0, x * .25f), 0xf0304a, .4f);
        }
        return s.Add(Ball(At(0, .288f, .138f), .024f), 0xc8203c, .4f);
    }

    /// <summary>In coats of paper fringe, with sweets inside and a loop to hang it by.</summary>
    static Sculpture PaperDonkey()
    {
        V[] coats = [.. new uint[] { 0x8a50e8, 0x2f9cf4, 0x3fc45a, 0xffd02e, 0xff8a2a, 0xf0386a, 0xff7ac0 }.Select(Colour.Light)];
        const float step = .074f;
        // Each coat hangs over the next, its edge cut into fringes.
        static float Hang(V p) => .15f + p.Y / step + .16f * MathF.Sin((p.X + p.Z) * 95);
        // The whole part of Hang picks the coat and the fraction its shade, from 1.06 at the lower
        // hem towards .80 under the next one. At y = .30 without the wave, Hang is 4.20: coat 4 at
        // about 1.01. Max keeps the index from going negative, and the remainder starts the seven
        // colours again higher up.
        V Fringe(V p)
        {
            float at = Hang(p);
            int coat = Math.Max(0, (int)at);
            return coats[coat % coats.Length] * (1.06f - .26f * (at - coat));
        }
        V brow = At(.215f, .545f, 0),
            nose = At(.335f, .485f, 0);
        Solid Leg(float x, float z) => Rod(At(x, .25f, z), At(x, .060f, z), .060f, .056f);
        var body = Melt(
            .04f,
            Rod(At(-.140f, .300f, 0), At(.120f, .300f, 0), .115f),
            Rod(At(.140f, .330f, 0), brow, .088f, .078f),
            Rod(brow, nose, .082f, .064f),
            Leg(-.165f, .062f),
            Leg(-.165f, -.062f),
            Leg(.150f, .062f),
            Leg(.150f, -.062f)
        );
        var s = new Sculpture()
            .Add(body.Grounded(), Fringe, .15f)
            .Add(Ball(brow + At(.045f, .025f, .078f), .021f), Eye, .9f)
            .Add(Lock([At(-.245f, .350f, 0), At(-.310f, .330f, 0), At(-.340f, .220f, 0)], .030f, .050f), 0xf0386a, .2f);
        foreach (int z in new[] { -1, 1 })
            s.Add(Rod(brow + At(-.030f, .050f, z * .045f), brow + At(-.060f, .180f, z * .070f), .036f, .022f), 0xff7ac0, .2f);
        // Turned upright at the origin first, then moved. Its lower edge, .445 - .040 = .405,
        // sinks below the top of the back at .300 + .115 = .415, so the loop is joined to the
        // body.
        return s.Add(Ring(V.Zero, .040f, .012f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(-.04f, .445f, 0)), Gold, .7f);
    }
}
