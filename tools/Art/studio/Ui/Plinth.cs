/*
 * Draws the stage from back to front on one canvas: the wooden drum, the cloth hanging over it,
 * then the oval top. The order matters, since the top hides the straight upper edge of the cloth
 * and the cloth hides the upper part of the drum. Rim supplies the points of the hem, and
 * Roundness shades wood and cloth alike.
 */
using SkiaSharp;
using static Quillmere.Art.Brush;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>The round stage that the goods of an offer stand on: a wooden drum under a red cloth with golden scallops.</summary>
static class Plinth
{
    const float Width = 840,
        Top = 130,
        Side = 84,
        Middle = Width / 2;

    const int Scallops = 13;

    public static UiPart Make() => UiPart.Draw(Width, Top + Side, new(20, 6, 20, 30), null, Draw);

    static void Draw(SKCanvas c)
    {
        using var drum = Drum(14, Side);
        c.Mould(drum, Tone.Wood, 8, .3f, 0, .45f);
        c.Fill(drum, Roundness());

        using var cloth = Cloth();
        c.Shadow(cloth, 5, 5, .4f);
        // Stroked before the cloth is filled, so the fill hides the inner half and about 4.5
        // pixels of gold stay visible outside the hem.
        c.Line(cloth, Ink(Tone.Gold.Bottom), 9);
        c.Fill(cloth, Fade(Top / 2, Top + 50, Ink(Tone.Red.Bottom), Ink(Mix(Tone.Red.Bottom, Tone.Red.Lip, .6f))));
        c.Fill(cloth, Roundness());

        using var top = Oval(Rect(0, 0, Width, Top));
        c.Fill(top, Fade(0, Top, Ink(Tone.Red.Bottom), Ink(Tone.Red.Top)));
        c.Line(top, Ink(Tone.Gold.Top), 6);
        using var light = Oval(Rect(150, 32, Width - 300, Top - 60));
        c.Fill(light, Ink(0xffe0c0, .4f), 22);
        using var seam = Oval(Rect(30, 11, Width - 60, Top - 24));
        c.Line(seam, Ink(0xffe0c0, .8f), 3, SKPathEffect.CreateDash([12, 10], 0));
    }

    static SKPath Oval(SKRect r) => Shape(b => b.AddOval(r, SKPathDirection.Clockwise));

    /// <summary>
    /// The wall ends at Top / 2 + depth, exactly where the foot's oval is widest, so the union has
    /// no step at the sides.
    /// </summary>
    static SKPath Drum(float inset, float depth)
    {
        using var foot = Oval(Rect(inset, depth, Width - 2 * inset, Top));
        using var wall = Round(Rect(inset, Top / 2, Width - 2 * inset, depth), 0);
        return foot.Op(wall, SKPathOp.Union);
    }

    /// <summary>The scallops are equal around the drum, so they look narrower towards its sides.</summary>
    static SKPath Cloth() =>
        Shape(b =>
        {
            b.MoveTo(0, Top / 2);
            b.LineTo(Rim(0, 22));
            // Each scallop ends where the next begins, at 22 below the rim; control points at 62
            // pull it down between.
            for (int i = 0; i < Scallops; i++)
                b.CubicTo(Rim(i + .1f, 62), Rim(i + .9f, 62), Rim(i + 1, 22));
            b.LineTo(Width, Top / 2);
            b.Close();
        });

    /// <summary>
    /// Walks half way round the front: 0 is the left end, Scallops the right. Rim(6.5, 22) is (420,
    /// 152). Equal angles give unequal widths: the first scallop spans about 12 pixels, the middle
    /// one about 101.
    /// </summary>
    static SKPoint Rim(float scallop, float below)
    {
        var (sine, cosine) = MathF.SinCos(scallop / Scallops * MathF.PI);
        return new(Middle - Middle * cosine, Top / 2 * (1 + sine) + below);
    }

    static SKShader Roundness() =>
        SKShader.CreateLinearGradient(new(0, 0), new(Width, 0), [Ink(0x2a1040, .3f), Ink(0x2a1040, 0), Ink(0x2a1040, 0), Ink(0x2a1040, .45f)], [0, .2f, .6f, 1], SKShaderTileMode.Clamp);
}
