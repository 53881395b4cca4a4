using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The shop button and the pluses that come with it, and the red points that call the player there.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>From these levels on a player is no longer new, and the gift that he has not fetched is gone.</summary>
    private const int FirstLevelWithoutFreePack = 6;
    private const int FirstLevelWithoutFreeTicket = 7;

    public bool ShopIsActive() => m_Shop.Active;

    /// <summary>While the lessons run, they say when energy gets its plus.</summary>
    public void ShowShop()
    {
        SetShop(true);
        if (GuideManager.Instance.IsGuideFinished())
            ShowEnergy();
        else
            ShowModuleGuide();
    }

    public void HideShop()
    {
        SetShop(false);
        HideEnergy();
    }

    /// <summary>Shows whether something free waits in the shop, and looks again when that changes by the clock.</summary>
    public void ProcessShopRedPoint()
    {
        m_ShopRedPoint.Active = m_EnergyRedPoint.Active = false;
        if (!DataGuide.Instance.IsGuideFinish() || DataUser.Instance.HoldsFreeEnergy || GameManager.Instance.currentLandName != GameManager.MainLand)
            return;
        if (ShopManager.Instance.GetEnergySlots() is { } slots)
        {
            LookAtShopAgain(slots.IsOpen ? slots.OpenSeconds : slots.NextSeconds, "shop_slot");
            if (slots.IsOpen)
            {
                m_ShopRedPoint.Active = m_EnergyRedPoint.Active = true;
                PopUpEnergyBubble();
                return;
            }
        }
        m_ShopRedPoint.Active = MarketManager.Instance.HasFreeChest() || HasAd(AdPlaces.ShopFreeCoin) || HasAd(AdPlaces.ShopFreeGem);

        bool HasAd(string placement)
        {
            LookAtShopAgain(ADManager.Instance.GetVideoDelay(placement), placement);
            return ADManager.Instance.IsShowAD(placement);
        }
    }

    private void ListenToShop()
    {
        Listen(EventDefine.SHOP_REDPOINT, ProcessShopRedPoint);
        Listen(EventDefine.APPLICATION_FOCUS, ProcessShopRedPoint);
        Listen(EventDefine.GUIDE_FINISHED, ProcessShopRedPoint);
    }

    private void ClickShop()
    {
        Windows.Shop(GameManager.Instance.currentLandName == GameManager.MainLand ? ShopTab.Materials : ShopTab.Energy).Open();
        ReportShopEntry("icon");
        HideGuideArrow();
        EventDefine.GUIDE_TASK_TIP_STEP.Send(TaskTipStep.ShopOpened);
    }

    /// <summary>The shop comes with its quest.</summary>
    private void SetUpShop()
    {
        if (DataQuest.Instance.QuestIsExist(QuestFinder.MarketChest))
            ShowShop();
        else
            HideShop();
    }

    private void UpdateFreeEnergy(int level)
    {
        DataUser user = DataUser.Instance;
        if (level >= FirstLevelWithoutFreePack)
            user.UpdateFreebigEnergyPack();
        if (level >= FirstLevelWithoutFreeTicket)
            user.UpdateFreeScratchEnergyPack();
        if (!user.FreebigEnergyPack() || !user.FreeScratchEnergyPack())
            ShowEnergy();
        ProcessShopRedPoint();
    }

    private void SetShop(bool isShown)
    {
        foreach (Component widget in new Component[] { m_Shop, m_AddCoins, m_AddCoinsBtn, m_AddCrystals, m_AddCrystalsBtn })
            widget.Active = isShown;
    }

    /// <param name="reason">A newer timer for the same reason replaces the older.</param>
    private void LookAtShopAgain(int seconds, string reason)
    {
        if (seconds > 0)
            AddTimer(seconds, _ => EventDefine.SHOP_REDPOINT.Send(), reason);
    }
}
