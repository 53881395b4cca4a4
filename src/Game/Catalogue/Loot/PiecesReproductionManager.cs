using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows how plants bear and when they retire, and rewrites loot for the friend who comes next.</summary>
public sealed partial class PiecesReproductionManager : Singleton<PiecesReproductionManager>
{
    /// <summary>The rows, by the plants that bear.</summary>
    internal OrderedDictionary<string, PiecesReproductionObject> pieces { get; private set; } = [];

    public void Init() => pieces = CatalogueTable.Load(GameTables.PiecesReproduction);

    /// <summary>Null for a plant that does not bear.</summary>
    public PiecesReproductionObject? GetReproductionObject(string obid) => pieces.GetValueOrDefault(obid);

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
        .. pieces.Values
            .Where(plant => plant.EndLevel > 0 && plant.EndLevel <= LevelManager.Instance.currentLevel)
            .Select(plant => Plant.GetObid(PieceGrammar.GetPieceInfo(plant.Uid).plantType, level: 5)),
    ];

    protected override void OnAdded()
    {
        Listen(EventDefine.GAME_START, GameStart);
        Listen(EventDefine.PLANT_RECOVER, ProcessPlantRecover);
        Listen(EventDefine.NPC_RECOVER, ProcessNPCRecover);
    }
}
