/*
 * Registers one drawing method for each animal by name, and builds every figure from outlines,
 * ovals and thick lines in fixed coordinates with y downwards and the ground near 240. Each method
 * paints from the far side to the near one: mostly tail, far limbs and far ear first, then the
 * body, then what lies upon it. That order carries the drawing, because later shapes hide the
 * rough ends of earlier ones. Far parts usually have a darker shade of the coat. Some points lie
 * above 0, so the canvas needs room there.
 */
using SkiaSharp;

namespace Quillmere.Art;

/// <summary>
/// Animals of which there are only pictures of the head or straight from the front, the mouse, whose tail hangs below its feet there,
/// and the redbreast, whose tail is cut off. All look to the left.
/// </summary>
static partial class Reliefs
{
    /// <summary>
    /// Serves for more than eyes: several noses, the elk's nostril and the owl's pupils are painted
    /// with it too.
    /// </summary>
    const uint Eye = 0x3b3340;

    /// <summary>
    /// Only stores the methods under their names; nothing is painted until one of them is called
    /// with a canvas. A new animal needs its line here to be found by name.
    /// </summary>
    static void Animals()
    {
        _makers["fox"] = Fox;
        _makers["boar"] = Boar;
        _makers["chick"] = Chick;
        _makers["owl"] = Owl;
        _makers["penguin"] = Penguin;
        _makers["bear"] = Bear;
        _makers["elk"] = Elk;
        _makers["mouse"] = Mouse;
        _makers["wolf"] = Wolf;
        _makers["panda"] = Panda;
        _makers["polarbear"] = PolarBear;
        _makers["unicorn"] = Unicorn;
        _makers["redbreast"] = Redbreast;
        // the cow's ear, which its emoji cuts off above, and the end of her tail, of which it has only half
        _makers["cowear"] = c => Relief(c, Outline((0, 84, 26), (30, 16, 44), (96, 0, 40), (164, 6, 9), (146, 66, 46), (74, 100, 40)), 0x827d86, .6f);
        _makers["tuft"] = c => Relief(c, Oval(60, 60, 52, 60), 0x6a6670);
    }

    static void Fox(SKCanvas c)
    {
        const uint orange = 0xff8a2e,
            cream = 0xffe6c8,
            dark = 0x5a3a4c;
        var tail = Line(58, (206, 140), (246, 132), (262, 84));
        Relief(c, tail, orange, 1, (Oval(268, 62, 44, 34), cream));
        FarLegs(c, 0xd9602a, 178, 20, (112, 136), (190, 168));
        Relief(c, Outline((78, 76, 6), (92, 26, 8), (116, 78, 8)), 0xd9602a);
        // One outline runs from the nose over the near ear and the back, down the near hind leg,
        // along the belly, down the near foreleg and back to the chin. Head, trunk and near legs
        // thus form a single relief without seams; only the far legs are separate.
        var body = Outline(
            (12, 112, 8), (56, 82, 18), (62, 32, 8), (100, 72, 14), (126, 116, 40), (208, 112, 40), (220, 166, 50), (234, 206, 20),
            (232, 244, 9), (206, 244, 9), (204, 214, 16), (178, 186, 20), (114, 186, 16), (108, 244, 8), (84, 244, 8), (78, 170, 26),
            (62, 142, 18), (20, 130, 8)
        );
        // The dark box spans both near legs from 218 downwards and gives them their dark feet in
        // one go. It relies on Relief to keep such colours within the outline, or it would fill
        // the gap between the legs as well.
        Relief(c, body, orange, 1, (Outline((0, 118, 4), (60, 118, 14), (96, 140, 18), (100, 190, 16), (60, 190, 4)), cream), (Box(60, 218, 180, 40), dark));
        Patch(c, Oval(16, 117, 11, 9), dark);
        See(c, 62, 100);
    }

