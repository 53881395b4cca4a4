using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A character who asks for dishes and hands them over when they are cooked, or a worker who stands about.</summary>
public sealed class UICharacter : UIPiece
{
    /// <summary>Seconds after a dish in which he asks for nothing.</summary>
    private const int SecondsOfRest = 15;

    private SceneObject? _figure;
    private Image? _plainImage;

    private bool IsWorker => obid == PieceGrammar.PATTERN_WORKER_1;

    private GameOrderData? Order => DataGameOrder.Instance.GetOrderByCharacterId(obid);

    private OrderSign Sign => Order switch
    {
        null => OrderSign.None,
        _ when AttachGrass is not { FogStatus: TileFog.None, IsAvailable: true } => OrderSign.None,
        { IsReady: true } => OrderSign.Green,
        { IsStarted: true } => OrderSign.Wait,
        _ when !GuideManager.Instance.ShowsOrders => OrderSign.None,
        { uid: var uid } => GameOrderManager.Instance.IsCanMakeOrder(uid) ? OrderSign.Red : OrderSign.Normal,
    };

    public override void Init()
    {
        base.Init();
        if (IsWorker)
            return;
        Listen(EventDefine.ORDER_REDPOINT, UpdateMakeTime);
        Listen(EventDefine.CREATE_FOOD_ORDER, CreateFoodOrder);
        Listen(EventDefine.HIDE_CHARACTER_ARROW, HideArrowDelay);
        GoOn();
        GameOrderManager.Instance.CreateOrder();
        // By the clock, because the game may have been away.
        Every(1, GoOn);
    }

    /// <summary>Characters are figures that move; a worker is a picture.</summary>
    public override void UpdateView()
    {
        base.UpdateView();
        if (IsWorker || _figure != null)
            return;
        _figure = Templates.Make($"Prefabs/Effects/Char_NPC/Char_{obid}", Parts.uiImageParent.Host);
        _figure.Transform.ToFirst();
        _plainImage = Parts.uiImage;
        _plainImage.Active = false;
        // Whatever greys or tints the piece does it to the figure, which is the one picture that stands.
        Parts.uiImage = _figure.GetAll<Image>(inactive: true).First(picture => picture.Standing);
    }

    /// <summary>The bubble tells of his order.</summary>
    public override void OpenLootsTips() => UpdateMakeTime();

    /// <summary>Draws what the order is like now.</summary>
    public void UpdateMakeTime()
    {
        OrderSign sign = Sign;
        if (uiLootTips is UICharacterLootTips shown && shown.Sign == sign && data.loots.ContainsKey(Order?.uid ?? ""))
            return;
        // Whoever looks at his island hears that the kitchen is done.
        if (sign == OrderSign.Green && uiLootTips is UICharacterLootTips { Sign: OrderSign.Wait })
            AudioManager.PlaySound("notice");
        CloseLootsTips();
        data.loots = Order is { } order ? new OrderedDictionary<string, int> { [order.uid] = 1 } : [];
        if (sign != OrderSign.None)
            uiLootTips = UICharacterLootTips.Create(this, sign);
        if (sign == OrderSign.Red && GuideManager.Instance.IsAboutOrders)
            ShowArrowDelayWithRight();
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (sign == OrderSign.Green && screen != null)
            screen.ProcessOrderRedPoint();
    }

    /// <summary>A ready dish is handed over; for any other the order window opens.</summary>
    public override void OpenUI()
    {
        base.OpenUI();
        if (!GuideManager.Instance.isOpenOrder())
        {
            Board.CameraQuickGo("PR_C4");
            return;
        }
        if (Order is not { } order)
        {
            // Nobody is hungry before something is harvested.
            if (!IsWorker && DataGameOrder.Instance.GetOrderList().Count == 0 && data.startTime == 0)
                Board.GoToCollectIngredIent();
            return;
        }
        if (order.IsReady)
        {
            CreateFoodOrder(obid);
            EventDefine.ORDER_REDPOINT.Send();
            return;
        }
        Windows.Order(obid).Open();
        TAEvent.SendEvent("order_process", new OrderedDictionary<string, object?> { ["change_type"] = "click_resource", ["change_detail"] = "npc" });
    }

    /// <summary>He points himself out by his bubble.</summary>
    public void LootsTipsAnimation()
    {
        Board.CameraMoveToPiece(this);
        Animator? bubble = uiLootTips == null ? null : uiLootTips.Host.Get<Animator>();
        if (bubble != null)
            bubble.Play("in");
    }

    /// <summary>The dish lands on the island and the order is done, both in one frame. Without room he keeps the dish.</summary>
    /// <param name="friend">Who is meant.</param>
    public void CreateFoodOrder(string friend)
    {
        UIGrass? tile = AttachGrass;
        if (friend != obid || tile == null || Order is not { } order)
            return;
        var dish = new OrderedDictionary<string, int> { [order.uid] = 1 };
        if (GameManager.Instance.LooksDrop(tile, dish, CreatePieceSource.Character).Count > 0)
            return;
        (data.startTime, data.castTime) = (Utils.GetTimeStamp(), SecondsOfRest);
        UIMap.Save(this);
        DataGameOrder.Instance.RemoveOrder(order.uid);
        EventDefine.COMPLETE_ORDER_REWARDED.Send();
        GameOrderManager.Instance.CreateOrder();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        UpdateMakeTime();
    }

    /// <summary>The collection hears of a character who is unlocked.</summary>
    public override void ActualUnlockPiece()
    {
        if (!data.IsAvailable)
            return;
        bool isNew = !IsWorker && DataCollection.Instance.GetCharacterById(obid) is null;
        EventDefine.CHARACTER_CREATED.Send((Character)data);
        if (!isNew)
            return;
        AudioManager.PlaySound("friend_home");
        EffectPool.Instance.PlayEffect("effects_update_yanhua1", FootPlace);
    }

    public override void AfterWithJumpTo()
    {
        if (!IsWorker)
            GameOrderManager.Instance.CreateOrder();
    }

    /// <summary>He jumps for joy.</summary>
    public override void NewAnimate(bool isFly, Action? cb = null) => Play("effects_building_upgrade_char", cb);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_figure == null || _plainImage == null)
            return;
        _figure.Destroy();
        Parts.uiImage = _plainImage;
        _plainImage.Active = true;
    }

    /// <summary>The lesson points at him, and nobody else asks for anything meanwhile.</summary>
    private void ShowArrowDelayWithRight()
    {
        ShowArrowDelay(0);
        Board.CameraMoveToPiece(this);
        GuideManager.Instance.CanMackOrder = false;
    }

    /// <summary>His dish may be ready by now, and his rest over.</summary>
    private void GoOn()
    {
        if (uiLootTips is UICharacterLootTips { Sign: OrderSign.Wait })
            UpdateMakeTime();
        int rested = Utils.SecondsSince(data.startTime);
        if (data.startTime == 0 || (rested >= 0 && rested < data.castTime))
            return;
        data.startTime = data.castTime = 0;
        UIMap.Save(this);
        GameOrderManager.Instance.CreateOrder();
    }
}
