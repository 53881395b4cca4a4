/*
 * Follows the hired third worker through offer, trial, paid hire and end, by clicking through the
 * windows or by handing a hire straight to DataExtraWorker. The tests compare three things that
 * may differ for a moment: the saved worker count, the counter on the screen and the windows still
 * waiting in the queue. PressTrial goes the way of a player up to the button, TakeTrial also waits
 * for the worker to arrive, and SleepUntilLeft then moves the clock towards the end of the hire.
 * Restarts with isKilled check what survives when the game is cut off.
 */
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Construction;

/// <summary>The third worker is offered, tried, and leaves again.</summary>
public sealed class ExtraWorkerTests
{
    private const int Y = 11;

    /// <summary>
    /// The columns of three houses in row Y, one for each worker including the hired one.
    /// </summary>
    private static readonly int[] Sketches = [24, 26, 28];

    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static DataExtraWorker Extra => DataExtraWorker.Instance;

    private static int TrialSeconds => ConstantsManager.Instance.GetNumber("ExtraWorkerDelayTrail");

    private static int HireSeconds => ConstantsManager.Instance.GetNumber("ExtraWorkerDelay");

    private Stage Stage => _game.Stage;

    /// <summary>
    /// Free workers before the slash, all workers after it: 2/3 means that one of three is
    /// building.
    /// </summary>
    private string Counter => Stage.Text("Counters/Worker/Text");

    /// <summary>
    /// The shop ids of the purchase windows now open. Windows still waiting in the queue do not
    /// show up here.
    /// </summary>
    private IEnumerable<int> Offers => Stage.All<UIExtraWorkerBuyLogic>().Select(window => window.shopId);

    private bool HasPlus => Stage.All<Engine.UI.Button>().Any(button => button.Host.Name == "AddWorkerBtn");

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TheSecondKindOfMineBringsTheGuideOnceAndOnlyThePlusEndsIt()
    {
        // One kind of mine is not enough: neither the plus nor a guide may appear.
        Extra.OfferAfterMine(Define.BuildingType.A);
        Stage.Run(2);
        Assert.That((HasPlus, UIManager.Instance.WaitOpenUICount()), Is.EqualTo((false, 0)));

        Extra.OfferAfterMine(Define.BuildingType.B);
        // A third kind must not queue a second guide; the empty queue further down would show it.
        Extra.OfferAfterMine(Define.BuildingType.C);
        Stage.Frame();
        // Killed before the guide is through, so it has to come back after the start.
        _game.Restart(isKilled: true);
        Stage.Run(3);
        // The guide's veil covers the rest of the screen, and the message of the failed click
        // names what lies on top.
        Assert.That(() => Stage.Click("SettingBtn"), Throws.Exception.With.Message.Contains("Veil"));
        Stage.Press(Key.Escape);
        Stage.Run(1);
        Assert.That(() => Stage.Click("AddWorkerBtn"), Throws.Exception, "The question whether to leave covers the counter.");
        Click("CancleBtn");
        Click("AddWorkerBtn");
        Assert.That(Stage.All<UIExtraWorkerBuyGuideLogic>(), Is.Empty);
        Assert.That(Offers, Is.EqualTo([ExtraWorkerOffers.Trial]));
        Assert.That(() => Stage.Click("AddWorkerBtn"), Throws.Exception.With.Message.Contains("Mask"), "The counter is back below the windows.");

        Click("CloseBtn");
        Assert.That((UIManager.Instance.WaitOpenUICount(), Extra.IsUseFree(), Counter), Is.EqualTo((0, false, "2/2")));
        _game.Restart(isKilled: true);
        Assert.That((HasPlus, UIManager.Instance.WaitOpenUICount()), Is.EqualTo((true, 0)));
    }

