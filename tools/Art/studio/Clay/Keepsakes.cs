/*
 * Makes the cushion and the rug on which keepsakes are laid, and a dozen or so small objects,
 * registered in _makers by recipe name. A carrier reads its colour from the recipe and has Make
 * build whatever the rest of the recipe names, so one recipe holds another. The other objects take
 * nothing from theirs. Flat things are drawn upright as plates or discs and then laid down by
 * OnItsBack, which turns their y into -z and their front upwards; colour functions and added parts
 * reckon with that.
 */
using static Quillmere.Art.Animal;
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

/// <summary>What the friends' keepsakes rest on, in the colour of a friend's stall, and some of them.</summary>
static partial class Sculptures
{
    static void Keepsakes()
    {
        // The height is a little less than the carrier's top, .14 on a cushion .16 high and .04 on
        // a rug .05 high, so that the keepsake sinks in slightly instead of floating.
        _makers["cushion"] = r => Carrying(r, Cushion(r.Colour(1, 0), .22f, .22f), .14f, .68f);
        _makers["rug"] = r => Carrying(r, Rug(r.Colour(1, 0)), .04f, .80f);
        _makers["helmet"] = _ => new Sculpture().Add(Helmet(), V.Zero, 1.35f, .30f);
        _makers["medal"] = _ => Facing(Medal()).Sized(1.15f);
        _makers["wand"] = _ => Wand().Sized(1.3f);
        _makers["swords"] = _ => Facing(Swords()).Sized(1.5f);
        _makers["fountainpen"] = _ => FountainPen().Sized(1.6f);
        _makers["spool"] = _ => Facing(Spool()).Sized(1.55f);
        _makers["drum"] = _ => Facing(Drum()).Sized(1.3f);
        _makers["accordion"] = _ => Facing(Accordion()).Sized(1.4f);
        _makers["handbell"] = _ => Facing(HandBell()).Sized(1.4f);
        _makers["steed"] = _ => Steed().Sized(1.32f);
    }

    /// <summary>Puts on it the sculpture that the recipe names after the colour.</summary>
    static Sculpture Carrying(Recipe recipe, Sculpture carrier, float high, float size) =>
        carrier.Add(Make(recipe.Rest(2)), At(0, high, 0), size);

