/*
 * Builds the buildings, rides and still lifes of a fair and a scribes' town, and registers them in
 * _makers. They are mostly stacked from the ground up with Block, which takes the middle of a foot
 * and full sizes, while Box takes a centre and half sizes. Where a curved surface is needed, such
 * as the tent, the gate's beams or the scroll roofs, a Solid is written as a distance function
 * with a centre and radius that enclose it. Many heights and wall distances repeat sums of earlier
 * sizes and must be changed along with them.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Sights of the fair and of the scribes, and what they begin with.</summary>
static partial class Sculptures
{
    static void Landmarks()
    {
        _makers["masks"] = _ => new Sculpture().Add(Masks(), V.Zero, 1, .55f);
        _makers["bigtop"] = _ => BigTop();
        _makers["coaster"] = _ => Coaster();
        _makers["bricks"] = _ => Bricks();
        _makers["books"] = _ => Books();
        _makers["redgate"] = _ => RedGate();
        _makers["school"] = _ => School();
        _makers["archive"] = _ => Archive();
        _makers["scrollpagoda"] = _ => ScrollPagoda();
    }

    /// <summary>Comedy and tragedy on a cushion.</summary>
    static Sculpture Masks()
    {
        var s = new Sculpture()
            .Add(Box(At(0, .075f, 0), At(.32f, .075f, .21f), .07f), 0xd8344a, .25f)
            .Add(Rod(At(-.26f, .075f, .205f), At(.26f, .075f, .205f), .018f), Gold, .6f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Ball(At(side * .300f, .075f, .195f), .045f), Gold, .6f);
        Mask(At(.150f, .43f, -.07f), -.18f, 0xffa23a, -1);
        Mask(At(-.120f, .385f, .07f), .16f, 0x4fb0ff, 1);
        return s;

        // Mood is 1 or -1 and sets the slant of the eyes and the half of the mouth that is kept.
        // It adds straight to the s of the enclosing method.
        void Mask(V at, float lean, uint colour, int mood)
        {
            // the face is bent backwards at its sides
            Solid Placed(Solid part) => Bent(part).Scale(1.22f).Turn(V.Zero, -.30f, 0, lean).Move(at);
            // A point is looked up further forward by 1.5x², so the surface moves back by that
            // much, about .034 at the edge x = .15. Eyes and mouth are put in their place before
            // they come here, and so bend with the face. The factor .85 shortens the distance to
            // make up for the slope.
            Solid Bent(Solid part) =>
                part with { Distance = p => part.Distance(p + At(0, 0, 1.5f * p.X * p.X)) * .85f };
            var outline = Polygon((-.15f, .12f), (0, .085f), (.15f, .12f), (.15f, -.03f), (.085f, -.15f), (0, -.19f), (-.085f, -.15f), (-.15f, -.03f));
            s.Add(Placed(Plate(outline, V.Zero, .040f, .25f, .040f)), colour, .5f);
            foreach (int side in new[] { -1, 1 })
                s.Add(
                    Placed(Egg(V.Zero, At(.046f, .030f, .022f)).Turn(V.Zero, 0, 0, side * mood * -.40f).Move(At(side * .078f, .018f, .036f))),
                    0x3a2450,
                    .2f
                );
            // A disc cut in half at y = 0. Mood 1 keeps the lower half, a smile, and -1 the upper,
            // a frown. The two are placed at different heights so that both mouths fill nearly the
            // same stretch, from about -.13 to -.05.
            float HalfMoon(float x, float y) => MathF.Max(MathF.Sqrt(x * x + y * y) - .078f, y * mood);
            s.Add(Placed(Plate(HalfMoon, At(0, mood > 0 ? -.052f : -.125f, .036f), .016f, .10f, .010f)), 0x3a2450, .2f);
        }
    }

    /// <summary>Cloth that swings up to a mast, steeper and steeper.</summary>
    static Solid Canopy(V foot, float radius, float high) =>
        new(
            p =>
            {
                // The clamp matters above the mast, where 1 - t would be negative and its power of
                // 1.75 not a number. The radius falls from the whole at the foot to 37 hundredths
                // at half height and a tenth at the top.
                float t = Math.Clamp((p.Y - foot.Y) / high, 0, 1),
                    reach = radius * (.10f + .90f * MathF.Pow(1 - t, 1.75f)),
                    x = p.X - foot.X,
                    z = p.Z - foot.Z;
                return MathF.Max((MathF.Sqrt(x * x + z * z) - reach) * .55f, MathF.Max(foot.Y - p.Y, p.Y - foot.Y - high)) - .012f;
            },
            foot + At(0, high / 2, 0),
            MathF.Sqrt(radius * radius + high * high / 4) + .02f
        );

    static Sculpture BigTop()
    {
        const uint pink = 0xf0408a;
        // A full turn is 8 units of the stripes. Since the angle runs from -4 to 4 in them, adding
        // 8 keeps the value positive; the .5 and .25 added for wall and valance set their stripes
        // off against the roof's.
        Func<V, V> Slices(float shift) => Stripes(pink, 0xfff6f2, p => MathF.Atan2(p.Z, p.X) * 8 / MathF.Tau + shift);
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .42f, .035f, .012f), 0xf2d9a8)
            .Add(Cylinder(At(0, .03f, 0), .365f, .24f, .015f), Slices(8.5f), .25f)
            .Add(Canopy(At(0, .26f, 0), .415f, .42f), Slices(8), .3f);
        // The valance is a thin hollow ring of cloth under the edge of the roof, .405 from the
        // middle.
        s.Add(
            new Solid(
                p =>
                {
                    // The hem hangs at .195 and is drawn up to .24 sixteen times round, because
                    // the absolute value makes two humps of each of the eight waves. The third
                    // power keeps the raised parts narrow.
                    float hem = .195f + .045f * MathF.Pow(MathF.Abs(MathF.Sin(MathF.Atan2(p.Z, p.X) * 8)), 3);
                    return MathF.Max(
                        (MathF.Abs(MathF.Sqrt(p.X * p.X + p.Z * p.Z) - .405f) - .010f) * .8f,
                        MathF.Max(hem - p.Y, p.Y - .285f) * .6f
                    ) - .008f;
                },
                At(0, .24f, 0),
                .44f
            ),
            Slices(8.25f),
            .3f
        );
        // the way in, with its curtains tied back
        var gate = new Sculpture()
            .Arch(Side.Front, 0, .365f, .105f, .235f, Gold, 0x4a2450, .03f)
            .Add(Rod(At(-.095f, .22f, .39f), At(-.105f, .05f, .40f), .022f, .036f), 0x8a4be0, .2f)
            .Add(Rod(At(.095f, .22f, .39f), At(.105f, .05f, .40f), .022f, .036f), 0x8a4be0, .2f)
            .Add(Star(At(0, .315f, .425f), .075f, .022f, .012f), Gold, .7f, .1f);
        // The gate was built squarely at the front so that Arch could place it, and is turned to
        // the corner here as a whole.
        return s.Add(gate, V.Zero, 1, MathF.PI / 4).Add(Ball(At(0, .70f, 0), .045f), Gold, .8f).Flag(At(0, .72f, 0), 0x8a4be0, .17f, 1.2f);
    }

    /// <summary>A round trip over a steep hill and through a loop.</summary>
    static Sculpture Coaster()
    {
        const uint rail = 0xf0483c;
        var s = new Sculpture().Block(0, 0, 0, .90f, .045f, .80f, 0xe4dcef).Block(0, .04f, 0, .82f, .02f, .72f, 0x8fd455);
        V loop = At(.04f, .315f, .20f);
        // The nine points of the loop begin and end at its lowest place, .11 high, but drift from
        // .07 to -.07 in z, so the way out passes beside the way in.
        const float radius = .205f;
        V[] way =
        [
            At(-.27f, .125f, .28f),
            // once round the loop, which leans aside to let the train pass itself
            .. Enumerable
                .Range(0, 9)
                .Select(i => loop + At(radius * MathF.Sin(i * MathF.Tau / 8), -radius * MathF.Cos(i * MathF.Tau / 8), .07f - .0175f * i)),
            At(.27f, .130f, .10f),
            At(.37f, .190f, -.04f),
            At(.34f, .310f, -.20f),
            At(.20f, .490f, -.27f),
            At(.04f, .610f, -.27f),
            At(-.13f, .590f, -.27f),
            At(-.28f, .430f, -.26f),
            At(-.37f, .260f, -.13f),
            At(-.38f, .150f, .08f),
        ];
        // Four points for each stretch of the way: i / 4 is the stretch and i % 4 / 4f the share
        // of it, 0 to .75. The 19 places give 76 points, and the rods close the circle by going
        // from the last back to the first.
        V[] track = [.. Enumerable.Range(0, way.Length * 4).Select(i => Between(i / 4, i % 4 / 4f))];
        for (int i = 0; i < track.Length; i++)
            s.Add(Rod(track[i], track[(i + 1) % track.Length], .032f), rail, .5f);
        // Positions in way, from (.34, .31) over the hill to (-.37, .26). Points added or removed
        // before them, the nine of the loop included, shift these numbers, as they do the cars'
        // places in track.
        foreach (int i in new[] { 12, 13, 14, 15, 16, 17 })
            s.Add(Rod(way[i] with { Y = .05f }, way[i], .016f), 0xfff8ee, .3f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(loop.X + side * .26f, .05f, loop.Z), At(loop.X + side * radius, loop.Y, loop.Z), .016f), 0xfff8ee, .3f);

        uint[] cars = [0xffc02e, 0x3f9af0, 0x6cc04a];
        for (int i = 0; i < 3; i++)
        {
            // The cars take track points 56 to 64, from the top of the hill, way[14], to way[16]
            // on the slope. They sit halfway between two points, .055 above the rail.
            V behind = track[56 + i * 3],
                ahead = track[58 + i * 3],
                seat = (behind + ahead) / 2 + At(0, .055f, 0);
            // The train travels towards negative x, so the difference is taken from ahead to
            // behind; that keeps the angle small and the car upright. Turning about z alone is
            // enough because the track hardly changes in z here.
            s.Add(
                Box(V.Zero, At(.066f, .042f, .058f), .026f).Turn(V.Zero, 0, 0, MathF.Atan2(behind.Y - ahead.Y, behind.X - ahead.X)).Move(seat),
                cars[i],
                .6f
            )
                .Add(Ball(seat + At(0, .058f, 0), .034f), 0xffdcb4, .2f);
        }
        return s;

        // a curve through all points of the way
        V Between(int i, float t)
        {
            V a = way[(i + way.Length - 1) % way.Length],
                b = way[i],
                c = way[(i + 1) % way.Length],
                d = way[(i + 2) % way.Length];
            // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, while the neighbours a and d
            // set the direction, so stretches join smoothly. The indices wrap round, as the track
            // is closed.
            return .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
        }
    }

    static Sculpture Bricks()
    {
        uint[] clay = [0xe8603a, 0xf0764a, 0xd9502f];
        var s = new Sculpture();
        void Brick(float x, float y, float z, bool isAcross, int shade) =>
            s.Block(x, y, z, isAcross ? .155f : .325f, .125f, isAcross ? .325f : .155f, clay[shade % 3], .022f, .15f);
        // Layers lie crosswise by turns. Four bricks .155 wide at steps of .168 leave joints of
        // .013, and the next layer starts at .130, .005 above bricks .125 high. The third has two
        // bricks only, which leaves the pile stepped.
        for (int i = 0; i < 4; i++)
            Brick(-.252f + i * .168f, 0, -.04f, true, i);
        for (int row = 0; row < 2; row++)
        for (int i = 0; i < 2; i++)
            Brick(-.168f + i * .336f, .130f, -.124f + row * .168f, false, i + row + 1);
        Brick(-.168f, .260f, -.04f, true, 2);
        Brick(0, .260f, -.04f, true, 0);
        // The loose brick has the same size as the others, written as halves because it is a Box,
        // which can be turned; its centre is therefore half a brick high.
        return s.Add(Box(V.Zero, At(.0775f, .0625f, .1625f), .022f).Turn(V.Zero, 0, 1.15f, 0).Move(At(-.02f, .0625f, .27f)), clay[1], .15f);
    }

    /// <summary>A closed book lying on its back; the pages show at its right end and in front.</summary>
    static void Book(Sculpture s, V foot, float wide, float deep, float thick, float turn, uint colour)
    {
        // The pages run from .018 to thick - .018 and so reach .008 into both covers. They end
        // .028 short of the covers at the right and .017 in front, which makes the boards stand
        // out. Thick has to be well above .052, the two covers together, for any paper to show.
        var book = new Sculpture()
            .Block(0, 0, 0, wide, .026f, deep, colour, .012f, .35f)
            .Block(0, thick - .026f, 0, wide, .026f, deep, colour, .012f, .35f)
            .Add(Disc(At(-wide / 2, thick / 2, 0), thick / 2, deep / 2, .012f), colour, .35f)
            .Block(-.008f, .018f, 0, wide - .040f, thick - .036f, deep - .034f, 0xfff3d6, .010f, .05f);
        s.Add(book, foot, 1, turn);
    }

    static Sculpture Books()
    {
        var s = new Sculpture();
        // The foot of each book is the sum of the thicknesses below it: 0, .130 and .130 + .115 =
        // .245. The star lies on the last at .245 + .125 = .370.
        Book(s, V.Zero, .58f, .44f, .130f, .06f, 0x3f86f0);
        Book(s, At(0, .130f, 0), .52f, .39f, .115f, -.28f, 0xf0485a);
        Book(s, At(.01f, .245f, 0), .46f, .34f, .125f, .20f, 0x5cbb4a);
        // a ribbon marks the page
        return s.Add(Box(At(.225f, .290f, .03f), At(.012f, .012f, .022f), .006f), Gold, .5f)
            .Add(Rod(At(.235f, .295f, .03f), At(.275f, .190f, .05f), .018f), Gold, .5f)
            .Add(Star(V.Zero, .085f, .012f, .008f).Turn(V.Zero, -MathF.PI / 2, .4f, 0).Move(At(.01f, .374f, 0)), Gold, .6f, .1f);
    }

    static Sculpture RedGate()
    {
        const uint red = 0xe8402c,
            dark = 0x463a5c;
        var s = new Sculpture().Block(0, 0, 0, .86f, .045f, .42f, 0xe4dcef).Block(0, .04f, 0, .40f, .03f, .46f, 0xcfc6de);
        // The posts lean towards each other, from .275 at the foot to .245 at the top.
        foreach (int side in new[] { -1, 1 })
            s.Add(Cone(At(side * .27f, .04f, 0), .085f, .070f, .075f, .015f), dark, .3f)
                .Add(Rod(At(side * .275f, .08f, 0), At(side * .245f, .60f, 0), .050f, .044f), red, .4f);
        // The purple panel is as deep as the golden one but sits .012 further forward, so it shows
        // with a golden frame around it.
        s.Block(0, .435f, 0, .72f, .062f, .085f, red, .015f, .4f).Block(0, .49f, 0, .100f, .12f, .080f, Gold, .015f, .6f)
            .Block(0, .505f, .012f, .066f, .085f, .080f, 0x8a4be0, .010f, .3f);
        // the double beam on top swings up at its ends
        Solid Beam(float half, float y, float thick, float deep) =>
            new(
                p =>
                {
                    // The box is raised by .30x², nothing in the middle and about .055 at x = .43.
                    // Both beams use the same curve, so they stay parallel, and their
                    // half-heights, .040 + .026, slightly exceed the .060 between them, so no
                    // light falls through.
                    var q = V.Abs(p - At(0, y + .30f * p.X * p.X, 0)) - At(half, thick, deep) + new V(.015f);
                    return (V.Max(q, V.Zero).Length() + MathF.Min(MathF.Max(q.X, MathF.Max(q.Y, q.Z)), 0) - .015f) * .85f;
                },
                At(0, y + .03f, 0),
                half + .10f
            );
        return s.Add(Beam(.43f, .620f, .040f, .066f), red, .4f).Add(Beam(.47f, .680f, .026f, .080f), dark, .4f);
    }

    static Sculpture School()
    {
        const uint wall = 0xffd98a,
            roof = 0xd9573f;
        var s = new Sculpture()
            .Block(0, 0, 0, .90f, .045f, .70f, Stone)
            .Block(0, .04f, -.04f, .78f, .27f, .42f, wall, .025f)
            .Block(0, .04f, .06f, .32f, .33f, .42f, 0xffe6b0, .025f);
        s.Add(Hip(At(0, .30f, -.04f), .44f, .27f, .20f, .03f), roof, .3f).Add(Gable(At(0, .36f, .05f), .215f, .17f, .25f, .03f), roof, .3f);
        // the bell over the door
        s.Block(0, .47f, -.02f, .17f, .10f, .17f, White, .02f);
        // Four posts at .065 on either side of the little tower's middle, which lies at z = -.02.
        // They carry the roof at .685 and leave the bell visible between them.
        foreach (var (x, z) in new[] { (-.065f, .045f), (.065f, .045f), (.065f, -.085f), (-.065f, -.085f) })
            s.Block(x, .56f, z, .030f, .13f, .030f, White, .008f);
        s.Add(Cone(At(0, .575f, -.02f), .052f, .022f, .065f, .012f), Gold, .8f).Add(Hip(At(0, .685f, -.02f), .125f, .125f, .13f, .02f), roof, .3f)
            .Add(Ball(At(0, .825f, -.02f), .025f), Gold, .8f);
        // Doors and windows take the distance of their wall from the middle and stand .002 before
        // it: the porch ends at .06 + .21 = .27, the main wall at .17 and the right wall at .39.
        // Resizing those blocks means moving these.
        s.Door(Side.Front, 0, .272f, .062f, .095f, 0x3f86f0, White, .04f);
        // Rim, dial and hands lie at growing z, so none hides the next. The longer hand points up
        // and the shorter to the right: three o'clock.
        s.Add(Disc(At(0, .445f, .300f), .056f, .016f, .008f), Gold, .6f).Add(Disc(At(0, .445f, .309f), .043f, .014f, .004f), 0xffffff)
            .Add(Rod(At(0, .445f, .324f), At(0, .472f, .324f), .006f), Eye).Add(Rod(At(0, .445f, .324f), At(.020f, .445f, .324f), .006f), Eye);
        foreach (float x in new[] { -.275f, .275f })
            s.Window(Side.Front, x, .175f, .172f, .062f, .056f);
        foreach (float a in new[] { -.09f, .11f })
            s.Window(Side.Right, a, .175f, .392f, .050f, .056f);
        return s.Block(0, 0, .34f, .24f, .035f, .12f, 0xe4dcef);
    }

    static Sculpture Archive()
    {
        const uint marble = 0xf4eefb;
        var s = new Sculpture();
        for (int i = 0; i < 3; i++)
            s.Block(0, i * .040f, 0, .88f - i * .07f, .045f, .92f - i * .07f, i % 2 == 0 ? 0xd9d0e8u : marble, .012f);
        s.Block(0, .12f, -.02f, .46f, .32f, .56f, 0xb9a6dc, .02f).Door(Side.Front, 0, .265f, .062f, .115f, 0x7a3f9a, Gold, .12f);
        // Columns stand along the right side and the front only. The corner at (.30, .335) belongs
        // to this row, so the front row leaves it out and it is not built twice.
        foreach (float z in new[] { .335f, .105f, -.125f, -.335f })
            Column(.30f, z);
        foreach (float x in new[] { -.30f, -.105f, .105f })
            Column(x, .335f);
        s.Block(0, .44f, 0, .74f, .055f, .80f, marble, .012f).Block(0, .485f, 0, .80f, .028f, .86f, Gold, .010f, .5f);
        // The marble gable is smaller than the purple one and .012 further forward, so it comes
        // out at the front as a pediment within the roof's edge.
        s.Add(Gable(At(0, .505f, 0), .415f, .20f, .445f, .02f), 0x8a4be0, .35f).Add(Gable(At(0, .515f, .012f), .325f, .145f, .445f, .012f), marble);
        return s.Add(Rod(At(-.085f, .565f, .465f), At(.085f, .565f, .465f), .034f), 0xffe6a8, .2f)
            .Add(Ball(At(-.095f, .565f, .465f), .030f), Gold, .7f).Add(Ball(At(.095f, .565f, .465f), .030f), Gold, .7f);

        // A column starts on the steps at .12 and ends at .44, where the beam begins, so its
        // height depends on both.
        void Column(float x, float z) =>
            s.Add(Cylinder(At(x, .12f, z), .044f, .32f, .008f), 0xffffff, .3f).Block(x, .12f, z, .115f, .030f, .115f, marble, .008f)
                .Block(x, .415f, z, .115f, .030f, .115f, marble, .008f);
    }

    /// <summary>Three floors, each under a scroll that hangs over its walls and ends in rollers.</summary>
    static Sculpture ScrollPagoda()
    {
        var s = new Sculpture().Block(0, 0, 0, .84f, .050f, .80f, 0xe4dcef).Block(0, .045f, 0, .70f, .035f, .66f, 0xcfc6de);
        // The foot of the current floor. It grows by the height of the walls and then by .045 for
        // the roof, giving .08, .33 and .565, and the finial stands on what is left, .785.
        float y = .08f;
        for (int i = 0; i < 3; i++)
        {
            float half = .235f - i * .055f,
                high = .205f - i * .015f,
                reach = half + .080f,
                deep = half + .060f;
            s.Block(0, y, 0, half * 2, high, half * 2, i % 2 == 0 ? 0xf0603cu : 0xf47a4au, .018f);
            if (i == 0)
                s.Arch(Side.Front, 0, half + .004f, .062f, .165f, Gold, 0x5a2f4a, y);
            else
                s.Window(Side.Front, 0, y + .105f, half, .044f, .044f, Gold, 0xffe79a);
            s.Window(Side.Right, 0, y + .105f, half, .044f, .044f, Gold, 0xffe79a);
            y += high;
            // A copy for the roof's distance function, which runs later and would otherwise see y
            // as it is after the last floor, with the three roofs at one height.
            float top = y,
                rise = .060f;
            // The sheet arches over the walls: its middle line is .050 above them at x = 0 and
            // falls to the rollers at x = reach. The next floor starts .045 up, inside the sheet,
            // so no gap shows between them.
            s.Add(
                new Solid(
                    p => MathF.Max(
                        MathF.Max(MathF.Abs(p.X) - reach, MathF.Abs(p.Z) - deep),
                        MathF.Abs(p.Y - top - rise * (1 - p.X * p.X / (reach * reach)) + .010f) * .8f - .020f
                    ) - .006f,
                    At(0, top + rise / 2, 0),
                    MathF.Sqrt(reach * reach + deep * deep) + .05f
                ),
                0xfff1cc,
                .15f
            );
            foreach (int side in new[] { -1, 1 })
            {
                s.Add(Rod(At(side * reach, top, -deep), At(side * reach, top, deep), .036f), 0xffe2a0, .2f);
                foreach (int end in new[] { -1, 1 })
                    s.Add(Rod(At(side * reach, top, end * deep), At(side * reach, top, end * (deep + .050f)), .026f), 0x8a4be0, .5f)
                        .Add(Ball(At(side * reach, top, end * (deep + .060f)), .032f), Gold, .7f);
            }
            y += .045f;
        }
        return s.Add(Cone(At(0, y + .01f, 0), .050f, .020f, .09f, .012f), Gold, .7f).Add(Ball(At(0, y + .135f, 0), .042f), Gold, .8f);
    }
}
