/*
 * Paints the banners for events, two narrower cards of the holm, a crown and a golden key. Make
 * maps a name to a UiPart; for banners and cards the callback builds a RushHeads on the canvas and
 * enters Paint or PaintCard. These clip to a rounded frame, run one scene and sink the rim last.
 * Scenes are written in banner coordinates around x = 480 and are layered from sky to hills to
 * things, so the order of calls decides what is hidden. Sky, Hill, Clouds, Put and Crowns are the
 * shared building blocks.
 */
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;
using static Quillmere.Art.Solid;

namespace Quillmere.Art;

/// <summary>The wide picture at the head of each event's windows, and the golden key. A ribbon hangs over the upper 50 pixels.</summary>
sealed class RushHeads(SKCanvas c, Func<string, Picture> picture)
{
    /// <summary>
    /// The scenes write the middle of the banner as a plain 480. Changing Wide alone would
    /// therefore leave their contents off centre.
    /// </summary>
    const float Wide = 960,
        High = 300,
        Card = 480;

    const string Crown = "emoji:1f451";

    /// <summary>
    /// Names not listed here go on to Paint, which throws a RecipeException for one it does not
    /// know.
    /// </summary>
    public static UiPart Make(string what, Func<string, Picture> picture) =>
        what switch
        {
            "key" => Key(),
            "crown" => UiPart.Draw(360, 300, new(0), null, c => c.Icon(picture(Crown), 180, 150, 356, 0)),
            "mist" or "bloom" => UiPart.Draw(Card, High, new(0), null, c => new RushHeads(c, picture).PaintCard(inBloom: what == "bloom")),
            _ => UiPart.Draw(Wide, High, new(0), null, c => new RushHeads(c, picture).Paint(what)),
        };

    static UiPart Key()
    {
        // The bow is four discs melted into one; the shaft, collar and two teeth are added as
        // separate solids. The pale disc and the red egg sit at z = .03 and .06, which brings them
        // out in front of the bow. The key is modelled upright and only leans through the turn of
        // 42 given to Icon.
        var key = new Sculpture()
            .Add(Melt(.03f, Disc(At(0, .86f, 0), .24f, .05f, .045f), Disc(At(-.2f, .78f, 0), .13f, .045f, .04f), Disc(At(.2f, .78f, 0), .13f, .045f, .04f), Disc(At(0, 1.07f, 0), .12f, .045f, .04f)), Parts.Gold, .9f, .12f)
            .Add(Rod(At(0, .08f, 0), At(0, .66f, 0), .062f), Parts.Gold, .9f, .12f)
            .Add(Box(At(0, .56f, 0), At(.11f, .035f, .08f), .033f), 0xffdf70, .9f, .12f)
            .Add(Box(At(.14f, .15f, 0), At(.13f, .048f, .045f), .03f), Parts.Gold, .9f, .12f)
            .Add(Box(At(.12f, .31f, 0), At(.11f, .048f, .045f), .03f), Parts.Gold, .9f, .12f)
            .Add(Disc(At(0, .86f, .03f), .17f, .04f, .03f), 0xfff0b0, .9f, .1f)
            .Add(Egg(At(0, .86f, .06f), At(.125f, .125f, .07f)), 0xe8355c, 1, .15f)
            .Draw(new(.25f, .15f), 3.4f, 0);
        return UiPart.Draw(400, 400, new(0), null, c => c.Icon(key, 196, 196, 410, 0, 42));
    }

    void Paint(string what)
    {
        using var frame = Round(Rect(0, 0, Wide, High), 26);
        c.ClipPath(frame, antialias: true);
        Action scene = what switch
        {
            "chest" => Chests,
            "order" => Kitchen,
            "build" => Roof,
            "merge" => Whirl,
            "holm" => Holm,
            "pumpkin" => Pumpkins,
            _ => throw new RecipeException($"No event has the head '{what}'."),
        };
        scene();
        c.Sink(frame, 0x5b3a2e, .3f, 5);
    }

    /// <summary>The holm before and after a visit: the same hill, in the middle of a head.</summary>
    void PaintCard(bool inBloom)
    {
        using var frame = Round(Rect(0, 0, Card, High), 26);
        c.ClipPath(frame, antialias: true);
        c.Save();
        // Shifts by -240, so that the banner's middle, x = 480, falls on the card's middle, 240,
        // and only banner x from 240 to 720 shows. The clip is set before the shift and the rim is
        // sunk after the Restore, because both are measured on the card.
        c.Translate((Card - Wide) / 2, 0);
        if (inBloom)
            HolmInBloom();
        else
            HolmInMist();
        c.Restore();
        c.Sink(frame, 0x5b3a2e, .3f, 5);
    }

