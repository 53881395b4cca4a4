using CorvellGame;

namespace Quillmere;

/// <summary>A plant, from seed to harvest. Level 4 bears, and level 5 is what it bears.</summary>
public sealed class Plant : MergeObject
{
    /// <summary>The level that bears.</summary>
    public const int Bearing = 4;

    /// <summary>The level that is gathered as an ingredient.</summary>
    public const int Ripe = 5;

    private int? _curLimit;

    public Plant(Define.PlantType type, int level)
    {
        objType = type;
        this.level = level;
        obid = GetObid(type, level);
    }

    public Define.PlantType objType { get; }

    /// <summary>Harvests that it has left; at first as many as its table says.</summary>
    public int curLimit
    {
        get => _curLimit ??= GetLimit();
        set => _curLimit = value;
    }

    /// <summary>When it began to grow again after a harvest, in seconds since 1970.</summary>
    public long startCollectTime { get; set; }

    /// <summary>When a worker began to clear the withered plant.</summary>
    public long lastActiveTime { get; set; }

    /// <summary>Harvests in its whole life; 0 for one that does not bear.</summary>
    public int GetLimit() => PiecesReproductionManager.Instance.GetReproductionObject(obid)?.Limit ?? 0;

    public static string GetObid(Define.PlantType type, int level) => $"PR_{type}{level}";

    public static int GetMaxLevel(Define.PlantType type) => ChainTops.OfPlant(type);

    public override int GetMaxLevel() => GetMaxLevel(objType);

    public override bool IsSame(MergeObject obj) => obj is Plant other && other.objType == objType && other.level == level;

    /// <summary>A plant that bears is no longer merged.</summary>
    public override bool IsMergeableLevel(int level) => level < GetMaxLevel() - 1;

    public override Define.PieceType GetDataType() => Define.PieceType.PLANT;

    protected override void Write(PieceSaveData record)
    {
        record.curLimit = curLimit;
        record.startCollectTime = startCollectTime;
        record.lastActiveTime = lastActiveTime;
        record.loots = loots;
    }

    protected override void Read(PieceSaveData record)
    {
        curLimit = record.curLimit;
        startCollectTime = record.startCollectTime;
        lastActiveTime = record.lastActiveTime;
    }
}
