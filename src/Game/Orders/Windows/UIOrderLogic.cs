using System.Numerics;
using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// The order window: switches its tabs, and cooks, hurries or claims the selected order. What a tab shows is the matter of its
/// page, such as <see cref="OrdersPage"/>.
/// </summary>
public sealed class UIOrderLogic : UIOrder
{
    /// <summary>What bears the ingredient of the first dish.</summary>
    private const string FirstPlant = "PR_C4";

    private string _openObid = "";

    /// <summary>The story has not yet led the player through his first dish.</summary>
    private static bool IsLearning => !DataQuest.Instance.CheckQuestRewarded("65_CompleteOrder");

    /// <param name="obid">The character whose order is selected first; empty for the first order.</param>
    public static UIOrderLogic Create(string obid = "")
    {
        UIOrderLogic window = CreateUI<UIOrderLogic>(CoreUILayer.Normal);
        window._openObid = obid;
        return window;
    }

    public override void OnClose()
    {
        EventDefine.ORDER_REDPOINT.Send();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        ProcessRecoverOrder();
        GameOrderManager.Instance.CreateOrder();
        m_ContentOrders.Select(DataGameOrder.Instance.GetOrderByCharacterId(_openObid));
        m_OrdersToggle.IsOn = true;
        // The group has no tab at first, so that the first one is reported like any other.
        m_Tabs.AllowNone = false;
        AddLoopTimer(0, 1, _ =>
        {
            UpdateOrderListState();
            return true;
        });
        Listen(EventDefine.ORDER_REWARD_UPDATE_ITEM, Refresh);
        Listen(EventDefine.ORDER_REDPOINT, Refresh);
        EventDefine.ORDER_REDPOINT.Send();
    }

    protected override void Opened()
    {
        ShowArrow();
        EventDefine.HIDE_CHARACTER_ARROW.Send();
    }

    protected override void OnToggleChanged(string name, bool isOn)
    {
        (Component page, string detail) = name switch
        {
            Buttons.RecipesToggle => ((Component)m_ContentRecipes, "recipes"),
            Buttons.IngredientToggle => (m_ContentIngredient, "ingredient"),
            _ => (m_ContentOrders, "order"),
        };
        page.Active = isOn;
        if (page == m_ContentRecipes && isOn)
            m_ContentRecipes.InitRecipes();
        else if (page == m_ContentOrders && !isOn)
            m_ContentOrders.Select(null);
        Refresh();
        TAEvent.SendEvent(TAEvent.ORDER_PROCESS, new OrderedDictionary<string, object?> { ["change_type"] = "click_module", ["change_detail"] = detail });
    }

    protected override void OnClick(string name)
    {
        if (m_ContentOrders.Selected is not { } order)
            return;
        switch (name)
        {
            case Buttons.BtnMake:
                MakeOrder(order);
                break;
            case Buttons.BtnDiamond:
                ClearCD(order);
                break;
            case Buttons.BtnReward:
                ReceiveReward(order);
                break;
        }
    }

    /// <summary>Drops the orders whose ingredients no longer grow. A dish that cooks has used them up already, so it stays.</summary>
    private static void ProcessRecoverOrder()
    {
        foreach (GameOrderData order in DataGameOrder.Instance.GetOrderList().ToList())
        {
            if (!order.IsStarted && GameOrderManager.Instance.GetCurOrderWheatherHasUnseasonPrices(order.uid))
                DataGameOrder.Instance.RemoveOrder(order.uid);
        }
    }

    private static void LeadToPlant(string ingredient)
    {
        PieceInfo fruit = PieceGrammar.GetPieceInfo(ingredient);
        UIMap? board = UIMap.Current;
        if (board != null)
            board.CameraQuickGo(IsLearning ? FirstPlant : Plant.GetObid(fruit.plantType, fruit.level - 1));
    }

    private static void StartCooking(GameOrder recipe)
    {
        DataGameOrder.Instance.MakeOrder(recipe.id, (int)MathF.Floor(FestivalLimitManager.Instance.GetOrderDelayModifier() * recipe.delay), Utils.GetTimeStamp());
        foreach ((string ingredient, int need) in recipe.prices)
            DataUser.Instance.UpdateOrderPrices(ingredient, -need);
        if (DataGameOrder.Instance.GetOrderCantMake() is [{ count: > 0 }, ..])
            EventDefine.ORDER_OFFER_CONDITION.Send();
        TAEvent.SendEvent(TAEvent.ORDER_MAKE, new OrderedDictionary<string, object?>
        {
            ["piece_id"] = recipe.id,
            ["user_level"] = LevelManager.Instance.currentLevel,
            ["user_island"] = DataMap.Instance.GetClearedAreaCount(),
        });
    }

