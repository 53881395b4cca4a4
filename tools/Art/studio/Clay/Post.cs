/*
 * Builds the things of the mail: parcel, packet, questionnaire, mailbag and letterbox. Post()
 * stores a maker under each name, and the shape is built only when that maker is called. The
 * builders start from an empty Sculpture, add coloured solids in place and return it. Heights
 * count up from y = 0, and the front looks towards +z. Envelope is the shared piece: it is made
 * round the origin, and the mailbag and the letterbox move it to where it belongs.
 */
using static Quillmere.Art.Parts;
using static Quillmere.Art.Solid;
using V = System.Numerics.Vector3;

namespace Quillmere.Art;

static partial class Sculptures
{
    const uint Wax = 0xe8355c;

    /// <summary>
    /// Run this once only: the setter in Sculptors throws on a name that is already taken.
    /// </summary>
    static void Post()
    {
        _makers["parcel"] = _ => Presented(Parcel());
        // The string is thicker here, .022 against .014, and even after the scaling by .86 it
        // measures about .019.
        _makers["packet"] = _ => Parcel(.022f).Sized(.86f);
        _makers["questionnaire"] = _ => Quill(Facing(Questionnaire()), At(.20f, .02f, -.02f), .74f, .36f);
        _makers["mailbag"] = _ => Presented(MailBag()).Sized(1.4f);
        _makers["letterbox"] = _ => LetterBox().Sized(1.6f);
    }

    /// <summary>Brown paper, string with a bow, and a wax seal.</summary>
    static Sculpture Parcel(float thick = .014f)
    {
        const uint cord = 0xfff4dc;
        // x and z are half widths but y is the full height, so the box takes y / 2 both as its
        // centre and as its half height and stands exactly on the ground.
        const float x = .31f, y = .38f, z = .23f;
        var s = new Sculpture().Add(Box(At(0, y / 2, 0), At(x, y / 2, z), .035f), Rise(0xdf9c58, 0xf4c484, 0, y), .15f);
        // Each round climbs one face, cuts the edge by .02, crosses the top and ends just over the
        // far edge, so the back and the left face carry no string. The first runs (0, .01, .23),
        // (0, .36, .23), (0, .38, .21), (0, .38, -.21), (0, .36, -.23).
        V[][] rounds =
        [
            [At(0, .01f, z), At(0, y - .02f, z), At(0, y, z - .02f), At(0, y, .02f - z), At(0, y - .02f, -z)],
            [At(x, .01f, 0), At(x, y - .02f, 0), At(x - .02f, y, 0), At(.02f - x, y, 0), At(-x, y - .02f, 0)],
        ];
        // Pairing the list with itself shifted by one gives the neighbours: five points make four
        // rods.
        foreach (V[] round in rounds)
        foreach (var (from, to) in round.Zip(round.Skip(1)))
            s.Add(Rod(from, to, thick), cord, .2f);
        // The sign mirrors one loop and one loose end of the bow. Both turn or start at the knot,
        // so they stay joined to it.
        foreach (float side in new[] { -1f, 1f })
        {
            V knot = At(0, y + .015f, 0);
            s.Add(Ring(knot + At(side * .085f, 0, 0), .068f, thick).Turn(knot, .9f, 0, side * .5f), cord, .2f)
                .Add(Rod(knot, At(side * .15f, y + .008f, .16f), thick), cord, .2f);
        }
        V seal = At(0, .19f, z + .018f);
        // Nine blobs at steps of .7 radians make 6.3, just over a full turn of 6.28, so the uneven
        // rim of the seal closes without a gap. Change the count and the step together.
        for (int i = 0; i < 9; i++)
            s.Add(Egg(seal + At(MathF.Cos(i * .7f), MathF.Sin(i * .7f), 0) * .078f, At(.036f, .036f, .020f)), Wax, .5f);
        // The label is two boxes: the blue one lies .004 further forward, or the white would hide
        // it, and is .015 smaller on each side, which leaves a white border.
        return s.Add(Ball(At(0, y + .022f, 0), .028f), cord, .2f)
            .Add(Disc(seal, .088f, .016f, .012f), Darker(Wax, .12f), .5f)
            .Add(Star(seal + At(0, 0, .016f), .060f, .012f, .008f), Gold, .6f)
            .Add(Box(At(-.195f, .275f, z), At(.055f, .060f, .006f), .005f), 0xfffaee, .1f)
            .Add(Box(At(-.195f, .275f, z + .004f), At(.040f, .045f, .006f), .005f), 0x3797ee, .2f);
    }

    /// <summary>A sheet with three boxes, of which two are ticked. It leans back, so that the player sees all of it.</summary>
    static Sculpture Questionnaire()
    {
        // The pieces are laid out on an upright sheet and then go through this same tilt about the
        // ground line. A piece added without it would not lie on the paper.
        static Solid Lean(Solid solid) => solid.Turn(V.Zero, -.42f, 0, .07f).Move(At(-.06f, 0, 0));
        var s = new Sculpture()
            .Add(Lean(Box(At(0, .33f, 0), At(.25f, .33f, .008f), .007f)), 0xfffaee, .1f, .25f)
            .Add(Lean(Rod(At(-.25f, .66f, .022f), At(.25f, .66f, .022f), .036f)), 0xffeccb, .1f, .15f)
            .Add(Lean(Rod(At(-.13f, .555f, .008f), At(.13f, .555f, .008f), .016f)), Wax, .2f);
        for (int line = 0; line < 3; line++)
        {
            // The rows come to y = .43, .285 and .14.
            float y = .43f - line * .145f;
            s.Add(Lean(Box(At(-.15f, y, .008f), At(.045f, .045f, .008f), .008f)), 0xf0cf9c, .1f)
                .Add(Lean(Rod(At(-.05f, y + .02f, .006f), At(.18f, y + .02f, .006f), .010f)), 0xb98a66, .1f)
                .Add(Lean(Rod(At(-.05f, y - .025f, .006f), At(.09f, y - .025f, .006f), .010f)), 0xb98a66, .1f);
            // The last box stays empty.
            if (line == 2)
                continue;
            // The corner where both strokes of the tick meet. Its z of .024 lies before the face
            // of the box at .016, and the long stroke ends at y + .056, above the box's edge at y
            // + .045.
            V low = At(-.155f, y - .022f, .024f);
            s.Add(Lean(Rod(low + At(-.032f, .034f, 0), low, .014f)), 0x55bc32, .4f).Add(Lean(Rod(low, low + At(.060f, .078f, 0), .014f)), 0x55bc32, .4f);
        }
        return s;
    }

