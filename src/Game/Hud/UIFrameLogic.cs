/*
 * Holds the main screen together: it subscribes every part of the screen to its events, routes
 * button clicks by name and runs the setup when the game starts. OnStart registers the screen and
 * its listeners, and GAME_START then leads to OnGameStart, which does the full setup until _inited
 * is set and only a refresh after that. Lift and PutBack are shared by the counters, the order
 * button and the travel button, which rise over windows for a while and must be put back
 * afterwards.
 */
using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The main screen over the island. It opens once and stays.</summary>
public sealed partial class UIFrameLogic : UIFrame, IMainScreen
{
    /// <summary>The sorting order of a counter that lies over all windows.</summary>
    public const int OverWindows = 301;

    /// <summary>At each level above this one, workers that still stand on the board fly to their counter.</summary>
    private const int LastLevelWithWorkerPieces = 2;

    /// <summary>
    /// The share of the width lost to the unsafe area by which the left edge moves in. With a
    /// screen 2000 wide and a safe area of 1900, 100 is lost and the edge moves by 70.
    /// </summary>
    private const float PartOfUnsafeMargin = 0.7f;

    /// <summary>
    /// Set only at the end of OnGameStart. As long as StartGuide returns false it stays false, and
    /// the next GAME_START runs the setup from the top.
    /// </summary>
    private bool _inited;

    /// <summary>Null as long as no island is shown.</summary>
    public static UIFrameLogic? instance => UIManager.Instance.MainScreen as UIFrameLogic;

    public static UIFrameLogic Create() => CreateUI<UIFrameLogic>(CoreUILayer.Normal);

    public void HideOrShowBottom(bool isShown) => m_Bottom.Active = isShown;

    public void HideOrShowCeneter(bool isShown) => m_Center.Active = isShown;

    public void HideOrShowAll(bool isShown) => Active = isShown;

    public void HideOrStorageFail(bool isShown) => m_StorageFailBtn.Active = isShown;

    public void HideOrStorageNormalBtn(bool isShown) => m_StorageNormalBtn.Active = isShown;

    public bool OrderIsActive() => m_Order.Active;

    /// <summary>On the counter of workers.</summary>
    public Component WorkerIcon => m_WorkerIcon;

    /// <summary>The counter of a currency and the picture on it, which icons fly to; null for what has none.</summary>
    public (Component Panel, Component Icon)? CounterOf(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => (m_Coins, m_CoinIcon),
        Define.Currency.CRYSTAL => (m_Crystals, m_DiamondIcon),
        Define.Currency.MANA => (m_Mana, m_ManaIcon),
        Define.Currency.ENERGY => (m_Energy, m_EnergyIcon),
        Define.Currency.EVENTENERGY => (m_EventEnergy, m_EventEnergyIcon),
        Define.Currency.EXP => (m_UserLevel, m_LevelIcon),
        _ => null,
    };

    /// <summary>Lifts a counter over all windows while something flies to it.</summary>
    public void LiftCounter(Define.Currency currency, bool isOver)
    {
        // A currency without a counter is passed over.
        if (CounterOf(currency) is { } counter)
            Lift(counter.Panel, isOver);
    }

    /// <summary>No opening animation: the screen is there when the loading window goes.</summary>
    protected override void OnStart()
    {
        // The static instance reads this property, so the screen can be found through it before
        // the first listener is added.
        UIManager.Instance.MainScreen = this;
        Listen(EventDefine.GAME_START, OnGameStart);
        Listen(EventDefine.UPDATE_USER_LEVEL_EFFECT, UpdateUserLevel);
        ListenToDailyTasks();
        ListenToOrders();
        ListenToEnergy();
        ListenToCodex();
        ListenToShop();
        ListenToSpecialOffers();
        ListenToQuests();
        ListenToLandProgress();
        ListenToRush();
        ListenToEventGuide();
        ListenToTravel();
        Listen(EventDefine.UPDATE_PACKAGE_LIST, ProcessPurchasePackageBtnList);
        Listen(EventDefine.FESTIVAL_LIMIT_STATE_UPDATE, FestivalLimitUpdate);
        Listen(EventDefine.REFRESH_EVENT_CHANGE_PROGRESS, UpdateChangeProgress);
        ListenToGuide();
        m_GMBtn.Active = !Init.Release;
    }

    protected override void OnCreate()
    {
        float lost = Screen.Size.X - Screen.SafeArea.Width;
        // Nothing moves when the safe area is as wide as the screen. Only the left edge is
        // shifted, though the loss is measured over both sides.
        if (lost > 0)
            RectTransform.OffsetMin += new System.Numerics.Vector2(lost * PartOfUnsafeMargin, 0);
        Host.Require<UIAccount>().Follow();
        SetUpTaskList();
        TAEvent.SendSimpleEvent(TAEvent.FAKE_APP_START);
    }

