using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What pricks: briars, cactuses, thistles and ink thorns.</summary>
static partial class Sculptures
{
    static void Thorns()
    {
        _makers["briar"] = r => (Briar(r.Number(1))).Sized(r.Number(1) == 1 ? 1.35f : 1.1f);
        _makers["cactus"] = r => (Cactus(r.Number(1))).Sized(1.12f);
        _makers["inkthorn"] = r => (InkThorn(r.Number(1))).Sized(r.Number(1) == 1 ? 1.3f : 1.12f);
        _makers["weed"] = r => (Weed(r.Number(1))).Sized(r.Number(1) == 1 ? 1.4f : 1.2f);
    }

    static Sculpture Briar(int size)
    {
        var s = new Sculpture();
        var random = new Random(size + 20);
        (float X, float Z, float Wide, float High)[] clumps = size switch
        {
            1 => [(0, 0, .19f, .18f)],
            2 => [(-.07f, -.04f, .23f, .28f), (.13f, .10f, .17f, .17f)],
            3 => [(-.16f, .14f, .22f, .30f), (.14f, -.14f, .23f, .34f), (.09f, .13f, .18f, .19f)],
            _ => [(-.22f, .22f, .21f, .46f), (0, 0, .24f, .60f), (.22f, -.22f, .21f, .50f), (.15f, .15f, .19f, .21f)],
        };
        foreach (var (x, z, wide, high) in clumps)
        {
            s.Add(Egg(At(x, 0, z), At(1.43f * wide, .022f, 1.43f * wide)).Grounded(), 0x9a6a44, .05f);
            V at = At(x, high * .30f, z), // so low that it is broadest at the ground
                body = At(wide, high, wide);
            Crown(s, at, body, 0x35884a, random.Next(99), 20 + size * 5);
            var foot = new Solid[11];
            for (int i = 0; i < foot.Length; i++)
            {
                float a = i * MathF.Tau / foot.Length;
                foot[i] = Ball(At(x, .02f, z) + At(MathF.Cos(a), 0, MathF.Sin(a)) * 1.02f * wide, Next(random, .24f, .34f) * wide);
            }
            s.Add(Melt(.03f, foot).Grounded(), 0x2f8a4c, .14f);
            for (int i = 0; i < 7; i++)
            {
                float a = MathF.PI / 4 + (i - 3) * .62f,
                    up = .55f + .45f * (i % 2);
                V thorn = At(MathF.Cos(up) * MathF.Sin(a), MathF.Sin(up), MathF.Cos(up) * MathF.Cos(a));
                s.Add(Rod(at + thorn * body * .95f, at + thorn * (body * .95f + new V(.50f * wide)), .15f * wide, .004f), 0x1f7a5c, .3f);
            }
            int roses = 2 + size;
            for (int i = 0; i < roses; i++)
            {
                float a = MathF.PI / 4 + (i - (roses - 1) / 2f) * 2.3f / roses,
                    up = .05f + .95f * (i * 2 % roses) / roses;
                Rose(
                    s,
                    at + At(MathF.Cos(up) * MathF.Sin(a), MathF.Sin(up), MathF.Cos(up) * MathF.Cos(a)) * body * 1.10f,
                    .068f,
                    i % 3 == 0 ? 0xff9fc4u : 0xff5f94u
                );
            }
        }
        return s;
    }

    static void Rose(Sculpture s, V at, float size, uint colour)
    {
        s.Add(Ball(at, size * .62f), Colour.Mix(colour, 0xa01a5a, .35f), .3f);
        for (int i = 0; i < 5; i++)
        {
            float a = i * MathF.Tau / 5;
            s.Add(
                Egg(at + At(MathF.Cos(a), -.12f, MathF.Sin(a)) * size * .52f, At(.52f, .46f, .52f) * size),
                i % 2 == 0 ? colour : Colour.Mix(colour, 0xffffff, .22f),
                .3f
            );
        }
        s.Add(Ball(at + At(0, size * .38f, 0), size * .32f), Colour.Mix(colour, 0xffffff, .30f), .3f);
    }