    /// <summary>An envelope that stands, as seen from the front.</summary>
    static Sculpture Envelope(float wide, uint seal = 0xf0384a)
    {
        // Half the height, as wide is half the width. The folds and the seal follow from both, so
        // they keep their place at any size; only the thicknesses are fixed.
        float high = wide * .66f;
        return new Sculpture()
            .Add(Box(V.Zero, At(wide, high, .014f), .010f), 0xfffaee, .15f, .1f)
            .Add(Rod(At(-wide * .85f, high * .75f, .012f), At(0, -high * .1f, .012f), .008f), 0xd8b890, .1f)
            .Add(Rod(At(wide * .85f, high * .75f, .012f), At(0, -high * .1f, .012f), .008f), 0xd8b890, .1f)
            .Add(Ball(At(0, -high * .1f, .012f), wide * .20f), seal, .4f);
    }

    /// <summary>Full to the brim, so that nobody takes it for a handbag.</summary>
    static Sculpture MailBag()
    {
        const uint leather = 0xd9833f,
            strap = 0x8a4f33;
        // The hollow reaches from y = .17 to .37 while the bag ends at .29, so the cut opens the
        // top and leaves a thick floor.
        var s = new Sculpture().Add(
            Box(At(0, .145f, 0), At(.235f, .145f, .105f), .055f) - Box(At(0, .27f, -.01f), At(.19f, .10f, .065f), .02f),
            leather,
            .35f
        );
        // The letters are sunk below the rim at .29 but clear the floor at .17. The first is .076
        // high either way from .315, so it shows from .29 to .39.
        s.Add(Envelope(.115f), At(-.075f, .315f, -.035f), 1, .1f)
            .Add(Envelope(.105f, 0x3797ee), At(.090f, .300f, -.015f), 1, -.15f)
            .Add(Envelope(.090f, 0x55bc32), At(-.01f, .290f, .020f), 1, .05f);
        s.Add(Box(At(0, .175f, .105f), At(.215f, .085f, .022f), .020f), 0xf0a45c, .35f);
        foreach (int x in new[] { -1, 1 })
            s.Add(Box(At(x * .12f, .125f, .118f), At(.026f, .085f, .018f), .012f), strap, .35f)
                .Add(Box(At(x * .12f, .105f, .132f), At(.034f, .028f, .012f), .010f), Gold, .7f);
        // The ring lies flat until this quarter turn stands it up. The box then keeps its upper
        // half, which works only while the ring is still at the origin; the move comes last and
        // puts the cut ends at .235, below the rim.
        var handle = Ring(V.Zero, .185f, .026f).Turn(V.Zero, MathF.PI / 2, 0, 0);
        return s.Add((handle & Box(At(0, .25f, 0), At(.5f, .25f, .5f), .001f)).Move(At(0, .235f, -.055f)), strap, .35f);
    }

    /// <summary>On a post, its door open towards the lower left, and a letter in it.</summary>
    static Sculpture LetterBox()
    {
        const uint blue = 0x3f8cf0;
        // A box with a disc for its roof gives the tunnel shape. less shrinks the outline evenly
        // for the hollow, and deep is half the length.
        Solid Shell(float less, float deep) =>
            Melt(.004f, Box(At(0, .33f, 0), At(.115f - less, .075f - less, deep), .02f), Disc(At(0, .395f, 0), .115f - less, deep, .02f));
        // The inner shell is moved to span z = .05 to .25, past the front at .195, so the box is
        // open there and closed behind. The dark panel covers the end of the hollow at .05, and
        // the letter's lower edge, about .282, meets the hollow's floor at .281.
        return new Sculpture()
            .Add(Cylinder(V.Zero, .12f, .040f, .018f), 0x9a6142, .3f)
            .Add(Box(At(0, .14f, 0), At(.040f, .14f, .040f), .014f), 0xe0a45e, .2f)
            .Add(Shell(0, .195f) - Shell(.026f, .10f).Move(At(0, 0, .15f)), blue, .5f)
            .Add(Box(At(0, .33f, .04f), At(.09f, .075f, .012f), .004f), 0x2a3f90, .1f)
            .Add(Box(At(0, .245f, .275f), At(.105f, .014f, .085f), .012f), 0x6fb0ff, .5f)
            .Add(Envelope(.080f), At(0, .335f, .205f), 1, .12f)
            .Add(Rod(At(.125f, .35f, -.06f), At(.125f, .57f, -.06f), .014f), White, .4f)
            .Add(Box(At(.125f, .54f, -.005f), At(.014f, .040f, .062f), .012f), 0xf0384a, .4f);
    }
}
