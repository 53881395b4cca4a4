/*
 * Draws the pieces of a book, open and closed, and a wrapped box with its lid. Make picks a method
 * by the part's name, and that method hands UiPart.Draw a size, edge values and a callback that
 * paints from back to front, so the order of the calls decides what covers what. TurnSign stands
 * apart from Make and paints straight onto the caller's canvas. Nothing is kept between calls; the
 * shared fields are colours.
 */
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The open book of the codex and what lies in it. Cover and pages are parts of their own, so that the fold keeps its width when they are stretched.</summary>
static class Book
{
    const uint Shade = 0x9a5a34;

    static readonly Tone Leather = new(0xb5603c, 0x8a3d2e, 0x57231f),
        Wrapping = new(0xc9a0ff, 0x8b56e2, 0x5c34ac);

    /// <summary>
    /// Only "page" looks at the kind, and any kind but "right" gives the left page. Only "closed"
    /// asks for a picture, so the other parts can be made without the quill.
    /// </summary>
    public static UiPart Make(string part, string kind, Func<string, Picture> picture) =>
        part switch
        {
            "cover" => Cover(),
            "page" => Page(kind == "right"),
            "ribbon" => Ribbon(),
            "mark" => Mark(),
            "closed" => Closed(picture("clay:quill")),
            "box" => Box(),
            "lid" => Lid(),
            _ => throw new RecipeException($"The book has no part '{part}'."),
        };

    /// <summary>An arrow that runs round, for the button that turns a card.</summary>
    public static void TurnSign(SKCanvas c)
    {
        // The arc starts at 20 degrees and sweeps 270, so it ends at 290, near (3.8, -10.3), just
        // inside the base of the arrowhead. Whoever changes an angle must move the head too. The
        // sign turns about (0, 0), where the caller has to put its centre.
        using var bow = Shape(b => b.AddArc(Rect(-11, -11, 22, 22), 20, 270));
        using var head = Polygon((3, -17), (14, -7), (1, -3));
        c.Line(bow, SKColors.White, 6);
        c.Fill(head, SKColors.White);
        c.Line(head, SKColors.White, 3);
    }

    /// <summary>
    /// An empty list throws, as the first corner starts the path. Two corners are enough: the path
    /// runs there and back, which gives Ribbon its straight seams.
    /// </summary>
    static SKPath Polygon(params (float X, float Y)[] corners) => Shape(b =>
        {
            b.MoveTo(corners[0].X, corners[0].Y);
            foreach (var (x, y) in corners.Skip(1))
                b.LineTo(x, y);
            b.Close();
        });

