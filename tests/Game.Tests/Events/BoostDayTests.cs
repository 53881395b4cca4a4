/*
 * Checks the boost days, the weekly Saturdays on which one rule of the game changes. An EventStage
 * starts the game at a chosen time, and PlayThrough or Restart moves it on, with or without the
 * game running meanwhile. Measure then plays a fixed round of actions and returns figures, which
 * are compared with those of an ordinary day. Other tests store a server's entry with KeepRemote
 * before a restart, to choose which days take part, and read the running day, its windows and its
 * badges.
 */
using CorvellGame;
using Engine.Drawing;
using Game.Tests.Shop.Market;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;
using static Game.Tests.Events.EventStage;

namespace Game.Tests.Events;

public sealed class BoostDayTests
{
    private const string Key = FireBaseDefine.RemoteConfigFestivalLimitAddition;

    private static readonly DateTime Saturday = Monday.AddDays(5);
    private static readonly string[] Extras = [EventCalendar.BoostDayExtra];

    /// <summary>
    /// The name of the boost day that is running, or empty when there is none.
    /// </summary>
    private static string Running => DataFestivalLimit.Instance.GetCurrentFestival();

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    [Test]
    public void EachSaturdayChangesWhatItSaysAndNothingElse()
    {
        using var game = new EventStage(Monday, extras: Extras);
        Dictionary<string, int> usual = Measure(game);
        var weeks = new List<string>();
        // The calendar has seven boost days, so an eighth week shows that the first comes again.
        for (int week = 0; week < 8; week++)
        {
            game.PlayThrough(Saturday.Date.AddDays(7 * week));
            // Single also proves that midnight opened exactly one window.
            ModuleEnum window = game.CloseWindows().Single();
            game.Stage.Click(Badges(game).Single().Name + "Btn");
            Assert.That(game.CloseWindows(), Is.EqualTo([window]), "the badge opens it again");
            // Writes each changed figure as a multiple of the usual one, to one decimal. Coins
            // that fall from some to none become "coins after finishing 0".
            IEnumerable<string> changes = Measure(game).Where(now => now.Value != usual[now.Key]).Select(now => $"{now.Key} {(float)now.Value / usual[now.Key]:0.#}");
            weeks.Add($"{(int)window}: {string.Join(", ", changes)}");

            game.PlayThrough(Saturday.Date.AddDays((7 * week) + 1));
            Assert.That(Measure(game), Is.EqualTo(usual), "on Sunday");
            Assert.That(Badges(game), Is.Empty);
        }
        Assert.That(weeks, Is.EqualTo(
        [
            "13: refill 0.6", "12: house 0.5, animal 0.5, castle 0.5, mine 0.5", "16: plant 0.5", "18: order 0.5", "17: energy after a purchase 4",
            "15: coins after finishing 0", "14: fireflies 2", "13: refill 0.6",
        ]));
    }

    [Test]
    public void ADayIsAnnouncedOnceAndAWeekAwayBringsTheNext()
    {
        using var game = new EventStage(Saturday, level: 6, extras: Extras);
        Assert.That(Running, Is.Empty);
        List<string> triggers = [];
        EventDefine.EVENTTYPE.Listen(triggers.Add);
        // UpdateExp takes a difference, so this adds just what is missing to level 7, below which
        // no boost day runs.
        DataUser.Instance.UpdateExp(ExpOfLevel(7) - User.exp, onlyData: false);
        Return();
        Assert.That(game.CloseWindows().Count(window => window == ModuleEnum.UIEnergeticTimeLogic), Is.EqualTo(1));
        // The trigger comes twice although the window opened once.
        Assert.That(triggers, Is.EqualTo(["FastEnergy", "FastEnergy"]));

        game.Restart(at: Saturday.AddHours(13));
        Assert.That(game.CloseWindows(), Is.Empty);
        // The countdown runs to midnight: with just under two hours left, it is about 22:00.
        Assert.That(game.Stage.Text("ActivityEnergeticTime/Time"), Does.StartWith("01:59:"));
        game.Restart(at: Saturday.AddDays(7));
        Assert.That(game.CloseWindows(), Is.EqualTo([ModuleEnum.UIBuildingPowerLogic]));
    }

