namespace Quillmere;

/// <summary>What every piece on a board is, whichever board it is.</summary>
public abstract class BaseObject
{
    /// <summary>The player may lift it.</summary>
    public bool isDragable { get; set; } = true;

    /// <summary>Tiles that it covers: 1, or 4 for a castle or a mine.</summary>
    public int size { get; protected init; } = 1;

    public bool isActive { get; set; } = true;

    /// <summary>The name of the piece, such as "PR_C4".</summary>
    public string obid { get; protected set; } = "";

    /// <summary>Its number in the saved board; 0 until it was saved.</summary>
    public int objectIndex { get; set; }

    /// <summary>False while fog or its neighbours keep it out of reach.</summary>
    public bool IsAvailable { get; set; } = true;

    /// <summary>What still waits inside, by name. The saved record shares this map: take out only what has landed on the board.</summary>
    public OrderedDictionary<string, int> loots { get; set; } = [];
}
