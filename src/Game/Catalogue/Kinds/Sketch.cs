namespace Quillmere;

/// <summary>A piece of a chain that is only a sketch until a worker has built it.</summary>
public abstract class Sketch : MergeObject, IBuiltByWorker
{
    /// <summary>It has been built.</summary>
    public bool isBuildingActive { get; set; }

    public long startBuildingTime { get; set; }

    public bool isRedWorker { get; set; }

    /// <summary>Only what has been built can be merged.</summary>
    public override bool IsSame(MergeObject obj) => obj is Sketch other && other.obid == obid && isBuildingActive && other.isBuildingActive;

    public override bool IsMergeableLevel(int level) => level != GetMaxLevel() && isBuildingActive;

    protected override void Write(PieceSaveData record) =>
        (record.isBuildingActive, record.startBuildingTime, record.isRedWorker) = (isBuildingActive, startBuildingTime, isRedWorker);

    protected override void Read(PieceSaveData record) =>
        (isBuildingActive, startBuildingTime, isRedWorker) = (record.isBuildingActive, record.startBuildingTime, record.isRedWorker);
}
