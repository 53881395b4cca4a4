/*
 * Declares the messages that link orders, lessons and tips with the code that shows them. All
 * fields of this partial class share one set of names, so a new one must not repeat a name used in
 * another part. No initialiser reads another field, and it has to stay so, because C# leaves the
 * order of initialisation between the parts of a class open.
 */
using Engine;

namespace CorvellGame;

/// <content>Orders, lessons and tips.</content>
public static partial class EventDefine
{
    /// <summary>
    /// The text ends in "orderlist", unlike the field, so search for both.
    /// </summary>
    public static readonly Message FORCE_UPDATE_ORDER = new("force_update_orderlist");
    public static readonly Message ORDER_REDPOINT = new("Order_RedPoint");
    public static readonly Message ORDER_REWARD_UPDATE_ITEM = new("order_reward_update_item");
    public static readonly Message<string> CREATE_FOOD_ORDER = new("Create_Food_Order");
    /// <summary>
    /// A handler takes the string first and the number second.
    /// </summary>
    public static readonly Message<string, int> UPDATE_PLANT_ORDER = new("Update_Plant_Order");
    public static readonly Message SHOW_MODULE_GUIDE = new("Show_Module_Guide");
    public static readonly Message GUIDE_FINISHED = new("Guide_Finished");
    public static readonly Message<int> GUIDE_TASK_TIP_STEP = new("Guide_Task_Tip_Step");
    public static readonly Message CLICK_LOCK_MAP = new("click_lock_map");
    public static readonly Message CLICK_LOCK_MAP_ARROW = new("click_lock_map_arrow");
    public static readonly Message FIRST_SHOW_ENERGY = new("firsh_show_energy");
    public static readonly Message HIDE_CHARACTER_ARROW = new("hide_character_arrow");
    public static readonly Message GUIDE_HIDE_ENERGY_TIP = new("guide_hide_energy_tip");
    public static readonly Message SKPACK_SHOW_ARROW = new("skpack_show_arrow");

    /// <summary>The text for the player.</summary>
    public static readonly Message<string> SHOW_TIP = new("Show_Tip");

    public static readonly Message<int> TRIGGER_GREETING = new("trigger_greeting");

    /// <summary>Nobody sends this one and the next.</summary>
    public static readonly Message MAKE_ORDER = new("Make_Order");

    public static readonly Message MAKE_ORDER_FINISHED = new("Make_Order_Finished");
}
