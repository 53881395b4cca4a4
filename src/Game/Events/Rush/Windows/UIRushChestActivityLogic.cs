using CorvellGame;

namespace Quillmere;

/// <summary>The track of the rush on the main island.</summary>
public sealed class UIRushChestActivityLogic : UIRushChestActivity
{
    /// <summary>It was opened from the window of a step.</summary>
    public bool isShowArrow { get; private set; }

    /// <returns>Null if the slot has no steps to show, as when its event went while the window waited.</returns>
    public static UIRushChestActivityLogic? Create(bool isShowArrow)
    {
        if (RushManager.Instance.TrackOf(DataRush.Instance.MainSlot).Steps.Count == 0)
            return null;
        UIRushChestActivityLogic window = CreateUI<UIRushChestActivityLogic>(CoreUILayer.Popup);
        window.isShowArrow = isShowArrow;
        window.m_Track.Show(DataRush.Instance.MainSlot);
        return window;
    }

    public override void OnClose()
    {
        if (!UIIsClose() && m_Track.TryClose())
            base.OnClose();
    }
}
