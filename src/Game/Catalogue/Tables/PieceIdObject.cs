using Quillmere.Tables;

namespace Quillmere;

/// <summary>A piece and the cell where it stands.</summary>
public sealed record PieceIdObject
{
    [EntryName]
    public string uid { get; init; } = "";

    public int x { get; init; }

    public int y { get; init; }
}
