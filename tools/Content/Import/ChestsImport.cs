using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>What chests hold, and which chest has which content.</summary>
internal sealed class ChestsImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> home = design.Rows("tables/chests");
        // The prize chests are a table of their own: what they hold never changes.
        DesignRow[] holm = [.. design.Rows("tables/holm_chests").Where(row => !row["chest"].Text.StartsWith("E_CH", StringComparison.Ordinal))];

        content.Add(GameTables.Chests, [.. home.Select(OfHome), .. ThirdBaskets(), .. holm.Select(OfHolm)]);
        content.Add(GameTables.Conformity, [.. home.SelectMany(Users).DistinctBy(row => row.Uid), .. BasketsOfTheWeek(), .. ChestsOfTheHolm()]);
        content.Add(GameTables.TemplateMap, Array.Empty<TemplateMapObj>());
    }

    private static ChestObject OfHome(DesignRow row) => new()
    {
        Uid = row["template"].Text,
        Index = row["level"].Number,
        ProductionAmount = row["seeds"].Range,
        ResourcesAmount = row["ingredients"].Range,
        CharactersAmount = row["keepsakes"].Range,
        PieceAmount = row["pieces"].Number,
        PieceWeights = row["weights"].Weights,
    };

    /// <summary>"E99_CH2_A" is the second chest of "HolmA".</summary>
    private static ChestObject OfHolm(DesignRow row) => new()
    {
        Uid = "Holm" + row["chest"].Text[^1],
        Index = new DesignCell(row["chest"].Text[6..7], row["chest"].Report).Number,
        PieceAmount = row["pieces"].Number,
        PieceWeights = row["weights"].Weights,
    };

    /// <summary>Seed packs know their content by themselves.</summary>
    private static IEnumerable<ConformityObject> Users(DesignRow row) =>
        row["used_by"].Words
            .Where(chest => !chest.StartsWith("SK", StringComparison.Ordinal))
            .Select(chest => new ConformityObject { Uid = chest, Template = row["template"].Text });

    /// <summary>The fourth gift of a week during a feast is a chest of three levels, and the design has content for two.</summary>
    private static IEnumerable<ChestObject> ThirdBaskets() => "ABCD".Select(feast => new ChestObject
    {
        Uid = $"Feast{feast}",
        Index = 3,
        ProductionAmount = new MinMaxObject(3, 4),
        ResourcesAmount = new MinMaxObject(2, 3),
        CharactersAmount = new MinMaxObject(1, 2),
        PieceAmount = 10,
        PieceWeights =
        [
            new WeightObject { Uid = $"SN_{feast}3", Weight = 50 },
            new WeightObject { Uid = $"SN_{feast}4", Weight = 35 },
            new WeightObject { Uid = "Hard2", Weight = 10 },
            new WeightObject { Uid = "Soft4", Weight = 5 },
        ],
    });

    /// <summary>Those weekly gifts.</summary>
    private static IEnumerable<ConformityObject> BasketsOfTheWeek() =>
        "ABCD".Select(feast => new ConformityObject { Uid = $"SN_CH1_{feast}", Template = $"Feast{feast}" });

    private static IEnumerable<ConformityObject> ChestsOfTheHolm() =>
        "AB".Select(chest => new ConformityObject { Uid = $"E99_CH1_{chest}", Template = $"Holm{chest}" });
}
