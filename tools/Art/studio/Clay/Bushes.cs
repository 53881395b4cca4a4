/*
 * Makes greenery out of soft, round shapes: tufted bushes and hedges, and rings of bent blades of
 * grass. Bushes stores makers under "bush" and "shrub", which read a colour and a number from the
 * recipe and pick a builder. Bush and Hedge lay tufts with Crown and then scatter Dots over the
 * same centre and size, while TallGrass nests three rings of Grass. Chance comes from seeded
 * generators, so equal arguments give the same shape again.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Tall grass, bushes and hedges, and the leaves that trees share with them.</summary>
static partial class Sculptures
{
    static void Bushes()
    {
        _makers["bush"] = r =>
            r.Number(2) switch
            {
                1 => TallGrass(r.Colour(1, 0x7cc74e)),
                2 => Bush(r.Colour(1, 0x5fae3f), 3),
                _ => Hedge(r.Colour(1, 0x4c9a3a)),
            };
        _makers["shrub"] = r => Bush(r.Colour(1, 0x5fae3f), r.Number(2)).Sized(.52f);
    }

    /// <summary>A crown of many small round tufts, dark below and bright above.</summary>
    static Sculpture Crown(Sculpture s, V at, V size, uint leaf, int seed, int tufts = 30)
    {
        var random = new Random(seed);
        var parts = new List<Solid> { Egg(at, size * .86f) };
        for (int i = 0; i < tufts; i++)
        {
            // Turning by about 137.5 degrees a step keeps the tufts from lining up. With 30 tufts
            // y falls from .973 to -.593, so the underside gets none.
            float a = i * 2.39996f,
                y = 1 - (i + .5f) / tufts * 1.62f,
                round = MathF.Sqrt(MathF.Max(0, 1 - y * y));
            parts.Add(Ball(at + At(round * MathF.Cos(a), y, round * MathF.Sin(a)) * size * .80f, (size.X + size.Y) * Next(random, .135f, .175f)));
        }
        return s.Add(
            Melt(.014f, [.. parts]).Grounded(),
            Rise(Colour.Mix(leaf, 0x17664a, .42f), Colour.Mix(leaf, 0xd2f64a, .55f), at.Y - size.Y * .9f, at.Y + size.Y * .80f),
            .14f
        );
    }

    static void Dots(Sculpture s, V at, V size, uint colour, int count, int seed, float dot = .022f)
    {
        var random = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            // The angle stays within 1.5 radians of the diagonal between +X and +Z, so dots lie on
            // that side alone. The factor 1.06 below lifts them off the ellipsoid, because the
            // tufts bulge past it.
            float a = MathF.PI / 4 + Next(random, -1.5f, 1.5f),
                up = Next(random, -.1f, 1.1f);
            s.Add(Ball(at + At(MathF.Cos(up) * MathF.Sin(a), MathF.Sin(up), MathF.Cos(up) * MathF.Cos(a)) * size * 1.06f, dot), colour, .4f);
        }
    }

    /// <summary>A ring of broad, soft blades of grass that bend outwards; every other one is shorter.</summary>
    static Sculpture Grass(this Sculpture s, int blades, float radius, float lean, float high, float wide, uint foot, uint tip)
    {
        var colour = Rise(foot, tip, 0, .36f);
        for (int i = 0; i < blades; i++)
        {
            float turn = (i + radius * 4) * MathF.Tau / blades,
                length = high * (i % 2 == 0 ? 1 : .86f);
            var upright = Egg(At(0, length * .42f, 0), At(wide, length * .58f, wide * .50f));
            // Sampling the upright blade at a point shifted back by the square of its height bends
            // it towards +Z. Bending distorts distances, hence the factor .8, and Radius is set
            // anew to leave room for the lean.
            var bent = upright with { Distance = p => upright.Distance(p - At(0, 0, lean * .6f * p.Y * p.Y / length)) * .8f, Radius = length + lean };
            s.Add(bent.Turn(V.Zero, lean * .7f, turn, 0).Move(At(MathF.Sin(turn), 0, MathF.Cos(turn)) * radius).Grounded(), colour, .14f);
        }
        return s;
    }

    static Sculpture TallGrass(uint leaf)
    {
        uint foot = Colour.Mix(leaf, 0x17664a, .42f);
        return new Sculpture()
            .Grass(3, .05f, .12f, .50f, .080f, foot, Colour.Mix(leaf, 0xd2f64a, .45f))
            .Grass(6, .12f, .36f, .42f, .080f, foot, Colour.Mix(leaf, 0xd2f64a, .60f))
            .Grass(8, .18f, .58f, .29f, .080f, foot, Colour.Mix(leaf, 0xd2f64a, .50f));
    }

    static Sculpture Bush(uint leaf, int seed)
    {
        var s = Crown(new Sculpture(), At(0, .15f, 0), At(.30f, .25f, .30f), leaf, seed, 34);
        if (seed != 2)
            Dots(s, At(0, .15f, 0), At(.30f, .25f, .30f), seed == 1 ? 0xff5f7eu : 0xffffffu, 6, seed);
        return s;
    }

    static Sculpture Hedge(uint leaf)
    {
        var s = new Sculpture();
        foreach (var (x, z, k) in new[] { (-.25f, .04f, .92f), (0f, 0f, 1.06f), (.25f, -.04f, .92f) })
        {
            V size = At(.19f, .24f, .20f) * k,
                at = At(x + .02f, .18f, z - x * .1f);
            // The cast drops the fraction: x of -.25, 0 and .25 gives the seeds 7, 9 and 11, so
            // the three crowns differ.
            Crown(s, at, size, leaf, (int)(x * 10) + 9, 24);
            Dots(s, at, size, 0xffffff, 5, (int)(x * 10) + 4, .026f);
        }
        return new Sculpture().Add(s, V.Zero, 1.1f, MathF.PI / 4);
    }
}
