/*
 * Checks three views of the recipes: the window that follows a new level, the recipe book and the
 * larder, the last two being tabs of the order window. Levels are reached through Reach, tabs are
 * opened through OpenTab, and Stock reads the larder as the player sees it. Several tests change
 * the loaded tables of levels or plants, and do so before the window that reads them opens.
 * Restart shows what survives in the save, with or without a kill.
 */
using CorvellGame;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Orders;

/// <summary>The window of new recipes, the recipe book and the larder.</summary>
public sealed class RecipeTests
{
    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Begin()
    {
        _game = new BoardStage();
        Stage.Extras = [UINewRecipeUnlockedLogic.Extra];
    }

    [TearDown]
    public void End() => _game.Dispose();

    [TestCase(new[] { 2 }, false, new[] { "RC_D", "RC_B" }, TestName = "level 2 brings two dishes")]
    [TestCase(new[] { 4 }, false, new[] { "RC_C" }, TestName = "level 4 brings one")]
    [TestCase(new[] { 2, 4 }, false, new[] { "RC_C" }, TestName = "two levels in a row show the dishes of the newer one, once")]
    [TestCase(new[] { 2 }, true, new[] { "RC_D", "RC_B" }, TestName = "a kill before the level is shown keeps its dishes")]
    public void NewRecipesFollowTheLevel(int[] levels, bool isKilled, string[] dishes)
    {
        foreach (int level in levels)
            Reach(level);
        Stage.Frame();
        if (isKilled)
            _game.Restart(isKilled: true);
        // Each call of Reach leaves a level-up window of its own, so two levels need two clicks.
        // The recipes must hold back until the last of these is gone, which is why the check
        // stands before each click.
        foreach (int _ in levels)
        {
            Stage.Run(2);
            Assert.That(Stage.All<UINewRecipeUnlockedLogic>(), Is.Empty);
            Stage.Click("UILevelUp/ContinueBtn");
        }
        Stage.Run(3);

        IReadOnlyList<NewRecipeCard> cards = Stage.All<NewRecipeCard>();
        Assert.That(cards.Select(card => card.m_Title.Text), Is.EqualTo(dishes.Select(GameOrder.NameOf)));
        // Cards placed evenly around the middle cancel out, as -x and x do for two; a single card
        // has to stand at 0.
        Assert.That(cards.Sum(card => card.Transform.LocalPosition.X), Is.Zero, "the cards stand around the middle");
        Stage.Click("ContinueBtn");
        Stage.Run(4);
        Assert.That(Stage.All<UINewRecipeUnlockedLogic>(), Is.Empty);
    }

    [Test]
    public void AKillBetweenTheLevelAndItsDishesShowsThemAfterTheNextStartOnce()
    {
        Reach(2);
        Stage.Run(2);
        Stage.Click("UILevelUp/ContinueBtn");
        // One frame only: a longer run would bring up the dishes, and the kill would no longer
        // fall between the two windows.
        Stage.Frame();

        _game.Restart(isKilled: true);
        // The level-up window was answered before the kill, so it must not return along with the
        // two dishes of level 2.
        Assert.That((Stage.All<NewRecipeCard>().Count, Stage.All<UILevelUpLogic>().Count), Is.EqualTo((2, 0)));
        // The cards were shown but never clicked away. Being shown is enough, so this second start
        // has no window waiting.
        _game.Restart(isKilled: true);
        Assert.That(UIManager.Instance.WaitOpenUICount(), Is.Zero);
    }

    [Test]
    public void TheButtonIsDeafAtFirst()
    {
        UINewRecipeUnlockedLogic window = UINewRecipeUnlockedLogic.Create();
        Stage.Run(0.3f);
        // Invoking Clicked directly reaches the handler whatever the button looks like. At 0.3 the
        // call must do nothing; at 0.3 + 0.4 = 0.7 an ordinary click closes the window.
        window.m_ContinueBtn.Clicked?.Invoke();
        Assert.That(window.UIIsClose(), Is.False);
        Stage.Run(0.4f);
        Stage.Click("ContinueBtn");
        Assert.That(window.UIIsClose());
    }

    [Test]
    public void ALevelWithoutRecipesShowsNone()
    {
        // The list counts from 0, so index 1 is level 2. The one dish put back has weight 0, which
        // must not count as a new recipe.
        LevelManager.Instance.levelConfig[1].orderWeight.Clear();
        LevelManager.Instance.levelConfig[1].orderWeight["RC_A"] = 0;
        Reach(2);
        Assert.That(UIManager.Instance.IsExistUI(ModuleEnum.UINewRecipeUnlockedLogic), Is.False);
        // Opened by hand the window does come into being, but with nothing to show it has to be
        // gone by the end of the run.
        Assert.That(Windows.NewRecipeUnlocked().Open(), Is.Not.Null);
        Stage.Run(1);
        Assert.That(Stage.All<UINewRecipeUnlockedLogic>(), Is.Empty);
        Assert.That(Reports.Last("insert_ad"), Does.Contain("\"UnlockOrder\""), "the visit counts all the same");
    }

    [Test]
    public void ADishThatCooksOutlastsItsPlants()
    {
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        DataGameOrder.Instance.MakeOrder("RC_A", castTime: 100, Utils.GetTimeStamp());
        DataGameOrder.Instance.InsertNewOrder("NPC_B", "RC_D");
        OrderedDictionary<string, PiecesReproductionObject> plants = PiecesReproductionManager.Instance.pieces;
        // An EndLevel of 1 retires the plant behind PR_C5, which both dishes need. RC_D is only
        // asked for and goes when the window opens; RC_A is already cooking and stays. The with
        // expression makes a changed copy, so it has to be put back under its key.
        plants["PR_C4"] = plants["PR_C4"] with { EndLevel = 1 };
        Windows.Order().Open();
        Stage.Run(1);
        Assert.That(DataGameOrder.Instance.GetOrderList().Select(order => order.uid), Is.EqualTo(["RC_A"]));
    }

