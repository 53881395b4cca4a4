using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows what the gates of castles cost and bring, and how many upgrade points a building adds.</summary>
public sealed class PiecesMakingManager : Singleton<PiecesMakingManager>
{
    private OrderedDictionary<string, PiecesMakingObject> _gates = [];
    private OrderedDictionary<string, PiecesToUpgradeObject> _splendour = [];

    public void Init()
    {
        _gates = CatalogueTable.Load(GameTables.PiecesMaking, loot: row => row.PieceWeights);
        _splendour = CatalogueTable.Load(GameTables.PiecesToUpgradeMonument);
    }

    /// <param name="obid">Castle and level, such as "AM_1".</param>
    public PiecesMakingObject? GetPiecesMakingById(string obid) => _gates.GetValueOrDefault(obid);

    public PiecesToUpgradeObject? GetPiecesToUpgradeById(string obid) => _splendour.GetValueOrDefault(obid);
}
