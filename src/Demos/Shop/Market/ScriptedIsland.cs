/*
 * Answers the shop's questions about an event island from lists and fixed values, and records what
 * the shop does to it, so that a demo can look afterwards. Enter hands it to the shop and then
 * swaps the land. Energy is not held here but in the saved data of the event land.
 */
namespace Quillmere.Demos;

/// <summary>Stands in for an event island in the shop, for demos and tests.</summary>
public sealed class ScriptedIsland(string? knownChest) : IMarketIsland
{
    public List<ShipData> Ships { get; } = [];

    public List<int> Moored { get; } = [];

    public bool ShowsTravelArrow { get; private set; }

    public string currentRush => "TutorialIsland_event";

    public bool IsRunning => true;

    public int curEnergy
    {
        get => DataEventLand.Instance.datasave.curEnergy;
        // Saves at once, so the 20 set in Enter replaces the stored energy.
        set
        {
            DataEventLand.Instance.datasave.curEnergy = value;
            DataEventLand.Instance.Save();
        }
    }

    public List<string> ClearedAreas { get; } = [];

    public int SecondsUntilFullEnergy => 0;

    public int BigPacks { get; set; }

    /// <summary>Makes it the land that the player is on. The board stays that of the main island.</summary>
    /// <param name="knownChest">Decides which chests are sold; null: none.</param>
    public static ScriptedIsland Enter(string? knownChest)
    {
        var island = new ScriptedIsland(knownChest) { curEnergy = 20 };
        ShopManager.Instance.Island = island;
        GameManager.Instance.SwapLand(island.currentRush);
        return island;
    }

    public bool IsAreaCleared(string areaId) => ClearedAreas.Contains(areaId);

    public int GetBigEnergyPackCount() => BigPacks;

    public int UpdateBigEnergyPackCount() => ++BigPacks;

    public PieceType? GetShopChestType() => PieceTypesManager.Instance.GetPieceTypeByObid(knownChest);

    public Collection? GetCollectionById(string obid) => null;

    public string GetObidByTemplateObid(string templateObid) => "";

    public int UpdateShip(IReadOnlyDictionary<string, int> loots)
    {
        // Ship numbers start at 1: the first ship gets shipIndex 1 and sits at Ships[0]. It has to
        // be in the list before its loot is added.
        Ships.Add(new ShipData { shipIndex = Ships.Count + 1 });
        UpdateShipLooks(Ships.Count, loots);
        return Ships.Count;
    }

    /// <summary>
    /// Adds to the load instead of replacing it: with 2 of an obid aboard, 3 more make 5.
    /// </summary>
    public void UpdateShipLooks(int shipIndex, IReadOnlyDictionary<string, int> loots)
    {
        foreach ((string obid, int count) in loots)
            Ships[shipIndex - 1].loots[obid] = Ships[shipIndex - 1].loots.GetValueOrDefault(obid) + count;
    }

    /// <summary>
    /// Null for a number that no ship has, 0 included.
    /// </summary>
    public ShipData? GetShipDataByIndex(int shipIndex) => Ships.ElementAtOrDefault(shipIndex - 1);

    public void Moor(int shipIndex) => Moored.Add(shipIndex);

    public void ShowTravelArrow(float seconds) => ShowsTravelArrow = true;
}
