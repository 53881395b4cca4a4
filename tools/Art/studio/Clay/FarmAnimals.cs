/*
 * Builds the farm animals, with a peacock and a unicorn among them, out of eggs, rods, curves and
 * boxes. FarmAnimals registers a maker under each name, and nothing is modelled until a maker is
 * called. The build method then prepares a body, and a head in coordinates of its own where the
 * half-width is about 1, and hands both to Whole with the place and size of the head. Add changes
 * the sculpture it is called on and also returns it, so chained calls and bare statements work
 * alike.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Whoever hatches, grazes and struts at the feast of blossoms.</summary>
static partial class Sculptures
{
    static void FarmAnimals()
    {
        _makers["hatchling"] = _ => Hatchling();
        _makers["chick"] = _ => Chick();
        _makers["rooster"] = _ => Rooster();
        _makers["sheep"] = _ => Sheep();
        _makers["goat"] = _ => Goat();
        _makers["pig"] = _ => Pig();
        _makers["cow"] = _ => Cow();
        _makers["llama"] = _ => Llama();
        _makers["peacock"] = _ => Peacock();
        _makers["unicorn"] = _ => Unicorn();
    }

    const uint ChickYellow = 0xffd23a,
        BeakOrange = 0xff8a26;

    /// <summary>
    /// Makes a new head on each call, because both callers go on adding to it: with one shared head
    /// the chick would wear the hatchling's cap of shell.
    /// </summary>
    static Sculpture ChickHead() =>
        Head(Marked(ChickYellow, (Both(Ball(At(.70f, -.18f, .62f), .20f)), 0xffa84a)), At(1, .94f, .94f))
            .Eyes(At(.42f, .14f, .82f))
            .Beak(BeakOrange, At(0, -.10f, .86f), At(0, -.14f, 1.16f));

    static Sculpture Hatchling()
    {
        // where the shell has broken, all round
        static float Crack(V p)
        {
            // Makes nine teeth around the y axis: a runs from -4.5 to 4.5, and its distance to the
            // nearest whole number from 0 to .5, so the edge rises from 0 to .055 and falls back.
            // At a = 2.25 it is .0275. Behind, where the angle jumps, both ends give .055 and the
            // edge closes without a step.
            float a = MathF.Atan2(p.X, p.Z) / MathF.Tau * 9;
            return .055f * MathF.Abs(a - MathF.Round(a)) * 2;
        }
        // Keeps what lies below the zigzag of a hollow egg if side is 1, and what lies above it if
        // side is -1. The edge never comes lower than from.
        Solid Shell(V at, V half, float from, int side)
        {
            var whole = Egg(at, half) - Egg(at, half - At(.022f, .022f, .022f));
            // The larger of two distances gives the overlap of two solids. Since the zigzag
            // slopes, the plain difference in height grows faster than the true distance to the
            // cut, and the factor .7 shortens it.
            return whole with { Distance = p => MathF.Max(whole.Distance(p), side * (p.Y - from - Crack(p)) * .7f) };
        }
        // The speckles stay under .130, where the broken edge begins: the highest ends at .11 +
        // .018 = .128, so no tooth cuts through one.
        var speckled = Marked(
            0xfff6ea,
            (Ball(At(.08f, .10f, .15f), .024f), 0xf2cfa0),
            (Ball(At(.14f, .06f, .08f), .018f), 0xf2cfa0),
            (Ball(At(-.08f, .07f, .14f), .020f), 0xf2cfa0),
            (Ball(At(-.15f, .11f, .07f), .018f), 0xf2cfa0)
        );
        var s = new Sculpture()
            .Add(Shell(At(0, .165f, 0), At(.190f, .190f, .190f), .130f, 1).Grounded(), speckled, .4f)
            .Add(Egg(At(0, .17f, 0), At(.155f, .155f, .155f)), ChickYellow, .2f)
            .Add(Both(Egg(V.Zero, At(.075f, .030f, .050f)).Turn(V.Zero, 0, 0, .35f).Move(At(.190f, .205f, .03f))), ChickYellow, .2f);
        var head = ChickHead().Add(Shell(At(0, .08f, -.04f), At(1.12f, 1.08f, 1.10f), .62f, -1), 0xfff6ea, .4f);
        return Whole(s, head, At(0, .325f, .02f), .150f, .45f, .20f);
    }

    static Sculpture Chick()
    {
        var body = Perched(
            Marked(ChickYellow),
            At(.150f, .130f, .160f),
            .050f,
            BeakOrange,
            Marked(0xffb92a),
            Rod(At(0, .20f, -.10f), At(0, .27f, -.19f), .06f, .03f)
        );
        var head = ChickHead()
            .Add(
                Melt(.03f, Rod(At(0, .85f, 0), At(-.10f, 1.20f, .02f), .09f, .05f), Rod(At(0, .85f, 0), At(.12f, 1.12f, -.04f), .09f, .05f)),
                ChickYellow,
                .2f
            );
        return Whole(body, head, At(0, .360f, .060f), .150f, .20f, .35f);
    }

    static Sculpture Rooster()
    {
        const uint red = 0xf0384a,
            rust = 0xc85a30;
        var body = Perched(Marked(rust), At(.145f, .140f, .200f), .085f, 0xffb02e, Marked(0xf0903a), Rod(At(0, .27f, .10f), At(0, .42f, .16f), .110f, .085f));
        // Each tail feather climbs to the height high at the distance far, then droops by .08
        // while going .07 farther back: the first passes .52, .58 and .50. The colours need their
        // u, because the tuples would otherwise hold ints, which do not become uint by themselves.
        foreach (var (high, far, colour) in new[] { (.58f, .24f, 0x2f9f8fu), (.50f, .32f, 0x2a6f8cu), (.40f, .37f, 0x2f9f8fu), (.31f, .37f, 0x2a6f8cu) })
            body.Add(
                Curve([At(0, .26f, -.12f), At(0, high - .06f, -far * .72f), At(0, high, -far), At(0, high - .08f, -far - .07f)], .050f, .034f),
                colour,
                .5f
            );
        var head = Head(Marked(0xffd070), At(.96f, .96f, .90f))
            .Eyes(At(.44f, .14f, .78f))
            .Beak(0xffb02e, At(0, -.08f, .84f), At(0, -.16f, 1.26f), .19f)
            .Add(Both(Egg(At(.14f, -.52f, .86f), At(.13f, .26f, .12f))), red, .4f);
        foreach (var (y, z, size) in new[] { (1.02f, .46f, .24f), (1.24f, .06f, .30f), (1.06f, -.36f, .24f) })
            head.Add(Egg(At(0, y, z), At(.17f, size * 1.3f, size)), red, .4f);
        return Whole(body, head, At(0, .505f, .180f), .120f);
    }

    static Sculpture Sheep()
    {
        const uint wool = 0xfff8ee,
            skin = 0x6a4a5c;
        // The fleece has larger half-sizes than the body, .180 against .150 across, so a fatter
        // body needs wider wool or its skin shows through.
        var body = Standing(Marked(skin), At(.150f, .120f, .200f), .100f, .042f)
            .Add(Wool(At(0, .240f, -.01f), At(.180f, .160f, .225f), 48, .056f), wool, .05f)
            .Add(Ball(At(0, .29f, -.25f), .055f), wool, .05f);
        var head = Head(Marked(0xf2c8a4), At(.80f, .90f, .84f))
            .Eyes(At(.36f, .10f, .74f))
            .Snout(0xffe0c4, At(0, -.34f, .66f), At(.40f, .30f, .30f), 0xc86a7c, .12f)
            .Ears(0xf2c8a4, 0xffa8b0, At(.80f, .14f, 0), At(1.20f, -.06f, .10f), .20f, .13f)
            .Add(Wool(At(0, .66f, -.10f), At(.66f, .36f, .62f), 18, .25f), wool, .05f);
        return Whole(body, head, At(0, .385f, .230f), .150f);
    }

    static Sculpture Goat()
    {
        const uint coat = 0xe0a060,
            cream = 0xfff0d8,
            dark = 0x6a4440;
        var body = Standing(
                Marked(coat, (Box(At(0, .5f, 0), At(.035f, .2f, .4f)), dark), (Egg(At(0, .14f, .05f), At(.07f, .05f, .20f)), cream), (Below(.045f), dark)),
                At(.130f, .125f, .210f),
                .115f,
                .042f,
                Rod(At(0, .28f, .12f), At(0, .40f, .19f), .09f, .075f)
            )
            .Add(Rod(At(0, .33f, -.19f), At(0, .42f, -.25f), .034f, .014f), dark, .2f);
        var head = Head(Marked(coat, (Box(At(0, .6f, .7f), At(.20f, .9f, .6f), .1f), cream)), At(.86f, .92f, .86f))
            .Eyes(At(.42f, .16f, .76f))
            .Snout(cream, At(0, -.34f, .70f), At(.42f, .34f, .36f), dark, .12f)
            .Ears(coat, 0xffb8a8, At(.74f, .30f, 0), At(1.24f, .12f, .08f), .17f, .10f)
            .Add(Both(Curve([At(.28f, .74f, .05f), At(.44f, 1.20f, .02f), At(.66f, 1.52f, -.20f), At(.98f, 1.56f, -.50f)], .17f, .07f)), 0xa89aa8, .4f)
            .Add(Rod(At(0, -.66f, .72f), At(0, -1.10f, .80f), .15f, .03f), cream, .1f);
        return Whole(body, head, At(0, .475f, .225f), .145f);
    }

    static Sculpture Pig()
    {
        const uint pink = 0xff9ab4,
            deep = 0xf0708f;
        var body = Standing(Marked(pink, (Below(.035f), 0xb85a74)), At(.190f, .165f, .235f), .050f, .050f)
            .Add(Curve([At(0, .28f, -.22f), At(.05f, .33f, -.27f), At(0, .37f, -.27f), At(-.04f, .33f, -.29f), At(0, .30f, -.33f)], .020f, .014f), deep, .2f);
        // The nostrils are centred on the front of the snout, whose surface at their place lies
        // near z = .86 + .24 = 1.10. They have to move with it.
        var head = Head(Marked(pink, (Both(Ball(At(.74f, -.22f, .56f), .20f)), 0xff7e9e)), At(1.04f, .92f, .88f))
            .Eyes(At(.48f, .16f, .76f))
            .Ears(pink, deep, At(.54f, .70f, .05f), At(.84f, 1.10f, .30f), .27f, .07f)
            .Add(Egg(At(0, -.16f, .86f), At(.40f, .31f, .26f)), deep, .3f)
            .Add(Both(Egg(At(.14f, -.12f, 1.10f), At(.055f, .095f, .04f))), 0x8f3a5a, .2f);
        return Whole(body, head, At(0, .345f, .220f), .190f);
    }

    static Sculpture Cow()
    {
        const uint white = 0xfff8f0,
            dark = 0x54405c,
            pink = 0xffa8b0;
        var body = Standing(
                Marked(
                    white,
                    (Egg(At(.17f, .30f, .03f), At(.09f, .09f, .09f)), dark),
                    (Egg(At(-.02f, .40f, -.13f), At(.12f, .08f, .09f)), dark),
                    (Egg(At(.17f, .20f, -.19f), At(.08f, .08f, .07f)), dark),
                    (Below(.045f), dark)
                ),
                At(.170f, .155f, .245f),
                .080f,
                .052f
            )
            .Add(Curve([At(0, .33f, -.23f), At(.03f, .31f, -.30f), At(.05f, .20f, -.32f)], .016f, .016f), white, .2f)
            .Add(Egg(At(.05f, .17f, -.32f), At(.034f, .055f, .034f)), dark, .2f);
        var head = Head(Marked(white, (Egg(At(.72f, .85f, .10f), At(.50f, .62f, .8f)), dark)), At(.94f, .96f, .84f))
            .Eyes(At(.44f, .16f, .76f))
            .Ears(dark, pink, At(.80f, .42f, 0), At(1.28f, .40f, .05f), .20f, .13f)
            .Add(Egg(At(0, -.42f, .62f), At(.64f, .42f, .46f)), pink, .3f)
            .Add(Both(Egg(At(.22f, -.30f, 1.02f), At(.06f, .08f, .05f))), 0xa8485f, .2f)
            .Add(Both(Curve([At(.42f, .78f, 0), At(.62f, 1.02f, 0), At(.60f, 1.26f, .02f)], .14f, .05f)), 0xffdc9a, .4f);
        // This hangs on the body and not on the head, so its .045 counts in body units.
        body.Add(Egg(At(.02f, .225f, .275f), At(.045f, .050f, .045f)), Gold, .7f);
        return Whole(body, head, At(0, .420f, .240f), .180f);
    }

    static Sculpture Llama()
    {
        const uint cream = 0xfff0dc,
            tan = 0xe8b484;
        // The blanket is the overlap of a box and an egg slightly wider than the fleece, so it
        // follows the back but ends in straight edges at z = -.135 and .075. Its stripes count
        // from the rear edge: (p.Z + .135) * 14.2 goes from 0 to about 2.98 across the cloth.
        var body = Standing(
            Marked(cream, (Below(.05f), 0x8a5c50)),
            At(.140f, .130f, .215f),
            .140f,
            .046f,
            Rod(At(0, .30f, .13f), At(0, .58f, .20f), .105f, .080f)
        )
            .Add(Wool(At(0, .275f, -.01f), At(.150f, .130f, .215f), 40, .046f), cream, .05f)
            .Add(Wool(At(0, .48f, .180f), At(.088f, .130f, .088f), 30, .036f), cream, .05f)
            .Add(Ball(At(0, .37f, -.23f), .060f), cream, .05f)
            .Add(
                Egg(At(0, .280f, -.03f), At(.202f, .186f, .30f)) & Box(At(0, .39f, -.03f), At(.24f, .14f, .105f), .02f),
                Stripes(0xf0485a, 0x2fa8a0, p => (p.Z + .135f) * 14.2f),
                .1f
            );
        var head = Head(Marked(cream), At(.80f, .86f, .84f))
            .Eyes(At(.42f, .12f, .72f), .17f)
            .Snout(tan, At(0, -.26f, .74f), At(.40f, .32f, .42f), 0x5a3a48, .13f)
            .Ears(cream, 0xffb0a8, At(.40f, .70f, -.05f), At(.48f, 1.34f, 0), .19f, .09f)
            .Add(Wool(At(0, .66f, .06f), At(.40f, .26f, .40f), 12, .20f), cream, .05f);
        return Whole(body, head, At(0, .690f, .225f), .125f);
    }

    static Sculpture Peacock()
    {
        const uint blue = 0x2f6fe8,
            green = 0x1fb08a;
        // The distance to so thin an egg is only right above its flat sides: the rounder one mends it beside them, or the shadow has streaks.
        static Solid Flat(V at, V half) => Egg(at, half) & Egg(at, half with { Z = half.X });
        // three rows of feathers, the long ones behind and leaning back
        var fan = new Sculpture();
        foreach (var (feathers, reach, near, colour) in new[] { (11, .66f, 0f, green), (9, .52f, .055f, 0x3cc07cu), (7, .37f, .110f, 0x74d86au) })
            for (int i = 0; i < feathers; i++)
            {
                // Spreads a row evenly from -1.35 to 1.35 radians. The counts are odd, so one
                // feather stands upright: i = 5 of 11 gives 0. A row needs two feathers or more,
                // or this divides 0 by 0.
                float turn = (i / (feathers - 1f) - .5f) * 2.7f;
                // The lean comes first, while the feather still points up, so each leans back by
                // the same angle and the row forms a shallow cone. Leaning after the turn about z
                // would tilt the row as a flat sheet.
                Solid Lay(Solid s) => s.Turn(V.Zero, near - .16f, 0, 0).Turn(V.Zero, 0, 0, -turn).Move(At(0, 0, near));
                // Each layer of the eye has to stand out from the one below, or it would be
                // swallowed: the fronts lie at z = .034 for the feather, .046 for the gold and
                // .056 for the blue.
                fan.Add(Lay(Flat(At(0, reach * .60f, 0), At(reach * .165f, reach * .44f, .034f))), colour, .3f)
                    .Add(Lay(Egg(At(0, reach * .84f, .020f), At(reach * .105f, reach * .115f, .026f))), Gold, .4f)
                    .Add(Lay(Egg(At(0, reach * .825f, .036f), At(reach * .064f, reach * .074f, .020f))), 0x2a48b8, .6f);
            }
        var body = Perched(
            Marked(blue),
            At(.150f, .160f, .215f),
            .090f,
            0xffb02e,
            Marked(0x2450b4),
            Curve([At(0, .28f, .10f), At(0, .42f, .19f), At(0, .58f, .17f)], .115f, .070f)
        );
        body.Add(fan, At(0, .22f, -.17f));
        var head = Head(Marked(blue), At(.96f, .96f, .94f))
            .Eyes(At(.42f, .14f, .80f), .19f, White)
            .Beak(0xffc04a, At(0, -.08f, .84f), At(0, -.16f, 1.24f), .18f);
        foreach (float x in new[] { -.28f, 0, .28f })
            head.Add(Rod(At(0, .85f, 0), At(x * 1.2f, 1.42f, 0), .050f), 0x2a48b8, .3f).Add(Ball(At(x * 1.3f, 1.46f, 0), .14f), 0x30c8b0, .5f);
        return Whole(body, head, At(0, .655f, .185f), .125f, .22f, .40f);
    }

    static Sculpture Unicorn()
    {
        const uint white = 0xfff6fc;
        uint[] hair = [0xff7ac0, 0xa070f0, 0x5aa8ff];
        var body = Standing(
            Marked(white, (Below(.055f), 0xb07cf0)),
            At(.140f, .135f, .220f),
            .130f,
            .047f,
            Rod(At(0, .32f, .14f), At(0, .48f, .21f), .105f, .085f)
        );
        var head = Head(Marked(white, (Both(Ball(At(.74f, -.24f, .46f), .20f)), 0xffb4d0)), At(.88f, .92f, .88f))
            .Eyes(At(.43f, .12f, .74f), .20f)
            .Ears(white, 0xffb4d0, At(.52f, .70f, -.05f), At(.66f, 1.20f, 0), .20f, .05f)
            .Add(Egg(At(0, -.32f, .70f), At(.46f, .36f, .42f)), 0xffd4e0, .3f)
            .Add(Both(Ball(At(.17f, -.22f, 1.08f), .045f)), 0xb0607c, .2f);
        V brow = At(0, .76f, .46f),
            horn = At(0, 1.02f, .16f);
        // Six balls make the horn, each .18 of its length farther on and .034 smaller, from .23
        // down to .06. A seventh would still have a radius of .026, an eighth a negative one.
        for (int i = 0; i < 6; i++)
            head.Add(Ball(brow + horn * (i * .18f), .23f - i * .034f), i % 2 == 0 ? Gold : 0xffe07a, .7f);
        // Each round takes one colour from hair for a strand of the tail, a lock of the mane and a
        // lock over the brow, so the bound has to match the array.
        for (int i = 0; i < 3; i++)
        {
            // The strands fan out from x = -.060, 0 and .060, while low hangs each lock of the
            // mane .085 below the last and slightly farther back. The mane stays on the side where
            // x is positive.
            float x = (i - 1) * .060f,
                low = i * .085f;
            body.Add(Curve([At(x * .4f, .34f, -.20f), At(x, .43f, -.29f), At(x * 1.5f, .33f, -.37f), At(x * 1.9f, .17f, -.35f)], .036f, .050f), hair[i], .3f)
                .Add(
                    Curve(
                        [At(0, .68f - low, .13f - low * .25f), At(.07f, .61f - low, .09f - low * .25f), At(.115f, .50f - low, .10f - low * .25f)],
                        .056f,
                        .036f
                    ),
                    hair[i],
                    .3f
                );
            head.Add(Curve([At((i - 1) * .24f, .92f, .10f), At((i - 1) * .46f, .76f, .58f), At((i - 1) * .56f, .50f, .78f)], .17f, .06f), hair[i], .3f);
        }
        return Whole(body, head, At(0, .590f, .235f), .155f);
    }
}
