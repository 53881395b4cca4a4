namespace Engine.UI;

/// <summary>Makes its object as large as its text, its picture or the children of its layout.</summary>
public sealed class FitToContent : LayoutPart
{
    private bool _width;
    private bool _height;
    private float _maxWidth;

    public bool Width
    {
        get => _width;
        set => Set(ref _width, value);
    }

    public bool Height
    {
        get => _height;
        set => Set(ref _height, value);
    }

    /// <summary>From here on texts wrap; 0: no limit.</summary>
    public float MaxWidth
    {
        get => _maxWidth;
        set => Set(ref _maxWidth, value);
    }

    internal bool Follows(int axis) => axis == 0 ? _width : _height;

    internal LayoutNeed Limit(LayoutNeed need, int axis) =>
        axis == 1 || _maxWidth <= 0 ? need : new LayoutNeed(MathF.Min(need.Least, _maxWidth), MathF.Min(need.Wish, _maxWidth));
}
