using Quillmere.Tables;

namespace Quillmere;

/// <summary>The ground of an event island.</summary>
public sealed record LandNewObject
{
    public int Width { get; init; }

    public int Height { get; init; }

    /// <summary>What stands there when the event begins.</summary>
    [Piece]
    public OrderedDictionary<string, IReadOnlyList<PositionObject>> Pieces { get; init; } = [];

    /// <summary>Cells that are enclosed when the event begins.</summary>
    public IReadOnlyList<PositionObject> StartPurpleFog { get; init; } = [];

    /// <summary>One number a cell, row after row, 40 a row, with commas between: 1 is ground.</summary>
    public string Data { get; init; } = "";
}
