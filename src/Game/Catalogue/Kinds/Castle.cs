using CorvellGame;

namespace Quillmere;

/// <summary>A castle, or the site on which four buildings become one. Both have the same name.</summary>
public sealed class Castle : MergeObject, IBuiltByWorker
{
    public const int BuildingsOfSite = 4;

    public Castle(Define.BuildingType t, bool isBase)
    {
        size = 4;
        level = 1;
        objType = t;
        this.isBase = isBase;
        obid = GetObid(t);
    }

    public Define.BuildingType objType { get; }

    /// <summary>The places of the site that are taken, from 0 to 3.</summary>
    public List<int> buildingIndexs { get; private set; } = [];

    /// <summary>Upgrade points collected for the next level.</summary>
    public int curUpgradePrice { get; set; }

    /// <summary>When the wait for the gate began, in seconds since 1970.</summary>
    public long startUnearthTime { get; set; }

    public long startBuildingTime { get; set; }

    public bool isRedWorker { get; set; }

    /// <summary>Still a site.</summary>
    public bool isBase { get; set; }

    /// <summary>The building that its site takes.</summary>
    public string TopBuilding => Building.GetObid(objType, new Building(objType, 1).GetMaxLevel());

    public static string GetObid(Define.BuildingType type) => $"{type}M";

    public void AddBuilding(int index) => buildingIndexs.Add(index);

    public override bool IsMergeableLevel(int level) => false;

    public override Define.PieceType GetDataType() => Define.PieceType.CASTLE;

    protected override void Write(PieceSaveData record)
    {
        record.level = Math.Max(1, level);
        record.isBase = isBase;
        record.buildingIndexs = [.. buildingIndexs];
        record.curUpgradePrice = curUpgradePrice;
        record.startUnearthTime = startUnearthTime;
        record.startBuildingTime = startBuildingTime;
        record.isRedWorker = isRedWorker;
        record.loots = loots;
    }

    protected override void Read(PieceSaveData record)
    {
        isBase = record.isBase;
        buildingIndexs = [.. record.buildingIndexs ?? []];
        curUpgradePrice = record.curUpgradePrice;
        startUnearthTime = record.startUnearthTime;
        startBuildingTime = record.startBuildingTime;
        isRedWorker = record.isRedWorker;
    }
}