    static void Boar(SKCanvas c)
    {
        const uint brown = 0x8a5c4e,
            dark = 0x4e3844;
        Relief(c, Line(9, (236, 116), (258, 128), (256, 152)), dark, .3f);
        // bristles along the back, lower towards both ends
        var bristles = Enumerable.Range(0, 15).Select(i => (88 + i * 11f, (i % 2 == 0 ? 44f : 62) + 12 * Math.Max(0, 3 - i) + 6 * Math.Max(0, i - 9), 3f));
        // Closes the zigzag with two points at 130, deep inside the body that is painted over
        // them, so only the tips show. The tip at i = 4 is at 44, above the back at 60, while the
        // first has sunk to 44 + 36 = 80 and the last to 44 + 30 = 74.
        Relief(c, Outline([.. bristles, (236, 130, 4), (90, 130, 4)]), dark, .5f);
        FarLegs(c, 0x6a4444, 178, 22, (132, 150), (200, 180));
        var body = Outline(
            (8, 146, 8), (62, 110, 90), (106, 60, 70), (190, 60, 130), (246, 94, 60), (246, 170, 80), (238, 242, 9), (210, 242, 9),
            (200, 186, 18), (130, 192, 16), (122, 242, 9), (94, 242, 9), (86, 194, 18), (52, 192, 24), (8, 182, 8)
        );
        Relief(c, body, brown, 1, (Box(60, 222, 200, 40), dark));
        Relief(c, Outline((92, 100, 8), (96, 52, 7), (128, 92, 10)), 0x704840);
        // The snout begins at x 2, a little before the body's front at 8, and must follow the body
        // to lie on it. The tusk comes after both.
        Relief(c, Round(2, 142, 18, 44, 9), 0xf2909a, .4f);
        Relief(c, Line(11, (46, 178), (30, 172), (30, 150)), 0xfff0dc, .3f);
        See(c, 70, 128);
    }

    static void Owl(SKCanvas c)
    {
        const uint brown = 0x8a6250,
            dark = 0x6c4642,
            ring = 0x3b2c38,
            yellow = 0xffd21c,
            orange = 0xff8442;
        Relief(c, Outline((150, 190, 10), (218, 214, 12), (204, 246, 12), (140, 226, 10)), dark);
        Relief(c, Round(66, 224, 46, 22, 10), orange, .5f);
        Relief(c, Round(112, 226, 50, 22, 10), orange, .5f);
        Relief(c, Oval(124, 156, 78, 80), brown, 1, (Oval(86, 170, 56, 74), 0xffcfa8));
        Relief(c, Outline((136, 108, 26), (198, 104, 34), (216, 170, 40), (196, 226, 8), (146, 196, 40)), dark);
        // The head comes after trunk and wing, whose upper ends it covers. Its two ear tufts reach
        // y -4 and -8.
        var head = Outline(
            (18, -4, 5), (62, 20, 30), (130, 20, 40), (204, -8, 5), (184, 50, 24), (204, 118, 50), (116, 132, 70), (20, 120, 46), (34, 46, 20)
        );
        Relief(c, head, brown);
        // The head is turned to the left, so the far eye is narrower than the near one. Ring,
        // yellow and pupil are laid on each other, and the pupil sits 4 further left, which gives
        // the gaze its direction. Its half width follows the eye: (27 - 6) * .52 is about 11, and
        // (35 - 6) * .52 about 15, which with the half height of 15 makes the near pupil almost
        // round.
        foreach (var (x, wide) in new[] { (54f, 27f), (124f, 35f) })
        {
            Patch(c, Oval(x, 70, wide, 36), ring);
            Relief(c, Oval(x - 1, 71, wide - 6, 29), yellow, .3f);
            Patch(c, Oval(x - 4, 71, (wide - 6) * .52f, 15), Eye);
        }
        Relief(c, Outline((70, 88, 8), (96, 88, 8), (76, 118, 6)), orange, .4f);
    }

