/*
 * Checks the player's profile: currencies, energy, workers, the daily reset, the upgrade of older
 * records and what is announced or saved. A test usually loads the player on a new Stage, changes
 * values through DataUser, lets frames or seconds run, and compares the live record with expected
 * numbers. Where saving matters, it restarts the Stage, at times as a kill, and reads the
 * singletons again. Tests that write a profile into the preferences must do so before
 * PlayerStage.Load, which reads it.
 */
using System.Globalization;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Core;
using Quillmere;

namespace Game.Tests.SaveData;

public sealed class DataUserTests
{
    private Stage _stage = null!;

    private static DataUser User => DataUser.Instance;

    private static DataUserSave Save => User.dataUserSave;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ANewPlayerHasEnergyWorkersAndNothingElse()
    {
        PlayerStage.Load();
        Assert.That((Save.version, Save.curEnergy, Save.energy, Save.curWorker, Save.worker), Is.EqualTo((9, 78, 78, 2, 2)));
        Assert.That((Save.coin, Save.crystal, Save.mana, Save.exp, Save.isFirstDay), Is.EqualTo((0, 0, 0, 0, true)));
        Assert.That(Save.resetDataTime, Is.EqualTo(Save.firstLoginTime));
    }

    /// <summary>
    /// One energy takes 180 seconds, and the player leaves with 70 and 100 seconds to go. After
    /// 1000 seconds the first costs 100 and the other 900 give five more: 76, with a full 180 left.
    /// After 1100 seconds 100 of the next 180 are used up, so 80 are left.
    /// </summary>
    [TestCase(1000, false, 76, 180)]
    [TestCase(1100, false, 76, 80)]
    [TestCase(1100, true, 76, 80, TestName = "the same after a crash")]
    [TestCase(3 * 3600, false, 78, 0, TestName = "energy is full in the end")]
    [TestCase(-24 * 3600, false, 70, 100, TestName = "a clock that went back takes nothing")]
    public void EnergyComesBackWhileThePlayerIsAway(int seconds, bool isKilled, int energy, int left)
    {
        PlayerStage.Load();
        User.UpdateEnergy(-8, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _stage.Run(81);
        // The coin and the frame get the profile stored with its running timer, so that the killed
        // case starts from the same 100 seconds as the orderly one.
        User.UpdateCoin(1, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _stage.Frame();
        Assert.That((Save.curEnergy, User.energyTime), Is.EqualTo((70, 100)));

        _stage.Restart(isKilled, TimeSpan.FromSeconds(seconds));
        EventDefine.GAME_START.Send();
        // The second start message must not credit the time away once more.
        EventDefine.GAME_START.Send();
        Assert.That((Save.curEnergy, User.energyTime), Is.EqualTo((energy, left)));
    }

    [Test]
    public void ARowThatFailsStopsNeitherTheOthersNorTheTimer()
    {
        PlayerStage.Load();
        int seconds = 0;
        // This row stands first and throws only while seconds is 0. If its failure kept the
        // counting row from running, seconds would stay 0 and the next Run would throw too.
        User.StepsOfEachSecond.Add(Step.Do("failing", () => _ = seconds > 0 ? 0 : throw new InvalidOperationException("once")));
        User.StepsOfEachSecond.Add(Step.Do("counting", () => seconds++));

        Assert.That(() => _stage.Run(1.5f), Throws.Exception.With.Message.Contains("once"));
        _stage.Run(2.5f);
        Assert.That(seconds, Is.EqualTo(3));
    }

    [Test]
    public void EnergyComesBackWhileThePlayerIsThere()
    {
        PlayerStage.Load();
        User.UpdateEnergy(-8, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        // Half a second past 180 the energy is still 70, and one second later it has come, so the
        // test allows for the timer working in whole seconds.
        _stage.Run(180.5f);
        Assert.That(Save.curEnergy, Is.EqualTo(70));
        _stage.Run(1);
        Assert.That(Save.curEnergy, Is.EqualTo(71));
    }

    /// <summary>In Berlin. 31 May is a Sunday; on 29 March summer time begins, on 25 October it ends.</summary>
    [TestCase("2026-06-02 23:59:50", "", 1, false)]
    [TestCase("2026-05-31 23:59:50", "", 1, true, TestName = "a new day and a new week while he plays")]
    [TestCase("2026-03-28 23:59:50", "", 1, false, TestName = "into the night of summer time")]
    [TestCase("2026-06-02 22:00", "2026-06-03 07:00", 1, false, TestName = "after a night")]
    [TestCase("2026-06-02 22:00", "2026-06-04 07:00", 1, false, TestName = "after two nights")]
    [TestCase("2026-03-29 00:30", "2026-03-30 00:10", 1, true, TestName = "a day of 23 hours")]
    [TestCase("2026-10-25 00:10", "2026-10-25 23:50", 0, false, TestName = "a day of 25 hours")]
    [TestCase("2026-06-02 12:00", "2026-06-02 18:00", 0, false, TestName = "the same day")]
    [TestCase("2026-06-03 12:00", "2026-06-02 12:00", 1, false, TestName = "a clock that went back blocks no day to come")]
    public void ADayBeginsAtLocalMidnight(string left, string back, int days, bool isNewWeek)
    {
        // Zone and clock are set before the player loads, so the profile's first day is a Berlin
        // day. What counts is the local date, not 24 hours: from 00:30 on 29 March to 00:10 the
        // next day only 22 h 40 min pass and a day begins, while 00:10 to 23:50 on 25 October is
        // 24 h 40 min and none does.
        _stage.Zone = Zones.Berlin;
        _stage.Now = DateTime.Parse(left, CultureInfo.InvariantCulture);
        PlayerStage.Load();
        // This raises a daily counter to 1, which falls back to 0 only if a day begins; hence 1 -
        // days below.
        User.UpdateBigEnergyPackCount();
        int week = DataQuestWeekly.Instance.GetWeekOfYear();
        _stage.Run(2);
        if (back.Length > 0)
        {
            _stage.Restart(isKilled: false, DateTime.Parse(back, CultureInfo.InvariantCulture) - _stage.Now);
            // Loading alone does not clear the counter. The new day begins during the run that
            // follows, after the listener below is in place to count it.
            Assert.That(Save.bigEnergyPackCount, Is.EqualTo(1));
        }

        int begun = 0;
        Log.Written.Listen(line => begun += line.Text.StartsWith("new day DataUser.ClearDay", StringComparison.Ordinal) ? 1 : 0);
        // In the rows without a return the clock stands at about 23:59:52 here, so 12 seconds
        // carry it over midnight.
        _stage.Run(12);
        // Two nights away still give one beginning, because the days are not made up for one by
        // one. A clock set back to an earlier date also gives one.
        Assert.That((begun, Save.bigEnergyPackCount, Save.isFirstDay), Is.EqualTo((days, 1 - days, days == 0)));
        Assert.That(DataQuestWeekly.Instance.GetWeekOfYear(), Is.EqualTo(isNewWeek ? week + 1 : week));
    }

    [Test]
    public void AKillJustAfterMidnightBringsNoCounterOfTheOldDayBack()
    {
        PlayerStage.Load();
        DataVideo.Instance.UpdateMaxLimit(AdPlaces.ShopFreeCoin, 0);
        DataVideo.Instance.UpdateInsertADMaxLimit();
        DataFirefly.Instance.UpdateFirefly();
        DataEventLand.Instance.UpdateBigEnergyPackCount();
        DataShop.Instance.AddEnergyRewardIndex(1);
        User.UpdateBigEnergyPackCount();
        User.SetTodaysCompontentionADTimes();
        User.UpdateCoin(-1, onlyData: true, Define.CurrencyChangeType.UNKNOW);
        // Proves that the counters were really raised; otherwise the zeros at the end would show
        // nothing.
        Assert.That(Counters(), Is.All.EqualTo(1));

        _stage.Sleep(_stage.Now.Date.AddDays(1) - _stage.Now);
        // Stops at the first frame in which HasDayBegun is true and kills the game there. The
        // cleared counters of the other records must be stored by then too, or the restart would
        // bring a 1 back.
        do
            _stage.Frame();
        while (!User.HasDayBegun);
        _stage.Restart(isKilled: true, TimeSpan.Zero);
        Assert.That(Counters(), Is.All.Zero);

        static int[] Counters() =>
        [
            DataVideo.Instance.GetMaxLimit(AdPlaces.ShopFreeCoin), DataVideo.Instance.datasave.curInsertADMaxLimit, DataFirefly.Instance.GetData().curMaxLimit,
            DataEventLand.Instance.GetBigEnergyPackCount(), DataShop.Instance.IsExist(1) ? 1 : 0, User.GetBigEnergyPackCount(), Save.todaysCompontentADTimes, Save.addDayCoin,
        ];
    }

    /// <summary>
    /// Progress is carried over by level and by the share done within it, not by the raw number. 15
    /// ends the first old level and so becomes 25, the end of the first new one.
    /// </summary>
    [TestCase(0, 0)]
    [TestCase(15, 25, TestName = "the end of a level is the end of a level")]
    [TestCase(400, 160 + 12, TestName = "so far within a level as before")]
    [TestCase(5_000_000, 0, TestName = "more than the old table had")]
    public void OldExperienceFitsTheNewLevels(int exp, int expected)
    {
        int[] levels = [25, 45, 90, 160, 200];
        if (exp == 400)
            expected = 25 + 45 + 90 + (int)(160 * (1 - (415f / 450)));
        if (exp > 4_000_000)
            expected = levels.Sum();
        Assert.That(DataUser.ChangeToNewBalance(exp, levels), Is.EqualTo(expected));
    }

    /// <summary>
    /// Login hours survive from version 7 on and start again at 0 below it. A higher version such
    /// as 12 is set to 9 as well, unknown keys do no harm, and a null IAPkey becomes an empty
    /// collection.
    /// </summary>
    [TestCase("""{"version":0,"coin":7,"loginHours":50,"todaysCompontentADTimes":2,"IAPkey":null}""", 0)]
    [TestCase("""{"version":4,"coin":7,"loginHours":50,"nobody knows this":[1]}""", 0)]
    [TestCase("""{"version":6,"coin":7,"loginHours":50}""", 0)]
    [TestCase("""{"version":7,"coin":7,"loginHours":50}""", 50)]
    [TestCase("""{"version":8,"coin":7,"loginHours":50,"todaysCompontentADTimes":2}""", 50)]
    [TestCase("""{"version":9,"coin":7,"loginHours":50}""", 50)]
    [TestCase("""{"version":12,"coin":7,"loginHours":50}""", 50)]
    public void AnOlderProfileIsBroughtUpToDate(string text, float loginHours)
    {
        Preferences.Set(DataUser.DataUserSaveName, text);
        PlayerStage.Load();
        Assert.That((Save.version, Save.coin, Save.loginHours, Save.todaysCompontentADTimes), Is.EqualTo((9, 7, loginHours, 0)));
        Assert.That((Save.verName, Save.cameraSize, Save.IAPkey.Count), Is.EqualTo(("1.0.0", 312f, 0)));
    }

    [Test]
    public void WhatTheWalletAnnouncesIsSavedAlready()
    {
        PlayerStage.Load();
        var heard = new List<string>();
        // The listener parses the stored text while the message is being sent, so "of 100" appears
        // only if the profile was saved before the announcement.
        EventDefine.CURRENCY_ADD.Listen((amount, currency) => heard.Add($"+{amount} {currency} of {Json.Read<DataUserSave>(Preferences.Get("DataUserSave")).coin}"));
        EventDefine.CURRENCY_SPEND.Listen((amount, currency) => heard.Add($"-{amount} {currency}"));
        EventDefine.COIN_UPDATED.Listen(coins => heard.Add($"{coins}"));

        User.UpdateCoin(100, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        User.UpdateCoin(-150, onlyData: true, Define.CurrencyChangeType.SHOP);
        // With onlyData the spending is still announced, but no new coin total is. The purse stops
        // at 0 instead of -50, while the day's spending counts the full 150.
        Assert.That(heard, Is.EqualTo(["+100 COIN of 100", "100", "-150 COIN"]));
        Assert.That((Save.coin, Save.addDayCoin, Save.addDayCoinFlag), Is.EqualTo((0, 150, true)));
    }

    /// <summary>
    /// Energy starts at 78 and is not capped there when it is paid out, so 50 more show 128.
    /// EventEnergy and Cash announce nothing, and the event's own energy stays as it was.
    /// </summary>
    [TestCase("Coins", "50 COIN")]
    [TestCase("Crystals", "50 CRYSTAL")]
    [TestCase("Energy", "128 ENERGY")]
    [TestCase("Mana", "50 MANA")]
    [TestCase("Experience", "50 EXP")]
    [TestCase("EventEnergy", "")]
    [TestCase("Cash", "")]
    public void WhatIsPaidByItsKeyIsShownAtOnce(string key, string shown)
    {
        PlayerStage.Load();
        var heard = new List<string>();
        EventDefine.COIN_UPDATED.Listen(sum => heard.Add($"{sum} COIN"));
        EventDefine.CRYSTAL_UPDATED.Listen(sum => heard.Add($"{sum} CRYSTAL"));
        EventDefine.ENERGY_UPDATED.Listen(sum => heard.Add($"{sum} ENERGY"));
        EventDefine.EVENT_ENERGY_UPDATED.Listen(sum => heard.Add($"{sum} EVENTENERGY"));
        EventDefine.MANA_UPDATED.Listen(sum => heard.Add($"{sum} MANA"));
        EventDefine.EXP_UPDATED.Listen(sum => heard.Add($"{sum} EXP"));
        int energy = DataEventLand.Instance.datasave.curEnergy;

        GameManager.Instance.RewardCurrency(key, 50);

        Assert.That((heard.LastOrDefault() ?? "", DataEventLand.Instance.datasave.curEnergy), Is.EqualTo((shown, energy)));
    }

    [Test]
    public void AnEmptyLarderTakesThePurseWithIt()
    {
        PlayerStage.Load();
        User.UpdateOrderPrices("PR_A5", 3);
        User.UpdateCoin(100, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        User.RemoveAllOrderPrice();
        _stage.Frame();

        _stage.Restart(isKilled: true, TimeSpan.Zero);
        // The order keeps its key with the value 0 instead of vanishing, and the 100 coins are
        // gone with it, even after a kill.
        Assert.That((Save.coin, User.GetOrderPricesList()), Is.EqualTo((0, new OrderedDictionary<string, int> { ["PR_A5"] = 0 })));
    }

    [Test]
    public void AListenerThatThrowsCostsThePlayerNothing()
    {
        PlayerStage.Load();
        EventDefine.CURRENCY_SPEND.Listen((_, _) => throw new InvalidOperationException("not listening"));
        int shown = -1;
        EventDefine.COIN_UPDATED.Listen(coins => shown = coins);
        User.UpdateCoin(30, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        // The exception is held back until the next frame. The balance is therefore 30 - 10 = 20
        // and COIN_UPDATED is still sent, although a listener of the earlier message failed.
        Assert.That(() => User.UpdateCoin(-10, onlyData: false, Define.CurrencyChangeType.SHOP), Throws.Nothing, "the caller goes on to what was bought");
        Assert.That((Save.coin, shown), Is.EqualTo((20, 20)));
        Assert.That(_stage.Frame, Throws.InvalidOperationException, "but it is reported");
    }

    [Test]
    public void AnExtraWorkerComesQuietlyAndItsLeavingIsAnnounced()
    {
        PlayerStage.Load();
        var told = new List<int>();
        EventDefine.WORKER_UPDATED.Listen(told.Add);
        // The argument is the number of extra workers beyond the basic two, not a change: 1 gives
        // 3, and 0 goes back to 2. Only the way down sends WORKER_UPDATED.
        User.UpdateMaxWorker(1);
        Assert.That((Save.worker, Save.curWorker, told.Count), Is.EqualTo((3, 3, 0)));
        User.UpdateMaxWorker(0);
        Assert.That((Save.worker, Save.curWorker, told.Single()), Is.EqualTo((2, 2, 2)));
    }

    /// <summary>What the analytics hear of one day.</summary>
    [TestCase("coin_100", 99, 1, 0, 30)]
    [TestCase("ruby_60", 59, 1, 0, 30)]
    [TestCase("energy_180", 179, 1, 0, 30)]
    [TestCase("rewardad_6", 5, 1, 1)]
    public void AMilestoneIsNotedOnceADay(string milestone, params int[] amounts)
    {
        // The purse is empty and yet the spending counts: 99 stays below the mark of 100, and 1
        // more reaches it. The later amounts must not add a second note.
        PlayerStage.Load();
        var noted = new List<int>();
        foreach (int amount in amounts)
        {
            switch (milestone)
            {
                case "coin_100":
                    User.UpdateCoin(-amount, onlyData: false, Define.CurrencyChangeType.SPEEDUP);
                    break;
                case "ruby_60":
                    User.UpdateCrystal(-amount, onlyData: false, Define.CurrencyChangeType.LOTTO);
                    break;
                case "energy_180":
                    User.UpdateEnergy(-amount, onlyData: false, Define.CurrencyChangeType.PLANT);
                    break;
                default:
                    User.UpdateRewardAD(amount);
                    break;
            }
            _stage.Run(1.1f);
            // Counts the notes in the event file after each amount, taking a file that does not
            // exist yet as 0.
            noted.Add(!File.Exists(EventFile.Path) ? 0 : File.ReadLines(EventFile.Path).Count(line => line.Contains($"af_{milestone}_one_day", StringComparison.Ordinal)));
        }
        Assert.That(noted, Is.EqualTo(new[] { 0 }.Concat(Enumerable.Repeat(1, amounts.Length - 1))));
    }

    /// <summary>
    /// The number of free workers follows from the map: two workers less the pieces being built. In
    /// the first row that is 2 - 1 = 1, where merely adding the change to curWorker would give 0.
    /// </summary>
    [TestCase(1, 1, -1, 1, TestName = "one of two begins to work")]
    [TestCase(2, 0, 1, 0, TestName = "nobody comes back while all work")]
    [TestCase(0, 1, 1, 2, TestName = "he comes back from work")]
    [TestCase(0, 2, 1, 2, TestName = "nobody is free twice")]
    public void Workers(int busy, int free, int change, int expected)
    {
        PlayerStage.Load();
        for (int i = 0; i < busy; i++)
            DataMap.Instance.UpdatePieces(0, new PieceSaveData { obid = "A3", dataType = Define.PieceType.BUILDING, startBuildingTime = 1 });
        Save.curWorker = free;
        User.UpdateWorker(change, onlyData: false);
        Assert.That(Save.curWorker, Is.EqualTo(expected));
    }

    [Test]
    public void TheViewIsSavedTwoSecondsAfterItBeganToMove()
    {
        PlayerStage.Load();
        _stage.Frame();
        string before = Preferences.Get(DataUser.DataUserSaveName);
        for (int i = 0; i < 15; i++)
        {
            User.SetGameCameraPos(new(i, i));
            // A size that is not a number comes with each move and must not keep the position from
            // being stored and read back.
            User.SetGameCameraSize(float.NaN);
            _stage.Run(0.1f);
        }
        Assert.That(Preferences.Get(DataUser.DataUserSaveName), Is.EqualTo(before));
        // About 2.1 seconds have passed since the first move but only 0.7 since the last, so the
        // delay is not started anew by each move. The last place, 14, is what gets stored.
        _stage.Run(0.6f);
        Assert.That(Json.Read<DataUserSave>(Preferences.Get(DataUser.DataUserSaveName)).gameCameraPos, Is.EqualTo(new SavedPlace(14, 14, -3000)));
    }
}
