using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What sea animals stand on: a pool as the boats have it, or a little beach.</summary>
static partial class Sculptures
{
    static void Shores()
    {
        _makers["pool"] = r => Facing(Pool(r.Number(1) / 100f, r.Number(2, 0) / 100f, r.Has("snow"), r.Has("near")));
        _makers["beach"] = r => Facing(Beach(r.Number(1) / 100f));
    }

    const float Shore = .36f;

    /// <param name="wide">Half the width of whoever breaks the surface, with foam all around.</param>
    /// <param name="aside">How far to the right of the middle that happens.</param>
    /// <param name="inSnow">It has a bank of snow round it.</param>
    /// <param name="isNear">Only the water that lies before the animal, and hides what is below the surface.</param>
    static Sculpture Pool(float wide, float aside, bool inSnow, bool isNear)
    {
        V hole = At(aside, 0, 0);
        float deep = wide * .62f,
            reach = inSnow ? Shore - .02f : Shore;
        var water = new Sculpture();
        Wave(water, reach, reach);
        // the shadow of the animal
        water.Add(Egg(At(.01f, 0, .01f), At(.30f, .036f, .19f)).Grounded(), 0x38a9e2, .9f, .2f);
        water.Add(
            new Solid(
                p =>
                {
                    var q = new System.Numerics.Vector2((p.X - aside) / wide, p.Z / deep);
                    float a = MathF.Atan2(q.Y, q.X),
                        thick = .021f + .007f * MathF.Sin(a * 7 + 1) + .004f * MathF.Sin(a * 12);
                    return (MathF.Sqrt(MathF.Pow((q.Length() - 1) * deep, 2) + MathF.Pow(p.Y - .020f, 2)) - thick) * .7f;
                },
                hole,
                wide + .06f
            ),
            0xf2fdff,
            .4f,
            .3f
        );
        if (inSnow)
            water.Add(SnowBank(reach), Rise(0xc2cdf6, 0xfdfdff, 0, .075f), .1f, .10f);
        if (!isNear)
            return water;
        var open = new Solid(p => Math.Max(-p.Z, (1 - new System.Numerics.Vector2((p.X - aside) / wide, p.Z / deep).Length()) * deep), V.Zero, 1);
        return water.Within(open);
    }

    static Solid SnowBank(float radius) =>
        new(
            p =>
            {
                float a = MathF.Atan2(p.Z, p.X),
                    thick = .036f + .009f * MathF.Sin(a * 5 + .4f) + .006f * MathF.Sin(a * 8),
                    away = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - radius - .02f;
                return MathF.Max((MathF.Sqrt(away * away + p.Y * p.Y * 1.2f) - thick) * .8f, -p.Y);
            },
            V.Zero,
            radius + .09f
        );

    /// <param name="wide">Half the width of the shadow of whoever stands there.</param>
    static Sculpture Beach(float wide)
    {
        V sand = Colour.Light(0xfbe2a4),
            wet = Colour.Light(0xcfa57c);
        return new Sculpture()
            .Add(
                Egg(V.Zero, At(Shore, .045f, Shore)).Rough(p => .014f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 5 + .6f)).Grounded(),
                p => V.Lerp(wet, sand, Colour.Step(.55f, 1.25f, new System.Numerics.Vector2((p.X - .04f) / wide, (p.Z - .02f) / (wide * .62f)).Length())),
                .05f
            )
            .Add(Egg(At(-.13f, .03f, .255f), At(.038f, .026f, .030f)), 0xfff3e0, .3f)
            .Add(Egg(At(.02f, .03f, .295f), At(.030f, .022f, .026f)), 0xf2a08a, .3f);
    }
}
