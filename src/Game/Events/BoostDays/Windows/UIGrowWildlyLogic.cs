/*
 * Creates the popup for faster regrowth; BoostDayAnnouncement handles countdown and closing.
 */
namespace Quillmere;

/// <summary>Announces <see cref="BoostDay.FastGrow"/>.</summary>
public sealed class UIGrowWildlyLogic : BoostDayAnnouncement
{
    public static UIGrowWildlyLogic Create() => Dress<UIGrowWildlyLogic>("Prefabs/UI/UIGrowWildly");
}
