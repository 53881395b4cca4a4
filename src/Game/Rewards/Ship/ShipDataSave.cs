namespace Quillmere;

/// <summary>The ships of the main island as they are saved.</summary>
public sealed class ShipDataSave
{
    /// <summary>The number that was given last.</summary>
    public int shipIndex { get; set; }

    [Owned]
    public OrderedDictionary<int, ShipData> shipList { get; set => field = value ?? []; } = [];
}