    [Test]
    public void TheTrialGivesAThirdWorkerWhenHisIconLands()
    {
        PressTrial();
        // PressTrial has already pressed this button. The second press must not count, as a
        // further hire would add its days and the length checked below would no longer be that of
        // one trial.
        Stage.Click("FreeBtn");
        // The save has the third worker at once, while the counter waits for the icon to land.
        Assert.That((Counter, User.worker), Is.EqualTo(("2/2", 3)));
        Stage.Run(2);
        Assert.That((Counter, Extra.GetDataWorker().endTime - Extra.GetDataWorker().startTime), Is.EqualTo(("3/3", TrialSeconds)));
        Assert.That(Reports.Last("free_extraworker"), Does.Contain("\"worker\":3,\"cur_worker\":3,\"cur_workering\":0,\"user_level\":1,\"user_island\":"));
        Assert.That(Reports.Last("offer_progress_event"), Is.Null);
    }

    /// <summary>
    /// The two moments lie just after the press and in the middle of the flight. The hire is saved
    /// with the press, so the worker is there after the start without his icon ever landing.
    /// </summary>
    [Test]
    public void KilledDuringTheFlightTheTrialRuns([Values(0.02f, 0.5f)] float seconds)
    {
        PressTrial();
        Stage.Run(seconds);
        _game.Restart(isKilled: true);
        Assert.That(Counter, Is.EqualTo("3/3"));
        Click("AddWorkerBtn");
        Assert.That(Stage.Text("UIExtraWorkerTime/Time"), Is.EqualTo("2d 23h"));
    }

    [Test]
    public void TheTimeWindowCountsDownAndMakesWayForTheCheaperOffer()
    {
        TakeTrial();
        Click("AddWorkerBtn");
        // 3700 seconds are 1 hour, 1 minute and 40 seconds. The seconds are left out of the check
        // because some may pass before the text is read.
        SleepUntilLeft(3700);
        Assert.That(Stage.Text("UIExtraWorkerTime/Time"), Does.StartWith("01:01:"));
        SleepUntilLeft(3);
        Assert.That((Stage.Text("UIExtraWorkerTime/Time"), Counter), Is.EqualTo(("00:03", "3/3")));
        Stage.Run(6);
        Assert.That(Stage.All<UIExtraWorkerTimeLogic>(), Is.Empty);
        Assert.That(Counter, Is.EqualTo("2/2"));
        Assert.That(Offers, Is.EqualTo([ExtraWorkerOffers.AfterTrial]));
        Click("CloseBtn");
        Click("AddWorkerBtn");
        // The cheaper offer comes by itself once. After it is closed, the plus leads to the
        // regular one.
        Assert.That(Offers, Is.EqualTo([ExtraWorkerOffers.Regular]));
    }

    [Test]
    public void EndedWhileThreeWorkNothingBreaksOff()
    {
        TakeTrial();
        // Starting three houses takes about six seconds, so the hire is still running when the
        // last one begins and ends during the 15 seconds below.
        SleepUntilLeft(15);
        StartHouses(3);
        Assert.That(Counter, Is.EqualTo("0/3"));
        List<string> log = [];
        Engine.Log.Written.Listen(line => log.Add(line.Text));
        Stage.Run(15);
        // Nobody is free when the third worker leaves, so the count falls to -1. That is logged
        // once, and the counter shows 0 of 2 while three houses are still being built.
        Assert.That(log, Has.One.EqualTo("curWorker -1 < 0"));
        Assert.That((Counter, GameManager.Instance.GetWorkerWithWorking()), Is.EqualTo(("0/2", 3)));
        Click("CloseBtn");
        Stage.Sleep(TimeSpan.FromHours(1));
        Stage.Run(3);
        Assert.That(Sketches.Select(x => PieceAt(x, Y).data), Has.All.Property("isBuildingActive").True);
        // Three workers come back from their houses, but the counter must stop at two.
        Assert.That(Counter, Is.EqualTo("2/2"));
    }

