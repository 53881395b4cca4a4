namespace Quillmere;

/// <summary>The event island as it is saved. The places of its ships are in the island's units.</summary>
public sealed class EventLandDataSave : ShipDataSave, IEnergyRecord
{
    /// <summary>By their numbers, from 1.</summary>
    [Owned]
    public OrderedDictionary<int, DataPiece> pieces { get; set; } = [];

    /// <summary>Only those that are no longer locked.</summary>
    [Owned]
    public List<AreaState> areas { get; set; } = [];

    /// <summary>The highest number that a piece has got.</summary>
    [Owned]
    public int objectIndex { get; set; }

    [Owned(most: 10_000)]
    public int energy { get; set; } = 75;

    [Owned(int.MaxValue)]
    public int curEnergy { get; set; }

    public int energyTime { get; set; }

    public long offlineTime { get; set; }

    /// <summary>How many big packs of energy were bought today.</summary>
    public int bigEnergyPackCount { get; set; }

    /// <summary>Nobody reads it.</summary>
    public int refreshADEnergyTime { get; set; }

    /// <summary>What was discovered in this visit.</summary>
    public List<Collection> collections { get; set; } = [];

    /// <summary>The first pieces have not been laid out yet.</summary>
    public bool isNewEvent { get; set; }
}
