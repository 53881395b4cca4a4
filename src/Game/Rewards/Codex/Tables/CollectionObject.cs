using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Collections": a chain of pieces on a page of the codex.</summary>
public sealed record CollectionObject
{
    /// <summary>The key of its title; the end of it names the chain.</summary>
    [TextKey]
    public string Id { get; init; } = "";

    [TextKey]
    public string Desc { get; init; } = "";

    /// <summary>In the order of their levels; a building's castle and the finished character come last.</summary>
    [Piece]
    public IReadOnlyList<string> Icons { get; init; } = [];
}