    void HolmInMist()
    {
        // A plain gradient takes the place of Sky, which would add rays and a sun to the mist.
        using var all = Round(Rect(0, 0, Wide, High), 0);
        c.Fill(all, Fade(0, 200, Ink(0x7c84b8), Ink(0xd4d0ea)));
        // These three hills have the same places and sizes as those in HolmInBloom and differ only
        // in colour. Move them in both methods, or the two cards no longer show the same holm.
        Hill(480, 160, 1400, 0x86b4cc, 0x4a70a8);
        Hill(480, 190, 236, 0xdcd6c4, 0xbcb09c);
        Hill(480, 150, 200, 0xa4bc98, 0x6c9478);
        Put("same:E99_OB4_B", 486, 128, 140);
        Put("same:E99_OB3_A", 376, 180, 108);
        Put("same:E99_OB2_B", 590, 186, 100);
        Put("same:E99_OB1_A", 472, 236, 76);
        // The fog comes last, so that it drifts over the hills and over what stands on them.
        foreach (var (x, y, size, shape) in new[] { (312, 88, 170, 1), (646, 100, 180, 3), (292, 256, 190, 3), (650, 268, 200, 1) })
            c.Icon(picture($"clay:fog:{shape}:ffffff:c4bce4"), x, y, size, 0);
    }

    void HolmInBloom()
    {
        // Clouds is not called here: its two clouds are centred at x = 60 and 900, outside the
        // strip that the card shows.
        Sky(0x7cbcf8, 0xffdcec);
        Hill(480, 160, 1400, 0x58dfe4, 0x1c84dc);
        Hill(480, 190, 236, 0xfff2c8, 0xf0cc88);
        Hill(480, 150, 200, 0xcdef76, 0x76c552);
        Put("same:E99_B9", 480, 116, 176);
        Put("same:E99_B5", 366, 160, 112, -8);
        Put("same:E99_B7", 596, 164, 108, 8);
        Put("same:E99_B3", 330, 246, 72, -6);
        Put("same:E99_B4", 426, 240, 84);
        Put("same:E99_B8", 534, 242, 84);
        Put("same:E99_B6", 630, 250, 72, 6);
        Put("same:E_SP_TA5", 310, 66, 60, -10);
        Put("same:E_SP_TA4", 648, 68, 52, 8);
    }

    void Chests()
    {
        // The far chests are put down before the near ones, and the crowns come last so that
        // nothing covers them.
        Sky(0x3fa4f0, 0xc8f2ff);
        Clouds();
        Hill(480, 196, 900, 0x58dfe4, 0x1c84dc);
        Hill(480, 206, 520, 0xfff2c8, 0xf0cc88);
        Put("same:CH2_C", 345, 160, 140, -8);
        Put("same:CH2_B", 612, 160, 140, 8);
        Put("same:CH3_TR", 480, 140, 205);
        Put("same:CH1_TR", 150, 238, 104, -6);
        Put("same:CH2_A", 268, 222, 138);
        Put("same:CH3_A", 706, 216, 156);
        Put("same:CH1_C", 832, 242, 100, 6);
        Put("same:Soft4", 400, 254, 104);
        Put("same:Soft3", 566, 260, 90);
        Crowns((205, 96, 74, -16), (770, 92, 66, 14), (84, 150, 46, -24), (884, 150, 48, 20));
    }

    void Kitchen()
    {
        Sky(0xff9d5c, 0xffe6b0);
        // The bust must come before the table: it is centred at 142 with a size of 232, and the
        // cloth from 232 down covers its lower end.
        Put("bust:bodo", 250, 142, 232);
        using var table = Round(Rect(-20, 232, Wide + 40, 90), 0);
        c.Fill(table, Ink(0xfffaee));
        // Stripes 30 wide at steps of 60 run from -15 to 975, past both edges of the banner.
        for (int i = 0; i < 17; i++)
        {
            using var stripe = Round(Rect(i * 60 - 15, 232, 30, 70), 0);
            c.Fill(stripe, Ink(0xe8355c, .4f));
        }
        // The same red at .4 lies over the stripes, so the crossings come out denser, 1 - .6 * .6
        // = .64, and the cloth looks woven.
        using var band = Round(Rect(0, 254, Wide, 26), 0);
        c.Fill(band, Ink(0xe8355c, .4f));
        // Steam is drawn ahead of the dishes, which then cover its lower puffs.
        foreach (var (x, y, radius) in new[] { (470, 128, 40), (512, 104, 34), (462, 76, 28), (502, 48, 22), (690, 150, 24), (708, 120, 18) })
        {
            using var steam = Circle(x, y, radius);
            c.Fill(steam, Ink(0xffffff, .85f), 6);
        }
        Put("same:RC_E", 488, 198, 212);
        Put("same:RC_A", 682, 226, 146);
        Put("same:RC_AC", 846, 206, 144);
        Put("same:RC_K", 92, 232, 124);
        Put("same:RC_R", 338, 260, 70, -14);
        Crowns((612, 104, 68, 14), (80, 96, 58, -16), (772, 96, 46, -10));
    }