    [TestCase(ExtraWorkerOffers.Trial, ExtraWorkerOffers.AfterTrial)]
    [TestCase(ExtraWorkerOffers.AfterTrial, ExtraWorkerOffers.AfterHire)]
    public void EndedWhileTheGameWasClosedTheOfferComesOnce(int hire, int offer)
    {
        Extra.Deliver(hire);
        Stage.Frame();
        Stage.Restart(isKilled: true);
        // Eight days are longer than either hire of the cases.
        Stage.Now += TimeSpan.FromDays(8);
        _game.Arrive(andWaits: 0);
        // Steps frame by frame to the moment when the hire has ended but its window has not
        // opened, and kills the game there. The limit of 200 frames keeps the loop from running
        // forever; the next check then fails.
        for (int i = 0; i < 200 && Extra.IsHired; i++)
            Stage.Frame();
        Assert.That((Extra.IsHired, Offers), Is.EqualTo((false, Array.Empty<int>())), "The window waits in the queue.");
        _game.Restart(isKilled: true);
        Assert.That(Offers, Is.EqualTo([offer]));
        _game.Restart(isKilled: true);
        Assert.That((Counter, UIManager.Instance.WaitOpenUICount()), Is.EqualTo(("2/2", 0)));
    }

    [Test]
    public void AHireOutlastsAStartWithAClockThatRunsAhead()
    {
        Extra.Deliver(ExtraWorkerOffers.Regular);
        Stage.Run(3);
        DateTime today = Stage.Now;
        // The first start lies a year ahead, far past the end of the hire, and the second is back
        // at one day after it began. The worker must still be there, and he leaves when seven more
        // days have passed.
        foreach (DateTime start in new[] { today.AddYears(1), today.AddDays(1) })
        {
            Stage.Restart(isKilled: true);
            Stage.Now = start;
            _game.Arrive();
        }
        Assert.That((Counter, Offers), Is.EqualTo(("3/3", Array.Empty<int>())));
        Stage.Sleep(TimeSpan.FromDays(7));
        Stage.Run(3);
        Assert.That(Counter, Is.EqualTo("2/2"));
    }

    [Test]
    public void AHireDuringAHireAddsItsDaysAndFreesNobody()
    {
        TakeTrial();
        StartHouses(1);
        long end = Extra.GetDataWorker().endTime;
        Extra.Deliver(ExtraWorkerOffers.Regular);
        Stage.Run(2);
        // The new hire is added to the end of the running one instead of starting now. The busy
        // worker stays busy, so the counter remains at 2/3.
        Assert.That((Counter, Extra.GetDataWorker().endTime), Is.EqualTo(("2/3", end + HireSeconds)));
    }

    [TestCase(ExtraWorkerOffers.Regular, "click_icon", "regular", TestName = "The regular price stands alone")]
    [TestCase(ExtraWorkerOffers.AfterHire, "auto", "own", TestName = "Nothing is struck out beside an equal price")]
    [TestCase(ExtraWorkerOffers.AfterTrial, "auto", "regular own", TestName = "The regular price is struck out beside a lower one")]
    public void PaidOffer(int id, string enter, string prices)
    {
        ShopObject offer = Row(id);
        // Both prices are put in by key, and the later entry wins when the keys are the same. For
        // the regular offer itself the text is therefore "regular", not "own".
        DataUser.Instance.SetIAPkey(new() { [offer.PurchaseKey] = "own", [Row(ExtraWorkerOffers.Regular).PurchaseKey] = "regular" });
        foreach ((string button, string click) in new[] { ("CloseBtn", "close"), ("BuyBtn", "buy") })
        {
            Windows.ExtraWorkerBuy(id).Open();
            Stage.Run(2);
            Assert.That(Stage.All<Label>().Where(label => label.Host.Name.Contains("Price", StringComparison.Ordinal)).Select(label => label.Text), Is.EqualTo(prices.Split(' ')));
            Assert.That(Reports.Last("offer_progress_event"), Does.Contain(Report("")));
            Click(button);
            Assert.That(Reports.Last("offer_progress_event"), Does.Contain(Report(click)));
            // After the buy button too, nothing is hired yet: the window is closed, but the worker
            // comes only with the store's answer below.
            Assert.That((Offers.Count(), User.worker, Extra.IsHired), Is.EqualTo((0, 2, false)));
        }
        Stage.Choose(TestStoreChoice.Buy);
        Assert.That((User.worker, Extra.IsHired, Extra.GetDataWorker().id), Is.EqualTo((3, true, id)));

        // A piece of the report's text, with the click left empty while the window is merely
        // shown.
        string Report(string click) => $"\"offer_name\":\"{offer.PurchaseKey}\",\"offer_enter\":\"{enter}\",\"btn_click_offer\":\"{click}\",\"user_level\":1,";
    }

