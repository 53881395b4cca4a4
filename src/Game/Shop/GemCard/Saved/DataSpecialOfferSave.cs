using System.Text.Json.Serialization;

namespace Quillmere;

/// <summary>One record for each special offer that was ever shown.</summary>
public sealed class DataSpecialOfferSave
{
    public List<DataSpecialOfferSaveObject> specialOfferList { get; set; } = [];
}

/// <summary>How far the player is with one special offer.</summary>
public sealed class DataSpecialOfferSaveObject
{
    public const int Offered = 1;
    public const int Bought = 2;

    public const int Shown = 1;
    public const int Finished = 2;

    public const int GiftWaits = 1;
    public const int GiftClaimed = 2;

    [Owned]
    public string uid { get; set; } = "";

    /// <summary>Always empty.</summary>
    public string productName { get; set; } = "";

    /// <summary>The offer of each card that was bought, the oldest first.</summary>
    [Owned]
    public List<string> buyId { get; set; } = [];

    /// <summary><see cref="Offered"/> or <see cref="Bought"/>.</summary>
    public int status { get; set; } = Offered;

    /// <summary><see cref="Shown"/> or <see cref="Finished"/>.</summary>
    public int notificationStatus { get; set; } = Shown;

    public long firstShowTime { get; set; }

    /// <summary>One for each of <see cref="buyId"/>.</summary>
    public List<long> buyTime { get; set; } = [];

    /// <summary>The player wants no reminder of the offer today.</summary>
    public bool checkbox { get; set; }

    /// <summary><see cref="GiftWaits"/> or <see cref="GiftClaimed"/>.</summary>
    public int todayRewardStatus { get; set; } = GiftWaits;

    public int buyTimes { get; set; }

    [JsonIgnore]
    public bool IsBought => status == Bought;

    [JsonIgnore]
    public bool IsFinished => notificationStatus == Finished;
}
