namespace Quillmere;

/// <summary>Keeps the level, the counts and the times of a saved piece within its name and its tables.</summary>
internal static class PieceLimits
{
    /// <summary>Any work may take so long, whatever its row says: short steps have times of their own, and rows get shorter.</summary>
    private const int SecondsAlwaysAllowed = 60;

    /// <summary>Changes the record itself, because workers are counted from the records.</summary>
    /// <returns>Whether something was beyond its limit.</returns>
    public static bool Keep(PieceSaveData record)
    {
        if (PieceFactory.Create(record.obid ?? "") is not { } named)
            return false;
        bool wasBeyond = false;
        record.dataType = named.type;
        record.level = named.HasSavedLevel ? AtMost(record.level, TopLevel(named)) : named.level;
        switch (named)
        {
            case Obstacle obstacle:
                record.cutTimes = AtMost(record.cutTimes, obstacle.level);
                break;
            case Plant plant:
                record.curLimit = AtMost(record.curLimit, plant.GetLimit());
                break;
            case BoostWR:
                record.delay = AtMost(record.delay, new BoostWR(named.GetMaxLevel()).delay);
                break;
            case Castle when record.buildingIndexs is { } places:
                // Only a site that waits holds buildings.
                int plots = record is { isBase: true, startBuildingTime: <= 0 } ? Castle.BuildingsOfSite : 0;
                record.buildingIndexs = [.. Enumerable.Range(0, Math.Min(plots, places.Distinct().Count()))];
                wasBeyond |= record.buildingIndexs.Count < places.Count;
                break;
            case Mine when MineRow(named, record.level) is { } row:
                record.curUnearthLoop = AtMost(record.curUnearthLoop, row.Size);
                // The last level is built anew without end.
                record.curLoop = row.Loop < 0 ? record.curLoop : AtMost(record.curLoop, row.Loop);
                break;
        }
        record.castTime = AtMost(record.castTime, Math.Max(SecondsAlwaysAllowed, LongestWork(named, record.level)));
        return wasBeyond;

        int AtMost(int saved, int most)
        {
            wasBeyond |= saved > most;
            return Math.Min(saved, most);
        }
    }

    private static int TopLevel(MergeObject piece) => piece switch
    {
        Castle => Enumerable.InfiniteSequence(1, 1).TakeWhile(level => CastleRow(piece, level) is not null).LastOrDefault(1),
        Mine => Enumerable.InfiniteSequence(1, 1).TakeWhile(level => MineRow(piece, level) is not null).LastOrDefault(1),
        _ => piece.GetMaxLevel(),
    };

    /// <summary>In seconds.</summary>
    private static int LongestWork(MergeObject piece, int level)
    {
        PieceManager tables = PieceManager.Instance;
        int ofKind = piece switch
        {
            Obstacle obstacle => Enumerable.Range(1, level).Max(cut => obstacle.GetObstacleConfig(cut)?.delay) ?? 0,
            Plant when PiecesReproductionManager.Instance.GetReproductionObject(piece.obid) is { } rule =>
                Math.Max(rule.Delay, tables.GetObstacleConfig(rule.Obstacle)?.delay ?? 0),
            Castle => CastleRow(piece, Math.Max(1, level))?.delay ?? 0,
            // Each round of a level takes longer than the one before.
            Mine mine => new Mine(mine.objType, level) { curLoop = Math.Max(0, MineRow(mine, Math.Max(1, level))?.Loop ?? 0) }.BuildingSeconds,
            // No table of pieces knows how long a character waits.
            Character => (int)TimeSpan.FromDays(1).TotalSeconds,
            _ => 0,
        };
        return Math.Max(ofKind, tables.GetPieceById(piece.obid)?.delay ?? 0);
    }

    private static CastleConfig? CastleRow(MergeObject castle, int level) => PieceManager.Instance.GetCastleById($"{castle.obid}_{level}");

    private static MineObject? MineRow(MergeObject mine, int level) => MineManager.Instance.GetMine($"{mine.obid}{level}");
}
