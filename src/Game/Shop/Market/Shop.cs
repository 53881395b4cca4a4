using CorvellGame;

namespace Quillmere;

/// <summary>
/// One article of the shop. All callers share it, and <see cref="ShopManager"/> rewrites the price and the grant of the energy
/// articles whenever it lists them. The first entry of each map is the one that counts.
/// </summary>
public sealed class Shop(ShopObject row)
{
    /// <summary>The number of the article, which the table calls Id.</summary>
    public int uid { get; } = row.Id;

    /// <summary>The family, which the table calls Uid.</summary>
    public string id { get; } = row.Uid;

    public string tag { get; } = row.Tag;

    /// <summary>What it grants, by currency.</summary>
    public OrderedDictionary<string, int> products { get; } = ToMap(row.Products);

    /// <summary>What comes on top, by currency.</summary>
    public OrderedDictionary<string, int> extras { get; } = ToMap(row.Extras);

    public OrderedDictionary<string, int> price { get; } = ToMap(row.Price is null ? [] : [row.Price]);

    public string icon { get; } = row.Icon;

    /// <summary>The key of its title.</summary>
    public string name { get; } = row.Name;

    /// <summary>When its free slots begin, in seconds after local midnight.</summary>
    public IReadOnlyList<int> delays { get; } = row.Delays;

    public bool isPermanent { get; } = row.IsPermanent;

    public string purchaseKey { get; } = row.PurchaseKey;

    public string saleKey { get; } = row.SaleKey;

    public int sale { get; } = row.Sale;

    /// <summary>How much of its main product it grants; 0 if it has none.</summary>
    public int Grant => products.Count > 0 ? products.GetAt(0).Value : 0;

    /// <summary>The amount of its price; 0 if it has none.</summary>
    public int Cost => price.Count > 0 ? price.GetAt(0).Value : 0;

    /// <summary>It is paid for by watching an ad.</summary>
    public bool IsForAd => price.Count > 0 && price.GetAt(0).Key == "AD";

    /// <summary>The coins that come on top; 0 if none do.</summary>
    public int ExtraCoins => extras.GetValueOrDefault("Coins");

    /// <summary>All that it gives if it is a gem pack.</summary>
    public (Define.Currency Currency, int Amount)[] GemPackGoods =>
        ExtraCoins > 0 ? [(Define.Currency.CRYSTAL, Grant), (Define.Currency.COIN, ExtraCoins)] : [(Define.Currency.CRYSTAL, Grant)];

    private static OrderedDictionary<string, int> ToMap(IEnumerable<CurrencyObject> amounts) =>
        new(amounts.Select(amount => KeyValuePair.Create(amount.Currency, amount.Amount)));
}
