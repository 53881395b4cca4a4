/*
 * Drives purchases through the windows, the button and the gem shop, and compares what was shown
 * with what the player then owns. Most tests take a snapshot of Owned, start an offer with
 * OfferDemo, pay through Buy or Stage.Purchase, and read the difference with GainedSince.
 * ShownGoods and GainedSince both write goods as an amount and a picture name, so their lists can
 * be compared directly. The snapshot has to come before the payment but after any change a test
 * makes to the stock itself. Several tests restart the game afterwards, because a purchase must
 * survive a kill and must not be delivered twice.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Shop.Offers;

/// <summary>The windows of offers, and that a paid offer gives once what they have shown.</summary>
public sealed class OfferPurchaseTests : OfferFixture
{
    private const string Welcome = "StarterPack1";
    private const string OnlyNow = "RushGnomePack1";
    /// <summary>
    /// Begun by hand at level 7, though its own message would start it only at a higher level.
    /// </summary>
    private const string Larder = "OrderResourcePack3";

    /// <summary>Wallet, larder and ships, by the name of each thing's picture.</summary>
    private static Dictionary<string, int> Owned => new(new Dictionary<string, int> { ["img_coin"] = User.coin, ["img_diamond"] = User.crystal, ["img_energy"] = User.curEnergy }
        .Concat(User.orders.Concat(DataShip.Instance.GetShipList().SelectMany(ship => ship.loots)).Select(stock => KeyValuePair.Create(PictureOf(stock.Key), stock.Value)))
        .AggregateBy(thing => thing.Key, 0, (sum, thing) => sum + thing.Value));

    /// <summary>The goods in all open windows, such as "60 img_diamond".</summary>
    private List<string> ShownGoods =>
    [
        .. Stage.All<RewardSlot>().Where(slot => slot.Host.GetInParents<UIBase>() is UIPurchasePackageLogic or UIPurchasePackagePopupLogic or UIGemShopLogic)
            .Select(slot => $"{slot.Amount.Text[1..].Replace(",", "", StringComparison.Ordinal)} {slot.Icon.Sprite?.Name}"),
    ];

    /// <summary>
    /// The same popup also tells of cancelled and failed purchases, so its presence alone proves
    /// nothing and the text has to match. The count comes first so that the text is read only while
    /// a popup exists.
    /// </summary>
    private bool IsThanked => Stage.All<UIPurchasePackagePopupLogic>().Count > 0 && Stage.Text("UIPurchasePackagePopup/Content") == Texts.Get("window.offer.buy.success");

    [Test]
    public void Every_pack_gives_what_its_window_has_shown()
    {
        Arrive();
        // An empty list keeps offers from starting by their own triggers, while OfferDemo.Show can
        // still open each one in the loop.
        SwitchOffAll();
        User.curEnergy = 1000;
        LackIngredients();
        // Offers without conditions are left out of the round.
        foreach (OfferObject offer in OfferManager.Instance.offerObjects.Where(offer => offer.Conditions.Count > 0))
        {
            // The goods of an earlier order pack would otherwise fill the lack that the next one
            // is to answer. This comes before the snapshot, or the removed stock would distort the
            // gains.
            User.orders.Clear();
            Dictionary<string, int> before = Owned;
            OfferDemo.Show(offer.Uid);
            Stage.Run(1);
            // No event island runs, so its energy comes as ordinary energy.
            List<string> shown = ShownGoods.ConvertAll(thing => thing.Replace("img_energy_event", "img_energy", StringComparison.Ordinal));
            // A slot that is missing or doubled is caught here, before the purchase, and the uid
            // names the pack in the failure message.
            Assert.That(shown, Has.Count.EqualTo(offer.RewardsDef.Count), offer.Uid);
            Buy("BuyBtn");
            // One comparison covers the thanks, the closed offer window, the record of the
            // purchase and the vanished button.
            Assert.That((IsThanked, Shown, Records.isOfferBuy(offer.Uid), Buttons.Count()), Is.EqualTo((true, (string?)null, true, 0)), offer.Uid);
            // The offer window is closed by now, so these goods are read from the thanks popup and
            // must keep the same order.
            Assert.That(ShownGoods, Is.EqualTo(shown), offer.Uid);
            Click("OkBtn");
            // A reward without an icon of its own counts as a piece, and pieces are announced by
            // the ship window. Order packs are excepted, even where their rewards have no icon.
            bool hasPieces = !OrderPacks.Has(offer.Uid) && offer.RewardsDef.Any(thing => thing.RewardIcon.Length == 0);
            // Closing the windows also clears the stage for the next pack in the loop.
            Assert.That(Game.CloseWindows().Contains(ModuleEnum.UIShipRewardLogic), Is.EqualTo(hasPieces), offer.Uid);
            Assert.That(GainedSince(before), Is.EquivalentTo(shown), offer.Uid);
        }
    }

    /// <summary>
    /// Both cases end in a kill after the tap: in one the store has paid but the thanks are not
    /// confirmed, in the other the answer is still open.
    /// </summary>
    [TestCase(TestStoreChoice.Buy, TestName = "killed with the thanks open")]
    [TestCase(TestStoreChoice.NoAnswer, TestName = "killed before the store has answered")]
    public void An_order_pack_of_the_gem_shop_gives_what_was_lacking_at_the_tap(TestStoreChoice choice)
    {
        Arrive();
        LackIngredients();
        OfferDemo.Begin(Larder);
        Dictionary<string, int> before = Owned;
        Windows.GemShop().Open();
        Stage.Run(1);
        List<string> shown = ShownGoods;
        // The pack leads with the two missing ingredients, in either order. Splitting "60
        // img_diamond" at the space leaves the picture name.
        Assert.That(shown.Take(2).Select(thing => thing.Split(' ')[1]), Is.EquivalentTo([PictureOf("PR_A5"), PictureOf("PR_C5")]));
        Buy("Pack1/BtnBuy", choice);
        // The waiting dish is put to work after the tap, so goods worked out anew at delivery
        // could differ from those that were shown.
        DataGameOrder.Instance.MakeOrder("RC_K", castTime: 600, Utils.GetTimeStamp());
        Game.Restart();
        // The second restart would reveal a delivery that is repeated at each start.
        Game.Restart();
        Assert.That(GainedSince(before), Is.EquivalentTo(shown));
        Assert.That(Records.isOfferBuy(Larder));
    }

    [Test]
    public void An_order_pack_that_nothing_lacks_stays_closed_until_its_button_or_the_gem_shop_sells_it_filled_from_the_table()
    {
        Arrive();
        OfferDemo.Begin(Larder);
        // No dish waits in this test, so even a direct request must not open the window.
        Records.OpenOffer(Larder);
        Stage.Run(1);
        Assert.That(Shown, Is.Null);
        Click($"{Larder}/PurchaseBtn");
        Assert.That((Shown, ShownGoods.Count), Is.EqualTo((Larder, Offer(Larder).RewardsDef.Count)));
        Click("CloseBtn");
        Dictionary<string, int> before = Owned;
        int refreshed = 0;
        EventDefine.ORDER_REWARD_UPDATE_ITEM.Listen(() => refreshed++);
        Windows.GemShop().Open();
        Stage.Run(1);
        Buy("Pack1/BtnBuy");
        Assert.That(Stage.All<UIGemShopItemBigLogic>(), Is.Empty);
        // Stage.Click is used instead of Click, which would run the stage for 1.2 seconds and
        // could skip the short state checked next.
        Stage.Click("OkBtn");
        Canvas orders = Stage.Find<Canvas>("UIFrame/Order");
        // The order canvas has its own sorting only for a while after the tap. Two seconds later
        // it must be given back, with exactly one refresh and the gem shop closed.
        Assert.That(orders.OwnSorting);
        Stage.Run(2);
        Assert.That((orders.OwnSorting, refreshed, Stage.All<UIGemShopLogic>().Count), Is.EqualTo((false, 1, 0)));
        // With nothing lacking, the goods are those of the table, so the expectation is built from
        // RewardsDef and not from a window.
        Assert.That(GainedSince(before), Is.EquivalentTo(Offer(Larder).RewardsDef.Select(thing => $"{thing.Amount} {OfferReward.Shown(thing).Picture?.Name}")));
    }

    [Test]
    public void Cooking_while_another_dish_lacks_ingredients_opens_an_order_pack_over_the_kitchen()
    {
        Arrive(level: 9);
        // Stocks exactly what the first dish needs of this ingredient, so that it can be cooked
        // while the second dish still lacks its own.
        DataUser.Instance.UpdateOrderPrices("PR_C5", BoardStage.Needed("RC_A", "PR_C5"));
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        LackIngredients();
        Windows.Order().Open();
        Stage.Run(1);
        Click("BtnMake/Click");
        Assert.That(Shown, Is.EqualTo(OfferNames.ForOrders[0]));
        Buy("UIPurchasePackage/BuyBtn");
        Assert.That(IsThanked);
    }

    [Test]
    public void A_pack_that_is_paid_late_arrives_though_it_was_switched_off_and_has_run_out()
    {
        Arrive();
        OfferObject offer = OfferDemo.Show(Welcome);
        // The expected total is fixed before the payment. Single also demands that the pack has
        // exactly one crystal reward.
        int gems = User.crystal + offer.RewardsDef.Single(thing => thing.Currency == "Crystals").Amount;
        Stage.Run(1);
        Buy("BuyBtn", TestStoreChoice.AnswerLate);
        Stage.Run(6);
        Click("CloseBtn");
        SwitchOffAll();
        // The offer is switched off and ended while the store still owes its answer, so delivery
        // can't depend on the offer being active.
        Records.PassOffer(Welcome);
        Stage.Run(15);
        Assert.That((IsThanked, User.crystal), Is.EqualTo((true, gems)));
        Game.Restart();
        // The same gem total and the single ship show that the restart has not delivered the pack
        // again.
        Assert.That((User.crystal, Stage.All<UIShipLogic>().Count, Records.isOfferBuy(Welcome)), Is.EqualTo((gems, 1, true)));
    }

    [Test]
    public void The_goods_of_an_event_island_go_there()
    {
        Arrive();
        // The island starts with no energy, so its energy afterwards is the delivered amount
        // itself.
        var holm = new ScriptedIsland(knownChest: null) { curEnergy = 0 };
        ShopManager.Instance.Island = holm;
        Dictionary<string, int> before = Owned;
        OfferObject offer = OfferDemo.Begin(OfferNames.FirstEventEnergy);
        Stage.Purchase(offer.PurchaseKey);
        Stage.Run(2);
        Click("OkBtn");
        Assert.That((holm.curEnergy, holm.Ships.Single().loots.Keys.Single()), Is.EqualTo((offer.RewardsDef[0].Amount, offer.RewardsDef[1].Currency)));
        // Nothing may reach the ordinary wallet, larder or ships as well.
        Assert.That(GainedSince(before), Is.Empty);
    }

    [TestCase(0, true)]
    [TestCase(4, false, TestName = "an island that waits only for its last window gets nothing")]
    public void The_goods_of_an_event_island_go_there_only_while_it_runs(int daysLater, bool isRunning)
    {
        Arrive(extras: EventCalendar.RushExtra);
        DataRush.Instance.CreateNewActivityTest(DataRush.TutorialIsland);
        // Set before the snapshot, so that these 1000 don't count as a gain.
        DataUser.Instance.UpdateEnergy(1000, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        Dictionary<string, int> before = Owned;
        OfferObject offer = OfferDemo.Begin(OfferNames.FirstEventEnergy);
        Stage.Purchase(offer.PurchaseKey, TestStoreChoice.NoAnswer);

        // The purchase is still unanswered, so it is settled after this restart, when the island
        // either runs (0 days) or has ended (4 days).
        Game.Restart(at: Stage.Now.AddDays(daysLater));

        (CurrencyObject energy, CurrencyObject piece) = (offer.RewardsDef[0], offer.RewardsDef[1]);
        Assert.That(IAPManager.Instance.HasProduct(offer.PurchaseKey));
        // While the island runs, the main stock gains nothing. Afterwards the event energy arrives
        // as ordinary energy and the piece comes to the main island.
        Assert.That(GainedSince(before), Is.EquivalentTo(isRunning ? [] : (string[])[$"{energy.Amount} img_energy", $"{piece.Amount} {PictureOf(piece.Currency)}"]));
    }

    [Test]
    public void An_unanswered_order_pack_keeps_its_goods_when_another_one_is_tapped()
    {
        Arrive();
        LackIngredients();
        Dictionary<string, int> before = Owned;
        OfferDemo.Show(Larder);
        Stage.Run(1);
        List<string> shown = ShownGoods;
        Buy("BuyBtn", TestStoreChoice.NoAnswer);
        Stage.Run(6);
        Click("CloseBtn");
        OfferObject other = OfferDemo.Begin(OfferNames.ForOrders[0]);
        // Stands in for a tap on the second pack by keeping goods for it directly. The with
        // expression copies each reward, so the table stays as it is, and PR_K5 would be visible
        // if it replaced the first pack's goods.
        OrderPacks.KeepForOrder(other, other.RewardsDef.Select(thing => thing with { Currency = "PR_K5" }));

        Game.Restart();

        Assert.That(GainedSince(before), Is.EquivalentTo(shown));
    }

    [Test]
    public void On_a_full_board_the_ship_of_a_pack_waits()
    {
        Arrive();
        BoardStage.FillUp();
        OfferObject offer = OfferDemo.Begin(Welcome);
        Stage.Purchase(offer.PurchaseKey);
        // Taken after the payment: the ship's load already counts as owned, so from here on
        // nothing may change.
        Dictionary<string, int> delivered = Owned;
        Game.Restart();
        Game.CloseWindows();

        // Press and release at the ship's place on the screen make a tap on it, which would unload
        // it if the board had room.
        Stage.Press(BoardStage.ScreenPlace(Stage.All<UIShipLogic>().Single().Transform.Position));
        Stage.Release();
        Stage.Run(2);

        // The number of kinds is compared too, because GainedSince doesn't notice a thing that has
        // vanished completely.
        Assert.That((Stage.All<UIShipLogic>().Count, GainedSince(delivered).Count, Owned.Count), Is.EqualTo((1, 0, delivered.Count)));
    }

    [Test]
    public void Buying_the_first_pack_of_a_rush_brings_the_second()
    {
        Arrive();
        OfferDemo.Show(OnlyNow);
        Stage.Run(1);
        Buy("BuyBtn");
        Click("OkBtn");
        Stage.Run(1);
        Click("ContinueBtn");
        Stage.Run(3);
        Assert.That(Shown, Is.EqualTo("RushGnomePack2"));
    }

    [Test]
    public void An_offer_that_is_bought_by_its_button_does_not_open_again_by_itself()
    {
        Arrive();
        // The copy without a delay makes the offer due at once, which gives an automatic opening
        // every chance to happen.
        Records.AddNewOffer(Offer(Welcome) with { ShowDelay = 0 }, "");
        Stage.Frame();
        Click($"{Welcome}/PurchaseBtn");
        Buy("BuyBtn");
        Click("OkBtn");
        // The list names each window that had to be closed, so a second opening of the offer would
        // appear in it.
        Assert.That(Game.CloseWindows(), Is.EqualTo([ModuleEnum.UIShipRewardLogic]));
    }

    [Test]
    public void An_offer_that_runs_out_behind_another_window_does_not_open_after_it()
    {
        Arrive();
        Windows.Setting().Open();
        Records.AddNewOffer(Offer(Welcome) with { ShowDelay = 0 }, "");
        // The offer ends a minute before the settings window is closed, so its turn comes too
        // late.
        Wait(TimeSpan.FromSeconds(Offer(Welcome).Duration + 60));
        Assert.That(Game.CloseWindows(), Is.EqualTo([ModuleEnum.UISettingLogic]));
    }

    /// <summary>
    /// The last value is what the purchase report carries as "succeed": 2 for a cancelled purchase
    /// and 0 for a failed one.
    /// </summary>
    [TestCase(TestStoreChoice.NotNow, "window.purchase.cancel.text", "2")]
    [TestCase(TestStoreChoice.Fail, "window.offer.buy.fail", "0")]
    public void What_was_not_paid_says_so_and_stays_on_offer(TestStoreChoice choice, string sentence, string reported)
    {
        Arrive();
        Dictionary<string, int> before = Owned;
        OfferDemo.Show(Welcome);
        Stage.Run(1);
        Buy("BuyBtn", choice);
        Assert.That(Stage.Text("UIPurchasePackagePopup/Content"), Is.EqualTo(Texts.Get(sentence)));
        Click("OkBtn");
        Assert.That(Reports.Last("purchase_event"), Does.Contain($"\"id\":\"{Welcome}\"").And.Contain($"\"succeed\":\"{reported}\""));
        // Confirming the message leads back to the offer, with nothing gained.
        Assert.That((Shown, GainedSince(before).Count), Is.EqualTo((Welcome, 0)));
        Click("CloseBtn");
        Assert.That((Shown, Buttons.Single()), Is.EqualTo(((string?)null, Welcome)));
    }

    [Test]
    public void An_offer_without_a_duration_has_no_button_and_asks_before_it_goes()
    {
        Arrive();
        OfferDemo.Show(OnlyNow);
        Stage.Run(1);
        Click("CloseBtn");
        Click("StayBtn");
        Assert.That((Shown, Buttons.Count(), Records.isOfferPass(OnlyNow)), Is.EqualTo((OnlyNow, 0, false)));
        Click("CloseBtn");
        Click("LeaveBtn");
        // Leaving ends the offer for good, and the zero shows that no other window is queued
        // behind it.
        Assert.That((Shown, Records.isOfferPass(OnlyNow), UIManager.Instance.WaitOpenUICount()), Is.EqualTo(((string?)null, true, 0)));
    }

    [Test]
    public void The_gem_shop_shows_the_fullest_pack_first_and_drops_one_that_runs_out()
    {
        Arrive();
        // The smaller pack is begun first, so the order of starting can't explain why the other
        // one leads.
        OfferObject brief = OfferDemo.Begin("RedWorkerPack");
        OfferDemo.Begin(Welcome);
        Windows.GemShop().Open();
        Stage.Run(1);
        Assert.That(Stage.Text("Pack1/TitleText"), Is.EqualTo(Texts.Get(Offer(Welcome).Title)));
        Wait(TimeSpan.FromSeconds(brief.Duration));
        // The remaining card must also still carry the first name, Pack1.
        Assert.That(Stage.All<UIGemShopItemBigLogic>().Select(card => card.Name), Is.EqualTo(["Pack1"]));
    }

    [Test]
    public void The_suitcase_shows_the_keepsakes_of_the_next_character()
    {
        Arrive();
        PurchasePackageInfoDemo.FindFirstCharacters();
        OfferDemo.Show("CompleteHero1");
        Stage.Run(1);
        Click("RewardItem1/BtnQuest");
        Assert.That(Enumerable.Range(1, 4).Select(level => Stage.Find<Image>($"Item{level}/Icon").Sprite?.Name), Is.EqualTo(["NPC_D1", "NPC_D2", "NPC_D3", "NPC_D4"]));
        Assert.That(Stage.Text("Item3/Weight"), Does.StartWith("25.0"));
    }

    /// <summary>
    /// A thing without a picture keeps its id as its name, so it still has a key in Owned.
    /// </summary>
    private static string PictureOf(string obid) => SpritesManager.Instance.GetSpriteById(obid)?.Name ?? obid;

    /// <summary>
    /// A thing that was not owned before counts from zero: 40 before and 100 now give "60
    /// img_diamond". A loss that leaves an entry gives a negative amount, but an entry that is gone
    /// altogether is not listed.
    /// </summary>
    private static List<string> GainedSince(Dictionary<string, int> before) =>
        [.. Owned.Where(thing => thing.Value != before.GetValueOrDefault(thing.Key)).Select(thing => $"{thing.Value - before.GetValueOrDefault(thing.Key)} {thing.Key}")];

    /// <summary>
    /// No time is run between the tap and the store's answer, unlike after Click.
    /// </summary>
    private void Buy(string button, TestStoreChoice choice = TestStoreChoice.Buy)
    {
        Stage.Click(button);
        Stage.Choose(choice);
    }
}
