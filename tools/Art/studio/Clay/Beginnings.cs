/*
 * Models garden, stage and sweet-shop pieces, each in a method of its own that returns a finished
 * Sculpture. Beginnings files these methods in _makers and must run before their keys are looked
 * up; nothing is built until a maker is invoked. The methods do not call one another and share
 * only that table. Within each, parts are added in fixed coordinates with y upwards, and local
 * helpers such as Lean and Lay give related parts the same tilt and lift.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The small beginnings of the garden, the theatre, the stars and the sweets.</summary>
static partial class Sculptures
{
    /// <summary>
    /// None of these makers reads its request, and the models keep the size they are built in.
    /// </summary>
    static void Beginnings()
    {
        _makers["flowerpot"] = _ => Flowerpot();
        _makers["fountain"] = _ => Fountain();
        _makers["lantern"] = _ => PaperLantern();
        _makers["windchime"] = _ => WindChime();
        _makers["moonmirror"] = _ => MoonMirror();
        _makers["toffee"] = _ => Toffee();
        _makers["lollipop"] = _ => Lollipop();
        _makers["cupcake"] = _ => Cupcake();
    }

    static Sculpture Flowerpot()
    {
        const uint clay = 0xe0784a;
        var s = new Sculpture()
            .Add(Cone(V.Zero, .125f, .175f, .22f, .015f), clay, .2f)
            .Add(Cylinder(At(0, .20f, 0), .205f, .065f, .020f), 0xf0925e, .2f)
            .Add(Cylinder(At(0, .225f, 0), .172f, .044f, .006f), 0x6a4030, .05f)
            .Add(Rod(At(0, .24f, 0), At(0, .52f, 0), .024f), 0x4fa048, .2f);
        // Mind the order: height comes last. The turn points each leaf's long axis away from the
        // stem, and .62 of the distance .20 puts its middle about .124 out, so that with a half
        // length of .115 its inner end comes close to the stem.
        foreach (var (x, z, y) in new[] { (.20f, .02f, .42f), (-.02f, .20f, .40f), (-.20f, -.02f, .44f), (.02f, -.20f, .42f) })
            s.Add(
                Egg(V.Zero, At(.115f, .022f, .058f)).Turn(V.Zero, 0, -MathF.Atan2(z, x), .5f).Move(At(x * .62f, y - .05f, z * .62f)),
                0x6cc84a,
                .25f
            );
        V head = At(.02f, .58f, .02f);
        for (int i = 0; i < 8; i++)
        {
            // A petal is first turned to its place in the ring, then tipped together with the
            // whole flower. With the two turns exchanged, each petal would tip in a direction of
            // its own.
            float a = i * MathF.Tau / 8;
            s.Add(
                Egg(At(.115f, 0, 0), At(.085f, .030f, .052f)).Turn(V.Zero, 0, -a, 0).Turn(V.Zero, .45f, MathF.PI / 4, 0).Move(head),
                0xff5f9a,
                .25f
            );
        }
        // The middle gets the petals' tilt and a small shift, which lifts it out of their plane.
        return s.Add(Egg(V.Zero, At(.070f, .045f, .070f)).Turn(V.Zero, .45f, MathF.PI / 4, 0).Move(head + At(.01f, .015f, .01f)), Gold, .3f);
    }

    static Sculpture Fountain()
    {
        const uint marble = 0xf4ecfa,
            water = 0x3fc0f6;
        // The basin's hollow has a radius of .325 and the water .330, so the water runs a little
        // into the marble and no gap shows at its edge. Its surface lies at .13, below the rim at
        // .17.
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .42f, .045f, .015f), Stone)
            .Add(Cylinder(At(0, .03f, 0), .385f, .14f, .030f) - Cylinder(At(0, .10f, 0), .325f, .2f, .010f), marble, .3f)
            .Add(Cylinder(At(0, .06f, 0), .330f, .070f, .004f), water, .9f, .25f)
            .Add(Cone(At(0, .10f, 0), .085f, .055f, .26f, .015f), marble, .3f)
            .Add(Cone(At(0, .32f, 0), .070f, .190f, .085f, .022f), marble, .3f)
            .Add(Cylinder(At(0, .410f, 0), .165f, .030f, .006f), water, .9f, .25f);
        for (int i = 0; i < 8; i++)
        {
            // The half step sets the streams at 22.5 degrees, 67.5 and so on. Each goes from the
            // upper bowl over its rim and ends at .13, the level of the lower water.
            float a = (i + .5f) * MathF.Tau / 8,
                c = MathF.Cos(a),
                d = MathF.Sin(a);
            s.Add(
                Melt(
                    .02f,
                    Rod(At(.19f * c, .42f, .19f * d), At(.235f * c, .37f, .235f * d), .026f),
                    Rod(At(.235f * c, .37f, .235f * d), At(.255f * c, .13f, .255f * d), .026f, .032f)
                ),
                0xa8ecff,
                .9f,
                .3f
            );
        }
        // the jet opens like a flower
        for (int i = 0; i < 6; i++)
        {
            float a = i * MathF.Tau / 6;
            // Gives the point at a distance from the axis and a height, in the upright plane of
            // this arm; the four points climb to .68 and bend down to .63.
            V On(float out1, float y) => At(out1 * MathF.Cos(a), y, out1 * MathF.Sin(a));
            s.Add(Lock([On(.01f, .40f), On(.03f, .62f), On(.09f, .68f), On(.14f, .63f)], .030f, .022f), 0xb8f0ff, .9f, .3f);
        }
        return s;
    }

    static Sculpture PaperLantern()
    {
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .17f, .050f, .015f), DarkWood, .3f)
            .Add(Cylinder(At(0, .045f, 0), .11f, .040f, .012f), Gold, .6f);
        // Folds and colours use the same cosine of 88 times the height, so they stay in step,
        // about .071 apart. Change both factors together.
        s.Add(
            Egg(At(0, .33f, 0), At(.235f, .265f, .235f)).Rough(p => .010f * MathF.Cos(p.Y * 88)),
            p => V.Lerp(Colour.Light(0xf0382e), Colour.Light(0xff9a3a), .5f + .5f * MathF.Cos(p.Y * 88)),
            .25f,
            .18f
        );
        s.Add(Cylinder(At(0, .560f, 0), .115f, .050f, .015f), Gold, .6f)
            .Add(Ring(V.Zero, .060f, .016f).Turn(V.Zero, MathF.PI / 2, MathF.PI / 4, 0).Move(At(0, .655f, 0)), DarkWood, .3f);
        return s;
    }

    static Sculpture WindChime()
    {
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .22f, .050f, .018f), Wood, .3f)
            .Add(Lock([At(-.18f, .03f, 0), At(-.22f, .72f, 0), At(-.12f, .84f, 0), At(.06f, .84f, 0)], .034f, .034f), Wood, .3f);
        // The hanging parts are placed from here; the cord runs from this point up to the end of
        // the frame's arm at .84.
        V top = At(.06f, .66f, 0);
        // The star is laid flat by the first turn and only then spun about the upright axis, and
        // rests just above the disc, whose top is at .69.
        s.Add(Rod(top, At(.06f, .84f, 0), .014f), 0xfff2dc)
            .Add(Cylinder(top - At(0, .03f, 0), .190f, .060f, .028f), 0x4a6cf0, .7f)
            .Add(
                Star(V.Zero, .13f, .014f, .008f).Turn(V.Zero, -MathF.PI / 2, 0, 0).Turn(V.Zero, 0, .4f, 0).Move(top + At(0, .035f, 0)),
                0xffe58a,
                .6f,
                .2f
            );
        for (int i = 0; i < 5; i++)
        {
            // The angles run from about .13 to 3.01, so each sine is positive and the tubes hang
            // on the +z side.
            float a = MathF.PI / 2 + (i - 2) * .72f; // in a half circle, so that none hides another
            // The tubes start at the disc's underside and grow from .20 to .42 in length; the
            // longest ends at .21, clear of the foot.
            V at = top + At(.150f * MathF.Cos(a), -.03f, .150f * MathF.Sin(a));
            s.Add(Rod(at, at - At(0, .20f + .055f * i, 0), .030f), 0xffd25e, .8f);
        }
        return Facing(s);
    }

    static Sculpture MoonMirror()
    {
        // Frame, glass and crescent must all pass through this, or they would no longer lie in one
        // tilted plane.
        static Solid Lean(Solid part) => part.Turn(V.Zero, -.14f, 0, 0).Move(At(0, .42f, 0));
        // The outline is an ellipse .30 + grow high and .78 of that wide, measured from the
        // middle: a grow of .045 gives .345 by .269. Dividing x by .78 steepens the distance, and
        // the factor .78 outside makes up for it, so it does not overstate how far the edge is.
        Solid Oval(float grow, float half) =>
            Plate((x, y) => (new System.Numerics.Vector2(x / .78f, y).Length() - .30f - grow) * .78f, V.Zero, half, .36f + grow, half * .6f);
        // The glass is smaller than the frame but moved forward by .030, so its face comes to
        // .050, in front of the frame's .040. The clamp is needed because Lerp runs on past its
        // end colours for shares outside 0 to 1.
        var s = new Sculpture()
            .Add(Lean(Oval(.045f, .040f)), Gold, .7f)
            .Add(
                Lean(Oval(-.010f, .020f).Move(At(0, 0, .030f))),
                p => V.Lerp(Colour.Light(0x3f9af0), Colour.Light(0xd8f6ff), Math.Clamp(p.Y * 1.6f - .2f + p.X * .5f, 0, 1)),
                .8f,
                .35f
            );
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .315f, .035f, .14f), At(side * .315f, .035f, -.14f), .034f), 0x4a48c8, .5f)
                .Add(Rod(At(side * .315f, .03f, 0), At(side * .315f, .47f, 0), .030f), 0x4a48c8, .5f)
                .Add(Ball(At(side * .315f, .50f, 0), .046f), Gold, .8f);
        s.Add(Rod(At(-.315f, .075f, 0), At(.315f, .075f, 0), .026f), 0x4a48c8, .5f);
        // a crescent on the frame
        s.Add(Lean(Disc(At(0, .405f, 0), .100f, .036f, .018f) - Disc(At(.040f, .445f, 0), .072f, .1f, .004f)), 0xffe58a, .6f, .2f);
        // Adding the whole at size 1 turns frame, glass and stand together by .45.
        return new Sculpture().Add(s, V.Zero, 1, .45f);
    }

    static Sculpture Toffee()
    {
        // The lift equals the egg's half height, so the toffee rests on the ground.
        static Solid Lay(Solid part) => part.Turn(V.Zero, 0, .35f, 0).Move(At(0, .155f, 0));
        // Undoes Lay by hand: .155 is its lift, and .94 and .34 are the cosine and sine of its .35
        // turn, so they must change with it. Six steps go round and p.X winds them into a spiral;
        // the 8 keeps the result positive.
        var wrap = Stripes(0xf0384a, 0xffc23a, p => MathF.Atan2(p.Y - .155f, p.Z * .94f + p.X * .34f) * 6 / MathF.Tau + p.X * 2.2f + 8);
        var s = new Sculpture().Add(Lay(Egg(V.Zero, At(.205f, .155f, .155f))), wrap, .6f);
        // The folds are cut while the cone still stands upright around its own axis, so Rough has
        // to come before the turns. The sign of side then lays its wide end outwards, and the
        // narrow one starts at .185, inside the egg's .205.
        foreach (int side in new[] { -1, 1 })
            s.Add(
                    Lay(
                        Cone(V.Zero, .035f, .135f, .145f, .016f)
                            .Rough(p => .020f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 7))
                            .Turn(V.Zero, 0, 0, side * -MathF.PI / 2)
                            .Move(At(side * .185f, 0, 0))
                    ),
                    0xf0384a,
                    .5f
                )
                .Add(Lay(Ring(V.Zero, .048f, .022f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(At(side * .195f, 0, 0))), 0xffc23a, .5f);
        return s;
    }

    static Sculpture Lollipop()
    {
        V at = At(0, .50f, 0);
        uint[] colours = [0xff4f7a, 0xfff6ee, 0xffb42a, 0xfff6ee, 0x3fb4f4, 0xfff6ee];
        var s = new Sculpture()
            .Add(Egg(V.Zero, At(.20f, .085f, .20f)).Grounded(), 0xfff2f6, .2f)
            .Add(Rod(At(0, .03f, 0), At(0, .40f, 0), .028f), 0xfff8ee, .4f);
        s.Add(
            Disc(at, .245f, .062f, .050f),
            p =>
            {
                // Angle and radius add up to a spiral of about half a turn from the middle to the
                // rim. Where Atan2 jumps, t changes by a whole turn, which the fraction below
                // drops, so there is no seam.
                float x = p.X - at.X,
                    y = p.Y - at.Y,
                    t = MathF.Atan2(y, x) / MathF.Tau + MathF.Sqrt(x * x + y * y) * 2.2f + 2;
                // The fraction picks one of six sectors: straight right at a radius of .1, t is
                // 2.22, and .22 times 6 gives index 1.
                return Colour.Light(colours[(int)((t - MathF.Floor(t)) * 6) % 6]);
            },
            .7f
        );
        return new Sculpture().Add(s, V.Zero, 1, .45f);
    }

    static Sculpture Cupcake()
    {
        // Folds and stripes both go round 18 times and so keep step; the quarter in 20.25 sets how
        // they lie to each other, and the 20 keeps the value positive.
        var s = new Sculpture()
            .Add(
                Cone(V.Zero, .185f, .265f, .24f, .012f).Rough(p => .010f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 18)),
                Stripes(0x3fa8f4, 0x8fd4ff, p => MathF.Atan2(p.Z, p.X) * 18 / MathF.Tau + 20.25f),
                .3f
            )
            .Add(Cylinder(At(0, .215f, 0), .262f, .050f, .022f), 0xc9824a, .1f);
        // The three layers overlap: the first reaches up to .388 and the second starts at .337, so
        // no gap opens between them.
        foreach (var (y, r) in new[] { (.31f, .235f), (.415f, .170f), (.505f, .105f) })
            s.Add(Egg(At(0, y, 0), At(r + .035f, .078f, r + .035f)), 0xff8fc0, .4f);
        // The sprinkles are set by hand near the surface of the cream and must be moved if a layer
        // changes.
        foreach (
            var (x, y, z, c) in new[] {
                (.17f, .375f, .10f, 0xffe05au),
                (.06f, .355f, .205f, 0x5fd0ffu),
                (-.07f, .45f, .16f, 0xffffffu),
                (.16f, .46f, .03f, 0xffffffu),
                (.09f, .50f, .09f, 0xffe05au),
                (.21f, .34f, -.06f, 0x5fd0ffu),
                (-.16f, .36f, .14f, 0xffe05au)
            }
        )
            s.Add(Ball(At(x, y, z), .022f), c, .4f);
        // The cherry's lowest point is .55 and the cream's top .583, so it sits slightly sunk in.
        return s.Add(Ball(At(0, .620f, 0), .070f), 0xf0304a, .85f);
    }
}
