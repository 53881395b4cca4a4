/*
 * Registers makers for sewing things, knitted clothes and a flier's outfit in the shared table
 * `_makers`. Each maker calls one builder, which joins solids with their colours into a sculpture;
 * most then pass through Facing or Laid, and all through Sized. Add changes the sculpture it is
 * called on and also returns it, so the builders both chain it and call it in loops. Parts that
 * come in pairs are either built once and added twice, or built for x = -1 and x = 1, where x
 * mirrors positions and angles.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What is sewn and knitted, what it is made with, and what a flier wears of it.</summary>
static partial class Sculptures
{
    static void Needlework()
    {
        _makers["safetypin"] = _ => Laid(SafetyPin(), .055f, MathF.PI / 2).Sized(1.3f);
        _makers["needle"] = _ => Facing(Needle()).Sized(1.2f);
        _makers["wool"] = _ => Facing(BallOfWool()).Sized(1.25f);
        _makers["socks"] = _ => Facing(Socks()).Sized(1.35f);
        // Gloves turns each glove itself, so neither Facing nor Laid is applied here.
        _makers["gloves"] = _ => Gloves().Sized(1.3f);
        _makers["scarf"] = _ => Facing(Scarf()).Sized(1.2f);
        _makers["goggles"] = _ => Facing(Goggles()).Sized(1.25f);
        _makers["feather"] = _ => Laid(LooseFeather(), .045f, .15f, 1.40f).Sized(1.35f);
        _makers["wings"] = _ => Facing(Wings()).Sized(1.25f);
    }

    /// <summary>
    /// The ring is turned about the origin and only then moved, so that it spins on its own centre.
    /// Its radius of .076 brings it to the feet of both wires at x = -.075 and .075, and the blue
    /// cap hides their upper ends.
    /// </summary>
    static Sculpture SafetyPin()
    {
        const uint wire = BrightSteel;
        return new Sculpture()
            .Add(Rod(At(-.075f, -.26f, 0), At(-.085f, .22f, 0), .030f), wire, .85f)
            .Add(Curve([At(.075f, -.26f, 0), At(.125f, -.02f, 0), At(.085f, .22f, 0)], .028f, .028f), wire, .85f)
            .Add(Ring(V.Zero, .076f, .030f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, -.27f, 0)), wire, .85f)
            .Add(Box(At(0, .265f, .005f), At(.130f, .075f, .058f), .050f), 0x2f8ff0, .7f);
    }

    /// <summary>It is stuck into the cushion, with a thread in its eye.</summary>
    static Sculpture Needle()
    {
        const uint steel = BrightSteel,
            thread = 0x3038b0;
        // The eye is built from the needle's own direction: side is square to it and .040 long,
        // and eye lies .075 beyond the top. The steel loop goes up on one side and returns on the
        // other to where it began. Only the first three points of the thread follow the eye; the
        // rest are fixed and must be moved by hand if foot or top changes. A needle along z would
        // leave side without a direction.
        V foot = At(-.17f, -.04f, .06f),
            top = At(.060f, .40f, -.02f),
            along = V.Normalize(top - foot),
            side = V.Normalize(V.Cross(along, V.UnitZ)) * .040f,
            eye = top + along * .075f;
        return new Sculpture()
            .Add(Rod(foot, top, .018f, .040f), steel, .9f)
            .Add(
                Curve(
                    [
                        top,
                        eye - along * .03f + side,
                        eye + along * .03f + side,
                        eye + along * .075f,
                        eye + along * .03f - side,
                        eye - along * .03f - side,
                        top,
                    ],
                    .021f,
                    .021f
                ),
                steel,
                .9f
            )
            .Add(
                Curve(
                    [
                        eye - At(.10f, .12f, -.07f),
                        eye - At(.045f, .02f, -.06f),
                        eye,
                        At(.230f, .400f, .02f),
                        At(.270f, .200f, .04f),
                        At(.235f, .040f, .09f),
                        At(.120f, .032f, .19f),
                        At(.010f, .032f, .17f),
                        At(.030f, .032f, .07f),
                        At(.140f, .032f, .06f),
                    ],
                    .021f,
                    .021f
                ),
                thread,
                .4f
            );
    }

    static Sculpture BallOfWool()
    {
        const uint yarn = 0x3f9cf5,
            light = 0x74bcff;
        V middle = At(0, .230f, 0);
        const float round = .190f,
            thick = .024f;
        var s = new Sculpture();
        // Wound about three axes: each band lies on those below.
        foreach (var (x, z, threads, over) in new[] { (.45f, .75f, 5, 0f), (1.00f, -.80f, 2, .022f), (.15f, -.10f, 1, .044f) })
            for (int i = -threads; i <= threads; i++)
            {
                // Rings are stacked like circles of latitude: turn is the latitude, its sine gives
                // the height and its cosine the radius. Neighbours lie 1.62 thread radii apart,
                // less than the 2 at which they would just touch, so they overlap. The three bands
                // have 11, 5 and 3 rings, and over lifts each later band by .022 more.
                float turn = i * thick * 1.62f / round,
                    far = round + over;
                s.Add(
                    Ring(At(0, far * MathF.Sin(turn), 0), far * MathF.Cos(turn), thick).Turn(V.Zero, x, 0, z).Move(middle),
                    i % 2 == 0 ? yarn : light,
                    .2f
                );
            }
        s.Add(Ball(middle, round), 0x2f7fe0, .2f);
        foreach (int x in new[] { -1, 1 })
        {
            // Each needle starts a little beyond the middle, on the side away from its knob, so
            // the two cross inside the ball.
            V knob = middle + At(x * .235f, .275f, -.04f);
            s.Add(Rod(middle - At(x * .05f, .05f, 0), knob, .018f), 0xf4c070, .5f).Add(Ball(knob, .040f), 0xffc82e, .6f);
        }
        return s.Add(Curve([At(.08f, .050f, .14f), At(.17f, .035f, .22f), At(.27f, .035f, .17f), At(.30f, .035f, .05f)], .025f, .025f), light, .2f);
    }

    static Sculpture Socks()
    {
        V green = Colour.Light(0x25b07a),
            yellow = Colour.Light(0xffd23c),
            white = Colour.Light(0xfffaf0);
        // The first case that fits wins, so toe and heel go before the cuff and the stripes.
        // Stripes are .036 high and start at .155: height .20 gives 1.25, floored to 1, which is
        // yellow, while .24 gives 2, which is green. The lower limit also keeps the floor from
        // going negative, where the remainder would be -1 and not 1.
        V Paint(V p) =>
            p.Z > .165f || p.Y - p.Z * .9f < .105f && p.Z < .03f ? yellow
            : p.Y > .300f ? white
            : p.Y > .155f && MathF.Floor((p.Y - .155f) / .036f) % 2 == 1 ? yellow
            : green;
        // The opening is cut after the melting, which would otherwise round it over.
        var sock = new Sculpture().Add(
            Melt(
                .05f,
                Rod(At(0, .300f, -.010f), At(0, .095f, 0), .086f, .080f),
                Rod(At(0, .080f, .01f), At(0, .076f, .185f), .080f, .076f),
                Ring(At(0, .335f, -.010f), .066f, .034f)
            ) - Rod(At(0, .37f, -.010f), At(0, .50f, -.010f), .056f),
            Paint,
            .15f
        );
        return new Sculpture().Add(sock, At(-.055f, 0, -.140f), 1, -1.05f).Add(sock, At(.130f, 0, .060f), 1, -1.05f);
    }

    /// <summary>Of leather, with a cuff of fur.</summary>
    static Sculpture Gloves()
    {
        const uint leather = 0xd8763a,
            seam = 0xa04a28;
        // The sign of thumb sets the side the thumb is on; all else is symmetrical, so 1 and -1
        // give a matching pair. Fingers fan out because x is scaled by .85 at the root and 1.18 at
        // the tip, so an outer one runs from .066 to .092.
        static Sculpture Glove(int thumb)
        {
            V wrist = At(0, -.13f, .02f);
            var fingers = new[] { (-.078f, .145f), (-.027f, .185f), (.027f, .185f), (.078f, .145f) };
            var s = new Sculpture().Add(
                Melt(
                    .016f,
                    [
                        Egg(At(0, -.005f, 0), At(.118f, .125f, .060f)),
                        Rod(wrist, At(0, 0, 0), .080f, .060f),
                        .. fingers.Select(f => Rod(At(f.Item1 * .85f, .05f, 0), At(f.Item1 * 1.18f, f.Item2, 0), .032f)),
                        Rod(At(thumb * .07f, -.03f, 0), At(thumb * .165f, .055f, .01f), .036f),
                    ]
                ),
                leather,
                .5f
            );
            foreach (int x in new[] { -1, 0, 1 })
                s.Add(Rod(At(x * .040f, -.045f, .056f), At(x * .044f, .030f, .050f), .009f), seam, .3f);
            // Five balls .042 apart, each .060 in radius, melt into one lumpy roll around the
            // wrist.
            s.Add(Melt(.03f, [.. Enumerable.Range(0, 5).Select(i => Ball(wrist + At((i - 2) * .042f, -.030f, .006f), .060f))]), 0xfff6e6, .1f);
            return s;
        }
        return new Sculpture()
            .Add(Glove(1), At(-.125f, .080f, .125f), 1, MathF.PI / 4 + .12f, 1.30f)
            .Add(Glove(-1), At(.125f, .080f, -.125f), 1, MathF.PI / 4 - .12f, 1.30f);
    }

    /// <summary>Tied to a ring, with both ends hanging down.</summary>
    static Sculpture Scarf()
    {
        V red = Colour.Light(0xf0344a),
            white = Colour.Light(0xfff6ea);
        // IEEERemainder gives the signed distance to the nearest multiple of .785, about an eighth
        // of a turn, which makes eight white stripes around the coil. Straight ahead the angle is
        // 0, the remainder .35, and the wool red; at .5 it is .065, and white.
        V Ringed(V p) => MathF.Abs(MathF.IEEERemainder(MathF.Atan2(p.X, p.Z) + .35f, .785f)) < .20f ? white : red;
        Solid Coil(float y, float radius, float thick) => Ring(At(0, y, 0), radius, thick).Rough(p => .005f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 44));
        var s = new Sculpture().Add(Coil(.100f, .195f, .108f), Ringed, .1f);
        var end = new Sculpture().Add(
            Box(At(0, -.10f, 0), At(.075f, .135f, .030f), .028f).Rough(p => .004f * MathF.Cos(p.X * 170)),
            p => p.Y is < -.135f and > -.185f or < -.035f and > -.085f ? white : red,
            .1f
        );
        // The fringe is put on before the end is placed, so both hanging ends have it. Strands
        // start at -.23, just inside the lower edge of the cloth.
        for (int i = 0; i < 4; i++)
            end.Add(Rod(At((i - 1.5f) * .038f, -.23f, 0), At((i - 1.5f) * .042f, -.285f, .004f), .017f), 0xffd23c, .2f);
        return s.Add(end, At(-.055f, .160f, .285f), .75f, -.30f, .85f)
            .Add(end, At(.070f, .170f, .280f), .75f, .30f, .85f)
            .Add(Egg(At(0, .165f, .235f), At(.095f, .080f, .085f)).Rough(p => .004f * MathF.Cos(p.X * 120)), 0xe02842, .1f);
    }

    static Sculpture Goggles()
    {
        const uint leather = 0x8a4a34;
        var s = new Sculpture()
            .Add(Cylinder(At(0, .045f, -.05f), .245f, .085f, .014f) - Cylinder(At(0, 0, -.05f), .215f, .3f, .001f), leather, .4f)
            .Add(Box(At(0, .085f, -.29f), At(.035f, .058f, .022f), .014f), Gold, .8f)
            .Add(Rod(At(-.05f, .125f, .185f), At(.05f, .125f, .185f), .032f), Gold, .8f);
        foreach (int x in new[] { -1, 1 })
        {
            // Each of the three eggs is smaller than the one before but reaches further forward,
            // to .070, .092 and .106, so leather and gold remain visible as rims around the glass.
            var eye = new Sculpture()
                .Add(Egg(V.Zero, At(.150f, .128f, .070f)), leather, .4f)
                .Add(Egg(At(0, 0, .030f), At(.134f, .112f, .062f)), Gold, .8f)
                .Add(Egg(At(0, 0, .050f), At(.108f, .088f, .056f)), Rise(0x1f8ff0, 0x9ae6ff, -.08f, .08f), .95f, .12f)
                .Add(Rod(At(-.050f, .030f, .092f), At(-.012f, .052f, .090f), .011f), 0xffffff, .5f, .6f);
            s.Add(eye, At(x * .150f, .130f, .165f), 1, x * .30f, .42f);
        }
        return s;
    }

    /// <summary>Curved like a boat, so that its ends rise.</summary>
    static Sculpture LooseFeather()
    {
        // Half the width of the vane: about .149 at y = .02 and zero at -.29 and .33. Max keeps
        // the base of the root from going negative, which would give NaN.
        static float Half(float y) => .150f * MathF.Pow(MathF.Max(0, 1 - MathF.Pow((y - .02f) / .31f, 4)), .6f) * (1 - .25f * y);
        static float Barb(float x, float y) => MathF.Sin((y - MathF.Abs(x) * .9f) * 62);
        V low = Colour.Light(0xfff4e0),
            middle = Colour.Light(0xf0384a),
            tip = Colour.Light(0xa81850);
        Solid Curved(Solid solid)
        {
            var distance = solid.Distance;
            // Shifting z bends the solid: its ends rise by .55 y squared and its sides drop by .20
            // of their distance from the middle. Bending stretches distances, with a slope of .46
            // along y at the foot of the quill, and .75 makes up for it.
            return solid with { Distance = p => distance(At(p.X, p.Y, p.Z - .55f * p.Y * p.Y + .20f * MathF.Abs(p.X))) * .75f };
        }
        var vane = Plate((x, y) => (MathF.Abs(x) - Half(y) - .008f * Barb(x, y)) * .7f, V.Zero, .024f, .36f, .016f);
        // The vane is cut off at the heights where Half reaches zero, as the ripple of the barbs
        // alone would leave slivers beyond them. Vane and quill go through the same bend, which
        // keeps them together.
        return new Sculpture()
            .Add(
                Curved(vane with { Distance = p => MathF.Max(vane.Distance(p) + .004f * Barb(p.X, p.Y), MathF.Abs(p.Y - .02f) - .31f) }),
                p => V.Lerp(V.Lerp(low, middle, Math.Clamp((p.Y + .24f) * 4.5f, 0, 1)), tip, Math.Clamp((p.Y - .08f) * 5, 0, 1)),
                .3f
            )
            .Add(Curved(Rod(At(0, -.42f, .020f), At(0, .29f, .022f), .022f, .008f)), 0xfffaf0, .4f);
    }

    /// <summary>A pair to strap on, spread around a golden star.</summary>
    static Sculpture Wings()
    {
        var s = new Sculpture();
        foreach (int x in new[] { -1, 1 })
        {
            V Arm(float t) => At(x * (.05f + .27f * t), .16f + .34f * MathF.Sin(t * 1.9f), -.03f);
            void Row(int count, float length, float thick, float z, uint colour)
            {
                for (int i = 0; i < count; i++)
                {
                    // Feathers fan out from the body to the tip. In the row of six, the first
                    // points almost straight down at -1.44 radians and is .55 of the length; the
                    // last points outwards at -.36 and is 1.10 of it.
                    float t = (i + .5f) / count,
                        turn = -1.45f + 1.30f * t * t;
                    V from = Arm(t) + At(0, 0, z),
                        to = from + At(x * MathF.Cos(turn), MathF.Sin(turn), 0) * length * (.50f + .65f * t);
                    s.Add(Rod(from, to, thick * .8f, thick), colour, .3f);
                }
            }
            // The long blue row lies at the back, the short white one .042 before it, and the
            // curve along the arm covers the roots of both.
            Row(6, .260f, .050f, 0, 0x8ad4ff);
            Row(5, .160f, .050f, .042f, 0xffffff);
            s.Add(Curve([.. Enumerable.Range(0, 6).Select(i => Arm(i / 5f) + At(0, .01f, .045f))], .064f, .048f), 0xfffdf8, .3f);
        }
        return s.Add(Disc(At(0, .120f, .06f), .100f, .040f, .022f), 0xff9a2a, .6f)
            .Add(Star(At(0, .120f, .10f), .078f, .018f, .010f), 0xffe06a, .6f, .1f);
    }
}
