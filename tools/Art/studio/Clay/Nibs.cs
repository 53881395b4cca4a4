using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The island's builders, from helmet to boots.</summary>
static partial class Sculptures
{
    static void Nibs()
    {
        _makers["nib"] = _ => Facing(Nib(0xb87a5c, 0x4a2f3a, 0xffb41f, 0xff9a2a, 0x4f6fd0)).Sized(1.05f);
        _makers["rednib"] = _ => Facing(Nib(0xf6c8a2, 0xf0b050, 0xe8304a, 0xe8304a, 0x4a3a6a, isRed: true)).Sized(1.05f);
    }

    static Sculpture Nib(uint skin, uint hair, uint helmet, uint vest, uint trousers, bool isRed = false)
    {
        var s = new Sculpture();
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .065f, .20f, 0), At(side * .070f, .07f, 0), .062f, .058f), trousers)
                .Add(Egg(At(side * .075f, .040f, .025f), At(.065f, .050f, .090f)).Grounded(), 0x5a3a4a, .3f);
        s.Add(Melt(.03f, Egg(At(0, .27f, 0), At(.140f, .120f, .110f)), Egg(At(0, .34f, 0), At(.115f, .085f, .095f))), vest, .2f)
            .Add(Ring(At(0, .255f, 0), .112f, .034f), Gold, .3f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .055f, .40f, .070f), At(side * .065f, .26f, .115f), .018f), Gold, .3f);
        V left = At(-.20f, .25f, .06f),
            right = At(.20f, .31f, .12f);
        uint sleeve = isRed ? vest : 0xfff3dc;
        s.Add(Rod(At(-.110f, .365f, 0), left, .048f, .040f), sleeve).Add(Rod(At(.110f, .365f, 0), right, .048f, .040f), sleeve);

        // the tool stands up beside the head, so that it is seen from afar
        V grip = right + At(.01f, .01f, .03f);
        s.Add(Rod(grip - At(0, .14f, 0), grip + At(.02f, .20f, 0), .018f), Wood);
        if (isRed)
            s.Add(
                Plate(
                    Polygon((-.04f, -.022f), (.04f, -.020f), (.125f, -.075f), (.125f, .070f), (.04f, .022f), (-.04f, .024f)),
                    grip + At(.02f, .165f, 0),
                    .022f,
                    .16f,
                    .014f
                ),
                0xd8deee,
                .7f
            );
        else
            s.Add(Box(grip + At(.02f, .205f, 0), At(.080f, .036f, .036f), .016f), 0xb8c2da, .7f);
        s.Add(Ball(left, .048f), skin).Add(Ball(grip, .050f), skin);

        V head = At(0, .560f, .01f);
        s.Add(Melt(.03f, Egg(head, At(.150f, .140f, .135f)), Egg(head - At(0, .045f, 0), At(.125f, .090f, .115f))), skin, .15f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Ball(head + At(side * .148f, -.015f, .01f), .034f), skin)
                .Add(Egg(head + At(side * .085f, -.050f, .105f), At(.026f, .018f, .014f)), Colour.Mix(skin, 0xff6a6a, .35f));
        var face = new Sculpture();
        Eyes(face, .056f, -.022f, .130f, 1.2f);
        s.Add(face, head);
        s.Add(Ball(head + At(0, -.050f, .138f), .016f), Colour.Mix(skin, 0xd9503f, .18f));
        for (int i = -2; i < 2; i++)
            s.Add(Rod(head + Smile(i), head + Smile(i + 1), .009f), 0x8a2f4a);
        s.Add(Egg(head + At(0, .015f, -.025f), At(.160f, .130f, .135f)), hair, .2f);
        if (isRed)
            foreach (int side in new[] { -1, 1 })
                s.Add(Rod(head + At(side * .130f, 0, -.01f), head + At(side * .145f, -.115f, .00f), .048f, .034f), hair, .2f);

        V crown = head + At(0, .060f, -.035f);
        s.Add(Egg(crown, At(.172f, .150f, .165f)) & Box(crown + At(0, .155f, 0), At(.3f, .155f, .3f), .001f), helmet, .7f)
            .Add(Egg(crown, At(.182f, .018f, .178f)), helmet, .7f)
            .Add(
                Ring(V.Zero, .158f, .020f).Turn(V.Zero, 0, 0, MathF.PI / 2).Move(crown) & Box(crown + At(0, .155f, 0), At(.3f, .155f, .3f), .001f),
                Colour.Mix(helmet, 0xffffff, .35f),
                .6f
            );
        return isRed ? s.Add(Egg(crown + At(0, .062f, .150f), At(.040f, .042f, .018f)), Gold, .8f) : s;

        static V Smile(int i) => At(i * .021f, -.080f + .005f * i * i, .128f - .002f * i * i);
    }
}
