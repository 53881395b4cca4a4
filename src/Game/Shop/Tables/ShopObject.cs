using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Shop": gems, energy and extra workers.</summary>
public sealed record ShopObject
{
    /// <summary>The number of the article.</summary>
    public int Id { get; init; }

    /// <summary>The family: "Crystals", "Energy", "EventEnergy" or "Worker".</summary>
    public string Uid { get; init; } = "";

    public string Tag { get; init; } = "";

    [Currency]
    public IReadOnlyList<CurrencyObject> Products { get; init; } = [];

    [Currency]
    public IReadOnlyList<CurrencyObject> Extras { get; init; } = [];

    [Currency]
    public CurrencyObject? Price { get; init; }

    [Picture]
    public string Icon { get; init; } = "";

    [TextKey]
    public string Name { get; init; } = "";

    /// <summary>When there is a free one, in seconds after midnight.</summary>
    public IReadOnlyList<int> Delays { get; init; } = [];

    public bool IsPermanent { get; init; }

    /// <summary>The product of the store.</summary>
    [Product]
    public string PurchaseKey { get; init; } = "";

    public string SaleKey { get; init; } = "";

    public int Sale { get; init; }
}
