/*
 * Compares gem prices with what the same rewards cost in the shops, and leaves a note where the
 * player would pay more. Each row is tested for its two step prices, then the track as a whole for
 * its golden key.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>What an event sells for gems is worth them: a missing step at the end, and the key to all premium rewards.</summary>
internal sealed class RushPriceCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        ShopPrices prices = new(content);
        int[] keys = ShopPrices.NumbersOf(content, "ActivityTokenPassPrise");
        foreach (IGrouping<string, TableRow<RushObject>> track in content.Rows(GameTables.RushActivity).Concat(content.Rows(GameTables.RushEvent)).GroupBy(row => row.Key))
        {
            foreach (TableRow<RushObject> row in track)
            {
                CheckStep(row, row.Value.NormalRewardsPrice, row.Value.SourceNormalRewards, nameof(RushObject.NormalRewardsPrice));
                CheckStep(row, row.Value.PremiumRewardsPrice, row.Value.SourcePremiumRewards, nameof(RushObject.PremiumRewardsPrice));
            }
            int rush = RushNames.All.ToList().IndexOf(track.Key);
            // The keys stand in the order of RushNames.All. A track outside that list has index -1
            // and takes the usual price.
            int key = rush < 0 ? ConstantsManager.UsualRushGoldPrice : keys.ElementAtOrDefault(rush);
            double worth = track.Take(RushTrack.StepsWorthKey).Sum(row => prices.Of(row.Value.SourcePremiumRewards));
            // Equal is enough: a key of 500 gems gets a note at a worth of 499, not at 500.
            if (worth < key)
                track.First().Note($"The golden key of \"{track.Key}\" costs {key} gems, and what it opens up to step {RushTrack.StepsWorthKey} costs only {worth:0} in the shops. Give better premium rewards{(rush < 0 ? "" : ", or lower \"ActivityTokenPassPrise\"")}.", nameof(RushObject.SourcePremiumRewards));
        }

        void CheckStep(TableRow<RushObject> row, CurrencyObject? price, IReadOnlyList<CurrencyObject> rewards, string member)
        {
            // A missing price, or one in another currency than Crystals, is passed over.
            if (price is { Currency: "Crystals" } && prices.MostFor(prices.Of(rewards), price) is var most && price.Amount > most)
                row.Note($"Who lacks this step at the end would pay {price.Amount} gems for what costs {most} in the shops. Ask for {most} at most, or give a better prize.", member);
        }
    }
}
