using SkiaSharp;

namespace Quillmere.Art;

/// <summary>The island's builders from the neck down. Their heads are those of the speakers.</summary>
static partial class Reliefs
{
    const float Middle = HeadSize / 2f;

    static void Nibs()
    {
        _makers["nib"] = c => Nib(c, 0x9c7264, 0xff9a42, 0xfff0dc, false);
        _makers["rednib"] = c => Nib(c, 0xf0b894, 0xea3450, 0xea3450, true);
    }

    /// <summary>What of a speaker is head: helmet, ears and hair down to a line, and the chin below it.</summary>
    static SKPath Head() => Join(Box(60, 8, 136, 138), Round(85.5f, 40, 85, 126.5f, 41));

    static void Nib(SKCanvas c, uint skin, uint vest, uint sleeve, bool isRed)
    {
        foreach (int side in new[] { -1, 1 })
        {
            Relief(c, Round(Middle + side * 21 - 18, 216, 36, 66, 10), 0x5572cc, .6f);
            Relief(c, Round(Middle + side * 25 - 24, 268, 48, 30, 13), 0x5c4050, .6f);
        }
        Relief(c, Line(28, (92, 186), (68, 200), (60, 224)), sleeve, .6f);
        Relief(c, Line(28, (164, 186), (186, 200), (204, 208)), sleeve, .6f);
        Relief(
            c,
            Outline((84, 160, 24), (172, 160, 24), (182, 242, 18), (74, 242, 18)),
            vest,
            .8f,
            (Box(92, 150, 14, 100), 0xffd048),
            (Box(150, 150, 14, 100), 0xffd048),
            (Box(60, 214, 140, 13), 0xffd048),
            (Oval(Middle, 164, 18, 16), skin)
        );
        Relief(c, Line(11, (214, 256), (214, 150)), 0xc98450, .3f);
        if (isRed)
            Relief(c, Outline((200, 146, 4), (222, 146, 4), (250, 128, 6), (250, 186, 6), (222, 168, 4), (200, 168, 4)), 0xc4cade, .5f);
        else
            Relief(c, Round(190, 140, 50, 25, 8), 0xb4bcd2, .5f);
        Relief(c, Oval(59, 230, 16, 16), skin, .6f);
        Relief(c, Oval(212, 211, 17, 16), skin, .6f);
    }
}