    /// <summary>
    /// The gold corners reach 104 inwards and so fit within the 120 of the fourth argument. A
    /// larger corner needs a larger value there, or it is stretched with the middle.
    /// </summary>
    static UiPart Cover() => UiPart.Draw(300, 300, new(34, 24, 34, 52), new(120), c =>
        {
            using var cover = Round(Rect(0, 0, 300, 300), 36);
            c.Shadow(cover, 18, 15, .5f);
            c.Mould(cover, Leather, 10, .4f, 0, 0);
            using var groove = Round(Rect(12, 13, 276, 276), 26);
            c.Line(groove, Ink(Leather.Lip, .55f), 3);
            using var gilding = Round(Rect(12, 11, 276, 276), 26);
            c.Line(gilding, Ink(0xffcf70, .85f), 2);
            foreach (var (x, y) in new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) })
            {
                using var corner = Shape(b =>
                {
                    b.MoveTo(-3, 104);
                    b.LineTo(-3, 36);
                    b.QuadTo(-3, -3, 36, -3);
                    b.LineTo(104, -3);
                    b.QuadTo(100, 22, 72, 26);
                    b.LineTo(26, 72);
                    b.QuadTo(22, 100, -3, 104);
                    b.Close();
                });
                // The path describes the top left corner, and a scale of -1 about the centre
                // mirrors it: 36 becomes 264. The rivets below do the same sum by hand, 17
                // becoming 283.
                corner.Transform(SKMatrix.CreateScale(x, y, 150, 150));
                c.Mould(corner, Tone.Gold, y > 0 ? 3 : 9, .8f, 0, .25f);
                foreach (var (across, down) in new[] { (17, 17), (76, 10), (10, 76) })
                {
                    using var rivet = Circle(150 + x * (across - 150), 150 + y * (down - 150), across == down ? 6 : 4);
                    c.Mould(rivet, Tone.Orange, 1, .9f, 0, 0);
                }
            }
        });

    /// <summary>The codex as it lies on its button: clasped, with the quill on its cover.</summary>
    static UiPart Closed(Picture quill) => UiPart.Draw(132, 140, new(10, 8, 10, 16), null, c =>
        {
            c.RotateDegrees(-7, 66, 70);
            using var back = Round(Rect(10, 14, 112, 122), 14);
            c.Mould(back, Leather, 4, .3f, 0, .3f);
            // Ends 4 to the right of the front cover and 8 below it. The cover is painted later,
            // so just these strips of paper stay visible.
            using var leaves = Round(Rect(18, 16, 100, 112), 8);
            c.Fill(leaves, Fade(16, 128, Ink(0xfff6e2), Ink(0xe9cda0)));
            using var cover = Round(Rect(10, 4, 104, 116), 14);
            c.Mould(cover, new(0xf0705c, 0xc9364e, 0x7c1c38), 4, .6f, .1f, .3f);
            // Trims the spine and the gold circles, which are centred on the cover's right
            // corners, to its outline. The clip must end before the clasp, which reaches 126 while
            // the cover stops at 114.
            c.Save();
            c.ClipPath(cover, antialias: true);
            using var spine = Shape(b => b.AddRect(Rect(10, 4, 17, 116)));
            c.Fill(spine, Ink(0x7c1c38, .45f));
            foreach (int y in new[] { 4, 120 })
            {
                using var corner = Circle(114, y, 26);
                c.Mould(corner, Tone.Gold, 0, .8f, 0, .25f);
            }
            c.Restore();
            c.Icon(quill, 66, 62, 92, .4f);
            using var clasp = Round(Rect(98, 50, 28, 24), 8);
            c.Mould(clasp, Tone.Gold, 4, .9f, 0, .35f);
        });

    /// <summary>A pile of leaves that dips into the fold. It is drawn as the left one.</summary>
    static UiPart Page(bool right)
    {
        const float Wide = 360,
            High = 260;
        // Whatever its bottom, a leaf ends at High in the fold, so the lower edges of the pile lie
        // apart on the outside and meet there. The upper edge dips by 24.
        static SKPath Leaf(float left, float top, float bottom) => Shape(b =>
            {
                b.MoveTo(Wide, top + 24);
                b.CubicTo(Wide - 30, top + 4, Wide - 90, top, Wide - 190, top);
                b.LineTo(left + 12, top);
                b.QuadTo(left, top, left, top + 12);
                b.LineTo(left, bottom - 12);
                b.QuadTo(left, bottom, left + 12, bottom);
                b.LineTo(Wide - 190, bottom);
                b.CubicTo(Wide - 90, bottom, Wide - 30, bottom + 2, Wide, High);
                b.Close();
            });

        // Mirroring the canvas does not turn the edge values, so they are swapped by hand. Towards
        // the fold the third argument has 0 and the fourth 200, enough for the curve that begins
        // 190 before it.
        return UiPart.Draw(Wide, High, right ? new(0, 8, 12, 16) : new(12, 8, 0, 16), right ? new(200, 90, 100, 100) : new(100, 90, 200, 100), c =>
        {
            if (right)
                c.Scale(-1, 1, Wide / 2, 0);
            // From the lowest leaf up, each lies 5 further in: the first spans 12 to 256 in
            // height, the fourth 3 to 241, and the top leaf goes on with 0 to 236. One shadow
            // serves the whole pile.
            for (int i = 0; i < 4; i++)
            {
                using var below = Leaf(i * 5, 12 - i * 3, High - 4 - i * 5);
                if (i == 0)
                    c.Shadow(below, 4, 4, .5f);
                c.Fill(below, Ink(Mix(0xecd0a0, 0xfff0d2, i / 3f)));
                c.Line(below, Ink(Shade, .38f), 1.2f);
            }
            using var leaf = Leaf(20, 0, High - 24);
            c.Fill(leaf, Fade(0, High, Ink(0xfffaee), Ink(0xfff1d8)));
            c.Sink(leaf, 0xe0a860, .42f, 12);
            // Covers the curve only: before it, the clamp repeats the first colour, which is
            // transparent. The right page gets less light and more shade, so the two are not plain
            // mirror images.
            c.Fill(leaf, SKShader.CreateLinearGradient(
                new(Wide - 190, 0),
                new(Wide, 0),
                [Ink(0xffffff, 0), Ink(0xffffff, right ? .12f : .3f), Ink(0xd9a066, .13f), Ink(Shade, right ? .26f : .2f), Ink(Shade, .5f)],
                [0, .4f, .72f, .93f, 1],
                SKShaderTileMode.Clamp));
            c.Line(leaf, Ink(Shade, .3f), 1.2f);
        });
    }

    static UiPart Ribbon() => UiPart.Draw(46, 96, new(10, 0, 10, 16), null, c =>
        {
            using var band = Polygon((0, 0), (46, 0), (46, 96), (23, 76), (0, 96));
            c.Mould(band, new(0xc4244c, 0xff5a6e, 0xa31c44), 2, .2f);
            foreach (float x in new[] { 7f, 39 })
            {
                using var seam = Polygon((x, 0), (x, 80));
                c.Line(seam, Ink(0xffd9a0, .9f), 2);
            }
        });

    /// <summary>A bookmark that points to the left. It is pale, because each tab tints it.</summary>
    static UiPart Mark() => UiPart.Draw(170, 96, new(10, 8, 10, 18), null, c =>
        {
            // The right end runs to 190, past the part's width of 170. The rounding by 12
            // therefore begins beyond that width, and the band stays straight up to it.
            using var sharp = Polygon((0, 0), (190, 0), (190, 96), (0, 96), (22, 48));
            using var soft = new SKPaint { PathEffect = SKPathEffect.CreateCorner(12) };
            using var band = Shape(b => soft.GetFillPath(sharp, b));
            c.Mould(band, new(0xffffff, 0xdcd6dc, 0x8f8494), 5, .9f);
            foreach (float y in new[] { 9f, 87 })
            {
                using var seam = Shape(b =>
                {
                    b.MoveTo(20, y);
                    b.LineTo(180, y);
                });
                c.Line(seam, Ink(0x6f6074, .5f), 2, SKPathEffect.CreateDash([8, 7], 0));
            }
        });

    static UiPart Box() => UiPart.Draw(96, 72, new(10, 8, 10, 18), null, c =>
        {
            using var box = Round(Rect(0, 0, 96, 72), 12);
            c.Mould(box, Wrapping, 4, .4f);
            foreach (var (x, y) in new[] { (14, 30), (26, 52), (82, 30), (70, 52) })
            {
                using var dot = Circle(x, y, 4.5f);
                c.Fill(dot, Ink(0xffffff, .6f));
            }
            using var band = Round(Rect(37, 0, 22, 73), 2);
            c.Mould(band, Tone.Gold, 3, .5f, 0, 0);
            c.Sink(box, Wrapping.Lip, .45f, 5);
        });

    /// <summary>
    /// Is 16 wider than the box, so that centred on it the lid juts out by 8 on either side, and
    /// its band by 2 over the band below.
    /// </summary>
    static UiPart Lid() => UiPart.Draw(112, 66, new(10, 8, 10, 18), null, c =>
        {
            // The loops come first, so that the lid covers their lower ends and the knot, painted
            // last, hides where they meet. The side mirrors them about 56, the middle.
            foreach (int side in new[] { -1, 1 })
            {
                using var loop = Shape(b =>
                {
                    b.MoveTo(56, 38);
                    b.CubicTo(56 + side * 10, -14, 56 + side * 58, -2, 56 + side * 42, 28);
                    b.QuadTo(56 + side * 34, 40, 56, 38);
                    b.Close();
                });
                c.Mould(loop, Tone.Gold, 2, .8f, 0, .2f);
                using var hollow = Shape(b => b.AddOval(Rect(56 + side * 24 - 11, 18, 22, 12), SKPathDirection.Clockwise));
                c.Fill(hollow, Ink(Tone.Gold.Lip, .7f), 1.5f);
            }
            using var lid = Round(Rect(0, 36, 112, 28), 10);
            c.Mould(lid, Wrapping, 3, .7f);
            using var band = Round(Rect(43, 36, 26, 28), 2);
            c.Mould(band, Tone.Gold, 3, .6f, 0, 0);
            using var knot = Round(Rect(45, 22, 22, 19), 8);
            c.Mould(knot, Tone.Gold, 2, .9f, 0, .2f);
        });
}