    static void Chick(SKCanvas c)
    {
        const uint yellow = 0xffc838,
            orange = 0xff8a34;
        // Each foot reaches 24 ahead of its leg and only 10 behind, since the bird looks left: for
        // the leg at 164 it runs from 140 to 174. The legs start at 196, where the body painted
        // later covers their ends.
        foreach (float x in new[] { 164f, 108 })
            Relief(c, Join(Line(13, (x, 196), (x, 236)), Line(13, (x - 24, 238), (x + 10, 238))), orange, .3f);
        // Painted before the body, so that its base at x 54 vanishes under the head, whose outline
        // begins at 34.
        Relief(c, Outline((10, 84, 5), (54, 66, 8), (54, 102, 8)), orange, .4f);
        var body = Outline(
            (34, 70, 40), (50, 14, 50), (146, 14, 56), (150, 92, 40), (214, 102, 16), (244, 84, 8), (232, 196, 70), (140, 222, 70), (44, 214, 70),
            (44, 120, 30)
        );
        Relief(c, body, yellow);
        Relief(c, Outline((124, 128, 26), (178, 122, 26), (212, 146, 8), (176, 184, 30), (126, 176, 30)), 0xffba2c, .5f);
        See(c, 78, 66);
    }

    static void Penguin(SKCanvas c)
    {
        const uint purple = 0x5c2c94,
            white = 0xf8f0ff,
            orange = 0xff8a34;
        Relief(c, Outline((150, 196, 8), (222, 232, 8), (150, 236, 8)), purple);
        // The far wing is thinner and darker than the near one and goes under the body; the near
        // one follows after the body in a lighter purple, to stand out against it.
        Relief(c, Line(26, (84, 122), (48, 152), (42, 178)), 0x4a2484, .7f);
        Relief(c, Round(56, 224, 58, 22, 11), orange, .5f);
        Relief(c, Round(112, 226, 58, 22, 11), orange, .5f);
        var body = Outline((58, 10, 50), (170, 10, 54), (172, 90, 40), (202, 150, 70), (190, 238, 62), (64, 238, 56), (46, 156, 60), (64, 98, 24));
        Relief(c, body, purple, 1, (Join(Oval(84, 74, 38, 38), Oval(92, 166, 52, 62)), white));
        Relief(c, Outline((72, 68, 8), (22, 84, 7), (74, 98, 8)), orange, .4f);
        Relief(c, Line(36, (156, 122), (190, 156), (190, 190)), 0x6c38a6, .8f);
        See(c, 84, 58);
    }

    static void Bear(SKCanvas c)
    {
        const uint brown = 0xa0603e;
        Relief(c, Oval(254, 108, 12, 12), 0x7c4638);
        FarLegs(c, 0x7c4638, 180, 38, (136, 154), (200, 186));
        // The far ear goes under the head and shares its dark shade with tail and far legs. The
        // near ear is a little larger and is painted on top, after the body.
        Relief(c, Oval(72, 72, 15, 16), 0x7c4638);
        var body = Outline(
            (8, 122, 12), (48, 108, 14), (62, 72, 26), (112, 74, 40), (142, 54, 70), (206, 56, 120), (256, 92, 56), (258, 170, 120),
            (250, 240, 13), (206, 240, 13), (198, 194, 18), (140, 196, 18), (134, 240, 13), (92, 240, 13), (86, 180, 24), (62, 168, 20),
            (8, 158, 14)
        );
        Relief(c, body, brown, 1, (Oval(22, 142, 30, 24), 0xe8b284));
        Relief(c, Oval(102, 76, 17, 18), brown, .5f, (Oval(101, 78, 9, 10), 0xd98a6c));
        Patch(c, Oval(13, 128, 10, 9), Eye);
        See(c, 66, 114);
    }

