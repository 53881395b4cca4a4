using Engine.Assets;

namespace Quillmere;

/// <summary>One sort of things in a chest or pack: how many are drawn, and from what.</summary>
/// <param name="Id">Its row in "ChestsDropCategoryInfo".</param>
/// <param name="Min">The fewest draws.</param>
/// <param name="Max">The most draws.</param>
/// <param name="Weights">By piece.</param>
/// <param name="Total">The weight of all rows, also of those that give this chest no piece.</param>
public sealed record ChestGroup(string Id, int Min, int Max, OrderedDictionary<string, int> Weights, int Total)
{
    /// <summary>The chance of a piece at one draw, with up to two decimals: "25", "12.5", "33.33".</summary>
    public string Percent(string obid) => Texts.Number(Total > 0 ? 100.0 * Weights[obid] / Total : 0, "0.##");
}
