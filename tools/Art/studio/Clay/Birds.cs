/*
 * Registers three bird makers in _makers and builds the models they return. A maker ignores its
 * argument and runs its build method anew on each call, so nothing is kept between calls. Robin
 * and Parrot start from Perched, Flamingo assembles its own body and legs, and Whole joins body
 * and head at the end. Heads are laid out around the origin with features about one unit away,
 * bodies in tenths of a unit, so their coordinates cannot be compared directly.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>The birds of the holm.</summary>
static partial class Sculptures
{
    static void Birds()
    {
        _makers["robin"] = _ => Robin();
        _makers["parrot"] = _ => Parrot();
        _makers["flamingo"] = _ => Flamingo();
    }

    static Sculpture Robin()
    {
        const uint brown = 0x9c6a4c,
            red = 0xff6a2a,
            cream = 0xfff0dc;
        var body = Perched(
            Marked(brown, (Egg(At(0, .16f, .14f), At(.15f, .17f, .15f)), cream), (Egg(At(0, .27f, .16f), At(.15f, .12f, .15f)), red)),
            At(.165f, .145f, .180f),
            .070f,
            0x8a5040,
            Marked(0x7c5044),
            Rod(At(0, .23f, -.12f), At(0, .31f, -.32f), .055f, .034f)
        );
        var head = Head(Marked(brown, (Egg(At(0, -.30f, .80f), At(.86f, .80f, .80f)), red)), At(1, .92f, .92f))
            .Eyes(At(.46f, .16f, .80f), .19f)
            .Beak(0xffc04a, At(0, -.08f, .86f), At(0, -.12f, 1.24f), .16f);
        return Whole(body, head, At(0, .395f, .085f), .165f, .05f);
    }

    static Sculpture Parrot()
    {
        // The two Below marks run from wide to narrow: whatever lies below .195 also lies below
        // .265, so blue shows only when laid over yellow, and the pairs must keep this order.
        const uint red = 0xf03a4a,
            yellow = 0xffc62e,
            blue = 0x2f80ee;
        // bands of feathers: red above, then yellow, then blue
        var body = Perched(
            Marked(red),
            At(.130f, .190f, .130f),
            .040f,
            0x8a7a90,
            Marked(red, (Below(.265f), yellow), (Below(.195f), blue)),
            Curve([At(0, .20f, -.08f), At(0, .11f, -.18f), At(0, .065f, -.32f)], .080f, .034f)
        );
        body.Add(Both(Rod(At(.045f, .12f, -.17f), At(.050f, .045f, -.35f), .034f, .020f)), blue, .3f);
        var head = Head(Marked(red, (Both(Egg(At(.56f, .06f, .72f), At(.42f, .42f, .5f))), White)), At(1, .96f, .94f))
            .Eyes(At(.48f, .12f, .80f), .19f)
            .Add(Curve([At(0, .10f, .82f), At(0, .04f, 1.16f), At(0, -.34f, 1.24f)], .27f, .07f), yellow, .5f)
            .Add(Rod(At(0, -.28f, .84f), At(0, -.36f, 1.02f), .16f, .10f), 0x6a4a5c, .4f);
        // The feather rooted at z = .10 is yellow, the one at -.18 red; both sweep back by .42, so
        // the front one arches over the root of the other.
        foreach (float z in new[] { .10f, -.18f })
            head.Add(Curve([At(0, .84f, z), At(0, 1.16f, z - .12f), At(0, 1.24f, z - .42f)], .14f, .05f), z > 0 ? yellow : red, .3f);
        return Whole(body, head, At(0, .465f, .035f), .150f, .02f);
    }

    static Sculpture Flamingo()
    {
        const uint pink = 0xff8fb4,
            deep = 0xf0608f,
            dark = 0x4a3a58;
        // Both rods of the raised leg end here, so moving this one point keeps them joined.
        V knee = At(-.055f, .235f, .10f);
        var s = new Sculpture()
            .Add(Melt(.05f, Egg(At(0, .435f, 0), At(.135f, .120f, .190f)), Rod(At(0, .46f, -.12f), At(0, .45f, -.25f), .075f, .030f)), pink, .2f)
            .Add(
                Both(
                    Melt(.03f, Egg(V.Zero, At(.036f, .080f, .120f)), Egg(At(0, -.01f, -.12f), At(.026f, .050f, .090f)))
                        .Turn(V.Zero, -.10f, .10f, .20f)
                        .Move(At(.118f, .455f, -.02f))
                ),
                deep,
                .2f
            )
            .Add(Curve([At(0, .43f, .13f), At(0, .50f, .27f), At(0, .62f, .23f), At(0, .72f, .14f), At(0, .82f, .17f)], .062f, .044f), pink, .2f)
            // it stands on one leg and has drawn up the other
            .Add(Rod(At(.035f, .36f, 0), At(.035f, .015f, 0), .021f), deep, .3f)
            .Add(Ball(At(.035f, .185f, 0), .030f), deep, .3f)
            .Add(Rod(At(-.045f, .35f, 0), knee, .021f), deep, .3f)
            .Add(Rod(knee, At(-.050f, .245f, -.09f), .021f), deep, .3f);
        // The toes are angles in radians from straight ahead: 0 ends at z = .075, .7 at about x =
        // .083, z = .057. They start under the standing leg and must share its x of .035.
        foreach (float toe in new[] { -.7f, 0, .7f })
            s.Add(Rod(At(.035f, .014f, 0), At(.035f + MathF.Sin(toe) * .075f, .014f, MathF.Cos(toe) * .075f), .020f, .016f).Grounded(), deep, .3f);
        // The Solid among the marks only divides colours: it is negative, and so dark, where Y is
        // below -.34 + (1.5 - Z) * .2. The beak's root at Y = -.10 stays pale, its tip at -.62
        // turns dark.
        var head = Head(Marked(pink), At(.98f, .94f, 1))
            .Eyes(At(.48f, .18f, .80f), .20f)
            .Add(
                Curve([At(0, -.10f, .84f), At(0, -.14f, 1.34f), At(0, -.62f, 1.62f)], .30f, .12f),
                Marked(0xfff0e4, (new Solid(p => p.Y + .34f - (1.5f - p.Z) * .2f, V.Zero, 1), dark)),
                .5f
            );
        return Whole(s, head, At(0, .865f, .185f), .115f, -.10f, .25f);
    }
}
