using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What joiners, cooks and sailors hold in their hands.</summary>
static partial class Sculptures
{
    const uint ToolSteel = 0xb4c2e6,
        BrightSteel = 0xccd8f6;

    static void Tools()
    {
        _makers["bolt"] = _ => Facing(Bolt()).Sized(1.3f);
        _makers["screwdriver"] = _ => Laid(Screwdriver(), .085f, -MathF.PI / 2).Sized(1.3f);
        _makers["spanner"] = _ => Laid(Spanner(), .055f, 0).Sized(1.3f);
        _makers["hammer"] = _ => Laid(ClawHammer(), .075f, MathF.PI / 2).Sized(1.25f);
        _makers["saw"] = _ => Laid(Saw(), .055f, 0).Sized(1.25f);
        _makers["stepladder"] = _ => StepLadder().Sized(1.15f);
        _makers["spoon"] = _ => Laid(Spoon(), .055f, MathF.PI).Sized(1.35f);
        _makers["fryingpan"] = _ => Facing(FryingPan()).Sized(1.15f);
        _makers["fishhook"] = _ => Laid(FishHook(), .055f, 0).Sized(1.4f);
        _makers["lifebuoy"] = _ => Facing(Lifebuoy()).Sized(1.25f);
        _makers["anchor"] = _ => Laid(Anchor(), .085f, MathF.PI / 4, 1.32f).Sized(1.3f);
    }

    /// <summary>A six-sided block that looks along z.</summary>
    static Solid Hexagon(float radius, float half, float edge = .02f) =>
        Plate(
            Polygon([.. Enumerable.Range(0, 6).Select(i => (radius * MathF.Cos(i * MathF.Tau / 6), radius * MathF.Sin(i * MathF.Tau / 6)))]),
            V.Zero,
            half,
            radius,
            edge
        );

    /// <summary>What is scooped out of a flat thing; the distance to an egg is too long for that.</summary>
    static Solid Dent(V middle, V size) =>
        Egg(middle, size) with
        {
            Distance = p => (((p - middle) / size).Length() - 1) * MathF.Min(size.X, MathF.Min(size.Y, size.Z)),
        };

    static Sculpture Bolt()
    {
        V bolt = At(-.085f, 0, -.06f),
            nut = At(.165f, .065f, .10f);
        return new Sculpture()
            .Add(OnItsBack(Hexagon(.165f, .060f, .025f)).Move(bolt + At(0, .060f, 0)), ToolSteel, .7f)
            .Add(
                Cylinder(bolt + At(0, .10f, 0), .090f, .29f, .03f).Rough(p => .013f * MathF.Sin(p.Y * 120 + MathF.Atan2(p.X - bolt.X, p.Z - bolt.Z))),
                BrightSteel,
                .7f
            )
            .Add(OnItsBack(Hexagon(.150f, .060f, .025f) - Disc(V.Zero, .078f, .2f, .001f)).Move(nut), Gold, .7f);
    }

