/*
 * Models sea creatures in two ways. Herring, reef fish, puffer and whale are built whole in head
 * units, where 1 is about half a head, and go through Swimming, which scales them, places them and
 * cuts them off at the water. Shrimp, octopus, turtle, seal and dolphin have a body in final units
 * and a head in head units, which Whole scales and sets on the body. The shell and the crab are
 * built in final units throughout. Each builder starts from a fresh Sculpture, and SeaAnimals puts
 * them into _makers by name.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Whoever swims past at the feast of tides, or rests on the beach. The water begins at the ground.</summary>
static partial class Sculptures
{
    static void SeaAnimals()
    {
        _makers["seashell"] = _ => SeaShell().Sized(1.2f);
        _makers["shrimp"] = _ => Shrimp().Sized(1.18f);
        _makers["crab"] = _ => Crab().Sized(.92f);
        _makers["herring"] = _ => Herring().Sized(1.35f);
        _makers["reeffish"] = _ => ReefFish().Sized(1.22f);
        _makers["puffer"] = _ => Puffer().Sized(1.18f);
        _makers["octopus"] = _ => Octopus().Sized(1.08f);
        _makers["turtle"] = _ => Turtle().Sized(.92f);
        _makers["seal"] = _ => Seal().Sized(.90f);
        _makers["dolphin"] = _ => Dolphin().Sized(1.06f);
        _makers["whale"] = _ => Whale().Sized(1.06f);
    }

    /// <summary>Of a face without a snout.</summary>
    static Sculpture Smile(this Sculpture head, V middle, float wide, uint colour = 0x5a3a5c) =>
        head.Add(
            Bent(middle + At(-wide, wide * .45f, -wide * .35f), middle + At(0, -wide * .7f, wide * .2f), middle + At(wide, wide * .45f, -wide * .35f), .038f),
            colour,
            .2f
        );

    /// <summary>All head and fins, in the measure of a head.</summary>
    static Sculpture Fish(Func<V, V> coat, uint fins, V half)
    {
        // The fin is tilted about the origin before it is moved, so lean changes its slope but not
        // the place of its middle.
        Solid Fin(V at, V size, float lean) => Egg(V.Zero, size).Turn(V.Zero, lean, 0, 0).Move(at);
        // The stem of the tail starts inside the head and narrows to the rear. For a herring, with
        // half.Z at 1.10, it runs from -.66 to -1.265, and the tail fins sit .26 further back.
        // Their opposite leans of .75 and -.75 make the fork. Fin positions follow half, but the
        // tail fins keep their own size, so a much larger body would need larger ones.
        return Head(coat, half, Rod(At(0, 0, -half.Z * .6f), At(0, .04f, -half.Z * 1.15f), half.Y * .42f, half.Y * .20f))
            .Add(
                Melt(
                    .06f,
                    Fin(At(0, .26f, -half.Z * 1.15f - .26f), At(.08f, .20f, .36f), .75f),
                    Fin(At(0, -.18f, -half.Z * 1.15f - .26f), At(.08f, .18f, .32f), -.75f)
                ),
                fins,
                .4f
            )
            .Add(Fin(At(0, half.Y * .92f, -half.Z * .14f), At(.08f, .34f, half.Z * .56f), .22f), fins, .4f)
            .Add(Both(Egg(V.Zero, At(.07f, .20f, .32f)).Turn(V.Zero, .35f, -.55f, 0).Move(At(half.X + .08f, -half.Y * .22f, -half.Z * .06f))), fins, .4f);
    }

    /// <summary>
    /// The fish counts as all head, so the body handed to Whole is empty. Sunk comes last because
    /// it keeps what lies above Y = 0 of the finished scene. In the whale's case half its height is
    /// .86 * .225 = .194 while its middle floats at .165, so without the tilt some .03 of belly is
    /// cut away.
    /// </summary>
    static Sculpture Swimming(Sculpture fish, float high, float size, float turn, float tilt) =>
        Sunk(Whole(new Sculpture(), fish, At(0, high, 0), size, turn, 0, tilt));

    /// <summary>What of it the water hides.</summary>
    static Sculpture Sunk(Sculpture s) => s.Within(new Solid(p => -p.Y, V.Zero, 2));

    static Sculpture SeaShell()
    {
        // The axis of the spiral is normalised so that far, and the dot product in Bands, are true
        // lengths along it.
        V pale = Colour.Light(0xfff0dc),
            rose = Colour.Light(0xff9a8c),
            foot = At(.10f, .150f, .10f),
            along = V.Normalize(At(-.25f, .42f, -.80f));
        // whorl on whorl, each smaller and a little further round
        const int whorls = 6;
        var turns = new List<Solid>();
        float far = 0;
        for (int i = 0; i < whorls; i++)
        {
            // Sizes shrink by .72 each time: .178, .128, .092 and so on to .034.
            float size = .178f * MathF.Pow(.72f, i);
            turns.Add(Egg(V.Zero, At(size, size, size * .78f)).Turn(V.Zero, -.46f, .30f, 0).Move(foot + along * far));
            // A step of .66 of the current size is shorter than that whorl's radius, so the next
            // one begins inside it and no gap opens between them.
            far += size * .66f;
        }
        // The logarithm makes the stripes narrower towards the tip, as the whorls are: each stripe
        // with its gap takes about a quarter of the length left up to .62. The Max keeps the
        // logarithm's argument above zero for points near or beyond that end.
        Func<V, V> Bands = p => V.Lerp(pale, rose, Colour.Step(-.1f, .5f, MathF.Sin(MathF.Log(MathF.Max(.06f, .62f - V.Dot(p - foot, along))) * 22)));
        // The mouth is two eggs with the same turn, a pale one and a smaller rose one set .014
        // further forward, so the pale one shows as a lip around it.
        return new Sculpture()
            .Add(Melt(.006f, [.. turns]).Grounded(), Bands, .5f)
            .Add(Egg(V.Zero, At(.090f, .125f, .040f)).Turn(V.Zero, -.30f, .50f, .25f).Move(foot + At(.045f, -.015f, .120f)), 0xfff4e8, .5f)
            .Add(Egg(V.Zero, At(.062f, .095f, .040f)).Turn(V.Zero, -.30f, .50f, .25f).Move(foot + At(.052f, -.012f, .134f)), 0xf0687c, .5f);
    }

    static Sculpture Shrimp()
    {
        const uint coral = 0xff6f52,
            light = 0xffb08a;
        var body = new Sculpture();
        for (int i = 0; i < 6; i++)
        {
            // The segments follow an arc from the shoulders over the back and down. The first has
            // its middle at Y .246 and Z .08, the last, at angle 2.0, at Y .005 and Z -.12. Each
            // is a little smaller than the one before, and the colours alternate.
            float a = i * .40f;
            body.Add(
                Egg(At(0, .05f + .20f * MathF.Cos(a - .2f), .08f - .22f * MathF.Sin(a)), At(.105f - i * .009f, .105f - i * .010f, .090f - i * .006f))
                    .Grounded(),
                i % 2 == 0 ? coral : light,
                .4f
            );
        }
        body.Add(Both(Egg(V.Zero, At(.060f, .100f, .022f)).Turn(V.Zero, -.5f, 0, -.45f).Move(At(.055f, .110f, -.285f))).Grounded(), coral, .4f);
        foreach (int side in new[] { -1, 1 })
            body.Add(Rod(At(side * .06f, .14f, .16f), At(side * .10f, 0, .21f), .022f).Grounded(), light, .3f);
        var head = Head(
            Marked(coral, (Both(Ball(At(.72f, -.20f, .58f), .20f)), 0xffa08c)),
            At(1, .92f, 1),
            Rod(At(0, .56f, .40f), At(0, 1.06f, .72f), .20f, .04f)
        )
            .Eyes(At(.46f, .14f, .84f), .24f)
            .Smile(At(0, -.34f, .94f), .19f)
            .Add(Both(Curve([At(.34f, .70f, .42f), At(.66f, 1.60f, .30f), At(1.30f, 1.90f, -.20f), At(1.80f, 1.60f, -.80f)], .085f, .05f)), coral, .3f);
        // Head parts are in head units, so the feelers' highest point at 1.90 ends up near .235 +
        // 1.90 * .140 = .50, apart from the slight turn.
        return Whole(body, head, At(0, .235f, .150f), .140f, -.05f);
    }

    static Sculpture Crab()
    {
        const uint red = 0xf8503c,
            light = 0xff9068;
        var s = new Sculpture()
            .Add(
                Melt(.04f, Egg(At(0, .135f, 0), At(.205f, .105f, .150f)), Egg(At(0, .10f, .03f), At(.16f, .08f, .13f))),
                Marked(red, (Egg(At(0, .05f, .12f), At(.15f, .06f, .10f)), light)),
                .5f
            );
        foreach (int side in new[] { -1, 1 })
        {
            // Both points are shared: eye ends the stalk and carries the eyeball, and claw ends
            // the arm and starts both pincers. The small X offsets of pupil and glint are not
            // multiplied by side, so both eyes look the same way and catch the light on the same
            // side.
            V eye = At(side * .075f, .285f, .085f),
                claw = At(side * .275f, .215f, .155f);
            s.Add(Rod(At(side * .065f, .20f, .08f), eye, .020f), red, .4f)
                .Add(Ball(eye, .048f), White, .5f)
                .Add(Ball(eye + At(.004f, .004f, .026f), .030f), Eye, .9f)
                .Add(Ball(eye + At(-.006f, .020f, .050f), .010f), 0xffffff, .2f, .8f)
                .Add(Curve([At(side * .16f, .13f, .07f), At(side * .25f, .11f, .14f), claw], .034f, .036f), red, .4f);
            // The outer pincer swings out and then hooks back over the middle, while the shorter
            // one rises on the inner side. Melting them rounds off the joint where they both
            // begin.
            s.Add(
                Melt(
                    .012f,
                    Curve(
                        [claw, claw + At(side * .055f, .070f, .01f), claw + At(side * .020f, .150f, .02f), claw + At(side * -.045f, .165f, .03f)],
                        .050f,
                        .014f,
                        .018f
                    ),
                    Curve([claw, claw + At(side * -.045f, .050f, .02f), claw + At(side * -.060f, .105f, .03f)], .044f, .012f, .004f)
                ),
                red,
                .5f
            );
            for (int i = 0; i < 3; i++)
            {
                // Legs start at Z .03, -.035 and -.10. The factors 1.4 and 1.7 spread knee and
                // foot further apart, so the last foot stands at -.17 and the legs fan out.
                float z = .03f - i * .065f;
                s.Add(Curve([At(side * .16f, .12f, z), At(side * .265f, .135f, z * 1.4f), At(side * .305f, .015f, z * 1.7f)], .028f, .016f), light, .4f);
            }
        }
        s.Add(Bent(At(-.038f, .165f, .150f), At(0, .125f, .180f), At(.038f, .165f, .150f), .007f), 0x7a2438, .2f);
        // The crab is built straight and mirrored about X = 0. Only the finished whole is turned,
        // so that side can stay a plain factor above.
        return new Sculpture().Add(s, V.Zero, 1, .62f);
    }

    static Sculpture Herring() =>
        Swimming(
            Fish(Marked(0x3f96f0, (Below(-.02f), 0xf0f8ff), (Both(Ball(At(.56f, -.26f, .70f), .15f)), 0xffb0c8)), 0x2468cc, At(.66f, .66f, 1.10f))
                .Eyes(At(.46f, .20f, .78f), .22f, White)
                .Smile(At(0, -.18f, 1.06f), .17f),
            .145f,
            .195f,
            .16f,
            .50f
        );

    static Sculpture ReefFish()
    {
        // A stripe is the space within wide of a sheet at Z = z, and the Y squared term bends it
        // towards the tail above and below. At Y .9 it has moved back by .08.
        Solid Band(float z, float wide) => new(p => MathF.Abs(p.Z - z + .10f * p.Y * p.Y) - wide, V.Zero, 1);
        // Each white band follows a wider dark one at the same Z, and the order counts, since a
        // later mark has to cover an earlier one. What stays dark is an edge of .21 - .15 = .06 on
        // either side.
        return Swimming(
            Fish(
                Marked(0xff8a1e, (Band(.36f, .21f), 0x4a3458), (Band(.36f, .15f), White), (Band(-.50f, .19f), 0x4a3458), (Band(-.50f, .13f), White)),
                0xffb42e,
                At(.66f, .92f, 1.06f)
            )
                .Eyes(At(.42f, .20f, .84f), .22f)
                .Smile(At(0, -.22f, 1.02f), .17f),
            .155f,
            .205f,
            .26f,
            .12f
        );
    }

    static Sculpture Puffer()
    {
        const uint yellow = 0xffcc3a;
        var fish = Head(Marked(yellow, (Below(-.22f), 0xfff6e4), (Both(Ball(At(.70f, -.12f, .70f), .17f)), 0xffa04a)), At(1, .94f, .98f))
            .Eyes(At(.46f, .22f, .84f), .23f)
            .Add(Both(Egg(V.Zero, At(.34f, .24f, .08f)).Turn(V.Zero, 0, .35f, .35f).Move(At(1.16f, .02f, .06f))), 0xff9a2e, .4f);
        // A ring lies flat until it is turned, so a quarter turn about X makes it face forward as
        // a round mouth.
        fish.Add(Ring(V.Zero, .11f, .055f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, -.14f, .98f)), 0xf08a4a, .4f);
        const int spines = 44;
        for (int i = 0; i < spines; i++)
        {
            // Even steps in height with the golden angle between neighbours spread the spines
            // evenly over a ball. Y runs from .983 down to -.483, so the underside stays bare and
            // the square root below never meets a negative number.
            float y = 1 - (i + .5f) / spines * 1.5f,
                round = MathF.Sqrt(1 - y * y),
                a = i * 2.39996f;
            V out1 = At(round * MathF.Cos(a), y, round * MathF.Sin(a));
            // Spines are left out where they would grow from the face, that is at Z .55 or more,
            // unless they sit above .62 on the forehead. They start at .90, inside the body, whose
            // smallest half measure is .94.
            if (out1.Z < .55f || out1.Y > .62f)
                fish.Add(Rod(out1 * .90f, out1 * 1.20f, .085f, .015f), 0xf0a02a, .3f);
        }
        return Swimming(fish, .165f, .200f, .20f, .20f);
    }

    static Sculpture Octopus()
    {
        const uint violet = 0xa070ec,
            light = 0xe0c0ff;
        var s = new Sculpture();
        for (int i = 0; i < 7; i++)
        {
            float a = i * MathF.Tau / 7 + .35f;
            // Gives a point at a distance and height in the direction of this arm. The extra turn
            // grows from 0 to .42 along the arm, so all seven tips curl round the same way.
            V Out(float far, float y, float turn = 0) => At(MathF.Sin(a + turn) * far, y, MathF.Cos(a + turn) * far);
            s.Add(Curve([Out(.09f, .10f), Out(.19f, .035f), Out(.265f, .05f, .15f), Out(.27f, .13f, .42f)], .062f, .026f).Grounded(), violet, .4f);
        }
        var head = Head(
            Marked(
                violet,
                (Both(Ball(At(.72f, -.34f, .62f), .19f)), 0xff8fc0),
                (Ball(At(.42f, .74f, .36f), .15f), light),
                (Ball(At(.64f, .52f, .36f), .09f), light)
            ),
            At(1, 1.04f, .96f)
        )
            .Eyes(At(.40f, -.02f, .90f), .23f)
            .Smile(At(0, -.40f, .90f), .17f);
        return Whole(s, head, At(0, .265f, 0), .190f, .55f, .15f);
    }

    static Sculpture Turtle()
    {
        const uint skin = 0x8ccf5a,
            shell = 0x2f9f7a;
        // Shell and plates share these two, so the plates stay on the shell when it changes size.
        V middle = At(0, .13f, -.03f),
            half = At(.200f, .165f, .225f);
        // round plates on its back
        var plates = new List<(Solid, uint)> { (Ball(middle + At(0, half.Y, 0), .085f), 0x7ad0a0) };
        for (int i = 0; i < 6; i++)
        {
            // A unit direction times half, component by component, lands on the surface of the
            // egg. Here Y becomes .527, so the six outer plates sit at .13 + .165 * .527 = .217,
            // around the one at the top.
            V out1 = V.Normalize(At(MathF.Sin(i * MathF.Tau / 6 + .52f), .62f, MathF.Cos(i * MathF.Tau / 6 + .52f)));
            plates.Add((Ball(middle + half * out1, .072f), 0x7ad0a0));
        }
        // The box is so wide that it only cuts above and below. It pares a round rod down to a
        // blade .052 thick, level with the middle of its slope.
        Solid Flipper(V from, V to) => Both(Rod(from, to, .046f, .060f) & Box((from + to) / 2, At(1, .026f, 1), .02f));
        // The box begins at the egg's middle and keeps only the upper half as a dome. The flat egg
        // after it reaches .025 further out all round and makes the rim.
        var s = new Sculpture()
            .Add(Egg(middle, half) & Box(middle + At(0, .20f, 0), At(.5f, .20f, .5f), .02f), Marked(shell, [.. plates]), .5f)
            .Add(Egg(middle + At(0, -.005f, 0), At(.225f, .040f, .250f)), 0xf6d890, .4f)
            .Add(Flipper(At(.14f, .09f, .13f), At(.285f, .035f, .175f)), skin, .4f)
            .Add(Flipper(At(.13f, .09f, -.17f), At(.215f, .035f, -.265f)), skin, .4f);
        var head = Head(Marked(skin, (Both(Ball(At(.72f, -.20f, .60f), .19f)), 0xffb08a)), At(.98f, .90f, .96f))
            .Eyes(At(.44f, .16f, .84f), .22f)
            .Smile(At(0, -.30f, .92f), .20f);
        return Whole(s, head, At(0, .215f, .260f), .125f);
    }

    static Sculpture Seal()
    {
        const uint grey = 0x9aa6c4,
            light = 0xeef0fc;
        Solid Flipper(V at, V half, float turn) => Both(Egg(V.Zero, half).Turn(V.Zero, 0, turn, -.15f).Move(at));
        var body = new Sculpture()
            .Add(
                Curve([At(0, .06f, -.34f), At(0, .10f, -.18f), At(0, .15f, .02f), At(0, .26f, .11f)], .045f, .125f, .045f).Grounded(),
                Marked(
                    grey,
                    (Egg(At(0, .13f, .20f), At(.10f, .16f, .13f)), light),
                    (Ball(At(.14f, .20f, -.06f), .030f), 0x7884aa),
                    (Ball(At(.12f, .19f, -.15f), .022f), 0x7884aa),
                    (Ball(At(.07f, .24f, -.12f), .024f), 0x7884aa)
                ),
                .5f
            )
            .Add(Flipper(At(.175f, .040f, .095f), At(.120f, .030f, .060f), -.25f), 0x7884aa, .4f)
            .Add(Flipper(At(.060f, .065f, -.390f), At(.050f, .026f, .090f), -.50f), 0x7884aa, .4f);
        var head = Head(Marked(grey), At(1, .92f, .92f)).Eyes(At(.42f, .16f, .82f), .23f).Snout(light, At(0, -.24f, .78f), At(.48f, .32f, .34f), Eye, .16f);
        // The sign makes the whiskers spread. The upper one starts at -.16 and ends at -.10, while
        // the lower one starts at -.30 and ends at -.36.
        foreach (int side in new[] { -1, 1 })
        foreach (float y in new[] { -.16f, -.30f })
            head.Add(Rod(At(side * .34f, y, 1.00f), At(side * .86f, y + .06f * MathF.Sign(y + .2f), .98f), .020f), White, .3f);
        return Whole(body, head, At(0, .385f, .145f), .155f, 0, .45f);
    }

    static Sculpture Dolphin()
    {
        const uint blue = 0x3fa4f4,
            deep = 0x2a7cd4,
            light = 0xf2faff;
        // it stands up out of the water, its tail looks out behind
        var body = new Sculpture()
            .Add(
                Curve([At(0, -.06f, -.12f), At(0, .14f, -.06f), At(0, .34f, .05f), At(0, .46f, .09f)], .085f, .120f, .030f).Grounded(),
                Marked(blue, (Egg(At(0, .20f, .14f), At(.095f, .28f, .13f)), light)),
                .6f
            )
            .Add(Egg(V.Zero, At(.022f, .060f, .105f)).Turn(V.Zero, .75f, 0, 0).Move(At(0, .28f, -.145f)), deep, .5f)
            .Add(Both(Egg(V.Zero, At(.035f, .120f, .050f)).Turn(V.Zero, -.25f, 0, .85f).Move(At(.185f, .215f, .075f))), deep, .5f)
            .Add(Both(Egg(V.Zero, At(.100f, .024f, .060f)).Turn(V.Zero, -.5f, .5f, .35f).Move(At(.080f, .130f, -.300f))), deep, .5f)
            .Add(Rod(At(0, -.03f, -.25f), At(0, .11f, -.290f), .050f, .026f).Grounded(), blue, .5f);
        // The snout is given to Head as part of its shape, so it wears the same coat. The light
        // mark below -.36 runs through it, which leaves the top blue and the underside pale.
        var head = Head(
            Marked(blue, (Below(-.36f), light), (Both(Ball(At(.76f, -.14f, .54f), .18f)), 0xffb0c8)),
            At(.98f, .94f, .96f),
            Rod(At(0, -.30f, .60f), At(0, -.32f, 1.52f), .36f, .22f)
        )
            .Eyes(At(.50f, .14f, .79f), .22f);
        return Whole(body, head, At(0, .530f, .105f), .150f, 0, .28f, .12f);
    }

    static Sculpture Whale()
    {
        const uint blue = 0x3f6fd8,
            light = 0xeef4ff;
        V grooves = Colour.Light(0xb4c8f0),
            belly = Colour.Light(light);
        // Kept as a function because the paint of the body below calls it for points that are not
        // on the belly.
        var body = Marked(blue, (Both(Ball(At(.66f, -.16f, .72f), .13f)), 0xff9ab8));
        // The edge of the belly slopes: it lies at -.10 near the nose, where Z is 1, and at -.48
        // by the tail. On the belly a groove .04 wide comes at every .2 of X, so X = 0 falls in a
        // groove and X = .1 between two.
        var whale = new Sculpture()
            .Add(
                Melt(
                    .12f,
                    Egg(V.Zero, At(.98f, .86f, 1.08f)),
                    Curve([At(0, 0, -.60f), At(0, .02f, -1.20f), At(0, .40f, -1.62f), At(0, .86f, -1.70f)], .48f, .14f)
                ),
                p => p.Y < -.24f + .14f * p.Z ? (MathF.Abs(p.X * 5 - MathF.Round(p.X * 5)) < .10f ? grooves : belly) : body(p),
                .5f
            )
            .Add(Both(Egg(V.Zero, At(.40f, .11f, .24f)).Turn(V.Zero, -.5f, .45f, .40f).Move(At(.32f, 1.02f, -1.72f))), blue, .5f)
            .Add(Both(Egg(V.Zero, At(.34f, .09f, .20f)).Turn(V.Zero, .2f, .5f, -.35f).Move(At(1.10f, -.34f, .10f))), blue, .5f)
            .Eyes(At(.58f, .04f, .88f), .17f);
        // the spout
        foreach (var (x, z) in new[] { (-.34f, .08f), (.34f, .08f), (0, -.30f) })
            whale.Add(
                Curve([At(0, .78f, .10f), At(x * .3f, 1.24f, .10f + z * .2f), At(x, 1.46f, z), At(x * 1.7f, 1.22f, z * 1.5f)], .075f, .12f),
                0xb8ecff,
                .8f,
                .3f
            );
        return Swimming(whale, .165f, .225f, .46f, .06f);
    }
}
