/*
 * Builds castle sculptures out of simple solids: a glass house over palms, a tiered cake, a castle
 * on a cloud and a fairground. Each method takes a wall and a roof colour, begins with Court, adds
 * its parts to one Sculpture by chained calls, and ends with Walled and Gate. Height is y, the
 * front looks towards +z and the right towards +x. Pieces such as the cloud, the ladder and the
 * wheel are built round their own origin and then brought in with AddFacing. The methods share no
 * state, so one can change without touching the others.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <content>Great castles that no mason would have built.</content>
static partial class Sculptures
{
    /// <summary>A bell of glass over palms, one of which has not asked how high it may grow.</summary>
    static Sculpture PalmHouse(uint wall, uint roof)
    {
        const uint glass = 0xb4ecff;
        V axis = At(-.08f, 0, -.08f);
        var s = Court(wall)
            .Add(Cylinder(axis + At(0, .05f, 0), .365f, .14f, .02f), wall)
            .Add(Cylinder(axis + At(0, .18f, 0), .38f, .035f, .01f), Gold, .5f)
            .Add(Cylinder(axis + At(0, .20f, 0), .33f, .03f, .01f), 0x9a6243);
        // The window radius repeats the .365 of the wall cylinder above; change both together, or
        // the windows sink into the wall or float before it.
        for (int i = -1; i <= 1; i++)
            s.TowerWindow(axis.X, axis.Z, .365f, .125f, i * .62f, .7f);
        // The tall palm ends at .94, well over the place where the bell is cut off (.21 + .42 =
        // .63), so it grows out through the open top. The other two end at .44 and .40 and stay
        // inside.
        PalmTree(s, axis + At(.02f, .20f, .02f), axis + At(0, .94f, 0), 1.05f, 1);
        PalmTree(s, axis + At(-.12f, .20f, .12f), axis + At(-.16f, .44f, .14f), .52f, 2);
        PalmTree(s, axis + At(.14f, .20f, -.10f), axis + At(.17f, .40f, -.12f), .50f, 3);
        const uint pink = 0xff6a9a,
            yellow = 0xffd23a;
        foreach (var (x, z, colour) in new[] { (.19f, .10f, pink), (.10f, .19f, yellow), (.20f, .20f, White), (-.02f, .25f, pink), (.25f, -.02f, yellow) })
            s.Add(Ball(axis + At(x, .25f, z), .052f), Leaf, .2f).Flower(axis + At(x + .012f, .305f, z + .012f), colour, 1.2f);

        // The half behind is glass, the half before only its ribs.
        const float radius = .345f,
            high = .48f;
        V foot = axis + At(0, .21f, 0);
        // An egg centred on the foot, so its widest part lies at floor level and its lower half is
        // cut away later by Between. A negative grow gives a smaller bell, and one bell minus
        // another leaves a thin skin.
        Solid Bell(float grow) => Egg(foot, At(radius + grow, high + grow, radius + grow));
        var shell = Bell(0) - Bell(-.012f);
        // Keeps what lies between the foot and a given height over it: the box has its middle at
        // top / 2 and reaches top / 2 both ways.
        Solid Between(Solid solid, float top) => solid & Box(foot + At(0, top / 2, 0), At(.6f, top / 2, .6f), .001f);
        const float collar = .42f;
        // An upright slab through the bell's axis. It is turned while it still stands at the
        // origin and only then moved to the foot; the other way round it would swing away from the
        // bell.
        Solid Slab(float half, float turn) => Box(V.Zero, At(.6f, 1, half), .001f).Turn(V.Zero, 0, turn, 0).Move(foot);
        // The slab is .3 thick to either side and is pushed back by about .354 on the diagonal
        // (.25 in both x and z), so its front face ends some .054 behind the axis and only the
        // rear part of the skin is left.
        s.Add(Between(shell, collar) & Slab(.3f, MathF.PI / 4).Move(At(-.25f, 0, -.25f)), glass, .8f, .2f);
        // A slab cuts the bell on both sides of the axis, so five slabs, 36 degrees apart, give
        // ten ribs. Their skin runs from -.018 to .010 and the glass from -.012 to 0, so the ribs
        // stand out inside and outside.
        for (int i = 0; i < 5; i++)
            s.Add(Between(Bell(.010f) - Bell(-.018f), collar) & Slab(.013f, (i + .5f) * MathF.PI / 5 - MathF.PI / 4), roof, .35f);
        // The ring sizes follow the curve of the bell: at height .22 of .48 its radius is sqrt(1 -
        // .458²) = .89 of the full one, at .42 it is .48. A new height or collar needs new
        // factors.
        s.Add(Ring(foot + At(0, .22f, 0), radius * .89f, .015f), roof, .35f).Add(Ring(foot + At(0, collar, 0), radius * .48f, .026f), Gold, .6f);
        // two low houses for what blooms
        foreach (var side in new[] { Side.Front, Side.Right })
        {
            float turn = side == Side.Front ? -1 : 1,
                ahead = side == Side.Front ? 0 : MathF.PI / 2;
            V low = On(side, turn * .265f, 0, .20f);
            // A lying disc whose lower half is cut off by the box, which leaves a barrel roof. The
            // shift along its length comes before the turn, so that it follows the house on either
            // side. The lift of .19 is the top of the wall below (.12 + .07).
            Solid Vault(float r, float half, float along) =>
                (Disc(V.Zero, r, half, .010f) & Box(At(0, .2f, 0), At(.4f, .2f, .4f), .001f))
                    .Move(At(0, 0, along))
                    .Turn(V.Zero, 0, ahead, 0)
                    .Move(low + At(0, .19f, 0));
            s.Add(Box(At(0, .12f, 0), At(.145f, .07f, .17f), .02f).Turn(V.Zero, 0, ahead, 0).Move(low), wall, .15f)
                .Add(Vault(.135f, .16f, 0), glass, .85f, .2f);
            // Hoops from .122 to .150 enclose the glass at .135. The inner disc is longer than the
            // hoop (.05 against .014), so the subtraction cuts clean through.
            foreach (float a in new[] { -.155f, 0, .155f })
                s.Add(Vault(.150f, .014f, a) - Vault(.122f, .05f, a), roof, .35f);
        }
        return s.Walled(wall, roof).Gate(wall);
    }

    /// <summary>A birthday cake for a whole island. One slice is gone, and nobody has seen anything.</summary>
    static Sculpture CakeCastle(uint wall, uint roof)
    {
        const uint icing = 0xfffaf4;
        (uint Colour, float Turn)[] candles = [(0x4fc8ff, 2.55f), (0xffd23a, 1.75f), (0x9be04a, -.95f), (0xb46bff, 3.5f)];
        var s = Court(wall, icing, .4f);
        V axis = At(-.07f, .07f, -.07f);
        V crumb = Colour.Light(0xffd590),
            jam = Colour.Light(0xf0406a),
            coat = Colour.Light(roof);
        // the missing slice points to the right
        const float half = .36f,
            towards = -.30f;
        // A wedge without top or bottom, its edge on the cake's axis, given as a distance that is
        // negative inside. One wedge therefore serves the tiers at whatever height they stand.
        Solid slice = new(
            p =>
            {
                var q = p - axis;
                // The point is split into its way along the middle line of the slice and its
                // distance from that line; MathF.Abs lets one formula serve both cut faces.
                float ahead = q.X * MathF.Cos(towards) + q.Z * MathF.Sin(towards),
                    aside = MathF.Abs(q.Z * MathF.Cos(towards) - q.X * MathF.Sin(towards));
                // On the middle line, 1 ahead, this gives -sin(.36) = -.35, inside. On a cut face
                // ahead is cos(.36) and aside sin(.36), which gives 0. Behind the axis it is
                // positive.
                return aside * MathF.Cos(half) - ahead * MathF.Sin(half);
            },
            axis,
            1
        );
        // The height reached so far: 0, .32 and .59 for the feet of the tiers, and .80 after the
        // loop, where the cream needs it.
        float y = 0;
        foreach (var (radius, high, isCut) in new[] { (.400f, .32f, true), (.290f, .27f, true), (.180f, .21f, false) })
        {
            V foot = axis + At(0, y, 0);
            Solid Cut(Solid solid) => isCut ? solid - slice : solid;
            s.Add(
                Cut(Cylinder(foot, radius, high, .025f)),
                p =>
                {
                    var q = p - foot;
                    // Three layers to a tier, with jam in the top 28 per cent of each. In the
                    // lowest tier a height of .08 gives .08 / .32 * 3 = .75, jam; .05 gives .47,
                    // crumb. The coat wins near the rim and the top, so the layers show only on
                    // cut faces.
                    float layer = q.Y / high * 3 % 1;
                    return MathF.Sqrt(q.X * q.X + q.Z * q.Z) > radius - .014f || q.Y > high - .01f ? coat : layer > .72f ? jam : crumb;
                },
                .25f
            );
            s.Add(Cut(Cylinder(foot + At(0, high - .035f, 0), radius + .014f, .050f, .022f)), icing, .4f);
            // The cast drops the fraction, so the tiers get 16, 11 and 7 drops.
            int drops = (int)(radius * 40);
            for (int k = 0; k < drops; k++)
            {
                float a = k * MathF.Tau / drops;
                V at = foot + At((radius + .002f) * MathF.Cos(a), high - .03f, (radius + .002f) * MathF.Sin(a));
                // A drop is .021 thick, so one that starts within .02 of the slice would hang into
                // the gap. The lengths go round in threes: .02, .055 and .09.
                if (!isCut || slice.Distance(at) > .02f)
                    s.Add(Rod(at, at - At(0, .02f + .035f * (k % 3), 0), .021f), icing, .4f);
            }
            // The uncut top tier carries the cream and gets no candles. The angles are measured as
            // for the slice, which covers -.66 to .06, so a new candle must keep clear of that
            // range.
            foreach (var (colour, turn) in isCut ? candles : [])
            {
                V at = foot + At((radius - .05f) * MathF.Cos(turn), high, (radius - .05f) * MathF.Sin(turn));
                s.Add(Rod(at, at + At(0, .17f, 0), .022f), Stripes(colour, icing, p => (p.Y + p.X - p.Z) * 14), .4f)
                    .Add(Egg(at + At(0, .225f, 0), At(.020f, .036f, .020f)), 0xffc23a, .5f, .9f);
            }
            y += high;
        }
        // These sit on the second tier, which has the radius .290 and reaches from .39 to .66
        // above the ground.
        for (int i = -1; i <= 1; i++)
            s.TowerWindow(axis.X, axis.Z, .290f, .49f, i * .50f - .60f, .95f, 0xffe07a);
        Cream(s, axis + At(0, y - .01f, 0), .155f, roof);
        return s.Walled(wall, roof).Gate(wall);
    }

    /// <summary>It hovers over its own garden; a ladder of rope hangs down for visitors.</summary>
    static Sculpture CastleInTheClouds(uint wall, uint roof)
    {
        var s = Court(wall);
        V middle = At(-.09f, .39f, -.09f);
        var cloud = new Sculpture().Add(
            Melt(
                .06f,
                Egg(V.Zero, At(.40f, .11f, .26f)),
                Ball(At(-.36f, .01f, .04f), .125f),
                Ball(At(.37f, .00f, .02f), .135f),
                Ball(At(-.18f, -.02f, .20f), .130f),
                Ball(At(.17f, -.03f, .21f), .140f),
                Ball(At(0, .00f, -.18f), .14f),
                Ball(At(-.48f, -.03f, .02f), .075f),
                Ball(At(.50f, -.03f, .00f), .080f)
            ),
            0xfbfdff,
            .1f,
            .12f
        );
        s.AddFacing(cloud, middle);
        // The cloud's main egg rises .11 over its middle, so a floor at .08 sinks the walls a
        // little into it and leaves no gap beneath them.
        V top = middle + At(0, .08f, 0);
        s.Block(top.X, top.Y, top.Z, .30f, .18f, .30f, wall, .02f).Battlements(top.X, top.Y + .175f, top.Z, .135f, .135f, White, .050f);
        s.Tower(top.X, top.Z, .090f, .40f, White, roof, true, 2.5f, top.Y, roof).TowerWindow(top.X, top.Z, .090f, top.Y + .33f);
        // The fourth corner, at the back left, has no tower. A window sits .08 below the top of
        // its tower's wall.
        foreach (var (x, z, high) in new[] { (.17f, .17f, .17f), (-.17f, .17f, .28f), (.17f, -.17f, .23f) })
            s.Tower(top.X + x, top.Z + z, .062f, high, White, roof, false, 2.7f, top.Y)
                .TowerWindow(top.X + x, top.Z + z, .062f, top.Y + high - .08f, 0, .75f);
        // The arch stands just before the wall, whose half width is .15. For the right side the
        // first number runs along the wall and is minus z, and the last is the distance out along
        // x.
        s.Arch(Side.Front, top.X, top.Z + .152f, .036f, .12f, Gold, DarkWood, top.Y)
            .Window(Side.Right, -top.Z, top.Y + .10f, top.X + .150f, .028f, .038f);
        // a ladder for visitors, and flowers for those who dare not
        var ladder = new Sculpture();
        foreach (int side in new[] { -1, 1 })
            ladder.Add(Rod(At(side * .050f, 0, 0), At(side * .050f, .33f, 0), .011f), 0xf0c38a);
        // The rungs lie from .05 to .298, within uprights of .33. Set at .07, the ladder reaches
        // .40, about the height of the cloud's middle.
        for (int i = 0; i < 5; i++)
            ladder.Add(Rod(At(-.05f, .05f + i * .062f, 0), At(.05f, .05f + i * .062f, 0), .013f), Wood);
        s.AddFacing(ladder, At(-.26f, .07f, .18f));
        foreach (var (x, z, colour) in new[] { (.30f, -.08f, roof), (.33f, -.17f, White), (.24f, -.16f, White), (.28f, -.25f, roof), (.04f, .32f, White) })
            s.Flower(At(x, .115f, z), colour, 1.4f).Add(Ball(At(x, .08f, z), .032f), Leaf);
        return s.Walled(wall, roof).Gate(wall);
    }

    /// <summary>A great wheel over a striped tent, and a slide that winds round its tower.</summary>
    static Sculpture Fairground(uint wall, uint roof)
    {
        uint[] cabins = [0xf0483a, 0x3797ee, 0x55bc32, 0x8b56e2];
        const float radius = .40f,
            hub = .74f;
        var s = Court(wall);
        var wheel = new Sculpture();
        // Rings are made lying flat, so a quarter turn about x stands them up before they move to
        // their side of the wheel.
        foreach (float z in new[] { -.045f, .045f })
        {
            wheel.Add(Ring(V.Zero, radius, .017f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, 0, z)), roof, .4f)
                .Add(Ring(V.Zero, radius * .55f, .011f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, 0, z)), White, .4f);
            // The wheel is built round its hub, so the feet are given as .06 - hub; once the wheel
            // is raised by hub they stand at .06.
            foreach (int side in new[] { -1, 1 })
                wheel.Add(Rod(At(0, 0, z * 1.6f), At(side * .21f, .06f - hub, z * 2.6f), .020f), White, .3f);
        }
        for (int i = 0; i < 8; i++)
        {
            // The angle runs from the top, and .39 is about half a step, so no cabin hangs exactly
            // at the top or bottom. A cabin is set straight below its point on the rim and not
            // turned with it, and so it hangs level.
            float a = i * MathF.Tau / 8 + .39f,
                x = MathF.Sin(a) * radius,
                y = MathF.Cos(a) * radius;
            wheel.Add(Rod(V.Zero, At(x, y, 0), .011f), White, .4f)
                .Add(Box(At(x, y - .055f, 0), At(.045f, .032f, .045f), .018f), cabins[i % 4], .4f)
                .Add(Cone(At(x, y - .015f, 0), .056f, .010f, .045f, .006f), White, .3f);
        }
        wheel.Add(Disc(V.Zero, .060f, .085f, .015f), Gold, .6f).Add(Star(At(0, 0, .09f), .042f, .010f, .005f), 0xf0483a);
        s.AddFacing(wheel, At(-.14f, hub, -.14f));
        // Stripes by the angle round (x, z), eight to a turn. Wall and roof must get the tent's
        // own centre, or their stripes would not meet.
        Func<V, V> Cloth(float x, float z) => Stripes(roof, 0xffffff, p => MathF.Atan2(p.Z - z, p.X - x) * 8 / MathF.Tau + .25f);
        s.Add(Cylinder(At(-.20f, .06f, .22f), .175f, .16f, .012f), Cloth(-.20f, .22f), .3f)
            .Add(Cone(At(-.20f, .21f, .22f), .215f, .02f, .23f, .018f), Cloth(-.20f, .22f), .35f)
            .Flag(At(-.20f, .43f, .22f), 0xf0483a, .15f, .9f);
        for (int i = 0; i < 16; i++)
            s.Add(Ball(At(-.20f + .212f * MathF.Cos(i * .3927f), .205f, .22f + .212f * MathF.Sin(i * .3927f)), .024f), 0xf0483a, .35f);
        // the slide
        V tower = At(.25f, .05f, -.22f);
        // Height and angle are added, so a stripe winds round the tower and drops 1 / 5.5 = .18 in
        // a full turn.
        var candy = Stripes(0xf0483a, 0xffffff, p => p.Y * 5.5f + MathF.Atan2(p.Z - tower.Z, p.X - tower.X) / MathF.Tau);
        s.Add(Cone(tower, .095f, .070f, .50f, .012f), candy, .35f)
            .Add(Cylinder(tower + At(0, .49f, 0), .095f, .03f, .01f), Gold, .5f)
            .Add(Cone(tower + At(0, .515f, 0), .115f, .012f, .17f, .012f), roof, .35f)
            .Add(Ball(tower + At(0, .71f, 0), .024f), Gold, .8f);
        // From .44 down to .08 over the tower's foot while t runs from 0 to 12, almost two turns.
        // At .135 the slide clears the tower's widest radius of .095.
        V Spiral(float t) => tower + At(.135f * MathF.Cos(t), .44f - t * .030f, .135f * MathF.Sin(t));
        // A rod begins where the one before it ended. Steps of .5 are exact in a float, so there
        // are 24 rods and the last ends at 12.
        for (float t = 0; t < 12; t += .5f)
            s.Add(Rod(Spiral(t), Spiral(t + .5f), .024f), roof, .5f);
        return s.Walled(wall, roof).Gate(wall);
    }
}
