using CorvellGame;

namespace Quillmere;

/// <summary>An animal of the seasons. A worker has to build it, like a building.</summary>
public sealed class Special : MergeObject, ISketch
{
    public Special(Define.SpecialType type, int level)
    {
        objType = type;
        this.level = Math.Min(level, GetMaxLevel());
        obid = GetObid(type, this.level);
    }

    public Define.SpecialType objType { get; }

    /// <inheritdoc cref="Building.isBuildingActive"/>
    public bool isBuildingActive { get; set; }

    /// <inheritdoc cref="Building.startBuildingTime"/>
    public long startBuildingTime { get; set; }

    public bool isRedWorker { get; set; }

    public static string GetObid(Define.SpecialType type, int level) => $"SN_{type}{level}";

    public override int GetMaxLevel() => ChainTops.Special;

    public override bool IsSame(MergeObject obj) =>
        obj is Special other && other.objType == objType && other.level == level && isBuildingActive && other.isBuildingActive;

    public override bool IsMergeableLevel(int level) => level != GetMaxLevel() && isBuildingActive;

    public override Define.PieceType GetDataType() => Define.PieceType.SN;

    protected override void Write(PieceSaveData record) =>
        (record.isBuildingActive, record.startBuildingTime, record.isRedWorker) = (isBuildingActive, startBuildingTime, isRedWorker);

    protected override void Read(PieceSaveData record) =>
        (isBuildingActive, startBuildingTime, isRedWorker) = (record.isBuildingActive, record.startBuildingTime, record.isRedWorker);
}
