using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Nothing costs more than the same bought otherwise: in other portions, or as smaller pieces that merge into it.</summary>
internal sealed class BargainCheck : ContentCheck
{
    private const string Fruit = "PR_?5";

    /// <summary>Goods that the market chooses by the player's progress, and their level.</summary>
    private static readonly Dictionary<string, (string Goods, int Level)> Chosen = new()
    {
        ["BaseChestsFirst"] = ("chest", 1),
        ["BaseChestsSecond"] = ("chest", 2),
        ["BaseChestsLast"] = ("chest", 3),
        ["BasePiecesEasy"] = ("building", 2),
        ["BasePiecesNormal"] = ("building", 4),
        ["BasePiecesHard"] = ("building", 6),
        ["BasePiecesUnreal"] = ("building", 6),
    };

    public override void Check(GameContent content)
    {
        ShopPrices prices = new(content);
        Sale[] sales = [.. SalesOf(content, prices).Where(sale => sale is { Amount: > 0, Gems: > 0 })];
        foreach (Sale sale in sales)
        {
            int most = prices.MostFor(sales.Min(way => way.GemsFor(sale)), sale.Price);
            if (sale.Price.Amount > most)
                sale.Note($"The shops sell as much for less than {sale.Price.Amount} {sale.Price.Currency}, in other portions or as smaller pieces to merge. Ask for {most} {sale.Price.Currency} at most, or give more.");
        }
        foreach (TableRow<MarketObject> row in content.Rows(GameTables.Market))
        {
            if (PieceGrammar.GetPieceTypeByKey(row.Value.Obid) is Define.PieceType.BOOST_CR or Define.PieceType.BOOST_WR)
                CheckBoost(row, content.PieceTypes, prices);
        }
    }

    private static IEnumerable<Sale> SalesOf(GameContent content, ShopPrices prices)
    {
        foreach (TableRow<MarketObject> row in content.Rows(GameTables.Market))
        {
            MarketObject card = row.Value;
            (string goods, int level) = GoodsOf(card, content.PieceTypes);
            if (card.Price is { } price)
                yield return new(goods, level, card.Amount, price, prices.Of(price), flaw => row.Note(flaw, nameof(MarketObject.Price))) { Stock = card.Capacity, Shelf = goods == Fruit ? card.Bundle : "" };
        }
        foreach (TableRow<ShopObject> row in content.Rows(GameTables.Shop))
        {
            if (row.Value is { Products: [var product], Price: { } price })
                yield return new(product.Currency, 1, product.Amount, price, prices.Of(price), flaw => row.Note(flaw, nameof(ShopObject.Price)));
        }
        foreach (TableRow<PieceObject> row in content.Rows(GameTables.Pieces))
        {
            if (row.Value.ExchangePrice is { Currency: "Crystals" } price)
                yield return new(Fruit, 1, 1, price, prices.Of(price), flaw => row.Note(flaw, nameof(PieceObject.ExchangePrice))) { Shelf = "Larder" };
        }
    }

    private static (string Goods, int Level) GoodsOf(MarketObject card, PieceTypesManager types)
    {
        if (Chosen.TryGetValue(card.RandomType, out (string Goods, int Level) chosen))
            return ($"{card.TabType} {chosen.Goods}", chosen.Level);
        if (types.GetPieceTypeByObid(card.Obid) is { } piece)
            return ($"{piece.categoryId} {piece.typeId}", piece.level);
        return (card.TabType == "Coins" ? "Coins" : card.Obid, 1);
    }

    /// <summary>Boosts are of no use before their last merge, so a smaller one is worth its share of the finished one.</summary>
    private static void CheckBoost(TableRow<MarketObject> row, PieceTypesManager types, ShopPrices prices)
    {
        if (row.Value.Price is not { Currency: "Coins" or "Crystals" } price || types.GetPieceTypeByObid(row.Value.Obid) is not { } piece
            || types.GetPieceTypeByLevel(piece, types.GetPieceTypeMaxLevel(piece)) is not { } finished)
        {
            return;
        }
        double needed = Math.Pow(ShopPrices.PiecesToMerge, finished.level - piece.level);
        if (prices.MostFor(prices.Of(finished.obid) * row.Value.Amount / needed, price) is var most && price.Amount > most)
            row.Note($"{needed} of these make one \"{finished.obid}\", which is worth {prices.Of(finished.obid):0} gems. Ask for {most} {price.Currency} at most, or give more.", nameof(MarketObject.Price));
    }

    /// <param name="Gems">What the price is worth.</param>
    private sealed record Sale(string Goods, int Level, int Amount, CurrencyObject Price, double Gems, Action<string> Note)
    {
        /// <summary>How often it can be bought; 0 without end.</summary>
        public int Stock { get; init; }

        /// <summary>On one shelf each fruit stands once, so its cards do not sell the same.</summary>
        public string Shelf { get; init; } = "";

        /// <summary>What it costs to get as much here as another sale gives; infinite if that cannot be.</summary>
        public double GemsFor(Sale other)
        {
            bool isSame = other == this || (other.Goods == Goods && other.Level >= Level && (Shelf.Length == 0 || other.Shelf != Shelf));
            double times = Math.Ceiling(other.Amount * Math.Pow(ShopPrices.PiecesToMerge, other.Level - Level) / Amount);
            return isSame && (Stock == 0 || times <= Stock) ? times * Gems : double.PositiveInfinity;
        }
    }
}
