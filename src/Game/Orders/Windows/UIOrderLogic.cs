using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The kitchen: shows what friends have asked for, cooks it and hands it over.</summary>
public sealed class UIOrderLogic : UIOrder
{
    private const int MaxOrderCount = 6;
    private const int ShownIngredients = 3;
    private const int ShownRewards = 4;

    /// <summary>Whatever takes so long can be fetched at once.</summary>
    private const int LongestCooking = 3600;

    private const string Page = "ContentOrder";

    private static readonly Color UsedUp = new(1, 1, 1, 0.58f);

    private readonly List<SceneObject> _items = [];
    private string _openObid = "";
    private string _selected = "";
    private SceneObject? _button;

    private static IReadOnlyList<GameOrderData> Orders => DataGameOrder.Instance.GetOrderList();

    private GameOrderData? Selected => DataGameOrder.Instance.GetOrder(_selected);

    /// <param name="obid">The friend whose order is shown first; nobody: the first order.</param>
    public static UIOrderLogic Create(string obid = "")
    {
        UIOrderLogic window = CreateUI<UIOrderLogic>("Prefabs/UI/UIOrder", CoreUILayer.Normal);
        window._openObid = obid;
        return window;
    }

    protected override void OnCreate()
    {
        ProcessRecoverOrder();
        GameOrderManager.Instance.CreateOrder();
        _selected = DataGameOrder.Instance.GetOrderByCharacterId(_openObid)?.uid ?? "";
        AddButtonClick(m_ContentOrders, Cook, $"{Page}/BtnMake/Click");
        AddButtonClick(m_ContentOrders, ClearCD, $"{Page}/BtnDiamond/Click");
        for (int i = 0; i < MaxOrderCount; i++)
            _items.Add(MakeItem(i));
        m_OrdersToggle.IsOn = true;
        AddLoopTimer(1, 1, _ =>
        {
            UpdateOrderListState();
            return true;
        });
        Listen(EventDefine.ORDER_REWARD_UPDATE_ITEM, Refresh);
        Listen(EventDefine.ORDER_REDPOINT, Refresh);
        EventDefine.ORDER_REDPOINT.Send();
    }

    protected override void Opened() => EventDefine.HIDE_CHARACTER_ARROW.Send();

    protected override void OnToggleChanged(string name, bool isOn)
    {
        if (name != "OrdersToggle")
            return;
        m_ContentOrders.Active = isOn;
        if (isOn)
            Refresh();
        TAEvent.SendEvent("order_process", new OrderedDictionary<string, object?> { ["change_type"] = "click_module", ["change_detail"] = "order" });
    }

    protected override void OnClick(string name)
    {
        if (name != "BtnReward" || Selected is not { } order || !IsReady(order))
            return;
        OnClose();
        // His figure on the island drops the dish and ends the order.
        EventDefine.CREATE_FOOD_ORDER.Send(order.characterId);
    }

    public override void OnClose()
    {
        EventDefine.ORDER_REDPOINT.Send();
        base.OnClose();
    }

    private static bool IsReady(GameOrderData order) => order.IsStarted && (order.IsReady || order.CookingSeconds >= LongestCooking);

    /// <summary>Nobody can cook what no longer grows.</summary>
    private static void ProcessRecoverOrder()
    {
        foreach (GameOrderData order in Orders.Where(order => GameOrderManager.Instance.GetCurOrderWheatherHasUnseasonPrices(order.uid)).ToList())
            DataGameOrder.Instance.RemoveOrder(order.uid);
    }

    private SceneObject MakeItem(int place)
    {
        SceneObject item = Templates.Make("Prefabs/UI/UIOrderItem2", m_ListRecipes.Host);
        item.Name = $"UIOrderItem{place + 1}";
        AddButtonClick(item, () =>
        {
            _selected = Orders[place].uid;
            Refresh();
        });
        return item;
    }

    /// <summary>Draws all orders and the chosen one.</summary>
    private void Refresh()
    {
        if (UIIsClose())
            return;
        if (Selected is null)
            _selected = Orders.Count > 0 ? Orders[0].uid : "";
        for (int i = 0; i < _items.Count; i++)
        {
            _items[i].Active = i < Orders.Count;
            if (i < Orders.Count)
                ProcessOrderItem(_items[i], Orders[i]);
        }
        GameOrderData? order = Selected;
        SetActive(m_ContentOrders, order is not null, Page);
        SetActive(m_ContentOrders, order is null, "TipContent");
        if (order is not null)
            UpdateContentOrder(order);
    }