    static void CactusStem(Sculpture s, V from, V to, float radius)
    {
        V mid = (from + to) / 2;
        s.Add(
            Rod(from, to, radius).Rough(p => -.010f * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z - mid.Z, p.X - mid.X) * 5))),
            Rise(0x3f9a5a, 0x86d86a, 0, .75f),
            .2f
        );
    }

    static Sculpture Cactus(int size)
    {
        var s = new Sculpture();
        if (size == 1)
        {
            s.Add(Egg(V.Zero, At(.26f, .05f, .24f)).Grounded(), 0xf0cf96, .1f);
            void Ear(V at, float k, float lean) =>
                s.Add(
                    Egg(V.Zero, At(.105f, .135f, .045f) * k).Turn(V.Zero, 0, 0, lean).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(at),
                    Rise(0x4fa85a, 0x9be06a, at.Y - .1f * k, at.Y + .14f * k),
                    .2f
                );
            Ear(At(0, .15f, 0), 1.1f, 0);
            Ear(At(-.08f, .32f, .08f), .85f, .5f);
            Ear(At(.09f, .33f, -.09f), .9f, -.5f);
            Ear(At(.12f, .12f, .10f), .7f, -.4f);
            Rose(s, At(-.12f, .43f, .12f), .050f, 0xff6fb0);
            Rose(s, At(.135f, .45f, -.135f), .050f, 0xff6fb0);
            return s;
        }
        void Plant(V at, float high, float r, bool arms)
        {
            CactusStem(s, at + At(0, r * .5f, 0), at + At(0, high, 0), r);
            if (arms)
                foreach (int k in new[] { -1, 1 })
                {
                    V side = At(k * .7071f, 0, -k * .7071f),
                        a = at + At(0, high * (k > 0 ? .42f : .55f), 0),
                        b = a + side * r * 2.5f,
                        c = b + At(0, high * .30f, 0);
                    CactusStem(s, a, b, r * .52f);
                    CactusStem(s, b, c, r * .54f);
                    Rose(s, c + At(0, r * .5f, 0), r * .42f, 0xff6fb0);
                }
            Rose(s, at + At(0, high + r * .95f, 0), r * .50f, 0xff8fc0);
        }
        if (size == 2)
        {
            s.Add(Egg(V.Zero, At(.25f, .05f, .24f)).Grounded(), 0xf0cf96, .1f);
            Plant(V.Zero, .48f, .105f, true);
        }
        else if (size == 3)
        {
            s.Add(Egg(At(.02f, 0, .02f), At(.36f, .05f, .34f)).Grounded(), 0xf0cf96, .1f);
            Plant(At(-.14f, 0, -.10f), .50f, .095f, true);
            Plant(At(.20f, 0, -.02f), .30f, .085f, false);
            Plant(At(.02f, 0, .22f), .20f, .075f, false);
        }
        else
        {
            s.Add(Melt(.05f, Egg(V.Zero, At(.36f, .05f, .36f)), Ring(At(0, .055f, 0), .150f, .040f)).Grounded(), 0xf0cf96, .1f);
            Plant(V.Zero, .92f, .125f, true);
            for (int i = 0; i < 5; i++)
            {
                float a = i * MathF.Tau / 5 + .2f;
                V d = At(MathF.Cos(a), 0, MathF.Sin(a)),
                    b = At(0, .36f, 0) + d * .27f,
                    c = b + At(0, .30f + .06f * (i % 3), 0);
                CactusStem(s, At(0, .32f, 0), b, .058f);
                CactusStem(s, b, c, .062f);
                Rose(s, c + At(0, .062f, 0), .046f, i % 2 == 0 ? 0xff6fb0u : 0xffd23au);
            }
        }
        return s;
    }

    static Sculpture InkThorn(int size)
    {
        var s = new Sculpture();
        var random = new Random(size + 4);
        int stems = new[] { 5, 11, 18, 26 }[size - 1];
        float wide = new[] { .12f, .24f, .34f, .38f }[size - 1],
            high = new[] { .28f, .42f, .58f, .92f }[size - 1];
        s.Add(Egg(V.Zero, At(wide + .08f, .035f, wide + .06f)).Grounded(), 0x35206a, .8f);
        for (int i = 0; i < stems; i++)
        {
            float a = i * 2.4f,
                r = wide * MathF.Sqrt((i + .5f) / stems),
                y = high * Next(random, .6f, 1.0f) * (1.1f - r * .8f),
                b = a + Next(random, -.9f, .9f);
            V foot = At(r * MathF.Cos(a), 0, r * MathF.Sin(a)),
                mid = foot + At(.06f * MathF.Cos(b), y * .6f, .06f * MathF.Sin(b)),
                tip = mid + At(.13f * MathF.Cos(b + 1), y * .40f, .13f * MathF.Sin(b + 1));
            s.Add(Melt(.03f, Rod(foot, mid, .034f, .024f), Rod(mid, tip, .024f, .003f)), Rise(0x24184a, 0x8a5ae0, 0, high), .8f);
            for (int k = 1; k < 4; k++)
            {
                V at = V.Lerp(foot, mid, k / 3.6f);
                float c = Next(random, 0, 6.28f);
                s.Add(Rod(at, at + At(.062f * MathF.Cos(c), .030f, .062f * MathF.Sin(c)), .013f, .002f), 0xa87af0, .7f);
            }
        }
        if (size == 4)
        {
            V eye = At(.27f, .44f, .27f);
            s.Add(Ball(eye, .125f), 0x35206a, .8f)
                .Add(Ball(eye + At(.030f, .012f, .030f), .103f), 0xd9a8ff, .9f, .55f)
                .Add(Egg(V.Zero, At(.024f, .064f, .02f)).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(eye + At(.096f, .020f, .096f)), 0x2a1650, .9f);
        }
        return s;
    }

    static Sculpture Weed(int size)
    {
        var s = new Sculpture();
        var random = new Random(size + 11);
        if (size == 4)
            return ThistleHedge();
        int stems = new[] { 1, 3, 5 }[size - 1];
        float wide = new[] { 0, .22f, .32f }[size - 1],
            high = new[] { .24f, .34f, .48f }[size - 1],
            bloom = new[] { 1, 1, 1.15f }[size - 1];
        for (int i = 0; i < stems; i++)
        {
            float a = i * 2.4f + .8f,
                r = wide * MathF.Sqrt((i + .4f) / stems),
                h = high * Next(random, .80f, 1.08f) * (1.15f - .5f * r);
            V aside = At(MathF.Cos(a), 0, MathF.Sin(a)),
                foot = aside * r * .7f,
                top = foot + aside * r * .5f + At(0, h, 0);
            s.Add(Rod(foot, top, .020f), 0x5aa848);
            int leaves = 4 + size / 2;
            for (int k = 0; k < leaves; k++)
            {
                float up = k / (float)leaves;
                s.Add(ThistleLeaf(.20f - .07f * up), V.Lerp(foot, top, up * .7f), 1, a + k * 2.4f, -1.15f + .3f * up);
            }
            s.Add(ThistleHead(), top, bloom, a, -.16f);
        }
        return s;
    }

    /// <summary>Grown together to a dense bush, with flowers on top and on the side that one sees.</summary>
    static Sculpture ThistleHedge()
    {
        V middle = At(0, .26f, 0),
            half = At(.46f, .34f, .46f);
        var s = Crown(new Sculpture(), middle, half, 0x2a7c4a, 9, 44);
        foreach (
            var (side, up) in new[] { (-1.25f, .16f), (-.38f, .04f), (.62f, .08f), (1.55f, .20f), (-.85f, .70f), (.16f, .54f), (1.05f, .74f), (-2.0f, .72f), (2.3f, .80f), (-.3f, 1.32f) }
        )
        {
            float turn = MathF.PI / 4 + side,
                lean = up - MathF.PI / 2;
            V at = middle + At(MathF.Cos(up) * MathF.Sin(turn), MathF.Sin(up), MathF.Cos(up) * MathF.Cos(turn)) * half * .98f;
            for (int i = 0; i < 5; i++)
                s.Add(new Sculpture().Add(ThistleLeaf(.20f), V.Zero, 1, i * 1.257f + side, -1.2f), at, 1, turn, lean * .8f);
            s.Add(ThistleHead(), at, 1.25f, turn, lean * .8f);
        }
        return s;
    }

    /// <summary>Stands upright, its teeth to both sides.</summary>
    static Sculpture ThistleLeaf(float length) =>
        new Sculpture().Add(
            Plate(
                (x, y) =>
                {
                    float t = Math.Clamp(y / length, 0, 1),
                        tooth = MathF.Abs(t * 8 % 2 - 1);
                    return MathF.Max(MathF.Abs(x) - .062f * (1 - t * t) * (.55f + .45f * tooth), MathF.Max(-y, y - length)) * .5f;
                },
                V.Zero,
                .010f,
                length,
                .006f
            ) & Rod(V.Zero, At(0, length, 0), .066f), // the rod knows the distance from afar, for the shadow
            Rise(0x3f9544, 0x86cf58, 0, length),
            .2f
        );

    /// <summary>A scaly cup with a brush of petals.</summary>
    static Sculpture ThistleHead()
    {
        var s = new Sculpture().Add(
            Egg(At(0, .035f, 0), At(.062f, .058f, .062f)).Rough(p => .006f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 8) * MathF.Sin(p.Y * 130)),
            Rise(0x3f8f44, 0x8ccc5a, 0, .08f),
            .2f
        );
        foreach (var (petals, lean, length) in new[] { (13, .78f, .135f), (10, .46f, .150f), (6, .18f, .155f) })
            for (int i = 0; i < petals; i++)
            {
                float a = i * MathF.Tau / petals + lean;
                V way = At(MathF.Cos(a) * MathF.Sin(lean), MathF.Cos(lean), MathF.Sin(a) * MathF.Sin(lean));
                s.Add(Rod(At(0, .05f, 0) + way * .03f, At(0, .05f, 0) + way * length, .018f, .007f), Rise(0x8a34d8, 0xf4b0ff, .08f, .20f), .15f);
            }
        return s;
    }
}
