using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>
/// Lists what each tab of the market sells. Most rows name a rule and no piece: the lists choose the piece by the player's progress
/// and write it into the row, which all callers share and nobody saves. A row that cannot be filled is not listed; a locked one is.
/// </summary>
public sealed partial class MarketManager : Singleton<MarketManager>
{
    /// <summary>What the row of an ad sells until its piece is drawn.</summary>
    private const string NotDrawn = "Empty";

    private const string Chests = "Chests";
    private const int RowsForEachLetter = 3;
    private const int LevelOfBestBuilding = 6;

    private List<MarketObject> _marketObjects = [];

    private static ADManager Ads => ADManager.Instance;

    /// <summary>How often a row can be bought until the market refills. Ads have no stock and are always there once.</summary>
    public static int GetStock(MarketObject row) => row.IsForAd ? 1 : Math.Max(0, row.Capacity - DataShop.Instance.GetCapacity(row.Uid));

    /// <summary>The ad of this row was watched, so the next list draws another piece.</summary>
    public static void DrawAgain(MarketObject row) => Sell(row, NotDrawn);

    public void LoadData()
    {
        ListenToPurchases();
        _marketObjects = GameTables.Market.Rows();
    }

    /// <summary>The row of the ad stays while it cools down.</summary>
    public List<MarketObject> GetMainCoins() => List("Coins", IsOnMainLand, row => !row.IsForAd || Ads.IsActiveAD(AdPlaces.ShopFreeCoin));

    public List<MarketObject> GetMainMaterials()
    {
        string[] fruits = [.. PieceManager.Instance.GetCurrentLevelPlantType().Distinct().OrderDescending().Select(plant => Plant.GetObid(plant, Plant.Ripe))];
        (int easy, int hard) = (0, 0);
        return List("Supplies", IsOnMainLand, row => row.Bundle switch
        {
            "IngredientsEasy" => easy < fruits.Length && Sell(row, fruits[easy++]),
            "IngredientsHard" => hard < fruits.Length && Sell(row, fruits[hard++]),
            "" when row.IsForAd => Ads.IsOffered(AdPlaces.ShopFreeMaterials)
                && (row.Obid != NotDrawn || (fruits.Length > 0 && Sell(row, fruits[RandomUtils.Random(0, fruits.Length - 1)]))),
            _ => row.Bundle == "",
        });
    }

    public List<MarketObject> GetMainBuilding()
    {
        DataCollection codex = DataCollection.Instance;
        Define.BuildingType top = codex.GetMaxBuilding() is { } best ? LetterOf(best) : Define.BuildingType.A;
        List<Define.BuildingType> completed = PieceManager.GetFinishedCastleTypes();
        List<Define.BuildingType> open = PieceManager.Instance.GetCurrentLevelBuildingType();
        (int openRows, int completedRows) = (0, 0);
        return List("Building", IsOnMainLand, row => (row.Bundle, row.RandomType) switch
        {
            (Chests, _) => ChestLevelOf(row) is not { } level || Sell(row, Chest.GetObid("", "CH", level, top)),
            ("Pieces", "BasePiecesUnreal") => completedRows < completed.Count && SellIfKnown(row, completed[completedRows++], LevelOfBestBuilding),
            ("Pieces", _) when openRows / RowsForEachLetter < open.Count => BuildingLevelOf(row) is { } level
                ? SellIfKnown(row, open[openRows++ / RowsForEachLetter], level)
                : row.Obid is not ("" or NotDrawn),
            _ => false,
        });

        bool SellIfKnown(MarketObject row, Define.BuildingType letter, int level) => Sell(row, codex.GetBuildingById(Building.GetObid(letter, level))?.obid);
    }

    public List<MarketObject> GetMainSpecial()
    {
        string? character = CollectionManager.Instance.GetNextChracter();
        SeasonDataSave season = DataSeason.Instance.GetSeasonData();
        return List("Magic", row => IsOnMainLand(row) || (season.isOpenActivityUI && row.GameType == season.currSeason), row =>
        {
            if (row.RandomType == "NPCPieces")
                return character is not null && SellKeepsake(row, character);
            return !row.IsForAd || (Ads.IsOffered(AdPlaces.ShopFreeSpecial) && Draw(row));
        });
    }