    private void ProcessOrderItem(SceneObject item, GameOrderData order)
    {
        bool isSelected = order.uid == _selected;
        SetActive(item, isSelected, "Bg1");
        SetActive(item, !isSelected, "Bg2");
        GetImageControl(item, "Img/Icon")!.Sprite = SpritesManager.Instance.GetSpriteById(order.uid); // The template has it.
        ShowRewards(item.Child("FrameReward"), order);
        ShowState(item, order);
        if (isSelected)
            MoveIndexImage(item);
    }

    private void MoveIndexImage(SceneObject item)
    {
        Transform horn = FindChild(m_ContentOrders, $"{Page}/Bg/Horn")!.Transform; // The template has it.
        horn.Position = new Vector2(item.Transform.Position.X, horn.Position.Y);
    }

    /// <summary>What the dish holds, each piece by itself.</summary>
    private void ShowRewards(Transform list, GameOrderData order)
    {
        string[] rewards = [.. (order.Recipe?.rewards ?? []).SelectMany(reward => Enumerable.Repeat(reward.Key, Math.Max(0, reward.Value)))];
        for (int i = 0; i < ShownRewards; i++)
        {
            SceneObject slot = list.Child($"Image{i + 1}")!.Host; // The template has four.
            slot.Active = i < rewards.Length;
            if (slot.Active)
                GetImageControl(slot, "Icon")!.Sprite = SpritesManager.Instance.GetSpriteOrderById(rewards[i] + "_new"); // The template has it.
        }
    }

    private void ShowState(SceneObject marks, GameOrderData order)
    {
        SetActive(marks, IsReady(order), "ImgFinish");
        SetActive(marks, order.IsStarted && !IsReady(order), "Wait");
        SetActive(marks, !order.IsStarted && order.Recipe is { } recipe && recipe.HasAll(), "RedPoint");
    }

    private void UpdateContentOrder(GameOrderData order)
    {
        SceneObject page = FindChild(m_ContentOrders, Page)!; // The template has it.
        ShowCharacter(PieceGrammar.GetPieceInfo(order.characterId).characterType - Define.Character.A);
        m_Text.Text = GameManager.Instance.GetTranslation($"order.name.{order.uid}");
        KeyValuePair<string, int>[] ingredients = [.. (order.Recipe?.prices ?? []).Take(ShownIngredients)];
        for (int i = 0; i < ShownIngredients; i++)
        {
            SceneObject slot = page.Child($"ListRecipes/UIOrderItemRecipes{i + 1}").Host;
            slot.Active = i < ingredients.Length;
            if (slot.Active)
                ShowIngredient(slot, ingredients[i], order.IsStarted);
        }
        GetImageControl(page, "Foods/Img/Icon")!.Sprite = SpritesManager.Instance.GetSpriteById(order.uid); // The template has it.
        ShowState(page.Child("Foods/States").Host, order);
        ShowRewards(m_ListReward.Transform, order);
        bool canGoOn = order.IsStarted || order.Recipe is { } recipe && recipe.HasAll();
        SetActive(page, !canGoOn, "Arrow/State1");
        SetActive(page, canGoOn, "Arrow/State2");
        ShowButton(page, order);
    }

    private void ShowIngredient(SceneObject slot, KeyValuePair<string, int> need, bool isUsedUp)
    {
        int held = DataUser.Instance.GetOrderPricesCount(need.Key);
        Image icon = GetImageControl(slot, "Img/Icon")!; // The template has it.
        icon.Sprite = SpritesManager.Instance.GetSpriteById(need.Key);
        icon.Color = isUsedUp ? UsedUp : Color.White;
        SetActive(slot, !isUsedUp && held >= need.Value, "Image");
        SetActive(slot, !isUsedUp && held < need.Value, "Text");
        SetTextMesh(slot, $"<color=#db3124>{held}</color><color=#672520>/{need.Value}</color>", "Text");
    }

    /// <summary>Of three buttons only one makes sense.</summary>
    private void ShowButton(SceneObject page, GameOrderData order)
    {
        bool isCooking = order.IsStarted && !IsReady(order);
        SetActive(page, isCooking, "MakeTime");
        SetTextMesh(page, Utils.FormatTime(order.SecondsLeft), "MakeTime/Box/Text");
        if (isCooking)
        {
            int price = ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond(order.SecondsLeft);
            SetActive(page, price > 0, "BtnDiamond/Click/go/Icon");
            SetTextMesh(page, price > 0 ? $"{price}" : GameManager.Instance.GetTranslation("common.button.free"), "BtnDiamond/Click/go/Text");
        }
        SceneObject button = isCooking ? page.Child("BtnDiamond").Host : order.IsStarted ? m_BtnReward.Host : page.Child("BtnMake").Host;
        if (button == _button)
            return;
        SceneObject? old = _button;
        _button = button;
        if (old == null)
            Arrive();
        else
            old.Get<Animator>()!.Play("out", Arrive); // All three have one.

        void Arrive()
        {
            foreach (SceneObject each in new[] { page.Child("BtnDiamond").Host, page.Child("BtnMake").Host, m_BtnReward.Host })
                each.Active = each == _button;
        }
    }

