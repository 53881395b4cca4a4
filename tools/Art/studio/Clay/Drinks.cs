/*
 * Builds the drinks as sculptures of simple solids and enters them in the shared _makers table.
 * Drinks() stores only functions, so it has to run before a drink is looked up, and each call of a
 * stored function models the drink afresh. A builder stacks its parts upward along Y from near
 * zero. Add changes the sculpture it is called on and also returns one, so long chains and bare
 * calls inside loops both work. Slice and DrinkingStraw serve several builders, and Slice gives a
 * colour for a point, not a shape.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    /// <summary>
    /// Assigning through the indexer means that a name already in the table is silently replaced.
    /// JuiceBox is entered without Facing and puts its picture on its +Z and +X walls itself.
    /// </summary>
    static void Drinks()
    {
        _makers["lemontea"] = _ => Facing(LemonTea());
        _makers["cocoa"] = _ => Facing(Cocoa());
        _makers["punch"] = _ => Facing(Punch());
        _makers["lemonade"] = _ => Facing(Lemonade());
        _makers["pearltea"] = _ => Facing(PearlTea());
        _makers["juicebox"] = _ => JuiceBox();
        _makers["mintcup"] = _ => Facing(MintCup());
    }

    /// <summary>The colours of a slice of lemon, whether it lies or stands.</summary>
    static Func<V, V> Slice(V at, float radius, uint rind, uint flesh)
    {
        // The three colours are converted once here, because the function returned below runs for
        // each point that is coloured.
        V outside = Colour.Light(rind),
            pith = Colour.Light(0xfffbe0),
            inside = Colour.Light(flesh);
        return p =>
        {
            var q = p - at;
            // A lying slice varies in X and Z and a standing one in X and Y. The remaining offset
            // stays near zero within the thin disc, so the sum Y + Z gives a usable angle for
            // both. The centre passed in must therefore lie within the disc's thickness.
            float far = q.Length() / radius,
                angle = MathF.Atan2(q.Y + q.Z, q.X);
            // The sine of three times the angle is zero in six directions, which gives six
            // segments. Multiplying by the distance keeps the walls between them about equally
            // wide from the middle to the peel. Within .10 of the centre the test holds at any
            // angle, so the middle is a spot of pith.
            return far > .86f ? outside
                : far > .74f || far * MathF.Abs(MathF.Sin(angle * 3)) < .10f ? pith
                : inside;
        };
    }

    /// <summary>
    /// Both rods share the knee, and the small melt rounds the bend. The stripes count along Y and
    /// partly along X, so they go on changing in the flatter upper part too.
    /// </summary>
    static Sculpture DrinkingStraw(this Sculpture s, V from, V knee, V end, uint colour) =>
        s.Add(Melt(.01f, Rod(from, knee, .030f), Rod(knee, end, .030f)), Stripes(colour, White, p => (p.Y + p.X * .6f) * 9), .4f);

    static Sculpture LemonTea()
    {
        const uint glaze = 0x35b8c4;
        // The disc below starts .015 under this point and is .025 thick, so the point lies inside
        // it, as Slice needs.
        V lemon = At(-.05f, .345f, .03f);
        return Make("plate")
            .Add(Cone(At(0, .05f, 0), .15f, .245f, .24f, .03f), glaze, .5f)
            .Add(Ring(At(0, .33f, 0), .255f, .026f), 0xfff0c0, .6f)
            .Add(Cylinder(At(0, .31f, 0), .24f, .025f, .005f), 0xc8641a, .8f, .15f)
            .Add(Cylinder(lemon - At(0, .015f, 0), .135f, .025f, .006f), Slice(lemon, .135f, 0xffc81e, 0xffe45a), .4f)
            .Add(Ring(V.Zero, .080f, .030f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(.285f, .20f, 0)).Turn(V.Zero, 0, -.5f, 0), glaze, .5f);
    }

    /// <summary>A tall mug under cream, with marshmallows and a stick of chocolate.</summary>
    static Sculpture Cocoa()
    {
        const uint glaze = 0xe8343c;
        // The cocoa, cream, marshmallows and chocolate are all placed relative to this height, so
        // changing it carries them along with the wall.
        const float rim = .385f;
        var s = Make("plate")
            .Add(Cylinder(At(0, .05f, 0), .215f, rim - .05f, .05f), p => MathF.Abs(p.Y - .20f) < .030f ? Colour.Light(White) : Colour.Light(glaze), .7f)
            .Add(Ring(At(0, rim, 0), .200f, .026f), 0xfff0dc, .6f)
            .Add(Cylinder(At(0, rim - .03f, 0), .19f, .035f, .005f), 0x7a3a20, .9f, .05f)
            .Add(Ring(V.Zero, .100f, .034f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(.255f, .220f, 0)).Turn(V.Zero, 0, -.5f, 0), glaze, .7f)
            .Add(
                Melt(
                    .03f,
                    Ring(At(-.02f, rim + .025f, -.02f), .085f, .055f),
                    Ring(At(-.02f, rim + .080f, -.02f), .045f, .046f),
                    Ball(At(-.02f, rim + .135f, -.02f), .036f)
                ),
                0xfffaf0,
                .5f
            )
            .Add(Rod(At(.08f, rim, -.08f), At(.17f, rim + .23f, -.13f), .030f), Caramel, .6f);
        // Each marshmallow is modelled around the origin, from -.03 to .032, so that it tilts
        // about its own middle before it is moved. The sideways tilt grows with x: -.085 gives
        // -.255, .130 gives .39.
        foreach (var (x, z, colour) in new[] { (-.085f, .120f, 0xffb8ccu), (.055f, .130f, 0xfffaf0u), (.130f, .045f, 0xffb8ccu) })
            s.Add(Cylinder(At(0, -.03f, 0), .044f, .062f, .022f).Turn(V.Zero, .3f, 0, x * 3).Move(At(x, rim + .020f, z)), colour, .3f);
        return s;
    }

    static Sculpture Punch()
    {
        // Seen from above, this point is about .177 from the axis, which puts the slice on the
        // glass rim of radius .175.
        V lime = At(-.17f, .58f, .05f);
        return new Sculpture()
            .Add(Cone(V.Zero, .15f, .04f, .05f, .014f), PaleGlass, .9f, .1f)
            .Add(Cylinder(At(0, .04f, 0), .035f, .10f, .01f), PaleGlass, .9f, .1f)
            .Add(
                Melt(.05f, Egg(At(0, .29f, 0), At(.19f, .17f, .19f)), Cone(At(0, .36f, 0), .14f, .17f, .18f, .02f)),
                Rise(0xf0304a, 0xffb62e, .14f, .48f),
                .9f,
                .12f
            )
            .Add(Ring(At(0, .555f, 0), .175f, .020f), PaleGlass, .9f, .1f)
            .Add(Disc(lime, .10f, .018f, .008f), Slice(lime, .10f, 0x3f9a34, 0xb4e05a), .4f)
            .DrinkingStraw(At(.05f, .50f, 0), At(.10f, .70f, -.02f), At(.21f, .75f, -.02f), Berry);
    }

    static Sculpture Lemonade()
    {
        // The cup's wall is about .179 from the axis at this height, so a centre at .205 holds the
        // slice just in front of it.
        V lemon = At(0, .24f, .205f);
        return new Sculpture()
            .Add(Cone(V.Zero, .145f, .205f, .42f, .02f), 0xffd21e, .4f)
            .Add(Disc(lemon, .115f, .02f, .01f), Slice(lemon, .115f, 0xfff8ee, 0xffe45a), .4f)
            .Add(Cylinder(At(0, .42f, 0), .245f, .05f, .02f), White, .5f)
            .Add(Cylinder(At(0, .46f, 0), .185f, .045f, .018f), White, .5f)
            .DrinkingStraw(At(.02f, .48f, 0), At(.04f, .65f, 0), At(.15f, .70f, 0), Berry);
    }

    static Sculpture PearlTea()
    {
        var s = new Sculpture().Add(Cone(V.Zero, .145f, .205f, .42f, .02f), Rise(0xff9a62, 0xffd9a8, .05f, .42f), .8f, .08f);
        for (int row = 0; row < 2; row++)
        for (int i = 0; i < 5 - row; i++)
        {
            // The lower row has five pearls at angles from -1.1 to 1.1 and the upper has four from
            // -.825 to .825, half a step between them. Angle zero points to +Z, so the back stays
            // empty.
            float a = (i - 2 + row * .5f) * .55f,
                y = .07f + row * .085f,
                r = .145f + y * .14f - .022f;
            s.Add(Ball(At(MathF.Sin(a) * r, y, MathF.Cos(a) * r), .052f), 0x4a2a3a, .8f);
        }
        return s.Add(Ring(At(0, .43f, 0), .215f, .028f), PaleGlass, .9f, .1f)
            .Add(Egg(At(0, .43f, 0), At(.20f, .16f, .20f)), PaleGlass, .9f, .15f)
            .Add(Rod(At(0, .50f, 0), At(.05f, .78f, 0), .038f), 0x8b56e2, .5f);
    }

    /// <summary>An apple on both walls that the player sees.</summary>
    static Sculpture JuiceBox()
    {
        const float half = .165f,
            high = .46f;
        V green = Colour.Light(0x3fbf5a),
            cream = Colour.Light(0xfff4c8);
        // The apple is modelled once, flat in the XY plane. It reaches from about .078 below its
        // centre to .123 above, so at height .215 it stays within the cream band between .10 and
        // .36.
        var apple = new Sculpture()
            .Add(Melt(.02f, Egg(At(-.036f, 0, 0), At(.066f, .078f, .020f)), Egg(At(.036f, 0, 0), At(.066f, .078f, .020f))), Berry, .6f)
            .Add(Rod(At(0, .060f, 0), At(.012f, .112f, .004f), .011f), DarkWood, .2f)
            .Add(Egg(At(.050f, .100f, .004f), At(.038f, .020f, .012f)), 0x2f9a3a, .4f);
        return new Sculpture()
            .Add(Box(At(0, high / 2, 0), At(half, high / 2, half), .028f), p => p.Y is > .10f and < .36f ? cream : green, .4f)
            .Add(apple, At(0, .215f, half))
            .Add(apple, At(half, .215f, 0), 1, MathF.PI / 2)
            .Add(Cylinder(At(.02f, high - .005f, -.02f), .050f, .014f, .005f), Silver, .8f)
            .DrinkingStraw(At(.02f, high, -.02f), At(.02f, high + .17f, -.02f), At(.13f, high + .23f, -.13f), Berry);
    }

    static Sculpture MintCup()
    {
        var gourd = Melt(.04f, Egg(At(0, .18f, 0), At(.235f, .20f, .235f)), Cylinder(At(0, .28f, 0), .18f, .10f, .01f)).Grounded();
        var s = new Sculpture()
            .Add(gourd, Rise(0x7a3f28, 0xc47a4a, 0, .34f), .5f)
            .Add(Ring(At(0, .395f, 0), .185f, .030f), Silver, .8f)
            .Add(Cylinder(At(0, .38f, 0), .17f, .025f, .005f), 0xb8e05a, .5f, .1f)
            .Add(Rod(At(.06f, .38f, -.04f), At(.17f, .66f, -.07f), .028f), Silver, .8f)
            .Add(Ball(At(.135f, .57f, -.06f), .042f), Gold, .7f);
        foreach (var (x, z, turn) in new[] { (-.11f, .03f, .5f), (.01f, .08f, -.5f), (-.05f, -.05f, 1.5f) })
            s.Add(Egg(V.Zero, At(.085f, .022f, .050f)).Turn(V.Zero, .25f, turn, .2f).Move(At(x, .43f, z)), 0x2fa84a, .4f);
        return s;
    }
}
