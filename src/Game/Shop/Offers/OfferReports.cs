using CorvellGame;

namespace Quillmere;

/// <summary>Tells the analytics what the player does with an offer.</summary>
internal static class OfferReports
{
    /// <param name="productKey">What is offered.</param>
    /// <param name="enterType">How its window was opened.</param>
    /// <param name="click">"buy" or "close"; empty when it opens.</param>
    public static void Progress(string productKey, string enterType, string click)
    {
        var properties = new OrderedDictionary<string, object?> { ["offer_name"] = productKey, ["offer_enter"] = enterType, ["btn_click_offer"] = click };
        WalletAnalytics.AddPlace(properties);
        TAEvent.SendEvent(TAEvent.OFFER_PROGRESS_EVENT, properties);
    }

    /// <summary>The countdown of an offer is shown.</summary>
    public static void Exposed(OfferObject offer) => TAEvent.SendEvent(TAEvent.ACTIVE_PROCESS, Activity(offer, "active_expose"));

    /// <summary>The player has clicked the price of an offer with a countdown, or its button on the main screen.</summary>
    public static void Clicked(OfferObject offer, bool isPrice)
    {
        if (offer.Duration <= 0)
            return;
        OrderedDictionary<string, object?> properties = Activity(offer, "active_click");
        properties["change_detail"] = isPrice ? 1 : 0;
        TAEvent.SendEvent(TAEvent.ACTIVE_PROCESS, properties);
    }

    /// <summary>How far a paid order has come on its way to the player.</summary>
    public static void Trace(string orderId, int step, string? produceName = null, string? uid = null)
    {
        var properties = new OrderedDictionary<string, object?> { ["order_id"] = orderId, ["step"] = step };
        if (produceName is not null)
            properties["produceName"] = produceName;
        if (uid is not null)
            properties["uid"] = uid;
        TAEvent.SendEvent("purchase_deubg", properties);
    }

    private static OrderedDictionary<string, object?> Activity(OfferObject offer, string changeType) => new() { ["active_id"] = offer.PurchaseKey, ["change_type"] = changeType };
}
