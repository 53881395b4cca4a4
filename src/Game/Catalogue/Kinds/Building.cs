using CorvellGame;

namespace Quillmere;

/// <summary>A building of a chain. From the third level on it begins unfinished, and a worker has to build it.</summary>
public sealed class Building : MergeObject, ISketch
{
    public Building(Define.BuildingType type, int level)
    {
        objType = type;
        this.level = Math.Min(level, GetMaxLevel());
        obid = GetObid(type, this.level);
    }

    public Define.BuildingType objType { get; }

    /// <summary>It has been built.</summary>
    public bool isBuildingActive { get; set; }

    /// <summary>When a worker began to build it, in seconds since 1970; 0: not begun.</summary>
    public long startBuildingTime { get; set; }

    public bool isRedWorker { get; set; }

    public static string GetObid(Define.BuildingType type, int level) => $"{type}{level}";

    public override int GetMaxLevel() => ChainTops.OfBuilding(objType);

    public override bool IsSame(MergeObject obj) =>
        obj is Building other && other.objType == objType && other.level == level && isBuildingActive && other.isBuildingActive;

    public override bool IsMergeableLevel(int level) => level != GetMaxLevel() && isBuildingActive;

    public override Define.PieceType GetDataType() => Define.PieceType.BUILDING;

    protected override void Write(PieceSaveData record) =>
        (record.isBuildingActive, record.startBuildingTime, record.isRedWorker) = (isBuildingActive, startBuildingTime, isRedWorker);

    protected override void Read(PieceSaveData record) =>
        (isBuildingActive, startBuildingTime, isRedWorker) = (record.isBuildingActive, record.startBuildingTime, record.isRedWorker);
}
