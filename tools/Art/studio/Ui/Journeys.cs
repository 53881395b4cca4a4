/*
 * Paints the scenes of a trip: portal cards, a sea chart, a cloud bank and the holm on its own.
 * Make turns a name into a UiPart whose draw callback wraps the canvas it receives in a Journeys
 * and runs one scene method. Card clips to a rounded frame, runs its scene and sinks the rim last;
 * Chart keeps the same order. Scenes are painted from back to front, so moving a call changes what
 * covers what. Put fetches pictures through the delegate, while islands and clouds are sculpted
 * directly.
 */
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The pictures of a trip: the cards of the portal, the sea chart below them, and the bank of clouds over an arrival.</summary>
sealed class Journeys(SKCanvas c, Func<string, Picture> picture)
{
    const float Wide = 352,
        High = 420,
        Horizon = 232,
        ChartWide = 1552,
        ChartHigh = 720,
        BankSide = 900;

    const uint Pencil = 0x97664a;

    /// <summary>
    /// A name that matches no case here is taken for a card, so an unknown one is only refused
    /// inside Card, with a RecipeException from the draw callback.
    /// </summary>
    public static UiPart Make(string what, Func<string, Picture> picture) =>
        what switch
        {
            "chart" => UiPart.Draw(ChartWide, ChartHigh, new(0), null, c => new Journeys(c, picture).Chart()),
            "bank" => UiPart.Draw(BankSide, BankSide, new(0), null, c => new Journeys(c, picture).Bank()),
            "patch" => UiPart.Draw(560, 420, new(0), null, c =>
            {
                // The scale is set before the shift, so a point p lands at 1.36 * (p + (30, -84)).
                // The middle of a card, x = 176, comes to 280, the middle of the 560 wide part,
                // and Patch can keep the measures of a card.
                c.Scale(1.36f);
                c.Translate(30, -84);
                new Journeys(c, picture).Patch();
            }),
            _ => UiPart.Draw(Wide, High, new(0), null, c => new Journeys(c, picture).Card(what)),
        };

    void Card(string what)
    {
        using var frame = Round(Rect(0, 0, Wide, High), 22);
        c.ClipPath(frame, antialias: true);
        Action scene = what switch
        {
            "home" => Home,
            "holm" => Holm,
            "blank" => BlankPage,
            _ => throw new RecipeException($"The portal has no card '{what}'."),
        };
        scene();
        c.Sink(frame, 0x5b3a2e, .3f, 5);
    }

    void Home()
    {
        SkyAndSea(0x5c9cf0, 0xffe2bc);
        // The oval reaches 50 past the card on both sides, so the clip set in Card cuts off its
        // tips and the shallows run from edge to edge.
        using var shallows = Shape(b => b.AddOval(Rect(-50, 262, Wide + 100, 92), SKPathDirection.Clockwise));
        c.Fill(shallows, Ink(0x58dfe4, .9f), 10);
        c.Icon(Sculptures.Make("homeisland").Draw(new(MathF.PI / 4, .26f), 1, 0), Wide / 2, 212, 470, 0);
        Put("clay:rowboat", 270, 378, 76);
    }

    void Holm()
    {
        SkyAndSea(0x7cbcf8, 0xffd0e6);
        Patch();
        Put("same:E_SP_TA5", 70, 122, 48, -18);
        Put("same:E_SP_TA4", 292, 128, 38, 10);
    }

    /// <summary>The holm without sky and sea, in the measures of a card.</summary>
    void Patch()
    {
        // The bare islet goes down first and the list is painted over it in order, so a later
        // entry covers an earlier one where they meet.
        c.Icon(Sculptures.Make("bareislet").Draw(new(MathF.PI / 4, .36f), 2, 0), Wide / 2, 306, 400, 0);
        foreach (var (what, x, y, size, turn) in new[]
        {
            ("E99_B5", 98, 212, 124, -8), ("E99_B7", 258, 216, 116, 8), ("E99_B9", 178, 182, 170, 0), ("E99_B3", 56, 272, 66, -10),
            ("E99_B4", 298, 278, 66, 10), ("E_CH_Super", 178, 286, 92, 0), ("E99_B6", 108, 304, 56, 0), ("E99_B8", 246, 310, 58, 0),
        })
            Put($"same:{what}", x, y, size, turn);
    }

