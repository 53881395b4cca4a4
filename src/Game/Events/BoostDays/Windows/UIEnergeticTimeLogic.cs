/*
 * Creates the popup for faster energy; countdown and closing come from BoostDayAnnouncement.
 */
namespace Quillmere;

/// <summary>Announces <see cref="BoostDay.FastEnergy"/>.</summary>
public sealed class UIEnergeticTimeLogic : BoostDayAnnouncement
{
    public static UIEnergeticTimeLogic Create() => Dress<UIEnergeticTimeLogic>("Prefabs/UI/UIEnergeticTime");
}
