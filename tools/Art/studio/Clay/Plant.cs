/*
 * Builds a crop's model for one stage of growth. Plant.Of makes a Plant, picks the method for the
 * crop's name, runs it, adds a signpost if the crop is harvested or withered, and scales the
 * result. The crop methods add their parts to the one Sculpture in _s, so a Plant serves for a
 * single model. They call Blossoms and Fruit without asking for the stage, because those two check
 * it themselves. Shapes are made facing z; what must lie square on the tile goes through Lay, or
 * OnTile for a point.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

enum Growth
{
    /// <summary>
    /// The only stage in which Blossoms draws; several crops are also sparser.
    /// </summary>
    Young,
    /// <summary>
    /// The only stage in which Fruit draws.
    /// </summary>
    Ripe,
    /// <summary>
    /// Mostly the ripe plant without its fruit, but wheat is cut down to stubble.
    /// </summary>
    Harvested,
    /// <summary>
    /// Brown and drooping; trees and vines trade their foliage for bare wood and single leaves.
    /// </summary>
    Withered,
}

/// <summary>A crop on its plot, facing z. Each has an outline of its own, and keeps it from young to withered.</summary>
sealed class Plant(Crop crop, Growth growth)
{
    const uint Soil = 0x8a5a40,
        Cane = 0xe6ad6c;

    /// <summary>
    /// Filled by the crop methods and their helpers; Of adds the signpost and hands out a scaled
    /// result.
    /// </summary>
    readonly Sculpture _s = new();

    bool IsYoung => growth == Growth.Young;
    bool IsRipe => growth == Growth.Ripe;
    bool IsDry => growth == Growth.Withered;
    uint Stem => IsDry ? 0x8a6540u : 0x4f9f40u;
    uint Bark => IsDry ? 0x7a5a4au : 0x9a6142u;

    /// <summary>Ripe, it bears its fruit; harvested or withered, it has a sign with a mark for that.</summary>
    public static Sculpture Of(Crop crop, Growth growth)
    {
        var plant = new Plant(crop, growth);
        // Only picks the method, bound to this plant. An unknown name throws here, before a part
        // has been made; the match is exact, capitals included.
        Action grow = crop.Name switch
        {
            "wheat" => plant.Wheat,
            "carrot" => plant.Carrots,
            "apple" => plant.AppleTree,
            "tomato" => plant.Tomatoes,
            "strawberry" => plant.Strawberries,
            "corn" => plant.Corn,
            "lemon" => plant.LemonTree,
            "grape" => plant.Grapes,
            "peach" => plant.PeachTree,
            "pineapple" => plant.Pineapple,
            "melon" => plant.Melons,
            _ => throw new RecipeException($"Nobody has sculpted a plant for '{crop.Name}' yet."),
        };
        grow();
        if (growth is Growth.Harvested or Growth.Withered)
            plant._s.Signpost(crop, At(.30f, 0, .34f), At(.30f, .29f, .40f), .16f);
        return plant._s.Sized(1.1f);
    }

    void Wheat()
    {
        Furrows();
        float high = growth switch
        {
            Growth.Young => .26f,
            Growth.Harvested => .12f,
            Growth.Withered => .33f,
            _ => .36f,
        };
        var straw = growth switch
        {
            Growth.Young => Rise(0x2a7f42, 0x9fd04a, .05f, .42f),
            Growth.Withered => Rise(0x6a4a30, 0xa5804c, .05f, .45f),
            _ => Rise(0xd9942a, 0xffe27a, .05f, .50f),
        };
        // Rows per side, so 9, 16 or 25 stalks. Both divisions below by rows - 1 rely on this
        // being more than one.
        int rows = IsDry ? 3 : IsYoung ? 4 : 5;
        for (int i = 0; i < rows * rows; i++)
        {
            float astray = (Noise.Value(i, 5) - .5f) * .05f;
            // Column and row come from i: with five rows, i = 7 is column 2 and row 1, which gives
            // x = 0 and z = -.125 before straying. The rows then match the ridges of Furrows,
            // which are .125 apart.
            V foot = OnTile((i % rows / (rows - 1f) - .5f) * .50f + astray, .05f, (i / rows / (rows - 1f) - .5f) * .50f - astray),
                top = foot + At(foot.X * .10f + astray, high * (.85f + .30f * Noise.Value(i, 3)), 0);
            _s.Add(Rod(foot, top, growth == Growth.Harvested ? .034f : .020f), straw, .15f);
            // Stubble has no ears.
            if (growth == Growth.Harvested)
                continue;
            // The step from one pair of grains to the next also sets their size, so ripe ears are
            // bigger. A dry ear points down, to alternate sides.
            V along = IsDry ? At(i % 2 == 0 ? -.028f : .028f, -.040f, .02f) : At(foot.X * .05f, IsRipe ? .054f : .044f, 0);
            _s.Add(Ear(top, along), straw, .25f);
        }
    }

    /// <summary>Grains in pairs, like a plait that looks at the player.</summary>
    /// <param name="foot">Where it leaves the stalk.</param>
    /// <param name="along">From one pair of grains to the next.</param>
    public static Solid Ear(V foot, V along)
    {
        // Everything scales with the length of along. It must not be zero or parallel to z, since
        // the cross product would vanish and leave Normalize without a direction.
        float grain = along.Length();
        V aside = V.Normalize(V.Cross(along, V.UnitZ)) * grain;
        // i / 2 numbers the pair and i % 2 the side: 0 and 1 are the lowest pair, 4 and 5 the
        // highest. One more grain on the axis forms the tip, ending 4.1 steps from the foot.
        var grains = Enumerable
            .Range(0, 6)
            .Select(i => (At: foot + along * (i / 2) + aside * (i % 2 == 0 ? -.45f : .45f), Out: aside * (i % 2 == 0 ? -.25f : .25f)))
            .Select(g => Rod(g.At, g.At + along * .8f + g.Out, grain * .62f, grain * .34f));
        return Melt(grain * .08f, [.. grains, Rod(foot + along * 2.9f, foot + along * 4.1f, grain * .58f, grain * .2f)]);
    }

    void Carrots()
    {
        // The inner box starts at .11 and so hollows only the top of the bed. The soil reaches
        // .005 into the walls, which leaves no gap.
        _s.Add(Lay(Box(At(0, .075f, 0), At(.33f, .075f, .33f)) - Box(At(0, .16f, 0), At(.285f, .05f, .285f))), IsDry ? 0xb99a78 : 0xf0c38au, .1f)
            .Add(Lay(Box(At(0, .09f, 0), At(.29f, .035f, .29f))), 0x6a4030, .05f);
        foreach (var (x, z) in new[] { (-.31f, .31f), (.31f, .31f), (.31f, -.31f), (-.31f, -.31f) })
            _s.Add(Lay(Box(At(x, .10f, z), At(.036f, .10f, .036f))), Wood, .1f);
        // These places are not laid: the turned bed has its corners on the x and z axes, and the
        // four plants stand towards them.
        foreach (var (x, z) in new[] { (-.23f, 0f), (0f, .20f), (.23f, 0f), (0f, -.21f) })
        {
            V foot = At(x, .12f, z);
            if (IsRipe)
                foot = Carrot(foot);
            // A carrot lifts the foot by .14, so ripe leaves are shorter and still end near the
            // others: .26 + .25 = .51, against .12 + .42 = .54 after the harvest.
            float high = IsYoung ? .24f : IsRipe ? .25f : .42f;
            for (int i = -2; i <= 2; i++)
            {
                // The square of i lowers the outer leaves of the fan. In C# -1 % 2 is -1, so the
                // two leaves beside the middle lean opposite ways in z.
                V tip = foot + (IsDry ? At(i * .07f, .15f - .03f * i * i, .06f) : At(i * .052f, high - .022f * i * i, i % 2 * .03f));
                _s.Add(Rod(foot, tip, .012f, .040f), Green(.12f, .55f), .2f);
            }
        }
    }

    /// <summary>Sits in the earth up to its waist; returns where its leaves begin.</summary>
    V Carrot(V earth)
    {
        _s.Add(Egg(earth, At(.125f, .03f, .125f)), Soil, .05f);
        Fruit(.58f, earth + At(0, .045f, 0));
        return earth + At(0, .14f, 0);
    }

    void AppleTree()
    {
        Mound(.25f);
        V crown = At(0, .66f, 0);
        _s.Add(Rod(V.Zero, At(0, .42f, 0), .075f, .05f).Grounded(), Bark, .1f);
        // Seven boughs fan out to 1.65 radians either side of upright, roughly along the outline
        // that the foliage would have.
        if (IsDry)
            for (int i = -3; i <= 3; i++)
                Bough(At(0, .38f, 0), crown + At(.35f * MathF.Sin(i * .55f), .30f * MathF.Cos(i * .55f), i % 2 * .08f));
        else
            Foliage(crown, At(.33f, .29f, .28f), 0x3f9f48, 0x98d850, 34);
        Blossoms(White, At(-.22f, .66f, .27f), At(0, .86f, .22f), At(.22f, .70f, .26f), At(0, .62f, .35f), At(-.19f, .86f, .13f));
        Fruit(.21f, At(-.23f, .69f, .30f), At(.02f, .88f, .25f), At(.24f, .72f, .29f), At(.01f, .60f, .36f));
    }

    /// <summary>Clipped to a cone, in a white tub.</summary>
    void LemonTree()
    {
        // The dry trunk goes up to 1.06, because its boughs need something to grow from; otherwise
        // it ends inside the lowest cushion.
        _s.Add(Cone(V.Zero, .15f, .19f, .15f, .02f), White, .4f)
            .Add(Ring(At(0, .165f, 0), .19f, .026f), 0x3f86f0, .5f)
            .Add(Egg(At(0, .165f, 0), At(.17f, .025f, .17f)), Soil, .05f)
            .Add(Rod(At(0, .15f, 0), At(0, IsDry ? 1.06f : .5f, 0), .042f, .022f), Bark, .1f);
        for (int i = 0; i < 4; i++)
        {
            // Four tiers from .50 to .995, narrowing from .26 to .056 and from 18 balls to 6.
            float y = .50f + i * .165f,
                wide = .26f - i * .068f;
            if (IsDry)
                foreach (int side in new[] { -1, 1 })
                    Bough(At(0, y - .10f, 0), At(side * (wide + .04f), y, 0));
            else
                Foliage(At(0, y, 0), At(wide, .09f, wide * .85f), 0x1f7040, 0x4aa84c, 18 - i * 4);
        }
        Blossoms(0xfff3a0, At(-.17f, .56f, .25f), At(.15f, .58f, .26f), At(-.04f, .76f, .22f), At(.04f, .95f, .13f));
        Fruit(.22f, At(-.18f, .56f, .24f), At(.17f, .58f, .24f), At(-.04f, .78f, .20f), At(.05f, .99f, .10f));
    }

    /// <summary>Low and wide: three cushions on a forked trunk.</summary>
    void PeachTree()
    {
        Mound(.27f);
        _s.Add(Rod(V.Zero, At(0, .17f, 0), .07f, .055f).Grounded(), Bark, .1f);
        foreach (V top in new[] { At(-.31f, .53f, .04f), At(.31f, .58f, .04f), At(-.02f, .80f, -.06f) })
        {
            // The elbow has three quarters of the reach but only .6 of the height, so a branch
            // spreads before it climbs.
            V elbow = At(top.X * .75f, top.Y * .6f, top.Z);
            _s.Add(Melt(.02f, Rod(At(0, .15f, 0), elbow, .048f, .038f), Rod(elbow, top, .038f, .028f)), Bark, .1f);
            if (IsDry)
                foreach (int side in new[] { -1, 1 })
                    Bough(top - At(0, .03f, 0), top + At(side * .15f, .04f, 0));
            else
                Foliage(top, At(.16f, .06f, .14f), IsYoung ? 0xf06a9au : 0x2f8548u, IsYoung ? 0xffc4dau : 0x62b84eu, 14);
        }
        Fruit(.205f, At(-.34f, .58f, .20f), At(.35f, .62f, .20f), At(-.11f, .92f, .12f), At(.11f, .85f, .14f));
    }

    /// <summary>Climbing a tent of canes.</summary>
    void Tomatoes()
    {
        Mound(.36f);
        V knot = At(0, .86f, 0);
        foreach (V foot in new[] { At(-.33f, 0, .08f), At(.33f, 0, .08f), At(0, 0, -.24f) })
        {
            // A factor of 1.2 carries the canes past the knot, so that they cross there and end at
            // about 1.03.
            _s.Add(Rod(foot, V.Lerp(foot, knot, 1.2f), .024f).Grounded(), Cane, .1f);
            // Leaves start .14 of the way up and follow every .10: three reach .34, four .44 and
            // seven .74.
            for (int i = 0; i < (IsDry ? 3 : IsYoung ? 4 : 7); i++)
                Leaf(V.Lerp(foot, knot, .14f + i * .10f) + At(0, 0, .03f), At(i % 2 == 0 ? 1 : -1, .3f, .5f), .16f, IsDry ? .036f : .056f);
        }
        _s.Add(Ring(knot, .036f, .022f), 0xf04a3a);
        Blossoms(0xffe04a, At(-.24f, .30f, .22f), At(.22f, .38f, .20f), At(0, .26f, .10f));
        Fruit(.24f, At(-.21f, .27f, .24f), At(.21f, .33f, .24f), At(-.02f, .60f, .18f));
    }

    /// <summary>Three round terraces.</summary>
    void Strawberries()
    {
        for (int tier = 0; tier < (IsYoung ? 2 : 3); tier++)
        {
            // The radii are .41, .275 and .14, each tier standing on the one below.
            float radius = .41f - tier * .135f,
                y = tier * .17f;
            _s.Add(Cylinder(At(0, y, 0), radius, .17f, .03f), IsDry ? 0xc9a888 : 0xffe3b8u, .15f)
                .Add(Cylinder(At(0, y + .15f, 0), radius - .035f, .028f, .012f), Soil, .05f);
            // Eleven, eight and five plants, fewer as the rim gets shorter.
            int count = 11 - tier * 3;
            for (int i = 0; i < count; i++)
            {
                V outwards = At(MathF.Sin(i * MathF.Tau / count), 0, MathF.Cos(i * MathF.Tau / count)),
                    at = outwards * (radius - .07f) + At(0, y + .20f, 0);
                if (IsDry)
                    Leaf(at, outwards + At(0, .4f, 0), .12f, .034f);
                else
                    _s.Add(Melt(.01f, Ball(at + At(-.035f, 0, 0), .048f), Ball(at + At(.035f, 0, 0), .048f), Ball(at + At(0, .045f, 0), .048f)), Green(y + .1f, y + .36f));
            }
        }
        Blossoms(White, At(-.27f, .25f, .27f), At(.27f, .25f, .27f), At(0, .25f, .40f), At(0, .44f, .24f));
        // The berries lie just outside the rims, so they hang over the edge: (.28, .32) is .425
        // from the middle, against a radius of .41.
        Fruit(.24f, At(-.28f, .17f, .32f), At(.28f, .17f, .32f), At(0, .16f, .44f), At(0, .50f, .20f));
    }

    /// <summary>A small field of tall stalks with arching leaves.</summary>
    void Corn()
    {
        Furrows();
        foreach (var (x, z, high) in new[] { (-.14f, -.20f, .86f), (.15f, -.20f, .78f), (-.30f, .02f, .66f), (.31f, .02f, .64f), (0, .16f, .66f) })
        {
            V foot = At(x, .03f, z),
                top = foot + At(x * .12f, high * (IsDry ? .85f : 1), 0);
            _s.Add(Rod(foot, top, .036f, .022f), Stem, .2f);
            for (int i = 0; i < (IsYoung ? 3 : 4); i++)
            {
                int side = i % 2 == 0 ? 1 : -1;
                // Young leaves are fewer but further apart, so they still reach .72 of the stalk.
                // A dry leaf hardly rises to its bend and then falls by .17.
                V from = V.Lerp(foot, top, .24f + (IsYoung ? .24f : .18f) * i),
                    bend = from + At(side * .09f, IsDry ? .02f : .12f, .04f),
                    tip = bend + At(side * (IsDry ? .04f : .09f), IsDry ? -.17f : -.04f, .03f);
                _s.Add(Melt(.015f, Rod(from, bend, .018f, .038f), Blade(bend, tip, .038f)), Green(0, .9f), .25f);
            }
            // The tassel's three strands; i * i drops the outer two, and dry ones no longer rise.
            for (int i = -1; i <= 1; i++)
                _s.Add(Rod(top, top + At(i * .06f, IsDry ? -.03f * i * i : .11f - .03f * i * i, .02f), .014f, .020f), IsDry ? Stem : 0xffe27a, .2f);
        }
        Fruit(.40f, At(-.28f, .36f, .12f), At(.01f, .38f, .25f), At(.30f, .36f, .12f));
    }

    /// <summary>A pergola, square on its tile: a vine climbs each post, and they meet in a roof of leaves.</summary>
    void Grapes()
    {
        const float side = .245f,
            high = .60f,
            reach = .34f;
        _s.Add(Lay(Box(At(0, .016f, 0), At(side, .020f, side), .018f)), 0xf6dba8, .05f);
        foreach (int x in new[] { -1, 1 })
        foreach (int z in new[] { -1, 1 })
        {
            V foot = OnTile(x * side, 0, z * side);
            // A point on the vine's spiral, .048 from the post's axis. Fourteen pieces joined end
            // to end climb from .02 to .594, just under the beams at .60; x shifts the angle, so
            // left and right vines differ.
            V Winding(int i) => foot + At(.048f * MathF.Cos(i * .8f + x), .02f + i * .041f, .048f * MathF.Sin(i * .8f + x));
            _s.Add(Egg(foot, At(.115f, .075f, .115f)).Grounded(), Soil, .05f).Add(Cylinder(foot, .040f, high, .01f), White, .2f);
            for (int i = 0; i < 14; i++)
                _s.Add(Rod(Winding(i), Winding(i + 1), .028f), Bark, .1f);
        }
        foreach (int z in new[] { -1, 1 })
            _s.Add(Lay(Box(At(0, high, z * side), At(reach, .030f, .036f))), White, .2f);
        for (int i = -2; i <= 2; i++)
        {
            float along = i * side / 2;
            _s.Add(Lay(Box(At(along, high + .045f, 0), At(.026f, .024f, reach))), White, .2f);
            if (!IsDry)
                continue;
            Leaf(OnTile(along, high + .06f, .29f), OnTile(0, .2f, 1), .15f, .045f);
            Leaf(OnTile(side, high + .06f, along - .05f), OnTile(1, .2f, 0), .15f, .045f);
            // i & 1 is 1 for odd numbers below zero too, where i % 2 would give -1, so these
            // leaves stay in two rows.
            Leaf(OnTile(along, high + .06f, -.06f - .12f * (i & 1)), OnTile(-1, .2f, 0), .13f, .045f);
        }
        for (int i = 0; i < 9 && !IsDry; i++)
        {
            var (x, z) = (i % 3 - 1, i / 3 - 1);
            // x * z is zero except at the four corners, so a young vine has leaves only above its
            // posts.
            if (!IsYoung || x * z != 0)
                Foliage(OnTile(x * side, high + .065f + .05f * Noise.Value(i, 7), z * side), At(.115f, .05f, .115f), 0x3f9548, 0x8ad455, 9);
        }
        Blossoms(0xc9a0ff, OnTile(-side, .40f, side + .08f), OnTile(side + .08f, .40f, -side), OnTile(side, .50f, side));
        Fruit(.34f, OnTile(-.06f, .40f, side + .06f), OnTile(side + .06f, .40f, -.06f), OnTile(side + .06f, .54f, side + .06f));
    }

    /// <summary>A star of swords on sand.</summary>
    void Pineapple()
    {
        _s.Add(Egg(V.Zero, At(.38f, .06f, .32f)).Grounded(), 0xfbe0a2, .05f);
        var blue = IsDry ? Green(0, .4f) : Rise(0x1a6a58, 0x4fbf8a, 0, .6f);
        for (int i = 0; i < 21; i++)
        {
            // t runs from 0 for the lowest, widest leaf to 1 for the steep one in the middle:
            // reach falls from .50 to .14 while the tip rises from .22 to .74. Steps of 2.4
            // radians, close to the golden angle, keep leaves from lining up.
            float t = i / 20f,
                a = i * 2.4f,
                reach = .50f - .36f * t;
            V foot = At(0, .06f, 0),
                tip = At(reach * MathF.Cos(a), IsDry ? .04f + .36f * t * t : .22f + .52f * t, reach * .8f * MathF.Sin(a)),
                bend = V.Lerp(foot, tip, .45f) + At(0, IsDry ? .12f : .02f, 0);
            // The rod ends as wide as the blade begins, so the leaf has no step at its bend.
            _s.Add(Melt(.015f, Rod(foot, bend, .03f, .048f), Blade(bend, tip, .048f)), blue, .3f);
        }
        Blossoms(0xff6a8a, At(0, .48f, .20f));
        Fruit(.62f, At(0, .62f, .16f));
    }

    /// <summary>A bed under a low tunnel, whose cloth is drawn back from the front half.</summary>
    void Melons()
    {
        const float half = .25f,
            middle = -.19f; // of the cloth
        _s.Add(Lay(Box(At(0, .022f, 0), At(.33f, .030f, .38f), .022f)), Soil, .05f);
        // A ring lies flat when made; the quarter turn stands it up as an arch across the bed.
        Solid Hoop(float z, float grow, float thick) => Lay(Ring(V.Zero, half + grow, thick).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .05f, z))).Grounded();
        _s.Add(Hoop(.13f, 0, .026f), Cane, .1f);
        // A tube .03 thick. The inner disc is deeper than the outer, .3 against .17, so it cuts
        // right through both ends.
        var cloth = Disc(V.Zero, half + .02f, .17f, .02f) - Disc(V.Zero, half - .01f, .3f, .01f);
        _s.Add(Lay(cloth.Move(At(0, .05f, middle))).Grounded(), IsDry ? 0xd9c4a4u : 0xeaf6ffu, .4f)
            .Add(Hoop(-.01f, .02f, .034f), IsDry ? 0xc9b08cu : 0xbfe4ffu, .4f)
            .Add(Hoop(middle, .022f, .016f), IsDry ? 0xc9b08cu : 0xbfe4ffu, .4f);
        (float X, float Z)[] leaves = [(-.20f, .12f), (.20f, .26f), (.02f, .10f), (-.04f, .30f), (.18f, .06f)];
        // A young plant takes the first three, so the order of the list matters.
        foreach (var (x, z) in leaves.Take(IsYoung ? 3 : 5))
        {
            float radius = IsDry ? .060f : .090f;
            Solid Lobe(float turn) => Egg(At(0, radius * .9f, 0), At(radius * .62f, radius * 1.1f, .024f)).Turn(V.Zero, 0, 0, turn).Move(At(0, -.05f, 0));
            V at = OnTile(x, .13f, z);
            // Five lobes fanned about one point, then tilted back and leaned by their place on the
            // bed.
            var leaf = Melt(.012f, Lobe(-1.6f), Lobe(-.8f), Lobe(0), Lobe(.8f), Lobe(1.6f));
            _s.Add(leaf.Turn(V.Zero, -.9f, 0, -x * 1.6f).Move(at), IsDry ? 0xa5804cu : 0x3f9f48u, .3f);
        }
        Blossoms(0xffe04a, OnTile(-.14f, .20f, .24f), OnTile(.16f, .20f, .30f));
        Fruit(.29f, OnTile(-.16f, .14f, .24f), OnTile(.15f, .14f, .27f));
    }

    Func<V, V> Green(float from, float to) => IsDry ? Rise(0x7a5636, 0xb08a52, from, to) : Rise(0x2a7f42, 0x74c84c, from, to);

    /// <summary>Undoes the turn towards the player, for what lies square on the tile.</summary>
    static Solid Lay(Solid solid) => solid.Turn(V.Zero, 0, -MathF.PI / 4, 0);

    /// <summary>
    /// The same turn as Lay, for a point: .7071 is the sine and cosine of 45 degrees. The corner
    /// (.245, 0, .245) lands at about (0, 0, .346), straight ahead on z.
    /// </summary>
    static V OnTile(float x, float y, float z) => At((x - z) * .7071f, y, (x + z) * .7071f);

    void Furrows()
    {
        _s.Add(Lay(Box(At(0, .022f, 0), At(.33f, .026f, .33f), .022f)), Soil, .05f);
        for (int i = -2; i <= 2; i++)
            _s.Add(Lay(Rod(At(-.28f, .040f, i * .125f), At(.28f, .040f, i * .125f), .036f)), 0xa9704c, .05f);
    }

    void Mound(float radius) => _s.Add(Egg(V.Zero, At(radius, .055f, radius * .75f)).Grounded(), Soil, .05f);

    void Leaf(V from, V direction, float length, float width)
    {
        // Direction is normalised, so only length sets the reach, and it must not be zero. A dry
        // tip hangs lower by .7 of the length; the raised middle arches the leaf.
        V tip = from + V.Normalize(direction) * length - At(0, IsDry ? length * .7f : 0, 0),
            middle = (from + tip) / 2 + At(0, length * .14f, 0);
        _s.Add(Melt(.02f, Rod(from, middle, width * .45f, width), Blade(middle, tip, width)), IsDry ? Green(0, .8f) : Rise(0x3f9f48, 0x98d850, 0, .8f), .2f);
    }

    void Bough(V from, V to)
    {
        _s.Add(Rod(from, to, .034f, .016f), Bark, .1f);
        // The .1 in z keeps the direction from being zero when a bough goes straight up, as the
        // middle one of the dry apple tree does.
        Leaf(to, At(to.X - from.X, 0, .1f), .11f, .036f);
    }

    /// <summary>A cushion of leaves: balls spread evenly over an egg.</summary>
    void Foliage(V centre, V radii, uint shade, uint light, int balls)
    {
        // One ramp for the whole cushion, reaching a little past the egg both ways, so the balls
        // are shaded by their height in the cushion.
        var green = Rise(shade, light, centre.Y - radii.Y - .04f, centre.Y + radii.Y + .08f);
        _s.Add(Egg(centre, radii + new V(.02f)), green, .15f);
        for (int i = 0; i < balls; i++)
        {
            // Equal steps in height cover equal areas of a sphere. The 1.7 stops short of the
            // underside, where the egg shows: 34 balls go from .975 to -.675, and the root never
            // gets a negative number.
            float y = 1 - (i + .5f) / balls * 1.7f,
                round = MathF.Sqrt(1 - y * y);
            _s.Add(Ball(centre + At(round * MathF.Cos(i * 2.4f), y, round * MathF.Sin(i * 2.4f)) * radii * .9f, .055f + radii.X * .15f), green, .15f);
        }
    }

    void Blossoms(uint petals, params V[] places)
    {
        if (!IsYoung)
            return;
        foreach (V at in places)
        {
            // Neighbouring petals are about .049 apart and .062 wide, so they overlap into one
            // flower; its heart stands .02 nearer to the player.
            for (int i = 0; i < 5; i++)
                _s.Add(Ball(at + At(MathF.Sin(i * MathF.Tau / 5), MathF.Cos(i * MathF.Tau / 5), 0) * .042f, .031f), petals, .2f, .3f);
            _s.Add(Ball(at + At(0, .005f, .02f), .024f), 0xf79a17, .3f);
        }
    }

    void Fruit(float size, params V[] places)
    {
        // The fruit is modelled in Sculptures by the crop's name and made anew for each place.
        if (IsRipe)
            foreach (V at in places)
                _s.Add(Sculptures.Fruit(crop.Name), at, size);
    }
}
