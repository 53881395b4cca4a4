using System.Numerics;
using Engine.Assets;
using Engine.Drawing.Text;

namespace Engine.Drawing;

/// <summary>Shows a text, with tags for colour, size, font and pictures.</summary>
public sealed class Label : Graphic, IMeasured
{
    private string _text = "";
    private string? _key;
    private Font? _font;
    private float _fontSize;
    private Vector2 _align = new(0.5f, 0.5f);
    private bool _wrap;
    private bool _balances;
    private float _smallestSize;
    private bool _hasOwnColor;
    private bool _wasAdded;

    // Worked out when they are needed, and again only after changes.
    private TextLines? _lines;
    private Rect _area;
    private bool _isPlaced;
    private float _shrink;
    private bool _overflows;
    private Rect _extent;
    private PaintedText? _painted;
    private bool _isPainted;
    private RestingScale _scale;
    private Vector2? _lastPlace;

    /// <summary>With tags. A text that is set here follows no key any more.</summary>
    public string Text
    {
        get => _text;
        set
        {
            MustLive();
            _key = null;
            Show(value);
        }
    }

    /// <summary>A text key; the label follows the language.</summary>
    [ContentName(ContentKind.Text)]
    public string? Key
    {
        get => _key;
        set
        {
            MustLive();
            _key = value;
            if (value is null)
                return;
            World.Current.Service<KeyedLabels>();
            FollowLanguage();
        }
    }

    /// <summary>A font of Fonts.xml; without one it is "body".</summary>
    [ContentName(ContentKind.Font)]
    public string Font
    {
        get => UsedFont.Name;
        set => Change(ref _font, World.Current.Service<FontList>().Get(value));
    }

    /// <summary>0: the font's own.</summary>
    public float FontSize
    {
        get => _fontSize;
        set => Change(ref _fontSize, value);
    }

    /// <summary>That of the font, until another one is set.</summary>
    public override Color Color
    {
        get => _hasOwnColor ? base.Color : UsedFont.Color;
        set
        {
            bool leftOthersAlone = HasColorOfFont;
            base.Color = value;
            _hasOwnColor = true;
            _isPainted &= HasColorOfFont == leftOthersAlone;
        }
    }

    /// <summary>0 left or bottom, 0.5 middle, 1 right or top.</summary>
    public Vector2 Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    public bool Wrap
    {
        get => _wrap;
        set => Change(ref _wrap, value);
    }

    /// <summary>Makes the lines of a paragraph about equally long, so that no word is left alone. Those of a centred text always are.</summary>
    public bool Balances
    {
        get => _balances;
        set => Change(ref _balances, value);
    }

    /// <summary>Shrinks down to this before it overflows; 0: keeps its size.</summary>
    public float SmallestSize
    {
        get => _smallestSize;
        set => Change(ref _smallestSize, value);
    }

    /// <summary>False: the text is a player's own or comes from outside, and shows letter by letter. Set it before the text.</summary>
    public bool HasTags { get; set; } = true;

    /// <summary>How far each letter reaches, in the full size.</summary>
    internal ReadOnlySpan<float> Advances => Lines.Advances;

    internal float UsedSize => _fontSize > 0 ? _fontSize : UsedFont.Size;

    bool IMeasured.GivesWay => Wrap || SmallestSize > 0;

    float IMeasured.WishedWidth => MathF.Ceiling(Lines.FullWidth);

    internal override Rect Extent
    {
        get
        {
            Place();
            return _extent;
        }
    }

    /// <summary>In units: the size that it wishes, or the smaller one in which it fits.</summary>
    internal float ShownSize
    {
        get
        {
            Place();
            return UsedSize * _shrink;
        }
    }

    /// <summary>It is too long for its rectangle, also in its smallest size.</summary>
    internal bool Overflows
    {
        get
        {
            Place();
            return _overflows;
        }
    }

    /// <summary>Then parts in other fonts keep theirs, also while the text fades.</summary>
    private bool HasColorOfFont => Color.WithAlpha(1) == UsedFont.Color.WithAlpha(1);

    private Font UsedFont => _font ??= World.Current.Service<FontList>().Get("");

