/*
 * Names the product strings, so that code need not repeat them as literals. The same string runs
 * through a whole purchase: BuyProductID hands it to the pay manager, PriceOf looks the price up
 * by it, and the order ledger records it, where HasProduct searches later. A changed value would
 * therefore no longer match orders or prices that were kept under the old one.
 */
namespace Quillmere;

/// <content>The keys of all products.</content>
public sealed partial class IAPManager
{
    public const string XS_RUBY_PACK = "vessa_merge_ruby_0001";
    public const string S_RUBY_PACK = "vessa_merge_ruby_0002";
    public const string M_RUBY_PACK = "vessa_merge_ruby_0003";
    public const string L_RUBY_PACK = "vessa_merge_ruby_0004";
    public const string XL_RUBY_PACK = "vessa_merge_ruby_0005";
    public const string XXL_RUBY_PACK = "vessa_merge_ruby_0006";
    public const string NEWCOMER_ISLAND = "vessa_merge_island_0001";
    public const string TREASURE_ISLAND = "vessa_merge_island_0002";
    public const string EXTRA_WORKER = "vessa_merge_worker_0001";
    /// <summary>
    /// The digit in the name is one behind the key: EXTRA_WORKER1 is worker_0002 and EXTRA_WORKER2
    /// is worker_0003.
    /// </summary>
    public const string EXTRA_WORKER1 = "vessa_merge_worker_0002";
    public const string EXTRA_WORKER2 = "vessa_merge_worker_0003";
    public const string STARTER_PACK_A = "vessa_merge_pack_starter_0001";
    public const string STARTER_PACK_B = "vessa_merge_pack_starter_0002";
    public const string STARTER_PACK_C = "vessa_merge_pack_starter_0003";
    public const string STARTER_PACK_D = "vessa_merge_pack_starter_0004";
    public const string HERO_COMPLETE_PACK_A = "vessa_merge_pack_hero_complete_0001";
    public const string HERO_COMPLETE_PACK_B = "vessa_merge_pack_hero_complete_0002";
    public const string HERO_COMPLETE_PACK_C = "vessa_merge_pack_hero_complete_0003";
    public const string HERO_BOOST_PACK_A = "vessa_merge_pack_hero_boost_0001";
    public const string ENERGY_BOOST_PACK_A = "vessa_merge_pack_energy_0001";
    public const string ENERGY_BOOST_PACK_B = "vessa_merge_pack_energy_0002";
    public const string SUPER_WORKER_PACK_A = "vessa_merge_pack_red_worker_0001";
    /// <summary>
    /// The spelling "energytic" belongs to the key; a lookup with another spelling finds nothing.
    /// </summary>
    public const string ENERGETIC_TIME_PACK_A = "vessa_merge_pack_event_energytic_0001";
    public const string GOLDEN_TIMER_PACK_A = "vessa_merge_pack_event_goldentimer_0001";
    public const string GROW_WILDLY_PACK_A = "vessa_merge_pack_event_growwildly_0001";
    /// <summary>
    /// These names share no word with their keys: CRAZY_WORKER goes with rush_build, VAULT_HUNTER
    /// with rush_chest and MASTER_CHEF with rush_order.
    /// </summary>
    public const string CRAZY_WORKER_PACK_A = "vessa_merge_pack_rush_build_0001";
    public const string VAULT_HUNTER_PACK_A = "vessa_merge_pack_rush_chest_0001";
    public const string MASTER_CHEF_PACK_A = "vessa_merge_pack_rush_order_0001";
    public const string ORDER_RESOURCE_PACK_A = "vessa_merge_pack_order_0001";
    public const string ORDER_RESOURCE_PACK_B = "vessa_merge_pack_order_0002";
    public const string ORDER_RESOURCE_PACK_C = "vessa_merge_pack_order_0003";
    /// <summary>
    /// This key and the four event keys after it do not end in four digits, so code must not count
    /// on a numeric ending.
    /// </summary>
    public const string HAMMERCOURSE_SP_PACK = "vessa_merge_pack_event_island_basic";
    public const string EVENT_ENERGY_PACK_1 = "vessa_merge_pack_event_energy_pack1";
    public const string EVENT_ENERGY_PACK_2 = "vessa_merge_pack_event_energy_pack2";
    public const string EVENT_DASH_PACK = "vessa_merge_pack_event_dash_pack";
    public const string EVENT_SUPPLY_PACK = "vessa_merge_pack_event_supply_pack";
    public const string DIAMOND_CARD_1 = "vessa_merge_pack_diamond_card_0001";
    public const string DIAMOND_CARD_2 = "vessa_merge_pack_diamond_card_0002";
    /// <summary>
    /// Continues the rush_build series of CRAZY_WORKER_PACK_A, where A is 0001 and B is 0002.
    /// </summary>
    public const string CRAZY_WORKER_PACK_B = "vessa_merge_pack_rush_build_0002";
    public const string MERGE_PACK_A = "vessa_merge_pack_rush_merge_0001";
}
