/*
 * Checks how GameOrderManager.CreateOrder picks characters and dishes, and how DataGameOrder loads
 * its orders and works out what the larder lacks. Tests set up the board with InviteCharacters and
 * the level with ReachLevel before they call CreateOrder, since its choice depends on both. The
 * results are read back through Orders, and each test has a BoardStage of its own.
 */
using CorvellGame;
using Engine.Assets;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Orders;

/// <summary>What characters ask for, and what becomes of it.</summary>
public sealed class OrdersTests
{
    private BoardStage _game = null!;

    private static IReadOnlyList<GameOrderData> Orders => DataGameOrder.Instance.GetOrderList();

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void BeginnersAreAskedOnlyForWhatTheyCanCookSoon()
    {
        InviteCharacters(8);
        ReachLevel(5);
        GameOrderManager.Instance.CreateOrder();
        Assert.That(Orders, Is.Empty, "the larder is empty");

        // The larger of the two needs is enough for both dishes to be asked for: each is held
        // against the larder alone, not against what the other would leave.
        DataUser.Instance.UpdateOrderPrices("PR_C5", Math.Max(Needed("RC_A", "PR_C5"), Needed("RC_D", "PR_C5")));
        GameOrderManager.Instance.CreateOrder();
        Assert.That(Orders.Select(order => order.uid), Is.EquivalentTo(["RC_A", "RC_D"]));
    }

    [Test]
    public void SixCharactersAskForSixDifferentDishes()
    {
        InviteCharacters(8);
        ReachLevel(6);
        // The larder is empty here too, which at level 5 means no orders; at level 6 they come all
        // the same. Eight characters are there, but only six get to ask.
        GameOrderManager.Instance.CreateOrder();
        Assert.That(Orders, Has.Count.EqualTo(6));
        Assert.That(Orders.Select(order => order.uid), Is.Unique);
        Assert.That(Orders.Select(order => order.characterId), Is.Unique);
    }

    [Test]
    public void WhoRestsOrHasAskedAlreadyDoesNotAsk()
    {
        InviteCharacters(3);
        ReachLevel(6);
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        // A startTime of now puts NPC_B to rest. NPC_A already holds RC_A, so NPC_C alone is left
        // to ask.
        Island.GetAllPiecesByObid("NPC_B")[0].data.startTime = Utils.GetTimeStamp();
        GameOrderManager.Instance.CreateOrder();
        Assert.That(Orders.Select(order => order.characterId), Is.EqualTo(["NPC_A", "NPC_C"]));
    }

    /// <summary>Orders whose character or dish nobody knows are dropped, and those of a clock that was set back are ready.</summary>
    [Test]
    public void DamagedOrdersDoNotKeepTheGameFromStarting()
    {
        long tomorrow = Utils.GetTimeStamp() + (24 * 3600);
        Preferences.Set(DataGameOrder.SaveName, $$"""
            {"gameOrderList":[null,{},{"characterId":"NPC_A","uid":"RC_?"},{"characterId":"Worker1","uid":"RC_A"},{"characterId":"NPC_Z","uid":"RC_A"},
            {"characterId":"NPC_A","uid":"RC_D","startTime":{{tomorrow}},"castTime":20,"isHot":true}]}
            """);
        _game.Restart(isKilled: false);
        Assert.That(Orders.Select(order => order.uid), Is.EqualTo(["RC_D"]));
        // The start lies 86400 ahead and castTime is 20, so by elapsed time alone this order would
        // not be ready for a day.
        Assert.That(Orders[0].IsReady);
    }

    [Test]
    public void LarderTellsWhatOrdersLack()
    {
        ReachLevel(2);
        foreach ((string dish, string ingredient, int count) in new[] { ("RC_A", "PR_C5", 3), ("RC_D", "PR_C5", 3), ("RC_F", "PR_A5", 4) })
            GameOrderManager.Instance.GetGameOrder(dish)?.prices[ingredient] = count;
        DataUser.Instance.UpdateOrderPrices("PR_C5", 2);
        foreach ((string character, string dish) in new[] { ("NPC_A", "RC_A"), ("NPC_B", "RC_D"), ("NPC_C", "RC_F") })
            DataGameOrder.Instance.InsertNewOrder(character, dish);
        // The gap is taken for each order against the whole larder, then summed: 3 - 2 = 1 for
        // RC_A and 1 for RC_D make 2 of PR_C5, not 3 + 3 - 2 = 4.
        Assert.That(DataGameOrder.Instance.GetOrderCantMake(), Is.EqualTo([new FoodItem("PR_A5", 4), new FoodItem("PR_C5", 2)]));

        // UpdateOrderPrices adds to the stock: 2 + 1 = 3 covers either dish alone, so nothing is
        // lacking, though both together would take 6.
        DataUser.Instance.UpdateOrderPrices("PR_C5", 1);
        DataUser.Instance.UpdateOrderPrices("PR_A5", 4);
        Assert.That(DataGameOrder.Instance.GetOrderCantMake(), Is.Empty);
    }

    /// <summary>
    /// Sets the characters four to a row: i = 5 gives NPC_F at 24 + 1 = 25, 9 + 1 = 10.
    /// </summary>
    private static void InviteCharacters(int count) =>
        LayOut([.. Enumerable.Range(0, count).Select(i => ($"NPC_{(char)('A' + i)}", 24 + (i % 4), 9 + (i / 4)))]);

    /// <summary>
    /// Gives the full experience of the level as a gain, so it is exact only for a player who has
    /// none yet.
    /// </summary>
    private static void ReachLevel(int level) => DataUser.Instance.UpdateExp(ExpOfLevel(level), onlyData: false);
}
