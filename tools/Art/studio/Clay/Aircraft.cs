/*
 * Fills the table `_makers` with functions that build flying things out of coloured solids, with y
 * pointing up and the ground at zero. `Aircraft` only stores the lambdas; a model is built when
 * its lambda is called, and then afresh. A builder starts from an empty `Sculpture`, adds solids
 * to it, each with one colour or a function from point to colour, and returns it. `Add` changes
 * the sculpture it is called on, so loops can drop its result. Positions are plain numbers that
 * rest on those of neighbouring solids, so a part that is moved must take its neighbours along.
 */
using System.Numerics;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What flies, from the kite to the saucer. It waits on the ground or hovers so low that its shadow lies below it.</summary>
static partial class Sculptures
{
    /// <summary>
    /// The lambdas ignore their argument. Corrections of size and height that concern a whole model
    /// stand here, outside its builder.
    /// </summary>
    static void Aircraft()
    {
        _makers["kite"] = _ => Kite();
        _makers["balloon"] = _ => Balloon();
        _makers["parachute"] = _ => Parachute();
        _makers["hotairballoon"] = _ => HotAirBalloon().Sized(1.1f);
        _makers["aeroplane"] = _ => Aeroplane();
        _makers["helicopter"] = _ => Helicopter();
        // The airship is built around a middle at .60 and lowered by .22 only here, so the heights
        // inside `Airship` are not the final ones.
        _makers["airship"] = _ => new Sculpture().Add(Airship(), At(0, -.22f, 0), 1.1f);
        _makers["rocket"] = _ => Rocket();
        _makers["saucer"] = _ => Saucer();
    }

    /// <summary>Its tail drags over the grass.</summary>
    static Sculpture Kite()
    {
        var s = new Sculpture();
        // One angle serves for both pitch and roll. `Lean` and the matrix below must use it alike,
        // or the colours no longer follow the sail.
        const float lean = -.30f;
        V middle = At(.05f, .50f, -.05f);
        Solid Lean(Solid part) => part.Turn(V.Zero, lean, 0, lean).Move(middle);
        var (red, gold) = (Colour.Light(0xf0483c), Colour.Light(0xffc23a));
        var turn = Matrix4x4.CreateFromYawPitchRoll(0, lean, lean);
        // The kite's own right and up after the lean. Colours are asked for at points of the
        // leaning kite, so the quarters have to be measured along these axes.
        V across = V.Transform(V.UnitX, turn),
            along = V.Transform(V.UnitY, turn);
        // Red where both tests agree, gold where they differ. A point .1 across and .2 along gives
        // true and true, so red; -.1 across and .2 along gives false and true, so gold. The .07 is
        // the height of the side corners and of the cross stick.
        s.Add(
            Lean(Plate(Polygon((0, .27f), (.21f, .07f), (0, -.30f), (-.21f, .07f)), V.Zero, .020f, .36f, .018f)),
            p =>
            {
                // the quarters change where the sticks cross
                return V.Dot(p - middle, across) > 0 == V.Dot(p - middle, along) > .07f ? red : gold;
            },
            .3f
        );
        s.Add(Lean(Rod(At(0, .26f, .022f), At(0, -.29f, .022f), .012f)), 0xfff2dc)
            .Add(Lean(Rod(At(-.20f, .07f, .022f), At(.20f, .07f, .022f), .012f)), 0xfff2dc);
        // These points don't pass through `Lean`. The first lies where the sail's lower corner (0,
        // -.30) ends up after lean and move, about (-.04, .23, .03), so a new lean or middle needs
        // a new start for the tail.
        V[] tail = [At(-.035f, .235f, .035f), At(-.12f, .17f, .10f), At(-.06f, .09f, .16f), At(-.16f, .045f, .24f)];
        s.Add(Lock(tail, .014f, .014f), 0xfff2dc);
        // Two rods at each of the three lower points, widening from .012 to .034 away from the
        // tail, make a bow.
        foreach (var (at, colour) in new[] { (tail[1], 0x3f9af0u), (tail[2], 0x4fbf4au), (tail[3], 0xf0483cu) })
            foreach (int side in new[] { -1, 1 })
                s.Add(Rod(at, at + At(side * .060f, .015f, -side * .030f), .012f, .034f), colour, .3f);
        return Facing(s);
    }

