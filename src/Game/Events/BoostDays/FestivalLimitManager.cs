using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Takes the switch of the boost days, and tells how the running one changes the game. It never looks at the clock.</summary>
public sealed class FestivalLimitManager : Singleton<FestivalLimitManager>
{
    private const int UsualShoppingEnergy = 3;

    private readonly RemoteReader _switches = new(FireBaseDefine.RemoteConfigFestivalLimitAddition);

    /// <summary>Null until one is accepted.</summary>
    public FestivalLimitOnObject? festivalLimitOnObject { get; private set; }

    public List<FestivalLimitObject> festivalLimitList { get; private set; } = [];

    public void Init()
    {
        LoadData();
        Listen(EventDefine.UPDATE_USER_LEVEL_EFFECT, UpdateLevel);
        Listen(EventDefine.FESTIVAL_LIMIT_ADDITION_ON, FestivalLimitAdditionOn);
    }

    public void LoadData() => festivalLimitList = GameTables.FestivalLimit.Rows();

    /// <summary>Has all schedules sent again. The rush needs that too: its first level replaces its schedule by a stored one, which may be old.</summary>
    public void UpdateLevel(int userLevel)
    {
        if (userLevel >= RushManager.FirstLevel)
            FirebaseManager.Instance.RequestActivityOn();
    }

    /// <summary>Takes a switch. A text that is empty or cannot be read changes nothing.</summary>
    public void FestivalLimitAdditionOn(string festivalLimitAdditionOn)
    {
        if (LevelManager.Instance.currentLevel < RushManager.FirstLevel || _switches.Read<FestivalLimitOnObject>(festivalLimitAdditionOn) is not { } read)
            return;
        festivalLimitOnObject = read with { activitylist = [.. read.activitylist?.Where(name => !string.IsNullOrEmpty(name)) ?? []] };
        foreach (string unknown in festivalLimitOnObject.activitylist.Except(BoostDay.Names))
            _switches.Warn($"names \"{unknown}\", which is no boost day.");
        DataFestivalLimit.Instance.DataProcess();
        if (DataFestivalLimit.Instance.GetCurrentFestival() is not { Length: > 0 } running)
            return;
        TAEvent.SendEvent(TAEvent.FESTIVAL_LIMIT_ADDITION, new OrderedDictionary<string, object?>
        {
            [TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel,
            [TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount(),
            ["event_type"] = running,
        });
    }

    public FestivalLimitOnObject? GetFestivalLimitOnObject() => festivalLimitOnObject;

    public bool GetEnergyFirefly() => IsRunning(BoostDay.EnergyFirefly);

    /// <summary>Of the seconds until energy comes back.</summary>
    public float GetEnergyIncreaseRefillRateFactor() => 1 - (ValueOn(BoostDay.FastEnergy) ?? 0);

    /// <summary>Of the seconds that a worker builds.</summary>
    public float GetBuildingDelayModifier() => 1 - (ValueOn(BoostDay.FastWorker) ?? 0);

    /// <summary>Of the seconds in which a plant regrows.</summary>
    public float GetShortenHarvestTimeFactor() => 1 - (ValueOn(BoostDay.FastGrow) ?? 0);

    /// <summary>Of the seconds that an order cooks.</summary>
    public float GetOrderDelayModifier() => 1 - (ValueOn(BoostDay.FastOrder) ?? 0);

    /// <summary>Coins that finish a building or a mine in place of each crystal; 0: it costs crystals.</summary>
    public float GetTimersPriceModifier() => ValueOn(BoostDay.CoinSpeedUp) ?? 0;

    public bool isActiveEnergyShopping() => IsRunning(BoostDay.EnergyShopping);

    /// <summary>Whether each purchase in the shop brings energy today, and how much.</summary>
    public bool GetShoppingEnergyReward(out int rewardCount)
    {
        rewardCount = (int)(ValueOn(BoostDay.EnergyShopping) ?? UsualShoppingEnergy);
        return isActiveEnergyShopping();
    }

    private static bool IsRunning(BoostDay day) => DataFestivalLimit.Instance.GetCurrentFestival() == day.Name;

    /// <summary>Null on all other days, and without its row.</summary>
    private float? ValueOn(BoostDay day)
    {
        if (!IsRunning(day))
            return null;
        // A loop, because countdowns ask in every frame.
        foreach (FestivalLimitObject row in festivalLimitList)
        {
            if (row.Key == day.Factor)
                return row.Value;
        }
        return null;
    }
}
