/*
 * Takes a single mine, which Put sets on an empty board, through opening, digging and rebuilding.
 * A mine at level 0 must first be built; from level 1 on, each dig raises curUnearthLoop until
 * DigsLeft is 0, and then a new round of building resets it and raises curLoop or the level. Tests
 * play through taps and buttons, or set these counters directly to reach a late state quickly.
 * Restart followed by Arrive loads the saved game, so what is read afterwards shows what was
 * stored.
 */
using CorvellGame;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Construction;

/// <summary>A mine is opened, dug and built anew, in the times and for the prices that its rows name.</summary>
public sealed class MineTests
{
    private const int X = 27;
    private const int Y = 10;

    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static UIMine View => (UIMine)PieceAt(X, Y);

    private static Mine Mine => View.Mine;

    /// <summary>
    /// This is the row of the first level of MN_A, so its figures are compared only with mines put
    /// down at level 0 or 1.
    /// </summary>
    private static MineObject Row => MineManager.Instance.GetMine("MN_A1") ?? throw new AssertionException("There is no row for MN_A1.");

    private static int Seconds => PieceManager.Instance.GetPieceById("MN_A1")?.delay ?? 0;

    private static int Price => Row.Price?.Amount ?? 0;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ItOpensOvernightOnceAndOnlyThenObstaclesDropItsResource()
    {
        Put(level: 0);
        Assert.That(PieceManager.Instance.Island.HasMine(Define.BuildingType.A), Is.False);
        _game.Stage.Click("BuidlingBtn");
        Assert.That((View.GetCastTime(), User.curWorker), Is.EqualTo((Seconds, User.worker - 1)));

        int exp = User.exp;
        _game.Stage.Restart(isKilled: true);
        _game.Stage.Now += TimeSpan.FromDays(1);
        // The listeners must be in place before Arrive, which settles the work that ended in
        // absence. The exact list also proves that opening a mine raises no Building_Active.
        List<string> heard = Hear();
        _game.Arrive();
        Assert.That((Mine.level, Mine.curLoop, Mine.DigsLeft, User.curWorker, User.exp), Is.EqualTo((1, 0, Row.Size, User.worker, exp)));
        Assert.That(heard, Is.EqualTo(["Use_Worker"]));
        Assert.That(PieceManager.Instance.Island.HasMine(Define.BuildingType.A));

        _game.Stage.Restart(isKilled: true);
        heard = Hear();
        _game.Arrive();
        Assert.That(heard, Is.Empty);
    }

    [Test]
    public void EachRoundTakesLongerUntilTheNextLevelAndAStopChangesNothing()
    {
        Put(level: 1);
        for (int dig = 0; dig < Row.Size; dig++)
            DigAndTake();
        // Rounds are counted from 0 and each adds one more Row.Delay: the first takes Seconds, the
        // third Seconds + 2 * Row.Delay. A stopped round leaves curLoop alone, and after Row.Loop
        // finished rounds the level rises and curLoop is 0 again.
        for (int round = 0; round < Row.Loop; round++)
        {
            Assert.That((Mine.level, Mine.DigsLeft), Is.EqualTo((1, 0)));
            TapAndClick("BuidlingBtn");
            TapAndClick("UICompleteNow/StopBtn");
            Assert.That((Mine.curLoop, User.curWorker), Is.EqualTo((round, User.worker)));
            TapAndClick("BuidlingBtn");
            Assert.That(View.GetCastTime(), Is.EqualTo(Seconds + (round * Row.Delay)));
            _game.Stage.Sleep(TimeSpan.FromSeconds(View.GetCastTime()));
            _game.Stage.Run(2);
            Assert.That((View.IsUnderConstruction, Mine.curUnearthLoop, User.curWorker), Is.EqualTo((false, 0, User.worker)));
            // Marks the digs of the new round as used without playing them, so that the next round
            // can be built.
            Mine.curUnearthLoop = Row.Size;
        }
        Assert.That((Mine.level, Mine.curLoop), Is.EqualTo((2, 0)));
    }

