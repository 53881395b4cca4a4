/*
 * Ties the name that the switch and the save carry to the table row with the day's strength and to
 * the window that announces it. FestivalLimitManager compares the running name with Name, then
 * looks for the row whose Key is Factor. DataFestivalLimit goes the other way, from the saved name
 * through Named to Window. A changed Name therefore no longer matches saves and switches that hold
 * the old one.
 */
namespace Quillmere;

/// <summary>One of the seven boost days.</summary>
/// <param name="Name">In the rotation and in the save.</param>
/// <param name="Factor">Its row in "FestivalLimit"; empty if it has none.</param>
/// <param name="Window">Announces it.</param>
public sealed record BoostDay(string Name, string Factor, ModuleEnum Window)
{
    public static BoostDay FastEnergy { get; } = new("FastEnergy", "EnergyIncreaseRefillRateFactor", ModuleEnum.UIEnergeticTimeLogic);

    public static BoostDay FastWorker { get; } = new("FastWorker", "BuildingDelayModifier", ModuleEnum.UIBuildingPowerLogic);

    public static BoostDay CoinSpeedUp { get; } = new("CoinSpeedUp", "TimersPriceModifier", ModuleEnum.UIGoldAcceleratorLogic);

    public static BoostDay FastGrow { get; } = new("FastGrow", "ShortenHarvestTimeFactor", ModuleEnum.UIGrowWildlyLogic);

    public static BoostDay FastOrder { get; } = new("FastOrder", "OrderDelayModifier", ModuleEnum.UIMasterChefLogic);

    public static BoostDay EnergyShopping { get; } = new("EnergyShopping", "ShoppingEnergyReward", ModuleEnum.UILuckyShopperLogic);

    public static BoostDay EnergyFirefly { get; } = new("EnergyFirefly", "", ModuleEnum.UIEnergyFireflyLogic);

    /// <summary>
    /// Has to stay below the days: static initializers run from top to bottom, so further up it
    /// would collect nulls.
    /// </summary>
    public static IReadOnlyList<BoostDay> All { get; } = [FastEnergy, FastWorker, CoinSpeedUp, FastGrow, FastOrder, EnergyShopping, EnergyFirefly];

    public static IEnumerable<string> Names => All.Select(day => day.Name);

    /// <summary>
    /// Case counts. Null lets an unknown name take its turn without a window.
    /// </summary>
    public static BoostDay? Named(string name) => All.FirstOrDefault(day => day.Name == name);
}
