using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows what digging costs and brings.</summary>
public sealed class MineManager : Singleton<MineManager>
{
    private OrderedDictionary<string, MineObject> _mines = [];

    public void Init() => _mines = CatalogueTable.Load(GameTables.Mine, loot: row => row.StepPiecesRewards.Concat(row.LastPiecesRewards));

    /// <param name="uid">Mine and level, such as "MN_A1".</param>
    public MineObject? GetMine(string uid) => _mines.GetValueOrDefault(uid);
}
