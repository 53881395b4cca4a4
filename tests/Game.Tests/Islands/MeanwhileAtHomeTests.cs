/*
 * Starts some work on the home island, lets the player be absent and checks what he finds or is
 * told. Two tests go through BeAway, whose flag chooses between an hour with the game closed and
 * an hour on the event island, so that both ways must give the same result. The third only sails
 * out and reads the delays of the notifications. The stage in _holm is made anew before each test
 * and disposed after it.
 */
using CorvellGame;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Islands;

/// <summary>What goes on at home while the game is closed, or while the player is on an event island.</summary>
public sealed class MeanwhileAtHomeTests
{
    private const string Friend = "NPC_A";

    private HolmStage _holm = null!;

    private static GameOrderData? Order => DataGameOrder.Instance.GetOrderByCharacterId(Friend);

    [SetUp]
    public void Begin() => _holm = new HolmStage();

    [TearDown]
    public void End() => _holm.Dispose();

    [Test]
    public void A_friend_who_has_rested_asks_for_a_dish([Values] bool isClosed)
    {
        LayOut((Friend, 27, 11));
        GameOrderManager.Instance.CreateOrder();
        // A cooking time of 1 that began a second ago is already over, so OpenUI hands over the
        // dish at once.
        DataGameOrder.Instance.MakeOrder(Order?.uid ?? "", castTime: 1, Utils.GetTimeStamp() - 1);
        ((UICharacter)PieceAt(27, 11)).OpenUI();
        Assert.That((Order, Island.GetAllFoodPieces().Count), Is.EqualTo(((GameOrderData?)null, 1)), "He has handed the dish over, and rests.");

        BeAway(isClosed);

        Assert.That(Order, Is.Not.Null);
    }

    [Test]
    public void A_cut_that_ends_meanwhile_leaves_pigments_too([Values] bool isClosed)
    {
        LayOut([.. Enumerable.Range(20, 10).Select(x => ("OB8_A", x, 9))]);
        PutOnFour(new Mine(Define.BuildingType.A, level: 1));
        foreach (UIObstacle thicket in Island.GetAllObstaclePieces())
            BeginCut(thicket, number: 2, seconds: 2);

        BeAway(isClosed);

        // The loots of all ten thickets are put together, so one thicket with the pigment is
        // enough.
        Assert.That(Island.GetAllObstaclePieces().SelectMany(thicket => thicket.data.loots.Keys), Does.Contain(Res.GetObid(Define.BuildingType.A, 1)));
    }

    [Test]
    public void What_is_worked_on_is_announced_to_a_player_who_leaves_from_the_island()
    {
        LayOut(("OB8_A", 25, 9));
        BeginCut(Island.GetAllObstaclePieces().Single(), number: 8, seconds: 1200);
        PutOnFour(new Castle(Define.BuildingType.A, isBase: true)).StartBuilding();
        PutOnFour(new Mine(Define.BuildingType.B, level: 0)).StartBuilding();
        _holm.Visit();

        NotificationManager due = NotificationManager.Instance;
        Assert.That(new[] { due.GetRemoveObstacleDelay(), due.GetCastleDelay(), due.GetMineDelay() }, Is.All.Positive);
    }

    /// <summary>
    /// Takes the first free tile for which FourFrom gives four free tiles, so that the building
    /// covers no other piece. First throws if the island has no such place.
    /// </summary>
    private static UIConstruction PutOnFour(MergeObject piece) =>
        (UIConstruction)Island.CreatePieceToMap(piece, Island.Tiles.Free.First(tile => Island.Tiles.FourFrom(tile).Count(BoardTiles<UIGrass>.IsFree) == 4))!;

    /// <summary>
    /// Writes the cut straight into the obstacle and saves it, as no worker is sent. It counts from
    /// now: 2 seconds are over long before the hour of BeAway, while 1200 are still running when
    /// the player sails.
    /// </summary>
    private static void BeginCut(UIObstacle thicket, int number, int seconds)
    {
        (thicket.Obstacle.cutTimes, thicket.Obstacle.lastActiveTime, thicket.Obstacle.castTime) = (number, Utils.GetTimeStamp(), seconds);
        UIMap.Save(thicket);
    }

    private void BeAway(bool isClosed)
    {
        _holm.Stage.Run(1.2f); // The island is written a second after the last change.
        if (isClosed)
        {
            _holm.Events.Restart(at: _holm.Stage.Now.AddHours(1));
            return;
        }
        _holm.Visit();
        _holm.Stage.Sleep(TimeSpan.FromHours(1));
        _holm.SailHome();
    }
}
