namespace Quillmere;

/// <summary>
/// Where one day lies among the cards that a player has bought. A card begins on the day of its purchase, or after the
/// last day of the card before it.
/// </summary>
public sealed class CardDays
{
    /// <param name="purchases">The oldest first, each with its local date.</param>
    /// <param name="today">The local date.</param>
    public CardDays(IEnumerable<(OfferObject Card, DateTime Date)> purchases, DateTime today)
    {
        // In days from today.
        int last = int.MinValue;
        foreach ((OfferObject card, DateTime date) in purchases)
        {
            int first = Math.Max((date.Date - today.Date).Days, last + 1);
            last = first + card.CycleRewardsDef.Count - 1;
            if (Card is null || first <= 0)
                (Card, Day) = (card, 1 - first);
            DaysLeft += Math.Clamp(last, 0, card.CycleRewardsDef.Count);
        }
        HasRunOut = last < 0;
    }

    /// <summary>The card that runs today, or that ran last; null if none was bought.</summary>
    public OfferObject? Card { get; }

    /// <summary>Of <see cref="Card"/>, from 1. It counts on beyond the card's last day.</summary>
    public int Day { get; }

    /// <summary>Days with a gift after today, of all cards.</summary>
    public int DaysLeft { get; }

    public bool HasRunOut { get; }

    public bool IsLastDay => !HasRunOut && DaysLeft == 0;

    /// <summary>What today brings; empty if no card runs.</summary>
    public IReadOnlyList<CurrencyObject> Gift => Card is null ? [] : GiftOf(Card, Day);

    /// <summary>What a card brings on one of its days, from 1.</summary>
    public static IReadOnlyList<CurrencyObject> GiftOf(OfferObject card, int day) =>
        [.. card.CycleRewardsDef.ElementAtOrDefault(day - 1) ?? [], .. day == card.CycleRewardsDef.Count ? card.EndRewardsDef : []];
}
