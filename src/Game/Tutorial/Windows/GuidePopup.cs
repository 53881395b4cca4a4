using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The hint or card of a lesson. It is no window: the queue goes on under it, and Escape does not reach it.</summary>
public sealed class GuidePopup : Component
{
    private const float SecondsOfFade = 0.15f;

    /// <summary>A click that was meant for the board shall not send a card away unread.</summary>
    private const float SecondsBeforeNext = 0.4f;

    private Action? _next;

    public required Label Words { get; init; }

    /// <summary>Only cards have one.</summary>
    public Button? NextBtn { get; set; }

    /// <summary>The card stands beside the window with the magic ball's rules, and takes it along when it is clicked away.</summary>
    public bool ClosesRules { get; set; }

    /// <summary>Makes the row's template and puts its text in.</summary>
    /// <param name="step">Its PopupName names a hint or a card.</param>
    /// <param name="next">Runs at the first click on the card's button.</param>
    public static GuidePopup Show(GuideStepObject step, Action? next = null)
    {
        GuidePopup popup = Templates.Make(step.PopupName, LayerManager.Instance.GetLayer(CoreUILayer.Popup)).Require<GuidePopup>();
        popup.Words.Key = step.Content;
        popup.After(SecondsBeforeNext, () => popup._next = next);
        if (popup.NextBtn != null)
            popup.NextBtn.Clicked = popup.Next;
        return popup;
    }

    /// <summary>Fades away; it takes no clicks meanwhile.</summary>
    public void Close()
    {
        Host.StopMotion();
        _next = null;
        CanvasGroup group = Host.GetOrAdd<CanvasGroup>();
        group.Touchable = false;
        group.FadeTo(0, SecondsOfFade).Done(Host.Destroy);
    }

    private void Next()
    {
        if (_next is not { } next)
            return;
        _next = null;
        AudioManager.PlaySound(UIBase.ClickSound);
        if (ClosesRules)
            UIManager.Instance.CloseUI(ModuleEnum.UIMagicBallPopUpLogic);
        next();
    }
}
