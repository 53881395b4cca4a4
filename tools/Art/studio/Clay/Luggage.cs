/*
 * Registers makers for things that are carried or worn, each passing a freshly built sculpture
 * through Presented. Luggage fills the _makers table that the class shares, so it has to run
 * before a key is looked up. Boxes are given by centre and half size, with the ground at y = 0,
 * and most builders derive positions from a few named measures so that the parts move together.
 * Minus cuts one solid out of another and & keeps only what two have in common.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What somebody brings along: a present, a suitcase, tools and what is worn with them.</summary>
static partial class Sculptures
{
    static void Luggage()
    {
        _makers["present"] = _ => Presented(Present());
        _makers["suitcase"] = _ => Presented(Suitcase());
        _makers["toolbox"] = _ => Presented(Toolbox());
        _makers["vest"] = _ => Presented(Vest());
        _makers["hardhat"] = _ => Presented(HardHat());
    }

    static Sculpture Present()
    {
        const uint paper = 0xffb72e,
            ribbon = 0xf0304a;
        const float half = .24f,
            lid = .34f;
        // Each ribbon reaches .012 beyond the paper or lid under it. Flush faces would lie in the
        // same place, and the ribbon could not be told from the paper.
        var s = new Sculpture()
            .Add(Box(At(0, lid / 2, 0), At(half, lid / 2, half), .025f), paper, .25f)
            .Add(Box(At(0, lid, 0), At(half + .03f, .05f, half + .03f), .025f), 0xffcf55, .25f)
            .Add(Box(At(0, lid / 2, 0), At(.05f, lid / 2, half + .012f), .012f), ribbon, .4f)
            .Add(Box(At(0, lid / 2, 0), At(half + .012f, lid / 2, .05f), .012f), ribbon, .4f)
            .Add(Box(At(0, lid, 0), At(.05f, .062f, half + .042f), .012f), ribbon, .4f)
            .Add(Box(At(0, lid, 0), At(half + .042f, .062f, .05f), .012f), ribbon, .4f);
        V knot = At(0, lid + .09f, 0);
        foreach (int side in new[] { -1, 1 })
        {
            // The disc is pushed aside before it is turned about the origin, so the turn swings
            // the whole bow round the knot. side mirrors both the shift and the angles. The
            // second, smaller disc is .2 deep against .06, so it cuts right through and leaves a
            // band .045 wide.
            Solid Loop(float grow, float deep) =>
                Disc(V.Zero, .095f + grow, deep, .02f).Move(At(side * .13f, .055f, 0)).Turn(V.Zero, 0, side * .25f, side * .15f).Move(knot);
            s.Add(Loop(0, .06f) - Loop(-.045f, .2f), ribbon, .4f)
                .Add(Rod(knot, knot + At(side * .14f, -.02f, .13f), .022f, .045f), Darker(ribbon, .12f), .4f);
        }
        return s.Add(Egg(knot, At(.062f, .055f, .062f)), Colour.Mix(ribbon, 0xffffff, .12f), .4f);
    }

    static Sculpture Suitcase()
    {
        const uint shell = 0x3f8cf0,
            dark = 0x4a4468;
        const float wide = .25f,
            high = .30f,
            deep = .125f,
            foot = .05f;
        // high is half the height: the shell runs from foot = .05 up to foot + high * 2 = .65, and
        // the latter sum places the handle and the tag.
        V middle = At(0, foot + high, 0);
        // The dark band is a slightly larger shell cut down to a thin slice at z = 0, so only its
        // outer .010 shows as a strip round the edge.
        var s = new Sculpture()
            .Add(Box(middle, At(wide, high, deep), .07f), shell, .45f)
            .Add(Box(middle, At(wide + .010f, high + .010f, deep), .07f) & Box(middle, At(wide * 2, high * 2, .018f), .006f), dark, .3f);
        for (int i = -1; i <= 1; i++)
            s.Add(Rod(At(i * .13f, foot + .12f, deep), At(i * .13f, foot + high * 2 - .12f, deep), .024f), 0x8ad0ff, .5f);
        foreach (int x in new[] { -1, 1 })
        {
            s.Add(Rod(At(x * .09f, foot + high * 2 - .02f, 0), At(x * .09f, foot + high * 2 + .10f, 0), .022f), dark, .4f);
            // Centre height and radius are both .045, so the wheels just touch the ground, and
            // their tops at .09 reach into the shell.
            foreach (int z in new[] { -1, 1 })
                s.Add(Ball(At(x * .18f, .045f, z * .08f), .045f), dark, .4f);
        }
        return s.Add(Rod(At(-.09f, foot + high * 2 + .10f, 0), At(.09f, foot + high * 2 + .10f, 0), .032f), dark, .4f)
            .Add(Box(V.Zero, At(.062f, .085f, .012f), .012f).Turn(V.Zero, 0, 0, .35f).Move(At(.155f, foot + high * 2 - .13f, deep + .035f)), White, .2f, .1f)
            .Add(Rod(At(.09f, foot + high * 2 + .02f, .02f), At(.13f, foot + high * 2 - .06f, deep + .035f), .010f), White, .2f);
    }

    /// <summary>Open, with a bar to carry it by, and tools that look out of it.</summary>
    static Sculpture Toolbox()
    {
        const uint red = 0xf0384a;
        const float wide = .32f,
            deep = .17f,
            high = .22f;
        // The hollow spans y = .055 to .275. It passes the top at .22, which opens the box, and
        // leaves a floor .055 thick and walls of .03.
        var s = new Sculpture().Add(
            Box(At(0, high / 2, 0), At(wide, high / 2, deep), .022f) - Box(At(0, high * .75f, 0), At(wide - .03f, high / 2, deep - .03f), .01f),
            red,
            .4f
        );
        // The outline is drawn facing front, with its width taken from deep, then given a quarter
        // turn so that this width runs from front to back. Its top at .46 takes in the bar at .41.
        foreach (int side in new[] { -1, 1 })
            s.Add(
                Plate(Polygon((-deep - .01f, 0), (deep + .01f, 0), (deep + .01f, .22f), (.055f, .46f), (-.055f, .46f), (-deep - .01f, .22f)), V.Zero, .022f, .52f, .018f)
                    .Turn(V.Zero, 0, MathF.PI / 2, 0)
                    .Move(At(side * wide, 0, 0)),
                Darker(red, .14f),
                .4f
            );
        s.Add(Rod(At(-wide, .41f, 0), At(wide, .41f, 0), .030f), 0xe0a45e, .2f);
        // a hammer, a screwdriver, a ruler
        V head = At(-.15f, .43f, .10f);
        s.Add(Rod(At(-.10f, .10f, .07f), head, .024f), 0xe0a45e, .2f)
            .Add(Box(head, At(.095f, .042f, .042f), .014f), Iron, .7f);
        s.Add(Rod(At(.04f, .12f, .08f), At(.06f, .26f, .09f), .016f), Iron, .7f)
            .Add(Rod(At(.06f, .27f, .09f), At(.08f, .40f, .10f), .036f), 0xffc02e, .5f);
        // The ruler is built in place, so its turn needs its own centre as the pivot; the origin
        // would shift it as well as tilt it.
        return s.Add(Box(At(.20f, .24f, .07f), At(.035f, .15f, .012f), .008f).Turn(At(.20f, .24f, .07f), 0, 0, -.15f), 0xffe27a, .2f)
            .Add(Box(At(0, .11f, deep + .004f), At(.075f, .055f, .012f), .012f), 0xc9c4d8, .6f);
    }

    /// <summary>On a tailor's dummy, as a vest alone would lie flat.</summary>
    static Sculpture Vest()
    {
        const uint red = 0xf5402e,
            silver = 0xf2f0ff,
            linen = 0xf6dcb4;
        V waist = At(0, .26f, 0),
            chest = At(0, .47f, 0);
        // Dummy and vest come from this one shape, so the cloth follows the body at every height;
        // grow is the cloth's thickness over the linen.
        Solid Torso(float grow) => Melt(.08f, Box(waist, At(.185f, .13f, .125f) + new V(grow), .09f), Egg(chest, At(.235f, .15f, .14f) + new V(grow)));
        var s = new Sculpture()
            .Add(Cone(V.Zero, .15f, .11f, .045f, .015f), Wood, .3f)
            .Add(Rod(At(0, .03f, 0), At(0, .2f, 0), .034f), Wood, .3f)
            .Add(Torso(0), linen, .15f)
            .Add(Rod(chest, chest + At(0, .20f, 0), .065f, .055f), linen, .15f)
            .Add(Egg(chest + At(0, .215f, 0), At(.062f, .026f, .062f)), Wood, .4f);
        V cloth = Colour.Light(red),
            band = Colour.Light(silver),
            neck = Colour.Light(linen),
            seam = Colour.Light(Darker(red, .35f));
        // The box keeps the vest between y = .14 and .61 and ends it at x = .214, where the wider
        // chest of the dummy shows at the arms. The neckline is painted, not cut, and the first
        // matching case wins: at y = .30 the middle of the front is seam although a band is near.
        // The neck opens from y = .40 and is .088 to each side at the top, still inside the
        // upright bands, which begin at .095.
        return s.Add(
            Torso(.022f) & Box(At(0, .375f, 0), At(.214f, .235f, .3f), .02f),
            p =>
                p.Z > 0 && MathF.Abs(p.X) < (p.Y - .40f) * .42f ? neck
                : p.Z > 0 && MathF.Abs(p.X) < .012f ? seam
                : MathF.Abs(p.Y - .25f) < .036f || (MathF.Abs(MathF.Abs(p.X) - .125f) < .030f && p.Y > .25f) ? band
                : cloth,
            .2f
        );
    }

    static Sculpture HardHat()
    {
        const uint red = 0xf0303c;
        V rim = At(0, .05f, 0);
        // The box starts at the height of the rim and keeps only the upper half of the egg.
        Solid Dome(float grow) => Egg(rim, At(.25f, .27f, .28f) + new V(grow)) & Box(rim + At(0, .3f, 0), At(.5f, .3f, .5f), .001f);
        var s = new Sculpture()
            .Add(Melt(.06f, Cylinder(At(0, .015f, 0), .31f, .045f), Cylinder(At(0, .015f, .15f), .25f, .045f)), Darker(red, .08f), .5f)
            .Add(Dome(0), red, .6f);
        // Each ridge is a slice of a larger dome, so it follows the curve of the hat. The middle
        // one stands .030 proud and is wider; the outer two stand .022. Comparing x with 0 is
        // exact here, as x comes straight from the list.
        foreach (float x in new[] { -.11f, 0, .11f })
            s.Add(Dome(x == 0 ? .030f : .022f) & Box(At(x, .3f, 0), At(x == 0 ? .034f : .022f, .3f, .5f), .012f), Colour.Mix(red, 0xffffff, .15f), .6f);
        return s;
    }
}
