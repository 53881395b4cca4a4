using System.Globalization;
using CorvellGame;

namespace Quillmere;

/// <summary>Tells the analytics how purchases went.</summary>
public static class PurchaseReports
{
    /// <summary>A purchase was delivered.</summary>
    /// <param name="id">The seller's name or number for what he sold.</param>
    /// <param name="orderId">The order.</param>
    /// <param name="price">From the seller's table.</param>
    /// <param name="withPlayer">The report also says how far the player is, and what he has.</param>
    public static void Delivered(object id, string orderId, int price, bool withPlayer)
    {
        TAEvent.SendUserProps(TAEventType.ADD, TAEvent.USER_PURCHASE, price);
        Outcome(id, orderId, price, "1", withPlayer);
    }

    /// <summary>A payment has failed, or the player has cancelled it.</summary>
    public static void Unpaid(object id, int price, bool isCancelled) => Outcome(id, "", price, isCancelled ? "2" : "0", withPlayer: true);

    /// <summary>An order of an earlier time is looked at again.</summary>
    internal static void Checked(string orderId, string? product) =>
        TAEvent.SendEvent("check_order", new OrderedDictionary<string, object?> { ["order_id"] = orderId, ["produceName"] = product });

    internal static void Business(StoreProduct product) => GAEvent.Instance.SendPurchase((float)product.Price, product.Key, product.ItemId, product.ItemType);

    internal static void Attribution(StoreProduct product)
    {
        AttributionEvents.Send(AttributionEvents.PURCHASE, new OrderedDictionary<string, object?>
        {
            [AttributionEvents.CONTENT_ID] = product.Key,
            [AttributionEvents.CONTENT_TYPE] = product.ItemId,
            [AttributionEvents.REVENUE] = product.Revenue.ToString(CultureInfo.InvariantCulture),
            [AttributionEvents.CURRENCY] = "USD",
        });
        AttributionEvents.Send(product.OwnEvent, AttributionEvents.PURCHASE, product.ShortName);
    }

    /// <summary>The offer that was shown last has come to its end at the store service.</summary>
    internal static void EndOfferProcess(int succeed)
    {
        GamingData.OfferProcessData process = GamingData.Instance.OnGetOfferProcessData();
        (process.btn_click, process.succeed) = (1, succeed);
        EventDefine.OFFER_PROCESS_DATA_SET.Send(process);
        EventDefine.OFFER_PROCESS_DATA_SEND.Send();
    }

    private static void Outcome(object id, string orderId, int price, string succeed, bool withPlayer)
    {
        var properties = new OrderedDictionary<string, object?> { ["id"] = id, ["order_id"] = orderId, ["price"] = price, ["succeed"] = succeed };
        if (withPlayer)
            WalletAnalytics.AddPlaceAndWallet(properties);
        TAEvent.SendEvent("purchase_event", properties);
    }
}
