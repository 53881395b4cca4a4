using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Conformity": which content of "Chests" a chest has.</summary>
public sealed record ConformityObject
{
    /// <summary>The first of a chain of chests, or a chest that stands alone.</summary>
    [Piece]
    public string Uid { get; init; } = "";

    public string Template { get; init; } = "";
}