    void Roof()
    {
        Sky(0x5cb4f4, 0xe0f6ff);
        Clouds();
        Hill(150, 190, 420, 0x9adc68, 0x5aa53c);
        Hill(830, 180, 420, 0x9adc68, 0x5aa53c);
        Hill(480, 226, 700, 0xcdef76, 0x8cce4c);
        Put("same:A3", 110, 204, 132);
        Put("same:A5", 266, 184, 172);
        Put("same:A6", 694, 176, 186);
        Put("clay:house:3", 480, 216, 230);
        using var pole = Round(Rect(476, 38, 8, 92), 4);
        c.Fill(pole, Ink(Parts.DarkWood));
        uint[] ribbons = [0xe8355c, 0xffc02e, 0x3797ee, 0xffffff];
        // The four ribbons share the pole's top and fan out: x is 444, 468, 492 and 516, and (i -
        // 1.5) * 16 carries their ends on to 420, 460, 500 and 540.
        for (int i = 0; i < 4; i++)
        {
            float x = 444 + i * 24;
            using var ribbon = Shape(b =>
            {
                b.MoveTo(480, 42);
                b.LineTo(x, 80);
                b.CubicTo(x - 14, 100, x + 16, 108, x + (i - 1.5f) * 16, 132);
            });
            c.Line(ribbon, Ink(ribbons[i]), 5);
        }
        // The wreath is a flat ring, 44 by 12, seen from the side. Starting at the left with angle
        // pi, it lays the upper, far half first and the lower, near half over it. An even number
        // of leaves keeps the two greens alternating where the ring closes.
        for (int i = 0; i < 20; i++)
        {
            float angle = MathF.PI + i * MathF.Tau / 20;
            using var leaves = Circle(480 + 44 * MathF.Cos(angle), 80 + 12 * MathF.Sin(angle), 11);
            c.Fill(leaves, Fade(60, 104, Ink(i % 2 == 0 ? 0x8ad850u : 0x5cba3cu), Ink(0x2f8a2c)));
        }
        Put("bust:foreman", 860, 212, 190);
        Crowns((356, 84, 56, -16), (598, 100, 52, 14), (120, 76, 48, -10));
    }

    void Whirl()
    {
        Sky(0x8b56e2, 0xf0b8f4);
        // Three spirals start a third of a turn apart and are stretched sideways, 62 * t by 22 *
        // t. At t = 9 they reach about 558 from the middle, past the banner's edge, where the clip
        // ends them. The large crown at the end covers the point where they meet.
        for (int arm = 0; arm < 3; arm++)
        {
            using var swirl = Shape(b =>
            {
                b.MoveTo(480, 165);
                for (float t = 0; t < 9; t += .05f)
                    b.LineTo(480 + 62 * t * MathF.Cos(t + arm * MathF.Tau / 3), 165 + 22 * t * MathF.Sin(t + arm * MathF.Tau / 3));
            });
            c.Line(swirl, Ink(0xffffff, .26f), 12);
        }
        foreach (var (what, x, y, size) in new[] { ("same:PR_C3", 112, 116, 104), ("same:A3", 290, 96, 92), ("same:H3", 92, 240, 70), ("same:Mana3", 284, 226, 88), ("same:C3", 672, 120, 100), ("same:J2", 664, 240, 68), ("same:B3", 848, 216, 88), ("same:E1", 856, 96, 66) })
        {
            // Each thing appears twice, as a pair about to merge, and the right one overlaps the
            // left. For size 100 at (672, 120) the two stand at (636, 112) and (708, 128), tilted
            // towards opposite sides.
            Put(what, x - size * .36f, y - 8, size, -14);
            Put(what, x + size * .36f, y + 8, size, 14);
        }
        Crowns((480, 162, 168, -6));
    }

