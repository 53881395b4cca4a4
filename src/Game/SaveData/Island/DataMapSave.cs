namespace Quillmere;

/// <summary>The main island as it is saved.</summary>
public sealed class DataMapSave
{
    /// <summary>By their numbers, which are never given twice.</summary>
    [Owned]
    public OrderedDictionary<int, PieceSaveData> pieces { get; set; } = [];

    /// <summary>Only those that are no longer locked.</summary>
    [Owned]
    public List<AreaState> areas { get; set; } = [];

    /// <summary>The highest number that a piece has got.</summary>
    [Owned]
    public int objectIndex { get; set; }

    /// <summary>Only in old records; no longer written.</summary>
    public OrderedDictionary<int, List<string>> lootList { get; set; } = [];

    /// <summary>Pieces that this version does not know. A later one may.</summary>
    public OrderedDictionary<int, PieceSaveData> invalidPieceDic { get; set; } = [];
}

/// <summary>An area of the island that is open to the player.</summary>
public sealed class AreaState
{
    [Owned]
    public string areaId { get; set; } = "";

    /// <summary>See <see cref="FogStatus"/>.</summary>
    [Owned(most: FogStatus.Unlocked)]
    public int fogStatus { get; set; }
}

/// <summary>Finds and changes the areas of a saved board.</summary>
public static class AreaStates
{
    public static AreaState? ById(this List<AreaState> areas, string id)
    {
        // A loop, because the unlock pass of the quests asks all the time, and a lambda would make garbage.
        foreach (AreaState area in areas)
        {
            if (area.areaId == id)
                return area;
        }
        return null;
    }

    public static void Set(this List<AreaState> areas, string id, int status)
    {
        if (areas.ById(id) is { } area)
            area.fogStatus = status;
        else
            areas.Add(new AreaState { areaId = id, fogStatus = status });
    }
}

/// <summary>The state of an area's fog.</summary>
public static class FogStatus
{
    /// <summary>What an area without a record has.</summary>
    public const int Locked = -1;

    public const int Cleared = 0;

    /// <summary>The fog can be cleared for mana.</summary>
    public const int Unlocked = 1;
}
