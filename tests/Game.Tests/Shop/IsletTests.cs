/*
 * Follows an islet from its quest to its sale, for gems or for money. Reward hands in the quest,
 * which lifts the fog but leaves the islet enclosed under a balloon, and Tap then touches
 * something on it to open the offer. The tests check gems, balloons and tiles, often again after a
 * killed restart to see that the state was saved. An islet may also be paid out or bought before
 * its quest, and then it needs no offer.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Boot;
using Quillmere;
using Quillmere.Demos;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Shop;

/// <summary>An islet comes out of the fog with its quest, and is sold once.</summary>
public sealed class IsletTests
{
    private const string GullRock = "Island1";

    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    private static int Gems => DataUser.Instance.dataUserSave.crystal;

    private static bool IsOffered => UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIPurchaseIslandLogic);

    /// <summary>
    /// Sorted by area, so that comparisons do not depend on the order in which the balloons were
    /// made.
    /// </summary>
    private string[] Balloons => [.. Stage.All<UIHotAirBalloonAdIslandLogic>().Select(balloon => balloon.areaId).Order()];

    [SetUp]
    public void Arrive() => _game = new BoardStage();

    [TearDown]
    public void Leave() => _game.Dispose();

    /// <summary>
    /// Only the first islet draws the camera to itself when it appears; the other two leave it
    /// where it is.
    /// </summary>
    [TestCase(GullRock, true)]
    [TestCase("Island2", false)]
    [TestCase("Island3", false)]
    public void AnIsletAppearsEnclosedWhenItsQuestIsRewarded(string areaId, bool isShown)
    {
        Area islet = AreaOf(areaId);
        DataQuest.Instance.CreateQuest(islet.unlockQuest, 1);
        // The quest has reached its goal but its reward has not been taken, and this must not yet
        // open the area.
        DataQuest.Instance.SetQuestCurTargetValue(islet.unlockQuest, 1);
        _game.Restart(isKilled: false);
        Tap(TilesOf(areaId).First().Transform.Position);
        Assert.That((DataMap.Instance.IsExistArea(areaId), IsOffered), Is.EqualTo((false, false)), "the quest is only claimable");

        // The tap above has left the camera on the islet. It is moved away first, otherwise the
        // distance below would be small even if nothing had moved it there.
        Camera.Main.Transform.Position = TileAt(25, 9).Transform.Position;
        Reward(areaId);
        Assert.That(Balloons, Is.EqualTo([areaId]));
        // Enclosed means free of fog but not yet available.
        Assert.That(TilesOf(areaId).Select(tile => (tile.FogStatus, tile.IsAvailable)), Is.All.EqualTo((TileFog.None, false)));
        Assert.That(TilesOf(areaId).Count(tile => tile.Piece != null), Is.EqualTo(islet.pieces.Sum(piece => piece.Value.Count)));
        Assert.That(Vector2.Distance(Camera.Main.Transform.Position, Island.GetGrassByTile(islet.centerTile!)!.Transform.Position) < 500, Is.EqualTo(isShown));
    }

    [TestCase("piece")]
    [TestCase("ground")]
    [TestCase("balloon")]
    public void ATapOnItOffersIt_AlsoAfterARestart(string what)
    {
        // The islet is uncovered before the restart, so that it has to come back from the save
        // with its piece, its ground and its balloon all open to a tap.
        Reward(GullRock);
        _game.Restart(isKilled: true);
        Tap(what switch
        {
            "piece" => Chest.Figure!.Value.Center,
            "ground" => TilesOf(GullRock).Last(tile => tile.Piece == null).Transform.Position,
            _ => UIHotAirBalloonAdIslandLogic.Find(GullRock)!.m_BuyBtn.Transform.Position,
        });
        Assert.That(Stage.Text("UIPurchaseIsland/Title"), Is.EqualTo(Texts.Get("window.offer.title.Island1")));
        Assert.That(Stage.All<PriceButton>().Select(button => (button.Name, button.Amount.Text)), Is.EqualTo([("DiamondBtn", $"{AreaOf(GullRock).price}")]));
    }

    [Test]
    public void OneGemTooFewLeadsToTheGemShop_AndThePriceBuysThisIsletForGood()
    {
        // A second islet stands for sale, to show that the purchase below opens only the one that
        // was tapped.
        Reward("Island2");
        Reward(GullRock);
        UIFrameLogic.instance!.RevealShop();
        // Leaves exactly one gem less than the price, whatever the player had before.
        AddGems(AreaOf(GullRock).price - 1 - Gems);
        Tap(Chest.Figure!.Value.Center);
        Stage.Click("DiamondBtn");
        Stage.Run(1.5f);
        // The click closes the offer and leads to the gem shop, without taking gems or opening the
        // islet.
        Assert.That((IsOffered, Island.IsEnclosedIslet(GullRock), Gems), Is.EqualTo((false, true, AreaOf(GullRock).price - 1)));
        Stage.Click("UIGemShop/CloseBtn");
        Stage.Run(1.5f);

        AddGems(1);
        Tap(Chest.Figure!.Value.Center);
        Stage.Click("DiamondBtn");
        Assert.That(Balloons, Is.EqualTo(["Island2"]));
        // The balloon has gone at once; after a killed restart, the gems, the balloons and the
        // tiles must tell the same.
        _game.Restart(isKilled: true);

        Assert.That(Gems, Is.Zero);
        Assert.That(Balloons, Is.EqualTo(["Island2"]));
        Assert.That(TilesOf(GullRock).All(tile => tile.IsAvailable));
        Tap(Chest.Figure!.Value.Center);
        Assert.That((IsOffered, Chest.data.IsAvailable), Is.EqualTo((false, true)));
    }

    [Test]
    public void AnIsletThatIsGivenLosesItsBalloon_AndItsOpenWindowTakesNoGems()
    {
        Reward(GullRock);
        AddGems(1000 - Gems);
        Tap(Chest.Figure!.Value.Center);
        // The islet is paid out while its offer is still open. The click on the old button must
        // then close the window and leave the 1000 gems alone.
        new Payout([new(GullRock, 1)]).Pay(Define.CurrencyChangeType.UNKNOW);
        Stage.Click("DiamondBtn");
        Stage.Run(1);
        Assert.That((Gems, Balloons.Length, IsOffered), Is.EqualTo((1000, 0, false)));
    }

    [Test]
    public void ForMoneyItIsSoldThroughTheStore()
    {
        using var content = new CopiedContent();
        content.Change("Areas", text => text.Replace("\"Crystals\"", "\"Cash\"", StringComparison.Ordinal));
        // The changed table has to be put in place between the restart and Arrive, so that the
        // game starts with it.
        Stage.Restart();
        content.Use();
        _game.Arrive();
        Reward(GullRock);
        Tap(Chest.Figure!.Value.Center);
        // With the currency Cash, the window shows BuyBtn with the store's price instead of
        // DiamondBtn with gems.
        Assert.That(Stage.All<PriceButton>().Select(button => (button.Name, button.Amount.Text)), Is.EqualTo([("BuyBtn", IAPManager.PriceOf(AreaOf(GullRock).purchaseKey))]));

        Stage.Click("UIPurchaseIsland/BuyBtn");
        Stage.Choose(TestStoreChoice.NotNow);
        Stage.Click("UIPurchasePackagePopup/OkBtn");
        Stage.Run(1.5f);
        // After a refusal the offer stays open, so the same button can be used again below.
        Assert.That((IsOffered, Island.IsEnclosedIslet(GullRock)), Is.EqualTo((true, true)));
        Assert.That(Reports.Last("purchase_event"), Does.Contain("\"id\":\"Island1\"").And.Contain("\"succeed\":\"2\""));

        int gems = Gems;
        Stage.Click("UIPurchaseIsland/BuyBtn");
        Stage.Choose(TestStoreChoice.Buy);
        Assert.That((IsOffered, Island.IsEnclosedIslet(GullRock), Balloons.Length, Gems), Is.EqualTo((false, false, 0, gems)));
    }

    [Test]
    public void AnIsletThatWasPaidOpensAtTheNextStart_EvenBeforeItsQuest()
    {
        // Paid without an answer from the store and before the islet's quest. The restart delivers
        // it, and once the quest is rewarded the islet appears open, without a balloon.
        Stage.Purchase(AreaOf(GullRock).purchaseKey, TestStoreChoice.NoAnswer);
        _game.Restart(isKilled: true);
        Reward(GullRock);
        Assert.That(TilesOf(GullRock).Select(tile => (tile.FogStatus, tile.IsAvailable)), Is.All.EqualTo((TileFog.None, true)));
        Assert.That((Balloons.Length, IAPManager.Instance.HasProduct(AreaOf(GullRock).purchaseKey)), Is.EqualTo((0, true)));
    }

    /// <summary>
    /// Looked up anew at each use, because a restart builds new pieces.
    /// </summary>
    private static UIPiece Chest => TilesOf(GullRock).Select(tile => tile.Piece).OfType<UIPiece>().First(piece => piece.dataType == Define.PieceType.CHEST);

    private static Area AreaOf(string areaId) => MapManager.Instance.GetAreaById(areaId)!;

    private static IEnumerable<UIGrass> TilesOf(string areaId) => AreaOf(areaId).grassList.Select(tile => Island.GetGrassByTile(tile)!);

    /// <summary>
    /// Adds to the balance, so a negative number takes gems away.
    /// </summary>
    private static void AddGems(int gems) => DataUser.Instance.UpdateCrystal(gems, onlyData: true, Define.CurrencyChangeType.UNKNOW);

    /// <summary>
    /// Brings the quest to its goal and hands it in, then waits four seconds for the islet to
    /// appear and the camera to come to rest.
    /// </summary>
    private void Reward(string areaId)
    {
        string quest = AreaOf(areaId).unlockQuest;
        DataQuest.Instance.CreateQuest(quest, 1);
        DataQuest.Instance.SetQuestCurTargetValue(quest, 1);
        QuestHandIn.Pay(quest, []);
        Stage.Run(4);
    }

    /// <summary>
    /// The camera is centred on the place and a frame is run before the place is turned into a
    /// point on the screen, so that even a far islet can be pressed.
    /// </summary>
    private void Tap(Vector2 place)
    {
        Camera.Main.Transform.Position = place;
        Stage.Frame();
        Stage.Press(ScreenPlace(place));
        Stage.Release();
        Stage.Run(1);
    }
}
