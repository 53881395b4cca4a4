/*
 * Checks that the tables of ad places, cloud saves and notifications agree with the names written
 * in code. Check hands the fixed names to Expect, then looks for ad places without hours and
 * compares each row of interstitial ads with AdPlaces.Interstitial. What does not fit is reported
 * on the row concerned, so the check goes on to the next one.
 */
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Whatever can be switched on or off has its switch, and no switch is without effect.</summary>
internal sealed class SwitchCheck : ContentCheck
{
    public override void Check(GameContent content)
    {
        content.Expect(GameTables.VideoAdDefault, AdPlaces.Rewarded);
        content.Expect(GameTables.CloudSaveSwitch, ["LevelUp", "FogCleared", "Offline", "Force", "Offer"]);
        content.Expect(GameTables.NotificationControl,
        [
            "BackToGame", "BuildingComplete", "OrderComplete", "PlantComplete", "DailyQuestAlmostDone", "FreeChestRefresh", "FullOfEnergy", "CastleComplete",
            "EnergyLotteryAlmostMiss", "EnergyLotteryAvailable", "MineComplete", "TreeCutComplete", "GamingEnergyScratchNotice", "GamingEnergyFullNotice", "GamingWorkerIdle",
        ]);
        foreach (TableRow<VideoAdDefaultObject> place in content.Rows(GameTables.VideoAdDefault).Where(place => place.Value.LifeTime.Count == 0))
            place.Report("A place needs the hours of its ads in LifeTime.");

        string[] places = AdPlaces.Interstitial;
        foreach (TableRow<InsertVideoAdDefaultObject> ads in content.Rows(GameTables.InsertAdDefault))
        {
            // Compared in both directions, for each row by itself. With places A and B and a
            // Showcase of A and C, B is reported here as missing, and C is held against the
            // allowed words below.
            foreach (string missing in places.Except(ads.Value.Showcase.Select(place => place.Uid)))
                ads.Report($"Without a row, ads would come at \"{missing}\".", nameof(InsertVideoAdDefaultObject.Showcase));
            foreach (InsertVideoObject place in ads.Value.Showcase)
                ads.ExpectWord(nameof(InsertVideoAdDefaultObject.Showcase), place.Uid, places);
        }
    }
}
