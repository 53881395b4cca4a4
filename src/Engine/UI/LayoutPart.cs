namespace Engine.UI;

/// <summary>A component that has a say in where things are and how large.</summary>
public abstract class LayoutPart : Component
{
    private bool _isKnown;

    private protected LayoutPart()
    {
    }

    protected sealed override void OnAdded()
    {
        LayoutBox.Of(RectTransform).Add(this);
        _isKnown = true;
        World.Current.LayoutChanged(RectTransform);
    }

    protected sealed override void OnDestroy()
    {
        LayoutBox.Of(RectTransform).Remove(this);
        World.Current.LayoutChanged(RectTransform);
    }

    private protected sealed override void OnEnabledChanged() => World.Current.LayoutChanged(RectTransform);

    /// <summary>Changes a setting and has the layout worked out anew.</summary>
    private protected void Set<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;
        MustLive();
        setting = value;
        if (_isKnown)
            World.Current.LayoutChanged(RectTransform);
    }
}
