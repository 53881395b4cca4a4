using CorvellGame;

namespace Quillmere;

/// <summary>
/// The gift of one greeting. It waits in a ship of its own while the character speaks. If the game is closed meanwhile, that
/// ship is there at the next start.
/// </summary>
internal sealed class GreetingGift
{
    private readonly GreetingObject _greeting;
    private readonly string? _entry;
    private readonly int? _shipIndex;

    /// <summary>Draws it and saves it.</summary>
    public GreetingGift(GreetingObject greeting)
    {
        _greeting = greeting;
        _entry = Draw(greeting.Rewards.Split(',', StringSplitOptions.RemoveEmptyEntries), name => name);
        if (_entry is not null && PieceOf(_entry) is { } obid)
            _shipIndex = DataShip.Instance.UpdateShip(new Dictionary<string, int> { [obid] = 1 });
    }

    /// <summary>Null if the character who greets is not on the board.</summary>
    public static UIGrass? TileOf(GreetingObject greeting) =>
        UIMap.Current != null ? UIMap.Current.GetAllGrassesByObid(greeting.GiftCharactor).FirstOrDefault() : null;

    /// <summary>After the last line: it falls beside the character, and the greeting is reported.</summary>
    public void HandOut()
    {
        // After a trip the ship lies on the board already, for the player to unload.
        if (_shipIndex is { } index && DataShip.Instance.GetShipDataByIndex(index) is { } ship && TileOf(_greeting) is { } tile && !UIShipLogic.IsMoored(index))
            Drop(ship, tile);
        TAEvent.SendEvent(TAEvent.LOGIN_GREETS, new OrderedDictionary<string, object?>
        {
            [TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel,
            [TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount(),
            ["greet_type"] = _greeting.Type,
            ["greet_id"] = _greeting.Name,
            ["rewards"] = _entry ?? "0",
        });
    }

    /// <summary>"building2" and "PR2" are pieces of that level, of a kind that the player can use now; null if there is no such kind.</summary>
    private static string? PieceOf(string entry)
    {
        int level = entry[^1] - '0';
        if (entry.Contains("building", StringComparison.Ordinal))
            return Draw(PieceManager.Instance.GetCurrentLevelBuildingType(), type => Building.GetObid(type, level));
        return entry.Contains("PR", StringComparison.Ordinal) ? Draw(PieceManager.Instance.GetCurrentLevelPlantType(), type => Plant.GetObid(type, level)) : entry;
    }

    private static string? Draw<T>(IReadOnlyList<T> choices, Func<T, string> name) =>
        choices.Count == 0 ? null : name(choices[RandomUtils.Random(0, choices.Count - 1)]);

    private static void Drop(ShipData ship, UIGrass tile)
    {
        ship.loots = GameManager.Instance.LooksDrop(tile, ship.loots);
        DataShip.Instance.UpdateShip(ship);
        if (ship.loots.Count == 0)
            return;
        DataShip.Instance.UpdateShipPosition(ship.shipIndex, tile.Transform.Position);
        UIShipLogic.Create(ship.shipIndex);
    }
}
