using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The island's builders, from helmet to boots.</summary>
static partial class Sculptures
{
    static void Nibs()
    {
        _makers["nib"] = _ => Facing(Nib(0xcf9272, 0x4a2f3a, 0xffb41f, 0xff9a2a, 0x4f6fd0)).Sized(1.05f);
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

        // The face looks up a little, to where the player is.
        V head = At(0, .555f, .01f),
            round = At(.150f, .145f, .140f);
        s.Add(Melt(.03f, Egg(head, round), Egg(head - At(0, .045f, 0), At(.125f, .090f, .115f))), skin, .15f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Add(Ball(head + At(side * .150f, 0, .01f), .036f), skin)
                .Add(OnFace(Egg(V.Zero, At(.021f, .031f, .012f)), side * .40f, .34f), Eye, .8f)
                .Add(Ball(Face(side * .40f - .04f, .42f) + At(0, .004f, .010f), .0075f), 0xffffff, .2f, .9f)
                .Add(OnFace(Egg(V.Zero, At(.026f, .017f, .010f)), side * .70f, .08f), Colour.Mix(skin, 0xff6a6a, .40f));
        }
        s.Add(Ball(Face(0, .17f), .017f), Colour.Mix(skin, 0xd9503f, .20f))
            .Add(Melt(.004f, [.. Enumerable.Range(-3, 6).Select(i => Rod(Lip(i), Lip(i + 1), .009f))]), 0x8a2f4a)
            .Add(Egg(head + At(0, .020f, -.030f), At(.160f, .135f, .135f)), hair, .2f);
        if (isRed)
            foreach (int side in new[] { -1, 1 })
                s.Add(Rod(head + At(side * .135f, .02f, -.02f), head + At(side * .145f, -.115f, -.01f), .048f, .034f), hair, .2f);

        Solid Worn(Solid part) => part.Turn(V.Zero, -.36f, 0, 0).Move(head + At(0, .068f, -.030f));
        var above = Box(At(0, .155f, 0), At(.3f, .155f, .3f), .001f);
        s.Add(Worn(Egg(V.Zero, At(.170f, .145f, .165f)) & above), helmet, .7f)
            .Add(Worn(Egg(At(0, 0, .012f), At(.182f, .018f, .186f))), helmet, .7f)
            .Add(Worn(Ring(V.Zero, .152f, .022f).Turn(V.Zero, 0, 0, MathF.PI / 2) & above), Colour.Mix(helmet, 0xffffff, .35f), .6f);
        return isRed ? s.Add(Worn(Egg(At(0, .070f, .152f), At(.040f, .042f, .020f))), Gold, .8f) : s;

        V Face(float aside, float up) => head + round * At(MathF.Sin(aside) * MathF.Cos(up), MathF.Sin(up), MathF.Cos(aside) * MathF.Cos(up));

        Solid OnFace(Solid part, float aside, float up) => part.Turn(V.Zero, -up, aside, 0).Move(Face(aside, up));

        V Lip(int i) => Face(i * .085f, -.10f + .018f * i * i);
    }
}
