namespace Quillmere;

/// <content>Rolls what lies in chests and packs: by name, in the order of rolling, and nothing for one without a row.</content>
public sealed partial class GameManager
{
    /// <summary>One of the seeds that are found at the player's level; null if there are none.</summary>
    public string? GetPlant() => DrawHeaviestFirst(PieceManager.Instance.plantLootWeight);

    /// <summary>One of the ingredients that are found at the player's level; null if there are none.</summary>
    public string? GetResource() => DrawHeaviestFirst(PieceManager.Instance.resourceLootWeight);

    public OrderedDictionary<string, int> CalChestObjects(Chest data) => ChestContents.RowOf(data) is { } row
        ? ReCalChestObjects(data, Amount(row.ProductionAmount), Amount(row.ResourcesAmount), Amount(row.CharactersAmount), row.PieceAmount)
        : [];

    /// <summary>Rolls so many units of each sort.</summary>
    public OrderedDictionary<string, int> ReCalChestObjects(Chest data, int plantCount, int resCount, int charCount, int other)
    {
        if (ChestContents.RowOf(data) is not { } row)
            return [];
        OrderedDictionary<string, int> contents = RollByLevel(plantCount, resCount, charCount);
        KeyValuePair<string, int>[] choices = [.. ChestContents.Choices(data, row)];
        Pick(contents, other, () => Draw(choices));
        return contents;
    }

    public OrderedDictionary<string, int> CalSKPackObjects(SKPack data) => ChestContents.RowOf(data) is { } row
        ? ReCalSKPackObjects(data, Amount(row.ProductionAmount), Amount(row.ResourcesAmount), Amount(row.CharactersAmount))
        : [];

    /// <inheritdoc cref="ReCalChestObjects"/>
    public OrderedDictionary<string, int> ReCalSKPackObjects(SKPack data, int plantCount, int resCount, int charCount) =>
        ChestContents.RowOf(data) is null ? [] : RollByLevel(plantCount, resCount, charCount);

    private static int Amount(MinMaxObject range) => RandomUtils.Range(range.Min, range.Max);

    // The order matters, because the draw gives its first and its last entry half a unit less.
    private static string? DrawHeaviestFirst(IReadOnlyDictionary<string, int> weights) => Draw([.. weights.OrderByDescending(weight => weight.Value)]);

    private static string? Draw(KeyValuePair<string, int>[] weights) =>
        RandomUtils.RandBound(string.Join(',', weights.Select(weight => weight.Key)), string.Join(',', weights.Select(weight => weight.Value)), ',');

    private static void Pick(OrderedDictionary<string, int> contents, int count, Func<string?> draw)
    {
        for (int i = 0; i < count; i++)
        {
            // Nothing comes of an empty list.
            if (draw() is { Length: > 0 } obid)
                contents[obid] = contents.GetValueOrDefault(obid) + 1;
        }
    }

    private OrderedDictionary<string, int> RollByLevel(int plantCount, int resCount, int charCount)
    {
        var contents = new OrderedDictionary<string, int>();
        Pick(contents, plantCount, GetPlant);
        Pick(contents, resCount, GetResource);
        if (PieceManager.Instance.Island.NextCharacter is { } character)
        {
            KeyValuePair<string, int>[] keepsakes = [.. ChestContents.KeepsakeChoices(character)];
            Pick(contents, charCount, () => Draw(keepsakes));
        }
        return contents;
    }
}