    protected override void OnClick(string name)
    {
        // A button needs its own case here, because a name that matches none is handed to
        // OpenBoostDay as it is.
        switch (name)
        {
            case Buttons.OrderBtn:
                HideGuideArrow();
                Windows.Order().Open();
                TAEvent.SendEvent(TAEvent.ORDER_PROCESS, new OrderedDictionary<string, object?> { ["change_type"] = "click_resource", ["change_detail"] = "icon" });
                break;
            case Buttons.CollectionBtn:
                HideGuideArrow();
                Windows.Collection().Open();
                break;
            case Buttons.ShopBtn:
                ClickShop();
                break;
            case Buttons.TravelBtn:
                ClickTravel();
                break;
            case Buttons.ActivityExchangeBtn:
                ClickExchange();
                break;
            case Buttons.ActivityProgressBtn:
                LandProgressView.Open();
                break;
            case Buttons.DailyBtn:
                Windows.TaskDaily().Open();
                break;
            case Buttons.EventGuideBtn:
                Windows.EventGuidePanel(EventGuideItem).Open();
                break;
            case Buttons.ActivityToKenBtn:
                OpenSlot(Slots.MainSlot);
                break;
            // Two buttons show the event slot, one in each island layout, and both open the same
            // track.
            case Buttons.EventToKenBtn or Buttons.EventActivityToKenBtn:
                OpenSlot(Slots.EventSlot);
                break;
            case Buttons.AddWorkerBtn:
                OpenExtraWorker();
                break;
            case Buttons.AddEnergyBtn:
                AddEnergy();
                break;
            case Buttons.AddEventEnergyBtn:
                Windows.Shop(ShopTab.Energy).Open();
                break;
            case Buttons.AddCoinsBtn:
                AddCoins();
                break;
            case Buttons.AddCrystalsBtn:
                AddCrystals();
                break;
            case Buttons.RemoveBtn:
                Windows.RemoveTile().Open();
                break;
            case Buttons.SettingBtn:
                Windows.Setting().Open();
                TAEvent.SendEvent(TAEvent.SETTING_PROCESS, new OrderedDictionary<string, object?> { ["change_type"] = "click_open" });
                break;
            case Buttons.GMBtn:
                Windows.GMDebug().Open();
                break;
            case Buttons.StorageNormalBtn:
                TryCloudAgain();
                break;
            default:
                OpenBoostDay(name);
                break;
        }
    }

    private void Lift(Component counter, bool isOver)
    {
        // The order must be lowered again by a call with isOver false, or the counter stays above
        // the windows.
        if (isOver)
            SetOrderInLayer(counter.Host, OverWindows, "EF3");
        else
            PutBack(counter);
    }

    private static void PutBack(Component widget)
    {
        // A widget that has no canvas of its own has no sorting to give up, so there is nothing to
        // undo.
        Canvas? canvas = widget.Host.Get<Canvas>();
        if (canvas != null)
            canvas.OwnSorting = false;
    }

    private void OnGameStart()
    {
        // Stands before the check of _inited, so lost workers come back at every game start and
        // not just at the first.
        GiveBackLostWorkers();
        if (_inited)
        {
            // The setup is done, but the red points of orders, shop and travel listen to this
            // event and look at their data again.
            EventDefine.GUIDE_FINISHED.Send();
            return;
        }
        SwapEventMainLand();
        HideBoostDayBadges();
        StartRush();
        FirebaseManager.Instance.RequestActivityOn();
        ProcessPurchasePackageBtnList();
        ShowAddWorkerBtn();
        // Shown if either a restore or an upload is waiting; TryCloudAgain decides which of them
        // to take up.
        m_StorageNormalBtn.Active = DataStorage.Instance.GetWaitingResumeStorage() || DataStorage.Instance.GetWaitingUploadStorage();
        // A false result ends the setup here: the shop and the notices below are left for a later
        // start.
        if (!StartGuide())
            return;
        SetUpShop();
        // A level-up window that exists already does the announcing, so a second one is not asked
        // for.
        if (!UIManager.Instance.IsExistUI(ModuleEnum.UILevelUpLogic))
            LevelManager.Instance.AnnounceUnshown();
        // The save remembers that recipes are still to be shown, so the notice is queued here
        // without a new level. The tip for the highest level works alike.
        if (DataUser.Instance.dataUserSave.hasUnshownRecipes)
            UINewRecipeUnlockedLogic.PushIfDue();
        if (DataUser.Instance.dataUserSave.hasUnshownMaxLevelTip)
            UIMaxLevelTipLogic.PushIfDue();
        UISurveySuccessLogic.QueueForBrokenAd();
        _inited = true;
    }

    /// <summary>A worker is lost if the save counts him as busy, but no piece has him.</summary>
    private static void GiveBackLostWorkers()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        // With 5 workers in all, 2 free and 1 held by a piece, 5 - 2 - 1 = 2 are lost and given
        // back. Zero or less changes nothing.
        int lost = user.worker - user.curWorker - GameManager.Instance.GetWorkerWithWorking();
        if (lost > 0)
            DataUser.Instance.UpdateWorker(lost, onlyData: false);
    }

    private void UpdateUserLevel(int level)
    {
        // The window covers the levels from paidFrom up to the new one. It is queued and not
        // opened at once, with a low priority number; the travel tip uses a higher one to come
        // last.
        Windows.LevelUp(LevelManager.Instance.paidFrom, level).Push(priority: -2, delay: 0.1f);
        UINewRecipeUnlockedLogic.PushIfDue();
        UIMap? board = UIMap.Current;
        // True from level 3 on. The board is null while no island is shown, and then no worker can
        // fly.
        if (level > LastLevelWithWorkerPieces && board != null)
            board.WorkerAnimate();
        // Drops the free gifts that end at this level and refreshes the red point of the shop, so
        // it needs the new level.
        UpdateFreeEnergy(level);
        EndGuideAtLevel(level);
        UIMaxLevelTipLogic.PushIfDue();
    }

    private void TryCloudAgain()
    {
        // Hidden at once, so one press starts one request. If neither a restore nor an upload
        // waits any more, hiding the button is all that happens.
        m_StorageNormalBtn.Active = false;
        // Nothing is uploaded while a restore is pending: it would replace the copy that the player may still choose.
        if (DataStorage.Instance.GetWaitingResumeStorage())
            StorageManager.Instance.LoadUserBaseData(remote => Windows.StorageDiff(remote).Open());
        else if (DataStorage.Instance.GetWaitingUploadStorage())
            StorageManager.Instance.ForceStoreUserData();
    }
}
