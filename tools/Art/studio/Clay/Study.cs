/*
 * Builds models of instruments for seeing, counting and finding the way, such as spectacles, an
 * abacus and a globe. Study files one building function per name in _makers, and each call makes a
 * new Sculpture that is then posed and scaled. Repeated parts come from loops over sides, rows or
 * angles. Where a surface needs a pattern, Add gets a function from a point to a colour in place
 * of a fixed colour. Several shapes depend on numbers repeated elsewhere, such as the globe's
 * centre in its stand and ball, so those have to change together.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What helps to see, to count and to find the way.</summary>
static partial class Sculptures
{
    static void Study()
    {
        _makers["spectacles"] = _ => Facing(Spectacles()).Sized(1.25f);
        _makers["magnifier"] = _ => Laid(Magnifier(), .070f, MathF.PI / 2 - .25f, 1.35f).Sized(1.28f);
        _makers["abacus"] = _ => Abacus().Sized(1.3f);
        _makers["telescope"] = _ => Telescope().Sized(1.2f);
        _makers["globe"] = _ => Facing(Globe()).Sized(1.3f);
        _makers["compass"] = _ => Laid(Compass(), .075f, MathF.PI / 4, 1.40f).Sized(1.25f);
        _makers["skychart"] = _ => SkyChart().Sized(1.15f);
        _makers["orrery"] = _ => Orrery().Sized(1.25f);
    }

    /// <summary>Open, on their rims and the ends of their bows.</summary>
    static Sculpture Spectacles()
    {
        const uint frame = 0xf0384a;
        const float lean = .45f;
        var s = new Sculpture();
        foreach (int x in new[] { -1, 1 })
        {
            // Built anew for each side but not mirrored; only its position uses x. The white glint
            // therefore falls on the same side of both lenses, as it would under one light.
            var lens = new Sculpture()
                .Add(Disc(V.Zero, .125f, .014f, .010f), Rise(0x6cc4ff, 0xdcf6ff, -.10f, .10f), .9f, .18f)
                .Add(Ring(V.Zero, .130f, .030f).Turn(V.Zero, MathF.PI / 2, 0, 0), frame, .7f)
                .Add(Rod(At(-.055f, .020f, .018f), At(-.010f, .065f, .018f), .012f), 0xffffff, .5f, .6f);
            V hinge = At(x * .300f, .215f, .085f);
            s.Add(lens, At(x * .160f, .155f, .130f), 1, 0, lean)
                .Add(Rod(hinge, At(x * .285f, .135f, -.145f), .022f), frame, .7f)
                .Add(Rod(At(x * .285f, .135f, -.145f), At(x * .275f, .030f, -.215f), .022f, .028f), frame, .7f)
                .Add(Rod(hinge - At(x * .030f, .01f, -.01f), hinge, .028f), Gold, .8f);
        }
        return s.Add(Bent(At(-.050f, .190f, .115f), At(0, .245f, .090f), At(.050f, .190f, .115f), .022f), Gold, .8f);
    }

    static Sculpture Magnifier()
    {
        // The glass, rim and glint are placed from this point, but the handle has fixed heights.
        // The rim's centre line reaches down to .125 - .190 = -.065, close to the collar at -.090,
        // so moving the lens means moving the handle too.
        V lens = At(0, .125f, 0);
        return new Sculpture()
            .Add(Egg(lens, At(.180f, .180f, .050f)), Rise(0x58b4ff, 0xe4f8ff, -.02f, .28f), .95f, .18f)
            .Add(Ring(V.Zero, .190f, .040f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(lens), Gold, .8f)
            .Add(Bent(lens + At(-.115f, .010f, .046f), lens + At(-.100f, .105f, .050f), lens + At(-.010f, .120f, .046f), .014f), 0xffffff, .5f, .6f)
            .Add(Rod(At(0, -.090f, 0), At(0, -.150f, 0), .040f), Gold, .8f)
            .Add(Rod(At(0, -.170f, 0), At(0, -.360f, 0), .046f, .058f), 0xf0384a, .6f)
            .Add(Ball(At(0, -.385f, 0), .052f), Gold, .7f);
    }

    /// <summary>It stands on two feet.</summary>
    static Sculpture Abacus()
    {
        const uint wood = 0xf2a850;
        const float half = .240f,
            high = .50f;
        uint[] colours = [0xf0304a, 0xffd23c, 0x2fb4f4];
        var s = new Sculpture();
        foreach (int x in new[] { -1, 1 })
            s.Add(Box(At(x * half, high / 2 + .02f, 0), At(.034f, high / 2, .040f), .020f), wood, .4f)
                .Add(Box(At(x * half, .035f, 0), At(.042f, .034f, .135f), .024f), 0xd0783a, .4f);
        foreach (float y in new[] { .085f, high })
            s.Add(Box(At(0, y, 0), At(half, .032f, .038f), .018f), wood, .4f);
        for (int row = 0; row < 3; row++)
        {
            float y = high - .105f - row * .120f;
            s.Add(Rod(At(-half, y, 0), At(half, y, 0), .010f), 0xfff4dc, .4f);
            // Beads pushed to the left: 4, 3 and 2 from the top row down. With 3, the left group
            // sits at -.180, -.122 and -.064 and the right group at .122 and .180, which leaves
            // the gap between them. The 4 in the position is the last bead's index, so it depends
            // on the count of 5. A fourth row would also need a fourth entry in colours.
            int left = 4 - row;
            for (int i = 0; i < 5; i++)
                s.Add(Egg(At(i < left ? -.180f + i * .058f : .180f - (4 - i) * .058f, y, 0), At(.032f, .054f, .056f)), colours[row], .7f);
        }
        return s;
    }

    static Sculpture Telescope()
    {
        V joint = At(0, .330f, 0);
        var s = new Sculpture();
        for (int i = 0; i < 3; i++)
        {
            // Legs stand a third of a turn apart, starting at 45 degrees, so the first foot is at
            // about (.148, .02, .148).
            float turn = MathF.PI / 4 + i * MathF.Tau / 3;
            s.Add(Rod(joint, At(.210f * MathF.Sin(turn), .02f, .210f * MathF.Cos(turn)), .030f, .026f), 0xc8763a, .4f);
        }
        V night = Colour.Light(0xf0483c);
        // Built upright in its own frame and tilted only when added to the stand. The hollow cut
        // into the front ring starts at .335 and runs well past the ring's end at .360, so no skin
        // is left over the opening; the glass peaks at .351, just inside. The gold collar from
        // -.005 to .045 hides the gap between the eyepiece tube, which ends at .005, and the main
        // tube, which starts at .02.
        var tube = new Sculpture()
            .Add(Cylinder(At(0, .02f, 0), .098f, .300f, .012f), _ => night, .6f)
            .Add(Cylinder(At(0, .290f, 0), .116f, .070f, .018f) - Cylinder(At(0, .335f, 0), .088f, .1f, .002f), Gold, .8f)
            .Add(Egg(At(0, .325f, 0), At(.090f, .026f, .090f)), 0x8ad8ff, .95f, .2f)
            .Add(Cylinder(At(0, -.005f, 0), .108f, .050f, .014f), Gold, .8f)
            .Add(Cylinder(At(0, -.160f, 0), .070f, .165f, .012f), 0xfff0d0, .5f)
            .Add(Cylinder(At(0, -.200f, 0), .082f, .050f, .014f), Gold, .8f);
        return s.Add(Ball(joint, .055f), Gold, .8f).Add(tube, joint + At(0, .085f, 0), 1, -1.25f, 1.10f);
    }

    static Sculpture GlobeStand()
    {
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .15f, .035f, .012f), DarkWood, .3f)
            .Add(Cylinder(At(0, .03f, 0), .10f, .03f, .01f), Wood, .3f)
            .Add(Cone(At(0, .05f, 0), .035f, .022f, .07f, .006f), Gold, .7f);
        var arc = Ring(V.Zero, .225f, .020f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .345f, 0));
        var distance = arc.Distance;
        // Keeps only the part of the ring below a slanted line through its centre, since the
        // larger of two distances is their intersection. On a radius of .225 the line y = -.4x
        // meets the ring at about (.209, .261) and (-.209, .429), which is where the two balls cap
        // the ends. The with expression copies the solid, so arc keeps its own distance.
        return s.Add(arc with { Distance = p => MathF.Max(distance(p), MathF.Min(p.Y - .345f + p.X * .4f, .3f)) }, Gold, .7f)
            .Add(Ball(At(.213f, .265f, 0), .030f), Gold, .8f)
            .Add(Ball(At(-.213f, .43f, 0), .030f), Gold, .8f);
    }

    static Sculpture Globe()
    {
        const float round = .200f;
        // Must match the centre of the arc in GlobeStand, also .345 high; the ball's radius of
        // .200 then clears the arc's .225.
        V middle = At(0, .345f, 0),
            sea = Colour.Light(0x2f9cf4),
            land = Colour.Light(0x5fcc4a),
            ice = Colour.Light(White);
        // Lands are patches around places, as seen from the front.
        (V At, float Size)[] lands =
        [
            .. new[]
            {
                (-.42f, .75f, .34f),
                (-.62f, .42f, .24f),
                (-.30f, .10f, .22f),
                (-.22f, -.16f, .24f),
                (.50f, .72f, .36f),
                (.78f, .40f, .34f),
                (.42f, .22f, .20f),
                (.66f, -.22f, .20f),
            }.Select(l => (V.Normalize(At(l.Item1, l.Item2, MathF.Sqrt(MathF.Max(.02f, 1 - l.Item1 * l.Item1 - l.Item2 * l.Item2)))), l.Item3)),
        ];
        V Paint(V p)
        {
            // Turns the point into a direction of length 1 on the surface, so land sizes are
            // straight-line distances on a unit ball. Ice is tested first and so covers any land
            // near the top. The two sines shift a coast by at most .065, less than the smallest
            // size of .20, so no land vanishes.
            var d = (p - middle) / round;
            if (d.Y > .93f + .02f * MathF.Sin(d.X * 20))
                return ice;
            float coast = .035f * MathF.Sin(d.X * 17 + d.Y * 9) + .03f * MathF.Sin(d.Y * 21 - d.Z * 8);
            return lands.Any(l => (d - l.At).Length() < l.Size + coast) ? land : sea;
        }
        return GlobeStand().Add(Ball(middle, round), Paint, .7f);
    }

    static Sculpture Compass()
    {
        V red = Colour.Light(0xf0304a),
            blue = Colour.Light(0x3a4a9a);
        var s = new Sculpture()
            .Add(Disc(V.Zero, .270f, .060f, .030f), Brass, .8f)
            .Add(Disc(At(0, 0, .045f), .218f, .020f, .004f), 0xfffaf0, .3f)
            .Add(Ring(V.Zero, .235f, .028f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, 0, .060f)), 0xffd468, .8f)
            .Add(Rod(At(0, .27f, 0), At(0, .31f, 0), .038f), Brass, .8f)
            .Add(Ring(V.Zero, .050f, .020f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .375f, 0)), Brass, .8f);
        for (int i = 0; i < 8; i++)
        {
            // Sine goes to X and cosine to Y, so mark 0 is at the top and the others follow
            // clockwise. Even marks are the four main directions and are thicker.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            s.Add(Rod(At(sin * .165f, cos * .165f, .064f), At(sin * .188f, cos * .188f, .064f), i % 2 == 0 ? .014f : .008f), 0x7a5a9a, .2f);
        }
        var (aside, up) = MathF.SinCos(.55f);
        (float, float) Pointing(float x, float y) => (x * up + y * aside, y * up - x * aside);
        s.Add(
            Plate(Polygon(Pointing(0, .180f), Pointing(.060f, 0), Pointing(0, -.180f), Pointing(-.060f, 0)), At(0, 0, .085f), .018f, .19f, .010f),
            p => p.X * aside + p.Y * up > 0 ? red : blue,
            .6f
        );
        return s.Add(Ball(At(0, 0, .100f), .030f), Gold, .8f);
    }

    /// <summary>Folded three times: its stars and their lines on a night sky.</summary>
    static Sculpture SkyChart()
    {
        const float half = .300f,
            fold = .045f;
        // A zigzag made from the distance to the nearest even number. It peaks at .094 for x of 0
        // and .300 either way, and dips to .026 at .150 either way, so the folds lie at -.150, 0
        // and .150.
        static float Height(float x) => .060f + fold * (MathF.Abs(MathF.IEEERemainder(x / .150f + 1, 2)) - .5f) * 1.5f;
        V night = Colour.Light(0x3a48b8),
            edge = Colour.Light(0xffe2a0);
        var sheet = Box(V.Zero, At(half, .020f, half * .86f), .012f);
        var s = new Sculpture().Add(
            new Solid(p => sheet.Distance(At(p.X, p.Y - Height(p.X), p.Z)) * .8f, V.Zero, .52f),
            p => MathF.Abs(p.X) > half - .034f || MathF.Abs(p.Z) > half * .86f - .034f ? edge : night,
            .2f
        );
        V On(float x, float z) => At(x, Height(x) + .020f, z);
        // Has a point at each fold, x -.150, 0 and .150, so no line between neighbours crosses a
        // fold and the straight rods stay on the paper. Keep this when moving stars.
        V[] way = [On(-.215f, .060f), On(-.150f, -.090f), On(0, -.030f), On(.075f, -.150f), On(.150f, -.100f), On(.215f, .050f)];
        for (int i = 0; i + 1 < way.Length; i++)
            s.Add(Rod(way[i], way[i + 1], .008f), 0x9ac4ff, .2f, .3f);
        foreach (var at in way)
            s.Add(OnItsBack(Star(V.Zero, .048f, .012f, .006f)).Move(at), 0xffe04a, .5f, .3f);
        return s.Add(Cylinder(On(-.02f, .135f) - At(0, .004f, 0), .060f, .018f, .006f), 0xfff6d8, .3f, .2f);
    }

    static Sculpture Orrery()
    {
        V sun = At(0, .36f, 0);
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .18f, .035f, .012f), DarkWood, .3f)
            .Add(Cylinder(At(0, .03f, 0), .13f, .03f, .01f), Wood, .3f)
            .Add(Cone(At(0, .05f, 0), .05f, .020f, .20f, .006f), Gold, .7f)
            .Add(Ball(sun, .105f), 0xffc02e, .7f, .35f);
        // Each entry holds the orbit's radius, its tilts about X and Z, the planet's angle in
        // radians, its size and its colour. The u suffixes make the colour a uint, as Add needs.
        foreach (
            var (radius, x, z, at, size, colour) in new[]
            {
                (.20f, .30f, .10f, 5.6f, .040f, 0x5fb8ffu),
                (.27f, -.35f, .25f, 1.2f, .050f, 0xff7f5au),
                (.34f, .15f, -.40f, 3.4f, .058f, 0x9a6cf0u),
            }
        )
        {
            s.Add(Ring(V.Zero, radius, .011f).Turn(V.Zero, x, 0, z).Move(sun), 0xffd45e, .8f);
            // Finds the planet on the untilted circle, then applies the ring's tilt and moves it
            // to the sun. The matrix has to rotate as Turn does, with the same x and z, or the
            // ball leaves its ring.
            V place =
                V.Transform(At(radius * MathF.Cos(at), 0, radius * MathF.Sin(at)), System.Numerics.Matrix4x4.CreateFromYawPitchRoll(0, x, z)) + sun;
            s.Add(Ball(place, size), colour, .7f);
            // Only the outermost orbit, at .34, passes this test, so one planet gets a ring, of
            // radius .058 * 1.6 = .093.
            if (radius > .3f)
                s.Add(Ring(V.Zero, size * 1.6f, .010f).Turn(V.Zero, .5f, 0, .3f).Move(place), 0xffe9a8, .6f);
        }
        return s;
    }
}
