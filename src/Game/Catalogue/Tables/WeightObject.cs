using System.Text.Json.Serialization;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One of several things that chance picks from. The market writes the piece that it picked back into its rows.</summary>
public sealed record WeightObject
{
    [EntryName]
    public string Uid { get; set; } = "";

    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public int Weight { get; set; }

    public int WeightAlternative { get; set; }

    public int Amount { get; set; }

    public string Description { get; set; } = "";

    /// <summary>The weights by name, in their order.</summary>
    internal static OrderedDictionary<string, int> ToMap(IEnumerable<WeightObject> weights)
    {
        OrderedDictionary<string, int> map = new(StringComparer.Ordinal);
        foreach (WeightObject weight in weights)
        {
            if (!map.TryAdd(weight.Uid, weight.Weight))
                throw new FormatException($"\"{weight.Uid}\" stands twice in a list.");
        }
        return map;
    }
}
