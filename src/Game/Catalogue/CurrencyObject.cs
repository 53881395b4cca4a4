using System.Text.Json.Serialization;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>So much of something: of a currency, of a piece, or of either, as the table says.</summary>
public sealed record CurrencyObject
{
    [EntryName]
    public string Currency { get; init; } = "";

    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public int Amount { get; init; }

    /// <summary>Shown in place of the picture that belongs to the thing itself.</summary>
    [Picture]
    public string RewardIcon { get; init; } = "";

    /// <summary>Says what it is.</summary>
    [TextKey]
    public string Desc { get; init; } = "";
}
