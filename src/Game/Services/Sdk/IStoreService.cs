namespace Quillmere;

/// <summary>The purchase service of an app store. All its products are used up, so each can be bought again and again.</summary>
public interface IStoreService
{
    /// <summary>Registers the products. The service answers with <see cref="IStoreListener.OnInitialized"/>, or that it has failed.</summary>
    void Initialize(IStoreListener listener, IReadOnlyList<string> productKeys);
}

/// <summary>What a store service can do once it is ready.</summary>
public interface IStoreController
{
    IReadOnlyList<ListedProduct> Products { get; }

    void InitiatePurchase(ListedProduct product);
}

/// <summary>What only some store services can do.</summary>
public interface IStoreExtensions
{
    bool CanRestore { get; }

    /// <summary>Each restored purchase arrives as a new one does.</summary>
    void RestoreTransactions(Action<bool> done);
}

/// <summary>Hears a store service, on the main thread.</summary>
public interface IStoreListener
{
    void OnInitialized(IStoreController controller, IStoreExtensions extensions);

    void OnInitializeFailed(string reason);

    PurchaseProcessingResult ProcessPurchase(PurchaseEventArgs args);

    void OnPurchaseFailed(ListedProduct product, PurchaseFailureReason reason);
}

/// <summary>A product as a store service lists it.</summary>
/// <param name="Key">The game's name for it.</param>
/// <param name="StoreId">The store's.</param>
/// <param name="PriceText">In the player's money; null if the store knows nothing about the product.</param>
public sealed record ListedProduct(string Key, string StoreId, string? PriceText)
{
    public bool IsAvailable => PriceText is not null;
}

/// <summary>A purchase that was paid.</summary>
public sealed class PurchaseEventArgs(ListedProduct product, string transactionId) : EventArgs
{
    public ListedProduct Product { get; } = product;

    public string TransactionId { get; } = transactionId;
}

/// <summary>What the game tells a store service about a paid purchase.</summary>
public enum PurchaseProcessingResult
{
    Complete,

    /// <summary>The store must keep the purchase, and name it again.</summary>
    Pending,
}

/// <summary>Why a store service has taken no payment.</summary>
public enum PurchaseFailureReason
{
    Unknown,
    UserCancelled,
    PaymentDeclined,
}
