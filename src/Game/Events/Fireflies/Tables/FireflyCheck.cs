using Quillmere.Tables;

namespace Quillmere;

/// <summary>A wave has no more fireflies than there are places to start from, and their ad window is filled.</summary>
internal sealed class FireflyCheck : ContentCheck
{
    /// <summary>The ad window has three places, and the middle one draws from three rows.</summary>
    private const int AdPlaces = 3;

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.Firefly, [FireflyManager.MainKind, FireflyManager.EnergyKind, FireflyManager.IslandKind]);
        foreach (TableRow<FireflyObject> row in content.Rows(GameTables.Firefly))
        {
            FireflyObject kind = row.Value;
            if (kind.Uid == FireflyManager.MainKind && kind.AmountProduction.Max + kind.AmountAd.Max > FireflyStarts.AtHome)
                row.Report($"A wave has {FireflyStarts.AtHome} fireflies at most, those with an ad included.", nameof(FireflyObject.AmountProduction));
            if (kind.Uid == FireflyManager.EnergyKind && kind.AmountEvent.Max > FireflyStarts.WithEnergy)
                row.Report($"A wave has {FireflyStarts.WithEnergy} fireflies at most.", nameof(FireflyObject.AmountEvent));
        }

        ILookup<int, TableRow<FireflyAdRewardObject>> rewards = content.Rows(GameTables.FireflyAdRewards).ToLookup(row => row.Value.Uid);
        foreach (int missing in Enumerable.Range(1, AdPlaces).Where(place => !rewards[place].Any()))
            content.Report(GameTables.FireflyAdRewards, $"There is nothing for place {missing}.");
        if (rewards[2].Count() != AdPlaces)
            content.Report(GameTables.FireflyAdRewards, $"Place 2 needs {AdPlaces} rows: two for the current castle, one for the next friend.");
    }
}
