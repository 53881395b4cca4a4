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
}
