/*
 * Builds eight vehicles and registers a maker for each; the handcart's alone changes the size.
 * Lengths run along x with the front at positive x, z runs across, and y = 0 is the ground. Tyre
 * and Track add wheels or rails to a Sculpture that the builder has already created, and the
 * bodies are then placed to match their heights. Box is given half sizes from its centre, while
 * Block is given full sizes and the height of its underside, so numbers cannot be carried from one
 * to the other unchanged.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What rolls, from the cart wheel to the steam engine. All drive to the lower right.</summary>
static partial class Sculptures
{
    /// <summary>
    /// Rubber also colours the tyres, pedals and grips of the two-wheelers, so a new value changes
    /// those as well.
    /// </summary>
    const uint Rubber = 0x453c60,
        Steel = 0x5a5078;

    static void Vehicles()
    {
        _makers["cartwheel"] = _ => CartWheel();
        _makers["scooter"] = _ => Scooter();
        _makers["handcart"] = _ => Handcart().Sized(1.15f);
        _makers["threewheeler"] = _ => ThreeWheeler();
        _makers["tractor"] = _ => Tractor();
        _makers["omnibus"] = _ => Omnibus();
        _makers["tram"] = _ => Tram();
        _makers["locomotive"] = _ => Locomotive();
    }

    /// <summary>
    /// Sets the centre at y = radius, so a wheel of any size rests on the ground. The hub disc
    /// stands .010 out on both sides of the tyre, but the white cap goes on the positive z side
    /// alone.
    /// </summary>
    static void Tyre(Sculpture s, float x, float z, float radius, float half, uint hub) =>
        s.Add(Disc(At(x, radius, z), radius, half, half * .6f), Rubber, .3f)
            .Add(Disc(At(x, radius, z), radius * .58f, half + .010f, .010f), hub, .5f)
            .Add(Ball(At(x, radius, z + half), radius * .22f), White, .5f);

    static void Track(Sculpture s, float half)
    {
        // Seven sleepers centred on x = 0; the outer ones lie at 3 * .29 = .87 of half, which is
        // .47 for a half of .54. Their tops are at .022 and the rails' undersides at .034 - .014 =
        // .020, so the rails bed in slightly.
        for (int i = 0; i < 7; i++)
            s.Block((i - 3) * half * .29f, 0, 0, .050f, .022f, .44f, 0xb8733f, .008f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(-half, .034f, side * .135f), At(half, .034f, side * .135f), .014f), 0xb9c0d8, .8f);
    }

    /// <summary>Leans on a chopping block.</summary>
    static Sculpture CartWheel()
    {
        // Tilts a part and then lifts it into place. Wheel parts are modelled around the origin
        // and all go through here, which keeps rim, hub and spokes in line.
        static Solid Lean(Solid part) => part.Turn(V.Zero, -.30f, 0, 0).Move(At(0, .30f, .10f));
        // Rim and iron band are discs with a smaller disc taken out. The cutting disc is thicker
        // than the part, .1 against .048 and .030, so that the hole goes right through.
        var s = new Sculpture()
            .Add(Lean(Disc(V.Zero, .285f, .048f, .020f) - Disc(V.Zero, .205f, .1f, .010f)), 0xc47a42, .25f)
            .Add(Lean(Disc(V.Zero, .302f, .030f, .010f) - Disc(V.Zero, .27f, .1f, .004f)), 0x9aa0c0, .7f)
            .Add(Lean(Disc(V.Zero, .085f, .065f, .020f)), 0xc47a42, .25f)
            .Add(Lean(Disc(V.Zero, .048f, .080f, .014f)), Gold, .7f);
        // Four rods across the hub make eight spokes. Their ends at .23 lie between the rim's
        // inner edge at .205 and its outer edge at .285, so they are buried in the wood.
        for (int i = 0; i < 4; i++)
            s.Add(Lean(Rod(At(-.23f, 0, 0), At(.23f, 0, 0), .026f).Turn(V.Zero, 0, 0, (i + .5f) * MathF.PI / 4)), 0xe8ac68, .25f);
        s.Add(Cylinder(At(.02f, 0, -.20f), .15f, .30f, .025f), 0x9a6142, .1f)
            .Add(Cylinder(At(.02f, .29f, -.20f), .130f, .018f, .006f), 0xf0cb96, .1f);
        return new Sculpture().Add(s, V.Zero, 1, .45f);
    }

    static Sculpture Scooter()
    {
        const uint blue = 0x2f9cf4;
        var s = new Sculpture();
        Tyre(s, -.29f, 0, .095f, .034f, 0xffc23a);
        Tyre(s, .30f, 0, .095f, .034f, 0xffc23a);
        s.Add(Box(At(-.02f, .110f, 0), At(.225f, .026f, .075f), .024f), blue, .5f)
            .Add(Box(At(-.03f, .138f, 0), At(.170f, .008f, .055f), .006f), 0xfff2d8)
            .Add(Melt(.03f, Rod(At(.18f, .115f, 0), At(.275f, .26f, 0), .034f), Rod(At(.30f, .12f, 0), At(.225f, .62f, 0), .030f)), blue, .5f)
            .Add(Rod(At(-.30f, .215f, 0), At(-.21f, .150f, 0), .026f), blue, .5f);
        s.Add(Rod(At(.225f, .62f, -.15f), At(.225f, .62f, .15f), .024f), 0xdfe5f2, .7f);
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(.225f, .62f, side * .12f), At(.225f, .62f, side * .18f), .036f), 0xf0483c, .4f);
        return s;
    }

    static Sculpture Handcart()
    {
        // The floor's top is at .17 + .045 = .215, which is where the milk cans stand. Boards
        // close the back and one end, and they start at .21 to overlap the floor by .005. The
        // sides towards positive z and positive x stay open.
        var s = new Sculpture()
            .Block(0, .17f, 0, .48f, .045f, .34f, 0xd59a62, .012f)
            .Block(0, .21f, -.155f, .48f, .11f, .028f, 0xc98a52, .01f)
            .Block(-.225f, .21f, 0, .028f, .11f, .34f, 0xc98a52, .01f);
        s.Wheel(At(-.03f, .145f, .215f), .145f, Side.Front).Wheel(At(-.03f, .145f, -.215f), .145f, Side.Front);
        foreach (int k in new[] { -1, 1 })
            s.Add(Rod(At(-.20f, .18f, k * .13f), At(.45f, .215f, k * .13f), .018f), Wood)
                .Add(Rod(At(.21f, .18f, k * .10f), At(.23f, .008f, k * .10f), .018f), Wood);
        s.Add(Rod(At(.43f, .215f, -.15f), At(.43f, .215f, .15f), .019f), 0xd9483c, .4f);
        foreach (var (x, z) in new[] { (-.12f, -.07f), (.08f, -.07f), (-.02f, .08f), (.16f, .07f) })
        {
            V at = At(x, .215f, z);
            // The shoulder starts .01 below the top of the can to leave no gap, and the lid begins
            // where the shoulder ends, at .13 + .045 = .175. The hoop's radius .071 lets it stand
            // out from the .070 wall.
            s.Add(Cylinder(at, .070f, .14f, .018f), 0xdfe5f2, .85f)
                .Add(Cone(at + At(0, .13f, 0), .066f, .040f, .045f, .008f), 0xdfe5f2, .85f)
                .Add(Cylinder(at + At(0, .175f, 0), .048f, .028f, .008f), 0x8fa6d0, .8f)
                .Add(Ring(at + At(0, .05f, 0), .071f, .006f), 0x8fa6d0, .8f);
        }
        return s;
    }

    static Sculpture ThreeWheeler()
    {
        const uint teal = 0x18b4b0;
        var s = new Sculpture();
        Tyre(s, -.20f, .185f, .110f, .040f, 0xffc23a);
        Tyre(s, -.20f, -.185f, .110f, .040f, 0xffc23a);
        Tyre(s, .33f, 0, .100f, .040f, 0xffc23a);
        s.Add(Box(At(-.12f, .195f, 0), At(.25f, .095f, .190f), .050f), teal, .5f)
            .Add(Melt(.06f, Box(At(.14f, .215f, 0), At(.10f, .105f, .165f), .06f), Egg(At(.29f, .225f, 0), At(.13f, .090f, .095f))), teal, .5f)
            .Add(Egg(At(.395f, .255f, 0), At(.034f, .040f, .040f)), 0xfff0a0, .8f, .5f);
        // the bench, seen under the roof
        s.Block(-.22f, .27f, 0, .17f, .070f, .32f, 0xf0603c, .03f).Block(-.33f, .27f, 0, .060f, .20f, .34f, 0xf0603c, .03f);
        // The posts lean towards each other and end at y = .60, inside the roof, whose underside
        // is at .625 - .042 = .583.
        foreach (int side in new[] { -1, 1 })
            s.Add(Rod(At(-.34f, .25f, side * .165f), At(-.32f, .60f, side * .160f), .018f), White, .4f)
                .Add(Rod(At(.19f, .27f, side * .145f), At(.12f, .60f, side * .150f), .018f), White, .4f);
        // The tilt of .21 matches the front posts, which go back .07 over a rise of .33. Change
        // the two together, or the glass will leave its frame.
        return s.Add(Box(V.Zero, At(.012f, .130f, .135f), .010f).Turn(V.Zero, 0, 0, .21f).Move(At(.155f, .44f, 0)), Glass, .8f, .25f)
            .Add(Box(At(-.10f, .625f, 0), At(.300f, .042f, .215f), .040f), 0xffc23a, .4f);
    }

    static Sculpture Tractor()
    {
        const uint green = 0x22a45c;
        var s = new Sculpture();
        foreach (int side in new[] { -1, 1 })
        {
            Tyre(s, -.19f, side * .215f, .205f, .062f, 0xffc23a);
            Tyre(s, .27f, side * .170f, .115f, .045f, 0xffc23a);
        }
        s.Block(.04f, .14f, 0, .56f, .09f, .18f, Steel, .03f).Add(Box(At(.19f, .315f, 0), At(.205f, .105f, .120f), .045f), green, .5f);
        s.Add(Box(At(.392f, .300f, 0), At(.012f, .070f, .080f), .010f), Steel, .3f);
        // The mudguard is a ring cut by a box. The ring's inner radius .222 clears the .205 tyre
        // by .017, and the box, which reaches down to .46 - .16 = .30, keeps the arc above that
        // height. The ring shares the rear wheel's centre and must follow it.
        foreach (int side in new[] { -1, 1 })
            s.Add(Ball(At(.395f, .365f, side * .085f), .028f), 0xfff0a0, .8f, .5f)
                .Add(
                    (Disc(At(-.19f, .205f, side * .215f), .250f, .075f, .020f) - Disc(At(-.19f, .205f, side * .215f), .222f, .2f, .010f))
                        & Box(At(-.19f, .46f, side * .215f), At(.3f, .16f, .1f), .01f),
                    green,
                    .5f
                );
        s.Add(Box(At(-.17f, .42f, 0), At(.155f, .19f, .135f), .035f), Glass, .8f, .2f);
        // Three corners get a post; the far one at the back, at (-.32, -.130), has none.
        foreach (var (x, z) in new[] { (-.015f, .130f), (-.015f, -.130f), (-.32f, .130f) })
            s.Add(Rod(At(x, .34f, z), At(x, .61f, z), .020f), green, .5f);
        return s.Add(Box(At(-.165f, .635f, 0), At(.205f, .034f, .180f), .032f), 0xfff8ee, .4f)
            .Add(Rod(At(.14f, .40f, .055f), At(.14f, .60f, .055f), .022f), Steel, .5f)
            .Add(Rod(At(.14f, .56f, .055f), At(.14f, .62f, .055f), .030f), Steel, .5f);
    }

    static Sculpture Omnibus()
    {
        const uint red = 0xff7a1e;
        var (paint, cream) = (Colour.Light(red), Colour.Light(0xfff4de));
        var s = new Sculpture();
        // The near side gets both wheels here, and the far side just the front one added after the
        // loop.
        foreach (float x in new[] { -.23f, .23f })
            Tyre(s, x, .140f, .090f, .040f, 0xffe0a0);
        Tyre(s, .23f, -.140f, .090f, .040f, 0xffe0a0);
        // The cream band runs from y = .355 to .415, between the window rows centred on .285 and
        // .520, and cream returns above .645 for the roof. Moving a row means moving the band.
        s.Add(Box(At(0, .375f, 0), At(.40f, .300f, .170f), .055f), p => MathF.Abs(p.Y - .385f) < .030f || p.Y > .645f ? cream : paint, .5f);
        foreach (float y in new[] { .285f, .520f })
        {
            for (int i = 0; i < 4; i++)
                s.Panel(Side.Front, -.27f + i * .18f, y, .170f, .070f, .058f, .010f, Glass, .8f, .25f);
            s.Panel(Side.Right, 0, y, .400f, .120f, .062f, .010f, Glass, .8f, .25f);
        }
        foreach (int side in new[] { -1, 1 })
            s.Add(Ball(At(.395f, .165f, side * .110f), .030f), 0xfff0a0, .8f, .5f);
        return s.Add(Box(At(.39f, .105f, 0), At(.030f, .024f, .165f), .020f), Steel, .5f);
    }

    static Sculpture Tram()
    {
        const uint yellow = 0xffbe1e;
        var (paint, cream) = (Colour.Light(yellow), Colour.Light(0xfff8ea));
        var s = new Sculpture();
        Track(s, .54f);
        foreach (float x in new[] { -.26f, .26f })
            s.Block(x, .035f, 0, .26f, .08f, .28f, Steel, .02f);
        // The paint changes at y = .255, below the windows, and the two roof boxes overlap the
        // body and one another so that no gap shows.
        s.Add(Box(At(0, .285f, 0), At(.48f, .190f, .175f), .060f), p => p.Y < .255f ? paint : cream, .5f)
            .Add(Box(At(0, .475f, 0), At(.46f, .034f, .165f), .030f), 0x2f9a86, .4f)
            .Add(Box(At(0, .515f, 0), At(.33f, .030f, .085f), .026f), 0x2f9a86, .4f)
            .Panel(Side.Front, 0, .165f, .175f, .40f, .014f, .008f, 0x2f9a86);
        for (int i = 0; i < 5; i++)
            s.Panel(Side.Front, -.328f + i * .164f, .345f, .175f, .062f, .066f, .010f, Glass, .8f, .25f);
        s.Panel(Side.Right, 0, .345f, .480f, .115f, .066f, .010f, Glass, .8f, .25f)
            .Add(Ball(At(.478f, .190f, 0), .040f), 0xfff6c0, .8f, .5f)
            .Add(Box(At(.475f, .095f, 0), At(.040f, .022f, .130f), .020f), Steel, .5f);
        // its arm reaches for the wire
        V knee = At(-.24f, .68f, 0),
            top = At(-.04f, .80f, 0);
        // The arm starts inside the upper roof, which ends at .545, folds back to the knee and
        // comes forward again to end above its own foot at x = -.04.
        return s.Add(Melt(.01f, Rod(At(-.04f, .54f, 0), knee, .018f), Rod(knee, top, .018f)), Steel, .5f)
            .Add(Rod(top + At(0, 0, -.13f), top + At(0, 0, .13f), .020f), Steel, .5f);
    }

    static Sculpture Locomotive()
    {
        const uint red = 0xe8364a,
            dark = 0x453c68;
        var s = new Sculpture();
        Track(s, .54f);
        // Wheels of both sizes stand at the same height: .045 + r puts their undersides at .045, a
        // touch below the rail tops at .034 + .014 = .048. They are modelled on the positive z
        // side alone.
        foreach (var (x, r) in new[] { (-.27f, .135f), (.02f, .135f), (.29f, .095f) })
            s.Add(Disc(At(x, .045f + r, .155f), r, .032f, .012f), red, .4f)
                .Add(Disc(At(x, .045f + r, .155f), r * .68f, .040f, .010f), dark, .4f)
                .Add(Disc(At(x, .045f + r, .155f), r * .30f, .050f, .010f), Gold, .7f);
        s.Add(Rod(At(-.27f, .145f, .215f), At(.02f, .145f, .215f), .018f), 0xdfe5f2, .8f);
        s.Block(0, .14f, 0, .88f, .09f, .26f, dark, .02f);
        s.Add(Rod(At(-.10f, .375f, 0), At(.22f, .375f, 0), .150f), red, .55f);
        // A disc faces along z, so a quarter turn about y at the origin makes it face along x
        // before it moves to the boiler's axis at y = .375.
        Solid Band(float x, float r, float half) => Disc(V.Zero, r, half, .014f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(At(x, .375f, 0));
        // The front is built in shrinking layers, each reaching further forward: to x = .385, then
        // .404, then .422. The order of the numbers matters, or a larger plate would hide a
        // smaller one.
        s.Add(Band(.325f, .162f, .060f), dark, .4f).Add(Band(.390f, .115f, .014f), 0x6a6090, .4f).Add(Band(.400f, .036f, .022f), Gold, .7f);
        foreach (float x in new[] { .02f, .16f })
            s.Add(Band(x, .158f, .014f), Gold, .7f);
        // The ball sits exactly at the cylinder's top, .49 + .075 = .565, with the same radius, so
        // the two make one smooth dome.
        s.Add(Cylinder(At(.10f, .49f, 0), .062f, .075f, .02f), Gold, .7f).Add(Ball(At(.10f, .565f, 0), .062f), Gold, .7f);
        s.Add(Cone(At(.315f, .50f, 0), .050f, .090f, .19f, .012f), dark, .4f).Add(Cylinder(At(.315f, .685f, 0), .108f, .045f, .015f), Gold, .7f);
        // the driver's cab
        s.Block(-.29f, .22f, 0, .28f, .40f, .34f, red, .03f).Add(Box(At(-.29f, .645f, 0), At(.185f, .034f, .215f), .030f), dark, .4f);
        // The depth .170 is half of the cab's .34, which lays the pane on its side wall.
        s.Panel(Side.Front, -.29f, .49f, .170f, .080f, .070f, .010f, Glass, .8f, .25f);
        // the fender before the wheels
        return s.Add(
            Box(V.Zero, At(.020f, .085f, .165f), .016f).Turn(V.Zero, 0, 0, .55f).Move(At(.465f, .115f, 0)),
            Stripes(Gold, 0xffe08a, p => p.Z * 9),
            .5f
        );
    }
}
