/*
 * Fills the tables Obstacles and CharacterLoot from the design. Thickets from home and from the
 * holm end up in the same table, home first, but through different methods, because their rows
 * have different columns and pay with different energy. Keepsakes are separate: each of their rows
 * spreads into several weights.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Thickets, pigment bushes and withered plants: what each cut costs and gives.</summary>
internal sealed class ThicketsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        HolmFamilies families = new(design);
        content.Add(GameTables.Obstacles, [.. design.Rows("tables/thickets").Select(OfHome), .. design.Rows("tables/holm_thickets").Select(row => OfHolm(row, families))]);
        content.Add(GameTables.CharacterLoot, design.Rows("tables/keepsakes").SelectMany(Keepsakes));
    }

    private static ObstacleObject OfHome(DesignRow row) => new()
    {
        Uid = row["row"].Text,
        ChestId = row["last_cut_chest"].Text,
        Delay = row["last_cut_seconds"].Number,
        PieceAmount = row["pieces"].Number,
        CharactersAmount = row["keepsakes"].Range,
        HoldersAmount = row["pigments"].Range,
        ProductionAmount = row["seeds"].Range,
        PieceWeights = row["weights"].Weights,
        Price = new CurrencyObject { Currency = "Energy", Amount = row["energy"].Number },
        StepRewards = row["pays"].Amounts,
    };

    /// <summary>
    /// HolmFamilies splits the row's name into a family and a level, which become Uid and Index; a
    /// row from home keeps its name whole and sets no Index.
    /// </summary>
    private static ObstacleObject OfHolm(DesignRow row, HolmFamilies families)
    {
        (string family, int level) = families.Of(row["row"]);
        return new ObstacleObject
        {
            Uid = family,
            Index = level,
            ChestId = row["last_cut_chest"].Text,
            Delay = row["last_cut_seconds"].Number,
            PieceAmount = row["pieces"].Number,
            PieceWeights = row["weights"].Weights,
            Price = new CurrencyObject { Currency = "EventEnergy", Amount = row["event_energy"].Number },
        };
    }

    /// <summary>How likely a keepsake of each level is, from level 1 on.</summary>
    private static IEnumerable<(string List, WeightObject Weight)> Keepsakes(DesignRow row)
    {
        string list = row["where"].Text is "thicket" ? "PieceWeights" : "ChestWeights";
        DesignCell weights = row["weights_from_level_1"];
        // The level is stored nowhere, only the order of the words tells it: the weights 50 and 30
        // mean 50 for level 1 and 30 for level 2.
        return weights.Words.Select(word => (list, new WeightObject { Weight = new DesignCell(word, weights.Report).Number }));
    }
}
