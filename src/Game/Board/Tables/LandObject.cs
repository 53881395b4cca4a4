using Quillmere.Tables;

namespace Quillmere;

/// <summary>The table "Land_00001": the ground of the island.</summary>
public sealed record LandObject
{
    public int landId { get; init; }

    public int row { get; init; }

    public int col { get; init; }

    [MayBeNegative]
    public int offsetX { get; init; }

    [MayBeNegative]
    public int offsetY { get; init; }

    /// <summary>One number a cell, row after row from the top left: 0 is sea, the others are kinds of ground.</summary>
    public IReadOnlyList<int> grass { get; init; } = [];
}
