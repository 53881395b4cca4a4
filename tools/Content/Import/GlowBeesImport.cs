/*
 * Fills two tables: one row for each kind of glow-bee, and one reward for each row of their films.
 * The film rows are grouped by slot, and all rewards of a slot share its number as their Uid.
 */
using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>The waves of the glow-bees, and what their films pay.</summary>
internal sealed class GlowBeesImport : IImport
{
    /// <summary>Bees of a boost day are counted in a column of their own.</summary>
    private const string WithSparks = "CatchEnergizedFireflies";

    public void Run(DesignFolder design, ImportedContent content)
    {
        content.Add(GameTables.Firefly, design.Rows("tables/glow_bees").Select(row =>
        {
            // One column, a_wave, feeds two fields: this kind fills AmountEvent, the others
            // AmountProduction, and the field not meant stays default.
            bool hasSparks = row["kind"].Text is WithSparks;
            return new FireflyObject
            {
                Uid = row["kind"].Text,
                AmountProduction = hasSparks ? default : row["a_wave"].Range,
                AmountEvent = hasSparks ? row["a_wave"].Range : default,
                AmountAd = row["film_bees"].Range,
                DelaySpawn = row["start_after_seconds"].Range,
                TapDelay = row["next_wave_seconds"].Number,
                TapDelayLimit = row["at_most_times"].Number,
                Reward = row["gives"].Amount,
                MaxLimit = row["a_day"].Number,
                LifeTime = row["hours"].Hours,
            };
        }));
        // The number in the text key counts from 1 within its slot, so the second row of slot 3
        // gets firefly.film.3.2. A row put in before it moves that key on.
        content.Add(GameTables.FireflyAdRewards, design.Rows("tables/glow_bee_films").GroupBy(row => row["slot"].Number).SelectMany(slot => slot.Select((row, i) => new FireflyAdRewardObject
        {
            Uid = slot.Key,
            Reward = new CurrencyObject { Currency = row["piece"].Text, Amount = row["amount"].Number },
            Description = content.AddText("events", $"firefly.film.{slot.Key}.{i + 1}", row["text"].Text),
        })));
    }
}
