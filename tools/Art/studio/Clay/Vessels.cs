/*
 * Builds vessels from simple solids and enters them in _makers by name. Vessels stores only
 * lambdas, so each run of a maker builds its model anew and then passes it through Facing and
 * Sized. A builder chains Add calls on a new Sculpture and gives each solid either a colour or a
 * function that picks the colour from a place on it. Heights count from y = 0 and the front is +z.
 * Milk, sand and sweets are painted by such functions and are no solids of their own.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What holds water, milk, sweets or sand. The player looks into those that are open.</summary>
static partial class Sculptures
{
    const uint PaleGlass = 0xc4ecff;

    static void Vessels()
    {
        _makers["bucket"] = _ => Facing(Bucket()).Sized(1.7f);
        _makers["milkglass"] = _ => Facing(MilkGlass()).Sized(1.9f);
        _makers["sweetjar"] = _ => Facing(SweetJar()).Sized(1.55f);
        _makers["shaker"] = _ => Facing(Shaker()).Sized(1.6f);
        _makers["hourglass"] = _ => Facing(Hourglass()).Sized(1.65f);
        _makers["teapot"] = _ => Facing(Teapot()).Sized(1.35f);
        _makers["magiclamp"] = _ => Facing(MagicLamp()).Sized(1.35f);
        _makers["mixingbowl"] = _ => Facing(MixingBowl()).Sized(1.25f);
        _makers["trophy"] = _ => Facing(Trophy()).Sized(1.7f);
    }

    static Sculpture Bucket()
    {
        V band = Colour.Light(0xfff4de),
            side = Colour.Light(0xff5a4a);
        // The inner cone ends at .10 + .24 = .34, above the outer one's .315, so the cut goes
        // through the top and leaves the bucket open. The ring then covers the cut edge. The
        // water's radius of .178 lies between the hollow's .161 and the outer wall's .179 at y =
        // .22: smaller would leave a gap, larger would show outside.
        var s = new Sculpture()
            .Add(
                Cone(At(0, .015f, 0), .135f, .200f, .30f, .015f) - Cone(At(0, .10f, 0), .14f, .182f, .24f, .004f),
                p => MathF.Abs(p.Y - .17f) < .035f ? band : side,
                .5f
            )
            .Add(Ring(At(0, .315f, 0), .208f, .024f), 0xff8a70, .6f)
            .Add(Cylinder(At(0, .22f, 0), .178f, .03f, .004f), 0x48c0ff, .9f, .2f);
        foreach (int x in new[] { -1, 1 })
            s.Add(Ball(At(x * .225f, .30f, 0), .030f), Gold, .7f);
        // the handle has fallen forwards
        var handle = Ring(V.Zero, .225f, .016f) & Box(At(0, 0, .25f), At(.5f, .1f, .25f), .001f);
        // Turned while its ends still lie on the x axis, and only then lifted, so the ends stay in
        // the two balls at y = .30 whatever the angle.
        return s.Add(handle.Turn(V.Zero, .75f, 0, 0).Move(At(0, .30f, 0)), 0xfff4de, .6f);
    }

    static Sculpture MilkGlass()
    {
        V milk = Colour.Light(0xfffcf4),
            glass = Colour.Light(PaleGlass),
            foot = Colour.Light(0x9adcff);
        // Milk fills the glass, whose thick wall is seen at the sides.
        V Filled(V p) => V.Lerp(milk, foot, p.Y > .315f ? 0 : Colour.Step(.85f, 1.30f, MathF.Abs(MathF.Atan2(p.X, p.Z))));
        // The straw starts below the hollow's floor at .325, so its end is hidden in the milk.
        // Both rods share the bend and must keep doing so to stay joined.
        V low = At(.03f, .30f, 0),
            bend = At(.115f, .53f, -.03f);
        return new Sculpture()
            .Add(
                Cone(At(0, .02f, 0), .105f, .150f, .38f, .02f) - Cone(At(0, .325f, 0), .138f, .148f, .12f, .004f),
                p => p.Y < .060f ? foot : p.Y < .325f ? Filled(p) : glass,
                .95f,
                .22f
            )
            .Add(Ring(At(0, .405f, 0), .160f, .014f), 0xeefaff, .9f, .2f)
            .Add(Rod(low, bend, .022f), Stripes(0xf0385c, White, p => p.Y * 16), .4f)
            .Add(Rod(bend, bend + At(.085f, .035f, .02f), .022f), Stripes(0xf0385c, White, p => p.X * 22), .4f);
    }

    static Sculpture SweetJar()
    {
        uint[] kinds = [0xf0385c, 0xffc02e, 0x55c83c, 0x3f9cf0, 0xb070f0, 0xff8a2e];
        V glass = Colour.Light(PaleGlass);
        // Paints rows of round sweets on the smooth wall. The angle times .19, about the jar's
        // radius, is a length along the wall, counted in cells of .082, and odd rows shift by half
        // a cell. The 20 keeps the number positive, since the angle alone goes down to about -7.3
        // cells; otherwise the cast would round the wrong way and the index could be negative.
        V Sweets(V p)
        {
            if (p.Y > .285f)
                return glass;
            const float size = .082f;
            int row = (int)(p.Y / size);
            float along = MathF.Atan2(p.X, p.Z) * .19f / size + row % 2 * .5f + 20,
                x = along - MathF.Floor(along) - .5f,
                y = p.Y / size - row - .5f,
                far = x * x + y * y;
            // A step sideways adds 5, which modulo 6 is one colour back, and a row up adds 2, so
            // neighbours differ. Cell 20 in row 0 gives 100 % 6 = 4, cell 21 gives 3. Another
            // number of kinds needs new factors.
            int kind = ((int)along * 5 + row * 2) % kinds.Length;
            // x and y run from -.5 to .5 within a cell, so .25 is the square of the largest radius
            // that fits. What lies beyond is the gap between sweets.
            if (far > .25f)
                return Colour.Light(0x9a4a80);
            bool shines = (x + .16f) * (x + .16f) + (y - .18f) * (y - .18f) < .014f;
            // The light falls from 1.1 in the middle to .7 at the edge, which makes a flat disc
            // look round.
            return shines ? V.One : Colour.Light(kinds[kind]) * (1.1f - 1.6f * far);
        }
        return new Sculpture()
            .Add(Melt(.03f, Cylinder(V.Zero, .195f, .33f, .065f), Cylinder(V.Zero, .145f, .38f, .02f)), Sweets, .95f, .10f)
            .Add(Cylinder(At(0, .365f, 0), .180f, .065f, .026f), 0xff6a9c, .5f)
            .Add(Ball(At(0, .455f, 0), .046f), Gold, .7f);
    }

    static Sculpture Shaker()
    {
        V sugar = Colour.Light(0xfffcf4),
            glass = Colour.Light(0x9adcff);
        var s = new Sculpture()
            .Add(Cone(At(0, .025f, 0), .150f, .105f, .25f, .025f), p => p.Y < .035f || p.Y > .205f ? glass : sugar, .9f, .1f)
            .Add(Cylinder(At(0, .265f, 0), .135f, .055f, .018f), 0xb4bad2, .8f)
            .Add(Egg(At(0, .315f, 0), At(.122f, .095f, .122f)), 0xd3d8ea, .8f);
        // Sets each hole on the dome by solving the egg's equation for y; .0149 is its radius .122
        // squared. For (0, .085) the root is about .72 and y about .383. A hole with x * x + z * z
        // above .0149 would have no real root and get NaN as its height.
        foreach (var (x, z) in new[] { (0f, .03f), (-.055f, .055f), (.055f, .055f), (0, .085f), (-.04f, 0), (.04f, 0) })
            s.Add(Ball(At(x, .315f + .095f * MathF.Sqrt(1 - (x * x + z * z) / .0149f), z), .013f), 0x5a5078, .2f);
        return s;
    }

    static Sculpture Hourglass()
    {
        V sand = Colour.Light(0xffb53a),
            glass = Colour.Light(PaleGlass);
        // Sand fills the lower bulb to its middle at .150 and the upper one from the neck to .390.
        // The third condition adds the thin stream between them, a strip .026 wide that depends on
        // x alone and so is meant to be seen from the front.
        var s = new Sculpture().Add(
            Melt(.05f, Egg(At(0, .150f, 0), At(.130f, .130f, .130f)), Egg(At(0, .400f, 0), At(.130f, .130f, .130f)), Rod(At(0, .2f, 0), At(0, .35f, 0), .026f)),
            p => p.Y < .150f || (p.Y > .265f && p.Y < .390f) || (MathF.Abs(p.X) < .013f && p.Y < .3f) ? sand : glass,
            .95f,
            .12f
        );
        foreach (float y in new[] { 0, .505f })
            s.Add(Cylinder(At(0, y, 0), .172f, .046f, .020f), 0xc47a42, .4f).Add(Ring(At(0, y + .023f, 0), .167f, .014f), Gold, .7f);
        foreach (int i in new[] { -1, 0, 1 })
        {
            // With i = 0 the post stands at the back. The others come to x of about -.14 and .14
            // and z of about .025, so none hides the sand. Their ends, at .03 and .52, lie inside
            // the two discs.
            V foot = At(MathF.Sin(i * 1.75f + MathF.PI), 0, MathF.Cos(i * 1.75f + MathF.PI)) * .142f;
            s.Add(Rod(foot + At(0, .03f, 0), foot + At(0, .52f, 0), .017f), 0xe0a45e, .4f);
        }
        return s;
    }

    static Sculpture Teapot()
    {
        const uint glaze = 0xe8387c;
        V middle = At(0, .175f, 0),
            white = Colour.Light(0xfff4ec),
            pink = Colour.Light(glaze);
        // Works like the sweets' pattern, with cells of .095 and a dot a quarter of a cell in
        // radius. Here Floor is used throughout, so rows and cells below zero come out right too.
        V Dotted(V p)
        {
            const float size = .095f;
            int row = (int)MathF.Floor(p.Y / size);
            float x = MathF.Atan2(p.X, p.Z) * .19f / size + row % 2 * .5f + 20,
                y = p.Y / size - row - .5f;
            x -= MathF.Floor(x) + .5f;
            return x * x + y * y < .062f ? white : pink;
        }
        return new Sculpture()
            .Add(Cylinder(V.Zero, .120f, .035f, .014f), 0xfff4ec, .5f)
            .Add(Egg(middle, At(.205f, .160f, .205f)), Dotted, .7f)
            .Add(Lock([At(-.170f, .130f, .02f), At(-.235f, .175f, .02f), At(-.270f, .270f, .02f), At(-.315f, .310f, .02f)], .062f, .026f), glaze, .7f)
            .Add(Ring(V.Zero, .088f, .028f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(.235f, .190f, .02f)) - Egg(middle, At(.190f, .150f, .190f)), glaze, .7f)
            .Add(Ring(At(0, .312f, 0), .108f, .020f), Gold, .7f)
            .Add(Egg(At(0, .315f, 0), At(.105f, .052f, .105f)), 0xfff4ec, .6f)
            .Add(Ball(At(0, .385f, 0), .038f), Gold, .7f);
    }

    /// <summary>Somebody is on the way out of it.</summary>
    static Sculpture MagicLamp()
    {
        const uint gold = 0xffb81f;
        // The spout's melted tip, its ring and the smoke are all placed from this point, so they
        // move together.
        V middle = At(-.03f, .150f, 0),
            spout = At(.325f, .215f, .03f);
        return new Sculpture()
            .Add(Cone(At(-.03f, 0, 0), .115f, .050f, .075f, .014f), gold, .7f)
            .Add(
                Melt(.05f, Egg(middle, At(.195f, .085f, .150f)), Lock([At(.08f, .135f, .01f), At(.20f, .135f, .02f), At(.275f, .165f, .03f), spout], .070f, .036f)),
                gold,
                .75f
            )
            .Add(Ring(spout + At(.008f, .018f, 0), .036f, .016f), 0xffe07a, .8f)
            .Add(Ring(V.Zero, .085f, .025f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(-.245f, .185f, 0)) - Egg(middle, At(.180f, .078f, .140f)), gold, .7f)
            .Add(Ring(At(-.03f, .218f, 0), .098f, .018f), 0xffe07a, .8f)
            .Add(Egg(At(-.03f, .220f, 0), At(.092f, .070f, .092f)), 0x2fb4c8, .7f)
            .Add(Ball(At(-.03f, .305f, 0), .032f), gold, .8f)
            .Add(Egg(At(-.03f, .140f, .148f), At(.036f, .030f, .016f)), 0xf0386a, .9f)
            .Add(
                Melt(
                    .03f,
                    Lock([spout + At(.01f, .03f, 0), spout + At(.045f, .09f, 0), spout + At(-.01f, .15f, 0), spout + At(-.04f, .21f, 0)], .020f, .060f),
                    Ball(spout + At(-.01f, .255f, 0), .072f),
                    Ball(spout + At(-.085f, .245f, 0), .052f)
                ),
                Rise(0xb48cff, 0xf0dcff, .25f, .50f),
                .2f,
                .15f
            );
    }

    static Sculpture MixingBowl() =>
        Bowl(.255f, .235f, 0x3f9cf5, 0xfff0c0)
            .Add(Ring(At(0, .160f, 0), .224f, .030f), White, .5f)
            .Add(Melt(.04f, Egg(At(-.03f, .225f, .02f), At(.17f, .035f, .16f)), Egg(At(-.05f, .255f, .02f), At(.09f, .035f, .08f))), 0xffe49a, .5f)
            .Add(Rod(At(.02f, .245f, -.01f), At(.245f, .480f, -.10f), .026f, .034f), 0xd9853f, .3f)
            .Add(Egg(At(.01f, .240f, 0), At(.075f, .035f, .060f)), 0xd9853f, .3f);

    static Sculpture Trophy()
    {
        // Differs from Gold, also used below, only by the case of its first letter.
        const uint gold = 0xffb81f;
        V middle = At(0, .42f, 0),
            size = At(.185f, .200f, .185f);
        // The box ends at y = .44, just above the egg's middle at .42, and so cuts the bowl open
        // near its widest place. The ring at .44 hides the edge.
        var bowl = Egg(middle, size) & Box(At(0, .22f, 0), At(.5f, .22f, .5f), .001f);
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .165f, .095f, .020f), 0x4a3f88, .4f)
            .Add(Box(At(0, .048f, .157f), At(.062f, .026f, .016f), .010f), Gold, .6f)
            .Add(Cone(At(0, .10f, 0), .105f, .030f, .10f, .012f), gold, .7f)
            .Add(Ball(At(0, .215f, 0), .042f), gold, .7f)
            .Add(bowl - Egg(middle, size - new V(.025f)), gold, .75f)
            .Add(Ring(At(0, .44f, 0), .183f, .020f), 0xffd866, .8f)
            .Add(Star(V.Zero, .075f, .016f, .010f).Turn(V.Zero, .15f, 0, 0).Move(At(0, .345f, .178f)), 0xfff0b0, .5f, .2f);
        foreach (int x in new[] { -1, 1 })
            s.Add(Ring(V.Zero, .080f, .020f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(x * .205f, .355f, 0)) - Egg(middle, size), gold, .7f);
        return s;
    }
}
