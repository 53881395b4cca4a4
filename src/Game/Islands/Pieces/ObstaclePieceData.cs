using CorvellGame;

namespace Quillmere;

/// <summary>An obstacle of an event island. Its level is the number of cuts that it takes.</summary>
public sealed class ObstaclePieceData : PieceData
{
    public ObstaclePieceData(PieceType pieceType)
        : base(pieceType) => isDragable = false;

    /// <summary>How many cuts were begun.</summary>
    public int cutTimes { get; set; }

    /// <summary>The name under which its cuts stand in "Obstacles", such as "Ev_OBA".</summary>
    public string Family => PieceManager.Instance.GetTemplateObidByObid(obid);

    public override bool IsMergeableLevel(int level) => false;

    public override bool IsSame(PieceData other) =>
        other is ObstaclePieceData && other.pieceType.categoryId == pieceType.categoryId && other.pieceType.level == pieceType.level;

    /// <summary>The row of a cut, which stands under the obstacle's family. Null without one, and while its event does not run.</summary>
    public ObstacleConfig? GetObstacleConfig(int level) => PieceManager.Instance.FindCut(Family, level);

    /// <summary>What the latest cut pays beside its loot.</summary>
    public OrderedDictionary<Define.Currency, int>? GetObstacleStepReward() => GetObstacleConfig(cutTimes)?.stepRewards;

    /// <summary>The event energy for the next cut.</summary>
    public int GetObstacleEnergyCost() => GetObstacleConfig(cutTimes + 1)?.cost.GetValueOrDefault(Define.Currency.EVENTENERGY) ?? 0;
}
