using CorvellGame;

namespace Quillmere;

/// <content>Rolls what lies in chests and packs: by name, in the order of rolling, and nothing for one without a row.</content>
public sealed partial class GameManager
{
    /// <summary>From level 1 on.</summary>
    private static readonly float[] PreviewOfKeepsakes = [0.25f, 0.5f, 0.25f];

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

    /// <summary>For a chest of an event island, with the pieces of the running event in place of their families.</summary>
    public OrderedDictionary<string, int> CalLandChestObjects(ChestData data)
    {
        if (ChestContents.RowOf(data) is not { } row)
            return [];
        OrderedDictionary<string, int> contents = RollByLevel(Amount(row.ProductionAmount), Amount(row.ResourcesAmount), Amount(row.CharactersAmount));
        KeyValuePair<string, int>[] choices = [.. ChestContents.LandChoices(row)];
        Pick(contents, row.PieceAmount, () => Draw(choices));
        return contents;
    }

    /// <summary>A preview: each thing with its chance at one draw of its sort, from 0 to 1. A seed and an ingredient are drawn as examples.</summary>
    public OrderedDictionary<string, float> CalChestObjectsWithWeight(Chest data)
    {
        OrderedDictionary<string, float> chances = [];
        if (ChestContents.RowOf(data) is not { } row)
            return chances;
        if (row.ProductionAmount.Min > 0 && GetPlant() is { Length: > 0 } seed)
            chances.TryAdd(seed, 1);
        if (row.ResourcesAmount.Min > 0 && GetResource() is { Length: > 0 } ingredient)
            chances.TryAdd(ingredient, 1);
        if (PieceManager.Instance.Island.NextCharacter is { } character)
        {
            // A character with fewer levels gets his last keepsake for the others too.
            foreach ((string keepsake, float chance) in PreviewOfKeepsakes.Index().AggregateBy(level => Keepsakes.Of(character, level.Index + 1), 0f, (sum, level) => sum + level.Item))
                chances.TryAdd(keepsake, chance);
        }
        ChestGroup others = ChestContents.PieceGroup(data, row);
        foreach ((string obid, int weight) in others.Weights.OrderByDescending(choice => choice.Value))
            chances.TryAdd(obid, (float)weight / Math.Max(1, others.Total));
        return chances;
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
        RandomUtils.RandBound(Utils.JoinToString(weights.Select(weight => weight.Key), ","), Utils.JoinToString(weights.Select(weight => weight.Value), ","), ',');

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
