namespace Engine.Drawing;

/// <summary>Fades or locks its object and everything below it.</summary>
public sealed class CanvasGroup : Component
{
    private float _alpha = 1;
    private bool _touchable = true;

    /// <summary>0: invisible; 1: as it is.</summary>
    public float Alpha
    {
        get => _alpha;
        set
        {
            MustLive();
            _alpha = value;
        }
    }

    /// <summary>False: touches go through all of it.</summary>
    public bool Touchable
    {
        get => _touchable;
        set
        {
            MustLive();
            _touchable = value;
        }
    }

    /// <summary>The next group around this one.</summary>
    internal CanvasGroup? Above { get; set; }

    /// <summary>The opacity of this group and of all around it.</summary>
    internal float WholeAlpha => Above is null ? _alpha : _alpha * Above.WholeAlpha;

    internal bool IsTouchable => _touchable && (Above is null || Above.IsTouchable);

    private protected override void OnEnabledChanged() => World.Current.DrawingChanged(Host);
}
