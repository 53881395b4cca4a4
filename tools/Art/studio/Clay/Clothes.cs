/*
 * Models seven things to wear as layers of simple solids, each layer with a colour of its own.
 * Clothes stores one maker for each, and since the makers ignore their recipe, colours and forms
 * are fixed in the code. A builder's model goes through Pair, Facing or Presented, and Sized comes
 * last. Boots are modelled singly with their toes towards +Z, and Pair sets the same one out
 * twice. Ribbons, bands and cuffs show because they are slightly larger than what they cover, so
 * changing a body means changing its trim.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What is worn, from boots to hats.</summary>
static partial class Sculptures
{
    static void Clothes()
    {
        _makers["boots"] = _ => Pair(Boot()).Sized(1.55f);
        _makers["ridingboots"] = _ => Pair(RidingBoot()).Sized(1.65f);
        _makers["strawhat"] = _ => Facing(StrawHat()).Sized(1.3f);
        _makers["tophat"] = _ => Facing(TopHat()).Sized(1.25f);
        _makers["flyingcap"] = _ => Presented(FlyingCap()).Sized(1.3f);
        _makers["coat"] = _ => Presented(Coat()).Sized(1.5f);
        _makers["ballgown"] = _ => Presented(BallGown()).Sized(1.5f);
    }

    /// <summary>Side by side, toes towards the lower left.</summary>
    static Sculpture Pair(Sculpture boot) => new Sculpture().Add(boot, At(-.105f, 0, -.04f), 1, .05f).Add(boot, At(.105f, 0, -.08f), 1, .30f);

    /// <summary>With a thick sole, laces and a lining of fleece.</summary>
    static Sculpture Boot()
    {
        const uint leather = 0xf5a63a;
        // The dark cylinder ends at .275, level with the middle of the fleece ring, and fills its
        // hole, so the boot looks open without being hollowed.
        var s = new Sculpture()
            .Add(Melt(.03f, Box(At(0, .028f, .06f), At(.082f, .028f, .125f), .026f), Cylinder(At(0, 0, .13f), .090f, .056f, .02f)), 0x7a4636, .3f)
            .Add(
                Melt(
                    .05f,
                    Egg(At(0, .085f, .125f), At(.086f, .072f, .090f)),
                    Rod(At(0, .10f, -.01f), At(0, .10f, .10f), .074f),
                    Cylinder(At(0, .06f, -.015f), .080f, .20f, .02f)
                ),
                leather,
                .35f
            )
            .Add(Ring(At(0, .275f, -.015f), .070f, .042f), 0xfff2dc, .1f)
            .Add(Cylinder(At(0, .22f, -.015f), .060f, .055f, .01f), DarkWood, .1f);
        // The laces step down by .038 while z grows with the square of i, .070, .082 and .118, to
        // follow the curve from shaft to toe.
        for (int i = 0; i < 3; i++)
        {
            float y = .225f - i * .038f,
                z = .070f + i * i * .012f;
            s.Add(Rod(At(-.038f, y, z), At(.038f, y, z), .013f), White, .3f);
        }
        return s;
    }

    /// <summary>Slim and tall, with a heel.</summary>
    static Sculpture RidingBoot()
    {
        const uint red = 0xf0384a;
        // Here the cuff is really hollow: a cylinder is cut from its cone. The dark disc inside
        // ends at .365, below the cuff's top at .40, which gives the opening some depth.
        return new Sculpture()
            .Add(Melt(.02f, Box(At(0, .030f, -.045f), At(.056f, .030f, .045f), .015f), Egg(At(0, .026f, .105f), At(.070f, .024f, .100f))), 0x6a3348, .3f)
            .Add(
                Melt(
                    .05f,
                    Egg(At(0, .080f, .120f), At(.070f, .054f, .090f)),
                    Rod(At(0, .105f, -.01f), At(0, .09f, .08f), .062f),
                    Cone(At(0, .07f, -.025f), .056f, .074f, .25f, .012f)
                ),
                red,
                .6f
            )
            .Add(Cone(At(0, .325f, -.025f), .084f, .092f, .075f, .012f) - Cylinder(At(0, .34f, -.025f), .072f, .2f, .01f), Gold, .5f)
            .Add(Cylinder(At(0, .33f, -.025f), .074f, .035f, .01f), 0x6a2038, .1f);
    }

    static Sculpture StrawHat()
    {
        V light = Colour.Light(0xffdc8a),
            dark = Colour.Light(0xf2bd5c);
        // Rings by distance from the origin in all three axes, so the braid runs on from brim to
        // crown. The sine is mapped to 0 to 1 for Lerp, and one ring measures 2π / 190, about
        // .033.
        V Plait(V p) => V.Lerp(dark, light, .5f + .5f * MathF.Sin(MathF.Sqrt(p.X * p.X + p.Z * p.Z + p.Y * p.Y) * 190));
        // The loops, tails and knot of the bow are all placed from this point, so moving it moves
        // the whole bow. It lies .168 from the axis, just within the band's .176.
        V side = At(.10f, .115f, .135f);
        return new Sculpture()
            .Add(Melt(.02f, Cone(At(0, .03f, 0), .315f, .18f, .035f, .018f), Ring(At(0, .036f, 0), .315f, .022f)), Plait, .15f)
            .Add(Melt(.04f, Cylinder(At(0, .04f, 0), .165f, .15f, .06f), Egg(At(0, .17f, 0), At(.150f, .065f, .150f))), Plait, .15f)
            .Add(Cylinder(At(0, .070f, 0), .176f, .060f, .015f), 0xf0385c, .4f)
            .Add(Egg(side + At(-.052f, .012f, .010f), At(.052f, .038f, .028f)).Turn(side, 0, .4f, .3f), 0xff5a7c, .4f)
            .Add(Egg(side + At(.052f, .012f, -.010f), At(.052f, .038f, .028f)).Turn(side, 0, .4f, -.3f), 0xff5a7c, .4f)
            .Add(Rod(side, side + At(-.03f, -.045f, .085f), .018f, .028f), 0xf0385c, .4f)
            .Add(Rod(side, side + At(.06f, -.045f, .065f), .018f, .028f), 0xf0385c, .4f)
            .Add(Ball(side + At(0, .01f, .018f), .026f), 0xd02048, .4f);
    }

    static Sculpture TopHat()
    {
        const uint felt = 0x4a3f78;
        // The ribbon is about .01 wider than the felt under it, or it would vanish inside. The
        // buckle becomes a frame because the box cut from it is deeper, .05 against .014, and
        // passes right through.
        return new Sculpture()
            .Add(Melt(.02f, Cylinder(At(0, .015f, 0), .26f, .030f, .014f), Ring(At(0, .042f, 0), .255f, .028f)), felt, .5f)
            .Add(Cone(At(0, .04f, 0), .150f, .178f, .33f, .020f), felt, .5f)
            .Add(Ring(At(0, .372f, 0), .172f, .022f), 0x6a5ca8, .5f)
            .Add(Cone(At(0, .052f, 0), .162f, .166f, .070f, .016f), 0xf0385c, .4f)
            .Add(Box(At(0, .090f, .182f), At(.040f, .036f, .014f), .012f) - Box(At(0, .090f, .182f), At(.020f, .016f, .05f), .004f), Gold, .7f);
    }

    /// <summary>Leather, lined with fleece, with flaps for the ears.</summary>
    static Sculpture FlyingCap()
    {
        const uint leather = 0xa8603a,
            fleece = 0xffefd4;
        V rim = At(0, .125f, 0);
        // Keeps the part of the egg above the rim. A larger grow gives a dome just outside the
        // cap, and where a slab meets that dome a thin strip stands out as seam or band.
        Solid Dome(float grow) => Egg(rim, At(.210f, .240f, .220f) + new V(grow)) & Box(rim + At(0, .3f, 0), At(.5f, .3f, .5f), .001f);
        // The frame is wider but shallower than the lenses, .034 against .052, so the glass bulges
        // out through it. The tilt is about the origin and therefore has to come before the move.
        Solid Goggles(float grow, float deep) =>
            Melt(.04f, Egg(At(-.068f, 0, 0), At(.070f + grow, .055f + grow, deep)), Egg(At(.068f, 0, 0), At(.070f + grow, .055f + grow, deep)))
                .Turn(V.Zero, -.65f, 0, 0)
                .Move(At(0, .268f, .180f));
        var s = new Sculpture()
            .Add(Dome(0), leather, .45f)
            .Add(Dome(.010f) & Box(rim + At(0, .3f, -.20f), At(.016f, .3f, .3f), .012f), 0x7a4030, .4f)
            .Add(Dome(.014f) & Box(At(0, .240f, 0), At(.5f, .017f, .5f), .010f), 0x5a3048, .4f)
            .Add(Ring(rim, .203f, .042f), fleece, .1f)
            .Add(Goggles(.022f, .034f), Gold, .6f)
            .Add(Goggles(0, .052f), 0x58ccff, .95f, .15f);
        foreach (int x in new[] { -1, 1 })
        {
            V ear = At(x * .225f, .105f, .03f);
            s.Add(Egg(ear, At(.052f, .115f, .100f)).Turn(ear, 0, 0, x * .30f).Grounded(), leather, .45f);
        }
        return s;
    }

    /// <summary>It hangs on a tailor's dummy.</summary>
    static Sculpture Coat()
    {
        const uint cloth = 0xf2bc78,
            dark = 0xb87444;
        // The coat's colour is worked out point by point: a strip .020 wide where Z is positive is
        // dark, and reads as the opening down the front.
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .13f, .035f, .015f), Wood, .3f)
            .Add(Rod(At(0, .03f, 0), At(0, .2f, 0), .030f), Wood, .3f)
            .Add(
                Melt(.05f, Cone(At(0, .085f, 0), .200f, .115f, .32f, .025f), Egg(At(0, .47f, 0), At(.160f, .10f, .115f))),
                p => p.Z > 0 && MathF.Abs(p.X) < .010f ? Colour.Light(dark) : Colour.Light(cloth),
                .2f
            )
            .Add(Rod(At(0, .52f, 0), At(0, .60f, 0), .044f), 0xf6dcb4, .2f)
            .Add(Egg(At(0, .605f, 0), At(.048f, .026f, .048f)), Wood, .4f)
            .Add(Cone(At(0, .325f, 0), .160f, .152f, .034f, .012f), dark, .3f)
            .Add(Box(At(0, .342f, .168f), At(.034f, .030f, .014f), .010f), Gold, .7f);
        foreach (int x in new[] { -1, 1 })
        {
            V shoulder = At(x * .150f, .485f, 0),
                hand = At(x * .230f, .270f, .055f);
            // The cuff runs from .88 to 1.04 of the arm. Lerp does not stop at 1, so the cuff ends
            // a little beyond the hand.
            s.Add(Rod(shoulder, hand, .058f, .054f), cloth, .2f)
                .Add(Rod(V.Lerp(shoulder, hand, .88f), V.Lerp(shoulder, hand, 1.04f), .062f), dark, .2f)
                .Add(Box(V.Zero, At(.042f, .075f, .018f), .016f).Turn(V.Zero, -.25f, 0, x * -.42f).Move(At(x * .055f, .510f, .098f)), 0xffd8a0, .2f);
            // Height and depth of the buttons. The depth shrinks upwards as the coat narrows, and
            // has to follow any change to the coat's cone.
            foreach (var (y, z) in new[] { (.17f, .192f), (.255f, .170f), (.425f, .122f) })
                s.Add(Ball(At(x * .050f, y, z), .019f), 0x7a4636, .4f);
        }
        return s;
    }

    /// <summary>On a dummy like the coat, with folds that open towards its hem.</summary>
    static Sculpture BallGown()
    {
        const uint silk = 0x2f7ff4,
            tulle = 0x8ad0ff;
        // Here high is the height above low, not the level of the top. Eleven folds run round the
        // skirt, a whole number so that they meet smoothly behind, where Atan2 jumps. Their depth
        // is full up to y = .06 and fades to nothing at .36.
        static Solid Skirt(float low, float high, float radius, float top) =>
            Cone(At(0, low, 0), radius, top, high, .020f).Rough(p => -.014f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 11) * Math.Clamp(1.2f - p.Y / .30f, 0, 1));
        var s = new Sculpture()
            .Add(Skirt(.020f, .13f, .225f, .170f), tulle, .4f)
            .Add(Skirt(.065f, .26f, .215f, .070f), silk, .5f)
            .Add(Melt(.03f, Cone(At(0, .315f, 0), .070f, .098f, .10f, .014f), Egg(At(0, .420f, .018f), At(.108f, .060f, .084f))), silk, .5f)
            .Add(Cylinder(At(0, .320f, 0), .088f, .034f, .014f), Gold, .6f)
            .Add(Egg(At(0, .455f, 0), At(.118f, .060f, .076f)), 0xf6dcb4, .2f)
            .Add(Rod(At(0, .49f, 0), At(0, .56f, 0), .036f), 0xf6dcb4, .2f)
            .Add(Egg(At(0, .565f, 0), At(.042f, .024f, .042f)), Wood, .4f);
        foreach (int x in new[] { -1, 1 })
            s.Add(Egg(At(x * .118f, .450f, .005f), At(.052f, .046f, .050f)), tulle, .4f);
        V rose = At(.055f, .330f, .085f);
        return s.Add(Ball(rose, .034f), 0xff6a9c, .4f)
            .Add(Rod(rose, rose + At(-.005f, -.120f, .060f), .014f, .022f), Gold, .6f)
            .Add(Rod(rose, rose + At(.050f, -.100f, .040f), .014f, .022f), Gold, .6f);
    }
}
