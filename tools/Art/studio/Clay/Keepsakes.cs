using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the friends' keepsakes rest on, in the colour of a friend's stall, and those that no emoji shows well.</summary>
static partial class Sculptures
{
    static void Keepsakes()
    {
        _makers["cushion"] = r => Carrying(r, Cushion(r.Colour(1, 0), .22f, .22f), .14f, .68f);
        _makers["rug"] = r => Carrying(r, Rug(r.Colour(1, 0)), .04f, .80f);
        _makers["helmet"] = _ => Facing(Helmet()).Sized(1.35f);
        _makers["medal"] = _ => Facing(Medal()).Sized(1.15f);
        _makers["wand"] = _ => Wand().Sized(1.3f);
    }

    /// <summary>Puts on it the sculpture that the recipe names after the colour; without one it carries the next layer.</summary>
    static Sculpture Carrying(Recipe recipe, Sculpture carrier, float high, float size) =>
        recipe.Words.Length > 2
            ? carrier.Add(Make(string.Join(':', recipe.Words[2..])), At(0, high, 0), size)
            : carrier.Seat(At(0, high, 0), size);

    static Sculpture Cushion(uint velvet, float halfWide, float halfDeep)
    {
        var s = new Sculpture().Add(Box(At(0, .08f, 0), At(halfWide, .08f, halfDeep), .075f), velvet, .2f);
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
            s.Add(Ball(At(x * (halfWide - .025f), .07f, z * (halfDeep - .025f)), .045f), Gold, .7f);
        return s;
    }

    static Sculpture Rug(uint velvet)
    {
        var s = new Sculpture().Add(Box(At(0, .025f, 0), At(.31f, .025f, .31f), .024f), velvet, .2f);
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, -1), (1, 1) })
            s.Add(Ball(At(x * .30f, .03f, z * .30f), .035f), Gold, .7f);
        return s;
    }

    static Sculpture Helmet()
    {
        const uint steel = 0x4f9a62;
        return new Sculpture()
            .Add(Cone(At(0, .02f, 0), .285f, .215f, .08f, .024f), steel, .5f)
            .Add(Egg(At(0, .10f, 0), At(.225f, .225f, .235f)).Grounded(), steel, .5f)
            .Add(Ring(At(0, .125f, 0), .222f, .020f), Gold, .7f)
            .Add(Star(V.Zero, .085f, .022f, .012f).Turn(V.Zero, -.45f, 0, 0).Move(At(0, .225f, .205f)), Gold, .7f);
    }

    static Sculpture Wand()
    {
        V low = At(0, .045f, .42f),
            tip = At(0, .075f, -.26f);
        return new Sculpture()
            .Add(Rod(low, tip, .048f), 0x3b2470, .6f)
            .Add(Rod(low, low + (tip - low) * .16f, .057f), White, .5f)
            .Add(Star(V.Zero, .215f, .045f, .030f).Turn(V.Zero, -1.1f, MathF.PI / 4, 0).Move(tip + At(0, .07f, 0)), 0xffd23c, .6f, .15f);
    }

    /// <summary>It lies on its back, on a ribbon that closes to a loop.</summary>
    static Sculpture Medal()
    {
        V at = At(0, -.23f, 0);
        const float half = .046f;
        var bow = Enumerable.Range(0, 33).Select(i => -.5f + i * (MathF.PI + 1) / 32);
        var loop = Polygon([(0, -.06f), .. bow.Select(a => (.165f * MathF.Cos(a), .10f + .11f * MathF.Sin(a)))]);
        V red = Colour.Light(0xf0385c),
            white = Colour.Light(White),
            blue = Colour.Light(0x3f8cf0);
        static Solid Lay(Solid solid) => solid.Turn(V.Zero, -MathF.PI / 2, 0, 0).Move(At(0, .04f, 0));
        return new Sculpture()
            .Add(
                Lay(Plate((x, y) => MathF.Abs(loop(x, y)) - half, V.Zero, .022f, .85f, .008f)),
                p => loop(p.X, -p.Z) switch
                {
                    > half / 3 => blue,
                    > -half / 3 => white,
                    _ => red,
                },
                .2f
            )
            .Add(Lay(Disc(at, .20f, .035f, .02f)), 0xffa52e, .5f)
            .Add(Lay(Disc(at + At(0, 0, .012f), .155f, .032f, .012f)), 0xffc04a, .5f)
            .Add(Lay(Star(at + At(0, 0, .045f), .095f, .016f, .010f)), 0x7a3a4c, .3f)
            .Add(Lay(Ball(at + At(0, .205f, .01f), .036f)), Gold, .6f);
    }
}
