/*
 * Checks which messages start which offers, when their windows open by themselves, and when their
 * records end, vanish or start anew. Tests raise a trigger through Send, Shortage or OfferManager,
 * or add a record directly, and then move the clock with Wait or a restart at a later time.
 * Started tells which records exist, ended ones included, while Shown tells which window is open.
 * The two differ on purpose, since a window may come much later than its record. NextOffer bridges
 * that gap by giving the queue time and closing whatever stands in front.
 */
using CorvellGame;
using Engine.Assets;
using Game.Tests.Board;
using Game.Tests.Events;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Shop.Offers;

/// <summary>When offers come, go and come again.</summary>
public sealed class OfferTriggerTests : OfferFixture
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private static bool IsShopOpen => UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIShopLogic);

    /// <summary>
    /// Level 7 and level 8 behave alike until the first offer has ended. Only then does the higher
    /// level get the follower, while the lower one is sent to the shop.
    /// </summary>
    [Test]
    public void A_lack_of_energy_brings_an_offer_that_counts_down_and_on_another_day_its_follower([Values(7, 8)] int level)
    {
        Arrive(level);
        Shortage.OfEnergy();
        Stage.Run(4);
        // The record exists already, but the window keeps a delay: nothing after four seconds,
        // open within the next five.
        Assert.That((IsShopOpen, Shown), Is.EqualTo((false, (string?)null)));
        Stage.Run(5);
        Assert.That(Shown, Is.EqualTo(OfferNames.StarterEnergy));
        Game.CloseWindows();

        // The restart comes two hours later, and the countdown must go on from the first start
        // instead of beginning again.
        Game.Restart(at: EventStage.Monday.AddHours(2).AddSeconds(20));
        Stage.Run(5);
        Assert.That((Shown, Stage.Text($"{OfferNames.StarterEnergy}/Time")), Is.EqualTo(((string?)null, Utils.GetDayTimeText(Offer(OfferNames.StarterEnergy).Duration - 7230))));
        Shortage.OfEnergy();
        // While the offer is running it is not opened a second time, and a new lack leads to the
        // shop.
        Assert.That(IsShopOpen);
        Game.CloseWindows();

        Wait(TimeSpan.FromSeconds(Offer(OfferNames.StarterEnergy).Duration));
        Assert.That(Records.isOfferPass(OfferNames.StarterEnergy) && !Buttons.Contains(OfferNames.StarterEnergy));
        Shortage.OfEnergy();
        Assert.That((IsShopOpen, Records.isOfferExist(OfferNames.Energy)), Is.EqualTo((level == 7, level == 8)));
    }

    [Test]
    public void An_offer_whose_record_is_cleared_can_come_again()
    {
        Arrive();
        Shortage.OfEnergy();
        Records.PassOffer(OfferNames.StarterEnergy);
        // An ended offer leaves a record that blocks it. Clearing removes that record, and the
        // restart shows that the empty state was saved.
        Records.Clear();
        Game.Restart();
        Assert.That(Started, Is.Empty);
        Shortage.OfEnergy();
        Assert.That(Started, Is.EqualTo(OfferNames.StarterEnergy));
    }

    /// <summary>
    /// The border is 350 coins: with 349 the offer starts, with 350 the shop opens and no record is
    /// made.
    /// </summary>
    [TestCase(349, false)]
    [TestCase(350, true)]
    public void Who_has_coins_is_sent_to_the_shop(int coins, bool isSent)
    {
        Arrive();
        User.coin = coins;
        Shortage.OfEnergy();
        Assert.That((IsShopOpen, Started), Is.EqualTo((isSent, isSent ? "" : OfferNames.StarterEnergy)));
    }

    [Test]
    public void The_welcome_packs_come_once_each_at_its_level_and_after_the_one_before()
    {
        Arrive(level: 6);
        Assert.That(Reach(7), Is.Empty);
        Assert.That(Reach(8), Is.EqualTo("StarterPack1"));
        // Level 11 is reached while the first pack is still running, so the next one has to wait
        // for its end.
        Assert.That(Reach(11), Is.EqualTo("StarterPack1"));
        Wait(Day * 3);
        Assert.That(Started, Is.EqualTo("StarterPack1 StarterPack3"));
        Wait(Day * 3);
        Assert.That(Reach(14), Is.EqualTo("StarterPack1 StarterPack3"));
        Assert.That(Reach(15), Is.EqualTo("StarterPack1 StarterPack3 StarterPack4"));
        // Started keeps ended packs, so this shows that only the newest is still active.
        Assert.That(Records.GetAcitveAndNotEnd(), Is.EqualTo(["StarterPack4"]));

        // Adds just the experience missing to the given level, and runs three seconds so that the
        // triggers can act before the records are read.
        string Reach(int level)
        {
            DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(level) - User.exp, onlyData: false);
            Stage.Run(3);
            return Started;
        }
    }

    /// <summary>
    /// Each case names the message, its value, the level and the records expected afterwards. Where
    /// a list begins with StarterPack1, that pack has come by itself because the player stands at
    /// level 8.
    /// </summary>
    [TestCase("piece", "NPC_C4", 7, "")]
    [TestCase("piece", "NPC_C6", 7, "CompleteHero1")]
    [TestCase("piece", "NPC_D5", 7, "CompleteHero2")]
    [TestCase("piece", "NPC_E6", 7, "CompleteHero3")]
    [TestCase("piece", "NPC_F5", 7, "HeroBoost1")]
    [TestCase("piece", "Boost_WR", 7, "")]
    [TestCase("gone", "Boost_WR", 7, "RedWorkerPack")]
    [TestCase("event", "FastEnergy", 7, "FastEnergyPack")]
    [TestCase("event", "CoinSpeedUp", 7, "CoinSpeedUpPack")]
    [TestCase("event", "FastGrow", 7, "FastGrowPack")]
    [TestCase("event", "Chest", 7, "")]
    [TestCase("rush", "Chest", 7, "RushChestPack")]
    [TestCase("rush", "Order", 7, "RushOrderPack")]
    [TestCase("rush", "Merge", 7, "RushMergePack")]
    [TestCase("rush", "Gnome", 7, "RushGnomePack1")]
    [TestCase("rush", "TutorialIsland_event", 7, "EventIsland_Pack")]
    [TestCase("lack", "EventEnergy", 7, "")]
    [TestCase("lack", "EventEnergy", 8, "StarterPack1 EventEnergy_Pack1")]
    [TestCase("lack", "CrystalsAndCoins", 7, "")]
    [TestCase("lack", "CrystalsAndCoins", 8, "StarterPack1 EventSupply_Pack")]
    [TestCase("last day", "Fog 1", 7, "")]
    [TestCase("last day", "Fog 2", 7, "EventDash_Pack")]
    [TestCase("order", "", 8, "")]
    [TestCase("order", "", 9, "OrderResourcePack1")]
    [TestCase("order", "", 13, "OrderResourcePack2")]
    [TestCase("order", "", 18, "OrderResourcePack3")]
    public void Each_offer_starts_once_by_its_message(string message, string value, int level, string started)
    {
        Arrive(level);
        Send(message, value);
        // The repetition must change nothing: a uid that appeared twice in Started would fail the
        // comparison.
        Send(message, value);
        Assert.That(Started, Is.EqualTo(started));
    }

    [Test]
    public void A_rush_brings_its_offer_at_the_first_step_and_takes_it_along_with_its_window()
    {
        Arrive(extras: EventCalendar.RushExtra);
        // An offer that has nothing to do with the rush is begun as well, to show later that only
        // the rush's own offer is taken away.
        OfferDemo.Begin("StarterPack1");
        Game.Restart(at: EventStage.Monday.AddDays(2));
        Game.CloseWindows();
        // The rush has begun by now, but before its first step it brings no offer.
        Assert.That(Started, Is.EqualTo("StarterPack1"));
        EventStage.Reach(1);
        // Other windows may stand before the offer. Each try closes the one in front, spares the
        // main frame, and gives the next one three seconds. Ten tries keep a missing offer from
        // looping forever.
        for (int tries = 0; tries < 10 && Shown is null; tries++)
        {
            UIBase? front = LayerManager.Instance.GetFrontWindow();
            if (front != null && front is not UIFrameLogic)
                front.OnClose();
            Stage.Run(3);
        }
        Assert.That(Shown, Is.EqualTo("RushChestPack"));

        DataRush.Instance.ResetData(clearActivity: true, clearEvent: false);
        // The expectation below has to hold after a repeated reset too.
        DataRush.Instance.ResetData(clearActivity: true, clearEvent: false);
        Stage.Run(1);
        // The window closes and the record goes with it, while the unrelated offer remains.
        Assert.That((Shown, Started), Is.EqualTo(((string?)null, "StarterPack1")));
    }

    [Test]
    public void The_offers_of_an_event_island_have_buttons_only_there_and_go_with_it()
    {
        Arrive();
        foreach (string uid in OfferNames.OfEventIsland.Append("StarterPack1"))
            OfferDemo.Begin(uid);
        // All four offers have records, but on the main island only the ordinary one has a button.
        Assert.That(Buttons, Is.EqualTo(["StarterPack1"]));
        GameManager.Instance.SwapLand("TutorialIsland_event");
        Assert.That(Buttons, Is.EqualTo([OfferNames.FirstEventEnergy, OfferNames.SecondEventEnergy, OfferNames.EventSupply]));
        DataRush.Instance.ResetData(clearActivity: false, clearEvent: true);
        // The event offers lose their records. StarterPack1 keeps its own, yet has no button, as
        // nobody has travelled back.
        Assert.That((Started, Buttons.Count()), Is.EqualTo(("StarterPack1", 0)));
    }

    [Test]
    public void An_offer_whose_turn_comes_on_a_trip_waits_for_the_return_unless_its_boost_day_is_over()
    {
        Arrive();
        // Tied to a boost day that is not running, and added first, so it would come before the
        // other offer if it were not dropped.
        Records.AddNewOffer(Offer("FastGrowPack"), BoostDay.FastGrow.Name);
        Records.AddNewOffer(Offer("RushChestPack"), "");
        GameManager.Instance.SwapLand("TutorialIsland_event");
        Assert.That(NextOffer(), Is.Null);
        GameManager.Instance.SwapLand(GameManager.MainLand);
        // The offer skipped during the trip was kept, and the one before it in line is passed
        // over.
        Assert.That(NextOffer(), Is.EqualTo("RushChestPack"));
    }

    [Test]
    public void An_offer_that_was_opened_by_its_button_does_not_open_by_itself_too()
    {
        Arrive();
        EventDefine.NEW_PIECE_UNLOCKED.Send("NPC_C6");
        // Runs single frames to catch the moment when the button is there but the window is not.
        // The limit of 1000 ends the loop if no button ever comes, and the click below then has
        // nothing to hit.
        for (int i = 0; i < 1000 && !Buttons.Any(); i++)
            Stage.Frame();
        Assert.That(Shown, Is.Null);
        // Started serves as the name of the button, which works because exactly one record exists.
        Click($"{Started}/PurchaseBtn");
        Assert.That(Shown, Is.EqualTo(Started));
        Click("CloseBtn");
        Assert.That(NextOffer(), Is.Null);
        Game.Restart();
        // That the window was opened by hand must be remembered across a restart as well.
        Assert.That(NextOffer(), Is.Null);
    }

    [Test]
    public void An_offer_that_shows_nothing_but_its_window_outlasts_a_kill_before_that_opens()
    {
        Arrive();
        Records.AddNewOffer(Offer("RushChestPack"), "");
        // The game is killed while the window is still waiting, so the record alone has to bring
        // it back.
        Game.Restart();
        Assert.That(NextOffer(), Is.EqualTo("RushChestPack"));
        Game.Restart();
        // Once shown, it must not return at the next start.
        Assert.That(NextOffer(), Is.Null);
    }

    [TestCase("StarterPack1", "nothing")]
    [TestCase("StarterPack1", "a kill")]
    [TestCase("StarterPack1", "a trip")]
    [TestCase("RedWorkerPack", "nothing", TestName = "An offer that may come again is still shown too if it ran out while the game was closed")]
    public void An_offer_that_ran_out_while_the_game_was_closed_is_still_shown_once_whatever_comes_before_its_window(string uid, string comes)
    {
        Arrive();
        Records.AddNewOffer(Offer(uid), "");
        Game.Restart(at: EventStage.Monday.AddDays(21));
        // The offer has ended during the three weeks away, and its window has not opened yet at
        // this point.
        Assert.That((Records.isOfferPass(uid), Shown), Is.EqualTo((true, (string?)null)));
        if (comes == "a kill")
        {
            Game.Restart();
        }
        else if (comes == "a trip")
        {
            GameManager.Instance.SwapLand("TutorialIsland_event");
            // On the trip the window stays back without being used up, as the return shows.
            Assert.That(NextOffer(), Is.Null);
            GameManager.Instance.SwapLand(GameManager.MainLand);
        }
        Assert.That(NextOffer(), Is.EqualTo(uid));
        Game.Restart();
        // Whatever came before, the window is shown a single time.
        Assert.That(NextOffer(), Is.Null);
    }

    [Test]
    public void A_lack_of_event_energy_brings_a_pack_then_the_shop_and_after_its_end_the_smaller_pack()
    {
        Arrive(level: 8);
        OfferManager.Instance.ShowEventEnergyPack();
        Stage.Run(1);
        Assert.That((Shown, IsShopOpen), Is.EqualTo((OfferNames.FirstEventEnergy, false)));
        Click("CloseBtn");
        OfferManager.Instance.ShowEventEnergyPack();
        // The first pack is still running after its window was closed, so the second request opens
        // the shop.
        Assert.That(IsShopOpen);
        Game.CloseWindows();
        Wait(TimeSpan.FromSeconds(Offer(OfferNames.FirstEventEnergy).Duration));
        OfferManager.Instance.ShowEventEnergyPack();
        Stage.Run(1);
        // Only the end of the first pack makes way for the second.
        Assert.That((Shown, IsShopOpen), Is.EqualTo((OfferNames.SecondEventEnergy, false)));
    }

    [TestCase("too low a level")]
    [TestCase("the pack was bought today")]
    [TestCase("all are switched off")]
    public void A_lack_of_event_energy_that_no_offer_answers_leads_to_the_shop(string reason)
    {
        Arrive(level: reason == "too low a level" ? 7 : 8);
        if (reason == "the pack was bought today")
        {
            OfferDemo.Begin(OfferNames.FirstEventEnergy);
            // The purchase is recorded directly, without the store, since only the record matters
            // here.
            Records.BuyOffer(OfferNames.FirstEventEnergy);
        }
        else if (reason == "all are switched off")
        {
            SwitchOffAll();
        }
        OfferManager.Instance.ShowEventEnergyPack();
        Assert.That(IsShopOpen);
    }

    /// <summary>
    /// The last value is how many active records the uid has after the second message. A zero also
    /// means that the first run is over by then. With 31 days the clock is on the 11th again, which
    /// doesn't count as another day.
    /// </summary>
    [TestCase("gone", "Boost_WR", 7, 0.6, 0)]
    [TestCase("gone", "Boost_WR", 7, 1, 1)]
    [TestCase("gone", "Boost_WR", 7, 31, 0, TestName = "the same day of the next month is no other day")]
    [TestCase("piece", "NPC_C6", 7, 2, 0)]
    [TestCase("order", "", 9, 0.5, 0)]
    [TestCase("order", "", 9, 1, 1)]
    public void An_offer_that_repeats_comes_again_on_another_day(string message, string value, int level, double days, int running)
    {
        Arrive(level);
        Send(message, value);
        // One message has made one record, so Started is a single uid here.
        string uid = Started;
        Wait(Day * days);
        Send(message, value);
        Assert.That(Records.GetAcitveAndNotEnd().Count(other => other == uid), Is.EqualTo(running));
    }

    [Test]
    public void A_larger_order_pack_comes_again_only_at_the_second_request()
    {
        Arrive(level: 13);
        Send("order", "");
        Wait(Day / 4);
        Wait(Day);
        Send("order", "");
        // On the new day the first request is only counted; the next one starts the pack.
        Assert.That(OfferNames.ForOrders.Where(Records.isOfferExist), Is.Empty);
        Send("order", "");
        Assert.That(OfferNames.ForOrders.Where(Records.isOfferExist), Is.EqualTo([OfferNames.ForOrders[1]]));
    }

    [Test]
    public void No_second_offer_for_a_character_starts_while_one_is_shown()
    {
        Arrive();
        OfferDemo.Show("CompleteHero2");
        // The same message starts CompleteHero3 at this level when no other character's offer is
        // shown.
        Send("piece", "NPC_E6");
        Assert.That(Started, Is.EqualTo("CompleteHero2"));
    }

    /// <summary>
    /// An entry with Activate 1 switches its group on, and an offer that no readable entry names
    /// stays off. If a uid is named twice the first entry counts, so 0 before 1 means off. Entries
    /// that are null or have no group are skipped, and text that can't be read leaves the offers
    /// on.
    /// </summary>
    [TestCase("[{\"OfferGroup\":[\"RedWorkerPack\"],\"Activate\":0},{\"OfferGroup\":[\"RedWorkerPack\"],\"Activate\":1}]", "")]
    [TestCase("[{\"OfferGroup\":[\"HeroBoost1\"],\"Activate\":1}]", "")]
    [TestCase("[null,{\"OfferGroup\":[\"RedWorkerPack\"],\"Activate\":1}]", "RedWorkerPack")]
    [TestCase("[{\"OfferGroup\":null},{\"OfferGroup\":[\"RedWorkerPack\"],\"Activate\":1}]", "RedWorkerPack")]
    [TestCase("{nonsense", "RedWorkerPack")]
    public void The_remote_switch_decides_if_it_can_be_read(string remote, string started)
    {
        Arrive();
        // The remote value is kept before the restart, so that the game starts with it.
        EventStage.KeepRemote((FireBaseDefine.RemoteConfigOfferSwitch, remote));
        Game.Restart();
        Send("gone", "Boost_WR");
        Assert.That(Started, Is.EqualTo(started));
    }

    [Test]
    public void A_saved_offer_that_the_table_lacks_shows_nothing()
    {
        Arrive();
        // The copy has a uid that the table doesn't know, as a save would have after an offer was
        // removed from it.
        Records.AddNewOffer(Offer("StarterPack1") with { Uid = "Dropped" }, "");
        // Holds the saved form fast: both states are written as numbers, in this order, at the end
        // of the record.
        Assert.That(Json.Write(Records.GetOfferData()), Does.Contain("\"buyOfferState\":0,\"endOfferState\":0}"));
        Game.Restart();
        Stage.Run(8);
        Windows.GemShop().Open();
        Stage.Run(1);
        // Neither a window nor a button nor a card in the gem shop may come from the unknown uid.
        Assert.That((Shown, Buttons.Count(), Stage.All<UIGemShopItemBigLogic>().Count), Is.EqualTo(((string?)null, 0, 0)));
    }

    /// <summary>
    /// Translates the short words of the test cases into the game's own events. The value is passed
    /// on where the event carries one.
    /// </summary>
    private static void Send(string message, string value)
    {
        switch (message)
        {
            case "piece":
                EventDefine.NEW_PIECE_UNLOCKED.Send(value);
                break;
            case "gone":
                EventDefine.PIECEDISAPPEAR.Send(value);
                break;
            case "event":
                EventDefine.EVENTTYPE.Send(value);
                break;
            case "rush":
                // A rush of an event island uses a slot of its own. The slot is filled before the
                // step is added, with an end 60 seconds ahead, so that the step belongs to a
                // running rush.
                RushDataSave slot = GameManager.Instance.IsExistActivityNotMain(value) ? DataRush.Instance.EventSlot : DataRush.Instance.MainSlot;
                (slot.currentRush, slot.startTime, slot.endTime) = (value, Utils.GetTimeStamp(), Utils.GetTimeStamp() + 60);
                DataRush.Instance.AddRushStep(1, slot);
                break;
            case "lack":
                EventDefine.LACKOFRESOUCE.Send(value);
                break;
            case "last day":
                // Here the value is the area already cleared on the island, not the text of the
                // message: "Fog 2" brings the offer, "Fog 1" doesn't.
                ShopManager.Instance.Island = new ScriptedIsland(knownChest: null) { ClearedAreas = { value } };
                EventDefine.EVENTREMAINDATE.Send("Coins");
                break;
            // Stands for "order", and ignores the value. A misspelt word in a test case would end
            // up here too, without an error.
            default:
                EventDefine.ORDER_OFFER_CONDITION.Send();
                break;
        }
    }

    /// <summary>
    /// Returns the next offer that opens by itself, or null if all windows are closed and none has
    /// come. The offer's window is left open.
    /// </summary>
    private string? NextOffer()
    {
        Stage.Run(5);
        // Closing stops as soon as an offer is shown, otherwise its window would be closed as
        // well.
        Game.CloseWindows(until: () => Shown is not null);
        return Shown;
    }
}
