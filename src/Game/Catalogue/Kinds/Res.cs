using CorvellGame;

namespace Quillmere;

/// <summary>A resource from a mine. It can be moved, merged at every other level, and cut like an obstacle.</summary>
public sealed class Res(Define.BuildingType type, int level, bool drag = true) : Obstacle(type, level, drag, GetObid(type, level))
{
    public static new string GetObid(Define.BuildingType type, int level) => $"HL{Math.Min(level, ChainTops.Pigment)}_{type}";

    public override int GetMaxLevel() => ChainTops.Pigment;

    public override bool IsSame(MergeObject obj) => obj is Res && base.IsSame(obj);

    public override bool IsMergeableLevel(int level) => level % 2 == 1;

    public override Define.PieceType GetDataType() => Define.PieceType.RESOURCE;

    public override ObstacleConfig? GetObstacleConfig(int level) => PieceManager.Instance.GetObstacleConfig(GetObid(objType, level));
}
