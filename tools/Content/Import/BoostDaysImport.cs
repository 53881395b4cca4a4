/*
 * Turns the design's boost days into the FestivalLimit table and into a title and a text for each
 * day.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

internal sealed class BoostDaysImport : IImport
{
    public void Run(DesignFolder design, ImportedContent content)
    {
        IReadOnlyList<DesignRow> days = design.Rows("tables/boost_days");
        // On the day of the glow-bees nothing is multiplied.
        content.Add(GameTables.FestivalLimit, days.Where(row => !row["factor"].IsEmpty).Select(row => new FestivalLimitObject
        {
            Key = row["factor"].Text,
            Value = row["value"].Fraction,
        }));
        // Goes over all rows, unlike the table above: a day with an empty factor still needs its
        // texts.
        foreach (DesignRow row in days)
        {
            content.AddText("events", $"festival.{row["name"].Text}.title", row["title"].Text);
            content.AddText("events", $"festival.{row["name"].Text}.text", row["text"].Text);
        }
    }
}
