/*
 * Plays through the pieces that give something when tapped: obstacles, chests, dishes, trees,
 * fruit and the globe. The tests lay out a small scene around one tile, act by taps, drags and
 * window buttons, and let time pass either with Run, while the game is going, or with Sleep, for
 * long waits. Several restart the game as if it had been killed, after which pieces and user data
 * have to be fetched again. Open, LeaveFree and LayOutOnly are the shared steps for emptying a
 * giver and for controlling how much room there is.
 */
using CorvellGame;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Pieces;

/// <summary>What lies on the island and gives something when it is tapped.</summary>
public sealed class GiversTests
{
    private const int X = 27;
    private const int Y = 11;

    /// <summary>What gives something, and how far it is: cuts done, or harvests left.</summary>
    private static readonly object[][] Givers =
    [
        ["CH2_A", 0], ["SK1_PR", 0], ["RC_A", 0], ["PR_C4", 8], ["PR_C4", 0], ["OB3_A", 1], ["OB3_A", 3], ["HL2_A", 2], ["HL4_A", 4],
    ];

    private BoardStage _game = null!;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ObstacleIsCutThreeTimesAndTheLastCutGoesOnWhileTheGameIsClosed()
    {
        LayOut(("OB3_A", X, Y));
        DataUserSave user = DataUser.Instance.dataUserSave;
        // Energy for all three cuts, so that none fails for want of it.
        DataUser.Instance.UpdateEnergy(100, onlyData: false, Define.CurrencyChangeType.OBSTACLE, "");
        int workers = user.curWorker;
        for (int cut = 1; cut <= 3; cut++)
        {
            int energy = user.curEnergy;
            _game.Tap(X, Y);
            _game.Stage.Run(0.5f);
            _game.Stage.Picture($"Pieces/obstacle-offer-{cut}");
            _game.Stage.Click("UIRemoveObstacle/ClickBtn");
            _game.Stage.Run(0.5f);
            Assert.That(user.curEnergy, Is.LessThan(energy), $"cut {cut}");
            Assert.That(user.curWorker, Is.EqualTo(workers - 1));
            _game.Stage.Picture($"Pieces/obstacle-cut-{cut}");
            // The third cut is left running on purpose, because the restart below has to happen in
            // the middle of it.
            if (cut == 3)
                break;
            _game.Stage.Run(2);
            Assert.That(user.curWorker, Is.EqualTo(workers));
            _game.Stage.Picture($"Pieces/obstacle-loot-{cut}");
            // This tap takes the loot of the finished cut; the tap at the top of the next pass
            // then brings the offer again.
            _game.Tap(X, Y);
            _game.Stage.Run(1);
        }

        // The worker must still be busy after the start and come back once the 60 s of sleep have
        // covered the rest of the cut. The user data is read from DataUser again here, not from
        // the variable filled before the restart.
        _game.Restart(isKilled: true);
        Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(workers - 1));
        _game.Stage.Sleep(TimeSpan.FromSeconds(60));
        _game.Stage.Run(2);
        Assert.That(DataUser.Instance.dataUserSave.curWorker, Is.EqualTo(workers));
        _game.Stage.Picture("Pieces/obstacle-coffer");
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        Assert.That(Island.Pieces.Select(piece => piece.dataType), Has.None.EqualTo(Define.PieceType.OBSTACLE).And.Some.EqualTo(Define.PieceType.CHEST));
    }

    /// <summary>
    /// The rule checked is that loot on the island plus loot still inside the giver is always 5,
    /// whether there is room for none, some or all of it, and also after a kill.
    /// </summary>
    [TestCaseSource(nameof(Givers))]
    public void WhatFindsNoRoomWaits(string giver, int step)
    {
        foreach (int room in new[] { 0, 1, 3, 40 })
        {
            LayOut((giver, X, Y));
            UIPiece piece = PieceAt(X, Y);
            // The step means cuts done for an obstacle and harvests left for a plant; for other
            // givers it is ignored.
            if (piece.data is Obstacle obstacle)
                obstacle.cutTimes = step;
            else if (piece.data is Plant plant)
                plant.curLimit = step;
            piece.data.loots = new OrderedDictionary<string, int> { ["Soft2"] = 3, ["B1"] = 2 };
            // The loot was written straight into the data, so it is saved here for the restart to
            // find.
            UIMap.Save(piece);
            LeaveFree(room);
            // Counted once the island is filled and before the giver is opened, so that only what
            // comes out of it is added later.
            int before = Island.Pieces.Count(IsLoot);

            Open();
            Assert.That(Promised(), Is.EqualTo(5), $"with room for {room}");
            _game.Stage.Run(5); // The island is written every five seconds.
            _game.Restart(isKilled: true);
            Assert.That(Promised(), Is.EqualTo(5), $"with room for {room}, after the next start");

            // The list is copied first because removing pieces changes what is being enumerated.
            // With the fillers gone there is room for whatever waited.
            Island.Pieces.Where(filler => filler.obid == "F1").ToList().ForEach(filler => filler.Tile.RemovePiece(destroy: true));
            // A giver that has handed out everything may be gone from the tile, so it is opened
            // again only when something is left in it.
            if (Inside() > 0)
                Open();
            Assert.That((Promised(), Inside()), Is.EqualTo((5, 0)), $"with room for {room}, and then for all");

            // Searches by id and tile instead of using the piece variable, which dates from before
            // the restart. A giver that has vanished counts as 0.
            int Inside() => Island.Pieces.Where(left => left.obid == giver && left.AttachGrass == TileAt(X, Y)).Sum(left => left.data.loots.GetValueOrDefault("Soft2") + left.data.loots.GetValueOrDefault("B1"));

            // With room for 1, for example, one piece lies outside and four remain inside, which
            // makes 5.
            int Promised() => Island.Pieces.Count(IsLoot) - before + Inside();
        }
    }

    [Test]
    public void TreeBearsUntilItWithersAndLeavesSeeds()
    {
        LayOut(("PR_C4", X, Y));
        DataUser.Instance.UpdateEnergy(100, onlyData: false, Define.CurrencyChangeType.OBSTACLE, "");
        int harvests = 0;
        // The plant is fetched from its tile on each pass, and the loop ends when no harvest is
        // left.
        while (((Plant)PieceAt(X, Y).data).curLimit > 0)
        {
            // The first harvest is fixed at 6 apples, later ones vary between 3 and 4.
            Assert.That(PieceAt(X, Y).data.loots["PR_C5"], harvests == 0 ? Is.EqualTo(6) : Is.InRange(3, 4));
            _game.Tap(X, Y);
            _game.Stage.Run(0.6f);
            harvests++;
            if (harvests == 1)
            {
                // A second tap straight after the first harvest, when the tree is empty, to take
                // the picture of it growing.
                _game.Tap(X, Y);
                _game.Stage.Run(0.5f);
                _game.Stage.Picture("Pieces/tree-growing");
            }
            // Clears away the fallen fruit but keeps the tree, so that eight harvests do not fill
            // the island.
            LayOutOnly(X, Y);
            _game.Stage.Sleep(TimeSpan.FromMinutes(3));
            _game.Stage.Run(1.5f);
        }
        Assert.That(harvests, Is.EqualTo(8));
        _game.Tap(X, Y);
        _game.Stage.Run(0.5f);
        _game.Stage.Picture("Pieces/tree-withered");
        _game.Stage.Click("UIRemoveTips/CleartBtn");
        _game.Stage.Run(1);
        _game.Stage.Picture("Pieces/tree-clearing");
        _game.Stage.Sleep(TimeSpan.FromMinutes(60));
        _game.Stage.Run(1.5f);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        // The tree itself must be gone, but another piece of its family must have been left in its
        // place or near it.
        Assert.That(Island.Pieces.Select(piece => piece.obid), Has.None.EqualTo("PR_C4").And.Some.StartsWith("PR_C"));
    }

    [Test]
    public void OneTapGathersAllRipeFruit([Values] bool gathersAll)
    {
        // Nine apples in a square around the tile, x from 26 to 28 and y from 10 to 12. One tap
        // takes all 9, or with the setting off 1, which leaves 8.
        LayOut([.. Enumerable.Range(0, 3).SelectMany(x => Enumerable.Range(0, 3).Select(y => ("PR_C5", X - 1 + x, Y - 1 + y)))]);
        DataSetting.Instance.SetAutoCollect(gathersAll);
        _game.Tap(X, Y);
        _game.Stage.Run(2);
        Assert.That(Island.Pieces.Count(), Is.EqualTo(gathersAll ? 0 : 8));
        Assert.That(DataUser.Instance.GetOrderPricesCount("PR_C5"), Is.EqualTo(gathersAll ? 9 : 1));
    }

    [Test]
    public void GlobeAsksBeforeItIsUsedUp([Values] bool isYes)
    {
        LayOut(("Boost_CR", X - 2, Y), ("A1", X, Y), ("A1", X, Y + 1));
        _game.Drag(X - 2, Y, X, Y);
        _game.Stage.Run(1);
        _game.Stage.Picture("Pieces/globe");
        _game.Stage.Click(isYes ? "UIConfirmPopup/YesBtn" : "UIConfirmPopup/NoBtn");
        _game.Stage.Run(2);
        // After yes, the globe and both A1 have become one A2; after no, all three are still
        // there.
        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EquivalentTo(isYes ? new[] { "A2" } : ["Boost_CR", "A1", "A1"]));
    }

    [Test]
    public void GlobeStaysWhenItsPairHasGoneMeanwhile()
    {
        LayOut(("Boost_CR", X - 2, Y), ("A1", X, Y), ("A1", X, Y + 1));
        _game.Drag(X - 2, Y, X, Y);
        _game.Stage.Run(1);
        // Half of the pair disappears while the question is open, so the yes that follows finds
        // nothing to complete and must not use up the globe.
        TileAt(X, Y + 1).RemovePiece(destroy: true);
        _game.Stage.Click("UIConfirmPopup/YesBtn");
        _game.Stage.Run(2);
        Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EquivalentTo(new[] { "Boost_CR", "A1" }));
    }

    [Test]
    public void FullIslandCanStillBeMerged()
    {
        LayOut(("RC_A", X, Y), ("A1", X - 2, Y), ("A1", X - 2, Y + 1), ("A1", X - 3, Y - 1));
        FillUp();
        // Nothing can come out on a full island. Merging the three A1 into one A2 frees tiles, and
        // the second tap on the dish must then succeed.
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Drag(X - 3, Y - 1, X - 2, Y);
        _game.Stage.Run(1);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        Assert.That(Island.GetAllPiecesByObid("A2"), Has.Count.EqualTo(1));
        Assert.That(Island.GetAllFoodPieces(), Is.Empty, "there was room for what is in it");
    }

    [Test]
    public void FingerThatRestsOnAPieceShowsItsChain()
    {
        LayOut(("PR_C2", X, Y));
        // Pressed and not released: the panel has to appear while the finger rests, and to go
        // within a second of its release.
        _game.Stage.Press(ScreenPlace(PieceAt(X, Y).Figure!.Value.Center));
        _game.Stage.Run(1.6f);
        _game.Stage.Picture("Pieces/chain");
        Assert.That(_game.Stage.All<UITouchLongPanelLogic>(), Has.Count.EqualTo(1));
        _game.Stage.Release();
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UITouchLongPanelLogic>(), Is.Empty);
    }

    [Test]
    public void LongWorkIsFreeToFinishOnlyInItsLastHalfMinuteAndCanBeStopped()
    {
        LayOut(("OB5_A", X, Y));
        DataUserSave user = DataUser.Instance.dataUserSave;
        (int workers, int energy) = (user.curWorker, user.curEnergy);
        var obstacle = (UIObstacle)PieceAt(X, Y);
        obstacle.Obstacle.cutTimes = 4;
        obstacle.StartCut();
        int cost = energy - user.curEnergy;
        obstacle.StopWork();
        // Stopping twice must not return the worker twice. The cut does not count, and the energy
        // it cost is not given back.
        obstacle.StopWork();
        Assert.That((obstacle.Obstacle.cutTimes, user.curWorker, user.curEnergy), Is.EqualTo((4, workers, energy - cost)));

        obstacle.StartCut();
        int length = obstacle.GetCalTimeRemaining();
        // Guards the subtraction below, which would otherwise give no time to sleep.
        Assert.That(length, Is.GreaterThan(31));
        // Leaves 31 s: work of 90 s would sleep for 59. The tap then still opens the window for
        // finishing early; after another 1.1 s just under 30 s remain, and the same tap ends the
        // work at once.
        _game.Stage.Sleep(TimeSpan.FromSeconds(length - 31));
        _game.Tap(X, Y);
        Assert.That(UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UICompleteNowLogic));
        UIManager.Instance.CloseUI(ModuleEnum.UICompleteNowLogic);
        _game.Stage.Run(1.1f);
        Assert.That(obstacle.data.loots, Is.Empty);
        _game.Tap(X, Y);
        Assert.That(obstacle.data.loots, Is.Not.Empty);
        Assert.That(user.curWorker, Is.EqualTo(workers));
    }

    /// <summary>
    /// Taps the giver and, where a container still stands on the tile, also presses the button of
    /// its window. The pauses let the window open and the loot come out.
    /// </summary>
    private void Open()
    {
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        if (TileAt(X, Y).Piece is UIContainer)
            _game.Stage.Click("OpenBtn");
        _game.Stage.Run(1);
    }

    private static bool IsLoot(UIPiece piece) => piece.obid is "Soft2" or "B1";

    /// <summary>
    /// ToList is needed because the loop removes pieces from the collection that it walks through.
    /// </summary>
    private static void LayOutOnly(int x, int y)
    {
        foreach (UIPiece piece in Island.Pieces.Where(piece => piece != TileAt(x, y).Piece).ToList())
            piece.Tile.RemovePiece(destroy: true);
    }

    /// <summary>Fills the island but for some tiles.</summary>
    private static void LeaveFree(int count)
    {
        // Each pass puts one F1 on a free tile near the giver, until no more than the given count
        // are free. An island that is already that full is left as it is.
        while (Island.GetEmptyGrassCount() > count)
            PieceManager.Instance.CreatePieceById("F1", Island.FindEmptyGrass(TileAt(X, Y), "F1", count: 1).First());
    }
}
