using System.Globalization;
using CorvellGame;
using Engine.Assets;
using PayOrderInfo = CorvellGame.OrvikListener.PayOrderInfo;

namespace Quillmere;

/// <summary>
/// A store that takes no money. It knows nothing of ledger and wallet: like a real one it keeps each order until the game
/// reports it complete, and only answers.
/// </summary>
public sealed class TestStore : Singleton<TestStore>, IStoreService, IStoreController, IStoreExtensions
{
    private const float SecondsToAnswer = 0.6f;
    private const float SecondsToAnswerLate = 20;
    private const int FailureCode = 1;

    private IStoreListener? _storeListener;

    /// <summary>The sheet is open, so the store takes no other request.</summary>
    public bool IsBusy => UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UITestStoreLogic);

    public IReadOnlyList<ListedProduct> Products { get; private set; } = [];

    public bool CanRestore => false;

    private static OrvikProducts Catalogue => OrvikPayManager.Instance.producs;

    public void Pay(int productId, OrvikListener listener) => Sell(Catalogue.Get(Catalogue.GetKey(productId)), new Customer(
        Paid: order => Answer(listener.onPaySuccess, Json.Write(order)),
        Unpaid: reason => Answer(reason == PurchaseFailureReason.UserCancelled ? _ => listener.onPayCancel() : text => listener.onPayFailed(FailureCode, text), $"{reason}")));

    public void Query(OrvikListener listener)
    {
        if (TestStoreFile.TryRead(out List<PayOrderInfo>? orders))
            Answer(listener.onQuerySuccess, Json.Write(orders));
        else
            Answer(text => listener.onQueryFailed(FailureCode, text), "The file of the orders cannot be read.");
    }

    /// <summary>Forgets an order. If that fails, it is listed again at the next query.</summary>
    public void Complete(string? kalderOrderId)
    {
        if (TestStoreFile.TryRead(out List<PayOrderInfo>? orders) && orders.RemoveAll(order => order.kalderOrderId == kalderOrderId) > 0)
            TestStoreFile.TryWrite(orders);
    }

    public void Initialize(IStoreListener listener, IReadOnlyList<string> productKeys)
    {
        _storeListener = listener;
        Products = [.. productKeys.Select(key => new ListedProduct(key, $"{Catalogue.GetId(key)}", Catalogue.Get(key) is { } product ? PriceOf(product) : null))];
        listener.OnInitialized(this, this);
    }

    public void InitiatePurchase(ListedProduct product)
    {
        if (_storeListener is not { } listener || IsBusy)
            return;
        Sell(Catalogue.Get(product.Key), new Customer(
            Paid: order =>
            {
                if (order.orderId is { } id && listener.ProcessPurchase(new PurchaseEventArgs(product, id)) == PurchaseProcessingResult.Complete)
                    Complete(order.kalderOrderId);
            },
            Unpaid: reason => listener.OnPurchaseFailed(product, reason)));
    }

    public void RestoreTransactions(Action<bool> done) => done(false);

    private static string PriceOf(OVProduct product) => $"${product.price2}";

    /// <summary>Answers from a thread of its own, as real stores do. It is waited for, so that the answer is always heard in the same frame.</summary>
    private static void Answer(Action<string> callback, string text)
    {
        var thread = new Thread(() => callback(text));
        thread.Start();
        thread.Join();
    }

    private static string NumberOf(OVProduct product) => product.id.ToString(CultureInfo.InvariantCulture);

    /// <summary>Null if the order did not reach the disk.</summary>
    private static PayOrderInfo? WriteOrder(OVProduct product)
    {
        if (!TestStoreFile.TryRead(out List<PayOrderInfo>? orders))
            return null;
        string id = Guid.NewGuid().ToString("N");
        var order = new PayOrderInfo { orderId = id, kalderOrderId = id, channelOrderId = id, productId = NumberOf(product), productName = product.name, developerPayload = "" };
        return TestStoreFile.TryWrite([.. orders, order]) ? order : null;
    }

    private static void CloseSheet() => UIManager.Instance.CloseUI(ModuleEnum.UITestStoreLogic);

    private void Sell(OVProduct? product, Customer customer)
    {
        if (product is null || !TestStoreFile.TryRead(out List<PayOrderInfo>? orders))
            customer.Unpaid(PurchaseFailureReason.Unknown);
        else if (orders.Find(order => order.productId == NumberOf(product)) is { } unfinished)
            After(SecondsToAnswer, () => customer.Paid(unfinished));
        else if (Windows.TestStore(product.key, PriceOf(product), canGoWrong: !global::Init.Release, choice => Act(choice, product, customer)).Open() == null)
            customer.Unpaid(PurchaseFailureReason.Unknown);
    }

    private void Act(TestStoreChoice choice, OVProduct product, Customer customer)
    {
        if (choice is TestStoreChoice.NotNow or TestStoreChoice.Fail || WriteOrder(product) is not { } order)
        {
            CloseSheet();
            customer.Unpaid(choice == TestStoreChoice.NotNow ? PurchaseFailureReason.UserCancelled : PurchaseFailureReason.PaymentDeclined);
        }
        else if (choice == TestStoreChoice.Buy)
        {
            After(SecondsToAnswer, () =>
            {
                CloseSheet();
                customer.Paid(order);
            });
        }
        else
        {
            CloseSheet();
            if (choice == TestStoreChoice.AnswerLate)
                After(SecondsToAnswerLate, () => customer.Paid(order));
        }
    }

    /// <summary>How one request is answered: through the bridge's listener, or through that of the store service.</summary>
    private sealed record Customer(Action<PayOrderInfo> Paid, Action<PurchaseFailureReason> Unpaid);
}
