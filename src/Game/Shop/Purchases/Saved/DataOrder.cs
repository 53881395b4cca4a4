using CorvellGame;

namespace Quillmere;

/// <summary>The ledger of all that was paid with money. An order stays in it for ever, which keeps it from being delivered twice.</summary>
public sealed class DataOrder() : Keeper<DataOrder, DataOrder.DataOrderSave>(SaveName)
{
    public const string SaveName = "DataOrderSave";

    /// <summary>Id and product of the one order that is no purchase: it keeps the items of the order pack that was tapped last.</summary>
    public const string UniqueOrderId = "uniqueOrderPackageReward";

    public override void Init()
    {
        InitData();
        Listen(EventDefine.GAME_START, LoginGame);
    }

    public override void InitData()
    {
        Load();
        // Any other status is damage. If the order is still owed, the store lists it, but then nothing tells whether its goods were given.
        foreach (OrderObject order in _save.orderList.Where(order => order.status != OrderObject.Paid || order.orderId == UniqueOrderId))
            order.status = OrderObject.Delivered;
        CreateOrder(UniqueOrderId, UniqueOrderId);
    }

    /// <summary>Delivers what the ledger still owes, and asks the store for what it has not heard of. Both wait until all have heard "game_start".</summary>
    public void LoginGame() => OrvikHandler.Instance.ExecuteOnMainThread(() =>
    {
        CheckOrders();
        OrvikBase.Instance.queryPayOrderInfo();
    });

    /// <summary>Enters a paid order. That of an order pack keeps the items that were saved at the tap.</summary>
    /// <returns>Null if the ledger has an order of this id, which stays as it is.</returns>
    public OrderObject? CreateOrder(string orderId, string produceName)
    {
        OrderObject? order = null;
        if (GetByOrderId(orderId) is { } known)
        {
            // An older version of the game may have entered the order without knowing its product.
            if (known.produceName.Length == 0)
                known.produceName = produceName;
        }
        else
        {
            bool isOrderPack = produceName is IAPManager.ORDER_RESOURCE_PACK_A or IAPManager.ORDER_RESOURCE_PACK_B or IAPManager.ORDER_RESOURCE_PACK_C;
            order = new OrderObject
            {
                orderId = orderId,
                produceName = produceName,
                rewardItem = isOrderPack ? (_save.tappedItems.GetValueOrDefault(produceName) ?? GetByOrderId(UniqueOrderId)?.rewardItem)?.ToList() : null,
                status = orderId == UniqueOrderId ? OrderObject.Delivered : OrderObject.Paid,
            };
            _save.orderList.Add(order);
        }
        Save();
        return order;
    }

    public void SetOrder(string orderId, int status)
    {
        GetByOrderId(orderId)?.status = status;
        Save();
    }

    public OrderObject? GetByOrderId(string oid) => _save.orderList.Find(order => order.orderId == oid);

    /// <summary>The product of each delivered order, <see cref="UniqueOrderId"/> among them.</summary>
    public List<string> GetUserProducts() => [.. _save.orderList.Where(order => order.status == OrderObject.Delivered).Select(order => order.produceName)];

    /// <summary>Keeps the items that the player has seen in an order pack. Call it at the tap, before the payment is asked for.</summary>
    /// <param name="produceName">Of the pack, so that a tap on another one cannot change an order that is not answered yet.</param>
    public void SetUniqueOrder(IEnumerable<OrderIAPItem> r, string? produceName = null)
    {
        if (GetByOrderId(UniqueOrderId) is not { } unique)
            return;
        unique.rewardItem = [.. r];
        if (produceName is not null)
            _save.tappedItems[produceName] = [.. unique.rewardItem];
        Save();
    }

    /// <summary>Announces all orders that are paid and not delivered.</summary>
    public void CheckOrders()
    {
        foreach (OrderObject order in _save.orderList.FindAll(order => order.status == OrderObject.Paid))
        {
            PurchaseReports.Checked(order.orderId, order.produceName);
            PurchaseDelivery.Announce(order);
        }
    }

    /// <summary>Notes whether the last tap on a product was in the gem shop, whose purchases count for tasks.</summary>
    public void SetTappedInGemShop(string produceName, bool isInGemShop)
    {
        _save.tappedInGemShop.Remove(produceName);
        if (isInGemShop)
            _save.tappedInGemShop.Add(produceName);
        Save();
    }

    public bool WasTappedInGemShop(string produceName) => _save.tappedInGemShop.Contains(produceName);

    public sealed class DataOrderSave
    {
        public List<OrderObject> orderList { get; set; } = [];

        /// <summary>Product keys.</summary>
        public List<string> tappedInGemShop { get; set; } = [];

        /// <summary>What each order pack held at its last tap, by product key.</summary>
        public OrderedDictionary<string, List<OrderIAPItem>> tappedItems { get; set; } = [];
    }
}
