/*
 * Plays the gem card offer through the running game: its conditions, its days on offer, purchase,
 * daily claims, renewal and the saves it has to survive. A test first calls Begin, which builds
 * the EventStage held in _game and restarts it on the wanted day; TearDown disposes of it. From
 * there time moves in two ways: NextDay restarts the game at a later date, while PlayThrough lets
 * it run over midnight. Results are read from the screen (badge, dot, panel buttons) and from the
 * save, and expected gems are summed from the reward tables.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Events;
using Quillmere;
using Quillmere.Demos;

namespace Game.Tests.Shop;

/// <summary>The gem card, from the day on which it is offered to the day after its last.</summary>
public sealed class GemCardTests
{
    private const string Uid = UIPurchaseWelfareEntranceLogic.DiamondCard;
    /// <summary>
    /// A remote setting for all users that names the offer's group and both cards with Activate 0.
    /// </summary>
    private const string SwitchedOff = """[{"Uid":"All","OfferGroup":["DiamondInvestCard","DiamondCardSmall","DiamondCardLarge"],"Activate":0}]""";

    private EventStage _game = null!;

    private Stage Stage => _game.Stage;

    private static OfferObject Small => OfferManager.Instance.GetOfferObject("DiamondCardSmall")!;

    private static OfferObject Large => OfferManager.Instance.GetOfferObject("DiamondCardLarge")!;

    private static int Gems => DataUser.Instance.dataUserSave.crystal;

    private static DataSpecialOfferSaveObject? Record => DataSpecialOffer.Instance.GetItem(Uid);

    private bool HasIcon => Stage.All<SpecialOfferBadge>().Count > 0;

    private bool HasDot => Stage.All<SpecialOfferBadge>().Single().m_Tips.Active;

    /// <summary>
    /// Hidden buttons are left out and the order of the children is kept, so a comparison checks
    /// both which buttons show and how they are sorted.
    /// </summary>
    private string[] PanelButtons => [.. Stage.Find<RowLayout>("Panel/Buttons").Transform.Children.Where(button => button.Active).Select(button => button.Name)];

    [TearDown]
    public void Leave() => _game.Dispose();

    /// <summary>
    /// The first row just meets the three conditions, and each later row breaks one: level 8
    /// instead of 9, day 3 instead of 4, or 100 gems instead of 99.
    /// </summary>
    [TestCase(9, 4, 99, true)]
    [TestCase(8, 4, 99, false)]
    [TestCase(9, 3, 99, false)]
    [TestCase(9, 4, 100, false)]
    public void ItIsOfferedOnceToWhoMeetsAllConditions(int level, int day, int gems, bool isOffered)
    {
        Begin(level, day, gems);
        // At the first start that qualifies, the window opens by itself and the badge appears.
        // After a second start on the same day only the badge is left, hence false next to
        // isOffered below.
        Assert.That((IsOpen(ModuleEnum.UIPurchaseDiamondCardLogic), HasIcon), Is.EqualTo((isOffered, isOffered)));
        _game.Restart();
        Assert.That((IsOpen(ModuleEnum.UIPurchaseDiamondCardLogic), HasIcon), Is.EqualTo((false, isOffered)));
    }

    /// <summary>
    /// Maps are parted by '|' and each becomes a dictionary. No map at all fails, while maps
    /// without conditions pass, and so does a list in which an unknown key like Moon does not
    /// occur. For PurchaseTimes=1,4 three purchases pass, but one and four do not; 0,0 passes with
    /// no purchase and fails with one.
    /// </summary>
    [TestCase("", 0, false)]
    [TestCase("|", 0, true)]
    [TestCase("Level=99|Ruby=100", 0, true)]
    [TestCase("Moon=1", 0, false)]
    [TestCase("LoginHours=1", 0, true)]
    [TestCase("LoginHours=2", 0, false)]
    [TestCase("PurchaseTimes=0,0", 0, true)]
    [TestCase("PurchaseTimes=0,0", 1, false)]
    [TestCase("PurchaseTimes=1,4", 1, false)]
    [TestCase("PurchaseTimes=1,4", 3, true)]
    [TestCase("PurchaseTimes=1,4", 4, false)]
    [TestCase("PurchaseTimes=1", 1, false)]
    public void Conditions(string maps, int purchases, bool holds)
    {
        _game = new EventStage(EventStage.Monday, extras: []);
        // 4000 seconds are a little over an hour, so LoginHours=1 holds and LoginHours=2 does not.
        DataUser.Instance.SetLoginHours(4000);
        // Each order gets its own key and is marked as delivered, so that i separate purchases
        // stand in the save.
        for (int i = 0; i < purchases; i++)
            DataOrder.Instance.CreateOrder($"{i}", IAPManager.XS_RUBY_PACK)!.status = OrderObject.Delivered;
        // The empty text needs its own case, because splitting it would yield one empty entry,
        // hence one empty dictionary instead of an empty list. An entry without '=' becomes an
        // empty dictionary.
        var conditions = (maps.Length == 0 ? [] : maps.Split('|')).Select(map => map.Split('=') is [var key, var value] ? new Dictionary<string, string> { [key] = value } : []);
        Assert.That(SpecialOfferManager.GetConditionsResult(conditions), Is.EqualTo(holds));
    }

    [Test]
    public void UnboughtItStaysItsDays_RemindsAnewEachDay_AndNeverComesBack()
    {
        Begin();
        Stage.Click("Reminder");
        Assert.That(HasDot, Is.False);
        _game.CloseWindows();
        Assert.That(Reports.Last("giftbag_event"), Does.Contain("\"change_type\":2").And.Contain(Uid));
        // With 500 gems the player no longer meets the conditions, yet an offer that has begun
        // must stay.
        SetGems(500);
        // The game runs over midnight without a restart here, so the dot has to come back by
        // itself.
        _game.PlayThrough(Stage.Now.Date.AddDays(1));
        Assert.That(HasDot);

        // The offer began on day 4 and midnight led to day 5. This is day 6, the last with a
        // badge; on day 7 it is gone.
        NextDay();
        Assert.That(HasIcon);
        NextDay();
        Assert.That(HasIcon, Is.False);
        // Without gems the conditions would hold again, which shows that the offer is kept away
        // because it has ended and not because of the player's gems.
        SetGems(0);
        NextDay();
        Assert.That(HasIcon, Is.False);
    }

    [Test]
    public void SwitchedOffItWaits_AndOnlyABoughtCardGoesOn()
    {
        Begin();
        EventStage.KeepRemote(("fa_offer_switch", SwitchedOff));
        _game.Restart();
        // Switching off hides the badge but must not finish the record, or the purchase below
        // would have no offer to go on with.
        Assert.That((HasIcon, Record!.IsFinished), Is.EqualTo((false, false)));

        // The store gives no answer, so the card is delivered only by the restart that follows.
        // That day is its first, and six days later is its seventh.
        Stage.Purchase(Large.PurchaseKey, TestStoreChoice.NoAnswer);
        _game.Restart();
        NextDay(6);
        OpenPanel();
        // On the seventh day BtnRenew would normally join BtnReward, but an offer that is switched
        // off sells no further card.
        Assert.That(PanelButtons, Is.EqualTo(["BtnReward"]), "no renewal");
    }

    [Test]
    public void SevenDaysAreEachClaimedOnce_AndTheRenewalGoesOnTheDayAfter()
    {
        Begin();
        Stage.Click("SmallButton");
        Stage.Choose(TestStoreChoice.Buy);
        Stage.Run(1);
        // The purchase itself pays RewardsDef at once. As Begin left no gems, this sum is the
        // whole balance, and the loop adds each day's pay to it.
        int gems = GemsOf(Small.RewardsDef);
        Assert.That((Gems, IsOpen(ModuleEnum.UIPurchaseDiamondCardLogic)), Is.EqualTo((gems, false)));
        Stage.Click("UIPurchasePackagePopup/OkBtn");
        Stage.Run(1.5f);
        Assert.That(IsOpen(ModuleEnum.UIGuideDailyTipLogic));

        for (int day = 1; day <= 7; day++)
        {
            // The day of the purchase is already the first day of the card, so the clock moves
            // only from the second round on.
            if (day > 1)
                NextDay();
            Assert.That(HasDot);
            OpenPanel();
            Assert.That(IsOpen(ModuleEnum.UIGuideDailyTipLogic), Is.False);
            Assert.That(Stage.Text("Panel/Number"), Is.EqualTo(Texts.Get("window.card.left", 7 - day)));
            // On day 7 the number of days left is 0, and only then does the renewal stand beside
            // the reward.
            Assert.That(PanelButtons, Is.EqualTo(day < 7 ? ["BtnReward"] : (string[])["BtnReward", "BtnRenew"]));
            Stage.Click("BtnReward");
            Assert.That(IsOpen(ModuleEnum.UIShipRewardLogic));
            // Restarting right after the click proves that the claim was saved: the gems are still
            // there, the dot stays off and a second Claim is refused.
            _game.Restart();
            // Day n pays entry n - 1 of the cycle, and the seventh day adds the end rewards.
            gems += GemsOf(Small.CycleRewardsDef[day - 1]) + (day == 7 ? GemsOf(Small.EndRewardsDef) : 0);
            Assert.That((Gems, HasDot, SpecialOfferManager.Instance.Claim(Uid)), Is.EqualTo((gems, false, false)));
        }
        Assert.That(EventStage.InShips, Is.EqualTo(["1 CH2_TR", "7 Soft3"]));

        OpenPanel();
        Stage.Click("BtnRenew");
        Stage.Run(1);
        Stage.Click("Yes");
        Stage.Run(1.5f);
        Stage.Click("BigButton");
        Stage.Choose(TestStoreChoice.Buy);
        Stage.Run(1);
        Stage.Click("UIPurchasePackagePopup/OkBtn");
        Stage.Run(1.5f);
        // The daily tip opened after the first card, but a renewal must not show it again.
        Assert.That(IsOpen(ModuleEnum.UIGuideDailyTipLogic), Is.False);
        OpenPanel();
        // The renewal was bought on the day whose reward is already claimed, so the panel can only
        // point to the next day.
        Assert.That(PanelButtons, Is.EqualTo(["BtnNextDay"]));

        // The renewed card starts today: its title is that of the large card, and 6 days are left.
        // Seven days later it has run out.
        NextDay();
        OpenPanel();
        Assert.That((Stage.Text("UIPurchaseWelfareEntrance/Title"), Stage.Text("Panel/Number")), Is.EqualTo((Texts.Get(Large.Title), Texts.Get("window.card.left", 6))));
        Assert.That(PanelButtons, Is.EqualTo(["BtnReward"]));
        NextDay(7);
        Assert.That(HasIcon, Is.False);
    }

    [Test]
    public void APanelLeftOpenOverMidnightPaysTheNewDayOnce_AndAfterTheLastDayNothing()
    {
        Begin();
        Stage.Purchase(Large.PurchaseKey);
        // Five days after the purchase is day 6. Its reward is left unclaimed, and the sum below
        // shows that it is not paid later.
        NextDay(5);
        OpenPanel();
        int gems = Gems;
        DateTime midnight = Stage.Now.Date.AddDays(1);
        // Waking 2.5 seconds before midnight leaves the game a short time to settle, then single
        // frames lead up to the change of date.
        Stage.Sleep(midnight.AddSeconds(-2.5) - Stage.Now);
        // Stops at the first frame in which the new date has not been begun. The limit of two
        // seconds after midnight keeps the loop from running on if that moment is missed; the
        // assertion below then fails.
        while (DataUser.Instance.HasDayBegun && Stage.Now < midnight.AddSeconds(2))
            Stage.Frame();
        Assert.That(DataUser.Instance.HasDayBegun, Is.False, "the claim must come before the game has seen the new date");
        Assert.That(SpecialOfferManager.Instance.Claim(Uid));
        Stage.Run(3);
        // Only the seventh entry and the end rewards are paid, once, although the panel was opened
        // on day 6.
        Assert.That((Gems - gems, HasDot), Is.EqualTo((GemsOf([.. Large.CycleRewardsDef[6], .. Large.EndRewardsDef]), false)));

        _game.PlayThrough(Stage.Now.Date.AddDays(1));
        Assert.That((HasDot, Stage.Text("Panel/Over")), Is.EqualTo((false, Texts.Get("window.card.over"))));
        Assert.That(PanelButtons, Is.EqualTo(["OkBtn"]));

        Stage.Purchase(Small.PurchaseKey);
        // The old card is over, so the new one starts on the day of its purchase: the first claim
        // pays and the second is refused.
        Assert.That(new[] { SpecialOfferManager.Instance.Claim(Uid), SpecialOfferManager.Instance.Claim(Uid) }, Is.EqualTo([true, false]), "the first day of the next card");
    }

    [TestCase(false, TestName = "a card that arrives after its offer has ended revives it")]
    [TestCase(true, TestName = "a card that arrives in a save without its offer begins it")]
    public void ALateCard(bool hasNoRecord)
    {
        // Level 7 is below the limit of 9, so no offer has begun when the card is bought. At level
        // 9 there is one, and it ends within the ten days below.
        Begin(level: hasNoRecord ? 7 : 9);
        Stage.Purchase(Small.PurchaseKey, TestStoreChoice.NoAnswer);
        // At 500 gems the conditions fail, so only the delivered card can bring the offer back at
        // the next start.
        SetGems(500);
        _game.Restart(at: Stage.Now.AddDays(10));
        Stage.Click("UIPurchasePackagePopup/OkBtn");
        Stage.Run(1.5f);
        Assert.That(IsOpen(ModuleEnum.UIGuideDailyTipLogic));
        Assert.That((Gems, HasDot), Is.EqualTo((500 + GemsOf(Small.RewardsDef), true)));
        // Six days after the delivery is the seventh day of the card. A dot here means that its
        // days count from the delivery and not from the purchase ten days earlier.
        NextDay(6);
        Assert.That((HasDot, Record!.buyTimes), Is.EqualTo((true, 1)));
    }

    [Test]
    public void ACardThatWasBoughtWhileTheClockRanAheadBeginsOnceItIsRight()
    {
        Begin();
        DateTime today = Stage.Now;
        NextDay(100);
        Stage.Purchase(Small.PurchaseKey);

        // The card was bought at a date 100 days ahead. Back at the right date it must pay now and
        // not wait for that date, and its seven days count from here.
        _game.Restart(at: today);
        Assert.That(SpecialOfferManager.Instance.Claim(Uid));
        NextDay(6);
        Assert.That(SpecialOfferManager.Instance.Claim(Uid));
        NextDay();
        Assert.That(HasIcon, Is.False);
    }

    [TestCase(-1, TestName = "a card outlasts a start with a clock that runs behind")]
    [TestCase(1, TestName = "a card outlasts a start with a clock that runs ahead")]
    public void AWrongClock(int years)
    {
        Begin();
        DateTime today = Stage.Now;
        Stage.Purchase(Small.PurchaseKey);

        _game.Restart(at: today.AddYears(years));
        // Bought on day 1 and started a year off, the card is back on day 2. Five days later is
        // day 7, so the wrong clock has neither used up nor moved its days.
        _game.Restart(at: today.AddDays(1));
        Assert.That(SpecialOfferManager.Instance.Claim(Uid));
        NextDay(5);
        Assert.That(SpecialOfferManager.Instance.Claim(Uid));
    }

    [Test]
    public void WhatTheTablesLackStopsNothing()
    {
        Begin();
        Stage.Purchase(Small.PurchaseKey);
        DataSpecialOffer.Instance.SetNewItem(new SpecialOfferObject { Uid = "Gone" });
        // The record now names a card that the tables do not know, beside an offer that they do
        // not know either. Both are saved so that the restart in NextDay meets them.
        Record!.buyId.Add("GoneCard");
        DataSpecialOffer.Instance.Save();
        NextDay();
        // The known card still has its dot. The unknown offer must remain in the save unfinished:
        // if it had been dropped, the result would be null and not false.
        Assert.That((HasDot, DataSpecialOffer.Instance.GetItem("Gone")?.IsFinished), Is.EqualTo((true, false)));
    }

    private static bool IsOpen(ModuleEnum window) => UIManager.Instance.IsExistAndOpenedUI(window);

    private static int GemsOf(IEnumerable<CurrencyObject> things) => things.Where(thing => thing.Currency == "Crystals").Sum(thing => thing.Amount);

    /// <summary>
    /// UpdateCrystal takes a difference: to reach 500 from 120 gems, 380 are passed.
    /// </summary>
    private static void SetGems(int gems) => DataUser.Instance.UpdateCrystal(gems - Gems, onlyData: true, Define.CurrencyChangeType.UNKNOW);

    /// <summary>
    /// The default values meet the conditions of the offer, so Begin() ends on the day on which it
    /// appears.
    /// </summary>
    private void Begin(int level = 9, int day = 4, int gems = 0)
    {
        _game = new EventStage(EventStage.Monday, level, extras: []);
        Stage.Extras = [SpecialOfferManager.Extra];
        // Makes the current Monday day 1. Restarting day - 1 days later then lands on the wanted
        // day, for example on Thursday for day 4. Level, gems and the extra are set before, since
        // the start on that day has to find them.
        DataUser.Instance.dataUserSave.firstLoginTime = Utils.GetTimeStamp();
        SetGems(gems);
        NextDay(day - 1);
    }

    private void NextDay(int days = 1) => _game.Restart(at: Stage.Now.AddDays(days));

    private void OpenPanel()
    {
        Stage.Click($"{Uid}/Btn");
        Stage.Run(1);
    }
}
