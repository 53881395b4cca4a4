using CorvellGame;

namespace Quillmere;

/// <summary>The player's profile and wallet, as it is saved. Times are seconds since 1970.</summary>
public sealed class DataUserSave : IEnergyRecord
{
    public int version { get; set; }

    public long firstLoginTime { get; set; } = Utils.GetTimeStamp();

    public long lastLoginTime { get; set; }

    public long lastPlayTime { get; set; }

    /// <summary>Up to here energy has been counted.</summary>
    public long offlineTime { get; set; }

    public long resetDataTime { get; set; }

    /// <summary>Seconds that were left until the next point of energy at <see cref="offlineTime"/>.</summary>
    public int energyTime { get; set; }

    [Owned]
    public int exp { get; set; }

    /// <summary>All levels up to this one have paid.</summary>
    [Owned]
    public int rewardedLevel { get; set; } = 1;

    /// <summary>The levels above this one have paid, but their window has not opened yet. 0: no window is due.</summary>
    public int unshownFrom { get; set; }

    /// <summary>The window of a level's recipes waits its turn.</summary>
    public bool hasUnshownRecipes { get; set; }

    /// <summary>The window that tells of the last level waits its turn.</summary>
    public bool hasUnshownMaxLevelTip { get; set; }

    [Owned(int.MaxValue)]
    public int mana { get; set; }

    [Owned(int.MaxValue)]
    public int crystal { get; set; }

    [Owned(int.MaxValue)]
    public int coin { get; set; }

    /// <summary>How much energy comes back by itself.</summary>
    [Owned]
    public int energy { get; set; } = 78;

    [Owned(int.MaxValue)]
    public int curEnergy { get; set; }

    [Owned(most: 100)]
    public int worker { get; set; } = 2;

    /// <summary>Free workers.</summary>
    public int curWorker { get; set; }

    public bool freebigEnergyPack { get; set; } = true;

    public bool freeScratchEnergyPack { get; set; }

    /// <summary>Bought today.</summary>
    public int bigEnergyPackCount { get; set; }

    public int freeEnergyPopupCount { get; set; }

    public bool freeScratchArrow { get; set; } = true;

    /// <summary>The larder: ingredients of dishes and how many there are.</summary>
    [Owned]
    public OrderedDictionary<string, int> orders { get; set; } = [];

    public bool isFirstDay { get; set; }

    public bool addDayCrystalFlag { get; set; }

    public int addDayCrystal { get; set; }

    public bool addDayEnergyFlag { get; set; }

    public int addDayEnergy { get; set; }

    public bool addDayCoinFlag { get; set; }

    public int addDayCoin { get; set; }

    public bool addDayRewardADFlag { get; set; }

    public int addDayRewardAD { get; set; }

    /// <summary>The account's id, the only key to the copy on the server. Never log it.</summary>
    public string facebookUserId { get; set; } = "";

    public bool facebookLoginRewarded { get; set; }

    public bool firstDropPlant { get; set; } = true;

    public bool needDeleteUserData { get; set; }

    public bool isScaledScene { get; set; }

    /// <summary>What products cost, in the words of the store.</summary>
    public OrderedDictionary<string, string> IAPkey { get; set; } = [];

    public SavedPlace gameCameraPos { get; set; } = new(-383.204f, -700, -3000);

    public float cameraSize { get; set; } = 312;

    public bool openUrlActiveTodayShow { get; set; } = true;

    public bool openUrlActiveNotificationToggle { get; set; }

    public OpenUrlActiveUserData openUrlActiveData { get; set; } = new();

    /// <summary>The level of the last known copy on the server; 0: unknown.</summary>
    public int saveLevel { get; set; }

    public List<int> crashVideoRewards { get; set; } = [];

    public SavedPlace landGameCameraPos { get; set; }

    public float landCameraSize { get; set; } = 3.12f;

    public int showRedWorker { get; set; }

    public UserDataRecord userDataRecord { get; set; } = new();

    public bool showMineMerge { get; set; } = true;

    public bool newRushActivityOnline { get; set; } = true;

    public bool newRushEventOnline { get; set; } = true;

    /// <summary>Seconds that the player has played.</summary>
    public float loginHours { get; set; }

    /// <summary>The version with which the player began; records that are older than this field began with 1.0.0.</summary>
    public string verName { get; set; } = "1.0.0";

    public int todaysCompontentADTimes { get; set; }
}

/// <summary>How things stood when the game was last left.</summary>
public sealed class UserDataRecord
{
    public int user_level { get; set; }

    /// <summary>Areas of the main island that are clear of fog.</summary>
    public int user_island { get; set; }

    public int cur_energy { get; set; }

    public int user_coin { get; set; }

    public int user_ruby { get; set; }

    public int free_worker { get; set; }

    public int busy_worker { get; set; }

    /// <summary>Seconds of work left, all workers together.</summary>
    public int time { get; set; }

    public int red_worker { get; set; }

    public int red_time { get; set; }

    public long record_time { get; set; }
}
