/*
 * Registers makers for coins, bags, a cart and a hill in the shared table `_makers`. Money stores
 * only functions, so nothing is modelled until a maker is called, and each call builds its
 * sculpture anew. Both bags come from Bag, which leaves their contents to the function passed to
 * it, while Heap adds to a sculpture its caller has begun. Where pieces are strewn, each turns 2.4
 * radians from the last, close to the golden angle, so that they form no rows.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Coins, from a single one to a hill of them, and bags for coins and gems.</summary>
static partial class Sculptures
{
    static void Money()
    {
        _makers["coins"] = r => r.Number(1) == 1 ? Facing(StarCoin()).Sized(1.45f) : Coins(r.Number(1)).Sized(r.Number(1) == 9 ? 1.3f : 1.45f);
        _makers["coinbag"] = _ =>
            Bag((s, at, i) => s.FlatCoin(at, .085f, .25f * MathF.Sin(i * 2), .25f * MathF.Cos(i * 3)), 0xf2dcb4, 0xd9483c).Sized(1.3f);
        _makers["gembag"] = _ =>
            Bag(
                    (s, at, i) => s.Gem(0x35c8ff, at - At(0, .05f, 0), At(MathF.Sin(i * 2) * .6f, 1, MathF.Cos(i * 2) * .6f), .048f, .125f),
                    0xe4d2f6,
                    0x8a55e0
                )
                .Sized(1.3f);
        _makers["coincart"] = _ => CoinCart().Sized(1.1f);
        _makers["coinhill"] = _ => CoinHill().Sized(1.1f);
    }

    static Sculpture StarCoin()
    {
        V at = At(0, .235f, 0);
        // The second disc is cut from the front to leave a raised rim. The darker disc added next
        // has a radius of .182 against the cut's .180, so it reaches into the rim.
        var s = new Sculpture().Add(Disc(at, .235f, .050f, .030f) - Disc(at + At(0, 0, .062f), .180f, .030f, .002f), 0xffb81f, .6f);
        s.Add(Disc(at, .182f, .030f, .004f), 0xf79a17, .35f);
        for (int i = 0; i < 24; i++)
        {
            float a = i * MathF.Tau / 24;
            s.Add(Ball(at + At(.207f * MathF.Cos(a), .207f * MathF.Sin(a), .050f), .009f), 0xffe06a, .6f);
        }
        return s.Add(Star(at + At(0, 0, .030f), .125f, .022f, .010f), 0xffdc5a, .6f, .1f);
    }

    /// <summary>
    /// The count is the key to a layout: 3 gives one pile of 3, 5 gives piles of 4 and 2, and any
    /// other value gives five piles with 20 coins in all.
    /// </summary>
    static Sculpture Coins(int count)
    {
        var s = new Sculpture();
        // The fixed seed gives the same offsets at each call; one more draw would shift those of
        // the coins after it.
        var random = new Random(5);
        (float X, float Z, int High)[] piles = count switch
        {
            3 => [(0, 0, 3)],
            5 => [(-.13f, -.10f, 4), (.14f, .04f, 2)],
            _ => [(-.18f, -.16f, 5), (.08f, -.20f, 7), (.24f, .04f, 4), (-.06f, .06f, 3), (.08f, .24f, 1)],
        };
        float radius =
            count == 3 ? .22f
            : count == 5 ? .17f
            : .145f;
        foreach (var (x, z, high) in piles)
            for (int i = 0; i < high; i++)
                s.FlatCoin(At(x + Next(random, -.012f, .012f), radius * (.20f + i * .42f), z + Next(random, -.012f, .012f)), radius);
        return s;
    }

    static Sculpture Bag(Action<Sculpture, V, int> fill, uint linen, uint ribbon)
    {
        // Eleven whole waves make the folds, so they meet where Atan2 jumps from pi to minus pi.
        // They fade out at the ground and are full from height 1/3 upwards.
        var s = new Sculpture().Add(
            Melt(.05f, Egg(At(0, .17f, 0), At(.25f, .185f, .25f)), Cylinder(At(0, .25f, 0), .17f, .12f, .03f))
                .Rough(p => .008f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 11) * Math.Clamp(p.Y * 3, 0, 1))
                .Grounded(),
            linen,
            .12f
        );
        s.Add(Ring(At(0, .335f, 0), .172f, .022f), ribbon, .4f)
            .Add(
                Cone(At(0, .35f, 0), .165f, .225f, .085f, .02f).Rough(p => .016f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 9))
                    - Cone(At(0, .37f, 0), .14f, .21f, .1f, .01f),
                Colour.Mix(linen, 0xffffff, .35f),
                .12f
            );
        for (int i = 0; i < 11; i++)
        {
            // The root spreads the pieces evenly over the opening. The first lies in the middle at
            // height .475, the last at radius .138 and height .399, which makes a mound.
            float a = i * 2.4f,
                r = .145f * MathF.Sqrt(i / 11f);
            fill(s, At(r * MathF.Cos(a), .475f - r * .55f, r * MathF.Sin(a)), i);
        }
        return s.Add(Facing(new Sculpture().Add(Star(At(0, .175f, .236f), .075f, .024f, .010f), Gold, .6f)), V.Zero)
            .Add(Ball(At(.125f, .33f, .125f), .032f), ribbon, .4f)
            .Add(Rod(At(.13f, .32f, .13f), At(.20f, .22f, .14f), .015f), ribbon, .4f)
            .Add(Rod(At(.13f, .32f, .13f), At(.14f, .22f, .20f), .015f), ribbon, .4f);
    }

    static void Heap(Sculpture s, V at, float wide, float deep, float high, float coin, int count)
    {
        s.Add(Egg(at, At(wide, high, deep)), 0xf7a51e, .5f);
        for (int i = 0; i < count; i++)
        {
            // Even steps of height cover a sphere evenly. With 26 coins, t runs from .019 at the
            // rim to .981 near the top, where c has fallen to .19 and the coins lie almost flat.
            float t = (i + .5f) / count,
                up = MathF.Acos(t),
                a = i * 2.4f,
                c = MathF.Sin(up);
            s.FlatCoin(
                at + At(wide * c * MathF.Cos(a), high * t + .006f, deep * c * MathF.Sin(a)),
                coin,
                .55f * c * MathF.Sin(a + .8f),
                -.55f * c * MathF.Cos(a + .8f)
            );
        }
    }

    static Sculpture CoinCart()
    {
        var s = new Sculpture();
        Tray(s, 0x4fa8e8);
        Heap(s, At(0, .30f, 0), .165f, .105f, .16f, .070f, 26);
        return s;
    }

    /// <summary>A heap that runs out flat, with coins from its top down to the ground.</summary>
    static Sculpture CoinHill()
    {
        const float wide = .50f,
            high = .40f;
        const int count = 96;
        // A cosine bell: .40 in the middle, .20 at r = .25 and 0 from .50 on, where Min keeps the
        // wave from rising again.
        static float Height(float r) => high * (.5f + .5f * MathF.Cos(MathF.PI * MathF.Min(r / wide, 1)));
        static float Slope(float r) => high * MathF.PI / (2 * wide) * MathF.Sin(MathF.PI * MathF.Min(r / wide, 1));
        // On a slope the difference in height overstates the distance, by up to 1.61 times at r =
        // .25. The factor .6 brings that below one and has to shrink if the hill gets steeper. The
        // cylinder trims the thin edge beyond .47.
        var s = new Sculpture().Add(
            new Solid(p => (p.Y - Height(MathF.Sqrt(p.X * p.X + p.Z * p.Z))) * .6f, V.Zero, wide).Grounded()
                & Cylinder(V.Zero, wide * .94f, high, .01f),
            0xf7a51e,
            .5f
        );
        for (int i = 0; i < count; i++)
        {
            // The root gives equal areas equal numbers of coins, and each leans by .8 of the angle
            // of the slope beneath it.
            float r = wide * MathF.Sqrt((i + .5f) / count),
                a = i * 2.4f,
                lean = .8f * MathF.Atan(Slope(r));
            s.FlatCoin(At(r * MathF.Cos(a), Height(r) + .014f, r * MathF.Sin(a)), .082f, lean * MathF.Sin(a + .8f), -lean * MathF.Cos(a + .8f));
        }
        return s.Flag(At(0, high - .02f, 0), 0xf0483c, .28f, 1.35f)
            .Gem(0x35c8ff, At(.17f, .20f, .17f), At(.5f, 1, .5f), .05f, .15f)
            .Gem(0xff4f9a, At(-.08f, .24f, .20f), At(-.2f, 1, .5f), .045f, .13f);
    }
}
