/*
 * Checks the rows of the Market table against what MarketManager can list and sell. Check takes
 * each row through its words, amounts and price, and goes on after a finding, so one row can have
 * several. The tab comes first because Tabs, keyed by it, supplies the words allowed afterwards. A
 * last count looks at the table as a whole.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Everything in the market finds its tab and has a price that can be paid there.</summary>
internal sealed class MarketCheck : ContentCheck
{
    /// <summary>
    /// Must stand above Tabs: static fields are initialized in textual order, and Tabs spreads this
    /// array into two of its entries.
    /// </summary>
    private static readonly string[] ChestChoices = ["BaseChestsFirst", "BaseChestsSecond", "BaseChestsLast"];

    /// <summary>The shelves of each tab, and how it may choose what it sells.</summary>
    private static readonly Dictionary<string, (string[] Bundles, string[] Choices)> Tabs = new()
    {
        ["Coins"] = ([""], [""]),
        ["Supplies"] = (["", "IngredientsEasy", "IngredientsHard"], [""]),
        ["Building"] = (["Chests", "Pieces"], [.. ChestChoices, "BasePiecesEasy", "BasePiecesNormal", "BasePiecesHard", "BasePiecesUnreal"]),
        ["Magic"] = ([""], ["", "NPCPieces"]),
        ["Island"] = (["", "Chests"], ["", .. ChestChoices]),
    };

    public override void Check(GameContent content)
    {
        foreach (TableRow<MarketObject> row in content.Rows(GameTables.Market))
        {
            MarketObject good = row.Value;
            // Without a known tab the lookups in Tabs below would throw, so the rest of the row is
            // skipped.
            if (!row.ExpectWord(nameof(MarketObject.TabType), good.TabType, Tabs.Keys))
                continue;
            row.ExpectWord(nameof(MarketObject.Bundle), good.Bundle, Tabs[good.TabType].Bundles);
            row.ExpectWord(nameof(MarketObject.RandomType), good.RandomType, Tabs[good.TabType].Choices);
            // Mirrors the filters of the lists: Island compares GameType with the current rush,
            // Magic with the current season, and the other tabs take only the main land.
            row.ExpectWord(nameof(MarketObject.GameType), good.GameType, good.TabType switch
            {
                "Island" => ["Event", .. content.Keys(GameTables.Activity.Name)],
                "Magic" => ["Base", "Main", .. content.Keys(GameTables.SeasonReward.Name)],
                _ => ["Base", "Main"],
            });
            if (good.Amount < 1)
                row.Report("Goods need an Amount of at least 1.", nameof(MarketObject.Amount));
            // Sell returns false when there is no Weight to hold the piece, and the row drops out
            // of its list. The Coins list never calls Sell.
            if (good.TabType != "Coins" && good.Weight is null)
                row.Report("Goods need a Weight: the market writes into it what it sells.");
            // Names just the first such choice; an empty Weights passes.
            if (good.Weights.FirstOrDefault(drawn => drawn.Amount < 1) is { } nothing)
                row.Report($"\"{nothing.Uid}\" needs an Amount, or the player who draws it gets nothing.", nameof(MarketObject.Weights), nothing.Uid);
            string? price = good.Price?.Currency;
            if (price is not (null or "Coins" or "Crystals" or "AD") || (good.TabType == "Coins" && price is not ("Crystals" or "AD")))
                row.Report(good.TabType == "Coins" ? "Coins are sold for Crystals, or for an ad (AD)." : "The market takes Coins, Crystals or an ad (AD).", nameof(MarketObject.Price));
            // The pattern covers null and "AD" together, so both count only for Island.
            if (good.TabType == "Island" && price is null or "AD")
                row.Report("The tab of the event islands cannot give anything away, neither free nor for an ad.");
            if (price is null && good.TabType is not ("Magic" or "Island"))
                row.Report("Only the tab \"Magic\" can give something away.");
        }
        // GetMainCoins asks about one placement, ShopFreeCoin, for every ad row.
        if (content.Rows(GameTables.Market).Count(row => row.Value is { TabType: "Coins", Price.Currency: "AD" }) > 1)
            content.Report(GameTables.Market, "The tab \"Coins\" has a place for one ad only.");
    }
}
