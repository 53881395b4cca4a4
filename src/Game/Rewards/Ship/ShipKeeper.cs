/*
 * Stores ships in the saved record under their numbers and writes the save after each change.
 * UpdateShip adds, replaces and removes, and keeps two rules: a stored ship has gifts, and its
 * shipIndex equals its key. MendShips restores both after loading but does not save, so a subclass
 * calls it between Load and Save.
 */
using System.Numerics;

namespace Quillmere;

/// <summary>A keeper of saved data whose record holds a list of ships.</summary>
public abstract class ShipKeeper<T, TRecord>(string name) : Keeper<T, TRecord>(name), IShipStore
    where T : ShipKeeper<T, TRecord>, new()
    where TRecord : ShipDataSave, new()
{
    /// <summary>A ship that was not stored.</summary>
    private const int None = -1;

    public int UpdateShip(ShipData data)
    {
        // An empty ship with a stored number is how callers delete that ship.
        if (data.loots.Count == 0)
        {
            _save.shipList.Remove(data.shipIndex);
            Save();
            return None;
        }
        // A number that is not in the list is replaced by a new one, even if it is not 0.
        if (!_save.shipList.ContainsKey(data.shipIndex))
        {
            // Skips numbers in use: after 4, with 5 taken, it gives 6. Past int.MaxValue it starts
            // again at 1, so 0 is never given.
            do
                _save.shipIndex = _save.shipIndex is < 0 or int.MaxValue ? 1 : _save.shipIndex + 1;
            while (_save.shipList.ContainsKey(_save.shipIndex));
            data.shipIndex = _save.shipIndex;
        }
        // The object itself is stored, so later changes to it reach the record too.
        _save.shipList[data.shipIndex] = data;
        Save();
        return data.shipIndex;
    }

    public int UpdateShip(IReadOnlyDictionary<string, int> loots) => UpdateShip(new ShipData { loots = new OrderedDictionary<string, int>(loots) });

    public void UpdateShipLooks(int shipIndex, IReadOnlyDictionary<string, int> loots)
    {
        if (GetShipDataByIndex(shipIndex) is { } ship)
        {
            // A kind that is not aboard counts as 0: 2 and 3 more make 5, none and 3 make 3.
            foreach ((string obid, int count) in loots)
                ship.loots[obid] = ship.loots.GetValueOrDefault(obid) + count;
        }
        Save();
    }

    public ShipData? GetShipDataByIndex(int shipIndex) => _save.shipList.GetValueOrDefault(shipIndex);

    public List<ShipData> GetShipList() => [.. _save.shipList.Values];

    public virtual void UpdateShipPosition(int shipIndex, Vector2 pos)
    {
        if (GetShipDataByIndex(shipIndex) is { } ship)
            (ship.x, ship.y) = (pos.X, pos.Y);
        Save();
    }

    public virtual Vector2? PlaceOf(ShipData ship) => ship is { x: 0, y: 0, z: 0 } ? null : new Vector2(ship.x, ship.y);

    /// <summary>After loading: gives each ship the number of its key, and drops the gifts that the board cannot show.</summary>
    protected void MendShips(Predicate<string> isKnown)
    {
        // Both loops run over copies, because entries are removed on the way.
        foreach ((int index, ShipData ship) in _save.shipList.ToList())
        {
            ship.shipIndex = index;
            foreach (string obid in ship.loots.Keys.Where(obid => !isKnown(obid)).ToList())
            {
                GameSaveData.Instance.NoteLoss($"Nobody knows \"{obid}\", which a ship brings. It is left out.");
                ship.loots.Remove(obid);
            }
            if (ship.loots.Count == 0)
                _save.shipList.Remove(index);
        }
    }
}
