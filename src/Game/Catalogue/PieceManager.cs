using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows what the pieces of the main island cost, pay and need, and rolls what falls out of them.</summary>
public sealed partial class PieceManager : Singleton<PieceManager>
{
    private OrderedDictionary<string, PieceConfig> _pieces = [];
    private OrderedDictionary<string, ObstacleConfig> _obstacles = [];
    private OrderedDictionary<string, CastleConfig> _castles = [];
    private OrderedDictionary<string, CastleExchangeObject> _castleExchange = [];
    private Dictionary<string, int[]> _keepsakeWeights = [];

    /// <summary>The island that loot falls on.</summary>
    public ILootIsland Island { get; set; } = new SavedIsland();

    /// <summary>What the creatures of event islands drop.</summary>
    public IReadOnlyList<PieceSpawnConfig> pieceSpawnConfigs { get; private set; } = [];

    /// <summary>The families of pieces that look different at each event.</summary>
    public IReadOnlyList<EventItemTempObject> eventItemTempObjectList { get; private set; } = [];

    public void LoadData()
    {
        _pieces = CatalogueTable.Load(GameTables.Pieces, row => new PieceConfig(row));
        _obstacles = CatalogueTable.Load(GameTables.Obstacles, row => new ObstacleConfig(row), row => row.PieceWeights);
        CatalogueTable.Expect(GameTables.Obstacles, _obstacles, ObstacleCheck.Cuts);
        _keepsakeWeights = GameTables.CharacterLoot.Rows()
            .ToDictionary(list => list.Key, list => list.Value.Select(level => level.Weight).ToArray());
        _castles = CatalogueTable.Load(GameTables.Castle, row => new CastleConfig(row), row => row.PieceWeights);
        pieceSpawnConfigs = GameTables.PiecesSpawn.Rows();
        eventItemTempObjectList = GameTables.EventItemTemp.Rows();
        _castleExchange = CatalogueTable.Load(GameTables.CastleExchange);
    }

    public PieceConfig? GetPieceById(string obid) => _pieces.GetValueOrDefault(obid);

    /// <param name="obid">Castle and level, such as "AM_1".</param>
    public CastleConfig? GetCastleById(string obid) => _castles.GetValueOrDefault(obid);

    /// <summary>The row of one cut: obstacles and resources have one for each level, withered plants one for each letter.</summary>
    public ObstacleConfig? GetObstacleConfig(string obid) => _obstacles.GetValueOrDefault(obid);

    /// <summary>What a merge that makes this piece pays; null if nothing is said about it.</summary>
    public OrderedDictionary<Define.Currency, int>? GetCreateReward(string key) => GetPieceById(key)?.createRewards;

    /// <summary>The name that the player reads.</summary>
    public string GetPieceNameById(string obid) => GameManager.Instance.GetTranslation(NameKeyOf(obid));

    /// <summary>The key of a piece's name. The obstacles of the first lesson ("_TT") share the names of letter A.</summary>
    internal static string NameKeyOf(string obid) => $"piece.name.{obid.Replace("_TT", "_A", StringComparison.Ordinal)}";

    /// <summary>The coins for a building that no castle needs any more.</summary>
    public int GetBuildingExchangeByObid(string obid)
    {
        const int OldestBuildings = 20;
        const int CoinsForThem = 1095;
        PieceInfo piece = PieceGrammar.GetPieceInfo(obid);
        if (piece.pieceType is not Define.PieceType.BUILDING)
            return 1;
        return _castleExchange.GetValueOrDefault($"{piece.level}")?.coin ?? (piece.level > OldestBuildings ? CoinsForThem : 1);
    }

    protected override void OnAdded()
    {
        Listen(EventDefine.LEVEL_UP, UpdateLevelLootWeight);
        Listen(EventDefine.LEVEL_DATA_INIT, UpdateLevelLootWeight);
    }
}