    [Test]
    public void KilledDuringADigItKeepsLootAndPayAndFreesItsWorker([Values(0f, 1f, 2.2f)] float seconds)
    {
        Put(level: 1);
        (int energy, int coins) = (User.curEnergy, User.coin);
        List<string> heard = Hear();
        TapAndClick("MineBtn", andWaits: seconds);
        Assert.That(heard, Does.Contain("Use_Mine"), "in the frame of the payment");
        // Copies the entries before the restart, to be compared with what the loaded mine holds.
        KeyValuePair<string, int>[] loot = [.. Mine.loots];

        _game.Stage.Restart(isKilled: true);
        List<string> heardLater = Hear();
        _game.Arrive();
        // Depending on the moment of the kill, the event may come before it or on arrival, so both
        // lists are joined and must hold it once between them.
        Assert.That(heard.Concat(heardLater), Has.Exactly(1).EqualTo("Use_Worker"), "for the quests that count his work");
        int paid = Row.StepCurrencyRewards.Single(reward => reward.Currency == "Coins").Amount;
        Assert.That((User.curEnergy, User.coin, User.curWorker, Mine.curUnearthLoop), Is.EqualTo((energy - Price, coins + paid, User.worker, 1)));
        Assert.That(GameManager.Instance.GetWorkerWithWorking(), Is.Zero);
        Assert.That(Mine.loots, Is.Not.Empty.And.EqualTo(loot));
        _game.Tap(X, Y);
        // The tap lays the loot on the board, so the pieces are the mine itself plus the amount of
        // each find.
        Assert.That(Island.Pieces.Count(), Is.EqualTo(1 + loot.Sum(found => found.Value)));
        Assert.That(Mine.loots, Is.Empty);
    }

    [Test]
    public void ADiggerIsFreeOnceSomethingReplacesHisMine()
    {
        Put(level: 1);
        TapAndClick("MineBtn", andWaits: 0.5f);
        View.StopWork();
        View.Tile.RemovePiece(destroy: true);
        Assert.That(User.curWorker, Is.EqualTo(User.worker));
    }

    [Test]
    public void ADigThatFindsNothingEndsLikeAnyOther()
    {
        Put(level: 1);
        TapAndClick("MineBtn", andWaits: 0.5f);
        // Loot is drawn when the dig is paid for, so emptying it midway gives a dig that finds
        // nothing.
        Mine.loots.Clear();
        _game.Tap(X, Y);
        Assert.That(_game.Stage.All<UIMineUnearthLogic>(), Is.Empty, "no second dig while the first runs");
        _game.Stage.Run(2);
        Assert.That((Mine.startUnearthTime, User.curWorker), Is.EqualTo((0, User.worker)));
    }

    [TestCase(-1, 2, false, TestName = "No dig without the energy")]
    [TestCase(0, 0, false, TestName = "No dig without a free worker")]
    [TestCase(0, 1, true, TestName = "The last energy and the last worker are enough for a dig")]
    public void ADigNeeds(int energyOverPrice, int workers, bool digs)
    {
        Put(level: 1);
        (User.curEnergy, User.curWorker) = (Price + energyOverPrice, workers);
        TapAndClick("MineBtn", andWaits: 0);
        // A dig that begins is counted and paid in the frame of the click. The energy ends at 0
        // because the one case that digs starts with exactly the price; a refused dig leaves both
        // values as they were.
        Assert.That((Mine.curUnearthLoop, User.curEnergy), Is.EqualTo(digs ? (1, 0) : (0, Price + energyOverPrice)));
    }

