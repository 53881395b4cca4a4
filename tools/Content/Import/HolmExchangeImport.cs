/*
 * Builds four tables for one event island, all under the same name and with the Id 1. The rows of
 * tables/holm_exchange are read once and serve three of them: the rules, the areas where each rule
 * counts, and the guide to the pieces that the rules ask for. The guide also needs the families
 * and the thickets; the chests come from a table of their own.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>What the hosts of the holm swap, where players find what they want, and its prize chests.</summary>
internal sealed class HolmExchangeImport : IImport
{
    private const string Holm = "TutorialIsland_event";
    private const int Weight = 10;

    /// <summary>Bracken and Pippa.</summary>
    private static readonly Dictionary<string, string> Hosts = new() { ["A"] = "NPC_R", ["B"] = "NPC_Q" };

    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> swaps = design.Rows("tables/holm_exchange");
        content.Add(GameTables.ExchangeRule, [new ExchangeRuleModel
        {
            Id = 1,
            Name = Holm,
            Rules = [.. swaps.Select(row => new Rule
            {
                RuleId = row["rule"].Text,
                RuleType = "Character" + row["host"].Text,
                Needs = Pieces(row["gives"]),
                Result = Pieces(row["gets"]),
            })],
        }]);
        // A swap joins the area whose name is "Fog " and its from_area, so 3 belongs to "Fog 3".
        // All rules get the same weight, and an area without swaps keeps an empty list.
        content.Add(GameTables.Exchange, [new ExchangeModel
        {
            Id = 1,
            Name = Holm,
            AreaCheck = [.. design.Rows("tables/holm_areas").Select(area => new FogRules
            {
                FogUid = area["area"].Text,
                RulesWeights = [.. swaps.Where(row => area["area"].Text == "Fog " + row["from_area"].Text).Select(row => new RuleWeight { RuleId = row["rule"].Text, Weights = Weight })],
            })],
        }]);
        content.Add(GameTables.EventItemGuide, [new EventItemGuideModel { Id = 1, Name = Holm, ExchangeGuide = [.. Guides(design, swaps)] }]);
        // Only rows whose chest begins with E_CH are taken; the others in the table are passed
        // over.
        content.Add(GameTables.EventChestSpecial, [new EventChestSpecialModel
        {
            Id = 1,
            Name = Holm,
            EventChests = [.. design.Rows("tables/holm_chests").Where(row => row["chest"].Text.StartsWith("E_CH", StringComparison.Ordinal)).Select(row => new EventSpecialChestModel
            {
                Itemid = row["chest"].Text,
                ChestRewardList = [.. row["weights"].Counts.Select(prize => new TargetReward { Item = prize.Currency, Num = prize.Amount })],
            })],
        }]);
    }

    private static RuleObject[] Pieces(DesignCell cell) => [.. cell.Counts.Select(piece => new RuleObject { Uid = piece.Currency, Amount = piece.Amount })];

    /// <summary>Whoever looks for a piece is shown the pieces below it, the highest first, and then what gives the lowest of them.</summary>
    private static IEnumerable<GuideItems> Guides(DesignFolder design, IReadOnlyList<DesignRow> swaps)
    {
        HolmFamilies families = new(design);
        IReadOnlyList<DesignRow> thickets = design.Rows("tables/holm_thickets");
        // A piece that several swaps ask for gets one guide. The new cell borrows the report of
        // the cell it came from, so that a mistake is told with the right place in the table.
        foreach (DesignCell wish in swaps.SelectMany(row => row["gives"].Counts.Select(piece => new DesignCell(piece.Currency, row["gives"].Report))).DistinctBy(wish => wish.Text))
        {
            (string family, int level) = families.Of(wish);
            // For the third piece of a, b, c, d the guide begins with b, a. Thickets are matched
            // by the beginning of the family's name, because their weights name templates, but
            // swaps by the chain, because they name the pieces themselves. A piece without a
            // family has level 0 and an empty chain, and its mistake is already reported by then.
            IReadOnlyList<string> chain = families.Rows.FirstOrDefault(row => row.Template == family)?.EventList[0].PieceList ?? [];
            yield return new GuideItems
            {
                Itemid = wish.Text,
                GuideItemList =
                [
                    .. chain.Take(level - 1).Reverse(),
                    .. thickets.Where(row => row["weights"].Weights.Any(piece => piece.Uid.StartsWith(family, StringComparison.Ordinal))).Select(row => row["row"].Text),
                    .. swaps.Where(row => row["gets"].Counts.Any(piece => chain.Contains(piece.Currency))).Select(row => Hosts[row["host"].Text]).Distinct(),
                ],
            };
        }
    }
}
