using CorvellGame;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>Leads from a quest in the list to the shop, or to the travel button. Only the control that it points at can be clicked.</summary>
public sealed class UIGuideTaskTipLogic : UIGuideTaskTip
{
    private const float SecondsOfLinger = 0.4f;
    private const float SecondsOfFade = 0.2f;
    private const int PointsLeft = 270;

    /// <summary>Shop and travel button lie in the lower left corner, where an arrow from the left would be cut off.</summary>
    private const int PointsDownLeft = 315;

    private string? _questId;
    private int _firstStep;
    private Action? _cb;

    /// <param name="questId">The quest whose item in the list is pointed at.</param>
    /// <param name="cb">Runs when the tip closes, for whatever reason.</param>
    /// <param name="step">Without a quest: <see cref="TaskTipStep.ToTravel"/>.</param>
    public static UIGuideTaskTipLogic Create(string? questId = null, Action? cb = null, int step = 0)
    {
        UIGuideTaskTipLogic window = CreateUI<UIGuideTaskTipLogic>(CoreUILayer.Popup);
        (window._questId, window._cb, window._firstStep) = (questId, cb, step);
        return window;
    }

    /// <summary>Steps may come in any order.</summary>
    public void GuideTaskTipStep(int step)
    {
        UIFrameLogic? frame = UIFrameLogic.instance;
        if (UIIsClose() || frame == null)
            return;
        switch (step)
        {
            case TaskTipStep.QuestOpened:
                StepBack();
                break;
            case TaskTipStep.ToShop:
                // The bubble must not follow the spotlight to the shop.
                m_Chest.SetParent(Transform, keepPlace: true);
                AddTimer(SecondsOfLinger, _ => m_Chest.Active = false);
                m_Market.Active = true;
                PointAt(frame.RevealShop(), PointsDownLeft);
                break;
            case TaskTipStep.ShopOpened:
                m_Chest.Active = false;
                AddTimer(SecondsOfLinger, _ => m_Market.Active = false);
                StepBack();
                break;
            case TaskTipStep.ToTravel:
                m_Chest.Active = m_Market.Active = false;
                m_Travel.Active = true;
                PointAt(frame.RevealTravel(), PointsDownLeft);
                break;
            case TaskTipStep.ShopClosed or TaskTipStep.TravelOpened:
                OnClose();
                break;
        }
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        m_Spot.PutBack();
        base.OnClose();
        _cb?.Invoke();
    }

    protected override void OnCreate()
    {
        Listen(EventDefine.GUIDE_TASK_TIP_STEP, GuideTaskTipStep);
        UIFrameLogic? frame = UIFrameLogic.instance;
        if (frame == null)
        {
            OnClose();
            return;
        }
        frame.HideOrShowBottom(true);
        frame.HideOrShowCeneter(true);
        if (_questId is not null)
            PointAt(ItemOfQuest(), PointsLeft);
        else if (_firstStep == TaskTipStep.ToTravel)
            GuideTaskTipStep(_firstStep);
        else
            OnClose();
    }

    // The list hands its items out anew whenever a quest comes or goes.
    protected override void OnFrame()
    {
        if (m_Spot.Control != null && m_Spot.Control.Host.Get<TaskItem>() != null && m_Spot.Control != ItemOfQuest())
            PointAt(ItemOfQuest(), PointsLeft);
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private RectTransform? ItemOfQuest()
    {
        UIFrameLogic? frame = UIFrameLogic.instance;
        return frame == null || _questId is null ? null : frame.RevealTask(_questId);
    }

    /// <summary>Without its control the veil would leave nothing to click, so the tip ends.</summary>
    private void PointAt(RectTransform? control, int angle)
    {
        if (control == null || !control.Host.IsActiveInScene)
        {
            OnClose();
            return;
        }
        m_Spot.Lift(control, angle);
        ShowVeil(true);
    }

    /// <summary>Leaves the screen to the window that the control has opened.</summary>
    private void StepBack()
    {
        m_Spot.PutBack();
        ShowVeil(false);
    }

    private void ShowVeil(bool isShown)
    {
        m_Veil.Touchable = isShown;
        m_Veil.FadeTo(isShown ? 1 : 0, SecondsOfFade);
    }
}

/// <summary>The values of <see cref="EventDefine.GUIDE_TASK_TIP_STEP"/>.</summary>
public static class TaskTipStep
{
    public const int QuestOpened = 1;
    public const int ToShop = 2;
    public const int ShopOpened = 3;
    public const int ShopClosed = 4;
    public const int ToTravel = 5;
    public const int TravelOpened = 6;
}
