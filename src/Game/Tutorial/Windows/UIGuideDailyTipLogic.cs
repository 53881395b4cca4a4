using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Shows where the daily gems of a card wait. The click on that icon closes it.</summary>
public sealed class UIGuideDailyTipLogic : UIGuideDailyTip
{
    private const int PointsUp = 180;

    private string _uid = "";

    /// <param name="uid">Of the special offer, whose icon is named so.</param>
    public static UIGuideDailyTipLogic Create(string uid)
    {
        UIGuideDailyTipLogic window = CreateUI<UIGuideDailyTipLogic>(CoreUILayer.Popup);
        window._uid = uid;
        return window;
    }

    public override void OnClose()
    {
        m_Spot.PutBack();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        UIFrameLogic? frame = UIFrameLogic.instance;
        if (frame == null)
            return;
        // The purchase may have come through the queue, which hides the icons.
        frame.HideOrShowCeneter(true);
        if (frame.GetSpecialOfferObjectByName(_uid) is { IsActiveInScene: true, Transform: RectTransform icon })
            m_Spot.Lift(icon, PointsUp);
    }

    // Without the icon, which goes when its offer ends, the veil would leave nothing to click.
    protected override void OnLateFrame()
    {
        if (!UIIsClose() && (m_Spot.Control == null || !m_Spot.Control.Host.IsActiveInScene))
            OnClose();
    }
}
