using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Makes the data of an event island's pieces: by name, from the save, and for a merge.</summary>
public static class PieceDataFactory
{
    /// <summary>Null for an unknown name, and for packs of seeds and red workers, which event islands don't have.</summary>
    public static PieceData? Create(string? obid) => Create(PieceTypesManager.Instance.GetPieceTypeByObid(obid));

    /// <inheritdoc cref="Create(string)"/>
    public static PieceData? Create(PieceType? type) => type is null ? null : type.categoryId switch
    {
        101 => new EventBuildingData(type),
        300 => new NPCData(type),
        500 or 540 or 541 or 542 or 549 or 550 or 551 => new ChestData(type),
        510 => null,
        700 or 710 or 720 => new CurrencyData(type),
        730 => new EnergyData(type),
        900 => type.typeId == 1 ? new BoostCRData(type) : null,
        1700 or 1701 => new ObstaclePieceData(type),
        2200 or 2300 => new EventSpecialData(type),
        _ => new PieceData(type),
    };

    /// <summary>A saved piece, held against the clock and the tables; null if its name is unknown.</summary>
    public static PieceData? Restore(DataPiece saved)
    {
        if (Create(saved.obid) is not { } data)
            return null;
        data.newCreatePiece = false;
        data.objectIndex = saved.objectIndex;
        data.createPieceSource = CreatePieceSource.LoadData;
        if (data is ChestData or ObstaclePieceData or EventSpecialData)
            data.loots = saved.loots;
        if (data is EventBuildingData building)
            (data.startTime, data.castTime) = (saved.startTime, Math.Min(saved.castTime, PieceManager.Instance.GetPieceById(building.GetRealObid())?.delay ?? 0));
        if (data is ObstaclePieceData obstacle)
            (data.startTime, obstacle.cutTimes) = (saved.startTime, Math.Min(saved.cutTimes, data.pieceType.level));
        data.startTime = Math.Min(data.startTime, Utils.GetTimeStamp());

        foreach (string obid in data.loots.Keys.Where(obid => Create(obid) is null).ToList())
        {
            Log.Warn($"Nobody knows \"{obid}\", which the saved piece \"{saved.obid}\" holds. It is left out.");
            data.loots.Remove(obid);
        }
        if (data.startTime != saved.startTime || data.castTime != saved.castTime || saved.cutTimes > data.pieceType.level)
            Log.Warn($"The work on the saved piece \"{saved.obid}\" began in the future or is beyond its limits. It is set right.");
        return data;
    }

    /// <summary>What a group becomes: the better pieces first, then those that come back. No loot is passed on.</summary>
    /// <param name="model">The piece that the others were dropped on.</param>
    /// <param name="group">How many merge.</param>
    public static List<PieceData> CreateMergePieces(PieceData model, int group)
    {
        (int better, int back) = MergeRules.Count(group);
        var results = new List<PieceData>();
        for (int i = 0; i < better + back; i++)
        {
            if (Create(PieceTypesManager.Instance.GetPieceTypeByLevel(model.pieceType, model.pieceType.level + (i < better ? 1 : 0))) is not { } piece)
                continue;
            piece.createPieceSource = CreatePieceSource.Merge;
            if (piece is EventSpecialData creature)
                creature.isNewGeneration = i < better;
            results.Add(piece);
        }
        return results;
    }
}
