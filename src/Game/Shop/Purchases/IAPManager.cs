using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Where every purchase for money begins, and where its price comes from. It ends in <see cref="PurchaseDelivery"/>.</summary>
public sealed partial class IAPManager : Singleton<IAPManager>, IStoreListener
{
    private IStoreController? _controller;
    private IStoreExtensions? _extensions;

    /// <summary>The store's prices by product, once it has named them in this run.</summary>
    public OrderedDictionary<string, string> IAPkey { get; } = [];

    /// <summary>What a product costs: in the store's words, or else in dollars.</summary>
    public static string PriceOf(string productKey) =>
        DataUser.Instance.GetIAPkey().GetValueOrDefault(productKey) is { Length: > 0 } text ? text : $"${OrvikPayManager.Instance.producs.Get(productKey)?.price2}";

    public void Init() => InitializePurchasing();

    public void InitializePurchasing()
    {
        if (!IsInitialized())
            OrvikBase.Instance.StoreService?.Initialize(this, [.. StoreProduct.All.Select(product => product.Key)]);
    }

    public bool IsInitialized() => _controller is not null && _extensions is not null;

    /// <summary>Hands the prices to a profile that was loaded after the store had named them.</summary>
    public void GetPrices()
    {
        if (IAPkey.Count > 0)
            DataUser.Instance.SetIAPkey(new(IAPkey));
    }

    /// <summary>It was bought and delivered at least once.</summary>
    public bool HasProduct(string name) => DataOrder.Instance.GetUserProducts().Contains(name);

    /// <summary>Asks the player to pay for a product.</summary>
    /// <param name="productId">The product's key.</param>
    /// <param name="isInGemShop">Its delivery counts as a purchase in the market.</param>
    public void BuyProductID(string productId, bool isInGemShop = false)
    {
        DataOrder.Instance.SetTappedInGemShop(productId, isInGemShop);
        PurchaseDelivery.Instance.NoteSeller();
        EventDefine.OPEN_WAIT_LOADING.Send();
        OrvikPayManager.Instance.BuyProductID(productId);
    }

    /// <summary>The same through the store service.</summary>
    public void BuyProductIDIOS(string productId)
    {
        if (_controller?.Products.FirstOrDefault(product => product.Key == productId) is not { IsAvailable: true } product)
        {
            Refuse(productId);
            return;
        }
        DataOrder.Instance.SetTappedInGemShop(productId, isInGemShop: false);
        PurchaseDelivery.Instance.NoteSeller();
        _controller.InitiatePurchase(product);
    }

    public void RestorePurchases()
    {
        EventDefine.OPEN_WAIT_LOADING.Send();
        if (_extensions is not { CanRestore: true })
        {
            Refuse("");
            return;
        }
        _extensions.RestoreTransactions(isDone =>
        {
            if (isDone)
                UIMessageBoxExLogic.Create(Texts.Get("window.purchase.restore.text"), MessageExType.Ok);
            EventDefine.CLOSE_WAIT_LOADING.Send();
        });
    }

    public void OnInitialized(IStoreController controller, IStoreExtensions extensions)
    {
        (_controller, _extensions) = (controller, extensions);
        if (controller.Products.Count == 0)
            return;
        foreach (ListedProduct product in controller.Products)
        {
            // Some prices in the player's money beside others in dollars would mislead.
            if (product.PriceText is null)
            {
                IAPkey.Clear();
                break;
            }
            IAPkey[product.Key] = product.PriceText.Replace("US", "", StringComparison.Ordinal);
        }
        DataUser.Instance.SetIAPkey(new(IAPkey));
    }

    public void OnInitializeFailed(string reason) => Log.Warn($"The store service is not there: {reason}");

    public PurchaseProcessingResult ProcessPurchase(PurchaseEventArgs args)
    {
        OrderObject order = PurchaseDelivery.Record(args.TransactionId, args.Product.Key);
        bool isNews = order.status == OrderObject.Paid;
        PurchaseDelivery.AnnouncePaid(order);
        if (isNews && StoreProduct.Find(order.produceName) is { } product)
        {
            PurchaseReports.Business(product);
            PurchaseReports.Attribution(product);
        }
        if (isNews)
            PurchaseReports.EndOfferProcess(GamingData.OfferProcessData.Paid);
        return PurchaseDelivery.IsSafelyDelivered(order) ? PurchaseProcessingResult.Complete : PurchaseProcessingResult.Pending;
    }

    public void OnPurchaseFailed(ListedProduct product, PurchaseFailureReason reason)
    {
        EventDefine.CLOSE_WAIT_LOADING.Send();
        if (reason == PurchaseFailureReason.UserCancelled)
        {
            EventDefine.PURCHASE_USERCANCELLED.Send(product.Key);
        }
        else
        {
            EventDefine.PURCHASE_FAIL.Send(product.Key);
            TAEvent.SendEvent("purchase_deubg", new OrderedDictionary<string, object?> { ["reason"] = reason.ToString() });
        }
        PurchaseReports.EndOfferProcess(GamingData.OfferProcessData.Unpaid);
        Log.Info($"The store's product \"{product.StoreId}\" was not paid: {reason}");
    }

    protected override void OnAdded() => Listen(EventDefine.PURCHASE_REQUEST, productId => BuyProductID(productId));

    private static void Refuse(string productId)
    {
        EventDefine.CLOSE_WAIT_LOADING.Send();
        EventDefine.PURCHASE_FAIL.Send(productId);
    }
}
