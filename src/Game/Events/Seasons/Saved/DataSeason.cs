using CorvellGame;

namespace Quillmere;

/// <summary>Keeps the record of the seasons.</summary>
public sealed partial class DataSeason() : Keeper<DataSeason, SeasonDataSave>(SaveName), ITokenSpriteOwner
{
    public const string SaveName = "DataSeasonSave";

    public SeasonDataSave datasave => _save;

    public bool HasSeason => !string.IsNullOrWhiteSpace(datasave.currSeason);

    /// <summary>The letter of the running season's specials and chests; empty while none runs.</summary>
    public string Letter => HasSeason ? datasave.currSeason[^1..] : "";

    public override void InitData()
    {
        Load();
        foreach ((int index, ActivitySpriteData sprite) in datasave.activitySpriteDataList)
        {
            sprite.spriteIndex = index;
            datasave.spriteIndex = Math.Max(datasave.spriteIndex, index);
        }
        Save();
    }

    public SeasonDataSave GetSeasonData() => datasave;

    /// <param name="token">Less than 0 spends.</param>
    /// <param name="onlyData">Nobody is told.</param>
    public void UpdateToken(int token, bool onlyData)
    {
        Change(() => datasave.token = (int)Math.Clamp((long)datasave.token + token, 0, RushDataSave.MostTokens));
        if (!onlyData)
            EventDefine.SEASON_TOKEN_UPDATED.Send();
    }

    public AreaState? GetAreaById(string id) => datasave.areas.Find(area => area.areaId == id);

    /// <returns>A value of <see cref="FogStatus"/>.</returns>
    public int FogAreaState(string id) => GetAreaById(id)?.fogStatus ?? FogStatus.Locked;

    public bool IsUnlockArea(string id) => FogAreaState(id) == FogStatus.Unlocked;

    public void UnlockArea(string id) => SetArea(id, FogStatus.Unlocked);

    public void ClearArea(string id) => SetArea(id, FogStatus.Cleared);

    /// <summary>There is nothing to earn tokens for: no season runs, or the last cell has its badge.</summary>
    public bool IsFinished() => !HasSeason || MapManager.Instance.seaAreas.All(cell => GetAreaById(cell.areaId) is not null);

    /// <returns>The number of the new record.</returns>
    public int CreateActivitySprite(string obid, float x, float y, float z)
    {
        int index = ++datasave.spriteIndex;
        Change(() => datasave.activitySpriteDataList[index] = new ActivitySpriteData { obid = obid, spriteIndex = index, x = x, y = y, z = z });
        return index;
    }

    public void UpdateActivitySpritePos(int spriteIndex, float x, float y, float z)
    {
        if (datasave.activitySpriteDataList.TryGetValue(spriteIndex, out ActivitySpriteData? sprite))
            Change(() => (sprite.x, sprite.y, sprite.z) = (x, y, z));
    }

    /// <returns>There was such a record.</returns>
    public bool RemoveActivitySprite(int index)
    {
        bool existed = datasave.activitySpriteDataList.Remove(index);
        Save();
        return existed;
    }

    public List<ActivitySpriteData> GetActivitySpriteList() => [.. datasave.activitySpriteDataList.Values];

    /// <summary>Counts the next row of "Season" as paid.</summary>
    /// <returns>What it pays; nothing after the last row.</returns>
    public OrderedDictionary<Define.Currency, int> GetQuestReward()
    {
        if (SeasonManager.Instance.Seasons.ElementAtOrDefault(datasave.QuestIndex) is not { } row)
            return [];
        Change(() => datasave.QuestIndex++);
        return row.Rewards;
    }

    public string GetQuestId() => datasave.QuestId;

    public void SetQuestId(string questId) => Change(() => datasave.QuestId = questId);

    public bool GetIsShowActivityTutorial() => datasave.IsShowActivityTutorial;

    public void SetIsShowActivityTutorial(bool value) => Change(() => datasave.IsShowActivityTutorial = value);

    public bool GetIsFirstOpenActivityUI() => datasave.isFirstOpenActivityUI;

    /// <summary>Once the first cell is cleared, the running season is announced, or else the next one at its start.</summary>
    public void SetIsFirstOpenActivityUI(bool value)
    {
        Change(() => datasave.isFirstOpenActivityUI = value);
        AnnounceIfDue();
    }

    public string GetEventGameInProgress() => datasave.EventGameInPrograss;

    public void SetActivityIn() => Change(() => datasave.isActivityIn = true);

    public bool IsActivityIn() => datasave.isActivityIn;

    public void SetEventGameInProgress(string marker) => Change(() => datasave.EventGameInPrograss = marker);

    private void SetArea(string id, int fogStatus)
    {
        if (GetAreaById(id) is not { } area)
            datasave.areas.Add(area = new AreaState { areaId = id });
        area.fogStatus = fogStatus;
        Save();
    }
}
