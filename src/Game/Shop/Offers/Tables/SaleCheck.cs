/*
 * Compares, in gems, what an offer's goods cost in the shops with what its price would buy as gem
 * packs. It first collects the rate of each gem pack sold for cash, then measures the priced
 * offers against the best rate within their price, and leaves a note on a row that falls short.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>An offer is no worse a bargain than the gems that the shop sells for the same money, and as much better as its badge says.</summary>
internal sealed class SaleCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        ShopPrices prices = new(content);
        List<(int Price, double GemsPerUnit)> packs = [];
        foreach (ShopObject pack in content.Rows(GameTables.Shop).Select(row => row.Value))
        {
            if (pack is { Uid: "Crystals", Price: { Currency: "Cash", Amount: > 0 and var price } })
                packs.Add((price, prices.Of([.. pack.Products, .. pack.Extras]) / price));
        }
        foreach (TableRow<OfferObject> row in content.Rows(GameTables.Offers))
        {
            // Without packs there is no rate to compare with, and MinBy below would throw on an
            // empty list of tuples.
            if (packs.Count == 0 || row.Value is not { Price.Amount: > 0 and var price } offer)
                continue;
            // If packs give 100 gems for 100 and 600 for 500, a price of 400 has the rate 1 and
            // buys 400 gems; a price of 1000 has the rate 1.2 and buys 1200.
            double worth = prices.Of([.. offer.RewardsDef, .. offer.CycleRewardsDef.SelectMany(day => day), .. offer.EndRewardsDef]);
            // For less than the smallest pack costs, its rate counts.
            double usual = price * packs.Where(pack => pack.Price <= price).DefaultIfEmpty(packs.MinBy(pack => pack.Price)).Max(pack => pack.GemsPerUnit);
            if (worth < usual)
                row.Note($"The same money buys {usual:0} gems, and in the shops these goods cost only {worth:0}, so the player would lose by it. Put in more that the shops sell, such as gems.", nameof(OfferObject.RewardsDef));
            if (offer.SaleDef is not { } sale)
                continue;
            // With 400 usual gems, "More" 50 promises 600 and "Value" 3 promises 1200.
            double promised = usual * (sale.Type == "More" ? 1 + (sale.Value / 100) : sale.Value);
            if (worth < promised)
                row.Note($"The badge promises goods for {promised:0} gems. In the shops they cost {worth:0}, and the same money buys {usual:0}. Lower the badge, or leave it out: then it says only that the offer is special.", nameof(OfferObject.SaleDef));
        }
    }
}
