/*
 * Builds the plate and the served dishes, from noodles to a takeaway box. Dishes stores a maker
 * for each under its name and passes some of the results through Facing. Bowl and Tub give the
 * vessels, while Strands and Chopsticks add to the sculpture they are called on and return it, so
 * that they chain. Food lies at absolute heights that match its vessel, so a change to one calls
 * for a change to the other. Popcorn and Salad scatter their pieces from fixed seeds and come out
 * alike each time.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The plate, and dishes in a vessel of their own.</summary>
static partial class Sculptures
{
    const uint Porcelain = 0xf4eefc,
        Berry = 0xe8304f,
        Silver = 0xd5deef;

    static void Dishes()
    {
        _makers["plate"] = _ => new Sculpture()
            .Add(Cone(At(0, .01f, 0), .25f, .365f, .03f, .012f), 0xd2c5ee, .35f)
            .Add(Ring(At(0, .062f, 0), .375f, .038f), Porcelain, .45f);
        _makers["noodles"] = _ => Facing(Noodles());
        _makers["spaghetti"] = _ => Facing(Spaghetti());
        _makers["sundae"] = _ => Facing(Sundae());
        _makers["snowcone"] = _ => Facing(SnowCone());
        _makers["tin"] = _ => Facing(Tin());
        _makers["jam"] = _ => Facing(Jam());
        _makers["popcorn"] = _ => Popcorn();
        _makers["fries"] = _ => Fries();
        _makers["fondue"] = _ => Facing(Fondue());
        _makers["salad"] = _ => Facing(Salad());
        _makers["takeaway"] = _ => Takeaway();
    }

    /// <summary>A bowl on a low foot, filled to just below its rim.</summary>
    static Sculpture Bowl(float radius, float high, uint glaze, uint filling)
    {
        // The box keeps the egg's lower half, flat on top at high. The egg's lowest point is .08
        // of high above the ground, and the foot covers that gap. The belly is solid, and the
        // filling is just a thin disc on its flat top.
        var belly = Egg(At(0, high, 0), At(radius, high * .92f, radius)) & Box(At(0, high / 2, 0), At(1, high / 2, 1), .001f);
        return new Sculpture()
            .Add(Cone(V.Zero, radius * .60f, radius * .50f, high * .35f, .015f), glaze, .5f)
            .Add(belly, glaze, .5f)
            .Add(Ring(At(0, high, 0), radius - .01f, .026f), Colour.Mix(glaze, White, .25f), .6f)
            .Add(Cylinder(At(0, high - .02f, 0), radius - .03f, .03f, .005f), filling, .5f);
    }

    /// <summary>Noodles wound into a heap.</summary>
    static Sculpture Strands(this Sculpture s, V at, float radius, float high)
    {
        const float thick = .028f;
        s.Add(Egg(at, At(radius, high, radius)), 0xd8962e, .3f);
        // Rings go from the edge inwards, .049 apart: a radius of .22 gives five, the last at
        // .024. The dark egg beneath fills what shows between them.
        for (float r = radius; r > 0; r -= thick * 1.75f)
        {
            float lean = r / radius * .10f;
            // The factor 1.05 holds the root's argument above zero at r = radius, where the
            // outermost ring still lies at about .22 of high.
            s.Add(
                Ring(V.Zero, r, thick).Turn(V.Zero, lean * MathF.Sin(r * 60), 0, lean * MathF.Cos(r * 60))
                    .Move(at + At(0, high * MathF.Sqrt(1 - r * r / (radius * radius * 1.05f)), 0)),
                0xffc94a,
                .35f
            );
        }
        return s;
    }

    /// <summary>A square tub that widens upwards.</summary>
    /// <param name="half">Half its width and depth at the foot, and its whole height.</param>
    static Solid Tub(V half, float flare)
    {
        const float edge = .025f;
        return new(
            p =>
            {
                // Clamp holds the width steady below the foot and above the rim. With half.X .17
                // and flare .35, half the width grows from .17 to .2295.
                float grow = 1 + flare * Math.Clamp(p.Y / half.Y, 0, 1);
                var q = new V(MathF.Abs(p.X) - half.X * grow, MathF.Abs(p.Y - half.Y / 2) - half.Y / 2, MathF.Abs(p.Z) - half.Z * grow) + new V(edge);
                // The usual distance to a rounded box, taken with the width at this height.
                // Sloping sides make it overstate the true distance, hence the factor .92.
                return (V.Max(q, V.Zero).Length() + MathF.Min(MathF.Max(q.X, MathF.Max(q.Y, q.Z)), 0) - edge) * .92f;
            },
            At(0, half.Y / 2, 0),
            (half * At(1 + flare, .5f, 1 + flare)).Length()
        );
    }

    static Sculpture Chopsticks(this Sculpture s, V from, V to, V apart) =>
        s.Add(Rod(from, to, .022f, .015f), 0xd98a4a, .3f).Add(Rod(from + apart, to + apart * .4f, .022f, .015f), 0xd98a4a, .3f);

    static Sculpture Noodles()
    {
        var s = Bowl(.35f, .27f, Berry, 0xe8892e).Strands(At(-.07f, .28f, .0f), .22f, .07f).Strands(At(.16f, .26f, -.10f), .13f, .05f);
        // half an egg, and leek
        s.Add(Egg(At(.15f, .31f, .11f), At(.115f, .05f, .095f)), 0xfffaf0, .4f).Add(Egg(At(.15f, .34f, .115f), At(.062f, .035f, .054f)), 0xff9a1e, .5f);
        foreach (var (x, z) in new[] { (-.12f, .20f), (-.22f, .10f), (-.02f, .24f) })
            s.Add(Ring(At(x, .325f, z), .026f, .016f), 0x4fb83a, .3f);
        return s.Chopsticks(At(.42f, .325f, -.02f), At(-.25f, .335f, -.31f), At(-.04f, 0, -.11f));
    }

    static Sculpture Spaghetti()
    {
        var s = Make("plate").Strands(At(0, .075f, 0), .30f, .15f);
        s.Add(
            Melt(
                .05f,
                Egg(At(0, .225f, 0), At(.18f, .05f, .17f)),
                Egg(At(-.13f, .19f, .11f), At(.07f, .04f, .08f)),
                Egg(At(.10f, .19f, .13f), At(.08f, .04f, .07f))
            ),
            0xe02f2a,
            .7f
        );
        foreach (var (x, y, z) in new[] { (-.09f, .28f, .03f), (.07f, .275f, .06f), (0f, .295f, -.08f) })
            s.Add(Ball(At(x, y, z), .065f), 0x8a4a34, .35f);
        s.Add(Egg(At(-.02f, .30f, .10f), At(.06f, .018f, .038f)).Turn(At(0, .29f, .10f), .4f, .5f, .2f), 0x4fb83a, .4f);
        // the fork, on the rim
        V Along(float far, float aside) => At(.13f + far * .27f + aside * .3f, .215f - far * .13f, .20f + far * .06f - aside);
        // Along turns the fork's own measures into places: far runs down the handle, aside across
        // it. The tines end at far = .35, where the crossbar lies and the handle begins, so these
        // share that number.
        for (int i = -1; i <= 1; i++)
            s.Add(Rod(Along(0, i * .045f), Along(.35f, i * .045f), .014f), Silver, .8f);
        return s.Add(Rod(Along(.35f, -.045f), Along(.35f, .045f), .018f), Silver, .8f)
            .Add(Rod(Along(.35f, 0), Along(.85f, 0), .018f, .026f), Silver, .8f);
    }

    static Sculpture Sundae()
    {
        var s = Bowl(.32f, .20f, 0x3f8cf0, 0xbfe0ff);
        foreach (var (x, y, z, colour) in new[] { (-.15f, .28f, -.04f, 0x8a5238u), (.15f, .28f, -.04f, 0xff86a8u), (0f, .31f, .10f, 0xfff0cfu) })
            s.Add(Melt(.02f, Ball(At(x, y, z), .155f), Ring(At(x, y - .07f, z), .135f, .03f)), colour, .25f);
        s.Add(Rod(At(.06f, .30f, -.14f), At(.15f, .57f, -.22f), .036f), Stripes(0xe0a052, 0xb87038, p => p.Y * 10), .2f);
        return s.Add(Ball(At(0, .50f, .10f), .055f), Berry, .8f).Add(Rod(At(0, .54f, .10f), At(.03f, .62f, .08f), .011f), 0x5a9a3a, .3f);
    }

    static Sculpture SnowCone()
    {
        static Solid Drip(float angle, float low)
        {
            // A run of syrup that starts at .50, inside the syrup cap, so that the two melt
            // together. The angles used lie between -.95 and .75, which keeps the drips on the +Z
            // side.
            V aside = At(MathF.Sin(angle), 0, MathF.Cos(angle)) * .185f;
            return Rod(aside + At(0, .50f, 0), aside + At(0, low, 0), .036f);
        }
        return new Sculpture()
            .Add(Cone(V.Zero, .16f, .10f, .06f, .02f), Porcelain, .5f)
            .Add(Ring(At(0, .10f, 0), .085f, .028f), White, .6f)
            .Add(Cone(At(0, .04f, 0), .03f, .195f, .32f, .02f), 0x2f9af0, .4f)
            .Add(Ball(At(0, .46f, 0), .215f).Rough(p => .007f * MathF.Sin(p.X * 70) * MathF.Sin(p.Y * 70) * MathF.Sin(p.Z * 70)), 0xffffff, .3f)
            .Add(
                Melt(.04f, Egg(At(0, .53f, 0), At(.212f, .165f, .212f)), Drip(-.95f, .43f), Drip(-.35f, .38f), Drip(.2f, .44f), Drip(.75f, .40f)),
                0xff4f9f,
                .8f
            )
            .Add(Rod(At(.08f, .55f, -.02f), At(.20f, .76f, -.04f), .032f), 0xffd21e, .5f);
    }

    static Sculpture Tin()
    {
        V red = Colour.Light(Berry),
            label = Colour.Light(0xfff6e0);
        // The paint depends on height alone, so the label is a band right round the tin between
        // .10 and .38.
        var s = new Sculpture()
            .Add(Cylinder(At(0, .02f, 0), .225f, .44f, .01f), p => p.Y is > .10f and < .38f ? label : red, .4f)
            .Add(Ring(At(0, .025f, 0), .225f, .024f), Silver, .9f)
            .Add(Ring(At(0, .465f, 0), .220f, .026f), Silver, .9f)
            .Add(Cylinder(At(0, .44f, 0), .20f, .022f, .005f), 0xb9c4dc, .9f)
            .Add(Ring(At(-.02f, .475f, .06f), .05f, .014f), 0xf4f8ff, .9f);
        return s.Add(Egg(At(0, .225f, .205f), At(.115f, .098f, .05f)), Berry, .7f)
            .Add(Star(V.Zero, .06f, .012f, .008f).Turn(V.Zero, -.4f, 0, 0).Move(At(0, .305f, .235f)), 0x3fa83a, .3f);
    }

    static Sculpture Jam()
    {
        V cloth = Colour.Light(Berry),
            white = Colour.Light(White);
        // Each sine makes stripes π / 50, about .063, wide, and the two add up to 0, 1 or 2: red
        // where neither is positive, halfway where one is, white where both are. Y plays no part,
        // so the pattern runs straight down the sides.
        V Gingham(V p) => V.Lerp(cloth, white, ((MathF.Sin(p.X * 50) > 0 ? 1 : 0) + (MathF.Sin(p.Z * 50) > 0 ? 1 : 0)) / 2f);
        return new Sculpture()
            .Add(Melt(.04f, Cylinder(V.Zero, .225f, .30f, .06f), Cylinder(At(0, .28f, 0), .17f, .08f, .01f)), Rise(0xf2701e, 0xffb03a, 0, .32f), .9f, .12f)
            .Add(Cone(At(0, .325f, 0), .255f, .185f, .06f, .012f), Gingham, .15f)
            .Add(Cylinder(At(0, .37f, 0), .195f, .075f, .035f), Gingham, .15f)
            .Add(Ring(At(0, .385f, 0), .198f, .016f), Gold, .5f)
            .Add(Egg(At(0, .165f, .19f), At(.155f, .125f, .060f)), 0xfff6e0, .3f)
            .Add(Egg(At(0, .155f, .215f), At(.085f, .078f, .055f)), Rise(0xff5a5a, 0xffb85a, .09f, .22f), .4f)
            .Add(Egg(At(.050f, .238f, .245f), At(.055f, .024f, .016f)), 0x4fb83a, .3f);
    }

    static Sculpture Popcorn()
    {
        // The value x - z goes on rising round the corner from the +Z side to the +X side, so the
        // stripes keep their order there, and adding 2 keeps it above zero.
        var s = new Sculpture().Add(Tub(At(.17f, .38f, .17f), .35f), Stripes(Berry, White, p => (p.X - p.Z + 2) * 5.6f), .3f);
        var random = new Random(4);
        // The layers hold 16, 9, 4 and 1 pieces at heights from .40 to .595. Each is centred, so
        // its pieces sit over the gaps of the layer below.
        for (int side = 4; side > 0; side--) // layer on layer
        for (int i = 0; i < side * side; i++)
        {
            V at = At((i % side - (side - 1) / 2f) * .118f, .66f - side * .065f, (i / side - (side - 1) / 2f) * .118f);
            // Select runs when the list for Melt is filled, once for each piece. Going through
            // puffs a second time would draw new numbers and shift the rest of the corn.
            var puffs = Enumerable
                .Range(0, 4)
                .Select(_ => Ball(at + At(Next(random, -.04f, .04f), Next(random, -.02f, .045f), Next(random, -.04f, .04f)), .042f));
            s.Add(Melt(.012f, [.. puffs]), Rise(0xffb830, 0xfff6d8, at.Y - .03f, at.Y + .05f), .2f);
        }
        return s;
    }

    static Sculpture Fries()
    {
        // The inner tub is lifted by .03 to leave a floor, and is taller than the outer one so
        // that it cuts through the top. The scoop then dips the front edge from .40 to .25.
        var hollow = Tub(At(.185f, .60f, .095f), .30f).Move(At(0, .03f, 0));
        var scoop = Disc(At(0, .42f, .15f), .17f, .14f);
        var s = new Sculpture().Add(Tub(At(.21f, .40f, .12f), .22f) - hollow - scoop, Berry, .35f);
        s.Add(Disc(At(0, .125f, .130f), .085f, .014f, .008f), White, .3f)
            .Add(Rod(At(.030f, .155f, .145f), At(-.035f, .085f, .145f), .028f, .010f), 0xff8a1e, .3f)
            .Add(Rod(At(.035f, .160f, .145f), At(.055f, .185f, .145f), .016f), 0x4fb83a, .3f);
        for (int i = 0; i < 11; i++)
        {
            // Six fries stand behind, with x from -2.5 to 2.5, and five shorter ones in front,
            // from -2 to 2, in the gaps between them. x also sets the lean, so that they fan out
            // from the foot.
            bool isBehind = i < 6;
            float x = isBehind ? i - 2.5f : i - 8;
            s.Add(
                Box(At(0, .30f, 0), At(.036f, (isBehind ? .27f : .20f) + .03f * MathF.Sin(i * 2.4f), .036f), .014f)
                    .Turn(V.Zero, 0, 0, -x * .075f)
                    .Move(At(x * .050f, 0, isBehind ? -.05f : .05f)),
                i % 2 == 0 ? 0xff921eu : 0xffb03au,
                .25f
            );
        }
        return s;
    }

    /// <summary>The pot stands on three legs over a flame.</summary>
    static Sculpture Fondue()
    {
        const uint iron = 0x5a4a80,
            cheese = 0xffd23c;
        // The ring, the cheese, its drips, the handle and the forks are all measured from this
        // height. The pot's foot stays at .25, where the legs reach it.
        const float rim = .44f;
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .235f, .035f, .014f), iron, .4f)
            .Add(Cylinder(At(0, .03f, .10f), .070f, .04f, .016f), Silver, .8f)
            .Add(Melt(.03f, Ball(At(0, .110f, .10f), .050f), Rod(At(0, .12f, .10f), At(0, .190f, .10f), .034f, .008f)), 0xffa01e, .3f, .5f)
            .Add(Cone(At(0, .25f, 0), .165f, .235f, rim - .28f, .03f), Berry, .6f)
            .Add(Ring(At(0, rim, 0), .250f, .034f), 0xff6a78, .6f)
            .Add(Cylinder(At(0, rim - .02f, 0), .235f, .03f, .005f), cheese, .6f, .08f)
            .Add(Rod(At(-.11f, rim + .01f, .235f), At(-.10f, rim - .10f, .250f), .036f), cheese, .6f, .08f)
            .Add(Rod(At(-.02f, rim + .01f, .260f), At(-.02f, rim - .05f, .270f), .032f), cheese, .6f, .08f)
            .Add(Rod(At(.25f, rim - .05f, .06f), At(.42f, rim - .01f, .12f), .034f, .042f), 0x8a4a34, .4f);
        foreach (float a in new[] { -1.15f, 1.15f, MathF.PI })
            s.Add(Rod(At(MathF.Sin(a) * .20f, .02f, MathF.Cos(a) * .20f), At(MathF.Sin(a) * .17f, .27f, MathF.Cos(a) * .17f), .024f), iron, .4f);
        foreach (var (x, z, to, colour) in new[] { (-.07f, -.01f, -.17f, 0x3fa8f4u), (.09f, .02f, .17f, 0x4fc04au) })
        {
            // The metal runs to .65 of the fork and the coloured handle starts at .62, an overlap
            // that leaves no gap at the joint.
            V low = At(x, rim + .02f, z),
                end = At(to, rim + .30f, z - .10f);
            s.Add(Box(low, new V(.060f), .022f).Turn(low, .3f, .5f, .2f), 0xe8a050, .2f)
                .Add(Rod(low, V.Lerp(low, end, .65f), .015f), Silver, .8f)
                .Add(Rod(V.Lerp(low, end, .62f), end, .028f), colour, .5f);
        }
        return s;
    }

    static Sculpture Salad()
    {
        var s = Bowl(.35f, .24f, 0xf4eefc, 0x3f9a34);
        V peel = Colour.Light(0x2f9a3a),
            flesh = Colour.Light(0xdcf7a8);
        var random = new Random(7);
        for (int i = 0; i < 16; i++)
        {
            // The angle and the square root spread the 16 leaves evenly, with far from .046 to
            // .256. Those in the middle lie higher, at .343 against .263.
            float a = i * 2.39996f,
                far = .26f * MathF.Sqrt((i + .5f) / 16);
            V at = At(MathF.Sin(a) * far, .36f - far * .38f, MathF.Cos(a) * far);
            // The order matters: ripples are laid in the leaf's own axes, the turn is about the
            // origin, and the move comes last.
            s.Add(
                Egg(V.Zero, At(.105f, .028f, .075f))
                    .Rough(p => .010f * MathF.Sin(p.X * 60) * MathF.Cos(p.Z * 60))
                    .Turn(V.Zero, Next(random, .1f, .6f), a, Next(random, -.3f, .3f))
                    .Move(at),
                (i % 3) switch { 0 => 0x8ad84au, 1 => 0x4fb83au, _ => 0x2f9a3au },
                .3f
            );
        }
        foreach (var (x, y, z, turn) in new[] { (-.16f, .385f, .12f, .4f), (.19f, .375f, -.04f, -.5f), (-.04f, .430f, -.10f, .1f) })
        {
            V at = At(x, y, z);
            // A point further than .076 from the slice's centre, of a radius of .088, is peel.
            // Paint is asked for where the slice ends up, so Move and the colour must use the same
            // at.
            s.Add(Cylinder(V.Zero, .088f, .030f, .010f).Turn(V.Zero, .35f, 0, turn).Move(at), p => (p - at).Length() > .076f ? peel : flesh, .4f);
        }
        foreach (var (x, y, z) in new[] { (.06f, .400f, .15f), (-.21f, .370f, -.05f), (.10f, .430f, -.12f) })
            s.Add(Ball(At(x, y, z), .070f), Berry, .8f);
        foreach (var (x, y, z) in new[] { (-.05f, .385f, .20f), (.02f, .455f, .02f), (.18f, .365f, .11f) })
            s.Add(Ball(At(x, y, z), .036f), 0xffd02e, .5f);
        return s;
    }

    static Sculpture Takeaway()
    {
        const float flare = .28f;
        V wall = At(.19f, .36f, .19f);
        var s = new Sculpture().Add(Tub(wall, flare) - Tub(wall - At(.025f, 0, .025f), flare).Move(At(0, .30f, 0)), White, .3f);
        // The tilt of .148 radians follows the slope of the wall. The .19 in Move is the sun's
        // height, not wall.X, and gives z = .218, which is where the wall stands at that height.
        var sun = Disc(V.Zero, .10f, .012f, .01f).Turn(V.Zero, flare * wall.X / wall.Y, 0, 0).Move(At(0, .19f, wall.Z * (1 + flare * .19f / wall.Y)));
        // The second sun is the first swung a quarter turn about the upright axis, which fits the
        // +X side because wall.X equals wall.Z.
        s.Add(sun, Berry, .3f).Add(sun.Turn(V.Zero, 0, MathF.PI / 2, 0), Berry, .3f);
        s.Strands(At(0, .32f, 0), .21f, .14f);
        foreach (var (x, y, z, colour) in new[] { (.12f, .42f, .11f, 0x4fb83au), (-.06f, .45f, .12f, 0xff7a2eu), (.15f, .42f, -.03f, 0xff7a2eu) })
            s.Add(Ball(At(x, y, z), .042f), colour, .4f);
        return s.Chopsticks(At(.08f, .74f, -.20f), At(-.02f, .40f, -.04f), At(.11f, 0, .03f));
    }
}
