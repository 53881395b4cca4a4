using Quillmere.Tables;

namespace Quillmere;

/// <summary>One entry of "RushActivity" and "RushEvent": a step on the track of an event.</summary>
public sealed record RushObject
{
    public int Step { get; init; }

    /// <summary>Tokens from the step before to this one. They name no currency, because each event has its own token.</summary>
    [Currency]
    public IReadOnlyList<CurrencyObject> Prices { get; init; } = [];

    [Goods]
    public IReadOnlyList<CurrencyObject> SourceNormalRewards { get; init; } = [];

    /// <summary>Gems that buy the step at the end.</summary>
    [Currency]
    public CurrencyObject? NormalRewardsPrice { get; init; }

    /// <summary>The prize for players who bought the pass.</summary>
    [Goods]
    public IReadOnlyList<CurrencyObject> SourcePremiumRewards { get; init; } = [];

    [Currency]
    public CurrencyObject? PremiumRewardsPrice { get; init; }

    /// <summary>Paid at once when the step is reached.</summary>
    [Currency]
    public IReadOnlyList<CurrencyObject> StepRewards { get; init; } = [];
}
