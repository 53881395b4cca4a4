/*
 * Offers a set of event names and writes one line to the game's log for each event reported while
 * AdInit.firebaseIsReady is set. OnEvent reads that flag anew at each call, and the class keeps no
 * state of its own. The names can be used without the singleton, but OnEvent needs its instance.
 * Neither the event file nor the list of allowed names is involved.
 */
using Engine;

namespace Quillmere;

/// <summary>Writes milestones and purchases into the log, once the remote configuration has answered. It sends nothing.</summary>
public sealed class FirebaseEvent : Singleton<FirebaseEvent>
{
    /// <summary>
    /// A single name for ad views, where AttributionEvents has four.
    /// </summary>
    public const string AD_VIEW = "fa_ad_view";
    public const string REVENUE = "fa_revenue";
    public const string CURRENCY = "fa_currency";
    public const string CONTENT_ID = "fa_content_id";
    public const string CONTENT_TYPE = "fa_content_type";

    /// <summary>
    /// AttributionEvents has purchase constants of the same names, with "af_" instead of "fa_" in
    /// their strings. Take care which class is named: PURCHASE_XS_RUBY_PACK is "fa_purchase_xs"
    /// here and "af_purchase_xs" there, and the compiler accepts either, since both are plain
    /// strings.
    /// </summary>
    public const string PURCHASE_XS_RUBY_PACK = "fa_purchase_xs";
    public const string PURCHASE_S_RUBY_PACK = "fa_purchase_s";
    public const string PURCHASE_M_RUBY_PACK = "fa_purchase_m";
    public const string PURCHASE_L_RUBY_PACK = "fa_purchase_l";
    public const string PURCHASE_XL_RUBY_PACK = "fa_purchase_xl";
    public const string PURCHASE_XXL_RUBY_PACK = "fa_purchase_xxl";
    public const string PURCHASE_NEWCOMER_PACK = "fa_purchase_newcomer";
    public const string PURCHASE_TREASURE_PACK = "fa_purchase_treasure";
    public const string PURCHASE_EXTRA_WORKER = "fa_purchase_worker";
    public const string PURCHASE_EXTRA_WORKER1 = "fa_purchase_worker1";
    public const string PURCHASE_EXTRA_WORKER2 = "fa_purchase_worker2";

    /// <summary>
    /// Here the prefix is part of the constant's name too, so these are harder to confuse with
    /// AF_LEVEL_4 and its like. Whether a milestone has been reached is for the caller to know.
    /// </summary>
    public const string FA_LEVEL_4 = "fa_level_4";
    public const string FA_LEVEL_6_FIRST_DAY = "fa_level_6_first_day";
    public const string FA_RUBY_60_ONE_DAY = "fa_ruby_60_one_day";
    public const string FA_ENERGY_180_ONE_DAY = "fa_energy_180_one_day";
    public const string FA_COIN_100_ONE_DAY = "fa_coin_100_one_day";
    public const string FA_CHARACTER_2 = "fa_character_2";
    public const string FA_RUBY_SHOP = "fa_ruby_shop";
    public const string FA_REWARDAD_6_ONE_DAY = "fa_rewardad_6_one_day";
    public const string FA_DAILY_TASK = "fa_daily_task";
    public const string FA_DAILY_TASK_ALL = "fa_daily_task_all";
    public const string FA_TOKEN_LEVEL_1 = "fa_token_level_1";
    public const string FA_TOKEN_LEVEL_4 = "fa_token_level_4";
    public const string FA_REAL_USER = "fa_real_user";

    /// <summary>
    /// Nothing links this list to the one in AttributionEvents. A new pack that both are to name
    /// needs a constant in each.
    /// </summary>
    public const string PURCHASE_STARTER_PACK_A = "fa_purchase_starter_pack_a";
    public const string PURCHASE_STARTER_PACK_B = "fa_purchase_starter_pack_b";
    public const string PURCHASE_STARTER_PACK_C = "fa_purchase_starter_pack_c";
    public const string PURCHASE_STARTER_PACK_D = "fa_purchase_starter_pack_d";
    public const string PURCHASE_HERO_COMPLETE_PACK_A = "fa_purchase_hero_complete_pack_a";
    public const string PURCHASE_HERO_COMPLETE_PACK_B = "fa_purchase_hero_complete_pack_b";
    public const string PURCHASE_HERO_COMPLETE_PACK_C = "fa_purchase_hero_complete_pack_c";
    public const string PURCHASE_HERO_BOOST_PACK_A = "fa_purchase_hero_boost_pack_a";
    public const string PURCHASE_ENERGY_BOOST_PACK_A = "fa_purchase_energy_boost_pack_a";
    public const string PURCHASE_ENERGY_BOOST_PACK_B = "fa_purchase_energy_boost_pack_b";
    public const string PURCHASE_SUPER_WORKER_PACK_A = "fa_purchase_super_worker_pack_a";
    public const string PURCHASE_ENERGETIC_TIME_PACK_A = "fa_purchase_energetic_time_pack_a";
    public const string PURCHASE_GOLDEN_TIMER_PACK_A = "fa_purchase_golden_timer_pack_a";
    public const string PURCHASE_GROW_WILDLY_PACK_A = "fa_purchase_grow_wildly_pack_a";
    public const string PURCHASE_CRAZY_WORKER_PACK_A = "fa_purchase_crazy_worker_pack_a";
    public const string PURCHASE_CRAZY_WORKER_PACK_B = "fa_purchase_crazy_worker_pack_b";
    public const string PURCHASE_VAULT_HUNTER_PACK_A = "fa_purchase_vault_hunter_pack_a";
    public const string PURCHASE_MASTER_CHEF_PACK_A = "fa_purchase_master_chef_pack_a";
    public const string PURCHASE_ORDER_RESOURCE_PACK_A = "fa_purchase_order_resource_pack_a";
    public const string PURCHASE_ORDER_RESOURCE_PACK_B = "fa_purchase_order_resource_pack_b";
    public const string PURCHASE_ORDER_RESOURCE_PACK_C = "fa_purchase_order_resource_pack_c";
    public const string PURCHASE_HAMMERCOURSE_SP_PACK = "fa_purchase_hammercourse_sp_pack";
    public const string PURCHASE_EVENT_ENERGY_PACK_1 = "fa_purchase_event_energy_pack_1";
    public const string PURCHASE_EVENT_ENERGY_PACK_2 = "fa_purchase_event_energy_pack_2";
    public const string PURCHASE_EVENT_DASH_PACK = "fa_purchase_event_dash_pack";
    public const string PURCHASE_EVENT_SUPPLY_PACK = "fa_purchase_event_supply_pack";
    public const string PURCHASE_DIAMOND_CARD_1 = "fa_purchase_diamond_card_1";
    public const string PURCHASE_DIAMOND_CARD_2 = "fa_purchase_diamond_card_2";
    /// <summary>
    /// Like its counterpart it lacks "purchase" in the string, so a search for "fa_purchase" misses
    /// it.
    /// </summary>
    public const string PURCHASE_MERGE_PACK_A = "fa_merge_pack_a";

    /// <summary>
    /// Takes any string and checks neither spelling nor repetition: FA_LEVEL_4 gives "Firebase send
    /// event fa_level_4", and gives it again at a second call.
    /// </summary>
    public void OnEvent(string key)
    {
        // An event that comes too early is dropped, not queued, so it does not turn up in the log
        // later.
        if (AdInit.firebaseIsReady)
            Log.Info($"Firebase send event {key}");
    }
}
