using SkiaSharp;

namespace Quillmere.Art;

/// <summary>The island's builders from the neck down. Their heads are those of the speakers.</summary>
static partial class Reliefs
{
    const float Middle = HeadSize / 2f;

    static void Nibs()
    {
        _makers["nib"] = c => Nib(c, 0xac8270, 0xff9a42, 0xfff0dc, Round(218, 108, 64, 34, 10));
        _makers["rednib"] = c =>
            Nib(c, 0xf8be9a, 0xea3450, 0xea3450, Outline((234, 118, 5), (258, 118, 5), (296, 96, 8), (296, 166, 8), (258, 146, 5), (234, 146, 5)));
        _makers["nibatwork"] = c => Nib(c, 0xac8270, 0xff9a42, 0xfff0dc, null);
    }

    /// <summary>Draws a speaker's head: what reaches down to a line, and the chin below it. Its eyes grow, or nobody would see them on the board.</summary>
    static void Head(SKCanvas c, SKBitmap speaker)
    {
        using var whole = SKImage.FromBitmap(speaker);
        var smooth = new SKSamplingOptions(SKCubicResampler.Mitchell);
        c.RotateDegrees(-5, Middle, 190);
        using var head = Join(Box(71, 9, 162, 164), Round(101.5f, 47, 101, 150.5f, 49));
        c.ClipPath(head, SKClipOperation.Intersect, true);
        c.DrawImage(whole, 0, 0, smooth);
        foreach (float x in new[] { 126.5f, 176 })
        {
            const float top = 116;
            c.Save();
            c.Scale(1.4f, 1.4f, x, top);
            using var eye = Round(x - 15, top, 30, 17.5f, 6);
            c.ClipPath(eye, SKClipOperation.Intersect, true);
            c.DrawImage(whole, 0, 0, smooth);
            c.Restore();
        }
    }

    /// <param name="tool">What he shoulders. Without one he holds out a fist to the left, for a hammer that moves.</param>
    static void Nib(SKCanvas c, uint skin, uint vest, uint sleeve, SKPath? tool)
    {
        Relief(c, Line(42, (132, 250), (126, 284)), 0x5572cc, .6f);
        Relief(c, Line(42, (172, 250), (184, 276)), 0x5572cc, .6f);
        Relief(c, Round(92, 276, 60, 36, 17), 0x5c4050, .6f);
        Relief(c, Line(36, (180, 288), (206, 280)), 0x5c4050, .6f);
        Relief(c, tool == null ? Line(33, (112, 212), (86, 238), (54, 224)) : Line(33, (112, 212), (72, 232), (58, 196)), sleeve, .6f);
        Relief(c, tool == null ? Line(33, (194, 212), (226, 222), (232, 244)) : Line(33, (194, 212), (226, 240), (246, 214)), sleeve, .6f);
        Relief(
            c,
            Outline((104, 180, 26), (200, 180, 26), (214, 268, 30), (92, 268, 30)),
            vest,
            .8f,
            (Box(112, 170, 17, 110), 0xffd048),
            (Box(175, 170, 17, 110), 0xffd048),
            (Box(80, 234, 150, 16), 0xffd048),
            (Oval(Middle, 190, 24, 22), skin)
        );
        if (tool == null)
        {
            Relief(c, Oval(46, 220, 21, 21), skin, .5f);
            Relief(c, Oval(234, 252, 21, 21), skin, .5f);
            return;
        }
        c.Save();
        c.RotateDegrees(10, 250, 200);
        Relief(c, Line(14, (250, 258), (250, 128)), 0xc98450, .3f);
        Relief(c, tool, 0xbcc3d6, .5f);
        c.Restore();
        Relief(c, Join(Oval(54, 180, 20, 22), Line(16, (62, 190), (78, 174))), skin, .5f);
        Relief(c, Oval(250, 208, 21, 21), skin, .5f);
    }
}
