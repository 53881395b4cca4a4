/*
 * Walks the levels in table order and carries two running maps, the dishes in play and the seed
 * weights, which Apply updates from each row. From these it works out which share of the plants
 * should bear each fruit and which share of the seeds does, and notes a fruit where the two lie
 * far apart. It also compares the number of fruits that grow with the number of market cards open
 * by then. One set of names keeps each finding to the first level that shows it.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Seeds come in about the proportion in which the dishes of the player's level take their fruit, and the market sells every fruit for coins.</summary>
internal sealed class HarvestCheck : ContentCheck
{
    /// <summary>Before this level there are so few dishes that each new one turns the proportions over.</summary>
    private const int FirstLevel = 7;

    /// <summary>Up to so many percent may be too much, because a new plant needs a first stock.</summary>
    private const double Stock = 3;

    private const string Bundle = "IngredientsEasy";

    public override void Check(GameContent content)
    {
        ILookup<string, CurrencyObject> ingredients = content.Rows(GameTables.Orders)
            .SelectMany(dish => dish.Value.Prices, (dish, price) => (dish.Value.Uid, Price: price))
            .ToLookup(entry => entry.Uid, entry => entry.Price);
        // What one plant yields: Limit times the middle of its range. A Limit of 3 with a range of
        // 2 to 4 gives 9; dividing by 2.0 keeps halves.
        ILookup<string, double> harvests = content.Rows(GameTables.PiecesReproduction).Select(row => row.Value)
            .ToLookup(plant => plant.ReproductionId, plant => plant.Limit * (plant.ReproductionRange.Min + plant.ReproductionRange.Max) / 2.0);
        Dictionary<string, int> dishes = [], seeds = [];
        HashSet<string> told = [];
        MarketObject[] market = [.. content.Rows(GameTables.Market).Select(row => row.Value).Where(card => card.Bundle == Bundle)];
        foreach (TableRow<LevelObject> row in content.Rows(GameTables.Level).Take(LevelManager.MaxLevel))
        {
            // Rows hold only changes, so the levels before the first checked one must be applied
            // too, ahead of the skip.
            Apply(row.Value.OrdersWeights, dishes);
            Apply(row.Value.PieceWeights, seeds);
            if (row.Value.Index < FirstLevel)
                continue;
            // Turns amounts of fruit into numbers of plants: 18 of a fruit at 9 per plant need 2
            // plants. An ingredient without a harvest counts as 1 per plant.
            Dictionary<string, double> plants = dishes.Keys.SelectMany(dish => ingredients[dish]).GroupBy(price => price.Currency, price => price.Amount)
                .ToDictionary(fruit => fruit.Key, fruit => fruit.Sum() / harvests[fruit.Key].FirstOrDefault(1));
            ILookup<string, int> grown = seeds.ToLookup(seed => Plant.GetObid(PieceGrammar.GetPieceInfo(seed.Key).plantType, Plant.Ripe), seed => seed.Value);
            // The union also catches a fruit that grows though no dish takes it; its wanted share
            // is 0.
            foreach (string fruit in plants.Keys.Union(grown.Select(seed => seed.Key)))
            {
                double wanted = 100 * plants.GetValueOrDefault(fruit) / plants.Values.Sum(), given = 100.0 * grown[fruit].Sum() / seeds.Values.Sum();
                // With 20 % wanted, less than 10 % or more than 43 % is noted. With 0 % wanted, up
                // to 3 % passes.
                string? harm = given < wanted / 2 ? "friends would wait for it" : given > (2 * wanted) + Stock ? "larder and island would fill with it" : null;
                if (harm != null && told.Add(fruit))
                    row.Note($"Of the plants that the dishes of level {row.Value.Index} need, {wanted:0} % bear \"{fruit}\", but {given:0} % of the seeds do: {harm}. Give it about {wanted:0} % of all PieceWeights and ResourcesWeights.", nameof(LevelObject.PieceWeights));
            }
            int cards = market.Count(card => card.FirstLevel <= row.Value.Index);
            // Only numbers are compared, not which fruit a card sells. The bundle's name shares
            // the set with the fruits, so this is noted once.
            if (cards < grown.Count && told.Add(Bundle))
                row.Note($"{grown.Count} fruits grow at level {row.Value.Index}, and the market sells {cards} of them for coins. The oldest would cost gems only, though the dishes take most of it. \"Market\" needs another row \"{Bundle}\", or an earlier one.", nameof(LevelObject.PieceWeights));
        }
    }

    private static void Apply(IReadOnlyList<WeightObject> changes, Dictionary<string, int> weights)
    {
        foreach (WeightObject change in changes)
        {
            // Removing the entry, rather than storing 0, keeps the keys equal to what is in play;
            // the dishes are read by key alone.
            if (change.Weight == 0)
                weights.Remove(change.Uid);
            else
                weights[change.Uid] = change.Weight;
        }
    }
}
