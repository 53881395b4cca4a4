using CorvellGame;

namespace Quillmere;

/// <summary>
/// A piece of the main island as it is saved. The names stand in saved games; a member that its kind does not need stays
/// empty. Times are seconds since 1970, 0 while nothing runs.
/// </summary>
public sealed class PieceSaveData
{
    [Owned]
    public string? obid { get; set; }

    /// <summary>The key under which the island keeps this record.</summary>
    public int objectIndex { get; set; }

    /// <summary>The tile that it stands on.</summary>
    public int grassIndex { get; set; }

    /// <summary>Obstacles and resources: start of the running cut. Plants: start of clearing the withered plant.</summary>
    [Owned]
    public long lastActiveTime { get; set; }

    [Owned]
    public int cutTimes { get; set; }

    /// <summary>What still waits inside, by name. The piece itself uses the same map.</summary>
    [Owned(OwnedAttribute.MostLoot)]
    public OrderedDictionary<string, int>? loots { get; set; }

    public Define.PieceType dataType { get; set; }

    [Owned]
    public int level { get; set; }

    /// <summary>The red worker does the work, not one of the player's own.</summary>
    public bool isRedWorker { get; set; }

    /// <summary>Seconds that the running work takes.</summary>
    [Owned]
    public int castTime { get; set; }

    public CreatePieceSource createPieceSource { get; set; }

    /// <summary>A castle's site, which still lacks some of its buildings.</summary>
    public bool isBase { get; set; }

    /// <summary>The places of a site that are taken, from 0 to 3.</summary>
    [Owned(most: 3)]
    public List<int>? buildingIndexs { get; set; }

    /// <summary>Upgrade points collected for the castle's next level.</summary>
    [Owned]
    public int curUpgradePrice { get; set; }

    /// <summary>Castles: start of the wait for the gate. Mines: start of the running dig.</summary>
    [Owned]
    public long startUnearthTime { get; set; }

    [Owned]
    public long startBuildingTime { get; set; }

    /// <summary>How often the mine was built anew at this level.</summary>
    [Owned]
    public int curLoop { get; set; }

    /// <summary>Digs since then.</summary>
    [Owned]
    public int curUnearthLoop { get; set; }

    [Owned]
    public long startMineBuildingTime { get; set; }

    public bool isBuildingActive { get; set; }

    /// <summary>Harvests that the plant has left.</summary>
    [Owned]
    public int curLimit { get; set; }

    /// <summary>Start of growing again after a harvest.</summary>
    [Owned]
    public long startCollectTime { get; set; }

    /// <summary>Seconds that the red worker still stays.</summary>
    [Owned]
    public int delay { get; set; }

    /// <summary>Start of a character's wait for the next order.</summary>
    [Owned]
    public long startTime { get; set; }

    /// <summary>Moves start times that lie in the future to now. Otherwise a clock that was set back would keep a worker busy for days.</summary>
    /// <returns>Whether any time was moved.</returns>
    public bool BeginNoLaterThan(long now)
    {
        if (new[] { lastActiveTime, startUnearthTime, startBuildingTime, startMineBuildingTime, startCollectTime, startTime }.Max() <= now)
            return false;
        lastActiveTime = Math.Min(lastActiveTime, now);
        startUnearthTime = Math.Min(startUnearthTime, now);
        startBuildingTime = Math.Min(startBuildingTime, now);
        startMineBuildingTime = Math.Min(startMineBuildingTime, now);
        startCollectTime = Math.Min(startCollectTime, now);
        startTime = Math.Min(startTime, now);
        return true;
    }
}
