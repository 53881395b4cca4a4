using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "SnAreas": a single cell of the season's island.</summary>
public sealed record SeaAreaObject
{
    public string Uid { get; init; } = "";

    public PositionObject Position { get; init; }

    [Currency]
    public CurrencyObject? Price { get; init; }
}