    [Test]
    public void TheBookShowsKnownRecipesFirstAndLeavesOutWhatNoLevelReaches()
    {
        SaveLevel(2);
        _game.Restart(isKilled: false);
        // RC_C normally comes at level 4, index 3. Moved to index 39, level 40, it counts as out
        // of reach and loses its row. LoadOrderData must run after the change, so that the orders
        // take it up.
        LevelManager.Instance.levelConfig[3].orderWeight.Remove("RC_C");
        LevelManager.Instance.levelConfig[39].orderWeight["RC_C"] = 1;
        GameOrderManager.Instance.LoadOrderData();
        OpenTab("RecipesToggle");

        IReadOnlyList<RecipeRow> rows = Stage.All<RecipeRow>();
        Assert.That(rows, Has.Count.EqualTo(GameOrderManager.Instance.GetOrderList().Count - 1));
        Assert.That(rows.Select(row => row.m_Title.Text), Has.None.EqualTo(GameOrder.NameOf("RC_C")));
        // An empty level label marks a dish the player already knows. There are three at level 2,
        // and they must come before the first that still names a level.
        Assert.That(rows.Take(4).Select(row => row.m_Level.Text), Is.EqualTo(["", "", "", "Level 3"]));
        // A known dish has no Look set, so this count has to agree with the three empty labels
        // above.
        Assert.That(rows.Count(row => row.m_Dish.Look is null), Is.EqualTo(3));

        float top = rows[0].Transform.Position.Y;
        Stage.Scroll(-8, "ContentRecipes/ContentOrder");
        Stage.Run(1);
        // Proves that the list really moved; without it, the return to the top checked below would
        // hold even if scrolling did nothing.
        Assert.That(rows[0].Transform.Position.Y, Is.GreaterThan(top + 100));
        Stage.Click("OrdersToggle");
        Stage.Click("RecipesToggle");
        Stage.Run(1);
        Assert.That(rows[0].Transform.Position.Y, Is.EqualTo(top).Within(1));
    }

    [Test]
    public void TheLarderIsRightAfterCooking()
    {
        DataUser.Instance.UpdateOrderPrices("PR_C5", Needed("RC_A", "PR_C5"));
        DataUser.Instance.UpdateOrderPrices("PR_A5", 7);
        DataGameOrder.Instance.InsertNewOrder("NPC_A", "RC_A");
        OpenTab("IngredientToggle");
        Assert.That(Stock(), Is.EqualTo([$"Apple {Needed("RC_A", "PR_C5")}", "Sunwheat 7"]));

        Stage.Click("IngredientToggle");
        Assert.That(Stock(), Has.Length.EqualTo(2), "a second click keeps the tab");
        Stage.Click("OrdersToggle");
        Stage.Run(1);
        Stage.Click("BtnMake/Click");
        Stage.Click("IngredientToggle");
        Stage.Run(2);
        // Cooking used up every PR_C5. An ingredient that has run out loses its row instead of
        // showing a count of 0.
        Assert.That(Stock(), Is.EqualTo(["Sunwheat 7"]));
        Assert.That(Reports.Last("order_process"), Does.Contain("\"ingredient\""));
    }

    [Test]
    public void OnlyARetiredIngredientIsSold()
    {
        OrderedDictionary<string, PiecesReproductionObject> plants = PiecesReproductionManager.Instance.pieces;
        // Retires the plant of PR_B5 while PR_A5 stays in use, so only the first of the two rows
        // below gets a red point.
        plants["PR_B4"] = plants["PR_B4"] with { EndLevel = 1 };
        DataUser.Instance.UpdateOrderPrices("PR_B5", 12);
        DataUser.Instance.UpdateOrderPrices("PR_A5", 5);
        int coins = DataUser.Instance.dataUserSave.coin;
        OpenTab("IngredientToggle");
        Assert.That(Stage.All<LarderRow>().Select(row => row.m_RedPoint.Active), Is.EqualTo([true, false]));

        // The second click meets the ingredient that has moved up.
        Stage.Click("UIOrderIngredientItem1");
        Stage.Click("UIOrderIngredientItem1");
        Assert.That(Stock(), Is.EqualTo(["Sunwheat 5"]));
        _game.Restart(isKilled: true);
        // The 12 pieces of PR_B5 bring one coin each. Had the second click sold the 5 of PR_A5,
        // the sum would differ and its key would be missing below. Reading after a restart shows
        // that the sale was saved.
        Assert.That(DataUser.Instance.dataUserSave.coin, Is.EqualTo(coins + 12));
        Assert.That(DataUser.Instance.GetOrderPricesList().Keys, Is.EqualTo(["PR_A5"]));
    }

    /// <summary>
    /// UpdateExp adds, so only the difference is given. Without the subtraction, Reach(2) and then
    /// Reach(4) would end at the experience of both levels together.
    /// </summary>
    private static void Reach(int level) => DataUser.Instance.UpdateExp(ExpOfLevel(level) - DataUser.Instance.dataUserSave.exp, onlyData: false);

    private void OpenTab(string toggle)
    {
        Windows.Order().Open();
        Stage.Run(1);
        Stage.Click(toggle);
        Stage.Run(0.5f);
    }

    /// <summary>
    /// Reads the rows on the screen, not the saved stock, and keeps their order, so comparisons
    /// with Is.EqualTo check the order too.
    /// </summary>
    private string[] Stock() => [.. Stage.All<LarderRow>().Select(row => $"{row.m_Title.Text} {row.m_Count.Text}")];
}