    /// <summary>Empty while there is no event island. Rows that name a template are listed as copies with its piece.</summary>
    public List<MarketObject> GetEventLand()
    {
        if (ShopManager.Instance.Island is not { } island)
            return [];
        PieceType? chain = island.GetShopChestType();
        return List("Island", IsOffered, row => row.Bundle != Chests || (chain is not null && SellChest(row, chain))).ConvertAll(row =>
            row is { Bundle: not Chests, Weight: { } template } && island.GetObidByTemplateObid(template.Uid) is { Length: > 0 } obid
                ? row with { Weight = template with { Uid = obid } }
                : row);

        bool IsOffered(MarketObject row) =>
            row.GameType == "Event" || (row.GameType == island.currentRush && island.GetCollectionById(island.GetObidByTemplateObid(row.Obid)) is not null);

        static bool SellChest(MarketObject row, PieceType chain) =>
            ChestLevelOf(row) is not { } level || Sell(row, PieceTypesManager.Instance.GetPieceTypeByLevel(chain, level)?.obid);
    }

    /// <summary>A chest waits that costs nothing.</summary>
    public bool HasFreeChest() => GetMainSpecial().Exists(row => row.IsFreeChest && GetStock(row) > 0);

    private static bool IsOnMainLand(MarketObject row) => row.GameType is "Base" or "Main";

    /// <returns>There is such a piece.</returns>
    private static bool Sell(MarketObject row, string? obid)
    {
        row.Weight?.Uid = obid ?? "";
        return row.Obid.Length > 0;
    }

    /// <summary>The row keeps its level also while it is not listed: the first character has no second keepsake.</summary>
    private static bool SellKeepsake(MarketObject row, string character) =>
        Sell(row, row.Obid.Contains('1') ? $"{character}1" : row.Obid.Contains('2') ? $"{character}2" : row.Obid)
        && PieceManager.Instance.GetPieceById(row.Obid) is not null;

    private static int? ChestLevelOf(MarketObject row) => row.RandomType switch
    {
        "BaseChestsFirst" => 1,
        "BaseChestsSecond" => 2,
        "BaseChestsLast" => 3,
        _ => null,
    };

    private static int? BuildingLevelOf(MarketObject row) => row.RandomType switch
    {
        "BasePiecesEasy" => 2,
        "BasePiecesNormal" => 4,
        "BasePiecesHard" => LevelOfBestBuilding,
        _ => null,
    };

    private static Define.BuildingType LetterOf(Collection building) =>
        PieceFactory.Create(building.obid) is Building known ? known.objType : Define.BuildingType.A;

    /// <summary>Gives the row of an ad its piece by weight, unless it has one.</summary>
    /// <returns>It has one now.</returns>
    private static bool Draw(MarketObject row)
    {
        if (row.Weight is not { } good)
            return false;
        if (good.Uid == NotDrawn)
        {
            WeightObject[] choices = [.. row.Weights.OrderByDescending(choice => choice.Weight)];
            string? pick = RandomUtils.RandBound(string.Join(',', choices.Select(choice => choice.Uid)), string.Join(',', choices.Select(choice => choice.Weight)), ',');
            if (Array.Find(choices, choice => choice.Uid == pick) is not { } drawn)
                return false;
            (good.Uid, good.Amount, row.Description) = (drawn.Uid, drawn.Amount, drawn.Description);
        }
        row.Amount = good.Amount;
        return true;
    }

    /// <param name="fill">Runs for the offered rows in their order, chooses the piece, and says whether the row is listed.</param>
    private List<MarketObject> List(string tab, Predicate<MarketObject> isOffered, Predicate<MarketObject> fill) => _marketObjects.FindAll(row =>
    {
        if (row.TabType != tab || !isOffered(row))
            return false;
        row.IsUnlock = LevelManager.Instance.currentLevel >= row.FirstLevel;
        return fill(row);
    });
}
