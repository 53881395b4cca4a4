using CorvellGame;

namespace Quillmere;

/// <summary>The track of an event island.</summary>
public sealed class UIRushEventIslandActivityLogic : UIRushEventIslandActivity
{
    /// <summary>It was opened from the window of a step.</summary>
    public bool isShowArrow { get; private set; }

    /// <returns>Null if the slot has no steps to show.</returns>
    public static UIRushEventIslandActivityLogic? Create(bool isShowArrow)
    {
        RushDataSave slot = DataRush.Instance.EventSlot;
        if (RushManager.Instance.TrackOf(slot).Steps.Count == 0)
            return null;
        UIRushEventIslandActivityLogic window = slot.currentRush == RushIsland.Halloween
            ? CreateUI<UIRushEventIslandActivityLogic>("Prefabs/UI/UIRushEventIslandActivity_Halloween", CoreUILayer.Popup)
            : CreateUI<UIRushEventIslandActivityLogic>(CoreUILayer.Popup);
        window.isShowArrow = isShowArrow;
        window.m_Track.Show(slot);
        return window;
    }

    public override void OnClose()
    {
        if (UIIsClose() || !m_Track.TryClose())
            return;
        base.OnClose();
        RushManager.Instance.TokenActivityOn();
    }

    protected override void OnCreate()
    {
        // The ship flies to the travel button, which a queued window may have hidden.
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null)
            return;
        screen.HideOrShowBottom(true);
        screen.HideOrShowCeneter(true);
    }
}
