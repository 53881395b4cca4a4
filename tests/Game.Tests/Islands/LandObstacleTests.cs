/*
 * Plays the cutting of island obstacles: a tap opens the window, a click pays energy for the cut,
 * a delay may follow, and another tap takes the loot. Begin must come first in each test, since it
 * creates the stage, lays the row and listens for tips. Tap and Cut wrap the player's steps, and
 * Restart reloads the game from the save and lays the same row again. Nearly everything goes
 * through Weed, the one obstacle on the board.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class LandObstacleTests
{
    private const string Thistle = "E99_OB3_A";
    private const string Chest = "E99_CH1_A";

    private readonly List<string> _tips = [];
    private HolmStage _holm = null!;
    private string _row = "";

    private Stage Stage => _holm.Stage;

    /// <summary>
    /// Looked up at each use, so it is valid after a restart too. Single throws when the board has
    /// no obstacle or more than one.
    /// </summary>
    private static ObstaclePiece Weed => Island.Pieces.OfType<ObstaclePiece>().Single();

    private static List<string> InSave => [.. Saved.datasave.pieces.Values.Select(piece => piece.obid)];

    /// <summary>
    /// An active bar shows the cuts still to come: 2 after the first of three, 1 after the second.
    /// </summary>
    private List<int> Bars => [.. Stage.All<LandGreenMiniBar>().Where(bar => bar.Active).Select(bar => bar.curValue)];

    [TearDown]
    public void End() => _holm.Dispose();

    [TestCase("countdown", TestName = "a thistle leaves its chest when its time is up")]
    [TestCase("FreeBtn", TestName = "the last seconds of a thistle are free")]
    [TestCase("tap", TestName = "with 31 seconds left a tap asks for a gem, with 30 it is free")]
    [TestCase("closed", TestName = "a thistle is cut down while the game is closed")]
    [TestCase("restarted", TestName = "the countdown of a thistle goes on after a restart")]
    public void A_thistle_of_three_cuts(string way)
    {
        Begin(".......");
        Put(Thistle, 3, 0);
        // Starts at 1 for the thistle, which is itself a saved piece.
        int pieces = 1;
        for (int cut = 1; cut < 3; cut++)
        {
            Cut();
            Assert.That((Weed.ShowsLoot, Bars.Count, InSave.Count), Is.EqualTo((true, 0, pieces)));
            Tap();
            pieces += Row(cut).pieceAmount;
            Assert.That((Weed.ShowsLoot, Bars.Single(), InSave.Count), Is.EqualTo((false, 3 - cut, pieces)));
        }

        Cut();
        // The third cut has a delay, so unlike the first two it shows no loot yet.
        Assert.That((Weed.ShowsLoot, Bars.Count), Is.EqualTo((false, 0)));
        switch (way)
        {
            case "FreeBtn":
                WaitUntilLeft(30);
                Stage.Click("FreeBtn");
                break;
            case "tap":
                WaitUntilLeft(31);
                Weed.OpenUI();
                // At 31 seconds the tap only opens the window and the countdown goes on; at 30 the
                // same call ends it.
                Assert.That((UIManager.Instance.IsExistUI(ModuleEnum.UIEventCompleteNowLogic), Weed.isWorking), Is.EqualTo((true, true)));
                WaitUntilLeft(30);
                Weed.OpenUI();
                Assert.That(Weed.isWorking, Is.False);
                _holm.Events.CloseWindows();
                break;
            case "closed":
                // The game is closed for the whole delay, so the countdown must be over by the
                // first look at the island.
                Restart(after: Row(3).delay);
                break;
            default:
                if (way == "restarted")
                    Restart(after: 10);
                Assert.That(Stage.All<UILandRemoveObstacleTimeLogic>(), Has.Count.EqualTo(1));
                // After a restart ten seconds have already gone by, so the full delay is more than
                // enough there too.
                _holm.Events.PlayThrough(Stage.Now.AddSeconds(Row(3).delay));
                break;
        }
        Stage.Run(1);
        Assert.That((Weed.ShowsLoot, Stage.All<UILandRemoveObstacleTimeLogic>().Count), Is.EqualTo((true, 0)));

        // Killed in the frame of the tap.
        Weed.OpenUI();
        Restart(after: 0);
        // The chest takes the thistle's tile and its place in the count, so the total is still one
        // plus the loot of the first two cuts.
        Assert.That((TileAt(3, 0).Occupant?.obid, InSave.Count, InSave.Count(obid => obid == Chest)), Is.EqualTo((Chest, pieces, 1)));
        Assert.That(Saved.GetCollectionById(Thistle), Is.Null);
    }

    [TestCase(0, TestName = "the last of the energy pays a cut")]
    [TestCase(1, TestName = "with one point too few nothing is cut")]
    public void Price(int lacking)
    {
        Begin("...");
        Put(Thistle, 1, 0);
        int energy = Weed.Obstacle.GetObstacleEnergyCost() - lacking;
        // UpdateEnergy takes a difference, hence the subtraction: it leaves exactly the cost, or
        // one point less.
        Saved.UpdateEnergy(energy - Energy, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        Tap();
        Stage.Click("ClickBtn");
        Assert.That((Weed.Obstacle.cutTimes, Energy, _tips.Count), Is.EqualTo(lacking == 0 ? (1, 0, 0) : (0, energy, 1)));
    }

    [Test]
    public void Quick_clicks_on_one_place_cut_and_take_the_loot()
    {
        Begin(".......");
        Put(Thistle, 3, 0);
        Tap();
        // Measured once, while the window is open. The second click hits the same spot after the
        // window has gone, so it must take the loot and not pay for another cut.
        Vector2 place = Stage.Where("ClickBtn");
        for (int i = 0; i < 2; i++)
        {
            Stage.Press(place);
            Stage.Release();
            Stage.Run(0.3f);
        }
        Assert.That((Weed.Obstacle.cutTimes, Weed.ShowsLoot), Is.EqualTo((1, false)));
    }

    [Test]
    public void After_the_cut_its_countdown_is_in_view()
    {
        Begin(".......");
        Put("E99_OB1_A", 3, 0);
        // The closest zoom leaves the least room around the tile, so it is the hardest case for
        // the button.
        Camera.Main.Size = PinchZoom.Nearest;
        LookAt(TileAt(3, 0));
        Cut();
        RectTransform button = Stage.Find<RectTransform>("FreeBtn");
        Vector2 foot = Camera.Main.ToScreen(button.Position - new Vector2(0, button.Size.Y / 2));
        Assert.That(foot.Y, Is.Positive);
    }

    [Test]
    public void What_finds_no_room_waits_in_the_obstacle()
    {
        Begin("...");
        Put("E99_B6", 0, 0);
        ((ObstaclePiece)Put("E99_OB4_A", 1, 0)).Obstacle.cutTimes = 1;
        Cut();
        Tap();
        // Of three tiles only the last is free, so one piece comes out and the rest stays in the
        // obstacle. No tip is sent as long as at least one found room.
        Assert.That((InSave.Count, Weed.data.loots.Values.Sum(), _tips.Count), Is.EqualTo((3, Row(2).pieceAmount - 1, 0)));
        Tap();
        Assert.That(_tips, Has.Count.EqualTo(1));

        Restart(after: 0);
        Assert.That((InSave.Count, Weed.ShowsLoot, Stage.All<UILootTipsBase>().Single().uiRed.Active), Is.EqualTo((3, true, true)));
        // One freed tile is enough for the remaining piece: the save holds three again and two
        // cuts are left.
        TileAt(0, 0).RemovePiece();
        Tap();
        Assert.That((InSave.Count, Weed.ShowsLoot, Bars.Single()), Is.EqualTo((3, false, 2)));
    }

    [TestCase(1, 0, TestName = "a single piece takes the tile of the obstacle unannounced")]
    [TestCase(2, 1, TestName = "an obstacle whose pieces fall around it is announced as cleared")]
    public void A_cleared_obstacle_opens_the_way(int count, int announced)
    {
        Begin("..Ox");
        int cleared = 0;
        EventDefine.OBSTACLE_CLEARED.Listen(_ => cleared++);
        (Weed.Obstacle.cutTimes, Weed.data.loots) = (1, new() { ["E99_B1"] = count });
        Assert.That(TileAt(3, 0).IsOpen, Is.False);
        Tap();
        Assert.That(InSave, Is.EqualTo(Enumerable.Repeat("E99_B1", count)));
        // A single piece lands on the obstacle's own tile and nothing is announced. With two, that
        // tile ends up empty and the event is sent once. The tile behind opens in both cases.
        Assert.That((TileAt(3, 0).IsOpen, TileAt(2, 0).Occupant is not null, TileAt(2, 0).IsLocked, cleared), Is.EqualTo((true, count == 1, false, announced)));
    }

    [Test]
    public void An_obstacle_with_too_many_cuts_or_without_a_row_leaves_with_one_line()
    {
        Begin("...");
        ((ObstaclePiece)Put(Thistle, 1, 0)).Obstacle.cutTimes = 9;
        // The restart reads the save, so the count of 9, far beyond the thistle's three cuts, has
        // to be written there first.
        Saved.UpdatePieces(Weed);
        Restart(after: 0);
        Tap();
        Assert.That((InSave.Count, _holm.Events.Logged(Thistle)), Is.EqualTo((0, 1)));

        // The main island's obstacles belong to no family.
        ((ObstaclePiece)Put("OB3_A", 1, 0)).StartCut();
        Stage.Run(1);
        Assert.That((InSave.Count, _holm.Events.Logged("has no row")), Is.EqualTo((0, 1)));
    }

    /// <summary>
    /// Cuts are counted from 1. A missing row throws here, so a test fails with the number of the
    /// cut.
    /// </summary>
    private static ObstacleConfig Row(int cut) => Weed.Obstacle.GetObstacleConfig(cut) ?? throw new ArgumentException($"Cut {cut} has no row.");

    private void Begin(string row)
    {
        _holm = new HolmStage();
        _holm.Events.CloseWindows();
        _holm.Stand(_row = row);
        // NUnit by default runs all tests on one instance of the class, so tips from an earlier
        // test could still be in the list.
        _tips.Clear();
        EventDefine.SHOW_TIP.Listen(_tips.Add);
    }

    private void Tap()
    {
        _holm.Tap(Weed);
        Stage.Run(1);
    }

    private void Cut()
    {
        Tap();
        // Worked out before the click, because the click raises cutTimes and the next row would
        // then be read.
        int left = Energy - Row(Weed.Obstacle.cutTimes + 1).cost[Define.Currency.EVENTENERGY];
        Stage.Click("ClickBtn");
        Assert.That(Energy, Is.EqualTo(left));
        Stage.Run(1);
        Assert.That(Stage.All<UILandRemoveObstacleLogic>(), Is.Empty);
    }

    private void WaitUntilLeft(int seconds)
    {
        // Goes frame by frame, so it stops at the first frame that reaches the limit; tests that
        // tell 31 from 30 rely on this.
        while (Weed.GetCalTimeRemaining() > seconds)
            Stage.Frame();
    }

    private void Restart(int after)
    {
        // Writes out pending preferences, so the restart finds the state of this very moment.
        Preferences.Flush();
        _holm.Events.Restart(at: Stage.Now.AddSeconds(after));
        _holm.Events.CloseWindows();
        _holm.Stand(_row);
    }
}
