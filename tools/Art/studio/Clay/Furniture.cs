/*
 * Builds furniture models by adding coloured solids to a new Sculpture, and registers a maker for
 * each under a string key. Furniture() fills the shared _makers table, so it has to run before
 * these keys are looked up; the sculpture itself is built only when its maker is called. The
 * builders take no arguments, and scaling is left to the makers. In the coordinates x runs
 * sideways, y upwards from the ground at 0, and larger z lies nearer the front.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The joiners' planks and workbench, and what they make for the house. Backs and heads stand towards the upper left or right, so that the player sees the seats.</summary>
static partial class Sculptures
{
    const uint Pine = 0xd98c4c,
        PalePine = 0xf2b878;

    static void Furniture()
    {
        _makers["planks"] = _ => PlankStack().Sized(1.15f);
        _makers["workbench"] = _ => Workbench().Sized(1.25f);
        _makers["chair"] = _ => Chair();
        _makers["bed"] = _ => Bed();
        _makers["sofa"] = _ => SofaAndLamp();
        _makers["mantelclock"] = _ => MantelClock();
        _makers["lectern"] = _ => Presented(Lectern()).Sized(1.25f);
        _makers["bookshelf"] = _ => Bookshelf().Sized(1.15f);
    }

    static Sculpture PlankStack()
    {
        var s = new Sculpture();
        for (int layer = 0; layer < 4; layer++)
        for (int i = 0; i < 4; i++)
        {
            float at = -.165f + i * .110f;
            // Adding layer and i shifts the three shades by one per layer, so neither the next
            // board nor the same place one layer up repeats a shade.
            uint colour =
                (layer + i) % 3 == 0 ? 0xf2cf9au
                : (layer + i) % 3 == 1 ? 0xe6b87cu
                : 0xecc48cu;
            // Even layers run along x and odd ones along z, so each crosses the one below. The i %
            // 2 term pushes every other board endways by .01.
            if (layer % 2 == 0)
                s.Block(.01f * (i % 2), layer * .070f, at, .58f, .062f, .100f, colour, .01f);
            else
                s.Block(at, layer * .070f, .01f * (i % 2), .100f, .062f, .50f, colour, .01f);
        }
        // Point, lead and rubber are placed along the direction from a to b, so they follow when
        // either end moves. The two must differ, as normalising a zero vector gives NaN.
        V a = At(-.16f, .315f, .10f),
            b = At(.17f, .315f, -.07f);
        return s.Add(Rod(a, b, .028f), 0xffc83a, .3f)
            .Add(Rod(b, b + V.Normalize(b - a) * .06f, .027f, .006f), 0xf6dcb4)
            .Add(Ball(b + V.Normalize(b - a) * .065f, .009f), 0x3a2448)
            .Add(Rod(a - V.Normalize(b - a) * .04f, a, .030f), 0xff7fa0, .3f);
    }

    static Sculpture Workbench()
    {
        var s = new Sculpture();
        foreach (var (x, z) in new[] { (.25f, .15f), (-.25f, .15f), (.25f, -.15f) })
            s.Add(Box(At(x, .13f, z), At(.062f, .13f, .062f), .035f), 0xb8733f, .2f);
        s.Add(Box(At(0, .285f, 0), At(.36f, .058f, .25f), .045f), 0xeeab67, .25f);
        // the vice
        s.Add(Box(At(-.17f, .265f, .300f), At(.115f, .085f, .050f), .035f), 0x6f9be8, .5f)
            .Add(Rod(At(-.17f, .265f, .33f), At(-.17f, .265f, .40f), .030f), 0xd5deef, .6f)
            .Add(Rod(At(-.24f, .265f, .41f), At(-.10f, .265f, .41f), .024f), 0xd5deef, .6f);
        // the plane, and what it has just shaved off
        return s.Add(Box(At(.06f, .395f, .02f), At(.175f, .055f, .070f), .038f), 0xe8453c, .35f)
            .Add(Rod(At(-.035f, .44f, .02f), At(-.050f, .52f, .02f), .036f, .044f), DarkWood, .3f)
            .Add(Ball(At(.165f, .475f, .02f), .048f), DarkWood, .3f)
            .Add(Ring(V.Zero, .055f, .022f).Turn(V.Zero, .5f, .5f, 0).Move(At(-.19f, .375f, .10f)), 0xffe3a8, .2f);
    }

    static Sculpture Chair()
    {
        var s = new Sculpture();
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .150f, .030f, .150f), At(side * .140f, .26f, .140f), .034f), Pine, .25f)
                .Add(Rod(At(side * .150f, .030f, -.160f), At(side * .155f, .66f, -.185f), .034f), Pine, .25f);
        s.Add(Box(At(0, .285f, 0), At(.200f, .032f, .195f), .030f), PalePine, .3f)
            .Add(Box(At(0, .335f, .010f), At(.165f, .036f, .160f), .034f), 0xf0483c, .2f);
        foreach (float y in new[] { .465f, .625f })
            s.Add(Box(At(0, y, -.178f), At(.165f, .052f, .022f), .020f), PalePine, .3f);
        return s;
    }

    static Sculpture Bed()
    {
        var s = new Sculpture();
        foreach (var (x, z) in new[] { (-.39f, .24f), (-.39f, -.24f), (.39f, .24f), (.39f, -.24f) })
            s.Add(Rod(At(x, .035f, z), At(x, x < 0 ? .44f : .25f, z), .036f), Pine, .3f).Add(Ball(At(x, x < 0 ? .49f : .30f, z), .042f), Gold, .6f);
        // Bedding overlaps in layers of growing depth: mattress .230, blanket .262, turned edge
        // .268. The turned edge starts at x -.175 and so covers the blanket's end at -.15. Keep
        // the sizes in that order, or the lower layer shows through.
        s.Add(Box(At(-.39f, .27f, 0), At(.026f, .17f, .24f), .020f), PalePine, .3f)
            .Add(Box(At(.39f, .17f, 0), At(.026f, .09f, .24f), .020f), PalePine, .3f)
            .Add(Box(At(0, .13f, 0), At(.38f, .050f, .245f), .020f), Pine, .3f)
            .Add(Box(At(0, .205f, 0), At(.365f, .060f, .230f), .045f), 0xfff8ee, .1f);
        // pillow, blanket and its turned edge
        return s.Add(Box(At(-.265f, .285f, 0), At(.085f, .050f, .165f), .048f), 0xffffff, .1f)
            .Add(Box(At(.105f, .225f, 0), At(.255f, .075f, .262f), .060f), 0x3f8ff0, .2f)
            .Add(Box(At(-.125f, .240f, 0), At(.050f, .070f, .268f), .048f), 0xbfe2ff, .2f);
    }

    static Sculpture SofaAndLamp()
    {
        const uint cloth = 0x7a5ae8,
            pale = 0xa890ff;
        var s = new Sculpture();
        foreach (var (x, z) in new[] { (-.36f, .13f), (.20f, .13f) })
            s.Add(Rod(At(x, .02f, z), At(x, .08f, z), .028f), Gold, .6f);
        s.Add(Box(At(-.08f, .135f, 0), At(.34f, .075f, .180f), .040f), cloth, .2f)
            .Add(Box(At(-.08f, .30f, -.150f), At(.32f, .180f, .065f), .060f), cloth, .2f);
        // Arms and seat cushions mirror about x = -.08, the sofa's middle, which leaves room for
        // the lamp on the right. Cushions .122 half wide, set .128 out, leave a seam of .012.
        foreach (int side in new[] { -1, 1 })
            s.Add(Box(At(-.08f + side * .315f, .215f, .010f), At(.060f, .130f, .185f), .058f), cloth, .2f)
                .Add(Box(At(-.08f + side * .128f, .235f, .045f), At(.122f, .050f, .145f), .044f), pale, .2f);
        // Turned while still at the origin and only then moved; the other way round, it would
        // swing about V.Zero and lose its place.
        s.Add(Box(V.Zero, At(.080f, .080f, .034f), .032f).Turn(V.Zero, -.35f, .25f, 0).Move(At(-.21f, .345f, -.045f)), 0xffc23a, .2f);
        // the lamp lights the corner behind it
        V foot = At(.37f, 0, -.13f);
        return s.Add(Cylinder(foot, .085f, .030f, .012f), Gold, .6f)
            .Add(Rod(foot + At(0, .02f, 0), foot + At(0, .62f, 0), .018f), Gold, .6f)
            .Add(Cone(foot + At(0, .56f, 0), .130f, .070f, .150f, .014f), 0xffe27a, .3f, .45f);
    }

    static Sculpture MantelClock()
    {
        const uint wood = 0xb8603a;
        // Melts a box and a disc into one arched body. Both are .215 + grow half wide, and the
        // box's top at .38 passes the disc's centre at .37, so the straight sides run on into the
        // curve. Widening only one would leave a step.
        Solid Arched(float grow, float half) =>
            Melt(.004f, Box(At(0, .22f, 0), At(.215f + grow, .16f, half), .020f), Disc(At(0, .37f, 0), .215f + grow, half, .020f));
        var s = new Sculpture()
            .Add(Box(At(0, .035f, 0), At(.33f, .035f, .165f), .022f), Gold, .6f)
            .Add(Box(At(0, .090f, 0), At(.29f, .030f, .145f), .020f), wood, .4f)
            .Add(Arched(0, .120f), wood, .4f);
        // Each layer of the dial must reach farther forward than the one beneath, or it is buried:
        // the case ends at z .120, the gold rim at .142 and the white face at .150; the hands lie
        // at .160.
        s.Add(Disc(At(0, .37f, .120f), .180f, .022f, .014f), Gold, .7f).Add(Disc(At(0, .37f, .132f), .148f, .018f, .008f), 0xfffaf0, .3f);
        for (int i = 0; i < 4; i++)
            s.Add(Ball(At(.115f * MathF.Cos(i * MathF.PI / 2), .37f + .115f * MathF.Sin(i * MathF.PI / 2), .150f), .015f), wood, .3f);
        return s.Add(Rod(At(0, .37f, .160f), At(0, .465f, .160f), .012f), 0x3a2a50)
            .Add(Rod(At(0, .37f, .160f), At(.070f, .37f, .160f), .012f), 0x3a2a50)
            .Add(Box(At(0, .145f, .120f), At(.100f, .022f, .016f), .010f), Gold, .6f)
            .Add(Ball(At(0, .61f, 0), .040f), Gold, .8f);
    }

    static Sculpture Lectern()
    {
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .17f, .04f, .015f), DarkWood, .3f)
            .Add(Cylinder(At(0, .035f, 0), .12f, .03f, .012f), Wood, .3f)
            .Add(Cone(At(0, .06f, 0), .052f, .036f, .30f, .01f), Wood, .3f)
            .Add(Ball(At(0, .21f, 0), .056f), 0xd59a62, .3f);
        // Desk, ledge and book are modelled flat around the origin, then tilted by .55 and lifted
        // to .40 alike. Anything new on the desk belongs in the flat coordinates and must go
        // through Slope too.
        Solid Slope(Solid solid) => solid.Turn(V.Zero, .55f, 0, 0).Move(At(0, .40f, 0));
        s.Add(Slope(Box(V.Zero, At(.23f, .018f, .16f), .014f)), 0xc98a52, .3f)
            .Add(Slope(Box(At(0, .026f, .152f), At(.23f, .026f, .014f), .01f)), Gold, .6f);
        // The halves turn by opposite angles, so the book opens in a shallow V. This turn has to
        // come before Slope, while the spine still lies along z.
        foreach (int k in new[] { -1, 1 })
        {
            s.Add(Slope(Box(At(k * .095f, .032f, -.005f), At(.098f, .012f, .130f), .01f).Turn(At(0, .03f, 0), 0, 0, k * .10f)), 0xa83a5a, .3f)
                .Add(Slope(Box(At(k * .090f, .047f, -.005f), At(.088f, .012f, .118f), .01f).Turn(At(0, .04f, 0), 0, 0, k * .13f)), 0xfffaec, .1f);
            for (int i = 0; i < 5; i++)
                s.Add(
                    Slope(Box(At(k * .090f, .061f, -.07f + i * .034f), At(.060f, .002f, .005f), .001f).Turn(At(0, .04f, 0), 0, 0, k * .13f)),
                    0xb8a0c8
                );
        }
        // Candle and arm skip Slope so that the candle stands upright; they won't follow if the
        // desk is moved.
        return s.Add(Cylinder(At(.27f, .42f, -.10f), .045f, .018f, .006f), Gold, .7f)
            .Add(Rod(At(.20f, .40f, -.06f), At(.27f, .42f, -.10f), .012f), Gold, .7f)
            .Add(Cylinder(At(.27f, .43f, -.10f), .026f, .13f, .006f), 0xfffaf0, .3f)
            .Add(Egg(At(.27f, .605f, -.10f), At(.022f, .042f, .022f)), 0xffb83a, .5f, .85f);
    }

    static Sculpture Bookshelf()
    {
        var s = new Sculpture()
            .Block(0, 0, -.10f, .58f, .74f, .04f, 0x9a5f3c)
            .Block(0, 0, .01f, .62f, .05f, .28f, 0xb8733f)
            .Block(0, .72f, .01f, .64f, .045f, .30f, 0xc9824a);
        foreach (int k in new[] { -1, 1 })
            s.Block(k * .285f, .03f, .01f, .045f, .70f, .25f, 0xb8733f);
        foreach (float y in new[] { .26f, .49f })
            s.Block(0, y, .01f, .55f, .028f, .24f, 0xc9824a);
        uint[] colours = [0xf0485a, 0x4fa8f0, 0xffc23a, 0x6cc04a, 0x9a6cf0, 0xff8f5a, 0x35b8a8];
        // The fixed seed gives the same books on each build. Width, height and colour are drawn in
        // turn for each book, so an extra draw changes the books after it.
        var random = new Random(2);
        for (int shelf = 0; shelf < 3; shelf++)
        for (float x = -.24f; x < .225f; )
        {
            // x moves on by the full width while the book is drawn at .94 of it, which leaves a
            // thin gap.
            float wide = Next(random, .034f, .058f),
                high = Next(random, .145f, .19f);
            // Books start at the upper face of their board, or .003 inside it. The tallest, .19,
            // ends at .24, .475 or .705, below the next board at .26, .49 or .72.
            s.Block(x + wide / 2, new[] { .05f, .285f, .515f }[shelf], .045f, wide * .94f, high, .14f, colours[random.Next(7)], .010f, .3f);
            x += wide;
        }
        s.Add(Cylinder(At(-.14f, .765f, .02f), .060f, .02f, .006f), Gold, .7f)
            .Add(
                Ball(At(-.14f, .885f, .02f), .092f),
                p => Colour.Light(Noise.Hills(p.X * 14 + 3, p.Y * 14 + p.Z * 9) > .08f ? 0x6cc04au : 0x4fb0f0u),
                .6f
            )
            .Add(Ring(V.Zero, .104f, .009f).Turn(V.Zero, 1.25f, .6f, 0).Move(At(-.14f, .885f, .02f)), Gold, .7f);
        // Stacked by height: the top board ends at .72 + .045 = .765, and the first book at .765 +
        // .045 = .81.
        return s.Block(.13f, .765f, .02f, .17f, .045f, .12f, 0xf0485a, .012f).Block(.12f, .81f, .02f, .14f, .04f, .11f, 0xffc23a, .012f);
    }
}
