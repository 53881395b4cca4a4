using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the holm counts in: its own sparks and crowns.</summary>
static partial class Sculptures
{
    static void Tokens()
    {
        _makers["spark"] = r => Sparks(r.Number(1));
        _makers["crowns"] = _ => Crowns();
        _makers["crownbag"] = _ => CrownBag();
    }

    /// <summary>A fat flash of lightning that stands on its tip and looks at the player.</summary>
    static void Flash(Sculpture s, V tip, float size, float lean)
    {
        var shape = Plate(
            Polygon((-.025f, .50f), (.165f, .50f), (.085f, .315f), (.205f, .315f), (-.085f, 0), (-.010f, .200f), (-.150f, .200f)),
            V.Zero,
            .062f,
            .56f,
            .030f
        );
        s.Add(
            shape.Scale(size).Turn(V.Zero, 0, .45f, 0).Turn(V.Zero, 0, 0, lean).Move(tip),
            Rise(0x1478e0, 0x3fd8ff, tip.Y, tip.Y + .48f * size),
            .6f,
            .12f
        );
    }

    /// <summary>On a knob of gold, because a tip alone seems to hover.</summary>
    static void StandingFlash(Sculpture s, V foot, float size, float lean)
    {
        s.Add(Egg(foot, At(.15f, .075f, .15f)).Grounded(), Rise(0xf29a1e, 0xffd75e, 0, .07f), .7f);
        Flash(s, foot + At(0, .035f, 0), size, lean);
    }

    static Sculpture Sparks(int count)
    {
        if (count < 3)
        {
            var loose = new Sculpture();
            if (count == 2)
                StandingFlash(loose, At(.17f, 0, -.13f), .92f, -.06f);
            StandingFlash(loose, count == 2 ? At(-.13f, 0, .13f) : At(.05f, 0, 0), 1, count == 2 ? .06f : 0);
            return loose;
        }
        var s = Crate();
        foreach (var (x, z, lean) in new[] { (-.13f, -.10f, .22f), (.15f, -.10f, -.16f), (-.02f, .08f, .02f) })
            Flash(s, At(x, .10f, z), .95f, lean);
        return s;
    }

    static Sculpture Diadem(uint gem, uint tip = 0xffe08a, float size = .030f)
    {
        const float points = 5;
        static float Radius(float y) => .150f + .20f * y;
        var s = new Sculpture().Add(
            new Solid(
                p =>
                {
                    float turn = MathF.Atan2(p.Z, p.X) * points / MathF.Tau,
                        top = .085f + .24f * MathF.Abs(turn - MathF.Floor(turn) - .5f);
                    return MathF.Max(
                        (MathF.Abs(MathF.Sqrt(p.X * p.X + p.Z * p.Z) - Radius(p.Y)) - .014f) * .9f,
                        MathF.Max(-p.Y, (p.Y - top) * .55f)
                    ) - .010f;
                },
                At(0, .10f, 0),
                .26f
            ),
            Gold,
            .7f
        );
        s.Add(Ring(At(0, .022f, 0), .155f, .028f), 0xffd75e, .7f);
        for (int i = 0; i < points; i++)
        {
            V OnRing(float turn, float y, float out1) => At(MathF.Cos(turn) * (Radius(y) + out1), y, MathF.Sin(turn) * (Radius(y) + out1));
            s.Add(Ball(OnRing(i * MathF.Tau / points, .222f, 0), size + .002f), tip, .8f)
                .Add(Ball(OnRing((i + .5f) * MathF.Tau / points, .065f, .012f), size), gem, .9f, .1f);
        }
        return s;
    }

    static Sculpture Crowns() =>
        new Sculpture()
            .Add(Diadem(0x3fa8ff), At(-.19f, 0, -.14f), 1, .3f)
            .Add(Diadem(0x4fc24a), At(.20f, 0, -.12f), 1, .9f)
            .Add(Diadem(0xf0384a), At(.02f, 0, .20f), 1.05f, .1f);

    static Sculpture CrownBag() =>
        Bag(
            (s, at, i) =>
            {
                if (i == 0)
                    s.Add(Diadem(0xf0384a), At(0, .40f, 0), .92f, .2f);
            },
            0xd9c2f6,
            0xb03aa8
        );
}
