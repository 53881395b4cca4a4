using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows what chests and packs of seeds hold.</summary>
public sealed class ChestsManager : Singleton<ChestsManager>
{
    private const string SeedPack = "SK_PR";

    /// <summary>Chests that are given away and have no chain: "CH_Free", "SN_CH_A_Rich", "CH_NPC".</summary>
    private const int FreeChests = 520;
    private const int FriendsChest = 530;

    private OrderedDictionary<string, ChestObject> _chests = [];
    private OrderedDictionary<string, ConformityObject> _conformities = [];

    public IReadOnlyList<TemplateMapObj> templateMapObjs { get; private set; } = [];

    public void Init()
    {
        _chests = CatalogueTable.Load(GameTables.Chests, loot: row => row.PieceWeights);
        _conformities = CatalogueTable.Load(GameTables.Conformity);
        templateMapObjs = GameTables.TemplateMap.Rows();
    }

    /// <summary>What a chest holds; null if it is no chest or empty.</summary>
    public ChestObject? GetChest(string uid)
    {
        PieceTypesManager types = PieceTypesManager.Instance;
        if (types.GetPieceTypeByObid(uid) is not { } chest)
            return null;
        // All of a chain share their content, which stands under the name of the first.
        string? first = chest.categoryId is FreeChests or FriendsChest ? uid : types.GetPieceTypeByLevel(chest, 1)?.obid;
        return first is not null && _conformities.GetValueOrDefault(first) is { } conformity ? Row(conformity.Template, chest.level) : null;
    }

    /// <summary>What a pack of seeds holds.</summary>
    public ChestObject? GetSKPack(string uid) =>
        PieceGrammar.SplitPieceKey(uid, PieceGrammar.PATTERN_SK) is [{ Length: > 0 } level] ? Row(SeedPack, level.ToInt()) : null;

    private ChestObject? Row(string template, int level) => _chests.GetValueOrDefault($"{template} {level}");
}
