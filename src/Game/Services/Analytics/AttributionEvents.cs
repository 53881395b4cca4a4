/*
 * Turns attribution events into lines of the event file. The constants are strings to be written,
 * and nothing in this class checks them; the customer line and the start lines go through the Send
 * methods, which end in EventFile.Write with the kind "attribution". That call collects the line
 * in memory, and the file follows at the next save, or at once when much is waiting. After a
 * failed save the event file takes no more lines, and calls made here then have no effect.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Notes what tells where a paying player came from: starts, milestones, purchases and ad views. They are lines of the <see cref="EventFile"/> too.</summary>
public static class AttributionEvents
{
    /// <summary>
    /// A misspelled or changed string raises no error: it is written as it stands, and whoever
    /// reads the file sees a different name.
    /// </summary>
    public const string PURCHASE = "af_purchase";
    public const string REVENUE = "af_revenue";
    public const string CURRENCY = "af_currency";
    public const string CONTENT_ID = "af_content_id";
    public const string CONTENT_TYPE = "af_content_type";

    public const string FB_VIEW = "af_fb_ad_view";
    public const string ADMOB_VIEW = "af_admob_ad_view";
    public const string ALL_VIEW = "af_all_ad_view";
    public const string THIRD_VIEW = "af_third_ad_view";

    /// <summary>
    /// These strings do not follow from the constants' names: PURCHASE_XS_RUBY_PACK is written as
    /// "af_purchase_xs" and PURCHASE_EXTRA_WORKER as "af_purchase_worker". Look up the value before
    /// searching a file for it.
    /// </summary>
    public const string PURCHASE_XS_RUBY_PACK = "af_purchase_xs";
    public const string PURCHASE_S_RUBY_PACK = "af_purchase_s";
    public const string PURCHASE_M_RUBY_PACK = "af_purchase_m";
    public const string PURCHASE_L_RUBY_PACK = "af_purchase_l";
    public const string PURCHASE_XL_RUBY_PACK = "af_purchase_xl";
    public const string PURCHASE_XXL_RUBY_PACK = "af_purchase_xxl";
    public const string PURCHASE_NEWCOMER_PACK = "af_purchase_newcomer";
    public const string PURCHASE_TREASURE_PACK = "af_purchase_treasure";
    public const string PURCHASE_EXTRA_WORKER = "af_purchase_worker";
    public const string PURCHASE_EXTRA_WORKER1 = "af_purchase_worker1";
    public const string PURCHASE_EXTRA_WORKER2 = "af_purchase_worker2";

    /// <summary>
    /// The conditions in these names, such as level 6 on the first day, are not tested here, nor is
    /// it remembered whether one was sent. The caller has to decide, and a second call writes a
    /// second line.
    /// </summary>
    public const string AF_LEVEL_4 = "af_level_4";
    public const string AF_LEVEL_6_FIRST_DAY = "af_level_6_first_day";
    public const string AF_RUBY_60_ONE_DAY = "af_ruby_60_one_day";
    public const string AF_ENERGY_180_ONE_DAY = "af_energy_180_one_day";
    public const string AF_COIN_100_ONE_DAY = "af_coin_100_one_day";
    public const string AF_CHARACTER_2 = "af_character_2";
    public const string AF_RUBY_SHOP = "af_ruby_shop";
    public const string AF_REWARDAD_6_ONE_DAY = "af_rewardad_6_one_day";
    public const string AF_DAILY_TASK = "af_daily_task";
    public const string AF_DAILY_TASK_ALL = "af_daily_task_all";
    public const string AF_TOKEN_LEVEL_1 = "af_token_level_1";
    public const string AF_TOKEN_LEVEL_4 = "af_token_level_4";
    public const string AF_REAL_USER = "af_real_user";

    /// <summary>
    /// Down to the last but one, the string is "af_" followed by the constant's name in small
    /// letters.
    /// </summary>
    public const string PURCHASE_STARTER_PACK_A = "af_purchase_starter_pack_a";
    public const string PURCHASE_STARTER_PACK_B = "af_purchase_starter_pack_b";
    public const string PURCHASE_STARTER_PACK_C = "af_purchase_starter_pack_c";
    public const string PURCHASE_STARTER_PACK_D = "af_purchase_starter_pack_d";
    public const string PURCHASE_HERO_COMPLETE_PACK_A = "af_purchase_hero_complete_pack_a";
    public const string PURCHASE_HERO_COMPLETE_PACK_B = "af_purchase_hero_complete_pack_b";
    public const string PURCHASE_HERO_COMPLETE_PACK_C = "af_purchase_hero_complete_pack_c";
    public const string PURCHASE_HERO_BOOST_PACK_A = "af_purchase_hero_boost_pack_a";
    public const string PURCHASE_ENERGY_BOOST_PACK_A = "af_purchase_energy_boost_pack_a";
    public const string PURCHASE_ENERGY_BOOST_PACK_B = "af_purchase_energy_boost_pack_b";
    public const string PURCHASE_SUPER_WORKER_PACK_A = "af_purchase_super_worker_pack_a";
    public const string PURCHASE_ENERGETIC_TIME_PACK_A = "af_purchase_energetic_time_pack_a";
    public const string PURCHASE_GOLDEN_TIMER_PACK_A = "af_purchase_golden_timer_pack_a";
    public const string PURCHASE_GROW_WILDLY_PACK_A = "af_purchase_grow_wildly_pack_a";
    public const string PURCHASE_CRAZY_WORKER_PACK_A = "af_purchase_crazy_worker_pack_a";
    public const string PURCHASE_CRAZY_WORKER_PACK_B = "af_purchase_crazy_worker_pack_b";
    public const string PURCHASE_VAULT_HUNTER_PACK_A = "af_purchase_vault_hunter_pack_a";
    public const string PURCHASE_MASTER_CHEF_PACK_A = "af_purchase_master_chef_pack_a";
    public const string PURCHASE_ORDER_RESOURCE_PACK_A = "af_purchase_order_resource_pack_a";
    public const string PURCHASE_ORDER_RESOURCE_PACK_B = "af_purchase_order_resource_pack_b";
    public const string PURCHASE_ORDER_RESOURCE_PACK_C = "af_purchase_order_resource_pack_c";
    public const string PURCHASE_HAMMERCOURSE_SP_PACK = "af_purchase_hammercourse_sp_pack";
    public const string PURCHASE_EVENT_ENERGY_PACK_1 = "af_purchase_event_energy_pack_1";
    public const string PURCHASE_EVENT_ENERGY_PACK_2 = "af_purchase_event_energy_pack_2";
    public const string PURCHASE_EVENT_DASH_PACK = "af_purchase_event_dash_pack";
    public const string PURCHASE_EVENT_SUPPLY_PACK = "af_purchase_event_supply_pack";
    public const string PURCHASE_DIAMOND_CARD_1 = "af_purchase_diamond_card_1";
    public const string PURCHASE_DIAMOND_CARD_2 = "af_purchase_diamond_card_2";
    /// <summary>
    /// Has no "purchase" in its string, so a search for "af_purchase" passes it over.
    /// </summary>
    public const string PURCHASE_MERGE_PACK_A = "af_merge_pack_a";

    /// <summary>
    /// The values are turned into text during the call, so the caller may change its dictionary
    /// afterwards. A key named "at" or "attribution" would replace the time or the event's name in
    /// the line.
    /// </summary>
    public static void Send(string name, IReadOnlyDictionary<string, object?> values) => EventFile.Instance.Write("attribution", name, values);

    public static void Send(string name, string key, string value) => Send(name, new Dictionary<string, object?> { [key] = value });

    /// <summary>Says whose lines follow. No account is named: the file may be handed to support.</summary>
    public static void SetCustomUser(string distinctId) => Send("customer", "ta_distinct_id", distinctId);

    /// <summary>
    /// Adds two lines at each call; nothing here keeps a second call from repeating them.
    /// </summary>
    public static void SetStartEvent()
    {
        // The event's name serves as its property's name as well, so the line holds
        // "attribution":"af_start_game" and then "af_start_game":"brindell".
        Send("af_start_game", "af_start_game", "brindell");
        Send(AF_REAL_USER, "real_user", "1");
    }
}
