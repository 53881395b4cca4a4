/*
 * Tests the step tracks of events in two ways. Check goes through the game's own tables: it groups
 * the rows of both track tables by event, reports each mistake at the row that has it, and then
 * looks for chests without a reward. MistakeOfRemote takes a bare list of steps and returns a text
 * instead. Both rely on MistakesOf, which reads the lists of a step without null checks, so a
 * remote track has to pass IsWhole first.
 */
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>The tracks of all events fit their windows and never get easier.</summary>
internal sealed class RushCheck : ContentCheck
{
    private const int MostSteps = 12;

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.RushActivity, RushNames.All);
        content.Expect(GameTables.RushEvent, ["EventIsland"]);
        content.Expect(GameTables.RushReward, [.. content.Keys(GameTables.RushActivity.Name), .. content.Keys(GameTables.RushEvent.Name)]);

        foreach (IGrouping<string, TableRow<RushObject>> track in content.Rows(GameTables.RushActivity).Concat(content.Rows(GameTables.RushEvent)).GroupBy(row => row.Key))
        {
            // The index is a position within this group, not the step's own number, so the list
            // must keep the order of the rows.
            foreach ((int index, string member, string mistake) in MistakesOf([.. track.Select(row => row.Value)]))
                track.ElementAt(index).Report(mistake, member);
        }
        CheckChests(content);
    }

    /// <summary>The same for a track from a server, whose names no content check has looked up.</summary>
    /// <returns>Its first mistake; empty if it has none.</returns>
    public static string MistakeOfRemote(List<RushObject> steps)
    {
        // This comes first, because the lines below would fail on a null step, list or prize.
        if (steps.Count == 0 || !steps.TrueForAll(IsWhole))
            return "It has no steps, or a step lacks a list or has an amount that is none.";
        if (steps.SelectMany(step => step.SourceNormalRewards.Concat(step.SourcePremiumRewards)).FirstOrDefault(prize => PieceFactory.Create(prize.Currency) is null) is { } unknown)
            return $"There is no piece \"{unknown.Currency}\".";
        // The mistakes are found lazily, so the search ends at the first one.
        return MistakesOf(steps).Select(found => found.Mistake).FirstOrDefault("");
    }

    /// <summary>Its rush marks every chest of the main island, and the mark promises crowns.</summary>
    private static void CheckChests(GameContent content)
    {
        HashSet<string> ofIslands = [.. content.Rows(GameTables.EventItemTemp).SelectMany(family => family.Value.EventList).SelectMany(island => island.PieceList)];
        foreach (TableRow<RushRewardModel> rush in content.Rows(GameTables.RushReward).Where(row => row.Value.Name == RushNames.Chest))
        {
            // What is left after both exclusions is a chest outside the event islands for which
            // this row has no reward.
            foreach (string chest in ChestCheck.AllChests(content).Except(ofIslands).Except(rush.Value.CreateRewardList.Select(reward => reward.Uid)))
                rush.Report($"\"{chest}\" would be marked and pay nothing.", nameof(RushRewardModel.CreateRewardList));
        }
    }

    /// <summary>
    /// A price may be 0, but an amount in a list must be at least 1. Empty lists pass here;
    /// MistakesOf reports them.
    /// </summary>
    private static bool IsWhole(RushObject? step) =>
        step is { NormalRewardsPrice.Amount: >= 0, PremiumRewardsPrice.Amount: >= 0 }
        && new IReadOnlyList<CurrencyObject?>?[] { step.Prices, step.SourceNormalRewards, step.SourcePremiumRewards, step.StepRewards }
            .All(list => list is not null && list.All(entry => entry is { Currency: not null, Amount: > 0 and <= OwnedAttribute.MostLoot }));

    private static IEnumerable<(int Index, string Member, string Mistake)> MistakesOf(List<RushObject> steps)
    {
        int before = 0;
        foreach ((int i, RushObject step) in steps.Index())
        {
            // Only the first price counts. A step without one has 0 tokens, which the check below
            // reports, since 1 is the least.
            int tokens = step.Prices is [{ Amount: var amount }, ..] ? amount : 0;
            if (step.Step != i + 1 || i >= MostSteps)
                yield return (i, nameof(RushObject.Step), $"The steps are counted from 1 to {MostSteps} at most.");
            if (tokens < Math.Max(1, before))
                yield return (i, nameof(RushObject.Prices), "No step takes fewer tokens than the one before it.");
            // The next step is compared with this one, even if this one was wrong: of 10, 8, 9
            // only the 8 is reported.
            before = tokens;
            if (!IsPrize(step.SourceNormalRewards))
                yield return (i, nameof(RushObject.SourceNormalRewards), "A prize is a piece.");
            if (!IsPrize(step.SourcePremiumRewards))
                yield return (i, nameof(RushObject.SourcePremiumRewards), "A prize is a piece.");
            if (step.StepRewards.Count is 0 or > 2 || step.StepRewards.Any(pay => pay.Currency is not ("Coins" or "Energy" or "EventEnergy" or "Crystals")))
                yield return (i, nameof(RushObject.StepRewards), "A step pays one or two of Coins, Energy, EventEnergy and Crystals.");
        }
    }

    /// <summary>Prizes come by ship, and ships carry pieces only.</summary>
    private static bool IsPrize(IReadOnlyList<CurrencyObject> prizes) => prizes.Count > 0 && prizes.All(prize => Define.ToCurrency(prize.Currency) is Define.Currency.UNKNOW);
}