    [Test]
    public void AnOfferThatSellsNoWorkerClosesUnreported()
    {
        Windows.ExtraWorkerBuy(Quillmere.Tables.GameTables.Shop.Rows().First(row => row.Uid != "Worker").Id).Open();
        Stage.Run(2);
        Assert.That(Offers, Is.Empty);
        Assert.That(Reports.Last("offer_progress_event"), Is.Null);
    }

    /// <summary>
    /// One of the two times is spoilt and the other kept. As the length of a trial is known, the
    /// lost one can be worked out from the other, and both must be back after the load.
    /// </summary>
    [Test]
    public void ATrialWithOneDamagedTimeEndsWhenItShould([Values] bool isStart, [Values(-1, 0, 5, long.MaxValue)] long odd)
    {
        TakeTrial();
        DataExtraWorker.DataExtraWorkerSave record = Extra.GetDataWorker();
        (long Start, long End) sound = (record.startTime, record.endTime);
        (record.startTime, record.endTime) = isStart ? (odd, sound.End) : (sound.Start, odd);
        Extra.Save();
        _game.Restart(isKilled: false);
        Assert.That((Counter, Extra.GetDataWorker().startTime, Extra.GetDataWorker().endTime), Is.EqualTo(("3/3", sound.Start, sound.End)));
    }

    /// <summary>
    /// Here no hire has been made, so an odd time in the save must neither bring a worker nor queue
    /// an offer for one that has ended.
    /// </summary>
    [TestCase(-1, 0)]
    [TestCase(long.MaxValue, 0)]
    [TestCase(0, int.MaxValue)]
    public void ADamagedTimeStartsNoHire(long start, long end)
    {
        (Extra.GetDataWorker().startTime, Extra.GetDataWorker().endTime) = (start, end);
        Extra.Save();
        _game.Restart(isKilled: false);
        Assert.That((Extra.IsHired, Counter, UIManager.Instance.WaitOpenUICount()), Is.EqualTo((false, "2/2", 0)));
    }

    private static ShopObject Row(int id) => ExtraWorkerOffers.Find(id) ?? throw new AssertionException($"The shop has no worker {id}.");

    private void Click(string button)
    {
        Stage.Click(button);
        Stage.Run(2);
    }

    /// <summary>
    /// Returns right after the press without running a frame, so a test can act while the icon is
    /// still flying.
    /// </summary>
    private void PressTrial()
    {
        Extra.OfferAfterMine(Define.BuildingType.B);
        Stage.Run(2);
        Click("AddWorkerBtn");
        Stage.Click("FreeBtn");
    }

    private void TakeTrial()
    {
        PressTrial();
        Stage.Run(2);
    }

    private void SleepUntilLeft(int seconds)
    {
        // The end of the hire is a time stamp in seconds, so the sleep is that end less the wanted
        // rest and less the present time. It needs a running hire with more than the given seconds
        // left.
        Stage.Sleep(TimeSpan.FromSeconds(Extra.GetDataWorker().endTime - seconds - Utils.GetTimeStamp()));
        Stage.Frame();
    }

    private void StartHouses(int count)
    {
        // Replaces the whole board and sets out all three houses, though only the first count of
        // them are turned back into sketches and started. Each start takes two seconds of game
        // time and one free worker.
        LayOut([.. Sketches.Select(x => ("A6", x, Y))]);
        foreach (int x in Sketches.Take(count))
        {
            ((Building)PieceAt(x, Y).data).isBuildingActive = false;
            PieceAt(x, Y).UpdateView();
            _game.Tap(x, Y);
            Stage.Run(1);
            Stage.Click("UIBuildingTips/BuidlingBtn");
            Stage.Run(1);
        }
    }
}
