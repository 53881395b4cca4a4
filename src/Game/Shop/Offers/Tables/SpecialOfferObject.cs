using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "SpecialOffer": a card that is sold in two sizes and pays for days.</summary>
public sealed record SpecialOfferObject
{
    public string Uid { get; init; } = "";

    /// <summary>The small one first.</summary>
    [Row("Offers")]
    public IReadOnlyList<string> ChildGroup { get; init; } = [];

    public IReadOnlyList<OrderedDictionary<string, string>> Conditions { get; init; } = [];

    [TextKey]
    public string Title { get; init; } = "";

    [TextKey]
    public string Desc { get; init; } = "";

    public int StayDays { get; init; }

    [Picture]
    public string OfferIcon { get; init; } = "";

    /// <summary>Replaces <see cref="OfferIcon"/> once the card is bought.</summary>
    [Picture]
    public string RewardIcon { get; init; } = "";
}
