using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Announces the event that begins tomorrow.</summary>
public sealed class UIActivityTokenPrepareLogic : UIActivityTokenPrepare
{
    private RushDataSave _slot = new();

    public static UIActivityTokenPrepareLogic Create(RushDataSave slot)
    {
        UIActivityTokenPrepareLogic window = CreateUI<UIActivityTokenPrepareLogic>(CoreUILayer.Guide);
        window._slot = slot;
        return window;
    }

    protected override void OnCreate() => m_Content.Text = $"{Texts.Get("window.event.token.preview.countdown")} {Utils.GetTimeText(Utils.SecondsUntil(_slot.delayPrepareTime))}";

    protected override void OnClick(string name) => OnClose();
}
