using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows the pages of the codex and the chains on them, and so who and what comes next.</summary>
public sealed class CollectionManager : Singleton<CollectionManager>
{
    /// <summary>Of the main island, in their order.</summary>
    internal static readonly string[] Pages = ["Character", "Building", "Plant", "Resource", "Chest", "Currency", "Special"];

    private OrderedDictionary<string, List<CollectionObject>> _collections = [];

    /// <summary>All chains of the main island, page by page.</summary>
    public IEnumerable<CollectionObject> MainChains => Pages.SelectMany(Page);

    /// <summary>What the pages of an event island read.</summary>
    public ICodexRecords IslandRecords { get => field ?? DataEventLand.Instance; set; }

    public void LoadData() => _collections = GameTables.Collections.Rows();

    public IReadOnlyList<CollectionObject> GetChracterList() => Page("Character");

    public IReadOnlyList<CollectionObject> GetBuildingList() => Page("Building");

    public IReadOnlyList<CollectionObject> GetPlantList() => Page("Plant");

    public IReadOnlyList<CollectionObject> GetResourceList() => Page("Resource");

    public IReadOnlyList<CollectionObject> GetChestList() => Page("Chest");

    public IReadOnlyList<CollectionObject> GetCurrencyList() => Page("Currency");

    public IReadOnlyList<CollectionObject> GetSpecialList() => Page("Special");

    /// <summary>A chain of the special page is shown if it is a season's, or if its event has ever been in a slot.</summary>
    public static bool IsPlayed(CollectionObject chain) =>
        chain.Id.Contains("window.codex.branch.event.SN_", StringComparison.Ordinal) || chain.Id.Contains("window.codex.branch.event.chest.SN_", StringComparison.Ordinal)
        || DataRush.Instance.EventSlot.historyRushs.Concat(DataRush.Instance.MainSlot.historyRushs).Contains(GetEventNameByCollection(chain.Id));

    /// <summary>The island that a chain belongs to; the tutorial island if none names it.</summary>
    public static string GetEventNameByCollection(string coName) =>
        GameTables.Activity.Rows().Find(island => island.CollectionId == coName)?.Name ?? DataRush.TutorialIsland;

    public IReadOnlyList<CollectionObject> GetEventBuildingList(string eventName) => Page(eventName + "_Building");

    public IReadOnlyList<CollectionObject> GetEventChestList(string eventName) => Page(eventName + "_Chest");

    /// <summary>The chains of an event island's buildings and special pieces that hold a piece, one after the other.</summary>
    public List<ChainLink> GetEventChains(string eventName, string obid) =>
        [.. GetEventBuildingList(eventName).Where(chain => chain.Icons.Contains(obid)).SelectMany(chain => ChainLink.Of(chain.Icons))];

    /// <summary>All pieces of the chain that a piece belongs to, in the order of their levels; null if the codex has none.</summary>
    public IReadOnlyList<string>? GetCollectionObjectList(string obid)
    {
        PieceInfo piece = PieceGrammar.GetPieceInfo(obid);
        return piece.pieceType switch
        {
            Define.PieceType.BUILDING => Chain("Building", $"{piece.objType}"),
            Define.PieceType.CHARACTER or Define.PieceType.DECORATION => Chain("Character", Character.GetObid(piece.characterType)),
            Define.PieceType.PLANT => Chain("Plant", $"PR_{piece.plantType}"),
            Define.PieceType.RESOURCE => Chain("Resource", $"HL_{piece.objType}"),
            Define.PieceType.CHEST when PieceFactory.Create(obid) is Chest chest =>
                chest.prefix == "SN_" ? Chain("Special", $"chest.SN_{chest.objType}") : Chain("Chest", $"{chest.objType}"),
            Define.PieceType.SK => Chain("Chest", "SK_PR"),
            Define.PieceType.CURRENCY => Chain("Currency", piece.currencyType switch
            {
                Define.Currency.MANA => "Mana",
                Define.Currency.COIN => "Soft",
                _ => "Hard",
            }),
            Define.PieceType.BOOST_CR => Chain("Currency", "Boost_CR"),
            Define.PieceType.BOOST_WR => Chain("Currency", "Boost_WR"),
            Define.PieceType.SN => Chain("Special", $"event.SN_{piece.specialType}"),
            _ => null,
        };
    }

    /// <summary>The first character who has not come home yet; null when all have.</summary>
    public string? GetNextChracter() =>
        GetChracterList().Select(CharacterOf).FirstOrDefault(character => DataCollection.Instance.GetCharacterById(character) is null);

    /// <summary>The letter of the castle that the player collects buildings for. After the last castle it is one that has none.</summary>
    public Define.BuildingType GetNextCastleType()
    {
        var next = Define.BuildingType.A;
        UIMap? board = UIMap.Current;
        foreach (Castle castle in board == null ? [] : board.GetAllCastlePieces().Select(piece => piece.data).OfType<Castle>())
        {
            bool isBegun = !castle.isBase || castle.startBuildingTime > 0;
            next = isBegun ? (Define.BuildingType)Math.Min(Math.Max((int)next, (int)castle.objType + 1), (int)Define.BuildingType.TR) : castle.objType;
        }
        return next;
    }

    /// <summary>The same for what chests hold: when all castles stand, the last one's buildings are still found.</summary>
    public Define.BuildingType GetCastleInHand() => (Define.BuildingType)Math.Min((int)GetNextCastleType(), (int)ChainTops.Letters[^1]);

    /// <summary>Whose keepsakes a chain holds.</summary>
    internal static string CharacterOf(CollectionObject chain) => chain.Id[(chain.Id.LastIndexOf('.') + 1)..];

    /// <summary>Empty if the codex has no such page.</summary>
    private List<CollectionObject> Page(string name) => _collections.GetValueOrDefault(name, []);

    /// <summary>A chain is known by the end of its key.</summary>
    private IReadOnlyList<string>? Chain(string page, string ending) =>
        Page(page).Find(chain => chain.Id.EndsWith("." + ending, StringComparison.Ordinal))?.Icons;
}
