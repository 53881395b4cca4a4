using System.Globalization;
using System.Text.Json;
using Engine;
using Engine.Assets;
using Quillmere;

namespace CorvellGame;

/// <summary>Hears the answers of the platform, on whatever thread they come, and acts on them on the main one.</summary>
public sealed class OrvikListener(OrvikBase bridge, OrvikHandler handler)
{
    public const string RUBY_PACK = "ruby_pack";
    public const string ISLAND_PACK = "island_pack";

    private static OrvikProducts Products => OrvikPayManager.Instance.producs;

    public int GetId(string key) => Products.GetId(key);

    public void onPrivacyPolicyAccept() => Note("The privacy policy was accepted.");

    public void onSwitchUserAccount(string uid) => Note("The platform's account has changed.");

    public void onCertificationSuccess(int age) => Note("The player's age was certified.");

    public void onCertificationFailed(int code) => Note($"The player's age was not certified ({code}).");

    public void onLoginSuccess(string uid) => handler.ExecuteAtOnceOrQueue(() => bridge.LoginSuccess?.Invoke(uid));

    public void onLoginFailed(int code, string msg) => handler.ExecuteAtOnceOrQueue(() => bridge.LoginFail?.Invoke(msg));

    public void onLogout() => handler.ExecuteAtOnceOrQueue(() => bridge.LogoutCallback?.Invoke());

    /// <param name="data">The unfinished orders, as a JSON list of <see cref="PayOrderInfo"/>.</param>
    public void onQuerySuccess(string data) => handler.ExecuteOnMainThread(() =>
    {
        foreach (PayOrderInfo? info in Read<List<PayOrderInfo?>>(data) ?? [])
        {
            if (Record(info) is not { } order)
                continue;
            PurchaseDelivery.Announce(order);
            ReportIfSafe(order, info, isReOrder: true);
            PurchaseReports.Checked(order.orderId, info?.productName);
        }
    });

    public void onQueryFailed(int code, string msg) => Note($"The store did not list its orders ({code}): {msg}");

    public void onSharReward(string s) => Note("The game has no reward for sharing.");

    public void onMarketReward(string productId) => Note("The game has no reward for a visit to the store.");

    /// <param name="data">One <see cref="PayOrderInfo"/> as JSON.</param>
    public void onPaySuccess(string data) => handler.ExecuteOnMainThread(() =>
    {
        PayOrderInfo? info = Read<PayOrderInfo>(data);
        if (Record(info) is not { } order)
            return;
        bool isNews = order.status == OrderObject.Paid;
        PurchaseDelivery.AnnouncePaid(order);
        ReportIfSafe(order, info, isReOrder: false);
        if (isNews && StoreProduct.Find(order.produceName) is { HasNativeBusinessEvent: true } product)
            PurchaseReports.Business(product);
    });

    public void onPayCancel() => handler.ExecuteAtOnceOrQueue(() => EndUnpaid(EventDefine.PURCHASE_USERCANCELLED, "was cancelled"));

    public void onPayFailed(int code, string msg) => handler.ExecuteAtOnceOrQueue(() => EndUnpaid(EventDefine.PURCHASE_FAIL, $"has failed ({code}): {msg}"));

    private static T? Read<T>(string data)
        where T : class
    {
        try
        {
            return Json.Read<T>(data);
        }
        catch (JsonException)
        {
            // Neither the answer nor the error, which quotes it, is logged: a store's answer may hold a receipt.
            Log.Warn("An answer of the store cannot be read. Its orders are asked for again at the next start.");
            return null;
        }
    }

    /// <summary>Enters a paid order into the ledger, or finds it there. Null if the store has not named order and product.</summary>
    private static OrderObject? Record(PayOrderInfo? info)
    {
        if (info is null)
            return null;
        if (info.orderId is { Length: > 0 } orderId && int.TryParse(info.productId, NumberStyles.Integer, CultureInfo.InvariantCulture, out int productId))
            return PurchaseDelivery.Record(orderId, Products.GetKey(productId));
        Log.Warn($"The store's order \"{info.orderId}\" for the product \"{info.productId}\" cannot be delivered.");
        return null;
    }

    private void ReportIfSafe(OrderObject order, PayOrderInfo? info, bool isReOrder)
    {
        if (PurchaseDelivery.IsSafelyDelivered(order))
            bridge.reportOrderComplete(info?.kalderOrderId, info?.channelOrderId, info?.productId, isReOrder);
    }

    private void EndUnpaid(Message<string> message, string how)
    {
        string product = Products.GetKey(bridge.PayingProductId);
        Log.Info($"The payment of \"{product}\" {how}");
        EventDefine.CLOSE_WAIT_LOADING.Send();
        message.Send(product);
    }

    private void Note(string line) => handler.ExecuteAtOnceOrQueue(() => Log.Info(line));

    /// <summary>A paid order in the store's words. Any member may be missing.</summary>
    public sealed record PayOrderInfo
    {
        /// <summary>Becomes the id in the ledger.</summary>
        public string? orderId { get; init; }

        /// <summary>Handed back with the report.</summary>
        public string? kalderOrderId { get; init; }

        /// <inheritdoc cref="kalderOrderId"/>
        public string? channelOrderId { get; init; }

        /// <summary>The <see cref="OVProduct.id"/>, as text.</summary>
        public string? productId { get; init; }

        public string? productName { get; init; }

        public string? developerPayload { get; init; }
    }
}
