/*
 * Builds toys, weapons and prizes as sculptures, and Games() registers their makers in the shared
 * _makers table. The flat ones are drawn upright in the x-y plane, mostly from outline functions
 * that are negative inside the shape and positive outside, which Plate gives a thickness along z.
 * Their makers then pass them through Laid, and the target through Facing, before Sized scales the
 * result. Games() has to run before the keys are looked up.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What is thrown, shot and won, in play and in the lists.</summary>
static partial class Sculptures
{
    static void Games()
    {
        _makers["puzzlepiece"] = _ => Laid(PuzzlePiece(), .060f, 0).Sized(1.2f);
        _makers["yoyo"] = _ => YoYo().Sized(1.3f);
        _makers["boomerang"] = _ => Laid(Boomerang(), .055f, MathF.PI / 4).Sized(1.3f);
        _makers["target"] = _ => Facing(Target()).Sized(1.2f);
        _makers["bow"] = _ => Laid(BowAndArrow(), .060f, MathF.PI / 2).Sized(1.25f);
        _makers["shield"] = _ => Laid(Shield(), .080f, MathF.PI / 4, 1.15f).Sized(1.25f);
        _makers["trident"] = _ => Laid(Trident(), .060f, 0).Sized(1.2f);
    }

    static Sculpture PuzzlePiece()
    {
        const float half = .175f,
            knob = .066f;
        static float Far(float x, float y) => MathF.Sqrt(x * x + y * y);
        // The knobs' centres lie .045 outside the right and top edges, the holes' centres .045
        // inside the left and bottom ones. A neighbour one width, .35, to the right would have its
        // hole at .35 - .130 = .220, just where this knob's centre is, so keep the two offsets
        // equal.
        static float Outline(float x, float y)
        {
            float square = MathF.Max(MathF.Abs(x), MathF.Abs(y)) - half,
                knobs = MathF.Min(Far(x - half - .045f, y), Far(x, y - half - .045f)) - knob,
                holes = knob - MathF.Min(Far(x + half - .045f, y), Far(x, y + half - .045f));
            // Rounds the corner where knob meets square: h is 1 where both distances are equal and
            // 0 once they differ by .035. The .00875 is .035 / 4, which goes with that width.
            // Holes are cut afterwards, so their rims stay sharp.
            float h = MathF.Max(.035f - MathF.Abs(square - knobs), 0) / .035f;
            return MathF.Max(MathF.Min(square, knobs) - h * h * .00875f, holes);
        }
        return new Sculpture().Add(Plate(Outline, At(-.03f, -.03f, 0), .058f, .36f, .024f), 0x2f8ff0, .7f);
    }

    /// <summary>On its rim, with the loop for a finger.</summary>
    static Sculpture YoYo()
    {
        const float round = .205f;
        // The middle is one radius up, so that the rim meets the ground at y = 0.
        V middle = At(0, round, 0);
        var toy = new Sculpture().Add(Disc(V.Zero, .110f, .050f, .004f), 0xfff4dc, .2f);
        // Each half begins at .070 - .046 = .024 from the middle, which leaves a groove .048 wide
        // over the axle.
        foreach (int z in new[] { -1, 1 })
            toy.Add(Disc(At(0, 0, z * .070f), round, .046f, .036f), 0xf0304a, .7f);
        toy.Add(Disc(At(0, 0, .108f), .140f, .014f, .008f), 0xfff6e4, .5f).Add(Star(At(0, 0, .122f), .098f, .014f, .008f), 0x2f8ff0, .6f);
        return new Sculpture()
            .Add(toy, middle, 1, .30f, .12f)
            .Add(
                Curve(
                    [At(.105f, .265f, -.04f), At(.225f, .255f, -.08f), At(.280f, .130f, -.05f), At(.265f, .035f, .04f), At(.200f, .035f, .16f)],
                    .015f,
                    .015f
                ),
                White,
                .3f,
                .1f
            )
            .Add(Ring(At(.165f, .040f, .195f), .048f, .016f), White, .3f, .1f);
    }

    static Sculpture Boomerang()
    {
        V wood = Colour.Light(0xf58a2e),
            red = Colour.Light(0xe0284a),
            white = Colour.Light(0xfff6e4);
        // Distance to a line that tapers. t is how far along the arm the nearest point lies, from
        // 0 at the bend to 1 at .365, and the radius shrinks from .088 to .068 with it. At the
        // bend itself, (0, .155), t is 0 and the result -.088, well inside.
        static float Arm(float x, float y)
        {
            // Both arms are the same; they run down from the bend.
            float ax = MathF.Abs(x),
                ay = .155f - y,
                t = Math.Clamp((ax * .74f + ay * .67f) / .365f, 0, 1),
                dx = ax - t * .365f * .74f,
                dy = ay - t * .365f * .67f;
            return MathF.Sqrt(dx * dx + dy * dy) - (.088f - .020f * t);
        }
        // The cases are tried from the top, so they must go from large to small: .22 fails the
        // first and is white.
        return new Sculpture().Add(
            Plate(Arm, V.Zero, .040f, .42f, .034f),
            p =>
                MathF.Abs(p.X) switch
                {
                    > .245f => red,
                    > .205f => white,
                    > .150f => red,
                    _ => wood,
                },
            .6f
        );
    }

    /// <summary>Of straw, on its stand, hit in the middle.</summary>
    static Sculpture Target()
    {
        const float lean = .42f;
        V middle = At(0, .300f, 0);
        V[] rings = [Colour.Light(0xffd23c), Colour.Light(0xf0304a), Colour.Light(0xfffaf0), Colour.Light(0xf0304a), Colour.Light(0xfffaf0)];
        // Each ring is .0505 wide, so a point .12 out gets index 2. Min keeps points past .2525 on
        // the last colour instead of running off the array.
        var face = new Sculpture()
            .Add(Disc(V.Zero, .270f, .052f, .030f), 0xe8a850, .2f)
            .Add(Disc(At(0, 0, .030f), .248f, .032f, .010f), p => rings[Math.Min(4, (int)(MathF.Sqrt(p.X * p.X + p.Y * p.Y) / .0505f))], .3f);
        var dart = new Sculpture().Add(Rod(V.Zero, At(0, 0, .23f), .018f), 0x8a4a34, .4f);
        foreach (float turn in new[] { .4f, .4f + MathF.PI / 2 })
            dart.Add(Box(At(0, 0, .225f), At(.062f, .013f, .060f), .012f).Turn(V.Zero, 0, 0, turn), 0x2f8ff0, .5f);
        // The dart joins the face before the face is leaned, so it tilts along with it. Its tip,
        // at z .055, is sunk in the surface at .062.
        face.Add(dart, At(.010f, .010f, .055f), 1, .62f, .45f);
        var s = new Sculpture().Add(face, middle, 1, 0, lean);
        foreach (int x in new[] { -1, 1 })
            s.Add(Rod(At(x * .170f, .02f, .150f), At(x * .085f, .53f, -.140f), .030f), 0xb8683a, .3f);
        return s.Add(Rod(At(0, .02f, -.27f), At(0, .50f, -.135f), .028f), 0xb8683a, .3f);
    }

    /// <summary>An arrow lies on it.</summary>
    static Sculpture BowAndArrow()
    {
        const uint wood = 0xf0a03c;
        var s = new Sculpture();
        // Across: the bow, whose back is towards the top.
        foreach (int x in new[] { -1, 1 })
        {
            V tip = At(x * .345f, -.105f, 0);
            s.Add(Curve([At(0, .135f, 0), At(x * .130f, .125f, 0), At(x * .235f, .045f, 0), At(x * .305f, -.060f, 0), tip], .046f, .028f), wood, .5f)
                .Add(Ball(tip, .036f), Gold, .7f)
                .Add(Rod(tip, At(0, -.115f, .012f), .010f), White, .3f, .2f);
        }
        s.Add(Rod(At(-.060f, .135f, 0), At(.060f, .135f, 0), .054f), 0xf0304a, .4f);
        // Lifts the arrow over the bow, yet the shaft's underside at .045 still rests in the grip,
        // whose radius is .054.
        const float high = .065f;
        s.Add(Rod(At(0, -.27f, high), At(0, .30f, high), .020f), 0xfff0cc, .4f)
            .Add(Plate(Polygon((-.062f, 0), (.062f, 0), (0, .125f)), At(0, .285f, high), .022f, .14f, .012f), 0xcfdcfa, .8f);
        foreach (int x in new[] { -1, 1 })
            s.Add(
                Plate(Polygon((0, -.16f), (x * .060f, -.205f), (x * .060f, -.325f), (0, -.28f)), At(0, 0, high), .016f, .36f, .010f),
                0x2f9cf4,
                .4f
            );
        return s;
    }

    static Sculpture Shield()
    {
        (float, float)[] right = [(0, .265f), (.120f, .250f), (.250f, .270f), (.262f, .100f), (.225f, -.060f), (.140f, -.200f), (0, -.310f)];
        // Mirrors the right side in reverse order to carry the outline on up the left. The first
        // and last corners lie on the axis and are skipped, or they would appear twice.
        var outline = Polygon([.. right, .. right.Skip(1).SkipLast(1).Reverse().Select(c => (-c.Item1, c.Item2))]);
        Solid Domed(float grow, float half, float high)
        {
            var plate = Plate((x, y) => outline(x, y) - grow, V.Zero, half, .42f, half * .8f);
            // Bends the flat plate backwards by x² + .35y², so at x = .25 it lies .0625 behind the
            // middle. The bend makes the distance too large by up to about 1.15 times; the factor
            // .8 brings it back under the true one.
            return plate with { Distance = p => plate.Distance(At(p.X, p.Y, p.Z - high + 1.0f * p.X * p.X + .35f * p.Y * p.Y)) * .8f };
        }
        V blue = Colour.Light(0x2f7ff0),
            white = Colour.Light(0xfff8ec);
        return new Sculpture()
            .Add(Domed(0, .034f, .030f), Gold, .7f)
            .Add(Domed(-.040f, .020f, .058f), p => p.X * (p.Y - .02f) > 0 ? white : blue, .6f)
            .Add(Disc(At(0, .02f, .078f), .098f, .022f, .014f), Gold, .7f)
            .Add(Star(At(0, .02f, .104f), .074f, .014f, .008f), 0xf0304a, .6f);
    }

    static Sculpture Trident()
    {
        var s = new Sculpture()
            .Add(Rod(At(0, -.38f, 0), At(0, .06f, 0), .034f), 0x5ce0f0, .6f)
            .Add(Ball(At(0, -.395f, 0), .054f), Gold, .8f)
            .Add(Rod(At(0, .01f, 0), At(0, .085f, 0), .054f), 0xf0304a, .6f)
            .Add(Rod(At(0, .08f, 0), At(0, .34f, 0), .036f), Gold, .8f)
            .Add(Cone(At(0, .315f, 0), .068f, .008f, .115f, .008f), Gold, .8f);
        // Each side prong's point starts at .255, below the end of its curve at .275, so the joint
        // is covered.
        foreach (int x in new[] { -1, 1 })
            s.Add(Curve([At(0, .100f, 0), At(x * .120f, .110f, 0), At(x * .185f, .175f, 0), At(x * .195f, .275f, 0)], .036f, .034f), Gold, .8f)
                .Add(Cone(At(x * .195f, .255f, 0), .056f, .008f, .110f, .008f), Gold, .8f);
        return s;
    }
}