    /// <summary>
    /// The hours count from the start of Saturday to the flight. After 25 hours the day is over,
    /// but New York's clock goes back into it, and it must not run again. After 2 hours the clock
    /// goes back to Friday, so the same day runs when Saturday comes once more.
    /// </summary>
    [TestCase(true, 25, "", TestName = "Who travels west after a boost day has no second one")]
    [TestCase(false, 25, "", TestName = "Nor has he whose game was closed when it ended")]
    [TestCase(true, 2, "FastEnergy", TestName = "Who travels west as a boost day begins has the same one a day later")]
    public void EachDayRunsOnceForWhoTravelsWest(bool isPlaying, int hours, string running)
    {
        using var game = new EventStage(Saturday.Date.AddHours(1), extras: Extras);
        Assert.That(Running, Is.EqualTo("FastEnergy"));
        DateTime flight = Saturday.Date.AddHours(hours);
        // Without this the game is closed from 01:00 until the flight, and never sees the day end.
        if (isPlaying)
            game.PlayThrough(flight);
        game.Restart(at: flight, meanwhile: () => game.Stage.Zone = TimeZoneInfo.FindSystemTimeZoneById("America/New_York"));
        game.PlayThrough(Saturday.Date.AddHours(23));
        Assert.That(Running, Is.EqualTo(running));

        // The flight must not upset the order: the next Saturday brings the second day of the
        // list.
        game.PlayThrough(Saturday.AddDays(7));
        Assert.That(Running, Is.EqualTo("FastWorker"));
    }

    [Test]
    public void ADayBringsItsOfferEachTimeItsTurnComes()
    {
        using var game = new EventStage(Monday, extras: [.. Extras, OfferManager.Extra]);
        // With a single day in the list, every Saturday is its turn. The offer must be there on
        // the first and again after a week, but not on the Tuesday between.
        KeepRemote((Key, """{"week":6,"on":1,"activitylist":["FastGrow"]}"""));
        foreach (int days in (int[])[0, 3, 7])
        {
            game.Restart(at: Saturday.AddDays(days));
            Return();
            game.Stage.Run(2);
            Assert.That(UIManager.Instance.IsExistUIWith(ModuleEnum.UIPurchasePackageLogic, "FastGrowPack"), Is.EqualTo(days != 3), $"after {days} days");
        }
    }

    [Test]
    public void AJobKeepsItsLengthAndTheWindowClosesAtMidnight()
    {
        using var game = new EventStage(Monday, extras: Extras);
        // Minute 1439 is 23:59, so the boost day has one minute left.
        game.Restart(at: Saturday.Date.AddMinutes(1439), meanwhile: () => KeepRemote((Key, """{"week":6,"on":1,"activitylist":["FastWorker"]}""")));
        LayOut(("G9", 25, 9), ("G9", 26, 9));
        var house = (UISketch)PieceAt(25, 9);
        // Only the first house starts before midnight. It keeps the halved time, while its twin
        // shows the usual one when both are compared on Sunday.
        house.StartBuilding();
        game.Stage.Run(50);
        Assert.That(game.Stage.All<UIBuildingPowerLogic>(), Has.Count.EqualTo(1));
        game.Stage.Run(10);
        Assert.That(game.Stage.All<UIBuildingPowerLogic>(), Is.Empty);
        Assert.That(house.GetCastTime(), Is.EqualTo(((UISketch)PieceAt(26, 9)).GetCastTime() / 2));
    }

    /// <summary>
    /// The columns are the server's entry, the day that runs and the number of log lines about the
    /// entry. A null in the list is passed over. An unknown name runs and is logged, but has
    /// neither window nor badge; broken text is logged and runs nothing.
    /// </summary>
    [TestCase("""{"week":6,"on":1,"activitylist":[null,"FastGrow"]}""", "FastGrow", 0, TestName = "a day that is not in the list is followed by the first")]
    [TestCase("""{"week":6,"on":0,"activitylist":["FastGrow"]}""", "", 0, TestName = "boost days are switched off")]
    [TestCase("""{"week":5,"on":1,"activitylist":["FastGrow"]}""", "", 0, TestName = "boost days are on Fridays")]
    [TestCase("""{"week":6,"on":1,"activitylist":[]}""", "", 0, TestName = "an empty list of boost days")]
    [TestCase("""{"week":6,"on":1,"activitylist":null}""", "", 0, TestName = "no list of boost days")]
    [TestCase("""{"week":6,"on":1,"activitylist":["Picnic"]}""", "Picnic", 1, TestName = "an unknown boost day")]
    [TestCase("""{"week":6,"on":1,"activ""", "", 1, TestName = "a switch that breaks off")]
    public void AServersSwitch(string text, string running, int lines)
    {
        using var game = new EventStage(Saturday, extras: Extras);
        // The first Saturday runs by the built-in calendar, so FastEnergy is the day before when
        // the server's list takes over a week later.
        game.Restart(at: Saturday.AddDays(7), meanwhile: () => KeepRemote((Key, text)));
        Return();

        int shown = BoostDay.Named(running) is null ? 0 : 1;
        Assert.That((Running, game.Logged($"entry \"{Key}\""), game.CloseWindows().Count, Badges(game).Count), Is.EqualTo((running, lines, shown, shown)));
    }

