/*
 * Registers makers for pigments and mines, which read a colour and a number from their recipe. For
 * Pigment the number picks the vessel: a shell for 1, a jar for 2, otherwise a barrel. For Mine it
 * is a level, where 0 dulls the crystals and has Gate board up the tunnel. Mine carves that tunnel
 * out of a rough hill, sets Gate's timbers before it and adds crystals last, if it was given a
 * colour.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Pigments, and the mines where they are dug.</summary>
static partial class Sculptures
{
    static void Pigments()
    {
        // The jar is scaled more than the other two vessels.
        _makers["pigment"] = r => Pigment(r.Colour(1, 0xe0a030), r.Number(2)).Sized(r.Number(2) == 2 ? 1.5f : 1.3f);
        // A missing colour falls back to 0, which Mine takes as no crystals; black therefore
        // cannot be a gem's colour.
        _makers["mine"] = r => Mine(r.Colour(1, 0), r.Number(2)).Sized(.88f);
    }

    static Sculpture Pigment(uint colour, int size)
    {
        // The ramp has to span the powder's height: the barrel's heap ends at .385 + .16 = .545,
        // the shell's at .24. A size other than 1, 2 or 3 gets the barrel with the short ramp.
        var powder = Rise(Darker(colour, .22f), Colour.Mix(colour, 0xffffff, .22f), 0, size == 3 ? .55f : .25f);
        var s = new Sculpture();
        if (size == 1)
        {
            // an open shell: one half lies on the ground and holds the powder, the other leans back behind it and carries the medal
            V hinge = At(0, .05f, -.15f),
                pink = Colour.Light(0xffb3a4),
                cream = Colour.Light(0xfff0e6);
            // Relief and colour both use this count. It must be whole, so that the cosine agrees
            // at -pi and pi, where Atan2 jumps.
            const float ribs = 17;
            // The ribs fade out towards the hinge, where they converge, and have their full depth
            // from .2 away. Radius grows along with them to leave room for the relief.
            Solid Ribbed(Solid half, Func<V, float> angle) =>
                half.Rough(p => -.016f * MathF.Cos(angle(p) * ribs) * Math.Clamp((p - hinge).Length() * 5, 0, 1)) with
                {
                    Radius = half.Radius + .04f,
                };
            Func<V, V> Ribs(Func<V, float> angle) => p => V.Lerp(pink, cream, Colour.Step(-.5f, .5f, MathF.Cos(angle(p) * ribs)));
            // Lying measures the angle round the hinge on the ground, Standing in the upright
            // plane; the second half gets its ribs upright and is tilted afterwards.
            float Lying(V p) => MathF.Atan2(p.X, p.Z - hinge.Z);
            float Standing(V p) => MathF.Atan2(p.X, p.Y - hinge.Y);
            // The box cuts the lower half at .125, which opens the bowl, and the powder heaps up
            // to .24 above that rim.
            return Facing(
                new Sculpture()
                    .Add(
                        Ribbed(Egg(At(0, .10f, .06f), At(.30f, .12f, .23f)), Lying).Grounded() & Box(At(0, 0, .06f), At(.4f, .125f, .4f), .02f),
                        Ribs(Lying),
                        .45f
                    )
                    .Add(Ribbed(Disc(At(0, .37f, -.15f), .345f, .055f, .05f), Standing).Turn(hinge, -.42f, 0, 0).Grounded(), Ribs(Standing), .45f)
                    .Add(Egg(At(0, .14f, .06f), At(.225f, .10f, .165f)).Rough(p => .006f * Noise.Hills(p.X * 30, p.Z * 30)), powder, .08f)
                    .Mark(At(0, .43f, -.20f), .49f)
            );
        }
        if (size == 2)
        {
            // Powder and glass are one solid, told apart by colour at a wavy line near .275. The
            // neck ends at .30 + .035 = .335, where the lip's ring sits, and the stopper starts
            // just below that.
            s.Add(
                    Cylinder(V.Zero, .165f, .31f, .045f),
                    p => p.Y < .275f + .02f * MathF.Sin(p.X * 22) ? powder(p) : Colour.Light(0xe9f4ff),
                    .85f,
                    .06f
                )
                .Add(Cylinder(At(0, .30f, 0), .105f, .035f, .01f), 0xe9f4ff, .9f)
                .Add(Ring(At(0, .335f, 0), .112f, .018f), 0xe9f4ff, .9f)
                .Add(Cylinder(At(0, .33f, 0), .092f, .085f, .02f), 0xd0945c, .1f);
            return s.Mark(At(.115f, .165f, .115f), .275f);
        }
        s.Add(
            new Solid(
                p =>
                {
                    // The radius swells from .215 at both ends to .26 at half height. Here a and b
                    // are the distances to side and ends, each drawn in by .02; taking .02 off the
                    // result rounds the edges without changing the size.
                    float r = .215f + .045f * MathF.Sin(Math.Clamp(p.Y / .40f, 0, 1) * MathF.PI),
                        a = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - r + .02f,
                        b = MathF.Abs(p.Y - .20f) - .20f + .02f;
                    return MathF.Min(MathF.Max(a, b), 0) + MathF.Sqrt(MathF.Max(a, 0) * MathF.Max(a, 0) + MathF.Max(b, 0) * MathF.Max(b, 0)) - .02f;
                },
                At(0, .20f, 0),
                .36f
            ),
            p =>
            {
                // Cuts the circle into about 16 staves (2.55 * tau), with a tenth of each dark as
                // the joint. The 20 keeps the number positive, since % in C# keeps the sign and
                // Atan2 goes down to -pi.
                float t = MathF.Abs((MathF.Atan2(p.Z, p.X) * 2.55f + 20) % 1 - .5f);
                return Colour.Light(t > .45f ? 0x84492fu : 0xc98a52u);
            },
            .15f
        );
        // At these heights the barrel's radius is about .239, so a hoop of .240 lies half sunk in
        // the wood. Change them with the bulge.
        foreach (float y in new[] { .07f, .33f })
            s.Add(Ring(At(0, y, 0), .240f, .018f), Iron, .7f);
        return s.Add(Ring(At(0, .395f, 0), .208f, .018f), 0xe0a066)
            .Add(Egg(At(0, .385f, 0), At(.20f, .16f, .20f)).Rough(p => .006f * Noise.Hills(p.X * 30, p.Z * 30)), powder, .08f)
            .Mark(At(.18f, .21f, .18f), .34f);
    }

    /// <summary>A hill with a tunnel in its front wall. Level 0 is boarded up; without a colour there are no crystals.</summary>
    static Sculpture Mine(uint gem, int level)
    {
        const float gate = .18f, // along the front wall
            wall = .37f;
        var s = new Sculpture();
        var hill = Melt(
            .07f,
            Box(At(0, .10f, 0), At(.41f, .20f, wall), .10f),
            Egg(At(-.05f, .16f, -.08f), At(.38f, .36f, .34f)),
            Egg(At(gate, .10f, .20f), At(.26f, .31f, .20f)),
            Egg(At(-.34f, 0, .26f), At(.15f, .20f, .17f)),
            Egg(At(.36f, 0, -.22f), At(.15f, .22f, .17f))
        );
        var craggy = hill.Rough(p => .018f * (MathF.Abs(MathF.Sin(p.X * 11 + p.Y * 8)) + MathF.Abs(MathF.Sin(p.Y * 13 - p.Z * 9 + 1)))).Grounded();
        // A box with a round arch on top, reaching from z = .12 out past the wall. It is both the
        // cutter and the test for the dark colour.
        var tunnel = Melt(.01f, Box(At(gate, .10f, wall), At(.115f, .10f, .25f), .01f), Disc(At(gate, .19f, wall), .115f, .25f, .01f));
        V rock = Colour.Light(0xa79db8),
            pale = Colour.Light(0xcfc8dc),
            turf = Colour.Light(0x86d052),
            dark = Colour.Light(0x4a3768);
        // The tunnel is tested first, so that turf and rock stay off its walls; the .004 allows
        // for points that are not exactly on the surface.
        s.Add(
            craggy - tunnel,
            p =>
                tunnel.Distance(p) < .004f ? dark
                : p.Y > .345f + .03f * MathF.Sin(p.X * 21) + .02f * MathF.Sin(p.Z * 25) ? turf
                : V.Lerp(rock, pale, Math.Clamp(.5f + .5f * MathF.Sin(p.X * 13 + 3 * p.Y) * MathF.Sin(p.Y * 15 + p.Z * 6), 0, 1)),
            .12f
        );
        // A dark panel closes the far end of the tunnel, and a thin slab is its floor.
        s.Add(Box(At(gate, .14f, .16f), At(.13f, .16f, .02f), .01f), 0x33234a, .05f)
            .Add(Box(At(gate, .004f, .27f), At(.125f, .008f, .12f), .004f), 0x6a4a5c, .05f);
        s.Add(Gate(level == 0), At(gate, 0, wall));
        s.Mark(At(.32f, .53f, .32f), .33f);
        // Hill, gate and mark are done by now, so a mine without a colour is still whole.
        if (gem == 0)
            return s;
        // At level 0 the crystals are greyed and do not glow; other levels look alike.
        uint colour = level == 0 ? Colour.Mix(gem, 0x8a84a0, .62f) : gem;
        float glow = level == 0 ? 0 : .18f;
        // Position, sideways and forward lean of the axis, radius and height of a crystal.
        foreach (
            var (x, y, z, a, b, r, h) in new[]
            {
                (-.29f, .13f, .31f, -.4f, .6f, .056f, .20f),
                (-.17f, .08f, .34f, .1f, .7f, .040f, .15f),
                (.35f, .14f, -.12f, .6f, -.2f, .056f, .20f),
                (.35f, .08f, .04f, .7f, .2f, .038f, .15f),
                (.20f, .36f, -.20f, .5f, -.4f, .055f, .19f),
                (-.28f, .33f, .14f, -.5f, .4f, .050f, .17f),
            }
        )
            s.Gem(colour, At(x, y, z), At(a, 1, b), r, h, glow);
        return s;
    }

    /// <summary>The timbers round a tunnel, and the rails that lead out of it.</summary>
    static Sculpture Gate(bool isClosed)
    {
        // Built round its own origin, which Mine puts at the gate on the front wall: negative z
        // runs into the tunnel, positive z out of it.
        var s = new Sculpture();
        foreach (float x in new[] { -.145f, .145f })
            s.Block(x, 0, .015f, .060f, .285f, .075f, 0xb8733f, .015f);
        s.Block(0, .275f, .015f, .40f, .062f, .095f, 0xd08a4c, .015f);
        foreach (float x in new[] { -.055f, .055f })
            s.Add(Rod(At(x, .026f, -.18f), At(x, .026f, .145f), .011f), Iron, .7f);
        // The sleepers are .018 high and the rails' undersides are at .015, so the rails bite into
        // them.
        for (int i = 0; i < 5; i++)
            s.Block(0, 0, -.13f + i * .065f, .18f, .018f, .030f, DarkWood, .006f);
        if (!isClosed)
            return s;
        // Two boards crossed over the opening. Half a board spans .185 * cos(.62), about .15, just
        // enough to reach the posts.
        foreach (float a in new[] { -.62f, .62f })
            s.Add(Box(At(0, .14f, .065f), At(.185f, .034f, .014f), .008f).Turn(At(0, .14f, .065f), 0, 0, a), 0xe0a45e, .15f);
        // The nails follow the boards' slope: .125 * tan(.62) is about .089. A new angle needs a
        // new .088.
        foreach (float k in new[] { -1f, 1f })
        foreach (float j in new[] { -1f, 1f })
            s.Add(Ball(At(k * .125f, .14f + j * .088f, .082f), .012f), Iron, .7f);
        // The lantern hangs from the end of the lintel, which reaches x = -.20, and only on a
        // closed gate.
        return s.Add(Rod(At(-.19f, .275f, .06f), At(-.19f, .245f, .065f), .006f), Iron)
            .Add(Cylinder(At(-.19f, .185f, .065f), .026f, .045f, .006f), 0xffe07a, .7f, .7f)
            .Add(Cone(At(-.19f, .23f, .065f), .034f, .008f, .024f, .004f), 0x4a4468, .5f);
    }
}
