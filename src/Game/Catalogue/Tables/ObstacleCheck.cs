/*
 * Checks that each cut has a row in "Obstacles" and that each row can be paid for and finished.
 * Check first compares the row names with Cuts and with the obstacles that withered plants turn
 * to, and then tests every row's loot and price. An Index of 0 marks a row of the main island, any
 * other an event island, and the rules for currency and families depend on it.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Every obstacle can be cut down, from its first cut to its last.</summary>
internal sealed class ObstacleCheck : ContentCheck
{
    /// <summary>The rows of all cuts of the main island, those of withered plants aside.</summary>
    public static IReadOnlyList<string> Cuts { get; } =
    [
        "OB1_TT", "OB2_TT",
        .. ChainTops.Letters.SelectMany(letter => Enumerable.Range(1, 9).Select(level => $"OB{level}_{letter}")),
        .. ChainTops.Letters.SelectMany(letter => Enumerable.Range(1, 6).Select(level => $"HL{level}_{letter}")),
    ];

    public override void Check(GameContent content)
    {
        IReadOnlyCollection<string> rows = content.Keys(GameTables.Obstacles.Name);
        // A gap matters beyond its own level: without "OB2_A", higher obstacles of that chain lack
        // the row for their second cut as well.
        foreach (string missing in Cuts.Where(row => !rows.Contains(row)))
            content.Report(GameTables.Obstacles, $"There is no row \"{missing}\". Each cut takes its price and loot from the row of its level.");
        foreach (TableRow<PiecesReproductionObject> plant in content.Rows(GameTables.PiecesReproduction).Where(plant => !rows.Contains(plant.Value.Obstacle)))
            plant.Report($"\"Obstacles\" has no row \"{plant.Value.Obstacle}\", so the withered plant could not be cleared.", nameof(PiecesReproductionObject.Obstacle));

        foreach (TableRow<ObstacleObject> row in content.Rows(GameTables.Obstacles))
        {
            ObstacleObject cut = row.Value;
            // A ChestId exempts the row, as the chest replaces all other loot. Otherwise both are
            // needed: a PieceAmount of 2 with weights that add up to 0 is reported.
            if (cut.ChestId.Length == 0 && (cut.PieceAmount < 1 || cut.PieceWeights.Sum(piece => piece.Weight) < 1))
                row.Report("The last cut gives no piece, so this obstacle would never leave the board.", nameof(ObstacleObject.PieceAmount));
            // A row without a Price is reported on either kind of island, because null equals
            // neither name.
            if (cut.Price?.Currency != (cut.Index == 0 ? "Energy" : "EventEnergy"))
                row.Report("A cut costs Energy on the main island, and EventEnergy on an event island.", nameof(ObstacleObject.Price));
            // Only event islands resolve families.
            if (cut.Index == 0 && cut.PieceWeights.Select(piece => piece.Uid).Append(cut.ChestId).FirstOrDefault(content.HasPieceOfFamily) is { } family)
                row.Report($"\"{family}\" is only understood on event islands.", "", family);
        }
    }
}
