/*
 * Fills `_makers` with functions that build animals, and a nest with eggs, out of melted solids
 * and colour functions. For an animal, a body and a head are built apart, and `Posed` sets the
 * head's origin on the neck and turns the two. `Posed` adds the head to the very body it is given,
 * so a body must be newly built for each call, as the lambdas do. `Legs`, `Eyes`, `Coat`, `Lock`
 * and `Rainbow` are shared by several models, and the kite uses `Lock` too, so a change to them
 * shows in more than one place.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>Animals of which there are only pictures of the head. Body and head are made looking along z; a head's own middle is the origin.</summary>
static partial class Sculptures
{
    /// <summary>
    /// Noses, mouth lines and the elk's nostrils use it too, so another value recolours more than
    /// the eyes.
    /// </summary>
    const uint Eye = 0x2f2250;

    /// <summary>
    /// The point given to `Posed` is where the head's origin goes in the body's space, and must
    /// stay near the upper end of the neck. The head turns with the body, so the two angles add up:
    /// the elk's body stands at -.55 and its head at -.55 + 1.05 = .50.
    /// </summary>
    static void Animals()
    {
        _makers["fox"] = _ => Posed(Fox(), FoxHead(0xff8a2a, 0xfff0d8, .17f), At(0, .41f, .20f));
        _makers["boar"] = _ => Posed(Boar(), BoarHead(), At(0, .27f, .20f), look: .30f);
        _makers["bear"] = _ => Posed(Bear(), BearHead(0x9a5a3c, 0x9a5a3c, 0xf2c08a), At(0, .44f, .22f), look: .75f);
        _makers["elk"] = _ => Posed(Elk(), ElkHead(), At(0, .60f, .25f), -.55f, 1.05f);
        // Ears end at about .235 above the head's middle, so a limit of 1 is never reached and the
        // wolf's ears stay in the colour of its coat. The fox's .17 darkens the upper part.
        _makers["wolf"] = _ => Posed(Wolf(), FoxHead(0x8b90ad, 0xf1f0fa, 1), At(0, .52f, .08f), .05f, .45f);
        _makers["panda"] = _ => Posed(Panda(), BearHead(0xfdfaff, 0x3f3557, 0xfdfaff, isPatched: true), At(0, .47f, .03f), .50f, .2f);
        _makers["polarbear"] = _ => Posed(PolarBear(), BearHead(0xf2f6ff, 0xf2f6ff, 0xffffff), At(0, .46f, .25f), look: .75f);
        _makers["unicorn"] = _ => Posed(Unicorn(), UnicornHead(), At(0, .62f, .21f), look: .25f);
        _makers["nest"] = _ => Nest();
    }

    /// <summary>Turns the body by one angle, and the head further towards the player by another.</summary>
    static Sculpture Posed(Sculpture body, Sculpture head, V neck, float turn = -.40f, float look = .55f) =>
        new Sculpture().Add(body.Add(head, neck, 1, look), V.Zero, 1, turn);

    /// <summary>One colour where the measure is below zero, another where it is above, with a soft edge.</summary>
    static Func<V, V> Coat(uint below, uint above, Func<V, float> measure)
    {
        // Both colours are converted once, here, and not at each point that is asked for.
        V first = Colour.Light(below),
            second = Colour.Light(above);
        // The blend is .024 wide, in units of the measure. With p.Y - .10, as on the fox, the
        // first colour holds up to .088 and the second from .112.
        return p => V.Lerp(first, second, Colour.Step(-.012f, .012f, measure(p)));
    }

    /// <summary>
    /// A foot's middle lies one radius above the ground, so its round end just touches zero: .036 -
    /// .036 for the fox. The legs are a little thicker at the top, and the feet stand .01 ahead of
    /// the hips. `top` must lie inside the body for the legs to melt into it.
    /// </summary>
    static Solid[] Legs(float apart, float fore, float hind, float top, float radius) =>
        [
            .. new[] { (-1, fore), (1, fore), (-1, hind), (1, hind) }.Select(leg =>
                Rod(At(leg.Item1 * apart, top, leg.Item2), At(leg.Item1 * apart, radius, leg.Item2 + .01f), radius * 1.15f, radius)
            ),
        ];

    /// <param name="aside">By how much they look to the sides.</param>
    static void Eyes(Sculpture s, float apart, float y, float z, float size = 1, float aside = 0)
    {
        // Adds to the sculpture it is given and returns nothing.
        foreach (int side in new[] { -1, 1 })
        {
            // A unit vector in the direction the eye looks: straight along z when `aside` is 0,
            // and about (.81, 0, .58) to either side for the .95 of elk and unicorn.
            V ahead = At(side * MathF.Sin(aside), 0, MathF.Cos(aside)),
                eye = At(side * apart, y, z);
            // The lens is turned while it is still at the origin, and moved afterwards. The light
            // is pushed out along `ahead` so that it isn't buried in the lens, but its shift by
            // -.005 is the same on both sides, as from one lamp.
            s.Add(Egg(V.Zero, At(.017f, .025f, .013f) * size).Turn(V.Zero, 0, side * aside, 0).Move(eye), Eye, .8f)
                .Add(Ball(eye + ahead * .012f * size + At(-.005f, .010f, 0) * size, .006f * size), 0xffffff, .2f, .9f);
        }
    }

    static Sculpture Fox()
    {
        const uint orange = 0xff8a2a,
            dark = 0x55334a;
        var s = new Sculpture().Add(
            Melt(
                .05f,
                [
                    Egg(At(0, .26f, -.01f), At(.110f, .105f, .21f)),
                    Rod(At(0, .29f, .12f), At(0, .38f, .19f), .085f),
                    .. Legs(.065f, .13f, -.14f, .20f, .036f)
                ]
            ),
            Coat(dark, orange, p => p.Y - .10f)
        );
        s.Add(Egg(At(0, .285f, .165f), At(.070f, .105f, .070f)), 0xfff0d8, .1f);
        // The measure runs up and backwards along the tail. At the bend it is .27 + .32 - .79 =
        // -.20, so orange; at the end .42 + .46 - .79 = .09, so pale.
        return s.Add(
            Melt(.05f, Rod(At(0, .28f, -.18f), At(0, .27f, -.32f), .045f, .085f), Rod(At(0, .27f, -.32f), At(0, .42f, -.46f), .095f, .030f)),
            Coat(orange, 0xfff6e6, p => p.Y - p.Z - .79f)
        );
    }

    /// <param name="tips">How high above the head's middle its ears turn dark.</param>
    static Sculpture FoxHead(uint coat, uint cheeks, float tips)
    {
        // The pale part ends at y = -.03 at the back of the face. It climbs along the snout, to
        // about .016 at z = .19, and sinks towards the ends of the cheeks, to about -.05 at x =
        // .185.
        var s = new Sculpture().Add(
            Melt(
                .03f,
                Egg(V.Zero, At(.145f, .120f, .120f)),
                Rod(At(-.08f, -.035f, .02f), At(-.185f, -.045f, -.01f), .060f, .010f),
                Rod(At(.08f, -.035f, .02f), At(.185f, -.045f, -.01f), .060f, .010f),
                Rod(At(0, -.035f, .08f), At(0, -.050f, .19f), .062f, .030f)
            ),
            Coat(cheeks, coat, p => p.Y + .030f - .35f * MathF.Max(0, p.Z - .06f) + .10f * MathF.Abs(p.X))
        );
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .080f, .070f, 0), At(side * .118f, .225f, -.01f), .060f, .010f), Coat(coat, 0x4a3050, p => p.Y - tips))
                .Add(Rod(At(side * .080f, .085f, .030f), At(side * .108f, .165f, .022f), .034f, .008f), 0xffd0b8, .1f);
        Eyes(s, .064f, .018f, .104f, 1.1f, .45f);
        return s.Add(Egg(At(0, -.030f, .215f), At(.028f, .022f, .020f)), Eye, .8f);
    }

    static Sculpture Wolf()
    {
        const uint grey = 0x8b90ad,
            pale = 0xf1f0fa;
        // It sits: the first egg is the rump on the ground, the next rod the steep chest, then two
        // straight forelegs, and the last two eggs are the folded hind legs. `Legs` is of no use
        // here, as it makes four upright ones.
        var s = new Sculpture().Add(
            Melt(
                .05f,
                Egg(At(0, .17f, -.10f), At(.135f, .150f, .150f)),
                Rod(At(0, .26f, -.02f), At(0, .44f, .05f), .115f, .085f),
                Rod(At(-.065f, .28f, .08f), At(-.070f, .04f, .11f), .042f, .038f),
                Rod(At(.065f, .28f, .08f), At(.070f, .04f, .11f), .042f, .038f),
                Egg(At(-.125f, .09f, -.03f), At(.055f, .085f, .105f)),
                Egg(At(.125f, .09f, -.03f), At(.055f, .085f, .105f))
            ),
            grey
        );
        s.Add(Melt(.03f, Egg(At(0, .35f, .105f), At(.075f, .110f, .060f)), Rod(At(0, .30f, .13f), At(0, .20f, .12f), .050f, .012f)), pale, .1f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Egg(At(side * .072f, .030f, .135f), At(.045f, .032f, .060f)), pale)
                .Add(Egg(At(side * .145f, .028f, .06f), At(.045f, .030f, .060f)), pale);
        // The tail starts behind the body and curls forwards on the side of positive x, so x alone
        // tells how far along a point is; the pale tip begins at .23.
        return s.Add(
            Melt(
                .04f,
                Rod(At(.02f, .07f, -.20f), At(.16f, .07f, -.27f), .045f, .070f),
                Rod(At(.16f, .07f, -.27f), At(.30f, .09f, -.16f), .070f, .022f)
            ),
            Coat(grey, pale, p => p.X - .23f)
        );
    }

    static Sculpture Boar()
    {
        const uint brown = 0x8a5646,
            dark = 0x4a2f42;
        var s = new Sculpture().Add(
            Melt(
                .05f,
                [
                    Egg(At(0, .25f, -.07f), At(.140f, .135f, .22f)),
                    Egg(At(0, .30f, .08f), At(.135f, .150f, .15f)),
                    .. Legs(.080f, .11f, -.18f, .18f, .038f)
                ]
            ),
            Coat(dark, brown, p => p.Y - .075f),
            .15f
        );
        // Nine bristles from z = .17 to -.19. Their roots stay at .415 down to z = .08 and then
        // sink with the square of the distance, to about .35 at the last, so that they follow the
        // back and don't float over the rump.
        for (int i = 0; i < 9; i++)
        {
            float z = .17f - i * .045f,
                y = .415f - MathF.Pow(MathF.Max(0, .08f - z), 2) * .9f;
            s.Add(Rod(At(0, y, z), At(0, y + .055f, z - .045f), .026f, .006f), dark, .1f);
        }
        return s.Add(Rod(At(0, .30f, -.28f), At(.03f, .22f, -.33f), .014f), brown).Add(Ball(At(.03f, .21f, -.33f), .024f), dark);
    }

    static Sculpture BoarHead()
    {
        const uint brown = 0x9a6450;
        var s = new Sculpture()
            .Add(Melt(.03f, Egg(V.Zero, At(.115f, .115f, .12f)), Rod(At(0, -.02f, .05f), At(0, -.06f, .215f), .090f, .058f)), brown, .15f)
            .Add(Disc(V.Zero, .058f, .018f, .014f).Turn(V.Zero, .20f, 0, 0).Move(At(0, -.060f, .272f)), 0xff9aa8, .3f);
        // The tusk is two rods that meet at (.098, -.045, .225) with the same radius, .017: the
        // first leads out of the snout, the second upwards. Nostrils lie at z = .292, in front of
        // the disc's middle at .272.
        foreach (int side in new[] { -1, 1 })
            s.Add(Ball(At(side * .020f, -.056f, .292f), .010f), 0x8a3a5a)
                .Add(Rod(At(side * .060f, -.085f, .19f), At(side * .098f, -.045f, .225f), .020f, .017f), 0xfffaf0, .5f)
                .Add(Rod(At(side * .098f, -.045f, .225f), At(side * .100f, .025f, .215f), .017f, .005f), 0xfffaf0, .5f)
                .Add(Rod(At(side * .075f, .075f, -.01f), At(side * .125f, .165f, -.03f), .042f, .010f), brown)
                .Add(Rod(At(side * .080f, .080f, .012f), At(side * .115f, .140f, .000f), .022f, .006f), 0xff9aa8);
        Eyes(s, .080f, .025f, .078f, 1.1f, .80f);
        return s;
    }

    /// <summary>
    /// Two overlapping eggs make the back, the front one higher, so that the shoulders rise above
    /// the hips. Paws are dark below .075.
    /// </summary>
    static Sculpture Bear() =>
        new Sculpture().Add(
            Melt(
                .06f,
                [
                    Egg(At(0, .27f, -.12f), At(.165f, .155f, .20f)),
                    Egg(At(0, .33f, .06f), At(.155f, .160f, .16f)),
                    Ball(At(0, .36f, -.31f), .038f),
                    .. Legs(.100f, .11f, -.20f, .20f, .066f),
                ]
            ),
            Coat(0x6a3a34, 0x9a5a3c, p => p.Y - .075f),
            .12f
        );

    static Sculpture Panda()
    {
        const uint white = 0xfdfaff,
            black = 0x3f3557;
        // The egg rests on the ground, its middle as high as half its height. Here the coat's
        // second colour is the black one, so all above .315 becomes a dark band across the
        // shoulders, where the arms begin.
        var s = new Sculpture().Add(Egg(At(0, .215f, 0), At(.195f, .215f, .165f)), Coat(white, black, p => p.Y - .315f), .15f);
        // The hind legs lie forwards along z and end at .21 + .074 = .284; the pads at .280 show
        // on their soles. The arms come down to the front, to hold the shoot at z = .235.
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .120f, .080f, .06f), At(side * .175f, .080f, .21f), .080f, .074f), black, .2f)
                .Add(Disc(V.Zero, .042f, .012f, .010f).Turn(V.Zero, 0, side * .3f, 0).Move(At(side * .196f, .085f, .280f)), 0xffb9c8, .2f)
                .Add(Rod(At(side * .155f, .33f, .02f), At(side * .085f, .225f, .185f), .062f, .054f), black, .2f);
        // a shoot of bamboo in its paws
        s.Add(Rod(At(-.20f, .15f, .235f), At(.17f, .33f, .235f), .022f), Stripes(0x7fcf4a, 0x57a838, p => p.X * 9 + .3f), .3f);
        // Both leaves grow from one point just below the upper end of the shoot, so they must move
        // with it.
        foreach (var (x, y) in new[] { (.27f, .32f), (.20f, .44f) })
            s.Add(Blade(At(.16f, .325f, .235f), At(x, y, .25f), .030f), 0x7fcf4a, .3f);
        return s;
    }

    static Sculpture PolarBear()
    {
        const uint white = 0xf2f6ff;
        // Drawn upright and laid flat by the quarter turn about x below, which turns the outline's
        // y into z. Read the pairs as x and z seen from above.
        var shore = Polygon((-.13f, -.40f), (.17f, -.37f), (.27f, -.08f), (.19f, .28f), (-.06f, .38f), (-.26f, .18f), (-.25f, -.20f));
        var floe = Plate(shore, V.Zero, .040f, .45f, .030f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(At(0, .015f, 0));
        return new Sculpture()
            .Add(floe, Rise(0x6fc8f4, 0xe4f8ff, .015f, .05f), .8f, .1f)
            .Add(
                Melt(
                    .06f,
                    [
                        Egg(At(0, .29f, -.09f), At(.165f, .155f, .24f)),
                        Egg(At(0, .30f, .09f), At(.145f, .145f, .16f)),
                        Rod(At(0, .33f, .14f), At(0, .38f, .24f), .110f, .090f),
                        Ball(At(0, .33f, -.33f), .040f),
                        .. Legs(.095f, .13f, -.20f, .22f, .064f),
                    ]
                ),
                white,
                .15f
            );
    }

    static Sculpture BearHead(uint coat, uint ears, uint muzzle, bool isPatched = false)
    {
        // The lower, flatter egg widens the jaw; it is melted in with the skull and so has the
        // same coat.
        var s = new Sculpture().Add(Melt(.03f, Egg(V.Zero, At(.165f, .140f, .135f)), Egg(At(0, -.045f, .03f), At(.155f, .090f, .110f))), coat, .15f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Add(Ball(At(side * .125f, .115f, -.01f), .055f), ears, .15f);
            // A plain head gets inner ears, mixed from its own coat so that they suit brown and
            // white alike. A patched one gets dark patches around the eyes in their place.
            if (!isPatched)
                s.Add(Ball(At(side * .122f, .113f, .022f), .034f), Colour.Mix(coat, 0xff9a8a, .45f), .1f);
            else
                s.Add(Egg(V.Zero, At(.036f, .052f, .020f)).Turn(V.Zero, 0, side * .35f, side * .55f).Move(At(side * .070f, .012f, .122f)), ears, .2f);
        }
        s.Add(Egg(At(0, -.040f, .120f), At(.066f, .050f, .050f)), muzzle, .1f).Add(Egg(At(0, -.018f, .168f), At(.027f, .019f, .014f)), Eye, .8f);
        s.Add(Rod(At(0, -.030f, .170f), At(0, -.055f, .166f), .006f), Eye);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(0, -.055f, .167f), At(side * .026f, -.063f, .158f), .006f), Eye);
        // A patch reaches forwards to .122 + .020 = .142, so the eyes move there from .124; at the
        // usual depth they would sink into it.
        Eyes(s, isPatched ? .066f : .062f, .022f, isPatched ? .142f : .124f);
        return s;
    }

    static Sculpture Elk()
    {
        const uint brown = 0x95604e,
            pale = 0xd9b49a;
        // Three colours, which `Coat` can't give: dark hooves with a hard edge at .05, pale legs
        // up to .22, and a blend into brown that is complete at .30.
        return new Sculpture().Add(
            Melt(
                .05f,
                [
                    Egg(At(0, .41f, -.08f), At(.120f, .120f, .20f)),
                    Egg(At(0, .45f, .06f), At(.115f, .140f, .14f)),
                    Rod(At(0, .47f, .10f), At(0, .58f, .22f), .100f, .080f),
                    Rod(At(0, .45f, -.26f), At(0, .40f, -.30f), .030f, .020f),
                    .. Legs(.070f, .09f, -.19f, .36f, .030f),
                ]
            ),
            p => V.Lerp(Colour.Light(p.Y < .05f ? 0x4a2f42 : pale), Colour.Light(brown), Colour.Step(.22f, .30f, p.Y)),
            .15f
        );
    }

    static Sculpture ElkHead()
    {
        const uint brown = 0xa56f5a,
            antler = 0xffb866;
        // The sign of z is turned round, so the measure is below zero in front of z = .165 and the
        // first colour goes to the muzzle.
        var s = new Sculpture()
            .Add(
                Melt(.03f, Egg(At(0, .01f, 0), At(.088f, .090f, .095f)), Rod(At(0, 0, .05f), At(0, -.060f, .200f), .070f, .072f)),
                Coat(0xc9967c, brown, p => .165f - p.Z),
                .15f
            )
            .Add(Rod(At(0, -.09f, .02f), At(0, -.18f, .03f), .034f, .020f), 0x7a4a40);
        foreach (int side in new[] { -1, 1 })
        {
            s.Add(Ball(At(side * .034f, -.042f, .258f), .012f), Eye)
                .Add(Rod(At(side * .070f, .050f, -.03f), At(side * .165f, .065f, -.05f), .034f, .014f), brown);
            // From the brow outwards and then up. Each neighbouring pair of points becomes one
            // rod; the beam is thickest at the second point, where two rods meet with .042.
            V[] beam = [
                At(side * .030f, .075f, -.01f),
                At(side * .130f, .120f, -.02f),
                At(side * .235f, .150f, -.01f),
                At(side * .315f, .250f, .02f)
            ];
            s.Add(
                Melt(.02f, [.. Enumerable.Range(0, 3).Select(i => Rod(beam[i], beam[i + 1], i == 1 ? .042f : .030f, i == 0 ? .042f : .020f))]),
                antler,
                .25f
            );
            // The tines rise from y = .135, within the thickness of the beam, and lean outwards by
            // .012. Their tops get higher towards the outside.
            foreach (var (x, top) in new[] { (.130f, .255f), (.195f, .285f), (.255f, .300f) })
                s.Add(Rod(At(side * x, .135f, -.01f), At(side * (x + .012f), top, .01f), .026f, .017f), antler, .25f);
        }
        Eyes(s, .074f, .022f, .050f, 1, .95f);
        return s;
    }

    static Sculpture Unicorn()
    {
        const uint white = 0xf6efff;
        var s = new Sculpture().Add(
            Melt(
                .045f,
                [
                    Egg(At(0, .37f, -.05f), At(.115f, .115f, .21f)),
                    Rod(At(0, .40f, .09f), At(0, .60f, .18f), .095f, .068f),
                    .. Legs(.065f, .10f, -.18f, .32f, .034f),
                ]
            ),
            Coat(0xb48cf0, white, p => p.Y - .06f),
            .3f
        );
        // mane and tail flow in one piece each, and change their colour on the way down
        V[] mane = [At(0, .70f, .14f), At(0, .67f, .08f), At(0, .59f, .035f), At(0, .50f, .005f), At(0, .42f, -.015f)],
            tail = [At(0, .40f, -.25f), At(0, .41f, -.32f), At(0, .34f, -.38f), At(0, .23f, -.37f), At(0, .14f, -.41f)];
        // The limits of `Rainbow` repeat the heights at which mane and tail run, .70 to .42 and
        // about .42 to .14. If the points move, the limits must follow, or a colour gets lost at
        // one end.
        return s.Add(Lock(mane, .068f, .045f), Rainbow(.70f, .42f), .4f).Add(Lock(tail, .036f, .066f), Rainbow(.42f, .14f), .4f);
    }

    /// <summary>
    /// Chains rods through the points and melts them together. A rod ends with the radius at which
    /// the next begins, so the joints have no step. It takes at least two points to make a rod.
    /// </summary>
    static Solid Lock(V[] way, float from, float to) =>
        Melt(.03f, [.. Enumerable.Range(0, way.Length - 1).Select(i => Rod(way[i], way[i + 1], from + (to - from) * i / way.Length, from + (to - from) * (i + 1) / way.Length))]);

    static Func<V, V> Rainbow(float top, float bottom)
    {
        V[] colours = [Colour.Light(0x4fa8ff), Colour.Light(0xa07bff), Colour.Light(0xff7be6)];
        return p =>
        {
            // Goes from 0 at the top to 2 at the bottom, and the clamp holds the end colours
            // beyond. For .70 and .42 a height of .63 gives .5, halfway between the first two
            // colours. `top` and `bottom` must differ.
            float t = Math.Clamp((top - p.Y) / (top - bottom), 0, 1) * 2;
            // Both branches give the middle colour at t = 1, so there is no seam.
            return t < 1 ? V.Lerp(colours[0], colours[1], t) : V.Lerp(colours[1], colours[2], t - 1);
        };
    }

    static Sculpture UnicornHead()
    {
        const uint white = 0xf6efff;
        // The horn is turned about its foot at the origin, then set on the brow. Its stripes are
        // measured along y plus half of z, roughly the direction in which it leans, so that they
        // run across it.
        var s = new Sculpture()
            .Add(
                Melt(.03f, Egg(V.Zero, At(.080f, .088f, .090f)), Rod(At(0, -.01f, .05f), At(0, -.065f, .165f), .062f, .052f)),
                Coat(white, 0xe6ccff, p => p.Z - .17f),
                .3f
            )
            .Add(
                Cone(V.Zero, .030f, .003f, .23f, .004f).Turn(V.Zero, .42f, 0, 0).Move(At(0, .070f, .045f)),
                Stripes(0xffc02e, 0xfff0b0, p => (p.Y + p.Z * .5f) * 16),
                .6f,
                .1f
            )
            .Add(Egg(At(0, .085f, .015f), At(.050f, .045f, .060f)), 0x4fa8ff, .4f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(side * .050f, .065f, -.02f), At(side * .072f, .155f, -.025f), .028f, .006f), white)
                .Add(Ball(At(side * .024f, -.055f, .208f), .009f), 0x9a6cc8);
        Eyes(s, .066f, .010f, .046f, 1.1f, .95f);
        return s;
    }

    static Sculpture Nest()
    {
        var s = new Sculpture().Add(Egg(At(0, .10f, 0), At(.25f, .10f, .25f)).Grounded(), 0x9a5f3c, .05f);
        uint[] twigs = [0xb8733f, 0xe6ab68, 0xc98a52, 0xf2c078];
        // Rings grow from a radius of .222 to .276 on their way up. The sine and cosine of i * 2
        // tilt each to another side, so they look laid by hand. The grooves fit 15 times into a
        // round; a number that isn't whole would leave a seam where Atan2 jumps.
        for (int i = 0; i < 4; i++)
            s.Add(
                Ring(V.Zero, .222f + .018f * i, .038f).Rough(p => .007f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 15 + p.Y * 60))
                    .Turn(V.Zero, .07f * MathF.Sin(i * 2), 0, .07f * MathF.Cos(i * 2)).Move(At(0, .040f + .052f * i, 0)),
                twigs[i],
                .1f
            );
        for (int i = 0; i < 7; i++)
        {
            // Steps of .9 radians bring seven twigs almost evenly round: the last gap is 6.28 -
            // 5.4 = .88.
            float a = i * .9f + .2f;
            V foot = At(.245f * MathF.Cos(a), .10f + .02f * (i % 3), .245f * MathF.Sin(a));
            s.Add(Rod(foot, foot + At(.115f * MathF.Cos(a + 1), .09f, .115f * MathF.Sin(a + 1)), .020f, .012f), twigs[i % 4], .1f);
        }
        // Each egg leans about a point near its foot, at .12, and is moved afterwards, so the foot
        // stays in the nest while the tip sways.
        foreach (var (x, z, lean) in new[] { (-.11f, .03f, .25f), (.07f, -.10f, -.1f), (.08f, .10f, -.3f) })
            s.Add(Egg(At(0, .19f, 0), At(.088f, .115f, .088f)).Turn(At(0, .12f, 0), 0, 0, lean).Move(At(x, 0, z)), 0x6fd0f4, .6f);
        return s;
    }
}
