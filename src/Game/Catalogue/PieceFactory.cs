using CorvellGame;
using static Quillmere.PieceGrammar;

namespace Quillmere;

/// <summary>Makes pieces from their names and from the saved board.</summary>
public static class PieceFactory
{
    /// <summary>A new piece; null if the name belongs to none of the main island's kinds.</summary>
    public static MergeObject? Create(string obid, CreatePieceSource source = CreatePieceSource.Normal)
    {
        MergeObject? piece = Make(obid);
        if (piece is not null)
            piece.createPieceSource = source;
        return piece;
    }

    /// <summary>A new piece whose name stands in the code or in a checked table.</summary>
    /// <exception cref="ArgumentException">The name belongs to none of the main island's kinds.</exception>
    public static MergeObject CreateKnown(string obid, CreatePieceSource source = CreatePieceSource.Normal) =>
        Create(obid, source) ?? throw new ArgumentException($"There is no piece \"{obid}\".", nameof(obid));

    /// <summary>A piece as it was saved; null if this game no longer knows it.</summary>
    public static MergeObject? Restore(PieceSaveData record)
    {
        MergeObject? piece = Make(record.obid ?? "");
        piece?.Restore(record);
        return piece;
    }

    private static MergeObject? Make(string obid)
    {
        if (obid == PATTERN_WORKER_1)
            return new Character(Define.Character.WORKER_1);
        PieceInfo info = GetPieceInfo(obid);
        // The grammar reads "N3" as an "A3" and "A20" as the last of its chain.
        if (!PieceTypeRows.PieceNames.Contains(obid))
            return null;
        // The beginning of a name is not enough: "HLD2_RES" begins like a resource and is none.
        if (PatternOf(info.pieceType) is { } pattern && !TestPieceKey(obid, pattern))
            return null;
        return info.pieceType switch
        {
            Define.PieceType.BUILDING => new Building(info.objType, info.level),
            // The type table has characters that the main island does not use.
            Define.PieceType.CHARACTER or Define.PieceType.DECORATION when info.characterType is Define.Character.UNKNOW => null,
            Define.PieceType.CHARACTER => new Character(info.characterType),
            Define.PieceType.DECORATION => new Decoration(info.characterType, info.level),
            Define.PieceType.PLANT => new Plant(info.plantType, info.level),
            Define.PieceType.CURRENCY => new Currency(info.currencyType, info.level),
            Define.PieceType.OBSTACLE => new Obstacle(info.objType, info.level),
            Define.PieceType.CHEST => MakeChest(SplitPieceKey(obid, PATTERN_CHEST), info),
            Define.PieceType.FOOD => new Food(obid),
            Define.PieceType.CASTLE => new Castle(info.objType, isBase: obid.EndsWith("Fake", StringComparison.Ordinal)),
            Define.PieceType.MINE => new Mine(info.objType, info.level),
            Define.PieceType.RESOURCE => new Res(info.objType, info.level),
            Define.PieceType.SK => new SKPack(info.level),
            Define.PieceType.BOOST_CR => new BoostCR(info.level),
            Define.PieceType.BOOST_WR => new BoostWR(info.level),
            Define.PieceType.SN => new Special(info.specialType, info.level),
            _ => null,
        };
    }

    private static Chest MakeChest(IReadOnlyList<string> parts, PieceInfo info) =>
        new(prefix: parts[0], templete: parts[1], info.level, info.objType, free: parts[4]);
}
