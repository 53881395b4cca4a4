/*
 * Builds three kinds of chest from a recipe's colours and its optional word "wicker". WallsOf
 * turns that word into a painting function, which the builders call for each planked or woven part
 * with that part's own colour, plank height and half length. Coffer has a flat lid, while Chest
 * and GrandChest use the rounded Lid both for the lid and for the straps over it. Parts stand at
 * absolute coordinates, so changing one height means moving whatever rests on it.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Coffers and chests, made of planks or of wicker.</summary>
static partial class Sculptures
{
    static void Chests()
    {
        _makers["coffer"] = r => Presented(Coffer(r.Colour(1, 0xb87142), WallsOf(r))).Sized(1.25f);
        _makers["chest"] = r =>
            Presented(Chest(r.Colour(1, 0xb87142), r.Colour(2, 0xc9c4d8), r.Colour(3, 0x54c8ff), r.Has("open"), WallsOf(r))).Sized(1.15f);
        _makers["treasure"] = r => Presented(GrandChest(r.Colour(1, 0xb87142), r.Colour(2, Gold), r.Colour(3, 0xffffff), WallsOf(r))).Sized(1.12f);
    }

    /// <summary>How the sides of a chest are painted, from a colour, the height of a plank, and half the length of what is painted.</summary>
    delegate Func<V, V> Walls(uint colour, float size, float half);

    /// <summary>
    /// Planks needs no half length, so the lambda drops it, while Wicker needs it to tell the ends
    /// from the long sides.
    /// </summary>
    static Walls WallsOf(Recipe recipe) => recipe.Has("wicker") ? Wicker : (colour, size, _) => Planks(colour, size);

    /// <summary>Ribbons of the colour in uprights of straw.</summary>
    static Func<V, V> Wicker(uint colour, float size, float half)
    {
        var weave = Weave(colour, 0xffefc8);
        return p =>
        {
            // The ribbons run round the ends, and lie above each other from the front over the top to the back.
            bool isEnd = MathF.Abs(p.X) > half - .012f;
            // With half .29 and size .085, x / size runs from about -3.4 to 3.4, so adding 100
            // keeps both coordinates far above zero.
            return weave((isEnd ? p.Z : p.X) / size + 100.5f, (isEnd ? p.Y : p.Y - p.Z) / size + 100);
        };
    }

    static Sculpture Coffer(uint colour, Walls walls)
    {
        var s = new Sculpture()
            .Add(Box(At(0, .13f, 0), At(.25f, .13f, .18f), .03f), walls(colour, .085f, .25f), .25f)
            .Add(Box(At(0, .285f, 0), At(.27f, .045f, .20f), .03f), walls(Colour.Mix(colour, 0xffffff, .18f), .085f, .27f), .3f);
        // Each strap rises .005 above the lid and stands .008 in front of it, which keeps it in
        // sight all the way round.
        foreach (float x in new[] { -.16f, .16f })
            s.Add(Box(At(x, .165f, 0), At(.030f, .170f, .208f), .02f), Darker(colour, .22f), .3f);
        s.Add(Box(At(0, .245f, .205f), At(.045f, .055f, .020f), .015f), Wood, .3f)
            .Add(Rod(At(-.03f, .235f, .232f), At(.03f, .235f, .232f), .013f), 0xf2dca8);
        foreach (float k in new[] { -1f, 1f })
            s.Add(Rod(At(.262f, .20f, k * .08f), At(.300f, .14f, k * .045f), .014f), 0xf2dca8);
        return s.Add(Rod(At(.300f, .14f, -.045f), At(.300f, .14f, .045f), .014f), 0xf2dca8).Mark(At(0, .19f, .23f), .36f);
    }

    /// <summary>
    /// Half a barrel lying along X. Its cross-section and its length are both shrunk by .03 and the
    /// result is grown by .03 again, which rounds the edges. So radius and half must exceed .03, or
    /// the barrel comes out smaller than asked.
    /// </summary>
    static Solid Lid(float radius, float half, float x, float y, float depth = 1)
    {
        var barrel = new Solid(
            p =>
            {
                var q = p - At(x, y, 0);
                float a = MathF.Sqrt(q.Y * q.Y + q.Z * q.Z / (depth * depth)) - radius + .03f,
                    b = MathF.Abs(q.X) - half + .03f;
                return MathF.Min(MathF.Max(a, b), 0) + MathF.Sqrt(MathF.Max(a, 0) * MathF.Max(a, 0) + MathF.Max(b, 0) * MathF.Max(b, 0)) - .03f;
            },
            At(x, y, 0),
            MathF.Sqrt(radius * radius * MathF.Max(1, depth * depth) + half * half)
        );
        var distance = barrel.Distance;
        // Taking the larger of the two distances cuts off what lies below y and leaves a flat
        // underside.
        return barrel with { Distance = p => MathF.Max(distance(p), y - p.Y) };
    }

    static Sculpture Chest(uint wood, uint trim, uint gem, bool open, Walls walls)
    {
        var s = new Sculpture();
        // An open chest is hollowed from height .20 upwards. Body, straps and rim all cross that
        // space and need the same cut, or they would bar the opening.
        Solid Hollow(Solid solid) => open ? solid - Box(At(0, .36f, 0), At(.25f, .16f, .165f), .02f) : solid;
        s.Add(Hollow(Box(At(0, .15f, 0), At(.29f, .15f, .205f), .03f)), walls(wood, .085f, .29f), .25f);
        foreach (float x in new[] { -.225f, .225f })
            s.Add(Hollow(Box(At(x, .155f, 0), At(.040f, .160f, .220f), .02f)), trim, .55f);
        s.Add(Hollow(Box(At(0, .29f, 0), At(.305f, .028f, .222f), .018f)), trim, .55f)
            .Add(Box(At(0, .024f, 0), At(.305f, .024f, .222f), .018f), trim, .5f);
        // The hinge is the lid's lower back edge, z being minus its radius of .205. Lid and straps
        // turn about this one point, so they stay together.
        V hinge = At(0, .31f, -.205f);
        Solid Raise(Solid solid) => open ? solid.Turn(hinge, -1.25f, 0, 0) : solid;
        s.Add(Raise(Lid(.205f, .285f, 0, .31f)), walls(Colour.Mix(wood, 0xffffff, .08f), .075f, .285f), .3f);
        foreach (float x in new[] { -.225f, .225f })
            s.Add(Raise(Lid(.222f, .040f, x, .31f)), trim, .55f);
        s.Mark(At(0, open ? .16f : .25f, .25f), open ? .34f : .38f);
        if (!open)
            return s.Add(Box(At(0, .295f, .222f), At(.058f, .070f, .026f), .022f), trim, .6f).Add(Ball(At(0, .300f, .250f), .034f), gem, .9f, .1f);
        s.Add(Egg(At(0, .27f, 0), At(.24f, .10f, .155f)), Gold, .5f, .2f);
        for (int i = 0; i < 13; i++)
        {
            // The square root spaces the coins evenly as they spiral outwards. The last has r =
            // .163, so the centres stay within .204 in x and .114 in z, inside the opening of .25
            // by .165.
            float a = i * 2.4f,
                r = .17f * MathF.Sqrt(i / 13f);
            s.FlatCoin(
                At(r * 1.25f * MathF.Cos(a), .365f - r * .30f, r * .70f * MathF.Sin(a)),
                .062f,
                .4f * MathF.Sin(i * 2),
                .4f * MathF.Cos(i * 3)
            );
        }
        return s.Gem(gem == 0xffffff ? 0x6fd8ffu : gem, At(.12f, .33f, .05f), At(.3f, 1, .3f), .040f, .13f)
            .Gem(0xff4f9a, At(-.13f, .33f, .04f), At(-.4f, 1, .2f), .036f, .11f);
    }

    static Sculpture GrandChest(uint wood, uint trim, uint gem, Walls walls)
    {
        var s = new Sculpture();
        foreach (float x in new[] { -.27f, .27f })
        foreach (float z in new[] { -.19f, .19f })
            s.Add(Ball(At(x, .035f, z), .050f), trim, .7f);
        s.Add(Box(At(0, .19f, 0), At(.31f, .145f, .225f), .035f), walls(wood, .09f, .31f), .35f);
        foreach (float x in new[] { -.245f, .245f })
            s.Add(Box(At(x, .195f, 0), At(.046f, .155f, .242f), .022f), trim, .65f);
        // The pale box fills the gap between the body's upper trim, which ends at .335, and the
        // lid's band, which starts at .355, and it is set back from both.
        s.Add(Box(At(0, .070f, 0), At(.325f, .026f, .242f), .018f), trim, .6f)
            .Add(Box(At(0, .315f, 0), At(.325f, .020f, .242f), .016f), trim, .65f)
            .Add(Box(At(0, .345f, 0), At(.30f, .020f, .215f), .01f), 0xfff3b0, .5f, .85f);
        s.Add(Lid(.235f, .305f, 0, .365f), walls(Colour.Mix(wood, 0xffffff, .10f), .08f, .305f), .4f)
            .Add(Box(At(0, .375f, 0), At(.325f, .020f, .245f), .016f), trim, .65f);
        foreach (float x in new[] { -.245f, .245f })
            s.Add(Lid(.253f, .046f, x, .365f), trim, .65f);
        // a lock with wings
        s.Add(Egg(At(0, .335f, .250f), At(.068f, .080f, .032f)), trim, .7f).Add(Ball(At(0, .340f, .278f), .040f), gem, .95f, .12f);
        // From i = 0 to 2 the feathers of a wing get shorter and droop: their outer ends go from
        // .165 to .105 in x and from .385 to .281 in y.
        foreach (int k in new[] { -1, 1 })
            for (int i = 0; i < 3; i++)
                s.Add(
                    Rod(At(k * .055f, .330f - i * .022f, .252f), At(k * (.165f - i * .030f), .385f - i * .052f, .248f), .022f, .010f),
                    Colour.Mix(trim, 0xffffff, .35f),
                    .5f
                );
        // a crown on the lid, tall enough to change the outline
        s.Add(Ring(At(0, .612f, 0), .115f, .028f), Gold, .7f);
        for (int i = 0; i < 5; i++)
        {
            V outwards = At(MathF.Sin(i * MathF.Tau / 5 + .36f), 0, MathF.Cos(i * MathF.Tau / 5 + .36f)),
                tip = outwards * .15f + At(0, .77f, 0);
            s.Add(Rod(outwards * .105f + At(0, .63f, 0), tip, .044f, .012f), Gold, .7f).Add(Ball(tip, .026f), gem, .9f, .1f);
        }
        return s.Mark(At(0, .29f, .28f), .39f);
    }
}
