/*
 * Builds a fishing rod with its catch, an open oyster, a sleeping moon and a ringed planet from
 * distance-function solids, each joined to a colour or a function that colours a point. SeaAndSky
 * only stores a lambda per name in _makers, which the other sculpture groups fill too, so a model
 * is built when its lambda is called. The lambda passes the finished sculpture through Facing and
 * then Sized. Where a solid is tilted, its paint has to undo the same tilt, so both read one
 * shared constant.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What a sailor pulls out of the water, and what a stargazer would like to take down.</summary>
static partial class Sculptures
{
    static void SeaAndSky()
    {
        _makers["fishingrod"] = _ => Facing(FishingRod()).Sized(1.5f);
        _makers["oyster"] = _ => Facing(Oyster()).Sized(1.3f);
        _makers["papermoon"] = _ => Facing(PaperMoon()).Sized(1.5f);
        _makers["ringedplanet"] = _ => Facing(RingedPlanet()).Sized(1.4f);
    }

    /// <summary>It stands bent under its catch.</summary>
    static Sculpture FishingRod()
    {
        const uint scales = 0xff8a2a,
            fins = 0xf0502a;
        V top = At(.180f, .245f, 0),
            reel = At(.180f, .185f, .070f),
            tip = At(-.110f, .560f, .02f),
            mouth = At(-.110f, .470f, .02f);
        // Parts of the fish are modelled with the mouth at the origin and the body hanging down Y.
        // The turn comes before the move so that the fish swings about its mouth and stays on the
        // line.
        Solid Hanging(Solid part) => part.Turn(V.Zero, 0, 0, -.40f).Move(mouth);
        var s = new Sculpture()
            .Add(Rod(At(.180f, .035f, 0), top, .040f, .034f), 0xf0b878, .2f)
            .Add(Ring(top, .026f, .016f), Gold, .7f)
            .Add(Bent(top, At(.150f, .740f, 0), tip, .023f), 0x8a4a34, .5f)
            // a reel full of line, with its crank to the right
            .Add(Rod(reel - At(.045f, 0, 0), reel + At(.045f, 0, 0), .042f), White, .3f)
            .Add(Rod(reel + At(.06f, 0, 0), reel + At(.115f, .02f, 0), .014f), Silver, .8f)
            .Add(Ball(reel + At(.125f, .045f, .01f), .026f), 0xf0304a, .6f);
        foreach (int x in new[] { -1, 1 })
            s.Add(Disc(V.Zero, .060f, .012f, .010f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(reel + At(x * .050f, 0, 0)), 0xf0304a, .6f)
                .Add(Hanging(Egg(V.Zero, At(.032f, .075f, .020f)).Turn(V.Zero, 0, 0, x * .70f).Move(At(x * .042f, -.300f, 0))), fins, .6f);
        return s.Add(Rod(tip, mouth, .012f), White, .2f, .2f)
            .Add(Hanging(Melt(.03f, Egg(At(0, -.110f, 0), At(.078f, .120f, .055f)), Rod(At(0, -.20f, 0), At(0, -.26f, 0), .030f, .022f))), scales, .7f)
            .Add(Hanging(Egg(V.Zero, At(.030f, .070f, .018f)).Turn(V.Zero, 0, 0, -.2f).Move(At(-.075f, -.125f, 0))), fins, .6f)
            .Add(Hanging(Egg(V.Zero, At(.022f, .042f, .014f)).Turn(V.Zero, 0, 0, .5f).Move(At(.010f, -.150f, .054f))), fins, .6f)
            .Add(Hanging(Ball(At(.014f, -.060f, .040f), .026f)), White, .6f)
            .Add(Hanging(Ball(At(.016f, -.058f, .056f), .017f)), Eye, .9f);
    }

    static Sculpture Oyster()
    {
        const float wide = .255f;
        V nacre = Colour.Light(0xf8eeff),
            blush = Colour.Light(0xffd0e6),
            shell = Colour.Light(0x7a5a94),
            ridge = Colour.Light(0xb090c4);
        // A bowl that opens upwards, with ribs that run to its hinge: at the back of the lower one, at the front of the upper one.
        static float Rib(V p, int hinge) => MathF.Cos(MathF.Atan2(p.X, p.Z * hinge + wide * 1.2f) * 15);
        // The hollow serves twice, to carve a valve and to tell Paint where the inside is, so both
        // need the same depth. At .11 its floor lies at .012 - .090 = -.078, which leaves .032 of
        // shell below it.
        static Solid Hollow(float deep)
        {
            V middle = At(0, .012f, 0),
                size = At(wide - .036f, deep - .020f, wide - .050f);
            // An egg's own distance is too long inside a flat one: light would pass through the wall.
            return Egg(middle, size) with { Distance = p => (((p - middle) / size).Length() - 1) * size.Y };
        }
        // The box ends at -.5 + .512 = .012, the height of the hollow's middle, so the rim is cut
        // where the hollow is widest. Ribs go on before the hollow is taken out, which keeps the
        // inside smooth.
        static Solid Valve(float deep, int hinge) =>
            (Egg(V.Zero, At(wide, deep, wide * .92f)) & Box(At(0, -.5f, 0), At(1, .512f, 1), .001f)).Rough(p => -.012f * Rib(p, hinge)) - Hollow(deep);
        Func<V, V> Paint(float deep, int hinge)
        {
            var hollow = Hollow(deep);
            return p => hollow.Distance(p) < .006f
                ? V.Lerp(nacre, blush, .5f + .5f * Rib(p, hinge))
                : V.Lerp(shell, ridge, .5f + .5f * Rib(p, hinge));
        }
        const float lean = 1.15f;
        V up = At(0, .305f, -.165f);
        // The upper valve is turned as a solid, so its paint must carry a point back first:
        // subtract up, then turn by -lean about X. Change the turn or the move below and this
        // inverse has to follow, or ribs and nacre slide off the shell.
        var (sin, cos) = MathF.SinCos(lean);
        var upper = Paint(.10f, -1);
        return new Sculpture()
            .Add(new Sculpture().Add(Valve(.11f, 1), Paint(.11f, 1), .5f), At(0, .108f, .03f))
            .Add(
                Valve(.10f, -1).Turn(V.Zero, lean, 0, 0).Move(up),
                p => upper(At(p.X, (p.Y - up.Y) * cos + (p.Z - up.Z) * sin, (p.Z - up.Z) * cos - (p.Y - up.Y) * sin)),
                .5f
            )
            .Add(Egg(At(0, .095f, .03f), At(.185f, .050f, .160f)), 0xffb4a8, .6f)
            .Add(Ball(At(0, .185f, .060f), .088f), 0xfffaff, .95f, .12f);
    }

    /// <summary>Of gilded paper, asleep, with a star on a thread.</summary>
    static Sculpture PaperMoon()
    {
        const float far = .185f,
            fat = .100f,
            half = 2.25f,
            lean = -.35f,
            flat = 2.2f;
        V middle = At(-.02f, .275f, 0);
        // A horn at either end of an arc that opens to the upper left.
        (float Aside, float Thick) Across(V p)
        {
            // The angle is measured from the thickest spot and folded into half a turn either way,
            // then held within the arc, so a point in the gap measures to the nearer horn. An
            // angle of 3.0 gives 3.35, folds to -2.93 and is held at -2.25.
            float x = p.X - middle.X,
                y = p.Y - middle.Y,
                turn = Math.Clamp(MathF.IEEERemainder(MathF.Atan2(y, x) - lean, MathF.Tau), -half, half);
            var (sin, cos) = MathF.SinCos(turn + lean);
            return (MathF.Sqrt((x - cos * far) * (x - cos * far) + (y - sin * far) * (y - sin * far)), .008f + fat * MathF.Cos(turn / half * MathF.PI / 2));
        }
        var crescent = new Solid(
            p =>
            {
                // Depth counts 2.2 times in the square, which flattens the moon but stretches
                // distances by up to 1.48. The factor .66 lies just under 1 / 1.48, so a step
                // along a ray does not overshoot the surface.
                var (aside, thick) = Across(p);
                return (MathF.Sqrt(aside * aside + p.Z * p.Z * flat) - thick) * .66f;
            },
            middle,
            far + fat
        );
        // Solves the crescent's own formula for Z, to lay the face on its front. Where thick is
        // .108 and aside is 0 that gives .073; outside the outline the Max yields 0 instead of the
        // root of a negative number.
        V On(float x, float y)
        {
            var (aside, thick) = Across(At(x, y, 0));
            return At(x, y, MathF.Sqrt(MathF.Max(0, thick * thick - aside * aside) / flat));
        }
        Solid Curve(float x, float y, float wide)
        {
            // Seven points from -3 to 3 make a shallow bowl for a closed eye or a smile. With wide
            // at .040 the ends lie .040 to either side and 9 * .040 / 14 = .026 higher.
            V Point(int i) => On(x + i * wide / 3, y + i * i * wide / 14);
            return Melt(.002f, [.. Enumerable.Range(-3, 6).Select(i => Rod(Point(i), Point(i + 1), .011f))]);
        }
        V horn = middle + At(MathF.Cos(lean + half - .12f), MathF.Sin(lean + half - .12f), 0) * far,
            star = horn - At(0, .150f, 0);
        return new Sculpture()
            .Add(crescent, Rise(0xffb41e, 0xffe06a, .05f, .45f), .5f, .06f)
            .Add(Curve(.140f, .245f, .040f), 0x7a4636, .3f)
            .Add(Curve(.085f, .160f, .024f), 0x7a4636, .3f)
            .Add(Egg(On(.155f, .185f), At(.032f, .022f, .012f)), 0xff8a5a, .3f)
            .Add(Rod(horn, star, .011f), White, .2f, .2f)
            .Add(Star(star, .080f, .016f, .014f), 0xfffbe0, .5f, .35f);
    }

    static Sculpture RingedPlanet()
    {
        V middle = At(0, .225f, 0);
        V[] bands = [.. new uint[] { 0xf07a3a, 0xffa04a, 0xffc98a, 0xff9a4a, 0xf0703a, 0xffb870, 0xf58a42 }.Select(Colour.Light)];
        const float lean = -.42f;
        // The inner cylinder is far taller than the outer one, so it cuts clean through both
        // faces. It leaves a gap of .235 - .180 = .055 round the planet.
        var hoop = (Cylinder(At(0, -.013f, 0), .335f, .026f, .012f) - Cylinder(At(0, -.1f, 0), .235f, .2f, .001f)).Turn(V.Zero, .10f, 0, lean).Move(middle);
        V light = Colour.Light(0xffe27a),
            dark = Colour.Light(0xe89a3a);
        float c = MathF.Cos(lean),
            s = MathF.Sin(lean);
        // Height along the leaning axis runs from -1 to 1 and is mapped to 0 to 7, so the equator
        // gives 3.5 and takes band 3. The clamp catches the pole, where 7 would be past the last
        // band.
        return new Sculpture()
            .Add(
                Ball(middle, .180f),
                p => bands[Math.Clamp((int)((((p.Y - middle.Y) * c - (p.X - middle.X) * s) / .180f + 1) * 3.5f), 0, 6)],
                .5f
            )
            .Add(hoop, p => (p - middle).Length() is > .262f and < .285f ? dark : light, .6f, .05f);
    }
}
