/*
 * Builds the winter animals, each from a body and a head. The body comes from Standing or Sitting,
 * or is put together by hand for penguin, otter and swan, in final units. The head is modelled
 * around its own middle in head units, and Whole then scales it and sets it on the body at a given
 * place and angle. Fur patterns are marks, solids that only recolour the coat where they overlap
 * it and add no shape. SnowAnimals stores one maker per name in _makers, and these take no options
 * from the request.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Whoever does not mind the cold at the feast of snow.</summary>
static partial class Sculptures
{
    static void SnowAnimals()
    {
        _makers["mouse"] = _ => Mouse();
        _makers["rabbit"] = _ => Rabbit();
        _makers["penguin"] = _ => Penguin();
        _makers["otter"] = _ => Otter();
        _makers["swan"] = _ => Swan();
        _makers["cat"] = _ => Cat();
        _makers["wolf"] = _ => Wolf();
        _makers["panda"] = _ => Panda();
        _makers["tiger"] = _ => Tiger();
        _makers["polarbear"] = _ => PolarBear();
        _makers["mammoth"] = _ => Mammoth();
    }

    static Sculpture Mouse()
    {
        const uint grey = 0xb4aecb,
            pink = 0xff9fb4;
        // The light mark below .030 colours only the feet. The extra egg reaches up to .315 and
        // makes the back rounder and higher than the belly.
        var body = Standing(Marked(grey, (Below(.030f), pink)), At(.150f, .135f, .190f), .020f, .036f, Egg(At(0, .16f, -.06f), At(.165f, .155f, .150f)))
            .Add(
                Curve([At(0, .08f, -.17f), At(.03f, .035f, -.30f), At(.13f, .030f, -.36f), At(.25f, .030f, -.30f), At(.36f, .030f, -.33f)], .026f, .012f),
                pink,
                .3f
            );
        var head = Head(
            Marked(grey, (Both(Ball(At(.70f, -.18f, .58f), .19f)), 0xf0a0c0)),
            At(.96f, .88f, .86f),
            Rod(At(0, -.14f, .5f), At(0, -.18f, 1.02f), .46f, .18f)
        )
            .Eyes(At(.42f, .18f, .78f), .20f)
            .Add(Ball(At(0, -.12f, 1.20f), .14f), pink, .7f);
        // The ears are plain eggs here, not made by Ears. The pink one is smaller but has its
        // front at .16 against the grey one's .10, so it shows as the inside of the ear.
        foreach (int side in new[] { -1, 1 })
            head.Add(Egg(At(side * .88f, .84f, -.10f), At(.54f, .54f, .20f)), grey, .2f).Add(Egg(At(side * .88f, .84f, .04f), At(.38f, .38f, .12f)), pink, .2f);
        return Whole(body, head, At(0, .235f, .175f), .150f);
    }

    static Sculpture Rabbit()
    {
        const uint snow = 0xfbf6ff,
            pink = 0xffa4b8;
        var body = Sitting(Marked(snow), At(.150f, .165f, .165f), .038f).Add(Ball(At(.02f, .10f, -.19f), .065f), snow, .1f);
        var head = Head(Marked(snow, (Both(Ball(At(.74f, -.20f, .56f), .20f)), 0xffc4d2)), At(1, .90f, .88f), Both(Ball(At(.54f, -.30f, .40f), .40f)))
            .Eyes(At(.46f, .14f, .76f), .20f)
            .Snout(snow, At(0, -.28f, .76f), At(.34f, .25f, .30f), 0xff7e98, .12f)
            .Add(Box(At(0, -.54f, .96f), At(.09f, .09f, .04f), .03f), White, .5f);
        // The result is not used: Ears changes the head it is called on, just as Add does in the
        // loops. The tips at 1.86 end up near .365 + 1.86 * .160 = .66, before the head is turned.
        head.Ears(snow, pink, At(.34f, .74f, -.05f), At(.52f, 1.86f, -.22f), .24f, .24f);
        return Whole(body, head, At(0, .365f, .075f), .160f, .15f, .35f);
    }

    static Sculpture Penguin()
    {
        const uint navy = 0x3c4a8c,
            orange = 0xff9a2e,
            scarf = 0xf0384a;
        // The white egg is a mark and lies mostly in front of the body, so it colours the belly
        // and leaves back and sides navy. The scarf is a ring where head and body meet, with a box
        // as its loose end on one side.
        var body = new Sculpture()
            .Add(
                Melt(.03f, Egg(At(0, .20f, 0), At(.160f, .200f, .150f)), Rod(At(0, .08f, -.10f), At(0, .03f, -.20f), .06f, .03f)).Grounded(),
                Marked(navy, (Egg(At(0, .17f, .17f), At(.125f, .175f, .14f)), White)),
                .3f
            )
            .Add(Both(Egg(V.Zero, At(.028f, .125f, .060f)).Turn(V.Zero, .10f, 0, .55f).Move(At(.195f, .215f, .01f))), navy, .3f)
            .Add(Both(Egg(At(.080f, .018f, .110f), At(.066f, .034f, .095f))).Grounded(), orange, .3f)
            .Add(Ring(V.Zero, .118f, .036f).Turn(V.Zero, .12f, 0, 0).Move(At(0, .345f, .012f)), scarf, .1f)
            .Add(Box(V.Zero, At(.034f, .085f, .018f), .016f).Turn(V.Zero, -.12f, 0, -.16f).Move(At(.085f, .270f, .155f)), scarf, .1f);
        // Each white oval is .42 wide to either side but only .36 from the middle, so the two
        // overlap by .06 on each side and join into one face with a dip at the forehead.
        var head = Head(Marked(navy, (Both(Egg(At(.36f, -.08f, .80f), At(.42f, .52f, .5f))), White)), At(1, .92f, .92f))
            .Eyes(At(.42f, .12f, .80f), .18f)
            .Beak(orange, At(0, -.14f, .84f), At(0, -.20f, 1.24f), .19f);
        return Whole(body, head, At(0, .460f, .020f), .150f, .40f, .20f);
    }

    /// <summary>It floats on its back and hugs a shell; the water begins at the ground.</summary>
    static Sculpture Otter()
    {
        const uint coat = 0xa06a48,
            light = 0xf0cca0;
        // The feet stick up at the front end, where Z is positive, as the head lies at the other.
        // The arms end at X .045 on each side, just within the shell's half width of .055, so the
        // paws hold its edges. Moving the shell means moving those ends as well.
        var body = new Sculpture()
            .Add(
                Melt(
                        .03f,
                        Egg(At(0, .03f, -.01f), At(.125f, .115f, .215f)),
                        Both(Rod(At(.07f, .08f, .15f), At(.095f, .155f, .20f), .040f, .046f))
                    )
                    .Grounded(),
                Marked(coat, (Egg(At(0, .15f, -.02f), At(.085f, .10f, .17f)), light)),
                .5f
            )
            .Add(Both(Rod(At(.115f, .09f, -.10f), At(.045f, .175f, -.04f), .036f, .034f)), coat, .4f)
            .Add(Egg(At(0, .185f, -.025f), At(.055f, .028f, .050f)), 0xffb0a0, .6f);
        var head = Head(Marked(coat), At(1.04f, .90f, .88f))
            .Eyes(At(.44f, .16f, .78f))
            .Snout(light, At(0, -.20f, .76f), At(.46f, .32f, .34f), Eye, .18f)
            .Ears(coat, light, At(.78f, .48f, -.08f), At(.84f, .54f, -.08f), .19f, .18f);
        // The head goes to the far end of the body, at Z -.185, and the large angles lay it back
        // to suit an animal that floats face up. The other animals need only small ones.
        return Whole(body, head, At(0, .165f, -.185f), .150f, 2.05f, -1.15f, .30f);
    }

    /// <summary>The water begins at the ground.</summary>
    static Sculpture Swan()
    {
        const uint white = 0xfffaff,
            dark = 0x4a3a58;
        // The neck ends at Y .56 and Z .22, within .005 of where Whole puts the head below. Change
        // one and the other must follow, or the head comes off the neck.
        var body = new Sculpture()
            .Add(Melt(.05f, Egg(At(0, .06f, 0), At(.165f, .120f, .235f)), Rod(At(0, .11f, -.15f), At(0, .19f, -.27f), .08f, .03f)).Grounded(), white, .2f)
            .Add(Curve([At(0, .06f, .14f), At(0, .18f, .27f), At(0, .34f, .25f), At(0, .46f, .19f), At(0, .56f, .22f)], .070f, .048f), white, .2f);
        // three rows of feathers on each wing
        for (int i = 0; i < 3; i++)
        {
            // Rows measure 1, .82 and .64 of the first. Eggs and the offset between them are
            // scaled alike, so each row keeps the same shape while it sits .034 higher and .006
            // further in than the last.
            float size = 1 - i * .18f;
            body.Add(
                Both(
                    Melt(.04f, Egg(V.Zero, At(.050f, .085f, .130f) * size), Egg(At(0, .045f, -.125f) * size, At(.040f, .050f, .095f) * size))
                        .Turn(V.Zero, 0, .12f, .30f)
                        .Move(At(.125f - i * .006f, .125f + i * .034f, .015f + i * .010f))
                ),
                white,
                .2f
            );
        }
        var head = Head(Marked(white, (Both(Ball(At(.74f, -.18f, .54f), .20f)), 0xffc4d2)), At(1, .94f, .98f))
            .Eyes(At(.46f, .20f, .80f), .20f)
            .Beak(0xff8a26, At(0, -.14f, .86f), At(0, -.36f, 1.50f), .27f)
            .Add(Egg(At(0, .08f, .98f), At(.16f, .12f, .12f)), dark, .5f);
        return Whole(body, head, At(0, .565f, .225f), .115f, -.10f, .25f);
    }

    static Sculpture Cat()
    {
        const uint coat = 0xffb45a,
            stripe = 0xe0803a,
            white = 0xfff4e4;
        // The thin boxes are marks that draw two stripes on each flank, .028 high, around Y .27
        // and .21. The white below .040 comes last, so that the paws stay white whatever was
        // marked before. The white ball on the tail sits by its last point and colours only the
        // tip.
        var body = Sitting(
            Marked(
                coat,
                (Both(Box(At(.13f, .27f, -.06f), At(.06f, .014f, .14f), .01f)), stripe),
                (Both(Box(At(.15f, .21f, -.06f), At(.06f, .014f, .14f), .01f)), stripe),
                (Egg(At(0, .20f, .16f), At(.07f, .12f, .09f)), white),
                (Below(.040f), white)
            ),
            At(.145f, .185f, .145f),
            .038f
        )
            .Add(
                Curve([At(.04f, .05f, -.13f), At(.17f, .05f, -.20f), At(.28f, .09f, -.15f), At(.30f, .22f, -.13f), At(.25f, .31f, -.13f)], .040f, .044f),
                Marked(coat, (Ball(At(.25f, .33f, -.13f), .085f), white)),
                .2f
            )
            .Add(Ring(V.Zero, .090f, .020f).Turn(V.Zero, .25f, 0, 0).Move(At(0, .315f, .055f)), 0x2fa8d8, .3f)
            .Add(Ball(At(0, .272f, .155f), .030f), Gold, .8f);
        // The stripe boxes are deep in Z, so they reach the curved forehead from front to crown.
        // They colour only where they meet the head, and their length in Y sets how far down they
        // come.
        var head = Head(
                Marked(
                    coat,
                    (Box(At(0, .9f, .3f), At(.07f, .45f, .7f), .02f), stripe),
                    (Both(Box(At(.26f, .95f, .3f), At(.06f, .38f, .7f), .02f)), stripe),
                    (Both(Egg(At(.26f, -.40f, .82f), At(.36f, .34f, .4f))), white)
                ),
                At(1.08f, .90f, .88f)
            )
            .Eyes(At(.46f, .12f, .78f), .20f)
            .Snout(white, At(0, -.26f, .78f), At(.34f, .24f, .24f), 0xff7e90, .11f)
            .Ears(coat, 0xffa8a8, At(.60f, .56f, -.05f), At(.80f, 1.16f, -.05f), .36f, .06f);
        return Whole(body, head, At(0, .415f, .060f), .165f, .25f, .25f);
    }

    static Sculpture Wolf()
    {
        const uint grey = 0x6a759f,
            dark = 0x444c76,
            white = 0xf6f4ff;
        // The extra egg fills out the chest in front, and the white mark lies over it. The tail's
        // white ball is centred just past the tail's last point, so the colour covers the end and
        // stops part way up.
        var body = Standing(
                Marked(grey, (Egg(At(0, .22f, .26f), At(.11f, .16f, .12f)), white), (Below(.055f), white)),
                At(.145f, .140f, .230f),
                .105f,
                .050f,
                Egg(At(0, .28f, .14f), At(.150f, .150f, .120f))
            )
            .Add(
                Curve([At(0, .30f, -.20f), At(.02f, .29f, -.30f), At(.04f, .20f, -.38f), At(.06f, .09f, -.42f)], .040f, .022f, .056f),
                Marked(grey, (Ball(At(.06f, .06f, -.43f), .11f), white)),
                .2f
            );
        // Three tapering rods on each side start from one point in the cheek and end further down
        // and further in each time, which gives the points of the ruff. They are handed to Head as
        // part of its shape, so the white cheek marks colour them too.
        var ruff = new List<Solid>();
        foreach (var (x, y) in new[] { (1.26f, -.10f), (1.18f, -.44f), (.94f, -.72f) })
            ruff.Add(Both(Rod(At(.52f, -.24f, .06f), At(x, y, -.06f), .42f, .05f)));
        var head = Head(
                Marked(
                    grey,
                    (Box(At(0, .8f, .3f), At(.16f, .6f, 1), .1f), dark),
                    (Both(Egg(At(.66f, -.42f, .40f), At(.70f, .50f, .80f))), white),
                    (Both(Ball(At(.38f, .50f, .78f), .13f)), white)
                ),
                At(1.02f, .88f, .90f),
                [.. ruff]
            )
            .Eyes(At(.42f, .14f, .80f), .17f, 0xdfe4ff)
            .Snout(white, At(0, -.28f, .86f), At(.36f, .28f, .50f), Eye, .17f)
            .Ears(grey, dark, At(.56f, .60f, -.05f), At(.72f, 1.24f, -.05f), .32f, .06f);
        return Whole(body, head, At(0, .460f, .225f), .180f);
    }

    static Sculpture Panda()
    {
        const uint white = 0xfffaf6,
            dark = 0x463c5c;
        // The dark box marks a band across the shoulders from .235 to .335. The arms start at
        // .285, inside that band, so the dark runs on from the back into them. Their ends come
        // forward to Z .215, next to the bamboo.
        var body = Sitting(
                Marked(white, (Both(Egg(At(.21f, .05f, .17f), At(.12f, .13f, .16f))), dark), (Box(At(0, .285f, 0), At(.3f, .050f, .3f), .02f), dark)),
                At(.205f, .215f, .175f),
                .048f
            )
            .Add(Both(Rod(At(.165f, .285f, .05f), At(.095f, .205f, .215f), .056f, .050f)), dark, .2f);
        // bamboo to nibble
        V low = At(.02f, .10f, .245f),
            high = At(-.12f, .40f, .265f);
        body.Add(Rod(low, high, .022f), 0x7cc84c, .4f);
        // The joints are placed as shares of the stem, at 30 and 72 hundredths, so they stay on it
        // when either end is moved. With .028 against the stem's .022 they stand out as knots.
        foreach (float t in new[] { .30f, .72f })
            body.Add(Ball(V.Lerp(low, high, t), .028f), 0xa8e070, .4f);
        // Each leaf is two rods end to end that meet halfway. The radius goes from .010 to .026
        // and down to .004, which makes it widest in the middle and pointed at the tip.
        foreach (var (x, y) in new[] { (-.11f, .05f), (.05f, .11f), (-.06f, .12f) })
            body.Add(
                Melt(.01f, Rod(high, high + At(x, y, .02f) * .5f, .010f, .026f), Rod(high + At(x, y, .02f) * .5f, high + At(x, y, .02f), .026f, .004f)),
                0x4fb848,
                .3f
            );
        // The eye patch is tilted about its own middle and then moved. Both mirrors the result, so
        // the two patches slant in opposite ways.
        var head = Head(
            Marked(white, (Both(Egg(V.Zero, At(.27f, .34f, .4f)).Turn(V.Zero, 0, 0, -.5f).Move(At(.46f, .06f, .76f))), dark)),
            At(1.10f, .92f, .90f)
        )
            .Eyes(At(.44f, .10f, .82f), .16f, White)
            .Snout(white, At(0, -.28f, .80f), At(.34f, .26f, .28f))
            .Ears(dark, dark, At(.74f, .66f, -.05f), At(.80f, .76f, -.05f), .29f, .29f);
        return Whole(body, head, At(0, .480f, .050f), .200f, .35f, .20f);
    }

    static Sculpture Tiger()
    {
        const uint orange = 0xff9030,
            dark = 0x54344c,
            white = 0xfff4e4;
        (Solid, uint)[] Bands(float from, float step, int count, float low) =>
            [
                .. Enumerable.Range(0, count)
                .Select(
                    i => (
                        new Solid(p => MathF.Abs(p.Z - from - i * step + .02f * MathF.Sin(p.Y * 22)) - Math.Clamp((p.Y - low) * .16f, 0, .019f), V.Zero, 1),
                        dark
                    )
                )
            ];
        // Bands gives five stripes at Z -.19, -.108 and so on to .138, bent by a sine of the
        // height. Half their width grows from 0 at Y .16 to .019 at about .28, so they end in
        // points above the belly. The white below .045 comes after them, so it has the last word
        // on the paws.
        var body = Standing(
                Marked(orange, [(Egg(At(0, .10f, 0), At(.09f, .06f, .14f)), white), .. Bands(-.19f, .082f, 5, .16f), (Below(.045f), white)]),
                At(.180f, .165f, .265f),
                .085f,
                .060f
            )
            .Add(
                Curve([At(0, .34f, -.24f), At(.02f, .38f, -.34f), At(.03f, .50f, -.39f), At(.03f, .60f, -.34f)], .036f, .040f),
                Marked(
                    orange,
                    (Box(At(0, .42f, -.4f), At(.2f, .018f, .2f), .01f), dark),
                    (Box(At(0, .50f, -.4f), At(.2f, .018f, .2f), .01f), dark),
                    (Ball(At(.03f, .61f, -.33f), .075f), dark)
                ),
                .2f
            );
        // The cheek stripes are centred at 1.08, outside the head's half width of 1.06, and reach
        // in to .74. Only their inner halves colour the head, so they taper towards the face. The
        // extra balls widen the jaw beneath the white marks.
        var head = Head(
                Marked(
                    orange,
                    (Both(Egg(At(.66f, -.40f, .50f), At(.58f, .44f, .60f))), white),
                    (Both(Ball(At(.42f, .46f, .80f), .15f)), white),
                    (Box(At(0, .98f, .4f), At(.075f, .42f, .8f), .02f), dark),
                    (Both(Egg(At(.26f, .90f, .4f), At(.07f, .30f, .7f))), dark),
                    (Both(Egg(At(1.08f, .08f, .3f), At(.34f, .07f, .4f))), dark),
                    (Both(Egg(At(1.08f, -.20f, .3f), At(.34f, .07f, .4f))), dark)
                ),
                At(1.06f, .92f, .90f),
                Both(Ball(At(.66f, -.26f, .20f), .42f))
            )
            .Eyes(At(.44f, .14f, .80f), .17f)
            .Snout(white, At(0, -.26f, .80f), At(.44f, .32f, .36f), 0xf07888, .16f)
            .Ears(dark, white, At(.68f, .66f, -.05f), At(.76f, .78f, -.05f), .27f, .25f);
        return Whole(body, head, At(0, .450f, .245f), .205f);
    }

    static Sculpture PolarBear()
    {
        const uint white = 0xfcf8ff,
            scarf = 0x3f8ff0;
        // A ring lies flat until turned. A full quarter turn would stand it upright, and taking
        // .45 off that tilts the scarf to fit a neck that points forward and up.
        var body = Standing(Marked(white), At(.205f, .190f, .285f), .075f, .074f, Egg(At(0, .30f, .16f), At(.17f, .16f, .15f)))
            .Add(Ball(At(0, .33f, -.28f), .045f), white, .2f)
            .Add(Ring(V.Zero, .165f, .042f).Turn(V.Zero, MathF.PI / 2 - .45f, 0, 0).Move(At(0, .350f, .215f)), scarf, .1f);
        var head = Head(Marked(white), At(.98f, .86f, .90f), Rod(At(0, -.16f, .4f), At(0, -.22f, .9f), .50f, .36f))
            .Eyes(At(.40f, .20f, .78f), .15f)
            .Snout(white, At(0, -.24f, .94f), At(.38f, .30f, .40f), Eye, .19f)
            .Ears(white, 0xd8c8ec, At(.70f, .60f, -.08f), At(.74f, .66f, -.08f), .22f, .21f);
        return Whole(body, head, At(0, .455f, .290f), .195f);
    }

    static Sculpture Mammoth()
    {
        const uint coat = 0xa0603c,
            dark = 0x74443a,
            tusk = 0xfff0d0;
        // This body is dark and mostly covered: the hair below is an egg about .025 larger on each
        // side, so the dark shows under its hem and at the legs.
        var body = Standing(Marked(dark, (Below(.040f), 0xe0b48c)), At(.210f, .200f, .260f), .100f, .078f, Egg(At(0, .42f, .05f), At(.16f, .14f, .17f)))
            .Add(Curve([At(0, .34f, -.25f), At(.02f, .28f, -.32f), At(.03f, .18f, -.32f)], .022f, .030f), dark, .2f);
        // long hair hangs from its flanks, in points
        var hair = Egg(At(0, .315f, -.01f), At(.236f, .235f, .285f));
        // Gives the height of the hem. The distance of 9z from the nearest whole number, doubled,
        // swings between 0 and 1, so the hem goes from .165 at z = 0 up to .205 at z = .056, with
        // a point every .111.
        float Fringe(float z) => .165f + .040f * MathF.Abs(z * 9 - MathF.Round(z * 9)) * 2;
        // The Max keeps only what is inside the egg and above the hem. The hem's slopes reach .72,
        // which makes the raw height difference up to 1.23 times too long, and .7 shortens it
        // enough. The copy made by with leaves hair untouched, so the lambda calls the egg's own
        // distance and not itself.
        body.Add(hair with { Distance = p => MathF.Max(hair.Distance(p), (Fringe(p.Z) - p.Y) * .7f) }, coat, .1f);
        // The ball on top raises the skull into a dome up to 1.22. The trunk's lowest point,
        // -1.52, comes to .520 - 1.52 * .185 = .24, so it hangs clear of the ground, and its last
        // point turns forward.
        var head = Head(Marked(coat), At(.98f, 1.02f, .90f), Ball(At(0, .70f, -.05f), .52f))
            .Eyes(At(.50f, .10f, .78f), .17f, 0xf0c8a0)
            .Add(
                Curve([At(0, -.16f, .80f), At(0, -.56f, 1.12f), At(0, -1.10f, 1.20f), At(.04f, -1.52f, 1.36f), At(.10f, -1.50f, 1.72f)], .34f, .17f),
                coat,
                .2f
            )
            .Add(Both(Curve([At(.44f, -.46f, .74f), At(.66f, -1.00f, 1.06f), At(.84f, -1.08f, 1.44f), At(.82f, -.74f, 1.72f)], .15f, .05f)), tusk, .6f)
            .Add(Both(Egg(V.Zero, At(.40f, .50f, .12f)).Turn(V.Zero, 0, .45f, -.15f).Move(At(1.10f, .06f, -.05f))), dark, .2f);
        // Tufts start at .3 of their final X, close together and inside the dome, and spread out
        // towards their tips, so no root shows.
        foreach (var (x, y, z) in new[] { (-.36f, 1.10f, .44f), (0, 1.04f, .66f), (.36f, 1.10f, .44f), (-.16f, 1.50f, .10f), (.20f, 1.46f, .10f) })
            head.Add(Rod(At(x * .3f, 1.06f, .05f), At(x, y, z), .22f, .05f), dark, .1f);
        return Whole(body, head, At(0, .520f, .265f), .185f);
    }
}
