using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Lottery": a prize of the scratch ticket.</summary>
public sealed record LotteryObject
{
    public int Uid { get; init; }

    [Currency]
    public CurrencyObject? Reward { get; init; }

    /// <summary>Belongs to the home island.</summary>
    public bool IsMain { get; init; }

    public IReadOnlyList<float> Weights { get; init; } = [];

    public int Counter { get; init; }
}