    void BlankPage()
    {
        using var page = Round(Rect(0, 0, Wide, High), 0);
        c.Fill(page, Fade(0, High, Ink(0xfffaee), Ink(0xf8e4c0)));
        using var dashes = SKPathEffect.CreateDash([9, 11], 0);
        // The outline is left open: it starts at (196, 236) and ends at (262, 250), with no Close.
        using var coast = Shape(b =>
        {
            b.MoveTo(196, 236);
            b.CubicTo(170, 196, 112, 200, 96, 240);
            b.CubicTo(40, 246, 30, 316, 104, 328);
            b.CubicTo(150, 360, 230, 350, 256, 326);
            b.CubicTo(330, 318, 322, 250, 262, 250);
        });
        c.Line(coast, Ink(Pencil, .55f), 4, dashes);
        // Repeats the first curve of the coast, so that solid ink lies exactly over the pencil
        // dashes. Change both curves together, along with the Translate below, which puts the tip
        // of the pen at their shared start.
        using var inked = Shape(b =>
        {
            b.MoveTo(196, 236);
            b.CubicTo(170, 196, 112, 200, 96, 240);
        });
        c.Line(inked, Ink(0x4d3b8a), 6);
        foreach (var (x, y) in new[] { (40, 372), (250, 384), (30, 170), (96, 96) })
            Wave(x, y, Ink(Pencil, .35f));
        // The pen is drawn upright round its own tip, then moved and leaned to the right. The top
        // of the vane, (14, -226), lands near (321, 47), still inside the card. Without the
        // Restore at the end, the rim that Card sinks afterwards would be moved and turned too.
        c.Save();
        c.Translate(196, 236);
        c.RotateDegrees(30);
        using var vane = Shape(b =>
        {
            b.MoveTo(0, -44);
            b.CubicTo(-52, -84, -44, -172, 14, -226);
            b.CubicTo(44, -186, 46, -160, 42, -136);
            b.LineTo(22, -124);
            b.LineTo(39, -116);
            b.CubicTo(34, -84, 22, -60, 0, -44);
            b.Close();
        });
        c.Shadow(vane, 8, 7, .25f);
        c.Fill(vane, Fade(-226, -44, Ink(0xc89aff), Ink(0x8b56e2)));
        using var shaft = Shape(b =>
        {
            b.MoveTo(0, -14);
            b.QuadTo(-6, -120, 9, -194);
        });
        c.Line(shaft, Ink(0xffffff), 6);
        // Painted after the shaft, because it has to hide the shaft's lower end at y = -14.
        using var nib = Shape(b =>
        {
            b.MoveTo(0, 2);
            b.LineTo(-9, -22);
            b.LineTo(-5, -38);
            b.LineTo(4, -38);
            b.LineTo(9, -22);
            b.Close();
        });
        c.Fill(nib, Fade(-38, 2, Ink(0xffc02e), Ink(0xd98a1c)));
        c.Restore();
    }

    /// <summary>
    /// The sea must follow the sun: the sun's circle reaches down to 290, and the sea covers what
    /// lies below the horizon at 232. The sea's rectangle is High tall and so runs past the card,
    /// but its gradient ends at the card's lower edge.
    /// </summary>
    void SkyAndSea(uint above, uint below)
    {
        using var sky = Round(Rect(0, 0, Wide, Horizon), 0);
        c.Fill(sky, Fade(0, Horizon, Ink(above), Ink(below)));
        using var sun = Circle(Wide / 2, 180, 110);
        c.Fill(sun, Ink(0xfff6d8, .8f), 40);
        c.Icon(Cloud(1), 36, 52, 130, 0);
        c.Icon(Cloud(3), 326, 62, 104, 0);
        using var sea = Round(Rect(0, Horizon, Wide, High), 0);
        c.Fill(sea, Fade(Horizon, High, Ink(0x58c4ec), Ink(0x1c84dc)));
        foreach (var (x, y) in new[] { (18, 384), (120, 402), (204, 404) })
            Wave(x, y, Ink(0xffffff, .6f));
    }

