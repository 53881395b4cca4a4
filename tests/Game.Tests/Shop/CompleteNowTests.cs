/*
 * Checks the window that finishes a building early, by an ad, crystals or, on its boost day,
 * coins. OpenWith puts a house under construction with a given time left and opens the window by a
 * tap. A test then clicks its buttons and, where an ad is shown, ends it with ScriptedAds.Finish,
 * so time can pass and the window can close while the ad is running. The results are read from the
 * house, the window and the user's data.
 */
using System.Globalization;
using CorvellGame;
using Engine.Assets;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Shop;

/// <summary>An ad takes time off a building.</summary>
public sealed class CompleteNowTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;
    private ScriptedAds _ads = null!;
    private int _finished;

    /// <summary>
    /// Looked up on each use, because a restart builds the board anew and an old reference would
    /// show a piece that is gone.
    /// </summary>
    private static UISketch House => (UISketch)PieceAt(X, Y);

    private static int Skipped => ConstantsManager.Instance.GetNumber("AdBuildingSkipTime");

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        _ads = ScriptedAds.Install();
        _finished = 0;
        // Finishing expects exactly one such event, which shows that a house is not finished
        // twice.
        EventDefine.USE_WORKER.Listen(() => _finished++);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [TestCase(false, TestName = "An ad takes its time off a house, and the window shows it")]
    [TestCase(true, TestName = "An ad takes its time off a house whose window has closed")]
    public void Skipping(bool closes)
    {
        // The ad takes off its share and leaves 1200 seconds.
        OpenWith(secondsLeft: Skipped + 1200);
        _game.Stage.Click("ADBtn");
        if (closes)
            _game.Stage.Click("CloseBtn");
        _game.Stage.Run(2);
        _ads.Finish();
        _game.Stage.Run(2);
        if (!closes)
        {
            Assert.That(_game.Stage.Text("UICompleteNow/Countdown/Time"), Is.EqualTo(Utils.GetTimeText(House.GetBuildingTimeDelay())));
            Assert.That(_game.Stage.Text("ADTime"), Is.EqualTo(Utils.GetTimeText(ADManager.Instance.GetVideoDelay(AdPlaces.BuildSpeedUp))));
        }
        // A killed game keeps only what was saved, so this shows that the shorter time has been
        // stored. The range allows 20 seconds for the runs and the restart.
        _game.Restart(isKilled: true);
        Assert.That(House.GetBuildingTimeDelay(), Is.InRange(1180, 1200));
    }

    /// <summary>
    /// With 0 the ad finishes the house. With 1300 the clock has done so before the ad ends, and
    /// the reward must then neither send the event nor free a worker again.
    /// </summary>
    [TestCase(0, TestName = "An ad finishes a house with less time left than it takes off")]
    [TestCase(1300, TestName = "A house that was finished during the ad is not finished again")]
    public void Finishing(int secondsOfAd)
    {
        OpenWith(secondsLeft: 1200);
        _game.Stage.Click("ADBtn");
        _game.Stage.Sleep(TimeSpan.FromSeconds(secondsOfAd));
        _game.Stage.Run(1);
        _ads.Finish();
        _game.Stage.Run(1);
        DataUserSave user = DataUser.Instance.dataUserSave;
        Assert.That((House.IsActive, House.IsUnderConstruction, _finished, user.curWorker), Is.EqualTo((true, false, 1, user.worker)));
        Assert.That(_game.Stage.All<UICompleteNowLogic>(), Is.Empty);
    }

    [Test]
    public void OnItsBoostDayAHouseIsFinishedForCoins()
    {
        // Far from the next level, whose gifts would be counted too.
        SaveLevel(20);
        _game.Restart(isKilled: false);
        BoostDayDemo.Begin(BoostDay.CoinSpeedUp);
        DataUserSave user = DataUser.Instance.dataUserSave;
        OpenWith(secondsLeft: 1200);
        // The window shows the price with commas between thousands, which plain integer parsing
        // would refuse.
        int price = int.Parse(_game.Stage.Text("UICompleteNow/NeedDiamond"), NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
        (user.coin, user.crystal) = (price, 500);
        _game.Stage.Click("UICompleteNow/BuyBtn");
        _game.Stage.Run(1);
        Assert.That((House.IsActive, user.coin, user.crystal), Is.EqualTo((true, 0, 500)));
    }

    [Test]
    public void AShortJobHasNoAd()
    {
        // Even the limit itself is too short for an ad, and a little time has passed by the time
        // the window is open.
        OpenWith(secondsLeft: ConstantsManager.Instance.GetNumber("AdBuildingMinTime"));
        Assert.That(_game.Stage.Find<UICompleteNowLogic>("UICompleteNow").m_ADBox.Active, Is.False);
    }

    [Test]
    public void WithoutAnAdThereIsATipAndCrystalsAreReportedBeforeTheyGo()
    {
        List<string> heard = [];
        EventDefine.SHOW_TIP.Listen(heard.Add);
        // Reads the crystals at the moment of the event, so 500 proves that it is sent before the
        // payment.
        EventDefine.WORKER_RUBY_TIMING_EVENT.Listen(timing => heard.Add($"{timing.busy_worker} busy, {DataUser.Instance.GetUserCrystal()} crystals"));
        DataUser.Instance.dataUserSave.crystal = 500;
        _ads.IsLoaded = false;
        OpenWith(secondsLeft: 1200);
        _game.Stage.Click("ADBtn");
        _game.Stage.Click("BuyBtn");
        Assert.That(heard, Is.EqualTo([Texts.Get("tips.11"), "1 busy, 500 crystals"]));
    }

    private void OpenWith(int secondsLeft)
    {
        LayOut(("G9", X, Y));
        House.StartBuilding();
        // Takes a difference and not a new total: with 3000 seconds left and 1200 wanted, it is
        // given -1800.
        House.UpdateBuildingTime(secondsLeft - House.GetBuildingTimeDelay());
        _game.Stage.Run(1);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
    }
}
