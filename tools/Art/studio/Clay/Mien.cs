using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>
/// What a face says while its owner is silent. It lies on a head of radius one that looks along z, so his left is on the
/// player's right.
/// </summary>
sealed record Mien(Sculpture Mouth, Brow Right = default, Brow Left = default)
{
    /// <summary>How much of his eyes the upper lids cover.</summary>
    public float Lids { get; init; }

    /// <summary>A mouth that shows its upper teeth and the tongue.</summary>
    /// <param name="lip">The radius of the ball that presses the upper lip into it: a small one bends it, a large one leaves it straight.</param>
    /// <param name="aside">How far it has slipped towards his left, where it also rises.</param>
    public static Sculpture Open(float half, float depth, float lip = .56f, float teeth = .065f, float aside = 0)
    {
        const float corner = -.40f;
        Solid Set(Solid solid) => solid.Turn(At(0, corner, .76f), 0, 0, aside * 2).Move(At(aside, 0, 0));
        V press = At(0, corner + lip, .80f);
        return Hollow(
            Set(Egg(At(0, -.36f, .76f), At(half, depth, .14f)) - Ball(press, lip)),
            Set(Egg(At(0, -.36f - depth, .80f), At(half * .61f, .13f, .3f))),
            Set(Ball(press, lip + teeth))
        );
    }

    /// <summary>A laugh that is wide above and pointed below.</summary>
    public static Sculpture Pointed(float half, float depth)
    {
        const float top = -.33f,
            round = .06f,
            lip = .75f;
        var outline = Polygon((-half + round, top - round), (half - round, top - round), (.03f, top - depth), (-.03f, top - depth));
        V press = At(0, top - .05f + lip, .80f);
        return Hollow(
            (Egg(At(0, -.36f, .76f), At(half, depth, .12f) * 1.25f) & new Solid(p => outline(p.X, p.Y) - round, At(0, top, .80f), 1)) - Ball(press, lip),
            Egg(At(0, top - depth - .03f, .80f), At(half * .7f, .13f, .3f)),
            Ball(press, lip + .06f)
        );
    }

    static Sculpture Hollow(Solid mouth, Solid tongue, Solid teeth) => new Sculpture().Add(mouth, Marked(0x8a1f4a, (tongue, 0xf0607a), (teeth, White)), 0);

    /// <summary>Lips that touch, drawn through some points from his right to his left.</summary>
    public static Sculpture Closed(params (float X, float Y)[] way) =>
        new Sculpture().Add(Curve([.. way.Select(p => Person.OnFace(p.X, p.Y))], .031f, .031f, .014f), 0x48102e, .1f);
}

/// <summary>How somebody carries one of his brows.</summary>
/// <param name="Lift">How much higher it is than that of a calm face.</param>
/// <param name="Slant">How much its inner end is lifted above that, and the outer one lowered.</param>
readonly record struct Brow(float Lift = 0, float Slant = 0);