    void Chart()
    {
        using var sheet = Round(Rect(0, 0, ChartWide, ChartHigh), 26);
        c.ClipPath(sheet, antialias: true);
        c.Fill(sheet, Fade(0, ChartHigh, Ink(0xa8e6ee), Ink(0x6cc4ec)));
        using var grid = Shape(b =>
        {
            // One counter places both the upright and the level lines, 13 of each. Level lines
            // from 776 on fall below the sheet, which is 720 high, and are clipped away.
            for (float at = 56; at < ChartWide; at += 120)
            {
                b.MoveTo(at, 0);
                b.LineTo(at, ChartHigh);
                b.MoveTo(0, at);
                b.LineTo(ChartWide, at);
            }
        });
        c.Line(grid, Ink(0xffffff, .3f), 2);
        using var dashes = SKPathEffect.CreateDash([10, 18], 0);
        // Two MoveTo calls make two separate legs, with a gap between x = 640 and x = 920.
        using var route = Shape(b =>
        {
            b.MoveTo(380, 560);
            b.CubicTo(520, 600, 500, 400, 640, 430);
            b.MoveTo(920, 470);
            b.CubicTo(1080, 500, 1020, 330, 1180, 350);
        });
        c.Line(route, Ink(0xe8355c, .85f), 7, dashes);
        foreach (var (x, y) in new[] { (452, 120), (510, 200), (470, 662), (1000, 560), (1050, 640), (990, 290) })
            Wave(x, y, Ink(0xffffff, .85f));
        using var ring = Circle(1046, 150, 40);
        c.Line(ring, Ink(0xffffff, .9f), 4);
        using var needles = Brush.Star(1046, 150, 68, .24f, 4, .04f);
        c.Fill(needles, Ink(0xfffaee));
        using var hub = Circle(1046, 150, 8);
        c.Fill(hub, Ink(0xfb952a));
        c.Sink(sheet, 0x1c4f96, .3f, 8);
    }

    /// <summary>Closed on three sides, and ragged on the right.</summary>
    void Bank()
    {
        // The plain back ends at x = 650 in a straight edge, which the clouds have to cover. Its
        // shade also appears in the recipe of Cloud, so gaps between clouds blend in.
        using var back = Round(Rect(0, 0, BankSide - 250, BankSide), 0);
        c.Fill(back, Ink(0xdcd4f4));
        // A fixed seed gives the same bank each time. The order of the Next calls is part of the
        // picture: adding or moving one rearranges the clouds after it.
        var random = new Random(4);
        // Five clouds are modelled once and then stamped 50 times, five to a row.
        Picture[] clouds = [.. Enumerable.Range(1, 5).Select(Cloud)];
        for (int row = 0; row < 10; row++)
        {
            // Rows start on the right at x = 720 or, for odd rows, at 650. That shift of 70 makes
            // the right side ragged.
            for (float x = BankSide - 180 - (row % 2 * 70); x > -120; x -= 190)
                c.Icon(clouds[random.Next(clouds.Length)], x + random.Next(-25, 25), row * 105 - 20 + random.Next(-20, 20), random.Next(250, 300), 0);
        }
    }

    static Picture Cloud(int seed) => Sculptures.Make($"fog:{seed}:ffffff:dcd4f4").Draw(new(MathF.PI / 4, .4f), 2, 0);

    /// <summary>
    /// The point (x, y) is the left end of the wave, not its middle. Two sagging arcs of 24 make a
    /// width of 48; a control point 12 lower pulls each arc down by 6.
    /// </summary>
    void Wave(float x, float y, SKColor colour)
    {
        using var wave = Shape(b =>
        {
            b.MoveTo(x, y);
            b.QuadTo(x + 12, y + 12, x + 24, y);
            b.QuadTo(x + 36, y + 12, x + 48, y);
        });
        c.Line(wave, colour, 4);
    }

    void Put(string what, float x, float y, float size, float turn = 0) => c.Icon(picture(what), x, y, size, .3f, turn);
}
