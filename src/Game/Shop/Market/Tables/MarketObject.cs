using System.Text.Json.Serialization;
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Market". The market chooses the goods of many rows by the player's progress and writes them into the row.</summary>
public sealed record MarketObject
{
    public int Uid { get; init; }

    public string TabType { get; init; } = "";

    /// <summary>"Base" for the home island, "Event" for event islands, else the season in which it is sold.</summary>
    public string GameType { get; init; } = "";

    public string Bundle { get; init; } = "";

    /// <summary>Its Amount is the lowest level of the player at which the row is sold.</summary>
    public CurrencyObject? UnlockLevel { get; init; }

    /// <summary>How often it can be bought until the market refills.</summary>
    public int Capacity { get; init; }

    public int Amount { get; set; }

    /// <summary>"PR_?5" and "Empty" are filled in by the market.</summary>
    [Piece(Also = @"PR_\?5|Empty")]
    public WeightObject? Weight { get; init; }

    [Piece]
    public IReadOnlyList<WeightObject> Weights { get; init; } = [];

    [Currency]
    public CurrencyObject? Price { get; init; }

    /// <summary>How the market chooses the piece.</summary>
    public string RandomType { get; init; } = "";

    public bool IsPermanent { get; init; }

    [Picture]
    public string Icon { get; init; } = "";

    [TextKey]
    public string Name { get; init; } = "";

    [TextKey]
    public string Description { get; set; } = "";

    /// <summary>Written by the market: the player's level is high enough.</summary>
    [JsonIgnore]
    public bool IsUnlock { get; set; }

    /// <summary>The piece that it sells at the moment.</summary>
    internal string Obid => Weight?.Uid ?? "";

    internal int FirstLevel => UnlockLevel?.Amount ?? 0;

    internal int Cost => Price?.Amount ?? 0;

    internal Define.Currency PaidIn => Price?.Currency switch
    {
        "Coins" or "coins" => Define.Currency.COIN,
        "Crystals" => Define.Currency.CRYSTAL,
        "AD" => Define.Currency.AD,
        _ => Define.Currency.UNKNOW,
    };

    internal bool IsForAd => PaidIn == Define.Currency.AD;

    /// <summary>The gifts that light the red points. Another row without a price counts as a purchase.</summary>
    internal bool IsFreeChest => Obid is "CH_Free" or "SN_CH_A_Free" or "SN_CH_B_Free" or "SN_CH_C_Free" or "SN_CH_D_Free";
}
