/*
 * Builds crystals, a geode and a cut gem, and sets that gem on a ring, registering them in _makers
 * along with a crown that Diadem makes. Natural crystals come from Gem, called with a foot, a
 * direction of growth, a thickness and a height. The cut gem is instead a solid bounded by planes,
 * and the same planes choose its colours. Lying alone or set on the ring, it is one shape under
 * another rotation.
 */
using System.Numerics;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Gems as they grow, and what a jeweller makes of them.</summary>
static partial class Sculptures
{
    static void Jewels()
    {
        _makers["gem"] = r => Gems(r.Colour(1, 0x35c8ff), r.Number(2)).Sized(1.55f);
        _makers["geode"] = r => Geode(r.Colour(1, 0x35c8ff)).Sized(1.3f);
        // The roll lays a lower facet on the table: its normal points atan(.86) = .71 radians
        // below the horizontal, and .86 more makes a right angle. That facet's reach, .245, is
        // also the height of the centre, so these numbers must change together with those in
        // Brilliant.
        _makers["brilliant"] = _ => Facing(Brilliant(Matrix4x4.CreateFromYawPitchRoll(.25f, 0, .86f), At(.04f, .245f, 0)));
        _makers["gemring"] = _ => Presented(GemRing());
        _makers["gemcrown"] = _ => Diadem(0x35c8ff, 0x35c8ff, .041f);
    }

    static Sculpture Gems(uint colour, int count)
    {
        var s = new Sculpture();
        if (count == 1)
            return s.Gem(colour, At(0, -.01f, 0), At(.14f, 1, -.14f), .105f, .40f);
        // Takes one crystal more than count, from the largest on: 2 gives three, and from 4 on it
        // stays at all five. The columns are place, lean, thickness and height.
        foreach (
            var (x, z, a, b, r, h) in new[]
            {
                (0f, 0f, .05f, 0f, .095f, .40f),
                (.13f, -.05f, .5f, -.2f, .070f, .27f),
                (-.06f, .13f, -.2f, .5f, .072f, .28f),
                (.10f, .12f, .4f, .4f, .058f, .19f),
                (-.12f, -.05f, -.5f, -.2f, .070f, .30f),
            }.Take(count + 1)
        )
            s.Gem(colour, At(x, -.01f, z), At(a, 1, b), r, h);
        return s.Add(Egg(At(.01f, 0, .02f), At(.24f, .050f, .23f)).Grounded(), 0xa79db8, .1f);
    }

    /// <summary>A stone that has broken open. Crystals grow out of its hollow.</summary>
    static Sculpture Geode(uint colour)
    {
        V at = At(0, .22f, 0),
            open = V.Normalize(At(.10f, .80f, .62f)),
            side = V.Normalize(V.Cross(open, V.UnitY)),
            up = V.Cross(side, open);
        // A stone scaled about its centre and cut by a plane across the opening. A cut of .3 lies
        // beyond the smaller stones and leaves them whole, so subtracting one hollows out a shell.
        // Neighbouring shells overlap in size, .86 over .80 and .72 over .70, so no gap opens
        // between them.
        Solid Stone(float size, float cut) =>
            Rock(at, At(.33f, .27f, .31f) * size, 9) & new Solid(p => V.Dot(p - at, open) - cut, at, .5f);
        var s = new Sculpture()
            .Add(Stone(1, .045f) - Stone(.80f, .3f), Rise(0x6f6a88, 0xa9a2c0, 0, .36f), .12f)
            .Add(Stone(.86f, .058f) - Stone(.70f, .3f), Colour.Mix(colour, 0xffffff, .60f), .5f)
            .Add(Stone(.72f, -.03f), Darker(colour, .35f), .6f);
        foreach (
            var (turn, reach, thick, high) in new[] {
                (0f, .0f, .072f, .30f),
                (.3f, .13f, .050f, .19f),
                (1.5f, .10f, .056f, .23f),
                (2.9f, .13f, .052f, .20f),
                (4.0f, .10f, .046f, .16f),
                (5.2f, .11f, .050f, .18f)
            }
        )
        {
            V aside = side * MathF.Cos(turn) + up * MathF.Sin(turn);
            // Crystals start .03 beneath the floor of the hollow and lean out further the further
            // they stand from its middle.
            s.Gem(colour, at + aside * reach - open * .06f, open + aside * reach * 3.2f, thick, high, .12f);
        }
        return s;
    }

    /// <summary>A cut gem, upright before it is turned. On a table it lies on its girdle and one of the facets below.</summary>
    static Sculpture Brilliant(Matrix4x4 turn, V at)
    {
        const int sides = 8;
        List<(V Normal, float Reach, V Colour)> facets = [(V.UnitY, .165f, Colour.Light(0xa4e8ff))];
        for (int i = 0; i < sides; i++)
        {
            V Outwards(float around, float up) => V.Normalize(At(MathF.Cos(around), up, MathF.Sin(around)));
            float a = i * MathF.Tau / sides;
            facets.Add((Outwards(a, 1), .270f, Colour.Light(i % 2 == 0 ? 0x5cd0ffu : 0x84deffu)));
            facets.Add((Outwards(a, 0), .325f, Colour.Light(0x30a8fc)));
            facets.Add((Outwards(a, -.86f), .245f, Colour.Light(i % 2 == 0 ? 0x2490f4u : 0x48b8ffu)));
        }
        // Turn must be a pure rotation: a scale would spoil the unit normals that the reaches are
        // measured along. The array keeps the planes from being turned again for each point.
        var planes = facets.Select(f => f with { Normal = V.TransformNormal(f.Normal, turn) }).ToArray();
        // A point's distance is that to the plane it exceeds most, and that plane's colour is the
        // one it gets, so both expressions have to stay alike.
        return new Sculpture().Add(
            new Solid(p => planes.Max(f => V.Dot(p - at, f.Normal) - f.Reach), at, .46f).Grounded(),
            p => planes.MaxBy(f => V.Dot(p - at, f.Normal) - f.Reach).Colour,
            .9f,
            .2f
        );
    }

    /// <summary>It stands in a cushion, a white one, because the coloured ones belong to the friends.</summary>
    static Sculpture GemRing()
    {
        V middle = At(0, .34f, 0);
        return Cushion(0xfff4e2, .25f, .20f)
            .Add(Ring(V.Zero, .185f, .042f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(middle), 0xffc02e, .8f)
            .Add(Cone(middle + At(0, .19f, 0), .05f, .10f, .07f, .015f), 0xffd75e, .7f)
            .Add(Brilliant(Matrix4x4.Identity, At(0, .245f, 0)), middle + At(0, .19f, 0), .48f);
    }
}
