using Quillmere.Tables;

namespace Quillmere;

/// <summary>So many of one item.</summary>
public sealed record ItemObject
{
    [EntryName]
    public string id { get; init; } = "";

    public int num { get; init; }
}
