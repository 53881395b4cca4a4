namespace Quillmere;

/// <summary>What the shop remembers. Times are seconds since 1970; 0: never.</summary>
public sealed class ShopDataSave
{
    /// <summary>What was bought since the market last refilled.</summary>
    public List<ShopData> shopList { get; set; } = [];

    /// <summary>When the market last refilled.</summary>
    public long refreshTime { get; set; }

    /// <summary>When energy was last granted for an ad.</summary>
    public long refreshADEnergyTime { get; set; }

    public long refreshADEventEnergyTime { get; set; }

    /// <summary>The slots of free energy that were claimed today, by index.</summary>
    public List<int> energyRewardList { get; set; } = [];
}

/// <summary>How often one row of the market was bought.</summary>
public sealed class ShopData
{
    public int uid { get; set; }

    [Owned]
    public int capacity { get; set; }
}
