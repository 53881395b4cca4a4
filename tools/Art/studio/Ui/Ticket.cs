/*
 * Draws three parts of a scratch ticket. Make picks a painter by the part's name and passes it to
 * UiPart.Draw with its size; an unknown name throws. Foil and Blank share Width, Height and
 * Radius, so that their outlines match. Within a painter the order of calls matters, as later
 * layers cover earlier ones.
 */
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The scratch ticket: its paper, and a field of it with and without foil.</summary>
static class Ticket
{
    const float Width = 220,
        Height = 180,
        Radius = 26;

    public static UiPart Make(string part) =>
        part switch
        {
            "paper" => UiPart.Draw(900, 520, new(16, 12, 16, 26), null, Paper),
            "foil" => UiPart.Draw(Width, Height, new(8, 8, 8, 14), null, Foil),
            "blank" => UiPart.Draw(Width, Height, new(8, 8, 8, 14), null, Blank),
            _ => throw new RecipeException($"The ticket has no part '{part}'."),
        };

    static void Paper(SKCanvas c)
    {
        using var sheet = Round(Rect(0, 0, 900, 520), 34);
        using var notches = Shape(b =>
        {
            b.AddCircle(0, 260, 34, SKPathDirection.Clockwise);
            b.AddCircle(900, 260, 34, SKPathDirection.Clockwise);
        });
        // The circles are centred on the left and right edges, halfway down the 520, so the
        // difference bites half a disc of radius 34 out of each side.
        using var ticket = sheet.Op(notches, SKPathOp.Difference);
        c.Mould(ticket, Tone.Cream, 7, .9f, 0, .4f);
        using var seam = Round(Rect(52, 26, 796, 468), 24);
        c.Line(seam, Ink(0xe8355c, .7f), 4, SKPathEffect.CreateDash([14, 11], 0));
    }

    static void Foil(SKCanvas c)
    {
        using var field = Round(Rect(0, 0, Width, Height), Radius);
        c.Mould(field, Tone.Gold, 4, .9f, 0, .2f);
        c.Save();
        c.ClipPath(field, antialias: true);
        // Each stripe leans: its top lies 90 further right than its bottom. The first runs from 50
        // to 84 at the top and from -40 to -6 at the bottom, so the clip must cut off what leaves
        // the field.
        foreach (var (x, wide) in new[] { (-40f, 34f), (10f, 12f), (120f, 44f), (180f, 10f) })
        {
            using var gleam = Polygon([new(x + 90, 0), new(x + 90 + wide, 0), new(x + wide, Height), new(x, Height)]);
            c.Fill(gleam, Ink(0xffffff, .22f));
        }
        c.Restore();
        using var rim = Round(Rect(12, 12, Width - 24, Height - 24), Radius - 10);
        c.Line(rim, Ink(0xc0761c, .45f), 3);
        using var spark = Polygon([new(124, 32), new(72, 100), new(104, 100), new(94, 148), new(148, 78), new(115, 78)]);
        // The pale outline goes first and 3 lower, so the darker spark leaves only its lower edge
        // in sight. Restore ends the shift before the spark itself is drawn.
        c.Save();
        c.Translate(0, 3);
        c.Line(spark, Ink(0xfff6c8), 10);
        c.Restore();
        c.Line(spark, Ink(0xd98a20), 10);
        c.Fill(spark, Ink(0xd98a20));
    }

    /// <summary>Crumbs of foil stay along the edge, where the coin did not reach.</summary>
    static void Blank(SKCanvas c)
    {
        using var field = Round(Rect(0, 0, Width, Height), Radius);
        c.Fill(field, Fade(0, Height, Ink(0xffe08a), Ink(0xffc552)));
        c.Save();
        c.ClipPath(field, antialias: true);
        using var strokes = Shape(b =>
        {
            // One open zigzag, drawn 34 wide as the scratched area. Its lowest point, 164, plus
            // half that width gives 181, just past Height, hence the clip.
            b.MoveTo(22, 50);
            foreach (var (x, y) in new[] { (62, 18), (20, 104), (118, 16), (22, 154), (168, 20), (66, 164), (202, 34), (116, 162), (200, 88), (162, 162), (200, 136) })
                b.LineTo(x, y);
        });
        c.Line(strokes, Ink(0xfffdf6), 34);
        c.Restore();
        c.Sink(field, 0x9a5a34, .3f, 5);
    }

    /// <summary>
    /// Needs at least one corner. Close adds the edge back to the first, so callers don't repeat
    /// it.
    /// </summary>
    static SKPath Polygon(SKPoint[] corners) =>
        Shape(b =>
        {
            b.MoveTo(corners[0]);
            foreach (var corner in corners[1..])
                b.LineTo(corner);
            b.Close();
        });
}
