namespace Quillmere;

/// <summary>Keeps the two slots of the token rush: one for the main island, one for event islands.</summary>
public sealed partial class DataRush() : Keeper<DataRush, NewRushDataSave>(NewSaveName)
{
    public const string ActivityType = "Main";
    public const string EventType = "EventIsland";

    /// <summary>The record of versions that had one slot.</summary>
    public const string SaveName = "DataRushSave";

    public const string NewSaveName = "NewDataRushSave";

    public NewRushDataSave newdatasave => _save;

    /// <summary>The rush of the main island, wherever the player is.</summary>
    public RushDataSave MainSlot => newdatasave.activityData;

    public RushDataSave EventSlot => newdatasave.eventDataSave;

    private static bool IsOnMainLand => GameManager.Instance.currentLandName == GameManager.MainLand;

    public override void InitData()
    {
        if (!Load())
            _save = Migrate();
        (MainSlot.eventType, EventSlot.eventType) = (ActivityType, EventType);
        foreach ((int index, ActivitySpriteData sprite) in MainSlot.activitySpriteDataList)
        {
            sprite.spriteIndex = index;
            MainSlot.spriteIndex = Math.Max(MainSlot.spriteIndex, index);
        }
        Save();
        LoadEventStory();
    }

    public NewRushDataSave GetNewRushDataSave() => newdatasave;

    /// <summary>The slot of a type, but always the event slot while an event island is shown.</summary>
    public RushDataSave GetRushData(string type) => type == EventType || !IsOnMainLand ? EventSlot : MainSlot;

    public void LoadEventStory()
    {
        if (GameManager.Instance.IsExistActivityNotMain(EventSlot.currentRush))
            QuestManager.Instance.LoadEventStoryConditionData();
    }

    /// <summary>Frees slots, without paying anything.</summary>
    public void ResetData(bool clearActivity, bool clearEvent)
    {
        if (clearActivity)
            Reset(MainSlot);
        if (clearEvent)
            Reset(EventSlot);
        Save();
    }

    /// <summary>Drops the offers of a slot's event, so that the next event of this name makes them again.</summary>
    public void ResetOfferData(RushDataSave slot)
    {
        if (slot.IsMain)
        {
            DataOffer.Instance.DelOfferByEventName(slot.currentRush);
            return;
        }
        foreach (string uid in OfferNames.OfEventIsland)
            DataOffer.Instance.DelOffer(uid);
    }

    private static NewRushDataSave Migrate()
    {
        RushDataSave old = GameSaveData.Instance.Load<RushDataSave>(SaveName) ?? new RushDataSave();
        StorageManager.Instance.RegDataClass(SaveName);
        return old.IsMain || string.IsNullOrWhiteSpace(old.eventType) ? new NewRushDataSave { activityData = old } : new NewRushDataSave { eventDataSave = old };
    }

    private void Reset(RushDataSave slot)
    {
        ResetOfferData(slot);
        if (!slot.HasEvent)
            return;
        slot.Reset();
        DataUser.Instance.SetLandGameCameraPos(default);
    }
}