    static Sculpture Screwdriver() =>
        new Sculpture()
            .Add(Rod(At(0, -.30f, 0), At(0, -.07f, 0), .092f, .072f).Rough(p => -.010f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 6)), 0xf0384a, .6f)
            .Add(Cylinder(At(0, -.02f, 0), .060f, .055f, .015f), Gold, .7f)
            .Add(Melt(.04f, Rod(At(0, .03f, 0), At(0, .30f, 0), .032f), Box(At(0, .345f, 0), At(.052f, .045f, .018f), .012f)), BrightSteel, .8f);

    static Sculpture Spanner()
    {
        V open = At(0, .275f, 0),
            ring = At(0, -.285f, 0);
        var jaw = Box(V.Zero, At(.050f, .11f, .2f), .012f).Turn(V.Zero, 0, 0, .30f).Move(open + At(-.03f, .085f, 0));
        return new Sculpture()
            .Add(
                (Melt(.05f, Disc(open, .130f, .040f, .018f), Box(V.Zero, At(.052f, .26f, .036f), .018f), Disc(ring, .105f, .040f, .018f)) - jaw)
                    - Hexagon(.056f, .2f, .002f).Move(ring),
                BrightSteel,
                .8f
            )
            .Add(Box(At(0, 0, .026f), At(.027f, .140f, .014f), .010f), 0x3f86e8, .5f);
    }

    static Sculpture ClawHammer()
    {
        V head = At(0, .235f, 0);
        return new Sculpture()
            .Add(Rod(At(0, -.34f, 0), At(0, .26f, 0), .048f, .036f), 0xf0a850, .4f)
            .Add(Rod(At(0, -.34f, 0), At(0, -.14f, 0), .056f, .050f), 0xf0384a, .4f)
            .Add(Box(head, At(.065f, .060f, .060f), .020f), ToolSteel, .7f)
            .Add(Rod(head, head - At(.13f, 0, 0), .044f), ToolSteel, .7f)
            .Add(Disc(V.Zero, .074f, .034f, .014f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(head - At(.165f, 0, 0)), BrightSteel, .8f)
            .Add(Curve([head, head + At(.11f, .010f, 0), head + At(.18f, -.03f, 0), head + At(.215f, -.09f, 0)], .056f, .018f), ToolSteel, .7f);
    }

    static Sculpture Saw()
    {
        const int teeth = 8;
        List<(float, float)> blade = [(-.115f, -.13f), (-.045f, .40f), (.025f, .40f)];
        for (int i = 0; i < teeth; i++)
        {
            float t = (i + .5f) / teeth;
            blade.Add((.025f + .085f * t + .045f, .40f - .53f * t + .02f));
            blade.Add((.025f + .085f * (t + .5f / teeth), .40f - .53f * (t + .5f / teeth)));
        }
        return new Sculpture()
            .Add(Plate(Polygon([.. blade]), V.Zero, .018f, .45f, .008f), BrightSteel, .8f)
            .Add(
                Melt(
                    .02f,
                    Box(At(0, -.155f, 0), At(.145f, .045f, .042f), .03f),
                    Curve(
                        [
                            At(-.115f, -.16f, 0),
                            At(-.120f, -.26f, 0),
                            At(-.085f, -.345f, 0),
                            At(.085f, -.345f, 0),
                            At(.120f, -.26f, 0),
                            At(.115f, -.16f, 0),
                        ],
                        .040f,
                        .040f
                    )
                ),
                0xf08a3a,
                .4f
            )
            .Add(Ball(At(-.06f, -.150f, .038f), .020f), Gold, .7f)
            .Add(Ball(At(.06f, -.150f, .038f), .020f), Gold, .7f);
    }

    static Sculpture StepLadder()
    {
        const uint wood = 0xf2b05a;
        const float high = .60f;
        var s = new Sculpture();
        V Front(float side, float t) => At(side * (.205f - .075f * t), .02f + high * t, .215f - .20f * t);
        V Back(float side, float t) => At(side * (.190f - .065f * t), .02f + high * t, -.225f + .19f * t);
        foreach (int x in new[] { -1, 1 })
            s.Add(Rod(Back(x, 0), Back(x, 1), .026f), 0xc87a3c, .3f).Add(Rod(Front(x, 0), Front(x, 1), .032f), wood, .3f);
        s.Add(Rod(Back(-1, .35f), Back(1, .35f), .020f), 0xc87a3c, .3f);
        for (int i = 1; i <= 3; i++)
        {
            V middle = Front(0, i * .24f);
            s.Add(Box(middle + At(0, 0, .005f), At(Front(1, i * .24f).X + .012f, .020f, .050f), .014f), 0xffd28a, .3f);
        }
        return s.Add(Box(At(0, high + .03f, -.01f), At(.165f, .028f, .085f), .022f), 0xf0384a, .4f);
    }

    static Sculpture Spoon()
    {
        V bowl = At(0, .215f, .030f);
        return new Sculpture().Add(
            Melt(
                .03f,
                Egg(bowl, At(.125f, .170f, .066f)) - Dent(bowl + At(0, 0, .060f), At(.100f, .145f, .085f)),
                Curve([At(0, .07f, .022f), At(0, -.06f, .042f), At(0, -.20f, .030f), At(0, -.34f, .010f)], .028f, .050f)
            ),
            BrightSteel,
            .85f
        );
    }

    static Sculpture FryingPan()
    {
        V pan = At(-.085f, 0, 0);
        var s = new Sculpture()
            .Add(Cone(pan, .225f, .275f, .105f, .020f) - Cone(pan + At(0, .035f, 0), .205f, .255f, .1f, .005f), 0x4c4a86, .6f)
            .Add(Ring(pan + At(0, .100f, 0), .266f, .017f), 0x7a7cc0, .7f)
            .Add(Rod(pan + At(.26f, .080f, 0), At(.28f, .095f, 0), .032f), 0x7a7cc0, .6f)
            .Add(Rod(At(.27f, .095f, 0), At(.455f, .105f, 0), .042f, .050f), 0xf0384a, .5f);
        var white = Melt(
            .05f,
            Egg(pan + At(-.03f, .050f, .01f), At(.135f, .026f, .125f)),
            Egg(pan + At(.09f, .050f, -.04f), At(.085f, .024f, .080f)),
            Egg(pan + At(.03f, .050f, .095f), At(.085f, .024f, .070f))
        );
        return s.Add(white, 0xfffdf6, .5f, .1f).Add(Egg(pan + At(0, .075f, .01f), At(.074f, .050f, .074f)), 0xffb01e, .8f, .05f);
    }

    static Sculpture FishHook()
    {
        const float bend = .135f;
        V middle = At(.02f, -.14f, 0);
        V Round(int i) => middle + At(-bend * MathF.Cos(i * MathF.PI / 8), -bend * MathF.Sin(i * MathF.PI / 8), 0);
        V eye = At(middle.X - bend, .28f, 0),
            point = middle + At(bend + .01f, .12f, 0);
        return new Sculpture()
            .Add(Curve([eye - At(0, .05f, 0), .. Enumerable.Range(0, 5).Select(i => Round(i * 2)), point], .038f, .038f), BrightSteel, .85f)
            .Add(Rod(point - At(0, .01f, 0), point + At(0, .09f, 0), .044f, .006f), BrightSteel, .85f)
            .Add(Rod(point + At(-.01f, .04f, 0), point + At(-.115f, -.060f, 0), .036f, .008f), BrightSteel, .85f)
            .Add(Ring(V.Zero, .050f, .026f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(eye), BrightSteel, .85f);
    }

    static Sculpture Lifebuoy()
    {
        V red = Colour.Light(0xf5423c),
            white = Colour.Light(0xfffaf2);
        var s = new Sculpture().Add(
            Ring(At(0, .090f, 0), .215f, .092f),
            p => MathF.Abs(MathF.IEEERemainder(MathF.Atan2(p.X, p.Z), MathF.PI / 2)) < .30f ? white : red,
            .5f
        );
        for (int i = 0; i < 4; i++)
        {
            V Out(float turn, float far) => At(MathF.Sin(turn) * far, .100f, MathF.Cos(turn) * far);
            float from = i * MathF.PI / 2 + .12f,
                to = from + MathF.PI / 2 - .24f,
                middle = (from + to) / 2;
            s.Add(Bent(Out(from, .308f), Out(middle, .445f), Out(to, .308f), .017f), 0xffe0a0, .3f);
        }
        return s;
    }

    static Sculpture Anchor()
    {
        const uint iron = 0xdce4fc;
        V Round(int i) => At(.265f * MathF.Sin(i * 1.15f / 4), .03f - .265f * MathF.Cos(i * 1.15f / 4), 0);
        var s = new Sculpture()
            .Add(Rod(At(0, -.23f, 0), At(0, .22f, 0), .046f, .038f), iron, .7f)
            .Add(Curve([.. Enumerable.Range(-4, 9).Select(Round)], .046f, .046f), iron, .7f)
            .Add(Rod(At(-.135f, .155f, 0), At(.135f, .155f, 0), .036f), iron, .7f)
            .Add(Ring(V.Zero, .062f, .024f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .305f, 0)), Gold, .7f);
        foreach (int x in new[] { -1, 1 })
        {
            V tip = Round(4 * x);
            s.Add(Ball(At(x * .155f, .155f, 0), .048f), Gold, .7f)
                .Add(
                    Plate(Polygon((-.085f, -.02f), (.085f, -.02f), (0, .115f)), V.Zero, .036f, .13f, .020f).Turn(V.Zero, 0, 0, -x * .22f).Move(tip),
                    iron,
                    .7f
                );
        }
        return s;
    }
}
