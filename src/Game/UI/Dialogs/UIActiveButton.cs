using Engine;
using Engine.UI;

namespace CorvellGame;

/// <summary>Swaps dialogs when its object is clicked. A <see cref="Button"/> beside it gives it the pressed look.</summary>
public sealed class UIActiveButton : Component, IPointerClick
{
    public UIDialog[] from { get; set; } = [];

    /// <summary>Comes and goes in between.</summary>
    public UIDialog? loading { get; set; }

    public UIDialog[] to { get; set; } = [];

    public bool interactable { get; set; } = true;

    /// <summary>Runs before anything is queued.</summary>
    public Action? onClick { get; set; }

    public void Press()
    {
        if (!Enabled || !Host.IsActiveInScene)
            return;
        onClick?.Invoke();
        if (UIActionManager.Instance.AppendSwap(from, loading, to))
            UIActionManager.Instance.RunQueue();
    }

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (interactable)
            Press();
    }
}
