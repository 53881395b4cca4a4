using System.Text.Json.Serialization;
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>An amount of a currency or of a piece; the attribute on the row's member says which is allowed.</summary>
public sealed record CurrencyObject
{
    [EntryName]
    public string Currency { get; init; } = "";

    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public int Amount { get; init; }

    /// <summary>Shown in place of the picture that belongs to the thing itself.</summary>
    [Picture]
    public string RewardIcon { get; init; } = "";

    /// <summary>The key of the text that names it.</summary>
    [TextKey]
    public string Desc { get; init; } = "";

    /// <summary>The amounts by currency, in their order.</summary>
    internal static OrderedDictionary<Define.Currency, int> ToMap(params IEnumerable<CurrencyObject?> prices)
    {
        OrderedDictionary<Define.Currency, int> map = [];
        foreach (CurrencyObject? price in prices)
        {
            if (price is null)
                continue;
            Define.Currency currency = Define.ToCurrency(price.Currency);
            if (currency is Define.Currency.UNKNOW || !map.TryAdd(currency, price.Amount))
                throw new FormatException($"\"{price.Currency}\" is no currency, or stands twice in a list.");
        }
        return map;
    }
}
