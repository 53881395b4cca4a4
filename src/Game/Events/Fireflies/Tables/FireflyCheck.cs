using Quillmere.Tables;

namespace Quillmere;

/// <summary>Each glow-bee has a place where it begins to fly.</summary>
internal sealed class FireflyCheck : ContentCheck
{
    private const string AtHome = "main";
    private const string WithSparks = "CatchEnergizedFireflies";
    private const int PlacesAtHome = 8;
    private const int PlacesWithSparks = 10;

    /// <summary>The window of the films has three places; the middle one draws from as many.</summary>
    private const int Films = 3;

    public override void Check(GameContent content)
    {
        content.Expect(GameTables.Firefly, [AtHome, WithSparks, "EventIsland"]);
        foreach (TableRow<FireflyObject> row in content.Rows(GameTables.Firefly))
        {
            FireflyObject kind = row.Value;
            if (kind.Uid == AtHome && kind.AmountProduction.Max + kind.AmountAd.Max > PlacesAtHome)
                row.Report($"A wave has {PlacesAtHome} fireflies at most, those with a film included.", nameof(FireflyObject.AmountProduction));
            if (kind.Uid == WithSparks && kind.AmountEvent.Max > PlacesWithSparks)
                row.Report($"A wave has {PlacesWithSparks} fireflies at most.", nameof(FireflyObject.AmountEvent));
        }

        ILookup<int, TableRow<FireflyAdRewardObject>> films = content.Rows(GameTables.FireflyAdRewards).ToLookup(row => row.Value.Uid);
        foreach (int missing in Enumerable.Range(1, Films).Where(place => !films[place].Any()))
            content.Report(GameTables.FireflyAdRewards, $"There is nothing for place {missing}.");
        if (films[2].Count() != Films)
            content.Report(GameTables.FireflyAdRewards, $"Place 2 needs {Films} rows: two for the castle in hand, one for the next friend.");
    }
}
