/*
 * Holds the exact, case-sensitive texts that ADManager compares with the Uid of the table rows, so
 * a constant and its row must change together.
 */
namespace Quillmere;

/// <summary>The placements of ads, as the two tables and the reports name them.</summary>
public static class AdPlaces
{
    // Rows of "VideoAdDefault".
    public const string ShopFreeCoin = "ShopFreeCoin";
    public const string ShopFreeGem = "ShopFreeGem";
    public const string ShopFreeMaterials = "ShopFreeMaterials";
    public const string ShopFreeSpecial = "ShopFreeSpecial";
    public const string EnergyShop = "EnergyShop";
    public const string EventEnergyShop = "EventEnergyShop";
    public const string BuildSpeedUp = "BuildSpeedUp";
    public const string FireflyAd = "FireflyAd";
    /// <summary>
    /// A C# name cannot begin with a digit, so name and value differ here.
    /// </summary>
    public const string FourPlusOne = "4Plus1";

    // The showcase of "InsertAdDefault".
    public const string LevelUp = "LevelUp";
    public const string TaskReward = "TaskReward";
    public const string DailyTaskReward = "DailyTaskReward";
    public const string UnlockCharacter = "UnlockCharacter";
    public const string UnlockOrder = "UnlockOrder";
    public const string EventReward = "EventReward";
    public const string ScratchTicket = "ScratchTicket";
    public const string FreeChest = "FreeChest";

    /// <summary>
    /// Filled by hand, so a new constant must be added here too. Each read builds a new array.
    /// </summary>
    internal static string[] Rewarded => [ShopFreeCoin, ShopFreeGem, ShopFreeMaterials, ShopFreeSpecial, EnergyShop, EventEnergyShop, BuildSpeedUp, FireflyAd, FourPlusOne];

    /// <summary>
    /// A place missing from the showcase is not blocked by ADManager; only a row with activate 0
    /// turns it off.
    /// </summary>
    internal static string[] Interstitial => [LevelUp, TaskReward, DailyTaskReward, UnlockCharacter, UnlockOrder, EventReward, ScratchTicket, FreeChest];
}