    private TextLines Lines => _lines ??= new TextLines(_text, new SignStyle(UsedFont, UsedSize, null), HasTags);

    float IMeasured.WishedHeight(float width)
    {
        // What is painted stays valid; only the lines must be broken anew before it is painted again.
        Lines.Break(_wrap ? width : float.PositiveInfinity);
        return MathF.Ceiling(Lines.Height);
    }

    /// <summary>Reads the text of its key in the language of now.</summary>
    internal void FollowLanguage()
    {
        if (_key is not null)
            Show(Texts.Get(_key));
    }

    internal override void Draw(DrawList list, in Matrix3x2 toPixels, float alpha)
    {
        Color letters = Tinted;
        if (_text.Length == 0 || letters.A * alpha <= 0)
            return;
        Place();
        float scale = MathF.Sqrt(MathF.Abs(toPixels.GetDeterminant()));
        _isPainted &= !_scale.Follow(scale, this) && _painted!.IsCurrent;
        if (!_isPainted)
            Paint();
        Color others = (Look is { } look ? look.Tint : Color.White).WithAlpha(letters.A * alpha);
        _painted!.Draw(list, OnWholePixels(toPixels, scale), letters.Packed(alpha), others, PackedLook);
    }

    protected override void OnAdded()
    {
        _wasAdded = true;
        Changed();
    }

    private void Show(string text)
    {
        if (_text != text)
            Change(ref _text, text);
    }

    private void Change<T>(ref T member, T value)
    {
        if (EqualityComparer<T>.Default.Equals(member, value))
            return;
        MustLive();
        member = value;
        Changed();
    }

    private void Changed()
    {
        _lines = null;
        _isPlaced = false;
        if (_wasAdded)
            World.Current.LayoutChanged(RectTransform);
    }

    /// <summary>Fits the text into the rectangle as it is now.</summary>
    private void Place()
    {
        Rect area = RectTransform.AreaNow;
        if (_isPlaced && area == _area)
            return;
        _area = area;
        _isPlaced = true;
        _isPainted = false;
        float width = Shrink(area.Size);

        var size = new Vector2(width, Lines.Height) * _shrink;
        Vector2 corner = new Vector2(area.X, area.Y) + ((area.Size - size) * _align);
        // Outlines and long letters reach beyond the lines.
        float margin = UsedSize;
        _extent = new Rect(corner.X - margin, corner.Y - margin, size.X + (2 * margin), size.Y + (2 * margin));
    }

    /// <summary>Finds the largest size in which the text fits; tells its width in its full size.</summary>
    private float Shrink(Vector2 room)
    {
        float full = UsedSize;
        for (float size = full; ; size = MathF.Max(size - 1, _smallestSize))
        {
            _shrink = size / full;
            float width = BreakLines(room.X);
            bool fits = width * _shrink <= room.X && (!_wrap || Lines.Height * _shrink <= room.Y);
            if (!fits && _smallestSize > 0 && size > _smallestSize)
                continue;
            _overflows = !fits;
            return width;
        }
    }

    private float BreakLines(float room, bool balances = false) => Lines.Break(_wrap ? room / _shrink : float.PositiveInfinity, balances);

    private void Paint()
    {
        _painted ??= new PaintedText();
        BreakLines(_area.Width, balances: _balances || _align.X == 0.5f); // A layout may have measured other widths since.
        _painted.Paint(Lines, _area, _align, _shrink, _scale.Painted, HasColorOfFont ? UsedFont : null);
        _isPainted = true;
    }

    /// <summary>A text that rests lies on whole pixels, so that it is sharp. One that moves glides in between.</summary>
    private Matrix3x2 OnWholePixels(in Matrix3x2 toPixels, float scale)
    {
        Vector2 place = toPixels.Translation;
        bool rests = _lastPlace is null || place == _lastPlace;
        _lastPlace = place;
        if (!rests || scale != _scale.Painted || toPixels.M12 != 0 || toPixels.M11 < 0)
            return toPixels;
        Matrix3x2 whole = toPixels;
        whole.Translation = new Vector2(MathF.Round(place.X), MathF.Round(place.Y));
        return whole;
    }
}
