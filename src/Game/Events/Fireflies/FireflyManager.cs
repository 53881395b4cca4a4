using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Sends waves of fireflies over the island. Each kind is a chain: its next wave is set when its last firefly has ended.</summary>
public sealed partial class FireflyManager : Singleton<FireflyManager>
{
    /// <summary>The name of fireflies among the <see cref="App.Has">extras</see>. Without it no wave comes by itself.</summary>
    public const string Extra = "fireflies";

    public const string MainKind = "main";
    public const string EnergyKind = "CatchEnergizedFireflies";
    public const string IslandKind = "EventIsland";
    public const int FirstLevel = 6;

    /// <summary>Seconds until the first wave of a chain.</summary>
    public const int delay = 60;

    private const int Hour = 3600;

    private readonly RemoteReader _remoteRows = new(FireBaseDefine.RemoteConfigFireflyConfig);
    private List<FireflyObject> fireflys = [];
    private List<FireflyAdRewardObject> fireflyAdRewardObjects = [];
    private int timerIdMainLand;
    private int timerIdEnergy;
    private int timerIdEventLand;
    private int timerIdMainLandNextLifeTime;

    /// <summary>The chain of fireflies with energy is on.</summary>
    public bool isStartEnergyFirefly { get; private set; }

    /// <summary>By kind, from its first wave on.</summary>
    public Dictionary<string, FireflyData> fireflyData { get; } = [];

    private static bool HasLevel => LevelManager.Instance.currentLevel >= FirstLevel;

    private static DateTime Now => Utils.TimeStampToDateTime(Utils.GetTimeStamp());

    /// <summary>Its board need not stand yet: the arrival is announced before that.</summary>
    private static bool IsOnMainLand => GameManager.Instance.currentLandName == GameManager.MainLand && UIControl.instance != null;

    public void Init()
    {
        fireflys = GameTables.Firefly.Rows();
        fireflyAdRewardObjects = GameTables.FireflyAdRewards.Rows();
        Listen(EventDefine.FIREFLY_CONFIG, OnFireflyConfigReady);
        Listen(EventDefine.LEVEL_UP, LevelUp);
        Listen(EventDefine.FESTIVAL_LIMIT_STATE_UPDATE, FestivaLimitStateUpdate);
        Listen(EventDefine.RESET_FESTIVAL_LIMIT_DATA, ResetFestivalLimitData);
        Listen(EventDefine.SWAP_LAND, StartFirefly);
        Listen(EventDefine.FIREFLY_DATA_RESET, StartFirefly);
    }

    public FireflyObject? GetFireflyObject(string Uid) => fireflys.Find(row => row.Uid == Uid);

    public List<FireflyAdRewardObject> GetFireflyAdRewardObjects() => [.. fireflyAdRewardObjects];

    /// <summary>Begins the chains anew, at each arrival on an island and on each new day.</summary>
    public void StartFirefly()
    {
        TimerManager.Delete(timerIdMainLand);
        TimerManager.Delete(timerIdEnergy);
        TimerManager.Delete(timerIdEventLand);
        if (IsOnEventLand)
            SetWave(ref timerIdEventLand, delay, CreatetEventFirefly);
        if (!IsOnMainLand || !HasLevel)
            return;
        if (GuideManager.Instance.IsGuideFinished() && IsMainFireflyReady())
        {
            SetWave(ref timerIdMainLand, delay, CreatetFirefly);
            TimerManager.Delete(timerIdMainLandNextLifeTime);
        }
        if (isStartEnergyFirefly)
            SetWave(ref timerIdEnergy, delay, CreatetEnergyFirefly);
    }

    public void LevelUp(int level)
    {
        if (level == FirstLevel)
            SetWave(ref timerIdMainLand, delay, CreatetFirefly);
    }

    public void FestivaLimitStateUpdate()
    {
        if (isStartEnergyFirefly || !FestivalLimitManager.Instance.GetEnergyFirefly())
            return;
        isStartEnergyFirefly = true;
        TimerManager.Delete(timerIdEnergy);
        if (HasLevel)
            SetWave(ref timerIdEnergy, delay, CreatetEnergyFirefly);
    }

    public void ResetFestivalLimitData() => isStartEnergyFirefly = false;

    /// <summary>Replaces the table until the game ends. A text that is empty or cannot be read changes nothing.</summary>
    public void OnFireflyConfigReady(string dataAsJson)
    {
        if (_remoteRows.Read<List<FireflyObject?>>(dataAsJson) is { } rows)
            fireflys = [.. rows.OfType<FireflyObject>().Select(row => row with { LifeTime = row.LifeTime ?? [] })];
    }

    /// <inheritdoc cref="CheckFireflyEnable"/>
    public bool IsMainFireflyReady() => IsOnMainLand && GetFireflyObject(MainKind) is { } row && CheckFireflyEnable(row);

    /// <summary>Whether the limits of the day and of this hour allow a wave. If only a later span of hours does, a wave is set for that.</summary>
    public bool CheckFireflyEnable(FireflyObject obj)
    {
        if (DataFirefly.Instance.GetData().curMaxLimit >= obj.MaxLimit)
            return false;
        DateTime now = Now;
        for (int i = 0; i < obj.LifeTime.Count; i++)
        {
            LifeTimeObject span = obj.LifeTime[i];
            if (!span.Holds(now.Hour) || DataFirefly.Instance.GetLimitPerLife(obj.Uid, i) < span.LimitPerLife)
                continue;
            if (i < obj.LifeTime.Count - 1)
                SetWave(ref timerIdMainLandNextLifeTime, ((span.LifeTimeEnd + 1f) * Hour) - (int)now.TimeOfDay.TotalSeconds + delay, CreatetFirefly);
            return false;
        }
        return true;
    }

    /// <summary>Counts a catch against today's limits.</summary>
    public void UpdateFireflyOnTap(string uid, string obid)
    {
        DataFirefly.Instance.UpdateFirefly();
        int hour = Now.Hour;
        if (GetFireflyObject(uid)?.LifeTime.ToList().FindIndex(span => span.Holds(hour)) is >= 0 and int index)
            DataFirefly.Instance.UpdateMaxLimit(uid, index);
        Report("tap", 1, obid);
    }

    private static void SetWave(ref int timerId, float seconds, Action<int> wave)
    {
        TimerManager.Delete(timerId);
        if (App.Has(Extra))
            timerId = TimerManager.Add(seconds, wave);
    }

    private static void Report(string action, int count, string? obid = null)
    {
        var properties = new OrderedDictionary<string, object?> { ["msg_name"] = MainKind, ["change_num"] = count, ["action_type"] = action };
        if (obid is not null)
            properties["piece_id"] = obid;
        TAEvent.SendEvent(TAEvent.FIREFLY_PROCESS, properties);
    }
}
