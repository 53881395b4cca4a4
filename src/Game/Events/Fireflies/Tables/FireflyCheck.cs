using Quillmere.Tables;

namespace Quillmere;

/// <summary>A wave has no more fireflies than there are places to start from, and their ad window is filled.</summary>
internal sealed class FireflyCheck : ContentCheck
{
    private const string AtHome = "main";
    private const string WithEnergy = "CatchEnergizedFireflies";
    private const int PlacesAtHome = 8;
    private const int PlacesWithEnergy = 10;

    /// <summary>The ad window has three places, and the middle one draws from three rows.</summary>
    private const int AdPlaces = 3;

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.Firefly, [AtHome, WithEnergy, "EventIsland"]);
        foreach (TableRow<FireflyObject> row in content.Rows(GameTables.Firefly))
        {
            FireflyObject kind = row.Value;
            if (kind.Uid == AtHome && kind.AmountProduction.Max + kind.AmountAd.Max > PlacesAtHome)
                row.Report($"A wave has {PlacesAtHome} fireflies at most, those with an ad included.", nameof(FireflyObject.AmountProduction));
            if (kind.Uid == WithEnergy && kind.AmountEvent.Max > PlacesWithEnergy)
                row.Report($"A wave has {PlacesWithEnergy} fireflies at most.", nameof(FireflyObject.AmountEvent));
        }

        ILookup<int, TableRow<FireflyAdRewardObject>> rewards = content.Rows(GameTables.FireflyAdRewards).ToLookup(row => row.Value.Uid);
        foreach (int missing in Enumerable.Range(1, AdPlaces).Where(place => !rewards[place].Any()))
            content.Report(GameTables.FireflyAdRewards, $"There is nothing for place {missing}.");
        if (rewards[2].Count() != AdPlaces)
            content.Report(GameTables.FireflyAdRewards, $"Place 2 needs {AdPlaces} rows: two for the current castle, one for the next friend.");
    }
}
