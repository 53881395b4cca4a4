using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>What the market sells for coins, gems or a film.</summary>
internal sealed class MarketImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content) =>
        content.Add(GameTables.Market, design.Rows("tables/market").Select(row =>
        {
            string tab = row["tab"].Text;
            // Goods of a season have its name where others have their shelf.
            bool isOfSeason = row["bundle"].Text.StartsWith("Season", StringComparison.Ordinal);
            // A film row draws its good from a list, which stands in the place of its name.
            bool isDrawn = row["name"].Text.Contains(':', StringComparison.Ordinal);
            bool isCoins = tab is "Coins";
            return new MarketObject
            {
                Uid = row["row"].Number,
                TabType = tab,
                GameType = isOfSeason ? row["bundle"].Text : tab is "Island" ? "Event" : "Base",
                Bundle = isOfSeason ? "" : row["bundle"].Text,
                UnlockLevel = new CurrencyObject { Amount = row["from_level"].Number },
                Capacity = row["per_refresh"].Number,
                Amount = row["amount"].Number,
                // Also where the market itself writes in what it sells.
                Weight = isCoins ? null : new WeightObject { Uid = row["piece"].Text },
                Weights = isDrawn ? [.. row["name"].Weights.Select(good => Once(good))] : [],
                Price = row["price"].Amount,
                RandomType = row["rule"].Text,
                Icon = isCoins ? row["piece"].Text : "",
                Name = isDrawn ? "" : content.AddText("market", $"market.name.{row["row"].Text}", row["name"].Text),
            };
        }));

    private static WeightObject Once(WeightObject good) => new() { Uid = good.Uid, Weight = good.Weight, Amount = 1 };
}