    private void ShowCharacter(int index)
    {
        IReadOnlyList<Transform> portraits = m_CharacterIcon.Transform.Parent!.Children; // The template has thirteen.
        for (int i = 0; i < portraits.Count; i++)
            portraits[i].Host.Active = i == index;
    }

    private void UpdateOrderListState()
    {
        if (Selected is not { } order || !order.IsStarted)
            return;
        if (!IsReady(order) || order.makeFinished)
        {
            ShowButton(FindChild(m_ContentOrders, Page)!, order); // The template has it.
            return;
        }
        order.makeFinished = true;
        DataGameOrder.Instance.Save();
        EventDefine.ORDER_REDPOINT.Send();
    }

    /// <summary>The ingredients go into the pot. What is missing leads to a plant that bears it.</summary>
    private void Cook()
    {
        if (Selected is not { IsStarted: false, Recipe: { } recipe } order || Orders.Any(other => other.characterId == order.characterId && other.IsStarted))
            return;
        foreach ((string ingredient, int need) in recipe.prices)
        {
            if (DataUser.Instance.GetOrderPricesCount(ingredient) >= need)
                continue;
            OnClose();
            LeadToPlant(ingredient);
            return;
        }
        DataGameOrder.Instance.MakeOrder(recipe.id, (int)recipe.delay, Utils.GetTimeStamp());
        foreach ((string ingredient, int need) in recipe.prices)
            DataUser.Instance.UpdateOrderPrices(ingredient, -need);
        FlyIntoPot(recipe);
        if (DataGameOrder.Instance.GetOrderCantMake() is [{ count: > 0 }, ..])
            EventDefine.ORDER_OFFER_CONDITION.Send();
        TAEvent.SendEvent("order_make", new OrderedDictionary<string, object?>
        {
            ["piece_id"] = recipe.id,
            ["user_level"] = LevelManager.Instance.currentLevel,
            ["user_island"] = DataMap.Instance.GetClearedAreaCount(),
        });
    }

    private static void LeadToPlant(string ingredient)
    {
        PieceInfo fruit = PieceGrammar.GetPieceInfo(ingredient);
        UIMap? board = UIMap.Current;
        if (board != null)
            board.CameraQuickGo(Plant.GetObid(fruit.plantType, fruit.level - 1));
    }

    private void FlyIntoPot(GameOrder recipe)
    {
        SceneObject page = FindChild(m_ContentOrders, Page)!; // The template has it.
        Transform pot = page.Child("Foods/Img/Icon");
        Transform layer = GetLayer(CoreUILayer.Effect)!; // The game runs.
        for (int i = 0; i < Math.Min(ShownIngredients, recipe.prices.Count); i++)
        {
            Transform from = page.Child($"ListRecipes/UIOrderItemRecipes{i + 1}/Img/Icon");
            SceneObject flying = from.Host.Copy(layer.Host);
            flying.Get<Image>()!.Sprite = from.Host.Get<Image>()!.Sprite; // It is one.
            Transform icon = flying.Transform;
            icon.Position = from.Position;
            Vector2 top = ((from.Position + pot.Position) / 2) + new Vector2(0, 100);
            icon.ScaleTo(2.5f, 0.56f).Ease(Eases.InOutSine).Then(icon.ScaleTo(1, 0.24f).Ease(Eases.InOutSine));
            icon.PathTo([top, pot.Position], 0.8f, curved: true).Ease(Eases.InOutSine).Done(flying.Destroy);
        }
        After(0.9f, () => EffectPool.Instance.PlayEffect("effects_makefoodgx", pot.PlaceIn(layer), layer));
    }

    /// <summary>Gems end the cooking at once; the last half minute is free.</summary>
    private void ClearCD()
    {
        if (Selected is not { } order || !order.IsStarted || IsReady(order))
            return;
        int price = ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond(order.SecondsLeft);
        if (price > DataUser.Instance.GetUserCrystal())
            GameManager.Instance.ShowTip(Tip.NotEnoughGems);
        else if (price == 0)
            Finish();
        else
            Windows.CompleteNow(order.SecondsLeft, Finish, isDay: false).Open();

        void Finish()
        {
            if (this == null || UIIsClose())
                return;
            DataGameOrder.Instance.ClearMakeTime(order.uid, order.SecondsLeft);
        }
    }
}
