namespace Quillmere;

/// <summary>What the tables and the clock say about the gate and the level of a built castle.</summary>
public static class GateRules
{
    public const int TopLevel = 5;

    /// <summary>What the gate costs and brings at the castle's level.</summary>
    public static PiecesMakingObject Rule(Castle castle) => Rule(castle.obid, castle.level);

    /// <exception cref="InvalidOperationException">No castle has this name and level.</exception>
    public static PiecesMakingObject Rule(string obid, int level) =>
        PiecesMakingManager.Instance.GetPiecesMakingById($"{obid}_{level}") ?? throw new InvalidOperationException($"\"PiecesMaking\" has no row \"{obid}_{level}\".");

    /// <summary>In energy.</summary>
    public static int Price(PiecesMakingObject rule) => rule.Price?.Amount ?? 0;

    /// <summary>Until the gate can be opened again; 0 if it can.</summary>
    public static int SecondsLeft(Castle castle) =>
        castle.startUnearthTime > 0 ? Math.Max(0, new JobTime(castle.startUnearthTime, Rule(castle).Delay).SecondsLeft) : 0;

    /// <summary>The upgrade points that the castle has, and those that buy the next level. At the top both are the price of the top.</summary>
    public static (int Has, int Needs) Points(Castle castle)
    {
        int needs = Rule(castle.obid, Math.Min(castle.level + 1, TopLevel)).UpgradePrice;
        return (castle.level >= TopLevel ? needs : castle.curUpgradePrice, needs);
    }

    /// <summary>How far the next level is, 0 to 1.</summary>
    public static float Progress(Castle castle)
    {
        (int has, int needs) = Points(castle);
        return has >= needs ? 1 : Math.Max(0, has) / (float)needs;
    }

    /// <summary>How full a star is, 0 to 1. Stars count from 1.</summary>
    public static float StarFill(Castle castle, int star) => IStarRow.Fill(star, castle.level, Progress(castle));

    /// <summary>Draws the pieces of one opening.</summary>
    public static OrderedDictionary<string, int> RollLoot(PiecesMakingObject rule)
    {
        string pieces = string.Join(',', rule.PieceWeights.Select(piece => piece.Uid));
        string weights = string.Join(',', rule.PieceWeights.Select(piece => piece.Weight));
        var loots = new OrderedDictionary<string, int>();
        for (int i = 0; i < rule.PieceAmount; i++)
        {
            if (RandomUtils.RandBound(pieces, weights, ',') is { } obid)
                loots[obid] = loots.GetValueOrDefault(obid) + 1;
        }
        return loots;
    }
}
