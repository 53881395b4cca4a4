/*
 * One table ties each boost day to its badge and its button name, and showing, hiding and clicking
 * all loop over it, so a new day needs only a new row. The saved festival name decides which badge
 * is lit, and a click opens the window of the matching day.
 */
using Engine;

namespace Quillmere;

/// <content>The badges of the boost days, of which one is shown at most.</content>
public sealed partial class UIFrameLogic
{
    /// <summary>
    /// Built on first use and then kept, since the rows refer to widgets of this instance.
    /// </summary>
    private (BoostDay Day, Component Badge, string Button)[] BoostDayBadges => field ??=
    [
        (BoostDay.FastWorker, m_ActivityBuildingPower, Buttons.ActivityBuildingPowerBtn),
        (BoostDay.FastEnergy, m_ActivityEnergeticTime, Buttons.ActivityEnergeticTimeBtn),
        (BoostDay.EnergyFirefly, m_ActivityEnergyFirefly, Buttons.ActivityEnergyFireflyBtn),
        (BoostDay.CoinSpeedUp, m_ActivityGoldAccelerator, Buttons.ActivityGoldAcceleratorBtn),
        (BoostDay.FastGrow, m_ActivityGrowWildly, Buttons.ActivityGrowWildlyBtn),
        (BoostDay.EnergyShopping, m_ActivityLuckyShopper, Buttons.ActivityLuckyShopperBtn),
        (BoostDay.FastOrder, m_ActivityMasterChef, Buttons.ActivityMasterChefBtn),
    ];

    public void FestivalLimitUpdate()
    {
        DataFestivalLimit.DataFestivalLimitSave save = DataFestivalLimit.Instance.GetFestivalLimitData();
        foreach ((BoostDay day, Component badge, _) in BoostDayBadges)
        {
            // A name that matches no row turns every badge off. Only the lit badge starts its
            // countdown, so its host must carry a Countdown.
            badge.Active = day.Name == save.currentFestival;
            if (badge.Active)
                badge.Host.Require<Countdown>().RunUntil(save.delayActivityEndTime);
        }
    }

    private void HideBoostDayBadges()
    {
        foreach ((_, Component badge, _) in BoostDayBadges)
            badge.Active = false;
    }

    /// <summary>Does nothing for a button that is no badge's.</summary>
    private void OpenBoostDay(string clicked)
    {
        foreach ((BoostDay day, _, string button) in BoostDayBadges)
        {
            if (button == clicked)
                UIManager.Instance.OpenUI(day.Window);
        }
    }
}
