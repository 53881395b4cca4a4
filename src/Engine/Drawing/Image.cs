using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>Shows a sprite; one with borders is stretched in nine parts. Without a sprite it shows nothing.</summary>
public sealed class Image : Graphic, IMeasured
{
    private Sprite? _sprite;
    private float _fill = 1;
    private FillFrom _fillFrom;
    private bool _tiled;
    private bool _keepShape;
    private bool _fitsFigure;
    private bool _standing;
    private bool _wasAdded;
    private Vector2 _sizeFromSprite;

    /// <summary>An image that was given no size always has that of its sprite.</summary>
    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (ReferenceEquals(_sprite, value))
                return;
            MustLive();
            _sprite = value;
            ExtentChanged();
            FollowSprite();
        }
    }

    /// <summary>How much of it is shown, 0 to 1.</summary>
    public float Fill
    {
        get => _fill;
        set
        {
            MustLive();
            _fill = value;
            ExtentChanged();
        }
    }

    public FillFrom FillFrom
    {
        get => _fillFrom;
        set
        {
            MustLive();
            _fillFrom = value;
            ExtentChanged();
        }
    }

    /// <summary>Repeats the picture in place of stretching it.</summary>
    public bool Tiled
    {
        get => _tiled;
        set
        {
            MustLive();
            _tiled = value;
            ExtentChanged();
        }
    }

    /// <summary>Never bends its picture: it is as large as the rectangle allows, in the middle of it.</summary>
    public bool KeepShape
    {
        get => _keepShape;
        set
        {
            MustLive();
            _keepShape = value;
            ExtentChanged();
        }
    }

    /// <summary>Like <see cref="KeepShape"/>, but for the figure alone: its shadow and the room around it reach beyond the rectangle.</summary>
    public bool FitsFigure
    {
        get => _fitsFigure;
        set
        {
            MustLive();
            _fitsFigure = value;
            ExtentChanged();
        }
    }

    /// <summary>Stands on its foot point in place of its middle: the pivot follows the sprite.</summary>
    public bool Standing
    {
        get => _standing;
        set
        {
            if (_standing == value)
                return;
            MustLive();
            _standing = value;
            if (!value && _wasAdded)
                RectTransform.Pivot = new Vector2(0.5f, 0.5f);
            FollowSprite();
        }
    }

    /// <summary>The part of the world that its figure covers, without its shadow. For pictures that stand upright.</summary>
    public Rect FigureInWorld
    {
        get
        {
            if (_sprite is null)
                return default;
            Rect place = PlaceOf(_sprite);
            Rect body = _sprite.Body;
            Sides outside = _sprite.Outside;
            float scale = place.Width / (_sprite.Pixels.X - outside.Width);
            // Pictures are measured downwards.
            Vector2 low = new(place.X + ((body.X - outside.Left) * scale), place.Top - ((body.Y + body.Height - outside.Top) * scale));
            Vector2 corner = Transform.ToWorld(low);
            Vector2 other = Transform.ToWorld(low + (new Vector2(body.Width, body.Height) * scale));
            return new Rect(MathF.Min(corner.X, other.X), corner.Y, MathF.Abs(other.X - corner.X), other.Y - corner.Y);
        }
    }

    float IMeasured.WishedWidth => _sprite is null ? 0 : _sprite.Size.X;

    internal override Rect Extent => _sprite is null ? default : new SpriteShape(_sprite, PlaceOf(_sprite), _tiled).Whole;

    /// <summary>From now on the sprite's size is the image's own, and another sprite does not change it.</summary>
    public void SetNativeSize()
    {
        if (_sprite is null)
            return;
        RectTransform.Size = _sprite.Size;
        _sizeFromSprite = Vector2.Zero;
    }

    float IMeasured.WishedHeight(float width) => _sprite is null ? 0 : _sprite.Size.Y;

    /// <summary>It is seen at this place of the world, and not what lies behind it. A plate with stretched borders counts as its whole rectangle.</summary>
    public bool Covers(Vector2 point)
    {
        if (_sprite is null)
            return false;
        Vector2 place = Transform.ToLocal(point);
        if (_sprite.Border != default)
            return RectTransform.Area.Contains(place);
        var shape = new SpriteShape(_sprite, PlaceOf(_sprite), _tiled);
        // Pictures are measured downwards.
        Vector2 pixel = new Vector2(place.X - shape.Whole.X, shape.Whole.Top - place.Y) / shape.Scale;
        foreach (Patch patch in _sprite.Patches)
        {
            Vector2 within = pixel - new Vector2(patch.Shown.X, patch.Shown.Y);
            if (patch.Shown.Contains(pixel) && patch.Solid?.Between(within.Y, within.Y) is var (left, right))
                return within.X >= left && within.X < right;
        }
        return false;
    }

    internal override void KeepPictures(in Matrix3x2 view, in Rect near)
    {
        if (_sprite is null)
            return;
        foreach (Patch patch in _sprite.Patches)
        {
            if (_sprite.Patches.Length == 1 || _tiled || new SpriteShape(_sprite, PlaceOf(_sprite), _tiled).PlaceOf(patch.Shown).Under(Transform.WorldMatrix * view).Touches(near))
                _ = patch.Place();
        }
    }

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha)
    {
        uint color = Tinted.Packed(alpha);
        if (_sprite is null || _fill <= 0 || color == 0)
            return;
        var shape = new SpriteShape(_sprite, PlaceOf(_sprite), _tiled);
        var pen = new SpritePen(list, toPixels, _sprite, color, PackedLook);
        bool isWhole = _fill >= 1;
        Rect shown = isWhole || _fillFrom == FillFrom.Around ? shape.Whole : shape.Filled(_fill, _fillFrom);
        if (!isWhole && _fillFrom == FillFrom.Around)
            pen.DrawPie(shape, _fill);
        else if (_tiled)
            pen.DrawTiles(shape, shown);
        else if (_sprite.Border != default)
            pen.DrawNineParts(shape, shape.Whole);
        else if (isWhole)
            pen.DrawWhole(shape);
        else
            pen.DrawPart(shape, shown);
    }

    protected override void OnAdded()
    {
        _wasAdded = true;
        // A template without a size has already given it that of its sprite.
        if (_sprite is not null && RectTransform.Now.SizeDelta == _sprite.Size)
            _sizeFromSprite = _sprite.Size;
        FollowSprite();
    }

    /// <summary>Where the whole picture lies when its figure fills an area.</summary>
    private static Rect AroundFigure(Sprite sprite, in Rect area)
    {
        Rect body = sprite.Body;
        Sides outside = sprite.Outside;
        float scale = MathF.Min(area.Width / body.Width, area.Height / body.Height);
        Vector2 size = new Vector2(sprite.Pixels.X - outside.Width, sprite.Pixels.Y - outside.Height) * scale;
        // Pictures are measured downwards.
        float top = area.Center.Y + ((body.Center.Y - outside.Top) * scale);
        return new Rect(area.Center.X - ((body.Center.X - outside.Left) * scale), top - size.Y, size.X, size.Y);
    }

    private void ExtentChanged()
    {
        if (_wasAdded)
            Transform.Moved();
    }

    /// <summary>The part of its rectangle that the picture covers.</summary>
    private Rect PlaceOf(Sprite sprite)
    {
        Rect area = RectTransform.AreaNow;
        if (sprite.Border != default && !_tiled)
            return Filled(area);
        if (_fitsFigure && sprite.Body is { Width: > 0, Height: > 0 })
            return AroundFigure(sprite, area);
        Vector2 size = sprite.Size;
        if (!_keepShape || size.X <= 0 || size.Y <= 0)
            return area;
        size *= MathF.Min(area.Width / size.X, area.Height / size.Y);
        Vector2 corner = area.Center - (size / 2);
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>A bar that fills keeps its round end, so it is made shorter and not cut.</summary>
    private Rect Filled(in Rect area)
    {
        float part = Math.Clamp(_fill, 0, 1);
        return _fillFrom switch
        {
            FillFrom.Left => area with { Width = area.Width * part },
            FillFrom.Right => area with { X = area.Right - (area.Width * part), Width = area.Width * part },
            FillFrom.Bottom => area with { Height = area.Height * part },
            FillFrom.Top => area with { Y = area.Top - (area.Height * part), Height = area.Height * part },
            _ => area,
        };
    }

    private void FollowSprite()
    {
        if (!_wasAdded || _sprite is null)
            return;
        RectTransform rectangle = RectTransform;
        if (_standing && _sprite.Foot is { } foot)
        {
            Sides outside = _sprite.Outside;
            rectangle.Pivot = new Vector2(
                (foot.X - outside.Left) / (_sprite.Pixels.X - outside.Width),
                1 - ((foot.Y - outside.Top) / (_sprite.Pixels.Y - outside.Height)));
        }
        // A size that was set from outside in the meantime is kept.
        if (rectangle.AnchorMin == rectangle.AnchorMax && rectangle.Now.SizeDelta == _sizeFromSprite)
        {
            _sizeFromSprite = _sprite.Size;
            rectangle.SizeDelta = _sizeFromSprite;
        }
        World.Current.LayoutChanged(rectangle);
    }
}

/// <summary>The side at which a picture begins to fill.</summary>
public enum FillFrom
{
    Left,
    Right,
    Bottom,
    Top,

    /// <summary>Like a clock, from twelve on.</summary>
    Around,
}
