using System.Numerics;
using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>
/// The shop window: switches its tabs and shows their red points. Each page has a file and a builder of its own, which fills the
/// page when it is called with true and empties it with false.
/// </summary>
public sealed partial class UIShopLogic : UIShop
{
    /// <summary>The tag of the routines that end with their page, such as the one that deals its cards.</summary>
    private const string Dealing = "Animation";

    private const float SecondsBetweenCards = 0.13f;

    private Tab[] _tabs = [];
    private int _tabIndex;
    private FreeEnergyType _freeEnergyType;

    private static bool IsMainLand => GameManager.Instance.currentLandName == GameManager.MainLand;

    private static bool IsShoppingDay => FestivalLimitManager.Instance.isActiveEnergyShopping();

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private Tab? CurrentTab => Array.Find(_tabs, tab => tab.Toggle.IsOn);

    /// <summary>For what ends later, such as an ad: the window may be gone by then.</summary>
    private bool IsShown => !IsDestroyed && !UIIsClose();

    /// <param name="tabIndex">A number of <see cref="ShopTab"/>.</param>
    /// <param name="freeEnergyType">The gift that the energy tab offers.</param>
    public static UIShopLogic Create(int tabIndex = ShopTab.Coins, FreeEnergyType freeEnergyType = FreeEnergyType.None)
    {
        UIShopLogic window = CreateUI<UIShopLogic>(CoreUILayer.Guide);
        (window._tabIndex, window._freeEnergyType) = (tabIndex, freeEnergyType);
        return window;
    }

    /// <summary>Off the main island, lets the offers answer a player who is short of coins or crystals.</summary>
    public static void ShowSupplyPack()
    {
        if (Scenes.Active != "MainScene")
            EventDefine.LACKOFRESOUCE.Send("CrystalsAndCoins");
    }

    /// <summary>Builds the page that is shown anew.</summary>
    public void UpdateCurrentTab()
    {
        if (!IsShown || CurrentTab is not { } tab)
            return;
        Fill(tab, false);
        Fill(tab, true);
    }

    public override void OnClose()
    {
        if (UIIsClose() || _flyTween is { IsRunning: true })
            return;
        SendShipOff();
        Routine.StopTagged(Dealing);
        _snapSequence?.Stop();
        EventDefine.GUIDE_TASK_TIP_STEP.Send(TaskTipStep.ShopClosed);
        EventDefine.GUIDE_HIDE_ENERGY_TIP.Send();
        base.OnClose();
    }

    protected override void OnCreate()
    {
        _tabs =
        [
            new(ShopTab.Coins, m_CoinToggle, m_Coins, InitCoins, "window.shop.coins.message", Refills: false, "coins"),
            new(ShopTab.Materials, m_MaterialToggle, m_Materials, InitMaterials, "window.shop.materials.message", Refills: true, "material"),
            new(ShopTab.Buildings, m_BuildingToggle, m_Buildings, InitBuildings, "window.shop.buildings.message", Refills: true, "building"),
            new(ShopTab.Energy, m_EnergyToggle, m_Energy, InitEnergyOfLand, "window.shop.energy.message", Refills: false, "energy"),
            new(ShopTab.Special, m_SpecialToggle, m_Special, InitSpecial, "window.shop.special.message", Refills: true, "special"),
            new(ShopTab.EventLand, m_EventLandToggle, m_EventLand, InitEventLand, "window.shop.special.message", Refills: true, Word: null),
        ];
        m_MaterialToggle.Active = m_BuildingToggle.Active = m_SpecialToggle.Active = IsMainLand;
        m_EventLandToggle.Active = !IsMainLand;
        Listen(EventDefine.SHOP_CAPACITY_TIME_UPDATE, UpdateRefreshTime);
        Listen(EventDefine.SHOP_REDPOINT, WhileShown(ProcessShopRedPoint));
        Listen(EventDefine.SHOP_UPDATE_ENERGY_ACTIVITY, WhileShown(EnergyActivity));
        Listen(EventDefine.SHOP_NEXT_ENERGY_ACTIVITY_TIP, WhileShown(ShopNextEnergyActivityTip));
        Listen(EventDefine.FESTIVAL_LIMIT_STATE_UPDATE, FestivaLimitStateUpdate);
        Listen(EventDefine.LAND_GAME_LEAVE, CloseWithIsland);
        Every(1, CloseAfterEvent);
        ShowRefreshTime();
        if (IsMainLand)
            ProcessShopRedPoint();
        if (Array.Find(_tabs, tab => tab.Number == _tabIndex) is { } first)
            first.Toggle.IsOn = true;
    }

    /// <summary>Leads a beginner to the tab of his gift. Once he is there, or came for free energy, that page has the arrow.</summary>
    protected override void Opened()
    {
        if (_freeEnergyType == FreeEnergyType.None && DataQuest.Instance.QuestIsExist(QuestFinder.MarketChest) && IsLearning && m_SpecialToggle is { Active: true, IsOn: false })
            PointAt(m_SpecialToggle.RectTransform.BoundsIn(RectTransform), RectTransform, fromBelow: true);
    }

