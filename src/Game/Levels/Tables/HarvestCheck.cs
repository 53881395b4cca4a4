using Quillmere.Tables;

namespace Quillmere;

/// <summary>Seeds come in about the proportion in which the dishes of the player's level take their fruit, and the market sells every fruit for coins.</summary>
internal sealed class HarvestCheck : ContentCheck
{
    /// <summary>Before this level there are so few dishes that each new one turns the proportions over.</summary>
    private const int FirstLevel = 7;

    /// <summary>Up to so many percent may be too much, because a new plant needs a first stock.</summary>
    private const double Stock = 3;

    public override void Check(GameContent content)
    {
        ILookup<string, CurrencyObject> ingredients = content.Rows(GameTables.Orders)
            .SelectMany(dish => dish.Value.Prices, (dish, price) => (dish.Value.Uid, Price: price))
            .ToLookup(entry => entry.Uid, entry => entry.Price);
        ILookup<string, double> harvests = content.Rows(GameTables.PiecesReproduction).Select(row => row.Value)
            .ToLookup(plant => plant.ReproductionId, plant => plant.Limit * (plant.ReproductionRange.Min + plant.ReproductionRange.Max) / 2.0);
        Dictionary<string, int> dishes = [], seeds = [];
        HashSet<string> told = [];
        foreach (TableRow<LevelObject> row in content.Rows(GameTables.Level).Take(LevelManager.MaxLevel))
        {
            Apply(row.Value.OrdersWeights, dishes);
            Apply(row.Value.PieceWeights, seeds);
            if (row.Value.Index < FirstLevel)
                continue;
            Dictionary<string, double> plants = dishes.Keys.SelectMany(dish => ingredients[dish]).GroupBy(price => price.Currency, price => price.Amount)
                .ToDictionary(fruit => fruit.Key, fruit => fruit.Sum() / harvests[fruit.Key].FirstOrDefault(1));
            foreach ((string seed, int weight) in seeds)
            {
                string fruit = Plant.GetObid(PieceGrammar.GetPieceInfo(seed).plantType, Plant.Ripe);
                double wanted = 100 * plants.GetValueOrDefault(fruit) / plants.Values.Sum(), given = 100.0 * weight / seeds.Values.Sum();
                string? harm = given < wanted / 2 ? "friends would wait for it" : given > (2 * wanted) + Stock ? "larder and island would fill with it" : null;
                if (harm != null && told.Add(fruit))
                    row.Report($"At level {row.Value.Index} the dishes need \"{fruit}\" for {wanted:0} % of their plants, and {given:0} % of the seeds bear it: {harm}. Set the weights of seeds and ingredients by the dishes.", nameof(LevelObject.PieceWeights), seed);
            }
        }
        if (content.Rows(GameTables.Market).Count(row => row.Value.Bundle == "IngredientsEasy") < seeds.Count)
            content.Report(GameTables.Market, $"\"IngredientsEasy\" needs a row for each of the {seeds.Count} fruits that grow in the end. The oldest would cost gems only, though the dishes take most of them.");
    }

    private static void Apply(IReadOnlyList<WeightObject> changes, Dictionary<string, int> weights)
    {
        foreach (WeightObject change in changes)
        {
            if (change.Weight == 0)
                weights.Remove(change.Uid);
            else
                weights[change.Uid] = change.Weight;
        }
    }
}
