using System.Text.Json.Serialization;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Offers": a pack for money that appears when something happens.</summary>
public sealed record OfferObject
{
    /// <summary>The <see cref="Field"/> of the home island.</summary>
    public const string MainField = "main";

    public string Uid { get; init; } = "";

    /// <summary><see cref="MainField"/>, or anything else for event islands.</summary>
    public string Field { get; init; } = "";

    [Picture]
    public string OfferIcon { get; init; } = "";

    [Goods]
    public IReadOnlyList<CurrencyObject> RewardsDef { get; init; } = [];

    /// <summary>What a card pays day by day.</summary>
    [Goods]
    public IReadOnlyList<IReadOnlyList<CurrencyObject>> CycleRewardsDef { get; init; } = [];

    /// <summary>What a card pays on its last day.</summary>
    [Goods]
    public IReadOnlyList<CurrencyObject> EndRewardsDef { get; init; } = [];

    [Currency]
    public CurrencyObject? Price { get; init; }

    /// <summary>Seconds that the offer stays; 0: it is made once.</summary>
    public int Duration { get; init; }

    /// <summary>1: it may come again on another day.</summary>
    public int Repeat { get; init; }

    /// <summary>Seconds until its window opens by itself.</summary>
    public int ShowDelay { get; init; }

    public IReadOnlyList<OfferConditionObject> Conditions { get; init; } = [];

    public SaleObject? SaleDef { get; init; }

    public string SaleDefDesc { get; init; } = "";

    [TextKey]
    public string Title { get; init; } = "";

    [TextKey]
    public string Desc { get; init; } = "";

    /// <summary>The friend who shows it; without one the template's.</summary>
    [Picture]
    public string Hero { get; init; } = "";

    /// <summary>The product of the store.</summary>
    [Product]
    public string PurchaseKey { get; init; } = "";

    public string SaleKey { get; init; } = "";
}

/// <summary>What must happen for an offer to appear.</summary>
public sealed record OfferConditionObject
{
    public string Name { get; init; } = "";

    public string Target { get; init; } = "";

    [JsonIgnore]
    public OfferConditionType ConditionType => Enum.IsDefined(typeof(OfferConditionType), Name) ? Enum.Parse<OfferConditionType>(Name) : OfferConditionType.None;
}

/// <summary>The names of conditions. Which of them hold alone, and which only beside another, is up to <see cref="OfferManager"/>.</summary>
public enum OfferConditionType
{
    None = 0,
    NPCPiece = 1,
    OfferEnd = 2,
    OfferPass = 3,
    OfferBuy = 4,
    Level = 5,
    EventType = 6,
    LackOfResouce = 7,
    PieceDisappear = 8,
    EventRemainDate = 9,
}

/// <summary>The badge of an offer: so many per cent "More", or so many times the "Value".</summary>
public sealed record SaleObject
{
    public float Value { get; init; }

    public string Type { get; init; } = "";
}
