namespace Quillmere;

/// <summary>A ship with gifts that wait until there is room for them.</summary>
public sealed class ShipData
{
    /// <summary>0 until it is kept somewhere.</summary>
    public int shipIndex { get; set; }

    /// <summary>By name.</summary>
    [Owned(OwnedAttribute.MostLoot)]
    public OrderedDictionary<string, int> loots { get; set; } = [];

    /// <summary>Where it lies on the board; all 0: nowhere yet.</summary>
    public float x { get; set; }

    public float y { get; set; }

    public float z { get; set; }
}
