/*
 * Builds the woodland animals, each as a body and a head that Whole joins at a given place and
 * size. ForestAnimals only registers the makers, and the modelling happens when one is called.
 * Bodies start from Standing, Sitting or Perched, except for the snail's, which is put together by
 * hand, and heads use larger units of their own. Some patterns, such as the snail's spiral and the
 * net on the beaver's tail, are computed from the point p in body coordinates, so they do not move
 * along when the part is moved.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Whoever comes out of the wood at the feast of leaves.</summary>
static partial class Sculptures
{
    static void ForestAnimals()
    {
        _makers["snail"] = _ => Snail();
        _makers["hedgehog"] = _ => Hedgehog();
        _makers["squirrel"] = _ => Squirrel();
        _makers["owl"] = _ => Owl();
        _makers["beaver"] = _ => Beaver();
        _makers["badger"] = _ => Badger();
        _makers["fox"] = _ => Fox();
        _makers["boar"] = _ => Boar();
        _makers["deer"] = _ => Deer();
        _makers["bear"] = _ => Bear();
        _makers["moose"] = _ => Moose();
    }

    static Sculpture Snail()
    {
        const uint skin = 0xffd890;
        V middle = At(0, .235f, -.05f);
        // how far along its spiral a point of the shell lies
        float Turns(V p)
        {
            // Counts turns from the middle of the shell: the radius adds 1 for every .068, and the
            // angle takes away its share of a full turn. Points with a whole result therefore form
            // a spiral that widens by .068 each time round. Where the angle jumps by a full turn
            // the result jumps by exactly 1.
            float y = p.Y - middle.Y,
                z = p.Z - middle.Z;
            return MathF.Sqrt(y * y + z * z) / .068f - MathF.Atan2(y, z) / MathF.Tau;
        }
        V light = Colour.Light(0xff9a5a),
            dark = Colour.Light(0xc04a38);
        // The distance to the nearest whole turn, 0 on the spiral and .5 midway, hides that jump.
        // Relief and colour both use it, so they stay in line.
        float Groove(V p) => MathF.Abs(Turns(p) - MathF.Round(Turns(p)));
        var s = new Sculpture()
            .Add(
                Melt(.04f, Rod(At(0, .045f, .20f), At(0, .030f, -.26f), .062f, .024f), Rod(At(0, .06f, .18f), At(0, .20f, .24f), .062f, .055f)).Grounded(),
                skin,
                .4f
            )
            .Add(
                Egg(middle, At(.130f, .195f, .195f)).Rough(p => .012f * Colour.Step(.22f, .05f, Groove(p))),
                p => V.Lerp(light, dark, Colour.Step(.20f, .10f, Groove(p))),
                .5f
            );
        var head = Head(Marked(skin, (Both(Ball(At(.74f, -.16f, .60f), .20f)), 0xff9f80)), At(1, .92f, .92f));
        // A loop instead of Both, because the eyes are not mirror images: the pupils shift inwards
        // by side, but the highlight sits at -.09 on both.
        foreach (int side in new[] { -1, 1 })
        {
            V eye = At(side * .62f, 1.34f, .30f);
            head.Add(Rod(At(side * .34f, .50f, .20f), eye, .15f), skin, .4f)
                .Add(Ball(eye, .36f), White, .5f)
                .Add(Ball(eye + At(side * -.04f, .02f, .20f), .22f), Eye, .9f)
                .Add(Ball(eye + At(-.09f, .14f, .37f), .07f), 0xffffff, .2f, .8f);
        }
        head.Add(Bent(At(-.30f, -.08f, .90f), At(0, -.42f, .98f), At(.30f, -.08f, .90f), .045f), 0x8a4a48, .2f);
        return Whole(s, head, At(0, .230f, .240f), .105f, .05f);
    }

    static Sculpture Hedgehog()
    {
        const uint cream = 0xffdcae,
            brown = 0x8a5848;
        V middle = At(0, .150f, -.03f),
            half = At(.190f, .160f, .215f);
        var s = Standing(Marked(cream), At(.150f, .110f, .150f), .020f, .038f).Add(Egg(middle, half), brown, .1f);
        const int spines = 90;
        for (int i = 0; i < spines; i++)
        {
            // Steps y evenly from about .99 down to -.24, so the belly stays bare, and turns by
            // the golden angle to scatter the spines. With round taken from y, out1 always has
            // length 1.
            float y = 1 - (i + .5f) / spines * 1.25f,
                round = MathF.Sqrt(1 - y * y),
                a = i * 2.39996f;
            V out1 = At(round * MathF.Cos(a), y, round * MathF.Sin(a));
            // Leaves the front free for the head.
            if (out1.Z > .72f)
                continue;
            // The factor .94 roots the spine just under the surface, so no gap shows at its base;
            // the product works axis by axis and fits the unit sphere to the egg.
            V root = middle + half * out1 * .94f;
            s.Add(Rod(root, root + V.Normalize(out1 + At(0, .15f, -.45f)) * .085f, .030f, .006f), i % 3 == 0 ? 0xc08a68 : brown, .2f);
        }
        var head = Head(
            Marked(cream, (Both(Ball(At(.72f, -.16f, .56f), .19f)), 0xffa890)),
            At(.96f, .88f, .84f),
            Rod(At(0, -.16f, .5f), At(0, -.16f, 1.06f), .42f, .17f)
        )
            .Eyes(At(.46f, .16f, .76f))
            .Ears(cream, 0xf0a890, At(.66f, .56f, 0), At(.74f, .68f, 0), .24f, .22f)
            .Add(Ball(At(0, -.10f, 1.24f), .17f), Eye, .9f);
        return Whole(s, head, At(0, .175f, .185f), .150f);
    }

    static Sculpture Squirrel()
    {
        const uint coat = 0xc8623c,
            cream = 0xffecd0,
            dark = 0x7c3c30;
        var body = Sitting(Marked(coat, (Egg(At(0, .16f, .15f), At(.085f, .14f, .10f)), cream)), At(.135f, .170f, .130f), .036f)
            .Add(
                Curve(
                    [At(.02f, .07f, -.12f), At(.08f, .10f, -.28f), At(.10f, .32f, -.30f), At(.11f, .52f, -.24f), At(.17f, .60f, -.33f), At(.20f, .50f, -.40f)],
                    .050f,
                    .050f,
                    .060f
                ),
                coat,
                .1f
            )
            // an acorn in its paws
            .Add(Egg(At(0, .165f, .185f), At(.042f, .052f, .042f)), 0xffc870, .6f)
            .Add(Egg(At(0, .202f, .185f), At(.050f, .028f, .050f)), 0x84492f, .2f)
            .Add(Both(Ball(At(.047f, .165f, .180f), .030f)), coat, .2f);
        // The dark tufts start at y = 1.04, just inside the ends of the ears at 1.06, and have to
        // move with them.
        var head = Head(Marked(coat, (Both(Egg(At(.56f, -.40f, .66f), At(.52f, .38f, .5f))), cream)), At(1, .88f, .88f), Both(Ball(At(.62f, -.30f, .30f), .38f)))
            .Eyes(At(.46f, .14f, .76f), .20f)
            .Snout(cream, At(0, -.26f, .74f), At(.32f, .26f, .34f), dark, .13f)
            .Ears(coat, 0xffb89a, At(.54f, .66f, -.05f), At(.66f, 1.06f, -.05f), .24f, .12f)
            .Add(Both(Rod(At(.66f, 1.04f, -.06f), At(.74f, 1.42f, -.10f), .11f, .02f)), dark, .1f);
        return Whole(body, head, At(0, .395f, .050f), .160f, .25f, .25f);
    }

    static Sculpture Owl()
    {
        const uint brown = 0x9a6242,
            cream = 0xffe4bc;
        var belly = new List<(Solid, uint)> { (Egg(At(0, .19f, .20f), At(.125f, .155f, .14f)), cream) };
        // The replaced Distance ignores depth: it marks a round column of radius .014 that runs
        // along z through the front half of the body. The dots thus look round from the front,
        // however the belly curves, and the ball's own .018 plays no part.
        foreach (var (x, y) in new[] { (0, .12f), (-.05f, .16f), (.05f, .16f), (0, .20f), (-.05f, .24f), (.05f, .24f) })
            belly.Add((Ball(At(x, y, .17f), .018f) with { Distance = p => MathF.Max((At(p.X, p.Y, 0) - At(x, y, 0)).Length() - .014f, -p.Z) }, 0xd89860));
        var body = Perched(
            Marked(brown, [.. belly]),
            At(.165f, .190f, .160f),
            .020f,
            0xffa02e,
            Marked(0x70443a),
            Rod(At(0, .12f, -.12f), At(0, .07f, -.22f), .07f, .05f)
        );
        var head = Head(Marked(brown), At(1.10f, .84f, .90f), Both(Rod(At(.62f, .50f, .10f), At(.88f, 1.00f, .10f), .26f, .05f)))
            .Add(Both(Disc(V.Zero, .46f, .07f, .06f).Turn(V.Zero, -.10f, .42f, 0).Move(At(.42f, .08f, .76f))), cream, .2f)
            .Beak(0xffa02e, At(0, -.10f, .90f), At(0, -.30f, 1.06f), .15f)
            .Eyes(At(.42f, .10f, .87f), .24f, Gold);
        return Whole(body, head, At(0, .415f, .030f), .175f, .35f, .25f);
    }

    static Sculpture Beaver()
    {
        const uint coat = 0xa0643c,
            light = 0xe8b888,
            dark = 0x5c3c48;
        var body = Sitting(Marked(coat, (Egg(At(0, .16f, .16f), At(.10f, .14f, .10f)), light), (Below(.030f), dark)), At(.170f, .185f, .155f), .040f);
        // the flat tail lies beside it, where the player sees it
        float Net(float a) => MathF.Abs(a - MathF.Round(a));
        V plain = Colour.Light(dark),
            line = Colour.Light(0x8a6470);
        // Draws two sets of slanting lines that cross in diamonds. A point is on a line if its sum
        // or difference of x and z, times 14, is within .10 of a whole number: 2.95 is, 2.80 is
        // not. The colours are converted beforehand, so that it need not be done for every point.
        body.Add(
            Egg(V.Zero, At(.105f, .030f, .165f)).Turn(V.Zero, -.12f, -.8f, 0).Move(At(.175f, .045f, -.140f)).Grounded(),
            p => Net((p.X + p.Z) * 14) < .10f || Net((p.X - p.Z) * 14) < .10f ? line : plain,
            .4f
        );
        // The two teeth are one white box with a thin seam, which has to reach past the box's
        // front at .98 + .05 = 1.03 to be seen; it ends at 1.042.
        var head = Head(Marked(coat), At(1, .90f, .90f), Both(Ball(At(.58f, -.28f, .34f), .42f)))
            .Eyes(At(.44f, .18f, .78f))
            .Snout(light, At(0, -.26f, .78f), At(.46f, .32f, .34f), dark, .17f)
            .Add(Box(At(0, -.60f, .98f), At(.17f, .17f, .05f), .04f), White, .5f)
            .Add(Box(At(0, -.62f, 1.03f), At(.014f, .14f, .012f), .010f), 0xc8b0a8, .1f)
            .Ears(coat, light, At(.70f, .64f, -.08f), At(.76f, .72f, -.08f), .21f, .20f);
        return Whole(body, head, At(0, .415f, .060f), .170f, .30f, .22f);
    }

    static Sculpture Badger()
    {
        const uint grey = 0x8e88a4,
            dark = 0x453a58;
        var body = Standing(Marked(grey, (Below(.115f), dark)), At(.185f, .135f, .250f), .045f, .050f)
            .Add(Rod(At(0, .20f, -.22f), At(0, .20f, -.34f), .055f, .034f), White, .1f);
        // The dark boxes cover x from .24 to .64 on either side, which leaves a white stripe down
        // the middle. The eyes at .44 lie in the centre of the dark, so both numbers belong
        // together.
        var head = Head(
            Marked(White, (Both(Box(At(.44f, .4f, .4f), At(.20f, 1.1f, 1.2f), .1f)), dark)),
            At(.98f, .84f, .88f),
            Rod(At(0, -.20f, .5f), At(0, -.24f, .92f), .44f, .30f)
        )
            .Eyes(At(.44f, .14f, .80f), .16f, White)
            .Snout(White, At(0, -.28f, .92f), At(.32f, .25f, .34f))
            .Ears(dark, White, At(.72f, .60f, -.05f), At(.78f, .70f, -.05f), .22f, .20f);
        return Whole(body, head, At(0, .300f, .235f), .175f);
    }

    static Sculpture Fox()
    {
        const uint orange = 0xff8426,
            cream = 0xfff0d8,
            dark = 0x5a3348;
        // The tail's pale tip is whatever lies within .125 of a point just above its end, so a new
        // curve needs a new centre for that ball.
        var body = Standing(
                Marked(orange, (Egg(At(0, .18f, .24f), At(.09f, .12f, .12f)), cream), (Below(.065f), dark)),
                At(.125f, .115f, .200f),
                .075f,
                .044f
            )
            .Add(
                Curve([At(0, .22f, -.17f), At(.02f, .25f, -.28f), At(.05f, .36f, -.36f), At(.05f, .50f, -.33f)], .040f, .030f, .062f),
                Marked(orange, (Ball(At(.05f, .53f, -.33f), .125f), cream)),
                .2f
            );
        var head = Head(
            Marked(orange, (Both(Egg(At(.62f, -.40f, .60f), At(.62f, .52f, .60f))), cream)),
            At(1.05f, .86f, .90f),
            Both(Ball(At(.70f, -.28f, .10f), .32f))
        )
            .Eyes(At(.42f, .12f, .80f))
            .Snout(cream, At(0, -.30f, .82f), At(.34f, .27f, .44f))
            .Ears(orange, dark, At(.58f, .58f, -.05f), At(.82f, 1.28f, -.10f), .36f, .06f);
        return Whole(body, head, At(0, .385f, .200f), .185f);
    }

    static Sculpture Boar()
    {
        const uint coat = 0x8a5a4c,
            dark = 0x503848,
            pink = 0xf0a0a0;
        var body = Standing(Marked(coat, (Below(.045f), dark)), At(.185f, .180f, .255f), .055f, .050f, Egg(At(0, .29f, .08f), At(.15f, .16f, .16f)))
            .Add(Curve([At(0, .30f, -.25f), At(.02f, .30f, -.32f), At(.03f, .20f, -.34f)], .018f, .014f), dark, .2f);
        // Sets the bristles along the back from z = .16 to about -.20. Their height falls faster
        // and faster, from .445 to about .33, to follow the rump, and each starts .05 below that
        // line so that it is rooted in the body.
        for (int i = 0; i < 8; i++)
        {
            float z = .16f - i * .052f,
                high = .445f - .010f * i - .0009f * i * i;
            body.Add(Rod(At(0, high - .05f, z), At(0, high + .050f, z - .045f), .042f, .008f), dark, .2f);
        }
        var head = Head(Marked(coat), At(1, .92f, .88f), Rod(At(0, -.16f, .5f), At(0, -.20f, .96f), .50f, .36f))
            .Eyes(At(.50f, .22f, .76f), .17f, 0xe8c0a0)
            .Ears(coat, pink, At(.62f, .66f, -.05f), At(.92f, 1.16f, -.05f), .26f, .05f)
            .Add(Egg(At(0, -.18f, 1.24f), At(.34f, .28f, .12f)), pink, .4f)
            .Add(Both(Egg(At(.13f, -.14f, 1.35f), At(.05f, .085f, .04f))), dark, .2f)
            .Add(Both(Curve([At(.36f, -.44f, .92f), At(.56f, -.42f, 1.06f), At(.66f, -.14f, 1.10f)], .11f, .04f)), White, .6f);
        for (int i = -1; i <= 1; i++)
            head.Add(Rod(At(i * .16f, .74f, .1f), At(i * .26f, 1.20f, .05f), .16f, .03f), dark, .2f);
        return Whole(body, head, At(0, .340f, .255f), .185f);
    }

    static Sculpture Deer()
    {
        const uint coat = 0xe09a54,
            cream = 0xfff0d4,
            dark = 0x6a4440;
        // Each pair is a height and a depth, and SelectMany turns it into two balls at x = .115
        // and -.115, so five pairs give ten spots. They are spread into the marks of the body
        // below.
        var spots = new[] { (.30f, .06f), (.36f, -.01f), (.28f, -.05f), (.35f, -.11f), (.29f, -.16f) }.SelectMany(
            s => new[] { 1, -1 }.Select(x => (Ball(At(x * .115f, s.Item1, s.Item2), .034f), cream))
        );
        var body = Standing(
            Marked(coat, [.. spots, (Below(.045f), dark)]),
            At(.130f, .125f, .215f),
            .130f,
            .040f,
            Rod(At(0, .32f, .13f), At(0, .50f, .20f), .095f, .075f)
        )
            .Add(Egg(At(0, .34f, -.22f), At(.045f, .070f, .045f)), cream, .1f);
        // The side branches of an antler start within about .03 of a bend in the main curve, so
        // that Melt can join them without a gap. If the curve's points move, the branches must
        // follow.
        var head = Head(Marked(coat), At(.88f, .90f, .86f))
            .Eyes(At(.42f, .14f, .74f), .20f)
            .Snout(cream, At(0, -.32f, .74f), At(.38f, .32f, .40f), dark, .15f)
            .Ears(coat, 0xffc8a8, At(.72f, .42f, -.05f), At(1.26f, .66f, -.05f), .20f, .08f)
            .Add(
                Both(
                    Melt(
                        .03f,
                        Curve([At(.28f, .74f, -.05f), At(.46f, 1.20f, -.10f), At(.86f, 1.56f, -.10f), At(.88f, 2.04f, -.05f)], .10f, .06f),
                        Rod(At(.48f, 1.22f, -.10f), At(.40f, 1.74f, .02f), .075f, .05f),
                        Rod(At(.84f, 1.54f, -.10f), At(1.28f, 1.78f, -.05f), .07f, .05f)
                    )
                ),
                0xa86a48,
                .3f
            );
        return Whole(body, head, At(0, .585f, .225f), .150f);
    }

    static Sculpture Bear()
    {
        const uint coat = 0xa8623a,
            light = 0xf4c892;
        var body = Standing(Marked(coat), At(.215f, .200f, .265f), .060f, .074f).Add(Ball(At(0, .33f, -.26f), .050f), coat, .2f);
        // The two ends of an ear are only about .12 apart with a radius of .28 at both, so it
        // comes out as a round knob and not a point.
        var head = Head(Marked(coat), At(1.04f, .92f, .88f))
            .Eyes(At(.42f, .16f, .80f), .15f)
            .Snout(light, At(0, -.24f, .78f), At(.44f, .34f, .38f), Eye, .17f)
            .Ears(coat, light, At(.68f, .66f, -.05f), At(.74f, .76f, -.05f), .28f, .28f);
        return Whole(body, head, At(0, .430f, .245f), .210f);
    }

    static Sculpture Moose()
    {
        const uint coat = 0x7a5048,
            light = 0xc89a80,
            antler = 0xf2c886;
        // Both Below marks hold under .045, so their order decides the colour there: the wide
        // light band comes first and the hooves after it.
        var body = Standing(
                Marked(coat, (Below(.10f), light), (Below(.045f), 0x4a3444)),
                At(.165f, .155f, .240f),
                .135f,
                .050f,
                Egg(At(0, .40f, .10f), At(.13f, .13f, .14f)),
                Rod(At(0, .38f, .14f), At(0, .50f, .24f), .115f, .095f)
            )
            .Add(Ball(At(0, .36f, -.24f), .042f), light, .2f);
        var head = Head(Marked(coat), At(.90f, .88f, .84f))
            .Eyes(At(.44f, .28f, .72f), .17f, 0xe8c0a0)
            .Add(Melt(.1f, Egg(At(0, -.42f, .86f), At(.54f, .46f, .50f)), Egg(At(0, -.10f, .60f), At(.50f, .40f, .50f))), light, .2f)
            .Add(Both(Egg(At(.22f, -.28f, 1.32f), At(.07f, .10f, .05f))), 0x5a3a48, .2f)
            .Add(Bent(At(-.30f, -.62f, 1.24f), At(0, -.82f, 1.34f), At(.30f, -.62f, 1.24f), .03f), 0x5a3a48, .2f)
            .Ears(coat, light, At(.74f, .42f, -.10f), At(1.16f, .46f, 0), .19f, .08f);
        var palm = new List<Solid>
        {
            Rod(At(.34f, .72f, -.05f), At(.80f, 1.06f, -.10f), .15f),
            Egg(V.Zero, At(.80f, .34f, .16f)).Turn(V.Zero, 0, 0, .26f).Move(At(1.34f, 1.30f, -.10f)),
        };
        // The tines stand .34 apart at the root but .42 at the tip, so they spread outwards: the
        // first leans in from .84 to .78, the last out from 1.86 to 2.04.
        for (int i = 0; i < 4; i++)
            palm.Add(Rod(At(.84f + i * .34f, 1.36f + i * .07f, -.10f), At(.78f + i * .42f, 1.82f + i * .05f, -.06f), .17f, .10f));
        // One antler is melted into a single piece before Both doubles it, so its own parts blend
        // but the left and right antlers do not.
        head.Add(Both(Melt(.08f, [.. palm])), antler, .3f);
        return Whole(body, head, At(0, .560f, .275f), .165f);
    }
}
