using Quillmere.Tables;

namespace Quillmere;

/// <summary>One entry of "WeeklyQuestReward": a gift on the way through the week.</summary>
public sealed record WeeklyStep
{
    public int Step { get; init; }

    [Currency]
    public IReadOnlyList<CurrencyObject> Prices { get; init; } = [];

    [Goods]
    public IReadOnlyList<CurrencyObject> Rewards { get; init; } = [];
}
