/*
 * Holds the fixed texts that the other part of TAEvent and its callers use as event names,
 * property names and ad kinds. An event or player property name is also what IsEventEnabled looks
 * up, and for things noted once it becomes part of a preference key. Changing a value therefore
 * affects the whitelist and the memory of what was already sent, not only the text in the file.
 */
namespace CorvellGame;

/// <content>The words of the reports. Whoever reads the file relies on their spelling.</content>
public static partial class TAEvent
{
    // Kinds of ads
    public const string AD_BANNER = "banner";
    public const string AD_FULL = "interstitial";
    /// <summary>
    /// Written in camel case, unlike its neighbours. SendAdEvent takes the ad kind as free text and
    /// checks nothing, so a misspelt one goes straight into the notes.
    /// </summary>
    public const string AD_REWARDED = "rewardedVideo";

    // Properties of the player
    public const string FIRST_GAME_START_TIME = "first_game_start_time";
    /// <summary>
    /// Names in this group go to SendUserProps, which puts the figure under "value". With type ONCE
    /// the name also makes a mark in the preferences, for instance "first_user_language"; a renamed
    /// property would be noted once more.
    /// </summary>
    public const string LAST_GAME_START_TIME = "last_game_start_time";
    public const string LANGUAGE = "language";
    public const string USER_COIN = "user_coin";
    public const string USER_LEVEL = "user_level";
    public const string USER_RUBY = "user_ruby";
    public const string USER_ISLAND = "user_island";
    public const string USER_PURCHASE = "user_purchase";
    public const string USER_RUBY_COST = "user_ruby_cost";
    public const string USER_COIN_COST = "user_coin_cost";
    public const string FIRST_MERGE_5_EXP = "first_merge_5_exp";
    public const string REWARDAD_TIMES = "rewardad_times";
    public const string USER_EXP = "user_exp";
    public const string FACEBOOK_USER_ID = "facebook_user_id";
    public const string USER_RED_WORKER = "user_red_worker";
    public const string USER_CHANNEL = "user_channel";
    public const string USER_CUR_PACKAGE_NAME = "user_cur_package_name";

    // Events
    public const string START_LOADING = "start_loading";
    /// <summary>
    /// Sent by Init as an event without properties, just before IsRegistered is set, so it carries
    /// no island state on the first start-up.
    /// </summary>
    public const string TA_Enable_Auto_Track = "TA_Enable_Auto_Track";
    public const string END_LOADING = "end_loading";
    /// <summary>
    /// Sent by SetUserId on each call, but noted once: the preference "first_event_new_device"
    /// stops repeats. The whitelist is asked before that mark is set, so a switched-off name does
    /// not use up its only chance.
    /// </summary>
    public const string NEW_DEVICE = "new_device";
    public const string REMOVE_OBSTACLE = "remove_obstacle";
    public const string COIN_COST = "coin_cost";
    public const string COIN_GET = "coin_get";
    public const string RUBY_GET = "ruby_get";
    public const string RUBY_COST = "ruby_cost";
    public const string ORDER_MAKE = "order_make";
    public const string AD_OPENED = "ad_opened";
    public const string AD_CLICKED = "ad_clicked";
    public const string AD_FINISHED = "ad_finished";
    public const string AD_VALUE = "ad_value";
    /// <summary>
    /// GamingData sends it when a quest is shown, with quest_status 0 and the target value under
    /// CHANGE_NUM.
    /// </summary>
    public const string QUEST = "quest";
    public const string ENERGY_GET = "energy_get";
    public const string ENERGY_COST = "energy_cost";
    public const string FESTIVAL_TOKEN_EVENT = "festival_token_event";
    public const string FESTIVAL_TOKEN_GOLDEN_KEY = "festival_token_golden_key";
    public const string FESTIVAL_TOKEN_FINISH = "festival_token_finish";
    public const string FESTIVAL_LIMIT_ADDITION = "festival_limit_addition";
    public const string VIDEO_AD = "video_ad";
    public const string INSERT_AD = "insert_ad";
    public const string REQ_FIREBASE_DATA_SUCCESS = "req_firebase_data_success";
    public const string LOGIN_GREETS = "login_greets";
    public const string COLLECTION_FIRST_START = "collection_first_start";
    public const string COLLECTION_UNLOCK = "collection_unlock";
    public const string COLLECTION_OPEN = "collection_open";
    public const string DAILY_QUEST_OPEN = "daily_quest_open";
    /// <summary>
    /// Mixed case in the value; keep it, since the spelling is what gets looked up and written.
    /// </summary>
    public const string BOOSTCR_USE = "boostCR_use";
    public const string CLOUD_SAVE = "cloud_save";
    public const string FREE_EXTRAWORKER = "free_extraworker";
    public const string USER_DATA_OVERRIDE = "user_data_override";
    public const string OFFER_PROGRESS_EVENT = "offer_progress_event";
    public const string ORDER_PACK_ITEM_EVENT = "order_pack_item_event";
    public const string ISLAND_ENTER = "island_enter";
    public const string EVENTENERGY_GET = "eventenergy_get";
    public const string EVENTENERGY_COST = "eventenergy_cost";
    /// <summary>
    /// The value says more than the constant's name: search the notes for "new_version_compensate".
    /// </summary>
    public const string NEW_VERSION = "new_version_compensate";
    public const string ISLAND_NOTIFICATION = "island_notification";
    public const string SHOP_PROCESS = "shop_process";
    public const string ORDER_PROCESS = "order_process";
    public const string SETTING_PROCESS = "setting_process";
    public const string USER_INGREDIENTS = "user_ingredients";
    public const string ACTIVE_PROCESS = "active_process";
    public const string SAVE_INVALID = "save_invalid";
    public const string FAKE_APP_START = "fake_app_start";
    public const string FAKE_APP_END = "fake_app_end";
    public const string FIREFLY_PROCESS = "firefly_process";
    public const string AD_REVENUE = "ad_revenue";
    public const string USER_FESTIVAL_EVENT_EXPERIENCE = "user_festival_event_experience";
    /// <summary>
    /// The value has no underscore between "gift" and "bag". OfferProcessData.Report sends it when
    /// an offer's data is closed, and a fresh, empty record then takes its place.
    /// </summary>
    public const string GIFT_BAG_EVENT = "giftbag_event";
    public const string RED_WORKER_USE = "red_worker_use";
    public const string OPEN_CHEST = "open_chest";
    public const string REQUEST_CLOUD_SAVE_LEVEL = "request_cloud_save_level";
    public const string REQUEST_CLOUD_SAVE_LEVEL_ERROR = "request_cloud_save_level_error";

    // Properties of events
    public const string DEVICE_ID = "device_id";
    public const string GAME_ID = "game_id";
    public const string AD_TYPE = "ad_type";
    public const string AD_SOURCE = "ad_source";
    /// <summary>
    /// SendAdEvent adds it only if the situation is neither null nor empty, so readers must expect
    /// it to be missing; AD_TYPE and AD_SOURCE are there each time.
    /// </summary>
    public const string AD_SITUATION = "ad_situation";
    public const string RATE_STARS = "rate_stars";
    public const string MSG_NAME = "msg_name";
    public const string ACTION_TYPE = "action_type";
    public const string CHANGE_NUM = "change_num";
    /// <summary>
    /// OfferProcessData.Report writes "change_type" as a literal, so a new value here would not
    /// reach that event.
    /// </summary>
    public const string CHANGE_TYPE = "change_type";
    public const string PIECE_ID = "piece_id";
}
