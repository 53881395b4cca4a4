namespace Quillmere;

/// <summary>One purchase in the ledger.</summary>
public sealed class OrderObject
{
    /// <summary>The status of an order whose goods are still owed.</summary>
    public const int Paid = 2;

    public const int Delivered = 3;

    /// <summary>The store's id of the order.</summary>
    [Owned]
    public string orderId { get; set; } = "";

    /// <summary>The product's key; empty if the game does not know the product.</summary>
    public string produceName { get; set; } = "";

    /// <summary>What an order pack holds; null for all other products.</summary>
    public List<OrderIAPItem>? rewardItem { get; set; }

    /// <summary>An order whose status is lost counts as delivered, as nearly all are.</summary>
    [Owned(Delivered)]
    public int status { get; set; } = Delivered;
}

/// <summary>One item of an order pack.</summary>
public sealed record OrderIAPItem
{
    /// <summary>An ingredient, or a currency as the tables name it.</summary>
    [Owned]
    public string id { get; init; } = "";

    [Owned]
    public int count { get; init; }
}