    [TestCase(ShopTab.Materials, "Materials/Card1/CoinBuyBtn", false)]
    [TestCase(ShopTab.Buildings, "Buildings/Card1/CoinBuyBtn", false)]
    [TestCase(ShopTab.Energy, "Card2/CoinBuyBtn", true)]
    public void AnOpenMarketGetsItsMarksAndEachPurchaseItsEnergy(int tab, string button, bool sellsEnergy)
    {
        using var market = new MarketStage(coins: 5000);
        (User.freebigEnergyPack, User.freeScratchEnergyPack) = (false, false);
        market.Open(tab);
        (int Marks, int Energy) usual = Buy();
        // The day begins while the market is open, so the marks must appear without opening it
        // again.
        BoostDayDemo.Begin(BoostDay.EnergyShopping);
        market.Stage.Run(2);
        (int Marks, int Energy) today = Buy();

        // The three extra energy come with any purchase, also where the goods hold no energy.
        Assert.That((usual.Marks, usual.Energy > 0, today.Marks > 0, today.Energy - usual.Energy), Is.EqualTo((0, sellsEnergy, true, 3)));

        (int, int) Buy()
        {
            (int marks, int before) = (market.Stage.All<Image>().Count(image => image.Name == "EnergyActivityMark"), User.curEnergy);
            // Marks and energy are read before the click, because buying changes the energy.
            market.Stage.Picture($"BoostDays/market-{tab}");
            market.Click(button, andWaits: 2);
            return (marks, User.curEnergy - before);
        }
    }

    private static List<Countdown> Badges(EventStage game) => [.. game.Stage.All<Countdown>().Where(clock => clock.Name.StartsWith("Activity", StringComparison.Ordinal))];

    /// <summary>All that a boost day may change, found out as a player would. No figure is 0 on an ordinary day.</summary>
    private static Dictionary<string, int> Measure(EventStage game)
    {
        Dictionary<string, int> found = [];
        game.CloseWindows();
        // One piece at a time lies on the same place. Plants keep their time in another class than
        // the buildings, hence the two casts.
        foreach ((string kind, string obid) in new[] { ("house", "G9"), ("animal", "SN_A3"), ("castle", "BM"), ("mine", "MN_A"), ("plant", "PR_C4") })
        {
            LayOut((obid, 25, 9));
            found[kind] = PieceAt(25, 9) is UIPlant plant ? plant.GetCastTime() : ((UIConstruction)PieceAt(25, 9)).GetCastTime();
        }

        User.curEnergy = User.energy - 1;
        // One point is missing here and two after the next line. The difference is the time for
        // one whole point, whatever part of the current one has already passed.
        int last = DataUser.Instance.SecondsUntilFullEnergy;
        User.curEnergy--;
        found["refill"] = DataUser.Instance.SecondsUntilFullEnergy - last;

        DataUser.Instance.UpdateOrderPrices("PR_C5", Needed("RC_A", "PR_C5"));
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        Click("OrderBtn");
        Click("BtnMake/Click");
        found["order"] = DataGameOrder.Instance.GetOrderList().Single(order => order.uid == "RC_A").castTime;
        // Takes the order away again, so that the next round can insert the same one.
        DataGameOrder.Instance.RemoveOrder("RC_A");
        game.CloseWindows();

        LayOut(("G9", 25, 9));
        int crystals = ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond(3000);
        (User.coin, User.crystal) = (12 * crystals, 1000);
        Windows.CompleteNow(3000, () => { }, isDay: false, PieceAt(25, 9)).Open();
        game.Stage.Run(0.6f);
        Click("BuyBtn");
        found["coins after finishing"] = User.coin;
        Assert.That(User.crystal < 1000, Is.EqualTo(User.coin > 0), "one or the other is paid");

        // Starts one above full, so that the ordinary figure is 1 and not 0: three extra energy
        // make it 4, and the ratio 4.
        User.curEnergy = User.energy + 1;
        game.Stage.Purchase(IAPManager.XS_RUBY_PACK);
        found["energy after a purchase"] = User.curEnergy - User.energy;
        game.Stage.Run(1.5f);
        Click("UIPurchaseSucceed/OpenBtn");

        // The switch becomes 1 or 2, so that it can be compared as a ratio like the rest.
        found["fireflies"] = FireflyManager.Instance.isStartEnergyFirefly ? 2 : 1;
        return found;

        void Click(string button)
        {
            game.Stage.Click(button);
            game.Stage.Run(1);
        }
    }
}
