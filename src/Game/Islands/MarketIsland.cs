/*
 * Answers the shop's questions about the event island by forwarding them to the game's singletons:
 * DataRush for the event slot, DataEventLand for the saved board, the managers for pieces and
 * ships. It holds no state of its own, so two reads in a row may differ if the event changes
 * between them.
 */
namespace Quillmere;

/// <summary>The event island as the shop sees it.</summary>
internal sealed class MarketIsland : IMarketIsland
{
    public string currentRush => DataRush.Instance.EventSlot.currentRush;

    /// <summary>
    /// A missing slot fails the pattern too, so the answer is then false rather than an exception.
    /// </summary>
    public bool IsRunning => DataRush.Instance.EventSlot is { HasEvent: true, IsOver: false };

    public int curEnergy => Saved.datasave.curEnergy;

    /// <summary>Between two events the energy is 0, and nothing comes back.</summary>
    public int SecondsUntilFullEnergy => DataRush.Instance.EventSlot is { HasEvent: true, isLast: false } ? Saved.SecondsUntilFullEnergy : 0;

    /// <summary>
    /// Looked up anew at each access, so a replaced instance is picked up at once.
    /// </summary>
    private static DataEventLand Saved => DataEventLand.Instance;

    public int GetBigEnergyPackCount() => Saved.GetBigEnergyPackCount();

    public int UpdateBigEnergyPackCount() => Saved.UpdateBigEnergyPackCount();

    public bool IsAreaCleared(string areaId) => Saved.IsClearArea(areaId);

    public PieceType? GetShopChestType() => Saved.GetShopChestType();

    public Collection? GetCollectionById(string obid) => Saved.GetCollectionById(obid);

    public string GetObidByTemplateObid(string templateObid) => PieceManager.Instance.GetObidByTemplateObid(templateObid);

    public int UpdateShip(IReadOnlyDictionary<string, int> loots) => Saved.UpdateShip(loots);

    public void UpdateShipLooks(int shipIndex, IReadOnlyDictionary<string, int> loots) => Saved.UpdateShipLooks(shipIndex, loots);

    public ShipData? GetShipDataByIndex(int shipIndex) => Saved.GetShipDataByIndex(shipIndex);

    public void Moor(int shipIndex) => LandManager.Instance.Moor(shipIndex);

    public void ShowTravelArrow(float seconds)
    {
        // Without a screen the request is dropped, not kept for later.
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            screen.ShowTravelArrow(seconds);
    }
}
