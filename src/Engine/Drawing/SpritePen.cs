using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>Draws a sprite in its various forms.</summary>
internal readonly ref struct SpritePen
{
    /// <summary>In units; less than that nobody sees.</summary>
    private const float SmallestStretch = 0.01f;

    private readonly DrawList _list;
    private readonly ref readonly Matrix3x2 _toPixels;
    private readonly Sprite _sprite;
    private readonly uint _color;
    private readonly uint _look;

    public SpritePen(DrawList list, in Matrix3x2 toPixels, Sprite sprite, uint color, uint look)
    {
        _list = list;
        _toPixels = ref toPixels;
        _sprite = sprite;
        _color = color;
        _look = look;
    }

    private Rect Picture => new(0, 0, _sprite.Pixels.X, _sprite.Pixels.Y);

    /// <summary>Stretches the picture as a whole. Nearly all that a board shows is drawn this way, so it is kept short.</summary>
    public void DrawWhole(in SpriteShape shape)
    {
        foreach (Patch patch in _sprite.Patches)
        {
            Rect shown = patch.Shown;
            if (_sprite.Patches.Length == 1 || shape.PlaceOf(shown).Under(_toPixels).Touches(_list.Window))
                _list.Quad(patch, _toPixels, shape.PlaceOf(shown.X, shown.Top), shape.PlaceOf(shown.Right, shown.Y), shown, _color, _look);
        }
    }

    /// <summary>The same, but no more than is shown.</summary>
    public void DrawPart(in SpriteShape shape, in Rect shown) => Draw(Picture, shape.Whole, shown);

    /// <summary>Edges and corners keep their size; only the middle is stretched.</summary>
    public void DrawNineParts(in SpriteShape shape, in Rect shown)
    {
        Rect whole = shape.Whole;
        Sides border = _sprite.Border;
        Vector2 unit = shape.Scale;
        // A widget that is smaller than its corners gets smaller corners.
        if (border.Width * unit.X > whole.Width)
            unit *= whole.Width / (border.Width * unit.X);
        if (border.Height * unit.Y > whole.Height)
            unit *= whole.Height / (border.Height * unit.Y);

        // In a direction in which nothing is stretched one part does for three: most buttons are as high as they were painted.
        bool isStretchedWide = MathF.Abs(whole.Width - (_sprite.Pixels.X * unit.X)) > SmallestStretch;
        bool isStretchedHigh = MathF.Abs(whole.Height - (_sprite.Pixels.Y * unit.Y)) > SmallestStretch;
        ReadOnlySpan<float> columns = isStretchedWide ? [0, border.Left, _sprite.Pixels.X - border.Right, _sprite.Pixels.X] : [0, _sprite.Pixels.X];
        ReadOnlySpan<float> rows = isStretchedHigh ? [0, border.Top, _sprite.Pixels.Y - border.Bottom, _sprite.Pixels.Y] : [0, _sprite.Pixels.Y];
        ReadOnlySpan<float> x = isStretchedWide ? [whole.X, whole.X + (border.Left * unit.X), whole.Right - (border.Right * unit.X), whole.Right] : [whole.X, whole.Right];
        ReadOnlySpan<float> y = isStretchedHigh ? [whole.Top, whole.Top - (border.Top * unit.Y), whole.Y + (border.Bottom * unit.Y), whole.Y] : [whole.Top, whole.Y];
        for (int row = 0; row + 1 < rows.Length; row++)
        {
            for (int column = 0; column + 1 < columns.Length; column++)
            {
                Draw(
                    new Rect(columns[column], rows[row], columns[column + 1] - columns[column], rows[row + 1] - rows[row]),
                    new Rect(x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]),
                    shown);
            }
        }
    }

    /// <summary>Repeats the picture in its own size, so that one begins in the lower left corner of its area.</summary>
    public void DrawTiles(in SpriteShape shape, in Rect shown)
    {
        Vector2 size = _sprite.Pixels * shape.Scale;
        for (float y = FirstOf(shape.Area.Y, shown.Y, size.Y); y < shown.Top; y += size.Y)
        {
            for (float x = FirstOf(shape.Area.X, shown.X, size.X); x < shown.Right; x += size.X)
            {
                // Most of the sea lies outside the window.
                var tile = new Rect(x, y, size.X, size.Y);
                if (tile.Under(_toPixels).Touches(_list.Window))
                    Draw(Picture, tile, shown);
            }
        }
    }

    /// <summary>Draws so much of it as the hand of a clock has passed.</summary>
    public void DrawPie(in SpriteShape shape, float part)
    {
        Span<Vector2> outline = stackalloc Vector2[Pie.MostCorners];
        foreach (Patch patch in _sprite.Patches)
        {
            Rect place = shape.PlaceOf(patch.Shown);
            for (int half = 0; half < 2; half++)
            {
                int corners = Pie.Cut(place, shape.Area.Center, part, half, outline);
                _list.Part(patch, _toPixels, outline[..corners], place, _color, _look);
            }
        }
    }

    /// <summary>Where the first repetition begins that reaches into what is shown.</summary>
    private static float FirstOf(float start, float shown, float size) => start + (MathF.Floor((shown - start) / size) * size);

    /// <summary>Draws a part of the picture into a rectangle, as far as it lies in what is shown.</summary>
    private void Draw(in Rect pixels, in Rect place, in Rect shown)
    {
        if (pixels.Width <= 0 || pixels.Height <= 0 || place.Width <= 0 || place.Height <= 0)
            return;
        // Pixels count downwards.
        var unit = new Vector2(place.Width / pixels.Width, -place.Height / pixels.Height);
        var firstPixel = new Vector2(pixels.X, pixels.Y);
        var corner = new Vector2(place.X, place.Top);
        foreach (Patch patch in _sprite.Patches)
        {
            Rect held = patch.Shown;
            var lowerLeft = new Vector2(float.MaxNative(pixels.X, held.X), float.MinNative(pixels.Top, held.Top));
            var upperRight = new Vector2(float.MinNative(pixels.Right, held.Right), float.MaxNative(pixels.Y, held.Y));
            lowerLeft = Vector2.MaxNative(corner + ((lowerLeft - firstPixel) * unit), new Vector2(shown.X, shown.Y));
            upperRight = Vector2.MinNative(corner + ((upperRight - firstPixel) * unit), new Vector2(shown.Right, shown.Top));
            if (upperRight.X <= lowerLeft.X || upperRight.Y <= lowerLeft.Y)
                continue;
            Vector2 start = firstPixel + ((new Vector2(lowerLeft.X, upperRight.Y) - corner) / unit);
            Vector2 size = (upperRight - lowerLeft) / unit;
            _list.Quad(patch, _toPixels, lowerLeft, upperRight, new Rect(start.X, start.Y, size.X, -size.Y), _color, _look);
        }
    }
}
