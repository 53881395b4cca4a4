/*
 * Creates the popup for faster building; BoostDayAnnouncement runs its countdown and closes it.
 */
namespace Quillmere;

/// <summary>Announces <see cref="BoostDay.FastWorker"/>.</summary>
public sealed class UIBuildingPowerLogic : BoostDayAnnouncement
{
    public static UIBuildingPowerLogic Create() => Dress<UIBuildingPowerLogic>("Prefabs/UI/UIBuildingPower");
}
