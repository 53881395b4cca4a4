/*
 * Checks how the red worker pays for construction time out of his own store, data.delay, which
 * shrinks by the seconds he spends. Begin puts an A7 and a full red worker three tiles apart; a
 * test sends him over with Drop or PressRedButton, then lets the stage run while he works and
 * returns. If seconds remain he comes back as the same piece, and if none do a Boost_WR1 stands in
 * his place. OccupyWorkers takes away the ordinary workers wherever he has to be the only help.
 */
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Construction;

/// <summary>The red worker spends his seconds on a construction, and none of the player's workers is needed.</summary>
public sealed class RedWorkerTests
{
    private const int X = 27;
    private const int Y = 11;
    private const int HomeX = X - 3;

    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static UIBuilding House => (UIBuilding)PieceAt(X, Y);

    private static PieceConfig Row => PieceManager.Instance.GetPieceById("A7") ?? throw new AssertionException("There is no row for A7.");

    private static int Hour => new BoostWR(5).delay;

    /// <summary>
    /// Single throws unless exactly one such worker is on the board, so this cannot be read once he
    /// is used up.
    /// </summary>
    private static UIBoostWR Red => (UIBoostWR)Island.GetAllBoostWR5Pieces().Single();

    private bool IsFlagShown => _game.Stage.All<Animator>().Any(animator => animator.Controller == "RedWorkerEffect");

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        LayOut(("A7", X, Y), ("Boost_WR", HomeX, Y));
        // So high that a finished house opens no window of a new level.
        SaveLevel(20);
        // The level was written to the save, so the game has to start again to play with it.
        _game.Restart(isKilled: false);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void HeBuildsAHouseWithNoWorkerFreeAndComesBackWithTheRest([Values] bool byButton, [Values] bool isBoardFull)
    {
        // The workers come first, because their constructions need empty tiles that FillUp would
        // take.
        OccupyWorkers();
        if (isBoardFull)
            FillUp();
        int points = User.exp;
        // Worked out before he leaves: on a full board the tile he left is the only one open to
        // him, otherwise he lands on the empty tile found from the house.
        UIGrass expected = isBoardFull ? TileAt(HomeX, Y) : Island.FindEmptyGrass(TileAt(X, Y))!;
        if (byButton)
            PressRedButton();
        else
            Drop();
        _game.Stage.Run(0.7f);
        Assert.That((Red.useWorker, Red.Tile.Locked), Is.EqualTo((false, true)), "nobody gets him while he works");
        _game.Stage.Picture("RedWorker/at-work");
        _game.Stage.Run(2.3f);

        // The count of free workers stays at 0, which shows that he neither took one nor gave one
        // back.
        Assert.That((House.IsActive, User.exp, User.curWorker), Is.EqualTo((true, points + Row.createRewards[Define.Currency.EXP], 0)));
        Assert.That((Red.data.delay, Red.useWorker, Red.Tile), Is.EqualTo((Hour - Row.delay, true, expected)));
        Assert.That((Red.Transform.Position, Red.Transform.Parent), Is.EqualTo((expected.PiecePlace, UIGame.Instance.uiPiecesParent)));
        Assert.That(Island.grassList.Where(tile => tile.Locked), Is.Empty);
        Assert.That(Reports.Last("red_worker_use"), Does.Contain($"\"item_id\":\"A7\",\"change_type\":\"build\",\"change_num\":{Row.delay}"));
        // The cast avoids a whole-number division that would give 0. A job of a quarter of his
        // store, for example, would leave the bar at 0.75.
        Assert.That(_game.Stage.All<UIRedGnomesMiniBarLogic>().Single().m_RedBar.Fill, Is.EqualTo(1 - (Row.delay / (float)Hour)).Within(0.001));
        _game.Stage.Picture("RedWorker/back");

        _game.Stage.Press(ScreenPlace(Red.Figure!.Value.Center));
        _game.Stage.Release();
        _game.Stage.Run(0.5f);
        Assert.That(_game.Stage.Text("UIRedGnomesBar/Time"), Is.EqualTo(Utils.GetTimeText(Hour - Row.delay)));
        Assert.That(_game.Stage.All<UIRedGnomesMiniBarLogic>(), Is.Empty);
        _game.Stage.Picture("RedWorker/tapped");
    }