    static void PolarBear(SKCanvas c)
    {
        const uint white = 0xece8f8;
        Relief(c, Oval(262, 124, 11, 11), 0xcfc8ea);
        FarLegs(c, 0xc4bde4, 184, 36, (132, 156), (212, 194));
        // The neck slopes down to a low, long head, unlike the bear's. There is no far ear: the
        // near one alone is set on the head afterwards.
        var body = Outline(
            (2, 72, 11), (40, 58, 14), (58, 34, 20), (98, 38, 20), (138, 82, 70), (212, 76, 120), (264, 104, 54), (264, 176, 120),
            (260, 240, 13), (218, 240, 13), (206, 196, 18), (142, 200, 18), (130, 240, 13), (88, 240, 13), (90, 170, 30), (70, 112, 24),
            (4, 104, 14)
        );
        Relief(c, body, white);
        Relief(c, Oval(90, 36, 14, 14), white, .5f, (Oval(89, 38, 7, 8), 0xd8c4e4));
        Patch(c, Oval(7, 78, 9, 8), Eye);
        See(c, 54, 68);
    }

    static void Elk(SKCanvas c)
    {
        const uint brown = 0x8c5c4e,
            antler = 0xf0b878;
        FarLegs(c, 0x6c4648, 170, 17, (114, 140), (204, 178));
        // Beam and tines are joined before they become a relief, so that no edges show where they
        // cross. The foot of the antlers, at 70, disappears under the head, and the highest tine
        // ends at -10.
        Relief(c, Join(
                Line(19, (80, 70), (84, 40)),
                Line(30, (56, 30), (92, 42), (134, 22)),
                Line(13, (52, 30), (34, 22), (30, 0)),
                Line(13, (66, 30), (62, -8)),
                Line(13, (92, 32), (92, -10)),
                Line(13, (116, 28), (122, -8)),
                Line(13, (134, 24), (152, 18), (154, -2))
            ), antler, .4f);
        Relief(c, Line(18, (76, 124), (80, 146)), 0x6a444a, .5f);
        // The near feet end at 252 and the far ones, by FarLegs, at 240: what is farther away
        // stands higher in the picture.
        var body = Outline(
            (4, 104, 15), (56, 62, 18), (92, 58, 14), (112, 88, 30), (144, 72, 50), (186, 92, 90), (228, 92, 34), (232, 158, 50),
            (248, 208, 24), (246, 252, 7), (224, 252, 7), (220, 216, 20), (188, 178, 24), (132, 182, 14), (126, 252, 6), (106, 252, 6),
            (96, 168, 20), (86, 124, 14), (56, 122, 14), (12, 142, 16)
        );
        Relief(c, body, brown, 1, (Box(90, 236, 160, 30), 0x5a3c4a), (Oval(8, 126, 26, 26), 0xb88a78));
        Relief(c, Outline((84, 74, 6), (124, 48, 7), (112, 76, 8)), brown);
        See(c, 62, 84);
        Patch(c, Oval(14, 112, 4, 5), Eye);
    }

    static void Wolf(SKCanvas c)
    {
        const uint grey = 0x8e92ac,
            pale = 0xeceaf6;
        Relief(c, Line(36, (176, 224), (222, 224), (246, 198)), grey, .7f, (Oval(256, 192, 24, 26), pale));
        Relief(c, Outline((76, 54, 6), (94, -4, 8), (112, 56, 8)), 0x686a8c);
        // The wolf sits, so FarLegs does not fit: this upright bar is the far foreleg. It shows
        // through the notch that the body's outline leaves between 106 and 122, beside the near
        // foreleg.
        Relief(c, Round(104, 150, 28, 94, 10), 0x686a8c);
        var body = Outline(
            (8, 92, 8), (56, 62, 18), (64, 2, 8), (102, 48, 14), (132, 88, 80), (176, 134, 110), (206, 200, 50), (196, 244, 16),
            (122, 244, 8), (118, 222, 10), (112, 214, 6), (106, 244, 8), (74, 244, 9), (82, 200, 16), (74, 140, 24), (62, 130, 18),
            (14, 114, 8)
        );
        Relief(c, body, grey, 1, (Outline((0, 98, 4), (58, 98, 14), (88, 120, 18), (100, 176, 16), (60, 190, 4)), pale));
        // Haunch and hind foot have the body's own grey and are a relief of their own, so that the
        // folded leg stands out from the trunk.
        Relief(c, Join(Oval(160, 206, 36, 38), Round(120, 224, 70, 20, 10)), grey);
        Patch(c, Oval(12, 97, 11, 9), Eye);
        See(c, 62, 80);
    }

