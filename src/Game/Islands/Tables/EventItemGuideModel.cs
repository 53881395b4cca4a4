using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbeventitemguidemodel": the way to the pieces that an event island's hosts want.</summary>
public sealed record EventItemGuideModel
{
    public int Id { get; init; }

    public string Name { get; init; } = "";

    public IReadOnlyList<GuideItems> ExchangeGuide { get; init; } = [];
}

public sealed record GuideItems
{
    [Piece]
    public string Itemid { get; init; } = "";

    /// <summary>Pieces that lead to it, the nearest first.</summary>
    [Piece]
    public IReadOnlyList<string> GuideItemList { get; init; } = [];
}
