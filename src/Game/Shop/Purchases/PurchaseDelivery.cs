using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.UI;

namespace Quillmere;

/// <summary>What a paid order brings.</summary>
/// <param name="Give">Puts the goods and the seller's own record into the save. It opens nothing and waits for nothing.</param>
/// <param name="Show">Runs once the order counts as delivered: messages, reports, and windows through <see cref="PurchaseDelivery.ShowWindow"/>.</param>
public sealed record Goods(Action Give, Action Show);

/// <summary>
/// Brings what was paid to the player exactly once, whenever the game is killed: the order, its goods and its mark are
/// saved in one frame, and the store keeps the order until that frame is on the disk.
/// </summary>
public sealed class PurchaseDelivery : Singleton<PurchaseDelivery>
{
    private static readonly ModuleEnum[] ResultWindows = [ModuleEnum.UIPurchaseSucceedLogic, ModuleEnum.UIPurchasePackagePopupLogic, ModuleEnum.UIShipRewardLogic];

    private readonly HashSet<string> _undeliverable = [];
    private readonly Queue<Action> _waiting = [];
    private UIBase? _seller;

    /// <summary>Enters a paid order into the ledger, or finds it there.</summary>
    public static OrderObject Record(string orderId, string productKey)
    {
        DataOrder ledger = DataOrder.Instance;
        if (ledger.CreateOrder(orderId, productKey) is { } order)
        {
            Log.Info($"The order {orderId} for \"{productKey}\" is paid.");
            return order;
        }
        return ledger.GetByOrderId(orderId) ?? throw new InvalidOperationException($"The ledger neither takes nor has the order {orderId}.");
    }

    /// <summary>The store has answered a payment.</summary>
    public static void AnnouncePaid(OrderObject order)
    {
        EventDefine.CLOSE_WAIT_LOADING.Send();
        Announce(order);
        EventDefine.STORE_USER_DATA.Send(StorageType.Offer);
    }

    /// <summary>Sends "purchase_success" for an order that is still owed.</summary>
    public static void Announce(OrderObject order)
    {
        if (order.status != OrderObject.Paid)
            return;
        try
        {
            EventDefine.PURCHASE_SUCCESS.Send(order.orderId);
        }
        catch (Exception error)
        {
            // The orders behind this one must still arrive.
            Log.Error(error, $"order {order.orderId}");
        }
        if (order.status == OrderObject.Paid && Instance._undeliverable.Add(order.orderId))
            Log.Warn($"Nothing delivers the order {order.orderId} for \"{order.produceName}\". It stays owed.");
    }

    /// <summary>All that a listener of "purchase_success" does.</summary>
    /// <param name="orderId">From the message.</param>
    /// <param name="goodsOf">Works the goods out and changes nothing; null for the product of another seller. It is asked only while the order is owed.</param>
    public static void Deliver(string orderId, Func<OrderObject, Goods?> goodsOf)
    {
        DataOrder ledger = DataOrder.Instance;
        if (ledger.GetByOrderId(orderId) is not { status: OrderObject.Paid } order || goodsOf(order) is not { } goods)
            return;
        goods.Give();
        ledger.SetOrder(orderId, OrderObject.Delivered);
        if (ledger.WasTappedInGemShop(order.produceName))
            EventDefine.BUY_PURCHASEINMARKET.Send("");
        AudioManager.PlaySound("quest_done");
        goods.Show();
    }

    /// <summary>The store may forget the order: its goods are given and have reached the disk.</summary>
    public static bool IsSafelyDelivered(OrderObject order) => order.status == OrderObject.Delivered && !GameSaveData.Instance.IsLocked && Preferences.Flush();

    /// <summary>
    /// Opens a window that shows delivered goods: at once over the window in which the player has just bought, and else when
    /// it is its turn and he holds nothing.
    /// </summary>
    public static void ShowWindow<T>(WindowOpening<T> window)
        where T : UIBase
    {
        PurchaseDelivery delivery = Instance;
        UIBase? seller = delivery._seller;
        if (seller != null && !seller.UIIsClose() && delivery._waiting.Count == 0 && !ResultWindows.Any(UIManager.Instance.IsExistAndOpenedUI))
            window.Open();
        else
            delivery._waiting.Enqueue(() => window.Push());
    }

    /// <summary>The player has tapped a price in the front window.</summary>
    public void NoteSeller()
    {
        UIBase? front = LayerManager.Instance.GetFrontWindow();
        _seller = front is UIFrameLogic ? null : front;
    }

    // Queueing a window takes the piece out of the player's hand, and would cover a lesson, so the windows wait here until both are over.
    protected override void OnFrame()
    {
        while (_waiting.Count > 0 && Fingers.All.Count == 0 && GuideManager.Instance.IsGuideFinished())
            _waiting.Dequeue().Invoke();
    }
}
