using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>How a sprite lies on the rectangle of its widget. Pixels of the picture count downwards, units upwards.</summary>
internal readonly struct SpriteShape
{
    private readonly Sprite _sprite;
    private readonly bool _keepsScale;

    /// <param name="sprite">The picture.</param>
    /// <param name="area">The rectangle of the widget.</param>
    /// <param name="isTiled">Whether the picture is repeated, in place of being stretched.</param>
    public SpriteShape(Sprite sprite, in Rect area, bool isTiled)
    {
        _sprite = sprite;
        _keepsScale = isTiled || sprite.Border != default;
        Area = area;
        Scale = _keepsScale
            ? new Vector2(1 / sprite.PixelsPerUnit)
            : area.Size / new Vector2(sprite.Pixels.X - sprite.Outside.Width, sprite.Pixels.Y - sprite.Outside.Height);
        Sides outside = sprite.Outside;
        Whole = isTiled || outside == default
            ? area
            : new Rect(
                area.X - (outside.Left * Scale.X),
                area.Y - (outside.Bottom * Scale.Y),
                area.Width + (outside.Width * Scale.X),
                area.Height + (outside.Height * Scale.Y));
    }

    /// <summary>The rectangle of the widget.</summary>
    public Rect Area { get; }

    /// <summary>The same with the shadow around it.</summary>
    public Rect Whole { get; }

    /// <summary>Units for one pixel.</summary>
    public Vector2 Scale { get; }

    /// <summary>Where a part of the picture lies, if it is stretched as a whole.</summary>
    public Rect PlaceOf(in Rect pixels) => new(
        Whole.X + (pixels.X * Scale.X),
        Whole.Top - (pixels.Top * Scale.Y),
        pixels.Width * Scale.X,
        pixels.Height * Scale.Y);

    /// <summary>The same for a point.</summary>
    public Vector2 PlaceOf(float x, float y) => new(Whole.X + (x * Scale.X), Whole.Top - (y * Scale.Y));

    /// <summary>What is seen when it is filled so far from one side. A figure with a shadow fills from its own edge on.</summary>
    public Rect Filled(float part, FillFrom side)
    {
        Rect figure = _keepsScale || _sprite.Body == default ? Area : PlaceOf(_sprite.Body);
        float left = Whole.X;
        float bottom = Whole.Y;
        float right = Whole.Right;
        float top = Whole.Top;
        switch (side)
        {
            case FillFrom.Left:
                right = figure.X + (figure.Width * part);
                break;
            case FillFrom.Right:
                left = figure.Right - (figure.Width * part);
                break;
            case FillFrom.Bottom:
                top = figure.Y + (figure.Height * part);
                break;
            default:
                bottom = figure.Top - (figure.Height * part);
                break;
        }
        return new Rect(left, bottom, right - left, top - bottom);
    }
}