    void Holm()
    {
        Sky(0x7cbcf8, 0xffdcec);
        Clouds();
        Hill(480, 190, 1400, 0x58dfe4, 0x1c84dc);
        // The island is about twice as wide as on the cards, because here the whole banner shows
        // and a bust stands at either side.
        Hill(480, 222, 480, 0xfff2c8, 0xf0cc88);
        Hill(480, 186, 410, 0xcdef76, 0x76c552);
        Put("same:E99_B9", 480, 152, 196);
        Put("same:E99_B5", 340, 172, 124, -8);
        Put("same:E99_B7", 622, 176, 118, 8);
        Put("same:E99_B3", 386, 250, 76, -6);
        Put("same:E99_B8", 500, 262, 80);
        Put("same:E99_B6", 610, 254, 70);
        Put("bust:bracken", 170, 198, 212);
        Put("bust:pippa", 796, 198, 212);
        Put("same:E_SP_TA5", 296, 70, 58, -10);
        Crowns((664, 88, 54, 14));
    }

    void Pumpkins()
    {
        Sky(0x2e2159, 0xb060c8);
        Put("emoji:1f319", 130, 84, 100);
        Hill(480, 214, 760, 0x6a4ab0, 0x2e2159);
        // Painted from the outside in, so the big middle pumpkin ends up in front. The pairs
        // mirror each other about x = 480, with opposite turns.
        foreach (var (x, y, size, turn) in new[] { (130, 240, 90, -8), (290, 210, 136, -6), (670, 210, 136, 6), (830, 240, 90, 8), (480, 180, 200, 0) })
            Put("emoji:1f383", x, y, size, turn);
        Crowns((300, 88, 56, -14), (770, 104, 62, 14));
    }

    void Sky(uint above, uint below)
    {
        using var all = Round(Rect(0, 0, Wide, High), 0);
        c.Fill(all, Fade(0, 230, Ink(above), Ink(below)));
        for (int i = 0; i < 18; i++)
        {
            // Rays start .349 apart and are .17 wide, so rays and gaps are nearly equal. A length
            // of 700 passes the farthest corner, about 516 away, and the sun is laid over the
            // point where they meet.
            float angle = i * MathF.Tau / 18;
            using var ray = Shape(b =>
            {
                b.MoveTo(480, 190);
                b.LineTo(480 + 700 * MathF.Cos(angle), 190 + 700 * MathF.Sin(angle));
                b.LineTo(480 + 700 * MathF.Cos(angle + .17f), 190 + 700 * MathF.Sin(angle + .17f));
                b.Close();
            });
            c.Fill(ray, Ink(0xffffff, .13f), 2);
        }
        using var sun = Circle(480, 170, 130);
        c.Fill(sun, Ink(0xfff6d8, .7f), 50);
    }

    void Clouds()
    {
        c.Icon(picture("clay:fog:1:ffffff:dcd4f4"), 60, 56, 150, 0);
        c.Icon(picture("clay:fog:3:ffffff:dcd4f4"), 900, 64, 150, 0);
    }

    /// <summary>
    /// The oval is always 260 high, so top sets its crest and its widest line is at top + 130, near
    /// or below the lower edge. A halfWidth of 1400 makes a sea: at the ends of the banner it has
    /// dropped only about 8 pixels.
    /// </summary>
    void Hill(float x, float top, float halfWidth, uint above, uint below)
    {
        using var hill = Shape(b => b.AddOval(Rect(x - halfWidth, top, halfWidth * 2, 260), SKPathDirection.Clockwise));
        c.Fill(hill, Fade(top, High, Ink(above), Ink(below)));
    }

    void Put(string what, float x, float y, float size, float turn = 0) => c.Icon(picture(what), x, y, size, .3f, turn);

    /// <summary>
    /// The glint sits up and to the right of the crown and grows with it: for (480, 162) and size
    /// 168 it is near (574, 101) with a size of 28. Its place does not follow the turn, so a
    /// strongly tilted crown may need a look.
    /// </summary>
    void Crowns(params (float X, float Y, float Size, float Turn)[] places)
    {
        foreach (var (x, y, size, turn) in places)
        {
            Put(Crown, x, y, size, turn);
            using var glint = Brush.Star(x + size * .56f, y - size * .36f, 8 + size * .12f, .3f, 4);
            c.Fill(glint, Ink(0xffffff));
        }
    }
}
