/*
 * Compares the table "FestivalLimit" with a fixed map from boost day to row. Check first hands the
 * named rows to Expect, then goes through the rows and reports a value out of range.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Each boost day finds its factor.</summary>
internal sealed class FestivalLimitCheck : ContentCheck
{
    /// <summary>Each boost day with the row of its factor. The day of the fireflies multiplies nothing.</summary>
    public static IReadOnlyDictionary<string, string> Factors { get; } = new Dictionary<string, string>
    {
        ["FastEnergy"] = "EnergyIncreaseRefillRateFactor",
        ["FastWorker"] = "BuildingDelayModifier",
        ["CoinSpeedUp"] = "TimersPriceModifier",
        ["FastGrow"] = "ShortenHarvestTimeFactor",
        ["FastOrder"] = "OrderDelayModifier",
        ["EnergyShopping"] = "ShoppingEnergyReward",
        ["EnergyFirefly"] = "",
    };

    public override void Check(GameContent content)
    {
        // The empty factor of EnergyFirefly is left out, as that day has no row.
        content.Expect(GameTables.FestivalLimit, Factors.Values.Where(factor => factor.Length > 0));
        foreach (TableRow<FestivalLimitObject> row in content.Rows(GameTables.FestivalLimit))
        {
            // FestivalLimitManager takes the other values from 1: 0.25 leaves 0.75 of the time,
            // and 1 would leave none. These two are amounts, so they may exceed 1.
            bool isPartOfTime = row.Value.Key is not ("TimersPriceModifier" or "ShoppingEnergyReward");
            if (row.Value.Value <= 0 || (isPartOfTime && row.Value.Value >= 1))
                row.Report(isPartOfTime ? "This is the part of the time that is saved: more than 0 and less than 1." : "This must be more than 0.", nameof(FestivalLimitObject.Value));
        }
    }
}
