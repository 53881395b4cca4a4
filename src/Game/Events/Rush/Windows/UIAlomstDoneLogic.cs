using CorvellGame;

namespace Quillmere;

/// <summary>Sells the step that was missing at the end of an event.</summary>
public sealed class UIAlomstDoneLogic : UIAlomstDone
{
    private RushDataSave _slot = new();
    private Action? _closed;

    public static UIAlomstDoneLogic Create(Action? callback, RushDataSave slot)
    {
        UIAlomstDoneLogic window = CreateUI<UIAlomstDoneLogic>(CoreUILayer.Popup);
        (window._closed, window._slot) = (callback, slot);
        return window;
    }

    protected override void OnCreate() => m_Content.Text = $"{_slot.token}";

    protected override void OnClick(string name)
    {
        RushClaims.BuyStep(_slot);
        OnClose();
    }

    public override void OnClose()
    {
        if (!UIIsClose())
            _closed?.Invoke();
        base.OnClose();
    }
}
