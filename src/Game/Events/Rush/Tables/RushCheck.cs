using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The tracks of all events fit their windows and never get easier.</summary>
internal sealed class RushCheck : ContentCheck
{
    private const int MostSteps = 12;

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.RushActivity, ["Chest", "Order", "Gnome", "Merge"]);
        content.Expect(GameTables.RushEvent, ["EventIsland"]);
        content.Expect(GameTables.RushReward, [.. content.Keys(GameTables.RushActivity.Name), .. content.Keys(GameTables.RushEvent.Name)]);

        foreach (IGrouping<string, TableRow<RushObject>> track in content.Rows(GameTables.RushActivity).Concat(content.Rows(GameTables.RushEvent)).GroupBy(row => row.Key))
        {
            int before = 0;
            foreach ((int i, TableRow<RushObject> row) in track.Index())
            {
                RushObject step = row.Value;
                int tokens = step.Prices is [{ Amount: var amount }, ..] ? amount : 0;
                if (step.Step != i + 1 || i >= MostSteps)
                    row.Report($"The steps are counted from 1 to {MostSteps} at most.", nameof(RushObject.Step));
                if (tokens < Math.Max(1, before))
                    row.Report("No step takes fewer tokens than the one before it.", nameof(RushObject.Prices));
                before = tokens;
                CheckPrize(row, nameof(RushObject.SourceNormalRewards), step.SourceNormalRewards);
                CheckPrize(row, nameof(RushObject.SourcePremiumRewards), step.SourcePremiumRewards);
                if (step.StepRewards.Count is 0 or > 2 || step.StepRewards.Any(pay => pay.Currency is not ("Coins" or "Energy" or "EventEnergy" or "Crystals")))
                    row.Report("A step pays one or two of Coins, Energy, EventEnergy and Crystals.", nameof(RushObject.StepRewards));
            }
        }
    }

    /// <summary>Prizes come by boat, and boats carry pieces only.</summary>
    private static void CheckPrize(TableRow<RushObject> row, string member, IReadOnlyList<CurrencyObject> prizes)
    {
        if (prizes.Count == 0 || prizes.Any(prize => Define.ToCurrency(prize.Currency) is not Define.Currency.UNKNOW))
            row.Report("A prize is a piece.", member);
    }
}
