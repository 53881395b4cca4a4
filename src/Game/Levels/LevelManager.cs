using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Turns the player's experience into his level, and tells everybody when it changes.</summary>
public sealed class LevelManager : Singleton<LevelManager>
{
    private const int Levels = 100;
    internal const int MaxLevel = 32;
    private const int FirstLevelWithOrders = 4;

    /// <summary>0 until the island is there.</summary>
    public int currentLevel { get; private set; }

    public int currentMaxLevel => MaxLevel;

    /// <summary>Experience within the level.</summary>
    public int levelExp { get; private set; }

    /// <summary>The level before those that are being announced.</summary>
    public int paidFrom { get; private set; }

    /// <summary>The level before those whose window has not opened yet, also in an earlier run; null: no window is due.</summary>
    public int? unshownFrom => DataUser.Instance.dataUserSave.unshownFrom is > 0 and var from && from < currentLevel ? from : null;

    public IReadOnlyList<LevelConfig> levelConfig { get; private set; } = [];

    public void LoadLevelData()
    {
        List<LevelObject> rows = GameTables.Level.Rows();
        if (rows.Count < Levels)
            throw new InvalidOperationException($"The table \"Level\" needs {Levels} rows and has {rows.Count}.");
        levelConfig = [.. rows.Take(Levels).Select(row => new LevelConfig(row))];

        Listen(EventDefine.GAME_DATA_READY, () =>
        {
            SetLevelData();
            // What falls out of things depends on the level, also on the first board.
            EventDefine.LEVEL_DATA_INIT.Send(currentLevel);
        });
        Listen(EventDefine.EXP_UPDATED, _ => SetLevelData());
    }

    public int GetUserLevel() => currentLevel;

    public int GetCurrentMaxLevel() => currentMaxLevel;

    /// <summary>A player can ever reach the level that an area asks for.</summary>
    public bool IsCanUnlockFog(int unlockLevel) => currentMaxLevel >= unlockLevel;

    /// <summary>The player still gains experience.</summary>
    public bool IsCanUpgrade() => currentLevel < Levels && currentLevel < currentMaxLevel;

    /// <summary>There is no higher level to reach.</summary>
    public bool IsMaxLevelTip() => !IsCanUpgrade();

    /// <summary>The player has all the experience of his level. The next bit brings him to the next one.</summary>
    public bool CheckLevelUp() => levelExp >= levelConfig[currentLevel - 1].exp;

    /// <summary>The row of the player's level if it brings a recipe; else null.</summary>
    public LevelConfig? GetOrderNewUnlock() => levelConfig.FirstOrDefault(row => row.level == currentLevel && row.NewOrders.Any());

    /// <summary>The level that brings a recipe; 0 if none does.</summary>
    public int GetOrderUnLockLevel(string orderId) => levelConfig.FirstOrDefault(row => row.orderWeight.GetValueOrDefault(orderId) == 1)?.level ?? 0;

    /// <summary>What the levels after <paramref name="from"/> pay, up to <paramref name="to"/>.</summary>
    public OrderedDictionary<Define.Currency, int> GetRewards(int from, int to)
    {
        var sum = new OrderedDictionary<Define.Currency, int>();
        // Each row pays when it is left behind.
        foreach ((Define.Currency currency, int amount) in levelConfig.Where(row => row.level >= from && row.level < to).SelectMany(row => row.rewards))
            sum[currency] = sum.GetValueOrDefault(currency) + amount;
        return sum;
    }

    /// <summary>The level that so much experience reaches; null if it is more than all levels take.</summary>
    public LevelConfig? GetLevelOf(int exp) => Find(exp)?.Level;

    /// <summary>Works the level out anew.</summary>
    public void SetLevelData()
    {
        int old = currentLevel;
        if (Find(DataUser.Instance.dataUserSave.exp) is (var level, var within))
            (currentLevel, levelExp) = (level.level, within);

        Pay();
        DataUser.Instance.UpdateMaxEnergy(currentLevel);
        if (old > 0 && old != currentLevel)
            Announce();
        EventDefine.USER_UPDATE_LEVEL.Send();
    }

    /// <summary>The player has been shown the levels up to this one.</summary>
    public void NoteShown(int level) => DataUser.Instance.SetUnshownFrom(level < currentLevel ? level : 0);

    /// <summary>
    /// Announces what the player has not been shown: the game ended while the stars of a level still flew, or while its window
    /// waited. Whatever begins with a level can therefore rely on being told.
    /// </summary>
    public void AnnounceUnshown()
    {
        if (unshownFrom is not { } from)
            return;
        paidFrom = from;
        Announce();
    }

    private void Announce()
    {
        if (currentLevel == RushManager.FirstLevel)
            EventDefine.EVENT_CONFIG.Send(ConstantsManager.Instance.GetConstantsData("rushEventTime"));
        EventDefine.UPDATE_USER_LEVEL_EFFECT.Send(currentLevel);
        EventDefine.STORE_USER_DATA.Send(StorageType.LevelUp);
        TAEvent.SendUserProps(TAEventType.SET, TAEvent.USER_LEVEL, currentLevel);
        EventDefine.LEVEL_UP.Send(currentLevel);
        if (currentLevel == FirstLevelWithOrders)
            After(0.5f, EventDefine.ORDER_REDPOINT.Send);
        EventDefine.FORCE_UPDATE_ORDER.Send();
    }

    /// <summary>Pays for each level once, in the frame in which it is reached, or at the next start.</summary>
    private void Pay()
    {
        paidFrom = DataUser.Instance.dataUserSave.rewardedLevel;
        if (currentLevel <= paidFrom)
            return;
        DataUser.Instance.SetRewardedLevel(currentLevel);
        // Saved, because the window may have to wait for a whole dialogue, and the game can be killed meanwhile.
        DataUser.Instance.SetUnshownFrom(Math.Min(unshownFrom ?? paidFrom, paidFrom));
        // The level brings the first event island, also if it is worked out only at the next start.
        if (currentLevel == RushManager.FirstLevel)
            DataRush.Instance.SetTutorialState(App.Has(EventCalendar.IslandExtra));
        foreach ((Define.Currency currency, int amount) in GetRewards(paidFrom, currentLevel))
        {
            RewardAnalytics.Earned(currency, amount, Define.CurrencyChangeType.LEVELUP, isWindow: false);
            GameManager.Instance.RewardCurrency(currency, amount);
        }
        ReportMilestone();
    }

    /// <summary>Not with the announcement, which may come again after the next start.</summary>
    private void ReportMilestone()
    {
        if (currentLevel == 4)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_LEVEL_4, AttributionEvents.AF_LEVEL_4);
        else if (currentLevel == 6 && DataUser.Instance.IsFirstDay())
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_LEVEL_6_FIRST_DAY, AttributionEvents.AF_LEVEL_6_FIRST_DAY);
    }

    private (LevelConfig Level, int Within)? Find(int exp)
    {
        int before = 0;
        foreach (LevelConfig level in levelConfig)
        {
            if (before + level.exp >= exp)
                return (level, exp - before);
            before += level.exp;
        }
        return null;
    }
}
