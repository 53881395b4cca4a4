using System.Numerics;

namespace Engine.Drawing;

/// <summary>Something that can be seen.</summary>
public abstract class Graphic : Component
{
    private Color _color = Color.White;
    private Look? _look;
    private bool _touchable;

    public virtual Color Color
    {
        get => _color;
        set
        {
            MustLive();
            _color = value;
        }
    }

    /// <summary>Replaces every earlier look; null: as it was painted.</summary>
    public Look? Look
    {
        get => _look;
        set
        {
            MustLive();
            _look = value;
            Hue = value?.Hue ?? 0;
        }
    }

    /// <summary>Takes touches, in place of letting them through.</summary>
    public bool Touchable
    {
        get => _touchable;
        set
        {
            MustLive();
            _touchable = value;
        }
    }

    /// <summary>That of its look; kept apart, because each graphic is asked in each frame.</summary>
    internal float Hue { get; private set; }

    /// <summary>All that it may cover, in its own coordinates. What lies outside the view is not drawn.</summary>
    internal virtual Rect Extent => RectTransform.AreaNow;

    /// <summary>Its colour with the tint of its look; the colour of its quads, once it is packed.</summary>
    private protected Color Tinted => _look is { } look ? Color * look.Tint : Color;

    /// <summary>The look of its quads.</summary>
    private protected uint PackedLook => _look is { } look ? look.Packed : 0;

    /// <summary>Whether it has a hole there, through which touches pass.</summary>
    internal virtual bool IsOpenAt(Vector2 screenPoint) => false;

    /// <summary>Asks for the pictures that it would show, so that they are there when it comes into view.</summary>
    /// <param name="view">From the world to pixels of the window.</param>
    /// <param name="near">The window with a margin. Of a picture in many patches only those in there are asked for.</param>
    internal virtual void KeepPictures(in Matrix3x2 view, in Rect near)
    {
    }

    /// <summary>Adds its quads.</summary>
    /// <param name="list">The list of this frame.</param>
    /// <param name="toPixels">From its own coordinates to pixels of the window.</param>
    /// <param name="alpha">The opacity of the groups above it.</param>
    internal abstract void Draw(DrawList list, in Matrix3x2 toPixels, float alpha);
}

/// <summary>Content that knows how large it would like to be. Layouts ask for widths first, then for heights.</summary>
internal interface IMeasured
{
    /// <summary>The wished width, without limit.</summary>
    float WishedWidth { get; }

    float WishedHeight(float width);

    /// <summary>Whether it can do with less than the wished width, as a text that wraps.</summary>
    bool GivesWay => false;
}
