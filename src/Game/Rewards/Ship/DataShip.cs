using System.Numerics;

namespace Quillmere;

/// <summary>Keeps the ships that bring gifts to the main island. One without gifts is gone.</summary>
public sealed class DataShip : Singleton<DataShip>
{
    public const string SaveName = "ShipDataSave";

    /// <summary>A ship that was not stored.</summary>
    private const int None = -1;

    private ShipDataSave _save = new();

    public void Init()
    {
        _save = GameSaveData.Instance.Load<ShipDataSave>(SaveName) ?? new ShipDataSave();
        foreach ((int index, ShipData ship) in _save.shipList)
            ship.shipIndex = index;
        foreach (ShipData ship in GetShipList())
            RemoveUnknown(ship);
        Save();
        StorageManager.Instance.RegDataClass(SaveName);
    }

    public void Save() => GameSaveData.Instance.Save(SaveName, _save);

    /// <summary>Keeps a ship as it is now.</summary>
    /// <returns>Its number; -1 if it has no gifts.</returns>
    public int UpdateShip(ShipData data)
    {
        if (data.loots.Count == 0)
        {
            _save.shipList.Remove(data.shipIndex);
            Save();
            return None;
        }
        if (!_save.shipList.ContainsKey(data.shipIndex))
        {
            do
                _save.shipIndex = _save.shipIndex is < 0 or int.MaxValue ? 1 : _save.shipIndex + 1;
            while (_save.shipList.ContainsKey(_save.shipIndex));
            data.shipIndex = _save.shipIndex;
        }
        _save.shipList[data.shipIndex] = data;
        Save();
        return data.shipIndex;
    }

    /// <summary>A new ship with these gifts.</summary>
    /// <inheritdoc cref="UpdateShip(ShipData)"/>
    public int UpdateShip(IReadOnlyDictionary<string, int> loots) => UpdateShip(new ShipData { loots = new OrderedDictionary<string, int>(loots) });

    /// <summary>Adds gifts to a ship.</summary>
    public void UpdateShipLooks(int shipIndex, IReadOnlyDictionary<string, int> loots)
    {
        if (GetShipDataByIndex(shipIndex) is { } ship)
        {
            foreach ((string obid, int count) in loots)
                ship.loots[obid] = ship.loots.GetValueOrDefault(obid) + count;
        }
        Save();
    }

    /// <summary>The record itself; null if there is no such ship.</summary>
    public ShipData? GetShipDataByIndex(int shipIndex) => _save.shipList.GetValueOrDefault(shipIndex);

    public List<ShipData> GetShipList() => [.. _save.shipList.Values];

    /// <summary>It lies somewhere else on the board.</summary>
    public void UpdateShipPosition(int shipIndex, Vector2 pos)
    {
        if (GetShipDataByIndex(shipIndex) is { } ship)
            (ship.x, ship.y) = (pos.X, pos.Y);
        Save();
    }

    private void RemoveUnknown(ShipData ship)
    {
        foreach (string obid in ship.loots.Keys.Where(obid => PieceFactory.Create(obid) is null).ToList())
        {
            GameSaveData.Instance.NoteLoss($"Nobody knows \"{obid}\", which a ship brings. It is left out.");
            ship.loots.Remove(obid);
        }
        if (ship.loots.Count == 0)
            _save.shipList.Remove(ship.shipIndex);
    }
}
