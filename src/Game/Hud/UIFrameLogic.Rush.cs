using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <content>The token buttons of the two slots.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>The end of an event island is announced in one of these last seconds. Who is away then is not told.</summary>
    private const int EarliestEndNotice = 301, LatestEndNotice = 292;

    private static DataRush Slots => DataRush.Instance;

    /// <summary>Where the tokens of a slot fly to, and the round button in it.</summary>
    public (TokenButton Panel, Component Button) TokenTarget(RushDataSave slot) =>
        slot.IsMain ? (m_ActivityToKen, m_ActivityToKenBtn) : (m_EventActivityToKen, m_EventActivityToKenBtn);

    public void HideOrShowActivityToken(bool isShow)
    {
        m_ActivityToKen.Active = isShow;
        if (isShow && IconOfRush(Slots.MainSlot.currentRush) is { } icon)
            m_ActivityToKen.Icon = icon;
    }

    public void HideOrShowEventToken(bool isShow)
    {
        m_EventToKen.Active = isShow;
        RushDataSave slot = Slots.EventSlot;
        if (isShow && GameManager.Instance.IsExistActivityNotMain(slot.currentRush))
        {
            Sprite? icon = SpritesManager.Instance.GetSpriteById(GameManager.Instance.GetActivityModel(slot.currentRush).TokenImage);
            (m_EventToKen.Icon, m_EventActivityToKen.Icon) = (icon, icon);
            if (slot.delayActivityEndTime != 0)
                m_Travel.Active = true;
        }
        else if (!isShow && GameManager.Instance.currentLandName == GameManager.MainLand)
        {
            m_Travel.Active = false;
        }
    }

    public void UpdateToken()
    {
        UpdateActivityToken();
        UpdateEventToken();
    }

    public void UpdateActivityToken()
    {
        if (GameManager.Instance.currentLandName == GameManager.MainLand)
            ShowSlot(m_ActivityToKen, Slots.MainSlot);
    }

    public void UpdateEventToken()
    {
        ShowSlot(m_EventToKen, Slots.EventSlot);
        ShowSlot(m_EventActivityToKen, Slots.EventSlot);
    }

    private static Sprite? IconOfRush(string name) => name switch
    {
        RushNames.Chest => Sprites.Get("img_vault_hunter_small"),
        RushNames.Order => Sprites.Get("img_order"),
        RushNames.Gnome => Sprites.Get("img_architecture"),
        RushNames.Merge => Sprites.Get("img_MergeEvent"),
        _ => null,
    };

    private static void ShowSlot(TokenButton button, RushDataSave slot)
    {
        if (!slot.HasEvent)
            return;
        button.Show(RushManager.Instance.TrackOf(slot));
        button.Call(Slots.CheckStepRewardState(slot));
    }

    private static void OpenSlot(RushDataSave slot)
    {
        // This hides the button, too, if its event has gone.
        Slots.DataProcess();
        if (slot.delayPrepareTime > 0)
            Windows.ActivityTokenPrepare(slot).Open();
        else if (slot.delayActivityEndTime > 0)
            RushManager.Instance.OpenTrack(slot, isShowArrow: false);
    }

    /// <summary>A timer and not the buttons' clocks, which rest while a window hides them.</summary>
    private bool WatchSlots()
    {
        if (!RushManager.Instance.isStartEvent)
            return true;
        // A button that was hidden for a while comes back at rest.
        m_ActivityToKen.Call(Slots.CheckStepRewardState(Slots.MainSlot));
        m_EventToKen.Call(Slots.CheckStepRewardState(Slots.EventSlot));
        m_EventActivityToKen.Call(Slots.CheckStepRewardState(Slots.EventSlot));
        if (Slots.MainSlot.delayActivityEndTime is > 0 and var end && end <= Utils.GetTimeStamp())
            Slots.DataActivityProcess();
        if (Slots.EventSlot.delayActivityEndTime <= 0)
            return true;
        int left = Utils.SecondsUntil(Slots.EventSlot.delayActivityEndTime);
        if (left <= 0)
        {
            Slots.DataEventProcess();
        }
        else if (left is >= LatestEndNotice and <= EarliestEndNotice && !Slots.GetIsShowedEndExplain())
        {
            Slots.SetIsShowedEndExplain(true);
            if (!UIManager.Instance.IsExistUI(ModuleEnum.UIExplainLogic))
                Windows.Explain(Texts.Get("window.event.5min.end")).Open();
        }
        return true;
    }

    private void ListenToRush()
    {
        Listen(EventDefine.TOKEN_ICON_UPDATED, UpdateToken);
        Listen(EventDefine.TOKEN_ICON_UPDATED_ACTIVITY, UpdateActivityToken);
        Listen(EventDefine.TOKEN_ICON_UPDATED_EVENT, UpdateEventToken);
        Listen(EventDefine.GUIDE_FINISHED, RushClaims.ShipEventLooks);
        Listen(Texts.LanguageChanged, UpdateToken);
    }

    /// <summary>The first schedule of a run. Without a remote one it is the last that came, so that the slots are looked after anyway.</summary>
    private void StartRush()
    {
        HideOrShowActivityToken(false);
        HideOrShowEventToken(false);
        TimerManager.Add(1, 1, _ => WatchSlots());
        if (RushManager.Instance.eventConfigList is not null)
            return;
        string schedule = FirebaseManager.Instance.GetConfig(FireBaseDefine.RemoteConfigEventConfig, "");
        EventDefine.EVENT_CONFIG.Send(schedule.Length > 0 ? schedule : ConstantsManager.Instance.GetConstantsData("rushEventTime"));
    }
}
