namespace Quillmere;

/// <summary>The codex as it is saved: a list for each kind of piece. Records of old games lack some of them.</summary>
public sealed class DataCollectionSave
{
    public List<Collection> character { get; set; } = [];

    public List<Collection> decoration { get; set; } = [];

    public List<Collection> building { get; set; } = [];

    public List<Collection> castle { get; set; } = [];

    public List<Collection> plant { get; set; } = [];

    public List<Collection> obstacle { get; set; } = [];

    public List<Collection> res { get; set; } = [];

    public List<Collection> chest { get; set; } = [];

    public List<Collection> currency { get; set; } = [];

    /// <summary>Nobody fills it; animals of feasts are in <see cref="sn"/>.</summary>
    public List<Collection> special { get; set; } = [];

    public List<Collection> boostcr { get; set; } = [];

    public List<Collection> boostwr { get; set; } = [];

    /// <summary>Pieces of all event islands.</summary>
    public List<Collection> landevent { get; set; } = [];

    public List<Collection> sk { get; set; } = [];

    public List<Collection> sn { get; set; } = [];
}

/// <summary>A piece that the player has seen.</summary>
public sealed class Collection
{
    [Owned]
    public string obid { get; set; } = "";

    /// <summary>Only pieces of event islands have a number.</summary>
    public int id { get; set; }

    /// <summary>The gift for it has been taken.</summary>
    public bool isRewarded { get; set; }
}
