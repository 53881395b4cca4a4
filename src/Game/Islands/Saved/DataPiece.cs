namespace Quillmere;

/// <summary>A piece of an event island as it is saved.</summary>
public sealed class DataPiece
{
    /// <summary>The number of its <see cref="PieceType"/>.</summary>
    public int id { get; set; }

    [Owned]
    public string obid { get; set; } = "";

    public int objectIndex { get; set; }

    public int tileIndex { get; set; }

    /// <summary>Always 0; the name tells the level.</summary>
    public int level { get; set; }

    public CreatePieceSource createPieceSource { get; set; }

    /// <summary>The same map as that of the piece on the board.</summary>
    [Owned(OwnedAttribute.MostLoot)]
    public OrderedDictionary<string, int> loots { get; set; } = [];

    [Owned]
    public long startTime { get; set; }

    [Owned]
    public int castTime { get; set; }

    [Owned]
    public int cutTimes { get; set; }
}
