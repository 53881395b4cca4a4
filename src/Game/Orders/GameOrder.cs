namespace Quillmere;

/// <summary>A recipe: what it takes, how long it cooks and what the dish holds.</summary>
public sealed class GameOrder
{
    internal GameOrder(GameOrderObject row, int unLockLevel)
    {
        id = row.Uid;
        delay = row.Delay;
        prices = ByName(row.Prices);
        rewards = ByName(row.Rewards);
        this.unLockLevel = unLockLevel;
    }

    /// <summary>Also the name of the dish.</summary>
    public string id { get; }

    /// <summary>Seconds of cooking.</summary>
    public float delay { get; }

    /// <summary>Ingredients.</summary>
    public OrderedDictionary<string, int> prices { get; }

    /// <summary>What is inside the dish.</summary>
    public OrderedDictionary<string, int> rewards { get; }

    /// <summary>The player's level from which characters ask for it; 0 if no level brings it.</summary>
    public int unLockLevel { get; }

    /// <summary>The player has reached that level. It was so when the list was last asked for.</summary>
    public bool isLock { get; internal set; }

    /// <summary>What the player calls a dish.</summary>
    public static string NameOf(string uid) => GameManager.Instance.GetTranslation($"order.name.{uid}");

    /// <summary>The larder holds all that it takes.</summary>
    internal bool HasAll(int ingredients = int.MaxValue) => prices.Take(ingredients).All(price => DataUser.Instance.GetOrderPricesCount(price.Key) >= price.Value);

    private static OrderedDictionary<string, int> ByName(IReadOnlyList<CurrencyObject> list) =>
        new(list.Select(entry => KeyValuePair.Create(entry.Currency, entry.Amount)), StringComparer.Ordinal);
}
