namespace Quillmere;

/// <summary>The offers whose ingredients are those that the waiting orders lack. The table gives only their amounts.</summary>
public static class OrderPacks
{
    public static bool Has(string uid) => OfferNames.ForOrders.Contains(uid);

    /// <summary>The orders lack too little to fill this pack.</summary>
    public static bool IsNeedless(OfferObject offer) => Has(offer.Uid) && DataGameOrder.Instance.GetOrderCantMake().Count < offer.RewardsDef.Count(IsIngredient);

    /// <summary>What any offer holds now. An order pack has what is lacking, filled up from the table, and no ingredient twice.</summary>
    public static IReadOnlyList<CurrencyObject> GoodsOf(OfferObject offer)
    {
        if (!Has(offer.Uid))
            return offer.RewardsDef;
        IEnumerable<string> ofTable = offer.RewardsDef.Where(IsIngredient).Select(thing => thing.Currency);
        var ingredients = new Queue<string>(DataGameOrder.Instance.GetOrderCantMake().Select(food => food.id).Union(ofTable));
        return [.. offer.RewardsDef.Select(thing => IsIngredient(thing) ? thing with { Currency = ingredients.Dequeue() } : thing)];
    }

    /// <summary>Saves the goods that the player sees, for the order that his tap is about to make. Other offers need nothing saved.</summary>
    public static void KeepForOrder(OfferObject offer, IEnumerable<CurrencyObject> goods)
    {
        if (Has(offer.Uid))
            DataOrder.Instance.SetUniqueOrder(goods.Select(thing => new OrderIAPItem { id = thing.Currency, count = thing.Amount }), offer.PurchaseKey);
    }

    /// <summary>
    /// The ingredients that were kept for an order; if none were, or they are damaged, what the offer holds now. The amounts are
    /// always the offer's own.
    /// </summary>
    public static IReadOnlyList<CurrencyObject> GoodsOf(OfferObject offer, OrderObject order)
    {
        if (order.rewardItem is not { } kept || kept.Count != offer.RewardsDef.Count)
            return GoodsOf(offer);
        CurrencyObject[] goods = [.. offer.RewardsDef.Zip(kept, (thing, item) => IsIngredient(thing) ? thing with { Currency = item.id } : thing)];
        return goods.Where(IsIngredient).All(thing => PieceFactory.Create(thing.Currency) is not null) ? goods : GoodsOf(offer);
    }

    private static bool IsIngredient(CurrencyObject thing) => thing.RewardIcon.Length == 0;
}
