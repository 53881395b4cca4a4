/*
 * Checks the ships that carry pieces for which the island has no room yet, or which were won
 * elsewhere. DataShip stores the goods and gives each ship a number; a ship can then be put on the
 * board directly, as Send does, or announced in a window whose continue button leads there.
 * Tapping it unloads as much as the island can take. Most checks compare Loot, the pieces on the
 * island, with InShips, the pieces still waiting, so that goods which are lost or doubled show up
 * in the sums.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Rewards;

public sealed class ShipTests
{
    private BoardStage _game = null!;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        LayOut();
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void ItStaysWhereItWasPutAndKeepsWhatFindsNoRoom()
    {
        // Eight pieces of six kinds. With three tiles free, three are unloaded and five stay
        // aboard.
        Send(new() { ["Soft2"] = 2, ["A2"] = 2, ["CH1_A"] = 1, ["SK1_PR"] = 1, ["Boost_CR"] = 1, ["Hard1"] = 1 });
        _game.Stage.Picture("Ship/ship");
        Vector2 view = Camera.Main.Transform.Position;
        // The ship is dragged to the right edge of the screen, where the view must follow it.
        _game.Stage.Drag("RewardBtn", new Vector2(1900, 540));
        _game.Stage.Run(0.5f);
        Assert.That(Camera.Main.Transform.Position.X, Is.GreaterThan(view.X), "the island moves along");
        Vector2 place = _game.Stage.Find<UIShipLogic>("UIShip").Transform.Position;

        _game.Restart(isKilled: true);
        Assert.That(_game.Stage.Find<UIShipLogic>("UIShip").Transform.Position, Is.EqualTo(place));
        LeaveFree(3);
        Tap();
        _game.Stage.Run(6);
        Assert.That((Loot(), InShips()), Is.EqualTo((3, 5)));
        // Killing the game after a partial unloading must neither bring back the three pieces nor
        // lose the five.
        _game.Restart(isKilled: true);
        Assert.That((Loot(), InShips()), Is.EqualTo((3, 5)));

        // Clears the island, the three unloaded pieces included, so the next count is only of the
        // five that were left.
        LayOut();
        Tap();
        _game.Stage.Run(2);
        Assert.That((Loot(), InShips()), Is.EqualTo((5, 0)));
        Assert.That(_game.Stage.All<UIShipLogic>(), Is.Empty);
        // Houses from a ship stand finished; they do not have to be built first.
        Assert.That(Island.Pieces.Select(piece => piece.data).OfType<Building>(), Is.All.Property("isBuildingActive").True);
    }

    /// <summary>
    /// The border between tap and drag: 19 pixels still unload the ship, 20 only move it and leave
    /// its piece aboard.
    /// </summary>
    [TestCase(19, true)]
    [TestCase(20, false)]
    public void AShortWayIsATap(int pixels, bool isTap)
    {
        Send(new() { ["Soft2"] = 1 });
        Vector2 start = _game.Stage.Where("RewardBtn");
        _game.Stage.Drag("RewardBtn", start + new Vector2(pixels, 0));
        Assert.That(InShips(), Is.EqualTo(isTap ? 0 : 1));
    }

    [Test]
    public void TheNextOneLiesBesideIt()
    {
        Send(new() { ["Soft2"] = 1 });
        Send(new() { ["A2"] = 1 });
        // Two ships on the same spot would leave only one distinct position.
        Assert.That(_game.Stage.All<UIShipLogic>().Select(ship => ship.Transform.Position).Distinct().Count(), Is.EqualTo(2));
    }

    [Test]
    public void UnknownGiftsAreLeftOut()
    {
        // The first ship holds nothing but unknown goods and the second one unknown and one known
        // piece, so a single piece is left in all.
        Preferences.Set(DataShip.SaveName, """{"shipIndex":2,"shipList":{"1":{"shipIndex":1,"loots":{"Nonsense":3}},"2":{"shipIndex":2,"loots":{"Nonsense":1,"Soft2":1}}}}""");
        _game.Stage.Frame();
        _game.Restart(isKilled: true);
        Assert.That(InShips(), Is.EqualTo(1));
        // A ship without goods is not stored and gets -1 in place of a number.
        Assert.That(DataShip.Instance.UpdateShip(new ShipData()), Is.EqualTo(-1));
        // Numbering goes on from the saved index 2, although the first ship had nothing worth
        // keeping.
        Assert.That(DataShip.Instance.UpdateShip(new OrderedDictionary<string, int> { ["A1"] = 1 }), Is.EqualTo(3));
    }

    [Test]
    public void TheWorkshopSendsShips()
    {
        Windows.GMDebug().Open();
        _game.Stage.Run(1);
        _game.Stage.Click("shipInputField");
        // The unknown name in the middle is passed over, and the two others travel in one ship.
        _game.Stage.Type("Soft3, Nonsense, A3");
        _game.Stage.Click("shipAddBtn");
        // The continue button does not react during the first second, so the tests wait 1.2
        // seconds before they use it.
        _game.Stage.Run(1.2f);
        Continue();
        Assert.That(InShips(), Is.EqualTo(2));
        Assert.That(_game.Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));
    }

    [Test]
    public void ItIsAnnouncedContinuedAndTappedEmpty()
    {
        Windows.ShipReward(DataShip.Instance.UpdateShip(SixKinds())).Open();
        _game.Stage.Run(0.9f);
        // This click comes after 0.9 seconds and must do nothing. The window still shows its five
        // slots, and no ship has come.
        Continue();
        Assert.That(_game.Stage.Find<RewardList>("UIShipReward/Goods").Slots, Has.Count.EqualTo(5), "the button sleeps for a second");
        Assert.That(_game.Stage.All<UIShipLogic>(), Is.Empty);

        // Two clicks in a row must not send the goods twice; after the tap there are six pieces
        // and not twelve.
        _game.Stage.Click("ContinueBtn");
        Continue();
        Tap();
        _game.Stage.Run(3);
        Assert.That((Loot(), InShips(), _game.Stage.All<UIShipLogic>().Count), Is.EqualTo((6, 0, 0)));
    }

    [Test]
    public void KilledBeforeContinueItLiesOnTheBoardOnce()
    {
        // The goods are stored here, before the window opens, which is why a game killed before
        // the click still has them.
        int ship = DataShip.Instance.UpdateShip(SixKinds());
        Windows.ShipReward(ship).Open();
        _game.Stage.Run(2);
        _game.Restart(isKilled: true);
        Assert.That(_game.Stage.All<UIShipLogic>(), Has.Count.EqualTo(1));

        // Announces a ship that already lies on the board. Continuing must not put a second one
        // beside it.
        Windows.ShipReward(ship).Open();
        _game.Stage.Run(1.2f);
        Continue();
        Assert.That((InShips(), _game.Stage.All<UIShipLogic>().Count), Is.EqualTo((6, 1)));
    }

    [Test]
    public void OnAnotherIslandOnlyItsPictureFliesAndItsGoodsWait()
    {
        // Away from the main island there is no place for the ship itself. Only its picture flies
        // and then disappears, while the six pieces stay stored.
        GameManager.Instance.currentLandName = "elsewhere";
        Windows.ShipReward(DataShip.Instance.UpdateShip(SixKinds()), UIShipRewardLogic.MainStore).Open();
        _game.Stage.Run(1.2f);
        Continue();
        _game.Stage.Picture("Ship/flight");
        Assert.That((_game.Stage.All<ShipFlight>().Count, _game.Stage.All<UIShipLogic>().Count), Is.EqualTo((1, 0)));
        _game.Stage.Run(2);
        Assert.That((_game.Stage.All<ShipFlight>().Count, InShips()), Is.EqualTo((0, 6)));
    }

    /// <summary>
    /// Unlike an announced ship, whose goods are stored beforehand, a chest gives nothing until the
    /// player continues. Leaving with Escape neither pays nor calls back.
    /// </summary>
    [TestCase(true)]
    [TestCase(false)]
    public void AnEventChestPaysOnlyAtContinue(bool continues)
    {
        (int opened, int refreshed, int coins) = (0, 0, DataUser.Instance.dataUserSave.coin);
        EventDefine.REFRESH_EVENT_PROGRESS.Listen(_ => refreshed++);
        OrderedDictionary<string, int> rewards = SixKinds();
        rewards["coin"] = 30;
        Windows.EventChestRewardPanel(rewards, () => opened++).Open();
        _game.Stage.Run(0.9f);
        // Too early at 0.9 seconds, so it must not pay. The button wakes during the next 0.3
        // seconds.
        _game.Stage.Click("ContinueBtn");
        _game.Stage.Run(0.3f);
        if (continues)
            _game.Stage.Click("ContinueBtn");
        else
            _game.Stage.Press(Key.Escape);
        UIManager.Instance.CloseUI(ModuleEnum.UIEventChestRewardPanelLogic);
        Assert.That((opened, DataUser.Instance.dataUserSave.coin - coins, InShips()), Is.EqualTo(continues ? (1, 30, 6) : (0, 0, 0)));
        // The progress is refreshed once however the window was closed. The caller's seven rewards
        // are untouched, and no piece lands directly on the island.
        Assert.That((refreshed, rewards.Count, Loot()), Is.EqualTo((1, 7, 0)));
    }

    private static OrderedDictionary<string, int> SixKinds() => new() { ["Soft2"] = 1, ["A2"] = 1, ["CH1_A"] = 1, ["SK1_PR"] = 1, ["Boost_CR"] = 1, ["Hard1"] = 1 };

    private void Continue()
    {
        _game.Stage.Click("ContinueBtn");
        _game.Stage.Run(0.8f);
    }

    /// <summary>
    /// Stores the goods and puts the ship on the board without the window that announces it.
    /// </summary>
    private void Send(OrderedDictionary<string, int> loots)
    {
        UIShipLogic.Create(DataShip.Instance.UpdateShip(loots));
        _game.Stage.Run(1);
    }

    private void Tap()
    {
        // The view is moved to the ship first, since it may lie outside the screen, where a click
        // would not reach it.
        Camera.Main.Transform.Position = _game.Stage.Find<UIShipLogic>("UIShip").Transform.Position;
        _game.Stage.Click("RewardBtn");
    }

    private static int InShips() => DataShip.Instance.GetShipList().Sum(ship => ship.loots.Values.Sum());

    /// <summary>
    /// "F1" is what LeaveFree fills the island with, so it does not count as loot.
    /// </summary>
    private static int Loot() => Island.Pieces.Count(piece => piece.obid != "F1");

    /// <summary>
    /// Fills the island piece by piece until no more than this many tiles are empty.
    /// </summary>
    private static void LeaveFree(int count)
    {
        while (Island.GetEmptyGrassCount() > count)
            PieceManager.Instance.CreatePieceById("F1", Island.FindEmptyGrass(TileAt(27, 11), "F1", count: 1).First());
    }
}
