/*
 * Builds reeds, bamboo and ponds, whose first number in the request selects the size. Waterside
 * enters the makers; for bamboo, 1 leads to Reeds and 2 to 4 to Bamboo, while a pond takes 1 to 4.
 * Bamboo and Pond seed their own Random with the size, so a size looks the same each time, but an
 * added or moved draw changes everything drawn after it.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What likes wet feet: reeds, bamboo, and the pond itself.</summary>
static partial class Sculptures
{
    static void Waterside()
    {
        _makers["bamboo"] = r => r.Number(1) == 1 ? Reeds() : Bamboo(r.Number(1)).Sized(r.Number(1) == 2 ? 1.25f : 1.1f);
        _makers["pond"] = r => (Pond(r.Number(1))).Sized(1.12f);
    }

    static Sculpture Reeds()
    {
        var s = new Sculpture();
        foreach (var (x, z, high) in new[] { (-.02f, -.06f, .62f), (-.15f, .03f, .50f), (.13f, -.02f, .54f), (.03f, .13f, .42f) })
        {
            // The top is 1.3 times as far from the middle as the foot, so the stems spread. The
            // brown head ends at .96 of the stem and leaves a green tip.
            V foot = At(x, 0, z),
                top = At(x * 1.3f, high, z * 1.3f);
            s.Add(Rod(foot, top, .016f), 0x7fb84a).Add(Rod(V.Lerp(foot, top, .76f), V.Lerp(foot, top, .96f), .044f), 0x9a5a3a, .15f);
        }
        return s.Grass(7, .11f, .42f, .38f, .052f, 0x4f9a48, 0xa8e060);
    }

    /// <summary>
    /// The size must be 2, 3 or 4, or the lookup of the canes throws.
    /// </summary>
    static Sculpture Bamboo(int size)
    {
        var s = new Sculpture();
        var random = new Random(size);
        int canes = new[] { 3, 6, 10 }[size - 2];
        s.Add(Egg(V.Zero, At(.24f + .05f * size, .05f, .24f + .05f * size)).Grounded(), 0x9a7a4a, .1f);
        for (int i = 0; i < canes; i++)
        {
            // Turning by 2.4, about the golden angle, with a radius that grows as the square root
            // spreads the canes evenly without rows. For size 3 the radius goes from .067 to .282.
            float a = i * 2.4f + 1,
                r = .30f * MathF.Sqrt((i + .3f) / canes) * (size == 2 ? .75f : 1),
                high = size switch
                {
                    2 => .36f + .12f * i,
                    3 => Next(random, .60f, .86f),
                    _ => Next(random, .76f, 1.10f),
                };
            V foot = At(r * MathF.Cos(a), 0, r * MathF.Sin(a)),
                lean = At(MathF.Cos(a), 0, MathF.Sin(a)) * (.05f + r * .20f);
            float thick = .036f + .009f * (i % 3),
                shift = i * .3f;
            s.Add(
                Rod(foot, foot + lean + At(0, high, 0), thick, thick * .8f),
                p => V.Lerp(Colour.Light(0x5aa83f), Colour.Light(0xa6e060), Math.Clamp(MathF.Abs((p.Y * 5 + shift) % 1 - .5f) * 2.6f, 0, 1)),
                .35f
            );
            for (float y = .16f; y < high; y += .2f)
                s.Add(Ring(foot + lean * (y / high) + At(0, y, 0), thick * .93f, .0065f), 0x5aa546, .3f);
            for (int k = 0; k < (size == 2 ? 3 : 5); k++)
            {
                // The fifth leaf sits at .55 + .44 = .99 of the height; a sixth would float above
                // the cane. Higher leaves droop, as their tips change from +.035 to -.045.
                float b = a + k * 1.7f,
                    y = high * (.55f + .11f * k);
                V at = foot + lean * (y / high) + At(0, y, 0);
                s.Add(
                    Blade(at, at + At(.13f * MathF.Cos(b), .035f - .02f * k, .13f * MathF.Sin(b)), .026f),
                    k % 2 == 0 ? 0x6cc04au : 0x8fda58u,
                    .25f
                );
            }
        }
        if (size == 4)
            foreach (var (x, y, z) in new[] { (.30f, .44f, .26f), (.06f, .30f, .42f), (.42f, .62f, -.02f) })
                s.Add(Egg(At(x, y, z), At(.055f, .062f, .055f)), 0xffd76a, .6f, .75f)
                    .Add(Cylinder(At(x, y + .050f, z), .026f, .018f, .006f), 0xe2483c)
                    .Add(Cylinder(At(x, y - .070f, z), .026f, .018f, .006f), 0xe2483c);
        return s;
    }

    /// <summary>
    /// The size must be from 1 to 4. Each step keeps what the smaller ponds have and adds to it.
    /// </summary>
    static Sculpture Pond(int size)
    {
        var s = new Sculpture();
        var random = new Random(size);
        float r = new[] { .20f, .28f, .33f, .39f }[size - 1];
        s.Add(
            Cylinder(At(0, 0, 0), r, .035f, .01f),
            p => V.Lerp(Colour.Light(0x2f9ae8), Colour.Light(0x7fe4f6), Math.Clamp((p.X * p.X + p.Z * p.Z) / (r * r), 0, 1)),
            .95f,
            .25f
        );
        // Grows with the radius, so stones stay .113 to .124 apart. It is a multiple of 3, so the
        // grey of each third stone also fits where the circle closes.
        int stones = 9 + size * 3;
        for (int i = 0; i < stones; i++)
        {
            float a = i * MathF.Tau / stones;
            s.Add(
                Egg(At((r + .015f) * MathF.Cos(a), .020f, (r + .015f) * MathF.Sin(a)), At(.052f, .042f, .052f) * Next(random, .8f, 1.15f)),
                i % 3 == 0 ? 0xc9c1d6u : 0xe0d9e8u,
                .15f
            );
        }
        if (size > 1)
            foreach (var (x, z) in new[] { (-.08f, .10f), (.12f, .02f) })
                s.Add(Cylinder(At(x, .030f, z), .068f, .012f, .004f), 0x6cc04a, .3f);
        if (size > 2)
            for (int i = 0; i < 3 + size; i++)
            {
                // Up to seven stems span 3.6 to 5.28, where the sine is negative, so they stand at
                // the back and hide nothing.
                float a = 3.6f + i * .28f;
                V at = At(r * MathF.Cos(a), 0, r * MathF.Sin(a));
                s.Add(Rod(at, at + At(0, .36f + .06f * (i % 3), 0), .010f), 0x7fb84a)
                    .Add(Rod(at + At(0, .30f + .06f * (i % 3), 0), at + At(0, .37f + .06f * (i % 3), 0), .023f), 0x9a5a3a);
            }
        if (size == 4)
        {
            Rose(s, At(-.08f, .065f, .10f), .055f, 0xff9fcf);
            Rose(s, At(.20f, .060f, -.10f), .045f, 0xffffff);
            V f = At(.13f, .065f, .06f);
            s.Add(Egg(f, At(.050f, .038f, .050f)), 0x7be04a, .5f);
            // The eyes sit side by side across the diagonal, so the face looks towards +x and +z.
            // The pupils lie .012 further that way.
            foreach (int k in new[] { -1, 1 })
                s.Add(Ball(f + At(k * .022f + .012f, .036f, -k * .022f + .012f), .019f), 0x7be04a, .5f)
                    .Add(Ball(f + At(k * .022f + .024f, .040f, -k * .022f + .024f), .009f), 0x2a1a3a, .8f);
        }
        return s;
    }
}
