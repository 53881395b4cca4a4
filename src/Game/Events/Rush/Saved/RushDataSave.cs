using System.Text.Json.Serialization;
using CorvellGame;

namespace Quillmere;

/// <summary>Both slots as they are saved.</summary>
public sealed class NewRushDataSave
{
    /// <summary>The rush of the main island.</summary>
    public RushDataSave activityData { get; set; } = new();

    /// <summary>The event island.</summary>
    public RushDataSave eventDataSave { get; set; } = new() { eventType = DataRush.EventType };
}

/// <summary>A slot: it holds one event at a time, with its times, its tokens and the steps that they have reached.</summary>
public sealed class RushDataSave
{
    public const int MostTokens = 100_000_000;

    /// <summary>The tutorial island is due.</summary>
    public bool InTutorialEvent { get; set; }

    /// <summary>Empty while the slot is free.</summary>
    public string currentRush { get; set; } = "";

    /// <summary>The event that was in the slot before.</summary>
    public string lastRush { get; set; } = "";

    /// <summary>When that event was to end, in seconds since 1970.</summary>
    public long lastEndTime { get; set; }

    [Owned(MostTokens)]
    public int token { get; set; }

    /// <summary>The steps that were reached, in that order.</summary>
    [Owned]
    public List<RushStepState> stepRewards { get; set; } = [];

    /// <summary>True: the premium rewards are <em>unlocked</em>.</summary>
    public bool isLockPremiumReward { get; set; }

    /// <summary>The number that a token sprite got last.</summary>
    [Owned]
    public int spriteIndex { get; set; }

    [Owned]
    public OrderedDictionary<int, ActivitySpriteData> activitySpriteDataList { get; set; } = [];

    /// <summary>The end of the prepare day; 0 on every other day.</summary>
    public long delayPrepareTime { get; set; }

    /// <summary>The end of the event while it runs; otherwise 0.</summary>
    public long delayActivityEndTime { get; set; }

    public long activityStarTime { get; set; }

    public bool isOpenPrepareUI { get; set; }

    public bool isOpenActivityUI { get; set; }

    /// <summary>A missing step was bought after the end.</summary>
    public bool lastRewarded { get; set; }

    /// <summary>The event has got beyond its prepare day.</summary>
    public bool isActivityIn { get; set; }

    [Owned]
    public long startTime { get; set; }

    [Owned]
    public long endTime { get; set; }

    public string eventType { get; set; } = DataRush.ActivityType;

    /// <summary>Pieces for the main island that were won away from it.</summary>
    [Owned(OwnedAttribute.MostLoot)]
    public OrderedDictionary<string, int> eventLooks { get; set; } = [];

    /// <summary>Every event that this slot has ever held.</summary>
    public List<string> historyRushs { get; set; } = [];

    /// <summary>The scenes of the story that this event has shown.</summary>
    public List<string> existStroy { get; set; } = [];

    public bool openingAnimationEnd { get; set; }

    public bool superChestRewardCompleted { get; set; }

    public List<string> SpecialChestRewardCompleteList { get; set; } = [];

    /// <summary>The event is over, and waits for its window to pay the rest.</summary>
    public bool isLast { get; set; }

    /// <summary>The text of the step table that the event began with.</summary>
    public string dataJson { get; set; } = "";

    public Rule? RuleA { get; set; }

    public Rule? RuleB { get; set; }

    public bool IsShowedChangeArrow { get; set; }

    /// <summary>The remote configuration allows the tutorial island.</summary>
    public bool RemoteTutorial { get; set; } = true;

    public bool IsShowedEndExplain { get; set; }

    [JsonIgnore]
    public bool IsMain => eventType == DataRush.ActivityType;

    [JsonIgnore]
    public bool HasEvent => !string.IsNullOrWhiteSpace(currentRush);

    /// <summary>The end of the event has come, although it may keep its slot until its window has paid.</summary>
    [JsonIgnore]
    public bool IsOver => isLast || Utils.GetTimeStamp() >= endTime;

    /// <inheritdoc cref="EventConfig.WasHadUntil"/>
    internal bool HasHad(EventConfig entry) => entry.rushName == lastRush && entry.WasHadUntil(lastEndTime);

    /// <summary>Frees the slot. Its history, the pieces that wait, its table and the two tutorial flags outlast the event.</summary>
    internal void Reset()
    {
        (lastRush, lastEndTime, currentRush) = (currentRush, endTime, "");
        token = spriteIndex = 0;
        delayPrepareTime = delayActivityEndTime = activityStarTime = startTime = endTime = 0;
        isLockPremiumReward = isOpenPrepareUI = isOpenActivityUI = lastRewarded = isActivityIn = isLast = false;
        openingAnimationEnd = superChestRewardCompleted = IsShowedChangeArrow = IsShowedEndExplain = false;
        RuleA = RuleB = null;
        stepRewards.Clear();
        activitySpriteDataList.Clear();
        existStroy.Clear();
        SpecialChestRewardCompleteList.Clear();
    }
}

/// <summary>A step that was reached, and whether its two rewards were claimed.</summary>
public sealed class RushStepState
{
    public const int Reached = 1;
    public const int Claimed = 2;

    [Owned]
    public int step { get; set; }

    [Owned(Claimed)]
    public int normalState { get; set; } = Reached;

    [Owned(Claimed)]
    public int premiumState { get; set; } = Reached;
}