    protected override void OnToggleChanged(string name, bool isOn)
    {
        if (Array.Find(_tabs, tab => tab.Toggle.Name == name) is not { } tab)
            return;
        tab.Page.Active = isOn;
        if (isOn)
        {
            m_DescGO.Active = !tab.Refills;
            m_RefreshGO.Active = tab.Refills;
            (tab.Refills ? m_RefreshDesc : m_Desc).Key = tab.Message;
            tab.Page.Stop();
            tab.Page.Position = Vector2.UnitY;
        }
        Fill(tab, isOn);
        if (tab.Word is not null)
            TAEvent.SendEvent(TAEvent.SHOP_PROCESS, new OrderedDictionary<string, object?> { ["change_type"] = "click_module", ["change_detail"] = tab.Word });
    }

    protected override void ActiveClose()
    {
        if (_tabIndex == ShopTab.Gems)
            UIGemShopLogic.ReportProgress(productKey: "", "close");
    }

    /// <summary>Pays a currency that the shop sells or gives away. Reports tell it from the prizes and parcels of other windows.</summary>
    /// <param name="from">A place in the windows.</param>
    private static void Grant(Define.Currency currency, int amount, Vector2 from, Define.CurrencyChangeType reason) =>
        GameManager.Instance.PlayCurrencyAnimate(currency, amount, UIControl.UiToGamePosition(from), reason);

    /// <summary>On the boost day of shopping, every purchase brings energy.</summary>
    /// <param name="from">A place in the windows.</param>
    private static void GrantBoostDayEnergy(Vector2 from)
    {
        if (FestivalLimitManager.Instance.GetShoppingEnergyReward(out int count))
            Grant(Define.Currency.ENERGY, count, from, Define.CurrencyChangeType.ENERGY_FIREFLY);
    }

    /// <param name="pay">May run after the window has closed.</param>
    private static void WatchAd(string placement, Action pay)
    {
        if (ADManager.Instance.IsShowAD(placement))
            ADManager.Instance.ShowRewardedVideo(placement, pay);
        else
            GameManager.Instance.ShowTip(Tip.NoAd);
    }

    private static void Fill(Tab tab, bool isOpen)
    {
        Routine.StopTagged(Dealing);
        tab.Build(isOpen);
    }

    /// <summary>Lets the cards of a page appear one after the other.</summary>
    private void Animation(IEnumerable<ShopCard> cards) => Run(Deal([.. cards]), Dealing);

    private static IEnumerator<Wait> Deal(ShopCard[] cards)
    {
        foreach (ShopCard card in cards)
            card.IsDealt = false;
        foreach (ShopCard card in cards)
        {
            card.IsDealt = true;
            yield return Wait.Seconds(SecondsBetweenCards);
        }
    }

    /// <summary>Gives a card the button of an ad. The page is built anew when the wait for it is over.</summary>
    /// <returns>There is no wait.</returns>
    private bool ShowAdButton(ShopItemCard card, string placement, Action pay)
    {
        var next = new VideoAdNextTimeObject();
        int delay = ADManager.Instance.GetVideoDelay(placement, next);
        card.ShowAd(delay, next.nextTime, Ready);
        card.Clicked = () => WatchAd(placement, pay);
        if (next.nextTime.Length > 0)
            Run(AwaitNewDay(), Dealing);
        return delay < 1;

        // The day's count is cleared up to a second after midnight, which the card's own countdown does not wait for.
        IEnumerator<Wait> AwaitNewDay()
        {
            while (ADManager.Instance.GetVideoDelay(placement) > 0)
                yield return Wait.Seconds(1);
            Ready();
        }

        void Ready()
        {
            UpdateCurrentTab();
            ProcessShopRedPoint();
        }
    }

    private Action WhileShown(Action action) => () =>
    {
        if (IsShown)
            action();
    };

    /// <param name="target">In the coordinates of the parent.</param>
    /// <param name="fromBelow">Else from the right.</param>
    private void PointAt(Rect target, RectTransform parent, bool fromBelow)
    {
        Vector2 tip = fromBelow ? target.Center with { Y = target.Y } : target.Center with { X = target.Right };
        ShowGuideArrow(tip - parent.Area.Center, parent, fromBelow ? 180 : -90);
    }

    private void ProcessShopRedPoint()
    {
        DataUser user = DataUser.Instance;
        m_EnergyPoint.Active = IsMainLand && !user.HoldsFreeEnergy && ShopManager.Instance.GetEnergySlots() is { IsOpen: true };
        m_SpecialPoint.Active = MarketManager.Instance.HasFreeChest();
        m_CoinPoint.Active = ADManager.Instance.IsShowAD(AdPlaces.ShopFreeCoin);
    }

    private void InitEnergyOfLand(bool isOpen)
    {
        if (!IsMainLand)
            InitEventEnergys(isOpen);
        else if (isOpen && _freeEnergyType == FreeEnergyType.None && DataUser.Instance.FreebigEnergyPack())
            GameManager.Instance.ShowTipByKey("tips.guide.not.active");
        else
            InitEnergys(isOpen);
    }

    private void FestivaLimitStateUpdate()
    {
        if (IsShoppingDay && !m_EventLandToggle.IsOn)
            UpdateCurrentTab();
    }

    /// <param name="Refills">Its goods run out, so it shows when the market refills.</param>
    /// <param name="Word">What the reports call it; null: it is not reported.</param>
    private sealed record Tab(int Number, Toggle Toggle, ScrollView Page, Action<bool> Build, [ContentName(ContentKind.Text)] string Message, bool Refills, string? Word);
}
