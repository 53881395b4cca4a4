using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>The tracks of the events, and the tokens that lead along them.</summary>
internal sealed class RushesImport : IImport
{
    /// <summary>The track that all event islands share; the others are events at home.</summary>
    private const string Islands = "EventIsland";

    public void Run(DesignFolder design, ImportedContent content)
    {
        ILookup<bool, (string Event, RushObject Step)> tracks = design.Rows("tables/rush_track")
            .Select(row => (Event: row["event"].Text, Step: Step(row)))
            .ToLookup(row => row.Event == Islands);
        content.Add(GameTables.RushActivity, tracks[false]);
        content.Add(GameTables.RushEvent, tracks[true]);
        content.Add(GameTables.RushReward, design.Rows("tables/rush_tokens").GroupBy(row => row["event"].Text).Select(pieces => new RushRewardModel
        {
            Name = pieces.Key,
            CreateRewardList = [.. pieces.Select(row => new CreateReward { Uid = row["piece"].Text, Amount = row["tokens"].Number })],
        }));
    }

    private static RushObject Step(DesignRow row)
    {
        CurrencyObject gems = new() { Currency = "Crystals", Amount = row["gems_to_buy_step"].Number };
        return new RushObject
        {
            Step = row["step"].Number,
            // Each event has a token of its own, which is no currency.
            Prices = [new CurrencyObject { Amount = row["tokens"].Number }],
            SourceNormalRewards = row["prize"].Counts,
            NormalRewardsPrice = gems,
            SourcePremiumRewards = row["golden_prize"].Counts,
            PremiumRewardsPrice = gems,
            StepRewards = row["pays_at_once"].Amounts,
        };
    }
}