    /// <summary>A present keeps it from flying away.</summary>
    static Sculpture Balloon()
    {
        // The ribbons reach .005 further than the box in height and on the sides they cross; with
        // equal sizes their faces would coincide with those of the box.
        var s = new Sculpture()
            .Add(Box(At(0, .085f, 0), At(.105f, .085f, .105f), .022f), 0x3f9af0, .3f)
            .Add(Box(At(0, .085f, 0), At(.028f, .090f, .110f), .010f), 0xffe27a, .4f)
            .Add(Box(At(0, .085f, 0), At(.110f, .090f, .028f), .010f), 0xffe27a, .4f);
        // Two rods share the point (.03, .27), which gives the string its bend. It ends at .38,
        // just under the knot at .385.
        s.Add(Melt(.01f, Rod(At(0, .17f, 0), At(.03f, .27f, 0), .012f), Rod(At(.03f, .27f, 0), At(0, .38f, 0), .012f)), 0xfff8ee);
        // The egg ends at .66 - .255 = .405, so the knot has to reach above that to melt into it.
        return s.Add(Melt(.05f, Egg(At(0, .66f, 0), At(.225f, .255f, .225f)), Cone(At(0, .385f, 0), .045f, .020f, .05f, .010f)), 0xf0304a, .9f);
    }

    static Sculpture Parachute()
    {
        V top = At(0, .62f, 0);
        var s = new Sculpture()
            .Add(Box(At(0, .13f, 0), At(.108f, .090f, .108f), .018f), Stripes(0xd98c4c, 0xf2b878, p => p.Y * 15), .2f)
            .Add(Box(At(0, .13f, 0), At(.114f, .095f, .026f), .010f), 0x3f9af0, .3f)
            .Add(Box(At(0, .13f, 0), At(.026f, .095f, .114f), .010f), 0x3f9af0, .3f);
        for (int i = 0; i < 6; i++)
        {
            // The half step puts the cords at 30, 90, 150 degrees and so on. They run from the top
            // of the crate, .13 + .09 = .22, out to the rim of the canopy.
            float a = (i + .5f) * MathF.Tau / 6;
            s.Add(Rod(At(.05f * MathF.Cos(a), .22f, .05f * MathF.Sin(a)), top + At(.36f * MathF.Cos(a), 0, .36f * MathF.Sin(a)), .012f), 0xfff8ee);
        }
        // A smaller egg, lowered by .04, is taken out of a larger one. That leaves a shell .06
        // thick at the crown and about .03 at the rim.
        var shell = Egg(top, At(.39f, .220f, .39f)) - Egg(top - At(0, .04f, 0), At(.365f, .200f, .365f));
        // The box begins at the height of `top` and keeps the upper half of the shell. The ring
        // added next covers the cut edge. The angle's measure grows by 6 in one round, and 6.25
        // keeps it positive, from 3.25 to 9.25.
        return s.Add(
                shell & Box(top + At(0, .17f, 0), At(.4f, .17f, .4f), .004f),
                Stripes(0xff7a2e, 0xfff2dc, p => MathF.Atan2(p.Z, p.X) * 6 / MathF.Tau + 6.25f),
                .3f
            )
            .Add(Ring(top + At(0, .005f, 0), .375f, .026f), 0xff7a2e, .3f)
            .Add(Ball(top + At(0, .225f, 0), .040f), Gold, .7f);
    }

