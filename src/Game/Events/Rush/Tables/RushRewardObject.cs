using Quillmere.Tables;

namespace Quillmere;

/// <summary>One entry of "SeasonReward": the season tokens that an animal of the season pays.</summary>
public sealed record RushRewardObject
{
    [Piece]
    public string Uid { get; init; } = "";

    [Currency]
    public CurrencyObject? CreateReward { get; init; }
}
