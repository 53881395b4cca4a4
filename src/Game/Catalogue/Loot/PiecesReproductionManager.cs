using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows how plants bear and when they retire, and rewrites loot for the friend who comes next.</summary>
public sealed class PiecesReproductionManager : Singleton<PiecesReproductionManager>
{
    private OrderedDictionary<string, PiecesReproductionObject> _plants = [];
    private int _level;

    public void Init() => _plants = CatalogueTable.Load(GameTables.PiecesReproduction);

    /// <summary>Null for a plant that does not bear.</summary>
    public PiecesReproductionObject? GetReproductionObject(string obid) => _plants.GetValueOrDefault(obid);

    /// <inheritdoc cref="Keepsakes.Rewrite"/>
    /// <returns>The same map.</returns>
    public OrderedDictionary<string, int> GetObidByCharacterId(OrderedDictionary<string, int> loots)
    {
        Keepsakes.Rewrite(loots, PieceManager.Instance.Island);
        return loots;
    }

    /// <summary>The harvests of plants that have retired at the player's level, once for each row that says so.</summary>
    public IReadOnlyList<string> GetOrderPriceRecover() =>
    [
        .. _plants.Values
            .Where(plant => plant.EndLevel > 0 && plant.EndLevel <= _level)
            .Select(plant => Plant.GetObid(PieceGrammar.GetPieceInfo(plant.Uid).plantType, level: 5)),
    ];

    protected override void OnAdded()
    {
        Listen(EventDefine.LEVEL_UP, level => _level = level);
        Listen(EventDefine.LEVEL_DATA_INIT, level => _level = level);
    }
}
