using CorvellGame;

namespace Quillmere;

/// <summary>Runs the token rush: takes the schedule, pays the steps that tokens reach, and lets events leave their slots.</summary>
public sealed partial class RushManager : Singleton<RushManager>
{
    /// <summary>Rushes, seasons and boost days begin at this level.</summary>
    public const int FirstLevel = 7;

    private const float SecondsUntilDelivery = 2;

    private readonly ScheduleReader _schedules = new(FireBaseDefine.RemoteConfigEventConfig, entry => IsKnown(entry.rushName, entry.eventType));

    /// <summary>A schedule has come, and it is switched on.</summary>
    public bool isStartEvent { get; private set; }

    /// <summary>The schedule has been switched on at least once in this run.</summary>
    public bool isfirstLogin { get; private set; }

    /// <summary>Null until the first one comes, which is after the board is built.</summary>
    public EventConfigList? eventConfigList { get; private set; }

    private static DataRush Slots => DataRush.Instance;

    public void Init()
    {
        LoadRushData();
        LoadRushRewardData();
        EventCalendar.Instance.Init();
        Listen(EventDefine.TOKEN_UPDATED, UpdateToken);
        Listen(EventDefine.UPDATE_USER_LEVEL_EFFECT, UpdateLevel);
        Listen(EventDefine.EVENT_CONFIG, EventConfig);
        Listen(EventDefine.RELOAD_EVENT_RUSH_CONFIG, ReLoadEventRushData);
        Listen(EventDefine.RELOAD_ACTIVITY_RUSH_CONFIG, ReLoadActivityRushData);
    }

    public EventConfigList? GetEventConfigList() => eventConfigList;

    /// <summary>Takes a schedule. A text that is empty or cannot be read changes nothing.</summary>
    public void EventConfig(string config)
    {
        if (_schedules.Read(config) is not { } schedule)
            return;
        eventConfigList = schedule;
        TokenActivityOn();
    }

    /// <summary>Brings both slots into line with the schedule.</summary>
    public void TokenActivityOn()
    {
        if (eventConfigList is null)
            return;
        isStartEvent = eventConfigList.on != 0 || Slots.GetTutorialState();
        if (!isStartEvent)
        {
            HideButtons();
            buildingIndexList.Clear();
            ActivityClose(Slots.MainSlot);
            ActivityClose(Slots.EventSlot);
        }
        else if (isfirstLogin)
        {
            Slots.DataProcess();
        }
        else
        {
            isfirstLogin = true;
            LoginProcess();
        }
    }

    public void LoginProcess()
    {
        if (LevelManager.Instance.currentLevel >= FirstLevel)
        {
            RefreshRushActivitySpriteList();
            return;
        }
        buildingIndexList.Clear();
        Slots.ResetData(clearActivity: true, clearEvent: true);
        HideButtons();
    }

    public void UpdateLevel(int level)
    {
        if (!isStartEvent)
            return;
        if (level >= FirstLevel)
            Slots.DataProcess();
        else
            HideButtons();
    }

    /// <summary>Notes and pays each step that the slot's tokens have newly reached. The window that is queued for it only shows that.</summary>
    public void UpdateToken(RushDataSave slot)
    {
        RushTrack track = TrackOf(slot);
        foreach (RushObject row in track.Steps.Where(row => track.IsReached(row) && Slots.GetRushStepState(row.Step, slot) is null))
        {
            foreach (CurrencyObject reward in row.StepRewards)
            {
                Define.Currency currency = Define.ToCurrency(reward.Currency);
                RewardAnalytics.Earned(currency, reward.Amount, Define.CurrencyChangeType.TOKEN_LEVEL, isWindow: true);
                GameManager.Instance.RewardCurrency(currency, reward.Amount);
            }
            Windows.ActivityLevelUp(row.Step, slot).Push();
            Slots.AddRushStep(row.Step, slot);
            RushAnalytics.Reached(slot, row.Step);
        }
    }

    /// <summary>The slot holds an event that the game knows and has steps for, so its window can show it.</summary>
    public bool HasTrack(RushDataSave slot) => IsKnown(slot.currentRush, slot.eventType) && TrackOf(slot).Steps.Count > 0;

    /// <summary>Opens the window of a slot's event at once, unless it is open or the event has none.</summary>
    public void OpenTrack(RushDataSave slot, bool isShowArrow)
    {
        if (!HasTrack(slot) || UIManager.Instance.IsExistAndOpenedUI(slot.IsMain ? ModuleEnum.UIRushChestActivityLogic : ModuleEnum.UIRushEventIslandActivityLogic))
            return;
        if (slot.IsMain)
            Windows.RushChestActivity(isShowArrow).Open();
        else
            Windows.RushEventIslandActivity(isShowArrow).Open();
    }

    /// <summary>Frees slots whose rewards have been paid, and lets the next events in.</summary>
    public void ActivityExpire(bool clearActivity, bool clearEvent)
    {
        if (clearActivity)
            Free(Slots.MainSlot);
        if (clearEvent)
            Free(Slots.EventSlot);
        Slots.DataProcess();
    }

    /// <summary>Frees a slot before its time. What was reached and not claimed is in a ship in the same frame.</summary>
    public void ActivityClose(RushDataSave slot)
    {
        if (!slot.HasEvent)
            return;
        OrderedDictionary<string, int> loots = RushClaims.Take(slot, TrackOf(slot).Unclaimed);
        Free(slot);
        if (loots.Count == 0)
            return;
        int ship = DataShip.Instance.UpdateShip(loots);
        After(SecondsUntilDelivery, () => RushClaims.AnnounceShip(ship));
    }

    private static bool IsKnown(string name, string type) =>
        type == DataRush.ActivityType ? RushNames.All.Contains(name) : type == DataRush.EventType && GameManager.Instance.IsExistActivityNotMain(name);

    private static void HideButtons()
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null)
            return;
        screen.HideOrShowActivityToken(false);
        screen.HideOrShowEventToken(false);
    }

    private void Free(RushDataSave slot)
    {
        if (slot.IsMain)
        {
            HideMarks(slot);
            rushActivitySpriteList.Clear();
        }
        else if (GameManager.Instance.IsExistActivityNotMain(slot.currentRush))
        {
            // Here and not later, or it would be the next event's island that is emptied.
            RushIsland.EndVisit();
        }
        Slots.ResetData(slot.IsMain, !slot.IsMain);
    }
}
