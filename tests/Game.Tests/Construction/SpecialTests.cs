/*
 * Plays the season animals on a simulated board: they are merged, built, given as gifts, traded
 * and restarted. A new BoardStage for each test holds the game. The tests place pieces around one
 * tile with LayOut, act through drags, taps and clicks, and let time pass with Run before they
 * read the board, the player's save and the collection.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Tables;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Construction;

/// <summary>The animals of the seasons are built like buildings, and can be traded.</summary>
public sealed class SpecialTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// Looked up on the board at each read, so it stays right after a merge or a restart has put
    /// another object on the tile.
    /// </summary>
    private static UISpecial Animal => (UISpecial)PieceAt(X, Y);

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ThreeMergeIntoASketchThatAWorkerBuildsAndNoQuestCountsAsABuilding()
    {
        // Collects both events in order. The closing check expects only "worker", so finishing an
        // animal must not announce an active building.
        var sent = new List<string>();
        EventDefine.BUILDING_ACTIVE.Listen(_ => sent.Add("active"));
        EventDefine.USE_WORKER.Listen(() => sent.Add("worker"));
        // Two animals lie side by side and the third is a tile apart, so nothing merges until the
        // drag drops it on its equals.
        LayOut(("SN_A2", X - 1, Y), ("SN_A2", X, Y), ("SN_A2", X - 3, Y));
        PieceConfig row = PieceManager.Instance.GetPieceById("SN_A3")!;
        // Read before the merge, as the sketch must bring no experience; the reward comes only
        // when the building is done.
        int points = User.exp;
        _game.Drag(X - 3, Y, X, Y);
        _game.Stage.Run(2);
        Assert.That((Animal.obid, Animal.IsActive, User.exp), Is.EqualTo(("SN_A3", false, points)));
        Assert.That(Animal.Host.Require<UIPieceBase>().uiImage.Sprite?.Name, Is.EqualTo("SN_A3_sketch"));
        _game.Stage.Picture("Specials/offer");

        _game.Stage.Click("UIBuildingTips/BuidlingBtn");
        // Halfway through the delay the worker is still taken and the collection has no entry. The
        // second half gets one more second, so that the end has surely passed.
        _game.Stage.Run(row.delay / 2f);
        Assert.That(User.curWorker, Is.EqualTo(User.worker - 1));
        Assert.That(DataCollection.Instance.GetCollectionById("SN_A3"), Is.Null);
        _game.Stage.Picture("Specials/half");
        _game.Stage.Run((row.delay / 2f) + 1);
        Assert.That((Animal.IsActive, User.curWorker, User.exp), Is.EqualTo((true, User.worker, points + row.createRewards[Define.Currency.EXP])));
        Assert.That(DataCollection.Instance.GetCollectionById("SN_A3"), Is.Not.Null);
        Assert.That(sent, Is.EqualTo((string[])["worker"]));
    }

    [Test]
    public void ASketchStaysOutOfTheCodexOverAStart()
    {
        LayOut(("SN_A3", X, Y));
        _game.Restart(isKilled: false);
        Assert.That((Animal.IsActive, DataCollection.Instance.GetCollectionById("SN_A3") is null), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// An animal needs building only if the source is FireFly; the last case shows that this source
    /// leaves an ordinary building ready.
    /// </summary>
    [TestCase("SN_A3", CreatePieceSource.OpenChest, true, TestName = "An animal out of a chest is ready")]
    [TestCase("SN_A3", CreatePieceSource.Normal, true, TestName = "An animal that falls as loot is ready")]
    [TestCase("SN_A3", CreatePieceSource.FireFly, false, TestName = "An animal that a firefly brings has to be built")]
    [TestCase("A3", CreatePieceSource.FireFly, true, TestName = "A building that a firefly brings is ready")]
    public void Gifts(string obid, CreatePieceSource source, bool isReady)
    {
        LayOut();
        Island.CreatePieceByFireFly(obid, TileAt(X, Y), source);
        Assert.That(((UISketch)PieceAt(X, Y)).IsActive, Is.EqualTo(isReady));
    }

    [TestCase("SellBtn")]
    [TestCase("Title")]
    public void TheBubbleTradesOnItsButtonAndOnItsFrameAndADragClosesIt(string clicked)
    {
        LayOut(("SN_A1", X - 1, Y));
        _game.Stage.Run(1);
        _game.Tap(X - 1, Y);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UITradeTipsLogic>(), Has.Count.EqualTo(1));
        // The drag also moves the animal to X, which is why the next tap goes there.
        _game.Drag(X - 1, Y, X, Y);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UITradeTipsLogic>(), Is.Empty);

        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Press(_game.Stage.Where($"UITradeTips/{clicked}"));
        _game.Stage.Release();
        Assert.That(Island.GetAllSpecialPieces(), Is.Empty);
    }

    [Test]
    public void BetweenTheSeasonsAnAnimalKeepsItsWorth()
    {
        LayOut();
        Island.CreatePieceByFireFly("SN_A11", TileAt(X, Y), CreatePieceSource.OpenChest);
        _game.Stage.Run(1);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        // A missing row gives 0, and zero worth still trades for one token. The check against "1"
        // therefore keeps a failed lookup from passing unnoticed.
        int worth = GameTables.SeasonReward.Rows()["SeasonB"].Find(row => row.Uid == "SN_A11")?.CreateReward?.Amount ?? 0;
        Assert.That(_game.Stage.Text("UITradeTips/Num"), Is.EqualTo($"{UITradeTipsLogic.TokensFor(worth)}").And.Not.EqualTo("1"));
    }

    /// <summary>
    /// Thirds are rounded down, with one as the floor: 5 gives 1, 6 gives 2 and 10 gives 3, while 0
    /// is lifted to 1.
    /// </summary>
    [TestCase(0, 1)]
    [TestCase(5, 1)]
    [TestCase(6, 2)]
    [TestCase(10, 3)]
    public void ATradeBringsAThirdOfTheWorthButAtLeastOneToken(int worth, int tokens) => Assert.That(UITradeTipsLogic.TokensFor(worth), Is.EqualTo(tokens));

    [TestCase("SN_A2", true, TestName = "A traded animal leaves the save in the same frame")]
    [TestCase("SN_A3", false, TestName = "A sketch cannot be traded")]
    public void Trading(string obid, bool isTraded)
    {
        LayOut((obid, X, Y));
        _game.Restart(isKilled: false);
        Assert.That(Animal.Trade(), Is.EqualTo(isTraded));
        // Just one frame lies between the trade and the killed restart, so an empty board
        // afterwards shows that the removal was already saved.
        _game.Stage.Frame();
        _game.Restart(isKilled: true);
        Assert.That(Island.GetAllSpecialPieces(), Has.Count.EqualTo(isTraded ? 0 : 1));
    }
}
