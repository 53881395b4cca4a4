using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Keeps the dishes that characters have asked for, and knows which of them can be cooked or fetched.</summary>
public sealed class DataGameOrder() : Keeper<DataGameOrder, DataGameOrder.GameOrderDataSave>(SaveName)
{
    public const string SaveName = "GameOrderDataSave";

    public override void InitData()
    {
        Load();
        _save.gameOrderList.RemoveAll(IsUnknown);
        Save();
    }

    /// <summary>In the order in which they were asked for.</summary>
    public IReadOnlyList<GameOrderData> GetOrderList() => _save.gameOrderList;

    public bool IsExistOrder(string uid) => GetOrder(uid) is not null;

    public bool IsExistCharacterById(string characterId) => GetOrderByCharacterId(characterId) is not null;

    /// <summary>This character waits for something that no longer grows.</summary>
    public bool IsExistCharacterUselessById(string characterId) =>
        _save.gameOrderList.Find(order => order.characterId == characterId && !order.IsStarted) is { } waiting
        && GameOrderManager.Instance.GetCurOrderWheatherHasUnseasonPrices(waiting.uid);

    public GameOrderData? GetOrder(string uid) => _save.gameOrderList.Find(order => order.uid == uid);

    public GameOrderData? GetOrderByCharacterId(string characterId) => _save.gameOrderList.Find(order => order.characterId == characterId);

    public void InsertNewOrder(string characterId, string uid)
    {
        _save.gameOrderList.Add(new GameOrderData { characterId = characterId, uid = uid });
        Save();
    }

    public void RemoveOrder(string uid)
    {
        if (GetOrder(uid) is { } order)
            _save.gameOrderList.Remove(order);
        SaveAndTell();
    }

    /// <summary>The cooking begins.</summary>
    /// <returns>False: nobody has asked for it.</returns>
    /// <param name="uid">The recipe.</param>
    /// <param name="castTime">How many seconds it takes.</param>
    /// <param name="startTime">In seconds since 1970.</param>
    public bool MakeOrder(string uid, int castTime, long startTime)
    {
        GameOrderData? order = GetOrder(uid);
        if (order is not null)
            (order.castTime, order.startTime) = (castTime, startTime);
        SaveAndTell();
        return order is not null;
    }

    /// <summary>Takes seconds off the cooking.</summary>
    public void ClearMakeTime(string uid, int remainderTime)
    {
        if (GetOrder(uid) is { } order)
            order.startTime -= remainderTime;
        SaveAndTell();
    }

    /// <summary>Dishes that are ready and wait to be fetched.</summary>
    public List<GameOrderData> GetOrderWithNoReward() => [.. _save.gameOrderList.Where(order => order.IsReady)];

    /// <summary>Of the orders that cook, the one that is ready first.</summary>
    public GameOrderData? GetOrderMinDelay() => _save.gameOrderList.Where(order => order.SecondsLeft > 0).MinBy(order => order.SecondsLeft);

    /// <summary>One that could be cooked now.</summary>
    public GameOrderData? GetOrderCanMake() => _save.gameOrderList.Find(order => !order.IsStarted && GameOrderManager.Instance.IsCanMakeOrder(order.uid));

    /// <summary>The larder holds all for it; also if nobody has asked for it.</summary>
    public bool GetOrderCanMakeWhether(string uid) => !IsExistOrder(uid) || GameOrderManager.Instance.IsCanMakeOrder(uid);

    /// <summary>What the waiting orders lack, the most first, each counted as if it were the only one. Then, with 0, what else recipes take.</summary>
    public List<FoodItem> GetOrderCantMake()
    {
        OrderedDictionary<string, int> missing = [];
        foreach ((string id, int need) in _save.gameOrderList.Where(order => !order.IsStarted).SelectMany(order => order.Recipe?.prices ?? []))
        {
            int lack = need - DataUser.Instance.GetOrderPricesCount(id);
            if (lack > 0)
                missing[id] = missing.GetValueOrDefault(id) + lack;
        }
        if (missing.Count == 0)
            return [];
        foreach (string id in GameOrderManager.Instance.GetUnlockOrderPrices())
            missing.TryAdd(id, 0);
        return [.. missing.Select(entry => new FoodItem(entry.Key, entry.Value)).OrderByDescending(item => item.count)];
    }

    private static bool IsUnknown(GameOrderData order)
    {
        if (order.Recipe is not null && PieceGrammar.GetPieceInfo(order.characterId).characterType is not (Define.Character.UNKNOW or Define.Character.WORKER_1))
            return false;
        string line = $"\"{order.characterId}\" has asked for \"{order.uid}\", which this game does not know. The order is dropped.";
        // Only an order that cooks has cost the player something.
        if (order.IsStarted)
            GameSaveData.Instance.NoteLoss(line);
        else
            Log.Warn(line);
        return true;
    }

    private void SaveAndTell()
    {
        Save();
        EventDefine.ORDER_REDPOINT.Send();
    }

    public sealed class GameOrderDataSave
    {
        [Owned]
        public List<GameOrderData> gameOrderList { get; set; } = [];
    }
}