    [TestCase(101, 1, 0, TestName = "One second more than the job needs, and he comes back")]
    [TestCase(100, 0, 0, TestName = "Just enough ends the job and uses him up")]
    [TestCase(60, 0, 40, TestName = "Too little shortens the job")]
    public void HeJoinsAJobWhichKeepsItsWorker(int store, int kept, int left)
    {
        House.StartBuilding();
        Red.data.delay = store;
        // He is held over the house while the job is set to end in 100 seconds, so the time of the
        // drag does not eat into them. A store of 101 then leaves 1, a store of 100 leaves
        // nothing, and 60 leaves 40 seconds of work.
        _game.Drag(HomeX, Y, X, Y, drop: false);
        House.Building.startBuildingTime = Utils.GetTimeStamp() + 100 - Row.delay;
        // Kept as a point in time, because the clock runs on for 1.7 seconds before the countdown
        // is compared with it.
        long end = Utils.GetTimeStamp() + left;
        _game.Stage.Release();
        _game.Stage.Run(1.7f);

        // A sum gives 0 when he is gone, where Red would throw.
        Assert.That(Island.GetAllBoostWR5Pieces().Sum(worker => worker.data.delay), Is.EqualTo(kept));
        Assert.That(Island.GetAllPiecesByObid("Boost_WR1"), Has.Count.EqualTo(kept > 0 ? 0 : 1));
        Assert.That((House.IsActive, User.curWorker), Is.EqualTo(left > 0 ? (false, User.worker - 1) : (true, User.worker)));
        if (left > 0)
            Assert.That(_game.Stage.Text("UIBuildingTime/Time"), Is.EqualTo(Utils.GetTimeText(Utils.SecondsUntil(end))));
    }

    [Test]
    public void AJobThatEndsUnderHimIsNotBegunAgain()
    {
        House.StartBuilding();
        int points = User.exp;
        _game.Drag(HomeX, Y, X, Y, drop: false);
        // Moves the whole duration into the past while he is in the air, so the job is over when
        // he lands. Experience must be paid once and his store stay full.
        House.Building.startBuildingTime -= Row.delay;
        _game.Stage.Release();
        _game.Stage.Run(3);
        Assert.That((House.IsActive, User.exp, Red.data.delay), Is.EqualTo((true, points + Row.createRewards[Define.Currency.EXP], Hour)));
    }

