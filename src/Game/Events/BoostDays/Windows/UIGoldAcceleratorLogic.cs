/*
 * Creates the popup for finishing buildings with coins; BoostDayAnnouncement counts down and
 * closes it.
 */
namespace Quillmere;

/// <summary>Announces <see cref="BoostDay.CoinSpeedUp"/>.</summary>
public sealed class UIGoldAcceleratorLogic : BoostDayAnnouncement
{
    public static UIGoldAcceleratorLogic Create() => Dress<UIGoldAcceleratorLogic>("Prefabs/UI/UIGoldAccelerator");
}
