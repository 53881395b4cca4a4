using System.Globalization;
using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows the recipes, and lets characters ask for dishes.</summary>
public sealed class GameOrderManager : Singleton<GameOrderManager>
{
    private const int MaxOrderCount = 6;

    /// <summary>Up to this level nobody asks for what the player cannot cook at once.</summary>
    private const int LastEarlyLevel = 5;

    private const int LongestEarlySeconds = 180;

    /// <summary>The order window has so many places for them.</summary>
    private const int ShownIngredients = 3;

    private List<GameOrder> _orders = [];

    private static bool MayAsk => GuideManager.Instance.IsGuideFinished() || GuideManager.Instance.CanMackOrder;

    private static int Level => LevelManager.Instance.currentLevel;

    public void LoadData()
    {
        LoadOrderData();
        Listen(EventDefine.FORCE_UPDATE_ORDER, ForceUpdateOrderList);
        // The level may have risen on an event island, where none of those who wait can be found.
        Listen(EventDefine.GAME_START, ForceUpdateOrderList);
        // Sent also whenever the island stands again. Whoever has rested until then could not ask while it was being built.
        Listen(EventDefine.GUIDE_FINISHED, CreateOrder);
    }

    public void LoadOrderData() =>
        _orders = [.. CatalogueTable.Load(GameTables.Orders, row => new GameOrder(row, LevelManager.Instance.GetOrderUnLockLevel(row.Uid))).Values];

    /// <summary>Null for what is no recipe.</summary>
    public GameOrder? GetGameOrder(string uid) => _orders.Find(order => order.id == uid);

    /// <summary>All recipes, those that the player can be asked for first.</summary>
    public IReadOnlyList<GameOrder> GetOrderList()
    {
        foreach (GameOrder order in _orders)
            order.isLock = Level >= order.unLockLevel;
        return _orders = [.. _orders.OrderByDescending(order => order.isLock).ThenBy(order => order.unLockLevel)];
    }

    /// <summary>The larder holds all ingredients.</summary>
    public bool IsCanMakeOrder(string uid) => GetGameOrder(uid) is { } order && order.HasAll();

    /// <summary>It suits a player who has just begun: he can cook it now, and it does not take long.</summary>
    public bool CanMakeOrder(string uid) =>
        GetGameOrder(uid) is { } order && (order.prices.Count == 0 || (order.delay <= LongestEarlySeconds && order.HasAll(ShownIngredients)));

    /// <summary>It takes something that no longer grows.</summary>
    public bool GetCurOrderWheatherHasUnseasonPrices(string uid) =>
        GetGameOrder(uid) is { } order && order.prices.Keys.Intersect(PiecesReproductionManager.Instance.GetOrderPriceRecover()).Any();

    /// <summary>All ingredients that recipes of the player's level take and that still grow.</summary>
    public List<string> GetUnlockOrderPrices() =>
        [.. GetOrderList().Where(order => order.isLock).SelectMany(order => order.prices.Keys).Distinct().Except(PiecesReproductionManager.Instance.GetOrderPriceRecover())];

    /// <summary>Characters without an order ask for something, until there are six orders.</summary>
    public void CreateOrder()
    {
        int places = MaxOrderCount - DataGameOrder.Instance.GetOrderList().Count;
        UIMap? board = UIMap.Current;
        if (!MayAsk || board == null || places <= 0 || PieceManager.Instance.ordersLootWeight.Count == 0)
            return;
        HandOut(Candidates(withoutRetired: false), board.GetAllOrderCharacter(), places);
        EventDefine.ORDER_REDPOINT.Send();
    }

    /// <summary>Who waits for something that no longer grows asks for something else.</summary>
    public void ForceUpdateOrderList()
    {
        UIMap? board = UIMap.Current;
        if (!MayAsk || board == null || PieceManager.Instance.ordersLootWeight.Count == 0)
            return;
        List<UIPiece> characters = board.GetAllUselessCharacter();
        if (characters.Count == 0)
            return;
        foreach (UIPiece character in characters)
        {
            if (DataGameOrder.Instance.GetOrderByCharacterId(character.obid) is { } order)
                DataGameOrder.Instance.RemoveOrder(order.uid);
        }
        HandOut(Candidates(withoutRetired: Level > LastEarlyLevel), characters, characters.Count);
        EventDefine.ORDER_REDPOINT.Send();
    }

    /// <summary>The likely ones first: chance gives a little less to both ends.</summary>
    private static void HandOut(OrderedDictionary<string, int> recipes, List<UIPiece> characters, int places)
    {
        for (; places > 0 && recipes.Count > 0 && characters.Count > 0; places--)
        {
            KeyValuePair<string, int>[] sorted = [.. recipes.OrderByDescending(recipe => recipe.Value)];
            string? uid = RandomUtils.RandBound(
                string.Join(',', sorted.Select(recipe => recipe.Key)),
                string.Join(',', sorted.Select(recipe => recipe.Value.ToString(CultureInfo.InvariantCulture))),
                ',');
            if (uid is null)
                return;
            int character = RandomUtils.Range(0, characters.Count - 1);
            DataGameOrder.Instance.InsertNewOrder(characters[character].obid, uid);
            characters.RemoveAt(character);
            recipes.Remove(uid);
        }
    }

    /// <summary>What somebody could ask for now, with its weight.</summary>
    private OrderedDictionary<string, int> Candidates(bool withoutRetired) => new(PieceManager.Instance.ordersLootWeight
        .Where(recipe => recipe.Value != 0 && GetGameOrder(recipe.Key) is not null && !DataGameOrder.Instance.IsExistOrder(recipe.Key))
        .Where(recipe => Level > LastEarlyLevel || CanMakeOrder(recipe.Key))
        .Where(recipe => !withoutRetired || !GetCurOrderWheatherHasUnseasonPrices(recipe.Key)));
}
