using System.Numerics;

namespace Quillmere;

/// <summary>The saved ships of one board. One without gifts is gone.</summary>
public interface IShipStore
{
    /// <summary>Keeps a ship as it is now.</summary>
    /// <returns>Its number; -1 if it has no gifts.</returns>
    int UpdateShip(ShipData data);

    /// <summary>A new ship with these gifts.</summary>
    /// <inheritdoc cref="UpdateShip(ShipData)"/>
    int UpdateShip(IReadOnlyDictionary<string, int> loots);

    /// <summary>Adds gifts to a ship.</summary>
    void UpdateShipLooks(int shipIndex, IReadOnlyDictionary<string, int> loots);

    /// <summary>The record itself; null if there is no such ship.</summary>
    ShipData? GetShipDataByIndex(int shipIndex);

    List<ShipData> GetShipList();

    /// <summary>It lies somewhere else on the board; in board units.</summary>
    void UpdateShipPosition(int shipIndex, Vector2 pos);

    /// <summary>In board units; null: nowhere yet.</summary>
    Vector2? PlaceOf(ShipData ship);
}
