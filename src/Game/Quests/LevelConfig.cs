/*
 * Turns one row of the level table into a read-only description of that level. The constructor
 * does all the conversion, so the properties cannot be reassigned afterwards.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>What a level of the player takes, pays and brings into play.</summary>
public sealed class LevelConfig
{
    internal LevelConfig(LevelObject row)
    {
        level = row.Index;
        orderDelay = row.OrdersDelay;
        // A row without a price gives 0 experience.
        exp = row.Price?.Amount ?? 0;
        orderWeight = Map(row.OrdersWeights);
        pieceWeight = Map(row.PieceWeights);
        resourceWeight = Map(row.ResourcesWeights);
        hardOrders = [.. row.HardOrders.Select(order => order["Uid"])];
        // Currency words become enum values here. Two rewards of one level must not yield the same
        // currency, because the dictionary's constructor throws on a repeated key.
        rewards = new(row.Rewards.Select(reward => KeyValuePair.Create(Define.ToCurrency(reward.Currency), reward.Amount)));
    }

    public int level { get; }

    public int orderDelay { get; }

    /// <summary>From this level to the next.</summary>
    public int exp { get; }

    /// <summary>Dishes: 1 comes into play here, 0 goes.</summary>
    public OrderedDictionary<string, int> orderWeight { get; }

    /// <summary>Seeds.</summary>
    public OrderedDictionary<string, int> pieceWeight { get; }

    /// <summary>Ingredients.</summary>
    public OrderedDictionary<string, int> resourceWeight { get; }

    public IReadOnlyList<string> hardOrders { get; }

    public OrderedDictionary<Define.Currency, int> rewards { get; }

    /// <summary>
    /// Keeps the order of the table. Each Uid may occur only once in a list, since a duplicate key
    /// throws.
    /// </summary>
    private static OrderedDictionary<string, int> Map(IEnumerable<WeightObject> weights) =>
        new(weights.Select(weight => KeyValuePair.Create(weight.Uid, weight.Weight)));
}