    static void Panda(SKCanvas c)
    {
        const uint white = 0xf6f2fc,
            black = 0x4c4556;
        Relief(c, Oval(72, 26, 17, 18), black);
        Relief(c, Line(40, (120, 216), (66, 222)), 0x3a3446);
        Relief(c, Oval(148, 168, 72, 76), white);
        // The stem belongs between body and limbs: arm, near leg and head are painted later, so
        // that the paw holds it, the leg covers its lower end and the muzzle meets its top.
        Relief(c, Line(13, (40, 112), (76, 204)), 0x7cc24a, .3f);
        Relief(c, Outline((64, 156, 2), (34, 124, 14), (2, 122, 4), (22, 152, 16)), 0x7cc24a, .3f);
        Relief(c, Line(44, (156, 128), (132, 168), (82, 164)), black);
        Relief(c, Line(48, (166, 218), (88, 220)), black);
        Relief(c, Join(Oval(108, 76, 62, 54), Oval(56, 92, 26, 20)), white, 1, (Oval(76, 72, 17, 20), black));
        Relief(c, Oval(136, 28, 20, 21), black);
        Patch(c, Oval(36, 84, 9, 8), Eye);
        // The usual Eye, 0x3b3340, would hardly show on the patch of 0x4c4556 around it, so this
        // eye gets a darker colour.
        See(c, 74, 72, 0x1c1626);
    }

    static void Unicorn(SKCanvas c)
    {
        const uint white = 0xf4ecfe;
        Relief(c, Line(24, (214, 118), (250, 104), (262, 150), (240, 190), (266, 214)), 0xe88af0, .6f);
        Relief(c, Line(28, (212, 122), (244, 112), (250, 150), (236, 180)), 0xa884fa, .6f);
        FarLegs(c, 0xc9b8ea, 172, 18, (112, 136), (192, 168));
        // The horn's base is hidden by the forehead, so it must precede the body. Its tip, at y
        // -18, is the highest point of these animals.
        Relief(c, Outline((40, 50, 3), (14, -18, 4), (58, 36, 3)), 0xffc23a, .4f);
        var body = Outline(
            (4, 82, 12), (48, 40, 18), (70, 34, 4), (76, 8, 6), (92, 40, 10), (120, 102, 40), (212, 102, 36), (220, 164, 50),
            (238, 206, 24), (236, 248, 8), (212, 248, 8), (208, 214, 20), (180, 176, 24), (122, 180, 14), (114, 248, 8), (92, 248, 8),
            (86, 156, 24), (78, 106, 14), (52, 98, 14), (14, 112, 12)
        );
        Relief(c, body, white, 1, (Box(80, 228, 160, 30), 0xb48cf0), (Oval(8, 100, 22, 20), 0xe4c6f4));
        // The mane is laid from the neck upwards: each strand overlaps the one below, as the
        // strands are 28 to 30 wide but only about 26 apart. In another order the overlaps would
        // turn round.
        Relief(c, Line(28, (112, 96), (128, 112), (150, 122)), 0xe88af0, .6f);
        Relief(c, Line(30, (102, 70), (118, 90), (144, 96)), 0xa884fa, .6f);
        Relief(c, Line(30, (92, 44), (108, 64), (134, 68)), 0x7c98fc, .6f);
        Relief(c, Line(28, (62, 36), (88, 18), (118, 40)), 0x5cacfc, .6f);
        See(c, 56, 66);
        Patch(c, Oval(15, 92, 4, 5), 0x9a6cc8);
    }

