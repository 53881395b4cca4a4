/*
 * Sets up six orders so that the window has dishes that can be cooked, are cooking, are ready or
 * lack something, then works through its three tabs. Open loads the tables if needed, stocks the
 * larder before the orders go in, and creates the window last. The steps use up what Open
 * prepared, and later ones empty the larder and the order list, so they cannot be reordered
 * freely.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The order window, with a dish in each state, and its two other tabs.</summary>
public sealed class OrderDemo : WindowDemo
{
    private const int ApplesLeft = 2;

    /// <summary>
    /// Read from the recipe table, so the stock follows the table if the recipe changes. It is 0
    /// while the order is not loaded.
    /// </summary>
    private static int ApplesOfPie => GameOrderManager.Instance.GetGameOrder("RC_A")?.prices["PR_C5"] ?? 0;

    protected override void Open()
    {
        // A missing RC_A means that the tables have not been loaded yet.
        if (GameOrderManager.Instance.GetGameOrder("RC_A") is null)
            Begin();
        // Exactly ApplesLeft remain once the pie is cooked: a pie of 5 would start from 7 and
        // leave 2.
        Stock("PR_C5", ApplesOfPie + ApplesLeft);
        Stock("PR_A5", 3);
        foreach ((string character, string dish) in new[] { ("NPC_A", "RC_A"), ("NPC_B", "RC_K"), ("NPC_C", "RC_R"), ("NPC_M", "RC_I"), ("NPC_J", "RC_B"), ("NPC_L", "RC_V") })
            DataGameOrder.Instance.InsertNewOrder(character, dish);
        DataGameOrder.Instance.MakeOrder("RC_R", castTime: 120, Utils.GetTimeStamp());
        // Begun 60 seconds ago with 30 to cook, this dish is already done, while RC_R above has
        // its whole 120 seconds ahead.
        DataGameOrder.Instance.MakeOrder("RC_B", castTime: 30, Utils.GetTimeStamp() - 60);
        UIOrderLogic.Create();
    }

    protected override void Steps()
    {
        Step("cooks a pie", () =>
        {
            Stage.Click("BtnMake/Click");
            Assert.That(DataUser.Instance.GetOrderPricesCount("PR_C5"), Is.EqualTo(ApplesLeft));
        });
        Step("has it ready for nothing", () =>
        {
            Stage.Click("BtnDiamond/Click");
            // The two are the pie just hurried along and RC_B, which was ready from the start.
            Assert.That(DataGameOrder.Instance.GetOrderWithNoReward(), Has.Count.EqualTo(2));
        });
        // Items count from one in the order of insertion: 3 is RC_R, 5 is RC_B and 6 is RC_V.
        Step("looks at what cooks", () => Stage.Click("UIOrderItem3"));
        Step("looks at what lacks something", () => Stage.Click("UIOrderItem6"));
        Step("reads the recipes", () => Stage.Click("RecipesToggle"));
        Step("looks into the larder", () =>
        {
            foreach ((char plant, int count) in "BDEFGHIJK".Zip([12, 7, 148, 1, 26, 9, 4, 1250, 31]))
                Stock($"PR_{plant}5", count);
            Stage.Click("IngredientToggle");
        });
        Step("finds the larder empty", () =>
        {
            // The keys are copied first because Stock changes the larder during the loop.
            foreach (string ingredient in DataUser.Instance.GetOrderPricesList().Keys.ToList())
                Stock(ingredient, 0);
            // Leaving the tab and coming back shows the larder with its new counts.
            Stage.Click("RecipesToggle");
            Stage.Click("IngredientToggle");
            Assert.That(Stage.Text("Empty/Words/Text"), Is.EqualTo(Texts.Get("window.order.larder.empty")));
        });
        Step("takes what is ready", () =>
        {
            Stage.Click("OrdersToggle");
            Stage.Click("UIOrderItem5");
            Stage.Run(1);
            Stage.Click("BtnReward");
        });
        Step("has nothing to do", () =>
        {
            foreach (GameOrderData order in DataGameOrder.Instance.GetOrderList().ToList())
                DataGameOrder.Instance.RemoveOrder(order.uid);
            UIOrderLogic.Create();
        });
    }

    private static void Begin()
    {
        PieceTypesManager.Instance.Init();
        PieceManager.Instance.LoadData();
        LevelManager.Instance.LoadLevelData();
        ConstantsManager.Instance.LoadData();
        PiecesReproductionManager.Instance.Init();
        GameOrderManager.Instance.LoadData();
        DataGameOrder.Instance.Init();
        DataUser.Instance.Init();
        // One point more than the first four levels need, which puts the player on level 5.
        // SetLevelData must follow, as it works from this value.
        DataUser.Instance.dataUserSave.exp = LevelManager.Instance.levelConfig.Take(4).Sum(row => row.exp) + 1;
        LevelManager.Instance.SetLevelData();
    }

    /// <summary>
    /// UpdateOrderPrices takes a change, not a total, so the difference is passed: from 5 to 3 it
    /// is -2.
    /// </summary>
    private static void Stock(string ingredient, int count) =>
        DataUser.Instance.UpdateOrderPrices(ingredient, count - DataUser.Instance.GetOrderPricesCount(ingredient));
}
