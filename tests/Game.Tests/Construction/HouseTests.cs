/*
 * Plays a whole game on a BoardStage to follow a building from the merge that makes it to the end
 * of its work. Begin merges three A4 into an unfinished A5 at (X, Y), and Start hires a worker for
 * it through the bubble. Time then passes with Run while the game is open, or by moving Stage.Now
 * between Restart and Arrive while it is closed. The static properties look their objects up on
 * each read, so they also hold after a restart.
 */
using CorvellGame;
using Game.Tests.Board;
using Game.Tests.Quests;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Construction;

/// <summary>An unfinished building is built, in the time and for the experience that its row names.</summary>
public sealed class HouseTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static Building House => (Building)PieceAt(X, Y).data;

    private static PieceConfig Row => PieceManager.Instance.GetPieceById("A5") ?? throw new AssertionException("There is no row for A5.");

    private static int Exp => Row.createRewards[Define.Currency.EXP];

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        // Two huts touch at X - 1 and X, and the third stands apart at X - 3, so the drag is what
        // brings three together.
        LayOut(("A4", X - 1, Y), ("A4", X, Y), ("A4", X - 3, Y));
        foreach (Building house in Island.Pieces.Select(piece => piece.data).OfType<Building>())
            house.isBuildingActive = true;
        _game.Drag(X - 3, Y, X, Y);
        _game.Stage.Run(0.6f);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ThreeHutsMergeIntoAHouseThatAWorkerBuildsOnce()
    {
        Assert.That(House, Has.Property("obid").EqualTo("A5").And.Property("isBuildingActive").False);
        _game.Stage.Picture("Houses/unfinished");
        _game.Stage.Run(1);
        _game.Stage.Picture("Houses/offer");
        // Read after the merge and before the work, so that the sum below holds the building's own
        // reward and nothing else.
        int points = User.exp;
        Start();
        // Dividing by 2f keeps the half second of an odd delay, and the extra second after the
        // picture carries the clock past the end.
        _game.Stage.Run(Row.delay / 2f);
        _game.Stage.Picture("Houses/half");
        _game.Stage.Run((Row.delay / 2f) + 1);
        Assert.That(House.isBuildingActive);
        Assert.That((User.exp, User.curWorker), Is.EqualTo((points + Exp, User.worker)));
        _game.Stage.Picture("Houses/finished");
    }

    [Test]
    public void TheStoryTellsOnceOfAHouseThatWasFinishedWhileTheGameWasClosed()
    {
        const string Quest = "5_CreatePieceA5";
        StoryManager.Instance.CreateNewQuest(Quest);
        Start();
        _game.Stage.Run(5);
        int seconds = 2 * Row.delay;
        _game.Stage.Restart(isKilled: true);
        _game.Stage.Now += TimeSpan.FromSeconds(seconds);
        _game.Stage.Extras = [StoryManager.Extra];
        _game.Arrive();
        var reader = new StoryReader(_game.Stage);
        reader.Until(() => DataQuest.Instance.CheckQuestRewarded(Quest));
        // He takes his time over the first line.
        _game.Stage.Run(5);
        reader.ToTheEnd();
        Assert.That(reader.Seen.Count(note => note == "1023"), Is.EqualTo(2), string.Join(' ', reader.Seen));
    }

    [TestCase(0.3f, TestName = "Opened in the middle of the work, the house goes on")]
    [TestCase(40f, TestName = "Opened after the end of the work, the house is ready")]
    public void Restart(float shareOfWorkAway)
    {
        Start();
        _game.Stage.Run(5);
        int points = User.exp;
        // A share of 0.3 leaves the house unfinished and 40 is far past its end; the cast drops
        // any part of a second.
        int secondsAway = (int)(Row.delay * shareOfWorkAway);
        _game.Stage.Restart(isKilled: true);
        _game.Stage.Now += TimeSpan.FromSeconds(secondsAway);
        var news = new List<string>();
        // Listens between Restart and Arrive, because the news of a house finished in absence
        // comes during the arrival.
        EventDefine.NEW_PIECE_UNLOCKED.Listen(news.Add);
        _game.Arrive();
        if (shareOfWorkAway < 1)
        {
            Assert.That((House.isBuildingActive, User.curWorker), Is.EqualTo((false, User.worker - 1)));
            _game.Stage.Run(Row.delay);
        }
        Assert.That((House.isBuildingActive, User.curWorker, User.exp), Is.EqualTo((true, User.worker, points + Exp)));
        Assert.That(news, Has.Exactly(1).EqualTo("A5"));

        _game.Restart(isKilled: true);
        Assert.That((House.isBuildingActive, User.exp), Is.EqualTo((true, points + Exp)), "nothing is paid again");
    }

    [Test]
    public void WorkAndEnergyKeepTheirTimeIn2039()
    {
        _game.Stage.Restart();
        // A count of seconds since 1970 outgrows a signed 32-bit integer in January 2038, so this
        // date shows whether times beyond that survive a save and a load.
        _game.Stage.Now = new DateTime(2039, 6, 1, 12, 0, 0);
        _game.Arrive();
        _game.Tap(X, Y);
        Start();
        // UpdateEnergy takes a difference, so this brings the energy to 70 whatever it was before.
        DataUser.Instance.UpdateEnergy(70 - User.curEnergy, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        _game.Stage.Run(1);
        Assert.That(Utils.TimeStampToDateTime(House.startBuildingTime).Year, Is.EqualTo(2039));

        _game.Restart(isKilled: true);
        Assert.That(House.isBuildingActive, Is.False);

        _game.Stage.Restart();
        _game.Stage.Now += TimeSpan.FromDays(1);
        _game.Arrive();
        Assert.That((House.isBuildingActive, User.curEnergy), Is.EqualTo((true, User.energy)));
    }

    [TestCase(31, false)]
    [TestCase(30, true)]
    public void TheLastHalfMinuteIsFree(int left, bool isFree)
    {
        Start();
        // Work ends at start + delay, so this start puts the end that many seconds from now: with
        // 31 left the tap opens the window, with 30 it finishes the house at once.
        House.startBuildingTime = Utils.GetTimeStamp() + left - Row.delay;
        _game.Tap(X, Y);
        Assert.That(House.isBuildingActive, Is.EqualTo(isFree));
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UICompleteNowLogic), Is.Not.EqualTo(isFree));
    }

    [Test]
    public void TheWorkCanBePaidForOrStopped([Values] bool isPaid)
    {
        // At this hour price the rest of the work costs one gem, and the ten gems added next make
        // sure that it can be paid.
        ConstantsManager.Instance.constantsDic["HourBasePrice"] = "1";
        DataUser.Instance.UpdateCrystal(10, onlyData: false, Define.CurrencyChangeType.SHOP);
        int gems = User.crystal;
        Start();
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Picture("Houses/finish-now");
        _game.Stage.Click(isPaid ? "UICompleteNow/BuyBtn" : "UICompleteNow/StopBtn");
        _game.Stage.Run(1.5f);
        Assert.That((House.isBuildingActive, User.crystal, User.curWorker), Is.EqualTo((isPaid, isPaid ? gems - 1 : gems, User.worker)));
        _game.Stage.Picture($"Houses/{(isPaid ? "paid" : "stopped")}");
    }

    [Test]
    public void WithoutAFreeWorkerNothingBegins()
    {
        DataUser.Instance.dataUserSave.curWorker = 0;
        _game.Tap(X, Y);
        _game.Stage.Run(0.5f);
        _game.Stage.Click("UIBuildingTips/BuidlingBtn");
        Assert.That(House.startBuildingTime, Is.Zero);
    }

    [Test]
    public void AHutInTheFogCountsOnceWhenItIsFound()
    {
        var found = new List<string>();
        EventDefine.BUILDING_ACTIVE.Listen(building => found.Add(building.obid));
        Area area = MapManager.Instance.areas.First(area => area.pieces.ContainsKey("A1"));
        // Unlocking the area must stay silent; the huts are announced when the fog goes, once for
        // each A1 in the area.
        Island.UnlockArea(area.areaId);
        Assert.That(found, Is.Empty);
        Island.ClearFog(area.areaId);
        Assert.That(found, Has.Exactly(area.pieces["A1"].Count).EqualTo("A1"));
    }

    /// <summary>
    /// Needs the bubble of the house open or about to open, and all workers free, since the check
    /// expects exactly one fewer than the full number.
    /// </summary>
    private void Start()
    {
        _game.Stage.Run(1);
        _game.Stage.Click("UIBuildingTips/BuidlingBtn");
        _game.Stage.Run(0.5f);
        Assert.That(User.curWorker, Is.EqualTo(User.worker - 1));
    }
}
