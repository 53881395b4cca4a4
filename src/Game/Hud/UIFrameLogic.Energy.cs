using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The pluses on the counters, and what reminds the player of free energy.</content>
public sealed partial class UIFrameLogic
{
    private const string EnergyBubbleTimer = "EnergyBubbleTip";
    private const float SecondsOfGiftBubble = 30;

    /// <summary>A player who can hold no more energy than this keeps the reminders when the shop closes.</summary>
    private const int LittleEnergy = 10;

    /// <summary>Shows the plus on the counter of energy.</summary>
    public void ShowEnergy() => m_AddEnergy.Active = m_AddEnergyBtn.Active = true;

    public void HideEnergy() => m_AddEnergy.Active = m_AddEnergyBtn.Active = false;

    /// <summary>Points at the plus of energy, if there is a shop behind it.</summary>
    public void EnergyArrow()
    {
        HideGuideArrow();
        if (!ShopIsActive())
            return;
        Transform layer = LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide);
        Rect plus = m_AddEnergy.RectTransform.BoundsIn(layer);
        ShowGuideArrow(new Vector2(plus.Center.X, plus.Y), layer, angle: 180);
    }

    private static void ReportShopEntry(string counter) =>
        TAEvent.SendEvent(TAEvent.SHOP_PROCESS, new OrderedDictionary<string, object?> { ["change_type"] = "click_resource", ["change_detail"] = counter });

    private void ListenToEnergy()
    {
        Listen(EventDefine.FIRST_SHOW_ENERGY, ShowBubbleDelay);
        Listen(EventDefine.GUIDE_HIDE_ENERGY_TIP, HideEnergyTips);
    }

    private void AddEnergy()
    {
        if (ShopIsActive())
        {
            Windows.Shop(ShopTab.Energy, DataUser.Instance.FreeEnergy).Open();
            ReportShopEntry("energy");
        }
        HideEnergyReminders();
    }

    private void AddCoins()
    {
        if (!ShopIsActive())
            return;
        Windows.Shop(ShopTab.Coins).Open();
        ReportShopEntry("coin");
    }

    private void AddCrystals()
    {
        if (!ShopIsActive())
            return;
        Windows.GemShop().Open();
        ReportShopEntry("ruby");
    }

    /// <summary>The player lacks energy and has a gift of it waiting in the shop, if he has one.</summary>
    private void ShowBubbleDelay()
    {
        if (!ShopIsActive())
            return;
        ShowEnergy();
        if (DataUser.Instance.FreeEnergy is FreeEnergyType.FreebigEnergyPack)
            EnergyArrow();
        else if (DataUser.Instance.FreeEnergy is FreeEnergyType.FreeScratchEnergyPack)
            ShowEnergyBubble(SecondsOfGiftBubble);
    }

    private void HideEnergyTips()
    {
        ShowBubbleDelay();
        if (DataUser.Instance.dataUserSave.energy > LittleEnergy)
            HideEnergyReminders();
    }

    /// <summary>Tells of an open slot of free energy, but only the first few times in a player's life.</summary>
    private void PopUpEnergyBubble()
    {
        if (DataUser.Instance.GetFreeEnergyPopupCount() >= ConstantsManager.Instance.GetNumber("FreeEnergyPopupCount"))
            return;
        DataUser.Instance.SetFreeEnergyPopupCount();
        ShowEnergyBubble(ConstantsManager.Instance.GetNumber("FreeEnergyPopupDelay"));
    }

    private void ShowEnergyBubble(float seconds)
    {
        m_EnergyBubbleTip.Active = true;
        AddTimer(seconds, _ => m_EnergyBubbleTip.Active = false, EnergyBubbleTimer);
    }

    private void HideEnergyReminders()
    {
        m_EnergyBubbleTip.Active = false;
        HideGuideArrow();
    }
}
