using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The loot of obstacles, resources and withered plants.</content>
public sealed partial class PieceManager
{
    /// <summary>For "obLevel" on the main island, where each cut has a name of its own.</summary>
    public const int AnyLevel = -1;

    private const string ObstacleKeepsakes = "PieceWeights";
    private const string ChestKeepsakes = "ChestWeights";

    /// <summary>Dishes that friends ask for at the player's level.</summary>
    public OrderedDictionary<string, int> ordersLootWeight { get; private set; } = [];

    /// <summary>Seeds that are found at the player's level.</summary>
    public OrderedDictionary<string, int> plantLootWeight { get; private set; } = [];

    /// <summary>Ingredients that are found at the player's level.</summary>
    public OrderedDictionary<string, int> resourceLootWeight { get; private set; } = [];

    /// <summary>Picks a name by its weight; empty if there is none to pick.</summary>
    public static string GetPieceByWeight(IReadOnlyDictionary<string, int> weight) => RandomUtils.Pick(weight.Keys, name => weight[name]) ?? "";

    /// <summary>Works out what can be found at a level. A later level overrides an earlier one, and 0 takes a piece out.</summary>
    public void UpdateLevelLootWeight(int level)
    {
        LevelConfig[] reached = [.. LevelManager.Instance.levelConfig.TakeWhile(row => row.level <= level)];
        ordersLootWeight = Merge(reached.Select(row => row.orderWeight));
        plantLootWeight = Merge(reached.Select(row => row.pieceWeight));
        resourceLootWeight = Merge(reached.Select(row => row.resourceWeight));
    }

    /// <summary>The weights of keepsakes in chests; the first is that of level 1.</summary>
    public IReadOnlyList<int> GetCharacterLootWeightWithChest() => _keepsakeWeights.GetValueOrDefault(ChestKeepsakes, []);

    /// <summary>Rolls what one cut gives, by name; null if the cut has no row. "Dynamic_A1" stands for the first building of the castle being worked on.</summary>
    /// <param name="key">The row of the cut, such as "OB3_A", "HL1_B" or "OB_PR_C".</param>
    /// <param name="obLevel">Which of the rows with that name, on an event island, where families become pieces; else <see cref="AnyLevel"/>.</param>
    /// <param name="isLast">It is the last cut, after which the obstacle is gone.</param>
    public OrderedDictionary<string, int>? GetRemoveObstacleLoots(string key, int obLevel, bool isLast)
    {
        if (FindCut(key, obLevel) is not { } cut)
            return null;
        OrderedDictionary<string, int> loots = isLast && cut.chestId.Length > 0 ? Named(new() { [cut.chestId] = 1 }, obLevel) : RollCut(cut, obLevel);
        if (isLast && loots.Count == 0)
            Log.Error($"The last cut of \"{key}\" gives nothing. Its row in \"Obstacles\" needs pieces with weights.");
        return loots;
    }

    /// <summary>What one cut may give, with weights, for the player to see beforehand.</summary>
    /// <inheritdoc cref="GetRemoveObstacleLoots"/>
    public OrderedDictionary<string, int>? GetMayRemoveObstacleLoots(string key, int obLevel, bool isLast) => FindCut(key, obLevel) switch
    {
        null => null,
        { chestId.Length: > 0 } cut when isLast => Named(new() { [cut.chestId] = 1 }, obLevel),
        { } cut => Named(cut.pieceWeights, obLevel),
    };

    /// <summary>What one cut pays beside its loot.</summary>
    public OrderedDictionary<Define.Currency, int>? GetRemoveObstacleReward(string key, int obLevel) => FindCut(key, obLevel)?.stepRewards;

    internal ObstacleConfig? FindCut(string key, int obLevel) =>
        _obstacles.Values.FirstOrDefault(cut => cut.obid == key && (obLevel == AnyLevel || cut.index == obLevel));

    private static void Add(OrderedDictionary<string, int> loots, string name, int count = 1)
    {
        if (name.Length > 0)
            loots[name] = loots.GetValueOrDefault(name) + count;
    }

    private static int Roll(MinMaxObject range) => RandomUtils.Range(range.Min, range.Max);

    private static OrderedDictionary<string, int> Merge(IEnumerable<OrderedDictionary<string, int>> levels)
    {
        OrderedDictionary<string, int> weights = new(StringComparer.Ordinal);
        foreach ((string obid, int weight) in levels.SelectMany(level => level))
        {
            if (weight == 0)
                weights.Remove(obid);
            else
                weights[obid] = weight;
        }
        return weights;
    }

    private OrderedDictionary<string, int> Named(OrderedDictionary<string, int> pieces, int obLevel) => obLevel == AnyLevel ? pieces : ResolveFamilies(pieces);

    private OrderedDictionary<string, int> RollCut(ObstacleConfig cut, int obLevel)
    {
        OrderedDictionary<string, int> weights = Named(cut.pieceWeights, obLevel);
        OrderedDictionary<string, int> loots = [];
        for (int i = 0; i < cut.pieceAmount; i++)
            Add(loots, GetPieceByWeight(weights));
        RollKeepsakes(loots, Roll(cut.charactersAmount));
        for (int i = Roll(cut.productionAmount); i > 0; i--)
            Add(loots, GetPieceByWeight(plantLootWeight));
        RollPigments(loots, cut.obid, Roll(cut.holdersAmount));
        return loots;
    }

    private void RollKeepsakes(OrderedDictionary<string, int> loots, int count)
    {
        if (count == 0 || Island.NextCharacter is not { } friend)
            return;
        OrderedDictionary<string, int> weights = [];
        int[] byLevel = _keepsakeWeights.GetValueOrDefault(ObstacleKeepsakes, []);
        for (int i = 0; i < byLevel.Length; i++)
            Add(weights, Keepsakes.Of(friend, i + 1), byLevel[i]);
        for (; count > 0; count--)
        {
            if (GetPieceByWeight(weights) is { Length: > 0 } keepsake)
                Add(loots, Keepsakes.LowestMissing(keepsake, Island.IsCollected));
        }
    }

    private void RollPigments(OrderedDictionary<string, int> loots, string key, int count)
    {
        PieceInfo cut = PieceGrammar.GetPieceInfo(key);
        // The clearing of a withered plant has the plant's letter.
        Define.BuildingType letter = cut.pieceType switch
        {
            Define.PieceType.UNKNOW => Utils.ToEnum($"{cut.plantType}", Define.BuildingType.UNKNOW),
            Define.PieceType.RESOURCE or Define.PieceType.OBSTACLE => cut.objType,
            _ => Define.BuildingType.UNKNOW,
        };
        if (count > 0 && letter is not Define.BuildingType.UNKNOW && Island.HasMine(letter))
            Add(loots, Res.GetObid(letter, 1), count);
    }
}
