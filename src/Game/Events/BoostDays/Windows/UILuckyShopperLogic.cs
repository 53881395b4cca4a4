/*
 * Creates the popup for energy with purchases; BoostDayAnnouncement counts down and closes it.
 */
namespace Quillmere;

/// <summary>Announces <see cref="BoostDay.EnergyShopping"/>.</summary>
public sealed class UILuckyShopperLogic : BoostDayAnnouncement
{
    public static UILuckyShopperLogic Create() => Dress<UILuckyShopperLogic>("Prefabs/UI/UILuckyShopper");
}
