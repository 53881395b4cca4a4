/*
 * Builds shining balls and enters their makers by name. Colour comes from functions of the place:
 * Rise for a change with height, Swirl for folded bands. Only the orb reads colours from the
 * request, with blue tones when none are given.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Balls that shine from within, from soap bubbles to a globe full of stars.</summary>
static partial class Sculptures
{
    static void WishGlobes()
    {
        _makers["bubbles"] = _ => Bubbles().Sized(1.4f);
        _makers["marble"] = _ => Marble().Sized(1.4f);
        _makers["orb"] = r => Orb(r.Colour(1, 0x2fa8ff), r.Colour(2, 0x7ff0ff)).Sized(1.4f);
        _makers["starorb"] = _ => StarOrb().Sized(1.4f);
    }

    /// <summary>
    /// Returns a function that bends a sine wave by a second one and blends the colours by it. The
    /// last step steepens the blend: .25 becomes .156. The centre should be the ball's, and size,
    /// which must not be 0, sets the scale: the marble's .13 on a radius of .22 gives more bands
    /// than the orb's full radius.
    /// </summary>
    static Func<V, V> Swirl(V centre, uint a, uint b, float size)
    {
        V first = Colour.Light(a),
            second = Colour.Light(b);
        return p =>
        {
            var q = (p - centre) / size;
            float t = MathF.Sin(q.X * 3 - q.Z * 3 + 2.4f * MathF.Sin(q.Y * 2.6f + q.Z * 1.8f)) * .5f + .5f;
            return V.Lerp(first, second, t * t * (3 - 2 * t));
        };
    }

    static Sculpture Bubbles()
    {
        var s = new Sculpture();
        foreach (
            var (x, z, radius, low, high) in new[]
            {
                (-.06f, -.06f, .20f, 0x8a50f0u, 0x8fe4ffu),
                (.20f, .14f, .125f, 0x3f90ffu, 0xffa4e4u),
                (-.16f, .24f, .085f, 0xff4fb4u, 0xffd870u),
            }
        )
            s.Add(Ball(At(x, radius, z), radius), Rise(low, high, radius * .4f, radius * 1.7f), 1f, .12f);
        return s;
    }

    static Sculpture Marble()
    {
        V at = At(0, .22f, 0);
        return new Sculpture()
            .Add(Ball(at, .22f), Swirl(at, 0x4fc8ff, 0xf2fcff, .13f), 1f, .16f)
            .Add(Ball(At(.27f, .055f, .08f), .055f), 0xff8fd0, .95f, .15f)
            .Add(Ball(At(.10f, .045f, .28f), .045f), 0xffe06a, .95f, .15f);
    }

    static Sculpture Orb(uint a, uint b)
    {
        V at = At(0, .33f, 0);
        var s = new Sculpture().Add(Ball(at, .215f), Swirl(at, a, b, .215f), .95f, .18f);
        // The upper ring spans .077 to .133 and so closes the gap between the stand's top at .085
        // and the ball's bottom at .115.
        s.Add(Cone(V.Zero, .185f, .125f, .085f, .018f), Gold, .6f).Add(Ring(At(0, .105f, 0), .135f, .028f), Gold, .7f);
        for (int i = 0; i < 8; i++)
        {
            float c = i * MathF.Tau / 8;
            s.Add(Ball(At(.175f * MathF.Cos(c), .035f, .175f * MathF.Sin(c)), .018f), a, .9f);
        }
        return s;
    }

    /// <summary>A globe that holds a piece of the night sky.</summary>
    static Sculpture StarOrb()
    {
        V at = At(0, .35f, 0);
        var stars = new Sculpture();
        foreach (var (right, up, size) in new[] { (-.45f, .75f, .085f), (.50f, .95f, .050f), (.30f, .30f, .065f), (-.75f, .15f, .045f), (-.1f, 1.25f, .040f) })
        {
            // A unit vector, +z when both angles are 0. The star gets the same two angles before
            // it moves, so it lies flat on the globe. At .230 its middle is .005 below the
            // surface, which holds it.
            V outwards = At(MathF.Sin(right) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(right) * MathF.Cos(up));
            stars.Add(Star(V.Zero, size, .010f, .006f).Turn(V.Zero, -up, right, 0).Move(at + outwards * .230f), 0xffc84a, .5f, .4f);
        }
        // Globe and stand are round about the y axis, so only the stars need Facing.
        return new Sculpture()
            .Add(Ball(at, .235f), Rise(0x2a1c5c, 0x5a44b8, .10f, .58f), .95f, .1f)
            .Add(Cone(V.Zero, .20f, .13f, .09f, .02f), 0xf3ecff, .6f)
            .Add(Ring(At(0, .11f, 0), .145f, .030f), Gold, .7f)
            .Add(Ring(At(0, .022f, 0), .195f, .020f), Gold, .7f)
            .Add(Facing(stars), V.Zero);
    }
}
