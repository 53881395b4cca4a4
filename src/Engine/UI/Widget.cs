using Engine.Drawing;

namespace Engine.UI;

/// <summary>Something that the player can use. It takes touches with its picture, or with its whole rectangle if it has none.</summary>
public abstract class Widget : Component
{
    private bool _interactable = true;
    private bool _wasAdded;

    private protected Widget()
    {
    }

    /// <summary>False: it does nothing and takes the look "Disabled", with all pictures and texts below it that have no look of their own.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value)
                return;
            MustLive();
            _interactable = value;
            if (_wasAdded)
                ShowWhetherInteractable();
        }
    }

    protected sealed override void OnAdded()
    {
        MakeTouchable(Host);
        _wasAdded = true;
        if (!_interactable)
            ShowWhetherInteractable();
        Prepare();
    }

    /// <summary>Lets an object take touches, even one that shows nothing.</summary>
    internal static void MakeTouchable(SceneObject host)
    {
        Graphic? face = host.Get<Graphic>();
        if (face == null)
            face = host.Add<Image>();
        face.Touchable = true;
    }

    /// <summary>Runs when the widget and all that it points at are there.</summary>
    private protected virtual void Prepare()
    {
    }

    private void ShowWhetherInteractable()
    {
        Look disabled = Look.Named("Disabled");
        foreach (Graphic graphic in Host.GetAll<Graphic>(inactive: true))
        {
            if (_interactable && graphic.Look == disabled)
                graphic.Look = null;
            else if (!_interactable && graphic.Look is null)
                graphic.Look = disabled;
        }
    }
}
