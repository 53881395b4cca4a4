/*
 * Builds a bicycle and a motor scooter and registers a maker for each. Both face along positive x
 * and stand on y = 0, with z across. The bicycle hangs on a few named joints, such as hubs,
 * pedals, saddle and head, from which frame, bars and seat are measured, so moving a joint carries
 * its parts along. The motor scooter takes its wheels from Tyre and places most of its body by
 * plain coordinates.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the post rides on; both drive to the lower right, with letters aboard.</summary>
static partial class Sculptures
{
    static void TwoWheelers()
    {
        _makers["bicycle"] = _ => Bicycle().Sized(1.28f);
        _makers["motorscooter"] = _ => MotorScooter().Sized(1.28f);
    }

    static Sculpture Bicycle()
    {
        const uint red = 0xf0384a;
        const float tyre = .034f,
            radius = .165f;
        V back = At(-.245f, radius + tyre, 0),
            front = At(.245f, radius + tyre, 0),
            pedals = At(-.03f, .165f, 0),
            saddle = At(-.175f, .415f, 0),
            head = At(.155f, .46f, 0);
        var s = new Sculpture();
        foreach (V hub in new[] { back, front })
        {
            // Turns about the origin, so a ring must be built there, stood up and only then moved
            // to its hub. The hub height radius + tyre puts the bottom of the tyre at y = 0.
            static Solid Upright(Solid wheel) => wheel.Turn(V.Zero, MathF.PI / 2, 0, 0);
            s.Add(Upright(Ring(V.Zero, radius, tyre)).Move(hub), Rubber, .3f)
                .Add(Upright(Ring(V.Zero, radius - tyre, .016f)).Move(hub), White, .5f)
                .Add(Disc(hub, .036f, .038f, .012f), Gold, .7f);
            // Three rods through the hub make six spokes, 60 degrees apart. The half step starts
            // them at 30 degrees.
            for (int i = 0; i < 3; i++)
                s.Add(Rod(At(-radius + tyre, 0, 0), At(radius - tyre, 0, 0), .009f).Turn(V.Zero, 0, 0, (i + .5f) * MathF.PI / 3).Move(hub), White, .5f);
        }
        // One Melt joins the tubes into a single red frame. Offsets that are subtracted flip both
        // signs: saddle - (-.02, .05) lies .02 further forward and .05 lower.
        s.Add(
                Melt(
                    .015f,
                    Rod(back, pedals, .022f),
                    Rod(back, saddle - At(-.02f, .05f, 0), .020f),
                    Rod(pedals, saddle, .026f),
                    Rod(pedals, head - At(-.01f, .06f, 0), .028f),
                    Rod(saddle - At(-.015f, .05f, 0), head, .028f),
                    Rod(front, head + At(-.02f, .06f, 0), .026f)
                ),
                red,
                .5f
            )
            .Add(Disc(pedals, .058f, .036f, .012f), Gold, .7f)
            .Add(Rod(pedals + At(0, 0, .045f), pedals + At(.055f, -.055f, .050f), .014f), 0xdfe5f2, .7f)
            .Add(Box(pedals + At(.06f, -.065f, .085f), At(.036f, .014f, .034f), .012f), Rubber, .3f)
            .Add(
                Melt(.03f, Egg(saddle + At(-.03f, .035f, 0), At(.075f, .036f, .070f)), Egg(saddle + At(.04f, .035f, 0), At(.065f, .026f, .032f))),
                0x8a4f33,
                .4f
            )
            .Add(Rod(At(-.10f, .14f, .03f), At(-.17f, .012f, .13f), .013f), 0xdfe5f2, .7f);
        V bar = head + At(-.025f, .155f, 0);
        // Starts at y = .51, just below the fork's upper end at .52, so the stem grows out of the
        // frame without a gap.
        s.Add(Rod(head + At(-.02f, .05f, 0), bar, .020f), 0xdfe5f2, .7f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(bar, bar + At(-.01f, .025f, side * .10f), .018f), 0xdfe5f2, .7f)
                .Add(Rod(bar + At(-.01f, .025f, side * .10f), bar + At(-.025f, .02f, side * .155f), .027f), 0xff8a3a, .4f);
        // the basket over the front wheel
        V basket = At(.30f, .475f, 0);
        // The inner box is raised by .05 to hollow out the basket: it cuts through the top, leaves
        // a floor of .066 - .02 = .046 and walls of .025.
        return s.Add(Box(basket, At(.085f, .066f, .105f), .025f) - Box(basket + At(0, .05f, 0), At(.060f, .07f, .080f), .01f), 0xf0b460, .2f)
            .Add(Envelope(.085f), basket + At(.005f, .065f, .035f), 1, .35f)
            .Add(Envelope(.080f, 0x3797ee), basket + At(0, .06f, -.035f), 1, .6f);
    }

    static Sculpture MotorScooter()
    {
        const uint red = 0xf0384a,
            chrome = 0xdfe5f2;
        var s = new Sculpture();
        Tyre(s, -.23f, 0, .110f, .050f, 0xfff4de);
        Tyre(s, .27f, 0, .110f, .050f, 0xfff4de);
        // The front mudguard is an egg with a disc taken out around the wheel's own centre. The
        // disc's radius .112 clears the .110 tyre by .002, and its half width .2 passes right
        // through the egg, so a change to the wheel must be made here too.
        s.Add(
                Melt(
                    .045f,
                    Egg(At(-.20f, .255f, 0), At(.185f, .115f, .120f)),
                    Box(At(.03f, .125f, 0), At(.16f, .032f, .095f), .028f),
                    Box(V.Zero, At(.030f, .170f, .130f), .028f).Turn(V.Zero, 0, 0, .22f).Move(At(.170f, .300f, 0))
                ),
                red,
                .55f
            )
            .Add(Egg(At(.27f, .185f, 0), At(.125f, .085f, .068f)) - Disc(At(.27f, .110f, 0), .112f, .2f, .004f), red, .55f)
            .Add(Box(At(.03f, .152f, 0), At(.105f, .012f, .070f), .010f), Rubber, .2f)
            .Add(Egg(At(-.09f, .365f, 0), At(.110f, .044f, .088f)), 0xf0b068, .4f);
        // the head with its lamp
        V head = At(.115f, .580f, 0);
        s.Add(Rod(At(.14f, .43f, 0), head, .032f), red, .5f).Add(Egg(head + At(.015f, .01f, 0), At(.075f, .058f, .070f)), red, .55f);
        s.Add(Ball(head + At(.068f, .012f, 0), .040f), 0xfff0a0, .8f, .4f).Add(Rod(head + At(0, .01f, -.13f), head + At(0, .01f, .13f), .018f), chrome, .7f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(head + At(-.01f, .01f, side * .10f), head + At(-.02f, .01f, side * .16f), .029f), Rubber, .4f);
        // the post's box behind the seat
        V box = At(-.285f, .425f, 0);
        // The lid reaches .009 past the box on all four sides. It begins at .062 - .022 = .040
        // above the box's centre, below the top at .070, so the two overlap.
        return s.Add(Box(At(-.27f, .355f, 0), At(.08f, .020f, .07f), .012f), chrome, .7f)
            .Add(Box(box, At(.085f, .070f, .100f), .024f), Gold, .4f)
            .Add(Box(box + At(0, .062f, 0), At(.094f, .022f, .109f), .018f), 0xffd970, .4f)
            .Add(Envelope(.054f), box + At(0, -.014f, .098f));
    }
}