    static Sculpture HotAirBalloon()
    {
        V centre = At(0, .74f, 0);
        var s = new Sculpture().Add(
            Melt(.10f, Ball(centre, .30f), Cone(At(0, .38f, 0), .07f, .20f, .16f, .02f)),
            p =>
            {
                // Twelve gores in three colours. Atan2 / Tau lies between -.5 and .5; adding 1
                // keeps the number between 6 and 18, as the remainder of a negative number is
                // negative in C# and would miss the first two colours. Twelve is a multiple of
                // three, so the order also holds across the seam.
                int i = (int)MathF.Floor((MathF.Atan2(p.Z, p.X) / MathF.Tau + 1) * 12) % 3;
                return Colour.Light(
                    i == 0 ? 0xf0485au
                    : i == 1 ? 0xffd23au
                    : 0x35b8f0u
                );
            },
            .35f
        );
        s.Add(Ring(At(0, .40f, 0), .085f, .016f), Gold, .6f).Add(Ring(centre, .305f, .014f), White, .4f);
        foreach (var (x, z) in new[] { (.06f, .06f), (-.06f, .06f), (.06f, -.06f), (-.06f, -.06f) })
            s.Add(Rod(At(x, .40f, z), At(x * 1.2f, .20f, z * 1.2f), .007f), DarkWood);
        s.Add(Box(At(0, .13f, 0), At(.095f, .075f, .095f), .03f), Stripes(0xb8773f, 0xdca564, p => p.Y * 24), .15f)
            .Add(Box(At(0, .205f, 0), At(.108f, .017f, .108f), .015f), 0xe0a45e);
        // Ribbons start on the balloon's skin just below its middle and slant by .3 radians. Their
        // lower ends keep a radius of .31 where the ball has narrowed to about .275, so they hang
        // free.
        for (int i = 0; i < 7; i++)
        {
            float a = i * MathF.Tau / 7;
            s.Add(
                Rod(At(.30f * MathF.Cos(a), .73f, .30f * MathF.Sin(a)), At(.31f * MathF.Cos(a + .3f), .62f, .31f * MathF.Sin(a + .3f)), .012f),
                i % 2 == 0 ? 0xff8fb8u : Gold,
                .3f
            );
        }
        return s;
    }

