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

    /// <summary>When the running dig began; 0: nobody digs. It takes two seconds, so after a load it is over.</summary>
    public long startUnearthTime { get; set; }

    public bool isRedWorker { get; set; }

    long IBuiltByWorker.startBuildingTime { get => startMineBuildingTime; set => startMineBuildingTime = value; }

    /// <summary>What "Mine" says about its level; a mine that was never opened has the row of level 1.</summary>
    public MineObject? Row => MineManager.Instance.GetMine(LevelKey);

    /// <summary>Until it has to be built anew; 0 if it was never opened.</summary>
    public int DigsLeft => level == 0 ? 0 : Math.Max(0, (Row?.Size ?? 0) - curUnearthLoop);

    /// <summary>What its next building takes on an ordinary day: each one at a level longer than the one before.</summary>
    public int BuildingSeconds => Row is { } row && PieceManager.Instance.GetPieceById(LevelKey) is { } piece
        ? piece.delay + (level == 0 || row.Loop == -1 ? 0 : curLoop * row.Delay)
        : 0;

    internal string LevelKey => $"{obid}{Math.Max(1, level)}";

    public static string GetObid(Define.BuildingType type) => $"MN_{type}";

    /// <summary>It has been built: all digs are back, and after enough rounds it rises a level.</summary>
    public void FinishRound()
    {
        curUnearthLoop = 0;
        if (level == 0)
            level = 1;
        else if (Row is { Loop: > 0 } row && curLoop >= row.Loop)
            (level, curLoop) = (level + 1, 0);
    }

    /// <summary>The pieces of the next dig.</summary>
    public OrderedDictionary<string, int> DrawLoot()
    {
        OrderedDictionary<string, int> found = [];
        if (Row is not { } row)
            return found;
        WeightObject[] draw = [.. row.StepPiecesRewards, .. DigsLeft == 1 ? row.LastPiecesRewards : []];
        string keys = string.Join(',', draw.Select(entry => entry.Uid));
        string weights = string.Join(',', draw.Select(entry => entry.Weight));
        for (int left = RandomUtils.Range(row.StepPiecesRange.Min, row.StepPiecesRange.Max); left > 0; left--)
        {
            if (RandomUtils.RandBound(keys, weights, ',') is { Length: > 0 } key)
                found[key] = found.GetValueOrDefault(key) + 1;
        }
        return found;
    }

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
        startUnearthTime = record.startUnearthTime;
        isRedWorker = record.isRedWorker;
    }
}
