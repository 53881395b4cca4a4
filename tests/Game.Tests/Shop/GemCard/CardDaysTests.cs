/*
 * Checks how CardDays turns a list of purchases and today's date into the gift of the day and the
 * number of days left. Purchases queue up: a card begins on the day it is bought or, if an older
 * one still runs, on the day after that one ends.
 */
using Quillmere;

namespace Game.Tests.Shop;

public sealed class CardDaysTests
{
    /// <summary>
    /// One minute before midnight, so the tests fail if days are counted as 24 hours from the
    /// purchase and not by the calendar.
    /// </summary>
    private static readonly DateTime Start = new(2026, 6, 1, 23, 59, 0);

    // Two cards of three days: "a" is bought on day 0, "b" on the day that is named. A gift reads like "a2", the end reward "a!".
    [TestCase(null, 0, "a1", 2, TestName = "the day of the purchase is the first")]
    [TestCase(null, 2, "a3 a!", 0, TestName = "the last day brings the end rewards too")]
    [TestCase(null, 3, "", 0, TestName = "then the card has run out")]
    [TestCase(null, -1, "", 3, TestName = "a clock that was set back takes no day")]
    [TestCase(2, 2, "a3 a!", 3, TestName = "a renewal leaves the last day to the old card")]
    [TestCase(2, 3, "b1", 2, TestName = "a renewal begins the day after")]
    [TestCase(0, 1, "a2", 4, TestName = "an early second card takes no day of the first")]
    [TestCase(0, 5, "b3 b!", 0, TestName = "an early second card has all its own days")]
    [TestCase(9, 9, "b1", 2, TestName = "a card after a gap begins at once")]
    public void Days(int? secondBought, int today, string gift, int daysLeft)
    {
        List<(OfferObject, DateTime)> purchases = [(Card("a"), Start)];
        if (secondBought is { } day)
            purchases.Add((Card("b"), Start.AddDays(day)));

        var days = new CardDays(purchases, Start.Date.AddDays(today));

        // Today is not among the days left. With both cards bought on day 0, day 1 gives "a2" and
        // leaves one day of "a" and three of "b", which makes 4.
        Assert.That((string.Join(' ', days.Gift.Select(thing => thing.Currency)), days.DaysLeft), Is.EqualTo((gift, daysLeft)));
        // An empty gift alone is not enough: with the clock set back there is none either, but
        // three days are left.
        Assert.That(days.HasRunOut, Is.EqualTo(gift.Length == 0 && daysLeft == 0));
    }

    private static OfferObject Card(string name) => new()
    {
        CycleRewardsDef = [.. Enumerable.Range(1, 3).Select(day => new[] { new CurrencyObject { Currency = $"{name}{day}" } })],
        EndRewardsDef = [new CurrencyObject { Currency = $"{name}!" }],
    };
}
