using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the joiners make for the house. Backs and heads stand towards the upper left or right, so that the player sees the seats.</summary>
static partial class Sculptures
{
    const uint Pine = 0xd98c4c,
        PalePine = 0xf2b878;

    static void Furniture()
    {
        _makers["chair"] = _ => Chair();
        _makers["bed"] = _ => Bed();
        _makers["sofa"] = _ => SofaAndLamp();
        _makers["mantelclock"] = _ => MantelClock();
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
        foreach (int side in new[] { -1, 1 })
            s.Add(Box(At(-.08f + side * .315f, .215f, .010f), At(.060f, .130f, .185f), .058f), cloth, .2f)
                .Add(Box(At(-.08f + side * .128f, .235f, .045f), At(.122f, .050f, .145f), .044f), pale, .2f);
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
        Solid Arched(float grow, float half) =>
            Melt(.004f, Box(At(0, .22f, 0), At(.215f + grow, .16f, half), .020f), Disc(At(0, .37f, 0), .215f + grow, half, .020f));
        var s = new Sculpture()
            .Add(Box(At(0, .035f, 0), At(.33f, .035f, .165f), .022f), Gold, .6f)
            .Add(Box(At(0, .090f, 0), At(.29f, .030f, .145f), .020f), wood, .4f)
            .Add(Arched(0, .120f), wood, .4f);
        s.Add(Disc(At(0, .37f, .120f), .180f, .022f, .014f), Gold, .7f).Add(Disc(At(0, .37f, .132f), .148f, .018f, .008f), 0xfffaf0, .3f);
        for (int i = 0; i < 4; i++)
            s.Add(Ball(At(.115f * MathF.Cos(i * MathF.PI / 2), .37f + .115f * MathF.Sin(i * MathF.PI / 2), .150f), .015f), wood, .3f);
        return s.Add(Rod(At(0, .37f, .160f), At(0, .465f, .160f), .012f), 0x3a2a50)
            .Add(Rod(At(0, .37f, .160f), At(.070f, .37f, .160f), .012f), 0x3a2a50)
            .Add(Box(At(0, .145f, .120f), At(.100f, .022f, .016f), .010f), Gold, .6f)
            .Add(Ball(At(0, .61f, 0), .040f), Gold, .8f);
    }
}