    [Test]
    public void OnAFullSiteHeIsUsedUpAndSaysSoThreeTimes()
    {
        var gone = new List<string>();
        EventDefine.PIECEDISAPPEAR.Listen(gone.Add);
        // The window that says he is used up appears in the first three rounds only, so the fourth
        // must pass without it.
        for (int time = 1; time <= 4; time++)
        {
            LayOut(("AM", X, Y), ("Boost_WR", HomeX, Y));
            var site = (UICastle)PieceAt(X, Y);
            site.Castle.isBase = true;
            // Four houses fill the site, so his work can begin. It lasts longer than his whole
            // store, which is why the rest is the full time less Hour and he is used up.
            for (int house = 0; house < 4; house++)
                site.EatBuilding();
            Drop();
            Assert.That((site.CalTimeRemainingBuilding(), User.curWorker), Is.EqualTo((site.GetCastTime() - Hour, User.worker)));
            _game.Stage.Run(1.8f);
            _game.Stage.Picture("RedWorker/site");
            _game.Stage.Run(1);
            Assert.That(Island.Pieces.Select(piece => piece.obid), Is.EquivalentTo((string[])["AM", "Boost_WR1"]));
            Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UITimeOutPopUpLogic), Is.EqualTo(time <= 3));
            if (time <= 3)
                _game.Stage.Click("UITimeOutPopUp/Mask");
            _game.Stage.Run(1);
        }
        Assert.That(gone, Is.EqualTo(Enumerable.Repeat("Boost_WR", 4)));
    }

    [Test]
    public void KilledAfterTheDropNothingIsLostOrDoubled([Values(0, 0.6f, 1.4f)] float after, [Values] bool isUsedUp)
    {
        FillUp();
        // A store equal to the job is spent to zero, which turns him into Boost_WR1; the full hour
        // leaves a rest.
        int store = Red.data.delay = isUsedUp ? Row.delay : Hour;
        int points = User.exp;
        Drop();
        _game.Stage.Run(after);
        _game.Restart(isKilled: true);

        // The result is the same for each moment of the kill, even straight after the drop, so the
        // whole outcome has to be in the save by then and not wait for his walk to end.
        Assert.That((House.IsActive, User.exp, User.curWorker), Is.EqualTo((true, points + Row.createRewards[Define.Currency.EXP], User.worker)));
        Assert.That(
            Island.Pieces.Where(piece => piece is UIBoostWR { data.IsAvailable: true }).Select(piece => (piece.obid, piece.data.delay)),
            Is.EqualTo(new[] { (isUsedUp ? "Boost_WR1" : "Boost_WR", store - Row.delay) }));

        // A further start follows on the settled state, with the listeners set before Arrive, to
        // show that none of these events is sent again.
        _game.Stage.Restart(isKilled: true);
        int counted = 0;
        EventDefine.USE_WORKER.Listen(() => counted++);
        EventDefine.BUILDING_ACTIVE.Listen(_ => counted++);
        EventDefine.PIECEDISAPPEAR.Listen(_ => counted++);
        _game.Arrive();
        Assert.That(counted, Is.Zero, "a second start sends nothing that a quest would count");
    }

    [Test]
    public void HisNewTileIsSavedWithTheDrop()
    {
        Drop();
        // No time runs between the drop and the kill, so the tile read here has to be saved
        // already.
        int tile = Red.Tile.GrassIndex;
        _game.Restart(isKilled: true);
        Assert.That(Red.Tile.GrassIndex, Is.EqualTo(tile).And.Not.EqualTo(TileAt(HomeX, Y).GrassIndex));
    }

    [Test]
    public void HeJumpsHomeIfHisTargetIsGoneWhenHeLands()
    {
        OccupyWorkers();
        PressRedButton();
        // The target goes after the button was pressed and before he lands. He must then keep his
        // full store, stand on his old tile again and be free to use.
        TileAt(X, Y).RemovePiece(destroy: true);
        _game.Stage.Run(1.5f);
        Assert.That((Red.data.delay, Red.useWorker, Red.Tile.Locked, Red.Transform.Position), Is.EqualTo((Hour, true, false, TileAt(HomeX, Y).PiecePlace)));
    }

    [TestCase(false, 0, false, TestName = "With a worker free, neither flag nor red button")]
    [TestCase(true, 0, true, TestName = "With none free, flag and red button")]
    [TestCase(true, -1, false, TestName = "With a second too little, neither flag nor red button")]
    public void WhereHeIsOfUse(bool areAllBusy, int surplus, bool isOffered)
    {
        // A surplus of 0 is exactly enough for the house and still counts, while -1 is one second
        // short. The change is saved so that the start below loads it.
        Red.data.delay = Row.delay + surplus;
        UIMap.Save(Red);
        if (areAllBusy)
            OccupyWorkers();
        Assert.That(IsFlagShown, Is.EqualTo(isOffered));
        _game.Restart(isKilled: false);
        Assert.That(IsFlagShown, Is.EqualTo(isOffered), "after a start");
        _game.Stage.Picture($"RedWorker/flag-{isOffered}");
        _game.Drag(X, Y, X + 1, Y, drop: false);
        Assert.That(IsFlagShown, Is.False, "in a drag");
        _game.Stage.Release();
        _game.Stage.Run(0.5f);
        Assert.That(IsFlagShown, Is.EqualTo(isOffered), "after a drag");
        // The drag has moved the house one tile to the right, so the tap goes to X + 1.
        _game.Tap(X + 1, Y);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UIBuildingTipsLogic>().Single().m_RedWorker.Active, Is.EqualTo(isOffered));
        _game.Stage.Picture($"RedWorker/bubble-{isOffered}");
    }

    [Test]
    public void TargetsAreLitOnlyWhileHeIsDragged([Values("Boost_WR", "Boost_WR4")] string obid)
    {
        LayOut(("A7", X, Y), ("A1", X, Y + 1), (obid, HomeX, Y));
        House.StartBuilding();
        _game.Drag(HomeX, Y, HomeX + 1, Y, drop: false);
        Assert.That(Island.Pieces.Where(IsLit).Select(piece => piece.obid), obid == "Boost_WR" ? Is.EqualTo((string[])["A7"]) : Is.Empty);
        _game.Stage.Picture($"RedWorker/dragged-{obid}");
        _game.Stage.Release();
        _game.Stage.Run(0.5f);
        Assert.That(Island.Pieces.Where(IsLit), Is.Empty);
        Assert.That(_game.Stage.All<UIBuildingTimeLogic>(), Has.Count.EqualTo(1));

        // The var pattern only gives the parts a name within the expression. Pieces that are no
        // construction are left out, and either of the two marks counts as lit.
        static bool IsLit(UIPiece piece) => piece.Host.Require<UIPieceBase>() is var parts && piece is UIConstruction && (parts.uiHighlight.Active || parts.uiHint.Active);
    }

    [Test]
    public void AJobThatHeBeganCannotBeStopped()
    {
        // These seconds do not cover the job, so it goes on after he is used up and a tap still
        // opens the window to finish it.
        Red.data.delay = 100;
        DataUser.Instance.dataUserSave.showRedWorker = 3;
        Drop();
        _game.Stage.Run(3);
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        Assert.That(_game.Stage.All<UICompleteNowLogic>().Single().m_StopBtn.Active, Is.False);
    }

    [TestCase(3700, 1, TestName = "A countdown that jumps into its last hour says so once")]
    [TestCase(3500, 0, TestName = "A countdown that begins within it says nothing")]
    public void TheLastHour(int seconds, int messages)
    {
        int told = 0;
        EventDefine.RED_WORKER_FINISHED_TIP.Listen(_ => told++);
        UIBuildingTimeLogic.Create(House.Transform.Position, seconds, () => { });
        _game.Stage.Run(2);
        Assert.That(told, Is.Zero);
        // The jump takes the first case from about 3700 to 3200 seconds, across the 3600 of an
        // hour, and brings one message. The second starts at 3500, already below, and stays
        // silent.
        _game.Stage.Sleep(TimeSpan.FromSeconds(500));
        _game.Stage.Run(3);
        Assert.That(told, Is.EqualTo(messages));
    }

    [Test]
    public void HisObjectIsPlainAgainForTheNextPiece()
    {
        Red.OpenUI();
        // Kept before the removal, since Red finds nothing afterwards. The frame that follows lets
        // the removal finish before the object is searched, hidden parts included.
        SceneObject used = Red.Host;
        Red.Tile.RemovePiece(destroy: true);
        _game.Stage.Frame();
        Assert.That(used.GetAll<UIBase>(inactive: true), Is.Empty);
        Assert.That(used.GetAll<Image>(inactive: true).Where(image => image.Active).Select(image => image.Name), Is.EqualTo((string[])["Image"]));
    }

    /// <summary>
    /// Starts one A6 for each worker on every second tile of row Y - 2, at x 27, 25, 23 and so on,
    /// so that they do not touch each other.
    /// </summary>
    private static void OccupyWorkers()
    {
        for (int i = 0; i < User.worker; i++)
            ((UIBuilding)PieceManager.Instance.CreatePieceById("A6", TileAt(X - (2 * i), Y - 2))!).StartBuilding();
    }

    private void Drop() => _game.Drag(HomeX, Y, X, Y);

    /// <summary>
    /// Returns right after the click, while he is still on his way, so a test can step in before he
    /// lands. The button is there only if he is of use, which needs all workers busy.
    /// </summary>
    private void PressRedButton()
    {
        _game.Tap(X, Y);
        _game.Stage.Run(1);
        _game.Stage.Click("BuidlingFinishedBtn");
    }
}
