using Engine;

namespace CorvellGame;

/// <content>What pieces do and what is done to them.</content>
public static partial class EventDefine
{
    public static readonly Message USE_WORKER = new("Use_Worker");
    public static readonly Message PIECE_DESTROY = new("piece_destroy");
    public static readonly Message PLANT_RECOVER = new("Plant_Recover");
    public static readonly Message NPC_RECOVER = new("NPC_Recover");
    public static readonly Message CASTLE_ACTIVE = new("Castle_Active");
    public static readonly Message NEW_CHARACTER_UNLOCKED = new("New_Character_Unlocked");
    public static readonly Message COMPLETE_ORDER_REWARDED = new("Complete_Order_Rewarded");
    public static readonly Message<int> LAST_REMOVE_OBSTACLE_TIME = new("Last_Remove_Obstacle_Time");

    /// <summary>The amount is negative.</summary>
    public static readonly Message<Define.Currency, int> MAP_RESOURCE_DATA_EXCHANGE_01 = new("map_resource_data_exchange_01");

    /// <summary>The id of the chest.</summary>
    public static readonly Message<string> MAP_RESOURCE_DATA_CHEST = new("map_resource_data_chest");

    /// <summary>The id of the piece that the magic worked on.</summary>
    public static readonly Message<string> MAP_RESOURCE_DATA_MAGIC = new("map_resource_data_magic");
}