    static void Mouse(SKCanvas c)
    {
        const uint grey = 0xcac4d4,
            pink = 0xf0708c;
        // The tail lies along the ground instead of hanging: it dips to 246, beside feet that end
        // at 242 and 244, then curls up to 196. Its root is hidden by the body.
        Relief(c, Line(13, (196, 224), (262, 246), (270, 208), (238, 196)), pink, .3f);
        Relief(c, Oval(74, 86, 30, 30), 0xa9a2b8);
        Relief(c, Round(74, 222, 44, 20, 9), pink, .4f);
        var body = Outline(
            (6, 152, 9), (62, 88, 40), (116, 84, 40), (150, 84, 60), (214, 112, 70), (226, 190, 60), (212, 238, 26), (112, 238, 26),
            (92, 190, 24), (8, 172, 10)
        );
        Relief(c, body, grey);
        Relief(c, Oval(116, 90, 36, 37), grey, 1, (Oval(115, 92, 24, 25), 0xe8646c));
        Relief(c, Oval(170, 196, 42, 38), grey);
        Relief(c, Round(120, 226, 66, 18, 9), pink, .4f);
        Patch(c, Oval(10, 160, 9, 9), pink);
        See(c, 62, 134);
    }

    static void Redbreast(SKCanvas c)
    {
        const uint brown = 0x9a6a50,
            red = 0xff6230,
            leg = 0xf0a03a;
        // The pairs are the leg's x above and on the ground, so the hind one leans slightly. Toes
        // point left, 24 ahead and 12 behind.
        foreach (var (above, below) in new[] { (146f, 150f), (112f, 112f) })
            Relief(c, Join(Line(10, (above, 190), (below, 238)), Line(10, (below - 24, 239), (below + 12, 239))), leg, .3f);
        // Starts inside the body, which then covers the root, and reaches x 282, farther right
        // than any other point here.
        Relief(c, Outline((176, 120, 20), (274, 86, 9), (282, 122, 9), (196, 186, 20)), 0x7a5048, .6f);
        Relief(c, Outline((4, 78, 4), (48, 58, 8), (48, 96, 8)), leg, .4f);
        var body = Outline((36, 74, 40), (60, 20, 50), (124, 20, 56), (152, 84, 40), (222, 122, 40), (196, 208, 70), (92, 216, 76), (40, 158, 70));
        Relief(c, body, brown, 1, (Oval(108, 200, 74, 60), 0xfff0e0), (Oval(64, 116, 52, 62), red));
        Relief(c, Outline((120, 106, 24), (176, 108, 24), (232, 146, 7), (170, 184, 30), (118, 160, 30)), 0x7a5048);
        See(c, 82, 62);
    }

    /// <summary>The two legs on the other side of the body: fore and hind, each from its x above to its x on the ground.</summary>
    static void FarLegs(SKCanvas c, uint colour, float top, float width, params (float Above, float Below)[] legs)
    {
        // Each leg starts 20 above the given top, so that the body hides its upper end; call this
        // before painting the body. For the fox, with top 178 and width 20, the foreleg goes from
        // 102 to 122 at y 158 to 126 to 146 at 240. Fore and hind legs lean towards each other in
        // all calls, which puts the far feet between the near ones.
        foreach (var (above, below) in legs)
            Relief(
                c,
                Outline((above - width / 2, top - 20, 2), (above + width / 2, top - 20, 2), (below + width / 2, 240, 6), (below - width / 2, 240, 6)),
                colour
            );
    }

    /// <summary>
    /// The point is the middle of an upright eye, 10 wide and 18 high, whose radius of 5 rounds
    /// both ends fully. Call it after the head is painted, or the head would cover it.
    /// </summary>
    static void See(SKCanvas c, float x, float y, uint colour = Eye) => Patch(c, Round(x - 5, y - 9, 10, 18, 5), colour);
}
