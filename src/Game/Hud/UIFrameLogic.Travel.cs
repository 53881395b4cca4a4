using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The travel button with its arrows and notices, and the layouts of the two kinds of island.</content>
public sealed partial class UIFrameLogic
{
    private const float SecondsOfLandTip = 6;

    private static readonly Vector2 OverTravelButton = new(0, 50);

    private bool isShowTravel;

    private Component[] OnlyAtHome => [m_UserLevel, m_Energy, m_Mana, m_Worker, m_MainButtons, m_MainEvents, m_Order, m_Left, m_Remove];

    private Component[] OnlyOnEventLand => [m_EventEnergy, m_AddEventEnergy, m_AddEventEnergyBtn, m_EventButtons, m_EventActivityToKen];

    public void SwapEventLand()
    {
        ShowLayout(isHome: false);
        string name = Slots.EventSlot.currentRush;
        ActivityModel? island = GameManager.Instance.IsExistActivityNotMain(name) ? GameManager.Instance.GetActivityModel(name) : null;
        m_EventExchange.Active = !string.IsNullOrWhiteSpace(island?.NPCIcon);
        m_UnlockedProgress.Active = island?.TargetReward.Count > 0;
        HideGuideArrowLongTime();
    }

    /// <summary>Leaves out the widgets that the lessons have not come to.</summary>
    public void SwapEventMainLand()
    {
        ShowLayout(isHome: true);
        m_StateTips.Active = false;
        // When its event went, the button stayed only as the way home. The next one may be announced already, but nobody sails there yet.
        m_Travel.Active &= m_EventToKen.Active && Slots.EventSlot.delayActivityEndTime > 0;
        if (GuideManager.Instance.IsGuideFinished())
            return;
        HideForGuide();
        ShowModuleGuide();
    }

    /// <summary>Queues the tip that leads to the travel button, once in a run. It comes after all notices, because the button answers only when none waits.</summary>
    /// <param name="shown">Runs when the tip closes.</param>
    public void TravelShowArrow(Action shown)
    {
        if (isShowTravel)
            return;
        isShowTravel = true;
        Windows.GuideTaskTip(cb: shown, step: TaskTipStep.ToTravel)
            .Push(priority: UIArgs.UsualPriority + 1, isDue: static () => UIMap.Current != null && Slots.EventSlot is { HasEvent: true, IsOver: false });
    }

    /// <param name="seconds">0: it stays until the player sails to an event island.</param>
    public void ShowTravelArrow(float seconds = 0)
    {
        Action hideArrow = ShowGuideArrowLongTime(OverTravelButton, m_Travel, 0);
        if (seconds > 0)
            AddTimer(seconds, _ => hideArrow());
    }

    /// <summary>Lifts the travel button among the windows; 0 puts it back.</summary>
    public void UpdateTravelOrder(int order)
    {
        if (order > 0)
            SetOrderInLayer(m_Travel, order, "UI2");
        else
            PutBack(m_Travel);
    }

    public void ProcessTravelRedPoint() => m_TravelRedPoint.Active = Slots.EventSlot.eventLooks.Count > 0;

    public void OnShowTravelIconRedTips() => m_TravelRedPoint.Active = true;

    /// <summary>Says for a while what has become ready at home.</summary>
    public void OnShowLandTips(string text)
    {
        OnShowTravelIconRedTips();
        m_TravelTip.Text = text;
        m_StateTips.Active = true;
        m_StateTips.Play("travelTipsShow");
        AddTimer(SecondsOfLandTip, _ => m_StateTips.Play("travelTipsClose"), "land_tip");
    }

    private void ListenToTravel()
    {
        Listen(EventDefine.TRAVEL_REDPOINT, ProcessTravelRedPoint);
        Listen(EventDefine.GUIDE_FINISHED, ProcessTravelRedPoint);
        Listen(EventDefine.ON_SHOW_TRAVEL_RED_TIPS, OnShowTravelIconRedTips);
        Listen(NotificationSender.Instance.LandTip, OnShowLandTips);
    }

    private void ClickTravel()
    {
        // Who is led here must arrive: what waits goes on waiting, behind the portal.
        bool isLed = UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIGuideTaskTipLogic);
        EventDefine.GUIDE_TASK_TIP_STEP.Send(TaskTipStep.TravelOpened);
        if ((isLed ? UIManager.Instance.GetUICount() : UIManager.Instance.WaitOpenUICount()) > 0)
            return;
        HideGuideArrow();
        Windows.LandPortal().Open();
        if (RushIsland.IsShown)
            LandReports.Clicked("GateClick");
    }

    private void ShowLayout(bool isHome)
    {
        // What it points at may be missing there.
        HideGuideArrow();
        foreach (Component widget in OnlyAtHome)
            widget.Active = isHome;
        foreach (Component widget in OnlyOnEventLand)
            widget.Active = !isHome;
    }
}
