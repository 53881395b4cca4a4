/*
 * Reports shop and lottery rows that would break what the game expects of them. Check looks for
 * the articles in ByNumber, then tests the first energy article, then each article by itself, and
 * last the five lottery columns. A flaw does not end the run, so one run can report several.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The shop has the articles that the code finds by number or by picture, and the lottery can always be won.</summary>
internal sealed class ShopCheck : ContentCheck
{
    private const int Ticket = 501000;
    private const int Basket = 503000;
    private const string BasketIcon = "icon_Energy3";
    private const int Hour = 3600;
    private const int FirstSlot = 8 * Hour;

    private static readonly int[] ByNumber = [Ticket, 502000, Basket, 504000, 551000, 552000, 553000, 701000, 702000, 703000];

    public override void Check(GameContent content)
    {
        TableRow<ShopObject>[] articles = [.. content.Rows(GameTables.Shop)];
        foreach (int missing in ByNumber.Except(articles.Select(row => row.Value.Id)))
            content.Report(GameTables.Shop, $"There is no article {missing}, and the game asks for it by number.");

        // The first in table order counts, so moving rows can break this rule.
        if (Array.Find(articles, row => row.Value.Uid == "Energy") is { } first)
        {
            if (first.Value.Id != Ticket)
                first.Report($"The free ticket {Ticket} must be the first article of its family: the game takes the free hours from there.");
            // The list 28800, 30600 fails because 30600 leaves 1800 seconds over a full hour. An
            // empty list fails too.
            if (first.Value.Delays is not [FirstSlot, ..] || first.Value.Delays.Any(slot => slot % Hour != 0))
                first.Report("Free tickets come at full hours, the first at 8 (28800).", nameof(ShopObject.Delays));
        }
        foreach (TableRow<ShopObject> row in articles)
        {
            row.ExpectWord(nameof(ShopObject.Uid), row.Value.Uid, ["Crystals", "Energy", "EventEnergy", "Worker"]);
            // Both comparisons must agree: this catches the basket with another picture as well as
            // another energy article with the basket's.
            if (row.Value.Uid == "Energy" && row.Value.Icon == BasketIcon != (row.Value.Id == Basket))
                row.Report($"The game knows the basket {Basket} by the picture \"{BasketIcon}\". Nothing else may look like it.", nameof(ShopObject.Icon));
            if (row.Value.Price is null)
                row.Report("An article needs a Price.");
        }

        for (int column = 0; column < 5; column++)
        {
            // A ticket with too few weights counts as 0 in the columns that it lacks.
            if (!content.Rows(GameTables.Lottery).Any(ticket => ticket.Value.IsMain && ticket.Value.Weights.ElementAtOrDefault(column) > 0))
                content.Report(GameTables.Lottery, $"No ticket can win in column {column + 1}. Each has five Weights.");
        }
    }
}