    [Test]
    public void OnlyTheLastDigCanFindTheExtraEntries()
    {
        Put(level: 1);
        string[] extra = [.. Row.LastPiecesRewards.Select(entry => entry.Uid)];
        // With Row.Size - 2 digs done the next one is the last but one, and the increment below
        // makes it the last.
        Mine.curUnearthLoop = Row.Size - 2;
        Assert.That(Draws().Intersect(extra), Is.Empty);
        Mine.curUnearthLoop++;
        Assert.That(Draws(), Is.SupersetOf(extra).And.Contain(Row.StepPiecesRewards[0].Uid));

        // Loot is a matter of chance, so 300 draws are pooled into one set; a rare entry has to
        // turn up at least once among them for the superset check to hold.
        static IEnumerable<string> Draws() => Enumerable.Range(0, 300).SelectMany(_ => Mine.DrawLoot().Keys).Distinct();
    }

    [Test]
    public void AnUnopenedMineOffersItselfWithoutPullingTheView()
    {
        Put(level: 0);
        View.CloseOperation();
        // The compound assignment yields the position after the move, so away is where the view
        // must still be once Init has opened the bubble.
        System.Numerics.Vector2 away = Camera.Main.Transform.Position -= new System.Numerics.Vector2(0, 500);
        View.Init();
        _game.Stage.Run(1);
        Assert.That((_game.Stage.All<UIBuildingTipsLogic>().Count, Camera.Main.Transform.Position), Is.EqualTo((1, away)));
    }

