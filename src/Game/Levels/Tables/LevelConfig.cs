using CorvellGame;

namespace Quillmere;

/// <summary>What a level of the player takes, pays and brings into play.</summary>
public sealed class LevelConfig
{
    internal LevelConfig(LevelObject row)
    {
        level = row.Index;
        orderDelay = row.OrdersDelay;
        exp = row.Price?.Amount ?? 0;
        orderWeight = WeightObject.ToMap(row.OrdersWeights);
        pieceWeight = WeightObject.ToMap(row.PieceWeights);
        resourceWeight = WeightObject.ToMap(row.ResourcesWeights);
        hardOrders = [.. row.HardOrders.Select(order => order["Uid"])];
        rewards = CurrencyObject.ToMap(row.Rewards);
    }

    public int level { get; }

    public int orderDelay { get; }

    /// <summary>From this level to the next.</summary>
    public int exp { get; }

    /// <summary>Dishes: 1 comes into play here, 0 goes.</summary>
    public OrderedDictionary<string, int> orderWeight { get; }

    /// <summary>The dishes that come into play here.</summary>
    public IEnumerable<string> NewOrders => orderWeight.Where(order => order.Value > 0).Select(order => order.Key);

    /// <summary>The weights of the seeds that drop.</summary>
    public OrderedDictionary<string, int> pieceWeight { get; }

    /// <summary>The weights of the ingredients that drop.</summary>
    public OrderedDictionary<string, int> resourceWeight { get; }

    public IReadOnlyList<string> hardOrders { get; }

    public OrderedDictionary<Define.Currency, int> rewards { get; }
}
