using CorvellGame;

namespace Quillmere;

/// <summary>What follows the last line of a greeting: its gift falls beside the character, and the greeting is reported.</summary>
internal static class GreetingGift
{
    /// <summary>Null if the character who greets is not on the board.</summary>
    public static UIGrass? TileOf(GreetingObject greeting) =>
        UIMap.Current != null ? UIMap.Current.GetAllGrassesByObid(greeting.GiftCharactor).FirstOrDefault() : null;

    public static void HandOut(GreetingObject greeting)
    {
        string? entry = Draw(greeting.Rewards.Split(',', StringSplitOptions.RemoveEmptyEntries), name => name);
        if (entry is not null && PieceOf(entry) is { } obid && TileOf(greeting) is { } tile)
            Drop(obid, tile);
        TAEvent.SendEvent(TAEvent.LOGIN_GREETS, new OrderedDictionary<string, object?>
        {
            [TAEvent.USER_LEVEL] = LevelManager.Instance.currentLevel,
            [TAEvent.USER_ISLAND] = DataMap.Instance.GetClearedAreaCount(),
            ["greet_type"] = greeting.Type,
            ["greet_id"] = greeting.Name,
            ["rewards"] = entry ?? "0",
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

    private static void Drop(string obid, UIGrass tile)
    {
        OrderedDictionary<string, int> left = GameManager.Instance.LooksDrop(tile, new Dictionary<string, int> { [obid] = 1 });
        if (left.Count == 0)
            return;
        int ship = DataShip.Instance.UpdateShip(left);
        DataShip.Instance.UpdateShipPosition(ship, tile.Transform.Position);
        UIShipLogic.Create(ship);
    }
}
