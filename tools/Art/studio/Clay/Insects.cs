/*
 * Builds small animals and a sprouting nut from eggs, balls and rods. Insects puts them into
 * _makers, where the butterfly has two poses and the request decides between them. The bodies lie
 * along z with the head towards +z, except for the open butterfly, which stands along y and looks
 * out along +z. Face gives eyes and feelers to the caterpillar and the bee, and Wing serves both
 * butterflies; the other heads carry their own eyes, so a change to Face does not reach them.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The holm's smallest animals, and the nut with which they begin. All look to the lower left.</summary>
static partial class Sculptures
{
    static void Insects()
    {
        _makers["seednut"] = _ => Facing(SeedNut());
        _makers["caterpillar"] = _ => Caterpillar();
        _makers["ladybird"] = _ => Ladybird();
        _makers["bee"] = _ => Bee();
        // Any text that is not empty picks the spread pose, which alone of the two is passed
        // through Facing.
        _makers["butterfly"] = r => r.Text(1, "open") != "" ? Facing(OpenButterfly()) : Butterfly();
    }

    /// <summary>It has begun to sprout.</summary>
    static Sculpture SeedNut()
    {
        V from = At(-.14f, .125f, .04f),
            to = At(.16f, .150f, -.03f),
            along = V.Normalize(to - from);
        // Two balls of different size, melted with a wide seam, make one shell that is thicker at
        // the sprouting end.
        var shell = Melt(.10f, Ball(from, .135f), Ball(to, .160f));
        V pale = Colour.Light(0xf0bd78),
            dark = Colour.Light(0xb9793f);
        // a net of grooves around the shell
        float Groove(V p)
        {
            // The point is split into its way along the nut and the rest, which stands at right
            // angles to it; the angle of that rest tells where round the shell the point lies.
            float length = V.Dot(p - from, along);
            V aside = p - from - along * length;
            float around = MathF.Atan2(V.Dot(aside, V.Cross(along, V.UnitY)), aside.Y);
            // The distance to the nearest whole number, from 0 to .5, which turns a growing value
            // into evenly spaced lines.
            float Line(float t) => MathF.Abs(t - MathF.Round(t));
            // Two sets of lines wind round in opposite directions and cross to a net. The result
            // is 1 in the middle of a line and falls to 0 at a distance of 1/7. The 1.11 makes one
            // turn worth 1.11 * 6.283 = 6.97, almost a whole 7, so the lines meet where the angle
            // wraps; other factors would leave a visible seam.
            return 1 - Math.Clamp(MathF.Min(Line(length * 7 + around * 1.11f), Line(length * 7 - around * 1.11f)) * 7, 0, 1);
        }
        // Shape and paint both ask Groove, so the dark lines stay in step with the relief.
        var s = new Sculpture().Add(shell.Rough(p => .010f * Groove(p)).Grounded(), p => V.Lerp(pale, dark, Groove(p) * .8f), .25f);
        // This point lies about .152 from the middle of a ball of .160, so the stem starts inside
        // the shell and shows no gap.
        V crack = to + At(.01f, .15f, .02f),
            fork = crack + At(-.02f, .12f, .02f);
        s.Add(Rod(crack - At(0, .03f, 0), fork, .022f, .018f), 0x7cc84c, .2f);
        // The leaves are tilted round their own middle first and moved to the fork afterwards; the
        // second sits a little higher.
        foreach (var (side, high) in new[] { (-1, .07f), (1, .10f) })
            s.Add(Egg(V.Zero, At(.085f, .026f, .048f)).Turn(V.Zero, .5f, 0, side * .6f).Move(fork + At(side * .065f, high * .6f, .01f)), 0x4fb848, .3f);
        return s;
    }

    /// <summary>Eyes and feelers, as all of them have.</summary>
    static Sculpture Face(this Sculpture s, V head, float radius, uint feeler, uint tip)
    {
        // The offsets are in head radii and so follow the size of the head, which must look
        // towards +z. The eye's offset has a length of 1 and lies on the surface, the brow's .95,
        // just beneath it. Eyes and feelers themselves keep one size, whatever the radius.
        foreach (int side in new[] { -1, 1 })
        {
            V eye = head + At(side * .42f, .22f, .88f) * radius,
                brow = head + At(side * .35f, .85f, .25f) * radius,
                end = brow + At(side * .06f, .12f, .05f);
            s.Add(Rod(brow, end, .014f), feeler, .2f)
                .Add(Ball(end, .028f), tip, .3f)
                .Add(Egg(eye, At(.036f, .044f, .024f)), White, .3f, .4f)
                .Add(Ball(eye + At(side * -.002f, -.005f, .017f), .021f), Eye, .6f);
        }
        return s;
    }

    static Sculpture Caterpillar()
    {
        const int rings = 6;
        var s = new Sculpture();
        for (int i = 0; i < rings; i++)
        {
            // Runs from 0 at the tail to 1 behind the head, which needs at least two rings. The
            // radius swells from .095 at the ends towards .115 in the middle.
            float t = i / (rings - 1f),
                radius = .095f + .020f * MathF.Sin(t * MathF.PI);
            // The centre is .006 lower than the radius, so the ball presses a little into the
            // ground before Grounded deals with it. The sine sways the body from side to side.
            V at = At(.085f * MathF.Sin(t * 5.6f), radius - .006f, -.44f + .58f * t);
            s.Add(Ball(at, radius).Grounded(), i % 2 == 0 ? 0x4fc04au : 0xc8ec5a, .4f);
            foreach (int side in new[] { -1, 1 })
                s.Add(Egg(At(at.X + side * radius * .74f, .030f, at.Z), At(.036f, .038f, .034f)).Grounded(), 0xff9a3a, .3f);
        }
        V head = At(0, .138f, .25f);
        return s.Add(Ball(head, .135f), 0x4fc04a, .4f).Face(head, .135f, 0x2f7a46, 0xff9a3a);
    }

    /// <summary>It hovers, its shadow on the ground below.</summary>
    static Sculpture Bee()
    {
        const uint dark = 0x4a2f5c,
            yellow = 0xffc21e;
        // The other parts are placed from this middle, and the stripes count from it too, so the
        // bee can be raised by changing one number.
        V middle = At(0, .29f, -.02f),
            head = middle + At(0, .015f, .215f);
        var s = new Sculpture()
            .Add(Egg(middle, At(.165f, .160f, .220f)), Stripes(yellow, dark, p => (p.Z - middle.Z) * 6.4f + .24f), .35f)
            .Add(Rod(middle + At(0, 0, -.20f), middle + At(0, -.01f, -.28f), .028f, .006f), dark, .4f)
            .Add(Ball(head, .115f), yellow, .35f)
            .Face(head, .115f, dark, dark);
        foreach (int side in new[] { -1, 1 })
        {
            foreach (var (z, length, turn) in new[] { (.03f, .15f, .25f), (-.07f, .11f, -.35f) })
            {
                // Half sizes of a wing. The egg is centred one length out, so its root lies at the
                // origin and the turns swing it there. It is first tilted, then swung out to its
                // side, then moved to the back; another order would tear it from the body.
                V wing = At(.080f, .016f, length);
                s.Add(
                    (Egg(At(0, 0, length), wing) & Box(At(0, 0, length), wing, .001f))
                        .Turn(V.Zero, -.62f, side * (MathF.PI / 2 + turn), 0)
                        .Move(middle + At(side * .04f, .135f, z)),
                    0xbfeaff,
                    .8f,
                    .35f
                );
            }
            // The feet end .20 below the middle, at .09, and so hang free over the ground.
            foreach (float z in new[] { -.05f, .04f, .12f })
                s.Add(Rod(middle + At(side * .06f, -.12f, z), middle + At(side * .08f, -.20f, z + .02f), .014f), dark, .2f);
        }
        return s;
    }

    /// <summary>
    /// Shared by both butterflies and by Wing, so that the rims match the bodies.
    /// </summary>
    const uint ButterflyRim = 0x5c3a66;

    /// <summary>It flies low with raised wings, the farther one wide open to the player.</summary>
    static Sculpture Butterfly()
    {
        const uint dark = ButterflyRim;
        V middle = At(0, .11f, 0);
        var s = new Sculpture()
            .Add(Rod(middle + At(0, 0, .10f), middle + At(0, -.03f, -.17f), .050f, .030f), Stripes(dark, 0x8a5c8c, p => p.Z * 11 + 5), .2f)
            .Add(Ball(middle + At(0, .03f, .17f), .075f), dark, .2f);
        foreach (int side in new[] { -1, 1 })
        {
            // The -.02 is the same on both sides, so both feelers lean towards -x: their tips go
            // .07 to the left but only .03 to the right.
            V brow = middle + At(side * .03f, .09f, .19f),
                tip = brow + At(side * .05f - .02f, .12f, .10f);
            s.Add(Rod(brow, tip, .014f), dark, .2f)
                .Add(Ball(tip, .030f), Gold, .3f)
                .Add(Egg(middle + At(side * .045f, .04f, .225f), At(.022f, .030f, .018f)), White, .3f, .4f)
                .Add(Ball(middle + At(side * .048f, .036f, .238f), .014f), Eye, .6f);
            // The angles by which the wings are lifted, in radians: about 52 degrees on the -x
            // side and 8 on the other.
            float raised = side < 0 ? .90f : .14f;
            // Wing makes its shape upright, along y, but this body lies along z. The first turn
            // lays the wing flat, the second raises it, mirrored by side, and the move comes last
            // so that both turns keep to the root.
            s.Wing(side, flat => flat.Turn(V.Zero, MathF.PI / 2, 0, 0).Turn(V.Zero, 0, 0, side * raised).Move(middle + At(side * .02f, .03f, 0)));
        }
        return s;
    }

    /// <summary>It spreads its wings flat before the audience, and looks at it.</summary>
    static Sculpture OpenButterfly()
    {
        const uint dark = ButterflyRim;
        V head = At(0, .175f, .05f);
        var s = new Sculpture()
            .Add(Rod(At(0, .10f, .02f), At(0, -.22f, .02f), .052f, .030f), Stripes(dark, 0x8a5c8c, p => p.Y * 11 + 5), .2f)
            .Add(Ball(head, .085f), dark, .2f);
        foreach (int side in new[] { -1, 1 })
        {
            V brow = head + At(side * .035f, .065f, 0),
                tip = brow + At(side * .075f, .140f, 0);
            // The small turns are mirrored by side, so the two wings bend alike. No quarter turn
            // is needed here, as the body already stands along y.
            s.Add(Rod(brow, tip, .014f), dark, .2f)
                .Add(Ball(tip, .030f), Gold, .3f)
                .Add(Egg(head + At(side * .036f, .010f, .072f), At(.027f, .034f, .018f)), White, .3f, .4f)
                .Add(Ball(head + At(side * .034f, .006f, .086f), .016f), Eye, .6f)
                .Wing(side, flat => flat.Turn(V.Zero, 0, side * -.16f, side * .10f).Move(At(side * .02f, 0, 0)));
        }
        return s;
    }

    /// <summary>Adds a wing, which is made upright and flat beside a body that lies along y.</summary>
    /// <param name="put">Brings it to its place.</param>
    static Sculpture Wing(this Sculpture s, int side, Func<Solid, Solid> put)
    {
        // The outline is drawn for the right wing only; side * x mirrors the point that is asked
        // about, so x = -.24 on the left reads the outline at .24.
        Solid Layer(Func<V, float> outline, float thick) => put(Plate((x, y) => outline(At(side * x, y, 0)), V.Zero, thick, .5f, thick));
        // Two rods that widen outwards, melted together, give the upper and the lower lobe. Only
        // their distance is kept, and Layer asks for it at z = 0, as a flat outline.
        var wing = Melt(.03f, Rod(At(.06f, .04f, 0), At(.24f, .12f, 0), .09f, .175f), Rod(At(.05f, -.05f, 0), At(.18f, -.15f, 0), .08f, .140f)).Distance;
        // Adding .038 to the distance shrinks the outline by that much: where wing gives -.02 the
        // orange gives +.018, and the rim stays dark. The layers grow thicker, .030, .040 and
        // .044, so that the upper ones show on both faces.
        s.Add(Layer(wing, .030f), ButterflyRim, .15f).Add(Layer(p => wing(p) + .038f, .040f), 0xff8a34, .15f, .1f);
        // The dots lie some .024 inside the edge and so within the dark rim; if the lobes above
        // are moved, these points must follow.
        foreach (var (at, size) in new[] { (At(.290f, .262f, 0), .024f), (At(.382f, .170f, 0), .024f), (At(.275f, -.216f, 0), .022f) })
            s.Add(Layer(p => (p - at).Length() - size, .044f), 0xfff0c8, .15f, .2f);
        return s;
    }

    static Sculpture Ladybird()
    {
        const uint dark = 0x4a2f5c;
        V middle = At(0, .07f, -.03f),
            radii = At(.215f, .20f, .25f);
        // Multiplying a direction of length 1 by the radii puts a spot exactly on the egg's
        // surface, so only its direction need be chosen.
        V red = Colour.Light(0xf0304a),
            black = Colour.Light(dark);
        (V At, float Size)[] spots =
        [
            .. new[] { (At(.62f, .62f, .45f), .062f), (At(.80f, .45f, -.35f), .058f), (At(.38f, .75f, -.55f), .050f) }.Select(
                spot => (middle + V.Normalize(spot.Item1) * radii, spot.Item2)
            ),
        ];
        // The box keeps the upper half as the wing cases. The paint compares MathF.Abs(p.X), so
        // three spots become six, and a narrow band at x = 0 draws the seam.
        var s = new Sculpture().Add(
            Egg(middle, radii) & Box(middle + At(0, .2f, 0), At(.4f, .2f, .4f), .02f),
            p => MathF.Abs(p.X) < .011f || spots.Any(spot => (At(MathF.Abs(p.X), p.Y, p.Z) - spot.At).Length() < spot.Size) ? black : red,
            .7f
        );
        s.Add(Egg(middle + At(0, .01f, 0), At(.19f, .05f, .225f)), dark, .2f).Add(Egg(middle + At(0, .055f, .225f), At(.125f, .105f, .095f)), dark, .3f);
        foreach (int side in new[] { -1, 1 })
        {
            V brow = middle + At(side * .045f, .14f, .25f),
                tip = brow + At(side * .06f, .10f, .05f);
            s.Add(Rod(brow, tip, .014f), dark, .2f)
                .Add(Ball(tip, .026f), dark, .3f)
                .Add(Egg(middle + At(side * .055f, .075f, .300f), At(.034f, .042f, .022f)), White, .3f, .4f)
                .Add(Ball(middle + At(side * .054f, .070f, .316f), .020f), Eye, .6f);
            foreach (float z in new[] { -.15f, -.02f, .10f })
            {
                // The upper end hangs on the body's middle, but the foot's height of .015 counts
                // from the ground. With a thickness of .020 it presses slightly into it, and
                // raising the body leaves the feet where they are.
                V knee = middle + At(side * .25f, .01f, z * 1.2f);
                s.Add(Melt(.01f, Rod(middle + At(side * .15f, 0, z), knee, .020f), Rod(knee, At(side * .29f, .015f, z * 1.3f), .020f)), dark, .2f);
            }
        }
        return s;
    }
}
