using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Season": the pay for the next quest of a season.</summary>
public sealed record SeasonObject
{
    public int Step { get; init; }

    [Currency]
    public CurrencyObject? StepRewards { get; init; }
}
