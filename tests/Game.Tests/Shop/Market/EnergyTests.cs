/*
 * Covers the energy tab of the shop: baskets that get dearer, the handful for the last coins,
 * energy for ads and the scratch tickets of the day's slots. Begin prepares a save, restarts at a
 * given hour and then attaches the listeners that fill _tips, _purchases and _tickets. Click waits
 * a second after each click, whereas tests of quick or interrupted play use Stage.Click or
 * Stage.Press. SetClock and Stage.Sleep lead over the borders of slots and days, on which prices,
 * tickets and red points depend.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Shop.Market;

/// <summary>The shop's tab of energy, its tickets, and the ways that lead there.</summary>
public sealed class EnergyTests
{
    /// <summary>
    /// The tile on which TapObstacle lays its obstacle and then taps it.
    /// </summary>
    private const int X = 27;
    private const int Y = 11;

    /// <summary>
    /// Filled by the listeners that Begin attaches, and cleared there too, so they hold only what
    /// happens after the start.
    /// </summary>
    private readonly List<string> _tips = [];
    private BoardStage _game = null!;
    private int _purchases;
    private int _tickets;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static Quillmere.Shop Basket => Article(ShopManager.BigEnergyPack);

    private static int FirstTicket => ConstantsManager.Instance.GetNumber("LotteryEnergyFirstTime");

    private Stage Stage => _game.Stage;

    /// <summary>
    /// Read from the screen at each use and in its order, so the same property shows the cards
    /// before and after a purchase.
    /// </summary>
    private IEnumerable<string> Cards => Stage.All<ShopItemCard>().Select(card => card.m_Name.Text);

    private bool HasBubble => UIFrameLogic.instance!.m_EnergyBubbleTip.Active;

    /// <summary>
    /// Arrows that belong to a piece on the board are left out; only those that point at the
    /// interface count.
    /// </summary>
    private bool HasArrow => Stage.All<Engine.Motion.Animator>().Any(animator => animator.Controller == "Arrowtip" && animator.Host.GetInParents<UIPiece>() == null);

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// At 15:00 no slot is open, so after the free ticket the player waits for the next one. At
    /// 13:00 a slot is open and the free ticket takes its place, so it counts as claimed.
    /// </summary>
    [TestCase(15, "common.button.wait", TestName = "A new player gets the basket and then the ticket for nothing")]
    [TestCase(13, "common.button.claimed", TestName = "An open slot is used up together with the first ticket")]
    public void NewPlayer(int hour, string afterwards)
    {
        Begin(hour, isNew: true);
        User.curEnergy = 0;
        TapObstacle();
        Assert.That(HasArrow);
        Click("AddEnergyBtn");
        // Until the free basket is taken, it is the only card.
        Assert.That(Cards, Is.EqualTo(Names(503000)));
        Assert.That(HasArrow);
        Click("Card1/BuyBtn");
        // The free basket fills the energy and closes the shop. It is not counted among the
        // baskets of the day, so it does not make the next ones dearer.
        Assert.That((User.curEnergy, DataUser.Instance.GetBigEnergyPackCount(), Stage.All<UIShopLogic>().Count, HasArrow), Is.EqualTo((Basket.Grant, 0, 0, false)));

        Click("AddEnergyBtn");
        Assert.That(Cards, Is.EqualTo(Names(501000, 503000)));
        Click("ClaimedBtn");
        Click("Item3/Gift");
        Click("UIEnergyActivity/CloseBtn");
        // Basket and ticket have both been paid out for no coins, and the basket does not count as
        // a purchase.
        Assert.That((User.curEnergy, User.coin, _purchases, _tickets), Is.EqualTo((Basket.Grant + FirstTicket, 0, 0, 1)));
        Assert.That(Cards, Is.EqualTo(Names(501000, 503000, 504000)));
        Assert.That((Stage.Text("ClaimedBtn/Text"), HasArrow), Is.EqualTo((Texts.Get(afterwards), false)));
    }

    [Test]
    public void ALackAndTheTaskOfTheTicketLeadToTheGiftThatWaits()
    {
        Begin(hour: 15, isNew: true);
        // Running out of energy leads to the free basket first. Only when that is taken does the
        // task of the ticket find the ticket's card.
        Shortage.OfEnergy();
        Stage.Run(1);
        Assert.That(Cards, Is.EqualTo(Names(503000)));
        Click("Card1/BuyBtn");

        TaskFinder.Show(QuestManager.Instance.quests.Values.First(task => task.subType == Define.QuestSubType.BONUS_ENERGY), Island);
        Stage.Run(1);
        Assert.That(Cards, Does.Contain(Names(501000).Single()));
    }

    [Test]
    public void BasketsGetDearerUntilMidnight()
    {
        Begin(hour: 15);
        (User.coin, User.curEnergy) = (100_000, 1000);
        Click("AddEnergyBtn");
        List<int> surcharges = [];
        for (int i = 0; i < 10; i++)
        {
            int coins = User.coin;
            string shown = Stage.Text("Card2/CoinBuyBtn/Amount");
            Click("Card2/CoinBuyBtn");
            // The price on the button, read before the click, must be the one that is taken.
            Assert.That(shown, Is.EqualTo($"{coins - User.coin:N0}"));
            surcharges.Add(coins - User.coin - ShopManager.Instance.originalPrice);
        }
        // Three baskets cost the original price, the next five 350 more, and from the ninth on the
        // surcharge is 700.
        Assert.That(surcharges, Is.EqualTo((int[])[0, 0, 0, 350, 350, 350, 350, 350, 700, 700]));
        Stage.Run(1.1f);
        Assert.That(Reports.Last("energy_get"), Does.Contain("\"change_type\":\"shop\"").And.Contain("\"user_island\""));
        Assert.That((User.curEnergy, _purchases), Is.EqualTo((1000 + (10 * Basket.Grant), 10)));
        Click("CloseBtn");
        // 24.1 is six minutes past midnight. The count of the day starts again, so the price is
        // back at its original.
        SetClock(24.1);
        Click("AddEnergyBtn");
        Assert.That(Stage.Text("Card2/CoinBuyBtn/Amount"), Is.EqualTo($"{ShopManager.Instance.originalPrice}"));
    }

    [Test]
    public void WhoClicksOnWithoutAPausePaysNoPriceAndNoCardThatHeHasNotSeen()
    {
        Begin(hour: 15);
        // Enough for the first three baskets and for the fourth, which costs 350 more, with 200
        // coins left over for a handful.
        int price = ShopManager.Instance.originalPrice;
        (User.coin, User.curEnergy) = ((4 * price) + 350 + 200, 1000);
        Click("AddEnergyBtn");
        // Where the handful's button will be, too, once there are four cards.
        Vector2 place = Stage.Where("Card2/CoinBuyBtn") + new Vector2(0.03f * Engine.Drawing.Screen.Size.X, 0);
        ClickOn();
        // Eight quick clicks buy only the three baskets at the price first shown. The clicks that
        // meet the raised price are ignored until the player has paused.
        Assert.That(User.coin, Is.EqualTo(price + 350 + 200));
        Stage.Run(1);
        ClickOn();
        // After a pause the fourth basket is bought. It leaves 200 coins, so the handful comes as
        // a fourth card, and the remaining clicks must not buy it yet.
        Assert.That((User.coin, Cards.Count()), Is.EqualTo((200, 4)));
        Stage.Run(1);
        ClickOn();
        Assert.That(User.coin, Is.LessThan(10));

        // Presses a fixed place and not a named button, so that it hits whatever has moved there,
        // at intervals too short to read a new price.
        void ClickOn()
        {
            for (int i = 0; i < 8; i++)
            {
                Stage.Press(place);
                Stage.Release();
                Stage.Run(0.1f);
            }
        }
    }

    [Test]
    public void WhoCannotPayForTheNextBasketIsOfferedAHandfulAndGetsWhatItsCardShows()
    {
        Begin(hour: 15);
        (User.coin, User.curEnergy) = (ShopManager.Instance.originalPrice + 349, 1000);
        Click("AddEnergyBtn");
        Click("Card2/CoinBuyBtn");
        Click("Card2/CoinBuyBtn");
        Assert.That((User.coin, _purchases), Is.EqualTo((349, 1)));
        Assert.That(_tips, Is.EqualTo([Texts.Get("tips.5")]));

        // The red point asks for the list again, at other coins.
        User.coin = 100;
        ShopManager.Instance.GetEnergySlots();
        User.coin = 349;
        Click("Card3/CoinBuyBtn");
        Click("Card3/CoinBuyBtn");
        // The handful gives the 69 energy of its card for 345 coins, although the list was asked
        // for at 100 coins in between. The 4 coins that are left buy nothing with the second
        // click.
        Assert.That((User.coin, User.curEnergy, _purchases), Is.EqualTo((4, 1000 + Basket.Grant + 69, 2)));
    }

    [TestCase(false, TestName = "An ad for energy pays, rests and comes back")]
    [TestCase(true, TestName = "An ad for energy pays after the shop has closed")]
    public void Ads(bool closes)
    {
        Begin(hour: 15);
        var ads = ScriptedAds.Install();
        User.curEnergy = 1000;
        Click("AddEnergyBtn");
        Click("AdBtn");
        if (closes)
            Click("CloseBtn");
        Stage.Run(1);
        ads.Finish();
        // The ad pays even if the shop was closed while it played, and it does not count as a
        // purchase.
        Assert.That((User.curEnergy, _purchases), Is.EqualTo((1000 + Article(ShopManager.EnergyForAd).Grant, 0)));
        if (closes)
            return;
        Stage.Run(1);
        Click("AdBtn");
        // During the rest after an ad the button starts no other one and only shows a tip. The
        // delay slept through below makes it ready again.
        Assert.That((ads.Playing, _tips.Single()), Is.EqualTo(((string?)null, Texts.Get("tips.11"))));
        Stage.Sleep(TimeSpan.FromSeconds(ADManager.Instance.GetVideoDelay(AdPlaces.EnergyShop)));
        Stage.Run(1);
        Assert.That(Stage.Text("AdBtn/Text"), Is.EqualTo(Texts.Get("window.ad.firefly.btn")));
    }

    [Test]
    public void ASlotIsScratchedOnceAndLookingCostsNothing()
    {
        Begin(hour: 12.5);
        User.curEnergy = 1000;
        Click("AddEnergyBtn");
        // The slot that is open at 12:30 ends at 14:00, so a little less than an hour and a half
        // is left.
        Assert.That(Stage.Text("BoxTime/Time"), Does.StartWith("01:29:5"));
        Click("ClaimedBtn");
        Click("UIEnergyActivity/CloseBtn");
        // Opening the ticket and closing it unscratched gives no energy and no tip, and the slot
        // can still be used.
        Assert.That((User.curEnergy, _tips.Count), Is.EqualTo((1000, 0)));

        Click("ClaimedBtn");
        Stage.Click("Item1/Gift");
        // The second click follows without a pause and must not pay again: one ticket is counted,
        // and the gain equals the amount shown.
        Stage.Click("Item1/Gift");
        Stage.Run(1);
        int won = User.curEnergy - 1000;
        Assert.That(ShopManager.Instance.GetLotteryObjectsWithMain().Select(row => row.Reward?.Amount), Does.Contain(won));
        Assert.That((Stage.Text("Item1/Amount"), _tickets), Is.EqualTo(($"x{won}", 1)));

        _game.Restart(isKilled: true);
        Click("AddEnergyBtn");
        Click("ClaimedBtn");
        // The used slot has been saved, so after a restart its button no longer opens the ticket.
        Assert.That(Stage.All<UIEnergyActivityLogic>(), Is.Empty);
    }

    [TestCase(0, "x15", TestName = "A drawn ticket keeps its prize")]
    [TestCase(1, "x100", TestName = "A ticket can be drawn anew by the remote column")]
    public void Redrawing(int toggle, string prize)
    {
        Begin(hour: 12.5);
        foreach (LotteryObject row in ShopManager.Instance.GetLotteryObjectsWithMain())
        {
            // Makes the draw certain: the row with 15 has the only weight in the normal columns,
            // and the row with 100 has it in the remote one. This changes the loaded rows, so it
            // must be done before the ticket is drawn.
            var weights = (IList<float>)row.Weights;
            for (int column = 0; column <= LotteryRules.RemoteColumn; column++)
                weights[column] = row.Reward?.Amount == (column == LotteryRules.RemoteColumn ? 100 : 15) ? 1 : 0;
        }
        Click("AddEnergyBtn");
        Click("ClaimedBtn");
        // 0 keeps the prize that was drawn when the ticket opened, 1 draws it again from the
        // remote column.
        Stage.All<UIEnergyActivityLogic>().Single().RefreshEnergyLottery(toggle);
        Click("Item1/Gift");
        Assert.That(Stage.Text("Item1/Amount"), Is.EqualTo(prize));
    }

    /// <summary>
    /// The slots behind these rows begin at 18:00 and at 8:00: from 16:30 it is an hour and a half,
    /// from 17:30 half an hour, and from 20:59 about eleven hours. The tip has its own wording
    /// below two hours and below one.
    /// </summary>
    [TestCase(20.99, "11:00:", "Next ticket in 11 hours")]
    [TestCase(16.5, "01:29:", "The next ticket comes within two hours.")]
    [TestCase(17.5, "29:", "The next ticket comes within the hour.")]
    public void ALockedTicketTellsWhenTheNextComes(double hour, string countdown, string tip)
    {
        Begin(hour);
        Click("AddEnergyBtn");
        Assert.That(Stage.Text("BoxTime/Time"), Does.StartWith(countdown));
        Click("WholeCard");
        Assert.That(_tips, Is.EqualTo([tip]));

        // Sleeps for just the time that the shop itself names, after which the ticket must be
        // ready to claim.
        Stage.Sleep(TimeSpan.FromSeconds(ShopManager.Instance.GetEnergySlots()!.Value.NextSeconds));
        Stage.Run(2);
        Assert.That(Stage.Text("ClaimedBtn/Text"), Is.EqualTo(Texts.Get("common.button.claim")));
    }

    [Test]
    public void KilledAfterTheTapTheTicketIsPaidOnce([Values(0.02f, 0.2f, 0.45f, 0.9f, 2.5f)] float seconds)
    {
        Begin(hour: 12.5);
        // The energy is brought to 1000 through the game's own update, because the balance has to
        // outlive the kill below and serves as the base of the sum.
        DataUser.Instance.UpdateEnergy(1000 - User.curEnergy, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        Click("AddEnergyBtn");
        Click("ClaimedBtn");
        // Stage.Click is needed here, as the second that Click waits would swallow the shortest of
        // the times at which the game is killed.
        Stage.Click("Item6/Gift");
        string shown = Stage.Text("Item6/Amount");
        Stage.Run(seconds);
        _game.Restart(isKilled: true);
        // Whenever the kill comes, the player must have the prize exactly once and the slot must
        // be marked as used.
        Assert.That(($"x{User.curEnergy - 1000}", DataShop.Instance.IsExist(1)), Is.EqualTo((shown, true)));
    }

    [TestCase(false, TestName = "A ticket pays after its interstitial")]
    [TestCase(true, TestName = "A ticket that is closed during its interstitial stays unused")]
    public void Interstitial(bool closes)
    {
        Begin(hour: 12.5, level: 7);
        ScriptedAds.Install();
        // Allows interstitials, so that one comes between the scratch and the prize.
        EventDefine.INSERT_AD_CONFIG.Send("""{"MaxLimit":5}""");
        User.curEnergy = 1000;
        Click("AddEnergyBtn");
        Click("ClaimedBtn");
        Stage.Click("Item1/Gift");
        // The second click falls into the interstitial. Closing the window gives up the scratch,
        // while a click on another field changes nothing.
        Stage.Click(closes ? "UIEnergyActivity/CloseBtn" : "Item2/Gift");
        Stage.Run(3);
        // Energy, used slot and counted ticket go together: a ticket that did not pay is not used
        // up.
        Assert.That((User.curEnergy > 1000, DataShop.Instance.IsExist(1), _tickets), Is.EqualTo((!closes, !closes, closes ? 0 : 1)));
    }

    [Test]
    public void AStartWithinASlotThatWasClaimedYesterdayAnnouncesItsTicket()
    {
        Begin(hour: 18.5);
        // Marks the slot that is open at 18:30 as claimed, so its red point has to go.
        DataShop.Instance.AddEnergyRewardIndex(2);
        EventDefine.SHOP_REDPOINT.Send();
        Stage.Frame();
        Assert.That(UIFrameLogic.instance!.m_EnergyRedPoint.Active, Is.False);

        Stage.Restart(isKilled: true);
        // The clock is moved between the restart and Arrive, so that the start itself finds
        // yesterday's claim. The same slot is open again today and must be announced.
        Stage.Now += TimeSpan.FromDays(1);
        _game.Arrive();
        Assert.That(UIFrameLogic.instance!.m_EnergyRedPoint.Active);
    }

    [Test]
    public void MidnightBringsBackThePointForFreeCoins()
    {
        Begin(hour: 22.9);
        // Uses up the free chests and the three ads for coins, since either would keep the red
        // point lit.
        MarketManager.Instance.GetMainSpecial().FindAll(row => row.IsFreeChest).ForEach(row => DataShop.Instance.UpdateCapacity(row.Uid));
        for (int i = 0; i < 3; i++)
            ADManager.Instance.UpdateDataVideo(AdPlaces.ShopFreeCoin);
        EventDefine.SHOP_REDPOINT.Send();
        Assert.That(UIFrameLogic.instance!.m_ShopRedPoint.Active, Is.False);

        // Less than a minute after midnight, and without a restart, the free things are back and
        // light the point.
        SetClock(24.01);
        Assert.That(UIFrameLogic.instance!.m_ShopRedPoint.Active);
    }

    /// <summary>
    /// The tip about missing energy comes in all four cases. The tab opens only if the shop is
    /// there and no free ticket waits, and the bubble needs both the shop and the ticket.
    /// </summary>
    [TestCase(true, false, true, TestName = "A cut without energy leads to the tab")]
    [TestCase(false, false, false, TestName = "A cut without energy leads nowhere before the shop has come")]
    [TestCase(true, true, false, TestName = "A cut without energy shows the bubble while the free ticket waits")]
    [TestCase(false, true, false, TestName = "The free ticket and the plus that leads to it wait for the shop")]
    public void Cutting(bool hasShop, bool holdsTicket, bool opens)
    {
        Begin(hour: 15);
        if (!hasShop)
            UIFrameLogic.instance!.HideShop();
        (User.curEnergy, User.freeScratchEnergyPack) = (0, holdsTicket);
        TapObstacle();
        Assert.That((HasBubble, UIFrameLogic.instance!.m_AddEnergyBtn.Active), Is.EqualTo((holdsTicket && hasShop, hasShop)));
        Click("UIRemoveObstacle/ClickBtn");
        Assert.That(_tips, Is.EqualTo([Texts.Get("tips.2")]));
        Assert.That(Cards, opens ? Does.Contain(Names(503000).Single()) : Is.Empty);
    }

    [Test]
    public void TheBubbleOfAnOpenSlotGoesByItselfAndComesOnlyAFewTimes()
    {
        Begin(hour: 15);
        User.freeEnergyPopupCount = 0;
        SetClock(18.5);
        // Waking up and the slot's own timer have each counted.
        User.freeEnergyPopupCount = 1;
        int times = 0;
        // Each round counts a bubble that is showing, waits until it has gone by itself and asks
        // for it again. The total must match the table's limit, which can be reached only while it
        // is not above the six rounds.
        for (int i = 0; i < 6; i++)
        {
            times += HasBubble ? 1 : 0;
            Stage.Run(ConstantsManager.Instance.GetNumber("FreeEnergyPopupDelay") + 1);
            Assert.That(HasBubble, Is.False);
            EventDefine.SHOP_REDPOINT.Send();
        }
        Assert.That(times, Is.EqualTo(ConstantsManager.Instance.GetNumber("FreeEnergyPopupCount")));
    }

    private static Quillmere.Shop Article(int uid) => ShopManager.Instance.GetShopEnergy().Single(item => item.uid == uid);

    private static IEnumerable<string> Names(params int[] uids) => uids.Select(uid => Texts.Get($"shop.name.{uid}"));

    /// <summary>Starts the game of a player who has the shop.</summary>
    private void Begin(double hour, bool isNew = false, int level = 4)
    {
        _game = new BoardStage();
        SaveLevel(level);
        DataQuest.Instance.CreateQuest("21_OpenChest", 1);
        DataQuest.Instance.SetQuestState("21_OpenChest", QuestStatus.Rewarded);
        (User.freebigEnergyPack, User.freeScratchEnergyPack, User.freeScratchArrow, User.coin) = (isNew, isNew, isNew, 0);
        DataUser.Instance.Save();
        Stage.Restart();
        Stage.Now = Stage.Now.Date.AddHours(hour);
        _game.Arrive();
        _tips.Clear();
        (_purchases, _tickets) = (0, 0);
        EventDefine.SHOW_TIP.Listen(_tips.Add);
        EventDefine.BUY_PURCHASEINMARKET.Listen(_ => _purchases++);
        EventDefine.BONUS_ENERGY.Listen(() => _tickets++);
    }

    /// <summary>
    /// The hour counts from the midnight at which the current day began, so 24.1 lies in the next
    /// day. It must be later than the present time, since the clock is moved by sleeping.
    /// </summary>
    private void SetClock(double hour)
    {
        Stage.Sleep(Stage.Now.Date.AddHours(hour) - Stage.Now);
        Stage.Run(2);
    }

    private void TapObstacle()
    {
        LayOut(("OB3_A", X, Y));
        Stage.Run(0.5f);
        _game.Tap(X, Y);
        Stage.Run(1);
    }

    /// <summary>
    /// The second after the click lets windows open or close and payments arrive before the next
    /// step reads them.
    /// </summary>
    private void Click(string name)
    {
        Stage.Click(name);
        Stage.Run(1);
    }
}
