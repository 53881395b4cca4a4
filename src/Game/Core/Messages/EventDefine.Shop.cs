/*
 * Declares the messages by which the shop, purchases and offers report to the rest of the game,
 * each a shared object made once with the class. The type arguments fix what a sender must pass
 * and a listener receives. PlainMessages reads the public fields by reflection and keeps the names
 * of those without values, so changing such a text, or giving the message a value, changes what a
 * clip can send.
 */
using Engine;
using Quillmere;

namespace CorvellGame;

/// <content>The shop, purchases and offers.</content>
public static partial class EventDefine
{
    /// <summary>The id of an order in the ledger. Its listeners call <see cref="PurchaseDelivery.Deliver"/>.</summary>
    public static readonly Message<string> PURCHASE_SUCCESS = new("purchase_success");

    /// <summary>The product's key, as for the next two.</summary>
    public static readonly Message<string> PURCHASE_FAIL = new("purchase_fail");

    /// <summary>
    /// The string differs in kind from that of PURCHASE_SUCCESS, which is an order's id, so one
    /// listener cannot treat both alike.
    /// </summary>
    public static readonly Message<string> PURCHASE_USERCANCELLED = new("purchase_usercancelled");
    public static readonly Message<string> PURCHASE_REQUEST = new("purchase_request");
    public static readonly Message<string> BUY_PURCHASEINMARKET = new("Buy_PurchaseInMarket");
    public static readonly Message<GamingData.WorkerRubyTiming> WORKER_RUBY_TIMING_EVENT = new("worker_ruby_timing_event");
    /// <summary>
    /// Carries no amount, so a listener has to look that up itself.
    /// </summary>
    public static readonly Message BONUS_ENERGY = new("bonus_energy");
    public static readonly Message SHOP_REDPOINT = new("Shop_RedPoint");
    public static readonly Message<int> SHOP_CAPACITY_TIME_UPDATE = new("Shop_Capacity_Time_Update");
    public static readonly Message SHOP_UPDATE_ENERGY_ACTIVITY = new("Shop_Update_Energy_Activity");
    public static readonly Message SHOP_NEXT_ENERGY_ACTIVITY_TIP = new("Shop_Next_Energy_Activity_Tip");
    public static readonly Message ON_CLOSE_GEM_SHOP = new("on_close_gem_shop");
    public static readonly Message<List<SpecialOfferObject>> UPDATE_SPECIAL_PACKAGE = new("update_special_package");
    /// <summary>
    /// Carries a single offer, where UPDATE_SPECIAL_PACKAGE carries a list.
    /// </summary>
    public static readonly Message<SpecialOfferObject> UPDATE_SPECIAL_PACKAGE_ITEM = new("update_special_package_item");
    public static readonly Message<string> UPDATE_SPECIAL_ICON_TIPS = new("update_special_icon_tips");
    public static readonly Message ORDER_OFFER_CONDITION = new("order_offer_condition");
    public static readonly Message<string> OFFERPASS = new("OfferPass");
    public static readonly Message<string> OFFERBUY = new("OfferBuy");
    public static readonly Message<string> LACKOFRESOUCE = new("LackOfResouce");
    public static readonly Message<GamingData.OfferProcessData> OFFER_PROCESS_DATA_SET = new("offer_process_data_set");
    /// <summary>
    /// Unlike OFFER_PROCESS_DATA_SET it carries no data, so its name is among PlainMessages.Names.
    /// </summary>
    public static readonly Message OFFER_PROCESS_DATA_SEND = new("offer_process_data_send");

    /// <summary>Nobody sends it.</summary>
    public static readonly Message OFFEREND = new("OfferEnd");
}
