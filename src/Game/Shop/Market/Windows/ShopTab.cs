namespace Quillmere;

/// <summary>The numbers with which the shop window is opened on a tab.</summary>
public static class ShopTab
{
    public const int Coins = 1;
    public const int Materials = 2;
    public const int Buildings = 3;
    public const int Energy = 4;

    /// <summary>Selects no tab: gems are sold in a window of their own.</summary>
    public const int Gems = 5;

    public const int Special = 6;
    public const int EventLand = 7;
}

/// <summary>Which of a new player's gifts the energy tab is opened for.</summary>
public enum FreeEnergyType
{
    None = 0,
    FreebigEnergyPack = 1,
    FreeScratchEnergyPack = 2,
}
