/*
 * Plays a castle site from empty ground to finished castle on a staged game: taps, drags and
 * clicks go in, and saved data, sprite names and windows are checked afterwards. Begin builds a
 * new stage with the site and five built villas around it, and End disposes of it. Give brings one
 * villa to the site, FillSite repeats that until the site is full, and Start then puts a worker on
 * the job, so they must run in that order. Reopen restarts the game with the clock moved on, which
 * lets a long job pass within a test.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Construction;

/// <summary>Four villas go onto a site, and a worker makes a castle of them.</summary>
public sealed class CastleSiteTests
{
    private const int X = 26;
    private const int Y = 10;

    private static readonly string Villa = FinestOf(Define.BuildingType.A);
    /// <summary>
    /// Five places for a site that takes four villas, so one villa is left over to show that a full
    /// site refuses it. Tests pick a villa by its index here, and the tiles must stay clear of the
    /// site's own four.
    /// </summary>
    private static readonly (int X, int Y)[] Meadow = [(28, 11), (28, 9), (27, 8), (29, 10), (25, 8)];

    private BoardStage _game = null!;

    /// <summary>
    /// The save's curWorker counts the free workers: it equals worker while nobody builds and is
    /// one less during a job.
    /// </summary>
    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// Looked up at every use, because a restart loads the board again and a piece kept from before
    /// would be out of date. The cast throws if something else stands on the tile.
    /// </summary>
    private static UICastle Site => (UICastle)PieceAt(X, Y);

    private static int Villas => Island.GetAllPiecesByObid(Villa).Count;

    private static bool IsInCodex => DataCollection.Instance.GetCollectionById("AM") is not null;

    private Stage Stage => _game.Stage;

    /// <summary>
    /// The sprite's name tells the stage of the work: AM_site_2 with two villas landed, AM_sketch
    /// during the job, AM when built.
    /// </summary>
    private string? Picture => Stage.Find<Image>("UICastle/Content/Image").Sprite?.Name;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        LayOut(("AMFake", X, Y));
        foreach ((int x, int y) in Meadow)
            PutBuilt(Villa, x, y);
        // Taps and drags land on screen positions, so the site has to be in view before a test
        // begins.
        Island.CameraMoveToPiece(Site);
        Stage.Run(1.5f);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TheTipsOfASiteLeadToItsChainInTheCodexAndStayOpen()
    {
        // Lays the board out anew with a site of another chain, in place of what Begin put there.
        LayOut(("DMFake", X, Y));
        Stage.Run(1);
        _game.Tap(X, Y);
        Stage.Run(1);
        Stage.Click("UICastleTips/CodexBtn");
        Stage.Run(2);
        Stage.Picture("Castles/codex-from-tips");
        Assert.That(Stage.Find<CodexItem>("D1").Transform.Position.Y, Is.InRange(0, 350), "the chain stands at the top of the page");

        Stage.Click("UICollection/CloseBtn");
        Stage.Run(1);
        // This click is the check that the tips stayed open behind the codex, since clicking a
        // button that is not there throws.
        Stage.Click("UICastleTips/CloseBtn");
    }

    /// <summary>
    /// One site is followed through every step, each resting on the one before: filling, a job that
    /// is stopped, a second job across two restarts, and the unlocking that must not come twice.
    /// </summary>
    [Test]
    public void FromTheEmptySiteToTheCastle()
    {
        Stage.Picture("Castles/site-0");
        _game.Tap(X, Y);
        Stage.Run(1);
        Stage.Click("UICastleTips/CloseBtn");
        Stage.Run(1);

        Give(0, byTap: false);
        Give(1, byTap: false);
        Assert.That((Picture, Stage.Text("Icon/Count")), Is.EqualTo(("AM_site_2", "2/4")));
        Stage.Picture("Castles/site-2");

        // The pixel is worked out before the first click, because the villa leaves its tile with
        // that click. The second click hits the same spot and must not count the villa again.
        Vector2 third = ScreenPlace(PieceAt(Meadow[2].X, Meadow[2].Y).Figure!.Value.Center);
        Click(third);
        Click(third);
        Stage.Run(0.25f);
        // The saved count and the picture part ways during a flight: the count is already 3 while
        // the sprite still shows 2.
        Assert.That((Site.Castle.buildingIndexs.Count, Picture), Is.EqualTo((3, "AM_site_2")), "the villa is counted once, and seen when it lands");
        Stage.Picture("Castles/flight");
        Stage.Run(1);
        // The fifth is tapped while the fourth flies.
        Give(3, byTap: true, andWaits: 0.1f);
        Give(4, byTap: true);
        // The fifth villa is tried by drag as well as by tap. Four are then on the site and 5 - 4
        // = 1 is left on the meadow.
        Give(4, byTap: false);
        Assert.That((Site.Castle.buildingIndexs.Count, Villas, Picture), Is.EqualTo((4, 1, "AM_site_4")));
        Assert.That(PieceAt(Meadow[4].X, Meadow[4].Y).isShowArrow, Is.False);
        Stage.Picture("Castles/site-4");

        Start();
        _game.Tap(X, Y);
        Stage.Run(1);
        // Stopping gives the worker back and keeps the four villas, so the same site can be
        // started again at once.
        Stage.Click("UICompleteNow/StopBtn");
        Stage.Run(1);
        Assert.That((Picture, User.curWorker), Is.EqualTo(("AM_site_4", User.worker)));
        Start();

        // Half the building time leaves the job running after the load; the second half below
        // brings it to its end while the game is closed.
        Reopen(TimeSpan.FromSeconds(Site.GetCastTime() / 2));
        Assert.That((Picture, User.curWorker, IsInCodex), Is.EqualTo(("AM_sketch", User.worker - 1, false)));
        Stage.Picture("Castles/half");

        List<string> heard = Reopen(TimeSpan.FromSeconds(Site.GetCastTime() / 2));
        // The order counts as well as the contents: the building is reported first, then the
        // castle, the freed worker and the new piece.
        Assert.That(heard, Is.EqualTo(new[] { "Building_Active", "Castle_Active", "Use_Worker", "new AM" }));
        Assert.That((Picture, User.curWorker, IsInCodex), Is.EqualTo(("AM", User.worker, true)));
        Stage.Click("UICastelUnlocked/ContinueBtn");
        Stage.Run(3);
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UICastelUnlockedLogic), Is.False);
        Stage.Picture("Castles/built");

        // Another start without any time passing must report nothing, or the castle would be
        // unlocked at each load.
        Assert.That(Reopen(TimeSpan.Zero), Is.Empty);
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UICastelUnlockedLogic), Is.False);
    }

    /// <summary>
    /// Kills the game at four moments after a villa is given, from at once to long after landing.
    /// The villa must be either on the site or on the meadow, never on both or on neither.
    /// </summary>
    [Test]
    public void AVillaIsInOnePlaceWheneverTheGameIsKilled([Values] bool byTap)
    {
        // Index pairs each wait with its position, which serves as the villa's number: villa 0
        // waits 0 s, villa 1 waits 0.3 s, and so on.
        foreach ((int villa, float seconds) in new[] { 0, 0.3f, 0.6f, 3 }.Index())
        {
            int before = Site.Castle.buildingIndexs.Count;
            Give(villa, byTap, andWaits: seconds);
            Assert.That(Site.Castle.buildingIndexs, Has.Count.EqualTo(before + 1));
            // Anything that is saved at this moment takes the island along.
            DataUser.Instance.UpdateCoin(1, onlyData: false, Define.CurrencyChangeType.UNKNOW);
            Stage.Frame();
            _game.Restart(isKilled: true);
            // The two counts add up to five in every round. After the second villa, for example,
            // before is 1, so 2 are on the site and 5 - 1 - 1 = 3 on the meadow.
            Assert.That((Site.Castle.buildingIndexs.Count, Villas), Is.EqualTo((before + 1, Meadow.Length - before - 1)), $"killed after {seconds} s");
        }
    }

    /// <summary>
    /// Each case breaks one condition and keeps the others: the level, the chain, or being built.
    /// </summary>
    [TestCase(Define.BuildingType.A, 1, true, TestName = "A site refuses a lesser building")]
    [TestCase(Define.BuildingType.B, 0, true, TestName = "A site refuses the finest of another chain")]
    [TestCase(Define.BuildingType.A, 0, false, TestName = "A site refuses a sketch")]
    public void Refuses(Define.BuildingType letter, int levelsBelowTop, bool isBuilt)
    {
        string obid = Building.GetObid(letter, ChainTops.OfBuilding(letter) - levelsBelowTop);
        LayOut(("AMFake", X, Y), (obid, Meadow[0].X, Meadow[0].Y));
        ((Building)PieceAt(Meadow[0].X, Meadow[0].Y).data).isBuildingActive = isBuilt;
        // Drag and tap are both tried on the same piece. The second try also needs the piece to be
        // back on its own tile after the first.
        Give(0, byTap: false);
        Give(0, byTap: true);
        Assert.That(Site.Castle.buildingIndexs, Is.Empty);
        Assert.That(PieceAt(Meadow[0].X, Meadow[0].Y).obid, Is.EqualTo(obid));
    }

    /// <summary>
    /// On a full board a villa has no free tile to fall back on near the site, so the drop must be
    /// taken by whichever of the castle's four tiles it hits.
    /// </summary>
    [Test]
    public void AllFourTilesTakeAVillaOnAFullBoard()
    {
        FillUp();
        (int X, int Y)[] tiles = [(X, Y), (X - 1, Y), (X, Y + 1), (X - 1, Y + 1)];
        foreach ((int i, (int x, int y)) in tiles.Index())
        {
            _game.Drag(Meadow[i].X, Meadow[i].Y, x, y);
            // The villa just given has left its tile empty, so the board is filled again before
            // the next drop.
            FillUp();
            Stage.Run(1);
        }
        Assert.That((Site.Castle.buildingIndexs.Count, Villas), Is.EqualTo((4, 1)));
    }

    [Test]
    public void ASiteSavedWithSixBuildingsHasFourAndCanBeBuilt()
    {
        // Written straight into the list, past the checks that a tap or drag goes through, to get
        // a save that play would not produce.
        Site.Castle.buildingIndexs.AddRange(Enumerable.Range(0, 6));
        UIMap.Save(Site);
        Stage.Restart();
        var log = new List<string>();
        // Listening starts between restart and arrival, so that what is logged while the island
        // loads is caught.
        Log.Written.Listen(line => log.Add(line.Severity));
        _game.Arrive();

        Assert.That(log, Has.Exactly(1).Not.EqualTo("Info"));
        // The first four entries are kept in their order and 4 and 5 are dropped.
        Assert.That(Site.Castle.buildingIndexs, Is.EqualTo(new[] { 0, 1, 2, 3 }));
        // The message box has to go before the sign over the site can be tapped.
        Stage.Click("UIMessageBoxEx/OKBtn");
        Stage.Run(1);
        Start();
    }

    [Test]
    public void AJobSavedWithBuildingsStopsWithFour()
    {
        FillSite();
        Start();
        // Added while the job is running and then saved, so the load meets a job and a building
        // entry together. Stopping must still end with the indexes 0 to 3.
        Site.Castle.AddBuilding(3);
        UIMap.Save(Site);
        Reopen(TimeSpan.Zero);
        Site.StopBuilding();
        Assert.That(Site.Castle.buildingIndexs, Is.EqualTo(new[] { 0, 1, 2, 3 }));
    }

    [Test]
    public void ATapInTheLastSecondsAsksAndTheCountdownEndsTheJob()
    {
        FillSite();
        Start();
        // Ten seconds are left here. Two pass around the tap, and the 12 seconds run below go
        // beyond the rest, so the countdown ends the job with the game open.
        Stage.Sleep(TimeSpan.FromSeconds(Site.GetCastTime() - 10));
        Stage.Run(1);
        _game.Tap(X, Y);
        Stage.Run(1);
        Assert.That(Site.IsUnderConstruction);
        Stage.Click("UICompleteNow/CloseBtn");
        Stage.Run(12);
        Assert.That((Site.IsIntegratedCastle(), User.curWorker), Is.EqualTo((true, User.worker)));
        // Exactly one window, although the site was tapped shortly before the job ended.
        Assert.That(Stage.All<UICastelUnlockedLogic>(), Has.Count.EqualTo(1));
    }

    [Test]
    public void AJobThatBeganOnABoostDayKeepsItsLengthAfterwards()
    {
        FillSite();
        // Measured before the boost day begins, as the length to compare with. The job is started
        // during the day and read again after it, so the shorter length has to come from the job's
        // own save.
        int ordinary = Site.GetCastTime();
        BoostDayDemo.Begin(BoostDay.FastWorker);
        Start();
        int seconds = Site.GetCastTime();
        BoostDayDemo.Begin(null);
        _game.Restart(isKilled: false);
        Assert.That(Site.GetCastTime(), Is.EqualTo(seconds).And.LessThan(ordinary));
    }

    [Test]
    public void SignsAndStarsLieOverEachOtherLikeTheirCastles()
    {
        // The one in front comes first, so its stars and its gate are the older ones on the canvas.
        LayOut(("BM", 29, 10), ("AMFake", X, Y));
        // Sorted by Order, lowest first. The castle's stars come last here; once the site is
        // dragged to row 7, its count has the highest Order instead.
        Assert.That(OverTheBoard(), Is.EqualTo(new[] { "Icon", "HammerIcon", "UICastleLevel" }));

        _game.Drag(X, Y, 29, 7);
        Stage.Run(1);
        Assert.That(OverTheBoard()[^1], Is.EqualTo("Icon"));

        // The or joins the three names into one pattern, so the check for Active holds for each of
        // them.
        static string[] OverTheBoard() =>
            [.. UIControl.Shown.uiGameCanvas.Children.Where(sign => sign.Active && sign.Name is "Icon" or "HammerIcon" or "UICastleLevel").OrderBy(sign => sign.Order).Select(sign => sign.Name)];
    }

    [Test]
    public void ARedWorkerBeginsOnlyAFullSiteAndHoldsNoWorker()
    {
        PieceManager.Instance.CreatePieceById("Boost_WR", TileAt(29, 8));
        int hour = PieceAt(29, 8).data.delay;
        // The site is still empty, so the red worker is refused and stays on its tile, from where
        // it is dragged again below.
        _game.Drag(29, 8, X, Y);
        Stage.Run(1);
        Assert.That(Site.IsUnderConstruction, Is.False);

        FillSite();
        _game.Drag(29, 8, X, Y);
        Stage.Frame();
        // The red worker takes its own delay off the building time. One second of tolerance covers
        // the time that passes during the drop.
        Assert.That(Site.CalTimeRemainingBuilding(), Is.EqualTo(Site.GetCastTime() - hour).Within(1));
        _game.Restart(isKilled: true);
        Assert.That((Picture, User.curWorker), Is.EqualTo(("AM_sketch", User.worker)));

        _game.Tap(X, Y);
        Stage.Run(1);
        Stage.Click("UICompleteNow/StopBtn");
        Stage.Run(1);
        // No worker was taken from the user, so stopping must not add one: curWorker stays equal
        // to worker. The cast time is back to 0.
        Assert.That((Picture, User.curWorker, Site.Castle.castTime), Is.EqualTo(("AM_site_4", User.worker, 0)));
    }

    [Test]
    public void AVillaStirsAndPointsItselfOutUntilItIsDragged()
    {
        UIPiece villa = PieceAt(Meadow[0].X, Meadow[0].Y);
        Animator clips = villa.Host.Require<Animator>();
        Assert.That((villa.isShowArrow, clips.State), Is.EqualTo((true, "effects_building_harvesttips1")));
        // The villa is held over another tile without being dropped, to read its state in the
        // middle of the drag.
        _game.Drag(Meadow[0].X, Meadow[0].Y, 29, 8, drop: false);
        Assert.That((villa.isShowArrow, clips.State), Is.EqualTo((false, "Empty")));
        Stage.Release();
        Stage.Run(2);
        // The clip comes back after the drop, but the arrow stays away once the villa has been
        // dragged.
        Assert.That((villa.isShowArrow, clips.State), Is.EqualTo((false, "effects_building_harvesttips1")));
    }

    [Test]
    public void ABuiltCastleTakesNoTappedVillaAndStretchesForADraggedOne()
    {
        LayOut(("AM", X, Y));
        UIPiece villa = PutBuilt(Villa, Meadow[0].X, Meadow[0].Y);
        Give(0, byTap: true, andWaits: 0.8f);
        Assert.That((Villas, villa.isShowArrow), Is.EqualTo((1, false)));
        Assert.That(Stage.All<Label>().Select(label => label.Text), Has.Some.EqualTo(Texts.Get("tips.maxlevel.buliding")));

        Animator clips = Site.Host.Require<Animator>();
        // The villa is held over open ground, not over the castle: the castle answers to the drag
        // itself and stops a frame after the release.
        _game.Drag(Meadow[0].X, Meadow[0].Y, 29, 8, drop: false);
        Assert.That(clips.State, Is.EqualTo("CastlePlay"));
        Stage.Picture("Castles/preview");
        Stage.Release();
        Stage.Frame();
        Assert.That(clips.State, Is.EqualTo("Empty"));
    }

    [Test]
    public void TheCodexTakesNoSketchOfAnAnimalAtAStart()
    {
        PieceManager.Instance.CreatePieceById("SN_A3", TileAt(29, 8));
        _game.Restart(isKilled: false);
        Assert.That(((UISketch)PieceAt(29, 8)).IsActive, Is.False);
        Assert.That(DataCollection.Instance.GetCollectionById("SN_A3"), Is.Null);
    }

    [TestCase("AMFake", "BMFake", "A", TestName = "Obstacles drop buildings for the first site")]
    [TestCase("AM", "BMFake", "B", TestName = "Obstacles drop buildings for the site after a built castle")]
    [TestCase("AM", "CMFake", "D", TestName = "Obstacles drop buildings of their own letter while the next site is hidden")]
    public void Drops(string first, string second, string letter)
    {
        LayOut((first, X, Y), (second, 29, 10), ("OB4_D", 27, 8), ("OB4_D", 25, 8));
        // ToList runs every StartCut exactly once before the check, so the constraint looks at
        // stored results and starts no second cut.
        Assert.That(Island.GetAllObstaclePieces().Select(obstacle => obstacle.StartCut()).ToList(), Is.All.True);
        // The cuts end while the island is being loaded.
        Reopen(TimeSpan.FromMinutes(1));
        foreach (UIObstacle obstacle in Island.GetAllObstaclePieces())
            obstacle.CheckLoot();
        // The list must not be empty, since All alone would pass if no obstacle had dropped
        // anything.
        Assert.That(Island.GetAllBuildingPieces().Select(piece => piece.obid), Is.Not.Empty.And.All.StartsWith(letter));
    }

    [Test]
    public void TheNextCastleIsTheOneAfterTheFurthestWhereverTheyStand()
    {
        // The castle of the later letter is laid out first, so neither order nor place can decide:
        // C is the furthest, and D follows it.
        LayOut(("CM", X, Y), ("AM", 29, 10));
        Assert.That(CollectionManager.Instance.GetNextCastleType(), Is.EqualTo(Define.BuildingType.D));
    }

    private static UIPiece PutBuilt(string obid, int x, int y)
    {
        UIPiece piece = PieceManager.Instance.CreatePieceById(obid, TileAt(x, y))!;
        piece.FogUnLock(actualUnlock: true, isFly: false);
        return piece;
    }

    /// <summary>
    /// A tap sends the villa flying to the site, a drag drops it on the site's first tile. The
    /// default wait is long enough for it to land; tests that need the flight itself pass a shorter
    /// one.
    /// </summary>
    private void Give(int villa, bool byTap, float andWaits = 1.2f)
    {
        (int x, int y) = Meadow[villa];
        if (byTap)
            _game.Tap(x, y);
        else
            _game.Drag(x, y, X, Y);
        Stage.Frame();
        Stage.Run(andWaits);
    }

    /// <summary>
    /// Needs the villas of Begin on the first four meadow tiles and leaves the fifth standing.
    /// </summary>
    private void FillSite()
    {
        for (int villa = 0; villa < Castle.BuildingsOfSite; villa++)
            Give(villa, byTap: true);
    }

    private void Click(Vector2 pixel)
    {
        Stage.Press(pixel);
        Stage.Release();
    }

    /// <summary>By a tap on the sign over the site.</summary>
    private void Start()
    {
        // The site must be full and no other worker busy, because the check at the end expects
        // exactly one worker to be missing.
        Click(Stage.Where("HammerIcon"));
        Stage.Run(1);
        Stage.Picture("Castles/offer");
        Stage.Click("UIBuildingTips/BuidlingBtn");
        Stage.Run(1);
        Assert.That((Site.IsUnderConstruction, User.curWorker), Is.EqualTo((true, User.worker - 1)));
    }

    /// <returns>What the start has told those who count.</returns>
    private List<string> Reopen(TimeSpan later)
    {
        Stage.Restart();
        // The clock moves while the game is down, so the time counts as time away. The listeners
        // are added before Arrive, since a job that ended meanwhile is reported during the load.
        Stage.Now += later;
        var heard = new List<string>();
        EventDefine.BUILDING_ACTIVE.Listen(_ => heard.Add("Building_Active"));
        EventDefine.CASTLE_ACTIVE.Listen(() => heard.Add("Castle_Active"));
        EventDefine.USE_WORKER.Listen(() => heard.Add("Use_Worker"));
        EventDefine.NEW_PIECE_UNLOCKED.Listen(obid => heard.Add($"new {obid}"));
        _game.Arrive();
        return heard;
    }
}
