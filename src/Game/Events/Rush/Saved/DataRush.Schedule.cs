using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>Moves each slot on by the clock: free, prepare day, running, ended.</content>
public sealed partial class DataRush
{
    public const string TutorialIsland = "TutorialIsland_event";

    /// <summary>An island that is offered apart from the schedule began so long ago, which spares it the prepare day.</summary>
    private const int SecondsSinceOffer = 86_400;

    private const int SecondsOfOffer = 259_200;
    private const float SecondsUntilTravelArrow = 1.5f;

    /// <summary>The start of the event island that this run has announced.</summary>
    private long _announcedStart;

    /// <returns>An event is in its prepare day or runs.</returns>
    public bool DataProcess() => DataEventProcess() | DataActivityProcess();

    /// <inheritdoc cref="DataProcess"/>
    public bool DataEventProcess() => Process(EventSlot);

    /// <inheritdoc cref="DataProcess"/>
    public bool DataActivityProcess() => Process(MainSlot);

    /// <summary>The slot's event is over, and its window is to pay the rest.</summary>
    public bool IsLast(RushDataSave slot) => slot is { HasEvent: true, isLast: true };

    public void SetActivityIn(RushDataSave slot) => Change(() => slot.isActivityIn = true);

    public bool IsActivityIn(RushDataSave slot) => slot.isActivityIn;

    /// <summary>Fills a free slot with the event that the schedule has for this moment, if any.</summary>
    public void CreateNewActivity(RushDataSave slot, string type)
    {
        if (slot.HasEvent)
            return;
        EventConfigList? schedule = RushManager.Instance.eventConfigList;
        if (slot is { InTutorialEvent: true, RemoteTutorial: true })
            (schedule ??= new EventConfigList()).eventList.Insert(0, OfferOf(TutorialIsland));
        if (schedule?.Running(Utils.GetTimeStamp(), type, slot.HasHad) is { } entry)
            Select(slot, entry);
    }

    /// <summary>For the debug panel, which has freed the event slot: an island begins at once.</summary>
    public void CreateNewActivityTest(string name)
    {
        if (!GameManager.Instance.IsExistActivityNotMain(name))
            return;
        Select(EventSlot, OfferOf(name));
        KeepRunning(EventSlot, isSeenHere: true);
        EventDefine.TOKEN_ICON_UPDATED.Send();
    }

    /// <summary>Ends the slot's event. One that has run stays in the slot until its window has paid.</summary>
    public void LastProcess(RushDataSave slot)
    {
        if (slot.IsMain && !IsOnMainLand)
            return;
        (slot.delayPrepareTime, slot.delayActivityEndTime, slot.isLast) = (0, 0, true);
        ShowButton(slot, isShown: false);
        if (!slot.HasEvent)
            return;
        if (!slot.IsMain && slot.isActivityIn)
            SetTutorialState(false);
        if (slot.isActivityIn && RushManager.Instance.HasTrack(slot))
        {
            Save();
            RushManager.Instance.OpenTrack(slot, isShowArrow: false);
            RushManager.Instance.HideMarks(slot);
        }
        else
        {
            // No window would ever free this slot.
            RushManager.Instance.ActivityExpire(slot.IsMain, !slot.IsMain);
        }
    }

    private static EventConfig OfferOf(string island) =>
        EventConfig.Between(island, EventType, Utils.GetTimeStamp() - SecondsSinceOffer, Utils.GetTimeStamp() + SecondsOfOffer);

    /// <summary>For what announces the slot's event: neither its end nor another event may come before.</summary>
    private static Func<bool> WhileItLasts(RushDataSave slot)
    {
        long start = slot.startTime;
        return () => slot.startTime == start && !slot.IsOver;
    }

