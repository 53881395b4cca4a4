using CorvellGame;

namespace Quillmere;

/// <summary>Announces the event that begins tomorrow, and goes when it does.</summary>
public sealed class UIActivityTokenPrepareLogic : UIActivityTokenPrepare
{
    private RushDataSave _slot = new();

    /// <returns>Null if the prepare day has passed while the window waited.</returns>
    public static UIActivityTokenPrepareLogic? Create(RushDataSave slot)
    {
        if (slot.delayPrepareTime <= Utils.GetTimeStamp())
            return null;
        UIActivityTokenPrepareLogic window = CreateUI<UIActivityTokenPrepareLogic>(CoreUILayer.Guide);
        window._slot = slot;
        return window;
    }

    protected override void OnCreate()
    {
        if (RushLook.Of(_slot.currentRush) is { } look)
            (m_Tile.Text, m_Desc.Text, m_ActivityBg.Sprite) = (look.Title, look.Notice, look.NoticeHead);
        m_ExpireTime.Format = RushLook.TimeText;
        m_ExpireTime.RunUntil(_slot.delayPrepareTime, OnClose);
    }

    protected override void OnClick(string name) => OnClose();
}