    static Sculpture Cushion(uint velvet, float halfWide, float halfDeep)
    {
        // Box takes a centre and half sizes, so the cushion reaches from the ground to .16. The
        // rounding of .075 nearly uses up the half-height of .08 and makes it plump.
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

    /// <summary>A knight's, with its visor down and a plume that falls backwards.</summary>
    static Sculpture Helmet()
    {
        const uint steel = 0xc2cce6,
            dark = 0x2f2a4c;
        // These boxes are not added as parts: they mark where the steel changes colour. They reach
        // from z = 0 forwards, so the back of the helmet stays plain. The slits begin at x = .03
        // and the gold band ends at .02, so the two marks do not meet.
        var slits = Both(Box(At(.092f, .225f, .2f), At(.062f, .026f, .2f), .024f));
        return new Sculpture()
            .Add(
                Melt(.05f, Cone(At(0, .02f, 0), .185f, .170f, .20f, .03f), Egg(At(0, .22f, 0), At(.200f, .185f, .205f))),
                Marked(steel, (slits, dark), (Box(At(0, .25f, .2f), At(.020f, .25f, .2f)), Gold)),
                .7f
            )
            .Add(Ring(At(0, .030f, 0), .200f, .030f), Gold, .7f)
            .Add(Curve([At(0, .38f, .05f), At(0, .46f, -.05f), At(0, .43f, -.19f), At(0, .27f, -.29f)], .040f, .022f, .050f), 0xf03a50, .2f);
    }

    static Sculpture Wand()
    {
        // The wand lies on the ground with its tip raised slightly. The white grip covers the
        // first 16 hundredths of its length and is thicker than the rod, .057 against .048, or it
        // would vanish inside it.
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
        // 33 angles from -.5 to pi + .5, a little more than a half circle. With the point at (0,
        // -.06) they make a drop-shaped outline that is round at the top and narrows towards the
        // medal.
        var bow = Enumerable.Range(0, 33).Select(i => -.5f + i * (MathF.PI + 1) / 32);
        var loop = Polygon([(0, -.06f), .. bow.Select(a => (.165f * MathF.Cos(a), .10f + .11f * MathF.Sin(a)))]);
        V red = Colour.Light(0xf0385c),
            white = Colour.Light(White),
            blue = Colour.Light(0x3f8cf0);
        static Solid Lay(Solid solid) => OnItsBack(solid).Move(At(0, .04f, 0));
        // The ribbon is what lies within half of the outline, on either side of it. The colour
        // function sees the medal lying down, so it asks the outline at (x, -z) and splits the
        // width of .092 into thirds: blue outside, white along the line, red inside. The discs and
        // the star each sit further forward than the one before, which is higher once they lie
        // down, so the smaller shows on the larger.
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

    /// <summary>They lie across each other, tips away from the player.</summary>
    static Sculpture Swords()
    {
        V light = Colour.Light(0xf4f6ff),
            shade = Colour.Light(0xa9b2d6);
        const float half = .052f;
        // The blade is laid down first, which brings its tip to z = -.39; the hilt is written
        // directly in lying coordinates, with the guard at z = .21 covering the blade's end at
        // .22. The two tones split at x = 0 suggest a ridge without shaping one.
        var sword = new Sculpture()
            .Add(
                OnItsBack(Plate(Polygon((-half, -.22f), (half, -.22f), (half, .27f), (0, .39f), (-half, .27f)), V.Zero, .020f, .42f, .010f)),
                p => p.X < 0 ? light : shade,
                .7f
            )
            .Add(Rod(At(-.105f, 0, .21f), At(.105f, 0, .21f), .032f), Gold, .7f)
            .Add(Rod(At(0, 0, .22f), At(0, 0, .36f), .032f), 0x5a3f9a, .4f)
            .Add(Ball(At(0, 0, .385f), .046f), 0x4fb4ff, .7f);
        // The same sword is used twice, so a change to it shows in both. The second lies .037
        // higher, so that it passes over the first where they cross.
        return new Sculpture().Add(sword, At(0, .035f, 0), 1, .72f).Add(sword, At(0, .072f, 0), 1, -.72f);
    }

    /// <summary>Its nib points to the lower right.</summary>
    static Sculpture FountainPen()
    {
        const uint blue = 0x2f6fe8;
        V high = At(0, .062f, 0),
            gold = Colour.Light(0xffc94a),
            slit = Colour.Light(0x8a4f33);
        // The parts follow one another along x, and the gold ring at .07 hides the joint between
        // barrel and grip. The barrel is .062 thick at its wide end and its axis is .062 high, so
        // it rests on the ground.
        return new Sculpture()
            .Add(Rod(high + At(-.33f, 0, 0), high + At(.05f, 0, 0), .056f, .062f), blue, .6f)
            .Add(Rod(high + At(.06f, 0, 0), high + At(.17f, 0, 0), .052f, .040f), 0x2a3f90, .5f)
            .Add(Disc(V.Zero, .068f, .018f, .010f).Turn(V.Zero, 0, MathF.PI / 2, 0).Move(high + At(.07f, 0, 0)), Gold, .7f)
            .Add(Rod(high + At(-.30f, .062f, .02f), high + At(-.10f, .062f, .02f), .014f), Gold, .7f)
            .Add(
                OnItsBack(Plate(Polygon((.17f, -.045f), (.25f, -.060f), (.42f, 0), (.25f, .060f), (.17f, .045f)), V.Zero, .016f, .45f, .010f)).Move(high),
                p => MathF.Abs(p.Z) < .008f && p.X is > .23f and < .36f ? slit : gold,
                .7f
            );
    }

    static Sculpture Spool()
    {
        const uint thread = 0x3f9cf5,
            wood = 0xf0b46c;
        // Needle, ring and thread all start from this point. The ring's centre and the thread's
        // beginning use the same offset from it, and must keep doing so for the thread to pass
        // through the eye.
        V eye = At(.105f, .43f, .235f);
        // The windings are waves on the cylinder: sin(150y) repeats every .042, which makes about
        // six over the height of .25. Thread and discs overlap by .01 or .005 so that no slit is
        // left between them.
        return new Sculpture()
            .Add(Cylinder(V.Zero, .190f, .060f, .022f), wood, .3f)
            .Add(Cylinder(At(0, .05f, 0), .152f, .25f, .02f).Rough(p => .007f * MathF.Sin(p.Y * 150)), thread, .3f)
            .Add(Cylinder(At(0, .295f, 0), .190f, .060f, .022f), wood, .3f)
            .Add(Cylinder(At(0, .34f, 0), .058f, .018f, .004f), DarkWood, .1f)
            .Add(Rod(At(-.075f, .13f, .145f), eye, .013f, .016f), 0xe4e8f6, .9f)
            .Add(Ring(V.Zero, .026f, .011f).Turn(V.Zero, MathF.PI / 2, 0, 0).Move(eye + At(.015f, .028f, 0)), 0xe4e8f6, .9f)
            .Add(Bent(eye + At(.015f, .028f, 0), At(.36f, .46f, .19f), At(.13f, .15f, .08f), .014f), thread, .3f);
    }

    static Sculpture Drum()
    {
        var s = new Sculpture()
            .Add(Cylinder(V.Zero, .215f, .26f, .015f), 0xf0385c, .4f)
            .Add(Cylinder(At(0, .255f, 0), .205f, .022f, .008f), 0xfff6e4, .2f);
        foreach (float y in new[] { .030f, .250f })
            s.Add(Ring(At(0, y, 0), .215f, .028f), Gold, .6f);
        // The number has to be even. Cords run up and down by turns, and each starts where the
        // last one ended; the fourteenth comes down to .05, where the first begins. With thirteen,
        // the last would end at .23 and the ring would not close.
        const int cords = 14;
        for (int i = 0; i < cords; i++)
        {
            V Round(int k, float y) => At(MathF.Sin(k * MathF.Tau / cords) * .220f, y, MathF.Cos(k * MathF.Tau / cords) * .220f);
            s.Add(Rod(Round(i, i % 2 == 0 ? .05f : .23f), Round(i + 1, i % 2 == 0 ? .23f : .05f), .012f), 0xfff6e4, .3f);
        }
        // Each stick runs from its head on one side to its end on the other, so the pair crosses.
        // The .012 up or down lets one pass above the other.
        foreach (int side in new[] { -1, 1 })
        {
            V tip = At(side * .075f, .315f + side * .012f, -.10f),
                end = At(-side * .13f, .300f + side * .012f, .20f);
            s.Add(Rod(tip, end, .018f), 0xe8a45a, .3f).Add(Ball(tip, .038f), 0xe8a45a, .3f);
        }
        return s;
    }

    /// <summary>Half opened: the pleats of its bellows fan out upwards.</summary>
    static Sculpture Accordion()
    {
        const uint red = 0xe8284e;
        const float high = .17f,
            deep = .095f,
            open = .36f;
        // A part is given about its own centre and swung about a point .40 beneath it, so part 0
        // stands upright at a height of .19 and part 1 leans .36 radians to the right. The final
        // move puts that pivot at -.21.
        var s = new Sculpture();
        // Everything turns about a place below the ground, by a part of the whole angle.
        Solid Fan(Solid solid, float part) => solid.Move(At(0, .40f, 0)).Turn(V.Zero, 0, 0, -part * open).Move(At(0, -.40f + high + .02f, 0));
        // At least two are needed, as the spread divides by pleats - 1, and an odd number puts a
        // wide, light pleat at both ends. Neighbours differ by .081 radians: near the top, .57
        // from the pivot, that is .046, more than a pleat's .042, while at the bottom it is .019
        // and they are pressed together.
        const int pleats = 9;
        for (int i = 0; i < pleats; i++)
        {
            // Odd pleats are smaller by .020 and darker, so they read as the valleys between the
            // folds.
            float fold = i % 2 * .020f;
            var pleat = Box(V.Zero, At(.021f, high - fold, deep - fold), .010f);
            s.Add(Fan(pleat, (i * 2f / (pleats - 1) - 1) * .90f), i % 2 == 0 ? 0xfff0d0u : 0xf0a860u, .3f);
        }
        foreach (int side in new[] { -1, 1 })
            s.Add(Fan(Box(At(side * .060f, 0, 0), At(.068f, high + .012f, deep + .012f), .026f), side), red, .6f);
        // The keys and buttons are swung by the same part, -1 or 1, as the end they sit on. With
        // another one they would come off its face.
        s.Add(Fan(Box(At(-.066f, 0, deep + .010f), At(.046f, high - .014f, .014f), .010f), -1), White, .4f);
        for (int i = 0; i < 5; i++)
            s.Add(Fan(Rod(At(-.100f, (i - 2) * .058f, deep + .024f), At(-.062f, (i - 2) * .058f, deep + .024f), .014f), -1), 0x3a2c60, .5f);
        // The whole-number i / 2 is wanted: it gives four rows, 0 to 3, and i % 2 picks one of two
        // columns.
        for (int i = 0; i < 8; i++)
            s.Add(Fan(Ball(At(.040f + i % 2 * .050f, (i / 2 - 1.5f) * .075f, deep + .012f), .018f), 1), White, .6f);
        return s;
    }

    /// <summary>
    /// Stacked from the rim upwards, each piece beginning slightly inside the one below: the dome
    /// ends at .275 and the collar starts at .265, the collar ends at .295 and the handle starts at
    /// .29.
    /// </summary>
    static Sculpture HandBell() =>
        new Sculpture()
            .Add(Melt(.05f, Cone(At(0, .03f, 0), .175f, .105f, .15f, .02f), Egg(At(0, .19f, 0), At(.118f, .085f, .118f))), 0xffb81f, .75f)
            .Add(Ring(At(0, .030f, 0), .182f, .030f), 0xffcf55, .75f)
            .Add(Ring(At(0, .135f, 0), .134f, .010f), 0xf79a17, .7f)
            .Add(Cylinder(At(0, .265f, 0), .042f, .03f, .010f), 0xf79a17, .7f)
            .Add(Melt(.03f, Rod(At(0, .29f, 0), At(0, .42f, 0), .034f, .044f), Ball(At(0, .44f, 0), .056f)), 0x8a4f33, .5f);

    /// <summary>A horse with a saddle, on all fours.</summary>
    static Sculpture Steed()
    {
        const uint coat = 0xb8683c,
            mane = 0xffe6b4,
            cloth = 0x3f6fe0;
        V chest = At(.15f, .38f, 0),
            head = At(.285f, .665f, 0),
            nose = At(.40f, .575f, 0);
        // Body, neck, head and legs go into one Melt, so that they flow into each other without
        // seams and share one coat. The animal looks towards positive x.
        var s = new Sculpture().Add(
            Melt(
                .045f,
                Egg(At(0, .36f, 0), At(.235f, .125f, .120f)),
                Egg(At(-.14f, .37f, 0), At(.115f, .125f, .120f)),
                Rod(chest, head - At(.02f, .02f, 0), .105f, .072f),
                Rod(head, nose, .078f, .054f),
                Rod(At(.155f, .32f, .068f), At(.165f, .07f, .072f), .050f, .038f),
                Rod(At(.155f, .32f, -.068f), At(.165f, .07f, -.072f), .050f, .038f),
                Rod(At(-.165f, .32f, .068f), At(-.185f, .07f, .072f), .058f, .038f),
                Rod(At(-.165f, .32f, -.068f), At(-.185f, .07f, -.072f), .058f, .038f)
            ),
            coat,
            .35f
        );
        // The x and z here repeat the lower ends of the legs above, so moving a leg means changing
        // both. The hooves reach from .010 to .075 and hide the legs' rounded ends.
        foreach (float x in new[] { .165f, -.185f })
        foreach (int z in new[] { -1, 1 })
            s.Add(Cone(At(x + .006f, .010f, z * .072f), .052f, .036f, .065f, .010f), 0x5a3048, .4f)
                .Add(Cone(At(x, .085f, z * .072f), .036f, .034f, .040f, .010f), mane, .2f);
        // The cloth is wider than the body, .134 against .120, so it shows on both flanks, and its
        // golden hem is a little wider still.
        s.Add(Lock([At(.325f, .755f, 0), At(.235f, .755f, 0), At(.165f, .665f, 0), At(.095f, .555f, 0), At(.075f, .47f, 0)], .042f, .040f), mane, .2f)
            .Add(Lock([At(-.24f, .44f, 0), At(-.335f, .42f, 0), At(-.365f, .30f, 0), At(-.345f, .17f, 0)], .036f, .058f), mane, .2f)
            .Add(Egg(nose + At(.012f, -.008f, 0), At(.052f, .048f, .052f)), 0xe8b48a, .3f)
            .Add(Box(At(-.03f, .375f, 0), At(.115f, .105f, .134f), .04f), cloth, .3f)
            .Add(Box(At(-.03f, .285f, 0), At(.120f, .020f, .138f), .018f), Gold, .6f)
            .Add(
                Melt(
                    .03f,
                    Egg(At(-.03f, .485f, 0), At(.095f, .032f, .075f)),
                    Ball(At(.055f, .515f, 0), .032f),
                    Egg(At(-.11f, .515f, 0), At(.030f, .034f, .065f))
                ),
                0x7a3f30,
                .4f
            );
        foreach (int z in new[] { -1, 1 })
            s.Add(Rod(head + At(-.015f, .06f, z * .045f), head + At(-.025f, .135f, z * .055f), .028f, .008f), coat);
        // Only one side of its head is seen.
        return s.Add(Ball(head + At(.035f, .005f, .070f), .020f), Eye, .8f).Add(Ball(nose + At(.035f, .01f, .036f), .009f), Eye, .3f);
    }
}
