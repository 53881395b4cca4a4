/*
 * Takes the expected rows from BoostDay.All, so a day added there with a factor is checked too,
 * and then tests the range of each row's value.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Each boost day finds its factor.</summary>
internal sealed class FestivalLimitCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        content.Expect(GameTables.FestivalLimit, BoostDay.All.Select(day => day.Factor).Where(factor => factor.Length > 0));
        foreach (TableRow<FestivalLimitObject> row in content.Rows(GameTables.FestivalLimit))
        {
            // A key of no boost day counts as a part of time, too, so 1.5 is reported there.
            bool isPartOfTime = row.Value.Key != BoostDay.CoinSpeedUp.Factor && row.Value.Key != BoostDay.EnergyShopping.Factor;
            if (row.Value.Value <= 0 || (isPartOfTime && row.Value.Value >= 1))
                row.Report(isPartOfTime ? "This is the part of the time that is saved: more than 0 and less than 1." : "This must be more than 0.", nameof(FestivalLimitObject.Value));
        }
    }
}
