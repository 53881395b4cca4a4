using System.Globalization;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>What one of each thing costs where it is cheapest, in gems. The checks measure purchases by it.</summary>
internal sealed class ShopPrices
{
    /// <summary>So many pieces merge into one of the next level.</summary>
    public const int PiecesToMerge = 3;

    /// <summary>Equal prices may differ in their last digits.</summary>
    private const double Rounding = 1e-6;

    private const string TemporaryWorker = "Boost_WR";
    private const double SecondsPerHour = 3600;

    private readonly Dictionary<string, double> _gems = new() { ["Crystals"] = 1 };

    public ShopPrices(GameContent content)
    {
        MarketObject[] market = [.. content.Rows(GameTables.Market).Select(row => row.Value)];
        foreach (MarketObject card in market.Where(card => card.TabType == "Coins"))
            Offer(card.Amount, "Coins", card.Price);
        foreach (ShopObject article in content.Rows(GameTables.Shop).Select(row => row.Value).Where(article => article.Products.Count == 1))
            Offer(article.Products[0].Amount, article.Products[0].Currency, article.Price);
        foreach (MarketObject card in market.Where(card => card.TabType != "Coins"))
            Offer(card.Amount, card.Obid, card.Price);
        foreach (PieceObject piece in content.Rows(GameTables.Pieces).Select(row => row.Value))
        {
            Offer(1, piece.Uid, piece.SpawnResources);
            // He saves the time that he stays.
            if (piece.Uid == TemporaryWorker)
                _gems.TryAdd(piece.Uid, piece.Delay / SecondsPerHour * NumbersOf(content, "HourBasePrice").FirstOrDefault());
        }
        AddSmallerPieces(content.PieceTypes);
        AddChests(content);
    }

    /// <summary>The numbers of a constant; none while they are misspelt, which another check tells.</summary>
    public static int[] NumbersOf(GameContent content, string constant)
    {
        string[] texts = content.Rows(GameTables.Constants).FirstOrDefault(row => row.Value.Key == constant)?.Value.Value.Split(',') ?? [];
        int[] numbers = [.. texts.Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : -1)];
        return numbers.Contains(-1) ? [] : numbers;
    }

    /// <summary>What no shop sells, and nothing sold is made of, is a present and counts nothing.</summary>
    public double Of(string thing) => _gems.GetValueOrDefault(thing);

    public double Of(CurrencyObject price) => price.Amount * Of(price.Currency);

    public double Of(IEnumerable<CurrencyObject> goods) => goods.Sum(Of);

    /// <summary>So many gems in the currency of a price, without the fraction.</summary>
    public int MostFor(double gems, CurrencyObject price) => (int)((gems / Of(price.Currency)) + Rounding);

    private void Offer(int amount, string thing, CurrencyObject? price)
    {
        if (price is { Amount: > 0 } && _gems.ContainsKey(price.Currency))
            _gems[thing] = Math.Min(_gems.GetValueOrDefault(thing, double.MaxValue), Of(price) / amount);
    }

    /// <summary>A piece that is not sold is worth its share of the one that it merges into.</summary>
    private void AddSmallerPieces(PieceTypesManager types)
    {
        foreach (PieceType piece in types.pieceTypes.Values.Reverse())
        {
            if (types.GetPieceTypeByLevel(piece, piece.level + 1) is { } next && _gems.TryGetValue(next.obid, out double worth))
                _gems.TryAdd(piece.obid, worth / PiecesToMerge);
        }
    }

    /// <summary>A chest that is not sold is worth the pieces that it holds on average.</summary>
    private void AddChests(GameContent content)
    {
        ILookup<string, ConformityObject> chains = content.Rows(GameTables.Conformity).ToLookup(row => row.Value.Template, row => row.Value);
        foreach (ChestObject loot in content.Rows(GameTables.Chests).Select(row => row.Value).Where(loot => loot.PieceWeights.Count > 0))
        {
            double each = loot.PieceWeights.Sum(piece => piece.Weight * Of(piece.Uid)) / loot.PieceWeights.Sum(piece => piece.Weight);
            foreach (ConformityObject chain in chains[loot.Uid])
            {
                if (content.PieceTypes.GetPieceTypeByObid(chain.Uid) is { } first && content.PieceTypes.GetPieceTypeByLevel(first, loot.Index) is { } chest)
                    _gems.TryAdd(chest.obid, loot.PieceAmount * each);
            }
        }
    }
}
