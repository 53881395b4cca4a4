/*
 * Builds four castles that are each ruled by one tall shape: a windmill, a lighthouse, a planet on
 * a tower and a pile of books. Each method fixes the foot or axis of its tower behind the court's
 * middle, stacks the tower upwards from it, sets smaller things in the free corners and closes
 * with Walled and Gate. Sails, boat, ring and open book are modelled about zero and added
 * afterwards with a turn. Window radii and stacking heights are worked out by hand from the solids
 * they touch, so a changed taper or height must be carried through.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <content>Great castles of which one tower is seen from afar.</content>
static partial class Sculptures
{
    /// <summary>A mill as high as a keep, with a barn and a silo full to the brim.</summary>
    static Sculpture MillCastle(uint wall, uint roof)
    {
        uint pale = Pale(wall);
        const uint barn = 0xd9503f;
        V foot = At(-.14f, .05f, -.14f);
        // Heights here count from foot, which is itself at .05, and each part starts slightly
        // inside the one below: the shaft ends at .82 and the gallery begins at .815.
        var s = Court(wall)
            .Add(Cylinder(foot, .29f, .15f, .02f), wall)
            .Add(Cylinder(foot + At(0, .14f, 0), .31f, .035f, .01f), Gold, .4f)
            .Add(Cone(foot + At(0, .16f, 0), .245f, .175f, .66f, .015f), pale, .12f)
            .Add(Cylinder(foot + At(0, .815f, 0), .215f, .045f, .012f), Gold, .4f)
            .Add(Cone(foot + At(0, .855f, 0), .225f, .03f, .23f, .025f), roof, .35f)
            .Add(Ball(foot + At(0, 1.12f, 0), .032f), Gold, .8f);
        // TowerWindow takes heights from the ground and not from foot. At .36 the tapering shaft
        // has a radius of about .229, so .235 sets the window just proud of it.
        foreach (float turn in new[] { -.80f, .80f })
            s.TowerWindow(foot.X, foot.Z, .235f, .36f, turn, 1.2f);
        // a barn on the left, a silo on the right
        s.Block(-.23f, .05f, .19f, .31f, .25f, .34f, barn, .02f)
            .Add(Gable(At(-.23f, .29f, .19f), .225f, .20f, .215f, .03f), roof, .35f)
            .Add(Gable(At(-.23f, .295f, .20f), .160f, .135f, .212f, .008f), barn)
            .Panel(Side.Front, -.23f, .165f, .362f, .085f, .095f, .010f, White)
            .Panel(Side.Front, -.23f, .165f, .370f, .068f, .078f, .010f, Darker(barn))
            .Window(Side.Front, -.23f, .355f, .410f, .030f, .026f);
        // Way flips the slope, so the two laths cross in the middle of the door at the height
        // .165.
        foreach (int way in new[] { -1, 1 })
            s.Add(Rod(At(-.23f - .06f, .165f - way * .070f, .382f), At(-.23f + .06f, .165f + way * .070f, .382f), .011f), White);
        V silo = At(.22f, .05f, -.24f);
        s.Add(Cylinder(silo, .155f, .42f, .015f), pale, .3f);
        foreach (float y in new[] { .12f, .26f })
            s.Add(Ring(silo + At(0, y, 0), .155f, .014f), Gold, .5f);
        // The grain is a whole egg centred just below the brim, so only its upper half heaps over
        // the edge. The two sines ripple its surface by at most .004.
        s.Add(Ring(silo + At(0, .42f, 0), .150f, .024f), Gold, .5f)
            .Add(Egg(silo + At(0, .41f, 0), At(.145f, .13f, .145f)).Rough(p => .004f * MathF.Sin(p.X * 90) * MathF.Sin(p.Z * 90)), 0xffd45e, .2f);
        foreach (var (x, z, size) in new[] { (.33f, .05f, 1f), (.25f, .00f, .9f) })
            s.Add(Egg(At(x, .12f, z), At(.055f, .070f, .050f) * size), 0xf0d3a0, .1f).Add(Ball(At(x, .12f + .080f * size, z), .022f), 0xd9a86a);
        var sails = new Sculpture().Add(Disc(At(0, 0, -.06f), .060f, .10f, .02f), DarkWood).Add(Ball(At(0, 0, .055f), .045f), Gold, .7f);
        for (int i = 0; i < 4; i++)
        {
            // The arms are a quarter turn apart, and .62, about 36 degrees, keeps the cross from
            // standing upright. Each piece is built on the upright arm and turned about the hub,
            // so arm, cloth and battens stay together.
            float a = i * MathF.PI / 2 + .62f;
            Solid Sail(Solid solid) => solid.Turn(V.Zero, 0, 0, a);
            sails
                .Add(Sail(Box(At(0, .25f, .02f), At(.017f, .25f, .014f), .006f)), Wood)
                .Add(Sail(Box(At(.075f, .30f, .024f), At(.063f, .190f, .010f), .008f)), White, .2f);
            for (int k = 0; k < 3; k++)
                sails.Add(Sail(Box(At(.075f, .17f + k * .125f, .036f), At(.065f, .012f, .006f), .004f)), roof);
        }
        // The hub is about .262 from the mill's axis, and the shaft reaches .16 back from it. That
        // ends inside the wall, whose radius is about .18 at this height, so the sails don't
        // float.
        return s.AddFacing(sails, At(.045f, .82f, .045f)).Walled(wall, roof).Gate(wall);
    }

    /// <summary>A striped tower by the water, its lamp lit again.</summary>
    static Sculpture Lighthouse(uint wall, uint roof)
    {
        V foot = At(-.15f, .05f, -.15f);
        var s = Court(wall, 0x2fb0f4, .9f).Add(Rock(foot + At(0, .01f, 0), At(.31f, .16f, .31f), 5).Grounded(), 0xb9b0cc, .1f);
        // The stripe value grows by one for every .305 of height, which makes about two and a half
        // over the shaft's .76.
        s.Add(Cone(foot + At(0, .08f, 0), .195f, .125f, .76f, .012f), Stripes(roof, 0xffffff, p => (p.Y - .12f) / .305f), .35f)
            .Add(Cylinder(foot + At(0, .835f, 0), .185f, .045f, .012f), White, .3f);
        // Ten posts stand on a circle of .172, inside the gallery's edge at .185, and end just
        // under the ring that joins them.
        for (int i = 0; i < 10; i++)
        {
            V rail = foot + At(.172f * MathF.Cos(i * MathF.Tau / 10), .87f, .172f * MathF.Sin(i * MathF.Tau / 10));
            s.Add(Rod(rail, rail + At(0, .055f, 0), .009f), Gold, .5f);
        }
        s.Add(Ring(foot + At(0, .93f, 0), .172f, .011f), Gold, .5f)
            .Add(Cylinder(foot + At(0, .87f, 0), .100f, .16f, .01f), 0xfff0a0, .8f, .8f)
            .Add(Cylinder(foot + At(0, 1.02f, 0), .135f, .025f, .01f), Gold, .5f)
            .Add(Cone(foot + At(0, 1.04f, 0), .130f, .02f, .09f, .02f), roof, .4f)
            .Add(Ball(foot + At(0, 1.145f, 0), .028f), Gold, .8f);
        // Only the front and the right get a bar, .002 outside the lamp's glass.
        foreach (V bar in new[] { foot + At(0, .87f, .102f), foot + At(.102f, .87f, 0) })
            s.Add(Rod(bar, bar + At(0, .15f, 0), .008f), Gold, .5f);
        // The radii follow the taper, about .161 at the height .50 and .139 at .74. One radius for
        // both would bury a window or leave it hanging in the air.
        s.TowerWindow(foot.X, foot.Z, .158f, .50f, -.35f, 1, 0xffe07a).TowerWindow(foot.X, foot.Z, .140f, .74f, .35f, .9f, 0xffe07a);
        // the keeper's house stands on a quay
        s.Block(-.20f, .04f, .24f, .40f, .07f, .34f, 0xd9d3ea, .02f)
            .Block(-.22f, .10f, .22f, .28f, .20f, .24f, White, .02f)
            .Add(Hip(At(-.22f, .285f, .22f), .19f, .17f, .16f, .025f), roof, .35f)
            .Block(-.29f, .33f, .16f, .06f, .16f, .06f, 0xc4694a)
            .Window(Side.Front, -.29f, .20f, .342f, .030f, .038f)
            .Window(Side.Front, -.16f, .20f, .342f, .030f, .038f);
        // a boat lies in the harbour
        var boat = new Sculpture().Add(Hull(.17f, .070f, .085f, .05f), 0xf0553f, .4f).Add(Rod(At(0, .05f, 0), At(0, .42f, 0), .012f), Wood);
        foreach (var (side, wide, high) in new[] { (1, .15f, .31f), (-1, .10f, .25f) })
        {
            // A triangle as a signed distance, upright along the mast: the big sail is .15 wide at
            // the foot and nothing at .31. The slanting edge alone would grow faster than true
            // distance, by about 1.11, and .8 brings it below one so that the surface isn't
            // overshot.
            float Sail(float x, float y) => MathF.Max(MathF.Max(side * x - wide * (1 - y / high), -side * x), -y) * .8f;
            boat.Add(Plate(Sail, At(side * .014f, .10f, 0), .010f, .34f, .008f), White, .2f, .1f);
        }
        // The extra .25 turns the boat off the diagonal, so its sails aren't seen quite flat.
        s.Add(boat, At(.28f, .075f, -.20f), 1.05f, MathF.PI / 4 + .25f);
        return s.Walled(wall, roof).Gate(wall);
    }

    /// <summary>A planet with its ring, caught on a tower so that the telescope has no far way to look.</summary>
    static Sculpture PlanetObservatory(uint wall, uint roof)
    {
        uint pale = Pale(wall);
        const uint lit = 0xffe07a;
        V axis = At(-.09f, 0, -.09f);
        var s = Court(wall)
            .Add(Cylinder(axis + At(0, .05f, 0), .345f, .21f, .02f), wall)
            .Add(Cylinder(axis + At(0, .25f, 0), .365f, .035f, .012f), Gold, .5f)
            .Add(Cone(axis + At(0, .28f, 0), .225f, .165f, .32f, .015f), pale, .15f)
            .Add(Cone(axis + At(0, .59f, 0), .155f, .215f, .06f, .012f), Gold, .5f);
        for (int i = -2; i <= 2; i++)
            s.TowerWindow(axis.X, axis.Z, .345f, .155f, i * .50f, .95f, lit);
        for (int i = -1; i <= 1; i++)
            s.TowerWindow(axis.X, axis.Z, .200f, .46f, i * .85f, 1, lit);
        // The planet's lowest point is at .595 and the gold cup ends at .65, so the ball rests in
        // the cup and not on its rim.
        V planet = axis + At(0, .86f, 0);
        s.Add(Ball(planet, .265f), roof, .6f);
        // The fixed seed gives the stars the same places each time the castle is built.
        var random = new Random(3);
        for (int i = 0; i < 8; i++)
        {
            // The stars spread about 1.2 to either side of the diagonal. The remainder term runs
            // 0, 1, 2/3, 1/3 and repeats, so neighbours differ in height: before the random part,
            // up is .35, .77, .63, .49.
            float a = MathF.PI / 4 - 1.2f + i * .34f,
                up = .35f + .42f * (i * 3 % 4 / 3f) + Next(random, 0, .08f);
            // This has length one, so multiplying by .265 lands on the planet's surface. The star
            // is tilted by -up and turned by a, the same two angles, so that it lies flat on the
            // ball.
            V out1 = At(MathF.Cos(up) * MathF.Sin(a), MathF.Sin(up), MathF.Cos(up) * MathF.Cos(a));
            s.Add(Star(V.Zero, .034f + .012f * (i % 2), .010f, .004f).Turn(V.Zero, -up, a, 0).Move(planet + out1 * .265f), 0xffe06a, .5f, .4f);
        }
        // The inner cylinder is taller than the outer one, so the cut goes right through and
        // leaves no skin. The hole of .335 clears the planet's .265 all round.
        var ring = (Cylinder(At(0, -.012f, 0), .455f, .024f, .008f) - Cylinder(At(0, -.05f, 0), .335f, .1f, .001f)).Turn(V.Zero, .10f, 0, -.30f);
        s.AddFacing(new Sculpture().Add(ring, Stripes(Gold, 0xffe9a0, p => MathF.Sqrt(p.X * p.X + p.Y * p.Y + p.Z * p.Z) * 17), .5f, .3f), planet);
        // The offset is about .199 long, less than the planet's radius, so the telescope grows out
        // of the ball.
        Telescope(s, planet + At(.10f, .14f, -.10f), At(.55f, .75f, -.35f), .85f);
        foreach (var (x, z) in new[] { (-.33f, .30f), (.30f, -.33f) })
            s.Add(Cylinder(At(x, .05f, z), .100f, .26f, .02f), pale, .15f)
                .TowerWindow(x, z, .100f, .21f, 0, .9f, lit)
                .Dome(x, .33f, z, .108f, roof, 1.05f, .8f);
        return s.Walled(wall, roof).Gate(wall);
    }

    /// <summary>Books that somebody piled up and moved into. The last one lies open, because it is not finished.</summary>
    static Sculpture BookTower(uint wall, uint roof)
    {
        var s = Court(wall);
        V axis = At(-.08f, 0, -.08f);
        float y = .06f;
        foreach (
            var (wide, high, deep, turn, cover) in new[]
            {
                (.70f, .18f, .64f, 0f, roof),
                (.60f, .15f, .56f, .14f, Colour.Mix(roof, 0xffffff, .45f)),
                (.56f, .17f, .52f, -.10f, Colour.Mix(roof, 0x3a1a6a, .45f)),
                (.48f, .14f, .45f, .06f, Gold),
            }
        )
        {
            // Book starts at its own zero, so y is always the top of the pile so far. After the
            // four books it is .06 + .64 = .70, and the open book and the quill build on that.
            s.Add(Book(wide, high, deep, cover), axis + At(0, y, 0), 1, turn);
            y += high;
        }
        var open = new Sculpture();
        foreach (int side in new[] { -1, 1 })
        {
            // The sign of side makes both halves rise away from the spine, like a shallow V.
            // Cover, paper and lines go through the same turn and so stay parallel.
            Solid Page(Solid solid) => solid.Turn(V.Zero, 0, 0, side * .24f);
            open.Add(Page(Box(At(side * .165f, 0, 0), At(.175f, .016f, .225f), .012f)), roof, .35f)
                .Add(Page(Box(At(side * .155f, .030f, 0), At(.150f, .026f, .200f), .020f)), White, .1f);
            // All four lines begin .055 from the spine; the last ends at .205 instead of .255,
            // like the end of a paragraph.
            foreach (var (x, z, half) in new[] { (.155f, -.12f, .10f), (.155f, -.045f, .10f), (.155f, .03f, .10f), (.130f, .105f, .075f) })
                open.Add(Page(Box(At(side * x, .056f, z), At(half, .004f, .010f), .003f)), 0xa890c8);
        }
        open.Add(Rod(At(0, .01f, -.215f), At(0, .01f, .215f), .026f), Gold, .5f);
        s.AddFacing(open, axis + At(0, y + .015f, 0));
        Quill(s, axis + At(.13f, y + .10f, -.08f), .50f, .30f);
        return s.Walled(wall, roof).Gate(wall);
    }

    /// <summary>A closed book lying flat. Its back looks to the right, the pages to the front, and somebody has light in both.</summary>
    static Sculpture Book(float wide, float high, float deep, uint cover)
    {
        // A gold book takes white trim, since gold bands would vanish on it.
        uint trim = cover == Gold ? White : Gold;
        // These give the axis of the rounded back. For the first book, .70 wide and .18 high, it
        // is at x = .32 with a radius of .09, so the back bulges to .41, past the covers at .35.
        float back = wide / 2 - .03f,
            round = high * .5f;
        var s = new Sculpture()
            .Add(Box(At(-.01f, round, 0), At(wide / 2 - .035f, round - .01f, deep / 2 - .035f), .01f), Stripes(0xfffaf0, 0xe6d8c4, p => p.Y * 26), .1f)
            .Block(0, 0, 0, wide, .034f, deep, cover, .012f, .35f)
            .Block(0, high - .034f, 0, wide, .034f, deep, cover, .012f, .35f);
        Solid Back(float z, float half, float radius) => Rod(At(back, round, z - half), At(back, round, z + half), radius);
        // The box keeps only the outer part of the rod, so the round back doesn't run into the
        // pages.
        s.Add(Back(0, deep / 2 - .04f, round) & Box(At(back + .05f, round, 0), At(.06f, round, deep / 2), .01f), cover, .35f);
        // The bands are .008 thicker than the back, but their box is only as high as the book. It
        // trims them flat above and below, so they don't poke into the neighbours in the pile.
        foreach (float z in new[] { -.36f * deep, .36f * deep })
            s.Add(Back(z, .012f, round + .008f) & Box(At(back + .06f, round, z), At(.07f, round, .014f), .004f), trim, .6f);
        // Both windows sit at half the book's height, and their size follows high, so thin books
        // get low windows.
        return s.Window(Side.Right, 0, round, back + round - .006f, .045f, high * .20f, trim, 0xffe07a)
            .Window(Side.Front, -wide * .18f, round, deep / 2 - .036f, .042f, high * .20f, cover, 0xffe07a);
    }
}
