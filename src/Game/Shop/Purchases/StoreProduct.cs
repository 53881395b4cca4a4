/*
 * Holds the fixed table of products that are sold for money, from which the purchase reports take
 * their figures and names. The table is built once, when the type is initialised, and Find looks
 * an entry up by its key. Revenue and ShortName are derived from Price and ItemId while an entry
 * is constructed, unless its braces set them. PurchaseReports.Business sends the full Price, while
 * Attribution sends Revenue, and then ShortName under the product's OwnEvent. The ruby packs share
 * one ItemId, as the two islands do, so a product can be looked up by Key but not by ItemId.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>What the reports say about a product. The player's price comes from <see cref="IAPManager.PriceOf"/>.</summary>
/// <param name="Key">The PurchaseKey of the tables.</param>
/// <param name="Price">In dollars.</param>
/// <param name="ItemId">Its name in the reports.</param>
/// <param name="ItemType">Whether it is always on sale, or an offer.</param>
/// <param name="OwnEvent">The event that only this product sends.</param>
public sealed record StoreProduct(string Key, decimal Price, string ItemId, string ItemType, string OwnEvent)
{
    /// <summary>
    /// The ItemType of the ruby packs, the islands and the extra workers. PurchaseReports.Business
    /// hands it to the analytics as the last argument. Nothing in this record decides by it, so
    /// another type here changes how a sale is reported and not whether the product can be bought.
    /// </summary>
    private const string Shop = "shop";
    /// <summary>
    /// The ItemType of the other entries, from the starter packs down to the merge pack. Order pack
    /// A, for instance, is reported by PurchaseReports.Business as 1.99, its key,
    /// "order_resource_pack_a" and "offer".
    /// </summary>
    private const string Offer = "offer";
    /// <summary>
    /// Revenue is Price times this share: a pack at 1.99 counts as 1.393, one at 99.99 as 69.993,
    /// and decimal keeps these digits exact. It must stay a constant, because the entries of the
    /// table are built by a static initialiser, and a static field declared below that would still
    /// be zero then. A new share does not reach the entries that set Revenue in their braces. The
    /// product is worked out only at construction, so a "with" copy that changes Price keeps the
    /// old Revenue.
    /// </summary>
    private const decimal OurShare = 0.7m;

    /// <summary>In the order in which they are registered with the store.</summary>
    public static IReadOnlyList<StoreProduct> All { get; } =
    [
        new(IAPManager.XS_RUBY_PACK, 1.99m, OrvikListener.RUBY_PACK, Shop, AttributionEvents.PURCHASE_XS_RUBY_PACK) { ShortName = "xs" },
        new(IAPManager.S_RUBY_PACK, 4.99m, OrvikListener.RUBY_PACK, Shop, AttributionEvents.PURCHASE_S_RUBY_PACK) { ShortName = "s" },
        new(IAPManager.M_RUBY_PACK, 9.99m, OrvikListener.RUBY_PACK, Shop, AttributionEvents.PURCHASE_M_RUBY_PACK) { ShortName = "m" },
        new(IAPManager.L_RUBY_PACK, 19.99m, OrvikListener.RUBY_PACK, Shop, AttributionEvents.PURCHASE_L_RUBY_PACK) { ShortName = "l" },
        new(IAPManager.XL_RUBY_PACK, 49.99m, OrvikListener.RUBY_PACK, Shop, AttributionEvents.PURCHASE_XL_RUBY_PACK) { ShortName = "xl" },
        new(IAPManager.XXL_RUBY_PACK, 99.99m, OrvikListener.RUBY_PACK, Shop, AttributionEvents.PURCHASE_XXL_RUBY_PACK) { ShortName = "xxl" },
        new(IAPManager.NEWCOMER_ISLAND, 3.99m, OrvikListener.ISLAND_PACK, Shop, AttributionEvents.PURCHASE_NEWCOMER_PACK) { ShortName = "newcomer" },
        new(IAPManager.TREASURE_ISLAND, 7.99m, OrvikListener.ISLAND_PACK, Shop, AttributionEvents.PURCHASE_TREASURE_PACK) { ShortName = "treasure" },
        new(IAPManager.EXTRA_WORKER, 6.99m, "worker", Shop, AttributionEvents.PURCHASE_EXTRA_WORKER),
        new(IAPManager.EXTRA_WORKER1, 6.99m, "worker1", Shop, AttributionEvents.PURCHASE_EXTRA_WORKER1) { Revenue = 4.193m },
        new(IAPManager.EXTRA_WORKER2, 4.99m, "worker2", Shop, AttributionEvents.PURCHASE_EXTRA_WORKER2),
        new(IAPManager.STARTER_PACK_A, 6.99m, "starter_pack_a", Offer, AttributionEvents.PURCHASE_STARTER_PACK_A),
        new(IAPManager.STARTER_PACK_B, 4.99m, "starter_pack_b", Offer, AttributionEvents.PURCHASE_STARTER_PACK_B),
        new(IAPManager.STARTER_PACK_C, 2.99m, "starter_pack_c", Offer, AttributionEvents.PURCHASE_STARTER_PACK_C),
        new(IAPManager.STARTER_PACK_D, 14.99m, "starter_pack_d", Offer, AttributionEvents.PURCHASE_STARTER_PACK_D),
        new(IAPManager.HERO_COMPLETE_PACK_A, 4.99m, "hero_complete_pack_a", Offer, AttributionEvents.PURCHASE_HERO_COMPLETE_PACK_A),
        new(IAPManager.HERO_COMPLETE_PACK_B, 7.99m, "hero_complete_pack_b", Offer, AttributionEvents.PURCHASE_HERO_COMPLETE_PACK_B),
        new(IAPManager.HERO_COMPLETE_PACK_C, 7.99m, "hero_complete_pack_c", Offer, AttributionEvents.PURCHASE_HERO_COMPLETE_PACK_C),
        new(IAPManager.HERO_BOOST_PACK_A, 4.99m, "hero_boost_pack_a", Offer, AttributionEvents.PURCHASE_HERO_BOOST_PACK_A),
        new(IAPManager.ENERGY_BOOST_PACK_A, 2.99m, "energy_boost_pack_a", Offer, AttributionEvents.PURCHASE_ENERGY_BOOST_PACK_A),
        new(IAPManager.ENERGY_BOOST_PACK_B, 2.99m, "energy_boost_pack_b", Offer, AttributionEvents.PURCHASE_ENERGY_BOOST_PACK_B),
        new(IAPManager.SUPER_WORKER_PACK_A, 3.99m, "super_worker_pack_a", Offer, AttributionEvents.PURCHASE_SUPER_WORKER_PACK_A),
        new(IAPManager.ENERGETIC_TIME_PACK_A, 4.99m, "energetic_time_pack_a", Offer, AttributionEvents.PURCHASE_ENERGETIC_TIME_PACK_A),
        new(IAPManager.GOLDEN_TIMER_PACK_A, 5.99m, "golden_timer_pack_a", Offer, AttributionEvents.PURCHASE_GOLDEN_TIMER_PACK_A),
        new(IAPManager.GROW_WILDLY_PACK_A, 4.99m, "grow_wildly_pack_a", Offer, AttributionEvents.PURCHASE_GROW_WILDLY_PACK_A),
        new(IAPManager.CRAZY_WORKER_PACK_A, 3.99m, "crazy_worker_pack_a", Offer, AttributionEvents.PURCHASE_CRAZY_WORKER_PACK_A),
        new(IAPManager.VAULT_HUNTER_PACK_A, 7.99m, "vault_hunter_pack_a", Offer, AttributionEvents.PURCHASE_VAULT_HUNTER_PACK_A),
        new(IAPManager.MASTER_CHEF_PACK_A, 4.99m, "master_chef_pack_a", Offer, AttributionEvents.PURCHASE_MASTER_CHEF_PACK_A),
        new(IAPManager.ORDER_RESOURCE_PACK_A, 1.99m, "order_resource_pack_a", Offer, AttributionEvents.PURCHASE_ORDER_RESOURCE_PACK_A),
        new(IAPManager.ORDER_RESOURCE_PACK_B, 2.99m, "order_resource_pack_b", Offer, AttributionEvents.PURCHASE_ORDER_RESOURCE_PACK_B),
        new(IAPManager.ORDER_RESOURCE_PACK_C, 3.99m, "order_resource_pack_c", Offer, AttributionEvents.PURCHASE_ORDER_RESOURCE_PACK_C),
        new(IAPManager.HAMMERCOURSE_SP_PACK, 9.99m, "hammercourse_sp_pack", Offer, AttributionEvents.PURCHASE_HAMMERCOURSE_SP_PACK),
        new(IAPManager.EVENT_ENERGY_PACK_1, 1.99m, "event_energy_pack_1", Offer, AttributionEvents.PURCHASE_EVENT_ENERGY_PACK_1),
        new(IAPManager.EVENT_ENERGY_PACK_2, 0.99m, "event_energy_pack_2", Offer, AttributionEvents.PURCHASE_EVENT_ENERGY_PACK_2),
        new(IAPManager.EVENT_DASH_PACK, 4.99m, "event_dash_pack", Offer, AttributionEvents.PURCHASE_EVENT_DASH_PACK),
        new(IAPManager.EVENT_SUPPLY_PACK, 2.99m, "event_supply_pack", Offer, AttributionEvents.PURCHASE_EVENT_SUPPLY_PACK),
        new(IAPManager.DIAMOND_CARD_1, 3.99m, "diamon_card_1", Offer, AttributionEvents.PURCHASE_DIAMOND_CARD_1) { HasNativeBusinessEvent = false },
        new(IAPManager.DIAMOND_CARD_2, 3.99m, "diamon_card_2", Offer, AttributionEvents.PURCHASE_DIAMOND_CARD_2) { Revenue = 5.593m, HasNativeBusinessEvent = false },
        new(IAPManager.CRAZY_WORKER_PACK_B, 5.99m, "crazy_worker_pack_b", Offer, AttributionEvents.PURCHASE_CRAZY_WORKER_PACK_B) { HasNativeBusinessEvent = false },
        new(IAPManager.MERGE_PACK_A, 4.99m, "merge_pack_a", Offer, AttributionEvents.PURCHASE_MERGE_PACK_A) { HasNativeBusinessEvent = false },
    ];

    /// <summary>In dollars.</summary>
    public decimal Revenue { get; init; } = Price * OurShare;

    /// <summary>The value of its own event.</summary>
    public string ShortName { get; init; } = ItemId;

    /// <summary>A payment through the bridge is reported as business too, not only one through the store service.</summary>
    public bool HasNativeBusinessEvent { get; init; } = true;

    /// <summary>
    /// Scans the table from the top and returns the first entry whose key is exactly equal, upper
    /// and lower case included. An unknown key gives null, which callers must check before they
    /// report. Keys have to stay unique, since a second entry with the same key would never be
    /// found here.
    /// </summary>
    public static StoreProduct? Find(string key) => All.FirstOrDefault(product => product.Key == key);
}
