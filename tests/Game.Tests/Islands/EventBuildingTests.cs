/*
 * Tests the buildings of the event island, from the sketch and its price in energy through the
 * countdown to the finished piece. An id that ends in Fake is the unfinished state and the same id
 * without it the finished one, so most tests compare what InSave holds. Begin has to run first in
 * each test, as it creates the stage, lays out the row of tiles and starts to collect tips. Pieces
 * are then placed with Put or Start, time passes through PlayThrough, Sleep or Restart, and
 * Earned, Marks and Discovered show what came of it. Prices, times and rewards are read from the
 * game's piece data, so the tests follow changes there.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Shop.Market;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

public sealed class EventBuildingTests
{
    /// <summary>
    /// One dot for each tile, which gives x from 0 to 4.
    /// </summary>
    private const string Row = ".....";

    private readonly List<string> _tips = [];
    private HolmStage _holm = null!;

    private Stage Stage => _holm.Stage;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static (int Exp, int Tokens) Earned => (User.exp, DataRush.Instance.EventSlot.token);

    /// <summary>
    /// Read from the save and not from the board. Single on this list also demands that no other
    /// piece is left.
    /// </summary>
    private static List<string> InSave => [.. Saved.datasave.pieces.Values.Select(piece => piece.obid)];

    private static List<string> Discovered => [.. Saved.datasave.collections.Select(entry => entry.obid)];

    [TearDown]
    public void End() => _holm.Dispose();

    [TestCase("countdown", TestName = "a rose is ready when its time is up")]
    [TestCase("FreeBtn", TestName = "its last seconds are free")]
    [TestCase("tap", TestName = "also by a tap")]
    [TestCase("closed", TestName = "it gets ready while the game is closed")]
    [TestCase("restarted", TestName = "its countdown goes on after a restart")]
    public void A_rose_is_built_for_energy_and_pays_once(string way)
    {
        Begin();
        Put("E99_B3", 0, 0);
        Put("E99_B3", 1, 0);
        // The third of a kind is dropped on its neighbour, and the three merge into the sketch of
        // E99_B4.
        _holm.Drag(Put("E99_B3", 3, 0), TileAt(1, 0));
        Stage.Run(0.5f);
        (int exp, int tokens) = Earned;
        // Worked out before the click that pays. Earned is read at the same point, after the
        // merge, so that only the pay for the building is measured later.
        int energy = Energy - PriceOf("E99_B4");
        // A sketch does not count as discovered, and one mark shows that it waits to be built.
        Assert.That((Discovered.Count, Marks), Is.EqualTo((0, 1)));

        Stage.Click("BuidlingBtn");
        Assert.That((Energy, Marks, Stage.All<UIEventBuildingTipsLogic>().Count), Is.EqualTo((energy, 0, 0)));
        Stage.Run(1.5f);
        Assert.That(Reports.Last("eventenergy_cost"), Does.Contain("E99_B4"));
        Assert.That((InSave.Single(), Earned), Is.EqualTo(("E99_B4Fake", (exp, tokens))));
        switch (way)
        {
            case "FreeBtn":
                Stage.Click("FreeBtn");
                break;
            case "tap":
                _holm.Tap(Island.Pieces.Single());
                break;
            case "closed":
                // The whole building time passes while the game is closed, so the piece has to be
                // ready on return.
                Restart(after: SecondsOf("E99_B4"));
                break;
            default:
                // Both countdown cases share the rest. The restarted one first loses its running
                // game, and exactly one countdown has to be there again.
                if (way == "restarted")
                    Restart(after: 0);
                Assert.That(Stage.All<UILandBuildingTimeLogic>(), Has.Count.EqualTo(1));
                _holm.Events.PlayThrough(Stage.Now.AddSeconds(SecondsOf("E99_B4")));
                break;
        }

        (int, int) paid = (exp + ExpOf("E99_B4"), tokens + RushManager.Instance.GetToken("E99_B4"));
        Assert.That((InSave.Single(), Earned, Stage.All<UILandBuildingTimeLogic>().Count), Is.EqualTo(("E99_B4", paid, 0)));
        Assert.That(Earned.Tokens, Is.GreaterThan(tokens));
        Assert.That(Discovered, Is.EqualTo(["E99_B4"]));
        // Another restart, a minute later, must not pay for the finished piece a second time.
        Restart(after: 60);
        Assert.That((InSave.Single(), Earned), Is.EqualTo(("E99_B4", paid)));
    }

    [TestCase(0, TestName = "the last of the energy is enough")]
    [TestCase(1, TestName = "with one point too few nothing begins")]
    public void Price(int lacking)
    {
        Begin();
        int energy = PriceOf("E99_B6") - lacking;
        // UpdateEnergy takes a difference. The player ends up with exactly the price, or with one
        // point less if lacking is 1.
        Saved.UpdateEnergy(energy - Energy, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        var sketch = (EventBuildingPiece)Put("E99_B6Fake", 2, 0);
        _holm.Tap(sketch);
        Stage.Run(0.6f);

        Stage.Click("BuidlingBtn");

        bool isShort = lacking > 0;
        // With exactly the price the building begins and 0 is left; with one point less it does
        // not begin and the energy stays untouched.
        Assert.That((sketch.IsUnderConstruction, Energy), Is.EqualTo((!isShort, isShort ? energy : 0)));
        Assert.That(_tips, Is.EqualTo(isShort ? [MarketStage.TextOf(Tip.NotEnoughEnergy)] : Array.Empty<string>()));
        // lacking is also the expected number of waiting windows: none if the energy was enough,
        // one if a point was missing.
        Assert.That(UIManager.Instance.WaitOpenUICount(), Is.EqualTo(lacking), "The shop or an offer has more.");
    }

    [Test]
    public void A_flower_without_a_building_time_is_ready_at_once_and_pays_no_tokens()
    {
        Begin();
        Put("E99_B2", 0, 0);
        Put("E99_B2", 1, 0);
        (int exp, int tokens) = Earned;

        // Three E99_B2 become E99_B3 directly, without a sketch in between. The experience is paid
        // at once, while the tokens stay as they were.
        _holm.Drag(Put("E99_B2", 3, 0), TileAt(1, 0));
        Stage.Run(0.5f);

        Assert.That((InSave.Single(), Earned), Is.EqualTo(("E99_B3", (exp + ExpOf("E99_B3"), tokens))));
        Assert.That(Discovered, Is.EqualTo(["E99_B3"]));
        Assert.That(Stage.All<UIEventBuildingTipsLogic>(), Is.Empty);
    }

    [Test]
    public void A_sketch_that_is_given_is_ready_for_nothing([Values("chest", "ship", "loot", "fog")] string source)
    {
        Begin();
        (int, int) before = Earned;
        if (source == "loot")
        {
            GameManager.Instance.LandLooksDrop(TileAt(0, 0), new Dictionary<string, int> { ["E99_B5Fake"] = 1 }, CreatePieceSource.CutObstacle);
        }
        else if (source == "fog")
        {
            // Under fog the sketch has no mark and is not discovered. Clearing the area has to
            // turn it into the finished piece.
            TileAt(2, 0).SetFog(TileFog.Thin);
            Put("E99_B5Fake", 2, 0);
            Assert.That((Marks, Discovered.Count), Is.EqualTo((0, 0)));
            Land.ClearFog("Fog 1");
        }
        else
        {
            // Chest and ship differ only in the source they pass on, and both have to give the
            // finished piece.
            Land.CreatePieceById("E99_B5Fake", TileAt(2, 0), null, source == "chest" ? CreatePieceSource.OpenChest : CreatePieceSource.OpenShip);
        }

        // Earned must equal its value from before, as a piece that was given pays neither
        // experience nor tokens.
        Assert.That((InSave.Single(), Discovered.Single(), Earned, Marks), Is.EqualTo(("E99_B5", "E99_B5", before, 0)));
    }

    [Test]
    public void The_countdown_goes_with_its_piece_and_waits_behind_a_window()
    {
        Begin();
        EventBuildingPiece sketch = Start("E99_B5Fake");
        UILandBuildingTimeLogic countdown = Stage.All<UILandBuildingTimeLogic>().Single();
        // The distance between countdown and piece, needed to check after the move that one
        // followed the other exactly.
        Vector2 offset = countdown.Transform.Position - sketch.Transform.Position;

        // The piece stays in the hand, and its countdown is hidden until Release puts it down.
        _holm.Events.Game.Drag(sketch, TileAt(4, 0), drop: false);
        Assert.That(countdown.Active, Is.False);
        Stage.Release();
        Stage.Run(1);
        Assert.That((countdown.Active, countdown.Transform.Position), Is.EqualTo((true, TileAt(4, 0).PiecePlace + offset)));

        // While this window is open, the building time runs out without finishing the piece. That
        // happens only after the click on ContinueBtn.
        Windows.MaxLevelCompleted("E_SP_TA8").Open();
        _holm.Events.PlayThrough(Stage.Now.AddSeconds(SecondsOf("E99_B5")));
        Assert.That(sketch.IsUnderConstruction);
        Stage.Click("ContinueBtn");
        Stage.Run(1);
        Assert.That(sketch.obid, Is.EqualTo("E99_B5"));
    }

    [TestCase("buys", true, TestName = "gems finish a building")]
    [TestCase("waits", true, TestName = "the open window finishes it for nothing when its time is up")]
    [TestCase("closes", false, TestName = "closing the window finishes nothing")]
    [TestCase("sails", false, TestName = "the window leaves with the island")]
    public void Finishing_early(string player, bool isReady)
    {
        Begin();
        User.crystal = 500;
        _holm.Tap(Start("E99_B8Fake"));
        Stage.Run(1);
        // The price is for the time left. Some of it has gone by since Start, the second above
        // included, hence 2 seconds less than the full time.
        int price = ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond(SecondsOf("E99_B8") - 2);
        Assert.That(Stage.Text("NeedDiamond"), Is.EqualTo($"{price}"));

        if (player == "waits")
            Stage.Sleep(TimeSpan.FromSeconds(SecondsOf("E99_B8")));
        else if (player == "sails")
            _holm.GoHome();
        else
            Stage.Click(player == "buys" ? "BuyBtn" : "CloseBtn");
        Stage.Run(1.5f);

        // Buying and waiting both finish the piece, but only buying lowers the 500 gems. After
        // closing or leaving, the sketch is still in the save.
        Assert.That((InSave.Single(), User.crystal), Is.EqualTo((isReady ? "E99_B8" : "E99_B8Fake", player == "buys" ? 500 - price : 500)));
        Assert.That(Stage.All<UIEventCompleteNowLogic>(), Is.Empty);
        if (player == "buys")
            Assert.That(Reports.Last("ruby_cost"), Does.Contain("EventBuildingPiece").And.Contain("\"event\""));
    }

    [Test]
    public void Too_few_gems_bring_a_tip_then_the_offer_then_the_gem_shop()
    {
        Begin(OfferManager.Extra);
        User.crystal = 0;
        EventBuildingPiece sketch = Start("E99_B8Fake");
        _holm.Tap(sketch);
        Stage.Run(1);
        Stage.Click("BuyBtn");
        Assert.That(_tips, Is.EqualTo([MarketStage.TextOf(Tip.NotEnoughGems)]));

        // Up to here the click brought just a tip. With level 8 saved and the game restarted, the
        // same click brings the offer, and the window stays open behind it.
        Board.BoardStage.SaveLevel(8);
        Restart(after: 0);
        _holm.Events.CloseWindows();
        _holm.Tap(Island.Pieces.Single());
        Stage.Run(1);
        // The path names the window, so that a BuyBtn of another one cannot be hit.
        Stage.Click("UIEventCompleteNow/BuyBtn");
        Assert.That((DataOffer.Instance.isOfferExist(OfferNames.EventSupply), UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIEventCompleteNowLogic)), Is.EqualTo((true, true)));

        _holm.Events.CloseWindows();
        _holm.Tap(Island.Pieces.Single());
        Stage.Run(1);
        Stage.Click("UIEventCompleteNow/BuyBtn");
        Stage.Run(1.5f);
        // The offer exists by now, so the click leads to the gem shop instead. The window closes
        // and the piece remains a sketch.
        Assert.That((Stage.All<UIGemShopLogic>().Count, Stage.All<UIEventCompleteNowLogic>().Count, InSave.Single()), Is.EqualTo((1, 0, "E99_B8Fake")));
    }

    /// <summary>
    /// Counts the shown effects by name, since a mark has no type of its own to look for here.
    /// </summary>
    private int Marks => Stage.All<Transform>().Count(shown => shown.Name == "effects_UItanhao");

    /// <summary>
    /// Gives 0 for an unknown id too, not only for a piece without a building time.
    /// </summary>
    private static int SecondsOf(string obid) => PieceManager.Instance.GetPieceById(obid)?.delay ?? 0;

    private static int PriceOf(string obid) => PieceManager.Instance.GetPieceById(obid)?.exchangePrice[Define.Currency.EVENTENERGY] ?? 0;

    private static int ExpOf(string obid) => PieceManager.Instance.GetCreateReward(obid)?[Define.Currency.EXP] ?? 0;

    /// <summary>
    /// The order matters: listening starts last, so _tips holds only what the test itself causes.
    /// The list is cleared because NUnit by default uses one fixture object for all its cases.
    /// </summary>
    private void Begin(params string[] extras)
    {
        _holm = new HolmStage(extras);
        _holm.Events.CloseWindows();
        _holm.Stand(Row);
        _tips.Clear();
        EventDefine.SHOW_TIP.Listen(_tips.Add);
    }

    /// <summary>
    /// Starts the building by a direct call instead of a merge and a click. The frame lets the
    /// countdown appear, which callers look for right away.
    /// </summary>
    private EventBuildingPiece Start(string obid)
    {
        var sketch = (EventBuildingPiece)Put(obid, 2, 0);
        sketch.StartBuilding();
        Stage.Frame();
        return sketch;
    }

    /// <summary>
    /// Flushes first, so that the new run finds the latest save. The clock then stands the given
    /// seconds later, 0 meaning the same moment, and the row is laid out again for the new stage.
    /// </summary>
    private void Restart(int after)
    {
        Preferences.Flush();
        _holm.Events.Restart(at: Stage.Now.AddSeconds(after));
        _holm.Events.CloseWindows();
        _holm.Stand(Row);
    }
}
