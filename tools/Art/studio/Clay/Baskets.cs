/*
 * Builds woven baskets, a crate and a wheelbarrow from solids and colours, and registers a maker
 * for each in _makers. Baskets has to run before one of its keys is looked up; its lambdas build
 * nothing until they are invoked, and then start a new Sculpture. Basket, coloured by Weave, is
 * the shell that the gift, fruit and seed baskets fill, as GardenCrate fills Crate and
 * HarvestBarrow fills what Tray adds. The fillings are placed by plain numbers that fit their
 * shell, so a change to a shell's size means going through its contents too.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Baskets, crates and barrows, and what the garden puts into them.</summary>
static partial class Sculptures
{
    static void Baskets()
    {
        // Only this maker reads its request, for the cloth's colour; the others ignore the
        // argument and come out alike each time.
        _makers["basket"] = r => GiftBasket(r.Colour(1, 0x2f9ae8)).Sized(1.2f);
        _makers["emptybasket"] = _ => Basket().Add(Cylinder(At(0, .08f, 0), .24f, .08f), DarkWood, .05f).Sized(1.2f);
        _makers["fruitbasket"] = _ => FruitBasket().Sized(1.2f);
        _makers["seedbasket"] = _ => SeedBasket().Sized(1.2f);
        _makers["gardencrate"] = _ => GardenCrate().Sized(1.2f);
        _makers["barrow"] = _ => HarvestBarrow().Sized(1.12f);
    }

    /// <summary>Strands over and under uprights, by the place in cells, which is never negative.</summary>
    static Func<float, float, V> Weave(uint strand, uint upright)
    {
        const float half = .38f; // of a strand's width
        V across = Colour.Light(strand),
            upwards = Colour.Light(upright),
            gap = Colour.Light(Darker(strand, .60f));
        return (x, y) =>
        {
            // Upper strands alternate like a chessboard. The cast cuts towards zero and % keeps
            // the sign, so places below zero would mirror the pattern.
            bool isAcross = ((int)x + (int)y) % 2 == 0;
            float along = MathF.Abs(x % 1 - .5f),
                aside = MathF.Abs(y % 1 - .5f);
            if (!isAcross)
                (along, aside) = (aside, along);
            // Here the crossing strand is drawn beyond its own cell: with aside .45 its along
            // becomes .55, carrying on from the .5 where the neighbouring cell left it, so the
            // shading has no step at the border.
            if (aside > half) // beside the upper strand, where the one that dives below it comes up
                (isAcross, along, aside) = (!isAcross, 1 - aside, along);
            // Strands darken towards the dive: at along .5 the gap colour has a share of about
            // .23, at .62 about .55. A place outside both strands is all gap.
            return V.Lerp(isAcross ? across : upwards, gap, aside > half ? 1 : MathF.Pow(along / .66f, 4) * .7f);
        };
    }

    /// <summary>An empty basket with its handle.</summary>
    static Sculpture Basket(float high = .22f)
    {
        var weave = Weave(0xe9ae66, 0xc98748);
        var handle = Ring(V.Zero, .265f, .030f).Turn(V.Zero, MathF.PI / 2, MathF.PI / 4, 0).Move(At(0, high + .12f, 0));
        // Kept apart because the clipped handle below still needs the whole ring's distance.
        var distance = handle.Distance;
        // The inner cone starts .05 higher with the same height, which leaves a floor and cuts
        // through the top. Eighteen cells go round, an even number, so the chessboard meets itself
        // at the seam; adding 18 lifts Atan2's -9 to 9 up to 9 to 27, as Weave demands. The handle
        // takes the larger of two distances, which keeps only what lies above the height high.
        return new Sculpture()
            .Add(
                Cone(V.Zero, .19f, .26f, high, .02f) - Cone(At(0, .05f, 0), .17f, .25f, high, .01f),
                p => weave(MathF.Atan2(p.Z, p.X) * 18 / MathF.Tau + 18, p.Y / .068f + 1),
                .15f
            )
            .Add(Ring(At(0, .02f, 0), .195f, .026f), 0xd9994f, .2f)
            .Add(Ring(At(0, high + .015f, 0), .275f, .028f), 0xe0a45e, .2f)
            .Add(handle with { Distance = p => MathF.Max(distance(p), high - p.Y) }, 0xd9994f, .2f);
    }

    /// <summary>Full of presents, with a cloth that looks out under the rim.</summary>
    static Sculpture GiftBasket(uint cloth)
    {
        uint pale = Colour.Mix(cloth, 0xffffff, .55f);
        const float high = .30f;
        var s = Basket(high).Add(Egg(At(0, high - .05f, 0), At(.25f, .08f, .25f)), pale, .2f);
        for (int i = 0; i < 14; i++)
        {
            // The count must stay even, or two lumps of the same colour would meet where the
            // circle closes.
            float a = i * MathF.Tau / 14;
            s.Add(Egg(At(.272f * MathF.Cos(a), high - .005f, .272f * MathF.Sin(a)), At(.052f, .058f, .052f)), i % 2 == 0 ? cloth : pale, .25f);
        }
        s.Add(Gift(White, cloth), At(-.10f, high - .01f, .07f), .20f, .35f)
            .Add(Gift(cloth, Gold), At(.09f, high - .01f, -.10f), .24f, .15f)
            .Add(Gift(Gold, 0xe8355c), At(.12f, high - .03f, .11f), .17f, .9f);
        return s.Mark(At(.16f, .180f, .16f), .22f);
    }

    /// <summary>A box one unit wide with a ribbon and a bow.</summary>
    static Sculpture Gift(uint paper, uint ribbon)
    {
        // The ribbons reach .525 where the paper ends at .5, so they stand out by .025; at equal
        // size the surfaces would coincide. GiftBasket scales this unit box, .20 giving a gift .20
        // wide.
        var s = new Sculpture()
            .Add(Box(At(0, .45f, 0), At(.5f, .45f, .5f), .08f), paper, .3f)
            .Add(Box(At(0, .45f, 0), At(.13f, .475f, .525f), .04f), ribbon, .4f)
            .Add(Box(At(0, .45f, 0), At(.525f, .475f, .13f), .04f), ribbon, .4f)
            .Add(Ball(At(0, 1, 0), .12f), ribbon, .4f);
        // The two loops lie on opposite sides of the knot along one diagonal, hence the opposite
        // signs of x and z.
        foreach (int side in new[] { -1, 1 })
            s.Add(Egg(V.Zero, At(.26f, .15f, .14f)).Turn(V.Zero, 0, MathF.PI / 4, 0).Move(At(side * .17f, 1.04f, -side * .17f)), ribbon, .4f);
        return s;
    }

    /// <summary>Something of everything that grows.</summary>
    static Sculpture FruitBasket()
    {
        const float high = .26f;
        // Gathered in a sculpture of their own, so that Facing is applied to the fruits and not to
        // the basket.
        var fruits = new Sculpture()
            .Add(Fruit("corn"), At(-.12f, .02f, -.12f), .40f, 0, .15f)
            .Add(Fruit("carrot"), At(.13f, 0, -.11f), .46f, 0, .10f)
            .Add(Fruit("lemon"), At(.17f, 0, .08f), .26f, 0, -.5f)
            .Add(Fruit("grape"), At(-.17f, 0, .08f), .32f, 0, -.6f)
            .Add(Fruit("apple"), At(0, 0, .13f), .27f, 0, -.1f);
        return Basket(high).Add(Cylinder(At(0, high - .10f, 0), .22f, .08f), DarkWood, .05f).Add(Facing(fruits), At(0, high + .06f, 0));
    }

    /// <summary>Heaped with seeds of several plants, large enough to be seen from afar.</summary>
    static Sculpture SeedBasket()
    {
        var s = Basket().Add(Egg(At(0, .20f, 0), At(.25f, .09f, .25f)), 0x6a4030, .1f);
        uint[] colours = [0xffe7a8, 0x7a4a36, 0xf2b04a, 0x9fd04a];
        const int count = 22;
        for (int i = 0; i < count; i++)
        {
            // A step of 2.4 radians, about 137 degrees, keeps neighbours apart, and the square
            // root spreads the seeds evenly by area: r runs from about .034 to .222.
            float a = i * 2.4f,
                r = .225f * MathF.Sqrt((i + .5f) / count);
            // The height falls with the square of r to follow the mound of earth: at r = .222 it
            // is about .241, just where the egg's surface lies.
            V at = At(r * MathF.Cos(a), .305f - r * r * 1.3f, r * MathF.Sin(a));
            s.Add(
                Melt(.02f, Ball(V.Zero, .042f), Rod(V.Zero, At(.062f, 0, 0), .034f, .010f)).Turn(V.Zero, 0, i * 1.9f, .4f * MathF.Sin(i * 3)).Move(at),
                colours[i % colours.Length],
                .45f
            );
        }
        return s;
    }

    /// <summary>
    /// Adds to the given sculpture a root that widens upwards from at, and three leaves. Lean
    /// shifts the top sideways by .3 of its value, so .2 moves it by .06.
    /// </summary>
    static void Carrot(Sculpture s, V at, float lean)
    {
        s.Add(Rod(at, at + At(lean * .3f, .11f, 0), .022f, .045f), 0xff8a2a, .3f);
        for (int i = -1; i <= 1; i++)
            s.Add(Blade(at + At(lean * .3f, .13f, 0), at + At(lean * .5f + i * .05f, .26f, i * .02f), .020f), 0x5fbf4a, .2f);
    }

    /// <summary>
    /// The dark block inside ends at .18, the height from which GardenCrate lets its plants rise.
    /// </summary>
    static Sculpture Crate()
    {
        var s = new Sculpture().Block(0, .02f, 0, .56f, .16f, .42f, 0x7a4a36, .01f);
        // Slats .068 high at steps of .085 leave slits of .017, through which the dark block
        // shows.
        foreach (float y in new[] { .02f, .105f, .19f })
        {
            s.Panel(Side.Front, 0, y + .032f, .225f, .30f, .034f, .014f, 0xe0a868)
                .Panel(Side.Right, 0, y + .032f, .295f, .225f, .034f, .014f, 0xe0a868);
            s.Block(0, y, -.225f, .60f, .068f, .028f, 0xc98a52, .01f).Block(-.295f, y, 0, .028f, .068f, .45f, 0xc98a52, .01f);
        }
        // Posts go only to the corners that touch the front or the right side; the back left one
        // has none.
        foreach (var (x, z) in new[] { (.295f, .225f), (-.295f, .225f), (.295f, -.225f) })
            s.Block(x, 0, z, .050f, .275f, .050f, 0xb8733f, .01f);
        return s;
    }

    static Sculpture GardenCrate()
    {
        var s = Crate();
        // Five blades at 1.26 radians make one full turn for each plant.
        foreach (var (x, z) in new[] { (-.18f, .08f), (-.05f, .10f) })
            for (int i = 0; i < 5; i++)
            {
                float a = i * 1.26f;
                s.Add(
                    Blade(At(x, .18f, z), At(x + .10f * MathF.Cos(a), .33f, z + .10f * MathF.Sin(a)), .034f),
                    i % 2 == 0 ? 0x8ad455u : 0x6cc04au,
                    .2f
                );
            }
        Carrot(s, At(.12f, .18f, .08f), .2f);
        Carrot(s, At(.20f, .18f, .02f), -.1f);
        Carrot(s, At(.08f, .18f, -.06f), .1f);
        s.Add(Ball(At(-.14f, .25f, -.10f), .075f), 0xf0384a, .5f).Add(Ball(At(.20f, .24f, -.12f), .065f), 0xf0384a, .5f);
        return s;
    }

    /// <summary>
    /// Adds the barrow to s. The inner box starts at .18 and the outer at .135, which leaves a
    /// floor of .045 and an open top.
    /// </summary>
    static void Tray(Sculpture s, uint colour)
    {
        // a wheelbarrow along x, its wheel ahead of the tray, where the player sees it on the ground
        s.Add(Box(At(0, .22f, 0), At(.24f, .085f, .17f), .03f) - Box(At(0, .27f, 0), At(.215f, .09f, .145f), .02f), colour, .35f)
            .Add(
                Box(At(0, .305f, 0), At(.255f, .016f, .185f), .012f) - Box(At(0, .305f, 0), At(.215f, .05f, .145f), .01f),
                Colour.Mix(colour, 0xffffff, .3f),
                .35f
            );
        // Centre height and radius are both .115, so the wheel just touches the ground.
        s.Wheel(At(.34f, .115f, 0), .115f, Side.Front, 0x5a4a6a, Gold);
        // Each side gets a shaft from the wheel to the handle, a leg and a grip. The leg ends at
        // .018 with that same radius, so it stands level with the wheel; the grip follows the
        // shaft's line and must move with it.
        foreach (int k in new[] { -1, 1 })
            s.Add(Rod(At(.35f, .115f, k * .05f), At(-.40f, .255f, k * .13f), .016f), Wood, .2f)
                .Add(Rod(At(-.17f, .17f, k * .12f), At(-.20f, .018f, k * .13f), .018f), Wood, .2f)
                .Add(Rod(At(-.34f, .243f, k * .125f), At(-.43f, .260f, k * .133f), .024f), 0xd9483c, .4f);
    }

    static Sculpture HarvestBarrow()
    {
        var s = new Sculpture();
        Tray(s, 0x4fb86a);
        s.Add(Egg(At(0, .29f, 0), At(.21f, .07f, .14f)), 0x7a4a36);
        Crown(s, At(-.12f, .37f, .02f), At(.105f, .085f, .10f), 0x6cc04a, 4, 16);
        // The pumpkin's ribs are reckoned around its own centre, .14 and -.02, and those numbers
        // must follow if the egg moves. The absolute sine of five times the angle gives ten lobes.
        s.Add(Ball(At(.03f, .37f, .07f), .072f), 0xf0384a, .5f)
            .Add(Cone(At(.03f, .435f, .07f), .032f, .004f, .014f, .003f), 0x4fa048)
            .Add(
                Egg(At(.14f, .37f, -.02f), At(.085f, .070f, .078f))
                    .Rough(p => -.010f * MathF.Abs(MathF.Sin(MathF.Atan2(p.Z + .02f, p.X - .14f) * 5))),
                0xff9a2e,
                .4f
            )
            .Add(Rod(At(.14f, .43f, -.02f), At(.15f, .47f, -.02f), .013f), 0x5aa848);
        Carrot(s, At(.06f, .33f, -.09f), .3f);
        Carrot(s, At(-.03f, .35f, -.05f), -.2f);
        foreach (var (x, z, c) in new[] { (-.02f, .12f, 0xff6f9fu), (.17f, .10f, 0xffe06au), (-.18f, .12f, 0xffffffu) })
            s.Flower(At(x, .385f, z), c, 1.7f);
        return s;
    }
}
