/*
 * Builds the flowers from stems, leaves and rings of petals. Flowers registers a maker for each,
 * and all but the water lily are passed through Facing. Most of the blossoms rest on Petals, which
 * shapes one egg-like petal and gives it to Wreath, and Wreath sets copies of it around a centre
 * and tilts the whole ring; the clover calls Wreath directly with a heart. A blossom is usually
 * described by head, the place of its middle, and along or towards, the direction in which it
 * looks.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The holm's flowers, from clover to bouquet.</summary>
static partial class Sculptures
{
    static void Flowers()
    {
        _makers["clover"] = _ => Facing(Clover());
        _makers["daisy"] = _ => Facing(Daisy());
        _makers["tulip"] = _ => Facing(Tulip());
        _makers["rose"] = _ => Facing(Rose());
        _makers["sunflower"] = _ => Facing(Sunflower());
        _makers["hibiscus"] = _ => Facing(Hibiscus());
        _makers["hyacinth"] = _ => Facing(Hyacinth());
        _makers["waterlily"] = _ => WaterLily();
        _makers["bouquet"] = _ => Facing(Bouquet());
    }

    /// <summary>A ring of petals, or of leaves.</summary>
    /// <param name="petal">Half of its width, thickness and length.</param>
    /// <param name="rise">How far its tips bend up, as an angle.</param>
    /// <param name="towards">Where the ring looks; up, if nothing is said.</param>
    static Sculpture Petals(this Sculpture s, V at, int count, V petal, float rise, uint inner, uint outer, V? towards = null, float turn = 0)
    {
        // Moved forward by its own half-length, the petal starts at the origin, as Wreath
        // requires, and ends at 2 * petal.Z.
        V middle = At(0, 0, petal.Z);
        // A thin egg's own measure is too short from afar, where its shadow would spread: there the box around it is nearer to the truth.
        return s.Wreath(Egg(middle, petal) & Box(middle, petal, .001f), petal.Z * 1.9f, at, count, rise, inner, outer, towards, turn);
    }

    /// <summary>The same with a petal of any form, which lies along z and starts at the origin.</summary>
    static Sculpture Wreath(this Sculpture s, Solid leaf, float reach, V at, int count, float rise, uint inner, uint outer, V? towards = null, float turn = 0)
    {
        // A zero vector for towards has no direction and would turn the whole ring into NaN; null
        // means up.
        V axis = V.Normalize(towards ?? V.UnitY);
        var (deep, pale) = (Colour.Light(inner), Colour.Light(outer));
        // The order of turns matters: the leaf is bent up while it still lies along z, then swung
        // to its place in the ring, and only then is the ring tilted from up to axis. For an axis
        // of (0, 0, 1) that tilt is a quarter turn about x. The colour depends on the distance
        // from at alone: inner up to about .21 of reach, outer from about .93.
        for (int i = 0; i < count; i++)
            s.Add(
                leaf.Turn(V.Zero, -rise, 0, 0)
                    .Turn(V.Zero, 0, turn + i * MathF.Tau / count, 0)
                    .Turn(V.Zero, MathF.Acos(axis.Y), MathF.Atan2(axis.X, axis.Z), 0)
                    .Move(at),
                p => V.Lerp(deep, pale, Math.Clamp((p - at).Length() / reach * 1.4f - .3f, 0, 1)),
                .25f
            );
        return s;
    }

    /// <summary>The lucky one stands above the others.</summary>
    static Sculpture Clover()
    {
        var s = new Sculpture();
        void Grow(V head, V towards, int leaves, float size, float turn)
        {
            // a heart with its point in the middle of the flower
            Solid Half(int side) => Rod(At(side * .010f, 0, .035f) * size, At(side * .042f, 0, .120f) * size, .016f * size, .046f * size);
            var heart = Melt(.006f, Half(-1), Half(1));
            // Reading the heart at .35 of the height stretches it upwards, so that its rim is
            // nearly upright where the second term cuts it to a slab .026 * size above and below.
            // Uncut, its thickest part would reach .046 / .35 = .13.
            var leaf = heart with { Distance = p => MathF.Max(heart.Distance(p with { Y = p.Y * .35f }), MathF.Abs(p.Y) - .026f * size) * .8f };
            s.Add(Rod(At(head.X * .25f, 0, head.Z * .25f), head, .022f, .018f).Grounded(), 0x57ad48, .2f)
                .Wreath(leaf, .17f * size, head, leaves, .20f, 0x0f7048, 0x8eeaa0, towards, turn);
        }
        foreach (var (x, y, z, turn) in new[] { (-.21f, .12f, .05f, .4f), (.22f, .13f, .02f, 1.3f), (.07f, .09f, .22f, .9f), (-.06f, .15f, -.2f, 0f) })
            Grow(At(x, y, z), At(x * 1.2f, .75f, .25f + z), 3, .72f, turn);
        // With four leaves a quarter turn apart, a turn of .78, about an eighth of a circle, puts
        // them on the diagonals.
        Grow(At(0, .36f, .02f), At(.05f, .72f, .70f), 4, 1.25f, .78f);
        return s;
    }

    static Sculpture Daisy()
    {
        var s = new Sculpture().Petals(At(0, .03f, 0), 7, At(.065f, .035f, .125f), .25f, 0x2a7f42, 0x6cc04a, turn: .3f);
        foreach (var (head, along, size) in new[] { (At(-.03f, .40f, .02f), At(-.12f, .72f, .68f), 1f), (At(.20f, .19f, .10f), At(.45f, .75f, .45f), .52f) })
        {
            V towards = V.Normalize(along);
            s.Add(Rod(At(head.X * .3f, 0, 0), head, .028f, .022f).Grounded(), 0x4fa040, .2f)
                .Petals(head, 12, At(.044f, .020f, .115f) * size, .12f, 0xd9c6f6, 0xffffff, towards)
                .Add(Ball(head + towards * .012f * size, .072f * size), 0xffb420, .3f, .1f);
        }
        return s;
    }

    static Sculpture Tulip()
    {
        var s = new Sculpture();
        foreach (var (side, high) in new[] { (-1, .33f), (1, .27f) })
        {
            V bend = At(side * .13f, high * .55f, .06f);
            s.Add(
                Melt(.03f, Rod(At(side * .03f, 0, .02f), bend, .040f, .062f), Blade(bend, At(side * .24f, high, .10f), .062f)).Grounded(),
                Rise(0x2a7f42, 0x7cc84c, 0, .3f),
                .3f
            );
        }
        V cup = At(0, .36f, 0);
        s.Add(Rod(V.Zero, cup, .034f, .030f).Grounded(), 0x4fa040, .2f).Add(Egg(cup + At(0, .11f, 0), At(.120f, .125f, .120f)), 0xd42a88, .3f);
        for (int i = 0; i < 6; i++)
        {
            // three within, three without; one of these faces the player
            bool isOuter = i % 2 == 0;
            // The petal is shaped facing +z and then swung by i * 60 degrees, so the outer ones
            // stand at 0, 120 and 240 and the inner ones in the gaps. The outer ones lean out
            // more, .16 radians against .04, and sit lower and farther from the middle.
            var petal = Egg(V.Zero, At(.100f, isOuter ? .150f : .165f, .040f)).Turn(V.Zero, isOuter ? .16f : .04f, 0, 0).Move(At(0, isOuter ? .13f : .155f, isOuter ? .095f : .080f));
            s.Add(petal.Turn(V.Zero, 0, i * MathF.Tau / 6, 0).Move(cup), Rise(0xd42a88, 0xff92cc, .36f, .62f), .3f);
        }
        return s;
    }

    static Sculpture Rose()
    {
        V head = At(0, .40f, .02f),
            along = V.Normalize(At(-.10f, .85f, .50f));
        var s = new Sculpture()
            .Add(Rod(V.Zero, head, .034f, .030f).Grounded(), 0x3f8f40, .2f)
            .Petals(At(0, .03f, 0), 5, At(.075f, .035f, .135f), .30f, 0x1f6438, 0x3f9a48, turn: .2f)
            .Petals(head - along * .04f, 5, At(.035f, .018f, .10f), .15f, 0x2a7f42, 0x6cc04a, along, .3f);
        // Each ring is narrower and steeper than the one before, from .50 to 1.28 radians. A rise
        // of 1.57 would point straight along the flower's axis, so the last ring nearly closes
        // around the bud.
        foreach (var (count, wide, length, rise, turn) in new[] { (5, .100f, .105f, .50f, 0f), (5, .088f, .095f, .95f, .6f), (4, .070f, .090f, 1.28f, .2f) })
            s.Petals(head, count, At(wide, .030f, length), rise, 0xb0102c, 0xff5a5a, along, turn);
        return s.Add(Egg(head + along * .12f, At(.05f, .06f, .05f)), 0xc8142e, .3f);
    }

    static Sculpture Sunflower()
    {
        V head = At(0, .50f, .03f),
            along = V.Normalize(At(-.12f, .50f, .86f));
        var s = new Sculpture().Add(Rod(V.Zero, head - along * .03f, .038f, .034f).Grounded(), 0x4fa040, .2f);
        foreach (var (side, y) in new[] { (-1, .12f), (1, .17f) })
            s.Petals(At(0, y, .01f), 1, At(.075f, .030f, .125f), .35f, 0x2a7f42, 0x6cc04a, turn: side * 1.25f);
        // The rear ring is turned by .26, half the step of 2 pi / 12, so its petals show in the
        // gaps of the front one.
        s.Petals(head - along * .01f, 12, At(.050f, .022f, .135f), .04f, 0xf08a10, 0xffc41e, along, .26f)
            .Petals(head + along * .01f, 12, At(.046f, .022f, .125f), .16f, 0xf79a17, 0xffe04a, along)
            .Add(Egg(V.Zero, At(.118f, .118f, .045f)).Turn(V.Zero, -MathF.Asin(along.Y), MathF.Atan2(along.X, along.Z), 0).Move(head + along * .025f), 0x6a3a2a, .2f);
        // Two directions at right angles that span the face of the flower. They exist only while
        // along is not vertical, since the cross product would then be zero.
        V across = V.Normalize(V.Cross(V.UnitY, along)),
            upwards = V.Cross(along, across);
        for (int i = 0; i < 22; i++)
        {
            // The root spreads the seeds evenly over the disc instead of crowding them in the
            // middle, and the step of 2.4 radians, near the golden angle, keeps them from lining
            // up. The last r is about .099, inside the disc's .118.
            float r = .100f * MathF.Sqrt((i + .5f) / 22),
                a = i * 2.4f;
            V seed = across * (r * MathF.Cos(a)) + upwards * (r * MathF.Sin(a));
            // The height falls with r * r to follow the domed disc, from about .062 in the middle
            // to .043 at the rim, so each seed stays half sunk.
            s.Add(Ball(head + seed + along * (.062f - r * r * 1.9f), .013f), 0xa8683a, .3f);
        }
        return s;
    }

    static Sculpture Hibiscus()
    {
        V head = At(-.01f, .36f, .02f),
            along = V.Normalize(At(-.18f, .75f, .66f));
        var s = new Sculpture()
            .Petals(At(0, .03f, 0), 6, At(.085f, .035f, .15f), .20f, 0x1f6438, 0x3f9a48, turn: .5f)
            .Add(Rod(V.Zero, head, .036f, .030f).Grounded(), 0x3f9f45, .2f)
            .Petals(head, 5, At(.115f, .038f, .135f), .30f, 0xd81e6e, 0xff8cc4, along)
            .Add(Rod(head, head + along * .20f, .026f, .020f), 0xffd04a, .3f);
        for (int i = 0; i < 5; i++)
            s.Add(Ball(head + along * .21f + At(MathF.Cos(i * MathF.Tau / 5), MathF.Sin(i * MathF.Tau / 5), 0) * .032f, .024f), 0xffe27a, .3f, .15f);
        return s;
    }

    static Sculpture Hyacinth()
    {
        var s = new Sculpture()
            .Add(Rod(V.Zero, At(0, .60f, 0), .045f, .03f).Grounded(), 0x4fa040, .2f)
            .Add(Egg(At(0, .43f, 0), At(.10f, .23f, .10f)), 0x5a2ec0, .2f);
        for (int i = 0; i < 7; i++)
        {
            float a = .4f + i * MathF.Tau / 7;
            V outwards = At(MathF.Cos(a), 0, MathF.Sin(a)),
                bend = outwards * .13f + At(0, .17f, 0);
            var leaf = Melt(.02f, Rod(outwards * .04f, bend, .030f, .046f), Blade(bend, outwards * .27f + At(0, .28f + .05f * (i % 2), 0), .046f));
            s.Add(leaf.Grounded(), Rise(0x2a7f42, 0x7cc84c, 0, .3f), .3f);
        }
        const int bells = 26;
        for (int i = 0; i < bells; i++)
        {
            // Gives the spike its outline: fullest at .150 near t = .45, about .10 at the foot and
            // under .05 at the top. Since t stays below 1, the term taken from 1 is at most about
            // .90 and the root stays real.
            float t = (i + .5f) / bells,
                a = i * 2.4f,
                wide = .150f * MathF.Sqrt(1 - MathF.Pow(t * 1.9f - .85f, 2) * .82f);
            V outwards = At(MathF.Cos(a), .25f, MathF.Sin(a)),
                at = At(0, .23f + .42f * t, 0) + outwards * wide;
            s.Petals(at - outwards * .02f, 5, At(.026f, .014f, .034f), .35f, 0x5a2ec0, i % 2 == 0 ? 0x9a68ffu : 0xb48cffu, outwards);
        }
        return s;
    }

    static Sculpture WaterLily()
    {
        var s = new Sculpture();
        Wave(s, .40f, .40f);
        foreach (var (x, z, radius) in new[] { (-.03f, -.03f, .235f), (-.04f, .285f, .068f), (.285f, .02f, .060f) })
            s.Add(Cylinder(At(x, .035f, z), radius, .025f, .01f), 0x4fb04a, .35f);
        V heart = At(-.03f, .085f, -.03f);
        return s.Petals(heart, 9, At(.052f, .024f, .125f), .22f, 0xe0207c, 0xff8ccc)
            .Petals(heart + At(0, .02f, 0), 8, At(.048f, .024f, .110f), .68f, 0xe0207c, 0xffa2d8, turn: .35f)
            .Petals(heart + At(0, .03f, 0), 6, At(.040f, .022f, .090f), 1.10f, 0xf03a94, 0xffbce4)
            .Add(Ball(heart + At(0, .07f, 0), .048f), Gold, .4f, .15f);
    }

    /// <summary>Wrapped in paper and tied, so that it stands by itself.</summary>
    static Sculpture Bouquet()
    {
        const uint paper = 0xf6ecff,
            ribbon = 0x3f8cf0;
        const float waist = .15f,
            brim = .42f;
        // The factor 12 must be a whole number, or the pleats would not meet where the angle jumps
        // from pi to -pi.
        Solid Pleated(Solid solid) => solid.Rough(p => .010f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 12));
        var s = new Sculpture()
            .Add(Pleated(Cone(V.Zero, .150f, .065f, waist, .01f)).Grounded(), paper, .15f)
            .Add(Pleated(Cone(At(0, waist, 0), .065f, .235f, brim - waist, .01f)), paper, .15f)
            .Add(Ring(At(0, waist, 0), .075f, .028f), ribbon, .4f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Egg(At(side * .07f, waist + .02f, .10f), At(.062f, .040f, .030f)), ribbon, .4f)
                .Add(Rod(At(0, waist, .10f), At(side * .06f, waist - .10f, .15f), .016f, .028f), ribbon, .4f);
        s.Add(Egg(At(0, brim, 0), At(.20f, .10f, .20f)), 0x3f8f40, .15f).Petals(At(0, brim - .03f, 0), 9, At(.07f, .03f, .15f), .25f, 0x2a7f42, 0x6cc04a);
        (uint Inner, uint Outer)[] colours = [(0xd81e6e, 0xff7ab8), (0xf79a17, 0xffe04a), (0x6a3ad0, 0xb58cff), (0xd8203a, 0xff6a5a), (0xffd8a0, 0xffffff)];
        const int heads = 12;
        for (int i = 0; i < heads; i++)
        {
            float a = i * 2.4f + .4f,
                r = .235f * MathF.Sqrt((i + .3f) / heads);
            // The heads form a dome that falls from brim + .16 by r * r * 2.2, and each looks away
            // from a point .16 below the brim, so the outer ones lean outwards.
            V at = At(r * MathF.Sin(a), brim + .16f - r * r * 2.2f, r * MathF.Cos(a)),
                towards = V.Normalize(at - At(0, brim - .16f, 0));
            // The whole-number division i / 5 shifts the sequence by one after every five heads:
            // head 0 takes colour 0, but head 5 takes (5 + 1) % 5 = 1. Without it heads five apart
            // would match.
            var (inner, outer) = colours[(i + i / 5) % colours.Length];
            // The yellow flower is recognised by its inner colour to get a brown middle, so a
            // change of that colour in the table has to be repeated here.
            s.Petals(at, 6, At(.040f, .024f, .052f), .35f, inner, outer, towards)
                .Add(Ball(at + towards * .022f, .028f), inner == 0xf79a17 ? 0xb8642a : Gold, .3f);
        }
        return s;
    }
}