    private static void ShowButton(RushDataSave slot, bool isShown)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null)
            return;
        if (slot.IsMain)
            screen.HideOrShowActivityToken(isShown);
        else
            screen.HideOrShowEventToken(isShown);
    }

    private static void RefreshButton(RushDataSave slot) => (slot.IsMain ? EventDefine.TOKEN_ICON_UPDATED_ACTIVITY : EventDefine.TOKEN_ICON_UPDATED_EVENT).Send();

    private bool Process(RushDataSave slot)
    {
        bool hadEnded = slot.isLast;
        slot.isLast = false;
        if (!RushManager.Instance.isStartEvent || LevelManager.Instance.currentLevel < RushManager.FirstLevel)
            return false;
        long now = Utils.GetTimeStamp();
        if (slot.HasEvent && (now >= slot.endTime || now <= slot.startTime))
        {
            if (now <= slot.startTime && !hadEnded)
                Log.Warn($"The clock has gone back before the start of \"{slot.currentRush}\", which ends now.");
            LastProcess(slot);
            return false;
        }
        if (!slot.HasEvent && slot.startTime <= now && now <= slot.endTime)
        {
            // Only a slot with an event is reset, so one that has lost its name gets one for that.
            slot.currentRush = slot.IsMain ? RushNames.Order : "SeaIsland_event";
            ResetData(slot.IsMain, !slot.IsMain);
            return false;
        }
        CreateNewActivity(slot, slot.eventType);
        if (!slot.HasEvent || (!slot.IsMain && !GameManager.Instance.IsExistActivityNotMain(slot.currentRush)))
        {
            ShowButton(slot, isShown: false);
            return false;
        }
        DateTime today = Utils.TimeStampToDateTime(now).Date;
        if (today == Utils.TimeStampToDateTime(slot.startTime).Date)
            KeepPreparing(slot, until: Utils.DateTimeToTimeStamp(today.AddDays(1)));
        else
            KeepRunning(slot, isSeenHere: slot.IsMain == IsOnMainLand);
        RefreshButton(slot);
        return true;
    }

    private void Select(RushDataSave slot, EventConfig entry)
    {
        (slot.startTime, slot.endTime) = entry.Times ?? throw new ArgumentException($"\"{entry.rushName}\" has no times.", nameof(entry));
        (slot.currentRush, slot.RuleA, slot.RuleB) = (entry.rushName, null, null);
        if (slot.IsMain)
        {
            DataUser.Instance.SetNewActivityRushOnline(true);
        }
        else if (!DataUser.Instance.GetNewEventRushOnline())
        {
            QuestManager.Instance.ClearStoryEventConditions();
            DataUser.Instance.SetNewEventRushOnline(true);
        }
        slot.dataJson = FirebaseManager.Instance.GetConfig(slot.IsMain ? FireBaseDefine.RemoteConfigRushActivityConfig : FireBaseDefine.RemoteConfigRushEventConfig, "");
        if (!slot.historyRushs.Contains(slot.currentRush))
            slot.historyRushs.Add(slot.currentRush);
        if (!slot.IsMain && GameManager.Instance.IsExistActivityNotMain(slot.currentRush))
        {
            LoadEventStory();
            DataEventLand.Instance.ClearAllData();
            DataEventLand.Instance.NewEvent();
        }
        Save();
        (slot.IsMain ? EventDefine.RELOAD_ACTIVITY_RUSH_CONFIG : EventDefine.RELOAD_EVENT_RUSH_CONFIG).Send();
        ResetOfferData(slot);
        EventChangeManager.Instance.ReLoadConfig();
        if (!DataSeason.Instance.GetIsShowActivityTutorial())
            FirebaseManager.Instance.Announce(FireBaseDefine.RemoteConfigSeasonConfig);
    }

    private void KeepPreparing(RushDataSave slot, long until)
    {
        (slot.delayPrepareTime, slot.delayActivityEndTime) = (until, 0);
        if (!slot.isOpenPrepareUI)
        {
            slot.isOpenPrepareUI = true;
            Windows.ActivityTokenPrepare(slot).Push(isDue: WhileItLasts(slot));
        }
        Save();
        ShowButton(slot, isShown: true);
    }

    /// <param name="slot">Its event is past the prepare day.</param>
    /// <param name="isSeenHere">The player is on the island of this event, so its offers may come.</param>
    private void KeepRunning(RushDataSave slot, bool isSeenHere)
    {
        bool isNew = !slot.isActivityIn;
        (slot.isActivityIn, slot.delayPrepareTime, slot.delayActivityEndTime) = (true, 0, slot.endTime);
        if (isNew)
            RushAnalytics.Reached(slot, step: 0);
        if (!slot.isOpenActivityUI)
            AnnounceStart(slot);
        Save();
        RushManager.Instance.ShowMarks(slot);
        ShowButton(slot, isShown: true);
        if (isSeenHere)
            EventDefine.EVENTTYPE.Send(slot.currentRush);
        EventDefine.TRAVEL_REDPOINT.Send();
    }

    private void AnnounceStart(RushDataSave slot)
    {
        if (!slot.IsMain)
        {
            AnnounceIsland(slot);
            return;
        }
        slot.isOpenActivityUI = true;
        if (RushManager.Instance.HasTrack(slot))
            Windows.RushChestActivity(isShowArrow: false).Push(isDue: WhileItLasts(slot));
    }

    /// <summary>Its hosts call, and an arrow leads to the travel button. If the game is closed before, it begins anew, unless the player has been there.</summary>
    private void AnnounceIsland(RushDataSave slot)
    {
        if (_announcedStart == slot.startTime || !DataEventLand.Instance.IsNewEventState())
            return;
        _announcedStart = slot.startTime;
        string call = $"event_{slot.currentRush}";
        if (!IsExistStory(call))
            Windows.Story([], call, isTask: false).Push(isDue: WhileItLasts(slot));
        After(SecondsUntilTravelArrow, PointAtTravelButton);
    }

    private void PointAtTravelButton()
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        // The event may have gone again meanwhile, or the player is on his way already.
        if (screen == null || UIMap.Current == null || EventSlot is not { HasEvent: true, IsOver: false })
            return;
        if (EventSlot.currentRush == TutorialIsland)
        {
            screen.TravelShowArrow(EndAnnouncement);
        }
        else
        {
            screen.ShowTravelArrow();
            EndAnnouncement();
        }
    }

    /// <summary>The tip may outlast its event, and must not count for the next one.</summary>
    private void EndAnnouncement() => ChangeEvent(() => EventSlot.isOpenActivityUI |= EventSlot.startTime == _announcedStart);
}
