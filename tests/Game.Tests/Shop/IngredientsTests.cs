/*
 * Checks the sale of missing ingredients when a dish is to be cooked. Begin orders a dish and
 * stocks the kitchen three wheat and one tomato short, and Cook then sets the crystals, opens the
 * order and clicks the make button. Depending on crystals, progress and prices, the sale goes
 * through, is refused or is not offered at all.
 */
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Shop;

/// <summary>The kitchen sells what a dish lacks.</summary>
public sealed class IngredientsTests
{
    private const string Dish = "RC_G";
    private const string Wheat = "PR_A5";
    private const string Tomato = "PR_D5";

    private BoardStage _game = null!;

    private static DataUser User => DataUser.Instance;

    /// <summary>Of the three wheat and the one tomato that are missing.</summary>
    private static int Price => (3 * PriceOf(Wheat).Values.Single()) + PriceOf(Tomato).Values.Single();

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        SaveLevel(12);
        _game.Restart(isKilled: false);
        DataGameOrder.Instance.InsertNewOrder("NPC_B", Dish);
        // The stock is derived from what the dish needs, so the gap stays at three wheat and one
        // tomato if the recipe changes.
        User.UpdateOrderPrices(Wheat, Needed(Dish, Wheat) - 3);
        User.UpdateOrderPrices(Tomato, Needed(Dish, Tomato) - 1);
    }

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void JustEnoughCrystalsBuyWhatIsMissingAndTheDishCooks()
    {
        Cook(crystals: Price, knowsKitchen: true);
        Assert.That(_game.Stage.Text("UIBuyIngredients/NeedDiamond"), Is.EqualTo($"{Price}"));
        _game.Stage.Click("UIBuyIngredients/BuyBtn");
        _game.Stage.Run(1);
        // Buying only fills the stock, and a second click starts the dish. It uses up both
        // ingredients, and since the price was met exactly, no crystal is left either.
        _game.Stage.Click("BtnMake/Click");
        Assert.That((User.GetUserCrystal(), User.GetOrderPricesCount(Wheat), User.GetOrderPricesCount(Tomato)), Is.EqualTo((0, 0, 0)));
        Assert.That(DataGameOrder.Instance.GetOrder(Dish)?.IsStarted, Is.True);
    }

    [Test]
    public void OneCrystalShortBuysNothing()
    {
        Cook(crystals: Price - 1, knowsKitchen: true);
        _game.Stage.Click("UIBuyIngredients/BuyBtn");
        // Both the crystals and the stock must be untouched: a purchase is made in full or not at
        // all.
        Assert.That((User.GetUserCrystal(), User.GetOrderPricesCount(Wheat)), Is.EqualTo((Price - 1, Needed(Dish, Wheat) - 3)));
    }

    /// <summary>
    /// In both cases no sale opens and the order's window closes too. The beginner has prices but
    /// lacks the quest, the other player has the quest but wheat has no price.
    /// </summary>
    [TestCase(false, true, TestName = "A beginner is led to the plant")]
    [TestCase(true, false, TestName = "An ingredient without a price is not given away")]
    public void NoSale(bool knowsKitchen, bool hasPrice)
    {
        // This empties the price held by the piece itself, so it must come before Cook. Price
        // could not be read afterwards, as Single fails on an empty list, hence the fixed 100
        // crystals.
        if (!hasPrice)
            PriceOf(Wheat).Clear();
        Cook(crystals: 100, knowsKitchen);
        Assert.That((_game.Stage.All<UIBuyIngredientsLogic>().Count, _game.Stage.All<UIOrderLogic>().Count), Is.EqualTo((0, 0)));
    }

    private static OrderedDictionary<CorvellGame.Define.Currency, int> PriceOf(string ingredient) => PieceManager.Instance.GetPieceById(ingredient)!.exchangePrice;

    private void Cook(int crystals, bool knowsKitchen)
    {
        User.dataUserSave.crystal = crystals;
        // A rewarded 65_CompleteOrder is what tells an experienced player from a beginner here.
        if (knowsKitchen)
        {
            DataQuest.Instance.CreateQuest("65_CompleteOrder", 1);
            DataQuest.Instance.SetQuestState("65_CompleteOrder", QuestStatus.Rewarded);
        }
        Windows.Order("NPC_B").Open();
        _game.Stage.Run(1);
        _game.Stage.Click("BtnMake/Click");
        _game.Stage.Run(1);
    }
}
