using SkiaSharp;
using static Quillmere.Art.Colour;

namespace Quillmere.Art;

/// <summary>Figures that are drawn flat and then raised like a cushion, with the soft light of the emoji among which they stand.</summary>
static partial class Reliefs
{
    const int Width = 340,
        Height = 360;

    /// <summary>How wide the picture of a speaker is, whose head a figure carries.</summary>
    public const int HeadSize = 304;

    static readonly Dictionary<string, Action<SKCanvas>> _makers = [];

    static Reliefs()
    {
        Nibs();
    }

    /// <summary>About as many pixels as an emoji has, so that both are equally soft on the board.</summary>
    public static SKBitmap Draw(string name, SKBitmap? speaker = null)
    {
        using var image = Pixels.Draw(Width, Height, canvas =>
        {
            canvas.Translate(16, 32);
            _makers[name](canvas);
            if (speaker != null)
                Head(canvas, speaker);
        });
        using var bitmap = SKBitmap.FromImage(image);
        return bitmap.Copy(SKColorType.Rgba8888);
    }

    static void Patch(SKCanvas c, SKPath shape, uint colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Ink(colour) };
        c.DrawPath(shape, paint);
        shape.Dispose();
    }

    /// <summary>Fills a shape as if it were a soft cushion: bright above, warm violet below, without any gloss.</summary>
    /// <param name="depth">How far light and shade reach inwards: less than 1 for what is thin.</param>
    static void Relief(SKCanvas c, SKPath shape, uint colour, float depth = 1, params (SKPath Shape, uint Colour)[] patches)
    {
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, true);
        using var full = new SKPaint { Color = Ink(colour) };
        c.DrawPaint(full);
        foreach (var patch in patches)
            Patch(c, patch.Shape, patch.Colour);
        var bounds = shape.Bounds;
        using var fall = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(
                new(0, bounds.Top),
                new(0, bounds.Bottom),
                [Ink(0xffffff, .12f), Ink(0xffffff, 0), Ink(0x7a1f6a, 0), Ink(0x7a1f6a, .20f)],
                [0, .4f, .5f, 1],
                SKShaderTileMode.Clamp
            ),
        };
        c.DrawPaint(fall);
        using var around = Brush.Shape(b => b.AddRect(new SKRect(-200, -200, 600, 600)));
        using var outside = around.Op(shape, SKPathOp.Difference);
        Edge(-5, -14, 14, Ink(0x5a1f6a, .30f));
        Edge(-2, -4, 4, Ink(0x5a1f6a, .26f));
        Edge(3, 8, 8, Ink(0xffffff, .26f));
        c.Restore();
        shape.Dispose();

        void Edge(float x, float y, float soft, SKColor ink)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = ink, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, soft * depth) };
            c.Save();
            c.Translate(x * depth, y * depth);
            c.DrawPath(outside, paint);
            c.Restore();
        }
    }

    /// <summary>A polygon, each corner rounded by a radius of its own.</summary>
    static SKPath Outline(params (float X, float Y, float Radius)[] corners) =>
        Brush.Shape(b =>
        {
            var (last, first) = (corners[^1], corners[0]);
            b.MoveTo((last.X + first.X) / 2, (last.Y + first.Y) / 2);
            for (int i = 0; i < corners.Length; i++)
            {
                var (corner, next) = (corners[i], corners[(i + 1) % corners.Length]);
                b.ArcTo(new SKPoint(corner.X, corner.Y), new SKPoint((corner.X + next.X) / 2, (corner.Y + next.Y) / 2), corner.Radius);
            }
            b.Close();
        });

    /// <summary>A thick line with round ends that bends softly.</summary>
    static SKPath Line(float width, params (float X, float Y)[] way)
    {
        using var line = Brush.Shape(b =>
        {
            b.MoveTo(way[0].X, way[0].Y);
            for (int i = 1; i < way.Length - 1; i++)
            {
                var (bend, next) = (way[i], way[i + 1]);
                var (x, y) = i == way.Length - 2 ? next : ((bend.X + next.X) / 2, (bend.Y + next.Y) / 2);
                b.QuadTo(bend.X, bend.Y, x, y);
            }
            if (way.Length == 2)
                b.LineTo(way[1].X, way[1].Y);
        });
        using var paint = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var filled = new SKPathBuilder();
        paint.GetFillPath(line, filled);
        using var rough = filled.Detach();
        return rough.Simplify();
    }

    static SKPath Oval(float x, float y, float width, float height) =>
        Brush.Shape(b => b.AddOval(new SKRect(x - width, y - height, x + width, y + height), SKPathDirection.Clockwise));

    static SKPath Box(float x, float y, float width, float height) => Brush.Shape(b => b.AddRect(SKRect.Create(x, y, width, height)));

    static SKPath Round(float x, float y, float width, float height, float radius) => Brush.Round(SKRect.Create(x, y, width, height), radius);

    static SKPath Join(params SKPath[] parts)
    {
        var whole = parts.Aggregate((a, b) => a.Op(b, SKPathOp.Union));
        foreach (var part in parts)
            part.Dispose();
        return whole;
    }
}
