using CorvellGame;
using Engine;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>A character who asks for dishes and hands them over when they are cooked, or a worker who stands about.</summary>
public sealed class UICharacter : UIPiece
{
    /// <summary>Seconds after a dish in which he asks for nothing.</summary>
    private const int SecondsOfRest = 15;

    /// <summary>She has no quest and gets no window.</summary>
    public const string FirstCharacter = "NPC_A";

    private const string SecondCharacter = "NPC_B";

    private SceneObject? _figure;

    private bool IsWorker => obid == PieceGrammar.PATTERN_WORKER_1;

    private GameOrderData? Order => DataGameOrder.Instance.GetOrderByCharacterId(obid);

    /// <summary>Reads the templates of all figures, so that no character's first appearance waits for a file.</summary>
    public static void PreLoadCharacterPieces()
    {
        foreach (Define.Character character in Enum.GetValues<Define.Character>().Except([Define.Character.UNKNOW, Define.Character.WORKER_1]))
            Templates.Prepare(FigureOf(Character.GetObid(character)));
    }

    /// <summary>Orders that are not being cooked may be shown. A player who has reached the fourth area needs no lesson for that.</summary>
    public static bool CanShowTips() => GuideManager.Instance.IsGuideFinished() || GuideManager.Instance.IsAboutOrders
        || (MapManager.Instance.GetAreaById("Fog 4_1") is { unlockCharacter: Define.Character.UNKNOW } area && area.unlockLevel <= LevelManager.Instance.GetUserLevel());

    public override void Init()
    {
        base.Init();
        if (IsWorker)
            return;
        Listen(EventDefine.ORDER_REDPOINT, ProcessOrderRedPoint);
        Listen(EventDefine.CREATE_FOOD_ORDER, CreateFoodOrder);
        Listen(EventDefine.HIDE_CHARACTER_ARROW, HideArrowDelay);
        Listen(EventDefine.APPLICATION_FOCUS, FocusUpdate);
        Listen(EventDefine.APPLICATION_FOCUS, ProcessCDTime);
        ProcessCDTime();
        // By the clock, because the game may have been away.
        Every(1, GoOn);
    }

    /// <summary>Characters are figures that move; a worker is a picture.</summary>
    public override void UpdateView()
    {
        base.UpdateView();
        if (IsWorker || _figure != null)
            return;
        _figure = Templates.Make(FigureOf(obid), Parts.uiImageParent.Host);
        Parts.ShowFigure(_figure);
    }

    /// <summary>The bubble tells of his order.</summary>
    public override void OpenLootsTips() => UpdateMakeTime(isFocus: false);

    public void ProcessOrderRedPoint() => UpdateMakeTime(isFocus: false);

    public void FocusUpdate() => UpdateMakeTime(isFocus: true);

    /// <summary>Draws what the order is like now.</summary>
    /// <param name="isFocus">The player has just come back to the game, which is no moment for a lesson's arrow.</param>
    public void UpdateMakeTime(bool isFocus)
    {
        GameOrderData? order = Order;
        if (order is null || !IsInReach || IsCarried)
            ShowSign(OrderSign.None);
        else if (order.IsReady)
            FinishedLooksTips();
        else if (order.IsStarted)
            WaitLooksTips();
        else if (GameOrderManager.Instance.IsCanMakeOrder(order.uid))
            RedPointLootsTips(isFocus);
        else
            NormalLooksTips();
    }

    public void NormalLooksTips() => ShowSign(CanShowTips() ? OrderSign.Normal : OrderSign.None);

    public void RedPointLootsTips(bool isFocus)
    {
        if (ShowSign(CanShowTips() ? OrderSign.Red : OrderSign.None) && !isFocus && GuideManager.Instance.IsAboutOrders)
            ShowArrowDelayWithRight();
    }

    public void WaitLooksTips() => ShowSign(OrderSign.Wait);

    public void FinishedLooksTips()
    {
        // Whoever looks at his island hears that the kitchen is done.
        if (uiLootTips is UICharacterLootTips { Sign: OrderSign.Wait })
            AudioManager.PlaySound("notice");
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (ShowSign(OrderSign.Green) && screen != null)
            screen.ProcessOrderRedPoint();
    }

