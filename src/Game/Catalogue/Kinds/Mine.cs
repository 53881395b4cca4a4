using CorvellGame;

namespace Quillmere;

/// <summary>A mine. Its name is the same at all levels.</summary>
public sealed class Mine : MergeObject, IBuiltByWorker
{
    public Mine(Define.BuildingType t, int level)
    {
        size = 4;
        objType = t;
        this.level = level;
        obid = GetObid(t);
    }

    public Define.BuildingType objType { get; }

    /// <summary>How often it was built anew at this level.</summary>
    public int curLoop { get; set; }

    /// <summary>Digs since then.</summary>
    public int curUnearthLoop { get; set; }

    public long startMineBuildingTime { get; set; }

    /// <summary>When the running dig began. A game that is loaded begins it anew.</summary>
    public long startUnearthTime { get; set; }

    public bool isRedWorker { get; set; }

    long IBuiltByWorker.startBuildingTime { get => startMineBuildingTime; set => startMineBuildingTime = value; }

    public static string GetObid(Define.BuildingType type) => $"MN_{type}";

    public override bool IsMergeableLevel(int level) => false;

    public override Define.PieceType GetDataType() => Define.PieceType.MINE;

    protected override void Write(PieceSaveData record)
    {
        record.curLoop = curLoop;
        record.curUnearthLoop = curUnearthLoop;
        record.startMineBuildingTime = startMineBuildingTime;
        record.startUnearthTime = startUnearthTime;
        record.isRedWorker = isRedWorker;
        record.loots = loots;
    }

    protected override void Read(PieceSaveData record)
    {
        curLoop = record.curLoop;
        curUnearthLoop = record.curUnearthLoop;
        startMineBuildingTime = record.startMineBuildingTime;
        isRedWorker = record.isRedWorker;
    }
}
