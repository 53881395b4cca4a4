/*
 * Watches the signs around obstacles and resources while they are worked on: the bar of cuts left,
 * the arrows that point at them, the sounds of the worker and the report of a cut. The tests drive
 * the work either through the offer window, as a player would, or by calling StartCut and StopWork
 * on the piece. Most of them depend on timing, so the seconds between two assertions bracket the
 * moment at which something has to appear or vanish.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>What obstacles and resources show, say and report while they are cut.</summary>
public sealed class ObstacleTests
{
    private const int X = 27;
    private const int Y = 11;

    private BoardStage _game = null!;

    /// <summary>
    /// Evaluated at each use, so it tells where the arrows are at that moment.
    /// </summary>
    private static IEnumerable<UIPiece> PointedAt => Island.Pieces.Where(piece => piece.isShowArrow);

    /// <summary>Of the bar on the piece; 0: it has none.</summary>
    private int Segments => _game.Stage.All<UIGreenMiniBar>().Sum(bar => bar.Track.Host.GetAll<Image>().Count);

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// An untouched OB3_A has no bar, and after one of its three cuts shows 2 segments. HL4_A shows
    /// its bar from the start and goes from 4 to 3.
    /// </summary>
    [TestCase("OB3_A", 0, 2)]
    [TestCase("HL4_A", 4, 3)]
    public void BarTellsTheCutsLeftWhileNothingElseIsShown(string obid, int before, int after)
    {
        LayOut((obid, X, Y));
        _game.Stage.Run(0.5f);
        _game.Stage.Picture($"Pieces/bar-{obid}-before");
        Assert.That(Segments, Is.EqualTo(before));
        _game.Tap(X, Y);
        _game.Stage.Run(0.5f);
        Assert.That(Segments, Is.Zero, "below the offer");
        _game.Stage.Click("UIRemoveObstacle/ClickBtn");
        _game.Stage.Run(0.7f);
        // The cut is still going on, and this tap must not finish it early; the loot has to come
        // only after the time below.
        _game.Tap(X, Y);
        Assert.That(PieceAt(X, Y).data.loots, Is.Empty, "a tap does not end a short cut");
        Assert.That(Segments, Is.Zero, "beside the worker");
        _game.Stage.Run(3);
        Assert.That(Segments, Is.Zero, "below the loot");
        // Takes the loot, which hid the bar until now.
        _game.Tap(X, Y);
        _game.Stage.Run(3);
        _game.Stage.Picture($"Pieces/bar-{obid}-after");
        Assert.That(Segments, Is.EqualTo(after));
        Assert.That(Reports.Last("remove_obstacle"), Does.Contain($"\"piece_id\":\"{obid}\",\"remove_times\":1,\"user_level\":1,\"user_island\":"));
    }

    [Test]
    public void WorkerIsHeardThreeTimesAtEachJob()
    {
        LayOut(("OB5_A", X, Y));
        var obstacle = (UIObstacle)PieceAt(X, Y);
        // Four of five cuts are done, which is why the bar has one segment after each stop.
        obstacle.Obstacle.cutTimes = 4;
        for (int job = 1; job <= 2; job++)
        {
            obstacle.StartCut();
            // Five seconds must bring three chops and no fourth, and the second job has to begin
            // again with the first sound.
            _game.Stage.Run(5);
            obstacle.StopWork();
            _game.Stage.Run(1);
            Assert.That(Segments, Is.EqualTo(1), "the cut that was stopped is left");
        }
        Assert.That(
            _game.Stage.Backend.Sounds.Select(sound => Path.GetFileNameWithoutExtension(sound.File)).Where(name => name.Contains("chop", StringComparison.Ordinal)),
            Is.EqualTo(new[] { "worker_chop1", "worker_chop2", "worker_chop3", "worker_chop1", "worker_chop2", "worker_chop3" }));
    }

    [Test]
    public void ObstacleOfTheTutorialShowsNoTimeAndGivesItsOwnLoot()
    {
        // The weights are changed in the table itself so that B1 is the only possible loot; two
        // cuts then leave exactly two B1.
        OrderedDictionary<string, int> weights = PieceManager.Instance.GetObstacleConfig("OB2_TT")!.pieceWeights;
        weights.Clear();
        weights["B1"] = 1;
        LayOut(("OB2_TT", X, Y));
        for (int cut = 1; cut <= 2; cut++)
        {
            _game.Tap(X, Y);
            _game.Stage.Run(0.5f);
            Assert.That(_game.Stage.All<Countdown>(), Is.Empty);
            _game.Stage.Click("UIRemoveObstacle/ClickBtn");
            _game.Stage.Run(0.5f);
            Assert.That(_game.Stage.All<UIRemoveObstacleTimeLogic>(), Is.Empty);
            _game.Stage.Run(6);
            _game.Tap(X, Y);
            _game.Stage.Run(1);
        }
        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EqualTo(new[] { "B1", "B1" }));
    }

    [Test]
    public void NewResourcesPointAtThemselvesUntilOneWasTapped()
    {
        LayOut(("HL1_A", X - 2, Y), ("HL2_A", X, Y));
        // HL1_A gets no arrow although it is just as new. The tap further down ends the pointing
        // for good, so the same resource laid out again stays without one.
        Assert.That(PointedAt.Select(piece => piece.obid), Is.EqualTo(new[] { "HL2_A" }));
        _game.Stage.Run(5.1f);
        Assert.That(PointedAt, Is.Empty);
        _game.Tap(X, Y);
        LayOut(("HL2_A", X, Y));
        Assert.That(PointedAt, Is.Empty);
    }

    [Test]
    public void HintKeepsToOneObstacleAndComesAgainOnlyAfterWorkOnOne()
    {
        LayOut(("OB3_A", X, Y), ("OB3_A", X - 2, Y), ("OB3_A", X, Y + 1), ("A1", X - 1, Y - 1));
        SaveLevel(3);
        // The hint must come between 9 and 11 s after the start.
        _game.Restart(isKilled: false, andWaits: 9);
        Assert.That(PointedAt, Is.Empty);
        _game.Stage.Run(2);
        UIPiece chosen = PointedAt.Single();

        _game.Tap(X - 1, Y - 1);
        // The assignment also yields the new position, which is kept to prove that the hint does
        // not pull the camera back during the next 25 s.
        Vector2 elsewhere = Camera.Main.Transform.Position += new Vector2(60, 0);
        _game.Stage.Run(25);
        Assert.That(Camera.Main.Transform.Position, Is.EqualTo(elsewhere));

        // Opening the window of the obstacle starts the wait anew: nothing for 9 s, then by 11 s
        // an arrow on the same obstacle, not on one of the other two.
        chosen.OpenUI();
        _game.Stage.Run(9);
        Assert.That(PointedAt, Is.Empty);
        _game.Stage.Run(2);
        Assert.That(PointedAt, Is.EqualTo(new[] { chosen }));

        UIFrameLogic.instance!.ShowGuideArrow(Vector2.Zero, null, 0);
        Assert.That(PointedAt, Is.Empty, "a window's arrow takes over");
        // The piece is not let go, and 11 s is as long as the wait that brought the arrow before.
        _game.Drag(X - 1, Y - 1, X - 1, Y, drop: false);
        _game.Stage.Run(11);
        Assert.That(PointedAt, Is.Empty, "not while a piece is in the hand");
    }
}