    /// <summary>Ends the rest unless some of it is left. Who cannot be used now, as under the shovel, could not ask for anything, and rests on.</summary>
    public void ProcessCDTime()
    {
        if (!data.IsAvailable)
            return;
        int rested = Utils.SecondsSince(data.startTime);
        if (data.startTime == 0 || rested < 0 || rested >= data.castTime)
            CreateOrder();
    }

    /// <summary>He rests no longer and may ask for a dish.</summary>
    public void CreateOrder()
    {
        if (data.startTime != 0)
        {
            data.startTime = data.castTime = 0;
            UIMap.Save(this);
        }
        if (!IsWorker)
            GameOrderManager.Instance.CreateOrder();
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
        TAEvent.SendEvent(TAEvent.ORDER_PROCESS, new OrderedDictionary<string, object?> { ["change_type"] = "click_resource", ["change_detail"] = "npc" });
    }

    /// <summary>He points himself out by his bubble.</summary>
    public void LootsTipsAnimation()
    {
        Board.CameraMoveToAsked(this);
        Animator? bubble = uiLootTips == null ? null : uiLootTips.Host.Get<Animator>();
        if (bubble == null)
            return;
        bubble.Play("in");
        After(bubble.Length("in"), () =>
        {
            if (GuideManager.Instance.IsAboutOrders)
                ShowArrowDelayWithRight();
        });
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
        UpdateMakeTime(isFocus: false);
    }

    /// <summary>The collection hears of a character who is unlocked, and one who comes home is celebrated.</summary>
    public override void ActualUnlockPiece()
    {
        if (!data.IsAvailable)
            return;
        // The record stays new for the whole run, and this is called whenever the paths change. The collection tells the first time.
        bool isNew = !IsWorker && DataCollection.Instance.GetCharacterById(obid) is null;
        if (!data.newCreatePiece)
            CharacterQuests.HandInLate(obid);
        else if (!IsWorker && obid != FirstCharacter)
            ComeHome(isNew);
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
        if (_figure == null)
            return;
        _figure.Destroy();
        Parts.EndFigure();
    }

    /// <summary>The lesson points at him from the right, and nobody else asks for anything meanwhile.</summary>
    public void ShowArrowDelayWithRight()
    {
        GuideManager guide = GuideManager.Instance;
        if (AttachGrass is not { FogStatus: TileFog.None } || guide.IsGuideFinished())
            return;
        if (guide.curStep == GuideManager.SecondOrder && (isShowArrow || UIControl.Shown.GetGuideArrow() == null))
            return;
        PointFromRight();
        Board.CameraMoveToPiece(this);
        guide.CanMackOrder = false;
    }

    private static string FigureOf(string character) => $"Prefabs/Effects/Char_NPC/Char_{character}";

    /// <param name="isNew">False also for a lost character who is put back. He has had his window, unless his quest waits.</param>
    private void ComeHome(bool isNew)
    {
        if (isNew || CharacterQuests.IsClaimable(CharacterQuests.QuestOf(obid)))
            CharacterQuests.Welcome(obid);
        if (isNew)
            DataGreeting.Instance.SetNewUnlockCharactor(obid);
        if (isNew && obid == SecondCharacter)
            GameManager.Instance.SendSdkEvent(FirebaseEvent.FA_CHARACTER_2, AttributionEvents.AF_CHARACTER_2);
    }

    /// <returns>A new bubble was made; one that is right already stays.</returns>
    private bool ShowSign(OrderSign sign)
    {
        GameOrderData? order = Order;
        if (uiLootTips is UICharacterLootTips shown && shown.Sign == sign && data.loots.ContainsKey(order?.uid ?? ""))
            return false;
        CloseLootsTips();
        data.loots = order is null ? [] : new OrderedDictionary<string, int> { [order.uid] = 1 };
        if (order is null || sign == OrderSign.None)
            return false;
        uiLootTips = UICharacterLootTips.Create(this, sign);
        return true;
    }

    /// <summary>His dish may be ready by now, and his rest over.</summary>
    private void GoOn()
    {
        if (uiLootTips is UICharacterLootTips { Sign: OrderSign.Wait })
            UpdateMakeTime(isFocus: false);
        if (data.startTime != 0)
            ProcessCDTime();
    }
}
