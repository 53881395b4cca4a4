/*
 * Makes the pictures of ink, in growing vessels. Inks puts two makers into _makers; the red one
 * calls Drop, the other hands the number from the request to Ink, which picks a drop, a bottle, a
 * square pot, a globe, a jug or a fountain. Level 1 borrows Drop with violet colours, so a change
 * to Drop shows in both inks. The vessels stand on y = 0 and are built round the y axis, with
 * their details on the +z side.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Ink, from the drop to the fountain.</summary>
static partial class Sculptures
{
    static void Inks()
    {
        _makers["redink"] = _ => Facing(Drop(0xb01040, 0xc81a48, 0xea2450, 0xfa4468)).Sized(1.5f);
        // The fountain is by far the widest, with a foot of radius .33, and gets a smaller scale.
        // The 6 here belongs to the default branch in Ink.
        _makers["ink"] = r => Facing(Ink(r.Number(1))).Sized(r.Number(1) == 6 ? 1.15f : 1.5f);
    }

    /// <summary>A drop that has just met its puddle.</summary>
    static Sculpture Drop(uint deep, uint puddle, uint colour, uint light)
    {
        // The ball's lowest point is .185 - .150 = .035, just over the puddle's .028. Raise or
        // lower it and the drop leaves the puddle or sinks into it.
        V ball = At(0, .185f, 0);
        // The puddle is two flat eggs melted together, the drop a ball melted with a rod that
        // narrows to a tip. The gleam is tilted at the origin before it moves, so that it turns
        // about its own middle.
        return new Sculpture()
            .Add(Melt(.08f, Egg(V.Zero, At(.20f, .028f, .18f)), Egg(At(.11f, 0, .09f), At(.11f, .026f, .08f))).Grounded(), puddle, .95f, .12f)
            .Add(Melt(.06f, Ball(ball, .150f), Rod(ball, ball + At(0, .29f, 0), .125f, .008f)), Rise(deep, light, .04f, .42f), 1f, .14f)
            .Add(Egg(V.Zero, At(.020f, .052f, .010f)).Turn(V.Zero, -.25f, 0, -.35f).Move(ball + At(-.085f, .045f, .118f)), 0xffffff, .5f, .8f)
            .Add(Ball(ball + At(-.095f, -.035f, .112f), .014f), 0xffffff, .5f, .8f)
            .Add(Ball(At(-.205f, .030f, .12f), .036f), colour, 1f, .14f)
            .Mark(ball + At(0, .065f, .15f), .21f);
    }

    /// <summary>
    /// Levels 2 to 5 add to s and share the ink colouring; level 1 returns at once, and any number
    /// without a case of its own gets the fountain.
    /// </summary>
    static Sculpture Ink(int level)
    {
        const uint violet = 0x7a3ff0,
            glass = 0xeadfff;
        var s = new Sculpture();
        // Colours a point by its height. It is called as a function inside the painters below, so
        // that ink and glass can share one solid.
        var ink = Rise(0x4a1fb8, 0xa06aff, 0, .34f);
        switch (level)
        {
            case 1:
                return Drop(0x4a1fb8, 0x5a2ad0, violet, 0xa878ff);
            case 2:
                // There is no separate body of ink: the bottle is painted as ink below .24 and as
                // glass above. To fill it higher, change that number only.
                s.Add(Cylinder(V.Zero, .095f, .34f, .05f), p => p.Y < .24f ? ink(p) : Colour.Light(glass), .95f, .12f)
                    .Add(Cylinder(At(0, .33f, 0), .045f, .06f, .01f), glass, .9f)
                    .Add(Ring(At(0, .385f, 0), .050f, .013f), Gold, .7f)
                    .Add(Cylinder(At(0, .385f, 0), .042f, .065f, .012f), 0xc98a52, .1f);
                break;
            case 3:
                s.Add(Box(At(0, .12f, 0), At(.17f, .12f, .17f), .045f), p => p.Y < .225f ? ink(p) : Colour.Light(0xb88aff), .95f, .12f)
                    .Add(Cylinder(At(0, .235f, 0), .085f, .05f, .01f), glass, .9f)
                    .Add(Ring(At(0, .285f, 0), .092f, .020f), Gold, .7f)
                    .Add(Ball(At(0, .34f, 0), .072f), Gold, .7f);
                // The label is laid on the front face at z = .17, and the small drop, an egg with
                // a cone on it, stands out a little further.
                s.Add(Box(At(0, .115f, .168f), At(.085f, .058f, .010f), .01f), 0xfff3dc)
                    .Add(Egg(At(0, .105f, .182f), At(.022f, .028f, .008f)), violet, .5f)
                    .Add(Cone(At(0, .118f, .182f), .018f, .002f, .036f, .003f), violet, .5f);
                break;
            case 4:
                s.Add(Ball(At(0, .20f, 0), .20f), p => p.Y < .27f ? ink(p) : Colour.Light(glass), 1f, .14f)
                    .Add(Cylinder(At(0, .36f, 0), .058f, .13f, .01f), glass, .9f)
                    .Add(Ring(At(0, .405f, 0), .064f, .018f), Gold, .7f)
                    .Add(Ring(At(0, .495f, 0), .062f, .016f), glass, .9f)
                    .Add(Cylinder(At(0, .49f, 0), .050f, .075f, .015f), 0xc98a52, .1f)
                    .Add(Ring(At(0, .02f, 0), .12f, .024f), Gold, .7f);
                // The bubbles sit at z = .175 so that they break through the globe and can be
                // seen: the first reaches .197 where the glass lies at about .185. Their heights
                // keep them below the ink line at .27.
                foreach (var (x, y, k) in new[] { (-.07f, .17f, .022f), (.05f, .12f, .017f), (.08f, .21f, .014f) })
                    s.Add(Ball(At(x, y, .175f), k), 0xd9b8ff, .9f, .5f);
                break;
            case 5:
                // The hollow starts at .42 and runs on past the rim at .49, which leaves the mouth
                // open. The ink lies in it from .425 to .46, below the rim.
                s.Add(
                        Melt(.05f, Egg(At(0, .20f, 0), At(.19f, .18f, .19f)), Cone(At(0, .33f, 0), .105f, .13f, .16f, .01f))
                            - Cone(At(0, .42f, 0), .085f, .115f, .12f, .005f),
                        0xdfe4f4,
                        .85f
                    )
                    .Add(Cylinder(At(0, .425f, 0), .105f, .035f, .005f), violet, .95f, .35f)
                    .Add(Cylinder(V.Zero, .115f, .035f, .012f), 0xdfe4f4, .85f);
                // The rods of the handle share their end points, and the melting rounds the
                // corners between them.
                s.Add(
                        Melt(
                            .02f,
                            Rod(At(.12f, .45f, 0), At(.25f, .38f, 0), .021f),
                            Rod(At(.25f, .38f, 0), At(.25f, .22f, 0), .021f),
                            Rod(At(.25f, .22f, 0), At(.17f, .14f, 0), .021f)
                        ),
                        0xdfe4f4,
                        .85f
                    )
                    .Add(Cone(V.Zero, .05f, .02f, .09f, .01f).Turn(V.Zero, 0, 0, 1.0f).Move(At(-.10f, .45f, 0)), 0xdfe4f4, .85f)
                    .Add(Ring(At(0, .30f, 0), .142f, .015f), Gold, .7f)
                    .Gem(0x9a5cff, At(0, .16f, .165f), At(0, .4f, 1), .038f, .06f);
                break;
            default:
                // The basin is hollowed from .12 up to its rim at .16, and the ink's surface at
                // .138 lies between the two.
                s.Add(Cylinder(V.Zero, .33f, .05f, .02f), Gold, .65f)
                    .Add(Cone(At(0, .04f, 0), .24f, .33f, .12f, .02f) - Cylinder(At(0, .12f, 0), .285f, .1f, .01f), 0xffcb45, .65f)
                    .Add(Cylinder(At(0, .08f, 0), .29f, .058f, .01f), violet, .95f, .3f);
                // The same build, smaller: hollow from .37, rim at .40, ink up to .385.
                s.Add(Cylinder(At(0, .10f, 0), .055f, .25f, .01f), Gold, .65f)
                    .Add(Cone(At(0, .33f, 0), .11f, .19f, .07f, .015f) - Cylinder(At(0, .37f, 0), .155f, .08f, .01f), 0xffcb45, .65f)
                    .Add(Cylinder(At(0, .34f, 0), .16f, .045f, .01f), violet, .95f, .3f)
                    .Add(Cylinder(At(0, .36f, 0), .032f, .14f, .01f), Gold, .65f)
                    .Add(Ball(At(0, .52f, 0), .050f), 0xb88aff, .95f, .4f);
                // Eight jets run over the upper rim: at .215 out, with a thickness of .020, they
                // just clear its .19. They fall to .14, where the lower ink begins, still well
                // within that basin.
                for (int i = 0; i < 8; i++)
                {
                    float a = i * MathF.Tau / 8 + .2f;
                    V d = At(MathF.Cos(a), 0, MathF.Sin(a));
                    s.Add(
                        Melt(
                            .02f,
                            Rod(At(0, .385f, 0) + d * .165f, At(0, .37f, 0) + d * .215f, .020f),
                            Rod(At(0, .37f, 0) + d * .215f, At(0, .14f, 0) + d * .235f, .020f, .015f)
                        ),
                        0x9a62ff,
                        .95f,
                        .3f
                    );
                }
                break;
        }
        return s;
    }
}
