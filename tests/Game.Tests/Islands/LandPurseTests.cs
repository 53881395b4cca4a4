/*
 * Checks the energy purse of an event island and what feeds it: time, packs, discoveries and fog
 * rewards. A test builds its own HolmStage, lays out or sails to a small map, changes the save or
 * the event, lets simulated time pass with Run, Sleep or Restart, and then reads the save, the
 * purse or the screen. The home island keeps separate records in the Data singletons, so several
 * tests read both sides to show that a change landed on the right one.
 */
using CorvellGame;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class LandPurseTests
{
    /// <summary>
    /// One unit returns in 180 seconds. With 30 left on the counter, 300 seconds away pay one unit
    /// after 30 and another after 210, so 10 becomes 12 and 90 remain. A clock put back by 3600
    /// leaves the 10 units alone and starts a full 180 again.
    /// </summary>
    [TestCase(false, 300, 12, 90, TestName = "the time at home counts")]
    [TestCase(true, 300, 12, 90, TestName = "a kill counts the visit only once")]
    [TestCase(true, -3600, 10, 180, TestName = "a clock that is put back takes nothing")]
    [TestCase(false, 86_400, 75, 0, TestName = "a long absence fills the purse and no more")]
    public void Refill(bool isKilled, int secondsAway, int energy, int secondsLeft)
    {
        using var holm = new HolmStage();
        holm.Stage.FramesPerSecond = 4;
        holm.SailToMap(".");
        // The purse starts at 75, so this leaves 10. The 151 seconds that follow use up most of
        // the first period of 180 and leave about 30.
        Saved.UpdateEnergy(-65, onlyData: false, Define.CurrencyChangeType.OBSTACLE);
        holm.Stage.Run(151);
        Assert.That(Saved.energyTime, Is.EqualTo(30).Within(1));

        // A restart at a later moment skips the trip home, while GoHome and Sleep let the time
        // pass in a running game. Both ways must give the same figures for 300 seconds.
        if (isKilled)
        {
            holm.Events.Restart(at: holm.Stage.Now.AddSeconds(secondsAway));
        }
        else
        {
            holm.GoHome();
            holm.Stage.Sleep(TimeSpan.FromSeconds(secondsAway));
        }
        holm.SailToMap(".");
        Assert.That(Energy, Is.EqualTo(energy));
        Assert.That(Saved.energyTime, Is.InRange(secondsLeft - 15, secondsLeft), "The start and the trip take some seconds too.");

        // The counter holds at most secondsLeft, so this run brings one unit; a second would need
        // 180 seconds more. With 0 left the purse is full and must stay as it is.
        holm.Stage.Run(secondsLeft);
        Assert.That(Energy, Is.EqualTo(secondsLeft > 0 ? energy + 1 : energy), "It is counted on this visit too.");
    }

    [Test]
    public void Energy_comes_back_on_the_island_and_in_a_pause_and_its_counter_follows()
    {
        using var holm = new HolmStage();
        holm.Stage.FramesPerSecond = 4;
        holm.SailToMap(".");
        UIAccount counters = holm.Stage.All<UIAccount>().Single();
        int atHome = DataUser.Instance.dataUserSave.curEnergy;
        Saved.UpdateEnergy(-30, onlyData: false, Define.CurrencyChangeType.BUILDING);
        // 75 less 30 is 45, the balance in the report. 185 seconds then hold one period of 180,
        // which gives 46 and stands 5 seconds into the next.
        holm.Stage.Run(185);
        Assert.That(Reports.Last("eventenergy_cost"), Does.Contain("\"building\"").And.Contain("\"cur_energy\":45"));
        Assert.That((Energy, counters.eventEnergyTimeGo.Active, counters.uiEventEnergyTimeText.Text), Is.EqualTo((46, true, Utils.FormatTime(Saved.energyTime))));

        holm.Stage.Minimise();
        // Six minutes are two periods, so 46 becomes 48. About 175 seconds are left to the next
        // unit, so none falls into the short run below and blurs the sum.
        holm.Stage.Sleep(TimeSpan.FromMinutes(6));
        holm.Stage.Restore();
        Assert.That(Energy, Is.EqualTo(48));

        List<int> shown = [];
        EventDefine.EVENT_ENERGY_UPDATED.Listen(shown.Add);
        Land.UpdateSpawnResourcesRewards("IslandEnergy1", default);
        holm.Stage.Run(4);
        int sum = 48 + (PieceManager.Instance.GetPieceById("IslandEnergy1")?.spawnResources[Define.Currency.EVENTENERGY] ?? 0);
        Assert.That((Energy, shown.LastOrDefault(), DataUser.Instance.dataUserSave.curEnergy), Is.EqualTo((sum, sum, atHome)));
    }

    [Test]
    public void A_player_at_home_is_told_when_the_energy_is_full()
    {
        using var holm = new HolmStage();
        holm.SailToMap(".");
        Saved.UpdateEnergy(-2, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        holm.GoHome();
        // The two missing units need 360 seconds. 330 pass in the restart, so 15 more stop short
        // of a full purse and another 20 cross the mark.
        holm.Events.Restart(at: holm.Stage.Now.AddSeconds(330));
        Dictionary<string, List<string>> tips = GameManager.Instance.eventAndAnimalsBubbleTips;
        holm.Stage.Run(15);
        Assert.That(tips, Is.Empty);
        holm.Stage.Run(20);
        Assert.That(tips.GetValueOrDefault("eventLand"), Is.EqualTo(["eventEnergyFull"]));
    }

    [Test]
    public void A_discovery_brings_a_gift_in_both_records_and_its_chests_to_the_market()
    {
        using var holm = new HolmStage();
        holm.SailToMap(".....");
        foreach (string obid in CollectionManager.Instance.GetCurrencyList().SelectMany(chain => chain.Icons))
            DataCollection.Instance.UpdateCollectionReward(obid);
        Assert.That((Saved.CollectionNotReward(), MarketManager.Instance.GetEventLand().Count), Is.EqualTo((false, 0)));
        Saved.UpdateCollection(Put("NPC_R", 0, 0).data);
        Put("E99_CH2_B", 1, 0).ActualUnlockPiece();
        Put("E99_CH1_A", 2, 0).ActualUnlockPiece();
        Put("E99_B3", 3, 0).ActualUnlockPiece();
        Put("E99_B2", 4, 0).ActualUnlockPiece();
        // E99_CH1_A was unlocked after E99_CH2_B, yet the latter is returned, so the choice does
        // not simply follow the last unlock.
        Assert.That((Saved.CollectionNotReward(), Saved.GetShopChestType()?.obid), Is.EqualTo((true, "E99_CH2_B")));
        Assert.That(MarketManager.Instance.GetEventLand(), Is.Not.Empty);

        CollectionManager.Instance.IslandRecords.UpdateRewardState("E99_CH1_A");
        CollectionManager.Instance.IslandRecords.UpdateRewardState("E99_B3");
        CollectionManager.Instance.IslandRecords.UpdateRewardState("E99_CH2_B");
        // This gift is claimed through DataCollection and the three above through the island's
        // records; both ways must clear the waiting state. NPC_R stays unclaimed, as its record
        // below shows, and does not hold it up.
        DataCollection.Instance.UpdateLandRewardState("E99_B2");
        Assert.That(Saved.CollectionNotReward(), Is.False);
        holm.Events.Restart();
        string[] found = ["NPC_R", "E99_B3"];
        Assert.That(found.Select(obid => Saved.GetCollectionById(obid)?.isRewarded), Is.EqualTo(new bool?[] { false, true }));
        // The claim of E99_B3 stands in the home record too, while NPC_R, entered only in the
        // island's save, has no entry there.
        Assert.That(found.Select(obid => DataCollection.Instance.GetCollectionById(obid)?.isRewarded), Is.EqualTo(new bool?[] { null, true }));
    }

    [Test]
    public void The_pack_is_offered_with_the_first_step_of_the_track()
    {
        using var holm = new HolmStage(OfferManager.Extra);
        holm.Stand("..");
        DataRush.Instance.DataProcess();
        Assert.That(DataOffer.Instance.GetOfferDataByUid("EventIsland_Pack"), Is.Null);

        DataRush.Instance.UpdateToken(10, DataRush.Instance.EventSlot, onlyData: false);
        holm.Stage.Run(1);
        Assert.That(DataOffer.Instance.GetOfferDataByUid("EventIsland_Pack"), Is.Not.Null);
    }

    [Test]
    public void A_new_piece_counts_for_a_quest_and_a_loaded_one_does_not()
    {
        using var holm = new HolmStage(StoryManager.Extra);
        holm.Stand("..");
        // The target of 9 keeps the quest open, so a piece counted twice would show as 2. E99_B1
        // has another obid and adds nothing.
        QuestManager.Instance.quests["Daisies"] = new Quest { subType = Define.QuestSubType.CREATE_PIECE, pieceObid = "E99_B2", targetValue = 9 };
        StoryManager.Instance.CreateNewQuest("Daisies");
        Put("E99_B1", 0, 0);
        Put("E99_B2", 1, 0);
        holm.SailToMap("..");
        Assert.That((DataQuest.Instance.GetByQuestId("Daisies")?.curValue, OnBoard.Count), Is.EqualTo((1, 2)));
    }

    [Test]
    public void A_pack_for_the_island_fills_its_purse_and_its_ship_and_not_those_at_home()
    {
        using var holm = new HolmStage(OfferManager.Extra);
        // A2 marks the home ship. If the pack went there, or the window showed the wrong ship, the
        // checks below would meet A2.
        DataShip.Instance.UpdateShip(new Dictionary<string, int> { ["A2"] = 1 });
        holm.SailToMap(".");
        OfferObject pack = OfferManager.Instance.GetOfferObject("EventIsland_Pack") ?? throw new InvalidOperationException("The pack is gone.");
        holm.Stage.Purchase(pack.PurchaseKey);
        holm.Stage.Run(2);
        // Bought energy goes on top of a full purse, past the 75 at which the refill by time
        // stops.
        Assert.That(Energy, Is.EqualTo(75 + pack.RewardsDef.Single(thing => thing.Currency == "EventEnergy").Amount));
        Assert.That((Saved.GetShipList().Single().loots.Keys.Single(), DataShip.Instance.GetShipList().Count), Is.EqualTo(("Boost_CR", 1)));

        holm.Stage.All<UIPurchasePackagePopupLogic>().Single().OnClose();
        holm.Stage.Run(2);
        IEnumerable<string?> pictures = holm.Stage.All<UIShipRewardLogic>().Single().Host.GetAll<Engine.Drawing.Image>().Select(image => image.Sprite?.Name);
        Assert.That(pictures, Does.Contain("Boost_CR").And.Not.Contain("A2"));
    }

    [TestCase("EventIsland", "Fog 2", 25, TestName = "the common row serves an island without one")]
    [TestCase(Name, "Fog 2", 10, TestName = "an island with a row never asks the common one")]
    [TestCase(Name, "Fog 3", 40, TestName = "its own row holds")]
    public void FogRewards(string secondRow, string area, int energy)
    {
        using var holm = new HolmStage();
        // Energy of 10 stands in neither row: it is what comes back when the island's own row
        // lacks the area, although the common row offers 25 for it.
        EventChangeManager.Instance.FogRewards =
        [
            new() { Name = "EventIsland", FogUnlockRewardList = [new() { FogUid = "Fog 2", UnlockReward = 25 }] },
            new() { Name = secondRow, FogUnlockRewardList = [new() { FogUid = "Fog 3", UnlockReward = 40 }] },
        ];
        Assert.That(EventChangeManager.Instance.GetEventFogClearReward(area), Is.EqualTo(energy));
    }
}
