using CorvellGame;

namespace Quillmere;

/// <summary>An obstacle. One of level 6 is cut six times, and each cut has a row of its own in the tables.</summary>
public class Obstacle : MergeObject
{
    public Obstacle(Define.BuildingType type, int level, bool drag = false)
        : this(type, level, drag, GetObid(type, level))
    {
    }

    private protected Obstacle(Define.BuildingType type, int level, bool drag, string obid)
    {
        objType = type;
        this.level = level;
        isDragable = drag;
        this.obid = obid;
    }

    public Define.BuildingType objType { get; }

    /// <summary>When the running cut began, in seconds since 1970; 0: none runs.</summary>
    public long lastActiveTime { get; set; }

    /// <summary>Cuts done.</summary>
    public int cutTimes { get; set; }

    public static string GetObid(Define.BuildingType type, int level) => $"OB{Math.Min(level, ChainTops.OfObstacle(type))}_{type}";

    public override int GetMaxLevel() => ChainTops.OfObstacle(objType);

    public override bool IsSame(MergeObject obj) => obj is Obstacle other && other.objType == objType && other.level == level;

    public override bool IsMergeableLevel(int level) => false;

    public override Define.PieceType GetDataType() => Define.PieceType.OBSTACLE;

    /// <summary>The row of the cut with this number; null if there is none.</summary>
    public virtual ObstacleConfig? GetObstacleConfig(int level) => PieceManager.Instance.GetObstacleConfig(GetObid(objType, level));

    /// <summary>What the last cut paid.</summary>
    public OrderedDictionary<Define.Currency, int>? GetObstacleStepReward() => GetObstacleConfig(cutTimes)?.stepRewards;

    /// <summary>What the next cut costs.</summary>
    public int GetObstacleEnergyCost() => GetObstacleConfig(cutTimes + 1)?.EnergyCost ?? 0;

    protected override void Write(PieceSaveData record) =>
        (record.lastActiveTime, record.cutTimes, record.loots) = (lastActiveTime, cutTimes, loots);

    protected override void Read(PieceSaveData record) =>
        (lastActiveTime, cutTimes) = (record.lastActiveTime, record.cutTimes);
}
