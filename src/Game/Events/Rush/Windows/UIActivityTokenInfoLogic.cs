using CorvellGame;

namespace Quillmere;

/// <summary>Tells how the tokens of an event are earned.</summary>
public sealed class UIActivityTokenInfoLogic : UIActivityTokenInfo
{
    private RushDataSave _slot = new();
    private Action? _closed;

    public static UIActivityTokenInfoLogic Create(RushDataSave slot, Action? cb = null)
    {
        UIActivityTokenInfoLogic window = CreateUI<UIActivityTokenInfoLogic>(CoreUILayer.Guide);
        (window._slot, window._closed) = (slot, cb);
        return window;
    }

    protected override void OnCreate() => m_Content.Text = _slot.currentRush;

    protected override void OnClick(string name) => OnClose();

    public override void OnClose()
    {
        if (!UIIsClose())
            _closed?.Invoke();
        base.OnClose();
    }
}
