/*
 * Creates the popup for the fireflies' day, which BoostDayAnnouncement closes at its end.
 */
namespace Quillmere;

/// <summary>Announces <see cref="BoostDay.EnergyFirefly"/>.</summary>
public sealed class UIEnergyFireflyLogic : BoostDayAnnouncement
{
    public static UIEnergyFireflyLogic Create() => Dress<UIEnergyFireflyLogic>("Prefabs/UI/UIEnergyFirefly");
}
