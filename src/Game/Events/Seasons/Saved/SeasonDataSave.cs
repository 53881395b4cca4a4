namespace Quillmere;

/// <summary>The running season, and what the player keeps from one season to the next: tokens, cells and token sprites.</summary>
public sealed class SeasonDataSave
{
    /// <summary>Such as "SeasonA"; empty while none runs.</summary>
    public string currSeason { get; set; } = "";

    [Owned(RushDataSave.MostTokens)]
    public int token { get; set; }

    /// <summary>The cells that have had their badge.</summary>
    [Owned]
    public List<AreaState> areas { get; set; } = [];

    /// <summary>The number that a token sprite got last.</summary>
    [Owned]
    public int spriteIndex { get; set; }

    [Owned]
    public OrderedDictionary<int, ActivitySpriteData> activitySpriteDataList { get; set; } = [];

    /// <summary>The end of the season while it runs; otherwise 0.</summary>
    public long delayActivityEndTime { get; set; }

    /// <summary>No cell has been cleared yet.</summary>
    public bool isFirstOpenActivityUI { get; set; } = true;

    /// <summary>The running season has been announced.</summary>
    public bool isOpenActivityUI { get; set; }

    public bool isActivityIn { get; set; }

    /// <summary>Of the last season that was selected. If that was closed before its end it stays, and otherwise it is the end.</summary>
    public long startTime { get; set; }

    /// <summary>Of the last season that was selected; it stays when that is over.</summary>
    public long endTime { get; set; }

    /// <summary>The marker that quest conditions can wait for.</summary>
    public string EventGameInPrograss { get; set; } = "";

    /// <summary>The first token sprite has fallen.</summary>
    public bool IsShowActivityTutorial { get; set; }

    public string QuestId { get; set; } = "";

    /// <summary>How many rows of "Season" the quest has paid.</summary>
    [Owned]
    public int QuestIndex { get; set; }

    /// <summary>This reminder has been shown.</summary>
    public bool FiveMoreDaysTips { get; set; }

    /// <inheritdoc cref="FiveMoreDaysTips"/>
    public bool TenMoreDaysTips { get; set; }

    /// <summary>Forgets what belongs to one season.</summary>
    public void ResetActivity()
    {
        currSeason = EventGameInPrograss = QuestId = "";
        isOpenActivityUI = isActivityIn = FiveMoreDaysTips = TenMoreDaysTips = false;
        (delayActivityEndTime, QuestIndex) = (0, 0);
    }
}
