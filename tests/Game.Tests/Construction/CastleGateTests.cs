/*
 * Plays the gate of castle A as a player would: pay energy, take out the loot, wait, open again,
 * and drop buildings on the castle to raise it. Begin puts the castle on its tile, saves a level
 * and restarts, so each test starts from a loaded game. Tests act by taps, drags and clicks and
 * read the outcome from the properties on top, which look the castle up anew and so stay right
 * after a restart. Time moves by Stage.Run, by Stage.Sleep or, while the game is down, by
 * Stage.Now.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Construction;

/// <summary>A built castle opens its gate for energy, makes the player wait, and gains levels from buildings.</summary>
public sealed class CastleGateTests
{
    private const int X = 26;
    private const int Y = 10;
    /// <summary>
    /// The place where PutBeside sets a piece, from which Give drags it on to the castle.
    /// </summary>
    private const int BesideX = 28;
    private const int BesideY = 9;
    private const string Villa = "A7";
    private const string Tent = "A1";

    private BoardStage _game = null!;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>
    /// Found through the tile at each use, since a restart replaces the view. A test that drags the
    /// castle away has to keep the view in a variable.
    /// </summary>
    private static UICastle View => (UICastle)PieceAt(X, Y);

    private static Castle Castle => View.Castle;

    /// <summary>
    /// The row for level 1, where each test begins; once the castle has risen, Row has to be asked
    /// for the new level.
    /// </summary>
    private static PiecesMakingObject Rule => Row(1);

    private static int LootWaiting => Castle.loots.Values.Sum();

    private static int WaitLeft => View.GetNeedBuildingTime();

    private Stage Stage => _game.Stage;

    private bool ShowsSign => Stage.All<Image>().Any(image => image.Name == "Deed" && image.Sprite?.Name == "icon_gate");

    /// <summary>
    /// Single throws if there is not exactly one row of stars, so reading this also proves that the
    /// row is shown.
    /// </summary>
    private IEnumerable<float> Stars => Stage.All<UICastleLevelLogic>().Single().m_Stars.Select(star => star.Fill);

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        LayOut();
        // The castle and the level have to be in the save before the restart below, which loads
        // them.
        Island.CreatePieceToMap(new Castle(Define.BuildingType.A, isBase: false), TileAt(X, Y));
        // At the beginning of a level, so that no gift for the next one gets into the counts.
        SaveLevel(20);
        _game.Restart(isKilled: false);
        Look();
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void TheWaitBeginsWithTheLastPieceOfLoot()
    {
        // A full board with two tiles freed makes the next tap hand out exactly two pieces.
        FillUp();
        Free(2);
        Stage.Run(1);
        Assert.That(ShowsSign);
        Stage.Picture("Gate/ready");
        (int energy, int coins, int exp) = (User.curEnergy, User.coin, User.exp);
        OpenGate();
        // Payment, gifts and loot are settled in the data at the click, before the gate has moved.
        Assert.That((User.curEnergy, User.coin, User.exp, LootWaiting), Is.EqualTo((energy - Rule.Price!.Amount, coins + Gift("Coins"), exp + Gift("Experience"), Rule.PieceAmount)));
        Assert.That(Castle.loots.Keys, Is.SubsetOf(Rule.PieceWeights.Select(piece => piece.Uid)));
        Stage.Run(1);
        // For a while neither the sign nor the loot is shown; the loot appears when the opening
        // has played.
        Assert.That((ShowsSign, View.ShowsLoot), Is.EqualTo((false, false)));
        Stage.Picture("Gate/opening");
        Stage.Run(1.6f);
        Assert.That(View.ShowsLoot);
        Stage.Picture("Gate/loot");

        // Two pieces leave for the two free tiles. The rest stays inside, and the wait does not
        // start as long as anything is left.
        Tap();
        Assert.That((LootWaiting, WaitLeft, Island.GetEmptyGrassCount()), Is.EqualTo((Rule.PieceAmount - 2, 0, 0)));
        // Ten minutes away must not start the wait either, and the loot is shown again after
        // loading.
        Restart(away: 600);
        Assert.That((LootWaiting, WaitLeft, View.ShowsLoot, ShowsSign), Is.EqualTo((Rule.PieceAmount - 2, 0, true, false)));

        // This frees more tiles than the PieceAmount - 2 pieces need, so one tap empties the
        // castle.
        Free(Rule.PieceAmount);
        // Not the helper Tap, which would let a second pass before the wait is read.
        _game.Tap(X, Y);
        Assert.That((LootWaiting, View.ShowsLoot), Is.EqualTo((0, false)));
        Assert.That(WaitLeft, Is.EqualTo(Rule.Delay).Within(1));
        Stage.Run(8);
        Stage.Picture("Gate/waiting");
        // Eight seconds have already run, so a little less than 60 are left, and the run below
        // reaches the end.
        Restart(away: Rule.Delay - 60);
        Assert.That((ShowsSign, Stage.All<UIBuildingTimeLogic>().Count), Is.EqualTo((false, 1)));
        Stage.Run(60);
        Assert.That((ShowsSign, Stage.All<UIBuildingTimeLogic>().Count), Is.EqualTo((true, 0)));
    }

    [TestCase(400, TestName = "A gate that opens beyond the edge of the screen comes into view")]
    [TestCase(70, TestName = "A gate comes into view whose loot would be beyond the edge of the screen")]
    public void ComingIntoView(float above)
    {
        // The window is opened while the castle is still on the screen. Only then does the camera
        // go down, which puts the castle higher up or out of view.
        Tap();
        Camera.Main.Size = 400;
        Camera.Main.Transform.Position -= new Vector2(0, above);
        Stage.Click("CollectBtn");
        Stage.Run(1);
        // The loot stands where the sign was, so its top is the sign's foot plus the height of a
        // sign.
        Vector2 topOfLoot = View.Transform.Position + new Vector2(0, View.SignHeight + CastleSigns.Height);
        Assert.That(ScreenPlace(topOfLoot).Y, Is.InRange(0, 1080));
    }

    [Test]
    public void AWaitThatEndedOvernightLeavesAGateThatOpens()
    {
        // The wait of 100 seconds ends while the game is down, so loading has to notice it without
        // a running clock.
        Wait(100);
        Restart(away: 1000);
        Assert.That(ShowsSign);
        OpenGate();
        Assert.That(LootWaiting, Is.EqualTo(Rule.PieceAmount));
    }

    [Test]
    public void WhoLacksEnergyOrCrystalsPaysNothingAndKeepsTheWindow([Values] bool isWaiting)
    {
        // Ready, the gate fails for one energy too few; waiting, it fails for too few crystals,
        // after the question has been answered with Ok.
        if (isWaiting)
            Wait(Rule.Delay);
        (User.curEnergy, User.crystal) = (Rule.Price!.Amount - 1, Crystals(Rule.Delay) - 2);
        OpenGate();
        Stage.Run(1);
        if (isWaiting)
            Stage.Click("Ok");
        Stage.Run(1);
        Assert.That((User.curEnergy, User.crystal), Is.EqualTo((Rule.Price.Amount - 1, Crystals(Rule.Delay) - 2)));
        // The one window still open is the castle's own, so the player can try again.
        Assert.That((LootWaiting, WaitLeft > 0, Stage.All<UICastleWaitCollectLogic>().Count), Is.EqualTo((0, isWaiting, 1)));
    }

    [Test]
    public void CrystalsAreNotTakenForTimeThatHasPassed()
    {
        User.crystal = 100;
        // The price depends on the time left, so it has to be worked out again whenever a window
        // has been open for long.
        Wait(Rule.Delay);
        Tap();
        Assert.That(Stage.Text("CollectBtn/Amount"), Is.EqualTo($"{Crystals(Rule.Delay)}"));
        Stage.Click("Info/Icon");
        Stage.Run(1);
        // An hour passes behind the info window; the amount on the button must have dropped once
        // that is closed.
        Stage.Sleep(TimeSpan.FromHours(1));
        Stage.Click("UICastleBuildTips/CloseBtn");
        Stage.Run(1);
        Assert.That(Stage.Text("CollectBtn/Amount"), Is.EqualTo($"{Crystals(Rule.Delay - 3600)}"));

        Stage.Click("CollectBtn");
        Stage.Run(1);
        // A second hour passes while the question is open. Ok must take the price for Delay - 7200
        // seconds, not the one that was shown when the question came up.
        Stage.Sleep(TimeSpan.FromHours(1));
        Stage.Click("Ok");
        Assert.That((User.crystal, WaitLeft, ShowsSign), Is.EqualTo((100 - Crystals(Rule.Delay - 7200), 0, true)));
    }

    [Test]
    public void TheEndOfTheWaitClosesTheWindowAndItsQuestion()
    {
        User.crystal = 100;
        Wait(40);
        // During the wait the same button asks for crystals instead of energy.
        OpenGate();
        Stage.Run(1);
        Assert.That(Stage.All<UISpendDiamondBoxLogic>(), Is.Not.Empty);
        // About 38 of the 40 seconds are left here, so the wait ends with both windows open. They
        // have to close by themselves and take no crystals.
        Stage.Run(41);
        Assert.That((UIManager.Instance.GetUICount(), User.crystal, ShowsSign), Is.EqualTo((0, 100, true)));
    }

    [Test]
    public void ABuildingRaisesOneLevelAtMostAndTheSurplusStays()
    {
        // The building is held over the castle without being dropped, which shows the level it
        // would bring.
        PutBeside(Villa);
        _game.Drag(BesideX, BesideY, X, Y, drop: false);
        Assert.That(Stage.All<UICastleLevelLogic>().Single().Host.Require<Animator>().State, Is.EqualTo("star02"));
        Stage.Picture("Gate/preview");
        Stage.Release();
        // What remains after the price of level 2 is kept as points, even if it would pay for
        // level 3 as well.
        int over = Points(Villa) - Row(2).UpgradePrice;
        Assert.That((Castle.level, Castle.curUpgradePrice, TileAt(BesideX, BesideY).Piece), Is.EqualTo((2, over, (UIPiece?)null)));
        Stage.Run(0.25f);
        Stage.Picture("Gate/points");
        Stage.Run(0.5f);
        // This click comes too early and must do nothing, which the check after the next run
        // proves.
        Stage.Click("ContinueBtn");
        Stage.Run(0.7f);
        Assert.That(Stage.All<UICastleLevelUpLogic>(), Is.Not.Empty, "the button is locked for a second");
        Stage.Click("ContinueBtn");
        Stage.Run(1);

        Give(Tent);
        // The tent's points come on top of the surplus, and the price of level 3 goes off.
        over += Points(Tent) - Row(3).UpgradePrice;
        Assert.That((Castle.level, Castle.curUpgradePrice), Is.EqualTo((3, over)));
        // Level 3 fills three stars, the fourth shows the share of the price of level 4, and the
        // fifth is empty.
        Assert.That(Stars, Is.EqualTo(new[] { 1, 1, 1, over / (float)Row(4).UpgradePrice, 0 }));
    }

    [Test]
    public void AtTheTopABuildingPaysCoinsEvenIfTheSaveNamesAHigherLevel()
    {
        // Level 9 does not exist. It has to be in the save before the restart, and loading brings
        // it down to 5.
        Castle.level = 9;
        UIMap.Save(View);
        Restart(away: 0);
        int coins = User.coin;
        // With no level left to gain, the building is exchanged for coins and leaves no points.
        Give(Villa);
        Assert.That((Castle.level, Castle.curUpgradePrice, User.coin), Is.EqualTo((5, 0, coins + PieceManager.Instance.GetBuildingExchangeByObid(Villa))));
        Assert.That(Stars, Is.All.EqualTo(1));
        Stage.Run(1);
        OpenGate();
        Assert.That(LootWaiting, Is.EqualTo(Row(5).PieceAmount));
    }

    [TestCase("B1", true, TestName = "A castle refuses a building of another letter")]
    [TestCase(Villa, false, TestName = "A castle refuses a sketch")]
    public void Refused(string obid, bool isBuilt)
    {
        // A refused building stays on the board and the castle gains nothing.
        Give(obid, isBuilt);
        Assert.That((Castle.level, Castle.curUpgradePrice, Island.GetAllPiecesByObid(obid).Count), Is.EqualTo((1, 0, 1)));
    }

    [Test]
    public void TheStarsHideInADragAndGoWithTheCastle()
    {
        UICastle castle = View;
        // Taken before the drag, because Stage.All does not find the row while it is hidden.
        Transform row = Stage.All<UICastleLevelLogic>().Single().Transform;
        Vector2 offset = row.Position - castle.Transform.Position;
        _game.Drag(X, Y, X + 2, Y, drop: false);
        Assert.That(Stage.All<UICastleLevelLogic>(), Is.Empty);
        Stage.Release();
        Stage.Run(1);
        Assert.That(castle.Tile, Is.Not.SameAs(TileAt(X, Y)));
        // The row must be back at the same distance from the castle, which now stands on another
        // tile.
        Assert.That((row.Active, Vector2.Distance(row.Position - castle.Transform.Position, offset) < 0.1f), Is.EqualTo((true, true)));
        castle.Tile.RemovePiece(destroy: true);
        Stage.Run(1);
        Assert.That(Stage.All<UICastleLevelLogic>(), Is.Empty);
    }

    [Test]
    public void TheSignLiesOverTheFogAndGoesWithTheCastle()
    {
        UICastle castle = View;
        Transform sign = castle.Host.Require<CastleSigns>().hammerIcon;
        _game.Drag(X, Y, X + 2, Y);
        Stage.Run(1);
        // The sign hangs on the canvas above the board and not on the castle, so it has to follow
        // a drag and be removed on its own.
        Assert.That((ShowsSign, sign.Parent), Is.EqualTo((true, UIControl.Shown.uiGameCanvas)));
        Assert.That(Vector2.Distance(sign.Position, castle.Transform.Position + new Vector2(0, castle.SignHeight)), Is.LessThan(0.1));
        Vector2 middle = sign.Position + new Vector2(0, CastleSigns.Height / 2);
        UIPiece fogged = Island.Pieces.First(piece => piece.Tile.FogStatus != TileFog.None && piece.Figure is not null);
        // Moves the fogged piece so that the centre of its picture lies on the middle of the sign.
        fogged.Transform.Position += middle - fogged.Figure!.Value.Center;
        Assert.That(Island.GetPieceByPicture(middle), Is.SameAs(castle), "a piece in the fog does not take the sign's tap");
        castle.Tile.RemovePiece(destroy: true);
        Stage.Run(1);
        Assert.That(ShowsSign, Is.False);
        // A new castle gets the object of the removed one, whose signs must not stay switched off.
        Island.CreatePieceToMap(new Castle(Define.BuildingType.A, isBase: false), TileAt(X, Y));
        Assert.That(ShowsSign, "the pooled object has its signs again");
    }

    [Test]
    public void AClickOnTheSignMeansTheCastleAndADragThePieceBehindIt()
    {
        Vector2 middle = View.Host.Require<CastleSigns>().hammerIcon.Position + new Vector2(0, CastleSigns.Height / 2);
        UIPiece behind = PutBeside("Mana2");
        // The other piece is moved so that its picture lies under the sign and both could claim
        // the pointer.
        behind.Transform.Position += middle - behind.Figure!.Value.Center;
        Vector2 pointer = ScreenPlace(middle);
        Stage.Press(pointer);
        Stage.Release();
        Stage.Run(1);
        Assert.That(Stage.All<UICastleWaitCollectLogic>(), Has.Count.EqualTo(1));

        // The window of the first click has to be gone, or it would take the next press.
        Stage.Click("UICastleWaitCollect/CloseBtn");
        Stage.Run(1);
        Stage.Press(pointer);
        // The same press, moved by 60 pixels, becomes a drag, and that takes the piece behind
        // because the sign only answers clicks.
        Stage.MoveTo(pointer + new Vector2(60, 0));
        Assert.That((Island.IsDraging, Island.currentPiece), Is.EqualTo((true, behind)));
    }

    [Test]
    public void AClickBesideTheRoundCornerOfTheSignMeansThePieceThatOneSeesThere()
    {
        RectTransform sign = View.Host.Require<CastleSigns>().hammerIcon;
        UIPiece chest = PutBeside("CH1_A");
        // Three units in from the left and the top is inside the sign's rectangle but outside its
        // rounded corner, so the chest is what one sees there.
        Vector2 corner = sign.ToWorld(new Vector2(sign.Area.X, sign.Area.Top) + new Vector2(3, -3));
        chest.Transform.Position += corner - chest.Figure!.Value.Center;
        Stage.Press(ScreenPlace(corner));
        Stage.Release();
        Stage.Run(1);
        Assert.That((Stage.All<UIChestsLogic>().Count, Stage.All<UICastleWaitCollectLogic>().Count), Is.EqualTo((1, 0)));
    }

    [TestCase(3601, false, TestName = "A gate refuses the red worker before its last hour")]
    [TestCase(3600, true, TestName = "A gate takes the red worker for its last hour")]
    [TestCase(900, true, TestName = "The red worker keeps what a gate does not need")]
    public void RedWorker(int secondsLeft, bool isTaken)
    {
        var worker = (UIBoostWR)PutBeside(BoostWR.GetObid(5));
        // Read before the drop, to compare what the worker has left: with 900 seconds of waiting
        // it keeps its store less 900.
        int store = worker.data.delay;
        // In the refused case ten seconds are added, because the drag would otherwise bring 3601
        // below the limit of 3600 before the drop. The exact time is set again after the drag.
        Wait(secondsLeft + (isTaken ? 0 : 10));
        _game.Drag(BesideX, BesideY, X, Y, drop: false);
        // The drag has taken time.
        Wait(secondsLeft);
        Assert.That((worker.IsUnplacable, View.IsUseRedWorker()), Is.EqualTo((!isTaken, isTaken)));
        Stage.Release();
        Assert.That(worker.data.delay, Is.EqualTo(isTaken ? store - secondsLeft : store));
        Stage.Run(1.5f);
        Assert.That(ShowsSign, Is.EqualTo(isTaken));
    }

    [Test]
    public void TheFlagShowsWhileARedWorkerCouldEndTheWait()
    {
        int store = PutBeside(BoostWR.GetObid(5)).data.delay;
        // The wait is five seconds longer than the worker's store, so there is no flag yet. Eight
        // seconds later it fits.
        Wait(store + 5);
        Assert.That(HasFlag(), Is.False);
        Stage.Run(8);
        Assert.That(HasFlag());
        Island.CameraMoveToPiece(View);
        Stage.Run(1);
        Stage.Picture("Gate/flag");
        // By now the whole wait is over, and there is nothing left for the worker to end.
        Stage.Sleep(TimeSpan.FromSeconds(store));
        Stage.Run(1);
        Assert.That(HasFlag(), Is.False);

        static bool HasFlag() => UIControl.Shown.uiGameCanvas.Child("RedWorkerEffect") != null;
    }

    /// <summary>
    /// The game is killed at three moments, from the first frames to after the opening, and the
    /// saved state must be the same each time.
    /// </summary>
    [Test]
    public void KilledAfterAnOpeningAndAfterABuilding([Values(0.02f, 0.4f, 2.5f)] float seconds)
    {
        int counted = 0;
        EventDefine.USE_MONUMENT.Listen(_ => counted++);
        EventDefine.USE_CASTLE.Listen(_ => counted++);
        (int energy, int coins, int exp) = (User.curEnergy, User.coin, User.exp);
        OpenGate();
        // One from each of the two events, before another frame has run.
        Assert.That(counted, Is.EqualTo(2), "quests hear of it in the frame of the payment");
        Stage.Run(seconds);
        Stage.Restart(isKilled: true);
        // Listening begins again before Arrive, so that an event sent while loading would push the
        // count above 2.
        EventDefine.USE_MONUMENT.Listen(_ => counted++);
        _game.Arrive();
        Look();
        Assert.That((User.curEnergy, User.coin, User.exp), Is.EqualTo((energy - Rule.Price!.Amount, coins + Gift("Coins"), exp + Gift("Experience"))));
        // However early the kill came, the loot is there and shown after loading.
        Assert.That((LootWaiting, View.ShowsLoot, counted), Is.EqualTo((Rule.PieceAmount, true, 2)));

        Give(Villa);
        Stage.Run(seconds);
        _game.Restart(isKilled: true);
        // The building may not survive on the board next to the points it gave, nor be lost
        // without them.
        Assert.That((Castle.level, Castle.curUpgradePrice, Island.GetAllPiecesByObid(Villa).Count), Is.EqualTo((2, Points(Villa) - Row(2).UpgradePrice, 0)));
    }

    private static PiecesMakingObject Row(int level) => PiecesMakingManager.Instance.GetPiecesMakingById($"AM_{level}")!;

    /// <summary>
    /// Single throws unless the row has exactly one gift in that currency.
    /// </summary>
    private static int Gift(string currency) => Rule.StepRewards.Single(gift => gift.Currency == currency).Amount;

    private static int Points(string building) => PiecesMakingManager.Instance.GetPiecesToUpgradeById(building)!.UpgradePoints;

    /// <summary>
    /// Works out the price for five seconds less than asked, since the tests let a few seconds go
    /// by between Wait and looking at the price.
    /// </summary>
    private static int Crystals(int seconds) => ConstantsManager.Instance.CalBaseDayKillCdNeedDiamond(seconds - 5);

    private static void Free(int tiles)
    {
        // The list is made first, because removing pieces while running through Island.Pieces
        // would change what is being read. If there are fewer Mana2 than asked for, only those go.
        foreach (UIPiece piece in Island.Pieces.Where(piece => piece.obid == "Mana2").Take(tiles).ToList())
            piece.Tile.RemovePiece(destroy: true);
    }

    /// <summary>The gate stays shut for so many more seconds.</summary>
    private static void Wait(int seconds)
    {
        // StartUnearth begins a full wait now, and shifting the start leaves the wanted rest: with
        // a Delay of 10000, Wait(100) puts the start 9900 seconds into the past. Saving comes
        // after the shift so that a restart finds it, and RefreshData makes the view show it.
        View.StartUnearth();
        Castle.startUnearthTime += seconds - Rule.Delay;
        UIMap.Save(View);
        View.RefreshData();
    }

    private UIPiece PutBeside(string obid, bool isBuilt = true)
    {
        MergeObject data = PieceFactory.Create(obid)!;
        // For pieces that are not buildings isBuilt has no effect.
        if (data is Building building)
            building.isBuildingActive = isBuilt;
        UIPiece piece = Island.CreatePieceToMap(data, TileAt(BesideX, BesideY))!;
        Stage.Run(1);
        return piece;
    }

    /// <summary>
    /// Sets a piece beside the castle and drops it there. No time runs after the drop, so callers
    /// that need the animation run it themselves.
    /// </summary>
    private void Give(string obid, bool isBuilt = true)
    {
        PutBeside(obid, isBuilt);
        _game.Drag(BesideX, BesideY, X, Y);
    }

    /// <summary>
    /// The second gives the window time to open before something in it is clicked.
    /// </summary>
    private void Tap()
    {
        _game.Tap(X, Y);
        Stage.Run(1);
    }

    /// <summary>
    /// What the click does depends on the castle: a ready gate takes energy, a waiting one asks for
    /// crystals.
    /// </summary>
    private void OpenGate()
    {
        Tap();
        Stage.Click("CollectBtn");
    }

    private void Restart(int away)
    {
        // Saves and lets a frame pass before the kill, so that nothing is lost and the test is
        // only about the time away. The clock is moved between the stop and Arrive, which makes
        // the game find that time gone by when it loads.
        DataMap.Instance.SaveNow();
        Stage.Frame();
        Stage.Restart(isKilled: true);
        Stage.Now += TimeSpan.FromSeconds(away);
        _game.Arrive();
        Look();
    }

    private void Look()
    {
        // Taps and clicks need the castle on the screen, so the camera goes to the centre of its
        // picture. This fails if the castle has no figure yet.
        Camera.Main.Transform.Position = View.Figure!.Value.Center;
        Stage.Run(1);
    }
}
