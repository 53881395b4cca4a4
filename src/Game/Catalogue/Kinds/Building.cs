using CorvellGame;

namespace Quillmere;

/// <summary>A building of a chain. From the third on it begins as a sketch that a Nib has to ink in.</summary>
public sealed class Building : MergeObject
{
    public Building(Define.BuildingType type, int level)
    {
        objType = type;
        this.level = Math.Min(level, GetMaxLevel());
        obid = GetObid(type, this.level);
    }

    public Define.BuildingType objType { get; }

    /// <summary>It is inked in.</summary>
    public bool isBuildingActive { get; set; }

    /// <summary>When a Nib began to ink it in, in seconds since 1970; 0: nobody has.</summary>
    public int startBuildingTime { get; set; }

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
