using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "ChestsDropCategoryInfo": the heading over one sort of content in the window of a chest's chances.</summary>
public sealed record ChestsDropCategoryObject
{
    [TextKey]
    public string intro { get; init; } = "";

    [Picture]
    public string img { get; init; } = "";
}
