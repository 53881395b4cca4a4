/*
 * Puts three makers into the shared _makers table, each building its model afresh when called, so
 * Larder has to run before those keys are looked up. The builders work upwards from y = 0 and pile
 * solids into a Sculpture. Add changes the sculpture it is called on, which is why loops may
 * ignore its result and chains may go on from it.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What a confectioner takes from the shelf.</summary>
static partial class Sculptures
{
    static void Larder()
    {
        _makers["eggcup"] = _ => Facing(EggCup()).Sized(1.3f);
        _makers["butter"] = _ => Butter().Sized(1.2f);
        _makers["chocolate"] = _ => BarOfChocolate().Sized(1.12f);
    }

    static Sculpture EggCup()
    {
        const uint cup = 0x3f9cf5;
        // The bowl starts at .065, below the foot's top at .080, so the two cones overlap and Melt
        // can join them into one cup.
        return new Sculpture()
            .Add(Melt(.03f, Cone(V.Zero, .130f, .050f, .080f, .016f), Cone(At(0, .065f, 0), .055f, .150f, .185f, .012f)), cup, .7f)
            .Add(Ring(At(0, .245f, 0), .146f, .016f), White, .6f)
            .Add(Melt(.09f, Egg(At(0, .285f, 0), At(.136f, .138f, .136f)), Egg(At(0, .365f, 0), At(.100f, .125f, .100f))), 0xffdcb0, .5f);
    }

    /// <summary>On its dish; a slice has been cut.</summary>
    static Sculpture Butter()
    {
        const uint butter = 0xffd23c;
        // The slice is tilted about its own centre while it lies at the origin and only then
        // moved; the other order would swing it round the dish.
        return new Sculpture()
            .Add(Box(At(0, .028f, 0), At(.300f, .026f, .205f), .024f), 0xfffaf2, .6f)
            .Add(Box(At(0, .050f, 0), At(.310f, .014f, .215f), .012f) - Box(At(0, .07f, 0), At(.278f, .03f, .183f), .004f), 0x5cb8f8, .6f)
            .Add(Box(At(-.095f, .145f, 0), At(.165f, .100f, .125f), .028f), butter, .6f)
            .Add(Box(V.Zero, At(.085f, .024f, .120f), .020f).Turn(V.Zero, 0, 0, .22f).Move(At(.185f, .088f, 0)), 0xffe27a, .6f);
    }

    /// <summary>Half out of its wrapper.</summary>
    static Sculpture BarOfChocolate()
    {
        const uint dark = 0x8a4a2e;
        // Three columns of squares are enough, since the last ends at x = .009 and the torn edge
        // of the silver paper begins near .04.
        var s = new Sculpture().Add(Box(At(-.02f, .040f, 0), At(.330f, .036f, .205f), .016f), dark, .6f);
        for (int i = 0; i < 3; i++)
        for (int j = 0; j < 3; j++)
            s.Add(Box(At(-.285f + i * .122f, .080f, (j - 1) * .130f), At(.050f, .026f, .054f), .018f), 0xa85c38, .7f);
        // Its silver paper is torn.
        s.Add(
            Box(At(.155f, .056f, 0), At(.130f, .058f, .222f), .016f).Rough(p => .006f * MathF.Sin(p.Z * 90 + p.X * 30))
                - Box(At(-.02f, .05f, 0), At(.06f, .2f, .5f), .001f).Rough(p => .014f * MathF.Sin(p.Z * 48)),
            0xe4ecff,
            .9f
        );
        return s.Add(Box(At(.225f, .062f, 0), At(.130f, .064f, .230f), .020f), 0xf0304a, .6f)
            .Add(Box(At(.225f, .062f, 0), At(.132f, .067f, .080f), .012f), Gold, .6f)
            .Add(OnItsBack(Star(V.Zero, .072f, .012f, .008f)).Move(At(.225f, .136f, 0)), 0xfff6e4, .5f);
    }
}
