using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <content>The daily button shows when a task of the day or of the week can be claimed.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>Where the trail of a finished task ends.</summary>
    public RectTransform DailyButton => m_Daily;

    /// <summary>The gifts of the week do not count.</summary>
    public void ProcessDailyQuestRedPoint() => m_DailyGreenPoint.Active = m_DailyGlow.Active =
        DataQuestDaily.Instance.GetAllCompleteQuest().Count > 0 || DataQuestWeekly.Instance.GetAllCompleteQuest().Count > 0;

    public void BounceDailyButton() => m_Daily.PunchScale(0.25f, 0.5f);

    /// <summary>Points at the shop button, if it is shown: that is where coins and gems are spent.</summary>
    /// <param name="isShowMask">Not used.</param>
    public void MarketShowArrow(bool isShowMask)
    {
        _ = isShowMask;
        HideGuideArrow();
        if (!ShopIsActive())
            return;
        Transform layer = LayerManager.Instance.GetLayer(CoreUILayer.Notice).Transform;
        ShowGuideArrow(m_Shop.BoundsIn(layer).Center + new Vector2(20, 20), layer, angle: -45);
    }

    private void ListenToDailyTasks()
    {
        Listen(EventDefine.QUEST_DAILY_REDPOINT, ProcessDailyQuestRedPoint);
        Listen(EventDefine.GUIDE_FINISHED, ProcessDailyQuestRedPoint);
    }
}
