namespace Engine.Drawing;

/// <summary>Tells when its rectangle comes into view or leaves it. What a clip area hides is out of view.</summary>
public sealed class ViewWatch : Component
{
    private ClipArea? _clip;
    private Canvas? _canvas;

    /// <summary>How far outside still counts as in view; pixels at 1080 lines.</summary>
    public float Margin { get; set; }

    /// <summary>What is switched off is out of view.</summary>
    public bool InView { get; private set; }

    /// <summary>Gets the new <see cref="InView"/>, late in the frame.</summary>
    public Action<bool>? Changed { get; set; }

    internal void StandIn(Canvas canvas, ClipArea? clip)
    {
        _canvas = canvas;
        _clip = clip;
    }

    internal void Look(in Rect window)
    {
        if (_canvas is null)
            return;
        Rect open = _clip is null ? window : window.Common(_clip.Open);
        float margin = Margin * Screen.Ratio;
        open = new Rect(open.X - margin, open.Y - margin, open.Width + (2 * margin), open.Height + (2 * margin));
        Tell(RectTransform.AreaNow.Under(Transform.WorldMatrix * _canvas.Eye.View).Touches(open));
    }

    protected override void OnSwitchedOn() => World.Current.Service<ViewWatches>().Add(this);

    protected override void OnSwitchedOff()
    {
        World.Current.Service<ViewWatches>().Remove(this);
        Tell(inView: false);
    }

    private void Tell(bool inView)
    {
        if (InView == inView)
            return;
        InView = inView;
        Changed?.Invoke(inView);
    }
}
