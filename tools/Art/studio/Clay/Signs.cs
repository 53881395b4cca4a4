/*
 * Makes upright symbols for the interface: a pennant, a gate with open doors, a musical note, a
 * tick and a slash. Signs registers them in _makers behind Facing, and all but the slash are also
 * scaled by Sized. The builders draw in a flat, vertical plane and send each solid through
 * Upright, which leans it back. A part that skipped Upright would stand at another angle and come
 * apart from the rest.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    /// <summary>Small things of the interface. They lean back, to be seen from the front.</summary>
    static void Signs()
    {
        _makers["pennant"] = _ => Facing(Pennant()).Sized(1.3f);
        _makers["opengate"] = _ => Facing(OpenGate()).Sized(1.7f);
        _makers["note"] = _ => Facing(Note()).Sized(1.3f);
        _makers["tick"] = _ => Facing(Tick()).Sized(1.7f);
        _makers["slash"] = _ => Facing(Slash());
    }

    /// <summary>
    /// The turn goes first, about the ground line, and the lift of .05 after it. All parts of a
    /// sign thus lean as one sheet.
    /// </summary>
    static Solid Upright(Solid solid) => solid.Turn(V.Zero, -.42f, 0, 0).Move(At(0, .05f, 0));

    static Sculpture Note()
    {
        // Unlike left and right, high is an offset added to a stem's foot. The second beam, at .84
        // of it, lies .074 lower, less than the two radii of .052 together, so both merge into one
        // thick bar.
        V left = At(-.14f, .12f, 0),
            right = At(.22f, .20f, 0),
            high = At(0, .46f, 0);
        Solid Head(V stem) => Egg(stem - At(.075f, 0, 0), At(.135f, .105f, .080f));
        return new Sculpture().Add(
            Upright(
                Melt(
                    .010f,
                    Head(left),
                    Head(right),
                    Rod(left, left + high, .052f),
                    Rod(right, right + high, .052f),
                    Rod(left + high, right + high, .052f),
                    Rod(left + high * .84f, right + high * .84f, .052f)
                )
            ),
            0xf3ecff,
            .5f
        );
    }

    /// <summary>Dark with a light edge, because it lies over white signs on red buttons.</summary>
    static Sculpture Slash()
    {
        // The dark rod is pushed .05 forward before the lean. Its front is then at .090, clear of
        // the light rod's .062, and a light edge of .022 shows on each side.
        V from = At(-.30f, .64f, 0),
            to = At(.30f, .04f, 0);
        return new Sculpture().Add(Upright(Rod(from, to, .062f)), White, .2f, .5f).Add(Upright(Rod(from, to, .040f).Move(At(0, 0, .05f))), 0x8a1038, .4f, .2f);
    }

    static Sculpture Tick()
    {
        V low = At(-.06f, .10f, 0);
        return new Sculpture().Add(Upright(Melt(.004f, Rod(At(-.22f, .26f, 0), low, .072f), Rod(low, At(.24f, .48f, 0), .072f))), 0x55cc3c, .5f, .15f);
    }

    static Sculpture Pennant()
    {
        const float Length = .56f;
        // Half the height shrinks from .18 at the pole to 0 at Length, and the sine shifts both
        // edges together as a wave. The white cloth is .022 larger but thinner, so it shows only
        // as a border.
        Solid Cloth(float grow, float depth) =>
            Plate((x, y) => MathF.Max(-x, MathF.Abs(y + .025f * MathF.Sin(x * 11)) - .18f * (1 - x / Length)) * .8f - grow, At(-.2f, .52f, 0), depth, .75f, .012f);
        return new Sculpture()
            .Add(Upright(Cloth(.022f, .014f)), White, .2f, .2f)
            .Add(Upright(Cloth(0, .03f)), 0xf0283c, .35f, .1f)
            .Add(Upright(Rod(At(-.22f, .04f, .02f), At(-.22f, .74f, .02f), .036f)), 0xfff1d8, .3f)
            .Add(Upright(Ball(At(-.22f, .78f, .02f), .062f)), Gold, .8f);
    }

    static Sculpture OpenGate()
    {
        const float Spring = .32f; // where the arch begins to bend
        // Up to Spring the walls are straight; above it the distance is taken from a point at that
        // height, which rounds the top. With half at .31 the arch ends at .63.
        Solid Opening(float half, float depth, float z) =>
            Upright(Plate((x, y) => MathF.Max(-y, new System.Numerics.Vector2(x, MathF.Max(0, y - Spring)).Length() - half), At(0, 0, z), depth, .75f, .015f));
        var s = new Sculpture()
            .Add(Opening(.31f, .06f, 0) - Opening(.21f, .2f, 0), 0xa98be8, .2f)
            .Add(Opening(.23f, .016f, -.03f), Rise(0xffe066, 0xffa81e, .10f, .50f), 0, .6f)
            .Add(Upright(Star(At(0, .29f, 0), .115f, .012f, .008f)), White, 0, 1)
            .Add(Upright(Box(At(0, .585f, .02f), At(.055f, .07f, .06f))), Gold, .7f)
            .Add(Upright(Box(At(0, 0, .05f), At(.36f, .03f, .1f))), 0xffe9a0, .2f, .3f);
        foreach (float side in new[] { -1f, 1f })
        {
            // The door has its hinge edge at X = 0 and reaches towards the middle, so turning it
            // there before the move swings it about the hinge.
            Solid Swung(Solid solid) => Upright(solid.Turn(V.Zero, 0, side * 1.0f, 0).Move(At(side * .22f, 0, .07f)));
            s.Add(Swung(Box(At(-side * .085f, .22f, 0), At(.085f, .185f, .018f), .014f)), 0xc9733a, .2f);
            foreach (float y in new[] { .12f, .32f })
                s.Add(Swung(Box(At(-side * .085f, y, 0), At(.087f, .016f, .024f), .008f)), Gold, .7f);
        }
        return s;
    }
}
