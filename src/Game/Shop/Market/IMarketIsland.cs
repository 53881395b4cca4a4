namespace Quillmere;

/// <summary>What the shop needs of the event island. Its owner sets <see cref="ShopManager.Island"/>.</summary>
public interface IMarketIsland
{
    /// <summary>The rush that runs on the island; empty if none does.</summary>
    string currentRush { get; }

    /// <summary>False from the end of its event on, although it keeps its name until the last window has paid. Then it is emptied.</summary>
    bool IsRunning { get; }

    /// <summary>The island's own energy.</summary>
    int curEnergy { get; }

    /// <summary>Until that energy is full; 0: it is.</summary>
    int SecondsUntilFullEnergy { get; }

    /// <summary>How many big packs of the island's energy were bought today.</summary>
    int GetBigEnergyPackCount();

    /// <summary>Counts one more big pack and returns the new count.</summary>
    int UpdateBigEnergyPackCount();

    /// <summary>A piece of the chain of chests that the market sells; null while the player knows none.</summary>
    PieceType? GetShopChestType();

    /// <summary>Null for a piece that was never found on the island.</summary>
    Collection? GetCollectionById(string obid);

    /// <summary>The piece that a template stands for in the running rush; empty if there is none.</summary>
    string GetObidByTemplateObid(string templateObid);

    /// <summary>The fog of this area of the island is gone.</summary>
    bool IsAreaCleared(string areaId);

    /// <summary>Stores a new ship with these goods and returns its number.</summary>
    int UpdateShip(IReadOnlyDictionary<string, int> loots);

    /// <summary>Adds goods to a stored ship.</summary>
    void UpdateShipLooks(int shipIndex, IReadOnlyDictionary<string, int> loots);

    /// <summary>Null if there is no such ship.</summary>
    ShipData? GetShipDataByIndex(int shipIndex);

    /// <summary>Puts a stored ship onto the island's board.</summary>
    void Moor(int shipIndex);

    /// <summary>Points at the way home for so many seconds.</summary>
    void ShowTravelArrow(float seconds);
}