    [TestCase("MN_A", false)]
    [TestCase("MN_B", true)]
    public void FromTheSecondMineOnTheOpeningOffersTheExtraWorker(string obid, bool offers)
    {
        Put(level: 0, obid);
        _game.Stage.Click("BuidlingBtn");
        View.BuildingFinished();
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UIExtraWorkerBuyGuideLogic), Is.EqualTo(offers));
    }

    [TestCase(1, 2, TestName = "The longest round of a first level keeps its length over a start")]
    [TestCase(2, 3, TestName = "The longest round of a second level keeps its length over a start")]
    [TestCase(3, 9, TestName = "A round of the last level keeps its length over a start")]
    public void LongRound(int level, int roundsDone)
    {
        Put(level);
        (Mine.curLoop, Mine.curUnearthLoop) = (roundsDone, Mine.DigsLeft);
        // The digs were used up above, as a round can be built only then. The length is read
        // before the start and must be the same once the running round has been loaded again.
        int seconds = View.GetCastTime();
        View.StartBuidling();
        _game.Restart(isKilled: false);
        Assert.That((View.IsUnderConstruction, View.GetCastTime()), Is.EqualTo((true, seconds)));
    }

    [Test]
    public void ARedWorkerDoesARoundThatCountsAndHoldsNoWorker([Values(0, 1)] int level, [Values] bool byButton)
    {
        Put(level);
        Mine.curUnearthLoop = Mine.DigsLeft;
        var red = (UIBoostWR)PieceManager.Instance.CreatePieceById("Boost_WR", TileAt(X - 3, Y))!;
        int store = red.data.delay;
        // One construction for each worker leaves none free, so the round can be done only by the
        // red worker, and curWorker has to stay 0 to the end.
        for (int i = 0; i < User.worker; i++)
            ((UIBuilding)PieceManager.Instance.CreatePieceById("A6", TileAt(X - 2 - i, Y - 1))!).StartBuilding();
        View.HideBuildingUI();
        _game.Stage.Run(1);
        Assert.That(UIControl.Shown.uiGameCanvas.Child("RedWorkerEffect"), Is.Not.Null);

        if (byButton)
            TapAndClick("BuidlingFinishedBtn", andWaits: 0);
        else
            _game.Drag(X - 3, Y, X, Y);
        _game.Stage.Run(3);
        // For level 0 the work opens the mine, giving level 1 with curLoop 0; for level 1 it is
        // one finished round, giving level 1 with curLoop 1. Both cases cost him Seconds.
        Assert.That((Mine.level, Mine.curLoop, Mine.DigsLeft, User.curWorker), Is.EqualTo((1, level, Row.Size, 0)));
        Assert.That((red.data.delay, red.useWorker), Is.EqualTo((store - Seconds, true)));
        Assert.That(UIControl.Shown.uiGameCanvas.Child("RedWorkerEffect"), Is.Null);
    }

    [Test]
    public void WhatADigEndsWithWaitsForTheEndOfADrag()
    {
        Put(level: 1);
        UIMine mine = View;
        Engine.Transform stars = _game.Stage.All<UIMineLevelLogic>().Single().Transform;
        float height = stars.Position.Y - mine.Transform.Position.Y;
        TapAndClick("MineBtn", andWaits: 0.3f);
        _game.Drag(X, Y, X - 2, Y, drop: false);
        // The dig runs out while the mine is still held, so loot and stars must stay hidden until
        // the release. The height taken earlier then shows that the stars moved along with the
        // mine.
        _game.Stage.Run(2);
        Assert.That((mine.ShowsLoot, stars.Active), Is.EqualTo((false, false)));
        _game.Stage.Release();
        _game.Stage.Run(1);
        Assert.That((mine.ShowsLoot, stars.Active, mine.Tile == TileAt(X, Y)), Is.EqualTo((true, true, false)));
        Assert.That(stars.Position.Y - mine.Transform.Position.Y, Is.EqualTo(height).Within(0.1));
    }

    [TestCase(7, 0, TestName = "A mine beyond its last level can be used")]
    [TestCase(1, 99, TestName = "A mine with more digs than its row can be used")]
    public void OddRecord(int level, int digs)
    {
        Put(level: 1);
        PieceSaveData record = DataMap.Instance.GetAllMinePiece().Single();
        (record.level, record.curUnearthLoop) = (level, digs);
        // The odd values are written to the save and come back through a start. With 99 digs
        // nothing is left to dig and the mine offers building; at level 7 with none done it offers
        // a dig.
        DataMap.Instance.Save();
        _game.Restart(isKilled: false);
        TapAndClick(digs > 0 ? "BuidlingBtn" : "MineBtn", andWaits: 0);
        Assert.That(User.curWorker, Is.EqualTo(User.worker - 1));
    }

    /// <summary>
    /// The returned list goes on filling as events come. Call it again after each Restart and
    /// before Arrive to hear what a start sends.
    /// </summary>
    private static List<string> Hear()
    {
        var heard = new List<string>();
        EventDefine.USE_WORKER.Listen(() => heard.Add("Use_Worker"));
        EventDefine.USE_MINE.Listen(_ => heard.Add("Use_Mine"));
        EventDefine.BUILDING_ACTIVE.Listen(_ => heard.Add("Building_Active"));
        return heard;
    }

    /// <summary>
    /// Clears the board, brings the tile into view and leaves a second for the bubble to open, so a
    /// mine at level 0 can be clicked without a tap.
    /// </summary>
    private void Put(int level, string obid = "MN_A")
    {
        LayOut();
        Camera.Main.Transform.Position = TileAt(X, Y).Transform.Position + new System.Numerics.Vector2(0, 160);
        PieceManager.Instance.FixCreatePieceById(obid, TileAt(X, Y), level);
        _game.Stage.Run(1);
    }

    /// <summary>
    /// With andWaits at 0 the caller sees the state in the very frame of the click, before any of
    /// the work has run.
    /// </summary>
    private void TapAndClick(string button, float andWaits = 1)
    {
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Click(button);
        _game.Stage.Run(andWaits);
    }

    /// <summary>
    /// The 2.2 seconds outlast a dig, and the second tap takes the loot. The pieces are copied to a
    /// list first because removing them changes the collection being walked.
    /// </summary>
    private void DigAndTake()
    {
        TapAndClick("MineBtn", andWaits: 2.2f);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        // What fell would cover the mine, and its experience would bring the level-up window.
        foreach (UIPiece piece in Island.Pieces.Where(piece => piece != View).ToList())
            piece.Tile.RemovePiece(destroy: true);
        User.exp = 0;
    }
}
