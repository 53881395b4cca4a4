/*
 * Creates the popup for faster cooking; its countdown and closing are BoostDayAnnouncement's.
 */
namespace Quillmere;

/// <summary>Announces <see cref="BoostDay.FastOrder"/>.</summary>
public sealed class UIMasterChefLogic : BoostDayAnnouncement
{
    public static UIMasterChefLogic Create() => Dress<UIMasterChefLogic>("Prefabs/UI/UIMasterChef");
}