    /// <summary>Draws the page that is shown.</summary>
    private void Refresh()
    {
        if (!UIIsClose() && m_ContentOrders.Active)
            m_ContentOrders.Refresh();
        if (!UIIsClose() && m_ContentIngredient.Active)
            m_ContentIngredient.InitIngredient(Sell);
        ShowArrow();
    }

    /// <summary>Gives a coin for each piece of an ingredient that no longer grows.</summary>
    private void Sell(string ingredient, Vector2 place)
    {
        int count = DataUser.Instance.GetOrderPricesCount(ingredient);
        DataUser.Instance.RemoveOrderPrice(ingredient);
        GameManager.Instance.PlayCurrencyAnimateWithUI(Define.Currency.COIN, count, place, Define.CurrencyChangeType.ORDER);
        Refresh();
    }

    /// <summary>Points a beginner at the one button. All three that take turns there have the same place.</summary>
    private void ShowArrow()
    {
        if (uiState != UIState.Opened || !IsLearning || !m_ContentOrders.Active || m_ContentOrders.Selected is null)
        {
            HideGuideArrow();
            return;
        }
        RectTransform button = m_BtnReward.RectTransform;
        // Its own area and no bounds, because it is still small while it takes the place of another one.
        Rect area = button.Area;
        // From the side, because the countdown stands over it.
        ShowGuideArrow(button.PlaceIn(Transform) + new Vector2(area.Right, area.Center.Y), Transform, angle: -90);
    }

    /// <summary>Saves that the player has seen the selected order ready.</summary>
    private void UpdateOrderListState()
    {
        if (m_ContentOrders.Selected is not { State: OrderState.Ready, makeFinished: false } order)
            return;
        order.makeFinished = true;
        DataGameOrder.Instance.Save();
        EventDefine.ORDER_REDPOINT.Send();
    }

    /// <summary>Starts cooking, unless an ingredient is missing.</summary>
    private void MakeOrder(GameOrderData order)
    {
        bool isCharacterBusy = DataGameOrder.Instance.GetOrderList().Any(other => other.characterId == order.characterId && other.IsStarted);
        if (isCharacterBusy || order.Recipe is not { } recipe)
            return;
        OrderedDictionary<string, int> missing = [];
        foreach ((string ingredient, int need) in recipe.prices)
        {
            if (need - DataUser.Instance.GetOrderPricesCount(ingredient) is > 0 and int lack)
                missing[ingredient] = lack;
        }
        if (missing.Count > 0)
        {
            OfferMissing(recipe, missing);
            return;
        }
        StartCooking(recipe);
        // The button that finishes it early takes the place of this one.
        PointerEvents.EndClickRun();
        m_ContentOrders.FlyIngredients();
    }

    /// <summary>Offers the ingredients for crystals. For a beginner, and for what is not sold, the camera goes to the plant instead.</summary>
    private void OfferMissing(GameOrder recipe, OrderedDictionary<string, int> missing)
    {
        if (missing.Keys.FirstOrDefault(ingredient => IsLearning || !UIBuyIngredientsLogic.IsSold(ingredient)) is not { } toHarvest)
        {
            Windows.BuyIngredients(recipe.id, missing, EventDefine.ORDER_REDPOINT.Send).Open();
            return;
        }
        OnClose();
        LeadToPlant(toHarvest);
    }

    /// <summary>Ends the cooking at once: for crystals, or for nothing when little time is left.</summary>
    private void ClearCD(GameOrderData order)
    {
        if (order.State != OrderState.Cooking)
            return;
        int price = order.PriceToFinish;
        if (price > DataUser.Instance.GetUserCrystal())
        {
            Shortage.OfCrystals(waitsForShopButton: false);
            OnClose();
        }
        else if (price == 0)
        {
            Finish();
        }
        else
        {
            Windows.CompleteNow(order.SecondsLeft, Finish, isDay: false).Open();
        }

        // The player has paid by then, so it must not matter whether this window is still open.
        void Finish() => DataGameOrder.Instance.ClearMakeTime(order.uid, order.SecondsLeft);
    }

    private void ReceiveReward(GameOrderData order)
    {
        if (order.State != OrderState.Ready)
            return;
        OnClose();
        // The character's piece on the board drops the dish and ends the order.
        EventDefine.CREATE_FOOD_ORDER.Send(order.characterId);
    }
}
