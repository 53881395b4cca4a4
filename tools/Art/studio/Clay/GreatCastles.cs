/*
 * Registers the maker for "greatcastle" recipes and holds the floor, wall, gate and figures its
 * castles share. GreatCastles must run before such a recipe can be made; the maker then picks a
 * builder by name and hands it the wall and roof colours. Fortress shows the usual path: Court
 * starts the sculpture, the body is added to it in place, and Gate ends the chain, with Walled
 * before it where a low wall is wanted. The court is centred on zero, and its near corner, where x
 * and z are both positive, is kept free for the gate.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    /// <summary>The castles that crown the thirteen chains. Each has an outline of its own, and its gate on the near corner.</summary>
    static void GreatCastles()
    {
        _makers["greatcastle"] = r =>
        {
            // Position 1 of the recipe names the castle, while 2 and 3 carry its colours, with
            // cream and red to fall back on.
            var (wall, roof) = (r.Colour(2, 0xfff0d6), r.Colour(3, 0xf0553f));
            // An unknown name fails only when the recipe is made, not when the maker is
            // registered.
            return r.Text(1) switch
            {
                "townhall" => TownHall(wall, roof),
                "mill" => MillCastle(wall, roof),
                "lighthouse" => Lighthouse(wall, roof),
                "guildhall" => Guildhall(wall, roof),
                "palmhouse" => PalmHouse(wall, roof),
                "organ" => OrganOpera(wall, roof),
                "planet" => PlanetObservatory(wall, roof),
                "cake" => CakeCastle(wall, roof),
                "station" => RailwayPalace(wall, roof),
                "cloud" => CastleInTheClouds(wall, roof),
                "fair" => Fairground(wall, roof),
                "fortress" => Fortress(wall, roof),
                "books" => BookTower(wall, roof),
                var other => throw new RecipeException($"There is no great castle '{other}'."),
            };
        };
    }

    /// <summary>Lighter stone of the same wall, for rims and cornices.</summary>
    static uint Pale(uint wall) => Colour.Mix(wall, 0xffffff, .55f);

    /// <summary>The floor of four tiles: a kerb of stone round a lawn, or round what else lies there.</summary>
    static Sculpture Court(uint wall, uint floor = 0x8fcf55, float gloss = .15f) =>
        new Sculpture()
            .Add(Box(At(0, .03f, 0), At(.455f, .03f, .455f), .03f), Colour.Mix(Colour.Mix(wall, 0x6a4a8a, .28f), 0xa8a0bc, .5f), .1f)
            .Block(0, .05f, 0, .84f, .03f, .84f, floor, .025f, gloss);

    /// <summary>A low wall round the court, as far as the player sees it.</summary>
    /// <param name="open">Where the front one leaves a way out.</param>
    static Sculpture Walled(this Sculpture s, uint wall, uint roof, (float From, float To)? open = null)
    {
        uint pale = Pale(wall);
        // The wall stands .415 from the middle, and its runs stop at .20 so that they end beside
        // the gatehouse instead of cutting through it.
        const float corner = .415f,
            gate = .20f;
        // Panels are given by centre and half width, so the closed front, from -.415 to .20,
        // becomes centre -.1075 and half width .3075. The coping begins at .124, below the wall's
        // top at .135, which leaves no gap. From must not exceed to, or the half width turns
        // negative.
        void Run(Side side, float from, float to) =>
            s.Panel(side, (from + to) / 2, .095f, corner, (to - from) / 2, .040f, .022f, pale)
                .Panel(side, (from + to) / 2, .138f, corner, (to - from) / 2, .014f, .032f, wall, .3f);
        void Post(Side side, float along) =>
            s.Panel(side, along, .115f, corner, .034f, .065f, .034f, pale).Add(Ball(On(side, along, .210f, corner), .038f), roof, .5f);
        // The pattern matches only when a gap was given. A gap of (-.30, .04) leaves runs from
        // -.415 to -.30 and from .04 to .20, with a post on either edge.
        if (open is var (from, to))
        {
            Run(Side.Front, -corner, from);
            Run(Side.Front, to, gate);
            Post(Side.Front, from);
            Post(Side.Front, to);
        }
        else
        {
            Run(Side.Front, -corner, gate);
            Post(Side.Front, -.11f);
        }
        // Along the right side the measure runs against z, so the near corner lies at the positive
        // end in front but at the negative end here. That is why the limits swap their signs.
        Run(Side.Right, -gate, corner);
        Post(Side.Right, .11f);
        Post(Side.Front, -corner);
        Post(Side.Right, corner);
        return s;
    }

    /// <summary>The gate on the near corner: steps, a door, and over it the place of the emblem.</summary>
    static Sculpture Gate(this Sculpture s, uint wall)
    {
        // Each cylinder begins a little below the top of the one under it: the shaft ends at .38
        // and the gold rim starts at .37.
        s.Add(Cylinder(At(.36f, 0, .36f), .205f, .045f, .015f), Stone)
            .Add(Cylinder(At(.335f, .02f, .335f), .145f, .36f, .02f), Pale(wall), .15f)
            .Add(Cylinder(At(.335f, .37f, .335f), .168f, .040f, .015f), Gold, .5f);
        // The gold frame is wider but shallower than the door, so the wood stands .010 in front of
        // it and leaves .024 of gold showing round the edge.
        foreach (var (half, deep, colour) in new[] { (.090f, .016f, Gold), (.066f, .026f, DarkWood) })
        {
            const float upright = .160f;
            // A signed distance, negative inside: a half circle about (0, .160) above, straight
            // sides and a floor below. Both branches give the same value at the height .160, so
            // the arch has no seam; the gold one peaks at .160 + .090 = .250.
            float Outline(float x, float y) => y > upright ? MathF.Sqrt(x * x + (y - upright) * (y - upright)) - half : MathF.Max(MathF.Abs(x) - half, -y);
            s.AddFacing(new Sculpture().Add(Plate(Outline, V.Zero, deep, .26f, .006f), colour, .3f), At(.435f, .035f, .435f));
        }
        return s.Mark(At(.45f, .563f, .45f), .32f);
    }

    /// <summary>Adds what was made looking along z, turned towards the player.</summary>
    static Sculpture AddFacing(this Sculpture s, Sculpture other, V by) => s.Add(other, by, 1, MathF.PI / 4);

    /// <summary>Broad bastions without a single pointed roof, and on the keep a lion that keeps watch.</summary>
    static Sculpture Fortress(uint wall, uint roof)
    {
        uint pale = Pale(wall);
        var s = Court(wall)
            .Block(-.01f, .05f, -.01f, .76f, .30f, .76f, wall, .02f)
            .Block(-.01f, .33f, -.01f, .80f, .045f, .80f, pale)
            .Battlements(-.01f, .37f, -.01f, .375f, .375f, pale, .075f);
        // The fourth corner, (.33, .33), gets no bastion because the gate stands there.
        foreach (var (x, z) in new[] { (-.33f, .33f), (.33f, -.33f), (-.33f, -.33f) })
            Bastion(s, At(x, 0, z), .130f, .46f, wall, roof);
        // The keep starts at .30, inside the lower storey whose stone ends at .35, so its foot
        // stays hidden.
        s.Block(-.10f, .30f, -.10f, .46f, .46f, .46f, wall, .02f)
            .Block(-.10f, .74f, -.10f, .52f, .05f, .52f, roof, .02f, .3f)
            .Block(-.10f, .785f, -.10f, .50f, .03f, .50f, pale)
            .Battlements(-.10f, .81f, -.10f, .225f, .225f, pale, .085f);
        foreach (var side in new[] { Side.Front, Side.Right })
        {
            // The keep is centred on x = z = -.10. In front that is -.10 along the side, on the
            // right +.10, because z runs the other way there; turn does the same for the slits
            // below.
            float middle = side == Side.Front ? -.10f : .10f,
                turn = side == Side.Front ? -1 : 1;
            s.Panel(side, middle, .56f, .135f, .085f, .135f, .010f, roof, .3f).Panel(side, middle, .56f, .143f, .050f, .050f, .010f, Gold, .6f);
            foreach (float a in new[] { -.16f, .16f })
                s.Window(side, middle + a, .56f, .132f, .022f, .060f, pale, 0x5a3a6a);
            foreach (float a in new[] { .02f, .19f })
                s.Panel(side, turn * a, .19f, .372f, .035f, .085f, .010f, roof, .3f);
        }
        // The lion is modelled about zero looking along z, then enlarged, turned and set on the
        // keep, slightly nearer to the player than the keep's middle.
        var lion = new Sculpture();
        Lion(lion, Gold, Darker(roof, .1f));
        s.AddFacing(lion.Sized(1.15f), At(-.06f, .80f, -.06f));
        return s.Gate(wall);
    }

    /// <summary>A thick round tower with an open top.</summary>
    static void Bastion(Sculpture s, V foot, float radius, float high, uint wall, uint band)
    {
        // The rim reaches from high - .02 to high + .04. With high = .46 it ends at .50, and the
        // merlons start at .492, so they are rooted in it.
        s.Add(Cone(foot, radius * 1.12f, radius, high, .01f), wall, .15f)
            .Add(Cylinder(foot + At(0, high - .08f, 0), radius * 1.15f, .035f, .01f), band, .3f)
            .Add(Cylinder(foot + At(0, high - .02f, 0), radius * 1.22f, .06f, .02f), Pale(wall), .15f);
        for (int i = 0; i < 7; i++)
        {
            // The angle is measured from x towards z. Turning each block by a quarter turn less a
            // points its thin side outwards, and this must come before the move because the turn
            // is about zero.
            float a = i * MathF.Tau / 7 + .3f;
            s.Add(
                Box(V.Zero, At(.034f, .038f, .022f), .010f)
                    .Turn(V.Zero, 0, MathF.PI / 2 - a, 0)
                    .Move(foot + At(radius * 1.05f * MathF.Cos(a), high + .07f, radius * 1.05f * MathF.Sin(a))),
                Pale(wall)
            );
        }
    }

    /// <summary>A lion that sits upright and looks at the player.</summary>
    static void Lion(Sculpture s, uint fur, uint mane)
    {
        s.Add(Melt(.05f, Egg(At(0, .10f, -.02f), At(.085f, .12f, .085f)), Egg(At(0, .045f, .01f), At(.11f, .05f, .09f))), fur, .3f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .04f, .14f, .07f), At(side * .045f, .025f, .095f), .026f), fur, .3f)
                .Add(Ball(At(side * .072f, .345f, .02f), .026f), fur, .3f)
                .Add(Ball(At(side * .030f, .275f, .105f), .010f), 0x3a2448, .9f);
        // Neighbouring tufts are about .048 apart but .076 thick, so eleven of them close into an
        // unbroken mane.
        for (int i = 0; i < 11; i++)
        {
            float a = i * MathF.Tau / 11;
            s.Add(Ball(At(.085f * MathF.Sin(a), .255f + .085f * MathF.Cos(a), .015f), .038f), mane, .2f);
        }
        // The face reaches z = .113, the muzzle .126 and the nose .132, so each shows in front of
        // the one before.
        s.Add(Ball(At(0, .255f, .035f), .078f), fur, .3f)
            .Add(Egg(At(0, .232f, .100f), At(.036f, .026f, .026f)), 0xfff0d0, .3f)
            .Add(Egg(At(0, .246f, .122f), At(.014f, .010f, .010f)), 0x5a2a3a, .6f);
    }
}