    static Sculpture Aeroplane()
    {
        const uint red = 0xf0483c,
            cream = 0xfff4e0;
        var s = new Sculpture();
        foreach (int side in new[] { -1, 1 })
        {
            Tyre(s, .17f, side * .130f, .070f, .030f, cream);
            s.Add(Rod(At(.17f, .07f, side * .130f), At(.12f, .20f, side * .05f), .020f), Steel, .4f);
        }
        // The nose points along x. Both rods meet at (-.05, .28) with nearly equal radii, .110 and
        // .105, so the body tapers to the tail without a step.
        s.Add(
            Melt(.05f, Rod(At(.20f, .27f, 0), At(-.05f, .28f, 0), .115f, .110f), Rod(At(-.05f, .28f, 0), At(-.38f, .33f, 0), .105f, .045f)),
            red,
            .5f
        );
        // two wings, one above the other
        s.Add(Box(At(.10f, .215f, 0), At(.105f, .022f, .43f), .020f), cream, .4f)
            .Add(Box(At(.12f, .49f, 0), At(.115f, .022f, .46f), .020f), red, .4f);
        // The struts span the gap between the wings at .215 and .49. A disc faces along z until it
        // is turned; a quarter turn about x lays it flat on the upper wing.
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(.10f, .22f, side * .30f), At(.12f, .48f, side * .30f), .018f), 0xe0a45e, .3f)
                .Add(Rod(At(.10f, .34f, side * .07f), At(.12f, .48f, side * .09f), .016f), 0xe0a45e, .3f)
                .Add(Disc(V.Zero, .060f, .010f, .006f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(.12f, .510f, side * .33f)), 0xffe07a, .4f);
        s.Add(Box(At(-.37f, .345f, 0), At(.060f, .016f, .17f), .014f), cream, .4f)
            .Add(Box(At(-.385f, .43f, 0), At(.055f, .090f, .018f), .016f), cream, .4f);
        // A quarter turn about y makes the engine's disc face forwards, along x.
        s.Add(Disc(V.Zero, .100f, .030f, .016f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(At(.325f, .27f, 0)), Steel, .4f)
            .Add(Ball(At(.375f, .27f, 0), .042f), Gold, .7f);
        // The blade's ends lie evenly about (.375, .27, 0), so it passes through the hub. Moving
        // the hub means moving both ends.
        return s.Add(Rod(At(.375f, .12f, -.09f), At(.375f, .42f, .09f), .024f), 0xe0a45e, .4f).Add(Ball(At(-.08f, .385f, 0), .060f), Glass, .9f, .2f);
    }

    static Sculpture Helicopter()
    {
        const uint orange = 0xff8a1e;
        var s = new Sculpture();
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(-.22f, .030f, side * .15f), At(.22f, .030f, side * .15f), .022f), Steel, .5f)
                .Add(Rod(At(.22f, .030f, side * .15f), At(.29f, .075f, side * .15f), .022f), Steel, .5f)
                .Add(Rod(At(.10f, .03f, side * .15f), At(.08f, .16f, side * .08f), .018f), Steel, .5f)
                .Add(Rod(At(-.12f, .03f, side * .15f), At(-.10f, .16f, side * .08f), .018f), Steel, .5f);
        // The glass egg reaches x = .31 and the hull only .29, so glass shows at the nose, while
        // its rear end at -.08 stays hidden inside.
        s.Add(Egg(At(.03f, .30f, 0), At(.26f, .180f, .170f)), p => Colour.Light(p.Y < .235f ? 0xfff4e0u : orange), .5f)
            .Add(Egg(At(.115f, .325f, 0), At(.195f, .140f, .158f)), 0x5cc8ff, .9f, .25f)
            .Add(Rod(At(-.14f, .33f, 0), At(-.50f, .38f, 0), .070f, .034f), orange, .5f)
            .Add(Box(At(-.50f, .44f, 0), At(.045f, .095f, .018f), .016f), orange, .5f)
            .Add(Disc(At(-.505f, .47f, .030f), .085f, .012f, .008f), 0xfff4e0, .4f)
            .Add(Ball(At(-.505f, .47f, .045f), .026f), Steel, .5f);
        s.Add(Rod(At(0, .46f, 0), At(0, .57f, 0), .030f), Steel, .5f).Add(Ball(At(0, .58f, 0), .046f), Gold, .7f);
        // Each box reaches .42 to both sides of the mast, so two of them, a quarter turn apart,
        // make four blades.
        foreach (float turn in new[] { .35f, .35f + MathF.PI / 2 })
            s.Add(Box(V.Zero, At(.42f, .012f, .040f), .010f).Turn(V.Zero, 0, turn, 0).Move(At(0, .575f, 0)), 0xfff8ee, .4f);
        return s;
    }

    static Sculpture Airship()
    {
        V centre = At(0, .60f, 0);
        // Narrow bands lie where x * 7 is close to a whole number, about every .143. The 20 keeps
        // the remainder positive: the tail at x = -.46 gives 16.78. The .60 in the side stripe
        // repeats the height of `centre` and must change with it.
        var s = new Sculpture().Add(
            Egg(centre, At(.46f, .185f, .185f)),
            p =>
                Colour.Light(
                    MathF.Abs((p.X * 7 + 20) % 1 - .5f) > .44f ? 0x8fb4dcu
                    : MathF.Abs(p.Y - .60f) < .035f ? 0x3f86e0u
                    : 0xd9e9f8u
                ),
            .7f
        );
        foreach (var (turn, colour) in new[] { (0f, 0x3f86e0u), (MathF.PI / 2, 0x3f86e0u) })
            s.Add(Box(At(-.41f, 0, 0), At(.075f, .155f, .012f), .012f).Turn(V.Zero, turn, 0, 0).Move(centre), colour, .5f);
        s.Add(Ball(centre + At(.45f, 0, 0), .034f), Gold, .7f);
        s.Add(Box(At(.02f, .345f, 0), At(.16f, .055f, .075f), .035f), 0xc9824a, .3f)
            .Add(Box(At(.02f, .400f, 0), At(.17f, .014f, .085f), .012f), Gold, .6f);
        for (int i = 0; i < 4; i++)
            s.Add(Disc(At(-.08f + i * .066f, .350f, .076f), .020f, .010f, .004f), 0xffe07a, .6f, .4f);
        foreach (float x in new[] { -.10f, .14f })
            s.Add(Rod(At(x, .40f, 0), At(x, .46f, 0), .010f), Iron);
        V hub = At(-.185f, .345f, 0);
        s.Add(Ball(hub, .024f), Gold, .7f);
        // The blade is first lifted off the origin, then turned about it, and moved to the hub
        // last; in another order the three blades would not spread from the hub.
        for (int i = 0; i < 3; i++)
            s.Add(
                Egg(At(0, .060f, 0), At(.009f, .062f, .024f)).Turn(V.Zero, i * MathF.Tau / 3 + .3f, 0, 0).Move(hub - At(.02f, 0, 0)),
                0xf0485a,
                .5f
            );
        for (int i = 0; i < 7; i++)
        {
            // The line of pennants sags as half a sine wave: .455 at both ends and .427 at i = 3.
            // The divisor must be a float, since whole division would give 0 up to i = 5.
            V at = At(-.13f + i * .052f, .455f - .028f * MathF.Sin(i / 6f * MathF.PI), .115f);
            s.Add(
                Cone(V.Zero, .018f, .002f, .042f, .003f).Turn(V.Zero, MathF.PI, 0, 0).Move(at),
                i % 3 == 0 ? 0xf0485au
                    : i % 3 == 1 ? Gold
                    : 0x6cc04au
            );
        }
        return s;
    }

    static Sculpture Rocket()
    {
        const uint red = 0xf0384a;
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .30f, .045f, .015f), 0x9a92b0, .2f)
            .Add(Cylinder(At(0, .04f, 0), .24f, .020f, .008f), 0xffc23a, .3f)
            .Add(Cone(At(0, .06f, 0), .105f, .085f, .07f, .010f), Steel, .5f);
        // The egg runs from 0 to .92; the box starts at .62 - .50 = .12 and cuts off its lower
        // end, so that the hull stands on the nozzle.
        var hull = Egg(At(0, .46f, 0), At(.190f, .46f, .190f)) & Box(At(0, .62f, 0), At(.3f, .50f, .3f), .001f);
        s.Add(hull, p => Colour.Light(p.Y > .70f || p.Y < .165f ? red : 0xfff8f2), .6f);
        // The inner corners of a fin, at x = .12 and .13, lie inside the hull, so no gap shows at
        // the root.
        foreach (float turn in new[] { 0, MathF.PI / 2, MathF.PI, -MathF.PI / 2 })
            s.Add(
                Plate(Polygon((.13f, .42f), (.19f, .36f), (.30f, .14f), (.30f, .03f), (.12f, .15f)), V.Zero, .026f, .5f).Turn(V.Zero, 0, turn, 0),
                red,
                .5f
            );
        // The window is a sculpture of its own so that `Facing` acts on it alone and leaves the
        // fins where they are.
        var window = new Sculpture()
            .Add(Disc(At(0, .54f, .172f), .096f, .024f, .012f), Gold, .7f)
            .Add(Disc(At(0, .54f, .184f), .072f, .022f, .012f), Glass, .9f, .25f);
        s.Add(Facing(window), V.Zero);
        return s.Add(Ball(At(0, .925f, 0), .034f), Gold, .8f);
    }

    static Sculpture Saucer()
    {
        // Everything hangs on this point. The lowest solid ends at .25 - .085 - .070 = .095, which
        // is how high the saucer hovers.
        V at = At(0, .25f, 0);
        var s = new Sculpture()
            .Add(Egg(at, At(.350f, .115f, .350f)), 0xc3cdf2, .8f)
            .Add(Egg(at + At(0, .065f, 0), At(.245f, .100f, .245f)), 0x7a54ee, .7f)
            .Add(Egg(at + At(0, .115f, 0), At(.185f, .245f, .185f)), 0x7fe8ff, .95f, .3f)
            .Add(Rod(at + At(0, .35f, 0), at + At(0, .46f, 0), .016f), 0x7a54ee, .5f)
            .Add(Ball(at + At(0, .48f, 0), .042f), 0xff5f7a, .7f, .3f)
            .Add(Egg(at - At(0, .085f, 0), At(.18f, .070f, .18f)), 0xffe27a, .5f, .7f);
        // At .055 above the middle the hull is about .307 wide, so lamps at .298 sit half sunk in
        // it. Their number is even, which lets the two colours alternate all the way round.
        for (int i = 0; i < 10; i++)
        {
            float a = (i + .5f) * MathF.Tau / 10;
            s.Add(Ball(at + At(.298f * MathF.Cos(a), .055f, .298f * MathF.Sin(a)), .036f), i % 2 == 0 ? 0xffd23au : 0xff5f7au, .7f, .4f);
        }
        return s;
    }
}
