namespace Quillmere;

/// <summary>The ships of a board as they are saved.</summary>
public class ShipDataSave
{
    /// <summary>The number that was given last.</summary>
    public int shipIndex { get; set; }

    [Owned]
    public OrderedDictionary<int, ShipData> shipList { get; set => field = value ?? []; } = [];
}
