/*
 * Registers the baked goods in _makers and models them, each set on a plate by OnPlate. A method
 * builds its solids and gives them a dye, a function that picks the colour from a point's
 * position; where relief and colour belong together, both are worked out from the same helper.
 * Dyes get the point after the solid has been turned and moved, so a dye that needs the former
 * place must undo the move itself. Smooth serves Pretzel, turning a few points into a finer path.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What comes out of the oven brown.</summary>
static partial class Sculptures
{
    static void Breads()
    {
        _makers["loaf"] = _ => OnPlate(Loaf(), 0, .02f);
        _makers["longloaf"] = _ => OnPlate(LongLoaf(), .32f, .06f);
        // Sized is applied before OnPlate, so the pastry grows and the plate does not.
        _makers["croissant"] = _ => OnPlate(Croissant().Sized(1.16f), -.15f, .05f);
        _makers["pretzel"] = _ => OnPlate(Pretzel());
        _makers["ringroll"] = _ => OnPlate(RingRoll());
        _makers["griddlebread"] = _ => OnPlate(GriddleBread().Sized(1.12f), 0, .03f);
        _makers["pie"] = _ => OnPlate(Pie(), .35f);
        _makers["ricecracker"] = _ => OnPlate(RiceCracker());
    }

    /// <summary>A rounder way through the same points.</summary>
    static V[] Smooth(V[] way)
    {
        const int steps = 5;
        // Clamping repeats the first and last points, so the curve has neighbours to lean on at
        // its ends.
        V At(int i) => way[Math.Clamp(i, 0, way.Length - 1)];
        // A Catmull-Rom curve from b to c: t = 0 gives b and t = 1 gives c, so the path passes
        // through the given points, with a and d only shaping the bend.
        V On(int i, float t)
        {
            var (a, b, c, d) = (At(i - 1), At(i), At(i + 1), At(i + 2));
            return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * t * t + (b * 3 - a - c * 3 + d) * t * t * t) / 2;
        }
        // Each stretch gives t = 0 to .8, so the last point has to be added by itself. Nine points
        // become 8 * 5 + 1 = 41. An empty array throws, since the count would be negative.
        return [.. Enumerable.Range(0, (way.Length - 1) * steps).Select(i => On(i / steps, i % steps / (float)steps)), way[^1]];
    }

    /// <summary>A round loaf with flour on its cuts; the first slice leans in front.</summary>
    static Sculpture Loaf()
    {
        V crust = Colour.Light(0xc8702a),
            gold = Colour.Light(0xf0a850),
            flour = Colour.Light(0xffedcc),
            crumb = Colour.Light(0xffe2ae);
        var round = Egg(At(0, .110f, 0), At(.315f, .250f, .270f)).Grounded();
        const float cut = .085f;
        V Baked(V p)
        {
            // Crumb appears at the cut face alone, and just where the point lies more than .020
            // inside the loaf, which leaves a rim of crust. The var pattern matches any length and
            // merely names it.
            if (p.X > cut - .008f && (p - At(cut, .115f, 0)).Length() is var far && far < .235f && round.Distance(p) < -.020f)
                return crumb;
            float score = MathF.Abs(MathF.Sin((p.X + p.Z * .25f) * 21));
            return p.Y > .20f && score < .34f ? flour : V.Lerp(crust, gold, Math.Clamp(p.Y * 3, 0, 1));
        }
        // The box's right face is at X = cut, so the loaf keeps what lies to the left of it.
        var half = round & Box(At(cut - .5f, .3f, 0), At(.5f, .5f, .5f), .012f);
        // The slab spans .086 to .154 and is then moved back to the origin, so that sizing and
        // turning act about its own middle.
        var slice = (round & Box(At(cut + .035f, .3f, 0), At(.034f, .5f, .5f), .014f)).Move(At(-cut - .035f, 0, 0));
        // Adds the .120 back to ask the whole loaf how deep the point lay before the move; change
        // both shifts together.
        V Sliced(V p) => round.Distance(p + At(cut + .035f, 0, 0)) < -.022f ? crumb : crust;
        return new Sculpture()
            .Add(new Sculpture().Add(half, Baked, .3f), At(.045f, 0, -.050f), 1, -2.25f)
            .Add(new Sculpture().Add(slice, Sliced, .25f).Sized(.95f), At(-.130f, .010f, .130f), 1, -1.95f);
    }

    /// <summary>Where it was slashed, the oven has lifted a lip of crust over the crumb.</summary>
    static Sculpture LongLoaf()
    {
        const float half = .335f,
            thick = .125f;
        V low = Colour.Light(0xc86e24),
            high = Colour.Light(0xffbe66),
            open = Colour.Light(0xffe9bc);
        // The position within one slanted slash, 0 to 1, repeating every .165 along X. Floor keeps
        // this right left of the middle: -.05 gives -.30 and so .70, not a negative number.
        static float Slash(V p) => (p.X + p.Z * 1.1f) / .165f - MathF.Floor((p.X + p.Z * 1.1f) / .165f);
        // Near 1 on the top middle of the loaf and fading to 0 towards sides, ends and foot, so
        // neither slashes nor crumb reach there.
        static float Inside(V p) =>
            Colour.Step(.125f, .085f, MathF.Abs(p.Z + .01f)) * Colour.Step(.14f, .17f, p.Y) * Colour.Step(.40f, .36f, MathF.Abs(p.X));
        // Relief and colour read the same Slash, so the pale crumb keeps to the first half of a
        // stretch and the lifted crust to the second. The sine is 0 where Slash jumps from 1 to 0,
        // so no step shows.
        return new Sculpture().Add(
            Melt(
                .10f,
                Rod(At(-half, thick * .8f, 0), At(half, thick * .8f, 0), thick * .82f),
                Egg(At(0, thick * .9f, 0), At(half, thick, thick * 1.15f))
            )
                .Grounded()
                .Rough(p => Inside(p) * .020f * MathF.Sin(Slash(p) * MathF.Tau)),
            p => V.Lerp(
                V.Lerp(low, high, Math.Clamp(p.Y * 4.5f, 0, 1) * (1 - Inside(p) * Colour.Step(.5f, .7f, Slash(p)))),
                open,
                Inside(p) * Colour.Step(.56f, .44f, Slash(p)) * Colour.Step(0, .10f, Slash(p))
            ),
            .45f
        );
    }

    /// <summary>Rolled dough in rings, thickest in the middle, its horns towards the player.</summary>
    static Sculpture Croissant()
    {
        var s = new Sculpture();
        for (int i = -4; i <= 4; i++)
        {
            // The middle roll is .158 thick, the outermost .158 - .0056 * 16 = .068. Height and
            // colour range below use thick as well, so thin rolls sit lower and still brown from
            // foot to top.
            float a = i * .34f,
                thick = .158f - .0056f * i * i,
                wide = .078f - .002f * MathF.Abs(i);
            V at = At(MathF.Sin(a) * .255f, thick * .82f, .115f - MathF.Cos(a) * .205f);
            s.Add(
                Egg(V.Zero, At(wide, thick, thick)).Turn(V.Zero, 0, -a, 0).Move(at),
                Rise(0xc86c20, i % 2 == 0 ? 0xffc468u : 0xf6ac48u, .0f, thick * 1.75f),
                .55f
            );
        }
        return s;
    }

    static Sculpture Pretzel()
    {
        V[] half = [
            At(.135f, .105f, .235f), At(.075f, .125f, .10f), At(-.005f, .105f, .005f), At(-.10f, .070f, -.12f), At(-.20f, .060f, -.255f),
            At(-.335f, .060f, -.19f), At(-.345f, .060f, .02f), At(-.235f, .060f, .20f), At(0, .060f, .275f),
        ];
        // The other strand is the mirror image, then two points are lowered so that it passes
        // under the first at the crossing, .070 against .105. The last point has X = 0 and is its
        // own mirror, which joins the strands.
        V[] other = [.. half.Select(p => At(-p.X, p.Y, p.Z))];
        other[2] = At(.005f, .070f, .005f);
        other[1] = At(-.075f, .085f, .10f);
        var s = new Sculpture();
        foreach (var way in new[] { half, other })
        {
            var smooth = Smooth(way);
            s.Add(Lock(smooth, .050f, .066f), Rise(0x9a4416, 0xe88a30, .02f, .13f), .7f);
            // Ten grains fall on a strand's 41 points; i % 3 shifts them sideways and i itself
            // serves as the angle, so they look scattered but come out alike each time.
            for (int i = 3; i < smooth.Length; i += 4)
                s.Add(
                    Box(smooth[i] + At((i % 3 - 1) * .018f, .065f, .012f), At(.018f, .014f, .016f), .006f).Turn(smooth[i], 0, i, 0),
                    0xffffff,
                    .5f
                );
        }
        return s;
    }

    /// <summary>Poppy and sesame on the lid, cream cheese and a leaf below it.</summary>
    static Sculpture RingRoll()
    {
        const float wide = .208f,
            thick = .104f;
        // Stretching Y before asking the ring flattens it from thick to high. The function then
        // grows too fast by thick / high, and the second argument makes up for it: .062 / .104 is
        // about .60.
        static Solid Half(float y, float high) => Ring(V.Zero, wide, thick).Warped(p => p * At(1, thick / high, 1), high / thick).Move(At(0, y, 0));
        return new Sculpture()
            .Add(Half(.080f, .080f), Rise(0xd8842e, 0xffd08a, .02f, .13f), .4f)
            .Add(Frill(At(0, .150f, 0), .335f, 8) - Cylinder(At(0, 0, 0), .09f, .4f), Lettuce, .4f)
            .Add(Half(.180f, .062f), White, .5f)
            .Add(Half(.250f, .085f), Rise(0xf0a446, 0xc8701e, .23f, .33f), .6f)
            .Strew(
                At(0, .252f, 0),
                26,
                i => OnRing(i, wide, thick, .085f),
                Egg(V.Zero, At(.021f, .011f, .014f)),
                i => i % 3 == 0 ? 0x4a2a3au : 0xfff0c8u
            );
    }

    /// <summary>Two flat loaves with blisters, butter and herbs, and a dip in a bowl.</summary>
    static Sculpture GriddleBread()
    {
        V pale = Colour.Light(0xffc874),
            gold = Colour.Light(0xee9634),
            dark = Colour.Light(0x84380f);
        static Solid Drop(V at, float turn, float tilt) =>
            Melt(.12f, Egg(At(-.03f, 0, 0), At(.230f, .072f, .200f)), Egg(At(.16f, 0, 0), At(.130f, .060f, .110f)))
                .Rough(p => .007f * MathF.Sin(p.X * 23 + 1) * MathF.Sin(p.Z * 25))
                .Turn(V.Zero, 0, turn, tilt)
                .Move(at);
        // The spots depend on the place in the sculpture, not in the loaf, so two loaves of one
        // shape get different blisters. Dark starts at .62, where gold is already full.
        V Blistered(V p)
        {
            float spot = MathF.Sin(p.X * 27 + p.Z * 7) * MathF.Sin(p.Z * 25 - p.X * 8);
            return V.Lerp(V.Lerp(pale, gold, Colour.Step(-.2f, .5f, spot)), dark, Colour.Step(.62f, .85f, spot));
        }
        var s = new Sculpture()
            .Add(Drop(At(.060f, .050f, -.120f), -.20f, 0), Blistered, .3f)
            .Add(Drop(At(-.075f, .120f, .055f), .35f, 0), Blistered, .3f);
        s.Add(Box(V.Zero, At(.052f, .026f, .046f), .016f).Turn(V.Zero, 0, .5f, 0).Move(At(-.10f, .215f, .040f)), 0xffe24a, .6f, .08f);
        // The height .192 is the top of the upper loaf, .120 + .072; raise the herbs with it.
        foreach (var (x, z, turn) in new[] { (-.22f, .01f, .4f), (.05f, .00f, 1.2f), (-.15f, .150f, -.4f), (-.02f, -.08f, .2f), (-.02f, .11f, .8f) })
            s.Add(Egg(V.Zero, At(.034f, .012f, .018f)).Turn(V.Zero, 0, turn, 0).Move(At(x, .192f, z)), 0x3fae3a, .4f);
        return s.Add(Bowl(.115f, .105f, 0x2f9ab8, 0xfffaf0), At(.185f, .005f, .150f))
            .Add(Egg(At(.185f, .115f, .150f), At(.045f, .014f, .040f)), 0x4fb83a, .5f);
    }

    /// <summary>Apples glisten between the strips of pastry.</summary>
    static Sculpture Pie()
    {
        const float radius = .300f,
            top = .135f;
        var dome = Egg(At(0, top - .02f, 0), At(radius - .01f, .085f, radius - .01f));
        var s = new Sculpture()
            .Add(Cone(V.Zero, .235f, radius - .005f, top, .015f), Rise(0xc8742c, 0xf0b060, 0, top), .3f)
            .Add(dome.Rough(p => .014f * MathF.Sin(p.X * 44 + 1) * MathF.Sin(p.Z * 46)), 0xf0801a, .95f, .08f);
        foreach (float at in new[] { -.155f, 0, .155f })
        {
            // Half the chord of the pie at this offset, so the strips stop at the rim: .30 through
            // the middle, about .257 at ±.155.
            float reach = MathF.Sqrt(radius * radius - at * at);
            // A strip is a slab cut from a dome slightly taller than the filling. The higher value
            // of up lets the strips of one direction lie over the others.
            Solid Strip(bool isAcross, float up) =>
                Egg(At(0, top - .02f + up, 0), At(radius, .098f, radius))
                & Box(isAcross ? At(0, .3f, at) : At(at, .3f, 0), isAcross ? At(reach, .3f, .036f) : At(.036f, .3f, reach), .012f);
            s.Add(Strip(true, .006f), 0xffc878, .35f).Add(Strip(false, .018f), 0xf6b660, .35f);
        }
        // The crimps are made at the front and turned about the centre by 18 degrees apiece. They
        // are .112 wide and about .094 apart, so they overlap into a closed edge.
        for (int i = 0; i < 20; i++)
        {
            float a = i * MathF.Tau / 20;
            s.Add(
                Egg(At(0, top + .005f, radius), At(.056f, .044f, .052f)).Turn(V.Zero, 0, a, 0),
                Rise(0xd88034, 0xffc472, top - .03f, top + .04f),
                .35f
            );
        }
        return s;
    }

    /// <summary>Glazed rounds of puffed rice; the uppermost has a belt of seaweed.</summary>
    static Sculpture RiceCracker()
    {
        static Sculpture Round(float radius, bool hasBelt)
        {
            // The root in the distance spreads the grains evenly over the area; without it they
            // would crowd in the middle.
            var s = new Sculpture()
                .Add(
                    Cylinder(V.Zero, radius, .075f, .036f).Rough(p => .004f * MathF.Sin(p.X * 40) * MathF.Sin(p.Z * 40)),
                    Rise(0xa8501a, 0xd9802c, 0, .07f),
                    .8f
                )
                .Strew(V.Zero, 22, i => (radius * .90f * MathF.Sqrt((i + .5f) / 22), .073f), Egg(V.Zero, At(.034f, .014f, .018f)), _ => 0xffe0a4);
            // The belt is a slightly larger cracker cut to a narrow slab. Its top at .096 clears
            // the grains, which reach .087.
            var belt = Cylinder(At(0, -.012f, 0), radius + .012f, .108f, .034f) & Box(At(0, .035f, 0), At(radius * .34f, .3f, 1), .006f);
            return hasBelt ? s.Add(belt, 0x23503a, .6f) : s;
        }
        return new Sculpture()
            .Add(Round(.240f, false), At(-.085f, 0, -.100f))
            .Add(Round(.240f, false), At(.110f, .020f, -.020f), 1, 1)
            .Add(Round(.255f, true), At(-.020f, .105f, .080f), 1, -.35f, -.22f);
    }
}
